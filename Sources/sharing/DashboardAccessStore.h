#pragma once

#include "platform/Preferences.h"
#include "sharing/DashboardAccessPlan.h"

/// Keeps a plan for each project in the preferences of an account.
class DashboardAccessStore
{
public:
    template <class T>
    using Result = tl::expected<T, DashboardAccessPlan::Problem>;

    explicit DashboardAccessStore(std::shared_ptr<Preferences> preferences) : m_preferences(std::move(preferences)) {}

    static QString key(const QUuid& project) { return QStringLiteral("dashboard.access.") + uuidText(project); }

    /// An empty plan where none is stored.
    Result<DashboardAccessPlan> load(const QUuid& project) const;
    /// Stores a plan if what is stored is still what its author began with: then nobody's changes are lost.
    Result<void> save(const DashboardAccessPlan& plan, const DashboardAccessPlan& replacing);

private:
    std::shared_ptr<Preferences> m_preferences;
};
