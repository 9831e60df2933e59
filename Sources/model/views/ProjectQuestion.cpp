/*
 * Ties the editor of one question to the open project. A new session, a new id or a change of the
 * project's data shows the question anew, and an edit replaces the one stored under the current
 * id.
 */
#include "model/views/ProjectQuestion.h"

void ProjectQuestion::setSession(ProjectSession* session)
{
    if (!m_project.take(session, this, &ProjectQuestion::update))
        return;
    emit sessionChanged();
    update();
}

void ProjectQuestion::setQuestion(qint64 id)
{
    if (m_id == id)
        return;
    m_id = id;
    emit questionChanged();
    update();
}

void ProjectQuestion::store(Shared<CreatorQuestion> question)
{
    if (session())
        session()->replaceQuestion(m_id, std::move(question));
}

void ProjectQuestion::update()
{
    const auto& questions = m_project.data().questions;
    const auto found = questions.find(m_id);
    if (found != questions.end()) // one that has gone is shown as it was last
        show(found->second);
}
