/*
 * Checks when tasks begin, stop and report their errors. Time for the coroutines comes from
 * TestSurroundings, so a second passes when a test advances it, and the order of lines in Notes is
 * reproducible. KeyedTask begins its task after the caller has returned and tells it through a
 * stop token when it is no longer wanted. The Worker test uses real threads and real waiting
 * instead.
 */
#include "platform/Tasks.h"
#include "platform/Worker.h"
#include "support/TestSurroundings.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

/// Notes when its task begins, and when it wakes after a second without having been stopped.
struct Notes {
    TestSurroundings surroundings;
    QStringList lines;

    auto task(const QString& name)
    {
        // The captures live in the lambda object and not in the coroutine, so whoever starts this
        // must keep the function until the coroutine has ended.
        return [this, name](std::stop_token stopped) -> QCoro::Task<> {
            lines += name + QStringLiteral(" begins");
            const auto second = surroundings.after(1);
            co_await second;
            if (!stopped.stop_requested())
                lines += name + QStringLiteral(" ends");
        };
    }
};

} // namespace

TEST(KeyedTask, Start_AnotherKey_StopsTheOldTask)
{
    Notes notes;
    KeyedTask<int> task;

    task.start(1, notes.task(QStringLiteral("first")));
    EXPECT_THAT(notes.lines, IsEmpty()) << "it begins only when the caller has returned";
    notes.surroundings.advance(0.5);
    // The same key leaves the running task alone, so this "again" never begins. Key 2 then stops
    // the first task, which wakes without writing that it ends.
    task.start(1, notes.task(QStringLiteral("again")));
    task.start(2, notes.task(QStringLiteral("second")));
    notes.surroundings.advance(2);
    // The task for key 2 has ended by now, yet starting the same key once more still does nothing.
    task.start(2, notes.task(QStringLiteral("again")));
    notes.surroundings.advance(2);

    EXPECT_EQ(notes.lines.join(u','), QStringLiteral("first begins,second begins,second ends"));
}

TEST(KeyedTask, Cancel_BeforeTheTaskBegins_KeepsItFromBeginning)
{
    Notes notes;
    KeyedTask<int> task;
    task.start(1, notes.task(QStringLiteral("cancelled")));
    task.cancel();
    notes.surroundings.advance(2);
    EXPECT_THAT(notes.lines, IsEmpty());

    // Cancelling also forgets the key, or this start with the same key would be ignored.
    task.start(1, notes.task(QStringLiteral("again")));
    notes.surroundings.advance(2);
    EXPECT_EQ(notes.lines.join(u','), QStringLiteral("again begins,again ends"));
}

TEST(KeyedTask, OwnerGoes_TaskIsStoppedAndKeepsWhatItCaptured)
{
    Notes notes;
    const auto captured = std::make_shared<int>(7);
    {
        KeyedTask<int> task;
        task.start(1, [&notes, captured](std::stop_token stopped) -> QCoro::Task<> {
            const auto second = notes.surroundings.after(1);
            co_await second;
            notes.lines +=
                QString::number(*captured) + QLatin1String(stopped.stop_requested() ? " stopped" : " runs on");
        });
        // Advancing by nothing lets the task begin and reach its wait. The one started after it
        // loses its owner before its turn.
        notes.surroundings.advance(0);
        KeyedTask<int> neverBegun;
        neverBegun.start(1, notes.task(QStringLiteral("never")));
    }
    notes.surroundings.advance(1);

    EXPECT_EQ(notes.lines.join(u','), QStringLiteral("7 stopped"));
    // A count of one shows that both the function and the finished coroutine have let go of the
    // capture.
    EXPECT_EQ(captured.use_count(), 1);
}

TEST(Detach, TaskThrows_IsReported)
{
    // A message handler is a plain function pointer, so its lambda can't capture, and the text has
    // to go to a static variable.
    static QString reported;
    const auto before =
        qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString& text) { reported = text; });
    TestSurroundings surroundings;

    // The surroundings are passed as a parameter because this temporary lambda is gone after the
    // statement, while the coroutine still waits.
    detach([](Surroundings& surroundings) -> QCoro::Task<> {
        const auto second = surroundings.after(1);
        co_await second;
        throw std::runtime_error("out of cheese");
    }(surroundings));
    surroundings.advance(1);

    qInstallMessageHandler(before);
    EXPECT_TRUE(reported.contains(QStringLiteral("out of cheese")));
}

TEST(Worker, FinishAll_WorkerThatNobodyLetsGo_IsAwaited)
{
    Worker kept;
    std::atomic<int> done = 0;
    for (int i = 0; i < 3; ++i)
        kept.run([&] {
            QThread::msleep(20);
            ++done;
        });
    Worker::finishAll();
    EXPECT_EQ(done, 3);
}
