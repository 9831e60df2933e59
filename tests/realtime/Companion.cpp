/*
 * Runs the realtime program as a child process and talks to it through pipes and a Unix socket. A
 * Service starts the process in a folder and reads the ticket from its first line of output; a
 * Client connects to the socket in that folder and shows the ticket before it asks anything.
 * Failed setup throws, while a connection that ends later shows as an empty line or a null reply.
 */
#include "realtime/Companion.h"
#include "support/Places.h"

#include "realtime/Uuid.h"

#include <cstring>
#include <fcntl.h>
#include <filesystem>
#include <spawn.h>
#include <stdexcept>
#include <sys/socket.h>
#include <sys/un.h>
#include <sys/wait.h>

namespace companion {

namespace {

void require(bool done, const char* what)
{
    if (!done)
        throw std::runtime_error(std::string(what) + ": " + std::strerror(errno));
}

} // namespace

Folder::Folder() : m_path((std::filesystem::temp_directory_path() / "companion-XXXXXX").string())
{
    // mkdtemp replaces the six X in place, so m_path holds the real name afterwards.
    require(::mkdtemp(m_path.data()), "no folder");
}

Folder::~Folder() { std::filesystem::remove_all(m_path); }

Process::Pipe Process::pipe()
{
    int ends[2];
    // Without O_CLOEXEC other children would inherit the ends, and a write end left open there
    // keeps a reader from seeing the end of the stream. The copies that dup2 makes for the program
    // stay open.
    require(::pipe2(ends, O_CLOEXEC) == 0, "no pipe");
    return {streams::Descriptor(ends[0]), streams::Descriptor(ends[1])};
}

Process::Process(const std::vector<std::string>& arguments, const std::string& folder)
{
    // The list only borrows the characters, so the arguments have to live until the spawn, and a
    // null pointer has to end it.
    std::vector<char*> all{const_cast<char*>(places::realtimeProgram)};
    for (const std::string& argument : arguments)
        all.push_back(const_cast<char*>(argument.c_str()));
    all.push_back(nullptr);

    posix_spawn_file_actions_t actions;
    ::posix_spawn_file_actions_init(&actions);
    ::posix_spawn_file_actions_addchdir_np(&actions, folder.c_str());
    ::posix_spawn_file_actions_adddup2(&actions, m_input.first, STDIN_FILENO);
    ::posix_spawn_file_actions_adddup2(&actions, m_output.second, STDOUT_FILENO);
    ::posix_spawn_file_actions_adddup2(&actions, m_errors.second, STDERR_FILENO);
    const int error = ::posix_spawn(&m_id, places::realtimeProgram, &actions, nullptr, all.data(), environ);
    ::posix_spawn_file_actions_destroy(&actions);
    require(error == 0, "not started");
    // The program's ends are its own now.
    m_input.first.close();
    // If this copy stayed open, output() would wait for ever, since the stream ends only when its
    // last writer is gone.
    m_output.second.close();
    m_errors.second.close();
}

Process::~Process()
{
    // status() clears m_id, so a process that was already waited for is left alone here. Killing
    // comes first, or the wait could last as long as the program runs.
    if (m_id) {
        kill();
        status();
    }
}

void Process::write(std::string_view bytes) { streams::write_all(m_input.second, bytes); }

void Process::close_input() { m_input.second.close(); }

std::string Process::read_line()
{
    std::string line;
    // Reading single bytes takes nothing beyond the line, so output() still gets the rest. The end
    // of the stream ends the line too.
    for (char byte; ::read(m_output.first, &byte, 1) == 1 && byte != '\n';)
        line += byte;
    return line;
}

std::string Process::output() { return streams::read_all(m_output.first, 1 << 24).value(); }

std::string Process::errors() { return streams::read_all(m_errors.first, 1 << 24).value(); }

int Process::status()
{
    int status = 0;
    ::waitpid(std::exchange(m_id, 0), &status, 0);
    // An exit with 0 gives 0, an end by SIGKILL gives -9.
    return WIFEXITED(status) ? WEXITSTATUS(status) : -WTERMSIG(status);
}

void Process::kill() { ::kill(m_id, SIGKILL); }

Service::Service(const std::string& folder) : folder(folder), process({}, folder)
{
    const auto tickets = nlohmann::json::parse(process.read_line());
    ticket = tickets.items().begin().key();
}

Client::Client(const std::string& folder) : m_socket(::socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0))
{
    sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
    std::strcpy(address.sun_path, (folder + "/live.sock").c_str());
    require(::connect(m_socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0, "not connected");
}

Client::Client(const Service& service) : Client(service.folder)
{
    send("\"" + service.ticket + "\"\n");
    require(line() == R"({"ready":true})", "not ready");
}

void Client::send(std::string_view bytes)
{
    while (!bytes.empty()) {
        // MSG_NOSIGNAL turns a closed connection into an error result; otherwise SIGPIPE would end
        // the whole test program.
        const ssize_t count = ::send(m_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (count < 0)
            return; // the service ended the connection, which reading tells
        bytes.remove_prefix(static_cast<std::size_t>(count));
    }
}

std::string Client::line()
{
    // One read may bring half a line or several. After "a\nb" this returns a and keeps b for the
    // next call; a last line without its newline is dropped when the connection ends.
    for (;;) {
        if (const std::size_t feed = m_received.find('\n'); feed != m_received.npos) {
            const std::string line = m_received.substr(0, feed);
            m_received.erase(0, feed + 1);
            return line;
        }
        char buffer[4096];
        const ssize_t count = ::read(m_socket, buffer, sizeof buffer);
        if (count <= 0)
            return {};
        m_received.append(buffer, static_cast<std::size_t>(count));
    }
}

void Client::send_request(const std::string& body)
{
    // The body is inserted as it stands, so it has to be JSON on a single line.
    send(R"({"v":1,"request":")" + Uuid::random().text() + R"(","body":)" + body + "}\n");
}

nlohmann::json Client::ask(const std::string& body)
{
    send_request(body);
    // The reply is not matched to the request by its id, so replies to earlier send_request calls
    // have to be read before.
    const std::string reply = line();
    return reply.empty() ? nlohmann::json() : nlohmann::json::parse(reply);
}

nlohmann::json Client::act(const std::string& lesson, const nlohmann::json& action)
{
    // at throws when the reply is null or has no result.
    return ask(nlohmann::json{{"type", "learning_journey"}, {"id", lesson}, {"action", action}}.dump()).at("result");
}

} // namespace companion
