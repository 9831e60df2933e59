/*
 * Lets the client of the towers service talk to a server of the test's own and checks both
 * directions: the request that goes out and the result or failure made of the answer. A test first
 * puts a complete HTTP answer into the fixture, then waits for the coroutine of the call. What was
 * asked is read from the server, and what can't be seen on the wire from the session.
 */
#include "sharing/DashboardAPI.h"
#include "support/SampleTowers.h"
#include "support/SecureServer.h"

#include <QNetworkAccessManager>

#include <gmock/gmock.h>

using namespace testing;
using Failure = DashboardAPI::Failure;

namespace {

/// Remembers what it was asked last.
struct Session : QNetworkAccessManager {
    // Kept for settings such as the timeout, which never reach the server.
    QNetworkRequest last;

protected:
    QNetworkReply* createRequest(Operation operation, const QNetworkRequest& request, QIODevice* body) override
    {
        // The manager passes its requests through this virtual method, so a copy taken here misses
        // none. The base class still has to send it.
        last = request;
        return QNetworkAccessManager::createRequest(operation, request, body);
    }
};

struct Service : Test {
    // Read anew by the server's callback for each request, so a test may change it between two
    // calls.
    QByteArray answer;
    SecureServer server{[this](const QString&) { return answer; }};
    Session session;
    DashboardAPI api{session, server.url("/api/towers")};

    // Each extra header must bring its own line end, because the empty line before the body
    // follows directly.
    static QByteArray answered(const QByteArray& status, const QByteArray& body, const QByteArray& headers = {})
    {
        return "HTTP/1.1 " + status + "\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\n" + headers
               + "\r\n" + body;
    }
    // Turns success into nullopt, so that one comparison covers both outcomes.
    std::optional<Failure> pageFailure(std::optional<QString> after = {})
    {
        const auto page = QCoro::waitFor(api.page(after, {}));
        return page ? std::nullopt : std::optional(page.error());
    }
};

} // namespace

TEST_F(Service, Page_AsksForWhatFollowsTheCursor_AndHasNoSummary)
{
    // The sample carries a summary, which an answer to a page must not have; the same document
    // passes once it is removed.
    QJsonObject towers = sampleTowers();
    answer = answered("200 OK", bytesOf(towers));
    EXPECT_EQ(pageFailure(), Failure(SnapshotProblem::invalidResponse));
    EXPECT_THAT(server.asked.toStdString(), HasSubstr("GET /api/towers?limit=50 HTTP"));
    EXPECT_EQ(session.last.transferTimeout(), 15'000) << "nobody waits longer for a silent server";

    towers.remove("summary");
    answer = answered("200 OK", bytesOf(towers));
    // The cursor is opaque text: its percent sign becomes %25, so %41 doesn't turn into an A, and
    // the plus becomes %2B, as it could be read as a blank.
    EXPECT_EQ(pageFailure("%41+ä"), std::nullopt);
    EXPECT_THAT(server.asked.toStdString(), HasSubstr("GET /api/towers?limit=50&cursor=%2541%2B%C3%A4 HTTP"));

    // An empty cursor and one above 4000 characters are refused before anything is sent, hence the
    // cleared record stays empty.
    server.asked.clear();
    for (const QString& cursor : {QString(), QString(4001, 'c')})
        EXPECT_EQ(pageFailure(cursor), Failure(SnapshotProblem::invalidResponse));
    EXPECT_EQ(server.asked, "");
}

TEST_F(Service, Summary_IsAllThatCountsOfItsAnswer)
{
    answer = answered("200 OK", bytesOf(sampleTowers()));
    EXPECT_EQ(QCoro::waitFor(api.summary({}))->towerCount, 3);
    EXPECT_THAT(server.asked.toStdString(), HasSubstr("GET /api/towers/summary HTTP"));
}

TEST_F(Service, Refusals_AreTold_AndRedirectsNotFollowed)
{
    // The status decides before the body: 204 is refused although it means success, and the HTML
    // of the 500 is not reported as unreadable. The length of 8388609 is one byte above 8 MiB and
    // is merely announced; no body follows.
    const std::pair<QByteArray, Failure> cases[] = {
        {answered("302 Found", "", "Location: " + server.url("/other").toEncoded() + "\r\n"),
         DashboardAPI::Refusal{302}},
        {answered("204 No Content", ""), DashboardAPI::Refusal{204}},
        {answered("500 Error", "<html>"), DashboardAPI::Refusal{500}},
        {answered("401 Unauthorized", ""), DashboardAPI::Problem::unauthorized},
        {answered("403 Forbidden", "no"), DashboardAPI::Problem::unauthorized},
        {"HTTP/1.1 200 OK\r\nContent-Length: 8388609\r\n\r\n", SnapshotProblem::invalidResponse},
        {answered("200 OK", "<html>"), SnapshotProblem::unreadable},
    };
    for (const auto& [answer, failure] : cases) {
        // The loop's own name hides the member that the server reads.
        this->answer = answer;
        EXPECT_EQ(pageFailure(), failure) << answer.left(30).toStdString();
    }
    EXPECT_FALSE(server.asked.contains("/other"));
    // Nothing is expected to listen on port 1, so there is no status to report.
    const DashboardAPI nobody(session, QUrl("https://localhost:1/"));
    EXPECT_EQ(QCoro::waitFor(nobody.page({}, {})).error(), Failure(WebProblem::unreachable));
}
