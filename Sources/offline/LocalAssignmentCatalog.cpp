/*
 * Reaches the assignment service for one learner over a shared realtime link. available() reads
 * the directory that the link already holds, while the other methods send a request, wait for the
 * reply and read it as the record they return. Each of those first checks that the id belongs to
 * this account and user, so nothing is sent for another learner. Failures of the link and of
 * reading come back as refused results. Arguments are taken by value because a coroutine outlives
 * the call that started it.
 */
#include "offline/LocalAssignmentCatalog.h"

#include "offline/AssignmentRequest.h"
#include "questions/media/OfflineQuizMedia.h"

#include <QCoroFuture>

using records::field;
using Error = OfflineAssignmentError;
using Files = OfflineQuizContent::Files;
namespace Request = AssignmentRequest;

namespace {

/// An assignment as the service lists it.
struct ListedAssignment {
    // Only what the list needs: the title for display, and the rest to complete an
    // OfflineAssignmentID. The assignment's own id isn't here, as it is the key of the entry.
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

// Keeps the two ways to fail apart: a reply that never came has the link's error, and one that
// can't be read as this record has the reader's.
template <class Record>
OfflineResult<Record> readReply(const RealtimeLink::Reply& reply)
{
    if (!reply)
        return refused(reply.error());
    auto record = reply->read<Record>();
    return record ? OfflineResult<Record>(std::move(*record)) : refused(record.error());
}

} // namespace

OfflineResult<std::map<OfflineAssignmentID, QString>> LocalAssignmentCatalog::available() const
{
    if (!m_link->ready())
        return refused(RealtimeLink::Failure::disconnected);
    // One malformed entry refuses the whole list, so a caller never takes a partial list for the
    // full one.
    const auto unsound = refused(Error::invalidRelease);
    const records::Value* const assignments = m_link->directory().value.find("assignments");
    const records::Value* const tasks = assignments ? assignments->find("tasks") : nullptr;
    // A directory without "assignments" or "tasks" is refused, while an empty "tasks" object gives
    // an empty list.
    if (!tasks || tasks->kind() != records::Kind::object)
        return unsound;
    std::map<OfflineAssignmentID, QString> titles;
    for (const records::Member& task : tasks->members()) {
        if (task.value.kind() != records::Kind::object)
            return unsound;
        // "mine" need only be there, whatever its value, but the two flags must be true. Entries
        // that are passed over here aren't read any further, so their other fields can't spoil the
        // list.
        if (!task.value.find("mine") || memberOf<bool>(task.value, "download") != true
            || memberOf<bool>(task.value, "active") != true)
            continue;
        const QUuid id = uuidFromText(records::toQString(task.key));
        const auto listed = records::read<ListedAssignment>(task.value);
        if (id.isNull() || !listed)
            return unsound;
        // The revision is part of the key, so an assignment at revision 4 is another entry than a
        // copy kept at revision 3.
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
    // A rejection is an answer, not a failure: the result succeeds without an assignment. Other
    // errors, such as a lost link, are refused below, so the caller can tell "there is none" from
    // "couldn't ask".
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
    // Filled by position, in the order in which Answer declares its members.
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
    // The reply is read as the same type that was passed in, so the caller gets the restart as the
    // service states it, not an echo of its own.
    const Request::Repeat repeat{id.id, restart.operation, restart.run};
    const auto asking = m_link->send(Request::Any(Request::Change{Request::Assignment{repeat}}));
    const RealtimeLink::Reply reply = co_await asking;
    co_return readReply<OfflineRestart>(reply);
}

QCoro::Task<OfflineResult<Files>> LocalAssignmentCatalog::media(QSet<QString> digests, OfflineAssignmentID id,
                                                                std::stop_token stopped)
{
    // Checked before anything is sent: the learner, the number of files and the form of each
    // digest. An empty set passes and gives an empty result without a request.
    if (!serves(id) || std::size_t(digests.size()) > OfflineQuizMedia::fileLimit
        || !std::all_of(digests.begin(), digests.end(), OfflineQuizMedia::isDigest))
        co_return refused(Error::invalidRelease);
    // A share of its own keeps the link alive across the waits. Past this line the loop uses only
    // locals and arguments, so it doesn't depend on the catalog still being there.
    const std::shared_ptr<RealtimeLink> link = m_link;
    Files files;
    // The room is for all files together, not for each: after files of 300 and 200 bytes it is 500
    // smaller.
    qint64 room = OfflineQuizMedia::maxBytes;
    for (const QString& digest : digests) {
        IncomingBlob file;
        while (!file.whole()) {
            // Looked at before each piece. A request that is already under way is still waited
            // for, and the files gathered so far are dropped.
            if (stopped.stop_requested())
                co_return refused(Cancelled());
            // Asks from the number of bytes held so far: 0 at first, then 1000 after a piece of
            // 1000 bytes.
            const auto asking = link->send(Request::Any(GetBlob{id.id, digest, file.bytes().size()}));
            const RealtimeLink::Reply reply = co_await asking;
            if (!reply)
                co_return refused(reply.error());
            const auto piece = reply->read<IncomingBlob::Piece>();
            // A piece that can't be read or doesn't fit ends the whole download, so the caller
            // gets either the complete set or an error.
            if (!piece || !file.take(*piece, room))
                co_return refused(OfflineQuizError::invalidPackage);
        }
        room -= file.bytes().size();
        files.emplace(digest, file.bytes());
    }
    co_return files;
}
