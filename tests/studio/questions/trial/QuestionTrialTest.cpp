/*
 * Plays questions of each kind through QuestionTrial without a user interface. A table joins the
 * kinds with the message for an untouched question and with a right and a wrong attempt, which are
 * functions applied to a question that readyQuestion has filled in. The other tests start from
 * such a question or a new one, change a few values and compare the message, the verdict, the
 * prompt, the hints or the spoken text. The expected texts are the German ones that people see, so
 * a change of wording has to be made here too.
 */
#include "questions/trial/QuestionTrial.h"
#include "questions/elements/ElementRound.h"
#include "questions/grid/QuizWordBoard.h"
#include "questions/numbers/PicturePairs.h"
#include "questions/trial/QuizSpotMatches.h"
#include "SceneCore/brindor_scene.h"

#include "support/ReadyQuestion.h"

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;
using Module = CreatorQuestionModule;

namespace {

/// Plays a question and tells whether that was right.
using Attempt = std::function<bool(const QuestionTrial&)>;

// The texts are captured by value because the attempts live on in a static table. The size of the
// map before each insertion is the next key, so the texts go to fields 0, 1, 2 in the order given.
Attempt typed(const QStringList& texts)
{
    return [=](const QuestionTrial& trial) {
        QMap<int, QString> inputs;
        for (const QString& text : texts)
            inputs[int(inputs.size())] = text;
        return trial.check(inputs, {});
    };
}

// Takes places in the answer list and looks up their ids when the attempt runs, since each
// question has ids of its own. The places aren't checked, so the question must have that many
// answers. As a set, {2, 0} and {0, 2} are the same reply.
Attempt chosen(const std::vector<int>& answers)
{
    return [=](const QuestionTrial& trial) {
        QSet<QUuid> ids;
        for (const int answer : answers)
            ids.insert(trial.question().answers[answer].id);
        return trial.check({}, ids);
    };
}

/// The rows as the author has them, or the first two with the place, category and partner of each other.
Attempt arranged(bool swapped)
{
    return [=](const QuestionTrial& trial) {
        const QuizActivityState& solution = trial.question().activity;
        QuizActivityState reply = solution;
        if (swapped) {
            // Exchanging the ids is enough to change the order. For kinds that are judged by links
            // the next line exchanges those as well: with A linked to x and B to y, A ends up with
            // y and B with x, so one wrong reply serves all these kinds.
            std::swap(reply.items[0].id, reply.items[1].id);
            std::swap(reply.links[reply.items[0].id], reply.links[reply.items[1].id]);
        }
        // Definitions belong to no activity kind and have a score function of their own. Just a
        // full score of 1 counts as right; a partly right reply is wrong here.
        const auto kind = trial.question().module.as<QuizActivityKind>();
        return (kind ? solution.score(reply, *kind) : solution.definitionScore(reply)) == 1;
    };
}

Attempt tapped(QPointF place)
{
    return [=](const QuestionTrial& trial) {
        // Starts with a new QuizSpotMatches for each attempt, so no earlier hit can count. A
        // single accepted tap is a success here, even for a question with several spots.
        return QuizSpotMatches().accept(place, {1, 1}, trial.question().visual.spots);
    };
}

Attempt calculated(double result)
{
    return [=](const QuestionTrial& trial) {
        // Doesn't go through check but compares with the value of the calculation directly. That
        // value must exist, so the attempt needs a question that has been filled in.
        return bre_accepts_estimate(quint32(trial.question().numbers.tolerance), trial.mathValue().value(), result);
    };
}

Attempt opened(const QString& code)
{
    return [=](const QuestionTrial& trial) { return trial.code() == code; };
}

/// Fills the gaps from the tray, or leaves the only one open.
Attempt placed(bool filled)
{
    return [=](const QuestionTrial& trial) {
        // Each attempt builds its own round from the elements of the question. Evaluation has to
        // come before the result is read, and a round without a verdict counts as wrong. With
        // nothing placed, the targets are still empty when it is evaluated.
        ElementRound round(trial.question().elements);
        for (const QuizElement& element : round.targets())
            if (filled)
                round.place({round.attempt(), element.symbol}, element.id);
        round.evaluate();
        return round.result().value_or(false);
    };
}

/// Guesses whether the second number is higher than the first.
Attempt guessed(bool higher)
{
    return [=](const QuestionTrial& trial) { return trial.question().numbers.higher(1) == higher; };
}

/// Picks the pictures of a sequence.
Attempt picked(const QList<int>& places)
{
    return [=](const QuestionTrial& trial) { return trial.question().visual.inSequence(places); };
}

/// Gives the motifs of both pairs, the second first, these partners.
Attempt partnered(const QList<int>& partners)
{
    // The motifs are named in the order 1, 0. Partners 1, 0 therefore match both and give 2, while
    // 0, 1 match none. One right pair out of two wouldn't be enough.
    return [=](const QuestionTrial&) { return PicturePairs::correct({1, 0}, partners) == 2; };
}

/// Draws every line from one cell to another, or just marks single letters.
Attempt searched(bool lines)
{
    return [=](const QuestionTrial& trial) {
        const QuizGridState& grid = trial.question().grid;
        // The board is made from the letters of the first entry alone and must have room for them,
        // or value() fails.
        const auto board = QuizWordBoard::make({grid.entries[0].letters()}, grid.side).value();
        for (int from = 0; from < board.cells.size(); ++from)
            for (int to = lines ? 0 : from; to < (lines ? board.cells.size() : from + 1); ++to)
                if (!board.wordsAlong(from, to).isEmpty())
                    return true;
        return false;
    };
}

// Kinds stand together in one case when they lack the same thing at first and can be answered in
// the same way.
struct KindsCase {
    std::vector<Module> kinds;
    QString untouched; ///< what a new question still lacks
    Attempt right, wrong;
};

const std::vector<KindsCase>& kindsCases()
{
    using Visual = QuizVisualKind;
    using Media = QuizMediaKind;
    using Activity = QuizActivityKind;
    using Logic = QuizLogicKind;
    using Anime = QuizAnimeKind;
    using Catalog = QuizCatalogKind;
    // Messages and attempts used by several rows get a name here; the table copies them, so they
    // needn't outlive the call.
    const QString prompt = u"Trage den Fragetext ein."_s, pictures = u"Ergänze die fehlenden Bilder."_s,
                  clip = u"Füge zuerst einen abspielbaren Ausschnitt ein."_s, title = u"Trage den Titel ein."_s,
                  name = u"Trage den Namen ein."_s, rows = u"Vervollständige die Einträge und Zuordnungen."_s,
                  four = u"Füge vier Bilder hinzu."_s, terms = u"Eindeutige Begriffe eintragen."_s,
                  word = u"Überprüfe den zu verschlüsselnden Begriff."_s,
                  scale = u"Trage zuerst die Schätzfrage ein."_s, math = u"Ergänze die Aufgabe oder ein Bild."_s;
    // The right word is typed in small letters, so these rows also show that capitals don't matter
    // by default.
    const Attempt first = chosen({0}), second = chosen({1}), elbe = typed({u"elbe"_s}), rhein = typed({u"Rhein"_s}),
                  year = typed({u"1998"_s}), nextYear = typed({u"1999"_s});
    // A row holds the kinds, the message for an untouched question, then the right and the wrong
    // attempt. The wrong ones are close to the right ones where that tells more: an overlay wants
    // both answers and gets one, a range of 50 to 60 misses a value that 40 to 50 contains, a
    // score of 8,4 stands against 8,50, and a distance is given as a negative number. The table is
    // built at the first call and kept, so the returned reference stays valid.
    static const std::vector<KindsCase> cases{
        {{Module::singleChoice, Module::multipleChoice, Module::trueFalse}, prompt, first, second},
        {{Module::freeText}, prompt, elbe, rhein},
        {{Module::cloze}, u"Markiere mindestens eine Lücke."_s, elbe, rhein},
        {{Module::completion}, u"Trage den Satzanfang ein."_s, elbe, rhein},
        {{Module::acronym}, u"Trage die Abkürzung ein."_s, elbe, rhein},
        {{Module::quote}, u"Trage das Zitat ein."_s, first, second},
        {{Module::wordRelation}, u"Trage das Ausgangswort ein."_s, first, second},
        {{Module::definitions},
         u"Gib 2 bis 30 eindeutige Begriffe und Beschreibungen ein."_s,
         arranged(false),
         arranged(true)},
        {{Module::distance}, u"Trage beide Orte ein."_s, typed({u"42,5"_s}), typed({u"-42"_s})},
        {{Module::estimateChain},
         u"Gib 1 bis 10 Schätzfragen mit Wert und gültiger Toleranz ein."_s,
         typed({u"42"_s}),
         typed({u"50"_s})},

        {{Visual::picture, Visual::silhouette, Visual::pixel, Visual::blur, Visual::zoom, Visual::collage, Visual::crop,
          Visual::shadow, Visual::macro, Visual::flag, Visual::puzzle},
         pictures,
         first,
         second},
        {{Visual::overlay}, pictures, chosen({0, 1}), first},
        {{Visual::logo}, pictures, elbe, rhein},
        {{Visual::hotspot, Visual::differences}, pictures, tapped({0.25, 0.5}), tapped({0.75, 0.5})},
        {{Visual::sequence}, pictures, picked({0, 1, 2, 3, 4}), picked({1, 0, 2, 3, 4})},

        {{Media::audio, Media::voice, Media::video, Media::sound}, clip, first, second},
        {{Media::lyrics}, clip, elbe, rhein},
        {{Media::beats}, clip, typed({u"4"_s}), typed({u"5"_s})},

        {{Activity::order, Activity::ranking, Activity::pairs, Activity::categories},
         rows,
         arranged(false),
         arranged(true)},
        {{Activity::pictures}, u"Fülle alle Bildpaare aus."_s, partnered({1, 0}), partnered({0, 1})},
        {{Activity::risk}, prompt, first, second},

        {{Logic::number}, scale, typed({u"42,0"_s}), typed({u"50"_s})},
        {{Logic::range}, scale, typed({u"40"_s, u"50"_s}), typed({u"50"_s, u"60"_s})},
        {{Logic::higher}, u"Für jeden Eintrag einen Namen und eine Zahl eingeben."_s, guessed(true), guessed(false)},
        {{Logic::fact}, u"Aussage eintragen."_s, first, second},
        {{Logic::analogy}, u"Fülle die drei Begriffe A, B und C aus."_s, elbe, rhein},
        {{Logic::anagram, Logic::cipher}, word, elbe, rhein},
        {{Logic::odd, Logic::elimination}, terms, first, second},
        {{Logic::emoji}, u"Emoji-Folge eintragen."_s, elbe, rhein},
        {{Logic::sequence}, u"Fülle 2 bis 10 Folgenglieder aus."_s, elbe, rhein},
        {{Logic::math}, math, calculated(42), calculated(43)},
        {{Logic::lock}, math, opened(u"42"_s), opened(u"43"_s)},
        {{Logic::crossword}, u"Wort eingeben."_s, elbe, rhein},
        {{Logic::puzzle}, u"Situation und Frage eintragen."_s, first, second},
        {{Logic::rule}, u"Beispiele und neue Eingabe ausfüllen."_s, first, second},
        {{Logic::search}, u"Wort eingeben."_s, searched(true), searched(false)},
        {{Logic::elements}, u"Wähle mindestens ein Element aus."_s, placed(true), placed(false)},

        {{Anime::pictures}, four, elbe, rhein},
        {{Anime::theme}, clip, elbe, rhein},
        {{Anime::attack}, u"Trage mindestens eine Schreibweise der Attacke ein."_s, elbe, rhein},
        {{Anime::group}, name, elbe, rhein},
        {{Anime::score}, name, typed({u"8,50"_s}), typed({u"8,4"_s})},
        {{Anime::year}, name, year, nextYear},

        {{Catalog::scene, Catalog::soundtrack, Catalog::song, Catalog::artist, Catalog::musicVideo}, clip, elbe, rhein},
        {{Catalog::pictures}, four, elbe, rhein},
        {{Catalog::actor, Catalog::director, Catalog::composer, Catalog::album}, title, elbe, rhein},
        {{Catalog::screenYear, Catalog::songYear}, title, year, nextYear},
        {{Catalog::runtime}, title, typed({u"42"_s}), typed({u"43"_s})},
    };
    return cases;
}

// A question without a problem gives "ready", so that tables can hold one plain text for both
// outcomes.
QString problemOf(const CreatorQuestion& question) { return QuestionTrial(question).problem().value_or(u"ready"_s); }

/// The problem of a question that is ready but for one edit.
QString problemAfter(const Module& kind, const std::function<void(CreatorQuestion&)>& edit)
{
    // Each case gets a new ready question, so edits can't add up. If an edit spoils nothing, the
    // result is "ready".
    CreatorQuestion question = readyQuestion(kind);
    edit(question);
    return problemOf(question);
}

} // namespace

