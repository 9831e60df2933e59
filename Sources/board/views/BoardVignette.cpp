/*
 * Paints a black picture that is clear in the middle and grows denser towards the corners, and
 * shows it through a picture node. Size and strength go into the node's key as well as into the
 * painter, which holds copies and so needs nothing from the item when it runs. A change of
 * appearance asks for a new paint, since the strength depends on it.
 */
#include "board/views/BoardVignette.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Pictures/PictureNode.h"

#include <cmath>

namespace {

/// From -0.5 to 0.5: a little noise, which hides the steps between neighbouring shades.
float noise(int x, int y)
{
    const auto fraction = [](float value) { return value - std::floor(value); };
    return fraction(52.9829189F * fraction(float(x) * 0.06711056F + float(y) * 0.00583715F)) - 0.5F;
}

/// Black, the more of it the further from the middle.
QImage vignette(QSize size, float strength)
{
    QImage picture(size, QImage::Format_ARGB32_Premultiplied);
    const int width = size.width(), height = size.height();
    // At 1000 by 600 the black begins 144 pixels from the middle and would be full at 606. The
    // corners lie at 583, so they reach about 95 percent of the strength.
    const float inner = 0.24F * float(std::min(width, height)), outer = 0.52F * std::hypot(float(width), float(height));
    // Rounding up takes in the middle line of an odd size: with a height of 5, rows 0 to 2 are
    // painted, and row 2 is its own mirror.
    for (int y = 0; y < (height + 1) / 2; ++y) { // the other three quarters look the same
        auto *upper = reinterpret_cast<QRgb*>(picture.scanLine(y)),
             *lower = reinterpret_cast<QRgb*>(picture.scanLine(height - 1 - y));
        const float down = float(height) / 2 - float(y) - 0.5F;
        for (int x = 0; x < (width + 1) / 2; ++x) {
            const float across = float(width) / 2 - float(x) - 0.5F;
            const float way = (std::sqrt(across * across + down * down) - inner) / (outer - inner);
            // Within the inner circle only noise is left. With the 0.5 added below it stays under
            // 1 and is cut to 0, so the middle remains fully clear.
            const float shade = 255 * strength * std::clamp(way, 0.0F, 1.0F) + noise(x, y);
            upper[x] = upper[width - 1 - x] = lower[x] = lower[width - 1 - x] =
                qRgba(0, 0, 0, int(std::max(shade + 0.5F, 0.0F)));
        }
    }
    return picture;
}

} // namespace

BoardVignette::BoardVignette(QQuickItem* parent) : DrawnItem(parent)
{
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &QQuickItem::update);
}

QSGNode* BoardVignette::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    const float strength =
        VelariTheme::appearance().light() ? 0.09F : 0.23F; // on a light page more would look like dirt
    const QSizeF size = this->size();
    auto* node = old ? static_cast<PictureNode*>(old) : new PictureNode(*window());
    node->show({{qHashMulti(1, size.width(), size.height(), strength), 0}, [=](double pixels) {
                    // At least one pixel each way, so that an item without a size still gives a
                    // valid picture.
                    const QSize whole = (pixels * size).toSize().expandedTo({1, 1});
                    return PictureSource::Painted{vignette(whole, strength), {}};
                }});
    return node;
}
