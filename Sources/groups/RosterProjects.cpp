/*
 * Indexes a dashboard's projects by id and notes the titles that occur more than once, so that
 * lookups and distinct titles need no search through the list.
 */
#include "groups/RosterProjects.h"

#include "platform/Text.h"

using namespace Qt::StringLiterals;

RosterProjects::RosterProjects(QList<DashboardProject> projects) : m_projects(std::move(projects))
{
    // Of three equal titles the first goes into titles, the second and third into m_repeated,
    // which keeps one.
    QSet<QString> titles;
    for (const DashboardProject& project : m_projects) {
        m_places.insert(project.id, m_places.size());
        const QString title = composed(project.title);
        (titles.contains(title) ? m_repeated : titles).insert(title);
    }
}

const DashboardProject* RosterProjects::find(const QUuid& id) const
{
    const auto place = m_places.find(id);
    return place == m_places.end() ? nullptr : &m_projects[*place];
}

QString RosterProjects::title(const DashboardProject& project) const
{
    return project.rosterTitle(m_repeated.contains(composed(project.title)));
}

QString RosterProjects::title(const QUuid& id) const
{
    const DashboardProject* project = find(id);
    return project ? title(*project) : u"Projekt fehlt · "_s + uuidText(id).first(6);
}
