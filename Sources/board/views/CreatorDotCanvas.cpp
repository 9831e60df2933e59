/*
 * Draws the dots of the board in tiles. The field gives the tiles for a picture, each is paired
 * with the ink, and its visible dots become discs in one mesh. The strength that depends on zoom
 * and screen goes into the view, not into the tiles, so a tile still compares equal while only the
 * zoom changes.
 */
#include "board/views/CreatorDotCanvas.h"

#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Layout/Tokens.h"

#include <QQuickWindow>

namespace {

InkMesh dotMesh(const DrawnDots& drawn)
{
    const CreatorDotLattice sites = drawn.tile.sites();
    InkMesh mesh(CreatorDotLattice::spacing * QPointF(sites.left, sites.top));
    for (const CreatorDot& dot : *drawn.tile.dots)
        if (dot.opacity > 0)
            mesh.disc(dot.center, dot.diameter / 2, shade(drawn.ink, dot.opacity));
    return mesh;
}

/// Soft edges make small dots look stronger than they are. This is what it takes to give them their due.
double strengthOfDots(double pixelsPerPoint)
{
    const double radius = pixelsPerPoint * CreatorDot().diameter / 2;
    // Both are areas without the factor pi, for a disc whose edge fades over one pixel; below a
    // radius of 0.5 only a cone is left of it. They meet at 0.5 with 1/3. A radius of 1 gives a
    // strength of 0.92, one of 0.25 gives 0.44.
    const double drawn = radius < 0.5 ? std::pow(radius + 0.5, 3) / 3 : radius * radius + 1.0 / 12;
    return radius * radius / drawn;
}

} // namespace

void DotLayer::draw(const CreatorBoardPicture& picture, const QColor& ink, double pixelsPerPoint)
{
    std::map<std::pair<int, int>, DrawnDots> tiles;
    for (const CreatorDotTile& tile : m_field.tiles(picture))
        tiles.emplace(std::pair(tile.column, tile.row), DrawnDots{tile, ink});
    InkView view = inkView(picture);
    view.opacity = strengthOfDots(view.zoom * pixelsPerPoint);
    show(view, std::move(tiles), dotMesh);
}

CreatorDotCanvas::CreatorDotCanvas(QQuickItem* parent) : BoardCanvas(parent)
{
    connect(this, &CreatorDotCanvas::gridInkChanged, this, &QQuickItem::update);
}

QSGNode* CreatorDotCanvas::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (!picture())
        return old;
    auto* layer = old ? static_cast<DotLayer*>(old) : new DotLayer(this);
    const quint32 automatic = VelariTheme::appearance().light() ? VelariPigment::gridLight : VelariPigment::gridDark;
    // Zero is black and a valid ink, so only negative values stand for the automatic one.
    const quint32 ink = m_gridInk < 0 ? automatic : quint32(m_gridInk);
    layer->draw(*picture(), studioColor(ink), window()->effectiveDevicePixelRatio());
    return layer;
}