TEST(QuestionTrial, EveryKind_UntouchedTellsWhatIsMissing_FilledInCanBePlayedAndIsJudged)
{
    // Collects the kinds met so far. A kind listed twice fails on insertion, and one that is
    // missing fails in the loop at the end.
    std::set<Module> kinds;
    for (const auto& [modules, untouched, right, wrong] : kindsCases())
        for (const Module& kind : modules) {
            SCOPED_TRACE(kind.title().toStdString());
            EXPECT_TRUE(kinds.insert(kind).second) << "twice in the table";
            // A question made from its kind alone, without any content.
            EXPECT_EQ(problemOf(CreatorQuestion(kind)), untouched);
            const QuestionTrial trial(readyQuestion(kind));
            EXPECT_EQ(trial.problem(), std::nullopt);
            // Asked of each kind, also of those whose attempts are judged by something other than
            // check: an empty reply must never be right.
            EXPECT_FALSE(trial.check({}, {})) << "no answer at all";
            EXPECT_TRUE(right(trial));
            EXPECT_FALSE(wrong(trial));
        }
    // A kind added to Module::allCases() without a row in the table fails here with its title,
    // which keeps the table complete.
    for (const Module& kind : Module::allCases())
        EXPECT_TRUE(kinds.contains(kind)) << kind.title().toStdString() << " isn't in the table";
}

