#pragma once

#include "offline/OfflineProblem.h"

/// The sealed file at a path. What is no file of its own, such as a link, is no sound one.
OfflineResult<QByteArray> readSealed(const QString& path);

/// Puts a file into the place of an older one, or makes it with its folder.
OfflineResult<void> writeSealed(const QString& path, const QByteArray& sealed);

/// Removes a file, if it is there.
OfflineResult<void> removeSealed(const QString& path);
