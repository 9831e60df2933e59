/*
 * Shows QuestionPicture in a window, gives it generated images through its `picture` property and
 * judges the result by the pixels of grabbed frames. The images are chosen so that a few pixels
 * tell whether scaling, covering and rounding came out right. Some checks are made at once and
 * others through comes(), because the item may reach its final look only later. In the clip scenes
 * the clip cuts the corners until the picture reports that it is rounded itself.
 */
#include "support/ViewTest.h"

namespace {

class QuestionPictureTest : public ViewTest
{
protected:
    void give(const QImage& picture) { item("picture").setProperty("picture", picture); }
};

TEST_F(QuestionPictureTest, Picture_OnceItRests_LooksTheSameAndGivesWayToAnother)
{
    show("Rectangle { width: 300; height: 200; color: 'white'; QuestionPicture { "
         "objectName: 'picture'; x: 20.4; y: 10; width: 200.3; height: 150; covers: true } }");
    // Red rises to 799 / 4 = 199 and green to 499 / 4 = 124, one step in four pixels, so a shift
    // of the picture or another way of scaling shows up as a difference in colour.
    QImage slope(800, 500, QImage::Format_RGB32);
    for (int y = 0; y < slope.height(); ++y)
        for (int x = 0; x < slope.width(); ++x)
            slope.setPixel(x, y, qRgb(x / 4, y / 4, 90));
    give(slope);
    const QImage before = view.grabWindow();
    QTest::qWait(400);
    const QImage after = view.grabWindow();
    for (int y = 0; y < 200; ++y)
        for (int x = 0; x < 300; ++x) {
            ASSERT_NEAR(qRed(before.pixel(x, y)), qRed(after.pixel(x, y)), 2) << x << ' ' << y;
            ASSERT_NEAR(qGreen(before.pixel(x, y)), qGreen(after.pixel(x, y)), 2) << x << ' ' << y;
        }
    slope.fill(Qt::red);
    give(slope);
    EXPECT_EQ(QColor(view.grabWindow().pixel(100, 100)), QColor(Qt::red));
}

TEST_F(QuestionPictureTest, Picture_MuchLargerThanItsPlace_KeepsWhatIsBetweenItsPixels)
{
    show("Rectangle { width: 300; height: 200; color: 'white'; QuestionPicture { objectName: 'picture'; width: 150; "
         "height: 100; radius: 12 } }");
    // Each ten columns hold three black and seven white ones, and the picture is shown at a tenth
    // of its size. One pixel seen thus stands for one whole period: 0.7 * 255 is about 178. Taking
    // single pixels instead of averaging would give 0 or 255, or differ between neighbours.
    QImage lines(1500, 1000, QImage::Format_RGB32);
    for (int y = 0; y < lines.height(); ++y)
        for (int x = 0; x < lines.width(); ++x)
            lines.setPixel(x, y, x % 10 < 3 ? qRgb(0, 0, 0) : qRgb(255, 255, 255));
    give(lines);
    EXPECT_TRUE(comes([&] {
        const QImage seen = view.grabWindow();
        const int grey = qRed(seen.pixel(70, 50));
        return std::abs(grey - 178) < 4 && std::abs(qRed(seen.pixel(71, 50)) - grey) < 2;
    }));
}

TEST_F(QuestionPictureTest, ClipThatIsAsLargeAsItsPicture_GetsOne_ShowsItWithRoundCorners)
{
    show("Rectangle { width: 300; height: 200; color: 'white'; VelariClip { id: clip; width: picture.implicitWidth; "
         "height: picture.implicitHeight; cuts: !picture.rounded; QuestionPicture { id: picture; objectName: "
         "'picture'; anchors.fill: parent; radius: clip.radius } } }");
    // The second, smaller picture makes the clip shrink with it, as its size is bound to the
    // implicit size. White has a green of 255 and red one of 0, so green alone tells the cut
    // corner from the edge.
    for (const int side : {100, 60}) {
        QImage red(side, side, QImage::Format_RGB32);
        red.fill(Qt::red);
        give(red);
        look();
        const QImage seen = view.grabWindow();
        EXPECT_GT(qGreen(seen.pixel(side - 1, side - 1)), 250) << side;
        EXPECT_LT(qGreen(seen.pixel(side / 2, side - 1)), 3) << side;
    }
}

TEST_F(QuestionPictureTest, RoundCorners_NobodySeesWhoCutsThem)
{
    show(
        "Rectangle { width: 300; height: 200; color: 'white'; VelariClip { id: clip; objectName: 'clip'; x: 20; y: 10; "
        "width: 200.6; height: 150; radius: 30; cuts: !picture.rounded; QuestionPicture { id: picture; "
        "objectName: 'picture'; anchors.fill: parent; covers: true; radius: clip.radius } } }");
    QImage red(800, 500, QImage::Format_RGB32);
    red.fill(Qt::red);
    give(red);
    // The upper left arc has its centre at (50, 40) and a radius of 30. (24, 14) is about 37 away
    // and has to be white, (34, 24) about 23 away and has to be red. `right` is the right edge in
    // pixels: 20 + 200.6 gives 221.
    const auto expectRound = [&](int right, const char* when) {
        const QImage seen = view.grabWindow();
        for (const QPoint beyond : {QPoint(24, 14), QPoint(right - 5, 14), QPoint(24, 155), QPoint(right - 5, 155)})
            EXPECT_EQ(QColor(seen.pixel(beyond)), QColor(Qt::white)) << when << ' ' << beyond.x() << ' ' << beyond.y();
        for (const QPoint within : {QPoint(34, 24), QPoint(right - 14, 24), QPoint(100, 10), QPoint(20, 80)})
            EXPECT_LT(qGreen(seen.pixel(within)), 3) << when << ' ' << within.x() << ' ' << within.y();
    };
    expectRound(221, "at once");
    // From here on the picture rounds its own corners and the clip has stopped cutting, yet the
    // same pixels are expected.
    EXPECT_TRUE(comes([&] { return !item("clip").property("cuts").toBool(); }));
    expectRound(221, "at rest");
    item("clip").setWidth(260);
    expectRound(280, "larger");
    // At half the size the radius seen is 15 around (35, 25), so (22, 12), about 18 away, is still
    // outside.
    item("clip").setScale(0.5);
    item("clip").setTransformOrigin(QQuickItem::TopLeft);
    EXPECT_EQ(QColor(view.grabWindow().pixel(22, 12)), QColor(Qt::white)) << "smaller";
}

} // namespace
