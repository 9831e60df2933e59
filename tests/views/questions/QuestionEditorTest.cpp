/*
 * Writes questions in the real editor as an author would, by keys, mouse and object names, and
 * compares what is shown with what the question then holds. A test opens a kind of question or
 * shows its own QML first, since the items and the controller it uses come from there. Edits made
 * through the controller stand for changes from elsewhere while somebody is typing. Much of this
 * concerns the keyboard focus: where it goes when rows come, go or move, and that typed text lands
 * in the field it was meant for.
 */
#include "support/QuestionEditorTest.h"
#include "questions/trial/QuestionTrial.h"

using namespace testing;

TEST_F(QuestionEditorTest, EveryClassicKind_WrittenFromNothing_CanBeTried)
{
    // Each entry names a kind by its title and lists its steps in the order they are taken: the
    // item, which one of that name, and the text if there is any to type. For the cloze the choice
    // of words is switched on, a word is picked, and the choice is switched off again.
    writeEach({
        {"Single Choice", {{"prompt", 0, "Wo?"}, {"answer", every, "Ort "}, {"markCorrect", 1}}},
        {"Multiple Choice", {{"prompt", 0, "Wo?"}, {"answer", every, "Ort "}, {"markCorrect", 0}, {"markCorrect", 1}}},
        {"Wahr oder falsch", {{"prompt", 0, "Wasser ist nass."}, {"choice", 0}}},
        {"Freitext", {{"prompt", 0, "Wo?"}, {"solution", 0, "Überall"}}},
        {"Lückentext", {{"prompt", 0, "Die Elbe"}, {"selectWords"}, {"words"}, {"selectWords"}}},
        {"Vervollständigen", {{"prompt", 0, "Wasser ist"}, {"solution", 0, "nass"}}},
        {"Akronym", {{"prompt", 0, "EU"}, {"solution", 0, "Europäische Union"}}},
        {"Wer hat’s gesagt?", {{"prompt", 0, "Heureka!"}, {"answer", every, "Person "}, {"markCorrect", 0}}},
        {"Synonym & Antonym", {{"prompt", 0, "nass"}, {"answer", every, "Wort "}, {"markCorrect", 0}}},
        {"Definition zuordnen", {{"term", every, "Wort "}, {"definition", every, "Sinn "}}},
        {"Entfernung schätzen", {{"prompt", 0, "Hier"}, {"destination", 0, "Dort"}, {"value", 0, "12,5"}}},
        {"Schätzkette", {{"prompt", 0, "Wie viele?"}, {"value", 0, "1000"}}},
    });
}

TEST_F(QuestionEditorTest, Pair_RemovedByKeys_LeadsToTheFieldsOfTheNext_NotToItsRemoval)
{
    open("Definition zuordnen");
    while (all("removePair").size() < 4)
        click("addPair");
    // The focus passes over pair 2 and comes to rest on pair 1, so Space removes pair 1 of four.
    // Term 1 of the remaining three then belongs to the pair that moved up.
    for (const int pair : {2, 1})
        all("removePair")[pair]->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    EXPECT_TRUE(comes([&] { return all("removePair").size() == 3 && hasKeyboard(*all("term")[1]); }));
}

TEST_F(QuestionEditorTest, EveryKind_MadeLittleByLittleInAnOpeningCard_LooksAsIfMadeAtOnce)
{
    // Lists each visible named item below the editor with its rectangle in the editor's
    // coordinates, rounded to whole pixels. Unnamed items are not listed but still searched, while
    // a hidden one is skipped with all it contains. It is a std::function because it calls itself.
    const std::function<QStringList(const QQuickItem&, const QQuickItem&)> places = [&](const auto& editor,
                                                                                        const auto& item) {
        QStringList found;
        for (const QQuickItem* child : item.childItems())
            if (child->isVisible()) {
                QString place;
                QDebug(&place) << child->objectName() << child->mapRectToItem(&editor, child->boundingRect()).toRect();
                if (!child->objectName().isEmpty())
                    found += place;
                found += places(editor, *child);
            }
        return found;
    };
    for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases()) {
        show("Row { SampleQuestion { id: written; sample: '" + kind.title().toUtf8()
             + "'; written: true }"
               "CreatorQuestionEditor { objectName: 'atOnce'; width: 480; question: written }"
               "Loader { asynchronous: true; sourceComponent: Component { CreatorQuestionEditor {"
               "objectName: 'littleByLittle'; width: 480; question: written } } } }");
        const QQuickItem &slow = item("littleByLittle"), &fast = item("atOnce");
        // Both editors exist by now and show the same question, so both have to lay out the longer
        // texts anew. Kinds without partners are left as they are.
        view.rootObject()->findChild<SampleQuestion*>()->edit([](CreatorQuestion& question) {
            for (auto& partner : question.activity.partners)
                partner.text = QStringLiteral("Ein Gegenstück, das mehr Zeilen als sein Begriff braucht");
        });
        EXPECT_TRUE(comes([&] { return places(slow, slow) == places(fast, fast); }))
            << kind.title().toStdString() << " differs:\n"
            << places(slow, slow).join(u'\n').toStdString() << "\n\n"
            << places(fast, fast).join(u'\n').toStdString();
        // Takes the complaints out while reading them, so the next kind answers for its own alone.
        EXPECT_EQ(std::exchange(complaints, {}).join(u'\n').toStdString(), "") << kind.title().toStdString();
    }
}

