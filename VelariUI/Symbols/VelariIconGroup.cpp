/*
 * Paints several child items into one image. Once the group is complete, it hides the children it
 * can draw and listens to their properties. Each update reads these again into plain parts, and
 * joined makes one source of them, with a key and a function that paints for a given scale. The
 * parts are copies, so painting does not touch the items.
 */
#include "VelariUI/Symbols/VelariIconGroup.h"

#include "VelariUI/Pictures/PictureNode.h"
#include "VelariUI/Symbols/SymbolImage.h"
#include "VelariUI/Symbols/VelariIcon.h"

#include <QPainter>

namespace {

struct Part {
    QString symbol; ///< none for a rectangle
    QColor color;
    QRectF place;
    double radius = 0;

    // The painter works in the group's coordinates times the scale; joined moves the origin.
    void paint(QPainter& painter, double pixels) const
    {
        const QRectF on(pixels * place.topLeft(), pixels * place.size());
        if (!symbol.isEmpty()) { // it is only sharp on whole pixels
            painter.drawImage(on.topLeft().toPoint(),
                              symbolImage(symbol, color, std::max(1, int(std::lround(on.width())))));
            return;
        }
        painter.setBrush(color);
        painter.drawRoundedRect(on, pixels * radius, pixels * radius);
    }
    std::size_t hash(std::size_t seed) const
    {
        return qHashMulti(seed, symbol, color.rgba64().operator quint64(), place.x(), place.y(), place.width(),
                          place.height(), radius);
    }
};

PictureSource joined(std::vector<Part> parts)
{
    // Each half of the key runs through all parts from its own seed, so the order of the parts
    // counts as well, as it decides what lies on top.
    PictureSource::Key key(1, 2);
    QRectF frame;
    for (const Part& part : parts) {
        key = {part.hash(key.first), part.hash(key.second)};
        frame |= part.place;
    }
    return {key, [parts = std::move(parts), frame](double pixels) -> PictureSource::Painted {
                // Rounded outwards, with a pixel more on each side, because symbols are rounded to
                // whole pixels by themselves. At scale 1 one from 2.5 to 5 is drawn 3 wide at 3
                // and ends at 6, while the aligned frame ends at 5.
                const QRect place =
                    QRectF(pixels * frame.topLeft(), pixels * frame.size()).toAlignedRect().adjusted(-1, -1, 1, 1);
                QImage image(place.size(), QImage::Format_ARGB32_Premultiplied);
                image.fill(Qt::transparent);
                QPainter painter(&image);
                painter.setRenderHint(QPainter::Antialiasing);
                painter.setPen(Qt::NoPen);
                // The image starts at the corner of the frame, which is also returned as its
                // position.
                painter.translate(-place.topLeft());
                for (const Part& part : parts)
                    part.paint(painter, pixels);
                return {image, place.topLeft()};
            }};
}

} // namespace

VelariIconGroup::VelariIconGroup(QQuickItem* parent) : QQuickItem(parent) { setFlag(ItemHasContents); }

// Children are gathered here once; one that is added later is not drawn by the group. They are
// told apart by their properties: what has a radius counts as a rectangle.
void VelariIconGroup::componentComplete()
{
    QQuickItem::componentComplete();
    for (QQuickItem* child : childItems()) {
        const bool rectangle = child->property("radius").isValid();
        if (!rectangle && !qobject_cast<VelariIcon*>(child))
            continue;
        child->setVisible(false); // by itself
        m_parts.append(child);
        // Connected by name, so that the same lines serve icons and rectangles. Visibility is not
        // among them, since the group itself takes it away; opacity is what shows or hides a part.
        for (const char* change : {SIGNAL(xChanged()), SIGNAL(yChanged()), SIGNAL(widthChanged()),
                                   SIGNAL(heightChanged()), SIGNAL(opacityChanged()), SIGNAL(colorChanged())})
            connect(child, change, this, SLOT(update()));
        connect(child, rectangle ? SIGNAL(radiusChanged()) : SIGNAL(symbolChanged()), this, SLOT(update()));
    }
}

QSGNode* VelariIconGroup::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    // A property that an item lacks gives an empty value: a rectangle has no symbol, which makes
    // Part::paint draw it as one, and an icon gets a radius of 0.
    std::vector<Part> parts;
    for (const QQuickItem* item : std::as_const(m_parts))
        if (const QRectF place(item->position(), item->size()); item->opacity() > 0 && !place.isEmpty())
            parts.push_back({item->property("symbol").toString(), item->property("color").value<QColor>(), place,
                             item->property("radius").toDouble()});
    if (parts.empty()) {
        delete old;
        return nullptr;
    }
    auto* node = old ? static_cast<PictureNode*>(old) : new PictureNode(*window());
    node->show(joined(std::move(parts)));
    return node;
}
