/*
 * Builds discs and strokes into one list of triangles for the scene graph. A shape is laid down as
 * cross sections of two vertices, one on either side of its middle line, and each section after a
 * shape's first is joined to the one before it. The vertices carry their place in the stroke, so a
 * round end takes just one more section. geometry() copies all that has been gathered.
 */
#include "board/views/InkMesh.h"

#include <cmath>
#include <cstring>

namespace {

constexpr double fringe = 1.2; // room for the soft edge, in points of the board: half a pixel at the smallest zoom

QPointF unit(QPointF v)
{
    const double length = std::hypot(v.x(), v.y());
    // Points that coincide have no direction, so (1, 0) stands in. A stroke of a single point
    // relies on this.
    return length > 0 ? v / length : QPointF(1, 0);
}

} // namespace

void InkMesh::disc(QPointF center, double radius, const Shade& shade)
{
    const Point point{center, radius, shade};
    section(point, {1, 0}, -radius - fringe);
    section(point, {1, 0}, radius + fringe);
    joinLastSections();
}

void InkMesh::line(const std::vector<QPointF>& points, double width, const Shade& shade)
{
    std::vector<Point> stroked;
    stroked.reserve(points.size());
    for (const QPointF point : points)
        stroked.push_back({point, width / 2, shade});
    stroke(stroked);
}

void InkMesh::stroke(const std::vector<Point>& points)
{
    if (points.empty())
        return;
    const std::size_t last = points.size() - 1;
    // Both neighbours count, so the parts that meet at a bend share one section: at (10, 0)
    // between (0, 0) and (10, 10) it gives about (0.71, 0.71).
    const auto direction = [&](std::size_t i) {
        return unit(points[std::min(i + 1, last)].at - points[i > 0 ? i - 1 : 0].at);
    };
    section(points[0], direction(0), -points[0].radius - fringe);
    for (std::size_t i = 0; i <= last; ++i) {
        section(points[i], direction(i), 0);
        joinLastSections();
    }
    section(points[last], direction(last), points[last].radius + fringe);
    joinLastSections();
}

void InkMesh::section(const Point& point, QPointF direction, double along)
{
    // Rounds to the nearest step, 0.5 to 128. Parts have to lie between 0 and 1 to fit a byte.
    const auto byte = [](float part) { return quint8(part * 255 + 0.5F); };
    const Shade& shade = point.shade;
    const Color color{byte(shade.x()), byte(shade.y()), byte(shade.z()), byte(shade.w())};
    const QPointF side(-direction.y(), direction.x());
    const double reach = point.radius + fringe;
    for (const double across : {-reach, reach}) {
        const QPointF at = point.at + along * direction + across * side, place = at - m_origin;
        m_vertices.push_back({float(place.x()), float(place.y()), float(along), float(across), float(point.radius),
                              m_clearance ? float(m_clearance(at)) : 1000.0F, color});
    }
}

void InkMesh::joinLastSections()
{
    // Needs two sections. With four vertices, next is 2 and before is 0, which gives the triangles
    // 0 1 2 and 2 1 3.
    const quint32 next = quint32(m_vertices.size()) - 2, before = next - 2;
    m_indices.insert(m_indices.end(), {before, before + 1, next, next, before + 1, next + 1});
}

std::unique_ptr<QSGGeometry> InkMesh::geometry() const
{
    using Attribute = QSGGeometry::Attribute;
    // Order and types must match Vertex. Both are static because the geometry keeps referring to
    // them.
    static const Attribute attributes[] = {
        Attribute::createWithAttributeType(0, 2, QSGGeometry::FloatType, QSGGeometry::PositionAttribute),
        Attribute::createWithAttributeType(1, 3, QSGGeometry::FloatType, QSGGeometry::UnknownAttribute),
        Attribute::createWithAttributeType(2, 1, QSGGeometry::FloatType, QSGGeometry::UnknownAttribute),
        Attribute::createWithAttributeType(3, 4, QSGGeometry::UnsignedByteType, QSGGeometry::ColorAttribute),
    };
    static const QSGGeometry::AttributeSet set{4, sizeof(Vertex), attributes};
    auto geometry =
        std::make_unique<QSGGeometry>(set, int(m_vertices.size()), int(m_indices.size()), QSGGeometry::UnsignedIntType);
    geometry->setDrawingMode(QSGGeometry::DrawTriangles);
    std::memcpy(geometry->vertexData(), m_vertices.data(), m_vertices.size() * sizeof(Vertex));
    std::memcpy(geometry->indexData(), m_indices.data(), m_indices.size() * sizeof(quint32));
    return geometry;
}
