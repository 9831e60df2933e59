#include "platform/PictureFile.h"

#include "platform/Files.h"
#include "platform/Png.h"

#include <QBuffer>
#include <QFile>
#include <QImageReader>

#include <array>

namespace {

/// Qt also reads formats that bring in other files by their names.
constexpr std::array<QByteArrayView, 6> formats{"png", "jpeg", "webp", "gif", "bmp", "tiff"};

/// A JPEG is made smaller while it is read; of the others the whole is in memory for a moment.
bool isAffordable(const QByteArray& format, QSize size)
{
    constexpr qint64 mostPixels = 64 << 20;
    return size.height() > 0 && size.width() > 0
           && size.width() <= (format == "jpeg" ? 2 : 1) * mostPixels / size.height();
}

} // namespace

QImage readPicture(const QString& file, int longestSide)
{
    if (file.startsWith(u':')) { // of the program itself
        QFile own(file);
        return own.open(QIODevice::ReadOnly) ? readPicture(own.readAll(), longestSide) : QImage();
    }
    const auto bytes = readWhileItComes(file, largestFile);
    return bytes ? readPicture(*bytes, longestSide) : QImage();
}

QImage readPicture(const QByteArray& bytes, int longestSide)
{
    allowLargePictures();
    QBuffer file;
    file.setData(bytes);
    file.open(QIODevice::ReadOnly);
    QImageReader reader(&file);
    reader.setDecideFormatFromContent(true);
    reader.setAutoTransform(true);
    const QByteArray format = reader.format();
    if (std::find(formats.begin(), formats.end(), format) == formats.end())
        return {};
    const QSize size = reader.size();
    if (!isAffordable(format, size))
        return {};
    if (std::max(size.width(), size.height()) > longestSide)
        reader.setScaledSize(size.scaled(longestSide, longestSide, Qt::KeepAspectRatio).expandedTo({1, 1}));
    return reader.read();
}
