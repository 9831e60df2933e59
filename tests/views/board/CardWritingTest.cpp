/*
 * Plays an author who writes on a creator board, by clicks and key strokes sent to a window, and
 * checks where the keyboard is and what text reaches the project. The tests load a small QML scene
 * in which a SampleSession and a CreatorBoard share one session. Input goes in through the view;
 * the outcome is read from the item that has the focus, from the project in that session, or from
 * the frames on the way. Between steps, rest() lets movement end and comes() waits for a
 * condition. Where letters are sent without such a wait, the haste is what the test is about.
 */
#include "board/views/cards/CreatorCard.h"
#include "samples/SampleSession.h"
#include "support/ViewTest.h"

using CardWritingTest = ViewTest;

// Takes one question through its whole way by keys: once added, its card has the keyboard, Return
// opens it, the letters go into the prompt, and Escape gives the keyboard back to the card.
TEST_F(CardWritingTest, NewQuestion_ByKeyboardFromItsPlaceOn_IsWrittenAndClosed)
{
    show("Item { width: 1200; height: 700; SampleSession { id: project }"
         "CreatorBoard { anchors.fill: parent; session: project.session } }");
    // Found in the scene that show() has just made, so it has to come after show(). It is kept as
    // a reference, and data() therefore shows the project as it is after later key strokes.
    const ProjectSession& session = *view.rootObject()->findChild<SampleSession*>()->session();
    // Waits until the item is shown and then until it rests, so that a click is aimed at its final
    // place. A failed wait is only recorded and the search by item() still follows.
    const auto itemNamed = [&](const char* name) -> QQuickItem& {
        EXPECT_TRUE(comes([&] { return shownItem(name) != nullptr; })) << name;
        rest();
        return item(name);
    };
    // Goes from the focused item to its card by the property "card". An item without that property
    // gives a null pointer, and then the name is empty and the comparison fails without a crash.
    const auto cardWithKeyboard = [&] {
        const auto* item = view.activeFocusItem();
        const auto* card = item ? item->property("card").value<CreatorCard*>() : nullptr;
        return card ? card->spokenName() : QString();
    };

    click(itemNamed("Text & Wissen"));
    click(itemNamed("Wahr oder falsch"));
    // The spoken name starts with "Neue Frage" while the prompt is empty and with the prompt
    // itself later: after "Ja" is typed it is "Ja, Wahr oder falsch".
    EXPECT_TRUE(comes([&] { return cardWithKeyboard() == "Neue Frage, Wahr oder falsch"; })) << "it has the keyboard";
    press(Qt::Key_Return);
    itemNamed("prompt");
    for (const char letter : {'J', 'a'})
        QTest::keyClick(&view, letter);
    // A question with a card of its own has the same id as its floor, so the last floor leads to
    // it. The prompt is read before Escape, so the letters must reach the project while they are
    // typed, not on closing.
    EXPECT_EQ(session.data().questions.at(session.data().floors.last().id)->prompt(), "Ja");
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([&] { return cardWithKeyboard() == "Ja, Wahr oder falsch"; })) << "the card has it again";
}

// Notes the prompt in each frame while the card opens and then compares neighbouring frames,
// because a jump in between can't be seen from the end state.
TEST_F(CardWritingTest, Question_WhileItOpens_ComesUpLittleByLittleAndNeverShrinks)
{
    show("Item { width: 1200; height: 700; SampleSession { id: project }"
         "CreatorBoard { anchors.fill: parent; session: project.session } }");
    click("Text & Wissen");
    click("Single Choice");
    rest();

    // Both values stay 0 for a frame without a prompt. That gives the first visible frame
    // something to be compared with.
    struct Picture {
        double size = 0, opacity = 0;
    };
    std::vector<Picture> pictures;
    const auto take = [&] {
        Picture picture;
        if (const QQuickItem* prompt = itemIn(*view.contentItem(), QStringLiteral("prompt"))) {
            // The distance in the scene between the points 0 and 1 of the prompt is its scale: 0.5
            // when it is drawn at half size. The opacity starts at 1 because the loop below
            // multiplies it.
            picture = {prompt->mapToScene({1, 0}).x() - prompt->mapToScene({}).x(), 1};
            // An item's own opacity doesn't include that of its parents, so the product up to the
            // root is what is seen: 0.5 within a parent of 0.5 gives 0.25.
            for (const QQuickItem* item = prompt; item; item = item->parentItem())
                picture.opacity *= item->opacity();
        }
        pictures.push_back(picture);
    };
    // Context of the connection. It is declared after the list and the lambda and so is destroyed
    // before them, which ends the connection while both still exist.
    QObject here;
    QObject::connect(&view, &QQuickWindow::afterAnimating, &here, take);
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return !pictures.empty() && pictures.back().opacity == 1; }));
    rest();
    for (std::size_t i = 1; i < pictures.size(); ++i) {
        const Picture &now = pictures[i], &before = pictures[i - 1];
        // A rise from 0.2 to 0.4 passes, one from 0.2 to 0.5 doesn't. A prompt that appears at
        // once goes from 0 to 1 and fails here.
        EXPECT_LE(now.opacity - before.opacity, 0.25) << "it appears in picture " << i;
        // Sizes are compared only if the frame before showed the prompt, else the bound is 0. The
        // tiny allowance takes up rounding.
        EXPECT_GE(now.size, before.opacity > 0 ? before.size - 1e-6 : 0) << "it shrinks in picture " << i;
    }
}

