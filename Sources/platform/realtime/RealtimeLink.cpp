/*
 * Keeps one socket at a time in a worker thread and reaches it only through queued calls, so the
 * maps and flags here are used in this object's own thread alone. `connect` opens a socket and
 * greets with the ticket; requests are turned away until a message with `ready` true has come. A
 * request waits under a fresh id until a reply names that id or the link closes, and whichever
 * comes first settles its future. A message that makes no sense counts as a lost connection, after
 * which a timer connects again.
 */
#include "platform/realtime/RealtimeLink.h"

using namespace std::chrono_literals;

namespace {

constexpr auto firstDelay = 100ms, longestDelay = 5000ms;
// 4,194,303 bytes, so that a line fills 4 MiB at most once its '\n' is added.
constexpr qsizetype longestRequest = (4 << 20) - 1; // in bytes, without the end of the line

// A negative number gives 0, as -5 would otherwise turn into a huge unsigned one. A missing value
// or one of another kind gives 0 too.
quint64 microseconds(const records::Value* value)
{
    if (value && value->kind() == records::Kind::large)
        return value->large();
    return value && value->kind() == records::Kind::integer ? quint64(std::max<qint64>(0, value->integer())) : 0;
}

} // namespace

void RealtimeLink::Request::settle(EditorTrace::Status status, Reply with)
{
    // The run ends first, so the trace is complete before anyone who waits goes on.
    run->finish(status);
    reply.addResult(std::move(with));
    reply.finish();
}

RealtimeLink::RealtimeLink(QString socket, const QUuid& ticket, std::shared_ptr<EditorTrace> trace)
    : m_path(std::move(socket)), m_ticket(ticket), m_trace(std::move(trace)), m_delay(firstDelay)
{
    m_retry.setSingleShot(true);
    connect(&m_retry, &QTimer::timeout, this, [this] { connect(); });
}

RealtimeLink::~RealtimeLink()
{
    // `close` emits `stateChanged`, which nobody should receive from an object that is being
    // destroyed.
    const QSignalBlocker quiet(this);
    close();
    m_thread.quit();
    m_thread.wait();
}

void RealtimeLink::connect()
{
    close();
    m_socket = new RealtimeSocket;
    m_socket->moveToThread(&m_thread);
    m_thread.start();
    // What a connection still tells after it was closed is on its way already.
    const auto whileOpen = [this, connection = m_connection](auto work) {
        // Signals from the thread are queued and can come late. The first connection has number 1;
        // once `close` has made m_connection 2, its signals compare 1 with 2 and go nowhere.
        return [=, this](const auto&... told) {
            if (connection == m_connection)
                (this->*work)(told...);
        };
    };
    connect(m_socket, &RealtimeSocket::lost, this, whileOpen(&RealtimeLink::lose));
    connect(m_socket, &RealtimeSocket::said, this, whileOpen(&RealtimeLink::hear));
    // Runs later in the socket's thread, hence the copies. A `deleteLater` posted afterwards can't
    // overtake it.
    QMetaObject::invokeMethod(m_socket, [socket = m_socket, path = m_path, ticket = m_ticket] {
        socket->open(path, '"' + uuidText(ticket).toLatin1() + '"');
    });
}

void RealtimeLink::close()
{
    ++m_connection;
    m_retry.stop();
    // The socket belongs to the other thread, so it is deleted there and not here.
    if (m_socket)
        std::exchange(m_socket, nullptr)->deleteLater();
    m_ready = false;
    m_directory = {};
    m_rooms.clear();
    // Whoever is told may send again or close at once, and must find nothing half done.
    for (auto& [id, request] : std::exchange(m_pending, {}))
        request.settle(EditorTrace::Status::disconnected, tl::unexpected(Failure::disconnected));
    emit stateChanged();
}

