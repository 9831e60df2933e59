#include "platform/Web.h"
#include "support/QtWarnings.h"

#include <QCoroTask>

#include <QCoreApplication>
#include <QThread>

#include <gtest/gtest.h>

using namespace std::chrono_literals;

TEST(Web, Download_StoppedWhileItsServerRefuses_EndsWithoutAWarning)
{
    QtWarnings warnings;
    std::stop_source stopping;
    const auto take = [](const QByteArray&) { return FileResult<void>(); };
    auto loading = download(QUrl(QStringLiteral("https://127.0.0.1:1/")), {1000, 10s}, take, stopping.get_token());
    QCoreApplication::processEvents(); // sends the request
    stopping.request_stop();
    QThread::msleep(100); // the refusal comes before we look again
    EXPECT_EQ(QCoro::waitFor(loading).error(), DownloadProblem(Cancelled()));
    EXPECT_EQ(warnings.take(), "");
}
