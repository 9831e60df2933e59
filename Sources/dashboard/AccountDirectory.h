#pragma once

#include "platform/RecordTypes.h"

/// One of those who use the studio on this computer.
struct LocalAccount {
    Q_GADGET
    Q_PROPERTY(QUuid id MEMBER id)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(bool archived MEMBER archived)

public:
    /// The account that was there before there were several. It can't be removed.
    static constexpr QUuid original{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1};

    QUuid id;
    QString name;
    bool archived = false; ///< still listed, but can't be used

    friend bool operator==(const LocalAccount& a, const LocalAccount& b) { return records::same(a, b); }
    static const records::Description<LocalAccount>& description();
};

/// All accounts, and which one is in use.
struct AccountDirectory {
    enum class Problem {
        invalid,     ///< a name that is none
        duplicate,   ///< two of the same name
        unavailable, ///< no directory that the studio could use
        stale,       ///< another has changed it since
        busy         ///< another is writing it
    };

    static constexpr int newest = 1;
    int version = newest;
    QUuid active = LocalAccount::original;
    QList<LocalAccount> users; ///< in the order in which they were made

    /// The first thing that is wrong with it.
    std::optional<Problem> problem() const;

    friend bool operator==(const AccountDirectory& a, const AccountDirectory& b) { return records::same(a, b); }
    static const records::Description<AccountDirectory>& description();
};

/// The German sentence that tells a user about it.
QString sentence(AccountDirectory::Problem problem);
