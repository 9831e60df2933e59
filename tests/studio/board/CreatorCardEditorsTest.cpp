/*
 * Follows the heights of editors in opened cards and the picking of questions with a frame. Both
 * objects keep state between calls, so the same call can answer differently: a measurement depends
 * on the member selected before, a frame on whether picking has begun.
 */
#include "board/cards/CreatorCardEditors.h"
#include "board/cards/CreatorQuestionSelection.h"

#include <gmock/gmock.h>

#include <cmath>

using testing::ElementsAre;
using enum CreatorCardEditors::Growth;

TEST(CreatorCardEditors, Measure_AfterASwitch_ResizesWithMotionOnce)
{
    CreatorCardEditors editors;
    EXPECT_EQ(editors.measure(300, 5, {}), byItself);
    // From here on a measurement of the former member is dropped, and the first one of member 7
    // counts as the switch even though 300 is no new height.
    editors.select(7, 5);
    EXPECT_EQ(editors.measure(280, 5, {}), std::nullopt) << "the list that goes";
    EXPECT_EQ(editors.measure(300, 5, 7), switched);
    EXPECT_EQ(editors.measure(300, 5, 7), std::nullopt);
    EXPECT_EQ(editors.measure(320, 5, 7), byItself);
    EXPECT_EQ(editors.height(5), 320);

    editors.close(5);
    EXPECT_EQ(editors.member(5), std::nullopt);
    EXPECT_EQ(editors.height(5), std::nullopt);
}

TEST(CreatorCardEditors, Measure_NoHeight_WaitsForAProperOne)
{
    CreatorCardEditors editors;
    editors.select({}, 5);
    for (const double height : {-1.0, std::nan(""), HUGE_VAL})
        EXPECT_EQ(editors.measure(height, 5, {}), std::nullopt);
    // Zero is a proper height, and the refused ones before it have not used up the switch.
    EXPECT_EQ(editors.measure(0, 5, {}), switched);
}

TEST(CreatorQuestionSelection, Update_FrameLetGo_ReplacesWhatWasPicked)
{
    const auto inFrame = [](const QRectF&) { return std::set<qint64>{1, 2, 3}; };
    CreatorQuestionSelection selection;
    selection.toggle(9);
    selection.update({}, true, inFrame);
    EXPECT_TRUE(selection.ids.empty()) << "nothing is picked yet";

    selection.begin();
    selection.toggle(9);
    selection.toggle(8);
    EXPECT_TRUE(selection.canGroup());
    selection.toggle(8);
    EXPECT_FALSE(selection.canGroup());

    // While the frame is held the ids stay as they were; letting go swaps them for what lies in
    // it.
    selection.update({0, 0, 10, 0}, false, inFrame);
    EXPECT_THAT(selection.ids, ElementsAre(9));
    selection.toggle(8);
    EXPECT_FALSE(selection.canGroup()) << "while a frame is dragged";
    selection.update({0, 0, 20, 0}, true, inFrame);
    EXPECT_THAT(selection.ids, ElementsAre(1, 2, 3));
    EXPECT_TRUE(selection.canGroup());
}
