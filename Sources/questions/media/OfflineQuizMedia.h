#pragma once

#include <QtGlobal>

/// What holds for the media of offline copies and practice packages.
struct OfflineQuizMedia {
    static constexpr qint64 maxBytes = 63 * 1024 * 1024; ///< of all media of a package together
};
