/*
 * Paints ink into square tiles and shows them through image nodes. Ink that comes, goes or is
 * replaced only marks cells of the tiles that exist; the painting waits for show(). There
 * chooseScale() settles whether the tiles fit the zoom, then those in view that are stale are
 * painted from m_inks, the lowest ink first. After that they reach the scene one by one in
 * showTiles() or, during a zoom, as one picture in showZoomed(). m_next gathers tiles of another
 * scale, a few with each call, and replaces m_tiles once its part of the view is complete.
 */
#include "VelariUI/Ink/InkPictures.h"

#include "VelariUI/Ink/InkBrush.h"

#include <QQuickWindow>
#include <QtConcurrentMap>
#include <QTimer>

namespace {

constexpr int tileSide = InkTile::side;
constexpr int restAfter = 90;         // milliseconds without a change of the zoom
constexpr std::size_t nextAtOnce = 8; // tiles that are painted ahead with each picture

/// The tiles that an area touches, which is measured in pixels of the drawing.
QRect tilesIn(const QRectF& area)
{
    // Rounds down below zero too, where a plain cast would round towards it: an edge at -10 lies
    // in tile -1, not in 0.
    const auto tile = [](double edge) { return int(std::floor(edge / tileSide)); };
    return {QPoint(tile(area.left()), tile(area.top())), QPoint(tile(area.right()), tile(area.bottom()))};
}

QRectF scaled(const QRectF& rect, double factor) { return {factor * rect.topLeft(), factor * rect.size()}; }

/// Whether nobody sees a difference between them.
bool alike(const std::vector<InkCover>& some, const std::vector<InkCover>& others)
{
    const auto near = [](double a, double b) { return std::abs(a - b) <= 0.01; };
    return std::ranges::equal(some, others, [near](const InkCover& a, const InkCover& b) {
        return near(a.radius, b.radius) && near(a.frame.left(), b.frame.left()) && near(a.frame.top(), b.frame.top())
               && near(a.frame.right(), b.frame.right()) && near(a.frame.bottom(), b.frame.bottom());
    });
}

} // namespace

// The sums wrap around, so a hash and later its negative leave a cell at zero. With cells of 32
// pixels, a place from 40 to 70 touches columns 1 and 2. What reaches over an edge counts for the
// outermost cells.
void InkPictures::Tile::note(const QRectF& place, std::size_t change)
{
    constexpr int cell = tileSide / cells;
    const auto at = [](double edge) { return std::clamp(int(edge) / cell, 0, cells - 1); };
    for (int row = at(place.top()); row <= at(place.bottom()); ++row)
        for (int column = at(place.left()); column <= at(place.right()); ++column)
            changes[std::size_t(row * cells + column)] += change;
}

// One rectangle around all changed cells: for cells 9 and 18, at (32, 32) and (64, 64), it starts
// at (32, 32) and is 64 pixels wide and high. It is empty when nothing has to be painted.
QRect InkPictures::Tile::stale() const
{
    if (!painted)
        return {0, 0, tileSide, tileSide};
    constexpr int cell = tileSide / cells;
    QRect all;
    for (int i = 0; i < cells * cells; ++i)
        if (changes[std::size_t(i)] != 0)
            all |= QRect(i % cells * cell, i / cells * cell, cell, cell);
    return all;
}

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

// The mesh must have been added and still be alive, as its triangles are read once more to take
// their hashes out of the cells.
void InkPictures::remove(const InkMesh& ink)
{
    note(ink, false);
    m_inks.erase(find(ink));
}

// Pieces that both meshes have with the same origin and the same bytes cancel out, so that cells
// without a difference are not painted again. The entry keeps its index, and with it its height in
// the stack.
void InkPictures::replace(const InkMesh& ink, const InkMesh& other)
{
    note(ink, false);
    *find(ink) = {&other, other.bounds()};
    note(other, true);
}

std::vector<InkPictures::Ink>::iterator InkPictures::find(const InkMesh& ink)
{
    return std::ranges::find(m_inks, &ink, &Ink::mesh);
}

