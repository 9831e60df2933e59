/*
 * Operates the practice view in a real window by keys, mouse strokes and accessibility queries,
 * then compares what is on the screen with what the learning session holds. open() comes first: it
 * builds the scene, loads the view and fills session, on which the other helpers rely. A test then
 * sends input, waits with answered() or comes(), and reads the results. Checks of the time in
 * between, such as a disabled tool or a running recognition, must follow their trigger without
 * such a wait.
 */
#include "samples/SampleLearning.h"
#include "support/CompanionSignal.h"
#include "support/Quickest.h"
#include "support/ViewTest.h"

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

struct LearningPracticeViewTest : ViewTest {
    // Null until open() has run. It comes from SampleLearning, which stands outside the Loader, so
    // it outlasts a view that is unloaded and loaded again.
    LearningSession* session = nullptr;

    // The Loader stays inactive until ready is set, so the session can be given the own task
    // before a view or controller exists. With own false the session begins with what it chooses
    // itself.
    void open(bool own)
    {
        auto& root = show(R"(
            Item {
                property bool ready: false
                property alias learning: learning

                width: 900
                height: 700

                SampleLearning { id: learning }
                SampleNotebook { id: notes }
                Loader {
                    anchors.fill: parent
                    focus: true
                    active: parent.ready
                    sourceComponent: LearningPracticeView {
                        focus: true
                        practice: LearningPracticeController {
                            session: learning.session
                            collection: learning.collection
                        }
                        notebook: notes.notebook
                    }
                }
            })");
        auto* learning = root.property("learning").value<SampleLearning*>();
        session = learning->session();
        if (own)
            learning->practiseTask();
        root.setProperty("ready", true);
        // Both parts are needed: state() is null before a first task has come, and a state alone
        // could still have a request running.
        ASSERT_TRUE(comes([&] { return session->state() && !session->busy(); }));
        item("answer");
        rest();
    }
    // Keys go to the window and not to a field, so the text lands wherever the focus is. Typing
    // without a click checks the focus as well.
    void type(const char* text)
    {
        for (const char* key = text; *key; ++key)
            QTest::keyClick(&view, *key);
    }
    // True as soon as no request is running, which also holds when nothing was sent. Whether an
    // answer was judged has to be read from the state's result.
    bool answered()
    {
        return comes([&] { return !session->busy(); });
    }
    /// What a screen reader finds.
    QStringList told() { return told(*QAccessible::queryAccessibleInterface(&view)); }
    // Walks the tree depth first, a part's name before those of its children. An invisible part's
    // name is left out, yet its children are still visited, because they carry a state of their
    // own.
    static QStringList told(const QAccessibleInterface& place)
    {
        QStringList names;
        for (int index = 0; index < place.childCount(); ++index) {
            const QAccessibleInterface& part = *place.child(index);
            if (!part.state().invisible)
                names << part.text(QAccessible::Name);
            names << told(part);
        }
        return names;
    }
    /// With the pen: a stroke down.
    void writeOne(bool interrupted = false)
    {
        auto& sheet = item("sheet");
        // Starts in the middle, 20 pixels below the top. Twenty moves of 4 pixels end 80 pixels
        // further down, where the button is released; x stays the same, and the tests expect this
        // line to be read as a 1.
        const QPoint from = sheet.mapToScene({sheet.width() / 2, 20}).toPoint();
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        for (int step = 1; step <= 20; ++step)
            QTest::mouseMove(&view, from + QPoint(0, 4 * step));
        if (interrupted)
            sheet.ungrabMouse(); // as a panel does that opens
        QTest::mouseRelease(&view, Qt::LeftButton, {}, from + QPoint(0, 80));
    }
    QString text(const char* name) { return item(name).property("text").toString(); }
    bool shown(const char* name)
    {
        const auto* found = shownItem(name);
        return found && found->isVisible();
    }
};

} // namespace

