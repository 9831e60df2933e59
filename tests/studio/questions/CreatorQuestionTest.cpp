/*
 * Checks the question that a creator edits, from its starting values to the clean-up of fields its
 * kind does not use. Nearly everything hangs on the kind given to the constructor: it decides the
 * initial answers, pictures, mode and prompt, and later the title, the summary and the limits. The
 * helpers fill the answer list directly, which lets a test build states that the editing methods
 * would not produce. The methods under test then repair, judge or trim such a question, and the
 * texts and marks are read back as plain lists.
 */
#include "platform/Files.h"
#include "questions/CreatorQuestion.h"
#include "questions/visual/QuizFlag.h"
#include "support/Places.h"

#include <QDirIterator>

#include <gmock/gmock.h>

using namespace testing;
using Module = CreatorQuestionModule;
using Answer = CreatorQuestion::Answer;

namespace {

// Replaces whatever the kind starts with by exactly these texts. Appending to the list directly
// skips the limits that addAnswer keeps, so even three answers for trueFalse are possible.
CreatorQuestion withAnswers(const Module& kind, const QStringList& texts)
{
    CreatorQuestion question(kind);
    // Without this the texts would follow the kind's own starting answers, such as the four blank
    // ones of singleChoice.
    question.answers.clear();
    for (const QString& text : texts)
        question.answers.append({.text = text});
    return question;
}

QStringList textsOf(const CreatorQuestion& question)
{
    QStringList texts;
    for (const Answer& answer : question.answers)
        texts << answer.text;
    return texts;
}

// Gives the positions of the correct answers in ascending order, whatever order they were marked
// in.
std::vector<int> marked(const CreatorQuestion& question)
{
    std::vector<int> indices;
    for (int i = 0; i < question.answers.size(); ++i)
        if (question.answers[i].correct)
            indices.push_back(i);
    return indices;
}

// Sets the flags directly instead of through markCorrect, so several answers can be correct even
// where the kind allows one. It never clears a mark, and each index must lie within the answers.
void mark(CreatorQuestion& question, const std::vector<int>& indices)
{
    for (const int index : indices)
        question.answers[index].correct = true;
}

} // namespace

