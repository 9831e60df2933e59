#pragma once

#include "board/views/cards/CreatorCardPort.h"

/// Where the pointer finds a port: in a square around it, as far as no other port is nearer, nor another card there.
///
/// It is a containment mask: Qt asks it about every port whenever the pointer moves.
class CreatorPortSpot : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(CreatorCardPort* port MEMBER m_port REQUIRED)
    Q_PROPERTY(double side MEMBER m_side REQUIRED) ///< of the square, in the view
    Q_PROPERTY(double zoom MEMBER m_zoom REQUIRED) ///< of the board

public:
    using QObject::QObject;

    /// The point is one of the square.
    Q_INVOKABLE bool contains(QPointF point) const;

private:
    CreatorCardPort* m_port = nullptr;
    double m_side = 0;
    double m_zoom = 1;
};
