#pragma once

#include "offline/OfflineProblem.h"

/// Where the keys come from with which offline copies are sealed: one for each account.
class OfflineQuizKeys
{
public:
    static constexpr qsizetype length = 32; ///< in bytes

    virtual ~OfflineQuizKeys() = default;
    /// An account without a key gets one only where that is wanted. It may take as long as people do to type a
    /// password.
    virtual OfflineResult<QByteArray> key(const QUuid& account, bool create) = 0;
};
