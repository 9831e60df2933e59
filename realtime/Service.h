#pragma once

#include <system_error>

namespace service {

/// Answers learning requests on the socket "live.sock" in the working directory until standard input ends or says
/// anything.
std::error_code run();

} // namespace service