TEST(CreatorQuestion, New_OfAKind_HasWhatTheKindStartsWith)
{
    using enum QuizAnswerMode;
    const struct {
        Module kind;
        QStringList answers;
        QuizAnswerMode mode;
        QString prompt;
        // Rows that leave out the last columns get these defaults, so only kinds that start with
        // pictures or with other than 30 seconds mention them.
        int pictures = 0;
        int seconds = 30;
    } cases[] = {
        {Module::singleChoice, {"", "", "", ""}, single, ""},
        {Module::trueFalse, {"Wahr", "Falsch"}, single, ""},
        {Module::freeText, {}, single, ""},
        {QuizVisualKind::overlay, {"", "", "", ""}, multiple, "", 2},
        {QuizVisualKind::logo, {"", "", "", ""}, text, "Welches Logo ist das?", 1},
        {QuizVisualKind::sequence, {}, single, "In welche Reihenfolge gehören die Bilder?", 5},
        {QuizMediaKind::beats, {}, single, "Wie viele Beats hörst du?"},
        {QuizMediaKind::lyrics, {"", "", "", ""}, text, "Wie geht die Zeile weiter?"},
        {QuizActivityKind::pictures, {}, single, "", 4},
        {QuizActivityKind::risk, {"", "", "", ""}, single, ""},
        {QuizLogicKind::number, {}, single, ""},
        {QuizLogicKind::crossword, {}, single, "", 0, 90},
        {QuizLogicKind::search, {}, single, "Finde die versteckten Wörter.", 0, 90},
        {QuizLogicKind::fact, {"Fact", "Fake"}, single, ""},
        {QuizLogicKind::odd, {"", "", "", ""}, single, "Welches Element passt nicht dazu?", 4},
        {QuizLogicKind::elimination, {"", "", "", ""}, multiple, "Welche Elemente passen nicht dazu?", 4},
        {QuizAnimeKind::year, {}, single, "In welchem Jahr erschien dieser Titel erstmals?"},
        {QuizAnimeKind::theme, {"", "", "", ""}, text, "Aus welchem Anime stammt dieses Lied?"},
        {QuizCatalogKind::runtime, {}, single, "Wie lange dauert dieser Film?"},
        {QuizCatalogKind::pictures, {"", "", "", ""}, text, "Welcher Titel verbindet diese Bilder?", 4},
    };
    for (const auto& [kind, answers, mode, prompt, pictures, seconds] : cases) {
        const CreatorQuestion question(kind);
        // Adds the kind's title to any failure in this round, since the values alone would not
        // tell which row failed.
        SCOPED_TRACE(kind.title().toStdString());
        EXPECT_EQ(textsOf(question), answers);
        EXPECT_THAT(marked(question), IsEmpty());
        EXPECT_EQ(question.answerMode, mode);
        EXPECT_EQ(question.prompt(), prompt);
        EXPECT_EQ(question.visual.assets.size(), pictures);
        EXPECT_EQ(question.seconds, seconds);
    }
    const CreatorQuestion choice(Module::singleChoice);
    // Four blank answers have equal texts, so the id is what tells them apart.
    EXPECT_NE(choice.answers[0].id, choice.answers[1].id);
    EXPECT_EQ(CreatorQuestion(Module::distance).estimates.front().unit, QuizUnit::kilometers);
    EXPECT_EQ(CreatorQuestion(QuizCatalogKind::actor).catalog.scope, QuizCatalogScope::series);
    EXPECT_EQ(CreatorQuestion(QuizLogicKind::lock).mathMode(), QuizMathMode::lock);
    EXPECT_EQ(CreatorQuestion(QuizLogicKind::math).mathMode(), QuizMathMode::inlined);
}

TEST(CreatorQuestion, Title_DependsOnTheKind)
{
    // A completion puts "___" between prompt and suffix. A space follows the gap before a word, as
    // in "___ Paris", but not before a comma, as in "___, oder?". A quote is trimmed before it
    // gets its quotation marks, and without text it falls back to "Neue Frage", as a choice with a
    // blank prompt does. An estimate chain keeps its fixed title even when a prompt is set.
    const struct {
        Module kind;
        QString prompt, more, title;
    } cases[] = {
        {Module::singleChoice, " ", "", "Neue Frage"},
        {Module::distance, "", "", "Zwei Orte"},
        {Module::distance, "", "Rom", " – Rom"},
        {Module::estimateChain, "Wie alt?", "", "Schätzkette"},
        {Module::definitions, "", "", "Definition zuordnen"},
        {Module::completion, "", "", " ___ "},
        {Module::completion, "Die Hauptstadt ist", ", oder?", "Die Hauptstadt ist ___, oder?"},
        {Module::completion, "Die Hauptstadt ist", "Paris", "Die Hauptstadt ist ___ Paris"},
        {Module::quote, " Hallo ", "", "„Hallo“"},
        {Module::quote, "", "", "Neue Frage"},
        {Module::wordRelation, "hell", "", "Synonym: hell"},
        {QuizLogicKind::rule, "", "", "Welche Ausgabe passt zur letzten Eingabe?"},
        {QuizLogicKind::puzzle, "", "", "Neue Frage"},
        {QuizMediaKind::audio, "", "", "Was ist zu hören?"},
    };
    for (const auto& [kind, prompt, more, title] : cases) {
        CreatorQuestion question(kind);
        question.setPrompt(prompt);
        // One column fills both fields, so a row need not say which of them its kind reads.
        question.suffix = question.destination = more;
        EXPECT_EQ(question.title(), title);
    }
    // Nothing sets a prompt here: the standard prompt of the kind comes first, then catalog title
    // and role, joined by " · ".
    CreatorQuestion actor(QuizCatalogKind::actor);
    actor.catalog.title = "Metropolis";
    actor.catalog.role = "Maria";
    EXPECT_EQ(actor.title(), "Wer spielt diese Rolle? · Metropolis · Maria");
}

