/*
 * Starts the real companion, or a shell script in its place, and checks how its greeting is judged
 * and how it is brought to an end. The greeting is one line of JSON on the program's output, and a
 * link is handed out once that line is accepted. Tests have their own temporary folder, where
 * host.lock shows whether the companion still lives. Stopping has to settle links that are still
 * waiting, too.
 */
#include "platform/realtime/RealtimeHost.h"
#include "support/Comes.h"
#include "support/Places.h"
#include "support/Quickest.h"
#include "support/TestSurroundings.h"

#include <QElapsedTimer>
#include <QFile>
#include <QTemporaryDir>

#include <gmock/gmock.h>

#include <csignal>
#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Qt::StringLiterals;
using Failure = RealtimeLink::Failure;

namespace {

const QString companion = QString::fromUtf8(places::realtimeProgram);

struct Asked {
    static const records::Description<Asked>& description()
    {
        static const records::Description<Asked> fields{records::field<&Asked::type>("type")};
        return fields;
    }
    QString type = u"learning_topics"_s;
};

struct Folder {
    QTemporaryDir directory;
    // Declared after the directory because its initial value is read from it.
    QString path = directory.path();

    /// A program that says this in place of the companion, and then waits like it.
    QString saying(const QByteArray& words)
    {
        QFile program(path + u"/companion"_s);
        if (!program.open(QFile::WriteOnly))
            return {};
        // The closing read keeps the script alive until its input is closed or brings a line.
        program.write("#!/bin/sh\n" + words + "\nread -r end\n");
        program.setPermissions(QFile::ReadUser | QFile::WriteUser | QFile::ExeUser);
        return program.fileName();
    }

    /// The companion holds this lock as long as it lives.
    bool companionIsGone() const { return FileLock::take(path + u"/host.lock"_s).has_value(); }
};

// Tests declare the RealtimeHost after this object, so it is destroyed while the folder and the
// trace still exist.
struct Host : Folder {
    TestSurroundings surroundings;
    std::shared_ptr<EditorTrace> trace = std::make_shared<EditorTrace>(surroundings);

    RealtimeHost::Link link(RealtimeHost& host, int slot = 1) { return QCoro::waitFor(host.link(slot, trace)); }
};

bool becomesReady(const RealtimeLink& link)
{
    return comes([&] { return link.ready(); });
}

} // namespace

TEST(RealtimeHost, Link_Companion_AnswersAndIsGoneAfterStop)
{
    Host test;
    RealtimeHost host(companion, test.path);
    // Both links ask for the same slot of one host, and both have to succeed.
    const auto first = test.link(host), second = test.link(host);
    ASSERT_TRUE(first && second);
    (*first)->connect();
    ASSERT_TRUE(becomesReady(**first));
    const auto reply = (*first)->send(Asked());
    ASSERT_TRUE(comes([&] { return reply.isFinished(); }));
    ASSERT_TRUE(reply.result());
    EXPECT_EQ(reply.result()->value.items().size(), 3) << "the lessons that are built in";
    EXPECT_EQ(test.trace->records().back().spans.size(), 2) << "the request, and what of it the companion took";
    EXPECT_FALSE(test.companionIsGone());

    const auto stopped = host.stop();
    ASSERT_TRUE(comes([&] { return stopped.isFinished(); }));
    EXPECT_TRUE(comes([&] { return test.companionIsGone(); }));
    EXPECT_EQ(test.link(host).error(), Failure::disconnected);
}

TEST(RealtimeHost, Stop_Companion_EndsByItself)
{
    constexpr int made = 500; // ms, after which it would be made to
    const auto stop = [](int) {
        Host test;
        RealtimeHost host(companion, test.path);
        EXPECT_TRUE(test.link(host));
        QElapsedTimer time;
        // Only the stopping is timed; the program has already started and greeted by then.
        time.start();
        const auto stopped = host.stop();
        EXPECT_TRUE(comes([&] { return stopped.isFinished(); }));
        return time.elapsed();
    };
    EXPECT_LT(quickest(made, stop), made);
}

