#include "VelariUI/Symbols/SymbolImage.h"

#include <QFile>
#include <QHash>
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

/// Reading a picture takes longer than colouring it, and the same few are drawn again and again.
QImage knownShape(const QString& symbol, int pixels)
{
    static QMutex mutex;
    static QHash<std::pair<QString, int>, QImage> shapes;
    const QMutexLocker lock(&mutex);
    QImage& known = shapes[{symbol, pixels}];
    if (known.isNull())
        known = shape(symbol, pixels);
    return known;
}

} // namespace

QImage symbolImage(const QString& symbol, const QColor& color, int pixels)
{
    QImage image = knownShape(symbol, pixels);
    QPainter painter(&image);
    painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
    painter.fillRect(image.rect(), color);
    return image;
}
