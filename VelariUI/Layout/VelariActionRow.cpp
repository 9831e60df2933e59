/*
 * Breaks the visible children into lines that fit the row's width and places them. A change of
 * spacing, of the row's width or of a child's size or visibility asks for a polish; updatePolish()
 * then runs before the next frame, takes the lines from lines(), sets the positions and reports
 * the implicit size.
 */
#include "VelariUI/Layout/VelariActionRow.h"

#include <cmath>

VelariActionRow::VelariActionRow(QQuickItem* parent) : QQuickItem(parent)
{
    connect(this, &VelariActionRow::changed, this, &QQuickItem::polish);
}

void VelariActionRow::componentComplete()
{
    QQuickItem::componentComplete();
    updatePolish(); // a size to begin with for the layout around it
}

void VelariActionRow::itemChange(ItemChange change, const ItemChangeData& data)
{
    if (change == ItemChildAddedChange)
        for (const auto resized : {&QQuickItem::widthChanged, &QQuickItem::heightChanged, &QQuickItem::visibleChanged})
            connect(data.item, resized, this, &QQuickItem::polish);
    if (change == ItemChildRemovedChange) {
        // Otherwise a child that lives on elsewhere would still polish this row.
        data.item->disconnect(this);
        polish();
    }
    QQuickItem::itemChange(change, data);
}

void VelariActionRow::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    if (now.width() != before.width())
        polish();
}

void VelariActionRow::updatePolish()
{
    double natural = 0, y = 0;
    for (const auto& line : lines()) {
        double height = 0;
        for (const QQuickItem* item : line)
            height = std::max(height, item->height());
        double x = 0;
        for (QQuickItem* item : line) {
            item->setPosition({x, y + std::round((height - item->height()) / 2)});
            x += item->width() + m_spacing;
        }
        // Each x ends with one spacing too many, so the sum is the width of a single row plus one
        // spacing: widths 50 and 30 give 62 + 42 - 12 = 92, even when they stand on two lines.
        natural += x;
        y += height + m_lineSpacing;
    }
    setImplicitSize(std::max(0.0, natural - m_spacing), std::max(0.0, y - m_lineSpacing));
}

QList<QList<QQuickItem*>> VelariActionRow::lines() const
{
    QList<QList<QQuickItem*>> lines;
    double x = 0;
    for (QQuickItem* item : childItems()) {
        if (!item->isVisible() || item->width() <= 0)
            continue;
        // Half a pixel of tolerance keeps rounding from breaking a row that just fits. The first
        // item opens a line however wide it is.
        if (lines.isEmpty() || x + item->width() > width() + 0.5) {
            lines.append(QList<QQuickItem*>());
            x = 0;
        }
        lines.back() += item;
        x += item->width() + m_spacing;
    }
    return lines;
}
