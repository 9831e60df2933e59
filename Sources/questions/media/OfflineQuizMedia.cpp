/*
 * Checks the files of a package against the names asked for and decodes its pictures, with
 * invalidPackage as the answer to every failure.
 */
#include "questions/media/OfflineQuizMedia.h"

#include "platform/Png.h"

tl::expected<void, OfflineQuizError> OfflineQuizMedia::check(const std::map<QString, QByteArray>& media,
                                                             const QSet<QString>& expected)
{
    const auto invalid = tl::unexpected(OfflineQuizError::invalidPackage);
    // Names can't repeat on either side, so equal counts and only expected names mean that none is
    // missing.
    if (media.size() > fileLimit || media.size() != std::size_t(expected.size()))
        return invalid;
    qint64 room = maxBytes;
    for (const auto& [name, bytes] : media) {
        // Measured against the room that is left: files of exactly maxBytes together still pass.
        if (!expected.contains(name) || bytes.isEmpty() || bytes.size() > room || digest(bytes) != name)
            return invalid;
        room -= bytes.size();
    }
    return {};
}

tl::expected<QImage, OfflineQuizError> OfflineQuizMedia::image(const QByteArray& png)
{
    const auto picture = pictureOfForeignPng(png);
    if (!picture)
        return tl::unexpected(OfflineQuizError::invalidPackage);
    return *picture;
}
