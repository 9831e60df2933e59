/*
 * Paints a blurred shape by drawing it into a small picture, halving and doubling that with smooth
 * scaling, and stretching the result over the painter's window.
 */
#include "VelariUI/Pictures/SoftShape.h"

#include <QPainter>

#include <cmath>

void paintSoftly(QPainter& painter, const QPainterPath& shape, const QColor& color, double radius)
{
    const double pixels = std::sqrt(std::abs(painter.transform().determinant())); // in one of its measures
    // Device pixels for one pixel of the small picture: a radius of 10 at a scale of 2 gives 16.
    // The lower limit of 1 keeps a tiny radius from making the picture larger than the window.
    const double reduction = std::max(0.8 * radius * pixels, 1.0);
    const QRect window = painter.window();
    QImage small((QSizeF(window.size()) / reduction).toSize() + QSize(1, 1), QImage::Format_ARGB32_Premultiplied);
    small.fill(Qt::transparent);
    QPainter shadow(&small);
    shadow.setRenderHint(QPainter::Antialiasing);
    shadow.scale(1 / reduction, 1 / reduction);
    // Combined with the reduction, not replacing it: the shape goes through the painter's
    // transform first and is then reduced.
    shadow.setTransform(painter.transform(), true);
    shadow.fillPath(shape, color);
    shadow.end();

    const QImage blurred = small.scaled(small.size() / 2, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
                               .scaled(small.size() * 2, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
    painter.save();
    // The painter's transform is already in the small picture and would otherwise count twice.
    painter.resetTransform();
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.drawImage(QRectF({}, QSizeF(small.size()) * reduction), blurred);
    painter.restore();
}
