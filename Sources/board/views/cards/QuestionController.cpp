/*
 * Holds one question of the project, found by its id, and emits changed() when another takes its
 * place. A new prompt is written through the session, not into the held question.
 */
#include "board/views/cards/QuestionController.h"

void QuestionController::setSession(ProjectSession* session)
{
    if (!m_project.take(session, this, &QuestionController::update))
        return;
    emit sessionChanged();
    update();
}

void QuestionController::setQuestion(qint64 id)
{
    if (m_id == id)
        return;
    m_id = id;
    emit questionChanged();
    update();
}

void QuestionController::setPrompt(const QString& prompt)
{
    if (session() && prompt != this->prompt())
        session()->updateQuestion(m_id, [&](CreatorQuestion& question) { question.setPrompt(prompt); });
}

void QuestionController::update()
{
    const auto& questions = m_project.data().questions;
    const auto found = questions.find(m_id);
    // An id that isn't found leaves the last question held, without a signal.
    if (found == questions.end() || found->second.sharesWith(m_question))
        return;
    m_question = found->second;
    emit changed();
}
