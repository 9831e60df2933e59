#include "dashboard/views/DashboardProjects.h"

DashboardProjects::DashboardProjects(QObject* parent) : KeyedList(parent)
{
    connect(this, &DashboardProjects::soughtChanged, this, &DashboardProjects::followDashboard);
}

void DashboardProjects::setDashboard(DashboardState* dashboard)
{
    if (m_dashboard == dashboard)
        return;
    if (m_dashboard)
        m_dashboard->disconnect(this);
    m_dashboard = dashboard;
    if (dashboard)
        connect(dashboard, &DashboardState::indexChanged, this, &DashboardProjects::followDashboard);
    emit soughtChanged();
}

bool DashboardProjects::finds(const QString& query, const QString& mode, const QString& title, const QString& itsMode)
{
    return (mode.isEmpty() || mode == itsMode) && (query.isEmpty() || findsText(title, query));
}

QVariant DashboardProjects::data(const QModelIndex& index, int role) const
{
    const bool there = role == Qt::UserRole && checkIndex(index, CheckIndexOption::IndexIsValid);
    return there ? QVariant::fromValue(m_rows[index.row()].project) : QVariant();
}

void DashboardProjects::followDashboard()
{
    QHash<QUuid, DashboardProject> found;
    QList<QUuid> wanted;
    if (m_dashboard)
        for (const DashboardProject& project : m_dashboard->projects())
            if (finds(m_query, m_mode, project.title, project.modeName())) {
                found.insert(project.id, project);
                wanted.append(project.id);
            }
    follow(m_rows, wanted, [&](const QUuid& id) { return Row{id, found.value(id)}; }, [](const Row&) {});
    for (int i = 0; i < count(); ++i)
        if (const DashboardProject project = found.value(m_rows[i].key); m_rows[i].project != project) {
            m_rows[i].project = project;
            emit dataChanged(index(i), index(i));
        }
}