// The way from 3 to 7 is 4, so 5 is judged wrong and 4 right.
TEST_F(LearningPracticeViewTest, Answers_AreTypedOneAfterTheOther_WithoutTheMouse)
{
    open(true);
    EXPECT_EQ(text("instruction"), u"Wie weit ist es von 3 bis 7?"_s);
    press(Qt::Key_Return);
    EXPECT_FALSE(session->busy()) << "there is no answer yet";

    type("5");
    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    EXPECT_TRUE(shown("verdict"));
    EXPECT_FALSE(session->state()->result->correct);
    rest();
    const QPoint verdict = centerOf(item("verdict")), task = centerOf(item("task"));
    EXPECT_NEAR(verdict.x(), task.x(), 1) << "it stands above the task, in the middle";
    EXPECT_LT(verdict.y(), task.y());
    EXPECT_NEAR(task.y(), view.height() / 2, 80);
    // The test does not clear the field: had the 5 stayed in it, this would make 54 and be judged
    // wrong.
    type("4");
    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    EXPECT_TRUE(session->state()->result->correct);
    EXPECT_EQ(session->answer(), QString());
}

TEST_F(LearningPracticeViewTest, QuestionMark_CanBeSentOnlyWhereAnOwnTaskAsksForOne)
{
    open(true);
    type("4?");
    press(Qt::Key_Return);
    EXPECT_FALSE(session->busy()) << "something was written that nobody can read";

    // This own task has a question mark in its expected answer, so the mark may be typed and sent.
    // The small w is no mistake.
    session->select(LearningTopic::personal({.prompt = u"Frag auf Englisch nach dem Weg."_s, .answer = u"Where?"_s}));
    ASSERT_TRUE(answered());
    rest();
    type("where?");
    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    ASSERT_TRUE(session->state()->result);
    EXPECT_TRUE(session->state()->result->correct);
}

TEST_F(LearningPracticeViewTest, SameMistakeAgain_AndWhatHelps_AreToldWithWhatIsAsked)
{
    open(true);
    // The same wrong answer is given twice. Clearing the list in each round makes a size of 1 mean
    // one announcement for this answer, not one left over from the round before.
    for (int time = 0; time < 2; ++time) {
        announced.clear();
        type("5");
        EXPECT_TRUE(announced.isEmpty()) << "nothing at each key";
        press(Qt::Key_Return);
        ASSERT_TRUE(answered());
        EXPECT_TRUE(comes([this] { return announced.size() == 1; }));
        EXPECT_THAT(announced.value(0).toStdString(), AllOf(StartsWith("Letzte Antwort noch nicht richtig"),
                                                            EndsWith(session->state()->prompt.toStdString())));
    }
    announced.clear();
    click("basics");
    ASSERT_TRUE(answered());
    EXPECT_TRUE(comes([this] { return announced.size() == 1; }));
    EXPECT_THAT(announced.value(0).toStdString(), HasSubstr(session->state()->help->lines.first().toStdString()));
}

TEST_F(LearningPracticeViewTest, Help_IsOpenedMovedAndClosed_AndKeepsWhatIsWritten)
{
    open(true);
    type("1");
    click("graphic");
    ASSERT_TRUE(answered());
    auto& panel = item("guidance");
    rest();
    EXPECT_TRUE(shown("numberLine"));
    EXPECT_EQ(session->answer(), u"1"_s);

    item("explanation").setProperty("contentY", 20);
    click("basics");
    ASSERT_TRUE(answered());
    EXPECT_EQ(item("explanation").property("contentY"), 0) << "another one is read from its beginning";

    // A point inside the panel near its top left corner. Ten moves of 20 pixels left and 10 down
    // end 200 left and 100 down; the check asks for more than 100, not for the exact distance.
    const QPoint grip = panel.mapToScene({80, 20}).toPoint();
    const double before = panel.x();
    QTest::mousePress(&view, Qt::LeftButton, {}, grip);
    for (int step = 1; step <= 10; ++step)
        QTest::mouseMove(&view, grip + QPoint(-20 * step, 10 * step));
    QTest::mouseRelease(&view, Qt::LeftButton, {}, grip + QPoint(-200, 100));
    EXPECT_LT(panel.x(), before - 100);

    // Return opens the places, Down steps to one and the second Return takes it. It is the upper
    // left corner, hence (0, 0) in the panel's parent. The rest() after each key lets the menu
    // settle.
    QQuickItem& handle = item("moveHelp");
    handle.forceActiveFocus(Qt::TabFocusReason);
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Down, Qt::Key_Return}) {
        press(key);
        rest();
    }
    EXPECT_EQ(panel.position(), QPointF(0, 0)) << "and without the mouse";
    handle.forceActiveFocus(); // which the studio's own window gives back

    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(shown("guidance"));
    const auto state = session->state();
    click("basics");
    rest();
    EXPECT_TRUE(shown("guidance")) << "it is still there";
    EXPECT_EQ(session->state(), state) << "nobody had to be asked";
    click("closeHelp");
    rest();
    EXPECT_FALSE(shown("guidance"));
}