TEST(QuestionTrial, Problem_OfSeveral_IsTheOneToMendFirst)
{
    // The limit counts UTF-8 bytes, not characters: 4094 letters and an ß of two bytes make 4096.
    // The blank behind them makes 4097, which shows that a text isn't trimmed before it is
    // measured.
    const QString long4096 = QString(4094, u'x') + u'ß', long4097 = long4096 + u' ';
    // Several edits break more than one rule at once, and the expected text is the message that
    // comes first. In the cloze case, for example, the gaps are gone and the typo limit is 11, and
    // the limit is reported. Cases with "ready" mark what is still allowed, such as an audio tempo
    // of 10 on a video.
    const struct {
        Module kind;
        std::function<void(CreatorQuestion&)> edit;
        QString problem;
    } cases[] = {
        {Module::singleChoice, [](auto& q) { q.answers.resize(1); }, u"Eindeutige Antworten eintragen."_s},
        {Module::singleChoice, [](auto& q) { q.answers[1].text = u" Elbe\n"_s; }, u"„Elbe“ steht zweimal da."_s},
        {Module::singleChoice, [](auto& q) { q.answers[1].text = u" "_s; }, u"Antwort 2 ist noch leer."_s},
        {Module::singleChoice,
         [](auto& q) {
             // With all answers empty the general request appears, not the one that names a single
             // empty answer as in the case before.
             for (auto& answer : q.answers)
                 answer.text.clear();
         },
         u"Eindeutige Antworten eintragen."_s},
        {Module::singleChoice,
         [](auto& q) {
             // Eight answers are one more than allowed. The added texts are the numbers from the
             // current size on, so they differ from each other.
             while (q.answers.size() < 8)
                 q.answers.append({.text = QString::number(q.answers.size())});
         },
         u"Gib zwei bis sieben Antworten ein."_s},
        {Module::multipleChoice, [](auto& q) { q.answers[0].correct = false; },
         u"Markiere mindestens eine richtige Antwort."_s},
        {Module::trueFalse, [](auto& q) { q.answers[1].id = q.answers[0].id; },
         u"Ersetze Antworten mit doppelter Kennung."_s},
        {Module::trueFalse, [](auto& q) { q.answers[1].text = u"Gelogen"_s; },
         u"Stelle die Antworten „Wahr“ und „Falsch“ wieder her."_s},
        {Module::wordRelation, [](auto& q) { q.answers[1].correct = true; },
         u"Markiere genau eine richtige Antwort."_s},
        {Module::wordRelation, [](auto& q) { q.answers[1].correct = q.multipleWords = true; }, u"ready"_s},
        {Module::freeText, [](auto& q) { q.solution.alternatives.resize(7); },
         u"Verwende höchstens sechs Schreibweisen und null bis zehn Tippfehler."_s},
        {Module::freeText,
         [&](auto& q) {
             // The primary solution is one byte too long and the alternatives are blank; the
             // length is reported first.
             q.solution = {long4097, {{}, {}}};
         },
         u"Kürze die Lösung oder Schreibweise auf höchstens 4096 UTF-8-Bytes."_s},
        {Module::freeText,
         [&](auto& q) {
             // The same blank alternatives with a primary solution of exactly 4096 bytes: the
             // length passes, so now the blanks are reported.
             q.solution = {long4096, {{}, {}}};
         },
         u"Fülle leere Schreibweisen aus oder entferne sie."_s},
        {Module::freeText, [&](auto& q) { q.solution.primary = long4096; }, u"ready"_s},
        {Module::cloze, [](auto& q) { q.gaps.clear(), q.rules.typos = 11; },
         u"Wähle eine Tippfehlertoleranz von 0 bis 10."_s},
        {Module::cloze, [](auto& q) { q.setPrompt({}); }, u"Markiere mindestens eine Lücke."_s},
        {Module::cloze, [](auto& q) { q.gaps[0].solution.primary = u"Oder"_s; },
         u"Prüfe die markierten Wörter und ihre Schreibweisen."_s},
        {Module::definitions,
         [](auto& q) {
             // Stops at 31 pairs, one over the limit. Each added pair has a new id and its own
             // term and description, so the number of pairs is the fault.
             while (q.pairs.size() < 31)
                 q.pairs.append(
                     {QUuid::createUuid(), QString::number(q.pairs.size()), u"Zahl %1"_s.arg(q.pairs.size())});
         },
         u"Gib 2 bis 30 eindeutige Begriffe und Beschreibungen ein."_s},
        {Module::distance, [](auto& q) { q.estimates.append(q.estimates[0]); },
         u"Prüfe Entfernung, Längeneinheit und Toleranz."_s},

        {QuizVisualKind::puzzle, [](auto& q) { q.visual.reveal.tiles = 4, q.visual.assets.clear(); },
         u"Wähle ein gültiges Kachelraster."_s},
        {QuizVisualKind::pixel, [](auto& q) { q.visual.effect = QuizImageEffect::pixel; },
         u"Wähle einen passenden Bildeffekt."_s},
        {QuizVisualKind::sequence, [](auto& q) { q.visual.assets[2].image = {}; },
         u"Schließe die Lücken zwischen den Bildern."_s},
        {QuizVisualKind::sequence, [](auto& q) { q.visual.assets[4].image = {}; }, u"ready"_s},
        {QuizVisualKind::sequence, [](auto& q) { q.visual.assets.resize(31); }, u"Verwende höchstens 30 Bildplätze."_s},
        {QuizVisualKind::overlay, [](auto& q) { q.visual.identifyBase = true; },
         u"Korrigiere die Antwortart der Überlagerung."_s},
        {QuizVisualKind::shadow, [](auto& q) { q.answerMode = QuizAnswerMode::multiple; },
         u"Wähle Single Choice oder Freitext."_s},
        {QuizVisualKind::flag, [](auto& q) { q.answerMode = QuizAnswerMode::text; },
         u"Wähle eine gültige Antwortart."_s},
        {QuizVisualKind::hotspot, [](auto& q) { q.visual.spots.clear(); }, u"Markiere die gesuchten Stellen."_s},

        {QuizMediaKind::audio, [](auto& q) { q.media.range.start = 58, q.media.tempo = 10; },
         u"Korrigiere den Ausschnitt."_s},
        {QuizMediaKind::audio, [](auto& q) { q.media.tempo = 10; }, u"Korrigiere die Audioeffekte."_s},
        {QuizMediaKind::video, [](auto& q) { q.media.tempo = 10; }, u"ready"_s},
        {QuizCatalogKind::scene, [](auto& q) { q.media.videoTempo = 10; }, u"Korrigiere Videotempo und Bildeffekt."_s},
        {QuizMediaKind::lyrics, [](auto& q) { q.source = u" "_s; }, u"Trage den Beginn der Liedzeile ein."_s},

        {QuizActivityKind::risk, [](auto& q) { q.answerMode = QuizAnswerMode::multiple; },
         u"Stelle die Risikofrage auf Single Choice um."_s},
        {QuizActivityKind::pictures, [](auto& q) { q.visual.assets.resize(3); }, u"Fülle alle Bildpaare aus."_s},
        {QuizActivityKind::order,
         [](auto& q) {
             // The repeated text has 117 characters, and the message shows the first 60: four
             // times 13 and then 8 more, followed by an ellipsis. The %1 must come out unchanged,
             // which would fail if the text went through another round of placeholder replacement.
             // As all items are alike, the message says "mehrmals", while two equal texts give
             // "zweimal".
             for (auto& item : q.activity.items)
                 item.text = u"Säugetier %1 "_s.repeated(9);
         },
         u"„Säugetier %1 Säugetier %1 Säugetier %1 Säugetier %1 Säugetie…“ steht mehrmals da."_s},
        {QuizActivityKind::pairs,
         [](auto& q) { q.activity.partners[1].text = q.activity.partners[0].text = u"Säugetier"_s; },
         u"„Säugetier“ steht zweimal da. Gehören mehrere Begriffe dazu, nimm „Kategorisieren“."_s},
        {QuizActivityKind::pairs, [](auto& q) { q.activity.items[1].text.clear(); },
         u"Vervollständige die Einträge und Zuordnungen."_s},
        {QuizActivityKind::categories,
         [](auto& q) { q.activity.groups[1].text = q.activity.groups[0].text = u"Fisch"_s; },
         u"„Fisch“ steht zweimal da."_s},
        {QuizLogicKind::number, [](auto& q) { q.numbers.estimate.value.clear(); },
         u"Trage als richtigen Wert eine Zahl ein."_s},
        {QuizLogicKind::number, [](auto& q) { q.numbers.maximum = q.numbers.minimum; },
         u"Das Maximum muss über dem Minimum liegen."_s},
        {QuizLogicKind::range, [](auto& q) { q.numbers.estimate.value = u"100000"_s; },
         u"Der richtige Wert muss zwischen Minimum und Maximum liegen."_s},
        {QuizLogicKind::range, [](auto& q) { q.numbers.sliderStep = u"0"_s; },
         u"Wähle eine positive Schrittweite innerhalb der Skala, die einen gültigen Tipp erlaubt."_s},
        {QuizLogicKind::range, [](auto& q) { q.numbers.minimum.clear(), q.numbers.maximum.clear(); },
         u"Prüfe Minimum, Maximum, Schrittweite, Zielwert und Toleranz."_s},
        {QuizActivityKind::categories, [](auto& q) { q.activity.groups.resize(1); },
         u"Lege mindestens zwei Kategorien an."_s},

        {QuizLogicKind::rule, [](auto& q) { q.logic.testInput = u" Begriff 2"_s; },
         u"Unterschiedliche Eingaben verwenden."_s},
        {QuizLogicKind::math, [](auto& q) { q.numbers.manual.clear(); }, u"Ergänze das Ergebnis."_s},
        {QuizLogicKind::math, [](auto& q) { q.numbers.manual.clear(), q.setPrompt(u"6 × 7"_s); }, u"ready"_s},
        {QuizLogicKind::math, [](auto& q) { q.selectMathMode(QuizMathMode::single); },
         u"Gib zwei bis sieben eindeutige Antworten und eine richtige Lösung ein."_s},
        {QuizLogicKind::lock, [](auto& q) { q.numbers.knowledge = true; }, u"Gib einen gültigen Zahlencode ein."_s},

        {QuizAnimeKind::year, [](auto& q) { q.anime.value = u"1750"_s; }, u"Prüfe Schätzwert und Toleranz."_s},
        {QuizCatalogKind::actor, [](auto& q) { q.catalog.role = QString(5000, u' '); },
         u"Kürze den Rollennamen auf höchstens 4096 UTF-8-Bytes."_s},
    };
    for (const auto& [kind, edit, problem] : cases)
        EXPECT_EQ(problemAfter(kind, edit), problem) << kind.title().toStdString();
}

