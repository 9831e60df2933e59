#pragma once

#include <QFuture>
#include <QtConcurrentMap>
#include <QtConcurrentRun>
#include <QThread>
#include <QThreadPool>

#include <memory>

/// One thread that does a store's work, piece after piece in the order in which it was given.
///
///     const auto reading = m_worker.run([path] { return readBook(path); });
///     const auto book = co_await reading;
///
/// What `run` gives can be awaited in a QCoro task, which then goes on in the thread it came from. It gets a name
/// first, as above: GCC 12 destroys temporaries of a co_await expression twice. Going away, a worker first finishes
/// what it was given.
class Worker
{
public:
    Worker() : Worker(1) {}
    /// With several threads the pieces keep no order, and one that takes long doesn't hold up the others.
    explicit Worker(int threads);
    ~Worker() { m_pool->waitForDone(); }
    Worker(const Worker&) = delete;
    Worker& operator=(const Worker&) = delete;

    template <class Work>
    auto run(Work&& work)
    {
        return QtConcurrent::run(m_pool.get(), std::forward<Work>(work));
    }

    /// Waits for all workers there still are. A program does so last, before its application object goes: a task that
    /// nothing resumes any more keeps its worker, which would go on while all around it is taken apart.
    static void finishAll();

private:
    const std::shared_ptr<QThreadPool> m_pool = std::make_shared<QThreadPool>();
};

/// Does the same with every item and gives the results in their order. It does several at once, but leaves processors
/// to the window.
template <class Results, class Items, class Work>
Results doEach(const Items& items, Work work)
{
    QThreadPool threads;
    threads.setMaxThreadCount(std::max(1, QThread::idealThreadCount() / 2));
    return QtConcurrent::blockingMapped<Results>(&threads, items, work);
}
