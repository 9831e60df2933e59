#pragma once

#include "board/surface/CreatorSurfaceCollider.h"
#include "VelariUI/Motion/Motion.h"

#include <QQuickItem>

#include <limits>

/// Lets a control come out of the board when that opens. It holds the control and is exactly as large; the dots of the
/// board make room for its form.
class CreatorSurfacingControl : public QQuickItem
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Place place MEMBER m_place)
    Q_PROPERTY(double startedAt MEMBER m_startedAt WRITE setStartedAt) ///< when the controls began to surface; NaN: long ago
    Q_PROPERTY(double now MEMBER m_now WRITE setNow)                   ///< both in seconds of Surroundings::uptime
    Q_PROPERTY(double duration MEMBER duration CONSTANT)               ///< until all controls have surfaced, in seconds
    Q_PROPERTY(double surfacing READ surfacing NOTIFY surfacingChanged) ///< how far it has come, from 0 to 1

public:
    /// The controls, in the order in which they are declared to the board.
    enum Place { Entrance, Camera, AddQuestion, Catalog, Selection, Information };
    Q_ENUM(Place)

    static constexpr double duration = VelariMotion::entryRise.duration;
    static constexpr double rise = duration - 0.04; ///< what one of them takes
    static double delay(Place place);

    explicit CreatorSurfacingControl(QQuickItem* parent = nullptr);

    Place place() const { return m_place; }
    double surfacing() const { return m_surfacing; }
    void setStartedAt(double seconds);
    void setNow(double seconds);

    /// Its form in a view, however far it has come.
    CreatorSurfaceCollider collider(const QQuickItem& view) const;

signals:
    void surfacingChanged();
    void formChanged(); ///< it takes up another part of the board

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;
    // What falls between its buttons isn't meant for the board.
    void mousePressEvent(QMouseEvent* event) override { event->accept(); }
    void mouseDoubleClickEvent(QMouseEvent* event) override { event->accept(); }
    void wheelEvent(QWheelEvent* event) override { event->accept(); }

private:
    void surface();

    Place m_place = Entrance;
    double m_startedAt = std::numeric_limits<double>::quiet_NaN();
    double m_now = 0;
    double m_surfacing = 1;
};