TEST(QuestionTrial, Check_Choices_WantsExactlyTheCorrectOnes)
{
    // The ready question has its first answer marked as correct, so together with the third there
    // are two. The order of the choice doesn't matter, but one too few or one too many makes it
    // wrong.
    CreatorQuestion question = readyQuestion(Module::multipleChoice);
    question.answers[2].correct = true;
    EXPECT_TRUE(chosen({2, 0})(QuestionTrial(question)));
    EXPECT_FALSE(chosen({0})(QuestionTrial(question)));
    EXPECT_FALSE(chosen({0, 1, 2})(QuestionTrial(question)));

    question.module = Module::singleChoice; // can't have two correct answers, so that none is right
    EXPECT_FALSE(chosen({0, 2})(QuestionTrial(question)));
}

TEST(QuestionTrial, Check_TypedText_IsTakenInAnySpellingThatTheRulesAllow)
{
    // Each set of rules differs from the plain one in a single setting, so a case shows the effect
    // of that setting alone.
    constexpr QuizTextRules plain, exact{.caseSensitive = true}, loose{.ignoreAccents = true}, typos{.typos = 2};
    // Outer and repeated blanks are dropped and ẞ matches ß unless capitals count, but ss is not
    // the same as ß: it costs two typos, one letter replaced and one added. "Müncen!!" needs three
    // and fails with two allowed. A letter with a combining mark equals the composed one even
    // under the exact rules.
    const struct {
        QuizTextRules rules;
        QString answer, expected;
        bool right;
    } cases[] = {
        {plain, u"  große   STRAẞE "_s, u"Große Straße"_s, true},
        {plain, u"Grosse Strasse"_s, u"Große Straße"_s, false},
        {typos, u"Strasse"_s, u"Straße"_s, true},
        {exact, u"STRAẞE"_s, u"Straße"_s, false},
        {plain, u"Mu\u0308nchen"_s, u"München"_s, true},
        {exact, u"München"_s, u"Mu\u0308nchen"_s, true},
        {plain, u"Munchen"_s, u"München"_s, false},
        {loose, u"Munchen"_s, u"München"_s, true},
        {loose, u"Cafe"_s, u"Café"_s, true},
        {typos, u"Müncehn"_s, u"München"_s, true},
        {typos, u"Müncen!!"_s, u"München"_s, false},
    };
    for (const auto& [rules, answer, expected, right] : cases) {
        CreatorQuestion question = readyQuestion(Module::freeText);
        question.rules = rules;
        // The primary solution is something else, so a match can come just from the alternative.
        question.solution = {u"Etwas ganz anderes"_s, {{QUuid::createUuid(), expected}}};
        EXPECT_EQ(typed({answer})(QuestionTrial(question)), right) << answer.toStdString();
    }
}

