#pragma once

#include "offline/OfflineProblem.h"

/// One quiz that a learner keeps on this computer.
struct OfflineQuizID {
    QUuid account;
    QUuid project;
    quint64 revision = 0; ///< of the project

    /// Ties the sealed file to this copy.
    QByteArray context() const;

    friend bool operator==(const OfflineQuizID&, const OfflineQuizID&) = default;
    friend bool operator<(const OfflineQuizID& a, const OfflineQuizID& b)
    {
        return std::tie(a.account, a.project, a.revision) < std::tie(b.account, b.project, b.revision);
    }
    static const records::Description<OfflineQuizID>& description();
};

/// What such a copy holds, and a practice package too.
struct OfflineQuizContent {
    using Files = std::map<QString, QByteArray>; ///< bytes under their file name

    QByteArray document; ///< of the project, without its media
    Files media;

    OfflineResult<void> validate(const OfflineQuizID& copy) const;

    friend bool operator==(const OfflineQuizContent&, const OfflineQuizContent&) = default;
    static const records::Description<OfflineQuizContent>& description();
};
