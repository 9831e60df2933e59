/*
 * Drives the editors for estimates, sequences, calculations, locks and stakes through their
 * visible items and checks the German texts they show. A test opens a kind of question, changes it
 * through the controller with edit(), then tries it out on the card ("tryOut") or in the panel
 * ("try", or "play" for a stake). Both places use the same item names, and text() reads the last
 * item of a name. The panel is closed with leave() before the card is examined again or another
 * question is opened in the same test.
 */
#include "questions/trial/QuestionTrial.h"
#include "support/QuestionEditorTest.h"

using namespace Qt::StringLiterals;

namespace {

/// Numbers, calculations, locks and stakes, written and then played on the card and in the panel over it.
class QuizNumbersEditorTest : public QuestionEditorTest
{
protected:
    // Without animations, so that texts and positions can be read soon after a click.
    QuizNumbersEditorTest() { surroundings.setReducedMotion(true); }
    // Whatever was complained about during a test makes it fail, even if its own expectations
    // held.
    void TearDown() override { EXPECT_TRUE(complaints.isEmpty()) << complaints.join(u'\n').toStdString(); }

    void edit(const std::function<void(CreatorQuestion&)>& edit) { controller->edit(edit); }
    /// The text of the item of that name that is to be seen; of the last one if there are several.
    QString text(const char* name)
    {
        const auto items = all(name);
        // An item that isn't there gives the same empty string as one without text. Expecting ""
        // therefore doesn't prove that the item exists.
        return items.isEmpty() ? QString() : items.last()->property("text").toString();
    }
    void play(const char* button)
    {
        // Waits until the view has come to rest, as the items of the trial are looked up right
        // afterwards.
        click(button, 0);
        rest();
    }
    void leave()
    {
        // The panel is gone once its "again" button is, so waiting for that keeps later lookups
        // from finding items of the old trial.
        press(Qt::Key_Escape);
        EXPECT_TRUE(comes([&] { return all("again").isEmpty(); }));
    }
};

} // namespace

TEST_F(QuizNumbersEditorTest, EveryKind_WrittenFromNothing_CanBeTried)
{
    // Steps name an item, which one of that name, and what to type. Number 2 is the third value,
    // which exists once "addValue" was clicked. "12*7" is solved by the editor itself, whereas
    // "Wann?" holds no calculation and needs the typed solution 1989.
    writeEach({
        {"Zahl schätzen", {{"prompt", 0, "Wie hoch?"}, {"value", 0, "42"}}},
        {"Bereich schätzen",
         {{"prompt", 0, "Wie hoch?"}, {"maximum", 0, "0"}, {"sliderStep", 0, "5"}, {"value", 0, "42"}}},
        {"Höher oder niedriger",
         {{"prompt", 0, "Was?"},
          {"valueName", every, "Ort "},
          {"value", every, ""},
          {"addValue"},
          {"valueName", 2, "Ort"},
          {"value", 2, "7"}}},
        {"Rechenduell", {{"prompt", 0, "12*7"}}},
        {"Rechenduell", {{"prompt", 0, "Wann?"}, {"mode", 3}, {"manual", 0, "1989"}}},
        {"Risiko & Belohnung", {{"prompt", 0, "Wo?"}, {"answer", every, "Ort "}, {"markCorrect", 1}}},
    });
}

TEST_F(QuizNumbersEditorTest, StoredScale_WhenItsEditorOpens_StaysAndTellsWhatIsWrong)
{
    open("Bereich schätzen", "written: true; fault: 'Skala verkehrt';");
    // Opening the editor must not correct what was stored, neither in the question nor in the
    // field, or the author wouldn't see what is wrong.
    EXPECT_EQ(question().numbers.maximum, u"-10"_s);
    EXPECT_EQ(text("maximum"), u"-10"_s);

    open("Bereich schätzen", "written: true; fault: 'Keine Zahl';");
    EXPECT_EQ(text("problem"), u"Bitte eine gültige Zahl eingeben."_s);
}