TEST(CreatorQuestion, Summary_CountsWhatTheKindHolds)
{
    const auto summary = [](const CreatorQuestion& question) {
        return QString::number(question.summary().count) + ' ' + question.summary().label;
    };
    CreatorQuestion text(Module::freeText);
    EXPECT_EQ(summary(text), "1 Schreibweise");
    // The primary solution counts as one spelling even while it is empty, so two alternatives make
    // three. The label changes between singular and plural with the count.
    text.solution.alternatives.resize(2);
    EXPECT_EQ(summary(text), "3 Schreibweisen");
    CreatorQuestion cloze(Module::cloze);
    EXPECT_EQ(summary(cloze), "0 Lücken");
    cloze.gaps.resize(1);
    EXPECT_EQ(summary(cloze), "1 Lücke");
    CreatorQuestion hotspot(QuizVisualKind::hotspot);
    hotspot.visual.spots.resize(1);
    EXPECT_EQ(summary(hotspot), "1 Markierung");
    CreatorQuestion cipher(QuizLogicKind::cipher);
    // Counts what a reader sees as characters, not code units: "a" with its combining accent is
    // one, and the astronaut joined from two emoji is another. QString::size() would give 7 for
    // this text.
    cipher.solution.primary = "a\u0301👩‍🚀";
    EXPECT_EQ(summary(cipher), "2 Zeichen");
    CreatorQuestion math(QuizLogicKind::math);
    EXPECT_EQ(summary(math), "1 Direkteingabe");
    // A new math question expects one direct entry; choosing the single mode turns it into a
    // choice with four answers.
    math.selectMathMode(QuizMathMode::single);
    EXPECT_EQ(summary(math), "4 Antwortmöglichkeiten");
    // This kind starts with four pictures, and two of them make a pair.
    EXPECT_EQ(summary(CreatorQuestion(QuizActivityKind::pictures)), "2 Bildpaare");
    EXPECT_EQ(summary(CreatorQuestion(QuizMediaKind::beats)), "4 Beats");
    EXPECT_EQ(summary(CreatorQuestion(QuizAnimeKind::score)), "1 Schätzwert");
    EXPECT_EQ(summary(CreatorQuestion(QuizMediaKind::lyrics)), "1 Schreibweise");
}

TEST(CreatorQuestion, HasImage_LooksWhereTheKindShowsOne)
{
    const ProjectImage picture(QImage(2, 2, QImage::Format_RGB32));
    CreatorQuestion elements(QuizLogicKind::elements);
    // This kind allows no image beside its prompt, so one that is set anyway must not count.
    elements.image = picture;
    EXPECT_FALSE(elements.hasImage());

    CreatorQuestion odd(QuizLogicKind::odd);
    // The picture lies in a slot that exists from the start, yet it only counts once the question
    // is switched to images.
    odd.visual.assets[2].image = picture;
    EXPECT_FALSE(odd.hasImage());
    odd.logic.images = true;
    EXPECT_TRUE(odd.hasImage());
}

