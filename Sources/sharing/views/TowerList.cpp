/*
 * Keeps the imported towers that match a query and a mode as rows. A changed import arrives in
 * followImport, a changed search in filter, and both end in takeMore, which shows all matches at
 * once or, if gradual, ten more with each tick of the timer.
 */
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
    m_found.clear();
    for (const TowerEntry& tower : m_towers)
        if (DashboardProjects::finds(m_query, m_mode, tower.title, tower.mode))
            m_found.append({m_gradual ? QString::number(m_found.size()) : tower.id, tower});
    m_taken = 0;
    takeMore();
}

void TowerList::takeMore()
{
    constexpr int atOnce = 10; // as many as are seen, or nearly so
    m_taken = m_gradual ? std::min(m_taken + atOnce, m_found.size()) : m_found.size();
    QList<Row> shown = m_found.first(m_taken);
    // With 25 found, 30 rows shown and 10 taken, rows 10 to 24 keep their old values until their
    // turn comes, and the last five go at once.
    for (qsizetype i = m_taken; i < std::min(m_found.size(), rows().size()); ++i)
        shown.append({QString::number(i), rows()[i].value}); // their keys may still be those of towers
    show(shown);
    if (m_taken < m_found.size())
        m_next.start(16, this); // with the next picture
    else
        m_next.stop();
}
