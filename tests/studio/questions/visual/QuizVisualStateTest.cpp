/*
 * Checks the stored state behind visual questions and the rules that read it. Values out of range
 * come through writing and reading unchanged, and the methods that use them apply the limits.
 * Reveal settings are turned into steps, progress and strength. Spots and picture sequences are
 * checked for problems, reported as German text, or as nothing when none is found.
 */
#include "questions/visual/QuizVisualState.h"

#include "support/Pictures.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

QuizAsset asset(const QImage& image = {}) { return {.image = image}; }

QuizSpot spot(QPointF center, double radius) { return {.center = center, .radius = radius}; }

} // namespace

// An unset flag code leaves no key at all. Keys follow the order of declaration, so moving a
// member changes the expected text.
TEST(QuizVisualState, Write_NewState_HasItsMembersAndNoFlag)
{
    EXPECT_EQ(records::write(QuizVisualState(), {}, records::Order::declared).value(),
              R"({"initiallyVisible":1,"assets":[],"reveal":{"manual":false,"seconds":20,"presses":4,"tiles":3,)"
              R"("oneTile":true,"start":48,"end":1},"effect":"Kein Effekt","intensity":70,"threshold":50,)"
              R"("automaticMask":true,"focus":[0.5,0.5],"zoom":3,"spots":[],"collageCount":4,"fillCollage":false,)"
              R"("blend":50,"identifyBase":false,"previewHeight":260})");
}

TEST(QuizVisualState, Read_NumbersBeyondTheirLimits_StayAsStored)
{
    QuizVisualState state(QuizVisualKind::macro);
    state.zoom = 500;
    state.reveal.tiles = 4;
    state.collageCount = 5;
    state.spots = {spot({2, 0}, 7)};
    state.flagCode = u"de"_s;
    const auto read = records::read<QuizVisualState>(records::write(state).value());
    ASSERT_TRUE(read) << read.error().message();
    EXPECT_TRUE(records::same(*read, state));
    // The stored zoom of 500 is cut only on use, to 90 for macro and 20 for picture. A collage of
    // 5 is shown with 4.
    EXPECT_EQ(read->zoomFactor(QuizVisualKind::macro), 90);
    EXPECT_EQ(read->zoomFactor(QuizVisualKind::picture), 20);
    EXPECT_EQ(read->displayCollageCount(), 4);
}

TEST(QuizReveal, Steps_FollowPressesAndTiles)
{
    // Presses are held between 3 and 6: 1 gives 3, and 9 gives 6. A puzzle with oneTile counts its
    // tiles instead: 5 by 5 makes 25, while 4 is taken as 3 by 3 and makes 9. Without oneTile the
    // tiles are a cap, so 9 presses on 2 by 2 give 4.
    const struct {
        qint64 presses, tiles;
        bool oneTile, puzzle;
        qint64 steps;
    } cases[] = {{1, 3, true, false, 3}, {9, 3, true, false, 6}, {4, 4, true, true, 9},
                 {4, 5, true, true, 25}, {9, 2, false, true, 4}, {1, 2, false, true, 3}};
    for (const auto& [presses, tiles, oneTile, puzzle, steps] : cases) {
        const QuizReveal reveal{.presses = presses, .tiles = tiles, .oneTile = oneTile};
        EXPECT_EQ(reveal.steps(puzzle), steps) << presses << " presses, " << tiles << " tiles";
    }
}

TEST(QuizReveal, Progress_AdvancesByPressOrByTimeAndEndsAtOne)
{
    QuizReveal reveal;
    EXPECT_DOUBLE_EQ(reveal.nextProgress(0, false), 0.25);
    EXPECT_DOUBLE_EQ(reveal.nextProgress(0.75, false), 1);
    EXPECT_DOUBLE_EQ(reveal.nextProgress(1, false), 1);
    reveal.seconds = 5;
    // With seconds at 5, a time of 5 brings only half the way, as if the span were 10. Negative
    // time does not go back, and a manual reveal ignores time.
    EXPECT_DOUBLE_EQ(reveal.timedProgress(0, 5), 0.5);
    EXPECT_DOUBLE_EQ(reveal.timedProgress(0.5, -3), 0.5);
    EXPECT_DOUBLE_EQ(reveal.timedProgress(0.5, 50), 1);
    reveal.manual = true;
    EXPECT_DOUBLE_EQ(reveal.timedProgress(0.25, 50), 0.25);
}

