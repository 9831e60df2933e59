#include "dashboard/views/DashboardFade.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Pictures/RepeatedPicture.h"

#include <QPainter>

namespace {

/// In points. The fade is the same everywhere along the text, so it is made of such strips; at 125 % too they are whole
/// pixels wide.
constexpr int strip = 32;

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
    setClip(true); // the last strip is longer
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
    const double along = m_upwards ? size.width() : size.height(), across = m_upwards ? size.height() : size.width();
    auto* node = old ? static_cast<RepeatedPicture*>(old) : new RepeatedPicture(*window());
    const PictureSource::Key key{qHashMulti(2, across, page.rgb(), m_upwards), 0};
    const auto paint = [across, page, upwards = m_upwards](double pixels) {
        const QSizeF size = upwards ? QSizeF(strip, across) : QSizeF(across, strip);
        QImage picture((pixels * size).toSize().expandedTo({1, 1}), QImage::Format_ARGB32_Premultiplied);
        picture.fill(Qt::transparent);
        const QPointF bottom(0, picture.height()), right(picture.width(), 0);
        QLinearGradient gradient(upwards ? bottom : QPointF(), upwards ? QPointF() : right);
        gradient.setStops(stops(page, upwards ? 0.65 : 0.44));
        QPainter(&picture).fillRect(picture.rect(), gradient);
        return PictureSource::Painted{picture, {}};
    };
    node->show({key, paint}, int(std::ceil(along / strip)), m_upwards ? QPointF(strip, 0) : QPointF(0, strip));
    return node;
}
