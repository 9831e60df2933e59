/*
 * Moves whole texts through descriptors, although one system call may handle only a part or be
 * interrupted by a signal. Both loops go on until the work is done or a real error comes.
 */
#include "realtime/Streams.h"

#include <algorithm>
#include <cerrno>

namespace streams {

std::error_code last_error() { return {errno, std::system_category()}; }

tl::expected<std::string, std::error_code> read_all(int descriptor, std::size_t most)
{
    std::string bytes;
    while (bytes.size() < most) {
        const std::size_t before = bytes.size();
        // The room grows with what has arrived, from 4096 bytes on, but never beyond the limit.
        bytes.resize(std::min(std::max<std::size_t>(2 * before, 4096), most));
        const ssize_t count = ::read(descriptor, bytes.data() + before, bytes.size() - before);
        if (count < 0 && errno != EINTR)
            return tl::unexpected(last_error());
        // An interrupted read counts as -1: the text shrinks back to its earlier size and the loop
        // tries again.
        bytes.resize(before + std::max<ssize_t>(count, 0));
        if (count == 0)
            break;
    }
    return bytes;
}

std::error_code write_all(int descriptor, std::string_view bytes)
{
    while (!bytes.empty()) {
        const ssize_t count = ::write(descriptor, bytes.data(), bytes.size());
        if (count >= 0)
            bytes.remove_prefix(static_cast<std::size_t>(count));
        else if (errno != EINTR)
            return last_error();
    }
    return {};
}

} // namespace streams
