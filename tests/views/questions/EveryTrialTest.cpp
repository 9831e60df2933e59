/*
 * Opens the sample question of each kind and checks that a screen reader tells enough to answer
 * it, then plays it right and wrong and checks the verdict, the warnings and the objects that
 * remain. For playing, game() picks by the form of the trial how such a question is answered and
 * which items tell the verdict and begin another attempt. The loop over the kinds relies on that
 * alone and needs no cases of its own. begin() comes before the first start(), and a question is
 * closed before objects are counted.
 */
#include "questions/activity/views/ActivityController.h"
#include "questions/grid/views/WordSearchController.h"
#include "questions/numbers/views/PicturePairsGame.h"
#include "support/LivingObjects.h"
#include "support/PlayableQuestion.h"
#include "support/QtWarnings.h"
#include "support/TrialTest.h"

#include <QThreadPool>

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

/// How a question is played.
struct Game {
    std::function<void(bool right)> answer;
    const char* right = "Richtig"; ///< its verdict begins like this
    const char* verdict = "verdict";
    const char* again = "again"; ///< begins another attempt; where there is none the question is opened anew
};

class EveryTrial : public TrialTest
{
protected:
    // Goes from the special to the general: first the name of the view decides, then the game,
    // then the module, and what is left is answered by reply(). The order matters where conditions
    // overlap, as a math game with a code has to be caught before the plain one. Members that a
    // case leaves out keep the defaults of Game.
    Game game(const CreatorQuestion& question)
    {
        const TrialForm form = trialFormOf(question);
        if (form.view == u"ActivityTrial")
            return {[this](bool right) { arrange(right); }, "Ergebnis: 100 %"};
        if (form.view == u"QuizPictureTrial")
            return {[this](bool right) { pairUp(right); }, "2 von 2", "pairsResult", "submitPairs"};
        if (form.view == u"QuizRiskTrial")
            return {[this](bool right) { use("commit"), use("choice", right ? 0 : 1); }, "Richtig", "verdict",
                    "nextTurn"};
        if (form.view == u"CipherTrial")
            return {[this](bool right) { write("reply", right ? "Elbe" : "Oder"); }, "Gelöst!", "verdict", "restart"};
        if (form.view == u"QuizExclusionTrial")
            return {[=, this](bool right) { exclude(question, right); }, "Richtig", "verdict", "reset"};
        // With no item to begin again, the test closes this question and starts it anew.
        if (form.view == u"QuizWordPlay")
            return {[this](bool right) { search(right); }, "Alle Wörter gefunden!", "status", nullptr};
        if (form.view == u"ElementTrial")
            return {[=, this](bool right) { fillTable(question, right); }, "Alles richtig"};
        if (form.game == u"QuizComparisonGame")
            return {[this](bool right) { use(right ? "higher" : "lower"); }};
        if (form.game == u"QuizMathGame" && needsCode(question.mathMode()))
            return {[this](bool right) { openLock(right); }, "Schloss geöffnet"};
        if (form.game == u"QuizMathGame")
            return {[this](bool right) { write("answer", right ? "42" : "7"); }};
        if (question.module == QuizVisualKind::sequence)
            return {[=, this](bool right) { putPicturesInOrder(question, right); }, "Richtig", "sequenceVerdict"};
        if (!form.replies)
            return {[this](bool right) { findPlace(right); }, "Alle Stellen gefunden", "spotStatus"};
        return {[=, this](bool right) { reply(question, right); }};
    }

    void write(const char* field, const char* text)
    {
        use(field);
        // Selects what an earlier attempt may have left in the field, so that the text replaces it
        // instead of being added to it.
        press(Qt::Key_A, Qt::ControlModifier);
        type(QString::fromUtf8(text));
        press(Qt::Key_Return);
    }

