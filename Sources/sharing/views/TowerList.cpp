#include "sharing/views/TowerList.h"

#include "dashboard/views/DashboardProjects.h"

TowerList::TowerList(QObject* parent) : KeyedValues("tower", parent)
{
    connect(this, &TowerList::soughtChanged, this, &TowerList::filter);
}

void TowerList::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    disconnect(m_following);
    if (dashboard)
        m_following = connect(&TowerImport::of(*dashboard), &TowerImport::changed, this, &TowerList::followImport);
    followImport();
    emit soughtChanged();
}

void TowerList::followImport()
{
    m_towers = m_dashboard ? TowerImport::of(*m_dashboard).towers() : QList<TowerEntry>();
    filter();
}

void TowerList::filter()
{
    QList<Row> found;
    for (const TowerEntry& tower : m_towers)
        if (DashboardProjects::finds(m_query, m_mode, tower.title, tower.mode))
            found.append({tower.id, tower});
    show(found);
}