TEST_F(QuestionEditorTest, Tiles_OfDifferentWords_AreEquallyWide)
{
    open("Wahr oder falsch");
    EXPECT_EQ(all("choice").first()->width(), all("choice").last()->width());
}

TEST_F(QuestionEditorTest, Word_OfACloze_ShowsItsGapAtOnce)
{
    open("Lückentext", "written: true;");
    take({"selectWords"}, false);
    QQuickItem& words = item("words");
    EXPECT_TRUE(comes([&] { return hasKeyboard(words); })) << "which asked for them";
    EXPECT_EQ(spoken(words).role(), QAccessible::CheckBox);
    // The sample starts with one gap, and the focused word is not it: the first Space makes two,
    // the second goes back to one.
    for (const bool chosen : {true, false}) {
        press(Qt::Key_Space);
        EXPECT_EQ(question().gaps.size(), chosen ? 2 : 1);
        EXPECT_EQ(spoken(words).state().checked, chosen);
    }
}

TEST_F(QuestionEditorTest, Text_InTheMiddleWhileTheQuestionChanges_StaysWhereItIsTyped)
{
    open("Lückentext", "written: true;");
    const QString before = question().prompt();
    take({"prompt"}, true);
    press(Qt::Key_Home);
    // Moves to the start of the second word, which is why the expected text is inserted right
    // after the first space: "Die Elbe" would become "Die große Elbe".
    press(Qt::Key_Right, Qt::ControlModifier);
    type(QStringLiteral("große "));
    EXPECT_EQ(question().prompt(), QString(before).insert(before.indexOf(u' ') + 1, QStringLiteral("große ")));
    EXPECT_EQ(question().gaps.size(), 1) << "the gap has moved with its word";

    // An accent is put together from two keys.
    QQuickItem& field = *view.activeFocusItem();
    // The first event carries the accent as a mere preview, the second commits the finished
    // letter. The bare accent must not stay in the prompt, nor may the cursor jump when the
    // preview goes.
    QInputMethodEvent accent(QStringLiteral("´"), {}), letter;
    letter.setCommitString(QStringLiteral("é"));
    QCoreApplication::sendEvent(&field, &accent);
    QCoreApplication::sendEvent(&field, &letter);
    type(QStringLiteral("!"));
    EXPECT_TRUE(question().prompt().contains(QStringLiteral("große é!"))) << question().prompt().toStdString();

    // Somebody else writes before it.
    controller->setPrompt(QStringLiteral("Nun: ") + question().prompt());
    // "Nun: " pushes the text five characters on. A cursor that kept its old number would put the
    // question mark five characters too early.
    type(QStringLiteral("?"));
    EXPECT_TRUE(question().prompt().contains(QStringLiteral("große é!?"))) << question().prompt().toStdString();
}

TEST_F(QuestionEditorTest, Undo_TakesBackWhatWasTyped_AndNothingMore)
{
    open("Freitext", "written: true;");
    const QString before = question().prompt();
    take({"prompt"}, true);
    type(QStringLiteral("Neu"));
    EXPECT_NE(question().prompt(), before);
    // Three presses are enough even if each letter is a step of its own. If the letters count as
    // one step, the others must not reach back beyond the prompt the field opened with.
    for (int i = 0; i < 3; ++i)
        press(Qt::Key_Z, Qt::ControlModifier);
    EXPECT_EQ(question().prompt(), before);
}