    /// By the keyboard alone, from where it is when the question appears.
    void reply(const CreatorQuestion& question, bool right)
    {
        const QuestionTrial trial(question);
        if (trial.usesChoices())
            choose(question, right);
        else if (trial.estimateScale() && trial.estimateScale()->slider())
            for (QQuickItem* end : all("end")) // from 1 or from 60 to 100
                for (int step = 0; step < (right ? 1 : 60); ++step)
                    useByKeys(*end, Qt::Key_Right);
        else if (question.module == QuizLogicKind::crossword) {
            // As long as there are no letters the panel stands in for the first one, so that
            // waiting goes on without reaching into an empty list.
            ASSERT_TRUE(comes([&] { return hasKeyboard(*all("letter").value(0, &item("panel"))); }));
            type(right ? u"Elbe"_s : u"Oder"_s);
        } else
            for (const QString& text : texts(trial)) {
                // The wrong values differ because an estimate on a scale gets 90, while other
                // fields get 7777.
                type(right ? text : trial.estimateScale() ? u"90"_s : u"7777"_s);
                if (text != texts(trial).last())
                    press(Qt::Key_Tab);
            }
        press(Qt::Key_Return);
    }
    void choose(const CreatorQuestion& question, bool right)
    {
        for (const CreatorQuestion::Answer& answer : question.answers) {
            if (answer.correct != right)
                continue;
            // The limit of 60 steps ends the search when no item with this text ever gets the
            // keyboard.
            for (int i = 0; i < 60 && view.activeFocusItem()->property("text") != answer.text; ++i)
                press(Qt::Key_Tab);
            press(Qt::Key_Space);
            // One wrong answer is enough to spoil the attempt, whereas a right one needs all the
            // correct answers chosen.
            if (!right)
                break;
        }
    }
    // The right replies in the order of their fields. A scale or an absolute estimate stands
    // alone; otherwise the estimates and the beats are gathered, and the fields of the trial count
    // only if these gave nothing.
    static QStringList texts(const QuestionTrial& trial)
    {
        QStringList texts;
        if (const auto scale = trial.estimateScale())
            return {scale->estimate.value};
        if (const auto estimate = trial.absoluteEstimate())
            return {estimate->value};
        for (const QuizEstimate& estimate : trial.estimates())
            texts.append(estimate.value);
        if (trial.question().module == QuizMediaKind::beats)
            texts.append(QString::number(trial.question().media.beats));
        for (const QuestionTrial::Field& field : texts.isEmpty() ? trial.fields() : QList<QuestionTrial::Field>())
            texts.append(field.solution.primary);
        return texts;
    }

