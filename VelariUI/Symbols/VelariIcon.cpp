/*
 * Shows a symbol as the largest centred square that fits into the item. Setters and changes of
 * size, window or pixel ratio only mark the picture as outdated and ask for an update;
 * updatePaintNode then makes a new source for the node. Without a colour of its own the icon
 * follows the theme.
 */
#include "VelariUI/Symbols/VelariIcon.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Pictures/PictureNode.h"
#include "VelariUI/Symbols/SymbolImage.h"
#include "VelariUI/Typography/Typography.h"

#include <QQuickWindow>

namespace {

/// Even, so that it can stand in the middle of a line without falling between pixels.
double sizeBeside(const QFont& font) { return 2 * qRound((font.pixelSize() + 3) / 2.0); }

} // namespace

VelariIcon::VelariIcon(QQuickItem* parent) : QQuickItem(parent), m_font(VelariTypography::body())
{
    setFlag(ItemHasContents);
    setSize(sizeBeside(m_font));
    // An icon with its own colour looks the same in every appearance and is not drawn again.
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, [this] {
        if (!m_color.isValid())
            redraw();
    });
}

// An invalid colour means none is set, so setting one returns to the theme.
QColor VelariIcon::color() const { return m_color.isValid() ? m_color : VelariTheme::text(); }

void VelariIcon::setSymbol(const QString& symbol)
{
    if (m_symbol == symbol)
        return;
    m_symbol = symbol;
    redraw();
    emit symbolChanged();
}

void VelariIcon::setColor(const QColor& color)
{
    if (m_color == color)
        return;
    m_color = color;
    redraw();
    emit colorChanged();
}

void VelariIcon::setSize(double size)
{
    if (this->size() == size)
        return;
    // Only the implicit size, which gives way to a width or height set from outside. Where it does
    // count, geometryChange asks for the new picture.
    setImplicitSize(size, size);
    emit sizeChanged();
}

void VelariIcon::setFont(const QFont& font)
{
    if (m_font == font)
        return;
    m_font = font;
    // Replaces a size set before; of size and font, the one changed last counts.
    setSize(sizeBeside(font));
    emit fontChanged();
}

void VelariIcon::redraw()
{
    m_changed = true;
    update();
}

void VelariIcon::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    // A mere move keeps the picture.
    if (now.size() != before.size())
        redraw();
}

void VelariIcon::itemChange(ItemChange change, const ItemChangeData& data)
{
    // Another pixel ratio needs another number of pixels, and a new window may have another ratio.
    if (change == ItemDevicePixelRatioHasChanged || change == ItemSceneChange)
        redraw();
    QQuickItem::itemChange(change, data);
}

QSGNode* VelariIcon::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    const double side = std::min(width(), height());
    if (m_symbol.isEmpty() || side <= 0) {
        delete old;
        return nullptr;
    }
    auto* node = static_cast<PictureNode*>(old);
    if (!node) {
        node = new PictureNode(*window());
        // A new node shows nothing yet, even if the picture itself has not changed since the last
        // one.
        m_changed = true;
    }
    if (m_changed) {
        // In an item of 30 by 20 the side is 20 and the corner lies at (5, 0).
        const QPointF corner((width() - side) / 2, (height() - side) / 2);
        node->show(symbolPicture(m_symbol, color(), {corner, QSizeF(side, side)}));
        m_changed = false;
    }
    return node;
}