TEST_F(LearningPracticeViewTest, Help_LiesOverASketch_KeepsEveryClickFromIt)
{
    open(true);
    click("sketch");
    const QPoint sketch = centerOf(item("handle"));
    // Right-clicks where the sketch's handle was at first and looks for an entry of its menu among
    // what is told. The point is kept, so the same spot is tried beside the help, under it and
    // after it.
    const auto offersPlaces = [&] {
        QTest::mouseClick(&view, Qt::RightButton, {}, sketch);
        rest();
        return told().contains(u"Links oben"_s);
    };
    EXPECT_TRUE(offersPlaces());
    press(Qt::Key_Escape);

    click("basics");
    ASSERT_TRUE(answered());
    auto& panel = item("guidance");
    // Puts the panel at the upper right, over the sketch. The assertion below secures that it
    // covers the point; otherwise a missing menu would prove nothing.
    panel.parentItem()->setProperty("anchor", QPointF(1, 0));
    rest();
    ASSERT_TRUE(panel.contains(panel.mapFromScene(sketch)));
    EXPECT_FALSE(offersPlaces());

    click("sketch");
    rest();
    EXPECT_TRUE(offersPlaces()) << "the help makes way for a new one";
}

TEST_F(LearningPracticeViewTest, Sketches_WaitInTheirPlaceForTheNextTask)
{
    open(true);
    // The reference is kept over the change of task, so the tool must stay the same item, visible
    // but disabled while the session is busy. The two checks after select() therefore come before
    // the wait.
    const QQuickItem& sketch = item("sketch");
    EXPECT_TRUE(sketch.isEnabled());
    session->select(LearningTopic::fractions());
    EXPECT_TRUE(sketch.isVisible());
    EXPECT_FALSE(sketch.isEnabled());
    ASSERT_TRUE(answered());
    EXPECT_TRUE(sketch.isEnabled());
}

TEST_F(LearningPracticeViewTest, SmallWindow_LeavesNoToolCutOff)
{
    open(true);
    view.rootObject()->setWidth(320);
    look();
    const QQuickItem &topics = item("topics"), &tools = item("tools");
    EXPECT_GE(topics.width(), topics.implicitWidth());
    EXPECT_GT(topics.x(), tools.x() + tools.width());
}

TEST_F(LearningPracticeViewTest, LowWindow_ShowsWhatIsWrittenAndWhatBecomesOfIt)
{
    open(true);
    view.rootObject()->setHeight(180);
    look();
    // Measured in the coordinates of the view: the item's upper and lower edge must both lie
    // within its height. Left and right are not looked at.
    const auto inSight = [this](const char* name) {
        const QQuickItem &shown = item(name), &around = item("view");
        const QRectF place = shown.mapRectToItem(&around, shown.boundingRect());
        return shown.isVisible() && place.top() >= 0 && place.bottom() <= around.height();
    };
    EXPECT_FALSE(inSight("answer"));
    // 65 characters are more than can be sent, which brings up inputIssue. The temporary string
    // lives until type() returns, so its pointer holds that long.
    type(std::string(65, '4').c_str());
    EXPECT_TRUE(inSight("answer"));
    press(Qt::Key_Return);
    look();
    EXPECT_TRUE(inSight("inputIssue"));
    session->setAnswer(u"5"_s);
    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    look();
    EXPECT_TRUE(inSight("verdict"));
}

TEST_F(LearningPracticeViewTest, CompanionIsGone_OneClickBringsEverythingBack)
{
    open(false);
    type("1/");
    session->stop();
    session->resumeIfNeeded(); // as when the desk is opened again
    ASSERT_TRUE(answered());
    EXPECT_EQ(text("answer"), u"1/"_s);
    EXPECT_FALSE(shown("reload"));
    // 1/x cannot be read and is not sent. Backspace and 2 turn it into 1/2, and the complaint has
    // to be gone by then, before Return is pressed.
    type("x");
    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    EXPECT_TRUE(shown("inputIssue"));
    press(Qt::Key_Backspace);
    type("2");
    EXPECT_FALSE(shown("inputIssue"));
    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    EXPECT_TRUE(session->state()->result);
}

