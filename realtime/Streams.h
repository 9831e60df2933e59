#pragma once

#include <string>
#include <string_view>
#include <system_error>
#include <utility>

#include <tl/expected.hpp>
#include <unistd.h>

/// Whole reads and writes on file descriptors.
namespace streams {

/// An open file or socket, closed with its owner.
class Descriptor
{
public:
    explicit Descriptor(int number) : m_number(number) {}
    Descriptor(Descriptor&& other) noexcept : m_number(std::exchange(other.m_number, -1)) {}
    ~Descriptor() { close(); }

    void close()
    {
        if (m_number >= 0)
            ::close(std::exchange(m_number, -1));
    }

    operator int() const { return m_number; }

private:
    int m_number; // below zero when opening failed
};

/// The error that the last system call left behind.
std::error_code last_error();

/// Reads to the end, but at most this many bytes.
tl::expected<std::string, std::error_code> read_all(int descriptor, std::size_t most);

std::error_code write_all(int descriptor, std::string_view bytes);

} // namespace streams
