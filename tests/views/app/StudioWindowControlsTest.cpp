#include "support/ViewTest.h"

namespace {

class StudioWindowControlsTest : public ViewTest
{
protected:
    StudioWindowControlsTest() { show("Item { width: 300; height: 100; StudioWindowControls { x: 10; y: 8 } }"); }
};

TEST_F(StudioWindowControlsTest, FullScreen_PressedTwice_GoesBack)
{
    view.showMaximized();
    click("fullScreen");
    EXPECT_EQ(view.visibility(), QWindow::FullScreen);
    click("fullScreen");
    EXPECT_EQ(view.visibility(), QWindow::Maximized);
}

TEST_F(StudioWindowControlsTest, MinimizeAndClose_ActOnTheirWindow)
{
    click("minimize");
    EXPECT_EQ(view.visibility(), QWindow::Minimized);
    view.showNormal();
    click("close");
    EXPECT_FALSE(view.isVisible());
}

} // namespace
