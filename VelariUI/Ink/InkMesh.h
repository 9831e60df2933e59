#pragma once

#include "VelariUI/Surfaces/SurfaceMesh.h"

#include <QSGGeometry>

#include <functional>
#include <memory>
#include <vector>

/// How a line is drawn. Its corners are round.
struct InkPen {
    double width = 1;
    Shade shade;
    bool roundEnds = true;
    std::vector<double> dashes = {}; ///< lengths of dash, gap, dash and so on; none for a line without gaps
};

/// Discs and lines with smooth edges. InkLayer shows them.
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

    struct Vertex {
        float x, y;                  ///< from the origin of the mesh
        float along, across, radius; ///< place in the stroke, from its middle line, and how far the stroke reaches
        float clearance;
        quint8 red, green, blue, opacity;
    };

    /// Numbers are kept relative to the origin, so that they stay precise anywhere in a large drawing.
    explicit InkMesh(QPointF origin, Clearance clearance = nullptr)
        : m_origin(origin), m_clearance(std::move(clearance))
    {
    }

    void disc(QPointF center, double radius, const Shade& shade);
    void line(const std::vector<QPointF>& points, const InkPen& pen);
    /// A line with round ends that changes its width and colour on the way.
    void stroke(const std::vector<Point>& points) { stroke(points, true); }

    QPointF origin() const { return m_origin; }
    bool isEmpty() const { return m_indices.empty(); }
    /// Triangles: three indices into the vertices each.
    const std::vector<Vertex>& vertices() const { return m_vertices; }
    const std::vector<quint32>& indices() const { return m_indices; }
    /// What the ink may cover, in the drawing.
    QRectF bounds() const;
    std::unique_ptr<QSGGeometry> geometry() const;

private:
    static constexpr double unhidden = 1000;

    void plainLine(const std::vector<QPointF>& points, const InkPen& pen);
    void stroke(const std::vector<Point>& points, bool roundEnds);
    /// Adds both sides of the stroke at a point. Beyond its ends, `along` says how far. `room` is how far from a
    /// straight end it lies.
    void section(const Point& point, QPointF direction, double along, double room = unhidden);
    void joinLastSections();

    QPointF m_origin;
    Clearance m_clearance;
    std::vector<Vertex> m_vertices;
    std::vector<quint32> m_indices;
};
