/*
 * Holds bre_render_ambience to a reference that works out each pixel alone in double precision.
 * The tests render through one helper, then compare the bytes with a flat colour or with the
 * reference, and at the end make sure that refused calls leave the buffer alone.
 */
#include "SceneCore/brindor_scene.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <gtest/gtest.h>
#include <vector>

namespace {

constexpr BREPalette palette{0x101820, 0x2fa37c, 0x1b6a78, 0xc9a54b};

std::vector<std::uint8_t> ambience(std::uint32_t width, std::uint32_t height, const BREPalette& palette)
{
    // Four bytes a pixel: red, green, blue and an opacity of 255.
    std::vector<std::uint8_t> pixels(4 * width * height);
    EXPECT_TRUE(bre_render_ambience(width, height, palette, pixels.data(), pixels.size()));
    return pixels;
}

TEST(Ambience, EqualColours_FillTheImageWithThem)
{
    // Blending a colour with itself changes nothing, and the dither adds less than 1, which the
    // cut to whole numbers drops again.
    const std::uint32_t colour = 0x1080ff;
    const auto pixels = ambience(11, 9, {colour, colour, colour, colour});
    for (std::size_t i = 0; i < pixels.size(); i += 4)
        ASSERT_EQ(std::vector(&pixels[i], &pixels[i] + 4), (std::vector<std::uint8_t>{0x10, 0x80, 0xff, 255}));
}

/// One pixel, computed as written down, one number after the other.
std::array<int, 3> expected_pixel(float x, float y, float width, float height)
{
    // Holds 0 to 63 once each, so that (value + 0.5) / 64 lies strictly between 0 and 1 and
    // decides which pixels round up.
    constexpr int dither[8][8] = {{0, 48, 12, 60, 3, 51, 15, 63}, {32, 16, 44, 28, 35, 19, 47, 31},
                                  {8, 56, 4, 52, 11, 59, 7, 55},  {40, 24, 36, 20, 43, 27, 39, 23},
                                  {2, 50, 14, 62, 1, 49, 13, 61}, {34, 18, 46, 30, 33, 17, 45, 29},
                                  {10, 58, 6, 54, 9, 57, 5, 53},  {42, 26, 38, 22, 41, 25, 37, 21}};
    // t moves the glows with the image's shape: 203 by 121 has the ratio 1.678, so t is about
    // 0.57.
    const double t = std::clamp((width / height - 0.85) / 1.45, 0.0, 1.0), m = std::min(width, height);
    // Is 1 at the centre of a glow and 0 from radius * m outwards; max keeps the square from
    // rising again out there.
    const auto fall = [&](double cx, double cy, double radius) {
        const double dx = x - cx * width, dy = y - cy * height;
        return std::pow(std::max(1 - (dx * dx + dy * dy) / (radius * m * radius * m), 0.0), 2);
    };
    const double g1 = fall(0.29 - 0.11 * t, 0.18, 0.94 + 0.24 * t), g2 = fall(0.44 + 0.15 * t, 0.68, 0.71 + 0.12 * t),
                 g3 = fall(0.78 + 0.11 * t, 0.82, 0.46);
    std::array<int, 3> pixel;
    for (int c = 0; c < 3; ++c) {
        const auto channel = [&](std::uint32_t colour) { return colour >> (16 - 8 * c) & 255; };
        double value = channel(palette.base);
        value += g1 * (channel(palette.glow1) - value);
        value += 0.76 * g2 * (channel(palette.glow2) - value);
        value += 0.33 * g3 * (channel(palette.glow3) - value);
        pixel[c] = value + (dither[int(y) % 8][int(x) % 8] + 0.5) / 64;
    }
    return pixel;
}

TEST(Ambience, Pixels_HoldTheThreeGlowsAndTheDither)
{
    const int width = 203, height = 121;
    const auto pixels = ambience(width, height, palette);
    int rounded_apart = 0;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const auto expected = expected_pixel(x, y, width, height);
            for (int c = 0; c < 3; ++c) {
                // Rounding may differ by one step where a value lies close to a whole number.
                const int apart = std::abs(pixels[4 * (y * width + x) + c] - expected[c]);
                ASSERT_LE(apart, 1) << x << ' ' << y;
                rounded_apart += apart;
            }
        }
    // Such steps must stay rare: fewer than 245 in 73689 channel values.
    EXPECT_LT(rounded_apart, width * height / 100);
}

TEST(Ambience, LengthOtherThanTheImage_WritesNothing)
{
    std::vector<std::uint8_t> pixels(64, 7);
    EXPECT_FALSE(bre_render_ambience(4, 4, palette, pixels.data(), 63));
    EXPECT_FALSE(bre_render_ambience(4, 3, palette, pixels.data(), 64));
    EXPECT_FALSE(bre_render_ambience(0, 4, palette, pixels.data(), 0));
    EXPECT_FALSE(bre_render_ambience(4, 4, palette, nullptr, 64));
    // 4 * 2^31 * 2^31 is 2^64, which wraps to 0 in 64 bits and would then match the length 0.
    EXPECT_FALSE(bre_render_ambience(0x80000000, 0x80000000, palette, pixels.data(), 0));
    EXPECT_EQ(std::ranges::count(pixels, 7), 64);
}

} // namespace
