/*
 * Turns a floor's colour into one to paint: its custom colour, or else the theme's ink for its
 * preset.
 */
#include "model/views/Inks.h"

#include "VelariUI/Appearance/Theme.h"

QColor inkOf(const CreatorFloorColor& color) { return color.custom().value_or(VelariTheme::ink(color.preset())); }

QColor readableInkOf(const CreatorFloorColor& color)
{
    return color.readableCustom(VelariTheme::appearance().light()).value_or(VelariTheme::ink(color.preset()));
}
