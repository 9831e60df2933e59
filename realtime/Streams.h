#pragma once

#include <string>
#include <string_view>
#include <system_error>

#include <tl/expected.hpp>
#include <unistd.h>

/// Whole reads and writes on file descriptors.
namespace streams {

/// The error that the last system call left behind.
std::error_code last_error();

/// Reads to the end, but at most this many bytes.
tl::expected<std::string, std::error_code> read_all(int descriptor, std::size_t most);

std::error_code write_all(int descriptor, std::string_view bytes);

} // namespace streams
