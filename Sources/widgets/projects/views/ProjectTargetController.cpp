#include "widgets/projects/views/ProjectTargetController.h"

using namespace Qt::StringLiterals;

void ProjectTargetController::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard) {
        connect(dashboard, &DashboardState::featuredChanged, this, &ProjectTargetController::changed);
        connect(dashboard->workspace().preferences.get(), &Preferences::changed, this, [this](const QString& changed) {
            if (changed == key())
                emit this->changed();
        });
    }
    emit changed();
}

QString ProjectTargetController::key() const
{
    return u"dashboard.questionGoal."_s + uuidText(m_dashboard->featured().id);
}

int ProjectTargetController::target() const
{
    constexpr qint64 initial = 10;
    return int(m_dashboard ? m_dashboard->workspace().preferences->get<qint64>(key()).value_or(initial) : initial);
}

void ProjectTargetController::setTarget(int target)
{
    if (m_dashboard)
        m_dashboard->workspace().preferences->set(key(), qint64(target));
}

QString ProjectTargetController::status() const
{
    if (reached())
        return u"Ziel erreicht"_s;
    const int left = target() - questions();
    return left == 1 ? u"Noch eine Frage"_s : u"Noch %1 Fragen"_s.arg(left);
}
