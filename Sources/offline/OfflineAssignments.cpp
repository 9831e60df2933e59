/*
 * Keeps each copy of an assignment in a sealed file, with its media in a second one, and decides
 * who may use them. The learner's side goes through open(), which refuses blocked, withdrawn and
 * expired copies. The exchange with the service takes a claim first, and the steps that it is
 * passed to check that it still holds. Both sides meet in read() and write(), which handle whole
 * records: a change is read, made and written back. m_blocked lives only in memory, while
 * withdrawn is stored in the record; a successful keep() lifts both.
 */
#include "offline/OfflineAssignments.h"

#include "offline/SealedFile.h"
#include "questions/media/OfflineQuizMedia.h"

using records::field;
using Error = OfflineAssignmentError;
using ID = OfflineAssignmentID;
using Record = OfflineAssignmentRecord;
using Files = OfflineAssignments::Files;

namespace {

constexpr auto unsound = OfflineQuizError::invalidPackage;

// Record and media are sealed for the same account, so the suffix is what gives them different
// contexts.
QByteArray mediaContext(const ID& id) { return id.context() + "/media"; }

auto isSame(const OfflineSubmission& submission)
{
    // The lambda holds a reference and must not outlive the submission. The comparison takes in
    // the operation, so two answers with the same choices stay apart.
    return [&submission](const OfflineSubmission& other) { return records::same(submission, other); };
}

/// What a question shows of itself that plays a recording.
struct PlayedQuestion {
    struct Public {
        QString clip; ///< a digest
        std::optional<std::pair<double, double>> range;
        static const records::Description<Public>& description()
        {
            static const records::Description<Public> fields{field<&Public::clip>("clip"),
                                                             field<&Public::range>("range")};
            return fields;
        }
    };
    Public shown;
    static const records::Description<PlayedQuestion>& description()
    {
        static const records::Description<PlayedQuestion> fields{field<&PlayedQuestion::shown>("public")};
        return fields;
    }
};

} // namespace

QString OfflineAssignments::path(const ID& id) const
{
    // All values go into one arg() call, so a "%2" within m_root isn't taken for a placeholder.
    // The revision is part of the name, so a new one doesn't overwrite the file of the old.
    return QStringLiteral("%1/%2/assignments/%3-%4/%5-%6-%7.kva")
        .arg(m_root, uuidText(id.account), QString::number(id.user), uuidText(id.group), uuidText(id.id),
             uuidText(id.project), QString::number(id.revision));
}

OfflineResult<Record> OfflineAssignments::open(const ID& id, const QDateTime& now) const
{
    // Asked before reading, since a copy that could not be removed may still lie there.
    if (m_blocked.contains(id))
        return refused(Error::revoked);
    auto record = read(id);
    if (!record)
        return record;
    // Any value locks the record, even false, so the mark has to be reset to lift it.
    if (record->withdrawn)
        return refused(Error::revoked);
    // The time makes an expired copy fail here. Delivery goes through kept(), which doesn't
    // validate, so late answers still get out.
    if (const auto valid = record->lesson.validate(id, now); !valid)
        return refused(valid.error());
    return record;
}

// Looks neither at m_blocked nor at the deadline, as kept() and block() need such records too.
// Both tell its errors apart, so a file problem must not be turned into unsound.
OfflineResult<Record> OfflineAssignments::read(const ID& id) const
{
    const auto sealed = readSealed(path(id));
    if (!sealed)
        return refused(sealed.error());
    const auto document = m_vault.openAssignment(*sealed, id.account, id.context());
    if (!document)
        return refused(document.error());
    auto record = records::read<Record>(std::string_view(*document));
    return record ? OfflineResult<Record>(std::move(*record)) : refused(unsound);
}

OfflineResult<void> OfflineAssignments::write(const Record& record, const ID& id) const
{
    const auto document = records::write(record);
    if (!document)
        return refused(document.error());
    const auto sealed = m_vault.sealAssignment(*document, id.account, id.context());
    return sealed ? writeSealed(path(id), *sealed) : refused(sealed.error());
}

OfflineResult<QByteArray> OfflineAssignments::media(const ID& id, const QUuid& question, const QString& digest,
                                                    const QDateTime& now) const
{
    const auto record = open(id, now);
    if (!record)
        return refused(record.error());
    // A question gives out only files that it lists itself; a digest from another question of the
    // same copy is refused.
    const auto found = record->lesson.questions.find(OfflineAssignment::key(question));
    if (found == record->lesson.questions.end() || !found->second.media.value_or(QStringList()).contains(digest))
        return refused(Error::invalidRelease);
    auto files = readMedia(id);
    if (!files)
        return refused(files.error());
    const auto file = files->find(digest);
    // The digest is computed again from the bytes, so a file that lies under the wrong digest
    // isn't given out.
    if (file == files->end() || OfflineQuizMedia::digest(file->second) != digest)
        return refused(unsound);
    return std::move(file->second);
}

