#pragma once

#include "dashboard/views/ShownDashboard.h"

/// What the tools of the widget board have in common: all that a tool remembers lies in the preferences of its account,
/// under keys that begin with its own. So whoever shows the same tool shows the same state.
class ToolController : public QObject
{
    Q_OBJECT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY changed)
    Q_PROPERTY(QString key READ key WRITE setKey NOTIFY changed)
    Q_PROPERTY(bool unsaved READ unsaved NOTIFY changed) ///< what was changed last can't be written

public:
    using QObject::QObject;

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);
    const QString& key() const { return m_key; }
    void setKey(const QString& key);
    bool unsaved() const { return preferences() && preferences()->problem(); }

signals:
    void changed(); ///< something that the tool remembers, or which tool it is

protected:
    /// What follows from that is worked out here, before bindings hear of the change.
    virtual void read() {}
    void hasChanged()
    {
        read();
        emit changed();
    }

    /// Null while the tool is being made.
    Preferences* preferences() const { return m_dashboard ? m_dashboard->workspace().preferences.get() : nullptr; }
    template <class Type>
    Type stored(const char* place, const Type& initial = {}) const
    {
        return preferences() ? preferences()->get<Type>(m_key + QLatin1String(place)).value_or(initial) : initial;
    }
    /// For a value that holds several things.
    template <class Type>
    Type stored(const char* place, Preferences::Join<Type> join) const
    {
        return preferences() ? preferences()->get(m_key + QLatin1String(place), join).value_or(Type()) : Type();
    }
    void store(const char* place, const Preferences::Value& value)
    {
        if (preferences())
            preferences()->set(m_key + QLatin1String(place), value);
    }
    template <class Type>
    void store(const char* place, const Type& value, Preferences::Join<Type> join)
    {
        if (preferences())
            preferences()->set(m_key + QLatin1String(place), value, join);
    }

private:
    ShownDashboard m_dashboard;
    QString m_key;
};