    // Relies on texts that end in a digit telling where an item belongs, and reads only that last
    // character. The kind of the activity decides whether items are paired, put into groups or
    // sorted.
    void arrange(bool right)
    {
        auto& activity = *item("board").property("activity").value<ActivityController*>();
        const auto number = [](const QuizActivityState::Item& item) { return item.text.last(1).toInt(); };
        const int count = activity.items()->count();
        if (activity.kind() == int(QuizActivityKind::pairs)) {
            for (int term = 0; term < count; ++term)
                for (int partner = 0; partner < count; ++partner) {
                    // Numbers are compared modulo the count. Of four terms, the one ending in 4
                    // gives 0 and finds the partner ending in 4; for a wrong attempt it gives 1
                    // and takes the partner ending in 1.
                    const int belongs = number(activity.data().items[term]) % count + (right ? 0 : 1);
                    if (number(activity.data().partners[partner]) % count != belongs % count)
                        continue;
                    useByKeys(*all("term")[term]);
                    useByKeys(*all("partner")[partner]);
                }
        } else if (activity.kind() == int(QuizActivityKind::categories)) {
            while (!activity.members(-1).isEmpty()) {
                const int open = activity.members(-1).last(), groups = activity.groups()->count();
                // With two groups, item 3 belongs to (3 - 1) % 2 = 0, the first one, and a wrong
                // attempt puts it into the second.
                const int belongs = (number(activity.data().items[open]) - 1 + (right ? 0 : 1)) % groups;
                useByKeys(*all("assign").last()); // what is open comes last
                look();
                // One key press more than the index, since the first press only reaches the first
                // entry: group 0 takes one, group 1 takes two.
                for (int down = 0; down <= belongs; ++down)
                    press(Qt::Key_Down);
                press(Qt::Key_Return);
                // The next round asks again for what is open, so it must not begin before this
                // item has left that list.
                ASSERT_TRUE(comes([&] { return !activity.members(-1).contains(open); }));
                look();
            }
        } else {
            // Each item found is sent to the top, so the one moved last ends up first. Of three
            // items a right attempt moves 3, 2, 1 and leaves 1, 2, 3; a wrong one moves 1, 2, 3
            // and leaves 3, 2, 1. Row 0 is skipped because its item is at the top already.
            for (int first = count; first > 0; --first)
                for (int row = 1; row < count; ++row)
                    if (number(activity.data().items[row]) == (right ? first : count + 1 - first)) {
                        useByKeys(*all("up")[row], Qt::Key_Home);
                        break;
                    }
        }
        use("check");
    }
    void pairUp(bool right)
    {
        const auto& game = *view.rootObject()->findChild<PicturePairsGame*>();
        // Until the game asks for a picture asked() is negative, which would end the loop below
        // before it began.
        ASSERT_TRUE(comes([&] { return game.asked() >= 0; }));
        while (game.asked() >= 0) {
            // Takes whichever end of the offered pictures isn't the one asked for, so a wrong
            // attempt still moves on to the next question.
            const int other = game.offered().last() == game.asked() ? game.offered().first() : game.offered().last();
            use(("option" + QByteArray::number(right ? game.asked() : other)).constData());
        }
        use("submitPairs");
    }
    void exclude(const CreatorQuestion& question, bool right)
    {
        const auto& answers = question.answers;
        // Both attempts choose as many links as there are correct answers, so that a wrong one
        // fails by which links it takes and not by how many.
        const auto out =
            std::count_if(answers.begin(), answers.end(), [](const auto& answer) { return answer.correct; });
        for (int i = 0, taken = 0; i < answers.size() && taken < out; ++i)
            if (answers[i].correct == right) {
                use("link", i);
                ++taken;
            }
        use("evaluate");
    }
    // Tries all pairs of letters until the line between two of them spells the first word, and
    // chooses both ends. No other word is looked for, so the verdict can only be reached where the
    // question has a single one.
    void search(bool right)
    {
        ASSERT_TRUE(comes([this] { return !all("letters").isEmpty(); }));
        QQuickItem& letters = *all("letters").first();
        const auto& play = *letters.property("play").value<WordSearchController*>();
        const auto choose = [&](int letter) {
            letters.setProperty("current", letter);
            useByKeys(letters);
            rest();
            QQuickItem* cell = nullptr;
            QMetaObject::invokeMethod(&letters, "itemAt", Q_RETURN_ARG(QQuickItem*, cell), Q_ARG(int, letter));
            // The chosen letter has to be in view even in a small window, where the board may need
            // to scroll.
            EXPECT_TRUE(isShown(*cell));
        };
        for (int from = 0; right && from < play.letters().size(); ++from)
            for (int to = 0; to < play.letters().size(); ++to) {
                QString word;
                for (const int letter : play.line(from, to))
                    word += play.letters()[letter];
                if (word != play.words().first())
                    continue;
                choose(from);
                return choose(to);
            }
        // A wrong attempt chooses the last letter as both beginning and end, a line of a single
        // letter.
        choose(int(play.letters().size()) - 1);
        choose(int(play.letters().size()) - 1);
    }
    void fillTable(const CreatorQuestion& question, bool right)
    {
        const auto& missing = question.elements.selected();
        for (int i = 0; i < missing.size(); ++i) {
            const auto tiles = all("symbol");
            // A wrong attempt hands out the symbols in reverse: of three missing elements the
            // first and the last are exchanged, and the middle one still gets its own.
            const QString symbol = missing[right ? i : missing.size() - 1 - i].symbol;
            const auto tile = std::find_if(tiles.begin(), tiles.end(),
                                           [&](QQuickItem* tile) { return tile->property("text") == symbol; });
            // The index is that of the tile among those gathered in this round, so the list must
            // not be kept from an earlier one.
            use("symbol", int(tile - tiles.begin()));
            use(("element" + QByteArray::number(missing[i].id)).constData());
        }
        use("check");
    }
    void openLock(bool right)
    {
        // Four turns of the first wheel and two of the second make 42, the answer that the plain
        // math game gets as well. A wrong attempt goes to the wheels without turning them.
        for (const auto& [wheel, digit] : {std::pair(0, 4), std::pair(1, 2)}) {
            goTo(*all("wheel")[wheel]);
            for (int turn = 0; right && turn < digit; ++turn)
                press(Qt::Key_Up);
        }
        use("openLock");
    }
    void putPicturesInOrder(const CreatorQuestion& question, bool right)
    {
        const int count = int(question.visual.assets.size());
        ASSERT_TRUE(comes([&] { return all("checkSequence").size() == 1; })); // once the pictures were compared
        rest();
        // A wrong attempt takes the pictures from last to first.
        for (int i = 0; i < count; ++i)
            use(("picture" + QByteArray::number(right ? i : count - 1 - i)).constData());
        use("checkSequence");
    }
    void findPlace(bool right)
    {
        QQuickItem& picture = *all("spots").first();
        reach(picture);
        // The place to be found covers the point at a quarter of the width and half the height; at
        // nine tenths of the width a click misses it.
        const QPointF place(picture.width() * (right ? 0.25 : 0.9), picture.height() * 0.5);
        QTest::mouseClick(&view, Qt::LeftButton, {}, picture.mapToScene(place).toPoint());
        rest();
        // The mark is only looked up after a miss, because a right attempt ends the condition
        // before it.
        EXPECT_TRUE(right || isShown(item("spotMissed")));
    }

