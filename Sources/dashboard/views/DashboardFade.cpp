#include "dashboard/views/DashboardFade.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Pictures/RepeatedPicture.h"

#include <cmath>

namespace {

/// In points. The fade is the same everywhere along the text, so it is made of such strips; at 125 % too they are whole
/// pixels wide.
constexpr int strip = 32;

/// How much of the page covers the picture, from the text on.
double strength(double way, double middle)
{
    constexpr double there = 0.83;
    return way < middle ? std::lerp(1, there, way / middle) : there * (1 - way) / (1 - middle);
}

/// Between 0 and 1, and different for all neighbours. Rounded by it, a fade shows no streaks.
double grain(int x, int y)
{
    const double part = 0.06711056 * x + 0.00583715 * y, spread = 52.9829189 * (part - std::floor(part));
    return spread - std::floor(spread);
}

QRgb mixed(const QColor& page, double opacity, double grain)
{
    const double alpha = std::floor(255 * opacity + grain);
    const auto part = [&](int color) { return int(std::floor(color * alpha / 255 + 1 - grain)); };
    const int most = int(alpha); // that a part of a premultiplied colour can be
    return qRgba(std::min(part(page.red()), most), std::min(part(page.green()), most),
                 std::min(part(page.blue()), most), most);
}

} // namespace

DashboardFade::DashboardFade(QQuickItem* parent) : DrawnItem(parent)
{
    setClip(true); // the last strip is longer
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &QQuickItem::update);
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
        for (int y = 0; y < picture.height(); ++y) {
            auto* const line = reinterpret_cast<QRgb*>(picture.scanLine(y));
            for (int x = 0; x < picture.width(); ++x) {
                const double way = upwards ? 1 - (y + 0.5) / picture.height() : (x + 0.5) / picture.width();
                line[x] = mixed(page, strength(way, upwards ? 0.65 : 0.44), grain(x, y));
            }
        }
        return PictureSource::Painted{picture, {}};
    };
    node->show({key, paint}, int(std::ceil(along / strip)), m_upwards ? QPointF(strip, 0) : QPointF(0, strip));
    return node;
}
