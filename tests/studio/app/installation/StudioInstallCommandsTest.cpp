/*
 * Checks the session that lets one installation run at a time and makes the end of the studio wait
 * for it, and the commands through which a user starts one. The session is tested with
 * installations held open by a promise, so that the moment of their end is chosen by the test. The
 * commands work with real signed bundles and the same kind of session.
 */
#include "app/installation/StudioInstallCommands.h"
#include "app/installation/StudioInstallSession.h"

#include "studio/app/installation/SignedBundles.h"
#include "support/Comes.h"

#include <QCoroFuture>

#include <QPromise>
#include <QtCore/qtestsupport_core.h>

using namespace Qt::StringLiterals;

namespace {

/// An installation that ends when the test says so.
struct HeldInstallation {
    // Marks the work as running, so that whoever awaits the future is held until finish().
    HeldInstallation() { promise.start(); }

    // The operation keeps a pointer to this object, which therefore has to live as long as the
    // operation may run. After finish() the promise stays finished, so another run would end at
    // once.
    std::function<QCoro::Task<>()> operation()
    {
        return [this]() -> QCoro::Task<> {
            const QFuture<void> end = promise.future();
            begun = true;
            co_await end;
        };
    }
    QPromise<void> promise;
    bool begun = false;
};

// The counter is held by reference and must outlive the returned function and its coroutine. It
// rises only when the flush really runs.
std::function<QCoro::Task<bool>()> flush(bool succeeds, int& calls)
{
    return [succeeds, &calls]() -> QCoro::Task<bool> {
        ++calls;
        co_return succeeds;
    };
}

} // namespace

TEST(StudioInstallSession, Start_OneRuns_RefusesAnother)
{
    StudioInstallSession session;
    HeldInstallation first, second;
    EXPECT_TRUE(session.start(first.operation()));
    EXPECT_TRUE(session.running());
    // start() only accepts the operation; its body runs later, once the wait below lets events
    // through.
    EXPECT_FALSE(first.begun) << "whoever starts it has gone on first";
    EXPECT_FALSE(session.start(second.operation()));

    first.promise.finish();
    ASSERT_TRUE(comes([&] { return !session.running(); }));
    EXPECT_TRUE(first.begun);
    EXPECT_TRUE(session.start(second.operation()));
}

TEST(StudioInstallSession, PrepareExit_WaitsForTheInstallationAndThenTheFlush)
{
    StudioInstallSession session;
    HeldInstallation installation;
    session.start(installation.operation());
    int flushes = 0;
    // Empty means that no answer has come yet, which must be told apart from a refusal.
    std::optional<bool> answer;
    auto preparing = session.prepareExit(flush(true, flushes)).then([&](bool may) { answer = may; });

    EXPECT_FALSE(QCoro::waitFor(session.prepareExit(flush(true, flushes)))) << "someone has asked already";
    // Gives an answer or a flush that comes too early the time to show itself.
    QTest::qWait(20);
    EXPECT_FALSE(answer);
    EXPECT_EQ(flushes, 0);

    installation.promise.finish();
    ASSERT_TRUE(comes([&] { return answer.has_value(); }));
    EXPECT_TRUE(*answer);
    EXPECT_EQ(flushes, 1);
    EXPECT_FALSE(session.start(installation.operation())) << "the studio ends";
}

TEST(StudioInstallSession, PrepareExit_FlushFails_LetsWorkGoOn)
{
    StudioInstallSession session;
    int flushes = 0;
    EXPECT_FALSE(QCoro::waitFor(session.prepareExit(flush(false, flushes))));
    // A failed flush gives up the exit, so the session accepts another request; after a success it
    // would stay closed to new work.
    EXPECT_TRUE(QCoro::waitFor(session.prepareExit(flush(true, flushes))));
}

using StudioInstallCommandsTest = SignedBundles;

TEST_F(StudioInstallCommandsTest, Install_OnceRefused_CanBeTriedAgain)
{
    // The newer build in place is what makes the installation of build 1 fail below.
    ASSERT_TRUE(installation.install(makeStudio(2)));
    StudioInstallSession session;
    StudioInstallCommands commands(session, installation, makeStudio(1));
    const auto ended = [&] { return !session.running(); };
    EXPECT_TRUE(commands.available());
    EXPECT_EQ(commands.title(), u"In Programme installieren oder aktualisieren");

    commands.install();
    EXPECT_FALSE(commands.enabled());
    ASSERT_TRUE(comes(ended));
    EXPECT_EQ(commands.problem(), u"In Programme liegt bereits eine neuere Version.");
    EXPECT_TRUE(commands.enabled());

    // Takes away the reason for the refusal. The same commands object must then succeed, drop its
    // old problem and change its title.
    QDir(installation.target).removeRecursively();
    commands.install();
    ASSERT_TRUE(comes(ended));
    EXPECT_EQ(commands.problem(), QString());
    EXPECT_EQ(commands.title(), u"In Programme installiert");
    EXPECT_FALSE(commands.enabled());
    EXPECT_EQ(installed(), u"build 1");
}

TEST_F(StudioInstallCommandsTest, Install_FromItsPlace_IsNotOffered)
{
    ASSERT_TRUE(installation.install(makeStudio(1)));
    StudioInstallSession session;
    // The running studio is the installed one itself, so install() has to return without starting
    // anything in the session.
    StudioInstallCommands commands(session, installation, installation.target);
    EXPECT_FALSE(commands.available());
    commands.install();
    EXPECT_FALSE(session.running());
}
