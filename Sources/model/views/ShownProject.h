#pragma once

#include "model/ProjectSession.h"
#include "platform/Followed.h"

/// The open project that a part of a view shows, which may go before it.
class ShownProject
{
public:
    ProjectSession* session() const { return m_session; }
    /// An empty one without a session.
    const CreatorProject& data() const
    {
        static const CreatorProject none;
        return m_session ? m_session->data() : none;
    }

    /// Takes another one, whose changes are told to `changed` of that part. False when it is there already.
    template <class Part>
    bool take(ProjectSession* session, Part* part, void (Part::*changed)())
    {
        if (!m_session.change(session, part))
            return false;
        if (session)
            QObject::connect(session, &ProjectSession::dataChanged, part, changed);
        return true;
    }

private:
    Followed<ProjectSession> m_session;
};
