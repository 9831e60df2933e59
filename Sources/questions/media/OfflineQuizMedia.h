#pragma once

#include "platform/Digest.h"
#include "questions/media/OfflineQuizError.h"

#include <QByteArray>
#include <QImage>
#include <QSet>

#include <map>

#include <tl/expected.hpp>

/// What holds for the media of offline copies and practice packages.
struct OfflineQuizMedia {
    static constexpr qint64 maxBytes = 63 * 1024 * 1024; ///< of all media of a package together
    static constexpr std::size_t fileLimit = 1024;

    /// The media of an assignment go by their digests.
    static QString digest(const QByteArray& bytes) { return sha256Text(bytes); }
    static bool isDigest(const QString& text) { return isSha256Text(text); }

    /// Whether these are the very files that were asked for, whole, and not too many.
    static tl::expected<void, OfflineQuizError> check(const std::map<QString, QByteArray>& media,
                                                      const QSet<QString>& expected);
    static tl::expected<QImage, OfflineQuizError> image(const QByteArray& png);
};
