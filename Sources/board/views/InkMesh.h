#pragma once

#include "VelariUI/Surfaces/SurfaceMesh.h"

#include <QSGGeometry>

#include <functional>
#include <memory>
#include <vector>

/// Discs and lines with smooth edges, drawn on the board, for InkMaterial.
class InkMesh
{
public:
    /// How far a place lies outside of everything that hides ink; negative where it is hidden.
    using Clearance = std::function<double(QPointF)>;

    /// A place that a stroke runs through.
    struct Point {
        QPointF at;
        double radius; ///< half the width of the stroke here
        Shade shade;
    };

    /// Numbers are kept relative to the origin, so that they stay precise anywhere on the board.
    explicit InkMesh(QPointF origin, Clearance clearance = nullptr)
        : m_origin(origin), m_clearance(std::move(clearance))
    {
    }

    void disc(QPointF center, double radius, const Shade& shade);
    /// A line with round ends.
    void line(const std::vector<QPointF>& points, double width, const Shade& shade);
    /// A line that changes its width and colour on the way.
    void stroke(const std::vector<Point>& points);

    QPointF origin() const { return m_origin; }
    bool isEmpty() const { return m_indices.empty(); }
    std::unique_ptr<QSGGeometry> geometry() const;

private:
    struct Color {
        quint8 red, green, blue, opacity;
    };
    struct Vertex {
        float x, y;
        float along, across, radius; ///< place in the stroke, from its middle line, and how far the stroke reaches
        float clearance;
        Color color;
    };

    /// Adds both sides of the stroke at a point. Beyond its ends, `along` says how far.
    void section(const Point& point, QPointF direction, double along);
    void joinLastSections();

    QPointF m_origin;
    Clearance m_clearance;
    std::vector<Vertex> m_vertices;
    std::vector<quint32> m_indices;
};
