/*
 * Builds surfaces from closed rings of corners: each ring follows the outline at some depth, is
 * joined to the ring before it by triangles, and the innermost is closed by a fan around the
 * centre. Painters give the colour at each corner, and the triangles blend between them. Joining
 * and filling count back from the end of the shared corner list, so rings have to be added in
 * order and with equal size. The finished mesh is drawn in software at the zoom asked for.
 */
#include "VelariUI/Surfaces/SurfaceMesh.h"

#include "SceneCore/smoothstep.h"

#include <QHash>

#include <cmath>

namespace {

/// Borders between which colours run evenly: close together where shadows change fast.
constexpr double outerRings[] = {1, 0.72, 0.5, 0.3, 0.13};
constexpr double innerDepths[] = {1.5, 3.5, 6.5, 10};

constexpr double halfPixel = 0.5; // an edge fades across one pixel of the screen

SurfacePlace placeAt(const VelariOutline& outline, QPointF at, QPointF outward, double depth)
{
    // Divides by the size of the frame, so the outline must have both width and height.
    const QRectF frame = outline.frame();
    return {at, outward, depth, {(at.x() - frame.x()) / frame.width(), (at.y() - frame.y()) / frame.height()}};
}

Shade nothing(const SurfacePlace&) { return {}; }

} // namespace

double SurfacePlace::blurred(double radius, QPointF offset) const
{
    // An offset of (0, 5) puts a place on the bottom border 5 deep in the moved copy, and one on
    // the top border 5 outside it.
    const double moved = depth + QPointF::dotProduct(outward, offset);
    if (radius <= 0)
        return moved > 0;
    // The slope of a Gaussian blur, and quicker to reckon.
    return smoothstep(moved / (2 * softness * radius) + 0.5);
}

void SurfaceMesh::surface(const VelariOutline& outline, double reach, const Painter& outside, const Painter& inside)
{
    if (reach > 0)
        for (const double part : outerRings) {
            // Runs from the far end of the reach inwards. The first ring has nothing of this
            // surface before it to be joined to.
            ring(outline, -part * reach, 0, outside);
            if (part != outerRings[0])
                joinLastRings(outline.size());
        }
    ring(outline, 0, halfPixel, outside);
    if (reach > 0)
        joinLastRings(outline.size());
    // Lies at the same depth as the ring before, but half a screen pixel inwards instead of
    // outwards. The change from the outer to the inner painter thus takes one pixel at any zoom.
    ring(outline, 0, -halfPixel, inside);
    joinLastRings(outline.size());
    for (const double depth : innerDepths) {
        // Deeper rings would lose the form of the outline. With a depth of 5, the rings at 1.5 and
        // 3.5 are laid and the fan does the rest.
        if (depth >= outline.depth())
            break;
        ring(outline, depth, 0, inside);
        joinLastRings(outline.size());
    }
    fillLastRing(outline, inside);
}

void SurfaceMesh::wash(const VelariOutline& outline, const Painter& painter)
{
    constexpr double spacing = 20;
    const VelariOutline border = outline.finer(spacing);
    const QPointF center = outline.frame().center();
    // A frame of 100 by 60 gives 30 / 20, rounded up to 2 rings, at full and at half size. Any
    // frame with an area gets at least one, which the fan needs.
    const int rings = std::ceil(std::min(outline.frame().width(), outline.frame().height()) / 2 / spacing);
    for (int ring = 0; ring < rings; ++ring) {
        const double size = 1 - double(ring) / rings;
        for (size_t i = 0; i < border.size(); ++i) {
            const QPointF at = center + size * (border.at(i, 0) - center);
            // The rings are shrunken copies, not borders at a depth, and the painter is told depth
            // 0 for them: its colours should follow the position.
            add(placeAt(outline, at, border.outward(i), 0), -halfPixel * border.outward(i), painter);
        }
        if (ring > 0)
            joinLastRings(border.size());
    }
    fillLastRing(border, painter);
}

