#include "platform/Png.h"

#include <QBuffer>
#include <QColorSpace>
#include <QImageReader>

QByteArray pngOf(const QImage& picture)
{
    // Shares the pixels, but not the texts (the place of a photo, its program) that QImage would write along.
    QImage plain(picture.constBits(), picture.width(), picture.height(), picture.bytesPerLine(), picture.format());
    plain.setColorTable(picture.colorTable());
    plain.setColorSpace(picture.colorSpace());
    QByteArray png;
    QBuffer file(&png);
    file.open(QIODevice::WriteOnly);
    constexpr int quick = 80; // a fifth more bytes than usual, in a quarter of the time
    plain.save(&file, "PNG", quick);
    return png;
}

bool isWholePng(const QByteArray& png)
{
    return png.startsWith("\x89PNG\r\n\x1A\n") && png.lastIndexOf("IEND\xAE\x42\x60\x82") > 0;
}

QSize sizeOfPng(const QByteArray& png)
{
    QBuffer file;
    file.setData(png);
    file.open(QIODevice::ReadOnly);
    return QImageReader(&file, "PNG").size();
}

std::optional<QImage> pictureOfPng(const QByteArray& png)
{
    allowLargePictures();
    QImage picture = withoutPalette(QImage::fromData(png, "PNG"));
    return picture.isNull() ? std::nullopt : std::optional(std::move(picture));
}

QImage withoutPalette(QImage picture)
{
    if (picture.colorCount() > 0)
        picture.convertTo(picture.hasAlphaChannel() ? QImage::Format_ARGB32 : QImage::Format_RGB32);
    return picture;
}

void allowLargePictures()
{
    // The largest that we take have 16 bits a channel.
    static const bool raised = (QImageReader::setAllocationLimit(foreignPixelLimit * 8 / (1024 * 1024)), true);
    Q_UNUSED(raised)
}

std::optional<QImage> pictureOfForeignPng(const QByteArray& png)
{
    const QSize size = sizeOfPng(png);
    const bool animated = png.first(qMax<qsizetype>(png.indexOf("IDAT"), 0)).contains("acTL");
    return withinForeignLimit(size) && !animated ? pictureOfPng(png) : std::nullopt;
}

bool withinForeignLimit(QSize size)
{
    return size.height() > 0 && size.width() > 0 && size.width() <= foreignPixelLimit / size.height();
}
