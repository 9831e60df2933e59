#include "VelariUI/Ink/InkPictures.h"

#include "VelariUI/Ink/InkBrush.h"

#include <QQuickWindow>
#include <QTimer>

namespace {

constexpr int side = 256;     // of a tile, in pixels
constexpr int restAfter = 90; // milliseconds without a change of the zoom

/// The tiles that an area touches, which is measured in pixels of the drawing.
QRect tilesIn(const QRectF& area)
{
    const auto tile = [](double edge) { return int(std::floor(edge / side)); };
    return {QPoint(tile(area.left()), tile(area.top())), QPoint(tile(area.right()), tile(area.bottom()))};
}

QRectF scaled(const QRectF& rect, double factor) { return {factor * rect.topLeft(), factor * rect.size()}; }

/// Whether nobody sees a difference between covers that are so many pixels apart.
bool alike(const std::vector<InkCover>& some, const std::vector<InkCover>& others, double tolerance)
{
    const auto near = [tolerance](double a, double b) { return std::abs(a - b) <= tolerance; };
    return std::ranges::equal(some, others, [near](const InkCover& a, const InkCover& b) {
        return near(a.radius, b.radius) && near(a.frame.left(), b.frame.left()) && near(a.frame.top(), b.frame.top())
               && near(a.frame.right(), b.frame.right()) && near(a.frame.bottom(), b.frame.bottom());
    });
}

bool isEmpty(const QImage& picture)
{
    const auto* pixels = reinterpret_cast<const QRgb*>(picture.constBits());
    return std::all_of(pixels, pixels + picture.width() * picture.height(), [](QRgb pixel) { return pixel == 0; });
}

} // namespace

InkPictures::InkPictures(QSGNode& parent, QQuickItem& item)
    : m_parent(*new QSGTransformNode), m_item(&item), m_all(item.window()->createRectangleNode())
{
    parent.appendChildNode(&m_parent);
    m_all->setColor(Qt::transparent);
    m_parent.appendChildNode(m_all);
}

void InkPictures::add(const InkMesh& ink)
{
    m_inks.push_back({&ink, ink.bounds()});
    note(ink, true);
}

void InkPictures::remove(const InkMesh& ink)
{
    const auto found = std::find_if(m_inks.begin(), m_inks.end(), [&](const Ink& one) { return one.mesh == &ink; });
    note(ink, false);
    m_inks.erase(found);
}

void InkPictures::note(const InkMesh& ink, bool comes)
{
    const QPointF origin = ink.origin();
    const std::size_t seed = qHashMulti(0, origin.x(), origin.y());
    constexpr std::size_t corners = 4; // of a piece of a stroke, whose triangles lie side by side
    for (std::size_t i = 0; i < ink.indices().size(); i += 6) {
        const InkMesh::Vertex* piece = &ink.vertices()[ink.indices()[i]];
        const auto [left, right] = std::minmax({piece[0].x, piece[1].x, piece[2].x, piece[3].x});
        const auto [top, bottom] = std::minmax({piece[0].y, piece[1].y, piece[2].y, piece[3].y});
        const QRect touched =
            tilesIn(scaled(QRectF(QPointF(left, top), QPointF(right, bottom)).translated(origin), m_pixels));
        std::size_t hash = 0;
        for (int column = touched.left(); column <= touched.right(); ++column)
            for (int row = touched.top(); row <= touched.bottom(); ++row)
                if (const auto tile = m_tiles.find({column, row}); tile != m_tiles.end()) {
                    if (hash == 0)
                        hash = qHashBits(piece, corners * sizeof *piece, seed);
                    tile->second.change += comes ? hash : -hash;
                }
    }
}

