#include "dashboard/views/DashboardFade.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Pictures/PictureNode.h"

#include <QPainter>

namespace {

/// From the text on.
QGradientStops stops(const QColor& page, double middle)
{
    const auto part = [&page](double opacity) {
        return QColor::fromRgbF(page.redF(), page.greenF(), page.blueF(), float(opacity));
    };
    return {{0, part(1)}, {middle, part(0.83)}, {1, part(0)}};
}

} // namespace

DashboardFade::DashboardFade(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(this, &DashboardFade::changed, this, &QQuickItem::update);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &QQuickItem::update);
}

void DashboardFade::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QSGNode* DashboardFade::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    const QSizeF size = this->size();
    const QColor page = VelariTheme::base();
    auto* node = old ? static_cast<PictureNode*>(old) : new PictureNode(*window());
    const PictureSource::Key key{qHashMulti(2, size.width(), size.height(), page.rgb(), m_upwards), 0};
    node->show({key, [size, page, upwards = m_upwards](double pixels) {
                    const QSize whole = (pixels * size).toSize().expandedTo({1, 1});
                    QImage picture(whole.boundedTo(upwards ? QSize(1, whole.height()) : QSize(whole.width(), 1)),
                                   QImage::Format_ARGB32_Premultiplied);
                    picture.fill(Qt::transparent);
                    const QPointF bottom(0, picture.height()), right(picture.width(), 0);
                    QLinearGradient gradient(upwards ? bottom : QPointF(), upwards ? QPointF() : right);
                    gradient.setStops(stops(page, upwards ? 0.65 : 0.44));
                    QPainter(&picture).fillRect(picture.rect(), gradient);
                    return PictureSource::Painted{picture, {}, whole};
                }});
    return node;
}
