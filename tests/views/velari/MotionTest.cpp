/*
 * Checks that VelariAnimation follows the system's wish for reduced motion and that easing curves
 * end, or overshoot, as they should.
 */
#include "VelariUI/Motion/Motion.h"
#include "support/ViewTest.h"

namespace {

class MotionTest : public ViewTest
{
protected:
    /// Moves an item and tells where it is right after.
    double positionAfterMove()
    {
        auto& root = show(
            "Item { width: 9; height: 9; Behavior on x { VelariAnimation { motion: VelariMotion.entryChoices } } }");
        root.setProperty("x", 100);
        // The Behavior turns the assignment into an animation, so x is still short of 100 here
        // unless the motion is over at once.
        return root.x();
    }
};

TEST_F(MotionTest, Animation_UsualMotion_TakesItsTime)
{
    EXPECT_LT(positionAfterMove(), 100);
    EXPECT_TRUE(comes([&] { return view.rootObject()->x() == 100; }));
}

TEST_F(MotionTest, Animation_ReducedMotion_IsOverAtOnce)
{
    surroundings.setReducedMotion(true);
    EXPECT_EQ(positionAfterMove(), 100);
}

TEST_F(MotionTest, ButtonRelease_OnItsWay_SwingsBeyondItsEnd)
{
    // Above 1 halfway means beyond the target.
    EXPECT_GT(VelariMotion::buttonRelease.easing().valueForProgress(0.5), 1);
    EXPECT_DOUBLE_EQ(VelariMotion::hover.easing().valueForProgress(1), 1);
}

} // namespace