TEST_F(LearningPracticeViewTest, CompanionIsKilled_ReloadBringsBackWhatWasWritten)
{
    open(false);
    const auto* learning = view.rootObject()->property("learning").value<SampleLearning*>();
    const QString prompt = session->state()->prompt;
    type("1/");
    // Unlike after stop(), nothing resumes the session here, so the view has to offer reload. The
    // 2 typed meanwhile turns 1/ into 1/2, which must outlast the reload.
    signalCompanion(learning->folder(), SIGKILL);
    ASSERT_TRUE(comes([&] { return shown("reload"); }));
    rest();
    type("2");
    click("reload");
    ASSERT_TRUE(answered());
    rest();
    EXPECT_FALSE(shown("reload"));
    EXPECT_FALSE(shown("connectionIssue"));
    EXPECT_EQ(session->state()->prompt, prompt);
    EXPECT_EQ(text("answer"), u"1/2"_s);
    EXPECT_TRUE(item("answer").hasActiveFocus()) << "one writes on";
    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    EXPECT_TRUE(session->state()->result);
}

TEST_F(LearningPracticeViewTest, APauseInWriting_BringsTheNumberAtOnce)
{
    // The time runs from before the stroke, and pause is taken off: 910 milliseconds give a wait
    // of 60, which is under atOnce. A wait below 0 would mean that the number came before the
    // pause was over.
    constexpr int pause = 850, atOnce = 100;
    open(true);
    click("draw");
    rest();
    const auto write = [&](int) {
        QElapsedTimer time;
        time.start();
        writeOne();
        EXPECT_TRUE(comes([&] { return text("answer") == u"1"_s; })) << qPrintable(text("status"));
        look();
        const qint64 wait = time.elapsed() - pause;
        EXPECT_GE(wait, 0) << "nobody who writes on is interrupted";
        // Empties sheet and field for the next round, whose stroke would otherwise be read
        // together with this one.
        click("clear");
        EXPECT_EQ(text("answer"), QString());
        return wait;
    };
    EXPECT_LT(quickest(atOnce, write), atOnce) << "milliseconds from the pause to the number on the screen";
}

TEST_F(LearningPracticeViewTest, WrittenByHand_IsReadAndProposed)
{
    open(true);
    click("draw");
    rest();
    writeOne();
    EXPECT_EQ(text("status"), u"Wird erkannt …"_s);
    ASSERT_TRUE(comes([&] { return session->answer() == u"1"_s; })) << qPrintable(text("status"));
    EXPECT_EQ(text("status"), u"Erkannt. Bitte kontrollieren."_s);

    // Taking back the only stroke also takes back the number read from it, so the 4 typed next
    // stands alone.
    click("takeBack");
    EXPECT_EQ(session->answer(), QString());
    click("type");
    type("4");
    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    EXPECT_TRUE(session->state()->result->correct);
}

TEST_F(LearningPracticeViewTest, WrittenByHand_Interrupted_IsReadAllTheSame)
{
    open(true);
    click("draw");
    rest();
    writeOne(true);
    EXPECT_TRUE(item("clear").isEnabled());
    EXPECT_TRUE(comes([&] { return session->answer() == u"1"_s; })) << qPrintable(text("status"));
}

TEST_F(LearningPracticeViewTest, WrittenByHand_IsCheckedByReturn)
{
    open(true);
    click("draw");
    rest();
    writeOne();
    ASSERT_TRUE(comes([&] { return session->answer() == u"1"_s; }));
    // 1 is a wrong answer to this task, so the same prompt must still be there after it is
    // checked.
    const QString prompt = session->state()->prompt;
    session->help(session->state()->guidance.choices().first().id);
    ASSERT_TRUE(answered());
    EXPECT_EQ(text("status"), u"Erkannt. Bitte kontrollieren."_s) << "help takes nothing away";

    press(Qt::Key_Return);
    ASSERT_TRUE(answered());
    EXPECT_TRUE(session->state()->result);
    EXPECT_EQ(session->state()->prompt, prompt);
    EXPECT_EQ(text("status"), u"Antwort mit Maus oder Stift schreiben"_s) << "the sheet is as empty as the field";

    rest();
    writeOne();
    // Waits for any text and compares afterwards: if the first stroke were still there, the
    // failure would show what was read and not just a timeout.
    EXPECT_TRUE(comes([&] { return !session->answer().isEmpty(); })) << qPrintable(text("status"));
    EXPECT_EQ(session->answer(), u"1"_s) << "the first one is no part of it";
}