// Twenty calls are more than any kind in the table can take, so the count must stop at the limit
// by itself. For singleChoice it goes from 4 up to 7, then down to 2. Where both limits are 2,
// adding and removing change nothing.
TEST(CreatorQuestion, Answers_AreAddedAndRemovedWithinTheLimitsOfTheKind)
{
    const struct {
        Module kind;
        int fewest, most;
    } cases[] = {
        {Module::singleChoice, 2, 7},    {Module::trueFalse, 2, 2},           {QuizLogicKind::fact, 2, 2},
        {QuizLogicKind::odd, 3, 10},     {QuizLogicKind::elimination, 3, 12}, {QuizLogicKind::emoji, 2, 6},
        {QuizActivityKind::risk, 2, 10}, {QuizAnimeKind::theme, 2, 6},        {Module::freeText, 0, 0},
    };
    for (const auto& [kind, fewest, most] : cases) {
        CreatorQuestion question(kind);
        for (int i = 0; i < 20; ++i)
            question.addAnswer();
        EXPECT_EQ(question.answers.size(), most);
        // The check for an empty list is for freeText, which has no answers and therefore no index
        // 0 to remove.
        for (int i = 0; i < 20 && !question.answers.isEmpty(); ++i)
            question.removeAnswer(0);
        EXPECT_EQ(question.answers.size(), fewest);
        // Exclusion kinds hold one picture slot for each answer, so adding and removing must
        // change both lists together. For odd, three answers remain, and three slots with them.
        EXPECT_EQ(question.visual.assets.size(), kind.isExclusion() ? fewest : 0);
    }
}

// An emptied list cannot be refilled by adding, because canAddAnswer refuses there. lacksAnswers
// reports exactly this state, which a new question of these kinds is not in.
TEST(CreatorQuestion, LacksAnswers_WhereNoneAreLeftToAddOthersTo)
{
    for (const Module kind :
         {Module(Module::singleChoice), Module(Module::wordRelation), Module(QuizLogicKind::puzzle)}) {
        CreatorQuestion question(kind);
        EXPECT_FALSE(question.lacksAnswers());
        question.answers.clear();
        EXPECT_FALSE(question.canAddAnswer());
        EXPECT_TRUE(question.lacksAnswers());
    }
}

TEST(CreatorQuestion, MarkCorrect_SeveralOrOne_DependsOnKindAndMode)
{
    // Marks 0, 1 and 0 again, which tells two behaviours apart. Where one answer may be correct,
    // the mark moves and ends on 0; where several may, each call toggles, so the second 0 takes
    // the first back and leaves 1. The question is passed by value, so the caller's own stays
    // unmarked.
    const auto markTwoAndOneAgain = [](CreatorQuestion question) {
        question.markCorrect(0);
        question.markCorrect(1);
        question.markCorrect(0);
        return marked(question);
    };
    CreatorQuestion words(Module::wordRelation), picture(QuizVisualKind::picture);
    EXPECT_THAT(markTwoAndOneAgain(CreatorQuestion(Module::singleChoice)), ElementsAre(0));
    EXPECT_THAT(markTwoAndOneAgain(CreatorQuestion(Module::multipleChoice)), ElementsAre(1));
    EXPECT_THAT(markTwoAndOneAgain(words), ElementsAre(0));
    words.multipleWords = true;
    EXPECT_THAT(markTwoAndOneAgain(words), ElementsAre(1));
    picture.answerMode = QuizAnswerMode::multiple;
    EXPECT_THAT(markTwoAndOneAgain(picture), ElementsAre(1));

    // Going from several correct answers to one keeps the first mark and drops the rest: of 1 and
    // 2, only 1 stays.
    mark(picture, {1, 2});
    picture.selectAnswerMode(QuizAnswerMode::single);
    EXPECT_THAT(marked(picture), ElementsAre(1));
}

