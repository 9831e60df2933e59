#include "board/views/panels/ProjectRules.h"

void ProjectRules::setSession(ProjectSession* session)
{
    if (m_session == session)
        return;
    if (m_session)
        disconnect(m_session, nullptr, this, nullptr);
    m_session = session;
    if (session)
        connect(session, &ProjectSession::dataChanged, this, &ProjectRules::changed);
    emit sessionChanged();
    emit changed();
}

const CreatorProject& ProjectRules::project() const
{
    static const CreatorProject none;
    return m_session ? m_session->data() : none;
}
