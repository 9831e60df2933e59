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
    return size.width() <= (format == "jpeg" ? 2 : 1) * mostPixels / size.height();
}

/// Qt paints in grey what is missing of a photo whose download broke off.
bool isWholeJpeg(QByteArrayView file)
{
    const auto byte = [&](qsizetype at) { return at < file.size() ? uchar(file[at]) : 0; };
    qsizetype at = 2;
    while ((at = file.indexOf('\xff', at)) >= 0) {
        const int marker = byte(at + 1);
        if (marker == 0xd9)
            return true;
        const bool alone = marker <= 0x01 || marker == 0xff || (marker >= 0xd0 && marker <= 0xd7);
        at += alone ? 1 : 2 + (byte(at + 2) << 8 | byte(at + 3));
    }
    return false;
}

/// A photo in HEIC. Its first box names the kinds that it can be read as. Pictures in AVIF are built alike.
bool isHeic(QByteArrayView file)
{
    const QByteArrayView kinds = file.sliced(0, std::min<qsizetype>(file.size(), 64));
    return kinds.sliced(std::min<qsizetype>(kinds.size(), 4)).startsWith("ftyp")
           && (kinds.contains("heic") || kinds.contains("heix") || kinds.contains("mif1")) && !kinds.contains("avif");
}

FileResult<QImage> decoded(const QByteArray& bytes, int longestSide)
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
        return tl::unexpected(isHeic(bytes) ? FileProblem::foreign : FileProblem::damaged);
    const QSize size = reader.size();
    if (size.isEmpty() || (format == "jpeg" && !isWholeJpeg(bytes)))
        return tl::unexpected(FileProblem::damaged);
    if (!isAffordable(format, size))
        return tl::unexpected(FileProblem::tooLarge);
    const bool larger = std::max(size.width(), size.height()) > longestSide;
    const bool scales = larger && format == "jpeg"; // as it is read
    if (scales)
        reader.setScaledSize(size.scaled(longestSide, longestSide, Qt::KeepAspectRatio).expandedTo({1, 1}));
    const QImage picture = withoutPalette(reader.read());
    if (picture.isNull())
        return tl::unexpected(FileProblem::damaged);
    return larger && !scales ? picture.scaled(longestSide, longestSide, Qt::KeepAspectRatio, Qt::SmoothTransformation)
                             : picture;
}

} // namespace

FileResult<QImage> readChosenPicture(const QString& file, int longestSide)
{
    const auto decode = [longestSide](const QByteArray& bytes) { return decoded(bytes, longestSide); };
    if (!file.startsWith(u':'))
        return readWhileItComes(file, largestFile).and_then(decode);
    QFile own(file); // of the program itself
    return own.open(QIODevice::ReadOnly) ? decode(own.readAll()) : tl::unexpected(FileProblem::missing);
}

QImage readPicture(const QString& file, int longestSide)
{
    return readChosenPicture(file, longestSide).value_or(QImage());
}

QImage readPicture(const QByteArray& bytes, int longestSide) { return decoded(bytes, longestSide).value_or(QImage()); }