TEST(QuizReveal, Limited_EffectNeverGrowsStronger)
{
    const QuizReveal reveal{.start = 30, .end = 60};
    EXPECT_EQ(reveal.limited(QuizVisualKind::blur).end, 30);
    EXPECT_EQ(reveal.limited(QuizVisualKind::zoom).end, 60);
    const QuizReveal pixels = QuizReveal{.start = 900, .end = 0}.limited(QuizVisualKind::pixel);
    EXPECT_EQ(pixels.start, 160);
    EXPECT_EQ(pixels.end, 1);
}

TEST(QuizReveal, Sample_TellsStrengthAndUncoveredTiles)
{
    const BREReveal half = QuizReveal{.start = 30, .end = 10}.sample(0.5);
    // Halfway from 30 to 10 is 20. Half of the default 3 by 3 tiles is 4.5, of which 4 whole ones
    // count.
    EXPECT_EQ(half.value, 20);
    EXPECT_EQ(half.percent, 50);
    EXPECT_EQ(half.tiles, 4);
}

TEST(QuizVisualState, SpotProblem_NamesTheFirstThingToMend)
{
    QuizVisualState state;
    EXPECT_EQ(state.spotProblem(), u"Markiere die gesuchten Stellen."_s);
    for (int i = 0; i < QuizSpot::limit; ++i)
        EXPECT_TRUE(state.addSpot({0.5, 1}));
    EXPECT_FALSE(state.addSpot({0.5, 0.5}));
    EXPECT_EQ(state.spotProblem(), std::nullopt);
    // Appending directly goes past the limit that addSpot keeps.
    state.spots.append(spot({0.5, 0.5}, 0.1));
    EXPECT_EQ(state.spotProblem(), u"Entferne überzählige Markierungen. Maximal 10 sind möglich."_s);
    for (const QuizSpot& misplaced : {spot({1.2, 0}, 0.1), spot({0, -0.1}, 0.1), spot({0, 0}, 0), spot({0, 0}, 1.1)}) {
        state.spots = {misplaced};
        EXPECT_EQ(state.spotProblem(), u"Prüfe Position und Größe der Markierungen im Bild."_s);
    }
}

TEST(QuizVisualState, Collage_IsReadyWhenItsFirstPlacesHoldPictures)
{
    QuizVisualState state;
    state.resizeCollage(5);
    EXPECT_TRUE(state.assets.isEmpty());
    // A size of 5 added no places, while 6 makes 9, of which only the first six need pictures.
    state.resizeCollage(6);
    EXPECT_EQ(state.assets.size(), 9);
    EXPECT_FALSE(state.collageReady());
    for (int i = 0; i < 6; ++i)
        state.replace(i, picture(Qt::red), u"Rot"_s);
    EXPECT_TRUE(state.collageReady());
    state.collageCount = 5;
    EXPECT_FALSE(state.collageReady());
}

TEST(QuizVisualState, Replace_LastPictureGone_TakesTheMarksAlong)
{
    QuizVisualState state(QuizVisualKind::differences);
    state.replace(0, picture(Qt::red), {});
    state.replace(1, picture(Qt::blue), {});
    state.addSpot({0.5, 0.5});
    state.flagCode = u"fr"_s;
    state.replace(2, {}, {});
    EXPECT_TRUE(state.flagCode);
    // Clearing the empty place 2 cost nothing. Losing a real picture drops the flag, while the
    // spots stay as long as another picture is left.
    state.replace(0, {}, {});
    EXPECT_EQ(state.spots.size(), 1);
    EXPECT_FALSE(state.flagCode);
    state.replace(1, {}, {});
    EXPECT_TRUE(state.spots.isEmpty());
}

TEST(QuizVisualState, SequenceIssue_SamePictureTwice_IsFoundByItsPixels)
{
    EXPECT_EQ(QuizVisualState::sequenceIssue({asset(), asset(picture(Qt::red)), asset(), asset(picture(Qt::blue))}),
              std::nullopt);
    const QList<QuizAsset> twice{asset(picture(Qt::red)), asset(), asset(picture(Qt::red))};
    EXPECT_EQ(QuizVisualState::sequenceIssue(twice), u"Verwende unterschiedliche Bilder."_s);
    std::stop_source stopping;
    stopping.request_stop();
    // After a stop request the answer is empty although a picture repeats, so nullopt then does
    // not prove the pictures different.
    EXPECT_EQ(QuizVisualState::sequenceIssue(twice, stopping.get_token()), std::nullopt);
}
