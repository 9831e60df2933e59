/*
 * Pins down how the kind of a question is listed, stored and described. The kind is a variant of
 * families, some plain and some carrying an enumerator, and the tests build it implicitly from
 * either. allCases() supplies the kinds that most checks walk over, while records::write and
 * records::read carry a kind to JSON and back. The remaining tests compare the category, clip and
 * switches of chosen kinds with fixed expectations, so a new kind usually means changing the lists
 * or sums here.
 */
#include "platform/RecordTypes.h"
#include "questions/CreatorQuestionModule.h"

#include <gmock/gmock.h>

using namespace testing;
using Module = CreatorQuestionModule;

namespace {

// Calls the given member function on each offered kind and collects the titles of those that
// answer true. The titles keep the order of allCases(), so the ElementsAre checks below pin that
// order too.
std::vector<std::string> titlesWhere(bool (Module::*property)() const)
{
    std::vector<std::string> titles;
    for (const Module& module : Module::allCases())
        if ((module.*property)())
            titles.push_back(module.title().toStdString());
    return titles;
}

} // namespace

// The family is the index of the variant's alternative. Sorted indices that start at 0 and end at
// the last alternative show that the families follow one another; within a family the order is
// left open, because is_sorted accepts equal neighbours.
TEST(CreatorQuestionModule, AllCases_ForNewQuestions_ListsFamilyAfterFamilyWithoutLock)
{
    const auto& cases = Module::allCases();

    const auto family = [](const Module& kind) { return kind.kind().index(); };
    EXPECT_TRUE(std::is_sorted(cases.begin(), cases.end(),
                               [&](const Module& a, const Module& b) { return family(a) < family(b); }));
    EXPECT_EQ(family(cases.front()), 0);
    EXPECT_EQ(family(cases.back()), std::variant_size_v<Module::Kind> - 1);
    EXPECT_THAT(cases, Not(Contains(Module(QuizLogicKind::lock))));
}

TEST(CreatorQuestionModule, Write_EveryKind_ReadsBackTheSame)
{
    auto kinds = Module::allCases();
    // The lock kind is absent from allCases() but still has to be readable and writable, so it is
    // added by hand.
    kinds.push_back(QuizLogicKind::lock);
    for (const Module& kind : kinds) {
        const auto written = records::write(kind);
        ASSERT_TRUE(written);
        EXPECT_EQ(records::read<Module>(*written), kind) << *written;
    }
    // A family without an enumerator is written as an empty object, one with an enumerator as "_0"
    // with its stored text. That text need not match the C++ identifier: lock is stored as
    // "Zahlenschloss".
    EXPECT_EQ(records::write(Module(Module::freeText)), R"({"freeText":{}})");
    EXPECT_EQ(records::write(Module(QuizVisualKind::hotspot)), R"({"visual":{"_0":"hotspot"}})");
    EXPECT_EQ(records::write(Module(QuizLogicKind::lock)), R"({"logic":{"_0":"Zahlenschloss"}})");
}

TEST(CreatorQuestionModule, Read_OtherMembersBeside_AreIgnored)
{
    EXPECT_EQ(records::read<Module>(R"({"freeText":{"_0":3},"colour":1})"), Module(Module::freeText));
}

TEST(CreatorQuestionModule, Read_FaultyForm_IsRefusedWithItsPlace)
{
    // Expected whenever the object does not hold exactly one known family. Two families give it,
    // and so does {"lock":{}}, since an unknown key is ignored and leaves none. The fault then
    // concerns the whole object, so its path is empty.
    const std::string number = "Invalid number of keys found, expected one.";
    const struct {
        const char* text;
        const char* path;
        std::string reason;
    } cases[] = {
        {R"({"media":{"_0":"audio"}})", "media._0", "unknown value \"audio\""},
        {R"({"visual":{"_0":"Bildfrage"}})", "visual._0", "unknown value \"Bildfrage\""},
        {R"({"logic":{"_0":"zahlenschloss"}})", "logic._0", "unknown value \"zahlenschloss\""},
        {R"({"freeText":{},"cloze":{}})", "", number},
        {R"({"freeText":{},"media":{"_0":"Audiofrage"}})", "", number},
        {R"({"lock":{}})", "", number},
        {R"({})", "", number},
    };
    for (const auto& [text, path, reason] : cases) {
        const auto read = records::read<Module>(text);
        ASSERT_FALSE(read) << text;
        EXPECT_EQ(read.error(), (records::Refusal{path, reason})) << text;
    }
    // Only the refusal counts for these three: a family lacking its enumerator, an array in place
    // of the object, and a bare string.
    EXPECT_FALSE(records::read<Module>(R"({"media":{}})"));
    EXPECT_FALSE(records::read<Module>(R"({"freeText":[]})"));
    EXPECT_FALSE(records::read<Module>(R"("freeText")"));
}

