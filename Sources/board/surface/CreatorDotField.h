#pragma once

#include "board/cards/CreatorGrip.h"
#include "board/surface/CreatorContactCache.h"
#include "board/surface/CreatorSurfaceCollider.h"

#include <limits>

/// All that the dots behind the board's cards react to.
struct CreatorDotScene {
    CreatorLayout layout;
    CreatorBoardContact contact;

    std::optional<QPointF> target;   ///< where the carried card wants to go; it attracts the dots there
    std::optional<CreatorGrip> grip; ///< of a card that is pulled off its place
    double heldFor = std::numeric_limits<double>::infinity(); ///< seconds since the card was picked up

    std::vector<CreatorSurfaceCollider> colliders; ///< what surfaces from the board now, in the view
};

/// The dots of the board in view. They gather around a carried card, stretch after a card that is torn off its place
/// and make room for what surfaces.
class CreatorDotField
{
public:
    std::vector<CreatorDotTile> tiles(const CreatorDotScene& scene);

private:
    CreatorContactCache m_cache;
};
