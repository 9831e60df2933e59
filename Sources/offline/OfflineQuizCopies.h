#pragma once

#include "offline/OfflineQuizVault.h"

#include <set>

/// The quizzes that learners keep on this computer, each sealed in a file of its own. A copy is never written over: who
/// wants another one in its place discards it first.
class OfflineQuizCopies
{
public:
    OfflineQuizCopies(QString root, OfflineQuizVault vault) : m_root(std::move(root)), m_vault(std::move(vault)) {}

    QString path(const OfflineQuizID& copy) const;
    /// Whether anything lies there.
    bool occupied(const OfflineQuizID& copy) const;

    OfflineResult<QByteArray> seal(const OfflineQuizContent& content, const OfflineQuizID& copy) const;
    OfflineResult<void> install(const QByteArray& sealed, const OfflineQuizID& copy) const;
    OfflineResult<void> save(const OfflineQuizContent& content, const OfflineQuizID& copy) const;

    OfflineResult<OfflineQuizContent> load(const OfflineQuizID& copy) const;
    /// The same, or nothing where there is no copy to be opened.
    OfflineResult<std::optional<OfflineQuizContent>> existing(const OfflineQuizID& copy) const;
    OfflineResult<QByteArray> stored(const OfflineQuizID& copy) const; ///< as it is sealed
    OfflineResult<OfflineQuizContent> verified(const QByteArray& sealed, const OfflineQuizID& copy) const;

    /// From now on the copy can neither be opened nor made anew.
    void block(const OfflineQuizID& copy) { m_revoked.insert(copy); }
    OfflineResult<void> discard(const OfflineQuizID& copy) const;
    OfflineResult<void> revoke(const OfflineQuizID& copy);

private:
    bool isBlocked(const OfflineQuizID& copy) const { return m_revoked.contains(copy); }

    QString m_root;
    OfflineQuizVault m_vault;
    std::set<OfflineQuizID> m_revoked;
};
