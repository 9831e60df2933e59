#include "support/ViewTest.h"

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
