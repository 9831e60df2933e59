/*
 * Tests the interface as a whole instead of one result at a time. The C caller runs first plainly
 * and then with Turkish as ICU's language. After that, seeded random arguments go through the
 * functions, and the tests check only what must hold for any input: ranges, untouched limits and
 * equal answers for equal seeds. Calls whose result is ignored are there for crashes and for what
 * the sanitizers report.
 */
#include "SceneCore/brindor_scene.h"

#include <algorithm>
#include <array>
#include <bit>
#include <clocale>
#include <cmath>
#include <cstdlib>
#include <gtest/gtest.h>
#include <random>
#include <string_view>
#include <unicode/locid.h>
#include <vector>

// Needs C linkage, as the function is compiled as C and its name is not mangled.
extern "C" int first_wrong_answer_in_c(void);

namespace {

TEST(Interface, CalledFromC_AnswersRightly) { EXPECT_EQ(first_wrong_answer_in_c(), 0) << "line of InterfaceFromC.c"; }

/// Speaks Turkish to ICU, the language in which small letters go wrong.
class TurkishLetters
{
public:
    // m_before is initialised before this body runs, and a default-made Locale takes the current
    // default, so it holds the language from before the change.
    TurkishLetters() { speak(icu::Locale("tr")); }
    // Puts the old language back even when an ASSERT leaves the test early; otherwise later tests
    // would run in Turkish.
    ~TurkishLetters() { speak(m_before); }

private:
    static void speak(const icu::Locale& language)
    {
        UErrorCode error = U_ZERO_ERROR;
        icu::Locale::setDefault(language, error);
    }

    icu::Locale m_before;
};

TEST(Interface, LanguageOfTheUser_ChangesNothing)
{
    const TurkishLetters turkish;
    // A precondition: this test does not set the C locale itself, so the process must already run
    // in one with a decimal comma. With a point, the number checks below would prove nothing.
    ASSERT_STREQ(std::localeconv()->decimal_point, ",");
    EXPECT_EQ(first_wrong_answer_in_c(), 0);
    // A step that is not a number falls back to one that suits the value, here 0.001 for 0.375.
    EXPECT_EQ(bre_estimate_step(0, false, 0, 1, NAN, 0.375), 0.001);
    // 0.1 + 0.2 is 0.30000000000000004 in binary; the tick must come out as the double nearest to
    // 0.3.
    EXPECT_EQ(bre_estimate_tick(0, 1, 0.1, 0.1 + 0.2), 0.3);
    EXPECT_EQ(bre_calculation("2.5*1,5", 7), 3.75);
    EXPECT_EQ(bre_manual_code("1.5e1", 5), 15);
    EXPECT_TRUE(bre_matches_text("INSEL", 5, "insel", 5, false, 0));
}

/// Arguments as nobody means them: odd numbers, broken texts, and arrays that end where they say, so that the
/// sanitizers see every step beyond.
class Arguments
{
public:
    // The same seed gives the same numbers, so a failure can be repeated. Arguments drawn inside
    // one function call may be evaluated in another order by another compiler, which changes who
    // gets which number.
    explicit Arguments(unsigned seed) : m_random(seed) {}

    std::uint64_t any() { return m_random(); }
    // The count must not be 0, since it is the divisor.
    std::uint64_t below(std::uint64_t count) { return m_random() % count; }
    bool flag() { return m_random() % 2; }

    double number()
    {
        // Signed zeros, a subnormal, values near overflow, infinities and NaN, which plain random
        // numbers would hardly ever hit.
        constexpr double odd[] = {0, -0.0, 1, -1, 0.5, 100, 1e-320, 1e308, -1e308, INFINITY, -INFINITY, NAN};
        switch (below(4)) {
        case 0: return odd[below(std::size(odd))];
        // Any 64 bits read as a double, mostly of extreme size.
        case 1: return std::bit_cast<double>(m_random());
        case 2: return double(below(1000));
        // Thousandths from -1000 to 999.999, the size of ordinary positions.
        default: return (below(2000000) - 1000000.0) / 1000;
        }
    }

    // Limits the number of pieces, not of bytes: a text has at most most - 1 pieces, and one piece
    // can take four bytes. most must be above 0.
    std::vector<char> text(std::size_t most)
    {
        // Among them 0xff, which UTF-8 never uses, and 0xe2, which begins a character of three
        // bytes and is left unfinished.
        constexpr std::string_view pieces[] = {"A", "z", "ß", "Ä", "İ",  "Σ",    " ",    "\n", "\u2003",
                                               "0", "7", ",", ".", "e",  ":",    "+",    "-",  "×",
                                               "(", ")", "=", "?", "\0", "\xff", "\xe2", "😀"};
        // Each text draws from a run of neighbouring pieces, so some consist of digits and signs
        // alone and get deeper into the parsers. With first 9 and kinds 3 these are "0", "7" and
        // ","; with first 24 the run wraps round to "A".
        const std::size_t kinds = 1 + below(std::size(pieces)), first = below(std::size(pieces));
        std::vector<char> text;
        for (std::size_t left = below(most); left > 0; --left) {
            const std::string_view piece = pieces[(first + below(kinds)) % std::size(pieces)];
            text.insert(text.end(), piece.begin(), piece.end());
        }
        // Asks for a block that ends with the text, so that a read beyond it leaves the
        // allocation.
        text.shrink_to_fit();
        return text;
    }