TEST_F(QuestionEditorTest, TriedReply_WhileTheSolutionChanges_IsJudgedAnew)
{
    open("Freitext", "written: true;");
    take({"spellings"}, true);
    rest(); // once it has slid open
    take({"reply", 0, "Oder"}, true);
    EXPECT_EQ(item("verdict").property("text"), "Abweichend");
    // The reply is not touched again: the verdict has to follow the solution by itself.
    controller->edit([](CreatorQuestion& question) { question.solution.primary = QStringLiteral("Oder"); });
    EXPECT_EQ(item("verdict").property("text"), "Gültig");
    take({"addSpelling"}, true);
    type(QStringLiteral("Odra"));
    ASSERT_EQ(question().solution.alternatives.size(), 1);
    EXPECT_EQ(question().solution.alternatives.first().text, "Odra") << "who adds a spelling writes it next";
}

TEST_F(QuestionEditorTest, Answers_ComingAndGoing_LeaveTheKeyboardWithItsRow)
{
    open("Single Choice", "written: true; answers: 4;");
    take({"answer", 2}, true);
    press(Qt::Key_End);
    // Of answers 0 to 3 the removal leaves 1, 2, 3, the swap makes that 3, 2, 1, and a new one is
    // added at the end. The answer being typed was at index 2 and is now at 1, where the
    // exclamation mark must arrive.
    controller->edit([](CreatorQuestion& question) {
        question.removeAnswer(0);
        question.answers.swapItemsAt(0, 2);
        question.addAnswer();
    });
    type(QStringLiteral("!"));
    EXPECT_THAT(question().answers[1].text.toStdString(), EndsWith("!"));

    take({"addAnswer"}, true);
    type(QStringLiteral("Neu"));
    EXPECT_EQ(question().answers.last().text, "Neu") << "who adds an answer writes it next";
    const auto rows = question().answers.size();
    goTo(*all("remove").last());
    press(Qt::Key_Space);
    ASSERT_EQ(question().answers.size(), rows - 1);
    EXPECT_TRUE(hasKeyboard(*all("answer").last())) << "the neighbour of the row that has gone";
}

TEST_F(QuestionEditorTest, Answers_GivenOneIdByAStranger_AreMarkedAndRemovedEachByItself)
{
    open("Single Choice", "written: true; answers: 4;");
    // Answers 1 and 2 now share an id and differ in their text, which tells below which of them
    // was marked or removed. By id alone, "Elbe" could be hit instead of "Oder".
    controller->edit([](CreatorQuestion& question) {
        question.answers[2].id = question.answers[1].id;
        question.answers[1].text = QStringLiteral("Elbe");
        question.answers[2].text = QStringLiteral("Oder");
    });
    take({"markCorrect", 2}, false);
    EXPECT_FALSE(question().answers[1].correct);
    EXPECT_TRUE(question().answers[2].correct);
    take({"remove", 2}, false);
    ASSERT_EQ(question().answers.size(), 3);
    EXPECT_EQ(question().answers[1].text, "Elbe");
}

TEST_F(QuestionEditorTest, Answers_TypedOneAfterAnother_NeverPressTheButtonsBetween)
{
    open("Single Choice");
    take({"answer"}, true);
    type(QStringLiteral("Der Rhein"));
    press(Qt::Key_Tab); // to the button that removes it
    // The text contains a space, which would press the focused button and remove the answer. It
    // has to go to the next answer as a whole, including its first letter.
    type(QStringLiteral("Die Elbe"));
    press(Qt::Key_Return);
    press(Qt::Key_Backtab); // to the mark of the next one
    type(QStringLiteral("Die Oder"));
    ASSERT_EQ(question().answers.size(), 4);
    EXPECT_EQ(question().answers[0].text, "Der Rhein");
    EXPECT_EQ(question().answers[1].text, "Die Elbe");
    EXPECT_EQ(question().answers[2].text, "Die Oder");
    // The mark had the focus when typing began, and the space in "Die Oder" did not press it.
    EXPECT_FALSE(question().answers[2].correct);
}

