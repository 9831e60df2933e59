#pragma once

#include "offline/OfflineAssignmentRecord.h"
#include "offline/OfflineClip.h"
#include "offline/OfflineQuizVault.h"

#include <set>

/// The assignments that learners answer on this computer, each sealed in a file of its own beside its media. It belongs
/// to the thread of the OfflineQuizStore.
class OfflineAssignments
{
public:
    using ID = OfflineAssignmentID;
    using Record = OfflineAssignmentRecord;
    using Files = OfflineQuizContent::Files;

    OfflineAssignments(QString root, OfflineQuizVault vault) : m_root(std::move(root)), m_vault(std::move(vault)) {}

    QString path(const ID& id) const;
    QString mediaPath(const ID& id) const { return path(id) + QStringLiteral(".media"); }

    // For the learner.

    /// The record, as long as the learner may work with it.
    OfflineResult<Record> open(const ID& id, const QDateTime& now) const;
    /// Has the record changed and keeps it, or leaves it as it was and gives why. What this gives is the change's own
    /// result.
    template <class Change>
    std::invoke_result_t<Change, Record&> edit(const ID& id, const QDateTime& now, Change change) const
    {
        auto record = open(id, now);
        if (!record)
            return refused(record.error());
        const auto result = change(*record);
        const auto kept = result ? write(*record, id) : OfflineResult<void>();
        return kept ? result : refused(kept.error());
    }
    OfflineResult<QByteArray> media(const ID& id, const QUuid& question, const QString& digest,
                                    const QDateTime& now) const;

    /// What a question plays.
    OfflineResult<OfflineClip> clip(const ID& id, const QUuid& question, const QDateTime& now) const;

    // For the exchange with the service. There is at most one for an assignment, which holds a claim: whoever revokes
    // the assignment takes it away.

    struct Claim {
        ID id;
        QUuid token;
    };
    OfflineResult<Claim> claim(const ID& id);
    void release(const Claim& claim);

    /// What waits to be delivered, whether or not the learner may still open the assignment.
    OfflineResult<Record> undelivered(const Claim& claim) const;
    /// Whether what the service offers may take the place of what is kept. Without a time it may have expired.
    OfflineResult<void> admit(const Claim& claim, const OfflineAssignment& offered,
                              const std::optional<QDateTime>& now) const;
    /// Whether the media that it needs lie here.
    bool hasMedia(const OfflineAssignment& offered, const ID& id) const;
    OfflineResult<void> keepMedia(const Claim& claim, const OfflineAssignment& offered, const Files& media) const;
    /// Takes over what the service offers. Where answers wait to be delivered, that is only the deadline.
    OfflineResult<void> keep(const Claim& claim, const OfflineAssignment& offered);

    /// Whether this still waits to be delivered.
    OfflineResult<void> expect(const Claim& claim, const OfflineSubmission& next) const;
    /// Lets go of what the service has confirmed.
    OfflineResult<void> settle(const Claim& claim, const OfflineSubmission& delivered) const;

    /// The service no longer offers it. Nobody can open it any more, and it goes as soon as nothing waits to be
    /// delivered.
    OfflineResult<void> withdraw(const Claim& claim);
    /// The same from this side, which also ends an exchange that is under way.
    OfflineResult<void> revoke(const ID& id);

private:
    /// Nothing where there is no record, or only what is left of one.
    OfflineResult<std::optional<Record>> kept(const Claim& claim) const;
    OfflineResult<Record> read(const ID& id) const;
    OfflineResult<void> write(const Record& record, const ID& id) const;
    OfflineResult<Files> readMedia(const ID& id) const;
    OfflineResult<void> check(const Claim& claim) const;
    OfflineResult<Record> recordWith(const Claim& claim, const OfflineSubmission& pending,
                                     OfflineAssignmentError otherwise) const;
    OfflineResult<void> block(const ID& id);

    QString m_root;
    OfflineQuizVault m_vault;
    std::set<ID> m_blocked;
    std::map<ID, QUuid> m_claims;
};
