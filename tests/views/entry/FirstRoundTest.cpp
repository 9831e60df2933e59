/*
 * Plays a round of four questions in one scene, first by keyboard and then by mouse. The root
 * counts how often the round reports its end.
 */
#include "support/Typing.h"
#include "support/ViewTest.h"

namespace {

class FirstRoundTest : public ViewTest
{
};

} // namespace

TEST_F(FirstRoundTest, Friends_AnswerInTurn_ToTheLastQuestion)
{
    show("FirstRound { property int ends: 0; width: 800; height: 600; focus: true; route: 10; onClosed: ++ends }");
    rest();
    EXPECT_EQ(item("turn").property("text"), "Gib das Gerät an Person 1.");
    typeInto(view, "wien");
    press(Qt::Key_Return);
    EXPECT_EQ(item("verdict").property("text"), "Richtig");

    EXPECT_TRUE(comes([this] { return item("next").hasActiveFocus(); })) << "the judged field lets go of the keyboard";
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(item("turn").property("text"), "Gib das Gerät an Person 2.");
    EXPECT_EQ(item("place").property("text"), "Frage 2 von 4");
    // Looked up first, so that a verdict that is gone passes as well as one that is hidden.
    EXPECT_FALSE(shownItem("verdict") && item("verdict").isVisible());
    typeInto(view, "Elbe"); // the keyboard is there again
    press(Qt::Key_Return);
    EXPECT_NE(item("verdict").property("text"), "Richtig");

    click("next");
    // Three clicks lead from question 2 of 4 past the last one; the first two must not end the
    // round.
    click("next");
    EXPECT_EQ(view.rootObject()->property("ends").toInt(), 0);
    click("next");
    EXPECT_EQ(view.rootObject()->property("ends").toInt(), 1);
    press(Qt::Key_Escape);
    // The scene merely counts, so the round stays there and can report a second time.
    EXPECT_EQ(view.rootObject()->property("ends").toInt(), 2);
    EXPECT_EQ(complaints, QStringList());
}
