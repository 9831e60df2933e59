/*
 * Prepares a folder for the companion, and ends companions in the background, in order for each
 * folder. open() waits until nothing is being ended for its folder, then makes the folder, looks
 * for another user of it and creates the host. close() puts a promise into closing(), which open()
 * and drain() wait for and end() fulfils. That map is the one state shared between runtimes.
 */
#include "learning/LearningRuntime.h"

#include "platform/Tasks.h"

#include <QDir>

#include <sys/stat.h>
#include <unistd.h>

using namespace Qt::StringLiterals;

namespace {

constexpr qsizetype longestSocket = 103; // in bytes: what every system takes

/// What is being ended, by its folder. The last one that was closed for a folder ends last.
std::map<QString, std::shared_ptr<QPromise<void>>>& closing()
{
    static std::map<QString, std::shared_ptr<QPromise<void>>> runtimes;
    return runtimes;
}

} // namespace

QCoro::Task<LearningRuntime::Opened> LearningRuntime::open(QString folder, QString program)
{
    // The cleaned path is the key in closing(), so "a/b/" and "a/b" must become the same.
    folder = QDir::cleanPath(folder);
    // Looked up anew after each wait, because another runtime may have been closed for this folder
    // meanwhile and iterators don't outlast the wait.
    for (auto found = closing().find(folder); found != closing().end(); found = closing().find(folder)) {
        const QFuture<void> ended = found->second->future();
        co_await ended;
    }
    const std::shared_ptr<LearningRuntime> runtime(new LearningRuntime(folder));
    if (const auto prepared = runtime->prepare(program); !prepared)
        co_return tl::unexpected(prepared.error());
    co_return runtime;
}

FileResult<void> LearningRuntime::prepare(const QString& program)
{
    if (const auto made = makeFolder(m_folder); !made)
        return made;
    // Others may look into it after a stay on a memory stick, and there the companion refuses to work.
    chmod(QFile::encodeName(m_folder).constData(), 0700);
    // A question rather than a claim: the result is gone after this statement. Problems other than
    // `busy` don't stop the start.
    if (const auto alone = FileLock::take(m_folder + u"/host.lock"_s); !alone && alone.error() == FileProblem::busy)
        return tl::unexpected(alone.error());
    // "/live.sock" takes 10 bytes, so a folder of up to 93 bytes is used directly and one of 94
    // gets an alias.
    if (QFile::encodeName(m_folder + u"/live.sock"_s).size() > longestSocket)
        if (const auto made = makeAlias(); !made)
            return made;
    m_host = std::make_unique<RealtimeHost>(program, m_alias.isEmpty() ? m_folder : m_alias);
    return {};
}

FileResult<void> LearningRuntime::makeAlias()
{
    const QByteArray place = "/tmp/kv-learning-" + uuidText(QUuid::createUuid()).toLatin1(), link = place + "/session";
    if (mkdir(place.constData(), 0700) != 0)
        return tl::unexpected(problemOf(errno));
    if (symlink(QFile::encodeName(m_folder).constData(), link.constData()) != 0) {
        // Kept before rmdir(), which may set errno itself.
        const int error = errno;
        rmdir(place.constData());
        return tl::unexpected(problemOf(error));
    }
    m_alias = QString::fromLatin1(link);
    return {};
}

void LearningRuntime::releaseAlias()
{
    // Emptied first, so a second call, as from the destructor after end(), does nothing. unlink()
    // takes away the link and leaves the folder behind it alone.
    const QByteArray link = std::exchange(m_alias, {}).toLatin1();
    if (link.isEmpty())
        return;
    unlink(link.constData());
    rmdir(link.first(link.lastIndexOf('/')).constData());
}

LearningRuntime::~LearningRuntime() { releaseAlias(); }

void LearningRuntime::close(std::shared_ptr<LearningRuntime> runtime)
{
    const auto ended = std::make_shared<QPromise<void>>();
    ended->start();
    auto& last = closing()[runtime->m_folder];
    // Closings for one folder form a chain. If B is closed while A still ends, B waits for A, and
    // the map names B from now on.
    const QFuture<void> earlier = last ? last->future() : QtFuture::makeReadyFuture();
    last = ended;
    detach(end(std::move(runtime), earlier, ended));
}

QCoro::Task<> LearningRuntime::end(std::shared_ptr<LearningRuntime> runtime, QFuture<void> earlier,
                                   std::shared_ptr<QPromise<void>> ended)
{
    co_await earlier;
    const QFuture<void> stopped = runtime->m_host->stop();
    co_await stopped;
    // The companion may use the alias until it has stopped, so it goes after that.
    runtime->releaseAlias();
    // A later closing may have taken the place in the map; then the entry is left to that one. The
    // entry goes before the promise is fulfilled, so whoever waited doesn't find it again.
    if (const auto last = closing().find(runtime->m_folder); last->second == ended)
        closing().erase(last);
    ended->finish();
}

QCoro::Task<> LearningRuntime::drain()
{
    // Starts from the beginning after each wait, which also covers what was closed in the
    // meantime.
    while (!closing().empty()) {
        const QFuture<void> ended = closing().begin()->second->future();
        co_await ended;
    }
}
