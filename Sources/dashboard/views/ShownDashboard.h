#pragma once

#include "dashboard/DashboardState.h"
#include "platform/Followed.h"

/// The dashboard that a controller shows:
///
///     void setDashboard(DashboardState* dashboard)
///     {
///         if (m_dashboard.change(dashboard, this)) { … }
///     }
class ShownDashboard
{
public:
    /// Whether it is another one. The listener no longer hears of the one before and of what belongs to it: its journey,
    /// its tasks and its preferences.
    bool change(DashboardState* dashboard, QObject* listener)
    {
        if (m_dashboard && m_dashboard != dashboard) {
            m_dashboard->learning()->disconnect(listener);
            m_dashboard->tasks()->disconnect(listener);
            m_dashboard->workspace().preferences->disconnect(listener);
        }
        return m_dashboard.change(dashboard, listener);
    }

    operator DashboardState*() const { return m_dashboard; }
    DashboardState* operator->() const { return m_dashboard; }

private:
    Followed<DashboardState> m_dashboard;
};
