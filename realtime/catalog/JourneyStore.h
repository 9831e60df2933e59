#pragma once

#include "realtime/catalog/Action.h"
#include "realtime/catalog/Lesson.h"
#include "realtime/catalog/View.h"

#include <cstdint>
#include <mutex>
#include <optional>
#include <system_error>

#include <tl/expected.hpp>

namespace catalog::journey {

/// The one place where journeys are read, changed and stored, one action at a time.
class Store
{
public:
    /// Acts on a learner's journey through a lesson and gives its new view. Nothing, and no change, when the action
    /// doesn't apply; an error when the journey can't be read or stored.
    tl::expected<std::optional<View>, std::error_code> handle(std::uint8_t slot, const Lesson& lesson,
                                                              const Action& action, std::uint64_t now);

    /// Waits for the action at work and lets none follow: the process is about to end.
    void close() { m_lock.lock(); }

private:
    std::mutex m_lock;
};

} // namespace catalog::journey
