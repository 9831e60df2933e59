#include "widgets/projects/views/ProjectRanking.h"

ProjectRanking::ProjectRanking(QObject* parent) : KeyedValues("ranked", parent)
{
    connect(this, &ProjectRanking::soughtChanged, this, &ProjectRanking::follow);
}

void ProjectRanking::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard)
        connect(dashboard, &DashboardState::indexChanged, this, &ProjectRanking::follow);
    emit soughtChanged();
}

void ProjectRanking::follow()
{
    QList<Row> ranked;
    if (m_dashboard)
        for (const DashboardProject& project : m_dashboard->projects())
            ranked.append({project.id, {project, m_byStages ? project.stages : project.questions}});
    std::stable_sort(ranked.begin(), ranked.end(),
                     [](const Row& a, const Row& b) { return a.value.amount > b.value.amount; });
    ranked.resize(std::min<qsizetype>(ranked.size(), most));
    for (Row& row : ranked)
        row.value.part = double(row.value.amount) / std::max(ranked.first().value.amount, 1);
    show(ranked);
}
