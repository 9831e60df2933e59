#pragma once

#include "board/cards/CreatorContactFloor.h"
#include "board/routes/CreatorFloorThread.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Ink/InkMesh.h"

constexpr double threadWidth = 1.3; ///< in points of the board

/// A thread with all that shows on it.
struct DrawnThread {
    CreatorFloorThread thread;
    VelariAppearance appearance;
    QRectF window;                               ///< the part of the board in which the thread is drawn
    std::vector<CreatorContactFloor> cards = {}; ///< those it comes near, which may hide a part of it
    std::optional<double> shopZoom = {}; ///< of the board, when the route has a joker shop, which keeps its size

    bool operator==(const DrawnThread&) const = default;
};

/// Draws a thread with its shadow, the mark of its direction and its joker shop.
InkMesh threadMesh(const DrawnThread& drawn);

/// What lies outside of all these cards, for ink that they hide.
InkMesh::Clearance clearOf(const std::vector<CreatorContactFloor>& cards);
