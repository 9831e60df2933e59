#include "questions/trial/QuestionTrial.h"
#include "samples/SampleQuestion.h"
#include "support/ViewTest.h"

using namespace testing;

namespace {

constexpr int every = -1;

/// What an author does: types a text into a field, or presses what takes none. Several of a name are counted.
struct Step {
    const char* name;
    int which = 0;
    const char* text = nullptr;
};

/// The editor of a question, used by hand or by the keyboard alone.
class QuestionEditorTest : public ViewTest
{
protected:
    CreatorQuestion& open(const char* kind, const QByteArray& more = {})
    {
        show("Rectangle { width: 800; height: 900; color: VelariTheme.questionBody;"
             "SampleQuestion { id: written; sample: '"
             + QByteArray(kind) + "'; " + more
             + "} CreatorQuestionEditor { width: parent.width; question: written; focus: true } }");
        controller = view.rootObject()->findChild<SampleQuestion*>();
        return const_cast<CreatorQuestion&>(controller->data()); // only looked at
    }
    const CreatorQuestion& question() const { return controller->data(); }

    /// All items of a name that are to be seen, from top to bottom.
    QList<QQuickItem*> all(const char* name)
    {
        QList<QQuickItem*> found;
        collect(*view.contentItem(), QString::fromUtf8(name), found);
        return found;
    }
    bool hasKeyboard(const QQuickItem& item) const
    {
        const QQuickItem* focused = view.activeFocusItem();
        return focused && (focused == &item || item.isAncestorOf(focused));
    }
    void goTo(const QQuickItem& item)
    {
        for (int i = 0; i < 100 && !hasKeyboard(item); ++i)
            press(Qt::Key_Tab);
        EXPECT_TRUE(hasKeyboard(item)) << "the Tab key doesn't lead to " << item.objectName().toStdString();
    }
    void type(const QString& text)
    {
        for (const QChar letter : text)
            QTest::sendKeyEvent(QTest::Click, &view, Qt::Key(letter.toUpper().unicode()), letter, {});
    }
    void take(const Step& step, bool byMouse)
    {
        ASSERT_TRUE(QTest::qWaitFor([&] { return all(step.name).size() > std::max(step.which, 0); })) << step.name;
        const auto items = all(step.name);
        for (int i = 0; i < items.size(); ++i) {
            if (step.which != every && step.which != i)
                continue;
            if (byMouse) { // near the start of an item, where a text begins
                look();
                const QPointF place(std::min(items[i]->width() / 2, 20.0), items[i]->height() / 2);
                QTest::mouseClick(&view, Qt::LeftButton, {}, items[i]->mapToScene(place).toPoint());
            } else {
                goTo(*items[i]);
            }
            if (step.text)
                type(QString::fromUtf8(step.text) + (step.which == every ? QString::number(i + 1) : QString()));
            else if (!byMouse)
                press(Qt::Key_Space);
        }
    }

    SampleQuestion* controller = nullptr;

private:
    static void collect(const QQuickItem& parent, const QString& name, QList<QQuickItem*>& found)
    {
        for (QQuickItem* child : parent.childItems()) {
            if (child->isVisible() && child->objectName() == name)
                found.append(child);
            else if (child->isVisible())
                collect(*child, name, found);
        }
    }
};

} // namespace

TEST_F(QuestionEditorTest, EveryClassicKind_WrittenFromNothing_CanBeTried)
{
    const std::pair<const char*, QList<Step>> kinds[] = {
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
    };
    for (const bool byMouse : {true, false})
        for (const auto& [kind, steps] : kinds) {
            open(kind);
            for (const Step& step : steps)
                take(step, byMouse);
            EXPECT_EQ(QuestionTrial(question()).problem().value_or(QString()), QString())
                << kind << (byMouse ? " by mouse" : " by keyboard");
        }
}

TEST_F(QuestionEditorTest, Word_OfACloze_ShowsItsGapAtOnce)
{
    open("Lückentext", "written: true;");
    take({"selectWords"}, true);
    QQuickItem& words = item("words");
    goTo(words);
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
    press(Qt::Key_Right, Qt::ControlModifier);
    type(QStringLiteral("große "));
    EXPECT_EQ(question().prompt(), QString(before).insert(before.indexOf(u' ') + 1, QStringLiteral("große ")));
    EXPECT_EQ(question().gaps.size(), 1) << "the gap has moved with its word";

    // An accent is put together from two keys.
    QQuickItem& field = *view.activeFocusItem();
    QInputMethodEvent accent(QStringLiteral("´"), {}), letter;
    letter.setCommitString(QStringLiteral("é"));
    QCoreApplication::sendEvent(&field, &accent);
    QCoreApplication::sendEvent(&field, &letter);
    type(QStringLiteral("!"));
    EXPECT_TRUE(question().prompt().contains(QStringLiteral("große é!"))) << question().prompt().toStdString();

    // Somebody else writes before it.
    controller->setPrompt(QStringLiteral("Nun: ") + question().prompt());
    type(QStringLiteral("?"));
    EXPECT_TRUE(question().prompt().contains(QStringLiteral("große é!?"))) << question().prompt().toStdString();
}

