/*
 * Holds a learner's trial: which of two tasks is shown, what was typed and the verdict on it. New
 * material resets all three, switching the task clears response and verdict, and a new response
 * clears the verdict alone. A question is followed by turning each of its changes into material.
 */
#include "learning/views/LearningMaterialTrial.h"

#include "questions/classic/QuizTextRules.h"
#include "questions/trial/QuestionTrial.h"

void LearningMaterialTrial::setMaterial(const LearningMaterial& material)
{
    // A change of the question that alters neither prompt nor aids ends here and keeps the
    // response.
    if (m_material == material)
        return;
    m_material = material;
    m_probing = false;
    m_response.clear();
    m_correct.reset();
    emit changed();
    emit restarted();
}

void LearningMaterialTrial::setQuestion(QuestionController* question)
{
    if (!m_question.change(question, this))
        return;
    if (!question)
        return;
    connect(question, &QuestionController::changed, this, &LearningMaterialTrial::follow);
    follow();
}

void LearningMaterialTrial::follow()
{
    LearningMaterial material = m_material;
    material.prompt = QuestionTrial(m_question->data()).prompt(); // which keeps the gaps of a cloze
    material.aids = m_question->data().learningAids.value_or(LearningAids());
    setMaterial(material);
}

QString LearningMaterialTrial::basics() const
{
    return !m_probing && m_material.aids.hasBasics() ? m_material.aids.basics : QString();
}

void LearningMaterialTrial::setProbing(bool probing)
{
    if (std::exchange(m_probing, probing) == probing)
        return;
    m_response.clear();
    m_correct.reset();
    emit changed();
}

void LearningMaterialTrial::setResponse(const QString& response)
{
    if (std::exchange(m_response, response) == response)
        return;
    m_correct.reset();
    emit changed();
}

void LearningMaterialTrial::check()
{
    if (!acceptable())
        return;
    // Compares with the answer of the task on show, the first or the second.
    m_correct = QuizTextRules().accepts(normalized(), expected());
    emit changed();
}
