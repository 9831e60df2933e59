#pragma once

#include <QString>

/// Where a project's folder keeps what was chosen for its cover.
struct CoverFiles {
    explicit CoverFiles(const QString& folder)
        : photo(folder + QStringLiteral("/cover.jpg")),
          presetName(folder + QStringLiteral("/cover.txt")),
          presetMark(folder + QStringLiteral("/preset.selected"))
    {
    }

    QString photo;      ///< the project's own picture
    QString presetName; ///< names one of the studio's covers
    QString presetMark; ///< an empty file; where it lies the studio's cover is shown, not the photo
};