TEST(QuestionTrial, Check_Crossword_NeedsNoSpaces)
{
    CreatorQuestion question = readyQuestion(QuizLogicKind::crossword);
    // The solution has a blank, but the reply may leave it out, double it or have a line break in
    // its place.
    question.grid.entries[0].solution.primary = u"Neue Elbe"_s;
    for (const QString& right : {u"neueelbe"_s, u"Neue  Elbe"_s, u"neue\nelbe"_s})
        EXPECT_TRUE(typed({right})(QuestionTrial(question))) << right.toStdString();
    // Blanks alone are left with nothing once they are removed, and that mustn't count as an
    // answer.
    EXPECT_FALSE(typed({u"   "_s})(QuestionTrial(question)));
}

TEST(QuestionTrial, Check_SeveralFields_WantsEachInItsPlace)
{
    CreatorQuestion cloze(Module::cloze);
    cloze.setPrompt(u"Die Elbe fließt durch Dresden."_s);
    // Words count from 0, so these are "Elbe" and "Dresden".
    cloze.toggleGap(1);
    cloze.toggleGap(4);
    // Stores the gaps in reverse. The fields must still follow the sentence, so the first input
    // belongs to "Elbe", and the last field is called gap 2.
    std::swap(cloze.gaps[0], cloze.gaps[1]);
    EXPECT_TRUE(typed({u"Elbe"_s, u"Dresden"_s})(QuestionTrial(cloze)));
    EXPECT_FALSE(typed({u"Dresden"_s, u"Elbe"_s})(QuestionTrial(cloze)));
    EXPECT_EQ(QuestionTrial(cloze).fields().last().label, u"Lücke 2"_s);

    CreatorQuestion chain = readyQuestion(Module::estimateChain);
    // Three copies of one estimate: a single wrong value in the middle or a missing last one makes
    // the whole chain wrong.
    chain.estimates = QList<QuizEstimate>(3, chain.estimates[0]);
    EXPECT_TRUE(typed({u"42"_s, u"42"_s, u"42"_s})(QuestionTrial(chain)));
    EXPECT_FALSE(typed({u"42"_s, u"50"_s, u"42"_s})(QuestionTrial(chain)));
    EXPECT_FALSE(typed({u"42"_s, u"42"_s})(QuestionTrial(chain)));

    const QuestionTrial range(readyQuestion(QuizLogicKind::range));
    // The second bound is no number, so the reply is wrong although the first bound is the target
    // itself.
    EXPECT_FALSE(typed({u"42"_s, u"viel"_s})(range));
}

