/*
 * Plays card lessons through Journey: answers, help and putting aside change a stored Cards
 * record, and view shows the prompt, step and help that follow from it. A mistake or the use of
 * help leads to a check card after the right answer, which is why the order of calls matters in
 * these tests. The record can be saved, read back and handed to a new Journey, where valid tells
 * whether it fits the lesson. Exercises written by the learner become a Lesson first and then take
 * the same path.
 */
#include "realtime/catalog/CardJourney.h"
#include "realtime/catalog/Personal.h"
#include "realtime/catalog/Review.h"

#include <gmock/gmock.h>

using namespace testing;
using catalog::Lesson;
using catalog::assistance::Kind;
using catalog::card_journey::Cards;
using catalog::card_journey::Journey;
using catalog::journey::Step;
using catalog::personal::Exercise;

namespace {

constexpr std::uint64_t now = 1'800'000'000;

// The lookup is dereferenced unchecked, so this id has to exist in the catalogue.
const Lesson& addition() { return *catalog::by_id("de.mathematik.addition"); }

// A valid exercise that the tests below break one member at a time. The solution mixes both kinds
// of line ending, a blank line and a trailing newline to exercise the splitting, and the number
// line ends at 40, the largest maximum accepted here.
Exercise capital()
{
    return {.id = {},
            .prompt = "Hauptstadt von Frankreich?",
            .answer = "Paris",
            .aids = {.basics = "Sie liegt an der Seine.",
                     .solution = "Erst P\r\n\ndann aris\n",
                     .probe = "Hauptstadt von Österreich?",
                     .expected = "Wien",
                     .graphic = true,
                     .start = 0,
                     .end = 40,
                     .maximum = 40}};
}

} // namespace

TEST(CardJourney, Answer_KnownMistake_KeepsTheCardAndLeadsToItsCheckCardOnce)
{
    Journey journey(addition());
    // The card asks for the gap from 7 to 10, so 17 is the sum typed instead of 3. A known mistake
    // like this has its own pattern and feedback.
    const auto wrong = journey.answer("17", now);
    EXPECT_EQ(wrong->pattern, "sum_instead_of_gap");
    EXPECT_THAT(*wrong->feedback, StartsWith("Hast du 7 und 10 addiert?"));
    EXPECT_EQ(journey.view(now).step, Step::retry);

    EXPECT_EQ(journey.answer("3", now)->completed_step, Step::retry);
    EXPECT_EQ(journey.view(now).prompt, "Wie viel fehlt von 6 bis 10?");
    EXPECT_EQ(journey.view(now).step, Step::transfer);
    // On the check card the same slip would give 6 + 10 = 16. The 17 therefore gets that card's
    // plain hint and no talk of adding.
    EXPECT_EQ(journey.answer("17", now)->feedback, "Rechne 10 − 6.") << "the mistake belongs to the other card";

    EXPECT_TRUE(journey.answer("4", now)->correct);
    EXPECT_EQ(journey.stored().index, 1);
    // The last answer solves the first card again. If its check card were posed a second time, the
    // index would still be 0.
    for (const char* answer : {"13", "25", "1", "3"})
        journey.answer(answer, now);
    EXPECT_EQ(journey.stored().index, 1) << "no second check card";
    EXPECT_TRUE(journey.valid());
}

TEST(CardJourney, Answer_Numbers_CountInEveryFormButWordsDoNot)
{
    // Outer spaces are dropped and 6/2 counts as 3. The refused texts give no result at all, which
    // differs from a result that says wrong: a word, a blank, a control character and 65 digits
    // are not counted as attempts.
    EXPECT_TRUE(Journey(addition()).answer(" 6/2 ", now)->correct);
    for (const std::string& answer : {std::string("drei"), std::string(" "), std::string("3\n"), std::string(65, '3')})
        EXPECT_FALSE(Journey(addition()).answer(answer, now)) << answer;
}

TEST(CardJourney, Answer_SumOfTheFractionLesson_IsGradedWithItsMistakes)
{
    const Lesson& fractions = *catalog::by_id("de.mathematik.brueche");
    const auto review = catalog::review_card(fractions, fractions.cards[1], "2/9");
    ASSERT_TRUE(review);
    // Adding tops and bottoms separately turns 1/3 + 1/6 into 2/9, since 1 + 1 = 2 and 3 + 6 = 9.
    // The unreduced 3/6 below is accepted as right.
    EXPECT_THAT(review->feedback, StartsWith("Hast du beide Nenner addiert?"));
    EXPECT_TRUE(catalog::review_card(fractions, fractions.cards[1], "3/6")->correct);
}