TEST_F(QuizNumbersEditorTest, TypedReply_AtTheBordersOfItsTolerance_IsJudgedExactly)
{
    open("Zahl schätzen", "written: true;");
    edit([](CreatorQuestion& question) {
        question.numbers.estimate.value = u"100"_s;
        // Replies from 95 to 105 are right, the borders included. 94,9 and 105,1 miss by a tenth,
        // so a comparison that rounds would be noticed.
        question.numbers.estimate.tolerance = 5;
        question.numbers.maximum = u"200"_s;
    });
    play("try");
    const std::pair<const char*, const char*> replies[] = {
        {"95", "Richtig"}, {"105,0", "Richtig"}, {"94,9", "Noch nicht richtig"}, {"105,1", "Noch nicht richtig"}};
    for (const auto& [reply, verdict] : replies) {
        type(QString::fromUtf8(reply));
        press(Qt::Key_Return);
        EXPECT_EQ(text("verdict"), QString::fromUtf8(verdict)) << reply;
        click("again");
    }
    // Just above the maximum of 200. This counts as no reply at all, not as a wrong one, so Return
    // brings no verdict.
    type(u"201"_s);
    EXPECT_EQ(text("scaleProblem"), "Eine Zahl innerhalb der Skala eingeben.");
    press(Qt::Key_Return);
    EXPECT_EQ(text("verdict"), "") << "it can't be checked";
}

TEST_F(QuizNumbersEditorTest, Sliders_OfAnInterval_AnswerOnceBothWereTouched)
{
    open("Bereich schätzen", "written: true;");
    // Without tolerance the interval itself has to contain the value.
    edit([](CreatorQuestion& question) { question.numbers.estimate.tolerance = 0; });
    play("try");
    const auto check = [this] { return item("check").isEnabled(); };
    // Moves the lower of the two sliders to the middle of the scale. The upper one is still
    // untouched, so there is no answer yet.
    click("end", 0);
    EXPECT_FALSE(check());
    goTo(*all("end").last());
    // The upper slider already stands at 100 and can't go further, but the key counts as touching
    // it.
    press(Qt::Key_Right);
    EXPECT_TRUE(check()) << "who touches the end of the scale answers with it";
    press(Qt::Key_Return);
    EXPECT_EQ(text("verdict"), "Noch nicht richtig") << "50 to 100 without 42";
}

TEST_F(QuizNumbersEditorTest, ScaleTriedOnTheCard_WhileItIsChanged_KeepsTheAnswerUnlessTheScaleIsAnother)
{
    open("Zahl schätzen", "written: true;");
    edit([](CreatorQuestion& question) { question.numbers.estimate.tolerance = 0; });
    play("tryOut");
    take({"answer", 0, "40"}, true);
    EXPECT_EQ(text("verdict"), "Außerhalb der Toleranz");
    // The answer 40 stays and is judged anew: too far off without tolerance, within it at 10.
    edit([](CreatorQuestion& question) { question.numbers.estimate.tolerance = 10; });
    EXPECT_EQ(text("verdict"), "Im Toleranzbereich");
    // Another maximum makes another scale, so the answer is dropped, although 40 would fit on it
    // as well.
    edit([](CreatorQuestion& question) { question.numbers.maximum = u"50"_s; });
    EXPECT_EQ(text("answer"), "");

    // Steps of 5 without tolerance bring the warning and block the trial. Taking the step away
    // removes the warning.
    edit([](CreatorQuestion& question) {
        question.numbers.estimate.tolerance = 0;
        question.numbers.slider = true;
        question.numbers.sliderStep = u"5"_s;
    });
    EXPECT_TRUE(item("stepWarning").isVisible());
    EXPECT_FALSE(item("tryOut").isEnabled());
    edit([](CreatorQuestion& question) { question.numbers.sliderStep.reset(); });
    EXPECT_FALSE(item("stepWarning").isVisible());
}

