/*
 * Measures the processor time that one edit of a shared project costs the editing thread, from the
 * change until the project is in step with its peer again. The peer runs in a second thread and is
 * reached through a RealtimeLink. The link must be ready before the draft is created, and the
 * draft must be taken before the session opens it as a shared project. Only then are keys typed,
 * one per iteration.
 */
#include "drafts/SharedProject.h"

#include "benchmarks/studio/Desk.h"
#include "studio/drafts/DraftPeer.h"

#include <QCoroFuture>
#include <QSemaphore>
#include <QThread>

namespace {

/// The side that keeps the draft, in a thread of its own as it would be in a program of its own.
class PeerThread : public QThread
{
public:
    // Returns only after run() has set m_peer, so peer() is valid as soon as the object exists.
    PeerThread()
    {
        start();
        m_begun.acquire();
    }
    // Ends the event loop and waits for run() to return, because the thread still uses the members
    // until then.
    ~PeerThread() override
    {
        quit();
        wait();
    }
    DraftPeer& peer() { return *m_peer; }

private:
    void run() override
    {
        // Made inside run() so that it belongs to the new thread, whose event loop serves it. It
        // lives on that thread's stack until exec() returns.
        DraftPeer peer;
        m_peer = &peer;
        m_begun.release();
        exec();
    }
    QSemaphore m_begun;
    DraftPeer* m_peer = nullptr;
};

/// What each key costs the thread that the window is drawn in, until both sides have the same again.
void typeIntoSharedProject(benchmark::State& state)
{
    Screen::turnOn(); // for its event loop
    const CreatorProject project = sampleProject(20, int(state.range(0)));
    std::map<qint64, QUuid> ids;
    for (const auto& [number, question] : project.questions)
        ids[number] = QUuid::createUuid();
    const DraftSync draft = DraftSync::start(QUuid::createUuid(), project, ids).value();

    PeerThread other;
    Surroundings surroundings;
    const auto trace = std::make_shared<EditorTrace>(surroundings);
    const auto link = std::make_shared<RealtimeLink>(other.peer().path(), QUuid::createUuid(), trace);
    link->connect();
    // Sleeps between events and checks the condition after each batch, so whatever fulfils it must
    // arrive as an event of this thread.
    const auto wait = [](const auto& condition) {
        while (!condition())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    };
    wait([&] { return link->ready(); });
    const auto id =
        QCoro::waitFor(DraftBridge::create(draft, {}, [&](const auto& message) { return link->send(message); }));
    if (!id)
        return state.SkipWithError("the draft isn't taken");

    const QTemporaryDir folder;
    TestSession session(surroundings);
    session.setData(project);
    const auto shared =
        SharedProject::open(session, link, *id, draft, std::make_shared<DraftSyncFile>(folder.path())).value();
    const auto settled = [&] { return shared->status() == SharedProject::Status::current; };
    wait(settled);
    const qint64 number = project.questions.begin()->first;
    std::vector<double> times;
    for (auto _ : state) {
        // This clock stands still while the thread sleeps and leaves out the peer's thread, so
        // waiting for the answer costs nothing here.
        const double start = now(CLOCK_THREAD_CPUTIME_ID);
        session.updateQuestion(number, [](CreatorQuestion& question) {
            // Adds one letter until the prompt has 300, then empties it, so the text changes each
            // time without growing for ever.
            question.setPrompt(question.prompt().size() < 300 ? question.prompt() + u'a' : QString());
        });
        // First waits until the edit has made the project out of step. Without this the next wait
        // could end at once on the state from before the key.
        wait([&] { return !settled(); });
        wait(settled);
        times.push_back(now(CLOCK_THREAD_CPUTIME_ID) - start);
    }
    shared->stop();
    std::sort(times.begin(), times.end());
    state.counters["median_ms"] = times[times.size() / 2];
    // With 40 iterations this is times[38], the second slowest, and the median above is times[20].
    state.counters["p95_ms"] = times[times.size() * 95 / 100];
}
BENCHMARK(typeIntoSharedProject)->Arg(300)->Iterations(40)->Unit(benchmark::kMillisecond);

} // namespace
