/*
 * Filters the projects of a dashboard into the rows of a list. A new dashboard and each changed
 * search property arrive as soughtChanged(), which builds all rows again, as does the dashboard's
 * indexChanged().
 */
#include "dashboard/views/DashboardProjects.h"

#include "platform/Text.h"

DashboardProjects::DashboardProjects(QObject* parent) : KeyedValues("project", parent)
{
    connect(this, &DashboardProjects::soughtChanged, this, &DashboardProjects::followDashboard);
}

void DashboardProjects::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard)
        connect(dashboard, &DashboardState::indexChanged, this, &DashboardProjects::followDashboard);
    emit soughtChanged();
}

bool DashboardProjects::finds(const QString& query, const QString& mode, const QString& title, const QString& itsMode)
{
    const auto plain = [](const QString& text) { return composed(asTyped(text)).toCaseFolded(); }; // accents do count
    return (mode.isEmpty() || mode == itsMode) && plain(title).contains(plain(query));
}

void DashboardProjects::followDashboard()
{
    QList<Row> found;
    if (m_dashboard)
        for (const DashboardProject& project : m_dashboard->projects()) {
            // Counts matches, not projects looked at: with 3 the loop ends once three were found.
            if (m_most > 0 && found.size() == m_most)
                break;
            // A rough match is passed on with an empty query, which every title contains, so that
            // only the mode still decides.
            const bool rough = m_roughly && findsText(project.title, m_query);
            if (finds(rough ? QString() : m_query, m_mode, project.title, project.modeName()))
                found.append({project.id, project});
        }
    show(found);
}
