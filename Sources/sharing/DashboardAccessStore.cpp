/*
 * Loads and saves one plan per project as a record in the preferences. `save` first calls `load`,
 * so a stored plan that can't be read is never replaced, and then compares the result with the
 * plan the caller began with. Reading and writing both pass `joined`, which merges two versions of
 * a plan given an earlier one.
 */
#include "sharing/DashboardAccessStore.h"

#include "platform/Joined.h"

using Problem = DashboardAccessPlan::Problem;

namespace {

std::optional<DashboardAccessPlan> read(const QByteArray& stored)
{
    const auto plan = records::read<DashboardAccessPlan>(std::string_view(stored));
    return plan && plan->isValid() ? std::optional(*plan) : std::nullopt;
}

QByteArray written(const DashboardAccessPlan& plan)
{
    return QByteArray::fromStdString(records::write(plan, {}, records::Order::declared).value());
}

QByteArray joined(const QByteArray& before, const QByteArray& here, const QByteArray& there)
{
    const auto ours = read(here);
    auto plan = read(there);
    if (!ours || !plan)
        return there; // a later release may have written it
    // Recipients are matched by address. An unreadable `before` counts as a plan without
    // recipients, and everything but the recipients comes from `there`.
    plan->recipients = joinedList(read(before).value_or(DashboardAccessPlan()).recipients, ours->recipients,
                                  plan->recipients, &DashboardAccessPlan::Recipient::email);
    return written(*plan);
}

} // namespace

DashboardAccessStore::Result<DashboardAccessPlan> DashboardAccessStore::load(const QUuid& project) const
{
    if (!m_preferences->contains(key(project)))
        return DashboardAccessPlan{.projectID = project};
    const QByteArray stored = m_preferences->get(key(project), joined).value_or(QByteArray());
    const auto plan = records::read<DashboardAccessPlan>(std::string_view(stored));
    // Asked first, as a newer plan would otherwise be reported as unreadable.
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
    // Recipients are compared in order too, so the same ones in another order count as a change.
    // For a first save, `replacing` has to equal the empty plan that `load` gives.
    if (*stored != replacing)
        return tl::unexpected(Problem::stale);
    m_preferences->set(key(plan.projectID), written(plan), joined);
    return {};
}
