#pragma once

#include "platform/Files.h"

#include <chrono>

/// Takes a lock that others hold only for a while, or tells that it is `busy` after so long. The thread waits, so it
/// isn't the one of the window.
FileResult<FileLock> waitForLock(const QString& path, std::chrono::milliseconds patience);
