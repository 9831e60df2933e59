/*
 * Checks the timing of media in a quiz: cutting a clip to a recording, counting beats in a row of
 * levels, and uncovering a picture step by step. The inputs include NaN, infinite and negative
 * numbers, for which the results must stay within their limits or report nothing.
 */
#include "SceneCore/brindor_scene.h"

#include <cmath>
#include <gtest/gtest.h>
#include <vector>

namespace {

TEST(Clip, WhateverIsAskedFor_LiesInsideTheClip)
{
    // A clip keeps at least 0.05 seconds, so a start at 9.99 of 10 moves back to 9.95. A recording
    // shorter than that is taken whole, and one without a usable duration gives an empty clip.
    struct {
        double duration, start, length;
        BREClip clip;
    } const cases[] = {
        {10, 2, 3, {2, 3}},        {10, 9.99, 5, {9.95, 0.05}},
        {10, -4, 50, {0, 10}},     {0.03, 7, 7, {0, 0.03}},
        {10, NAN, NAN, {0, 0.05}}, {0, 1, 1, {0, 0}},
        {-1, 1, 1, {0, 0}},        {NAN, 1, 1, {0, 0}},
        {INFINITY, 1, 1, {0, 0}},  {10, INFINITY, 1, {9.95, 0.05}},
    };
    for (const auto& [duration, start, length, clip] : cases) {
        const BREClip corrected = bre_clip(duration, start, length);
        EXPECT_DOUBLE_EQ(corrected.start, clip.start) << duration << ' ' << start << ' ' << length;
        // The length may come from a subtraction such as 10 - 9.95, which isn't exactly 0.05 in
        // doubles.
        EXPECT_NEAR(corrected.length, clip.length, 1e-12) << duration << ' ' << start << ' ' << length;
    }
}

std::vector<float> pulse(int count, int period, int first)
{
    std::vector<float> levels(count);
    for (int i = first; i < count; i += period)
        levels[i] = 1;
    return levels;
}

std::uint32_t beats(const std::vector<float>& levels) { return bre_beats(levels.data(), levels.size()); }

TEST(Beats, SteadyPulse_IsCounted)
{
    EXPECT_EQ(beats(pulse(400, 40, 0)), 10);
    EXPECT_EQ(beats(pulse(400, 40, 39)), 10);
    // Pulses at 15, 65 and so on up to 365 make 8; the next would be at 415, past the end.
    EXPECT_EQ(beats(pulse(410, 50, 15)), 8);
    EXPECT_EQ(beats(pulse(6000, 100, 3)), 60);
    std::vector<float> noisy = pulse(400, 40, 0);
    noisy[17] = NAN;
    noisy[18] = -3;
    EXPECT_EQ(beats(noisy), 10);
}

TEST(Beats, NoPulse_CountsNone)
{
    EXPECT_EQ(beats(std::vector<float>(1000, 0.5)), 0);
    EXPECT_EQ(beats(std::vector<float>(1000)), 0);
    EXPECT_EQ(beats(pulse(1000, 150, 0)), 0) << "slower than a beat";
    EXPECT_EQ(beats(pulse(64, 31, 0)), 0) << "too short";
    EXPECT_EQ(beats(std::vector<float>(8'640'001)), 0);
    EXPECT_EQ(bre_beats(nullptr, 1000), 0);
}

TEST(Reveal, PictureWhileItIsUncovered)
{
    const auto expect = [](BREReveal reveal, double value, double percent, int tiles) {
        EXPECT_DOUBLE_EQ(reveal.value, value);
        EXPECT_NEAR(reveal.percent, percent, 1e-9);
        EXPECT_EQ(reveal.tiles, tiles);
    };
    // After a third, 30 has fallen to 20, which is 200/3 percent, and 3 of 9 tiles are open.
    expect(bre_reveal(9, 1 / 3.0, 30, 0), 20, 200 / 3.0, 3);
    expect(bre_reveal(9, 1.2, 30, 0), 0, 0, 9);
    expect(bre_reveal(25, -1, 30, 0), 30, 100, 0);
    // With 0 to start from, the percentage is 0 and not the NaN of 0 / 0.
    expect(bre_reveal(255, 1, 0, 30), 0, 0, 255);
    EXPECT_EQ(bre_reveal(9, NAN, 30, 0).tiles, 0);
    EXPECT_TRUE(std::isnan(bre_reveal(9, NAN, 30, 0).value));
}

} // namespace