TEST_F(LearningPracticeViewTest, WhatIsRead_IsToldToo_AndNothingElse)
{
    open(true);
    EXPECT_FALSE(told().contains(u"Handschrift löschen"_s)) << "the answer is typed";
    click("basics");
    ASSERT_TRUE(answered());
    rest();
    const auto* practice = item("guidance").parentItem()->property("practice").value<QObject*>();
    const QStringList lines = practice->property("helpLines").toStringList();
    ASSERT_FALSE(lines.isEmpty());
    for (const QString& line : lines)
        EXPECT_TRUE(told().contains(line)) << line.toStdString();

    click("draw");
    rest();
    EXPECT_TRUE(told().contains(u"Handschrift löschen"_s));
}

TEST_F(LearningPracticeViewTest, HundredsOfOwnTasks_DontHoldUpPractice)
{
    open(true);
    auto& tasks = *view.rootObject()->property("learning").value<SampleLearning*>()->collection();
    for (int number = 0; number < 150; ++number)
        tasks.change(LearningLibrary::Write{{.prompt = u"%1 + 1"_s.arg(number), .answer = u"?"_s}, {}});
    click("topics");
    rest();
    press(Qt::Key_Escape);
    rest();
    const auto tell = [this](int) {
        QElapsedTimer time;
        time.start();
        // Slots connected directly run before emit returns, so the elapsed time covers the view's
        // immediate reaction to a new state.
        emit session->stateChanged();
        return time.elapsed();
    };
    EXPECT_LT(quickest(15, tell), 15);
}

TEST_F(LearningPracticeViewTest, TaskThatWasRemoved_GivesWayToATopic)
{
    open(true);
    QQuickItem& root = *view.rootObject();
    auto& tasks = *root.property("learning").value<SampleLearning*>()->collection();
    // Unloads the view, so the task is removed while no view shows it. The view built afterwards
    // has to find another topic.
    root.setProperty("ready", false);
    ASSERT_TRUE(tasks.change(LearningLibrary::Remove{*session->topic().material}));
    root.setProperty("ready", true);
    ASSERT_TRUE(comes([&] { return session->state() && !session->busy(); }));
    EXPECT_FALSE(session->topic().material);
}

TEST_F(LearningPracticeViewTest, AnotherTaskOfTheSameTitle_BeginsAtTheKeyboard)
{
    open(true);
    click("draw");
    rest();
    ASSERT_GT(item("ink").height(), 0);
    // Prompt and answer stay the same and only the id differs, so the view must tell tasks apart
    // by id to put the sheet away.
    LearningMaterial other = *session->topic().material;
    other.id = QUuid::createUuid();
    session->select(LearningTopic::personal(other));
    ASSERT_TRUE(answered());
    rest();
    EXPECT_EQ(item("ink").height(), 0);
}

TEST_F(LearningPracticeViewTest, ATaskThatComesWhileNobodySeesIt_TakesNoKeysUntilItIsShown)
{
    open(true);
    QQuickItem& root = *view.rootObject();
    // The Loader, which is the last child declared in the scene of open().
    QQuickItem& practice = *root.childItems().last();
    root.setVisible(false);
    practice.setFocus(false); // the keyboard is with something else
    LearningMaterial other = *session->topic().material;
    other.id = QUuid::createUuid();
    session->select(LearningTopic::personal(other));
    ASSERT_TRUE(answered());
    QCoreApplication::processEvents();
    type("5");
    EXPECT_EQ(text("answer"), QString());
    // An answer that is refused is another moment at which the field could take the keyboard. The
    // text must stay exactly these 65 characters, without the 5.
    const QString tooLong(65, u'4');
    session->setAnswer(tooLong);
    session->submit();
    type("5");
    EXPECT_EQ(text("answer"), tooLong);

    session->setAnswer({});
    root.setVisible(true);
    practice.forceActiveFocus();
    type("5");
    EXPECT_EQ(text("answer"), u"5"_s);
}
