#include "widgets/tools/views/ToolController.h"

void ToolController::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    if (dashboard) {
        connect(preferences(), &Preferences::changed, this, [this](const QString& key) {
            if (key.startsWith(m_key))
                hasChanged();
        });
        connect(preferences(), &Preferences::problemChanged, this, &ToolController::hasChanged);
    }
    hasChanged();
}

void ToolController::setKey(const QString& key)
{
    if (std::exchange(m_key, key) != key)
        hasChanged();
}
