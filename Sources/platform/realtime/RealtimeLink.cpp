#include "platform/realtime/RealtimeLink.h"

#include <QFile>
#include <QLocalSocket>

using namespace std::chrono_literals;

namespace {

constexpr auto firstDelay = 100ms, longestDelay = 5000ms;
constexpr qsizetype longestPath = 103;                // in bytes; other systems take no more
constexpr std::size_t longestRequest = (4 << 20) - 1; // in bytes, without the end of the line
constexpr qint64 longestMessage = 8 << 20;            // the same
constexpr qsizetype parsedAtOnce = 32 << 10;          // in bytes: takes a fraction of a millisecond

auto parsed(const QByteArray& line) { return records::parse({line.data(), std::size_t(line.size())}); }

quint64 microseconds(const records::Value* value)
{
    if (value && value->kind() == records::Kind::large)
        return value->large();
    return value && value->kind() == records::Kind::integer ? quint64(std::max<qint64>(0, value->integer())) : 0;
}

} // namespace

void RealtimeLink::Request::settle(EditorTrace::Status status, Reply with)
{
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
    const QSignalBlocker quiet(this);
    close();
}

void RealtimeLink::connect()
{
    close();
    auto* const socket = m_socket = new QLocalSocket;
    // Failures are heard from the event loop: whoever calls this isn't told in the midst of it.
    const auto lost = [this, socket] { lose(socket); };
    connect(socket, &QLocalSocket::errorOccurred, this, lost, Qt::QueuedConnection);
    connect(socket, &QLocalSocket::disconnected, this, lost, Qt::QueuedConnection);
    connect(socket, &QLocalSocket::readyRead, this, [this, socket] { read(socket); });
    connect(socket, &QLocalSocket::connected, this,
            [this, socket] { socket->write('"' + uuidText(m_ticket).toLatin1() + "\"\n"); });
    if (QFile::encodeName(m_path).size() > longestPath)
        QMetaObject::invokeMethod(this, lost, Qt::QueuedConnection);
    else
        socket->connectToServer(m_path);
}

void RealtimeLink::close()
{
    m_retry.stop();
    if (QLocalSocket* const socket = std::exchange(m_socket, nullptr)) {
        socket->disconnect(this);
        socket->abort();
        socket->deleteLater();
    }
    m_received.clear();
    m_searched = 0;
    m_ready = false;
    m_directory = {};
    m_rooms.clear();
    // Whoever is told may send again or close at once, and must find nothing half done.
    for (auto& [id, request] : std::exchange(m_pending, {}))
        request.settle(EditorTrace::Status::disconnected, tl::unexpected(Failure::disconnected));
    emit stateChanged();
}

void RealtimeLink::lose(QLocalSocket* socket)
{
    if (socket != m_socket)
        return;
    const QPointer self(this);
    close();
    if (!self)
        return;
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
    const std::string line =
        body ? "{\"body\":" + *body + ",\"request\":\"" + uuidText(id).toStdString() + "\",\"v\":1}" : std::string();
    if (line.empty() || line.size() > longestRequest) {
        request.settle(EditorTrace::Status::failed, tl::unexpected(Failure::invalid));
        return reply;
    }
    m_pending.emplace(id, std::move(request));
    m_socket->write((line + '\n').c_str(), qint64(line.size()) + 1);
    return reply;
}

void RealtimeLink::read(QLocalSocket* socket)
{
    if (socket == m_busy)
        return;
    const QPointer self(this);
    m_received += socket->readAll();
    for (;;) {
        const qsizetype end = m_received.indexOf('\n', m_searched);
        if (end < 0)
            break;
        const QByteArray line = m_received.first(end);
        m_received.remove(0, end + 1);
        m_searched = 0;
        if (line.size() > parsedAtOnce && line.size() <= longestMessage)
            return takeLater(socket, line);
        const bool understood = line.size() <= longestMessage && take(parsed(line));
        // Those who were told may have closed the link, or be rid of it.
        if (!self || socket != m_socket)
            return;
        if (!understood)
            return lose(socket);
    }
    m_searched = m_received.size();
    if (m_searched > longestMessage)
        lose(socket);
}

/// The drafts that authors share come in messages so long that the window would stand still for them.
void RealtimeLink::takeLater(QLocalSocket* socket, const QByteArray& line)
{
    m_busy = socket;
    const QPointer from(socket);
    m_worker.run([line] { return std::make_shared<Parsed>(parsed(line)); })
        .then(this, [this, from](const std::shared_ptr<Parsed>& message) {
            if (!from || from != m_socket)
                return;
            m_busy.clear();
            const QPointer self(this);
            const bool understood = take(std::move(*message));
            if (self && from && from == m_socket)
                understood ? read(from) : lose(from);
        });
}

bool RealtimeLink::take(Parsed parsed)
{
    if (!parsed || parsed->root().kind() != records::Kind::object)
        return false;
    const auto document = std::make_shared<const records::Document>(std::move(*parsed));
    const RealtimeValue message{document, document->root()};

    const records::Value* const directory = message.value.find("directory");
    if (directory && directory->kind() == records::Kind::object) {
        m_directory = {document, *directory};
    } else if (const auto room = memberOf<QUuid>(message.value, "room")) {
        const records::Value* const state = message.value.find("state");
        if (state && state->kind() == records::Kind::object)
            m_rooms[*room] = {document, *state};
        else
            m_rooms.erase(*room);
    } else if (memberOf<bool>(message.value, "ready") == true) {
        m_ready = true;
        m_delay = firstDelay;
    } else {
        const auto request = memberOf<QUuid>(message.value, "request");
        return request && takeReply(*request, message);
    }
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
    auto waiting = m_pending.extract(id);
    if (!waiting)
        return false;
    const records::Value* const result = message.value.find("result");
    using Status = EditorTrace::Status;
    Status status = Status::ok;
    Reply reply;
    if (memberOf<std::string>(message.value, "failure") == "storage") {
        status = Status::failed;
        reply = tl::unexpected(Failure::storage);
    } else if (!result || result->isNull()) {
        status = Status::rejected;
        reply = tl::unexpected(Failure::rejected);
    } else {
        reply = RealtimeValue{message.message, *result};
    }
    waiting.mapped().run->child(EditorTrace::Operation::ostaSubmit, status,
                                microseconds(message.value.find("elapsed_us")));
    waiting.mapped().settle(status, std::move(reply));
    return true;
}