TEST(RealtimeHost, Link_StrangeGreetings_FailsAsTheyAre)
{
    // The greeting maps ids to slot numbers, and the test asks for slot 1. Accepted are a line
    // that arrives in two pieces with more text after it, and ids in either case. Refused are slot
    // 0, a slot given twice, a key that is no id, and text that isn't JSON. The 5000 zero bytes
    // contain no line end, so the host must give up on its own, while a program that exits counts
    // as disconnected.
    const std::string ticket = "f47ac10b-58cc-4372-a567-0e02b2c3d479", other = "F47AC10B-58CC-4372-A567-0E02B2C3D470";
    const struct {
        std::string words;
        std::optional<Failure> failure;
    } cases[] = {
        {"printf '{\"" + ticket + "\":'; sleep 0.05; printf '1}\\nmore'", {}},
        {"printf '{\"" + ticket + "\":1,\"" + other + "\":2}\\n'", {}},
        {"printf '{\"" + ticket + "\":0}\\n'", Failure::invalid},
        {"printf '{\"" + ticket + "\":1,\"" + other + "\":1}\\n'", Failure::invalid},
        {"printf '{\"hello\":1}\\n'", Failure::invalid},
        {"printf 'hello\\n'", Failure::invalid},
        {"head -c 5000 /dev/zero", Failure::invalid},
        {"exit 0", Failure::disconnected},
    };
    for (const auto& [words, failure] : cases) {
        Host test;
        RealtimeHost host(test.saying(QByteArray::fromStdString(words)), test.path);
        const auto link = test.link(host);
        // A link becomes an empty optional, to match the cases that expect no failure.
        EXPECT_EQ(link ? std::nullopt : std::optional(link.error()), failure) << words;
    }
    Host test;
    RealtimeHost missing(test.path + u"/nothing"_s, test.path);
    EXPECT_EQ(test.link(missing).error(), Failure::disconnected);
}

TEST(RealtimeHost, Stop_WhileItStarts_LetsTheWaitingOneGo)
{
    Host test;
    RealtimeHost host(test.saying("sleep 0.2"), test.path);
    // The coroutine is kept without waiting for it. The script hasn't greeted yet when stop()
    // comes, and the pending link must then fail instead of waiting on.
    auto link = host.link(1, test.trace);
    const auto stopped = host.stop();
    EXPECT_EQ(QCoro::waitFor(std::move(link)).error(), Failure::disconnected);
    EXPECT_TRUE(comes([&] { return stopped.isFinished(); }));
}

TEST(ServiceProcess, Stop_ProgramThatKeepsOn_IsMadeToEnd)
{
    Folder folder;
    // The script ignores SIGTERM and doesn't read its input, so a polite request can't end it. The
    // time checked below shows that it gets at least a second before it is forced.
    auto process = ServiceProcess::start(folder.saying("trap '' TERM; while :; do sleep 0.05; done"), folder.path);
    ASSERT_TRUE(process);
    QElapsedTimer time;
    time.start();
    process->stop().waitForFinished();
    EXPECT_FALSE(process->running());
    EXPECT_GE(time.elapsed(), 1000);
}

TEST(ServiceProcess, StudioIsKilled_CompanionEndsAtOnce)
{
    Folder folder;
    // Runs in the forked child and doesn't return from a normal run. The exit codes 1 to 3 name
    // the step that failed, and the parent prints them.
    const auto studio = [&] {
        auto process = ServiceProcess::start(companion, folder.path);
        if (!process)
            _exit(1);
        char greeting = 0;
        // Clearing the status flags makes the output blocking, so the read waits for the first
        // byte of the greeting, and the companion is up before the kill.
        fcntl(process->output(), F_SETFL, 0);
        if (::read(process->output(), &greeting, 1) != 1)
            _exit(2);
        // Another program that the studio has started lives on, longer than the companion is waited for.
        if (std::system("sleep 30 >/dev/null 2>&1 &") != 0 || folder.companionIsGone())
            _exit(3);
        // SIGKILL can't be handled, so no destructor gets to stop the companion; it has to notice
        // by itself.
        raise(SIGKILL);
    };
    const pid_t started = fork();
    if (started == 0)
        studio();
    int how = 0;
    ASSERT_EQ(waitpid(started, &how, 0), started);
    ASSERT_TRUE(WIFSIGNALED(how)) << WEXITSTATUS(how);
    EXPECT_TRUE(comes([&] { return folder.companionIsGone(); }));
}
