#pragma once

#include "VelariUI/Pictures/PassingPicture.h"

#include <QPainterPath>

/// The plate of the welcome book on its way to the panel of the first visit: it grows out of the book's place until it
/// fills the item, while light rises in it. A book that lies higher than the panel needs room above it.
class EntryWave : public PassingPicture
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QRectF source MEMBER m_source NOTIFY changed)   ///< where the book lies in this item
    Q_PROPERTY(double above MEMBER m_above NOTIFY changed)     ///< what the panel leaves free at the top of the item
    Q_PROPERTY(bool compact MEMBER m_compact NOTIFY changed)   ///< the plate lies on its side there
    Q_PROPERTY(double seconds MEMBER m_seconds NOTIFY changed) ///< since it has left its place

public:
    explicit EntryWave(QQuickItem* parent = nullptr);

    /// How far the light has risen.
    static double lightProgress(double seconds);
    /// The outline of the plate, in the frame of the book, on its way to a rectangle there.
    static QPainterPath path(const QRectF& target, double seconds);

    void paint(QPainter* painter) override;

signals:
    void changed();

private:
    QRectF m_source;
    double m_above = 0;
    bool m_compact = false;
    double m_seconds = 0;
};