TEST(CreatorQuestionModule, Category_OfCatalogKinds_FollowsWhereTheyAreSearched)
{
    // Catalog kinds do not share one category: questions about films and series belong to screen,
    // those about songs to music.
    EXPECT_EQ(Module(QuizCatalogKind::actor).category(), QuizCategory::screen);
    EXPECT_EQ(Module(QuizCatalogKind::runtime).category(), QuizCategory::screen);
    EXPECT_EQ(Module(QuizCatalogKind::songYear).category(), QuizCategory::music);
    EXPECT_EQ(Module(QuizActivityKind::risk).category(), QuizCategory::activity);
    EXPECT_EQ(Module(Module::distance).category(), QuizCategory::text);
}

TEST(CreatorQuestionModule, ClipKind_OfEveryKind_IsWhatTheQuestionPlays)
{
    // The clip kind depends on the single kind, not on its family: an anime theme plays audio,
    // while anime pictures play nothing and give nullopt.
    EXPECT_EQ(Module(QuizMediaKind::beats).clipKind(), QuizMediaKind::beats);
    EXPECT_EQ(Module(QuizAnimeKind::theme).clipKind(), QuizMediaKind::audio);
    EXPECT_EQ(Module(QuizAnimeKind::pictures).clipKind(), std::nullopt);
    EXPECT_EQ(Module(QuizCatalogKind::scene).clipKind(), QuizMediaKind::video);
    EXPECT_EQ(Module(QuizCatalogKind::album).clipKind(), std::nullopt);
    EXPECT_EQ(Module(Module::singleChoice).clipKind(), std::nullopt);
}

TEST(CreatorQuestionModule, Switches_OverAllKinds_AreSetForTheRightOnes)
{
    EXPECT_THAT(titlesWhere(&Module::isExclusion), ElementsAre("Ausreißer", "Ausschluss"));
    EXPECT_THAT(titlesWhere(&Module::requiresTextInput),
                ElementsAre("Freitext", "Lückentext", "Vervollständigen", "Akronym", "Takte zählen", "Analogie",
                            "Anagramm", "Entschlüsselung", "Folge ergänzen", "Kreuzworträtsel"));
    EXPECT_THAT(titlesWhere(&Module::offersMultiple),
                ElementsAre("Bildfrage", "Audiofrage", "Stimme erkennen", "Videoclip", "Geräusche erkennen",
                            "Opening / Ending", "Soundtrack", "Regie", "Filmmusik", "Song erkennen",
                            "Interpret erkennen", "Song zum Album"));
    EXPECT_THAT(titlesWhere(&Module::fixedChoices), ElementsAre("Wahr oder falsch", "Fact or Fake"));
    // Only the number is compared here: all visual kinds plus five from other families. A visual
    // kind added later must use image slots as well, or the sum no longer fits.
    EXPECT_EQ(titlesWhere(&Module::usesImageSlots).size(), records::allCases<QuizVisualKind>.size() + 5);
    EXPECT_EQ(titlesWhere(&Module::hasStandardPrompt).size(),
              records::allCases<QuizMediaKind>.size() + records::allCases<QuizAnimeKind>.size()
                  + records::allCases<QuizCatalogKind>.size() + 5);

    const Module elements = QuizLogicKind::elements;
    EXPECT_TRUE(elements.wideEditor());
    EXPECT_FALSE(elements.allowsPromptImage());
    EXPECT_FALSE(elements.usesImageSlots());
}

TEST(QuizActivityKind, TrialPrompt_BlankPrompt_IsReplacedWhereTheKindHasOne)
{
    // Only a prompt made up entirely of whitespace is replaced. " Wer führt? " comes back with its
    // outer spaces, and risk has no prompt of its own, so its blank one is returned unchanged.
    EXPECT_EQ(trialPrompt(QuizActivityKind::ranking, " \n "), "Ordne die Elemente nach ihrem Rang.");
    EXPECT_EQ(trialPrompt(QuizActivityKind::ranking, " Wer führt? "), " Wer führt? ");
    EXPECT_EQ(trialPrompt(QuizActivityKind::risk, " "), " ");
}
