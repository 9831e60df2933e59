#include "platform/Worker.h"

#include <algorithm>
#include <mutex>
#include <vector>

namespace {

std::mutex guard; ///< of the list below: workers may begin and end in any thread
std::vector<std::weak_ptr<QThreadPool>> all;

} // namespace

Worker::Worker(int threads)
{
    m_pool->setMaxThreadCount(threads);
    m_pool->setExpiryTimeout(-1);
    const std::scoped_lock lock(guard);
    std::erase_if(all, [](const auto& pool) { return pool.expired(); });
    all.push_back(m_pool);
}

void Worker::finishAll()
{
    std::unique_lock lock(guard);
    const auto pools = all;
    lock.unlock(); // what is waited for may begin other workers
    for (const auto& each : pools)
        if (const auto pool = each.lock())
            pool->waitForDone();
}
