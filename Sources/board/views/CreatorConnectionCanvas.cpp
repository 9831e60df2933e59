#include "board/views/CreatorConnectionCanvas.h"

#include "board/surface/CreatorCardEdge.h"

namespace {

/// A part of the board with the view in it that stays the same while the view moves a little.
QRectF windowAround(const QRectF& visible)
{
    constexpr double step = 512;
    const auto before = [](double edge) { return std::floor(edge / step) * step; };
    const auto after = [](double edge) { return std::ceil(edge / step) * step; };
    return {QPointF(before(visible.left()), before(visible.top())),
            QPointF(after(visible.right()), after(visible.bottom()))};
}

} // namespace

void ConnectionLayer::draw(const CreatorBoardPicture& picture)
{
    const double zoom = picture.layout.camera.zoom;
    const QRectF visible = grown(picture.layout.visibleWorld(), 32);
    const QRectF window = windowAround(visible);
    std::vector<std::pair<QRectF, CreatorContactFloor>> cards; // with what they cover
    for (const CreatorContactFloor& card : picture.contact.cards())
        cards.emplace_back(CreatorCardEdge::bounds(card), card);
    std::map<std::pair<bool, CreatorRoute>, DrawnThread> threads;
    for (const CreatorFloorThread& thread : picture.contact.threads) {
        if (!touches(thread.bounds, visible))
            continue;
        DrawnThread drawn{thread, VelariTheme::appearance(), thread.bounds & window};
        for (const auto& [place, card] : cards)
            if (touches(place, drawn.window) && thread.curve->givesWayTo(place))
                drawn.cards.push_back(card);
        if (!thread.preview && picture.shops.contains(thread.route()))
            drawn.shopZoom = zoom;
        threads.emplace(std::pair(thread.preview, thread.route()), std::move(drawn));
    }
    constexpr double thinnest = 0.8; // a line in the view
    const double widening = std::max(thinnest / zoom - threadWidth, 0.0) / 2;
    show({.layout = picture.layout, .covers = picture.controls, .widening = widening}, std::move(threads), threadMesh);
}

QSGNode* CreatorConnectionCanvas::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (!picture())
        return old;
    auto* layer = old ? static_cast<ConnectionLayer*>(old) : new ConnectionLayer;
    layer->draw(*picture());
    return layer;
}
