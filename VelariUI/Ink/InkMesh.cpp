/*
 * Turns discs and lines into triangles that are somewhat larger than the ink. A stroke is a row of
 * sections, each a pair of vertices across it, and neighbours are joined by two triangles. The
 * vertices carry their distances from the middle, the radius and the clearance, from which the
 * painter finds the edge at each pixel. Sections are joined as they are appended, so their order
 * is the shape of the stroke.
 */
#include "VelariUI/Ink/InkMesh.h"

#include "platform/Plane.h"

#include <cmath>
#include <cstring>

using plane::unit;

namespace {

constexpr double fringe = 1.2; // room for the soft edge, in points of the drawing: half a pixel at the smallest zoom

/// The directions in which a stroke passes a corner: one, or several that turn around a sharp one.
std::vector<QPointF> turn(QPointF before, QPointF after)
{
    constexpr double gentle = 0.6; // radians
    const double angle = std::atan2(plane::cross(before, after), plane::dot(before, after));
    // Halfway between both directions one section is enough for a gentle corner: it narrows the
    // stroke to cos(angle / 2), 0.955 at 0.6 radians, but 0.707 at a right angle. A start or an
    // end has only one direction, and the sum is just that.
    if (before.isNull() || after.isNull() || std::abs(angle) < gentle)
        return {unit(before + after)};
    std::vector<QPointF> directions;
    // A right angle gives ceil(1.571 / 0.6) = 3 steps, so four directions: 0, 30, 60 and 90
    // degrees.
    const int steps = int(std::ceil(std::abs(angle) / gentle));
    for (int step = 0; step <= steps; ++step) {
        const double part = angle * step / steps, x = std::cos(part), y = std::sin(part);
        directions.emplace_back(x * before.x() - y * before.y(), y * before.x() + x * before.y());
    }
    return directions;
}

std::vector<std::vector<QPointF>> dashed(const std::vector<QPointF>& line, const std::vector<double>& dashes)
{
    std::vector<std::vector<QPointF>> found;
    std::size_t next = 0; // in the pattern; even ones are drawn
    bool drawing = false;
    // Nothing is left at first, so the loop begins the first dash at once. Dashes {3, 2} on a line
    // of 10 give 0 to 3 and 5 to 8. What is left at a point is carried into the next segment, so
    // the pattern runs on around corners.
    double left = 0; // of the dash or gap that the line is in
    for (std::size_t i = 1; i < line.size(); ++i) {
        const double length = plane::distance(line[i], line[i - 1]);
        double way = 0;
        while (way + left < length) {
            way += left;
            const QPointF at = line[i - 1] + way / length * (line[i] - line[i - 1]);
            if (drawing)
                found.back().push_back(at);
            drawing = next % 2 == 0;
            // Without a least length, a pattern of zeros would never get the loop to the end of
            // the segment.
            left = std::max(dashes[next], 0.01);
            next = (next + 1) % dashes.size();
            if (drawing)
                found.push_back({at});
        }
        left -= length - way;
        if (drawing)
            found.back().push_back(line[i]);
    }
    return found;
}

} // namespace

void InkMesh::disc(QPointF center, double radius, const Shade& shade)
{
    // Two sections make a square around the circle, 8.4 wide for a radius of 3. The distances in
    // its vertices make it round.
    const Point point{center, radius, shade};
    section(point, {1, 0}, -radius - fringe);
    section(point, {1, 0}, radius + fringe);
    joinLastSections();
}

void InkMesh::line(const std::vector<QPointF>& points, const InkPen& pen)
{
    if (pen.dashes.empty())
        return plainLine(points, pen);
    for (const auto& dash : dashed(points, pen.dashes))
        plainLine(dash, pen);
}

void InkMesh::plainLine(const std::vector<QPointF>& points, const InkPen& pen)
{
    std::vector<Point> stroked;
    stroked.reserve(points.size());
    for (const QPointF point : points)
        stroked.push_back({point, pen.width / 2, pen.shade});
    // Room is interpolated between sections. A line of 10 with only its two ends would have room 0
    // all along; with the middle it has 0, 5, 0.
    if (!pen.roundEnds && points.size() == 2) // where straight ends are near on both sides, the middle lies apart
        stroked.insert(stroked.begin() + 1, {(points[0] + points[1]) / 2, pen.width / 2, pen.shade});
    stroke(stroked, pen.roundEnds);
}

