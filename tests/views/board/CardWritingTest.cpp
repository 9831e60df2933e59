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
        QTest::qWait(400); // until it has come to its place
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
    press(Qt::Key_Tab);
    for (const char letter : {'J', 'a'})
        QTest::keyClick(&view, letter);
    EXPECT_EQ(session.data().questions.at(session.data().floors.last().id)->prompt(), "Ja");
    press(Qt::Key_Escape);
    EXPECT_TRUE(QTest::qWaitFor([&] { return cardWithKeyboard() == "Ja, Wahr oder falsch"; }))
        << "the card has it again";
}
