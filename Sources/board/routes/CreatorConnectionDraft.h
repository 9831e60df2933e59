#pragma once

#include "model/CreatorRoute.h"

#include <QPointF>

/// A connection that is being drawn.
struct CreatorConnectionDraft {
    CreatorFloorPort source;
    std::optional<QPointF> pointer; ///< in the view; none until the hand that began it by a click moves

    bool operator==(const CreatorConnectionDraft&) const = default;
};