TEST_F(QuizNumbersEditorTest, Sequence_PlayedToItsEnd_TellsHigherFromLower)
{
    open("Höher oder niedriger", "written: true;");
    // Two values make one comparison.
    EXPECT_EQ(text("tryOut"), u"Folge ausprobieren · 1 Vergleiche"_s);
    edit([](CreatorQuestion& question) {
        question.numbers.items.append(QuizEstimate{.prompt = u"Ende"_s});
        // The values become 3, 7 and 2, so the first step goes up and the second one down. One
        // wrong and one right answer can then come from the same button.
        for (int i = 0; i < 3; ++i)
            question.numbers.items[i].value = QString::number(std::array{3, 7, 2}[std::size_t(i)]);
    });
    // The same course on the card and in the panel.
    for (const char* place : {"tryOut", "try"}) {
        play(place);
        // Starting the trial may announce something itself; just the four messages of the course
        // are to be counted.
        announced.clear();
        EXPECT_EQ(text("compared"), "Stadt 2\n? Stück");
        click("higher", -1);
        EXPECT_EQ(text("compared"), "Stadt 2\n7 Stück");
        EXPECT_EQ(text("verdict"), "Richtig");
        press(Qt::Key_Space);
        EXPECT_EQ(text("reference"), "Stadt 2\n7 Stück");
        // Space presses "higher" again, which is wrong for 7 to 2. The keyboard thus plays on
        // without the mouse.
        press(Qt::Key_Space);
        EXPECT_EQ(text("verdict"), "Falsch");
        EXPECT_EQ(text("next"), "Neu starten");
        // The button now starts anew, so the first comparison is back with its value hidden.
        press(Qt::Key_Space);
        EXPECT_EQ(text("reference"), "Stadt 1\n3 Stück");
        // The announcements may come later than the texts, so they are waited for before their
        // order is compared.
        EXPECT_TRUE(comes([this] { return announced.size() == 4; }));
        EXPECT_EQ(announced, QStringList({"Richtig. Stadt 2\n7 Stück", "Stadt 2\n7 Stück\nEnde\n? Stück",
                                          "Falsch. Ende\n2 Stück", "Stadt 1\n3 Stück\nStadt 2\n? Stück"}));
    }
    leave();
    // 3,0 equals the first value 3. Neither higher nor lower would be right, so the trial is
    // blocked.
    edit([](CreatorQuestion& question) { question.numbers.items[1].value = u"3,0"_s; });
    EXPECT_FALSE(item("tryOut").isEnabled());
}

TEST_F(QuizNumbersEditorTest, Values_ReplacedByAnotherAuthor_AreThoseThatAreSeen)
{
    open("Höher oder niedriger", "written: true;");
    // The whole list is exchanged at once, not value by value, so the fields have to be bound to
    // the new entries.
    edit([](CreatorQuestion& question) {
        question.numbers.items = QList<QuizEstimate>{{.prompt = u"Elbe"_s}, {.prompt = u"Oder"_s}};
    });
    EXPECT_EQ(text("valueName"), "Oder");

    open("Entfernung schätzen", "written: true;");
    // Two separate edits, so the editor has to get through a state without a value before the next
    // one arrives.
    edit([](CreatorQuestion& question) { question.estimates.clear(); });
    edit([](CreatorQuestion& question) { question.estimates = {{.value = u"7"_s, .unit = QuizUnit::kilometers}}; });
    EXPECT_EQ(text("value"), "7");
}

TEST_F(QuizNumbersEditorTest, Calculation_InEachMode_IsReadOnceAndJudged)
{
    const struct {
        QuizMathMode mode;
        const char* task; ///< where the game itself tells what to calculate
        // The solution as it is typed, with a point for thousands or a needless decimal place.
        // Where the reply stands in the line, the task ends with the equals sign and leaves out
        // the question mark.
        const char* right;
    } modes[] = {{QuizMathMode::inlined, "300 × 4 =", "1.200"},
                 {QuizMathMode::text, "300 × 4 = ?", "1.200"},
                 {QuizMathMode::calculator, "300 × 4 = ?", "1200,0"}};
    for (const auto& [mode, task, right] : modes) {
        open("Rechenduell", "written: true;");
        edit([mode = mode](CreatorQuestion& question) {
            question.setPrompt(u"300 × 4 = ?"_s);
            question.selectMathMode(mode);
        });
        play("try");
        // The prompt would otherwise stand there twice, once above and once as the task.
        EXPECT_EQ(text("trialPrompt"), "");
        EXPECT_EQ(text("task"), QString::fromUtf8(task));
        for (const auto& [reply, verdict] : {std::pair("1200,1", "Noch nicht richtig"), std::pair(right, "Richtig")}) {
            // Selects the previous reply, so that typing replaces it instead of adding to it.
            press(Qt::Key_A, Qt::ControlModifier);
            type(QString::fromUtf8(reply));
            // In the other modes the verdict follows the typing. The calculator first has to
            // calculate, so there it comes with Return.
            if (mode == QuizMathMode::calculator) {
                EXPECT_EQ(text("verdict"), "") << "nothing has been calculated";
                press(Qt::Key_Return);
            }
            EXPECT_EQ(text("verdict"), QString::fromUtf8(verdict)) << reply;
        }
        leave();
    }
}

