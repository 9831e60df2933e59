#pragma once

#include "VelariUI/Pictures/DrawnItem.h"

#include <QColor>
#include <QPainterPath>

class InkMesh;

/// A line or curve of a drawing, in its coordinates. Its corners are round.
struct InkLine {
    Q_GADGET
    QML_ANONYMOUS

public:
    QPainterPath path;
    QColor color;
    double width = 1;
    bool roundEnds = true;
    QList<double> dashes = {}; ///< lengths of dash, gap, dash and so on; none for a line without gaps

    bool operator==(const InkLine&) const = default;
};

/// The ink of at least one line, for drawings that aren't shown by themselves. None of them has an empty path.
InkMesh inkOf(const QList<InkLine>& lines);

/// Shows lines and curves: VelariInk { lines: controller.lines; origin: controller.origin; zoom: controller.zoom }.
/// Only lines that have changed are drawn anew. They take no clicks and aren't read out. What is drawn from numbers in
/// C++, with thousands of lines or ones that change their width on the way, uses an InkLayer of its own.
class VelariInk : public DrawnItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<InkLine> lines MEMBER m_lines NOTIFY changed) ///< the last one lies on top
    Q_PROPERTY(QPointF origin MEMBER m_origin NOTIFY changed)      ///< where the drawing's (0, 0) lies in the item
    Q_PROPERTY(double zoom MEMBER m_zoom NOTIFY changed)

public:
    using DrawnItem::DrawnItem;

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    QList<InkLine> m_lines;
    QPointF m_origin;
    double m_zoom = 1;
};
