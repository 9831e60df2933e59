#include "offline/LocalAssignmentCatalog.h"

#include "offline/AssignmentRequest.h"
#include "questions/media/OfflineQuizMedia.h"

#include <QCoroFuture>

using records::field;
using Error = OfflineAssignmentError;
using Files = OfflineQuizContent::Files;
namespace Request = AssignmentRequest;

namespace {

constexpr qsizetype largestChunk = 32 << 10;

/// An assignment as the service lists it.
struct ListedAssignment {
    QString title;
    QUuid group;
    QUuid project;
    quint64 revision = 0;
    static const records::Description<ListedAssignment>& description()
    {
        using Listed = ListedAssignment;
        static const records::Description<Listed> fields{
            field<&Listed::title>("title"),
            field<&Listed::group>("group"),
            field<&Listed::project>("project"),
            field<&Listed::revision>("revision"),
        };
        return fields;
    }
};

/// The next part of a media file.
struct MediaChunk {
    qint64 total = 0; ///< bytes of the whole file
    QByteArray data;
    static const records::Description<MediaChunk>& description()
    {
        static const records::Description<MediaChunk> fields{field<&MediaChunk::total>("total"),
                                                             field<&MediaChunk::data>("data")};
        return fields;
    }
};

const records::Value* objectIn(const records::Value& value, std::string_view key)
{
    const records::Value* const found = value.kind() == records::Kind::object ? value.find(key) : nullptr;
    return found && found->kind() == records::Kind::object ? found : nullptr;
}

bool isTrue(const records::Value& object, std::string_view key)
{
    const records::Value* const value = object.find(key);
    return value && value->kind() == records::Kind::boolean && value->boolean();
}

template <class Record>
OfflineResult<Record> readReply(const RealtimeLink::Reply& reply)
{
    if (!reply)
        return refused(reply.error());
    auto record = reply->read<Record>();
    return record ? OfflineResult<Record>(std::move(*record)) : refused(record.error());
}

/// Adds what has come to a file of which some lies here already. Gives whether that is the whole file.
OfflineResult<bool> add(const OfflineResult<MediaChunk>& chunk, QByteArray& file, std::optional<qint64>& total,
                        qint64 room)
{
    const auto unsound = refused(OfflineQuizError::invalidPackage);
    if (!chunk)
        return std::holds_alternative<records::Refusal>(chunk.error()) ? unsound : refused(chunk.error());
    const qsizetype size = chunk->data.size();
    if (chunk->total < 1 || chunk->total > room || chunk->total != total.value_or(chunk->total) || size < 1
        || size > largestChunk || size > chunk->total - file.size())
        return unsound;
    total = chunk->total;
    file += chunk->data;
    return file.size() == *total;
}

} // namespace

OfflineResult<std::map<OfflineAssignmentID, QString>> LocalAssignmentCatalog::available() const
{
    if (!m_link->ready())
        return refused(RealtimeLink::Failure::disconnected);
    const auto unsound = refused(Error::invalidRelease);
    const records::Value* const assignments = objectIn(m_link->directory().value, "assignments");
    const records::Value* const tasks = assignments ? objectIn(*assignments, "tasks") : nullptr;
    if (!tasks)
        return unsound;
    std::map<OfflineAssignmentID, QString> titles;
    for (const records::Member& task : tasks->members()) {
        if (task.value.kind() != records::Kind::object)
            return unsound;
        if (!task.value.find("mine") || !isTrue(task.value, "download") || !isTrue(task.value, "active"))
            continue;
        const QUuid id = uuidFromText(records::toQString(task.key));
        const auto listed = records::read<ListedAssignment>(task.value);
        if (id.isNull() || !listed)
            return unsound;
        titles.emplace(OfflineAssignmentID{m_account, m_user, listed->group, id, listed->project, listed->revision},
                       listed->title);
    }
    return titles;
}

QCoro::Task<OfflineResult<std::optional<OfflineAssignment>>> LocalAssignmentCatalog::fetch(OfflineAssignmentID id)
{
    if (!serves(id))
        co_return refused(Error::invalidRelease);
    const auto asking = m_link->send(Request::Any(Request::Download{id.id}));
    const RealtimeLink::Reply reply = co_await asking;
    if (!reply && reply.error() == RealtimeLink::Failure::rejected)
        co_return std::optional<OfflineAssignment>();
    auto assignment = readReply<OfflineAssignment>(reply);
    if (!assignment)
        co_return refused(assignment.error());
    co_return std::optional(std::move(*assignment));
}

QCoro::Task<OfflineResult<OfflineReceipt>> LocalAssignmentCatalog::submit(OfflineAttempt attempt,
                                                                          OfflineAssignmentID id)
{
    if (!serves(id))
        co_return refused(Error::invalidRelease);
    const Request::Answer answer{id.id,           attempt.question,     attempt.operation, attempt.attempt,
                                 attempt.choices, attempt.currentRun(), attempt.durationMs};
    const auto asking = m_link->send(Request::Any(Request::Change{Request::Assignment{answer}}));
    const RealtimeLink::Reply reply = co_await asking;
    co_return readReply<OfflineReceipt>(reply);
}

QCoro::Task<OfflineResult<OfflineRestart>> LocalAssignmentCatalog::restart(OfflineRestart restart,
                                                                           OfflineAssignmentID id)
{
    if (!serves(id))
        co_return refused(Error::invalidRelease);
    const Request::Repeat repeat{id.id, restart.operation, restart.run};
    const auto asking = m_link->send(Request::Any(Request::Change{Request::Assignment{repeat}}));
    const RealtimeLink::Reply reply = co_await asking;
    co_return readReply<OfflineRestart>(reply);
}

QCoro::Task<OfflineResult<Files>> LocalAssignmentCatalog::media(QSet<QString> digests, OfflineAssignmentID id,
                                                                std::stop_token stopped)
{
    if (!serves(id) || std::size_t(digests.size()) > OfflineQuizMedia::fileLimit
        || !std::all_of(digests.begin(), digests.end(), OfflineQuizMedia::isDigest))
        co_return refused(Error::invalidRelease);
    const std::shared_ptr<RealtimeLink> link = m_link;
    Files files;
    qint64 room = OfflineQuizMedia::maxBytes;
    for (const QString& digest : digests) {
        QByteArray& file = files[digest];
        std::optional<qint64> total;
        for (OfflineResult<bool> whole = false; !*whole;) {
            if (stopped.stop_requested())
                co_return refused(Cancelled());
            const auto asking = link->send(Request::Any(Request::GetBlob{id.id, digest, file.size()}));
            const RealtimeLink::Reply reply = co_await asking;
            whole = add(readReply<MediaChunk>(reply), file, total, room);
            if (!whole)
                co_return refused(whole.error());
        }
        room -= file.size();
    }
    co_return files;
}