void InkPictures::note(const InkMesh& ink, bool comes)
{
    m_tiles.note(ink, comes);
    if (m_next)
        m_next->note(ink, comes);
}

QRect InkPictures::Tiles::visible(const InkView& view, double beyond) const
{
    // The corner of the view lies at -origin. With origin (-300, 0), size 800 by 600, zoom 2 and 2
    // pixels in a point, the area spans 300 to 1100 and 0 to 600: columns 1 to 4, rows 0 to 2.
    return tilesIn(scaled({-view.origin, view.size}, pixels / view.zoom).adjusted(-beyond, -beyond, beyond, beyond));
}

void InkPictures::Tiles::note(const InkMesh& ink, bool comes)
{
    const QPointF origin = ink.origin();
    // Vertices are relative to the origin, so the same bytes under another origin are other ink
    // and need another hash.
    const std::size_t seed = qHashMulti(0, origin.x(), origin.y());
    constexpr std::size_t corners = 4; // of a piece of a stroke, whose triangles lie side by side
    for (std::size_t i = 0; i < ink.indices().size(); i += 6) {
        const InkMesh::Vertex* piece = &ink.vertices()[ink.indices()[i]];
        const auto [left, right] = std::minmax({piece[0].x, piece[1].x, piece[2].x, piece[3].x});
        const auto [top, bottom] = std::minmax({piece[0].y, piece[1].y, piece[2].y, piece[3].y});
        const QRectF place = scaled(QRectF(QPointF(left, top), QPointF(right, bottom)).translated(origin), pixels);
        const QRect touched = tilesIn(place);
        std::size_t hash = 0;
        // Tiles that don't exist yet need no note, since they are painted whole when they come
        // into view.
        for (int column = touched.left(); column <= touched.right(); ++column)
            for (int row = touched.top(); row <= touched.bottom(); ++row)
                if (const auto tile = all.find({column, row}); tile != all.end()) {
                    if (hash == 0)
                        hash = qHashBits(piece, corners * sizeof *piece, seed);
                    tile->second.note(place.translated(-tileSide * QPointF(column, row)), comes ? hash : -hash);
                }
    }
}

bool InkPictures::chooseScale(const InkView& view)
{
    const double wanted = view.zoom * m_item->window()->effectiveDevicePixelRatio();
    if (std::exchange(m_shown, wanted) != wanted)
        m_zoomed.start();
    // Whoever zooms on gets new tiles in the same picture as before: to change to single ones and back takes time.
    const bool zooming =
        m_zoomed.elapsed() < restAfter && (m_zoom || (m_tiles.pixels != wanted && m_tiles.suit(wanted, 1.5, 1.5)));
    // Otherwise the smoothed picture could stay after the last step of a zoom, until something
    // else asks for a new one.
    if (zooming)
        QTimer::singleShot(restAfter, m_item, [item = m_item] { item->update(); });
    const auto fresh = [&] { return Tiles{wanted, view.widening, view.opacity}; };
    // A smaller drawing needs ever more of the old tiles, a larger one only becomes less sharp.
    if (m_tiles.pixels != wanted && !(zooming && m_tiles.suit(wanted, 1.6, 2.5)))
        m_tiles = fresh();
    // While zooming, tiles with 2 pixels in a point do alone as long as more than 1.6 and less
    // than 3 are wanted. Beyond that m_next is begun at the scale of that moment and keeps it,
    // while the old tiles still serve between 1.25 and 5.
    if (!zooming || m_tiles.suit(wanted, 1.25, 1.5))
        m_next.reset();
    else if (!m_next)
        m_next = fresh();
    return !zooming;
}