TEST_F(QuestionEditorTest, TryOut_OpenedAgain_TriesWhatIsWrittenByThen)
{
    open("Freitext", "written: true;");
    // The second round is the one that matters: a trial kept from the first would still ask "Wo?".
    for (const char* prompt : {"Wo?", "Wann?"}) {
        controller->setPrompt(QString::fromUtf8(prompt));
        take({"try"}, true);
        ASSERT_TRUE(comes([&] { return shownItem("trialPrompt") && hasKeyboard(*all("answer").first()); }));
        EXPECT_EQ(item("trialPrompt").property("text"), prompt);
        controller->setPrompt(QStringLiteral("Warum?"));
        EXPECT_EQ(item("trialPrompt").property("text"), prompt) << "it stands for a copy";
        press(Qt::Key_Escape);
        // Waits until the trial has gone, or the next round could find the old one still on
        // screen.
        EXPECT_TRUE(comes([&] { return !shownItem("trialPrompt"); }));
    }
}

TEST_F(QuestionEditorTest, TryOut_OpenedWhileTheOneBeforeItFades_IsThere)
{
    open("Freitext", "written: true;");
    take({"try"}, true);
    rest();
    press(Qt::Key_Escape);
    // No rest() comes before this, so the old trial is still closing. The press goes through the
    // accessibility interface and depends on neither the pointer nor the focus.
    spoken(item("try")).actionInterface()->doAction(QAccessibleActionInterface::pressAction());
    rest();
    EXPECT_TRUE(shownItem("trialPrompt"));
}

TEST_F(QuestionEditorTest, Notes_OpenedOneAfterAnother_AreWrittenAndGiveTheKeyboardBack)
{
    open("Schätzkette", "written: true;");
    take({"hint"}, false);
    type(QStringLiteral("Erster"));
    EXPECT_EQ(question().estimates[0].hint, "Erster");
    take({"addStep"}, true);
    EXPECT_TRUE(hasKeyboard(item("prompt"))) << "it is written at once";
    EXPECT_EQ(item("annotation").property("text"), "") << "each step has its own";
    take({"annotation", 0, "Zweiter"}, true);
    EXPECT_EQ(question().estimates[1].hint, "Zweiter");
    press(Qt::Key_Escape);
    EXPECT_TRUE(hasKeyboard(item("hint")));

    take({"note"}, true);
    type(QStringLiteral("Prüfen"));
    EXPECT_EQ(question().noteText(), "Prüfen");
    // Hint and note are written in fields of the same object name, so a count of one shows that
    // they are not open side by side. Taking the note a second time closes its field.
    EXPECT_EQ(all("annotation").size(), 1);
    take({"note"}, true);
    EXPECT_TRUE(all("annotation").isEmpty());
}

TEST_F(QuestionEditorTest, SuggestedPrompt_IsMarkedOnlyWhileItHasTheKeyboard)
{
    open("Anagramm");
    item("prompt").forceActiveFocus();
    // Kept because the focus moves on below, and the selection of this very field is looked at
    // again afterwards.
    const QQuickItem& area = *view.activeFocusItem();
    EXPECT_NE(area.property("selectedText"), "") << "what is typed takes its place";
    take({"note"}, true);
    EXPECT_TRUE(hasKeyboard(item("annotation")));
    EXPECT_EQ(area.property("selectedText"), "");
}

TEST_F(QuestionEditorTest, Return_AfterButtonsWereVisited_LeadsToTheNextAnswer)
{
    open("Single Choice");
    QQuickItem& second = *all("answer")[1];
    // Leaves the button as the item last visited in the second row. A row that simply took the
    // focus back as a scope would return to this button instead of its text.
    all("markCorrect")[1]->forceActiveFocus(Qt::BacktabFocusReason);
    all("answer")[0]->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_TRUE(hasKeyboard(second));
}

