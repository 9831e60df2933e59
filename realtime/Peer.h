#pragma once

#include "realtime/Streams.h"

#include <memory>
#include <string>

namespace transport {

/// The writing side of a connection. Nobody waits for a client that doesn't read: a thread of its own writes what the
/// socket has no room for.
class Peer
{
public:
    explicit Peer(std::shared_ptr<const streams::Descriptor> socket);
    /// What was sent is still written, then the connection ends.
    ~Peer();
    Peer(const Peer&) = delete;

    /// Sends one line. A client that let 160 of them pile up is disconnected.
    void send(std::string line);

private:
    struct Outbox;
    const std::shared_ptr<Outbox> m_outbox;
};

} // namespace transport
