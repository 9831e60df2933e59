#pragma once

#include "VelariUI/Pictures/PictureNode.h"
#include "VelariUI/Surfaces/Outline.h"
#include "VelariUI/Surfaces/Triangle.h"

#include <QColor>
#include <QVector4D>

#include <functional>

/// Premultiplied red, green, blue and opacity from 0 to 1, so that layers add up.
using Shade = QVector4D;

inline Shade shade(const QColor& color, double opacity = 1)
{
    const float alpha = float(color.alphaF() * opacity);
    return {color.redF() * alpha, color.greenF() * alpha, color.blueF() * alpha, alpha};
}

inline Shade over(const Shade& above, const Shade& below) { return above + below * (1 - above.w()); }

inline Shade mixed(const Shade& from, const Shade& to, double amount) { return from + (to - from) * float(amount); }

/// A place on or beside a surface, for which a colour is asked.
struct SurfacePlace {
    QPointF at;      ///< in pixels of the item
    QPointF outward; ///< direction to the nearest border
    double depth;    ///< distance inside the border; negative outside
    QPointF portion; ///< from (0, 0) in the top left corner of the surface to (1, 1) in the bottom right one

    /// How far on the way from the top left corner to the bottom right one: the run of the design's gradients.
    double along() const { return (portion.x() + portion.y()) / 2; }
    /// How much of a blurred copy of the surface, moved by an offset, lies here. Its edge fades over `softness` radii
    /// to either side.
    static constexpr double softness = 2;
    double blurred(double radius, QPointF offset) const;
};

/// Triangles with a colour at each corner, of which glass surfaces are made. Their edges are smooth at any zoom.
class SurfaceMesh
{
public:
    using Painter = std::function<Shade(const SurfacePlace&)>;

    /// Fills the outline, and so far around it as `reach` says, in the colours of two painters that meet at the border.
    void surface(const VelariOutline& outline, double reach, const Painter& outside, const Painter& inside);
    /// Lays colours over the whole inside that change from place to place.
    void wash(const VelariOutline& outline, const Painter& painter);
    /// Lines the outline on its inside.
    void border(const VelariOutline& outline, double width, const Painter& painter);

    bool isEmpty() const { return m_indices.empty(); }
    /// A picture of all that was painted.
    PictureSource picture() const;

private:
    struct Vertex {
        float x, y;
        float featherX, featherY; ///< moves the corner by screen pixels, whatever the zoom
        quint8 red, green, blue, opacity;

        Corner<4> onScreen(float pixels) const;
    };

    /// Adds the corners of a border at a depth, moved outward by screen pixels.
    void ring(const VelariOutline& outline, double depth, double feather, const Painter& painter);
    void joinLastRings(size_t size);
    void fillLastRing(const VelariOutline& outline, const Painter& painter);
    void add(const SurfacePlace& place, QPointF feather, const Painter& painter);
    PictureSource::Painted painted(float pixels) const;

    std::vector<Vertex> m_vertices;
    std::vector<quint16> m_indices;
};
