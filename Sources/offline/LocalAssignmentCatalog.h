#pragma once

#include "offline/OfflineCatalogs.h"

/// The assignment service as one learner reaches it, over an open link.
class LocalAssignmentCatalog : public OfflineAssignmentService, public OfflineMediaCatalog
{
public:
    /// The service knows the learner by a number within the account.
    LocalAssignmentCatalog(std::shared_ptr<RealtimeLink> link, const QUuid& account, std::uint8_t user)
        : m_link(std::move(link)), m_account(account), m_user(user)
    {
    }

    /// The titles of all assignments that can be downloaded, as the service last told them.
    OfflineResult<std::map<OfflineAssignmentID, QString>> available() const;

    QCoro::Task<OfflineResult<std::optional<OfflineAssignment>>> fetch(OfflineAssignmentID id) override;
    QCoro::Task<OfflineResult<OfflineReceipt>> submit(OfflineAttempt attempt, OfflineAssignmentID id) override;
    QCoro::Task<OfflineResult<OfflineRestart>> restart(OfflineRestart restart, OfflineAssignmentID id) override;
    QCoro::Task<OfflineResult<OfflineQuizContent::Files>> media(QSet<QString> digests, OfflineAssignmentID id,
                                                                std::stop_token stopped = {}) override;

private:
    bool serves(const OfflineAssignmentID& id) const { return id.account == m_account && id.user == m_user; }

    std::shared_ptr<RealtimeLink> m_link;
    QUuid m_account;
    std::uint8_t m_user;
};
