#pragma once

#include "offline/OfflineExchange.h"
#include "offline/OfflineQuizGrader.h"
#include "platform/Surroundings.h"

/// What learners keep on this computer, to work with it where there is no network: quizzes, and assignments of their
/// groups. What they answer waits here until it is delivered. An answer that was confirmed to the learner lies on the
/// disk.
class OfflineQuizStore
{
public:
    using ID = OfflineAssignmentID;
    using Duration = std::optional<quint64>; ///< in milliseconds

    /// Without a grader only questions can be answered that hold their solution.
    OfflineQuizStore(const Surroundings& surroundings, const QString& root, std::shared_ptr<OfflineQuizKeys> keys,
                     std::optional<OfflineQuizGrader> grader = {})
        : m_surroundings(surroundings), m_files(root, std::move(keys)), m_grader(std::move(grader))
    {
    }

    // Quizzes. A copy is never written over: who wants another one in its place discards it first.
    QFuture<bool> quizOccupied(const OfflineQuizID& id) const;
    QFuture<OfflineResult<void>> save(const OfflineQuizContent& content, const OfflineQuizID& id) const;
    QFuture<OfflineResult<QByteArray>> sealQuiz(const OfflineQuizContent& content, const OfflineQuizID& id) const;
    QFuture<OfflineResult<void>> installQuiz(const QByteArray& sealed, const OfflineQuizID& id) const;
    QFuture<OfflineResult<OfflineQuizContent>> load(const OfflineQuizID& id) const;
    /// The same, or nothing where there is no copy that could be opened.
    QFuture<OfflineResult<std::optional<OfflineQuizContent>>> existingQuiz(const OfflineQuizID& id) const;
    QFuture<OfflineResult<QByteArray>> storedQuiz(const OfflineQuizID& id) const; ///< as it is sealed
    QFuture<OfflineResult<OfflineQuizContent>> verifiedContent(const QByteArray& sealed, const OfflineQuizID& id) const;
    QFuture<OfflineResult<void>> discardQuizCopy(const OfflineQuizID& id) const;
    /// From now on the copy can neither be opened nor made anew.
    QFuture<void> blockQuiz(const OfflineQuizID& id) const;
    QFuture<OfflineResult<void>> revokeQuiz(const OfflineQuizID& id) const;

    // Assignments, for the learner.
    QFuture<OfflineResult<OfflineAssignment>> openOffline(const ID& id) const;
    QFuture<OfflineResult<QByteArray>> media(const ID& id, const QUuid& question, const QString& digest) const;
    QCoro::Task<OfflineResult<std::unique_ptr<QuizMediaPlayer>>> player(ID id, QUuid question) const;
    /// Gives whether the answer is right, once it is kept.
    QCoro::Task<OfflineResult<bool>> answer(ID id, QUuid question, QStringList responses, Duration duration = {}) const;
    QCoro::Task<OfflineResult<bool>> answer(ID id, QUuid question, QList<QUuid> choices, Duration duration = {}) const;
    QFuture<OfflineResult<void>> repeatAssignment(const ID& id) const;

    // Assignments, with the service that hands them out. Only one of these goes on at a time for an assignment.
    QCoro::Task<OfflineResult<void>> download(ID id, std::shared_ptr<OfflineAssignmentCatalog> from,
                                              std::stop_token stopped = {}) const;
    /// Gives how much was delivered.
    QCoro::Task<OfflineResult<qsizetype>> synchronize(ID id, std::shared_ptr<OfflineAssignmentService> with,
                                                      std::stop_token stopped = {}) const;
    /// Nobody can open it any more. It is gone as soon as nothing waits to be delivered.
    QFuture<OfflineResult<void>> revoke(const ID& id) const;

private:
    const Surroundings& m_surroundings;
    const OfflineFiles m_files;
    const std::optional<OfflineQuizGrader> m_grader;
};