TEST(QuestionTrial, Prompt_BlankOne_GivesWayToAStandardOrIsHidden)
{
    // Stored is what the author typed and shown is what the player gets. A blank prompt turns into
    // a standard text for many kinds; a risk question has none and hides the line. Free text shows
    // why visibility is separate: an empty prompt gives "Neue Frage" hidden, while the same words
    // typed by the author are shown. Crossword and search titles also lose their outer blanks.
    const struct {
        Module kind;
        QString stored, shown;
        bool visible = true;
    } cases[] = {
        {QuizActivityKind::order, u" "_s, u"Bringe die Elemente in die richtige Reihenfolge."_s},
        {QuizActivityKind::risk, u""_s, u""_s, false},
        {QuizLogicKind::analogy, u""_s, u"Welcher Begriff ergänzt das zweite Paar?"_s},
        {QuizLogicKind::emoji, u""_s, u"Was bedeuten diese Emojis?"_s},
        {QuizLogicKind::crossword, u"  "_s, u"Kreuzworträtsel"_s},
        {QuizLogicKind::crossword, u" Flüsse "_s, u"Flüsse"_s},
        {QuizLogicKind::search, u" Flüsse "_s, u"Flüsse"_s},
        {QuizLogicKind::search, u" "_s, u"Finde die versteckten Wörter."_s},
        {Module::definitions, u""_s, u"Definitionen zuordnen"_s},
        {QuizVisualKind::flag, u""_s, u"Welche Flagge ist das?"_s},
        {QuizVisualKind::logo, u""_s, u"Welches Logo ist das?"_s},
        {QuizVisualKind::hotspot, u""_s, u"Markiere die gesuchten Stellen im Bild."_s},
        {QuizMediaKind::voice, u""_s, u"Wessen Stimme ist das?"_s},
        {Module::freeText, u""_s, u"Neue Frage"_s, false},
        {Module::freeText, u"Neue Frage"_s, u"Neue Frage"_s},
        {Module::quote, u"Hallo"_s, u"„Hallo“"_s},
    };
    for (const auto& [kind, stored, shown, visible] : cases) {
        // A new question with nothing but a prompt is enough, since the prompt doesn't depend on
        // the question being playable.
        CreatorQuestion question(kind);
        question.setPrompt(stored);
        EXPECT_EQ(QuestionTrial(question).prompt(), shown);
        EXPECT_EQ(QuestionTrial(question).showsPrompt(), visible) << shown.toStdString();
    }

    CreatorQuestion cloze(Module::cloze);
    // The double blank, the comma and the colon are there to survive: a gap replaces just the
    // word, so "man:" turns into "___:" and the spacing stays.
    cloze.setPrompt(u"Die  Elbe, sagt man: fließt!"_s);
    // Without a gap there is nothing to fill in, and the sentence isn't shown.
    EXPECT_FALSE(QuestionTrial(cloze).showsPrompt());
    cloze.toggleGap(0);
    cloze.toggleGap(3);
    EXPECT_EQ(QuestionTrial(cloze).prompt(), u"___  Elbe, sagt ___: fließt!"_s);
}

