#pragma once

#include <optional>
#include <string>

namespace transport {

/// The lines that arrive on a socket.
class Lines
{
public:
    explicit Lines(int socket) : m_socket(socket) {}

    /// The next line with its line feed. Nothing when the socket ended or failed before one came, and when the line is
    /// longer than 4 MiB.
    std::optional<std::string> next();

private:
    bool refill();

    int m_socket;
    char m_buffer[8192];
    std::size_t m_start = 0;
    std::size_t m_end = 0;
};

} // namespace transport
