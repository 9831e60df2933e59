/*
 * Holds the access plan of one project for views and stores each edit at once. A new dashboard or
 * project leads to `reload`; edits go through `change`, which alters a copy and saves it. Both end
 * in `take`, which replaces plan, failure and rows together, except that a refused edit only sets
 * the failure.
 */
#include "sharing/views/SharingPlan.h"

#include "platform/Tasks.h"
#include "sharing/DocumentExport.h"

#include <QJsonDocument>

namespace {

SharingPerson personOf(const DashboardAccessPlan::Recipient& recipient)
{
    return {recipient.email, recipient.initials(), SharingPlan::color(recipient.email), int(recipient.role),
            recipient.allowDownload};
}

/// To be read by people.
QByteArray spreadOut(const DashboardAccessPlan& plan)
{
    // Parsed again because `toJson` indents what it writes.
    return QJsonDocument::fromJson(QByteArray::fromStdString(records::write(plan).value())).toJson();
}

} // namespace

SharingPlan::SharingPlan(QObject* parent) : KeyedValues("person", parent)
{
    connect(this, &SharingPlan::placeChanged, this, &SharingPlan::reload);
}

QStringList SharingPlan::roles()
{
    QStringList titles;
    // The order matters: `add` and `setRole` turn an index into this list straight into a
    // Plan::Role.
    for (const Plan::Role role : records::allCases<Plan::Role>)
        titles.append(title(role));
    return titles;
}

int SharingPlan::color(const QString& email)
{
    constexpr int colors = 10;
    int color = 0;
    // The remainder at each step keeps the number small. "ab" has the bytes 97 and 98: 97 % 10 is
    // 7, and (7 * 31 + 98) % 10 gives colour 5. Without `uchar`, bytes above 127 could count as
    // negative.
    for (const char byte : email.toUtf8())
        color = (color * 31 + uchar(byte)) % colors;
    return color;
}

void SharingPlan::setFailure(const QString& failure)
{
    if (std::exchange(m_failure, failure) != failure)
        emit changed();
}

void SharingPlan::reload()
{
    // `store` dereferences the dashboard, which may be unset or already destroyed.
    if (!m_dashboard || m_project.isNull())
        return take({}, {});
    const auto plan = store().load(m_project);
    if (plan)
        take(*plan, {});
    else
        take({}, sentence(plan.error()));
}

void SharingPlan::take(const std::optional<Plan>& plan, const QString& failure)
{
    m_plan = plan;
    m_failure = failure;
    QList<Row> people;
    for (const Plan::Recipient& recipient : plan.value_or(Plan()).recipients)
        people.append({recipient.email, personOf(recipient)});
    show(people);
    // Comes last, so that listeners find plan, failure and rows in agreement.
    emit changed();
}

/// What was refused leaves the plan as it is. After a plan that could not be stored it has to be read again: somebody
/// else may have changed it.
bool SharingPlan::change(const std::function<tl::expected<void, Plan::Problem>(Plan&)>& edit)
{
    if (!m_plan || !m_dashboard)
        return false;
    Plan plan = *m_plan;
    if (const auto edited = edit(plan); !edited) {
        setFailure(sentence(edited.error()));
        return false;
    }
    // The store gets the edited plan and the one it was based on.
    const auto stored = store().save(plan, *m_plan);
    if (stored)
        take(plan, {});
    else
        take({}, sentence(stored.error()));
    return stored.has_value();
}

bool SharingPlan::add(const QString& address, int role, bool allowDownload)
{
    return change([&](Plan& plan) { return plan.add(address, Plan::Role(role), allowDownload); });
}

void SharingPlan::setRole(const QString& email, int role)
{
    change([&](Plan& plan) {
        plan.change(email, Plan::Role(role), {});
        // Reports success whatever the email, so the plan is saved even if nobody has that
        // address.
        return tl::expected<void, Plan::Problem>();
    });
}

void SharingPlan::allowDownload(const QString& email, bool allow)
{
    change([&](Plan& plan) {
        plan.change(email, {}, allow);
        return tl::expected<void, Plan::Problem>();
    });
}

void SharingPlan::remove(const QString& email)
{
    change([&](Plan& plan) {
        plan.remove(email);
        return tl::expected<void, Plan::Problem>();
    });
}

void SharingPlan::exportTo(const QUrl& file)
{
    if (!m_plan)
        return;
    setFailure({});
    // The bytes are made now, so later edits don't reach the file.
    detach(write(file, spreadOut(*m_plan)));
}

QCoro::Task<> SharingPlan::write(QUrl file, QByteArray document)
{
    const QPointer self(this);
    const auto writing = exportDocument(file, document);
    const FileResult<void> written = co_await writing;
    // The model may be destroyed during the wait, so only the guarded pointer is used from here
    // on. A failed export leaves the plan loaded.
    if (self && !written)
        self->setFailure(sentence(written.error()));
}
