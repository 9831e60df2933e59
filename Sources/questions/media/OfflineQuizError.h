#pragma once

#include <QString>

/// Why an offline copy or a practice package of a quiz was not made or opened.
enum class OfflineQuizError {
    keyUnavailable,
    invalidDocument, ///< content that may not be sealed
    invalidPackage   ///< bytes that are no sound package
};

QString sentence(OfflineQuizError error);
