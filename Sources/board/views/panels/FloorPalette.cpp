/*
 * Fills the list once, on construction, in the order of the palette.
 */
#include "board/views/panels/FloorPalette.h"

#include "model/CreatorFloorColor.h"

FloorPalette::FloorPalette()
{
    for (const CreatorFloorColor& color : CreatorFloorColor::palette())
        colors.push_back({color.name(), int(color.preset())});
}