// Adds questions through the search of the catalogue and opens them by Return alone. No click
// helps the keyboard to its place after the search.
TEST_F(CardWritingTest, NewQuestion_OfAKindLookedFor_TakesWhatIsTypedNext)
{
    show("Item { width: 1200; height: 700; SampleSession { id: project }"
         "CreatorBoard { anchors.fill: parent; session: project.session } }");
    const CreatorProject& project = view.rootObject()->findChild<SampleSession*>()->session()->data();
    const auto type = [this](const QString& text) {
        for (const QChar letter : text)
            QTest::keyClick(&view, letter.toLatin1());
    };
    // A row holds the category to click, a part of the name to search for and the module that the
    // added question must have.
    const struct {
        const char *category, *search;
        CreatorQuestionModule module;
    } kinds[]{{"Interaktiv", "zuo", QuizActivityKind::pairs},
              {"Logik", "anag", QuizLogicKind::anagram}, // which begins with a question
              {"Text & Wissen", "entf", CreatorQuestionModule::distance},
              {"Text & Wissen", "kette", CreatorQuestionModule::estimateChain}};
    for (const auto& kind : kinds) {
        click(kind.category);
        item("search");
        rest();
        type(kind.search);
        // Counted anew in each round, since every kind adds a floor. Once the number has grown,
        // the last floor is the new question.
        const auto before = project.floors.size();
        press(Qt::Key_Return);
        ASSERT_TRUE(comes([&] { return project.floors.size() > before; })) << kind.search;
        rest();
        EXPECT_TRUE(project.questions.at(project.floors.last().id)->module == kind.module) << kind.search;
        // The first Return took the kind from the search, this one opens the new card. It works
        // only if the card has the keyboard by now.
        press(Qt::Key_Return);
        rest();
        type("Ja");
        // Compares the whole text, so letters lost at the beginning or left over from the search
        // would both show.
        EXPECT_EQ(view.activeFocusItem()->property("text"), "Ja") << kind.search;
        press(Qt::Key_Escape);
        rest();
    }
    EXPECT_TRUE(complaints.isEmpty()) << complaints.join('\n').toStdString();
}

// Reaches a question within a stage by Return, Tab and Return, with and without movement, and goes
// on writing in it.
TEST_F(CardWritingTest, QuestionOfAStage_Chosen_TakesWhatIsTypedNext)
{
    for (const bool reducedMotion : {false, true}) {
        surroundings.setReducedMotion(reducedMotion);
        show("Item { width: 1200; height: 700; SampleSession { id: project; stages: 1; questions: 3 }"
             "CreatorBoard { anchors.fill: parent; session: project.session } }");
        const CreatorProject& project = view.rootObject()->findChild<SampleSession*>()->session()->data();
        // Asks for the class by its name, which also accepts classes derived from it. The null
        // check is needed because for a moment no item may have the focus.
        const auto hasKeyboard = [this](const char* type) {
            return comes([&] { return view.activeFocusItem() && view.activeFocusItem()->inherits(type); });
        };
        ASSERT_TRUE(hasKeyboard("QQuickMouseArea")) << "the stage";
        press(Qt::Key_Return);
        rest();
        press(Qt::Key_Tab);
        press(Qt::Key_Return);
        ASSERT_TRUE(hasKeyboard("QQuickTextArea")) << reducedMotion;
        QTest::keyClick(&view, '!');
        // The sample prompt ends with a question mark, so "?!" shows that the cursor stood at its
        // end. Reading the first member also shows that Tab led to the first question.
        EXPECT_THAT(project.questions.at(project.floors[0].members[0])->prompt().toStdString(),
                    testing::EndsWith("?!"));
    }
}

