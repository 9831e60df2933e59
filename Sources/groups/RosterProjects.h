#pragma once

#include "dashboard/DashboardIndex.h"

#include <QSet>

/// The projects of a dashboard as groups work on them. Where several have one title it tells them apart.
class RosterProjects
{
public:
    explicit RosterProjects(QList<DashboardProject> projects = {});

    const QList<DashboardProject>& all() const { return m_projects; }
    /// Null for one that is gone.
    const DashboardProject* find(const QUuid& id) const;
    QString title(const DashboardProject& project) const;
    /// Also of one that is gone.
    QString title(const QUuid& id) const;

private:
    QList<DashboardProject> m_projects;
    QHash<QUuid, qsizetype> m_places;
    QSet<QString> m_repeated; ///< titles, composed
};
