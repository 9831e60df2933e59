/*
 * Plays two starts of the studio against each other: the later one wakes the running one, or takes
 * over once the lock is free. The later start runs on a pool thread, because the first can only
 * answer while the test's own thread handles events.
 */
#include "platform/SingleStudio.h"
#include "platform/Places.h"
#include "support/Comes.h"

#include <QtConcurrentRun>
#include <QtCore/qtestsupport_core.h>
#include <QWindow>

#include <gmock/gmock.h>

#include <unistd.h>

namespace {

/// Starts the studio as another program would: while this one goes on with its events.
QFuture<SingleStudio::Start> startAnother()
{
    return QtConcurrent::run([] { return SingleStudio().start(); });
}

bool finished(const QFuture<SingleStudio::Start>& other)
{
    return comes([&] { return other.isFinished(); });
}

} // namespace

TEST(SingleStudio, Start_AnotherRuns_BringsItForward)
{
    SingleStudio running;
    ASSERT_EQ(running.start(), SingleStudio::Start::first);
    int calls = 0;
    QObject::connect(&running, &SingleStudio::startedAgain, [&] { ++calls; });

    for (int i = 0; i < 2; ++i) {
        const auto other = startAnother();
        // Asking for result() straight away would block the very thread that has to answer the
        // other start.
        ASSERT_TRUE(finished(other));
        EXPECT_EQ(other.result(), SingleStudio::Start::shown);
    }

    EXPECT_EQ(calls, 2);
}

TEST(SingleStudio, Start_AnotherIsJustEnding_TakesItsPlace)
{
    // It holds its lock but no longer listens.
    auto ending = FileLock::take(*places::runtime() + QStringLiteral("/studio.lock"));
    ASSERT_TRUE(ending);

    const auto other = startAnother();
    QTest::qWait(200);
    EXPECT_FALSE(other.isFinished());
    // Assigning an error destroys the lock held until now, which frees it for the waiting start.
    ending = tl::unexpected(FileProblem::missing);

    ASSERT_TRUE(finished(other));
    EXPECT_EQ(other.result(), SingleStudio::Start::first);
}

TEST(SingleStudio, End_WhileSomethingHangs_EndsTheProgramAndLetsTheNextStart)
{
    const auto hang = [] {
        SingleStudio hanging;
        if (hanging.start() != SingleStudio::Start::first)
            return;
        hanging.end(std::chrono::milliseconds(50));
        // This blocks the thread for good, so exit code 0 can only come from the 50 ms limit given
        // to end(). If start() wasn't first, the lambda returns and the death test fails.
        pause();
    };
    EXPECT_EXIT(hang(), testing::ExitedWithCode(0), "");
    EXPECT_EQ(SingleStudio().start(), SingleStudio::Start::first);
}

TEST(SingleStudio, BringForward_FullScreen_StaysSo)
{
    QWindow window;
    window.showFullScreen();
    bringForward(window);
    EXPECT_EQ(window.windowStates(), Qt::WindowFullScreen);
}