TEST(CardJourney, Defer_CardsPutAside_ComeBackWithTheirTurn)
{
    Journey journey(addition());
    journey.answer("17", now);
    EXPECT_TRUE(journey.defer());
    EXPECT_EQ(journey.stored().index, 1);
    journey.answer("13", now);
    EXPECT_EQ(journey.stored().index, 0) << "a card is done, so the one put aside is next";
    // The card returns with the step it had when it was put aside, so the earlier mistake isn't
    // forgotten.
    EXPECT_EQ(journey.view(now).step, Step::retry);

    for (int i = 0; i < 3; ++i)
        EXPECT_TRUE(journey.defer());
    // The lesson has three cards. One is on show, so at most two can wait however often defer is
    // called.
    EXPECT_EQ(journey.stored().deferred.size(), 2);
    EXPECT_TRUE(journey.valid());
}

TEST(CardJourney, Help_ThenRightAnswer_ChecksWhetherItWasUnderstood)
{
    Journey journey(addition());
    EXPECT_FALSE(journey.help(Kind::graphic)) << "the card has no number line";
    EXPECT_TRUE(journey.help(Kind::solution));
    const auto help = journey.view(now).help;
    ASSERT_TRUE(help);
    // The last line is not part of the explanation but is added from the card's answer.
    EXPECT_THAT(help->lines,
                ElementsAre("Starte bei 7 und zähle bis 10.", "8, 9, 10 sind drei Schritte.", "Ergebnis: 3"));

    EXPECT_TRUE(journey.answer("3", now)->assisted);
    EXPECT_EQ(journey.view(now).step, Step::transfer);
    EXPECT_TRUE(journey.answer("4", now)->correct);
    // The entry names the help and whether the check card was then solved without more of it. This
    // history is what later recommendations draw on.
    EXPECT_THAT(journey.stored().history, ElementsAre(Pair(Kind::solution, true)));
}

TEST(CardJourney, Valid_RecordThatDoesNotFitTheLesson_IsRefused)
{
    const struct {
        const char* what;
        // A plain function pointer is enough because the lambdas capture nothing.
        void (*change)(Cards&);
    } cases[] = {
        {"another lesson", [](Cards& cards) { cards.topic = "x"; }},
        {"no such card", [](Cards& cards) { cards.index = 3; }},
        {"no next card", [](Cards& cards) { cards.next_index = 3; }},
        {"check card never posed", [](Cards& cards) { cards.turn.probe = true; }},
        {"put aside twice",
         [](Cards& cards) {
             // Each entry pairs a card index with its saved turn. Card 1 may wait just once, even
             // if both turns are equal.
             cards.deferred = {{1, {}}, {1, {}}};
         }},
        {"help that isn't offered", [](Cards& cards) { cards.turn.active = Kind::graphic; }},
        {"favourite that isn't offered", [](Cards& cards) { cards.preferred = Kind::graphic; }},
        {"unknown interval", [](Cards& cards) { cards.days = 7; }},
    };
    for (const auto& [what, change] : cases) {
        Cards cards = Journey(addition()).stored();
        // The untouched record is checked first, so a refusal below can come only from the single
        // change.
        EXPECT_TRUE(Journey(addition(), cards).valid());
        change(cards);
        EXPECT_FALSE(Journey(addition(), cards).valid()) << what;
    }
}

TEST(CardJourney, Read_OlderFile_KeepsThatTheCardWasMissed)
{
    std::string text = records::write(Journey(addition()).stored(), {}, records::Order::declared).value();
    // Cuts everything from "turn" up to "preferred" and puts the flat "retry" of the older form in
    // its place. This relies on the declared order: with sorted keys "preferred" would come before
    // "turn" and the length would wrap around.
    text.replace(text.find(R"("turn":{)"), text.find(R"("preferred")") - text.find(R"("turn":{)"), R"("retry":true,)");
    const auto cards = records::read<Cards>(text);
    ASSERT_TRUE(cards) << cards.error().message();
    EXPECT_TRUE(cards->turn.retry);
    // Written again, the record has the nested form, with the members the older file lacked at
    // their defaults. Without a given order the keys are sorted.
    EXPECT_THAT(records::write(*cards).value(),
                HasSubstr(R"("turn":{"active":null,"exposure":"none","misses":0,"probe":false,"retry":true})"));
}

