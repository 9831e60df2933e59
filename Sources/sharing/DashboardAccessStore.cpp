#include "sharing/DashboardAccessStore.h"

using Problem = DashboardAccessPlan::Problem;

DashboardAccessStore::Result<DashboardAccessPlan> DashboardAccessStore::load(const QUuid& project) const
{
    if (!m_preferences->contains(key(project)))
        return DashboardAccessPlan{.projectID = project};
    const QByteArray stored = m_preferences->get<QByteArray>(key(project)).value_or(QByteArray());
    const auto plan = records::read<DashboardAccessPlan>(std::string_view(stored));
    if (!plan && plan.error().newer)
        return tl::unexpected(Problem::newer);
    if (!plan || plan->projectID != project || !plan->isValid())
        return tl::unexpected(Problem::unreadable);
    return *plan;
}

DashboardAccessStore::Result<void> DashboardAccessStore::save(const DashboardAccessPlan& plan,
                                                              const DashboardAccessPlan& replacing)
{
    if (!plan.isValid())
        return tl::unexpected(Problem::unreadable);
    const auto stored = load(plan.projectID);
    if (!stored)
        return tl::unexpected(stored.error());
    if (*stored != replacing)
        return tl::unexpected(Problem::stale);
    const std::string document = records::write(plan, {}, records::Order::declared).value();
    m_preferences->set(key(plan.projectID), QByteArray::fromStdString(document));
    return {};
}
