/*
 * Carries JSON objects over a local socket, one to a line. `open` sends the greeting as soon as it
 * is connected, and `read` collects bytes until a '\n' completes a line, which goes out by `said`.
 * Failures end in `lost`, which may come more than once for one connection, as an error and the
 * end both raise it.
 */
#include "platform/realtime/RealtimeSocket.h"

#include <QFile>

namespace {

constexpr qsizetype longestPath = 103;        // in bytes; other systems take no more
constexpr qsizetype longestMessage = 8 << 20; // in bytes, without the end of the line

RealtimeSocket::Message parsed(const QByteArray& line)
{
    auto message = records::parse({line.data(), std::size_t(line.size())});
    const bool understood = message && message->root().kind() == records::Kind::object;
    return understood ? std::make_shared<const records::Document>(std::move(*message)) : nullptr;
}

} // namespace

RealtimeSocket::RealtimeSocket()
{
    connect(&m_socket, &QLocalSocket::errorOccurred, this, &RealtimeSocket::lost);
    connect(&m_socket, &QLocalSocket::disconnected, this, &RealtimeSocket::lost);
    connect(&m_socket, &QLocalSocket::readyRead, this, &RealtimeSocket::read);
}

RealtimeSocket::~RealtimeSocket()
{
    // Comes first, as `abort` could otherwise still raise `lost` during destruction.
    m_socket.disconnect(this);
    m_socket.abort();
}

void RealtimeSocket::open(const QString& path, const QByteArray& greeting)
{
    if (QFile::encodeName(path).size() > longestPath) {
        emit lost();
        return;
    }
    connect(&m_socket, &QLocalSocket::connected, this, [this, greeting] { write(greeting); });
    m_socket.connectToServer(path);
}

void RealtimeSocket::write(const QByteArray& line) { m_socket.write(line + '\n'); }

void RealtimeSocket::read()
{
    m_received += m_socket.readAll();
    qsizetype begin = 0;
    for (qsizetype end; (end = m_received.indexOf('\n', std::max(begin, m_searched))) >= 0; begin = end + 1) {
        // A view into m_received without a copy, good only until the buffer changes below.
        const auto line = QByteArray::fromRawData(m_received.constData() + begin, end - begin);
        const Message message = line.size() <= longestMessage ? parsed(line) : nullptr;
        if (!message)
            return m_socket.abort();
        emit said(message);
    }
    m_received.remove(0, begin);
    // After `{}`, a '\n' and `{"a`, the three bytes of the rest stay and the next search starts at
    // 3, so a long message isn't searched from its beginning with every piece.
    m_searched = m_received.size();
    if (m_searched > longestMessage)
        m_socket.abort();
}
