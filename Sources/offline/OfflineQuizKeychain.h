#pragma once

#include "offline/OfflineQuizKeys.h"

/// Keeps the keys in the desktop's keyring, or each in a file where the desktop has none.
class OfflineQuizKeychain : public OfflineQuizKeys
{
public:
    /// The folder must lie apart from what is sealed, so that whoever copies that doesn't take the keys along.
    explicit OfflineQuizKeychain(QString folder) : m_folder(std::move(folder)) {}

    OfflineResult<QByteArray> key(const QUuid& account, bool create) override;

private:
    using Key = tl::expected<std::optional<QByteArray>, OfflineQuizError>;
    Key find(const QUuid& account) const;
    OfflineResult<void> make(const QUuid& account) const;

    QString m_folder;
};
