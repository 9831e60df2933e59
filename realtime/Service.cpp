#include "realtime/Service.h"

#include "realtime/Host.h"
#include "realtime/Storage.h"
#include "realtime/Streams.h"
#include "realtime/Transport.h"

#include <cstring>
#include <malloc.h>
#include <memory>
#include <sys/socket.h>
#include <sys/stat.h>
#include <sys/un.h>
#include <thread>

namespace service {

namespace {

constexpr char socket_path[] = "live.sock";

/// Removes the socket of a service that was killed. Anything else of that name isn't ours.
std::error_code clear_socket_path()
{
    struct stat found;
    if (::lstat(socket_path, &found) != 0)
        return errno == ENOENT ? std::error_code() : streams::last_error();
    if (!S_ISSOCK(found.st_mode))
        return std::make_error_code(std::errc::file_exists);
    return ::unlink(socket_path) == 0 ? std::error_code() : streams::last_error();
}

std::error_code listen_on(int socket)
{
    sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
    std::strcpy(address.sun_path, socket_path);
    if (::bind(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0)
        return streams::last_error();
    return ::listen(socket, SOMAXCONN) == 0 ? std::error_code() : streams::last_error();
}

/// Tells the ticket to whoever started us: only through a pipe, which nobody else can read.
std::error_code hand_out(const Host& host)
{
    struct stat output;
    if (::fstat(STDOUT_FILENO, &output) != 0)
        return streams::last_error();
    if (!S_ISFIFO(output.st_mode))
        return std::make_error_code(std::errc::permission_denied);
    return streams::write_all(STDOUT_FILENO, "{\"" + host.ticket.text() + "\":" + std::to_string(host.slot) + "}\n");
}

std::error_code wait_for_end()
{
    char byte;
    while (::read(STDIN_FILENO, &byte, 1) < 0)
        if (errno != EINTR)
            return streams::last_error();
    return {};
}

} // namespace

std::error_code run()
{
    // A long line takes megabytes for a moment: they go back to the system at once, not into a reserve of each thread.
    ::mallopt(M_MMAP_THRESHOLD, 128 * 1024);

    // The lock comes first: without it, the socket may be that of a service at work.
    if (const auto error = storage::lock())
        return error;
    if (const auto error = clear_socket_path())
        return error;
    streams::Descriptor listener(::socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0));
    if (listener < 0)
        return streams::last_error();
    if (const auto error = listen_on(listener))
        return error;
    const auto host = std::make_shared<Host>();
    if (const auto error = hand_out(*host))
        return error;

    std::thread(transport::run, std::move(listener), host).detach();

    if (const auto error = wait_for_end())
        return error;
    host->store.close();
    return ::unlink(socket_path) == 0 ? std::error_code() : streams::last_error();
}

} // namespace service
