/*
 * Answers what the dashboard's user can learn with from the stored personal start, the learning
 * session and the task collection. Its getters compute afresh, so changed() is what makes views
 * ask again. follow() passes the same start on to m_practice, and the practise methods settle the
 * session's topic before they present the practice.
 */
#include "dashboard/practice/views/LearningDeskController.h"

void LearningDeskController::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard) {
        connect(dashboard->tasks(), &LearningCollection::changed, this, &LearningDeskController::changed);
        connect(dashboard, &DashboardState::studyChanged, this, &LearningDeskController::changed);
        dashboard->workspace().preferences->watch(PersonalStart::key(), this, [this] { follow(); });
        m_practice.setSession(dashboard->learning());
        m_practice.setCollection(dashboard->tasks());
        follow();
    }
    // Without a dashboard follow() does not run, so this signal alone tells views that the desk is
    // now empty.
    emit changed();
}

void LearningDeskController::follow()
{
    const auto starter = m_starter.id.isEmpty() ? std::nullopt : std::optional(m_starter);
    // The predicate keeps its own copy of the start, which is out of date once the preference
    // changes; follow() has to run again then.
    m_practice.offer([start = start()](const LearningTopic& topic) { return start.permits(topic); },
                     start().firstTopic(), starter);
    emit changed();
}

void LearningDeskController::setStarter(const LearningTopic& starter)
{
    m_starter = starter;
    // Before there is a dashboard the starter is only kept; setDashboard() passes it on later
    // through follow().
    if (m_dashboard)
        follow();
}

bool LearningDeskController::shown() const
{
    constexpr DashboardKind kind = WorkspacePreferences::kind;
    return m_dashboard && start().showsLearningDesk(kind, m_dashboard->study(kind));
}

QList<LearningDeskTool> LearningDeskController::tools() const
{
    QList<LearningDeskTool> tools;
    if (m_dashboard)
        for (const WorkspaceTool tool : start().learningActions())
            tools.append({records::textOf(tool), title(tool, WorkspacePreferences::kind), topic(tool).has_value()});
    return tools;
}

QList<LearningDeskTask> LearningDeskController::tasks() const
{
    QList<LearningDeskTask> tasks;
    if (hasTasks() && readable())
        for (const LearningMaterial& task : m_dashboard->tasks()->library()->exercises)
            tasks.append({task.id, task.prompt, !task.problem()});
    return tasks;
}

std::optional<LearningMaterial> LearningDeskController::find(const QUuid& task) const
{
    if (readable())
        for (const LearningMaterial& material : m_dashboard->tasks()->library()->exercises)
            if (material.id == task)
                return material;
    return std::nullopt;
}

void LearningDeskController::practise(const QString& tool)
{
    const auto named = records::named<WorkspaceTool>(tool.toStdString());
    const auto wanted = named ? topic(*named) : std::nullopt;
    // An unknown name, or a tool without a topic, ends here even if the current topic could go on.
    if (!m_dashboard || !wanted)
        return;
    if (!start().permits(m_dashboard->learning()->topic()))
        m_dashboard->learning()->select(*wanted);
    m_dashboard->setPracticePresented(true);
}

void LearningDeskController::practiseTask(const QUuid& task)
{
    // find() goes through readable(), so a result also proves that m_dashboard is set.
    const auto material = find(task);
    if (!material)
        return;
    m_dashboard->learning()->select(LearningTopic::personal(*material));
    m_dashboard->setPracticePresented(true);
}

void LearningDeskController::removeTask(const QUuid& task)
{
    const auto material = find(task);
    if (!material)
        return;
    if (const auto removed = m_dashboard->tasks()->change(LearningLibrary::Remove{*material}); !removed)
        m_dashboard->setError(removed.error().sentence);
}
