#pragma once

#include "realtime/Streams.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <nlohmann/json.hpp>
#include <sys/types.h>

/// The real program, run as the studio runs it.
namespace companion {

/// A private folder that is gone with its owner.
class Folder
{
public:
    Folder();
    ~Folder();
    Folder(const Folder&) = delete;

    const std::string& path() const { return m_path; }

private:
    std::string m_path;
};

/// A started program with pipes to its standard streams. It is killed with its owner.
class Process
{
public:
    explicit Process(const std::vector<std::string>& arguments, const std::string& folder = ".");
    ~Process();
    Process(const Process&) = delete;

    pid_t id() const { return m_id; }
    void write(std::string_view bytes);
    void close_input();
    std::string read_line();
    std::string output(); ///< all that is left, up to the program's end
    std::string errors();
    /// Waits for the end: the exit status, or minus the signal that ended it.
    int status();
    void kill();

private:
    using Pipe = std::pair<streams::Descriptor, streams::Descriptor>; ///< to read, to write
    static Pipe pipe();

    Pipe m_input = pipe(), m_output = pipe(), m_errors = pipe();
    pid_t m_id = 0;
};

/// A running service.
struct Service {
    explicit Service(const std::string& folder);

    std::string folder;
    Process process;
    std::string ticket;
};

/// A connection to a service.
class Client
{
public:
    /// Only connects.
    explicit Client(const std::string& folder);
    /// Connects and shows the ticket.
    explicit Client(const Service& service);

    int socket() const { return m_socket; }
    void send(std::string_view bytes);
    /// The next line, or an empty text when the service ended the connection.
    std::string line();
    void send_request(const std::string& body);
    /// Sends a request and gives the reply, or null when the connection ended.
    nlohmann::json ask(const std::string& body);
    /// Acts on the journey through a built-in lesson and gives the result.
    nlohmann::json act(const std::string& lesson, const nlohmann::json& action);

private:
    streams::Descriptor m_socket;
    std::string m_received;
};

} // namespace companion
