#pragma once

#include "offline/OfflineQuizContent.h"
#include "offline/OfflineQuizKeys.h"

#include <memory>

/// Seals what learners keep on this computer. Only their account can open it, and no file can be changed or be put in
/// the place of another.
class OfflineQuizVault
{
public:
    static constexpr qint64 maxContent = 64 << 20;         ///< of one file, in bytes
    static constexpr qint64 maxFileSize = maxContent + 32; ///< with its seal

    explicit OfflineQuizVault(std::shared_ptr<OfflineQuizKeys> keys) : m_keys(std::move(keys)) {}

    OfflineResult<QByteArray> seal(const OfflineQuizContent& content, const OfflineQuizID& copy) const;
    OfflineResult<OfflineQuizContent> open(const QByteArray& sealed, const OfflineQuizID& copy) const;
    /// The same for a file that may be something else, which gives nothing.
    OfflineResult<std::optional<OfflineQuizContent>> existingQuiz(const QByteArray& sealed,
                                                                  const OfflineQuizID& copy) const;

    /// For what belongs to an assignment. The context tells what the file is, and whose.
    OfflineResult<QByteArray> sealAssignment(QByteArrayView content, const QUuid& account,
                                             const QByteArray& context) const;
    OfflineResult<QByteArray> openAssignment(const QByteArray& sealed, const QUuid& account,
                                             const QByteArray& context) const;

    /// How several files lie in one.
    static QByteArray packed(const OfflineQuizContent::Files& files);
    static std::optional<OfflineQuizContent::Files> unpacked(const QByteArray& bytes);

private:
    OfflineResult<QByteArray> key(const QUuid& account, bool create) const;
    OfflineResult<OfflineQuizContent> decode(const QByteArray& sealed, const OfflineQuizID& copy) const;
    OfflineResult<QByteArray> encrypt(QByteArrayView content, const QUuid& account, const QByteArray& magic,
                                      const QByteArray& context) const;
    OfflineResult<QByteArray> decrypt(const QByteArray& sealed, const QUuid& account, const QByteArray& magic,
                                      const QByteArray& context) const;

    std::shared_ptr<OfflineQuizKeys> m_keys;
};
