#pragma once

#include "board/surface/CreatorBoardPicture.h"
#include "board/surface/CreatorContactCache.h"

/// The dots of the board in view. They gather around a carried card, stretch after a card that is torn off its place
/// and make room for what surfaces.
class CreatorDotField
{
public:
    std::vector<CreatorDotTile> tiles(const CreatorBoardPicture& picture);

private:
    CreatorContactCache m_cache;
};
