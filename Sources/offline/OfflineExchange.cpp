/*
 * Carries downloads and synchronizations through from claim to release. Both entry points wrap
 * their work in claimed, which holds the assignment for one exchange, while each step on the kept
 * files goes as a lambda to the worker thread and comes back by co_await. A synchronization reads
 * the pending submissions, delivers them in order and only then refreshes; a download is just the
 * refresh. Calls to the service run between those steps, not on the worker, so the store can
 * change meanwhile, and the claim goes along with admit, keep and settle.
 */
#include "offline/OfflineExchange.h"

#include <QCoroFuture>

using Error = OfflineAssignmentError;
using Assignments = OfflineAssignments;
using Claim = OfflineAssignments::Claim;
using Offered = OfflineResult<std::optional<OfflineAssignment>>;

namespace {

// What one exchange carries from step to step. The coroutines take it by value, so that each has
// its own copy in its frame after the caller's temporary is gone.
struct Exchange {
    OfflineFiles files;
    Claim claim;
    std::stop_token stopped;
};

/// There is at most one exchange at a time for an assignment.
template <class Result>
QCoro::Task<OfflineResult<Result>> claimed(OfflineFiles files, OfflineAssignmentID id, std::stop_token stopped,
                                           std::function<QCoro::Task<OfflineResult<Result>>(Exchange)> work)
{
    const auto claiming = files.assignments([id](Assignments& all) { return all.claim(id); });
    const OfflineResult<Claim> claim = co_await claiming;
    if (!claim)
        co_return refused(claim.error());
    auto working = work(Exchange{files, *claim, stopped});
    const OfflineResult<Result> result = co_await working;
    // Comes after failed and cancelled work too, since only the caller looks at the result. A
    // return between the work and this line would leave the assignment claimed.
    const auto releasing = files.assignments([claim](Assignments& all) { all.release(*claim); });
    co_await releasing;
    co_return result;
}

/// What the service offers now. Nothing, after it was withdrawn here, where that is no longer this assignment.
QCoro::Task<Offered> ask(Exchange exchange, std::shared_ptr<OfflineAssignmentCatalog> catalog,
                         std::optional<QDateTime> now)
{
    auto fetching = catalog->fetch(exchange.claim.id);
    const Offered offered = co_await fetching;
    if (!offered)
        co_return offered;
    // An offer is admitted against what is kept, and the absence of one withdraws it. Both run on
    // the worker under the same claim, and a refusal from either ends the exchange.
    const auto comparing = exchange.files.assignments([offered, now, claim = exchange.claim](Assignments& all) {
        return *offered ? all.admit(claim, **offered, now) : all.withdraw(claim);
    });
    const OfflineResult<void> compared = co_await comparing;
    if (!compared)
        co_return refused(compared.error());
    // Looked at only after the store has taken note, so that a withdrawal is carried out even when
    // the exchange was stopped during the fetch.
    if (exchange.stopped.stop_requested())
        co_return refused(Cancelled());
    co_return offered;
}

QCoro::Task<OfflineResult<void>> keepMedia(Exchange exchange, std::shared_ptr<OfflineMediaCatalog> catalog,
                                           OfflineAssignment offered)
{
    // Null when the cast in keep found no media catalogue. Media are missing then and can't be
    // had, so the release can't be taken.
    if (!catalog)
        co_return refused(Error::invalidRelease);
    auto fetching = catalog->media(offered.media(), exchange.claim.id, exchange.stopped);
    const OfflineResult<Assignments::Files> media = co_await fetching;
    if (!media)
        co_return refused(media.error());
    if (exchange.stopped.stop_requested())
        co_return refused(Cancelled());
    const auto keeping = exchange.files.assignments(
        [=, claim = exchange.claim](Assignments& all) { return all.keepMedia(claim, offered, *media); });
    const OfflineResult<void> kept = co_await keeping;
    co_return kept;
}

/// Takes over what the service offers.
QCoro::Task<OfflineResult<void>> keep(Exchange exchange, std::shared_ptr<OfflineAssignmentCatalog> catalog,
                                      OfflineAssignment offered)
{
    const auto looking = exchange.files.assignments(
        [offered, id = exchange.claim.id](Assignments& all) { return all.hasMedia(offered, id); });
    const bool complete = co_await looking;
    if (!complete) {
        auto fetching = keepMedia(exchange, std::dynamic_pointer_cast<OfflineMediaCatalog>(catalog), offered);
        const OfflineResult<void> fetched = co_await fetching;
        if (!fetched)
            co_return fetched;
    }
    // Comes last, so that an assignment is not taken over when fetching its media failed.
    const auto keeping = exchange.files.assignments(
        [offered, claim = exchange.claim](Assignments& all) { return all.keep(claim, offered); });
    const OfflineResult<void> kept = co_await keeping;
    co_return kept;
}

// A receipt that doesn't match gives false, not an error; deliver turns it into invalidReceipt.
QCoro::Task<OfflineResult<bool>> confirm(OfflineAttempt attempt, OfflineAssignmentID id, OfflineAssignment lesson,
                                         std::shared_ptr<OfflineAttemptReceiver> receiver)
{
    auto submitting = receiver->submit(attempt, id);
    const OfflineResult<OfflineReceipt> receipt = co_await submitting;
    if (!receipt)
        co_return refused(receipt.error());
    co_return receipt->confirms(attempt, lesson);
}

// The lesson is unused and there only so that the visit in deliver can call both overloads alike.
QCoro::Task<OfflineResult<bool>> confirm(OfflineRestart restart, OfflineAssignmentID id, OfflineAssignment,
                                         std::shared_ptr<OfflineAttemptReceiver> receiver)
{
    auto restarting = receiver->restart(restart, id);
    const OfflineResult<OfflineRestart> begun = co_await restarting;
    if (!begun)
        co_return refused(begun.error());
    // A restart sent from run 2 is confirmed by the same operation with run 3; the same run or a
    // later one counts as no confirmation.
    co_return begun->operation == restart.operation && begun->run == restart.run + 1;
}

/// Delivers one submission. It goes from here only when the service has confirmed it, so it may be delivered again.
QCoro::Task<OfflineResult<void>> deliver(Exchange exchange, OfflineSubmission submission, OfflineAssignment lesson,
                                         std::shared_ptr<OfflineAttemptReceiver> receiver)
{
    // The only look at the stop in here: a submission already sent is still settled, so a
    // confirmation that came isn't thrown away.
    if (exchange.stopped.stop_requested())
        co_return refused(Cancelled());
    const auto comparing = exchange.files.assignments(
        [submission, claim = exchange.claim](Assignments& all) { return all.expect(claim, submission); });
    const OfflineResult<void> expected = co_await comparing;
    if (!expected)
        co_return expected;
    auto confirming =
        std::visit([&](const auto& sent) { return confirm(sent, exchange.claim.id, lesson, receiver); }, submission);
    const OfflineResult<bool> confirmed = co_await confirming;
    if (!confirmed)
        co_return refused(confirmed.error());
    if (!*confirmed)
        co_return refused(Error::invalidReceipt);
    // Comes after the confirmation, never before: settled first, a submission whose confirmation
    // was lost could not be sent again.
    const auto settling = exchange.files.assignments(
        [submission, claim = exchange.claim](Assignments& all) { return all.settle(claim, submission); });
    const OfflineResult<void> settled = co_await settling;
    co_return settled;
}

QCoro::Task<OfflineResult<void>> refresh(Exchange exchange, std::shared_ptr<OfflineAssignmentCatalog> catalog,
                                         std::optional<QDateTime> now)
{
    auto asking = ask(exchange, catalog, now);
    const Offered offered = co_await asking;
    if (!offered)
        co_return refused(offered.error());
    if (!*offered)
        co_return refused(Error::revoked);
    auto keeping = keep(exchange, catalog, **offered);
    const OfflineResult<void> kept = co_await keeping;
    co_return kept;
}

/// Whether the service doesn't agree to this one submission, perhaps for good. That must not keep it from the others.
bool isAboutOne(const OfflineProblem& problem)
{
    return problem == OfflineProblem(RealtimeLink::Failure::rejected)
           || problem == OfflineProblem(Error::invalidReceipt);
}

/// What the service refuses stays, with all that builds on it, and is told in the end.
QCoro::Task<OfflineResult<void>> deliverAll(Exchange exchange, OfflineAssignmentRecord record,
                                            std::shared_ptr<OfflineAssignmentService> service)
{
    // An empty offer withdraws the assignment here but doesn't stop the loop, which works from the
    // record read before.
    auto asking = ask(exchange, service, {});
    const Offered offered = co_await asking;
    if (!offered)
        co_return refused(offered.error());
    // With A refused, B building on A and C independent, A goes into this list, B is skipped
    // unsent and C is still delivered. The result then tells of A, and later refusals don't
    // replace it.
    QList<OfflineSubmission> left;
    OfflineResult<void> result;
    for (const OfflineSubmission& submission : record.pending) {
        const bool waits = std::any_of(left.begin(), left.end(), [&submission](const OfflineSubmission& earlier) {
            return buildsOn(submission, earlier);
        });
        if (waits)
            continue;
        auto delivering = deliver(exchange, submission, record.lesson, service);
        const OfflineResult<void> delivered = co_await delivering;
        if (delivered)
            continue;
        // Ends the loop at once, as for Cancelled; what follows isn't tried.
        if (!isAboutOne(delivered.error()))
            co_return delivered;
        left.append(submission);
        if (result)
            result = delivered;
    }
    co_return result;
}

QCoro::Task<OfflineResult<qsizetype>> deliverAndRefresh(Exchange exchange,
                                                        std::shared_ptr<OfflineAssignmentService> service)
{
    // The record is a snapshot: submissions added after this read are neither delivered nor
    // counted in this run.
    const auto reading =
        exchange.files.assignments([claim = exchange.claim](Assignments& all) { return all.undelivered(claim); });
    const OfflineResult<OfflineAssignmentRecord> record = co_await reading;
    if (!record)
        co_return refused(record.error());
    if (!record->pending.isEmpty()) {
        auto delivering = deliverAll(exchange, *record, service);
        const OfflineResult<void> delivered = co_await delivering;
        if (!delivered)
            co_return refused(delivered.error());
    }
    // The flag is from the same early read. Pending work goes out first, and only then is the
    // assignment removed. Even a successful removal answers revoked, so the refresh below can't
    // bring it back.
    if (record->withdrawn) {
        const auto removing =
            exchange.files.assignments([claim = exchange.claim](Assignments& all) { return all.withdraw(claim); });
        const OfflineResult<void> removed = co_await removing;
        co_return removed ? refused(Error::revoked) : refused(removed.error());
    }
    // Asks the service a second time when there were submissions, because its view may have
    // changed with the deliveries.
    auto refreshing = refresh(exchange, service, {});
    const OfflineResult<void> refreshed = co_await refreshing;
    if (!refreshed)
        co_return refused(refreshed.error());
    // Reached only when none was refused, so the number read at the start is the number delivered;
    // 0 when nothing waited.
    co_return record->pending.size();
}

} // namespace

QCoro::Task<OfflineResult<void>> OfflineExchange::download(OfflineFiles files, OfflineAssignmentID id,
                                                           std::shared_ptr<OfflineAssignmentCatalog> catalog,
                                                           QDateTime now, std::stop_token stopped)
{
    return claimed<void>(files, id, stopped,
                         [catalog, now](const Exchange& exchange) { return refresh(exchange, catalog, now); });
}

QCoro::Task<OfflineResult<qsizetype>> OfflineExchange::synchronize(OfflineFiles files, OfflineAssignmentID id,
                                                                   std::shared_ptr<OfflineAssignmentService> service,
                                                                   std::stop_token stopped)
{
    return claimed<qsizetype>(files, id, stopped,
                              [service](const Exchange& exchange) { return deliverAndRefresh(exchange, service); });
}