bool InkPictures::paint(Tiles& tiles, const QRect& places, std::size_t most) const
{
    // The lookup below creates tiles that are missing. Pointers to them stay good, as a map
    // doesn't move its entries.
    std::vector<std::pair<Place, Tile*>> fresh;
    int pixels = 0; // to be painted
    for (int row = places.top(); row <= places.bottom(); ++row)
        for (int column = places.left(); column <= places.right(); ++column)
            if (Tile& tile = tiles.all[{column, row}]; !tile.stale().isEmpty()) {
                fresh.emplace_back(Place(column, row), &tile);
                pixels += tile.stale().width() * tile.stale().height();
            }
    // If 20 tiles are stale and 8 may be painted at once, three calls do 8, 8 and 4, and the third
    // gives true.
    const bool complete = fresh.size() <= most;
    if (!complete)
        fresh.resize(most);
    const auto paintOne = [&](const auto& tile) { paint(tiles, tile.first, *tile.second); };
    // Two whole tiles, 131072 pixels, already go to several threads. Each call writes to its own
    // tile only, while all of them read the same m_inks.
    if (pixels < 2 * tileSide * tileSide) // not worth waking others
        std::ranges::for_each(fresh, paintOne);
    else
        QtConcurrent::blockingMap(fresh, paintOne);
    return complete;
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
    // Has to follow the comparison above, because it overwrites m_shown.
    const bool sharp = chooseScale(view);
    if (m_next && paint(*m_next, m_next->visible(view, 1), nextAtOnce))
        m_tiles = *std::exchange(m_next, std::nullopt);
    const QRect visible = m_tiles.visible(view, sharp ? 0 : 1); // neighbours of what is seen, which is smoothed then
    // One more tile on each side is kept, so that a short way back finds it painted.
    std::erase_if(m_tiles.all, [kept = visible.adjusted(-1, -1, 1, 1)](const auto& tile) {
        return !kept.contains(tile.first.first, tile.first.second);
    });
    for (auto& [place, tile] : m_tiles.all)
        if (!visible.contains(place.first, place.second))
            tile.node.reset(); // or it would stay where it was seen last
    paint(m_tiles, visible);
    if (sharp)
        showTiles(view, visible);
    else
        showZoomed(view, visible);
}

void InkPictures::showTiles(const InkView& view, const QRect& visible)
{
    // The node goes first, since its texture may still use the pixels that m_zoom owns.
    m_zoomNode.reset();
    m_zoom.reset();
    // On whole pixels tiles are sharp and meet without a seam.
    const double ratio = m_item->window()->effectiveDevicePixelRatio();
    // With a ratio of 1.5, 10.5 becomes 15.75 pixels, is rounded to 16 and lies at 10.67 in the
    // view.
    const QPointF origin = QPointF((ratio * view.origin).toPoint()) / ratio;
    for (int row = visible.top(); row <= visible.bottom(); ++row)
        for (int column = visible.left(); column <= visible.right(); ++column) {
            Tile& tile = m_tiles.all[{column, row}];
            if (tile.ink.picture.isNull()) {
                tile.node.reset();
                continue;
            }
            // Of most tiles with lines this is a small part, which is quicker to draw.
            const QRect& inked = tile.ink.inked;
            const QRectF place(origin + (tileSide * QPointF(column, row) + inked.topLeft()) / ratio,
                               QSizeF(inked.size()) / ratio);
            // Covers are measured in pixels from the corner of the shown part, so they stay alike
            // if they move along with the drawing, and the tile keeps its texture.
            std::vector<InkCover> covers;
            for (const InkCover& cover : view.covers)
                if (cover.frame.intersects(place))
                    covers.push_back({scaled(cover.frame.translated(-place.topLeft()), ratio), ratio * cover.radius});
            if (!tile.node || tile.shown != tile.ink.picture.cacheKey() || !alike(covers, tile.covers))
                expose(tile, std::move(covers));
            if (tile.node->rect() != place) // or all of it would be drawn anew
                tile.node->setRect(place);
        }
}

