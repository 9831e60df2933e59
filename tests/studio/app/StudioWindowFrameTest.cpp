/*
 * Checks which frame StudioWindowFrame gives a window for a stage, its present frame and the room
 * on the screen. The object remembers frames from one follow() to the next, so the tests feed each
 * result into the following call, as a real window would.
 */
#include "app/StudioWindowFrame.h"

#include <gmock/gmock.h>

namespace {

using Stage = StudioWindowFrame::Stage;

const QRectF room(0, 0, 1440, 900);
const Stage welcome{.welcomeOnly = true};
const Stage visit{.welcomeOnly = true, .expanded = true};

QRectF around(QPointF center, QSizeF size)
{
    QRectF frame({}, size);
    frame.moveCenter(center);
    return frame;
}

} // namespace

TEST(StudioWindowFrame, Welcome_IsSmallAroundTheSameCentre_AndThenAsBefore)
{
    struct Case {
        QSizeF working, small;
    };
    // The large frame shrinks to a small one with sides of 1000 to 650; the frame of 1000 by 600
    // is left as it is.
    for (const auto& [working, small] :
         {Case{{1600, 1000}, {1141.4772727272727, 741.9602272727273}}, Case{{1000, 600}, {1000, 600}}}) {
        StudioWindowFrame window;
        const QRectF frame = around({800, 500}, working);
        const QRectF entered = window.follow(welcome, frame, {0, 0, 1600, 1000});
        EXPECT_EQ(entered.size(), small);
        EXPECT_EQ(entered.center(), frame.center());
        EXPECT_EQ(window.follow({}, entered, {0, 0, 1600, 1000}), frame);
    }
}

TEST(StudioWindowFrame, Visit_GrowsTheWindow_AndGivesTheRoomBack)
{
    StudioWindowFrame window;
    const QRectF small = window.follow(welcome, around(room.center(), {900, 585}), room);
    const QRectF open = window.follow(visit, small, room);
    // 900 by 585 grows to 1215 by 789.75, which still fits into the room of 1440 by 900.
    EXPECT_EQ(open, around(room.center(), QSizeF(900, 585) * 1.35));
    EXPECT_EQ(window.follow(welcome, open, room), small);

    const QRectF again = window.follow(visit, small, room);
    EXPECT_EQ(window.follow({}, again, room), again) << "who goes in through the open panel keeps its size";
}

TEST(StudioWindowFrame, Visit_NarrowWindow_StaysAsItIs)
{
    StudioWindowFrame window;
    const QRectF small = window.follow(welcome, around(room.center(), {860, 500}), room);
    // Grown by 1.35 this would be 1161 by 675 and would fit the room, so it is the window's own
    // size that keeps it from growing.
    EXPECT_EQ(window.follow(visit, small, room), small);
}

TEST(StudioWindowFrame, Study_TakesTheScreen)
{
    StudioWindowFrame window;
    EXPECT_EQ(window.follow({.study = true}, around(room.center(), {900, 600}), room), room);
    EXPECT_EQ(window.follow({}, room, room), room);
    const QRectF small = window.follow(welcome, room, room);
    EXPECT_EQ(window.follow({}, small, room), room) << "the next one who comes in doesn't work in the small window";
}