TEST_F(QuizNumbersEditorTest, WordProblem_IsShownAsItWasWritten_AndAsksForANumber)
{
    open("Rechenduell", "written: true;");
    edit([](CreatorQuestion& question) {
        question.setPrompt(u"Wie schnell fährt er?"_s);
        question.numbers.manual = u"40"_s;
        // There is nothing to calculate in this prompt, so the question mark stays and the typed
        // solution 40 counts.
        question.selectMathMode(QuizMathMode::inlined);
    });
    play("try");
    EXPECT_EQ(text("task"), u"Wie schnell fährt er?"_s);
    // A reply with a unit gets a hint and isn't judged as wrong.
    for (const auto& [reply, verdict] : {std::pair(u"40 km/h"_s, u"Eine Zahl ohne Einheit eingeben."_s),
                                         {u"41"_s, u"Noch nicht richtig"_s},
                                         {u"40"_s, u"Richtig"_s}}) {
        press(Qt::Key_A, Qt::ControlModifier);
        type(reply);
        EXPECT_EQ(text("verdict"), verdict);
    }
}

TEST_F(QuizNumbersEditorTest, Calculation_WithPointsOrFractions_TellsHowItWasRead)
{
    open("Rechenduell", "written: true;");
    const auto detected = [this](const QString& prompt) {
        edit([&](CreatorQuestion& question) { question.setPrompt(prompt); });
        // Takes what follows the first separator: the result or the way the calculation was read.
        return text("automatic").section(u" · "_s, 1);
    };
    EXPECT_EQ(detected(u"1200 × 2"_s), "2.400");
    // A point before three digits separates thousands, so 3.125 × 2 is 6250. Before two digits, as
    // in 3.14, it is a decimal point. Since either could surprise the author, the whole reading is
    // shown and not the result alone.
    EXPECT_EQ(detected(u"3.125 × 2 = ?"_s), u"3125 × 2 = 6250"_s);
    EXPECT_EQ(detected(u"3.14 × 2"_s), u"3,14 × 2 = 6,28"_s);
    // Fractions are kept exactly, so 4/6 is accepted for 2/3 below, which the rounded decimal
    // number would not ensure.
    EXPECT_EQ(detected(u"1/3 + 1/3"_s), "2/3 (0,666666666666667)");
    play("tryOut");
    take({"answer", 0, "4/6"}, true);
    EXPECT_EQ(text("verdict"), u"Richtig · 2/3"_s);
}

TEST_F(QuizNumbersEditorTest, Calculator_ByItsKeys_RepliesWithItsResult)
{
    open("Rechenduell", "written: true;");
    edit([](CreatorQuestion& question) {
        question.setPrompt(u"12 × 7"_s);
        question.selectMathMode(QuizMathMode::calculator);
    });
    play("tryOut");
    for (const char* key : {"key 1", "key 2", "key ×", "key 7"})
        click(key);
    // The keys are collected unsolved; the verdict waits for the equals key.
    EXPECT_EQ(text("display"), "12×7");
    EXPECT_EQ(text("verdict"), "");
    click("key =");
    EXPECT_EQ(text("history"), "12×7 =");
    EXPECT_EQ(text("verdict"), "Richtig");
    // Changing the display takes the verdict away, as it no longer belongs to what is shown.
    click("key ⌫");
    EXPECT_EQ(text("verdict"), "");

    click("display");
    press(Qt::Key_A, Qt::ControlModifier);
    // Typed on the keyboard the asterisk stays as it was typed. The next "+1=" goes on from the
    // result: 12 + 1 = 13.
    type(u"3*4="_s);
    EXPECT_EQ(text("history"), "3*4 =");
    type(u"+1="_s);
    EXPECT_EQ(text("display"), "13");
}

