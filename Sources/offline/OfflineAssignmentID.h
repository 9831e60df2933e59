#pragma once

#include <QByteArray>
#include <QUuid>

#include <cstdint>
#include <tuple>

/// One copy of an assignment: who holds it, and what it was made from.
struct OfflineAssignmentID {
    QUuid account;
    std::uint8_t user = 0; ///< the learner's number within the account
    QUuid group;
    QUuid id;
    QUuid project;
    quint64 revision = 0; ///< of the project

    /// Ties sealed files to this copy.
    QByteArray context() const;

    friend bool operator==(const OfflineAssignmentID&, const OfflineAssignmentID&) = default;
    friend bool operator<(const OfflineAssignmentID& a, const OfflineAssignmentID& b)
    {
        return std::tie(a.account, a.user, a.group, a.id, a.project, a.revision)
               < std::tie(b.account, b.user, b.group, b.id, b.project, b.revision);
    }
};
