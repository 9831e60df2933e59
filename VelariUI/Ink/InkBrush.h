#pragma once

#include "VelariUI/Ink/InkMaterial.h"
#include "VelariUI/Ink/InkMesh.h"

#include <QImage>

/// Paints ink without a graphics card as InkMaterial does with one. QPainter would take twenty times as long for a
/// line.
class InkBrush
{
public:
    /// A picture with premultiplied colours, whose top left corner lies at a place of the drawing that is measured in
    /// pixels, of which there are so many in a point.
    InkBrush(QImage& picture, QPointF corner, double pixels) : InkBrush(picture, corner, pixels, picture.rect()) {}
    /// Paints only into this part of the picture.
    InkBrush(QImage& picture, QPointF corner, double pixels, const QRect& part)
        : m_picture(picture), m_corner(corner), m_pixels(pixels), m_part(part)
    {
    }

    void paint(const InkMesh& ink, double widening, double opacity);

private:
    QImage& m_picture;
    QPointF m_corner;
    double m_pixels;
    QRect m_part;
};

/// Takes out of a picture what lies under a cover, measured in its pixels.
void cutOut(QImage& picture, const InkCover& cover);