void InkPictures::chooseScale(const InkView& view)
{
    const double wanted = view.zoom * m_item->window()->effectiveDevicePixelRatio();
    if (std::exchange(m_shown, wanted) != wanted)
        m_zoomed.start();
    if (m_pixels == wanted)
        return;
    const bool near = wanted < 1.5 * m_pixels && m_pixels < 1.5 * wanted;
    if (near && m_zoomed.elapsed() < restAfter) {
        QTimer::singleShot(restAfter, m_item, [item = m_item] { item->update(); });
        return;
    }
    m_tiles.clear();
    m_pixels = wanted;
    m_widening = view.widening;
    m_opacity = view.opacity;
}

void InkPictures::show(const InkView& view)
{
    // Where a drawing moves, mostly everything does. To tell so at once is quicker to draw than many small parts.
    if (const bool moved =
            m_origin != view.origin || m_shown != view.zoom * m_item->window()->effectiveDevicePixelRatio();
        moved || m_all->rect().size() != view.size) {
        m_all->setRect({{0, 0}, view.size});
        m_all->markDirty(QSGNode::DirtyMaterial);
        m_origin = view.origin;
    }
    chooseScale(view);
    const double ratio = m_item->window()->effectiveDevicePixelRatio(), shrink = view.zoom / m_pixels;
    const QRect visible = tilesIn(scaled({-view.origin, view.size}, 1 / shrink));
    std::erase_if(m_tiles, [kept = visible.adjusted(-1, -1, 1, 1)](const auto& tile) {
        return !kept.contains(tile.first.first, tile.first.second);
    });
    // On whole pixels tiles are sharp and meet without a seam.
    const QPointF origin = QPointF((ratio * view.origin).toPoint()) / ratio;
    for (int row = visible.top(); row <= visible.bottom(); ++row)
        for (int column = visible.left(); column <= visible.right(); ++column) {
            Tile& tile = m_tiles[{column, row}];
            const bool fresh = !tile.painted || tile.change != 0;
            if (fresh)
                paint({column, row}, tile);
            if (tile.ink.isNull()) {
                tile.node.reset();
                continue;
            }
            const QRectF place(origin + shrink * side * QPointF(column, row), shrink * QSizeF(side, side));
            std::vector<InkCover> covers;
            for (const InkCover& cover : view.covers)
                if (cover.frame.intersects(place))
                    covers.push_back(
                        {scaled(cover.frame.translated(-place.topLeft()), 1 / shrink), cover.radius / shrink});
            const bool sharp = shrink == 1 / ratio; // not while the drawing is being zoomed
            if (fresh || !alike(covers, tile.covers, sharp ? 0.01 : 0.75))
                expose(tile, std::move(covers));
            tile.node->setRect(place);
            // Smoothing is slow, and changes nothing where pixels lie on pixels.
            tile.node->setFiltering(sharp ? QSGTexture::Nearest : QSGTexture::Linear);
        }
}

void InkPictures::paint(Place place, Tile& tile) const
{
    const QRectF area(side * QPointF(place.first, place.second), QSizeF(side, side));
    tile.ink = QImage(side, side, QImage::Format_ARGB32_Premultiplied);
    tile.ink.fill(Qt::transparent);
    InkBrush brush(tile.ink, area.topLeft(), m_pixels);
    for (const Ink& ink : m_inks)
        if (scaled(ink.bounds, m_pixels).intersects(area))
            brush.paint(*ink.mesh, m_widening, m_opacity);
    if (isEmpty(tile.ink))
        tile.ink = {};
    tile.painted = true;
    tile.change = 0;
}

void InkPictures::expose(Tile& tile, std::vector<InkCover> covers)
{
    if (!tile.node) {
        tile.node.reset(m_item->window()->createImageNode());
        tile.node->setFlag(QSGNode::OwnedByParent, false);
        tile.node->setOwnsTexture(true);
    }
    QImage seen = tile.ink;
    for (const InkCover& cover : covers)
        cutOut(seen, cover);
    tile.covers = std::move(covers);
    tile.node->setTexture(m_item->window()->createTextureFromImage(seen));
    if (!tile.node->parent()) // not before it has a picture, without which it can't be drawn
        m_parent.appendChildNode(tile.node.get());
}
