/*
 * Adds up the questions in a dashboard's projects, by mode and in total. No counts are kept: each
 * read goes through the projects again, and changed() tells when that is worthwhile, after another
 * dashboard or its indexChanged().
 */
#pragma once

#include "dashboard/DashboardState.h"

#include <QtQml/qqml.h>

/// How many questions the projects of a dashboard hold, by mode.
class QuestionCounts : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY changed)
    Q_PROPERTY(QList<int> modes READ modes NOTIFY changed) ///< in the order of the modes
    Q_PROPERTY(int total READ total NOTIFY changed)

public:
    using QObject::QObject;

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard)
    {
        if (m_dashboard == dashboard)
            return;
        // Otherwise the dashboard before would go on triggering changed().
        if (m_dashboard)
            m_dashboard->disconnect(this);
        m_dashboard = dashboard;
        if (dashboard)
            connect(dashboard, &DashboardState::indexChanged, this, &QuestionCounts::changed);
        emit changed();
    }

    QList<int> modes() const
    {
        // Starts with a zero for each mode, so the list has its full length even without a
        // dashboard. Two projects of mode 1 with 5 and 7 questions make counts[1] 12.
        QList<int> counts(records::allCases<StudioMode>.size());
        if (m_dashboard)
            for (const DashboardProject& project : m_dashboard->projects())
                counts[int(project.mode)] += project.questions;
        return counts;
    }
    int total() const
    {
        const QList<int> counts = modes();
        return std::accumulate(counts.begin(), counts.end(), 0);
    }

signals:
    void changed();

private:
    QPointer<DashboardState> m_dashboard;
};