TEST_F(QuestionEditorTest, TriedReply_WhileTheSolutionChanges_IsJudgedAnew)
{
    open("Freitext", "written: true;");
    take({"spellings"}, true);
    rest(); // once it has slid open
    take({"reply", 0, "Oder"}, true);
    EXPECT_EQ(item("verdict").property("text"), "Abweichend");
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
    controller->edit([](CreatorQuestion& question) {
        question.removeAnswer(question.answers[0].id);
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

TEST_F(QuestionEditorTest, TryOut_OpenedAgain_TriesWhatIsWrittenByThen)
{
    open("Freitext", "written: true;");
    for (const char* prompt : {"Wo?", "Wann?"}) {
        controller->setPrompt(QString::fromUtf8(prompt));
        take({"try"}, true);
        ASSERT_TRUE(QTest::qWaitFor([&] { return shownItem("trialPrompt") && hasKeyboard(*all("answer").first()); }));
        EXPECT_EQ(item("trialPrompt").property("text"), prompt);
        controller->setPrompt(QStringLiteral("Warum?"));
        EXPECT_EQ(item("trialPrompt").property("text"), prompt) << "it stands for a copy";
        press(Qt::Key_Escape);
        EXPECT_TRUE(QTest::qWaitFor([&] { return !shownItem("trialPrompt"); }));
    }
}

TEST_F(QuestionEditorTest, Notes_OpenedOneAfterAnother_AreWrittenAndGiveTheKeyboardBack)
{
    open("Schätzkette", "written: true;");
    take({"hint"}, false);
    type(QStringLiteral("Erster"));
    EXPECT_EQ(question().estimates[0].hint, "Erster");
    take({"addStep"}, true);
    EXPECT_EQ(item("annotation").property("text"), "") << "each step has its own";
    take({"annotation", 0, "Zweiter"}, true);
    EXPECT_EQ(question().estimates[1].hint, "Zweiter");
    press(Qt::Key_Escape);
    EXPECT_TRUE(hasKeyboard(item("hint")));

    take({"note"}, true);
    type(QStringLiteral("Prüfen"));
    EXPECT_EQ(question().noteText(), "Prüfen");
    EXPECT_EQ(all("annotation").size(), 1);
    take({"note"}, true);
    EXPECT_TRUE(all("annotation").isEmpty());
}

TEST_F(QuestionEditorTest, Time_PanelLeftInAnyWay_KeepsWhatIsATime)
{
    open("Freitext");
    const auto typed = [&](const char* text, const std::function<void()>& leave) {
        click(*all("time").first());
        rest();
        press(Qt::Key_A, Qt::ControlModifier);
        type(QString::fromUtf8(text));
        leave();
        EXPECT_TRUE(QTest::qWaitFor([&] { return !shownItem("seconds"); })) << text;
        return question().seconds;
    };
    EXPECT_EQ(typed("1:30", [&] { press(Qt::Key_Return); }), 90);
    EXPECT_EQ(typed("45", [&] { QTest::mouseClick(&view, Qt::LeftButton, {}, {5, 890}); }), 45);
    EXPECT_EQ(typed("50", [&] { click(*all("time").first()); }), 50) << "its own button closes it";
    EXPECT_EQ(typed("4", [&] { press(Qt::Key_Escape); }), 50) << "too short";
    EXPECT_EQ(typed("4",
                    [&] {
                        click(*all("preset").last());
                        EXPECT_EQ(question().seconds, 120) << "at once";
                        press(Qt::Key_Return);
                    }),
              120);
}

TEST_F(QuestionEditorTest, Wheel_OnACardOfAnySize_TurnsWithTheHand)
{
    for (const double zoom : {0.5, 1.0, 2.0}) {
        show("Item { id: root; width: 800; height: 200; property string number: '12,5';"
             "QuizValueWheel { objectName: 'wheel'; width: 300; transformOrigin: Item.TopLeft; scale: "
             + QByteArray::number(zoom) + "; value: root.number; step: 10; onTurned: text => root.number = text } }");
        const QQuickItem& wheel = item("wheel");
        const auto at = [&](double way) { return wheel.mapToScene({150 + way, 20}).toPoint(); };
        const auto number = [&] { return view.rootObject()->property("number").toString(); };
        QTest::mousePress(&view, Qt::LeftButton, {}, at(0));
        QTest::mouseMove(&view, at(4));
        EXPECT_EQ(number(), "12,5") << zoom;
        QTest::mouseMove(&view, at(40));
        EXPECT_EQ(number(), "52,5") << zoom;
        QTest::mouseMove(&view, at(-18));
        EXPECT_EQ(number(), "-7,5") << zoom;
        QTest::mouseMove(&view, at(0));
        EXPECT_EQ(number(), "12,5") << zoom;
        QTest::mouseRelease(&view, Qt::LeftButton, {}, at(0));
    }
}
