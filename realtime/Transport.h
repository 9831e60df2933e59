#pragma once

#include "realtime/Host.h"
#include "realtime/Streams.h"

#include <memory>

namespace transport {

/// Serves everybody who connects, at most 32 at a time, until the process ends.
[[noreturn]] void run(const streams::Descriptor& listener, std::shared_ptr<Host> host);

} // namespace transport
