/*
 * Plays questions in their try-out by keys, mouse and touch, and checks the verdict, who has the
 * keyboard, what is announced and what is scrolled into sight. A test opens a question, answers it
 * and, where the effect may take a moment, waits with comes() or rest() before it looks. Tests
 * with a long prompt or with pictures care about scrolling, so they compare visibility before and
 * after a step. The second fixture lays the try-out over the editor of the same question, where
 * input that slips through would change the question and be noticed by comparing records.
 */
#include "support/Finger.h"
#include "support/PlayableQuestion.h"
#include "support/Quickest.h"
#include "support/TrialTest.h"

using TrialViewTest = TrialTest;

namespace {

/// A try-out that lies over the question itself, as on the board.
class TrialOverItsQuestionTest : public TrialTest
{
protected:
    /// The answer of the try-out covers what lies at `hidden` in the editor.
    void open(const char* kind, int hidden)
    {
        // The editor is moved up so that its line `hidden` comes to y = 450, the middle of the
        // window: with 74 it starts at 376, and 376 + 74 = 450.
        const QString scene = QStringLiteral(R"(Rectangle { width: 800; height: 900; color: VelariTheme.questionBody
            SampleQuestion { id: written; sample: "%1"; written: true }
            CreatorQuestionEditor { y: 450 - %2; width: parent.width; question: written }
            TrialPanel { trial: QuestionTrialController { source: written } visible: true } })");
        show(scene.arg(kind).arg(hidden).toUtf8());
        controller = view.rootObject()->findChild<SampleQuestion*>();
        rest();
    }
};

} // namespace

TEST_F(TrialViewTest, UnfinishedQuestion_Opened_SaysWhatIsMissingAndCloses)
{
    open(CreatorQuestion(CreatorQuestionModule::freeText));
    EXPECT_EQ(item("problem").property("text"), "Trage den Fragetext ein.");
    // The name for screen readers is expected on the popup and not on the label, so the loop
    // climbs from the label to the popup around it. It relies on the label lying within one.
    QQuickItem* panel = &item("problem");
    while (!panel->inherits("QQuickPopupItem"))
        panel = panel->parentItem();
    EXPECT_EQ(spoken(*panel).text(QAccessible::Name), "Trage den Fragetext ein.") << "for the keyboard is below it";
    press(Qt::Key_Return);
    EXPECT_TRUE(comes([&] { return !isOpen(); })) << "its only button has the keyboard";
}

TEST_F(TrialViewTest, ReturnOnAnotherButton_WithAnAnswer_PressesThatButton)
{
    CreatorQuestion question = readyQuestion(CreatorQuestionModule::freeText);
    question.hint = QStringLiteral("Er fließt in die Nordsee.");
    open(question);
    // With an answer written, Return could just as well check it. That the verdict stays hidden
    // shows that the focused button had precedence.
    type(QStringLiteral("Elbe"));
    goTo(item("hint"));
    press(Qt::Key_Return);
    EXPECT_TRUE(item("trialHint").isVisible());
    EXPECT_FALSE(item("verdict").isVisible());
}

TEST_F(TrialViewTest, WrittenAnswer_Judged_PassesTheKeyboardToAnotherAttempt)
{
    open(readyQuestion(CreatorQuestionModule::freeText));
    type(QStringLiteral("Elbe"));
    EXPECT_EQ(announced.size(), 0) << "nothing at each key";
    press(Qt::Key_Return);
    EXPECT_TRUE(item("verdict").isVisible());
    EXPECT_TRUE(comes([this] { return announced == QStringList{"Richtig"}; }));
    EXPECT_TRUE(comes([this] { return item("again").hasActiveFocus(); }));
}

TEST_F(TrialViewTest, HintExplanationAndSource_AreHeardAsTheyAreSeen)
{
    CreatorQuestion question = readyQuestion(QuizLogicKind::fact);
    question.hint = QStringLiteral("Ein Tipp");
    question.logic.explanation = QStringLiteral("Weil nass");
    open(question);
    useByKeys(item("hint"));
    EXPECT_TRUE(comes([this] { return announced == QStringList{"Ein Tipp"}; }));
    // Forgets the hint, so that the list compared below holds only what comes with the verdict.
    announced.clear();
    useByKeys(*all("choice").first());
    useByKeys(item("check"));
    // Waits for the first announcement and then for rest, so that a second one would be in the
    // list as well: verdict, explanation and source have to come as a single text.
    EXPECT_TRUE(comes([this] { return !announced.isEmpty(); }));
    rest();
    EXPECT_EQ(announced, QStringList{"Richtig. Weil nass. Quelle: Ein Buch über Flüsse"});
}

TEST_F(TrialViewTest, LearningAids_OfACloze_KeepWhatIsToBeFilledIn_AndAreHeard)
{
    CreatorQuestion question = readyQuestion(CreatorQuestionModule::cloze);
    question.learningAids.emplace().basics = QStringLiteral("Er fließt in die Nordsee.");
    open(question);
    const auto* aids = item("aids").property("trial").value<QObject*>();
    // The aids get the prompt as the player sees it, with its gaps. The full text would give the
    // solution away.
    EXPECT_EQ(aids->property("prompt"), item("trialPrompt").property("text"));

    item("basics").setProperty("expanded", true);
    EXPECT_EQ(announced, QStringList{"Er fließt in die Nordsee."});
}

TEST_F(TrialViewTest, CheckPressedByKeys_BelowAClip_PassesTheKeyboardToAnotherAttempt)
{
    open(playableQuestion(QuizCatalogKind::song));
    type(QStringLiteral("Elbe"));
    useByKeys(item("check"));
    EXPECT_TRUE(comes([this] { return item("again").hasActiveFocus(); }));
}