TEST_F(QuizNumbersEditorTest, Wheels_WhereThereIsLittleRoom_TurnInsteadOfScrolling)
{
    // The lock sits in a scroll view of little height, which would like to have the same vertical
    // drags for itself.
    show("VelariScrollView { width: 300; height: 150; QuizNumbersLock { width: 300; code: '1234567' } }");
    const QPoint wheel = centerOf(*all("wheel").first());
    // Starts the given distance below the middle of the first wheel, goes on in four moves and
    // returns the digit it then shows.
    const auto drag = [&](int from, int way) {
        const QPoint start = wheel + QPoint(0, from);
        QTest::mousePress(&view, Qt::LeftButton, {}, start);
        for (const int part : {1, 2, 3, 4})
            QTest::mouseMove(&view, start + QPoint(0, way * part / 4));
        QTest::mouseRelease(&view, Qt::LeftButton, {}, start + QPoint(0, way));
        return all("digit").first()->property("text").toString();
    };
    const struct {
        int from, way;
        const char* digit;
    } drags[] = {{0, -19, "0"}, {0, -20, "1"}, {0, 80, "9"}, {30, -80, "1"}, {-30, 0, "2"}, {30, 1, "1"}, {30, 0, "0"}};
    // The digit carries over from one drag to the next. 40 pixels are one digit, rounded at half:
    // 19 leave the 0, 20 give 1. Then 80 down turn it back by two, past 0 to 9, and 80 up from
    // there lead to 1. Presses 30 above or below the middle hit the arrows, and a movement of 1
    // pixel still counts as a click: 2, 1, 0.
    for (const auto& [from, way, digit] : drags)
        EXPECT_EQ(drag(from, way), digit) << from << ' ' << way;
}

TEST_F(QuizNumbersEditorTest, Lock_PressThatSlidesOffItsArrow_TurnsNothing)
{
    show("QuizNumbersLock { width: 300; code: '1' }");
    // The upper arrow lies 30 pixels above the middle of the wheel.
    const QPoint arrow = centerOf(*all("wheel").first()) - QPoint(0, 30);
    // With no way back given, the second move stays where the first one ended.
    const auto slide = [&](QPoint way, QPoint back = {}) {
        QTest::mousePress(&view, Qt::LeftButton, {}, arrow);
        QTest::mouseMove(&view, arrow + way);
        QTest::mouseMove(&view, arrow + way + back);
        QTest::mouseRelease(&view, Qt::LeftButton, {}, arrow + way + back);
        return text("digit");
    };
    EXPECT_EQ(slide({80, 0}), u"0"_s);
    // 80 to the right and 75 back is 5 pixels from the start, on the arrow again when the button
    // is released.
    EXPECT_EQ(slide({80, 0}, {-75, 2}), u"1"_s) << "unless it comes back";
}

TEST_F(QuizNumbersEditorTest, Lock_TurnedByKeys_OpensWithItsCode)
{
    open("Rechenduell", "written: true;");
    edit([](CreatorQuestion& question) { question.selectMathMode(QuizMathMode::lock); }); // with 42
    play("try");
    // The wheels still show their first digits, which are not 42.
    click("openLock");
    EXPECT_EQ(text("verdict"), "Falscher Code");
    goTo(*all("wheel")[0]);
    for (int i = 0; i < 4; ++i)
        press(Qt::Key_Up);
    EXPECT_EQ(text("verdict"), "") << "it has been turned since";
    goTo(*all("wheel")[1]);
    // Eight steps down from 0 pass through 9 and end at 2, so this also checks the turn below
    // zero.
    for (int i = 0; i < 8; ++i)
        press(Qt::Key_Down);
    goTo(item("openLock"));
    press(Qt::Key_Space);
    EXPECT_EQ(text("verdict"), "Schloss geöffnet");
}

TEST_F(QuizNumbersEditorTest, Safe_TurnedByHandAndByKeys_OpensDigitByDigit)
{
    open("Rechenduell", "written: true;");
    edit([](CreatorQuestion& question) {
        question.selectMathMode(QuizMathMode::safe);
        // With this the code typed by the author counts and not the result of a calculation. Its
        // leading zero is a digit of its own.
        question.numbers.knowledge = true;
        question.numbers.code = u"05"_s;
    });
    play("try");
    click("sound");
    const QQuickItem& wheel = item("wheel");
    const auto turn = [&](QPointF to) {
        // Points are given within the wheel and clicked in the view, hence the mapping.
        QTest::mouseClick(&view, Qt::LeftButton, {}, wheel.mapToScene(to).toPoint());
        return text("cue");
    };
    EXPECT_EQ(text("cue"), "Rad drehen");
    EXPECT_EQ(turn({117, 117}), "Rad drehen") << "the middle is no digit";
    // The lowest point is the digit 5 and the highest one 0, which the code asks for first. A
    // wrong digit clicks, the right one locks in.
    EXPECT_EQ(turn({117, 220}), "Klick · weiterdrehen");
    EXPECT_EQ(turn({117, 20}), "Doppelklack · eingerastet");
    click("confirm");
    EXPECT_EQ(text("progress"), "Tresor · 1 von 2");
    EXPECT_EQ(text("confirm"), "Tresor öffnen");
    goTo(wheel);
    // After a digit was confirmed the wheel is at rest again, so the first key leads to 0 and the
    // sixth to 5.
    for (int i = 0; i < 6; ++i) // from rest to 0, 1, 2 …
        press(Qt::Key_Right);
    press(Qt::Key_Return);
    EXPECT_EQ(text("cue"), "Tresor geöffnet");

    click("again");
    // Starting again resets the digits already found but not the choice about the sound.
    EXPECT_EQ(text("progress"), "Tresor · 0 von 2");
    EXPECT_FALSE(item("sound").property("checked").toBool()) << "who has silenced it keeps it so";
}