void SurfaceMesh::border(const VelariOutline& outline, double width, const Painter& painter)
{
    ring(outline, 0, halfPixel, nothing);
    if (width > 1.5) {
        ring(outline, 0, -halfPixel, painter);
        joinLastRings(outline.size());
        ring(outline, width, halfPixel, painter);
    } else {
        // A line about as thin as a pixel has no room for two soft edges: it is brightest in its middle.
        const float peak = float(2 * width / (width + 1));
        // Colour rises and falls over width + 1 pixels, so this peak keeps the sum across the line
        // equal to its width: 0.5 gives 2/3, and 2/3 * 1.5 / 2 is 0.5 again. Above a width of 1
        // the peak exceeds 1, and bright parts are clamped when stored.
        ring(outline, width / 2, 0, [&](const SurfacePlace& place) { return painter(place) * peak; });
    }
    joinLastRings(outline.size());
    ring(outline, width, -halfPixel, nothing);
    joinLastRings(outline.size());
}

void SurfaceMesh::ring(const VelariOutline& outline, double depth, double feather, const Painter& painter)
{
    for (size_t i = 0; i < outline.size(); ++i)
        add(placeAt(outline, outline.at(i, depth), outline.outward(i), depth), feather * outline.outward(i), painter);
}

void SurfaceMesh::joinLastRings(size_t size)
{
    // Corner i of one ring faces corner i of the other, and each such pair forms two triangles
    // with the next pair. The last wraps around to corner 0.
    const size_t inner = m_vertices.size() - size, outer = inner - size;
    for (size_t i = 0; i < size; ++i) {
        const size_t next = (i + 1) % size;
        for (const size_t index : {outer + i, outer + next, inner + i, inner + i, outer + next, inner + next})
            m_indices.push_back(quint16(index));
    }
}

void SurfaceMesh::fillLastRing(const VelariOutline& outline, const Painter& painter)
{
    const size_t size = outline.size(), first = m_vertices.size() - size;
    const QPointF center = outline.frame().center();
    // The centre comes right after the ring, so its index is first + size. It has no outward
    // direction, and its depth is half the shorter side.
    add(placeAt(outline, center, {}, std::min(outline.frame().width(), outline.frame().height()) / 2), {}, painter);
    for (size_t i = 0; i < size; ++i)
        for (const size_t index : {first + i, first + (i + 1) % size, first + size})
            m_indices.push_back(quint16(index));
}

void SurfaceMesh::add(const SurfacePlace& place, QPointF feather, const Painter& painter)
{
    const Shade color = painter(place);
    const auto byte = [](float part) { return quint8(std::lround(std::clamp(part, 0.0F, 1.0F) * 255)); };
    m_vertices.push_back({float(place.at.x()), float(place.at.y()), float(feather.x()), float(feather.y()),
                          byte(color.x()), byte(color.y()), byte(color.z()), byte(color.w())});
}

Corner<4> SurfaceMesh::Vertex::onScreen(float pixels) const
{
    return {pixels * x + featherX, pixels * y + featherY, {float(red), float(green), float(blue), float(opacity)}};
}

PictureSource::Painted SurfaceMesh::painted(float pixels) const
{
    QRectF frame;
    for (const Vertex& vertex : m_vertices) {
        const auto corner = vertex.onScreen(pixels);
        // A square of one pixel around each corner leaves a margin, and counts in the union where
        // a bare point would not.
        frame |= QRectF(corner.x - 0.5, corner.y - 0.5, 1, 1);
    }
    const QRect place = frame.toAlignedRect();
    QImage picture(place.size(), QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    const auto corner = [&](quint16 index) {
        auto corner = m_vertices[index].onScreen(pixels);
        corner.x -= float(place.x());
        corner.y -= float(place.y());
        return corner;
    };
    for (std::size_t i = 0; i < m_indices.size(); i += 3)
        fillTriangle<4>(
            {corner(m_indices[i]), corner(m_indices[i + 1]), corner(m_indices[i + 2])}, picture,
            [](QRgb& pixel, const std::array<float, 4>& color) { lay(pixel, color[0], color[1], color[2], color[3]); });
    return {picture, place.topLeft()};
}

PictureSource SurfaceMesh::picture() const
{
    const auto hash = [this](std::size_t seed) {
        // Corners are hashed as raw bytes. That works because four floats and four single bytes
        // leave no padding, whose content would be arbitrary.
        return qHashBits(m_vertices.data(), m_vertices.size() * sizeof(Vertex),
                         qHashBits(m_indices.data(), m_indices.size() * sizeof(quint16), seed));
    };
    // The function holds a copy of the mesh, so it can paint after this one is gone.
    return {{hash(1), hash(2)}, [mesh = *this](double pixels) { return mesh.painted(float(pixels)); }};
}
