/*
 * Checks that the close button hides its own window, and which edges of a window count as lying on
 * the screen's edges.
 */
#include "app/views/StudioApplication.h"
#include "support/ViewTest.h"

#include <QScreen>

namespace {

class StudioWindowControlsTest : public ViewTest
{
protected:
    StudioWindowControlsTest() { show("Item { width: 300; height: 100; StudioWindowControls { x: 10; y: 8 } }"); }
};

TEST_F(StudioWindowControlsTest, Close_ActsOnItsWindow)
{
    click("close");
    EXPECT_FALSE(view.isVisible());
}

} // namespace

TEST(StudioWindowEdges, WindowThatReachesTheScreensEdges_HasNothingToPullThere)
{
    const QRect room = QGuiApplication::primaryScreen()->availableGeometry();
    const QRect rightHalf = room.adjusted(room.width() / 2, 0, 0, 0);
    EXPECT_EQ(StudioApplication::edgesAtScreen(room), Qt::TopEdge | Qt::LeftEdge | Qt::RightEdge | Qt::BottomEdge);
    // The left edge has moved in by half the width, so only the other three remain.
    EXPECT_EQ(StudioApplication::edgesAtScreen(rightHalf), Qt::TopEdge | Qt::RightEdge | Qt::BottomEdge);
    // One pixel of distance on each side is enough to touch none.
    EXPECT_EQ(StudioApplication::edgesAtScreen(room.adjusted(1, 1, -1, -1)), 0);
}
