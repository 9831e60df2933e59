/*
 * Writes questions of the logic kinds in their editor, tries them out and checks texts, enabled
 * buttons, focus and announcements. Longer ways through the view are lists of steps: works() holds
 * them for each kind, and follow() carries them out one by one, letting the view come to rest
 * after each. Other tests change the record directly through controller->edit() to reach states
 * that would take many steps by hand, and then watch the view follow. The fixture also collects
 * QML warnings, so a broken binding fails a test whose expectations hold.
 */
#include "questions/logic/QuizEmoji.h"
#include "questions/trial/QuestionTrial.h"
#include "samples/SamplePictures.h"
#include "support/QuestionEditorTest.h"

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

const Step leave{""}; ///< by the Escape key

/// A logic question as it is written from nothing, and then solved in its own try-out.
struct Work {
    const char* kind;
    QList<Step> written;
    QList<Step> solved;
};

const QList<Work>& works()
{
    // Where there is a choice, the solving steps take a wrong one before the right one: in
    // "Logikrätsel" answer 1 is marked, so guess 0 is wrong and guess 1 ends it. In "Ausreißer"
    // link 2 replaces link 0, whereas "Ausschluss" needs both. The anagram of "ab" can only read
    // BA, so keys 1 and 0 in this order spell AB.
    static const QList<Work> works{
        {"Fact or Fake", {{"prompt", 0, "Wasser ist nass."}, {"choice", 0}}, {{"guess", 1}, {"guess", 0}}},
        {"Analogie", {{"term", every, "Wort "}, {"solution", 0, "Nacht"}}, {{"answer", 0, "nacht"}, {"check"}}},
        {"Anagramm", {{"solution", 0, "ab"}}, {{"key", 1}, {"key", 0}, {"check"}}},
        {"Entschlüsselung", {{"method", 0}, {"solution", 0, "Turm"}}, {{"reply", 0, "turm"}, {"check"}}},
        {"Entschlüsselung", {{"method", 1}, {"solution", 0, "ab"}}, {{"key", 0}, {"key", 1}, {"check"}}},
        {"Entschlüsselung", {{"method", 2}, {"solution", 0, "ab"}}, {{"key", 0}, {"key", 1}, {"check"}}},
        {"Entschlüsselung", {{"method", 3}, {"solution", 0, "ab"}}, {{"key", 0}, {"key", 1}, {"check"}}},
        {"Ausreißer", {{"element", every, "Wort "}, {"exclude", 2}}, {{"link", 0}, {"link", 2}, {"evaluate"}}},
        {"Ausschluss",
         {{"element", every, "Wort "}, {"exclude", 1}, {"exclude", 3}},
         {{"link", 3}, {"link", 1}, {"evaluate"}}},
        {"Emoji-Rätsel",
         {{"chooseEmoji"}, {"searchEmoji", 0, "Welle"}, {"emoji"}, leave, {"solution", 0, "Meer"}},
         {{"reply", 0, "meer"}, {"judge"}}},
        {"Folge ergänzen", {{"row", every, "Zahl "}, {"solution", 0, "vier"}}, {{"answer", 0, "vier"}, {"check"}}},
        {"Logikrätsel",
         {{"prompt", 0, "Wer war es?"}, {"row", every, "Spur "}, {"answer", every, "Wer "}, {"markCorrect", 1}},
         {{"guess", 0}, {"guess", 1}}},
        {"Finde die Regel",
         {{"term", every, "ein "},
          {"definition", every, "aus "},
          {"testInput", 0, "x"},
          {"answer", every, "y"},
          {"markCorrect", 0}},
         {{"guess", 1}, {"guess", 0}}},
    };
    return works;
}

class QuizLogicEditor : public QuestionEditorTest
{
protected:
    QuizLogicEditor()
    {
        surroundings.setReducedMotion(true);
        // Connected before a test opens anything, so that warnings from loading the scene are
        // caught too.
        QObject::connect(view.engine(), &QQmlEngine::warnings, &view, [this](const QList<QQmlError>& errors) {
            for (const QQmlError& error : errors)
                complaints.append(error.toString());
        });
    }
    // Runs at the end of each test, while a failed expectation still counts for it.
    ~QuizLogicEditor() override { EXPECT_TRUE(complaints.isEmpty()) << complaints.join(u'\n').toStdString(); }