void InkMesh::stroke(const std::vector<Point>& points, bool roundEnds)
{
    if (points.empty())
        return;
    const std::size_t last = points.size() - 1;
    std::vector<double> way(points.size(), 0); // from the start
    for (std::size_t i = 1; i <= last; ++i)
        way[i] = way[i - 1] + QLineF(points[i - 1].at, points[i].at).length();
    const auto room = [&](std::size_t i) { return roundEnds ? unhidden : std::min(way[i], way[last] - way[i]); };
    const auto direction = [&](std::size_t from) {
        return from < last ? unit(points[from + 1].at - points[from].at) : QPointF();
    };
    // Takes at least four points, a triangle that comes back to its start.
    const bool closed = roundEnds && last > 2 && points[0].at == points[last].at; // its ends meet
    const auto end = [&](std::size_t i, QPointF ahead, double side) {
        // The section lies beyond the point, so there is space for a round end. For a straight one
        // the room falls from 0 at the point to -beyond here, which hides the ink past it.
        const double beyond = points[i].radius + fringe;
        section(points[i], ahead.isNull() ? QPointF(1, 0) : ahead, side * beyond, roundEnds ? unhidden : -beyond);
    };
    if (!closed)
        end(0, direction(0), -1);
    const std::size_t first = m_vertices.size();
    for (std::size_t i = 0; i <= last; ++i) {
        // On a closed line the first and last point both turn from the last segment into the
        // first, so their sections coincide and leave no gap.
        const QPointF before = i > 0 ? direction(i - 1) : closed ? direction(last - 1) : QPointF();
        for (const QPointF ahead : turn(before, i == last && closed ? direction(0) : direction(i))) {
            section(points[i], ahead.isNull() ? QPointF(1, 0) : ahead, 0, room(i));
            // The first section of a closed line has no partner yet: joining it would tie it to
            // whatever was drawn before.
            if (!closed || m_vertices.size() > first + 2)
                joinLastSections();
        }
    }
    if (!closed) {
        end(last, last > 0 ? direction(last - 1) : QPointF(), 1);
        joinLastSections();
    }
}

void InkMesh::section(const Point& point, QPointF direction, double along, double room)
{
    const auto byte = [](float part) { return quint8(part * 255 + 0.5F); };
    const Shade& shade = point.shade;
    const QPointF side(-direction.y(), direction.x());
    const double reach = point.radius + fringe;
    // The negative side comes first, and joinLastSections() counts on that.
    for (const double across : {-reach, reach}) {
        const QPointF at = point.at + along * direction + across * side, place = at - m_origin;
        // The clearance is asked for at the place in the drawing, while the vertex is stored
        // relative to the mesh's origin.
        m_vertices.push_back({float(place.x()), float(place.y()), float(along), float(across), float(point.radius),
                              float(m_clearance ? std::min(m_clearance(at), room) : room), byte(shade.x()),
                              byte(shade.y()), byte(shade.z()), byte(shade.w())});
    }
}

void InkMesh::joinLastSections()
{
    const quint32 next = quint32(m_vertices.size()) - 2, before = next - 2;
    // With six vertices next is 4 and before is 2, which gives the triangles 2, 3, 4 and 4, 3, 5.
    // At least two sections must be there.
    m_indices.insert(m_indices.end(), {before, before + 1, next, next, before + 1, next + 1});
}

QRectF InkMesh::bounds() const
{
    if (m_vertices.empty())
        return {};
    const auto [left, right] =
        std::minmax_element(m_vertices.begin(), m_vertices.end(), [](auto& a, auto& b) { return a.x < b.x; });
    const auto [top, bottom] =
        std::minmax_element(m_vertices.begin(), m_vertices.end(), [](auto& a, auto& b) { return a.y < b.y; });
    // Includes the fringe, so it is larger than the ink that is seen.
    return QRectF(QPointF(left->x, top->y), QPointF(right->x, bottom->y)).translated(m_origin);
}

std::unique_ptr<QSGGeometry> InkMesh::geometry() const
{
    using Attribute = QSGGeometry::Attribute;
    // Follows the fields of a vertex in their order: two floats, three, one, then four bytes of
    // colour.
    static const Attribute attributes[] = {
        Attribute::createWithAttributeType(0, 2, QSGGeometry::FloatType, QSGGeometry::PositionAttribute),
        Attribute::createWithAttributeType(1, 3, QSGGeometry::FloatType, QSGGeometry::UnknownAttribute),
        Attribute::createWithAttributeType(2, 1, QSGGeometry::FloatType, QSGGeometry::UnknownAttribute),
        Attribute::createWithAttributeType(3, 4, QSGGeometry::UnsignedByteType, QSGGeometry::ColorAttribute),
    };
    // Static because the geometry keeps a reference to it.
    static const QSGGeometry::AttributeSet set{4, sizeof(Vertex), attributes};
    auto geometry =
        std::make_unique<QSGGeometry>(set, int(m_vertices.size()), int(m_indices.size()), QSGGeometry::UnsignedIntType);
    // Qt would otherwise take the indices for a strip.
    geometry->setDrawingMode(QSGGeometry::DrawTriangles);
    std::memcpy(geometry->vertexData(), m_vertices.data(), m_vertices.size() * sizeof(Vertex));
    std::memcpy(geometry->indexData(), m_indices.data(), m_indices.size() * sizeof(quint32));
    return geometry;
}