void RealtimeLink::lose()
{
    // Whoever hears `stateChanged` may delete this link, so no member is touched afterwards
    // without asking.
    const QPointer self(this);
    close();
    if (!self)
        return;
    // Comes after `close`, which stops the timer. The waits are 100, 200, 400, 800, 1600, 3200 and
    // then 5000 ms, as 6400 is cut; only `ready` sets them back.
    m_retry.start(m_delay);
    m_delay = std::min(2 * m_delay, std::chrono::milliseconds(longestDelay));
    emit changed();
}

QFuture<RealtimeLink::Reply> RealtimeLink::sendWritten(const tl::expected<std::string, records::Refusal>& body)
{
    Request request{m_trace->begin(EditorTrace::Operation::liveSend), {}};
    request.reply.start();
    const QFuture<Reply> reply = request.reply.future();
    if (!m_ready) {
        request.settle(EditorTrace::Status::disconnected, tl::unexpected(Failure::disconnected));
        return reply;
    }
    const QUuid id = QUuid::createUuid();
    // An empty line stands for a body that could not be written, and fails below as `invalid`.
    const QByteArray line = body ? "{\"body\":" + QByteArray::fromStdString(*body) + ",\"request\":\""
                                       + uuidText(id).toLatin1() + "\",\"v\":1}"
                                 : QByteArray();
    if (line.isEmpty() || line.size() > longestRequest) {
        request.settle(EditorTrace::Status::failed, tl::unexpected(Failure::invalid));
        return reply;
    }
    m_pending.emplace(id, std::move(request));
    QMetaObject::invokeMethod(m_socket, [socket = m_socket, line] { socket->write(line); });
    return reply;
}

void RealtimeLink::hear(const RealtimeSocket::Message& message)
{
    const QPointer self(this);
    // If a listener has connected anew meanwhile, `lose` would end the new connection for a fault
    // of the old one.
    const int connection = m_connection;
    const bool understood = take({message, message->root()});
    // Those who were told may have closed the link, or be rid of it.
    if (!understood && self && connection == m_connection)
        lose();
}

bool RealtimeLink::take(const RealtimeValue& message)
{
    const records::Value* const directory = message.value.find("directory");
    if (directory && directory->kind() == records::Kind::object) {
        m_directory = {message.message, *directory};
    } else if (const auto room = memberOf<QUuid>(message.value, "room")) {
        const records::Value* const state = message.value.find("state");
        if (state && state->kind() == records::Kind::object)
            m_rooms[*room] = {message.message, *state};
        else
            m_rooms.erase(*room);
    } else if (memberOf<bool>(message.value, "ready") == true) {
        m_ready = true;
        m_delay = firstDelay;
    } else {
        const auto request = memberOf<QUuid>(message.value, "request");
        return request && takeReply(*request, message);
    }
    // What comes before `ready` is stored without a signal, so that listeners first learn of it as
    // a whole.
    if (!m_ready)
        return true;
    const QPointer self(this);
    emit stateChanged();
    if (self)
        emit changed();
    return true;
}

bool RealtimeLink::takeReply(const QUuid& id, const RealtimeValue& message)
{
    // Each id can be answered once: a second reply finds nothing, and `hear` then gives up the
    // connection.
    auto waiting = m_pending.extract(id);
    if (!waiting)
        return false;
    const records::Value* const result = message.value.find("result");
    using Status = EditorTrace::Status;
    Status status = Status::ok;
    Reply reply;
    if (memberOf<std::string>(message.value, "failure") == "storage") {
        status = Status::failed;
        reply = tl::unexpected(memberOf<bool>(message.value, "newer") == true ? Failure::newer : Failure::storage);
    } else if (!result || result->isNull()) {
        status = Status::rejected;
        reply = tl::unexpected(Failure::rejected);
    } else {
        reply = RealtimeValue{message.message, *result};
    }
    // Must come before `settle`, which finishes the run that this child belongs to.
    waiting.mapped().run->child(EditorTrace::Operation::ostaSubmit, status,
                                microseconds(message.value.find("elapsed_us")));
    waiting.mapped().settle(status, std::move(reply));
    return true;
}
