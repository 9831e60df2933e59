/*
 * Fetches pages of towers and their summary as JSON, in coroutines that can be stopped. `page` and
 * `summary` each derive an address from the endpoint and hand it to `get`, which loads the body,
 * turns what went wrong into a `Failure` and decodes the rest. Both share one decoder, so each
 * then checks that the answer is of the sort it asked for.
 */
#include "sharing/DashboardAPI.h"

#include <QNetworkRequest>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

QString sentence(DashboardAPI::Problem) { return u"Die Anmeldung fehlt oder die Berechtigung reicht nicht aus."_s; }

QString sentence(DashboardAPI::Refusal refusal)
{
    return u"Brindor hat die Anfrage mit HTTP %1 beantwortet."_s.arg(refusal.status);
}

namespace {

tl::unexpected<DashboardAPI::Failure> failed(DashboardAPI::Failure failure) { return tl::unexpected(failure); }

// An answer that is too large counts as an invalid one, and so does a problem that is neither a
// cancellation nor a `WebProblem`. Other web problems pass through unchanged.
DashboardAPI::Failure failureOf(const DownloadProblem& problem)
{
    if (std::holds_alternative<Cancelled>(problem))
        return Cancelled();
    const auto* web = std::get_if<WebProblem>(&problem);
    if (!web || *web == WebProblem::tooLarge)
        return SnapshotProblem::invalidResponse;
    return *web;
}

} // namespace

DashboardAPI::Result<DashboardSnapshot> DashboardAPI::page(std::optional<QString> after, std::stop_token stopped) const
{
    QByteArray query = "limit=50";
    if (after) {
        // No cursor means the first page, but one that is present and empty or too long fails
        // before a request is made.
        if (after->isEmpty() || characterCount(*after) > DashboardSnapshot::longestCursor)
            co_return failed(SnapshotProblem::invalidResponse);
        // Encoded, a cursor can't break up the query: "a&b" becomes "a%26b".
        query += "&cursor=" + QUrl::toPercentEncoding(*after);
    }
    QUrl address = m_endpoint;
    address.setQuery(QString::fromLatin1(query), QUrl::StrictMode);
    const auto getting = get(m_session, address, stopped);
    auto page = co_await getting;
    // A page has to come without a summary, just as `summary` insists on one.
    if (page && page->summary)
        co_return failed(SnapshotProblem::invalidResponse);
    co_return page;
}

DashboardAPI::Result<DashboardSummary> DashboardAPI::summary(std::stop_token stopped) const
{
    QUrl address = m_endpoint;
    address.setPath(address.path() + u"/summary"_s);
    const auto getting = get(m_session, address, stopped);
    const auto answer = co_await getting;
    if (!answer)
        co_return tl::unexpected(answer.error());
    if (!answer->summary)
        co_return failed(SnapshotProblem::invalidResponse);
    co_return *answer->summary;
}

DashboardAPI::Result<DashboardSnapshot> DashboardAPI::get(QNetworkAccessManager* session, QUrl address,
                                                          std::stop_token stopped)
{
    if (address.host().isEmpty())
        co_return failed(WebProblem::refused);
    QNetworkRequest request = webRequest(address, Redirects::refused);
    request.setAttribute(QNetworkRequest::CacheLoadControlAttribute, QNetworkRequest::AlwaysNetwork);
    request.setRawHeader("Accept", "application/json");
    request.setRawHeader("Cache-Control", "no-store");

    QByteArray body;
    // Writes into `body` by reference, which holds because this coroutine waits for the fetch
    // before it reads `body` or ends.
    const auto take = [&body](const QByteArray& part) -> FileResult<void> {
        body += part;
        return {};
    };
    const auto fetching = fetch(*session, request, {DashboardSnapshot::byteLimit, 300s, 15s}, take, stopped);
    const auto answer = co_await fetching;
    if (!answer)
        co_return failed(failureOf(answer.error()));
    if (answer->status == 401 || answer->status == 403)
        co_return failed(Problem::unauthorized);
    // Only 200 is decoded. Even another success, such as 204, becomes a `Refusal` with its status.
    if (answer->status != 200)
        co_return failed(Refusal{answer->status});
    auto snapshot = DashboardSnapshot::decode(body);
    if (!snapshot)
        co_return failed(snapshot.error());
    co_return std::move(*snapshot);
}
