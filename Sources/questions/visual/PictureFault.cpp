#include "questions/visual/PictureFault.h"

#include "platform/Digest.h"

namespace {

/// The same for pictures that look the same. Of their pixels it takes a tenth of the time that writing a PNG would.
QString fingerprint(const QImage& picture)
{
    const QImage pixels = picture.convertToFormat(QImage::Format_RGBA8888);
    const QByteArrayView bytes(pixels.constBits(), pixels.sizeInBytes());
    return QString::number(pixels.width()) + u' ' + sha256Text(bytes);
}

} // namespace

std::optional<PictureFault> pictureFault(const QList<QuizAsset>& assets, const std::stop_token& stopped)
{
    QSet<QString> seen;
    for (const QuizAsset& asset : assets) {
        if (stopped.stop_requested())
            return std::nullopt;
        const QImage& picture = asset.image.picture();
        if (picture.isNull())
            return PictureFault::unreadable;
        const QString print = fingerprint(picture);
        if (seen.contains(print))
            return PictureFault::repeated;
        seen.insert(print);
    }
    return std::nullopt;
}
