/*
 * Checks which problem a download reports when the certificate isn't valid, when nobody listens,
 * and when it is stopped midway. QCoro::waitFor runs the event loop until the coroutine has its
 * result.
 */
#include "platform/Web.h"
#include "support/QtWarnings.h"
#include "support/SecureServer.h"

#include <QCoroTask>

#include <QCoreApplication>
#include <QThread>

#include <gtest/gtest.h>

using namespace std::chrono_literals;

TEST(Web, Download_CertificateThatIsNotValidNow_IsToldFromAServerThatIsNotThere)
{
    SecureServer server([](const QString&) { return QByteArray("HTTP/1.1 200 OK\r\n\r\n"); });
    const auto problem = [&server] {
        const auto take = [](const QByteArray&) { return FileResult<void>(); };
        auto loading = download(server.url(QStringLiteral("/")), {1000, 60s}, take, {});
        const auto type = QCoro::waitFor(loading);
        // A success is turned into Cancelled, which neither expectation below accepts, so an
        // unexpected success fails the test.
        return type ? Cancelled() : type.error();
    };
    server.loseTrust();
    EXPECT_EQ(problem(), DownloadProblem(WebProblem::untrusted));
    server.close();
    EXPECT_EQ(problem(), DownloadProblem(WebProblem::unreachable));
}

TEST(Web, Download_StoppedWhileItsServerRefuses_EndsWithoutAWarning)
{
    QtWarnings warnings;
    std::stop_source stopping;
    const auto take = [](const QByteArray&) { return FileResult<void>(); };
    auto loading = download(QUrl(QStringLiteral("https://127.0.0.1:1/")), {1000, 10s}, take, stopping.get_token());
    QCoreApplication::processEvents(); // sends the request
    // The stop comes after the request was sent but before a refusal could be handled. With both
    // pending, the download has to end as cancelled.
    stopping.request_stop();
    QThread::msleep(100); // the refusal comes before we look again
    EXPECT_EQ(QCoro::waitFor(loading).error(), DownloadProblem(Cancelled()));
    EXPECT_EQ(warnings.take(), "");
}
