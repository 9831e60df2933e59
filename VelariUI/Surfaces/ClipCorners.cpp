#include "VelariUI/Surfaces/ClipCorners.h"

#include "VelariUI/Ink/InkBrush.h"

#include <QPainter>
#include <QQuickWindow>
#include <QSGRenderNode>

namespace {

class CornerNode : public QSGRenderNode
{
public:
    explicit CornerNode(QQuickWindow& window) : m_window(window) {}

    std::shared_ptr<ClipCorners::Kept> kept;
    bool above = false;
    QRectF frame;
    double radius = 0;

    QRectF rect() const override { return frame; }
    RenderingFlags flags() const override { return BoundedRectRendering; }

    void render(const RenderState*) override
    {
        const QSGRendererInterface* renderer = m_window.rendererInterface();
        auto& painter =
            *static_cast<QPainter*>(renderer->getResource(&m_window, QSGRendererInterface::PainterResource));
        painter.setTransform(matrix()->toTransform());
        const QTransform onScreen = painter.deviceTransform();
        const InkCover cover{onScreen.mapRect(frame), radius * onScreen.m11()};
        if (above)
            giveBack(painter, cover);
        else if (const auto* screen = dynamic_cast<const QImage*>(painter.device()))
            keep(*screen, cover);
    }

private:
    void keep(const QImage& screen, const InkCover& cover)
    {
        kept->clear();
        const QRect all = cover.frame.toAlignedRect();
        const int side = int(std::ceil(std::min({cover.radius, all.width() / 2.0, all.height() / 2.0}))) + 1;
        for (const int x : {all.left(), all.right() + 1 - side})
            for (const int y : {all.top(), all.bottom() + 1 - side}) {
                const QImage corner = screen.copy(x, y, side, side);
                kept->emplace_back(QPoint(x, y), corner.convertToFormat(QImage::Format_ARGB32_Premultiplied));
            }
    }

    void giveBack(QPainter& painter, const InkCover& cover)
    {
        painter.resetTransform();
        const double ratio = painter.device()->devicePixelRatioF();
        for (auto [place, corner] : *kept) {
            cutOut(corner, {cover.frame.translated(-place), cover.radius});
            painter.drawImage(QRectF(QPointF(place) / ratio, QSizeF(corner.size()) / ratio), corner, corner.rect());
        }
    }

    QQuickWindow& m_window;
};

} // namespace

ClipCorners::ClipCorners(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &ClipCorners::changed, this, &QQuickItem::update);
}

void ClipCorners::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QSGNode* ClipCorners::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* node = old ? static_cast<CornerNode*>(old) : new CornerNode(*window());
    node->above = m_below;
    node->kept = m_below ? m_below->m_kept : m_kept;
    node->frame = boundingRect();
    node->radius = m_radius;
    node->markDirty(QSGNode::DirtyMaterial);
    return node;
}
