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

} // namespace
