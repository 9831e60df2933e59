#pragma once

#include <QColor>
#include <QImage>

/// A small picture of one colour.
inline QImage picture(QColor color)
{
    QImage image(8, 6, QImage::Format_ARGB32);
    image.fill(color);
    return image;
}