TEST(CreatorQuestion, RepairBinaryChoices_KeepsTheAnswersThatAreSound)
{
    // Both answers are sound and merely in the wrong order. The repair has to move them whole:
    // "Wahr" goes from 1 to 0 and takes its id and its mark along.
    CreatorQuestion turned = withAnswers(Module::trueFalse, {"Falsch", "Wahr"});
    mark(turned, {1});
    const QUuid right = turned.answers[1].id;
    ASSERT_TRUE(turned.needsBinaryRepair());
    turned.repairBinaryChoices();
    EXPECT_EQ(textsOf(turned), QStringList({"Wahr", "Falsch"}));
    EXPECT_EQ(turned.answers[0].id, right);
    EXPECT_THAT(marked(turned), ElementsAre(0));
    EXPECT_FALSE(turned.needsBinaryRepair());

    // "Wahr" appears twice and "Falsch" once, all of them marked. The pair is complete again
    // afterwards, but only "Falsch" keeps its mark.
    CreatorQuestion doubled = withAnswers(Module::trueFalse, {"Wahr", "Wahr", "Falsch"});
    mark(doubled, {0, 1, 2});
    doubled.repairBinaryChoices();
    EXPECT_EQ(textsOf(doubled), QStringList({"Wahr", "Falsch"}));
    EXPECT_THAT(marked(doubled), ElementsAre(1));

    CreatorQuestion sameID(Module::trueFalse);
    // The texts are right and in order, so the shared id alone must be enough to ask for a repair.
    sameID.answers[1].id = sameID.answers[0].id;
    ASSERT_TRUE(sameID.needsBinaryRepair());
    sameID.repairBinaryChoices();
    EXPECT_NE(sameID.answers[0].id, sameID.answers[1].id);
}

TEST(CreatorQuestion, ToggleGap_OfACloze_FollowsTheWordsOfThePrompt)
{
    CreatorQuestion question(Module::cloze);
    question.setPrompt("Die Elbe fließt nach Hamburg.");
    // Words count from 0, so 4 is "Hamburg" and 1 is "Elbe". The sentence has five words, which
    // makes 5 and -1 out of range and without effect. The gaps end up in the order of the
    // sentence, not of the calls, and the full stop is not part of the solution.
    for (const int word : {4, 1, 5, -1})
        question.toggleGap(word);
    ASSERT_EQ(question.gaps.size(), 2);
    EXPECT_EQ(question.gaps[0].solution.primary, "Elbe");
    EXPECT_EQ(question.gaps[1].solution.primary, "Hamburg");

    // Gaps stay with their words when the prompt changes. The inserted "lange" moves "Elbe" from 1
    // to 2 and "Hamburg" from 4 to 5, so toggling word 2 now removes the gap at "Elbe".
    question.setPrompt("Die lange Elbe fließt nach Hamburg.");
    ASSERT_EQ(question.gaps.size(), 2);
    EXPECT_EQ(question.gaps[1].index, 5);
    question.toggleGap(2);
    EXPECT_EQ(question.gaps.size(), 1);
}

TEST(CreatorQuestion, ExclusionProblem_NamesTheFirstFault)
{
    // Each row expects one message, even where several faults apply: three marks on three answers
    // also break the rule of exactly one, but that nothing remains is reported first. Texts are
    // compared without outer spaces, so "b " equals " b", and "é" equals "e" with a combining
    // accent. A blank text gets the same message as a repeated one.
    const struct {
        Module kind;
        QStringList texts;
        std::vector<int> marks;
        const char* problem;
    } cases[] = {
        {QuizLogicKind::odd, {"a", "b", "c", "d"}, {1}, nullptr},
        {QuizLogicKind::odd, {"a", "b", "c", "d"}, {1, 2}, "Markiere genau einen Ausreißer."},
        {QuizLogicKind::elimination, {"a", "b", "c", "d"}, {1, 2}, nullptr},
        {QuizLogicKind::odd, {"a", "b", "c"}, {0, 1, 2}, "Mindestens ein Element muss übrig bleiben."},
        {QuizLogicKind::odd, {"a", "b", "c"}, {}, "Markiere, was herausfallen soll."},
        {QuizLogicKind::odd, {"a", "b ", " b"}, {0}, "Eindeutige Begriffe eintragen."},
        {QuizLogicKind::odd, {"a", "b", " "}, {0}, "Eindeutige Begriffe eintragen."},
        {QuizLogicKind::odd, {"é", "e\u0301", "c"}, {0}, "Eindeutige Begriffe eintragen."},
    };
    for (const auto& [kind, texts, marks, problem] : cases) {
        CreatorQuestion question = withAnswers(kind, texts);
        mark(question, marks);
        EXPECT_EQ(question.exclusionProblem(), problem ? std::optional(QString(problem)) : std::nullopt);
        // With images on, the empty picture slots are named before anything else, so rows with
        // wrong marks or repeated texts get this message too.
        question.logic.images = true;
        EXPECT_EQ(question.exclusionProblem(), "Fülle für jedes Element einen Bildplatz aus.");
    }
}

