#pragma once

#include <span>

namespace process {

/// Runs the mode that the first argument names and gives the exit status. An error is told on standard error.
int run(std::span<char* const> arguments);

} // namespace process