    void follow(const QList<Step>& steps, bool byMouse = true)
    {
        for (const Step& step : steps) {
            // A step with an empty name stands for the Escape key, which has no item to act on.
            if (*step.name)
                take(step, byMouse);
            else
                press(Qt::Key_Escape);
            rest();
        }
    }
    /// What the one item of this name that is to be seen says; nothing without one.
    std::string text(const char* name)
    {
        // Of several items the last is taken. An empty result can mean that there is no such item
        // or that its text is empty, so comparing with "" covers both.
        const auto items = all(name);
        return items.isEmpty() ? std::string() : items.last()->property("text").toString().toStdString();
    }
    // Unlike text() this needs the item to be there, as at() has nothing to fall back on.
    bool enabled(const char* name, int which = 0) { return all(name).at(which)->isEnabled(); }

    QStringList complaints; ///< of QML
};

TEST_F(QuizLogicEditor, EveryKind_WrittenFromNothing_IsSolvedInItsTryOut)
{
    // Everything is done twice, since an item may answer a click and yet be out of reach for the
    // keyboard.
    for (const bool byMouse : {true, false})
        for (const Work& work : works()) {
            SCOPED_TRACE(std::string(work.kind) + (byMouse ? " by mouse" : " by keyboard"));
            open(work.kind);
            follow(work.written, byMouse);
            // The written steps have to leave a complete question. Checked here, a forgotten step
            // is reported by its problem and not by a try-out that fails later.
            EXPECT_EQ(QuestionTrial(question()).problem().value_or(QString()), QString());
            // Some kinds have a button of their own for playing; the others use the general one.
            follow({{all("play").isEmpty() ? "try" : "play"}}, byMouse);
            follow(work.solved, byMouse);
            EXPECT_THAT(text("verdict"), AnyOf("Richtig", "Gelöst!"));
            // The next kind is opened in the same view, so the try-out has to be gone by then.
            press(Qt::Key_Escape);
            EXPECT_TRUE(comes([&] { return all("verdict").isEmpty(); }));
        }
}

TEST_F(QuizLogicEditor, Analogy_WithAnotherNumberOfTerms_IsMended)
{
    open("Analogie", "written: true;");
    // Takes a term away behind the editor's back, as its own buttons keep to three. This leaves
    // two, which the view has to report and offer to mend.
    controller->edit([](CreatorQuestion& question) { question.logic.rows.removeLast(); });
    EXPECT_EQ(text("termProblem"), "Eine Analogie braucht genau drei Begriffe.");
    follow({{"fillTerms"}});
    EXPECT_EQ(question().logic.rows.size(), 3);
    EXPECT_EQ(all("term").size(), 3);
    // A fourth, empty row joins the empty one that filling up has added. Removing row 1 moves
    // these up, so the text now at 1 is empty and three terms are left.
    controller->edit([](CreatorQuestion& question) { question.logic.rows.append(QuizLogicState::Row()); });
    follow({{"removeTerm", 1}});
    EXPECT_EQ(question().logic.rows[1].text, u""_s);
    EXPECT_EQ(text("termProblem"), "");
}

TEST_F(QuizLogicEditor, Rows_AtTheirLimits_NeitherComeNorGo)
{
    open("Folge ergänzen");
    // One row less leaves two, the fewest for this kind. The loop then adds eight, from 2 to 10,
    // where adding ends.
    follow({{"removeRow", 0}});
    EXPECT_FALSE(enabled("removeRow"));
    for (int rows = 2; rows < 10; ++rows)
        follow({{"addRow"}});
    EXPECT_FALSE(enabled("addRow"));
    EXPECT_EQ(text("rowCount"), "Folge · 10/10");

    open("Logikrätsel");
    // For hints the lower limit is one row, not two.
    follow({{"removeRow", 1}});
    EXPECT_FALSE(enabled("removeRow"));
    EXPECT_EQ(text("rowCount"), "Hinweise · 1/10");
}

