/*
 * Checks the strip on which a part of a clip is chosen, first as plain arithmetic and then as an
 * item under the mouse. ClipTimeline turns a press and a distance into a new range, waveform()
 * turns levels into bars, and QuizBeatEstimate counts the beats of the chosen length once changes
 * have ceased. The generated pulse() source feeds both the estimate and the item.
 */
#include "questions/media/ClipTimeline.h"
#include "questions/media/views/QuizBeatEstimate.h"

#include "support/TestSurroundings.h"
#include "support/ViewTest.h"

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

TEST(ClipTimeline, Drag_ByWhereItBegan)
{
    // Ten seconds at 20 pixels take 200 of the 232 pixels; the rest is margin, so places are
    // computed with strip.x().
    const ClipTimeline strip{10, {232, 62}}; // 20 pixels a second
    const auto x = [&](double seconds) { return QPointF(strip.x(seconds), 5); };
    struct Case {
        const char* what;
        QuizClipRange range;
        QPointF from;
        double right;
        QuizClipRange expected;
    };
    // 40 pixels are 2 seconds, so {2, 4} becomes {4, 4}. Far drags stop at 10 - 4 = 6 or at 0.
    // Taking the start leaves the end where it was: {5, 4} ends at 9, and so does {4, 5}. At least
    // 0.05 seconds remain. A part of 0.2 seconds is 4 pixels wide, so its badge at half height
    // serves as a handle; at y = 5 the same x takes the end.
    const Case cases[] = {
        {"moves", {2, 4}, x(3), 40, {4, 4}},
        {"stops at the end", {2, 4}, x(3), 400, {6, 4}},
        {"stops at the beginning", {2, 4}, x(3), -400, {0, 4}},
        {"takes the start from far away", {5, 4}, x(0.5), -20, {4, 5}},
        {"keeps something", {2, 4}, x(1.9), 400, {5.95, 0.05}},
        {"takes the end", {2, 4}, x(6.2), 20, {2, 5}},
        {"keeps something at the end too", {2, 4}, x(6.2), -400, {2, 0.05}},
        {"moves a narrow part by its badge", {5, 0.2}, QPointF(strip.x(5.1) + 15, 31), 20, {6, 0.2}},
        {"but not above the badge", {5, 0.2}, QPointF(strip.x(5.1) + 15, 5), 20, {5, 1.2}},
    };
    for (const Case& each : cases) {
        const QuizClipRange range = strip.dragged(each.range, each.from, each.right);
        EXPECT_NEAR(range.start, each.expected.start, 1e-9) << each.what;
        EXPECT_NEAR(range.length, each.expected.length, 1e-9) << each.what;
    }
}

TEST(ClipTimeline, Waveform_ByTheLoudest)
{
    std::vector<float> levels(1600, 0.02f);
    // 1600 levels make 160 bars of ten, and level 805 falls into bar 80. One loud level among nine
    // quiet ones fills the bar, so the peak counts and not the mean.
    levels[805] = 0.08f;
    const std::vector<double> bars = waveform(levels);
    ASSERT_EQ(bars.size(), 160u);
    EXPECT_NEAR(bars[80], 1, 1e-6);
    // 0.02 is a quarter of the loudest level but is drawn half as high, which is its square root.
    EXPECT_NEAR(bars[0], 0.5, 1e-6);
    EXPECT_THAT(waveform({}), AllOf(SizeIs(160), Each(0)));
}

QuizMediaSource::Pointer pulse()
{
    auto source = std::make_shared<QuizMediaSource>();
    source->duration = 10;
    source->levels.assign(1000, 0.01f);
    // 1000 levels for 10 seconds are 100 a second. A beat of 60 ms every 50 levels makes two a
    // second.
    for (std::size_t beat = 0; beat < 1000; beat += 50)
        std::fill_n(source->levels.begin() + std::ptrdiff_t(beat), 6, 0.8f);
    return source;
}

TEST(QuizBeatEstimate, Changes_AreCountedOnceTheyStop)
{
    TestSurroundings surroundings;
    QuizBeatEstimate estimate;
    // The property expects the base type, so the pointer is wrapped as Surroundings*. They are
    // declared first and so outlive the estimate.
    estimate.setProperty("surroundings", QVariant::fromValue<Surroundings*>(&surroundings));
    estimate.setProperty("source", QVariant::fromValue(pulse()));
    // Time moves by hand here. Each new length starts the delay again, so 0.6 seconds pass without
    // a result, while 0.23 after the last change are enough.
    for (const double length : {4.0, 6.0, 8.0}) {
        estimate.setProperty("length", length);
        surroundings.advance(0.2);
        EXPECT_TRUE(estimate.counting());
    }
    surroundings.advance(0.03);
    ASSERT_TRUE(comes([&] { return !estimate.counting(); }));
    EXPECT_EQ(estimate.beats(), QuizClipRange({0, 8}).suggestedBeats(pulse()->levels, 10));
    // Keeps the comparison above from passing with two zeros.
    EXPECT_GT(estimate.beats(), 10);

    estimate.setProperty("length", 0.3);
    EXPECT_TRUE(estimate.counting());
    surroundings.advance(0.3);
    ASSERT_TRUE(comes([&] { return !estimate.counting(); }));
    EXPECT_EQ(estimate.beats(), 0);

    // The strong pointer is gone at the end of this statement, so what keeps the source alive from
    // here on is the estimate itself.
    const std::weak_ptr removed = estimate.property("source").value<QuizMediaSource::Pointer>();
    estimate.setProperty("source", QVariant::fromValue(QuizMediaSource::Pointer()));
    EXPECT_TRUE(comes([&] { return removed.expired(); })) << "its files would stay";
}

using QuizTimelineTest = ViewTest;

TEST_F(QuizTimelineTest, Hand_MovesThePartAndItsEnd)
{
    // The handler writes the reported range back, as an owner of the strip would.
    QQuickItem& strip = show("QuizTimeline { width: 232; start: 2; length: 4\n"
                             "onMoved: (newStart, newLength) => { start = newStart; length = newLength } }");
    strip.setProperty("source", QVariant::fromValue(pulse()));
    const auto drag = [&](QPoint from, int right) {
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        // Four moves of a quarter each. The range changes on the way, so the strip must reckon
        // from where the press began, or the steps would add up to more than the whole distance.
        for (int step = 1; step <= 4; ++step)
            QTest::mouseMove(&view, from + QPoint(right * step / 4, 0));
        QTest::mouseRelease(&view, Qt::LeftButton, {}, from + QPoint(right, 0));
    };
    drag({90, 30}, 40);
    EXPECT_EQ(strip.property("start"), 4);
    EXPECT_EQ(strip.property("length"), 4);
    // The part now reaches from 4 to 8. Its end is taken and goes 40 pixels, or 2 seconds, to the
    // left; the start stays.
    drag({184, 30}, -40);
    EXPECT_EQ(strip.property("start"), 4);
    EXPECT_EQ(strip.property("length"), 2);
}

} // namespace
