#pragma once

#include <QPainterPath>
#include <QPointF>
#include <QRectF>

#include <vector>

/// The closed border of a surface as points around it, from which borders further out and further in follow.
class VelariOutline
{
public:
    /// Corners are as round as fits: a radius beyond half the shorter side gives a capsule or a circle.
    static VelariOutline rounded(const QRectF& frame, double radius);
    /// The first closed curve of a path. It may bulge, but not cross itself.
    static VelariOutline of(const QPainterPath& path);

    /// The same outline with a point at least every so many pixels, for colours that change along it.
    VelariOutline finer(double spacing) const;

    size_t size() const { return m_points.size(); }
    /// A point of the border that lies this deep inside the outline; a negative depth lies outside.
    QPointF at(size_t index, double depth) const;
    /// The direction that leads straight out of the outline there.
    QPointF outward(size_t index) const { return m_points[index].outward; }
    /// How deep borders inside it keep its form.
    double depth() const { return m_depth; }
    QRectF frame() const { return m_frame; }

private:
    struct Point {
        QPointF at, outward;
    };

    std::vector<Point> m_points;
    QRectF m_frame;
    double m_depth = 0;
};