TEST(Personal, Lesson_OwnExercise_IsPractisedWithWords)
{
    const Lesson lesson = capital().lesson().value();
    Journey journey(lesson);
    EXPECT_THAT(journey.view(now).guidance.available, ElementsAre(Kind::basics, Kind::graphic, Kind::solution));
    EXPECT_FALSE(journey.defer());
    journey.help(Kind::solution);
    // "\r\n" and "\n" both end a line. The blank line in the middle stays, while the trailing
    // newline adds none.
    EXPECT_THAT(journey.view(now).help->lines, ElementsAre("Erst P", "", "dann aris", "Ergebnis: Paris"));
    journey.help(Kind::graphic);
    EXPECT_THAT(journey.view(now).help->lines, ElementsAre("Von 0 bis 40 sind es 40 Schritte."));

    EXPECT_EQ(journey.answer("Lyon", now)->feedback, "Versuche es noch einmal.");
    EXPECT_FALSE(journey.answer("Paris\u2028", now)) << "two lines are no answer";
    EXPECT_FALSE(journey.answer("äöüäöüäöüäöüäöüäöüäöüäöüäöüäöüäöü", now)) << "33 characters, but 66 bytes";
    EXPECT_TRUE(journey.answer("  PARIS ", now)->correct);
    EXPECT_EQ(journey.view(now).prompt, "Hauptstadt von Österreich?");
    // The check question has an expected answer but no basics or number line of its own, so the
    // solution is all that can be offered.
    EXPECT_THAT(journey.view(now).guidance.available, ElementsAre(Kind::solution));
    EXPECT_TRUE(journey.answer("wien", now)->correct);
    EXPECT_TRUE(journey.valid());
}

TEST(Personal, Lesson_BrokenLimit_GivesNone)
{
    const struct {
        const char* what;
        void (*change)(Exercise&);
    } cases[] = {
        {"long answer", [](Exercise& exercise) { exercise.answer = std::string(65, 'a'); }},
        {"answer of many bytes", [](Exercise& exercise) { exercise.answer = "äääääääääääääääääääääääääääääääää"; }},
        {"prompt of two lines", [](Exercise& exercise) { exercise.prompt = "a\u2028b"; }},
        {"blank prompt", [](Exercise& exercise) { exercise.prompt = " "; }},
        {"long prompt", [](Exercise& exercise) { exercise.prompt = std::string(501, 'a'); }},
        {"long help", [](Exercise& exercise) { exercise.aids.basics = std::string(2001, 'a'); }},
        {"answer without a check question", [](Exercise& exercise) { exercise.aids.probe = ""; }},
        {"same question again", [](Exercise& exercise) { exercise.aids.probe = " hauptstadt  von FRANKREICH? "; }},
        {"empty section", [](Exercise& exercise) { exercise.aids.start = 40; }},
        {"long number line", [](Exercise& exercise) { exercise.aids.maximum = 41; }},
    };
    // A fresh copy for each case keeps the limits apart. For example, start 40 equals end 40 and
    // leaves no steps, and the repeated question differs from the prompt just in case and spacing,
    // which the comparison ignores.
    for (const auto& [what, change] : cases) {
        Exercise exercise = capital();
        change(exercise);
        EXPECT_FALSE(exercise.lesson()) << what;
    }
}

TEST(Personal, Lesson_Id_DependsOnEveryMemberButNotOnHowItWasWritten)
{
    const std::string text =
        R"({"id":"AAAAAAAA-0000-4000-8000-000000000001","prompt":"p","answer":"a","aids":)"
        R"({"basics":"","solution":"","probe":"","expected":"","graphic":false,"start":0,"end":0,"maximum":0}})";
    const auto id = [](const std::string& exercise) { return records::read<Exercise>(exercise).value().lesson()->id; };
    // The literal pins the derivation: if the id came out differently for the same exercise,
    // records stored under the old topic would no longer match the lesson. The next check changes
    // one digit of the exercise's own id and expects another lesson id.
    EXPECT_EQ(id(text), "private.25717fd9fa58b982719f0975147c6042212f6055ed4317e895b9d2f1a3d21dd0");
    std::string other = text;
    other.replace(other.find("0001"), 4, "0002");
    EXPECT_NE(id(other), id(text));
}

TEST(Personal, NormalizedAnswer_SpacesAndAccents_AreTidied)
{
    using catalog::personal::normalized_answer;
    EXPECT_EQ(normalized_answer("  Haus   und\u00a0Hof "), "Haus und Hof");
    // A letter followed by a combining accent becomes the single composed character, so both ways
    // of typing it compare equal. A paragraph separator, by contrast, empties the whole answer.
    EXPECT_EQ(normalized_answer("a\u0308"), "ä");
    EXPECT_EQ(normalized_answer("a\u2029b"), "");
}
