#pragma once

#include "VelariUI/Appearance/Appearance.h"

/// Makes a whole palette from one seed colour. All colours are 0xRRGGBB; a top byte is ignored.
namespace VelariPaletteGenerator {

/// Eleven colours: evenly stepped dark surfaces in the seed's own hue, and an accent in the golden angle to it.
VelariPalette generate(quint32 seed);

/// The seed's hue turned back by the golden angle, at full brightness; a grey seed gives a light grey.
quint32 goldenAccent(quint32 color);

/// The contrast ratio of two colours as accessibility guidelines define it, from 1 to 21.
double contrast(quint32 a, quint32 b);

} // namespace VelariPaletteGenerator