OfflineResult<Files> OfflineAssignments::readMedia(const ID& id) const
{
    const auto sealed = readSealed(mediaPath(id));
    if (!sealed)
        return refused(sealed.error());
    const auto packed = m_vault.openAssignment(*sealed, id.account, mediaContext(id));
    if (!packed)
        return refused(packed.error());
    auto files = OfflineQuizVault::unpacked(*packed);
    return files ? OfflineResult<Files>(std::move(*files)) : refused(unsound);
}

OfflineResult<OfflineClip> OfflineAssignments::clip(const ID& id, const QUuid& question, const QDateTime& now) const
{
    const auto record = open(id, now);
    if (!record)
        return refused(record.error());
    const auto found = record->lesson.questions.find(OfflineAssignment::key(question));
    if (found == record->lesson.questions.end() || !found->second.structured)
        return refused(unsound);
    // The view points into a temporary string that lives until the end of this statement, so the
    // two can't be split up without keeping the string.
    const auto played = records::read<PlayedQuestion>(std::string_view(found->second.structured->toStdString()));
    if (!played)
        return refused(unsound);
    // media() opens the record again and checks that the question lists this clip, so being named
    // in the JSON isn't enough.
    auto bytes = media(id, question, played->shown.clip, now);
    if (!bytes)
        return refused(bytes.error());
    OfflineClip clip{std::move(*bytes)};
    // A range of {3.0, 2.5} gives offset 3.0 and length 2.5. Without one the clip keeps its own
    // defaults.
    if (const auto& range = played->shown.range) {
        clip.offset = range->first;
        clip.length = range->second;
    }
    return clip;
}

OfflineResult<OfflineAssignments::Claim> OfflineAssignments::claim(const ID& id)
{
    const Claim claim{id, QUuid::createUuid()};
    // emplace() leaves an existing entry alone, so the first holder keeps its claim and the next
    // caller is told that it is busy.
    if (!m_claims.emplace(id, claim.token).second)
        return refused(Error::busy);
    return claim;
}

void OfflineAssignments::release(const Claim& claim)
{
    // After revoke() the copy may have been claimed anew with another token. Releasing the old
    // claim late must not end the new one.
    if (check(claim))
        m_claims.erase(claim.id);
}

OfflineResult<void> OfflineAssignments::check(const Claim& claim) const
{
    const auto holder = m_claims.find(claim.id);
    const bool holds = holder != m_claims.end() && holder->second == claim.token;
    return holds ? OfflineResult<void>() : refused(Error::revoked);
}

OfflineResult<std::optional<Record>> OfflineAssignments::kept(const Claim& claim) const
{
    if (const auto held = check(claim); !held)
        return refused(held.error());
    auto record = read(claim.id);
    // What was revoked and could not be removed is as good as gone.
    const bool blocked = m_blocked.contains(claim.id);
    // A blocked record with nothing pending counts as gone, but with one answer waiting it is
    // still given, so that it can be delivered. A missing file is gone either way. An unsound one
    // is gone only if blocked; otherwise the caller gets the error.
    const bool gone = record ? blocked && record->pending.isEmpty()
                             : record.error() == OfflineProblem(FileProblem::missing)
                                   || (blocked && record.error() == OfflineProblem(unsound));
    if (gone)
        return std::nullopt;
    return record ? OfflineResult<std::optional<Record>>(std::move(*record)) : refused(record.error());
}

OfflineResult<Record> OfflineAssignments::undelivered(const Claim& claim) const
{
    auto kept = this->kept(claim);
    if (!kept)
        return refused(kept.error());
    if (*kept)
        return std::move(**kept);
    return m_blocked.contains(claim.id) ? refused(Error::revoked) : refused(FileProblem::missing);
}

OfflineResult<void> OfflineAssignments::admit(const Claim& claim, const OfflineAssignment& offered,
                                              const std::optional<QDateTime>& now) const
{
    const auto kept = this->kept(claim);
    if (!kept)
        return refused(kept.error());
    // Checked against the claim's ID, so an offer for another copy isn't admitted.
    if (const auto valid = offered.validate(claim.id, now); !valid)
        return valid;
    return !*kept || offered.sameMaterial((*kept)->lesson) ? OfflineResult<void>() : refused(Error::invalidRelease);
}

