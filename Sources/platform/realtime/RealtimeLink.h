#pragma once

#include "platform/EditorTrace.h"
#include "platform/realtime/RealtimeSocket.h"
#include "platform/RecordTypes.h"

#include <QFuture>
#include <QPromise>
#include <QThread>
#include <QTimer>

/// Something that the companion has said. It holds the whole message, and copies share it.
struct RealtimeValue {
    std::shared_ptr<const records::Document> message;
    records::Value value;

    template <class Record>
    tl::expected<Record, records::Refusal> read() const
    {
        return records::read<Record>(value);
    }
};

/// A member of what it has said. Nothing where there is none, or one of another type.
template <class Record>
std::optional<Record> memberOf(const records::Value& object, std::string_view key)
{
    const records::Value* const value = object.find(key);
    const auto read = value ? records::read<Record>(*value) : tl::unexpected(records::Refusal());
    return read ? std::optional(*read) : std::nullopt;
}

/// A connection to the companion's socket: requests go out, and each reply finds the one who waits for it. A lost
/// connection is taken up again by itself, after longer and longer waits; the requests on their way fail.
class RealtimeLink : public QObject
{
    Q_OBJECT

public:
    enum class Failure {
        disconnected, ///< there is no connection, or it was lost before the reply came
        rejected,     ///< the companion doesn't do what was asked for
        invalid,      ///< the request has no form in JSON or is too long, or the companion's greeting makes no sense
        storage,      ///< the companion could not read or write what it keeps
        newer         ///< what it keeps was written by a later release
    };
    using Reply = tl::expected<RealtimeValue, Failure>;

    /// Whoever has the ticket may speak to the companion.
    RealtimeLink(QString socket, const QUuid& ticket, std::shared_ptr<EditorTrace> trace);
    ~RealtimeLink() override;

    using QObject::connect;
    void connect();
    /// Ends the connection for good, until `connect`. Whoever still waits for a reply is told `disconnected`.
    void close();
    bool ready() const { return m_ready; }

    /// Sends a record. Whoever awaits the reply goes on from the event loop, never in the midst of this object's work.
    template <class Record>
    QFuture<Reply> send(const Record& body)
    {
        return sendWritten(records::write(body));
    }

    /// What the companion has told without being asked: about users, and about the rooms that they are in.
    const RealtimeValue& directory() const { return m_directory; }
    const std::map<QUuid, RealtimeValue>& rooms() const { return m_rooms; }

signals:
    /// Something was told, or `ready` has changed, also by `close`.
    void stateChanged();
    /// The same, but for what this side did itself. Comes last.
    void changed();

private:
    struct Request {
        std::shared_ptr<EditorTrace::Run> run;
        QPromise<Reply> reply;
        void settle(EditorTrace::Status status, Reply with);
    };

    QFuture<Reply> sendWritten(const tl::expected<std::string, records::Refusal>& body);
    void hear(const RealtimeSocket::Message& message);
    bool take(const RealtimeValue& message);
    bool takeReply(const QUuid& request, const RealtimeValue& message);
    void lose();

    const QString m_path;
    const QUuid m_ticket;
    const std::shared_ptr<EditorTrace> m_trace;

    RealtimeSocket* m_socket = nullptr; ///< lives in the thread
    int m_connection = 0;               ///< counts them: only the last one is heard
    QTimer m_retry;
    std::chrono::milliseconds m_delay;
    bool m_ready = false;
    std::map<QUuid, Request> m_pending;
    RealtimeValue m_directory;
    std::map<QUuid, RealtimeValue> m_rooms;
    QThread m_thread;
};