TEST_F(QuizNumbersEditorTest, Stake_LostAndWon_IsPaidAndRefilled)
{
    open("Risiko & Belohnung", "written: true;");
    click("raise"); // three times the stake
    play("play");
    EXPECT_EQ(text("balance"), "100 Coins · Spielprobe");
    press(Qt::Key_Space); // 10 coins
    // 10 of the 100 coins are staked and three times that is paid out: 100 - 10 + 30 = 120.
    press(Qt::Key_Space); // the right answer comes first
    EXPECT_EQ(text("verdict"), "Richtig · 30 Coins ausgezahlt");
    EXPECT_EQ(text("balance"), "120 Coins · Spielprobe");
    press(Qt::Key_Space);
    click("stakeAll");
    click("commit");
    // The right choice comes first, so the last one is wrong and costs the whole 120.
    click("choice", -1);
    EXPECT_EQ(text("verdict"), "Falsch · 120 Coins verloren");
    EXPECT_EQ(text("balance"), "0 Coins · Spielprobe");
    // With nothing left no stake would be possible, so the next round begins with 100 again and a
    // stake of 10.
    press(Qt::Key_Space);
    EXPECT_EQ(text("balance"), "100 Coins · Spielprobe");
    EXPECT_EQ(text("commit"), "10 Coins setzen");
}

TEST_F(QuizNumbersEditorTest, Solution_ThatMakesNoCode_SaysWhy)
{
    open("Rechenduell");
    controller->show(CreatorQuestion(QuizLogicKind::lock));
    // Changes the numbers and returns the message then shown. The changes build on each other from
    // line to line.
    const auto problem = [this](const std::function<void(QuizNumbersState&)>& change) {
        edit([&](CreatorQuestion& question) { change(question.numbers); });
        return text("mathProblem");
    };
    EXPECT_EQ(problem([](auto& numbers) { numbers.manual = u"13,8"_s; }),
              "Der Code braucht eine ganze Zahl von 0 bis 999999999999.");
    EXPECT_EQ(problem([](auto& numbers) { numbers.manual = u"abc"_s; }), "Bitte eine gültige Zahl eingeben.");
    EXPECT_EQ(problem([](auto& numbers) { numbers.manual = u"1989"_s; }), "");
    // From here the code of its own counts, and a space in it is no digit. The comma puts both
    // assignments into one statement.
    EXPECT_EQ(problem([](auto& numbers) { numbers.knowledge = true, numbers.code = u"12 34"_s; }),
              "Nur 1–12 Ziffern verwenden. Führende Nullen zählen.");
    // Without a usable code there is no button for trying it out; with 0042 it is back.
    EXPECT_TRUE(all("tryOut").isEmpty());
    EXPECT_EQ(problem([](auto& numbers) { numbers.code = u"0042"_s; }), "");
    EXPECT_EQ(all("tryOut").size(), 1);
    // Back to the typed solution, which is still 1989 from before and makes a valid code.
    EXPECT_EQ(problem([](auto& numbers) { numbers.knowledge = false, numbers.code.clear(); }), "");
    // 1/8 + 1/8 is 1/4 and no whole number. The 1989 is still stored but has to give way to the
    // calculation.
    controller->setPrompt(u"1/8+1/8"_s);
    EXPECT_EQ(text("mathProblem"), "Der Code braucht eine ganze Zahl von 0 bis 999999999999.")
        << "the detected result counts, not what was typed before";
}