TEST(QuestionTrial, Texts_BesideTheAnswer_BelongToTheirKind)
{
    CreatorQuestion chain = readyQuestion(Module::estimateChain);
    // Set to show that a chain doesn't use it: its hints belong to the single steps.
    chain.hint = u"Rate!"_s;
    chain.estimates.append({.prompt = u"Wie alt?"_s, .hint = u" Sehr. "_s});
    const QuestionTrial steps(chain);
    EXPECT_EQ(steps.generalHint(), std::nullopt);
    // The first step has no hint, the second has one that comes back without its outer blanks, and
    // step 2 is past the end. Both kinds of absence give nullopt.
    EXPECT_EQ(steps.stepHint(0), std::nullopt);
    EXPECT_EQ(steps.stepHint(1), u"Sehr."_s);
    EXPECT_EQ(steps.stepHint(2), std::nullopt);
    EXPECT_EQ(steps.estimatePrompt(0), std::nullopt) << "the same as above";
    EXPECT_EQ(steps.estimatePrompt(1), u"Wie alt?"_s);
    // Zero and a decimal comma are valid distances; a negative number and a word are not.
    for (const auto& [text, valid] : {std::pair(u"0"_s, true), {u"3,5"_s, true}, {u"-1"_s, false}, {u"weit"_s, false}})
        EXPECT_EQ(steps.validDistanceInput(text), valid);

    const QuestionTrial quote(readyQuestion(Module::quote)), text(readyQuestion(Module::freeText));
    // Without a verdict there is no source yet. After the answer it appears, even if that was
    // wrong, but free text has none.
    EXPECT_EQ(quote.answerSource({}), std::nullopt);
    EXPECT_EQ(quote.answerSource(false), u"Quelle: Ein Buch über Flüsse"_s);
    EXPECT_EQ(text.answerSource(true), std::nullopt);

    CreatorQuestion analogy = readyQuestion(QuizLogicKind::analogy);
    EXPECT_EQ(QuestionTrial(analogy).logicHint(), u"Hinweis 1 → Hinweis 2\nHinweis 3 → ?"_s);
    // With four rows the analogy no longer fits its pattern of one full pair and one open pair,
    // and the hint is left out altogether instead of being cut.
    analogy.logic.rows.resize(4);
    EXPECT_EQ(QuestionTrial(analogy).logicHint(), std::nullopt);
    // A sequence joins all its rows with arrows and puts the question mark in the place of the
    // next one.
    EXPECT_EQ(QuestionTrial(readyQuestion(QuizLogicKind::sequence)).logicHint(),
              u"Hinweis 1   →   Hinweis 2   →   Hinweis 3   →   ?"_s);
    EXPECT_EQ(QuestionTrial(readyQuestion(QuizAnimeKind::attack)).animeContext(), QStringList{u"Ein Name"_s});
    EXPECT_EQ(QuestionTrial(readyQuestion(QuizAnimeKind::theme)).animeContext(), QStringList());
}