bool OfflineAssignments::hasMedia(const OfflineAssignment& offered, const ID& id) const
{
    const QSet<QString> wanted = offered.media();
    if (wanted.isEmpty())
        return true;
    // Media that can't be read count as not there, and the caller learns no reason.
    const auto files = readMedia(id);
    return files && OfflineQuizMedia::check(*files, wanted);
}

OfflineResult<void> OfflineAssignments::keepMedia(const Claim& claim, const OfflineAssignment& offered,
                                                  const Files& media) const
{
    if (const auto held = check(claim); !held)
        return held;
    // Comes before sealing, so that nothing is written unless the files pass for this offer.
    if (const auto whole = OfflineQuizMedia::check(media, offered.media()); !whole)
        return refused(whole.error());
    const auto sealed =
        m_vault.sealAssignment(OfflineQuizVault::packed(media), claim.id.account, mediaContext(claim.id));
    return sealed ? writeSealed(mediaPath(claim.id), *sealed) : refused(sealed.error());
}

OfflineResult<void> OfflineAssignments::keep(const Claim& claim, const OfflineAssignment& offered)
{
    const auto kept = this->kept(claim);
    if (!kept)
        return refused(kept.error());
    Record record{offered};
    // With nothing pending the offer replaces the whole record, progress included. With an answer
    // waiting, the kept lesson and queue stay, as that answer is already counted there: if expires
    // was 1000 and 2000 is offered, only that number changes. Whether the material matches is for
    // admit() to find out beforehand.
    if (*kept && !(*kept)->pending.isEmpty()) {
        record = **kept;
        record.lesson.expires = offered.expires;
        record.withdrawn.reset();
    }
    if (const auto written = write(record, claim.id); !written)
        return written;
    // Only after writing: if that fails, a blocked copy stays blocked.
    m_blocked.erase(claim.id);
    return {};
}

OfflineResult<Record> OfflineAssignments::recordWith(const Claim& claim, const OfflineSubmission& pending,
                                                     Error otherwise) const
{
    auto kept = this->kept(claim);
    if (!kept)
        return refused(kept.error());
    // The same error covers a record that is gone and one that no longer holds the submission;
    // expect() and settle() each pass their own.
    if (!*kept || std::none_of((*kept)->pending.begin(), (*kept)->pending.end(), isSame(pending)))
        return refused(otherwise);
    return std::move(**kept);
}

OfflineResult<void> OfflineAssignments::expect(const Claim& claim, const OfflineSubmission& next) const
{
    const auto record = recordWith(claim, next, Error::revoked);
    return record ? OfflineResult<void>() : refused(record.error());
}

OfflineResult<void> OfflineAssignments::settle(const Claim& claim, const OfflineSubmission& delivered) const
{
    auto record = recordWith(claim, delivered, Error::invalidReceipt);
    if (!record)
        return refused(record.error());
    // The others keep their order, which delivery needs with the oldest first.
    record->pending.removeIf(isSame(delivered));
    return write(*record, claim.id);
}

OfflineResult<void> OfflineAssignments::withdraw(const Claim& claim)
{
    const auto held = check(claim);
    // The claim stays in place, so the exchange still has to release it.
    return held ? block(claim.id) : held;
}

OfflineResult<void> OfflineAssignments::revoke(const ID& id)
{
    // Without this entry check() fails at the next step of an exchange, so it can't write the copy
    // back.
    m_claims.erase(id);
    return block(id);
}

OfflineResult<void> OfflineAssignments::block(const ID& id)
{
    // Comes first, so that open() refuses from here on even if reading, writing or removing fails
    // below.
    m_blocked.insert(id);
    auto record = read(id);
    if (record && !record->pending.isEmpty()) {
        // m_blocked ends with this object, so the mark in the file is what keeps the copy shut
        // afterwards while its answers wait.
        record->withdrawn = true;
        return write(*record, id);
    }
    // One that can't be read now, but perhaps later, may hold answers too.
    if (!record && record.error() != OfflineProblem(FileProblem::missing) && record.error() != OfflineProblem(unsound))
        return refused(record.error());
    // The record goes first, since media() gives nothing out without it. If it can't be removed,
    // the media are left too.
    const auto removed = removeSealed(path(id));
    return removed ? removeSealed(mediaPath(id)) : removed;
}