TEST_F(QuizLogicEditor, Cipher_AsItIsWritten_ShowsWhatPlayersGet)
{
    open("Entschlüsselung");
    const auto write = [&](const QString& word) {
        controller->edit([&](CreatorQuestion& question) { question.solution.primary = word; });
    };
    write(u"Turm"_s);
    // Each letter moves on by three: T to W, U to X, R to U, M to P.
    EXPECT_EQ(text("puzzle"), "WXUP");
    EXPECT_EQ(text("cipherName"), "Caesar · Verschiebung +3");
    follow({{"showShift"}});
    EXPECT_EQ(text("cipherName"), "Caesar");
    follow({{"method", 3}});
    // The last method mirrors the alphabet: T, the 20th letter, becomes G, the 7th, and M, the
    // 13th, becomes N, the 14th. The places add up to 27.
    EXPECT_EQ(text("puzzle"), "GFIN");
    // The blank is what is wrong here, as umlauts are allowed. While a word has a problem no
    // puzzle is shown.
    write(u"Eis bär"_s);
    EXPECT_EQ(text("wordProblem"), "Nur Buchstaben von A bis Z, Umlaute und ß eingeben.");
    EXPECT_EQ(text("puzzle"), "");
    // One letter more than the limit of 48.
    write(QString(49, u'a'));
    EXPECT_EQ(text("wordProblem"), "Auf 48 Buchstaben nach Umschreibung kürzen.");

    open("Anagramm");
    write(u"oo"_s);
    EXPECT_EQ(text("wordProblem"), "Zum Mischen braucht es zwei verschiedene Buchstaben.");
    write(u"ab"_s);
    // The word itself is no puzzle, so for two letters only the reverse is left and there is
    // nothing to mix.
    EXPECT_EQ(text("puzzle"), "BA");
    EXPECT_TRUE(all("mix").isEmpty()) << "there is no other order";
    write(u"Regenbogen"_s);
    const std::string before = text("puzzle");
    follow({{"mix"}});
    EXPECT_NE(text("puzzle"), before);
}

TEST_F(QuizLogicEditor, Anagram_TriedOut_UsesEachLetterOnce)
{
    open("Anagramm");
    controller->edit([](CreatorQuestion& question) { question.solution.primary = u"Ää b"_s.remove(u' '); });
    const QString puzzle = QString::fromStdString(text("puzzle"));
    // The word has Ä twice, once small, and the puzzle shows both as capitals. The two places are
    // needed to tell which of the equal keys is used up.
    const int first = int(puzzle.indexOf(u'Ä')), second = int(puzzle.lastIndexOf(u'Ä'));
    // The letter is typed and not taken by its key, yet the first key that fits has to go.
    follow({{"play"}, {"reply", 0, "ä"}});
    EXPECT_FALSE(enabled("key", first)) << "also when it was typed";
    EXPECT_TRUE(enabled("key", second));
    // Two of three letters are not the word yet, so this check has to fail.
    follow({{"key", second}, {"check"}});
    EXPECT_EQ(text("verdict"), "Versuch es noch einmal.");
    follow({{"key", int(puzzle.indexOf(u'B'))}});
    EXPECT_EQ(text("verdict"), "") << "it goes with the next letter";
    press(Qt::Key_Return);
    follow({{"check"}});
    EXPECT_EQ(text("verdict"), "Gelöst!");
    // Takes back the B. What was typed stays small and what came from a key is a capital, and both
    // had counted as right.
    follow({{"removeLast"}});
    EXPECT_EQ(text("reply"), "äÄ");
    follow({{"restart"}});
    EXPECT_EQ(text("reply"), "");
    EXPECT_FALSE(enabled("check"));
    follow({{"key", first}});
    type("b");
    EXPECT_EQ(text("reply"), "Äb") << "who types on does so behind the letters";
}

TEST_F(QuizLogicEditor, Caesar_TurnedBack_ShowsTheWord)
{
    open("Entschlüsselung");
    controller->edit([](CreatorQuestion& question) { question.solution.primary = u"Turm"_s; });
    follow({{"play"}});
    EXPECT_EQ(text("candidate"), "WXUP");
    goTo(*all("steps").first());
    // Each step turns the word back by one letter, from WXUP over VWTO and UVSN to TURM.
    for (int step = 0; step < 3; ++step)
        press(Qt::Key_Right);
    EXPECT_EQ(text("candidate"), "TURM");
    EXPECT_TRUE(comes([this] { return announced == QStringList({"VWTO", "UVSN", "TURM"}); })) << "what it comes to";
    follow({{"takeCandidate"}});
    EXPECT_EQ(text("reply"), "TURM");
    // Moves the keyboard away from the reply, so that Return is pressed on a control that has
    // nothing to do with checking.
    goTo(*all("steps").first());
    press(Qt::Key_Return);
    EXPECT_EQ(text("verdict"), "Gelöst!") << "Return checks from anywhere";
}