// Removes the question that is being written, directly in the session, and checks that the same
// keys then reach the next one.
TEST_F(CardWritingTest, QuestionOfAStage_RemovedBySomebodyElse_LeavesTheKeysToTheOthers)
{
    surroundings.setReducedMotion(true);
    show("Item { width: 1200; height: 700; SampleSession { id: project; stages: 1; questions: 3 }"
         "CreatorBoard { anchors.fill: parent; session: project.session } }");
    ProjectSession& session = *view.rootObject()->findChild<SampleSession*>()->session();
    const auto writes = [this] { return view.activeFocusItem() && view.activeFocusItem()->inherits("QQuickTextArea"); };
    // Used before and after the removal: the question it reaches the second time was the second of
    // the stage before.
    const auto chooseFirst = [this] {
        press(Qt::Key_Tab);
        press(Qt::Key_Return);
    };
    press(Qt::Key_Return);
    rest();
    chooseFirst();
    ASSERT_TRUE(comes(writes));
    // takeFirst() removes the id from the stage and hands it to erase(), so the question leaves
    // both places within one change.
    session.change([](CreatorProject& project) { project.questions.erase(project.floors[0].members.takeFirst()); });
    EXPECT_TRUE(comes([&] { return !writes(); }));
    rest();
    // A letter typed when no field is there to take it must not keep the following Tab and Return
    // from working.
    QTest::keyClick(&view, 'x');
    chooseFirst();
    EXPECT_TRUE(comes(writes));
}

// The editor comes when the card has opened; on a slow computer that takes longer than the first words.
TEST_F(CardWritingTest, Question_WrittenAsSoonAsItIsOpened_HasEveryLetter)
{
    // Sends the letters without a pause, so that they can arrive before the editor does.
    const auto type = [this](const char* text) {
        for (; *text; ++text)
            QTest::keyClick(&view, *text);
    };
    // Empty unless a text area has the keyboard, so the text of another item can't be taken for
    // the prompt.
    const auto words = [this] {
        const QQuickItem* field = view.activeFocusItem();
        return field && field->inherits("QQuickTextArea") ? field->property("text").toString() : QString();
    };
    for (const bool reducedMotion : {false, true}) {
        surroundings.setReducedMotion(reducedMotion);
        show("Item { width: 1200; height: 700; SampleSession { id: project; stages: 1; questions: 3 }"
             "CreatorBoard { anchors.fill: parent; session: project.session } }");
        click("Text & Wissen");
        click("Wahr oder falsch");
        rest();
        press(Qt::Key_Return);
        type("Ist es ");
        look();
        type("sp");
        look();
        // The first character is a backspace: "Ist es sp" becomes "Ist es s" and then "Ist es so
        // spat?". Keys typed early have to be applied in order, deletions included.
        type("\bo spat?");
        EXPECT_TRUE(comes([&] { return words() == "Ist es so spat?"; })) << words().toStdString();
        type(" Ja");
        // Checked at once, because the editor has the keyboard by now and nothing needs to be
        // handed on to it.
        EXPECT_EQ(words(), "Ist es so spat? Ja");

        press(Qt::Key_Escape);
        rest();
        press(Qt::Key_Return);
        // Escape follows before the editor had time to come, and the word is given up with the
        // opening: the next look at the prompt finds the old text.
        type("nein");
        press(Qt::Key_Escape);
        rest();
        press(Qt::Key_Return);
        EXPECT_TRUE(comes([&] { return words() == "Ist es so spat? Ja"; })) << words().toStdString();

        press(Qt::Key_Escape);
        rest();
        press(Qt::Key_Return);
        type("nein");
        QTest::mouseClick(&view, Qt::LeftButton, {}, {1190, 350}); // closes it again
        rest();
        // Tab has to move the focus after the card was closed by a click during its opening. If
        // keys were still held for the editor, the focus would stay here.
        const QQuickItem* const before = view.activeFocusItem();
        press(Qt::Key_Tab);
        EXPECT_NE(view.activeFocusItem(), before) << "the keyboard is still kept back";
    }
}

TEST_F(CardWritingTest, Question_JustLeftByEscape_KeepsItsText)
{
    show("Item { width: 1200; height: 700; SampleSession { id: project; stages: 1; questions: 3 }"
         "CreatorBoard { anchors.fill: parent; session: project.session } }");
    const CreatorProject& project = view.rootObject()->findChild<SampleSession*>()->session()->data();
    const auto hasKeyboard = [this](const char* type) {
        return comes([&] { return view.activeFocusItem() && view.activeFocusItem()->inherits(type); });
    };
    // Leaves the editor and types on while the card closes. An ASSERT that fails in here ends the
    // lambda, not the test that calls it.
    const auto leave = [&](qint64 question) {
        ASSERT_TRUE(hasKeyboard("QQuickTextArea"));
        const QString before = project.questions.at(question)->prompt();
        press(Qt::Key_Escape);
        // The look() after each letter spreads them over the closing, so that one accepted late
        // would show as well.
        for (int letter = 0; letter < 5; ++letter) {
            QTest::keyClick(&view, 'x');
            look();
        }
        EXPECT_EQ(project.questions.at(question)->prompt(), before);
    };
    press(Qt::Key_Return);
    rest();
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    leave(project.floors[0].members[0]); // for the list of its stage
    rest();

    click("Text & Wissen");
    click("Wahr oder falsch");
    rest();
    press(Qt::Key_Return);
    // The second way back: this question has a card of its own, while the first one was left for a
    // list.
    leave(project.floors.last().id);
}

