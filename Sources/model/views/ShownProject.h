#pragma once

#include "model/ProjectSession.h"

#include <QPointer>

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
        if (m_session == session)
            return false;
        if (m_session)
            QObject::disconnect(m_session, nullptr, part, nullptr);
        m_session = session;
        if (session)
            QObject::connect(session, &ProjectSession::dataChanged, part, changed);
        return true;
    }

private:
    QPointer<ProjectSession> m_session;
};
