#include "board/views/cards/CreatorCard.h"
#include "samples/SampleSession.h"
#include "support/ViewTest.h"

using CardWritingTest = ViewTest;

TEST_F(CardWritingTest, NewQuestion_ByKeyboardFromItsPlaceOn_IsWrittenAndClosed)
{
    show("Item { width: 1200; height: 700; SampleSession { id: project }"
         "CreatorBoard { anchors.fill: parent; session: project.session } }");
    const ProjectSession& session = *view.rootObject()->findChild<SampleSession*>()->session();
    const auto itemNamed = [&](const char* name) -> QQuickItem& {
        EXPECT_TRUE(QTest::qWaitFor([&] { return shownItem(name) != nullptr; })) << name;
        rest();
        return item(name);
    };
    const auto cardWithKeyboard = [&] {
        const auto* item = view.activeFocusItem();
        const auto* card = item ? item->property("card").value<CreatorCard*>() : nullptr;
        return card ? card->spokenName() : QString();
    };

    click(itemNamed("Text & Wissen"));
    click(itemNamed("Wahr oder falsch"));
    EXPECT_TRUE(QTest::qWaitFor([&] { return cardWithKeyboard() == "Neue Frage, Wahr oder falsch"; }))
        << "it has the keyboard";
    press(Qt::Key_Return);
    itemNamed("prompt");
    for (const char letter : {'J', 'a'})
        QTest::keyClick(&view, letter);
    EXPECT_EQ(session.data().questions.at(session.data().floors.last().id)->prompt(), "Ja");
    press(Qt::Key_Escape);
    EXPECT_TRUE(QTest::qWaitFor([&] { return cardWithKeyboard() == "Ja, Wahr oder falsch"; }))
        << "the card has it again";
}

TEST_F(CardWritingTest, QuestionOfAStage_Chosen_TakesWhatIsTypedNext)
{
    for (const bool reducedMotion : {false, true}) {
        surroundings.setReducedMotion(reducedMotion);
        show("Item { width: 1200; height: 700; SampleSession { id: project; stages: 1; questions: 3 }"
             "CreatorBoard { anchors.fill: parent; session: project.session } }");
        const CreatorProject& project = view.rootObject()->findChild<SampleSession*>()->session()->data();
        const auto hasKeyboard = [this](const char* type) {
            return QTest::qWaitFor([&] { return view.activeFocusItem() && view.activeFocusItem()->inherits(type); });
        };
        ASSERT_TRUE(hasKeyboard("QQuickMouseArea")) << "the stage";
        press(Qt::Key_Return);
        rest();
        press(Qt::Key_Tab);
        press(Qt::Key_Return);
        ASSERT_TRUE(hasKeyboard("QQuickTextArea")) << reducedMotion;
        QTest::keyClick(&view, '!');
        EXPECT_THAT(project.questions.at(project.floors[0].members[0])->prompt().toStdString(), testing::EndsWith("?!"));
    }
}