TEST(QuestionTrial, Spoken_BeforeTheAnswer_HoldsAllThatBelongsToTheQuestion)
{
    // The second question is a copy of the first before either is edited, so it needs just another
    // word and method.
    CreatorQuestion cipher = readyQuestion(QuizLogicKind::cipher), morse = cipher,
                    words = readyQuestion(QuizLogicKind::search);
    cipher.solution.primary = u"Turm"_s;
    // A is dot dash and N is dash dot; the signs are spoken as words, with a comma between
    // letters. For the other cipher, each letter of "Turm" moves on by three: T to W, U to X, R to
    // U and M to P.
    morse.solution.primary = u"AN"_s;
    morse.cipher.method = QuizCipherMethod::morse;
    // The capital form must be FUẞ, with one letter for ß, and not FUSS, which would be a longer
    // word than the one in the grid.
    words.grid.entries.append({.solution = {.primary = u"Fuß"_s}});
    // Holds the text that must be heard besides the prompt. Open values are spoken as a question
    // mark, as for the second city, whose number is what the player has to guess.
    const struct {
        CreatorQuestion question;
        QString belongs;
    } cases[] = {
        {readyQuestion(QuizLogicKind::puzzle), u"Hinweis 1. Hinweis 2"_s},
        {readyQuestion(QuizLogicKind::rule), u"Begriff 2 → Bedeutung 2. Neu → ?"_s},
        {readyQuestion(QuizLogicKind::analogy), u"Hinweis 1 → Hinweis 2\nHinweis 3 → ?"_s},
        {readyQuestion(QuizLogicKind::higher), u"Stadt 1\n0 Stück. Stadt 2\n? Stück"_s},
        {readyQuestion(QuizLogicKind::emoji), u"Welle, Nationalpark"_s},
        {readyQuestion(QuizAnimeKind::attack), u"Ein Name"_s},
        {cipher, u"Caesar · Verschiebung +3. W X U P"_s},
        {morse, u"Morse. Punkt Strich, Strich Punkt"_s},
        {words, u"ELBE, FUẞ"_s},
    };
    // Copies the case, because the prompt is changed and the table is constant.
    for (auto [question, belongs] : cases) {
        question.setPrompt(u"Wie heißt das?"_s);
        // Checks the beginning and the end and leaves open what is said between them, so other
        // parts can be added there without touching the table.
        EXPECT_THAT(QuestionTrial(question).spoken().toStdString(),
                    AllOf(StartsWith("Wie heißt das? "), EndsWith(belongs.toStdString())));
    }
}

TEST(QuestionTrial, Spoken_OfAnyKind_KeepsTheSolution)
{
    for (const Module& kind : Module::allCases()) {
        CreatorQuestion question = readyQuestion(kind);
        // The shift is the key to the cipher. With it hidden, "+3" mustn't be heard, although the
        // text for a shown shift contains it.
        question.cipher.showShift = false;
        // A number that stands out, for the item whose value has to be guessed. Found in the
        // speech, it would clearly come from there.
        question.numbers.items[1].value = u"4711"_s;
        // A neutral prompt makes sure that a solution found below wasn't part of the question
        // text. The cloze keeps its sentence because its gaps belong to those words.
        if (kind != Module::cloze)
            question.setPrompt(u"Was ist das?"_s);
        // Tries all these solutions on each kind, not just the one that fits, so nothing has to be
        // kept in step when a kind is added.
        for (const char* solution : {"Elbe", "42", "4711", "1998", "+3"})
            EXPECT_THAT(QuestionTrial(question).spoken().toStdString(), Not(HasSubstr(solution)))
                << kind.title().toStdString();
    }
}

TEST(QuestionTrial, SpokenVerdict_WithExplanationAndSource_SaysThemInTurn)
{
    CreatorQuestion question = readyQuestion(QuizLogicKind::fact);
    // Without an explanation the source follows the verdict directly.
    EXPECT_EQ(QuestionTrial(question).spokenVerdict(u"Richtig"_s, true), u"Richtig. Quelle: Ein Buch über Flüsse"_s);
    question.logic.explanation = u"Sie fließt!"_s;
    // The verdict gets a full stop, but the explanation already ends with an exclamation mark and
    // gets nothing more. The explanation comes before the source, and both are said after a wrong
    // answer too.
    EXPECT_EQ(QuestionTrial(question).spokenVerdict(u"Falsch"_s, false),
              u"Falsch. Sie fließt! Quelle: Ein Buch über Flüsse"_s);
}
