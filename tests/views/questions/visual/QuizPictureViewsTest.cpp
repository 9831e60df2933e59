/*
 * Drives the widgets around a quiz picture through a real QML view: filtering an image, comparing
 * original and effect, enlarging by double click, and the buttons that uncover a picture step by
 * step. The two rendering tests use a bare QuizRendering without QML; the others show a QML
 * snippet, send mouse and key events, and read back item properties or grabbed pixels. Work that
 * finishes later is polled with comes(), while a plain EXPECT right after a call demands the
 * result at once.
 */
#include "questions/views/QuestionController.h"
#include "questions/visual/views/QuizRendering.h"

#include "samples/SamplePictures.h"
#include "support/Quickest.h"
#include "support/ViewTest.h"

using namespace testing;

namespace {

class PictureViews : public ViewTest
{
protected:
    // Grabs the window anew on each call, after look(), so the color belongs to the state that the
    // last input left behind. The place is given in window coordinates.
    QColor colorAt(QPoint place)
    {
        look();
        return view.grabWindow().pixelColor(place);
    }
};

TEST_F(PictureViews, Rendering_OtherFilter_KeepsTheOldPictureUntilTheNewOneIsThere)
{
    QuizRendering rendering;
    const QImage first = SamplePictures().picture();
    rendering.setRoom({300, 200});
    rendering.setImage(first);
    EXPECT_EQ(rendering.picture(), first) << "without an effect at once";

    const auto filter = [](double intensity) {
        return SamplePictures().filter({{"effect", "Unschärfe"}, {"intensity", intensity}});
    };
    // From here on the picture may lag behind the filter. It must differ from the unfiltered one
    // immediately, even while waiting() is still true.
    rendering.setFilter(filter(20)); // each may be there at once
    EXPECT_NE(rendering.picture(), first);
    ASSERT_TRUE(comes([&] { return !rendering.waiting(); }));
    const QImage soft = rendering.picture();
    // With a filtered picture already there, a new strength does not count as waiting: the soft
    // picture stays up until the strong one replaces it.
    rendering.setFilter(filter(90));
    EXPECT_FALSE(rendering.waiting());
    EXPECT_TRUE(comes([&] { return rendering.picture() != soft; }));

    const QImage strong = rendering.picture();
    // Another image is stricter than another filter. The old result must be gone as soon as
    // setImage() returns, so nothing is polled here.
    rendering.setImage(first.mirrored());
    EXPECT_NE(rendering.picture(), strong) << "nobody sees the old picture in place of the new one";
}

/// A slider that never rests is followed all the same.
TEST_F(PictureViews, Rendering_FilterThatKeepsChanging_IsFollowed)
{
    QuizRendering rendering;
    rendering.setRoom({800, 600});
    rendering.setImage(SamplePictures().picture());
    constexpr int second = 1000; // ms
    const auto twelvePictures = [&](int) {
        QImage last = rendering.picture();
        QElapsedTimer time;
        time.start();
        // The intensity runs from 1 to 99 and then starts again at 1, so two filters in a row are
        // never equal. Two seconds without twelve new pictures end the attempt, which then misses
        // the limit of one second.
        for (int step = 0, pictures = 0; pictures < 12 && time.elapsed() < 2 * second; ++step) {
            rendering.setFilter(SamplePictures().filter({{"effect", "Wirbel"}, {"intensity", 1 + step % 99}}));
            QTest::qWait(5);
            // Counts a step only if the picture changed since the step before; exchange() hands
            // back the old one and keeps the current one for the next round.
            pictures += std::exchange(last, rendering.picture()) != rendering.picture();
        }
        return time.elapsed();
    };
    EXPECT_LT(quickest(second, twelvePictures), second);
}

TEST_F(PictureViews, Comparison_ByHandAndKeys)
{
    QQuickItem& root = show("QuizCreatorComparison { width: 400; height: 200\n"
                            "property var told: []\n"
                            "onVideoChange: split => told = told.concat(split)\n"
                            "original: Rectangle { color: 'white' }\n"
                            "Rectangle { anchors.fill: parent; color: 'black' } }");
    // The split starts in the middle of the 400 wide item, so x = 150 shows the white original and
    // x = 250 the black effect.
    click("compare");
    EXPECT_GT(colorAt({150, 100}).lightness(), 250);
    EXPECT_EQ(colorAt({250, 100}), QColor(Qt::black));
    QTest::mousePress(&view, Qt::LeftButton, {}, {200, 100});
    QTest::mouseMove(&view, {300, 100});
    EXPECT_GT(colorAt({250, 50}).lightness(), 250);
    // Dragging far past the right edge must stop at a fraction of 1 instead of 900 / 400 = 2.25.
    QTest::mouseMove(&view, {900, 100});
    QTest::mouseRelease(&view, Qt::LeftButton, {}, {900, 100});
    EXPECT_EQ(root.property("fraction"), 1);
    press(Qt::Key_Left);
    EXPECT_NEAR(root.property("fraction").toDouble(), 0.95, 1e-9);
    // Each press takes off another 0.05, and the spoken description follows in whole percent, from
    // 95 down to 60.
    for (const char* said : {"90", "85", "80", "75", "70", "65", "60"}) {
        press(Qt::Key_Left);
        EXPECT_EQ(spoken(item("split")).text(QAccessible::Description), QLatin1String(said) + " Prozent Original");
    }
    EXPECT_EQ(spoken(item("split")).text(QAccessible::Name), QStringLiteral("Original links, Effekt rechts"));
    EXPECT_THAT(root.property("told").toList(), IsEmpty());

    // Up to here nothing was told, since the split concerns only the picture on screen. For a
    // video, withdrawing the offer has to report a split of 0 exactly once.
    root.setProperty("video", true);
    root.setProperty("offered", false);
    EXPECT_FALSE(root.property("active").toBool());
    EXPECT_EQ(root.property("told").toList(), QVariantList{0}) << "the effect takes the whole video again";
}

TEST_F(PictureViews, Inspection_DoubleClick_OpensAndEscapeCloses)
{
    show("Item { width: 900; height: 760\n"
         "SamplePictures { id: pictures }\n"
         "QuizImageInspection { width: 200; height: 150; image: pictures.picture()\n"
         "filter: pictures.filter({ effect: 'Sepia' })\n"
         "Rectangle { anchors.fill: parent } } }");
    EXPECT_EQ(shownItem("inspected"), nullptr);
    QTest::mouseDClick(&view, Qt::LeftButton, {}, {60, 100});
    ASSERT_TRUE(comes([this] { return shownItem("inspected"); }));
    EXPECT_TRUE(item("compare").isVisible());
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([this] { return !shownItem("inspected"); }));
}