void InkPictures::showZoomed(const InkView& view, const QRect& visible)
{
    // A zoom of 3 at ratio 1 with tiles of 2 pixels in a point gives a scale of 1.5, and each tile
    // spans 384 pixels.
    const double ratio = m_item->window()->effectiveDevicePixelRatio(), scale = ratio * view.zoom / m_tiles.pixels;
    if (!m_zoom)
        m_zoom = std::make_unique<InkZoom>();
    std::vector<InkZoom::Part> parts;
    for (int row = visible.top(); row <= visible.bottom(); ++row)
        for (int column = visible.left(); column <= visible.right(); ++column) {
            Tile& tile = m_tiles.all[{column, row}];
            // Its ink is in the common picture now and would be seen twice.
            tile.node.reset();
            if (!tile.ink.picture.isNull())
                parts.push_back({&tile.ink, ratio * view.origin + scale * tileSide * QPointF(column, row)});
        }
    m_zoom->show((ratio * view.size).toSize().expandedTo({1, 1}), parts, scale);
    // A reference, so that the covers are cut out of this picture and not of a copy.
    QImage& picture = m_zoom->picture();
    for (const InkCover& cover : view.covers)
        cutOut(picture, {scaled(cover.frame, ratio), ratio * cover.radius});
    if (!m_zoomNode)
        m_zoomNode = makeNode();
    m_zoomNode->setTexture(m_item->window()->createTextureFromImage(picture));
    m_zoomNode->setRect({{0, 0}, QSizeF(picture.size()) / ratio});
    if (!m_zoomNode->parent())
        m_parent.appendChildNode(m_zoomNode.get());
}

void InkPictures::paint(const Tiles& tiles, Place place, Tile& tile) const
{
    const QRect part = tile.stale();
    const QPointF corner = tileSide * QPointF(place.first, place.second);
    // Taken out of the tile, which then holds no second reference that would make scanLine() copy
    // all pixels.
    QImage picture = std::exchange(tile.ink, {}).picture;
    if (picture.isNull()) {
        picture = QImage(tileSide, tileSide, QImage::Format_ARGB32_Premultiplied);
        picture.fill(Qt::transparent);
    } else {
        // Ink is laid over what is there, so the part is emptied first and then gets all ink that
        // touches it, not just what changed.
        for (int y = part.top(); y <= part.bottom(); ++y)
            std::fill_n(reinterpret_cast<QRgb*>(picture.scanLine(y)) + part.left(), part.width(), 0);
    }
    InkBrush brush(picture, corner, tiles.pixels, part);
    for (const Ink& ink : m_inks)
        if (scaled(ink.bounds, tiles.pixels).intersects(QRectF(part).translated(corner)))
            brush.paint(*ink.mesh, tiles.widening, tiles.opacity);
    tile.ink = InkTile(picture);
    // What changes once mostly goes on changing. Whole tiles side by side are drawn anew as one rectangle, and that is
    // quicker than a smaller area with many corners.
    if (std::exchange(tile.painted, true))
        tile.ink.inked = picture.rect();
    tile.changes = {};
}

void InkPictures::expose(Tile& tile, std::vector<InkCover> covers)
{
    if (!tile.node)
        tile.node = makeNode();
    const QRect& inked = tile.ink.inked;
    // Covers are cut out of a copy, so that the tile keeps its full ink for when they move away.
    QImage seen = covers.empty() ? tile.ink.picture : tile.ink.picture.copy(inked);
    for (const InkCover& cover : covers)
        cutOut(seen, cover);
    tile.covers = std::move(covers);
    tile.shown = tile.ink.picture.cacheKey();
    tile.node->setTexture(m_item->window()->createTextureFromImage(seen));
    // With ink in 100 by 20 pixels at (40, 60), the shared picture is read from there, but the
    // copy from (0, 0).
    tile.node->setSourceRect(seen.size() == inked.size() ? seen.rect() : inked);
    if (!tile.node->parent()) // not before it has a picture, without which it can't be drawn
        m_parent.appendChildNode(tile.node.get());
}

std::unique_ptr<QSGImageNode> InkPictures::makeNode()
{
    std::unique_ptr<QSGImageNode> node(m_item->window()->createImageNode());
    // The unique_ptr owns the node; the parent would delete it a second time.
    node->setFlag(QSGNode::OwnedByParent, false);
    node->setOwnsTexture(true);
    node->setFiltering(QSGTexture::Nearest); // smoothing is slow, and changes nothing where pixels lie on pixels
    return node;
}