TEST_F(QuizLogicEditor, Pictures_OfElements_StayWithThemAndDiffer)
{
    open("Ausreißer");
    // Starts without pictures and with the fourth element as the odd one out, whose place changes
    // further down.
    controller->edit([](CreatorQuestion& question) {
        question.visual.assets.clear();
        question.markCorrect(3);
    });
    follow({{"elementMode"}});
    controller->edit([](CreatorQuestion& question) { question.logic.images = true; });
    // Without pictures there is nothing yet that could be marked.
    EXPECT_TRUE(all("exclude").isEmpty());
    follow({{"completePictures"}});
    EXPECT_EQ(all("exclude").size(), 4);
    const QImage picture = SamplePictures().picture();
    controller->edit([&](CreatorQuestion& question) {
        // Each copy is one pixel narrower than the one before. That is enough to make all four
        // differ, which the try-out insists on.
        for (int i = 0; QuizAsset & asset : question.visual.assets)
            asset.image = picture.copy(0, 0, picture.width() - i++, picture.height());
    });
    // The element at 3 moves to 2 when the one at 1 goes. Its id shows that the picture moved
    // along with it and wasn't made anew.
    const QUuid last = question().visual.assets[3].id;
    follow({{"removeElement", 1}});
    EXPECT_EQ(question().visual.assets.size(), 3);
    EXPECT_EQ(question().visual.assets[2].id, last);
    EXPECT_FALSE(enabled("removeElement")) << "three have to stay";

    follow({{"play"}});
    EXPECT_TRUE(comes([&] { return all("link").size() == 3; }));
    // The odd one out was element 3 and is element 2 now, so this is the right answer only if the
    // mark moved too.
    follow({{"link", 2}, {"evaluate"}});
    EXPECT_EQ(text("verdict"), "Richtig");
    press(Qt::Key_Escape);
    rest();

    // Gives two elements the same picture. The try-out then has to name the problem and offer
    // nothing to choose.
    controller->edit(
        [](CreatorQuestion& question) { question.visual.assets[0].image = question.visual.assets[1].image; });
    follow({{"play"}});
    EXPECT_TRUE(comes([&] { return !all("pictureProblem").isEmpty(); }));
    EXPECT_EQ(text("pictureProblem"), "Verwende für jedes Element ein anderes Bild.");
    EXPECT_TRUE(all("link").isEmpty());
}

TEST_F(QuizLogicEditor, Emojis_Picked_StandWhereTheCursorWas)
{
    open("Emoji-Rätsel");
    controller->edit([](CreatorQuestion& question) { question.logic.emojis = u"ab"_s; });
    // Home and Right put the cursor between a and b, which the picker has to remember while its
    // search field has the keyboard.
    follow({{"emojiText"}});
    press(Qt::Key_Home);
    press(Qt::Key_Right);
    follow({{"chooseEmoji"}});
    type(u"qwertz"_s);
    EXPECT_EQ(text("emojiName"), "Kein passendes Emoji");
    // Selects the search text, so that the next one replaces it.
    press(Qt::Key_A, Qt::ControlModifier);
    type(u"löw"_s);
    EXPECT_EQ(text("emojiName"), "Löwe");
    press(Qt::Key_Return);
    press(Qt::Key_Escape);
    rest();
    EXPECT_EQ(question().logic.emojis, u"a🦁b"_s);
    // The emoji takes two UTF-16 units. The cursor has to stand behind both, or the mark would
    // split it.
    type(u"!"_s);
    EXPECT_EQ(question().logic.emojis, u"a🦁!b"_s) << "the field has the keyboard again";
}

TEST_F(QuizLogicEditor, Emojis_BelowAPointerThatRests_LeaveReturnToTheBestOne)
{
    open("Emoji-Rätsel");
    follow({{"chooseEmoji"}});
    look();
    const auto pointAt = [&](int which) {
        QTest::mouseMove(&view, centerOf(*all("emoji").at(which)));
        look();
        return text("emojiName");
    };
    const std::string fifth = pointAt(5);
    EXPECT_NE(pointAt(6), fifth);
    // The pointer still rests on emoji 6 while the results change below it. The name shown has to
    // be that of the first result, as only a pointer that moves may choose.
    type(u"tier"_s);
    look();
    look();
    EXPECT_EQ(text("emojiName"), QuizEmoji::find(u"tier"_s).first().name.toStdString());
    EXPECT_EQ(pointAt(2), QuizEmoji::find(u"tier"_s).at(2).name.toStdString());
    // The pointer has moved to result 2 since, so Return takes that one and no longer the first.
    press(Qt::Key_Return);
    EXPECT_EQ(question().logic.emojis, QuizEmoji::find(u"tier"_s).at(2).text);
}

