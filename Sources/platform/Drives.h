#pragma once

#include <QString>

/// Whether the drive is gone on which this path has lain: a home on the network or an encrypted one may leave a folder
/// that can be written to, and what came into that would be hidden as soon as the drive is back. Whoever asks for the
/// first time, as every read and write does (Files.h), has the drive remembered by that.
bool isAway(const QString& path);