TEST_F(QuestionEditorTest, Time_PanelLeftInAnyWay_KeepsWhatIsATime)
{
    open("Freitext");
    // Opens the panel, replaces its whole text, leaves it in the given way and returns the seconds
    // once it has closed. The cases build on each other: a refused text must leave the value of
    // the case before, so "4" after "50" still gives 50.
    const auto typed = [&](const char* text, const std::function<void()>& leave) {
        click("time", 0);
        rest();
        press(Qt::Key_A, Qt::ControlModifier);
        type(QString::fromUtf8(text));
        leave();
        EXPECT_TRUE(comes([&] { return !shownItem("seconds"); })) << text;
        return question().seconds;
    };
    EXPECT_EQ(typed("1:30", [&] { press(Qt::Key_Return); }), 90);
    EXPECT_EQ(typed("45", [&] { QTest::mouseClick(&view, Qt::LeftButton, {}, {5, 890}); }), 45);
    EXPECT_EQ(typed("50", [&] { click("time", 0); }), 50) << "its own button closes it";
    EXPECT_EQ(typed("4", [&] { press(Qt::Key_Escape); }), 50) << "too short";
    EXPECT_EQ(typed("4",
                    [&] {
                        // Index -1 is the last preset. It replaces the typed 4, so the Return that
                        // follows has to keep 120.
                        click("preset", -1);
                        EXPECT_EQ(question().seconds, 120) << "at once";
                        press(Qt::Key_Return);
                    }),
              120);
    EXPECT_EQ(typed("55", [&] { view.rootObject()->setEnabled(false); }), 55) << "as when the studio ends";
    view.rootObject()->setEnabled(true);

    click("time", 0);
    rest();
    // The panel was opened at 55. Closing it must not write that back over the 60.
    controller->write_seconds(60);
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([&] { return !shownItem("seconds"); }));
    EXPECT_EQ(question().seconds, 60) << "nothing was typed: what another author sets meanwhile stays";
}

TEST_F(QuestionEditorTest, Estimate_WhileItIsWritten_TellsWhatCountsAsRight)
{
    open("Schätzkette", "written: true;");
    const auto told = [this](const char* name) { return item(name).property("text").toString(); };
    EXPECT_EQ(told("accepted"), "Antwort prüfen · 37,8 bis 46,2 Stück");
    // The 1 goes in front of the 42, and a tenth either way of 142 is 127,8 to 156,2.
    take({"value", 0, "1"}, true);
    EXPECT_EQ(told("accepted"), "Antwort prüfen · 127,8 bis 156,2 Stück");
    type(QStringLiteral("x"));
    EXPECT_EQ(told("problem"), "Bitte eine gültige Zahl eingeben.");

    // Each value tests its own edge: 1.1 times 1.1 in doubles is slightly more than 1.21, a
    // negative value needs its bounds in rising order, zero has no width, and tiny numbers are
    // written out without an exponent.
    const std::pair<const char*, const char*> ranges[] = {
        {"1,1", "0,99 bis 1,21"}, {"-0,3", "-0,33 bis -0,27"}, {"0", "0 bis 0"}, {"2e-7", "0,00000018 bis 0,00000022"}};
    for (const auto& [value, range] : ranges) {
        controller->edit(
            [&](CreatorQuestion& question) { question.estimates.front().value = QString::fromUtf8(value); });
        EXPECT_EQ(told("accepted").toStdString(), "Antwort prüfen · " + std::string(range) + " Stück");
    }
}

TEST_F(QuestionEditorTest, Wheel_OnACardOfAnySize_TurnsWithTheHand)
{
    for (const double zoom : {0.5, 1.0, 2.0}) {
        // The wheel's number is bound to the root, and onTurned writes it there. It therefore
        // changes under the wheel during the drag, and the way must still count from where the
        // press began.
        show("Item { id: root; width: 800; height: 200; property string number: '12,5';"
             "QuizValueWheel { objectName: 'wheel'; width: 300; transformOrigin: Item.TopLeft; scale: "
             + QByteArray::number(zoom) + "; number: root.number; step: 10; onTurned: text => root.number = text } }");
        QQuickItem& wheel = item("wheel");
        EXPECT_EQ(spoken(wheel).valueInterface()->currentValue().toDouble(), 12.5) << "for people who hear it";
        // Measured in the wheel's own units from its middle and then mapped to the scene, so the
        // same way is 20 pixels at half size and 80 at double for a way of 40.
        const auto at = [&](double way) { return wheel.mapToScene({150 + way, 20}).toPoint(); };
        const auto number = [&] { return view.rootObject()->property("number").toString(); };
        QTest::mousePress(&view, Qt::LeftButton, {}, at(0));
        QTest::mouseMove(&view, at(4));
        EXPECT_EQ(number(), "12,5") << zoom;
        QTest::mouseMove(&view, at(40));
        EXPECT_EQ(number(), "52,5") << zoom;
        // Four units turn nothing, 40 turn four steps of 10 up, and 18 to the other side turn two
        // down: 12,5 less 20 is -7,5. Going back to the start restores the first number.
        QTest::mouseMove(&view, at(-18));
        EXPECT_EQ(number(), "-7,5") << zoom;
        QTest::mouseMove(&view, at(0));
        EXPECT_EQ(number(), "12,5") << zoom;
        QTest::mouseRelease(&view, Qt::LeftButton, {}, at(0));
    }
}