TEST_F(QuizLogicEditor, Digits_BetweenEmojis_HaveTheColourOfTexts)
{
    open("Emoji-Rätsel");
    // A digit is also part of emoji fonts and could be drawn from one in colours of its own.
    controller->edit([](CreatorQuestion& question) { question.logic.emojis = u"7"_s; });
    rest();
    const QQuickItem& field = *all("emojiText").first();
    const QColor ink = field.property("color").value<QColor>();
    const QImage seen = view.grabWindow().copy(field.mapRectToScene(field.boundingRect()).toAlignedRect());
    int inked = 0;
    for (int y = 0; y < seen.height(); ++y)
        for (int x = 0; x < seen.width(); ++x) {
            const QColor pixel = seen.pixelColor(x, y);
            // Counts pixels about as light as the text colour. The edges of a glyph are blended,
            // so a few full ones are enough.
            inked += std::abs(pixel.lightness() - ink.lightness()) < 12;
        }
    EXPECT_GT(inked, 10);
}

TEST_F(QuizLogicEditor, Verdict_InALowWindow_IsSeenAtOnce)
{
    open("Logikrätsel", "written: true;");
    view.rootObject()->setHeight(250);
    follow({{"play"}});
    // Guess 0 and then guess 1, so that the verdict has to come into sight the second time as
    // well.
    for (const int guess : {0, 1}) {
        goTo(*all("guess").at(guess));
        press(Qt::Key_Space);
        rest();
        QQuickItem& verdict = *all("verdict").first();
        const QQuickItem* scroller = verdict.parentItem();
        // The nearest item around the verdict that clips is the one that scrolls. Only what lies
        // wholly within its bounds is seen.
        while (!scroller->clip())
            scroller = scroller->parentItem();
        EXPECT_TRUE(scroller->boundingRect().contains(verdict.mapRectToItem(scroller, verdict.boundingRect())));
    }
}

TEST_F(QuizLogicEditor, AnotherWrongChoice_IsHeardToBeWrongToo)
{
    open("Logikrätsel", "written: true;");
    controller->edit([](CreatorQuestion& question) {
        // A third answer makes a second wrong one. Without an explanation both announcements are
        // the same word, and the repeated one must not be swallowed because the text hasn't
        // changed.
        question.addAnswer();
        question.answers.last().text = u"Rhein"_s;
        question.logic.explanation.clear();
    });
    follow({{"play"}});
    announced.clear();
    follow({{"guess", 1}, {"guess", 2}});
    EXPECT_EQ(announced, QStringList({"Falsch", "Falsch"}));
}

TEST_F(QuizLogicEditor, Letters_UsedUpByKeys_PassTheKeyboardOn)
{
    open("Anagramm");
    controller->edit([](CreatorQuestion& question) { question.solution.primary = u"abc"_s; });
    follow({{"play"}});
    goTo(*all("key").at(1));
    press(Qt::Key_Space);
    // The used key can't keep the keyboard. It goes to the next free key, from 1 to 2, then round
    // to 0, and to the reply once all three are used.
    EXPECT_TRUE(hasKeyboard(*all("key").at(2)));
    press(Qt::Key_Space);
    EXPECT_TRUE(hasKeyboard(*all("key").at(0)));
    press(Qt::Key_Space);
    EXPECT_TRUE(hasKeyboard(*all("reply").first())) << "no letter is left";
    press(Qt::Key_Return);
    EXPECT_NE(text("verdict"), "");
    goTo(*all("removeLast").first());
    // After the third time nothing is left to remove, so this button too has to hand the keyboard
    // back.
    for (int i = 0; i < 3; ++i)
        press(Qt::Key_Space);
    EXPECT_EQ(text("reply"), "");
    EXPECT_TRUE(hasKeyboard(*all("reply").first()));
}

} // namespace