TEST_F(PictureViews, RevealControls_Presses_CostPoints)
{
    show("QuizRevealControls { width: 420; Velari.questionSurface: true\n"
         "question: SampleQuestion { sample: 'Puzzle-Enthüllung'; written: true } }");
    auto& question = *view.rootObject()->property("question").value<QuestionController*>();
    question.edit([](CreatorQuestion& edited) {
        edited.visual.reveal.manual = true;
        edited.visual.reveal.oneTile = false;
        // Two tiles a side make four tiles, fewer than the six presses asked for. The presses are
        // therefore held to four, and each costs 100 / 4 = 25 percent.
        edited.visual.reveal.tiles = 2;
        edited.visual.reveal.presses = 6;
    });
    EXPECT_EQ(item("price").property("text"), QStringLiteral("−25 % der Gesamtpunkte pro Klick"));
    for (int press = 0; press < 4; ++press) {
        EXPECT_EQ(item("reveal").property("text"), QStringLiteral("Aufdecken %1/4").arg(press));
        click("reveal");
    }
    EXPECT_FALSE(item("reveal").isEnabled());
    click("resetReveal");
    EXPECT_TRUE(item("reveal").isEnabled());

    question.edit([](CreatorQuestion& edited) { edited.visual.reveal.manual = false; });
    click("reveal");
    EXPECT_EQ(item("reveal").property("text"), "Pause");
    const QQuickItem& slider = item("scrubReveal");
    // The playback has only just begun after the reset, so its knob is still near the left end of
    // the slider.
    const QPoint knob = slider.mapToScene({12, slider.height() / 2}).toPoint();
    QTest::mousePress(&view, Qt::LeftButton, {}, knob);
    EXPECT_NE(item("reveal").property("text"), "Pause") << "a hand holds it still";
    QTest::mouseRelease(&view, Qt::LeftButton, {}, knob);
}

} // namespace