TEST_F(QuestionEditorTest, Number_WithPoints_LosesThoseBetweenThousandsOnceItIsWhole)
{
    const auto shown = [&] {
        const auto* area = item("value").property("contentItem").value<QQuickItem*>();
        return area->property("text").toString().toStdString();
    };
    // Points before groups of three digits separate thousands and go away. The one in 3.14159 is
    // followed by five digits, so it is a decimal point and stays.
    for (const auto& [typed, meant] : {std::pair("1.200.000,5", "1200000,5"), std::pair("3.14159", "3.14159")}) {
        open("Entfernung schätzen");
        take({"value", 0, typed}, true);
        EXPECT_EQ(question().estimates.front().value.toStdString(), meant);
        EXPECT_EQ(shown(), typed);
        press(Qt::Key_Tab);
        EXPECT_EQ(shown(), meant);
        press(Qt::Key_Backtab);
        press(Qt::Key_Z, Qt::ControlModifier);
        // Where leaving the field removed points, undo must not alter the number. Where nothing
        // was removed, undo takes back the typing itself and leaves the field empty.
        EXPECT_EQ(question().estimates.front().value.toStdString(), meant == typed ? "" : meant);
    }
}

TEST_F(QuestionEditorTest, EstimateTriedOnTheCard_WithPointsBetweenThousands_IsJudgedAsThatOfPlayers)
{
    open("Schätzkette", "written: true;");
    controller->edit([](CreatorQuestion& question) { question.estimates.front().value = QStringLiteral("1200"); });
    take({"accepted"}, true);
    rest(); // once it has slid open
    // Read as a decimal number this would be 1.2, far outside the tenth either way that the sample
    // allows around 1200.
    take({"reply", 0, "1.200"}, true);
    EXPECT_EQ(item("verdict").property("text"), "Gültig");
}

TEST_F(QuestionEditorTest, LongText_IsWritten_WithoutScriptsReadingIt)
{
    // Each script that looks at a text counts it as its own. Soon the window stands still until those are cleared away.
    const QString text = QStringLiteral("Ein Satz von vielen.\n").repeated(4000);
    const auto writeEverywhere = [&](const QString& place) {
        look();
        // Guarded pointers, as writing into one field may make the editor discard others before
        // their turn.
        QList<QPointer<QQuickItem>> fields;
        itemIn(*view.contentItem(), [&](const QQuickItem& item) {
            if (item.inherits("QQuickTextEdit") && item.isVisible() && item.isEnabled()
                && !item.property("readOnly").toBool())
                fields.append(const_cast<QQuickItem*>(&item));
            // Refuses each item, so the search walks through the whole window and the list gets
            // every field that fits.
            return false;
        });
        for (const auto& field : fields) {
            if (!field || field->property("numeric").toBool()) // numbers are short
                continue;
            field->forceActiveFocus(Qt::MouseFocusReason);
            field->setProperty("text", text);
            // Collects after the long text is set, so that what setting it cost is cleared away
            // and only the two keys below count.
            view.engine()->collectGarbage();
            const QPointer waste(new QObject);
            // A QObject without a parent handed to the engine belongs to its garbage collector. As
            // nothing in a script refers to it, the next collection destroys it, and so reveals
            // that one took place.
            view.engine()->newQObject(waste);
            for (int i = 0; i < 2; ++i) { // before anything is drawn
                QKeyEvent key(QEvent::KeyPress, Qt::Key_A, {}, QStringLiteral("a"));
                QCoreApplication::sendEvent(field, &key);
            }
            // The collector deletes objects by posting an event. Without delivering it here, the
            // pointer would still look alive after a collection.
            QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
            EXPECT_TRUE(waste) << place.toStdString() << ": "
                               << field->property("placeholderText").toString().toStdString();
            // Emptied again, so the roughly 84000 characters do not weigh on the fields that
            // follow.
            field->setProperty("text", QString());
        }
    };
    open("Freitext", "written: true;");
    for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases()) {
        // Changes the kind within the open editor, so all kinds go through the same window and
        // engine.
        controller->setProperty("sample", kind.title());
        writeEverywhere(kind.title());
    }
    for (const char* annotation : {"hint", "note"}) {
        click(annotation);
        writeEverywhere(QString::fromUtf8(annotation));
    }
}
