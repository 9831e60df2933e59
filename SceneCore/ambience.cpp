/*
 * Paints a backdrop of three soft lights over a base colour. bre_render_ambience checks the
 * buffer, places the lights once for the whole picture, then walks each row in strips of four
 * pixels. For each strip, strip_at blends the lights over the base, dithers the result and packs
 * it into bytes, which are copied to the caller's buffer.
 */
#include "SceneCore/brindor_scene.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <limits>

namespace {

/// Four neighbouring pixels of a row are computed at once, in one vector of the processor.
constexpr std::uint32_t strip = 4;
using Floats = float __attribute__((vector_size(strip * sizeof(float))));
using Integers = std::int32_t __attribute__((vector_size(strip * sizeof(std::int32_t))));

/// The thresholds of an ordered dither, which hides the steps between neighbouring shades.
constexpr Floats thresholds[8][2] = {
    {{0, 48, 12, 60}, {3, 51, 15, 63}},   {{32, 16, 44, 28}, {35, 19, 47, 31}}, {{8, 56, 4, 52}, {11, 59, 7, 55}},
    {{40, 24, 36, 20}, {43, 27, 39, 23}}, {{2, 50, 14, 62}, {1, 49, 13, 61}},   {{34, 18, 46, 30}, {33, 17, 45, 29}},
    {{10, 58, 6, 54}, {9, 57, 5, 53}},    {{42, 26, 38, 22}, {41, 25, 37, 21}},
};

/// Red, green and blue, 0 to 255.
using Colour = std::array<float, 3>;

Colour colour(std::uint32_t packed)
{
    return {float(packed >> 16 & 255), float(packed >> 8 & 255), float(packed & 255)};
}

/// A round light over what lies below it, strongest in its centre.
struct Glow {
    float x;
    float y;
    float radius;
    float strength;
    Colour colour;
};

// `wide` runs from 0 at a ratio of 0.85 or less to 1 at 2.3; 16:9 gives about 0.64. As it grows,
// the first light moves left and the others right. Radii follow the shorter side.
std::array<Glow, 3> glows(float width, float height, const BREPalette& palette)
{
    const float wide = std::clamp((width / height - 0.85f) / 1.45f, 0.f, 1.f);
    const float side = std::min(width, height);
    return {{
        {(0.29f - 0.11f * wide) * width, 0.18f * height, (0.94f + 0.24f * wide) * side, 1, colour(palette.glow1)},
        {(0.44f + 0.15f * wide) * width, 0.68f * height, (0.71f + 0.12f * wide) * side, 0.76f, colour(palette.glow2)},
        {(0.78f + 0.11f * wide) * width, 0.82f * height, 0.46f * side, 0.33f, colour(palette.glow3)},
    }};
}

/// The pixels from (x, y) to the right, each packed as its bytes lie in memory.
Integers strip_at(std::uint32_t x, std::uint32_t y, const Colour& base, const std::array<Glow, 3>& glows)
{
    const Floats columns = float(x) + Floats{0, 1, 2, 3};
    Floats red = base[0] + Floats{}, green = base[1] + Floats{}, blue = base[2] + Floats{};
    for (const Glow& glow : glows) {
        const Floats dx = columns - glow.x;
        const float dy = float(y) - glow.y;
        const Floats inside = 1 - (dx * dx + dy * dy) / (glow.radius * glow.radius);
        // Beyond the radius `inside` is negative, and squaring it would light the pixel again. At
        // half the radius it is 0.75, so the share is 0.5625 of the strength.
        const Floats fall = inside > 0 ? inside : Floats{};
        const Floats share = glow.strength * (fall * fall);
        // Each light blends over the result of those before it, so their order matters.
        red += share * (glow.colour[0] - red);
        green += share * (glow.colour[1] - green);
        blue += share * (glow.colour[2] - blue);
    }

    // The pattern repeats every 8 pixels both ways; x must be a multiple of 4 to meet its column.
    const Floats dither = (thresholds[y % 8][x / strip % 2] + 0.5f) / 64;
    const auto shade = [&](Floats channel) {
        // The conversion cuts off the fraction, so 100.25 becomes 101 at the 16 of 64 thresholds
        // from 48 up and 100 elsewhere, which keeps the average.
        const Integers shade = __builtin_convertvector(channel + dither, Integers);
        // More than 255 would spill into the next channel's byte.
        return shade < 255 ? shade : 255;
    };
    static_assert(std::endian::native == std::endian::little);
    // On a little-endian processor the lowest byte, red, comes first in memory.
    return shade(red) | shade(green) << 8 | shade(blue) << 16 | 255 << 24;
}

} // namespace

bool bre_render_ambience(uint32_t width, uint32_t height, BREPalette palette, uint8_t* pixels, size_t length)
{
    const std::uint64_t count = std::uint64_t(width) * height;
    // The division keeps count * 4 from overflowing. An empty picture is refused too, so glows
    // never divides by a height of 0.
    if (!pixels || length < 1 || count > std::numeric_limits<std::size_t>::max() / 4 || length != count * 4)
        return false;

    const Colour base = colour(palette.base);
    const std::array<Glow, 3> lights = glows(width, height, palette);
    for (std::uint32_t y = 0; y < height; ++y) {
        for (std::uint32_t x = 0; x < width; x += strip) {
            const Integers packed = strip_at(x, y, base, lights);
            // A row of 10 pixels ends with a strip at 8, of which only 2 pixels, 8 bytes, are
            // copied.
            const std::size_t bytes = 4 * std::min(strip, width - x);
            std::memcpy(pixels, &packed, bytes);
            pixels += bytes;
        }
    }
    return true;
}
