#pragma once

#include "dashboard/AccountDirectory.h"
#include "platform/Files.h"

/// Why the accounts were not read or written.
using AccountFailure = std::variant<AccountDirectory::Problem, FileProblem>;
QString sentence(const AccountFailure& failure);

template <class T>
using AccountResult = tl::expected<T, AccountFailure>;

/// Keeps the accounts in "accounts-v1.json" beside their folders. Several studios may share it.
class AccountFile
{
public:
    explicit AccountFile(QString folder) : m_folder(std::move(folder)) {}

    /// Nothing when no account was made yet.
    AccountResult<std::optional<AccountDirectory>> read() const;

    /// Only writes over what the caller has seen: when another has changed the accounts since, the answer is `stale`.
    AccountResult<void> write(const AccountDirectory& accounts, const std::optional<AccountDirectory>& seen) const;

private:
    QString m_folder;
};
