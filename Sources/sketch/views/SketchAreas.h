#pragma once

#include "VelariUI/Ink/VelariInk.h"

#include <QQuickPaintedItem>

/// Tints areas of a page: each is the path of a line that goes around it, in the line's colour. It takes the place that
/// it needs by itself.
class SketchAreas : public QQuickPaintedItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<InkLine> areas MEMBER m_areas NOTIFY changed)
    Q_PROPERTY(QPointF origin MEMBER m_origin NOTIFY changed) ///< where the page's (0, 0) lies in the parent
    Q_PROPERTY(double zoom MEMBER m_zoom NOTIFY changed)
    Q_PROPERTY(QSizeF view MEMBER m_view NOTIFY changed) ///< what lies outside isn't painted

public:
    explicit SketchAreas(QQuickItem* parent = nullptr);

    void paint(QPainter* painter) override;

signals:
    void changed();

private:
    void place();

    QList<InkLine> m_areas;
    QPointF m_origin;
    double m_zoom = 1;
    QSizeF m_view;
};
