#include "board/views/cards/QuestionController.h"

void QuestionController::setSession(ProjectSession* session)
{
    if (m_session == session)
        return;
    if (m_session)
        disconnect(m_session, nullptr, this, nullptr);
    m_session = session;
    if (session)
        connect(session, &ProjectSession::dataChanged, this, &QuestionController::update);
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
    if (m_session && prompt != this->prompt())
        m_session->updateQuestion(m_id, [&](CreatorQuestion& question) { question.setPrompt(prompt); });
}

void QuestionController::update()
{
    if (!m_session)
        return;
    const auto& questions = m_session->data().questions;
    const auto found = questions.find(m_id);
    if (found == questions.end() || found->second.sharesWith(m_question))
        return;
    m_question = found->second;
    emit changed();
}
