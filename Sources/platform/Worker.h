#pragma once

#include <QFuture>
#include <QtConcurrentMap>
#include <QtConcurrentRun>
#include <QThread>
#include <QThreadPool>

/// One thread that does a store's work, piece after piece in the order in which it was given.
///
///     const auto read = co_await m_worker.run([path] { return readBook(path); });
///
/// What `run` gives can be awaited in a QCoro task, which then goes on in the thread it came from. Going away, a
/// worker first finishes what it was given.
class Worker
{
public:
    Worker() : Worker(1) {}
    /// With several threads the pieces keep no order, and one that takes long doesn't hold up the others.
    explicit Worker(int threads)
    {
        m_pool.setMaxThreadCount(threads);
        m_pool.setExpiryTimeout(-1);
    }
    ~Worker() { m_pool.waitForDone(); }
    Worker(const Worker&) = delete;
    Worker& operator=(const Worker&) = delete;

    template <class Work>
    auto run(Work&& work)
    {
        return QtConcurrent::run(&m_pool, std::forward<Work>(work));
    }

private:
    QThreadPool m_pool;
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
