/*
 * Turns a symbol's name into a coloured square image. The SVG is drawn without regard to colour at
 * a larger size, kept in a cache, made smaller for each request and only then coloured, so one
 * kept shape serves many sizes and every colour.
 */
#include "VelariUI/Symbols/SymbolImage.h"

#include <QCache>
#include <QFile>
#include <QMutex>
#include <QPainter>
#include <QSvgRenderer>

namespace {

QString picturePath(const QString& symbol)
{
    const QString path = QStringLiteral(":/VelariUI/symbols/") + symbol;
    return QFile::exists(path) ? path : QStringLiteral(":/VelariUI/symbols/rectangle.dashed");
}

QImage shape(const QString& symbol, int pixels)
{
    QImage image(pixels, pixels, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    QSvgRenderer(picturePath(symbol)).render(&painter, image.rect());
    return image;
}

/// Reading a picture takes longer than making it smaller, and the same few are drawn again and again, in a view that is
/// zoomed in ever other sizes.
QImage knownShape(const QString& symbol, int pixels)
{
    // The smallest power of two from 64 on that is at least twice the size asked for: 20 pixels
    // come from 64, 40 from 128.
    int large = 64;
    while (large < 2 * pixels)
        large *= 2;
    static QMutex mutex;
    static QCache<std::pair<QString, int>, QImage> shapes(4'000'000); // bytes
    // Held until the return, so that no other caller can push out the known image while it is
    // being scaled.
    const QMutexLocker lock(&mutex);
    const std::pair key(symbol, large);
    if (const QImage* known = shapes.object(key))
        return known->scaled(pixels, pixels, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    const QImage drawn = shape(symbol, large);
    // The cache owns the copy and may delete it at once: a side of 1024 needs 4,194,304 bytes,
    // more than fit. The result is therefore scaled from the local image.
    shapes.insert(key, new QImage(drawn), drawn.sizeInBytes());
    return drawn.scaled(pixels, pixels, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
}

} // namespace

QImage symbolImage(const QString& symbol, const QColor& color, int pixels)
{
    QImage image = knownShape(symbol, pixels);
    QPainter painter(&image);
    // Keeps the shape's alpha and replaces its colour.
    painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
    painter.fillRect(image.rect(), color);
    return image;
}

PictureSource symbolPicture(const QString& symbol, const QColor& color, const QRectF& place)
{
    // The height is left out because the picture is a square of the width.
    const auto hash = [&](std::size_t seed) {
        return qHashMulti(seed, symbol, color.rgba64().operator quint64(), place.x(), place.y(), place.width());
    };
    // Captured by value, since the function may run after this call has returned.
    return {{hash(1), hash(2)}, [=](double pixels) -> PictureSource::Painted {
                const int side = std::max(1, int(std::lround(pixels * place.width())));
                return {symbolImage(symbol, color, side), (pixels * place.topLeft()).toPoint()};
            }};
}
