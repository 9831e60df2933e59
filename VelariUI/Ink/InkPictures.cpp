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

bool isEmpty(const QImage& picture)
{
    const auto* pixels = reinterpret_cast<const QRgb*>(picture.constBits());
    return std::all_of(pixels, pixels + picture.width() * picture.height(), [](QRgb pixel) { return pixel == 0; });
}

} // namespace

void InkPictures::add(const InkMesh& ink)
{
    m_inks.push_back({&ink, ink.bounds()});
    spoil(m_inks.back().bounds);
}

void InkPictures::remove(const InkMesh& ink)
{
    const auto found = std::find_if(m_inks.begin(), m_inks.end(), [&](const Ink& one) { return one.mesh == &ink; });
    spoil(found->bounds);
    m_inks.erase(found);
}

void InkPictures::spoil(const QRectF& area)
{
    const QRect spoilt = tilesIn(scaled(area, m_pixels));
    for (auto& [place, tile] : m_tiles)
        if (spoilt.contains(place.first, place.second))
            tile.stale = true;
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
            const bool painted = tile.stale;
            if (painted)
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
            if (painted || covers != tile.covers)
                expose(tile, std::move(covers));
            tile.node->setRect(place);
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
    tile.stale = false;
}

void InkPictures::expose(Tile& tile, std::vector<InkCover> covers)
{
    if (!tile.node) {
        tile.node.reset(m_item->window()->createImageNode());
        tile.node->setFlag(QSGNode::OwnedByParent, false);
        tile.node->setOwnsTexture(true);
        tile.node->setFiltering(QSGTexture::Linear);
    }
    QImage seen = tile.ink;
    for (const InkCover& cover : covers)
        cutOut(seen, cover);
    tile.covers = std::move(covers);
    tile.node->setTexture(m_item->window()->createTextureFromImage(seen));
    if (!tile.node->parent()) // not before it has a picture, without which it can't be drawn
        m_parent.appendChildNode(tile.node.get());
}
