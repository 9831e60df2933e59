/*
 * Starts a program with pipes for its standard input and output, waits for its end in one detached
 * thread and, on `stop`, brings that end about in another. The threads share a `Life` that stays
 * as long as one of them needs it, even when the ServiceProcess is gone. Its mutex guards `ended`
 * and the process id together: the id is given back only under the lock, so no signal can reach
 * another process that got the same number.
 */
#include "platform/realtime/ServiceProcess.h"

#include <QDir>
#include <QPromise>

#include <array>
#include <chrono>
#include <condition_variable>
#include <csignal>
#include <mutex>
#include <thread>

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

class Descriptor
{
public:
    explicit Descriptor(int number = -1) : m_number(number) {}
    Descriptor(Descriptor&& other) noexcept : m_number(std::exchange(other.m_number, -1)) {}
    // Swaps, so what this one held is closed when `other` is destroyed.
    Descriptor& operator=(Descriptor&& other) noexcept
    {
        std::swap(m_number, other.m_number);
        return *this;
    }
    ~Descriptor() { close(); }

    void close()
    {
        // Forgets the number before closing it. `stop` and the destructor both close the input,
        // and a second `::close` could hit a file that has got the same number since.
        if (const int number = std::exchange(m_number, -1); number >= 0)
            ::close(number);
    }
    operator int() const { return m_number; }

private:
    int m_number;
};

// Bytes written to `in` are read from `out`.
struct Pipe {
    Descriptor out, in;
};

/// Programs that are started meanwhile don't inherit it.
FileResult<Pipe> makePipe()
{
    std::array<int, 2> ends{};
    if (pipe2(ends.data(), O_CLOEXEC) != 0)
        return tl::unexpected(problemOf(errno));
    return Pipe{Descriptor(ends[0]), Descriptor(ends[1])};
}

/// What the new program starts with: its two pipes and nothing else that the studio has open, and no signal held back.
/// It stands apart from the terminal, whose Ctrl+C is for the studio to answer.
struct Beginning {
    Beginning(const QByteArray& folder, int input, int output)
    {
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_addchdir_np(&files, folder.constData());
        posix_spawn_file_actions_adddup2(&files, input, STDIN_FILENO);
        posix_spawn_file_actions_adddup2(&files, output, STDOUT_FILENO);
        // The actions run in the order they were added. This one closes everything from 3 upwards,
        // so it must follow the copying of the pipe ends.
        posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);

        sigset_t none, all;
        sigemptyset(&none);
        sigfillset(&all);
        posix_spawnattr_init(&attributes);
        posix_spawnattr_setsigmask(&attributes, &none);
        posix_spawnattr_setsigdefault(&attributes, &all);
        posix_spawnattr_setpgroup(&attributes, 0);
        // Without its flag, each of the settings above would be ignored.
        posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSIGMASK | POSIX_SPAWN_SETSIGDEF | POSIX_SPAWN_SETPGROUP);
    }
    ~Beginning()
    {
        posix_spawn_file_actions_destroy(&files);
        posix_spawnattr_destroy(&attributes);
    }
    Beginning(const Beginning&) = delete;

    posix_spawn_file_actions_t files;
    posix_spawnattr_t attributes;
};

} // namespace

struct ServiceProcess::Life {
    pid_t id = 0;
    Descriptor input, output;

    std::mutex mutex;
    std::condition_variable changed;
    bool ended = false;

    /// Until its end was asked for here, nobody else can get its id.
    void await()
    {
        siginfo_t how;
        // WNOWAIT leaves the ended process in place, so its id stays taken until `waitpid`
        // collects it under the lock.
        while (waitid(P_PID, id_t(id), &how, WEXITED | WNOWAIT) != 0 && errno == EINTR) {
        }
        const std::scoped_lock lock(mutex);
        waitpid(id, nullptr, 0);
        ended = true;
        changed.notify_all();
    }

    void end()
    {
        using namespace std::chrono_literals;
        std::unique_lock lock(mutex);
        // Waits 500 ms before SIGTERM, again before SIGKILL and once more before giving up, about
        // 1.5 s at most. The 0 is never sent. Waiting releases the lock, so `await` can report the
        // end.
        for (const int signal : {SIGTERM, SIGKILL, 0}) {
            if (changed.wait_for(lock, 500ms, [this] { return ended; }) || signal == 0)
                return;
            ::kill(id, signal);
        }
    }
};

FileResult<ServiceProcess> ServiceProcess::start(const QString& program, const QString& folder)
{
    // Another folder than the one it starts in could give a relative path another meaning.
    if (!QDir::isAbsolutePath(program))
        return tl::unexpected(FileProblem::missing);
    auto input = makePipe(), output = makePipe();
    if (!input || !output)
        return tl::unexpected((input ? output : input).error());
    // Only the studio's end stops waiting; the program's own writes still block when the pipe is
    // full.
    if (fcntl(output->out, F_SETFL, O_NONBLOCK) != 0)
        return tl::unexpected(problemOf(errno));

    const auto life = std::make_shared<Life>();
    const Beginning beginning(QFile::encodeName(folder), input->out, output->in);
    QByteArray name = QFile::encodeName(program);
    char* arguments[] = {name.data(), nullptr};
    if (const int error =
            posix_spawn(&life->id, name.constData(), &beginning.files, &beginning.attributes, arguments, environ))
        return tl::unexpected(problemOf(error));
    // The program's two ends stay behind in the local pipes and close on return. If the studio
    // kept the writing end of the output, reading would never come to its end.
    life->input = std::move(input->in);
    life->output = std::move(output->out);
    std::thread([life] { life->await(); }).detach();
    return ServiceProcess(life);
}

ServiceProcess::~ServiceProcess()
{
    // Null after a move, when there is nothing to close.
    if (m_life)
        m_life->input.close();
}

int ServiceProcess::output() const { return m_life->output; }

bool ServiceProcess::running() const
{
    const std::scoped_lock lock(m_life->mutex);
    return !m_life->ended;
}

// The future also finishes when `end` has given up, so `running` is what tells whether the program
// is gone.
QFuture<void> ServiceProcess::stop()
{
    m_life->input.close();
    QPromise<void> stopped;
    stopped.start();
    const QFuture<void> future = stopped.future();
    std::thread([life = m_life, stopped = std::move(stopped)]() mutable {
        life->end();
        stopped.finish();
    }).detach();
    return future;
}