TEST(CreatorQuestion, ReadyForMathChoice_NeedsDistinctAnswersAndOneThatIsRight)
{
    // Ready means exactly one mark and answers that still differ without their outer spaces, which
    // "1" and "1 " do not. Eight distinct answers with one mark are refused for their number
    // alone.
    const auto ready = [](const QStringList& texts, const std::vector<int>& marks) {
        CreatorQuestion question = withAnswers(QuizLogicKind::math, texts);
        mark(question, marks);
        return question.readyForMathChoice();
    };
    EXPECT_TRUE(ready({"1", "2"}, {0}));
    EXPECT_FALSE(ready({"1", "2"}, {}));
    EXPECT_FALSE(ready({"1", "2"}, {0, 1}));
    EXPECT_FALSE(ready({"1", "1 "}, {0}));
    EXPECT_FALSE(ready({"1", "2", "3", "4", "5", "6", "7", "8"}, {0}));
}

TEST(CreatorQuestion, ValidVideoSettings_ChecksTempoAndEffect)
{
    CreatorQuestion question(QuizMediaKind::video);
    question.visual.intensity = 0.5;
    question.media.videoTempo = 200;
    EXPECT_TRUE(question.validVideoSettings());
    question.media.videoTempo = 49.9;
    EXPECT_FALSE(question.validVideoSettings());
    // Takes the refused tempo away before the effect is set, so that 49.9 cannot be the cause of
    // the last refusal.
    question.media.videoTempo.reset();
    question.visual.effect = QuizImageEffect::blur;
    EXPECT_FALSE(question.validVideoSettings());
}

TEST(CreatorQuestion, ChooseFlag_FillsBlankAndRepeatedAnswersWithOtherCountries)
{
    // Covers both reasons for replacing an answer: a blank text and a repeated one. The flag's own
    // name goes into answer 0, the "Peru" at 1 is then the first of its kind and stays, and 2 and
    // 3 get other countries.
    CreatorQuestion question = withAnswers(QuizVisualKind::flag, {"Peru", "Peru", "", "Peru"});
    const auto& flags = QuizFlag::all();
    const auto chile = std::find_if(flags.begin(), flags.end(), [](const QuizFlag& flag) { return flag.code == "CL"; });
    // Ends the test if no flag has this code, since the iterator is dereferenced from here on.
    ASSERT_NE(chile, flags.end());
    EXPECT_EQ(chile->emoji, "🇨🇱");

    question.chooseFlag(*chile, QImage(2, 2, QImage::Format_RGB32));

    const QStringList texts = textsOf(question);
    EXPECT_EQ(texts[0], "Chile");
    EXPECT_EQ(texts[1], "Peru");
    // Which countries fill the last two answers is left open; a set of four from four texts only
    // proves that they all differ.
    EXPECT_EQ(QSet<QString>(texts.begin(), texts.end()).size(), 4);
    EXPECT_FALSE(texts.contains(""));
    EXPECT_THAT(marked(question), ElementsAre(0));
    EXPECT_EQ(question.visual.flagCode, "CL");
    EXPECT_FALSE(question.visual.assets[0].image.isNull());
}