    BRECreatorFootprint footprint() { return {number(), number(), number(), number()}; }

    template <typename Make>
    auto array(Make make)
    {
        // Up to four elements, and none in one case of five.
        std::vector<decltype(make())> array(below(5));
        std::ranges::generate(array, make);
        return array;
    }

private:
    std::mt19937_64 m_random;
};

// NaN passes, because many functions may answer it for senseless input; only a real number outside
// the limits fails.
bool between(double value, double least, double most) { return std::isnan(value) || (value >= least && value <= most); }

TEST(RandomArguments, Texts_AreReadToTheirEndAndNoFurther)
{
    Arguments arguments(1);
    for (int i = 0; i < 20000; ++i) {
        const auto text = arguments.text(60), other = arguments.text(60);
        const bool matches =
            bre_matches_text(text.data(), text.size(), other.data(), other.size(), arguments.flag(), arguments.any());
        // An empty text matches nothing, not even another empty one.
        EXPECT_TRUE(!matches || (!text.empty() && !other.empty()));
        const std::uint32_t seconds = bre_answer_seconds(text.data(), text.size());
        // 0 means no valid time; any other answer lies between 5 seconds and an hour.
        EXPECT_TRUE(seconds == 0 || (seconds >= 5 && seconds <= 3600));
        EXPECT_FALSE(std::isinf(bre_calculation(text.data(), text.size())));
        EXPECT_TRUE(between(bre_manual_code(text.data(), text.size()), 0, 999999999999));

        std::vector<char> secret(arguments.below(500));
        const std::int32_t written = bre_cipher(text.data(), text.size(), arguments.below(7), arguments.any(),
                                                arguments.any(), secret.data(), secret.size());
        // Failures are negative, down to -4, and 0 is never given. A positive length has to fit
        // the buffer, which may be empty.
        EXPECT_TRUE(written >= -4 && written != 0 && written <= std::int32_t(secret.size()));
    }
}

TEST(RandomArguments, Puzzles_StayInsideTheirBuffers)
{
    Arguments arguments(2);
    for (int i = 0; i < 2000; ++i) {
        const auto text = arguments.text(20);
        const std::uint64_t seed = arguments.any(), side = 6 + arguments.below(12);
        // Both buffers start as zeros of the same size, so they can be compared whole, including
        // cells that were not written.
        std::vector<std::int32_t> cells(arguments.below(600)), again(cells.size());
        const bool english = arguments.flag();
        const std::size_t count = bre_crossword(text.data(), text.size(), english, seed, cells.data(), cells.size());
        // Three numbers an entry and two more must fit, otherwise the count is 0.
        EXPECT_TRUE(count == 0 || 3 * count + 2 <= cells.size());
        EXPECT_EQ(bre_crossword(text.data(), text.size(), english, seed, again.data(), again.size()), count);
        EXPECT_EQ(cells, again);

        // Half of the squares are one cell short, which the function has to notice.
        std::vector<std::uint32_t> square(side * side - arguments.below(2));
        const bool made = bre_word_grid(text.data(), text.size(), side, seed, square.data(), square.size());
        // A finished grid has a letter in each cell; 0 would be one left open.
        EXPECT_TRUE(!made || std::ranges::count(square, 0) == 0);
    }
}

TEST(RandomArguments, NumbersOfAnyKind_GiveValuesInRange)
{
    Arguments arguments(3);
    const auto number = [&] { return arguments.number(); };
    for (int i = 0; i < 50000; ++i) {
        bre_accepts_estimate(arguments.below(200), number(), number());
        EXPECT_TRUE(
            between(bre_rank_credit(arguments.any(), arguments.any(), arguments.any(), arguments.flag()), 0, 1));
        bre_wallet(arguments.any(), arguments.any(), arguments.any(), arguments.flag());
        const double lower = number(), upper = number(), step = number(), value = number();
        // Written as a negation so that NaN passes while 0 and negative steps fail.
        EXPECT_FALSE(bre_estimate_step(arguments.any(), arguments.flag(), lower, upper, step, value) <= 0);
        const double tick = bre_estimate_tick(lower, upper, step, value);
        const bool inside = lower < value && value < upper;
        // A value strictly between the bounds must stay within them after snapping; any other
        // comes back unchanged. If a bound is NaN, inside is false and the second rule applies.
        EXPECT_TRUE(inside ? tick >= lower && tick <= upper : tick == value || std::isnan(value));

        const double duration = number();
        const BREClip clip = bre_clip(duration, number(), number());
        EXPECT_TRUE(clip.start >= 0 && clip.length >= 0);
        // The negation also lets a NaN duration through, for which no end can be compared.
        EXPECT_TRUE(!(duration > 0) || clip.start <= duration);
        const std::uint8_t tiles = arguments.any();
        const BREReveal reveal = bre_reveal(tiles, number(), number(), number());
        EXPECT_TRUE(between(reveal.percent, 0, 100) && reveal.tiles <= tiles);
        const BREStudioMark mark = bre_studio_mark(number());
        EXPECT_TRUE(between(mark.sweep, 0, 305) && between(mark.tail, 0, 1) && between(mark.bead, 0, 1));
        bre_jade_wind(number(), number(), number());
    }
}

TEST(RandomArguments, Arrays_AreReadToTheirEndAndNoFurther)
{
    Arguments arguments(4);
    const auto number = [&] { return arguments.number(); };
    for (int i = 0; i < 20000; ++i) {
        const auto floors = arguments.array([&] { return arguments.footprint(); });
        const BRECreatorFootprint floor = arguments.footprint();
        bre_creator_contact_dot(floors.data(), floors.size(), number(), number(), floor,
                                {number(), number(), number(), number()});
        bre_creator_overlaps(floor, arguments.footprint(), number());
        const auto points = arguments.array([&] { return std::array{number(), number()}; });
        std::vector<double> pressures(points.size());
        // The address of the first point may not be formed for an empty vector, so null is passed
        // instead.
        const bool written =
            bre_thread_pressures(floors.data(), floors.size(), points.empty() ? nullptr : &points[0][0], points.size(),
                                 pressures.data(), number(), number());
        // Empty vectors arrive as null pointers here and give false, unlike a real array with a
        // count of 0, which CreatorContactTest.cpp expects to be accepted.
        EXPECT_EQ(written, !floors.empty() && !points.empty());

        const auto candidates = arguments.array([&] {
            return BREDwellCandidate{arguments.footprint(), arguments.flag()};
        });
        // An answer equal to the size means no target, so it is allowed.
        EXPECT_LE(bre_dwell_target(candidates.data(), candidates.size(), number(), number(), number(), number()),
                  candidates.size());
        const std::vector<float> levels = arguments.array([&] { return float(number()); });
        // Four levels at most are too few for any beat, whatever their values.
        EXPECT_EQ(bre_beats(levels.data(), levels.size()), 0);

        std::vector<BREDashboardTile> tiles(8);
        for (BREDashboardTile& tile : tiles)
            tile = {std::uint8_t(arguments.below(10)), std::uint8_t(arguments.below(8))};
        // Kind 4 and count 9 are both invalid; with only 8 tiles allocated, a count of 9 must be
        // refused before the array is read.
        const std::size_t kept = bre_dashboard_layout(arguments.below(5), arguments.flag(), arguments.flag(),
                                                      arguments.flag(), tiles.data(), arguments.below(10));
        EXPECT_LE(kept, 8);

        const std::uint32_t width = arguments.below(9), height = arguments.below(9);
        std::vector<std::uint8_t> pixels(4 * width * height);
        // A side of 0 leaves no pixels and must be refused; every other size is rendered.
        EXPECT_EQ(bre_render_ambience(width, height, {}, pixels.data(), pixels.size()), !pixels.empty());
    }
}

TEST(RandomArguments, PosesAndGestures_NeverLeaveTheirRange)
{
    Arguments arguments(5);
    const auto number = [&] { return arguments.number(); };
    for (int i = 0; i < 50000; ++i) {
        EXPECT_TRUE(between(bre_creator_attraction(number(), number(), number(), number()).strength, 0, 1));
        // Ordinary whole positions, inside and outside the floor, must never give NaN, unlike the
        // wild numbers elsewhere.
        EXPECT_FALSE(std::isnan(bre_thread_pressure(0, 0, 107, 48, arguments.below(300), arguments.below(200), 0, 1)));
        bre_creator_edge_grip(number(), number(), number(), number(), number(), number(), number(), number());
        bre_creator_contact_pose(number(), number(), number(), number());
        const BRECreatorSurfacePose pose = bre_creator_surface_pose(number());
        // Opacity may pass 1 by a rounding error, and no more.
        EXPECT_TRUE(between(pose.scale, 0.955, 1) && between(pose.opacity, 0, 1 + 1e-12));
        const BRECreatorSurfaceContact contact =
            bre_creator_surface_contact(pose, arguments.any(), number(), number(), number(), number(), number());
        EXPECT_TRUE(between(contact.strength, 0, 1) && between(contact.visibility, 0, 1));
        const BREShakeAxis axis{number(), number(), number(), std::int32_t(arguments.any()),
                                std::int32_t(arguments.any())};
        // Once shaken, a floor stays shaken whatever position and time come next, even from an
        // axis filled with random numbers.
        EXPECT_TRUE(!bre_floor_shaken(axis) || bre_floor_shaken(bre_shake_axis(axis, number(), number())));
    }
}

} // namespace
