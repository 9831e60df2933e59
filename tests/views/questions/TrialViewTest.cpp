#include "questions/trial/views/QuestionTrialController.h"
#include "samples/SampleQuestion.h"
#include "support/ReadyQuestion.h"
#include "support/ViewTest.h"

using namespace testing;

namespace {

/// A question that is tried as a player would, in the smallest window that there is.
class TrialViewTest : public ViewTest
{
protected:
    TrialViewTest() { surroundings.setReducedMotion(true); }

    void open(const CreatorQuestion& question)
    {
        show("Item { width: 440; height: 430; SampleQuestion { id: written }"
             "function start() { panel.active = true }"
             "Loader { id: panel; objectName: 'panel'; active: false; sourceComponent: TrialPanel {"
             "trial: QuestionTrialController { source: written } visible: true; onClosed: panel.active = false } } }");
        view.rootObject()->findChild<SampleQuestion*>()->show(question);
        QMetaObject::invokeMethod(view.rootObject(), "start");
        rest();
    }
    bool isOpen() { return item("panel").property("active").toBool(); }

    void type(const QString& text)
    {
        for (const QChar letter : text)
            QTest::sendKeyEvent(QTest::Click, &view, Qt::Key(letter.toUpper().unicode()), letter, {});
    }
    /// Whether all of an item is in view.
    static bool isShown(const QQuickItem& item)
    {
        const QRectF place = item.mapRectToScene(item.boundingRect());
        for (const QQuickItem* around = item.parentItem(); around; around = around->parentItem())
            if (around->clip() && !around->mapRectToScene(around->boundingRect()).contains(place))
                return false;
        return true;
    }
    bool hasKeyboard(const QQuickItem& item) const
    {
        const QQuickItem* focused = view.activeFocusItem();
        return focused && (focused == &item || item.isAncestorOf(focused));
    }
    void goTo(const std::function<bool()>& there)
    {
        for (int i = 0; i < 60 && !there(); ++i)
            press(Qt::Key_Tab);
        EXPECT_TRUE(there());
    }

    /// Answers by the keyboard alone, from where it is when the question appears. Gives the verdict.
    QString answer(const CreatorQuestion& question, bool right)
    {
        const QuestionTrial trial(question);
        if (trial.usesChoices()) {
            for (const CreatorQuestion::Answer& answer : question.answers)
                if (answer.correct == right) {
                    goTo([&] { return view.activeFocusItem()->property("text") == answer.text; });
                    press(Qt::Key_Space);
                    if (!right)
                        break;
                }
        } else {
            QStringList texts;
            if (const auto estimate = trial.absoluteEstimate())
                texts.append(estimate->value);
            for (const QuizEstimate& estimate : trial.estimates())
                texts.append(estimate.value);
            if (question.module == QuizMediaKind::beats)
                texts.append(QString::number(question.media.beats));
            for (const QuestionTrial::Field& field : texts.isEmpty() ? trial.fields() : QList<QuestionTrial::Field>())
                texts.append(field.solution.primary);
            for (qsizetype i = 0; i < texts.size(); ++i) {
                if (i > 0)
                    press(Qt::Key_Tab);
                type(right ? texts[i] : QStringLiteral("7777"));
            }
        }
        press(Qt::Key_Return);
        QQuickItem* verdict = shownItem("verdict");
        return verdict && verdict->isVisible() ? verdict->property("text").toString() : QString();
    }
};

/// Those that are answered by nothing but choosing or typing. Crosswords are typed into cells, one letter each.
QList<CreatorQuestion> simpleQuestions()
{
    QList<CreatorQuestion> questions;
    for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases()) {
        const CreatorQuestion question = readyQuestion(kind);
        const TrialForm form = trialFormOf(question);
        const QuestionTrial trial(question);
        if (form.view == QStringLiteral("TrialStage") && form.game.isEmpty() && !trial.estimateScale()
            && !trial.problem() && kind != QuizLogicKind::crossword)
            questions.append(question);
    }
    return questions;
}

} // namespace

TEST_F(TrialViewTest, EveryKindToChooseOrType_ByKeyboard_IsRightThenTriedAgainAndWrong)
{
    const auto questions = simpleQuestions();
    EXPECT_GE(questions.size(), 25);
    for (const CreatorQuestion& question : questions) {
        const std::string kind = question.module.title().toStdString();
        open(question);
        EXPECT_EQ(answer(question, true), "Richtig") << kind;
        EXPECT_TRUE(isShown(item("verdict"))) << kind << " scrolls to the verdict";
        click(item("again"));
        EXPECT_EQ(answer(question, false), "Noch nicht richtig") << kind;
        press(Qt::Key_Escape);
        EXPECT_TRUE(QTest::qWaitFor([&] { return !isOpen(); })) << kind;
        EXPECT_TRUE(complaints.isEmpty()) << kind << ": " << complaints.join(u'\n').toStdString();
        complaints.clear();
    }
}

TEST_F(TrialViewTest, UnfinishedQuestion_Opened_SaysWhatIsMissingAndCloses)
{
    open(CreatorQuestion(CreatorQuestionModule::freeText));
    EXPECT_EQ(item("problem").property("text"), "Trage den Fragetext ein.");
    press(Qt::Key_Return);
    EXPECT_TRUE(QTest::qWaitFor([&] { return !isOpen(); })) << "its only button has the keyboard";
}

TEST_F(TrialViewTest, ReturnOnAnotherButton_WithAnAnswer_PressesThatButton)
{
    CreatorQuestion question = readyQuestion(CreatorQuestionModule::freeText);
    question.hint = QStringLiteral("Er fließt in die Nordsee.");
    open(question);
    type(QStringLiteral("Elbe"));
    QQuickItem& hint = item("hint");
    goTo([&] { return hasKeyboard(hint); });
    press(Qt::Key_Return);
    EXPECT_TRUE(item("trialHint").isVisible());
    EXPECT_FALSE(item("verdict").isVisible());
}

TEST_F(TrialViewTest, Distance_BelowZero_SaysSoAndIsNotChecked)
{
    open(readyQuestion(CreatorQuestionModule::distance));
    type(QStringLiteral("-5"));
    EXPECT_EQ(item("inputProblem").property("text"), "Bitte eine Entfernung ab 0 eingeben.");
    press(Qt::Key_Return);
    EXPECT_FALSE(item("verdict").isVisible());
}
