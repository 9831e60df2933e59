#pragma once

#include "questions/visual/QuizAsset.h"

#include <stop_token>

/// What keeps pictures from being told apart.
enum class PictureFault {
    unreadable, ///< one is damaged or missing
    repeated,   ///< two are equal
};

/// The first fault there is. Comparing pictures takes a while; when it was asked to stop, the answer means nothing.
std::optional<PictureFault> pictureFault(const QList<QuizAsset>& assets, const std::stop_token& stopped);
