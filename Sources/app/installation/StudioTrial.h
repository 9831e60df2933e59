#pragma once

#include "app/installation/InstallProblem.h"

#include <stop_token>

/// Starts a version of the studio once from where it lies, and refuses one that doesn't come to its first page: no
/// signature tells whether this computer has the libraries that it was built with.
///
/// It is started with `trialArgument` and ends by itself. It gets an empty home and no display, so it neither sees nor
/// disturbs the user and the studio that runs. All that is up to us, not to it: nobody can mend afterwards what an
/// installed studio asks of a newer one.
InstallResult<void> tryStart(const QString& bundle, std::stop_token stopped = {});

inline const QString trialArgument = QStringLiteral("--trial");
inline constexpr int longestStart = 60'000; ///< in milliseconds: a slow computer may be busy too
