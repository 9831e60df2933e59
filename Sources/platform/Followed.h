#pragma once

#include <QPointer>

/// An object that another one follows, and that may go before it:
///
///     void RosterSummary::setRoster(RosterController* roster)
///     {
///         if (!m_roster.change(roster, this))
///             return;
///         if (roster)
///             connect(roster, &RosterController::changed, this, &RosterSummary::changed);
///         emit changed();
///     }
template <class Object>
class Followed
{
public:
    /// Takes another one, or none. The follower no longer hears of the one before. False when it is there already.
    bool change(Object* object, QObject* follower)
    {
        if (m_object == object && m_any == bool(object))
            return false;
        if (m_object)
            QObject::disconnect(m_object, nullptr, follower, nullptr);
        m_object = object;
        m_any = object;
        return true;
    }

    operator Object*() const { return m_object; }
    Object* operator->() const { return m_object; }

private:
    QPointer<Object> m_object;
    bool m_any = false; ///< also when it has gone since
};
