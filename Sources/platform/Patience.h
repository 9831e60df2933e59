#pragma once

#include <chrono>
#include <condition_variable>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>

/// Does work that may never end, such as reading from a drive that is gone, and gives its result. Nothing, when it has
/// not called `moves` for so long: the system may keep its thread for ever, but nobody waits for it any more. So the
/// work owns all that it uses.
///
///     unlessStuck<QByteArray>([path](const auto& moves) { …; moves(); … });
template <class Result>
std::optional<Result> unlessStuck(std::function<Result(const std::function<void()>& moves)> work,
                                  std::chrono::milliseconds patience = std::chrono::seconds(3))
{
    struct Progress {
        std::mutex mutex;
        std::condition_variable changed;
        int moves = 0;
        std::optional<Result> result;
    };
    const auto progress = std::make_shared<Progress>();
    std::thread([progress, work = std::move(work)] {
        const auto moves = [&] {
            const std::scoped_lock lock(progress->mutex);
            ++progress->moves;
            progress->changed.notify_one();
        };
        Result result = work(moves);
        const std::scoped_lock lock(progress->mutex);
        progress->result = std::move(result);
        progress->changed.notify_one();
    }).detach();

    std::unique_lock lock(progress->mutex);
    for (int seen = 0; !progress->result; seen = progress->moves)
        if (!progress->changed.wait_for(lock, patience, [&] { return progress->result || progress->moves != seen; }))
            return std::nullopt;
    return std::move(progress->result);
}