    /// The texts that nobody hears: with a panel that opens, screen readers say its name and the loose texts of three
    /// words or more; later only what has the keyboard.
    QStringList silentTexts()
    {
        QString said;
        QStringList loose;
        // Answers false for each item, so that the search accepts none and walks through the whole
        // tree while the texts are gathered.
        itemIn(*view.contentItem(), [&](const QQuickItem& item) {
            auto* speech =
                item.isVisible() ? QAccessible::queryAccessibleInterface(const_cast<QQuickItem*>(&item)) : nullptr;
            if (!speech)
                return false;
            const QString name = speech->text(QAccessible::Name);
            if (speech->role() != QAccessible::StaticText)
                said += name + speech->text(QAccessible::Description);
            else if (name.split(u' ').size() < 3)
                loose.append(name);
            return false;
        });
        said.remove(u' '); // some texts are spelled
        // A text counts as heard if it is part of anything said, compared without spaces on both
        // sides. Each is taken as a copy, since remove() changes its string and the texts that
        // stay are reported as they are written.
        loose.removeIf([&](QString text) { return said.contains(text.remove(u' ')); });
        return loose;
    }

    // The last item of that name counts. An empty string stands for no verdict, which the test
    // tells apart from a wrong one.
    std::string verdict(const Game& game)
    {
        const auto shown = all(game.verdict);
        return shown.isEmpty() ? std::string() : shown.last()->property("text").toString().toStdString();
    }
};

} // namespace

TEST_F(EveryTrial, OfAllKinds_Opened_SaysAllThatIsReadToAnswer)
{
    begin();
    for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases()) {
        start(playableQuestion(kind));
        QStringList silent = silentTexts();
        // The title of the kind is allowed to go unheard.
        silent.removeAll(kind.title());
        EXPECT_EQ(silent.join(u", "_s).toStdString(), "") << kind.title().toStdString();
        EXPECT_TRUE(closes());
    }
}

TEST_F(EveryTrial, OfAllKinds_RightTriedAgainAndWrong_InTheSmallestWindow_LeavesNothingBehind)
{
    std::vector<CreatorQuestionModule> kinds = CreatorQuestionModule::allCases();
    // Played in addition to the listed kinds, so that openLock() has its turn.
    kinds.push_back(QuizLogicKind::lock);

    const LivingObjects objects;
    QThreadPool::globalInstance(); // is made once for all pictures
    begin();
    QtWarnings warnings;
    /// What there is more than before, once all that was begun has ended.
    const auto left = [&](const std::map<std::string, int>& before) {
        EXPECT_TRUE(closes());
        std::map<std::string, int> more;
        const auto ended = [&] {
            // Collecting comes first, as it may leave objects to be deleted later, and these go
            // only when the posted events are sent.
            view.engine()->collectGarbage();
            QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
            // The condition is asked repeatedly while waiting, so only what the latest count finds
            // may remain.
            more.clear();
            // A type that wasn't there before counts from 0, so a single object of it is reported.
            for (const auto& [type, count] : objects.count())
                if (const auto known = before.find(type); count > (known == before.end() ? 0 : known->second))
                    more.emplace(type, count);
            return more.empty();
        };
        // Whether the time ran out doesn't matter here: what is still left is returned, and the
        // caller's check names it by type.
        std::ignore = QTest::qWaitFor(ended, patience); // makes no object of its own
        return more;
    };
    for (const CreatorQuestionModule& kind : kinds) {
        SCOPED_TRACE(kind.title().toStdString());
        const CreatorQuestion question = playableQuestion(kind);
        start(question);
        EXPECT_TRUE(closes());
        rest();
        const auto before = objects.count(); // with what the kind needs for ever, such as its types

        start(question);
        const Game game = this->game(question);
        // The right answer comes first, so that the wrong one also shows that another attempt
        // begins afresh. After the wrong one nothing is begun again, because left() closes the
        // question.
        for (const bool right : {true, false}) {
            game.answer(right);
            rest();
            const Matcher<std::string> isRight = StartsWith(game.right);
            // A wrong attempt needs a verdict too, only one that begins differently: "Ergebnis: 50
            // %" would pass where "Ergebnis: 100 %" is the right one.
            EXPECT_THAT(verdict(game), right ? isRight : AllOf(Not(IsEmpty()), Not(isRight)));
            ASSERT_FALSE(all(game.verdict).isEmpty());
            EXPECT_TRUE(isShown(*all(game.verdict).last()));
            if (right && game.again) {
                use(game.again);
            } else if (right) {
                EXPECT_TRUE(closes());
                start(question);
            }
        }
        EXPECT_THAT(left(before), IsEmpty());
        EXPECT_EQ(warnings.take(), "");
    }
}
