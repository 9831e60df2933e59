/*
 * Cuts a socket's stream into lines; bytes after a line feed stay buffered for the next call.
 */
#include "realtime/Lines.h"

#include <algorithm>
#include <cerrno>
#include <unistd.h>

namespace transport {

std::optional<std::string> Lines::next()
{
    constexpr std::size_t longest = 4'194'304;
    std::string line;
    while (line.size() < longest) {
        if (m_start == m_end && !refill())
            return {};
        const char* const start = m_buffer + m_start;
        const char* const end = start + std::min(m_end - m_start, longest - line.size());
        const char* const feed = std::find(start, end, '\n');
        const bool complete = feed != end;
        line.append(start, feed + complete);
        m_start = feed + complete - m_buffer;
        if (complete)
            return line;
    }
    // The start of an overlong line is already used up, so another call would begin in its middle.
    return {};
}

bool Lines::refill()
{
    ssize_t count;
    do
        count = ::read(m_socket, m_buffer, sizeof m_buffer);
    while (count < 0 && errno == EINTR);
    m_start = 0;
    // A failed read gives -1; as 0 it leaves the buffer empty.
    m_end = std::max<ssize_t>(count, 0);
    return count > 0;
}

} // namespace transport
