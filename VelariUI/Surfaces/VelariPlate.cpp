/*
 * Draws a plate as a picture that is made anew only when its look calls for it. Each update
 * gathers the properties into a Look, which decides whether the plate can be stretched from a
 * small picture of its corners, supplies the key and paints the image. The node then shows that
 * picture, stretched to the item's size or as it is.
 */
#include "VelariUI/Surfaces/VelariPlate.h"

#include "VelariUI/Pictures/PictureNode.h"

#include <QPainter>
#include <QPainterPath>

namespace {

/// All measures are those of the item.
struct Look {
    QSizeF size;
    double radius, lineWidth, core;
    QColor top, color, line, coreColor;

    double corner() const { return std::max(radius, lineWidth); }
    /// Of a large one only the corners are painted.
    bool stretched() const
    {
        const double room = std::min(size.width(), size.height()) - 2 * corner();
        // A gradient or a disc would be distorted by stretching, and small plates gain little from
        // it. One of 200 by 40 with corners of 10 has room for 20 and an area of 8000, so it is
        // stretched.
        return top == color && core == 0 && room > 8 && size.width() * size.height() > 4000;
    }
    PictureSource::Key key() const
    {
        // Stretched plates that differ only in size give the same key, as their picture doesn't
        // depend on it.
        const QSizeF own = stretched() ? QSizeF() : size;
        const auto hash = [&](std::size_t seed) {
            return qHashMulti(seed, own.width(), own.height(), radius, lineWidth, core, top.rgba64(), color.rgba64(),
                              line.rgba64(), coreColor.rgba64());
        };
        return {hash(1), hash(2)};
    }

    PictureSource::Painted painted(double pixels) const
    {
        // Both corners, rounded up, and three pixels between them to stretch: corners of 10 at
        // 1.25 pixels take 13 each, 29 in all.
        const int least = 2 * int(std::ceil(pixels * corner())) + 3;
        const QSize whole = (pixels * size).toSize().expandedTo({1, 1});
        const int around = stretched() ? 0 : 1; // clear, for soft edges where it is turned
        const QRectF frame({double(around), double(around)}, stretched() ? QSize(least, least) : whole);
        QImage image(frame.size().toSize() + 2 * QSize(around, around), QImage::Format_ARGB32_Premultiplied);
        image.fill(Qt::transparent);
        QPainter painter(&image);
        painter.setRenderHint(QPainter::Antialiasing);
        // Limited once more, because rounding to whole pixels may have made the frame smaller than
        // the radius was reckoned for.
        const double round = std::min({pixels * radius, frame.width() / 2, frame.height() / 2});
        QPainterPath shape;
        shape.addRoundedRect(frame, round, round);
        QLinearGradient fill(frame.topLeft(), frame.bottomLeft());
        fill.setStops({{0, top}, {1, color}});
        painter.fillPath(shape, top == color ? QBrush(color) : fill);
        const double width = pixels * lineWidth, within = std::max(0.0, round - width);
        // The path fills by the odd-even rule, so a second shape inside the first leaves just the
        // ring between them for the line.
        shape.addRoundedRect(frame.adjusted(width, width, -width, -width), within, within);
        painter.fillPath(shape, line);
        if (core > 0) {
            painter.setPen(Qt::NoPen);
            painter.setBrush(coreColor);
            painter.drawEllipse(frame.center(), pixels * core / 2, pixels * core / 2);
        }
        // The shift takes back the clear margin, so that the plate itself starts at the item's
        // corner.
        return {image, {-around, -around}};
    }
};

} // namespace

VelariPlate::VelariPlate(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    for (const auto changed : {&VelariPlate::radiusChanged, &VelariPlate::colorChanged, &VelariPlate::topColorChanged,
                               &VelariPlate::lineChanged, &VelariPlate::lineWidthChanged, &VelariPlate::coreChanged,
                               &VelariPlate::coreColorChanged})
        connect(this, changed, this, &QQuickItem::update);
}

void VelariPlate::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    // A mere move needs no new picture.
    if (now.size() != before.size())
        update();
}

QSGNode* VelariPlate::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    const bool lined = m_line.alpha() > 0 && m_lineWidth > 0;
    // An infinite radius becomes half the shorter side here, and a line that can't be seen gets no
    // width, so it doesn't enlarge the corners.
    const Look look{.size = size(),
                    .radius = std::min({m_radius, width() / 2, height() / 2}),
                    .lineWidth = lined ? m_lineWidth : 0,
                    .core = m_core,
                    .top = m_topColor.isValid() ? m_topColor : m_color,
                    .color = m_color,
                    .line = lined ? m_line : QColor(Qt::transparent),
                    .coreColor = m_coreColor};
    const int pieces = look.stretched() ? PictureNode::stretchable : 1;
    const bool seen = !size().isEmpty() && (lined || look.top.alpha() > 0 || look.color.alpha() > 0);
    auto* node = static_cast<PictureNode*>(old);
    // A node keeps its number of pieces, so a change between stretched and whole needs a new one.
    // The old one is deleted here because the item owns what it returned before.
    if (node && (!seen || node->pieces() != pieces)) {
        delete node;
        node = nullptr;
    }
    if (!seen)
        return nullptr;
    if (!node)
        node = new PictureNode(*window(), pieces);
    // The look is captured by value: painting doesn't reach back into the item.
    node->show({look.key(), [look](double pixels) { return look.painted(pixels); }},
               look.stretched() ? size() : QSizeF());
    return node;
}
