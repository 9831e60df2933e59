#pragma once

#include <QPointF>
#include <QQuaternion>
#include <QVector3D>

/// How a molecule is turned and how near it is.
struct MoleculePose {
    static constexpr double nearest = 5;
    static constexpr double farthest = 0.25;

    QQuaternion rotation;
    double zoom = 1;

    /// Turned further, in radians: to the right around the upright axis, then down around the level one.
    MoleculePose turned(double yaw, double pitch) const;
    /// As a hand leaves it that drags so many pixels.
    MoleculePose preview(const QPointF& drag, double magnification) const;
    MoleculePose zoomed(double factor) const { return preview({}, factor); }

    friend bool operator==(const MoleculePose&, const MoleculePose&) = default;
};
