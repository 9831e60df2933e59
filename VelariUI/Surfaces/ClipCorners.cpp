/*
 * Rounds corners in software rendering by saving screen pixels and painting them back. The item
 * behind the content copies the four corner squares of its frame; the item above cuts the rounded
 * inside out of them and draws the rest over the content. Both share one Kept through a shared
 * pointer, which the nodes hold as well. The item behind has to be rendered first in a picture, or
 * the one above has no current pixels to give back.
 */
#include "VelariUI/Surfaces/ClipCorners.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuickWindow>
#include <QSGRenderNode>

namespace {

/// One corner. Qt paints the place of such a node anew for every picture, so that has to be small.
class CornerNode : public QSGRenderNode
{
public:
    explicit CornerNode(QQuickWindow& window) : m_window(window) {}

    std::shared_ptr<ClipCorners::Kept> kept;
    bool above = false;
    QRectF frame;
    double radius = 0;
    bool right = false, bottom = false;

    QRectF rect() const override
    {
        const QSizeF side = QSizeF(2 * radius, 2 * radius).boundedTo(frame.size()); // with room for a small scale
        return {right ? frame.right() - side.width() : frame.left(),
                bottom ? frame.bottom() - side.height() : frame.top(), side.width(), side.height()};
    }
    // Promises Qt that render() stays within rect().
    RenderingFlags flags() const override { return BoundedRectRendering; }

    void render(const RenderState*) override
    {
        const QSGRendererInterface* renderer = m_window.rendererInterface();
        auto& painter =
            *static_cast<QPainter*>(renderer->getResource(&m_window, QSGRendererInterface::PainterResource));
        painter.resetTransform();
        // The first leads from the item to the window, the second on to device pixels, in which
        // the corners are kept.
        const QTransform inWindow = matrix()->toTransform(), onScreen = painter.deviceTransform();
        // As Qt cuts the content.
        const QRect place = onScreen.map(inWindow.map(QRegion(frame.toRect()))).boundingRect();
        // The radius in device pixels, at most half of either side, so that neighbouring corners
        // do not overlap.
        const double curve =
            std::min({radius * inWindow.m11() * onScreen.m11(), place.width() / 2.0, place.height() / 2.0});
        if (!(curve > 0)) // an empty part of the screen would be all of it
            return;
        if (above)
            giveBack(painter, place, curve);
        else if (const auto* screen = dynamic_cast<const QImage*>(painter.device()))
            keep(*screen, place, curve);
    }

private:
    // In the order top left, top right, bottom left, bottom right: the last has index 2 * 1 + 1 =
    // 3.
    std::pair<QPoint, QImage>& corner() const { return (*kept)[std::size_t(2 * bottom + right)]; }

    void keep(const QImage& screen, const QRect& all, double curve)
    {
        const int side = int(std::ceil(curve));
        // QRect::right() and bottom() name the last pixel inside, hence the 1. For pixels 100 to
        // 199 and a curve of 12.3 the side is 13, and the right corner starts at 187.
        const QPoint place(right ? all.right() + 1 - side : all.left(), bottom ? all.bottom() + 1 - side : all.top());
        // A deep copy: the content is painted into the same image afterwards and must not show up
        // here.
        const QImage picture = screen.copy(QRect(place, QSize(side, side)));
        corner() = {place, picture.convertToFormat(QImage::Format_ARGB32_Premultiplied)};
    }

    void giveBack(QPainter& painter, const QRect& all, double curve)
    {
        const double ratio = painter.device()->devicePixelRatioF();
        // A copy of the pair. Cutting detaches the picture, so the kept one stays whole and can be
        // given back again.
        auto [place, picture] = corner();
        // The frame is moved into the measure of the small picture, whose origin is the place of
        // the corner.
        cutRound(picture, all.translated(-place), curve, true);
        // The painter still scales by the ratio after its reset, so place and size are given in
        // points to land on the same pixels.
        painter.drawImage(QRectF(QPointF(place) / ratio, QSizeF(picture.size()) / ratio), picture, picture.rect());
    }

    QQuickWindow& m_window;
};

} // namespace

void cutRound(QImage& picture, const QRectF& frame, double radius, bool within)
{
    QPainterPath cut;
    cut.addRoundedRect(frame, radius, radius);
    // Under the path's odd-even rule the frame becomes a hole in this rectangle, so what lies
    // beyond it is cut instead.
    if (!within)
        cut.addRect(picture.rect());
    QPainter painter(&picture);
    painter.scale(1 / picture.devicePixelRatio(), 1 / picture.devicePixelRatio()); // it would reckon in points
    painter.setRenderHint(QPainter::Antialiasing);
    // Takes away as much as the path covers; the black colour itself leaves no trace, and
    // antialiased edges become partly clear.
    painter.setCompositionMode(QPainter::CompositionMode_DestinationOut);
    painter.fillPath(cut, Qt::black);
}

QSGNode* ClipCorners::updatePaintNode(QSGNode* corners, UpdatePaintNodeData*)
{
    if (!corners) {
        corners = new QSGNode;
        for (const bool bottom : {false, true})
            for (const bool right : {false, true}) {
                auto* node = new CornerNode(*window());
                node->right = right;
                node->bottom = bottom;
                node->setFlag(QSGNode::OwnedByParent);
                corners->appendChildNode(node);
            }
    }
    // Runs on each update, also for nodes that exist already. The cast holds because the loop
    // above adds nothing but CornerNodes.
    for (QSGNode* child = corners->firstChild(); child; child = child->nextSibling()) {
        auto& node = static_cast<CornerNode&>(*child);
        node.above = m_below;
        // The item above uses the store of the one below, and its own stays unused.
        node.kept = m_below ? m_below->m_kept : m_kept;
        node.frame = boundingRect();
        node.radius = std::min({m_radius, width() / 2, height() / 2});
        node.markDirty(QSGNode::DirtyMaterial);
    }
    return corners;
}
