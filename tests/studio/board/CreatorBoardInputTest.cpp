/*
 * Checks the rules that turn keys and clicks on the board into what is to be done. They are
 * functions that are told the situation, such as an open catalog, a drawn connection or picked
 * questions, and answer with a value. A key press gives a trigger or a direction, and a trigger on
 * a card gives an action, with a port when it connects.
 */
#include "board/cards/CreatorBoardInput.h"

#include <gmock/gmock.h>

using namespace CreatorBoardInput;
using enum CreatorFloorSide;

namespace {

// Apart from the id, its members are all that sets the stage apart from the single question.
const ProjectFloor question{.id = 4}, stage{.id = 5, .members = {1, 2}};

} // namespace

TEST(CreatorBoardInput, Escape_SeveralThingsOpen_ClosesOneAtATime)
{
    const auto port = CreatorBoardFocus::port({5, top});
    // Floor 5 has its member 1 open. With the focus on a port of 5, that member is left first;
    // with the focus on 4, or nowhere, the cards are closed.
    const std::map<qint64, qint64> members{{5, 1}};
    EXPECT_EQ(escape(true, true, true, port, members), (Escape{Escape::dismissCatalog}));
    EXPECT_EQ(escape(false, true, true, port, members), (Escape{Escape::cancelConnection}));
    EXPECT_EQ(escape(false, false, true, port, members), (Escape{Escape::clearSelection}));
    EXPECT_EQ(escape(false, false, false, port, members), (Escape{Escape::leaveMember, 5}));
    EXPECT_EQ(escape(false, false, false, CreatorBoardFocus::card(4), members), (Escape{Escape::closeCards}));
    EXPECT_EQ(escape(false, false, false, {}, members), (Escape{Escape::closeCards}));
}

TEST(CreatorBoardInput, Action_OnACard_DependsOnWhatIsGoingOn)
{
    const CreatorFloorPort source{9, right};
    const struct {
        Trigger trigger;
        Action::Kind question, stage;                     ///< on a board where nothing goes on
        Action::Kind questionConnecting, stageConnecting; ///< while a connection is drawn
        Action::Kind questionSelecting;
    } cases[] = {
        {Trigger::click, Action::focus, Action::focus, Action::focus, Action::connect, Action::select},
        {Trigger::doubleClick, Action::toggle, Action::toggle, Action::focus, Action::connect, Action::select},
        {Trigger::activate, Action::toggle, Action::toggle, Action::ignore, Action::connect, Action::select},
        {Trigger::link, Action::ignore, Action::connect, Action::ignore, Action::connect, Action::ignore},
    };
    for (const auto& expected : cases) {
        const Trigger trigger = expected.trigger;
        EXPECT_EQ(action(trigger, question, false, {}, false).kind, expected.question);
        EXPECT_EQ(action(trigger, stage, false, {}, false).kind, expected.stage);
        EXPECT_EQ(action(trigger, question, false, source, false).kind, expected.questionConnecting);
        EXPECT_EQ(action(trigger, stage, false, source, false).kind, expected.stageConnecting);
        EXPECT_EQ(action(trigger, question, true, {}, false).kind, expected.questionSelecting);
        // An opened stage ignores every trigger of the table while questions are picked, even with
        // a connection under way.
        EXPECT_EQ(action(trigger, stage, true, source, true).kind, Action::ignore);
    }
    EXPECT_EQ(action(Trigger::click, question, true, {}, true).kind, Action::toggle) << "an opened one is closed first";
    // Linking starts at the right port of the stage, while the click that ends a connection takes
    // its left one.
    EXPECT_EQ(action(Trigger::link, stage, false, {}, false).port, (CreatorFloorPort{5, right}));
    EXPECT_EQ(action(Trigger::click, stage, false, source, false).port, (CreatorFloorPort{5, left}));
}

TEST(CreatorBoardInput, KeyPress_OnACard_TriggersOrMoves)
{
    const auto press = [](int key, Qt::KeyboardModifiers modifiers = {}, bool repeated = false) {
        return keyPress(key, modifiers, repeated, stage, false);
    };
    EXPECT_EQ(press(Qt::Key_Return), KeyPress(Trigger::activate));
    EXPECT_EQ(press(Qt::Key_Space), KeyPress(Trigger::activate));
    // A key held down must not toggle the card again and again, whereas held arrow keys go on
    // moving.
    EXPECT_EQ(press(Qt::Key_Space, {}, true), std::nullopt);
    EXPECT_EQ(press(Qt::Key_Up, {}, true), KeyPress(top));
    EXPECT_EQ(press(Qt::Key_V, Qt::ShiftModifier), KeyPress(Trigger::link));
    EXPECT_EQ(press(Qt::Key_V, Qt::ControlModifier), std::nullopt);
    EXPECT_EQ(press(Qt::Key_X), std::nullopt);
    EXPECT_EQ(keyPress(Qt::Key_V, {}, false, stage, true), std::nullopt) << "while questions are picked";
    EXPECT_EQ(keyPress(Qt::Key_V, {}, false, question, false), std::nullopt);
}

TEST(CreatorBoardInput, ConnectionTarget_OnTheSameFloor_IsNone)
{
    EXPECT_EQ(connectionTarget({5, top}, CreatorFloorPort{5, left}), std::nullopt);
    EXPECT_EQ(connectionTarget({5, top}, CreatorFloorPort{6, left}), (CreatorFloorPort{6, left}));
    // The place lies 18 points outward from the port, here above it, so y goes from 100 to 82.
    EXPECT_EQ(destination({100, 100}, top), QPointF(100, 82));
}
