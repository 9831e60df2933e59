#pragma once

#include "VelariUI/Pictures/PassingPicture.h"

#include <QPainterPath>

/// The curved edge of a screen that sweeps over the entry from the right. It covers with light what lies between the
/// curve and the straight line at `start`, where the screen is cut: nothing but a graphics card cuts along curves.
class DeskEdge : public PassingPicture
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QSizeF room MEMBER m_room WRITE setRoom NOTIFY changed)             ///< of the window
    Q_PROPERTY(double progress MEMBER m_progress WRITE setProgress NOTIFY changed) ///< from 0 to 1, where all is there
    Q_PROPERTY(double start READ x NOTIFY changed)

public:
    explicit DeskEdge(QQuickItem* parent = nullptr);

    /// What lies to the right of the edge.
    static QPainterPath path(const QRectF& rect, double progress);

    void setRoom(QSizeF room);
    void setProgress(double progress);

    void paint(QPainter* painter) override;

signals:
    void changed();

private:
    void place();

    QSizeF m_room;
    double m_progress = 1;
};
