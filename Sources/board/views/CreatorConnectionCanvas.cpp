#include "board/views/CreatorConnectionCanvas.h"

#include "board/surface/CreatorCardEdge.h"

namespace {

/// A part of the board with the view in it that stays the same while the view moves a little. It is another one for
/// each thread, so that a moving view doesn't have them all drawn anew at once.
QRectF windowAround(const QRectF& visible, const CreatorRoute& route)
{
    constexpr double step = 512;
    const double shift = std::fmod(0.618 * double(route.source), 1);
    const auto before = [shift](double edge) { return (std::floor(edge / step - shift) + shift) * step; };
    const auto after = [shift](double edge) { return (std::ceil(edge / step - shift) + shift) * step; };
    return {QPointF(before(visible.left()), before(visible.top())),
            QPointF(after(visible.right()), after(visible.bottom()))};
}

} // namespace

void ConnectionLayer::draw(const CreatorBoardPicture& picture)
{
    const double zoom = picture.layout.camera.zoom;
    const QRectF visible = grown(picture.layout.visibleWorld(), 32);
    std::vector<std::pair<QRectF, CreatorContactFloor>> cards; // with what they cover
    for (const CreatorContactFloor& card : picture.contact.cards())
        cards.emplace_back(CreatorCardEdge::bounds(card), card);
    std::map<std::pair<bool, CreatorRoute>, DrawnThread> threads;
    for (const CreatorFloorThread& thread : picture.contact.threads) {
        if (!touches(thread.bounds, visible))
            continue;
        DrawnThread drawn{thread, VelariTheme::appearance(), thread.bounds & windowAround(visible, thread.route())};
        for (const auto& [place, card] : cards)
            if (touches(place, drawn.window) && thread.curve->givesWayTo(place))
                drawn.cards.push_back(card);
        if (!thread.preview && picture.shops.contains(thread.route()))
            drawn.shopZoom = zoom;
        threads.emplace(std::pair(thread.preview, thread.route()), std::move(drawn));
    }
    constexpr double thinnest = 0.8; // a line in the view
    InkView view = inkView(picture);
    view.widening = std::max(thinnest / zoom - threadWidth, 0.0) / 2;
    show(view, std::move(threads), threadMesh);
}

QSGNode* CreatorConnectionCanvas::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    if (!picture())
        return old;
    auto* layer = old ? static_cast<ConnectionLayer*>(old) : new ConnectionLayer(this);
    layer->draw(*picture());
    return layer;
}
