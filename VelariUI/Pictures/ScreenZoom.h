#pragma once

#include <QBasicTimer>
#include <QQuickItem>

/// Tells how much larger its place is on the screen than in its view, as soon as that rests. Layers, and what else is
/// drawn into a picture first, need as many more pixels, or they are blurred in a view that is zoomed. It looks only
/// while it is visible.
class ScreenZoom : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double zoom READ zoom NOTIFY zoomChanged)

public:
    using QQuickItem::QQuickItem;

    double zoom() const { return m_zoom; }

signals:
    void zoomChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void timerEvent(QTimerEvent* event) override;

private:
    void look();
    void take();

    QMetaObject::Connection m_frames;
    QBasicTimer m_rest;
    double m_seen = 0; ///< in the last picture of the window
    double m_zoom = 1;
};
