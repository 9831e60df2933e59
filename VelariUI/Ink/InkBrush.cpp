/*
 * Fills the triangles of an InkMesh into a picture on the processor, and clears what covers hide.
 * paint() turns lengths into pixels, and each pixel's share of ink follows from its distance to
 * the edge of the stroke. cutOut() removes only what is in the picture by then, so it comes after
 * the ink that it is to hide.
 */
#include "VelariUI/Ink/InkBrush.h"

#include "VelariUI/Surfaces/Triangle.h"

namespace {

/// How much of a pixel is seen that lies so far inside an edge.
float seen(float inside) { return std::clamp(inside + 0.5F, 0.0F, 1.0F); }

} // namespace

void InkBrush::paint(const InkMesh& ink, double widening, double opacity)
{
    const auto scale = float(m_pixels), wider = float(widening), strength = float(opacity);
    // Where the mesh's origin lies in the picture: at 2 pixels a point, origin (10, 5) and corner
    // (4, 4) give (16, 6).
    const QPointF origin = m_pixels * ink.origin() - m_corner;
    const auto corner = [&](quint32 index) {
        const InkMesh::Vertex& at = ink.vertices()[index];
        return Corner<8>{float(origin.x()) + scale * at.x,
                         float(origin.y()) + scale * at.y,
                         {scale * at.along, scale * at.across, scale * (at.radius + wider), scale * at.clearance,
                          strength * float(at.red), strength * float(at.green), strength * float(at.blue),
                          strength * float(at.opacity)}};
    };
    const std::vector<quint32>& indices = ink.indices();
    const QRectF part = QRectF(m_part).translated(-origin);
    // Compares only the box around a triangle, so one that passes may still miss the part.
    const auto beyond = [&](const InkMesh::Vertex& a, const InkMesh::Vertex& b, const InkMesh::Vertex& c) {
        return scale * std::max({a.x, b.x, c.x}) < part.left() || scale * std::min({a.x, b.x, c.x}) > part.right()
               || scale * std::max({a.y, b.y, c.y}) < part.top() || scale * std::min({a.y, b.y, c.y}) > part.bottom();
    };
    for (std::size_t i = 0; i < indices.size(); i += 3) {
        if (beyond(ink.vertices()[indices[i]], ink.vertices()[indices[i + 1]], ink.vertices()[indices[i + 2]]))
            continue;
        fillTriangle<8>({corner(indices[i]), corner(indices[i + 1]), corner(indices[i + 2])}, m_picture, m_part,
                        [](QRgb& pixel, const std::array<float, 8>& at) {
                            const auto& [along, across, radius, clearance, red, green, blue, alpha] = at;
                            // With a radius of 2 pixels, a pixel 1.5 from the middle is seen in
                            // full, one at 2 by half and one at 2.5 not at all. Widening changes
                            // the radius but not the triangles, so it can't show beyond the fringe
                            // that InkMesh leaves around a stroke.
                            const float visible =
                                seen(radius - std::sqrt(along * along + across * across)) * seen(clearance);
                            if (visible > 0)
                                lay(pixel, visible * red, visible * green, visible * blue, visible * alpha);
                        });
    }
}

void cutOut(QImage& picture, const InkCover& cover)
{
    const QPointF center = cover.frame.center();
    const double halfWidth = cover.frame.width() / 2, halfHeight = cover.frame.height() / 2;
    const double radius = std::min({cover.radius, halfWidth, halfHeight});
    constexpr double slight = 0.01; // a cover that ends on the edge of a pixel may lie beside it by what was rounded
    const int top = std::max(0, int(std::floor(cover.frame.top() + slight))),
              bottom = std::min(picture.height(), int(std::ceil(cover.frame.bottom() - slight)));
    for (int y = top; y < bottom; ++y) {
        // Where the row enters the cover and leaves it. Its slanted edges are as soft as a pixel.
        const double height = std::abs(y + 0.5 - center.y()), beyond = std::max(height - halfHeight + radius, 0.0);
        // With radius 5, a row 4 beyond the start of the rounding is inset by 5 - sqrt(25 - 16) =
        // 2. A row whose middle lies just outside the cover would have a negative root, hence the
        // 0.
        const double inset = radius - std::sqrt(std::max(radius * radius - beyond * beyond, 0.0));
        const double left = center.x() - halfWidth + inset, right = center.x() + halfWidth - inset;
        auto* row = reinterpret_cast<QRgb*>(picture.scanLine(y));
        const int first = std::max(0, int(std::floor(left))), end = std::min(picture.width(), int(std::ceil(right)));
        for (int x = first; x < end; ++x) {
            const double hidden = std::min(x + 1.0, right) - std::max(double(x), left);
            if (hidden >= 1) {
                // From left 2.25 to right 6.5, pixel 2 keeps a quarter, 3 to 5 are cleared at
                // once, and x = 5 lets the loop go on with pixel 6, which keeps half.
                const int inner = std::min(picture.width(), int(std::floor(right)));
                std::fill(row + x, row + inner, 0);
                x = inner - 1;
            } else if (hidden > 0) {
                const auto rest = [part = 1 - hidden](int value) { return int(part * value + 0.5); };
                row[x] = qRgba(rest(qRed(row[x])), rest(qGreen(row[x])), rest(qBlue(row[x])), rest(qAlpha(row[x])));
            }
        }
    }
}
