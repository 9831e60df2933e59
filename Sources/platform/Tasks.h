#pragma once

#include <QCoroFuture>
#include <QCoroTask>

#include <QObject>

#include <optional>
#include <stop_token>

/// Lets a task run that nobody awaits. An exception in it is reported; it would be lost otherwise.
void detach(QCoro::Task<> task);

/// What a controller does for the value it shows, such as loading the picture of the chosen question:
///
///     m_loading.start(question.picture, [this, path](std::stop_token stopped) -> QCoro::Task<> {
///         const auto reading = m_worker.run([path] { return readPicture(path); });
///         const QImage picture = co_await reading;
///         if (stopped.stop_requested())
///             co_return;
///         setPicture(picture);
///     });
///
/// A task belongs to its key. Another key, `cancel` and the end of this object ask it to stop, and it asks the token
/// after every wait, before it touches anything: its owner may be gone. What it captured lives as long as it runs.
/// It begins when the caller has returned to the event loop. What is awaited has a name, as above: GCC 12 destroys
/// temporaries of a co_await expression twice.
template <class Key>
class KeyedTask
{
public:
    KeyedTask() = default;
    KeyedTask(const KeyedTask&) = delete;
    KeyedTask& operator=(const KeyedTask&) = delete;
    ~KeyedTask() { cancel(); }

    /// Does nothing when the work for this key has been started already, even if it has ended.
    template <class Work>
    void start(Key key, Work work)
    {
        if (m_key == key)
            return;
        cancel();
        m_key = std::move(key);
        m_stop = std::stop_source();
        auto begin = [work = std::move(work), stopped = m_stop.get_token()]() mutable {
            if (!stopped.stop_requested())
                detach(run(std::move(work), stopped));
        };
        QMetaObject::invokeMethod(&m_events, std::move(begin), Qt::QueuedConnection);
    }

    /// The same key can be started again afterwards.
    void cancel()
    {
        m_stop.request_stop();
        m_key.reset();
    }

    const std::optional<Key>& key() const { return m_key; }

private:
    /// Keeps the work, and with it what it captured, until the task has ended.
    template <class Work>
    static QCoro::Task<> run(Work work, std::stop_token stopped)
    {
        QCoro::Task<> task = work(std::move(stopped));
        co_await task;
    }

    std::optional<Key> m_key;
    std::stop_source m_stop{std::nostopstate};
    QObject m_events;
};