TEST(CreatorQuestion, RemoveInactivePracticeFields_KeepsOnlyWhatPlayersNeed)
{
    // Fills fields that belong to different kinds, lets edit adjust the question, and then removes
    // what this kind has no use for. The first call must report a change, which is certain because
    // the candidates go for each kind tried here. The second must report none, so nothing is left
    // over for another pass.
    const auto practice = [](const Module& kind, const std::function<void(CreatorQuestion&)>& edit = {}) {
        CreatorQuestion question(kind);
        question.answers.resize(2);
        question.solution.primary = "84";
        question.numbers.code = "007";
        question.numbers.manual = "84";
        question.numbers.sliderStep = "1";
        question.catalog.candidates = {"Rom"};
        question.grid.entries[0].clue = "Stadt";
        // Seven is more than a collage keeps, so the surplus shows: it is cut to four, a sequence
        // keeps all seven, and a cloze none.
        question.visual.assets.resize(7);
        if (edit)
            edit(question);
        EXPECT_TRUE(question.removeInactivePracticeFields());
        EXPECT_FALSE(question.removeInactivePracticeFields());
        EXPECT_TRUE(question.catalog.candidates.isEmpty());
        return question;
    };
    // Pairs the two places an answer can live in: the list of choices and the written solution.
    // The text becomes a std::string so that it compares with a plain literal.
    const auto kept = [](const CreatorQuestion& question) {
        return std::tuple(question.answers.size(), question.solution.primary.toStdString());
    };
    EXPECT_EQ(kept(practice(Module::singleChoice)), std::tuple(2, ""));
    EXPECT_EQ(kept(practice(Module::freeText)), std::tuple(0, "84"));
    // Beats keep neither choices nor a written solution. Lyrics start in text mode, so their
    // solution stays and the choices go.
    EXPECT_EQ(kept(practice(QuizMediaKind::beats)), std::tuple(0, ""));
    EXPECT_EQ(kept(practice(QuizMediaKind::lyrics)), std::tuple(0, "84"));
    EXPECT_EQ(practice(QuizVisualKind::collage).visual.assets.size(), 4);
    EXPECT_EQ(practice(QuizVisualKind::sequence).visual.assets.size(), 7);
    EXPECT_EQ(practice(Module::cloze).visual.assets.size(), 0);
    EXPECT_EQ(practice(QuizLogicKind::search).grid.entries[0].clue, "");
    EXPECT_EQ(practice(QuizLogicKind::crossword).grid.entries[0].clue, "Stadt");
    EXPECT_EQ(practice(QuizLogicKind::range).numbers.sliderStep, "1");
    EXPECT_EQ(practice(QuizLogicKind::number).numbers.sliderStep, std::nullopt);

    // The result 84 follows from the prompt itself, so the one entered by hand is not needed and
    // is cleared.
    const auto calculation = practice(QuizLogicKind::math, [](auto& question) { question.setPrompt("12 × 7"); });
    EXPECT_EQ(calculation.numbers.manual, "");
    // With knowledge set, the lock keeps its code, leading zeros included, and drops the manual
    // result; without it, the manual result stays.
    const auto lock = practice(QuizLogicKind::lock, [](auto& question) { question.numbers.knowledge = true; });
    EXPECT_EQ(lock.numbers.code, "007");
    EXPECT_EQ(lock.numbers.manual, "");
    EXPECT_EQ(practice(QuizLogicKind::lock).numbers.manual, "84");
    // Once pictures stand for the elements, the texts are cleared, but both answers remain in the
    // list.
    const auto pictures = practice(QuizLogicKind::odd, [](auto& question) {
        question.logic.images = true;
        question.answers[0].text = "Rom";
    });
    EXPECT_THAT(textsOf(pictures), ElementsAre("", ""));
}

// Joins all lesson scripts into one text and looks there for each offered title. As allCases()
// leaves out the lock, no lesson is asked for it.
TEST(CreatorQuestionModule, EveryKindThatIsOffered_HasALessonForTheHandsThatWriteAndTryIt)
{
    const QString session = QString::fromUtf8(places::sources) + QStringLiteral("/tests/session");
    QByteArray lessons;
    for (QDirIterator file(session, {QStringLiteral("lessons_*.py")}); file.hasNext();)
        lessons += readFile(file.next()).value();
    for (const Module& kind : Module::allCases())
        EXPECT_TRUE(lessons.contains('"' + kind.title().toUtf8() + "\": ")) << kind.title().toStdString();
}
