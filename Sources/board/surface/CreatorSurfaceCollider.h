#pragma once

#include "board/cards/CreatorSurfacePose.h"

#include <QRectF>

/// The form of a control or a card in the view: a rectangle with round corners.
struct CreatorSurfaceFootprint {
    QRectF frame;
    double radius = 0;

    bool operator==(const CreatorSurfaceFootprint&) const = default;
};

/// Something that surfaces from the board, and how far it has come. The dots around it make room.
struct CreatorSurfaceCollider {
    CreatorSurfaceFootprint footprint;
    CreatorSurfacePose pose;
};