TEST_F(TrialViewTest, Distance_BelowZero_SaysSoAndIsNotChecked)
{
    open(readyQuestion(CreatorQuestionModule::distance));
    // The complaint is there while the number is being typed. Return must not lead to a verdict as
    // long as it stands.
    type(QStringLiteral("-5"));
    EXPECT_EQ(item("inputProblem").property("text"), "Bitte eine Entfernung ab 0 eingeben.");
    press(Qt::Key_Return);
    EXPECT_FALSE(item("verdict").isVisible());
}

TEST_F(TrialViewTest, Answer_BelowThePictures_IsSeenAsSoonAsTheKeysAreUsed)
{
    open(readyQuestion(QuizVisualKind::collage));
    EXPECT_TRUE(isShown(item("trialPrompt"))) << "who uses the mouse sees first what is asked";
    // Shift writes nothing but counts as use of the keyboard, which is enough to bring the focused
    // answer into sight.
    press(Qt::Key_Shift);
    rest();
    EXPECT_TRUE(isShown(*view.activeFocusItem()));

    // The try-out is opened again after a key was used, so this time the answer has to be seen
    // without pressing another.
    ASSERT_TRUE(closes());
    start(readyQuestion(QuizVisualKind::collage));
    EXPECT_TRUE(isShown(*view.activeFocusItem()));
}

TEST_F(TrialViewTest, Picture_InAnOrdinaryWindow_IsSeenWithTheQuestionAndTheVerdict)
{
    begin();
    view.rootObject()->setSize({1200, 800});
    start(playableQuestion(QuizVisualKind::picture));
    click("choice");
    // Kept to compare after the check: the verdict has to find room without moving the pictures.
    const QPointF place = item("pictures").mapToScene({});
    click("check");
    rest();
    EXPECT_EQ(item("pictures").mapToScene({}), place);
    for (const char* part : {"trialPrompt", "pictures", "verdict"})
        EXPECT_TRUE(isShown(item(part))) << part;
}

TEST_F(TrialViewTest, Hint_AskedForInALowWindow_IsSeen)
{
    CreatorQuestion question = readyQuestion(CreatorQuestionModule::singleChoice);
    // Eight times the sentence makes the prompt so long that not everything fits into the window
    // at once.
    question.setPrompt(QStringLiteral("Welcher Fluss fließt durch die Stadt? ").repeated(8));
    question.hint = QStringLiteral("Er fließt in die Nordsee.");
    open(question);
    click("hint");
    rest();
    EXPECT_TRUE(isShown(item("trialHint")));

    // Puts the hint away, so that it can be asked for again below the verdict, where it has to be
    // scrolled to anew.
    click("hint");
    use("choice");
    use("check");
    rest();
    click("hint");
    rest();
    EXPECT_TRUE(isShown(item("trialHint")));
}

TEST_F(TrialViewTest, Answer_ChosenInALowWindow_ShowsHowToGoOn)
{
    CreatorQuestion question = readyQuestion(CreatorQuestionModule::singleChoice);
    question.setPrompt(QStringLiteral("Welcher Fluss fließt durch die Stadt? ").repeated(8));
    open(question);
    QQuickItem& choice = *all("choice").first();
    reach(choice);
    // A precondition: if the button were in sight already, seeing it after the click would prove
    // nothing.
    ASSERT_FALSE(isShown(item("check")));
    click(choice);
    rest();
    EXPECT_TRUE(isShown(item("check")));
}

TEST_F(TrialViewTest, Cloze_WithAsManyGapsAsThereMayBe_IsFilledInWithoutWaiting)
{
    CreatorQuestion question(CreatorQuestionModule::cloze);
    // Makes each word a gap, up to the limit, which is the most costly cloze to update.
    question.setPrompt(QStringLiteral("Wort ").repeated(QuizGap::limit));
    for (int word = 0; word < QuizGap::limit; ++word)
        question.toggleGap(word);
    open(question);
    constexpr int atOnce = 100;
    // Times one key from sending it until the call returns, which includes whatever the gaps do in
    // direct response.
    const auto write = [this](int) {
        QElapsedTimer clock;
        clock.start();
        type(QStringLiteral("a"));
        return clock.elapsed();
    };
    EXPECT_LT(quickest(atOnce, write), atOnce) << "milliseconds for a key";
}

TEST_F(TrialOverItsQuestionTest, Finger_OnTheAnswer_WritesThere)
{
    open("Freitext", 74);
    QQuickItem* answer = view.activeFocusItem();
    ASSERT_TRUE(answer);
    // A copy from before the taps. The same question lies below in the editor, so a tap that got
    // through could show up as a difference.
    const CreatorQuestion before = question();
    Finger finger(view);
    const QPoint well = centerOf(*answer) - QPoint(0, 16); // around it
    for (int i = 0; i < 3; ++i) // in every other start Qt 6.4 gives what lies below all taps but the first
        finger.tap(well);
    type(QStringLiteral("Rhein"));
    EXPECT_EQ(answer->property("text"), "Rhein");
    EXPECT_TRUE(records::same(question(), before));
}

TEST_F(TrialOverItsQuestionTest, Drag_OnThePanel_TakesNothingFromBelow)
{
    open("Reihenfolge", 170);
    const CreatorQuestion before = question();
    const QPoint from(400, 505), to = from + QPoint(0, 75);
    Finger(view).drag(from, to);
    // The same way again with the mouse, since touch and mouse reach the items as different
    // events. From 505 to 580 in steps of 5 these are 16 moves, slow enough to be taken for a
    // drag.
    QTest::mousePress(&view, Qt::LeftButton, {}, from);
    for (int y = from.y(); y <= to.y(); y += 5)
        QTest::mouseMove(&view, {from.x(), y}, 4);
    QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
    EXPECT_TRUE(records::same(question(), before));
}
