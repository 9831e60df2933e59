/*
 * Decides whether a reply is complete and whether it is right. check() goes from the special kinds
 * to the general ones and the first branch that fits gives the verdict, so typed texts are
 * compared only when nothing else claims the question. answered() looks at completeness alone and
 * mirrors the same split into scale, distance, choices and typed fields.
 */
#include "questions/trial/AnswerProblems.h"
#include "questions/trial/QuestionTrial.h"

using Module = CreatorQuestionModule;

// Whether an answer is right.

namespace {

QSet<QUuid> correctAnswers(const CreatorQuestion& question)
{
    QSet<QUuid> ids;
    for (const CreatorQuestion::Answer& answer : question.answers)
        if (answer.correct)
            ids.insert(answer.id);
    return ids;
}

/// What is compared of a text. The cells of a crossword hold no spaces, so nobody has to type them.
QString compared(QString text, const Module& kind)
{
    if (kind == QuizLogicKind::crossword)
        text.removeIf([](QChar character) { return character.isSpace(); });
    return text;
}

} // namespace

bool QuestionTrial::check(const QMap<int, QString>& inputs, const QSet<QUuid>& selected) const
{
    const Module& kind = m_question.module;
    if (kind == QuizLogicKind::number || kind == QuizLogicKind::range) {
        const auto scale = estimateScale();
        // A scale that can't be made, or inputs it can't grade, count as wrong.
        return scale && scale->grade(inputs).value_or(false);
    }
    if (kind == QuizLogicKind::cipher || kind == QuizLogicKind::anagram)
        return QuizCipherState::accepts(inputs.value(0), m_question.solution.primary, kind == QuizLogicKind::anagram);
    if (const auto estimate = absoluteEstimate())
        return estimate->accepts(inputs.value(0));
    if (kind.basicChoice() && choiceProblem(m_question))
        return false;
    // The sets must be equal: one missing or one extra choice makes the answer wrong.
    if (usesChoices())
        return selected == correctAnswers(m_question);
    if (kind == Module::definitions)
        return false; // they are played as pairs
    if (!estimates().isEmpty())
        return acceptsEstimates(inputs);
    if (kind == QuizMediaKind::beats)
        return m_question.media.acceptsBeats(inputs.value(0));
    return acceptsTexts(inputs);
}

bool QuestionTrial::acceptsEstimates(const QMap<int, QString>& inputs) const
{
    const bool distance = m_question.module == Module::distance;
    const auto steps = estimates();
    // Each step must be right. A step without an input is judged as an empty text.
    for (int step = 0; step < steps.size(); ++step)
        if (!steps[step].accepts(inputs.value(step), distance))
            return false;
    return true;
}

std::vector<QuestionTrial::Spellings> QuestionTrial::expectedTexts() const
{
    std::vector<Spellings> expected;
    // Each field is copied, so dropping spaces here leaves the question as it was. acceptsTexts()
    // treats the typed text the same way, and both sides must stay alike.
    for (Field field : fields()) {
        field.solution.primary = compared(field.solution.primary, m_question.module);
        for (QuizTextSolution::Variant& variant : field.solution.alternatives)
            variant.text = compared(variant.text, m_question.module);
        expected.push_back(field.solution.spellings(m_question.rules));
    }
    return expected;
}

bool QuestionTrial::acceptsTexts(const QMap<int, QString>& inputs) const
{
    for (std::size_t place = 0; place < m_expected.size(); ++place)
        if (!m_question.rules.accepts(compared(inputs.value(int(place)), m_question.module), m_expected[place]))
            return false;
    return true;
}

bool QuestionTrial::answered(const QMap<int, QString>& inputs, const QSet<QUuid>& selected) const
{
    // A scale counts as answered as soon as it can grade the inputs, rightly or wrongly.
    if (const auto scale = estimateScale())
        return scale->grade(inputs).has_value();
    if (m_question.module == CreatorQuestionModule::distance)
        return validDistanceInput(inputs.value(0));
    if (usesChoices())
        return !selected.isEmpty();
    // With three estimates and one field, inputs 0 to 2 must all hold more than spaces.
    const qsizetype count = std::max(estimates().size(), fields().size());
    for (int i = 0; i < count; ++i)
        if (inputs.value(i).trimmed().isEmpty())
            return false;
    return true;
}

bool QuestionTrial::validDistanceInput(const QString& text) const
{
    const auto distance = QuizEstimate::number(text);
    return distance && *distance >= 0;
}