TEST_F(CardWritingTest, Ranking_HigherThanTheWindow_IsDraggedFromTheLastPlaceToTheFirst)
{
    surroundings.setReducedMotion(true);
    show("Item { width: 1200; height: 700; SampleSession { id: project; stages: 1; questions: 1 }"
         "CreatorBoard { anchors.fill: parent; session: project.session } }");
    ProjectSession& session = *view.rootObject()->findChild<SampleSession*>()->session();
    const qint64 id = session.data().floors[0].members[0];
    CreatorQuestion ranking(QuizActivityKind::ranking);
    // Fills up from however many items a new ranking has. Thirty long names make the list higher
    // than the window, which the drag needs.
    while (ranking.activity.items.size() < 30)
        ranking.activity.append(QuizActivityKind::ranking);
    for (QuizActivityState::Item& item : ranking.activity.items)
        item.text = QStringLiteral("Ein langer Name, der auf einer Karte viel Platz braucht");
    session.updateQuestion(id, [&](CreatorQuestion& question) { question = ranking; });
    // The items are copied into the project with their ids, so the id taken from the local copy
    // still names the row after the drag.
    const QUuid last = ranking.activity.items.last().id;
    const auto order = [&] { return session.data().questions.at(id)->activity.items; };

    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Tab, Qt::Key_Return}) {
        press(key);
        rest();
    }
    // Looks for the row at each call, because the board moves during the drag. Rows count from 0,
    // so the thirtieth is 29.
    const auto number = [this](qsizetype row) { return centerOf(*itemsIn(*view.contentItem(), "number").at(row)); };
    // Giving the focus to a button of the last row makes the board scroll down to it. The two
    // assertions below confirm that the last row is in the window and the first above it.
    itemsIn(*view.contentItem(), "up").last()->forceActiveFocus(Qt::TabFocusReason);
    QTest::keyRelease(&view, Qt::Key_Tab); // the board shows what has the keyboard
    rest();
    const QPoint from = number(29);
    ASSERT_LT(from.y(), 700);
    ASSERT_LT(number(0).y(), 0);
    QTest::mousePress(&view, Qt::LeftButton, {}, from);
    // From 600 the hand would take 30 steps, down to y = 20, and stay near the upper edge, where
    // the board has to follow.
    for (int y = from.y(); y > 10; y -= 20) {
        QTest::mouseMove(&view, {from.x(), y});
        look();
    }
    ASSERT_TRUE(comes([&] { return number(0).y() > 50; })) << "the board follows the hand";
    rest();
    // The place is read after the board has come to rest, since the first row has moved down
    // meanwhile.
    QTest::mouseMove(&view, number(0));
    look();
    QTest::mouseRelease(&view, Qt::LeftButton, {}, number(0));
    EXPECT_EQ(order().first().id, last);
}

TEST_F(CardWritingTest, PictureQuestion_InALargeWindow_ShowsItsAnswersBelowThePicture)
{
    surroundings.setReducedMotion(true);
    // At a height of 860 the button "addAnswer" must be there and "answersPage" not, at 520 the
    // other way round.
    for (const auto& [height, together] : {std::pair(860, true), {520, false}}) {
        show("Item { width: 1200; height: " + QByteArray::number(height)
             + "; SampleSession { id: project; stages: 1; questions: 1 }"
               "CreatorBoard { anchors.fill: parent; session: project.session } }");
        ProjectSession& session = *view.rootObject()->findChild<SampleSession*>()->session();
        session.updateQuestion(session.data().floors[0].members[0],
                               [](CreatorQuestion& question) { question = CreatorQuestion(QuizVisualKind::picture); });
        const auto hasKeyboard = [this] { return view.activeFocusItem()->inherits("QQuickMouseArea"); };
        ASSERT_TRUE(comes(hasKeyboard)) << "the stage";
        for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Tab, Qt::Key_Return}) {
            press(key);
            rest();
        }
        EXPECT_EQ(itemsIn(*view.contentItem(), "addAnswer").isEmpty(), !together) << height;
        EXPECT_EQ(itemsIn(*view.contentItem(), "answersPage").isEmpty(), together) << height;
    }
}
