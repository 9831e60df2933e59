/*
 * Compares the list of question kinds with literal counts and titles, so a kind that is added,
 * moved or renamed has to be followed up here.
 */
#include "questions/views/QuestionKinds.h"

#include "VelariUI/Symbols/SymbolImage.h"

#include <gmock/gmock.h>

using namespace testing;

namespace {

TEST(QuestionKinds, Find_EachCategory_OffersItsKinds)
{
    const QuestionKinds kinds;
    std::vector<qsizetype> counts;
    for (const QuestionCategory& category : kinds.categories)
        counts.push_back(kinds.find(category.name, {}).size());
    EXPECT_THAT(counts, ElementsAre(12, 16, 6, 6, 17, 6, 8, 5));
}

TEST(QuestionKinds, Find_Text_LooksAtTitleAndDescriptionAsOne)
{
    const QuestionKinds kinds;
    // All searches run within one category. "LUCKE" finds "Lückentext", so neither case nor the
    // dots of an umlaut count, and "Choice Eine" finds "Single Choice" although its title holds
    // only the first of the two words.
    for (const auto& [sought, titles] : std::map<QString, QStringList>{
             {"zehn", {"Schätzkette"}},
             {"LUCKE", {"Lückentext", "Vervollständigen"}},
             {"Choice Eine", {"Single Choice"}},
             {"Zahlenschloss", {}},
         }) {
        QStringList found;
        for (const QuestionKind& kind : kinds.find("Text & Wissen", sought))
            found += kind.title();
        EXPECT_EQ(found, titles) << sought.toStdString();
    }
}

TEST(QuestionKinds, Find_BeginningOfATitle_OffersThatKindFirst)
{
    const auto found = QuestionKinds().find("Logik", "Folge");
    ASSERT_EQ(found.size(), 2) << "and what deals with emojis in sequence";
    EXPECT_EQ(found.first().title(), QStringLiteral("Folge ergänzen"));
}

TEST(QuestionKinds, Symbol_OfEveryKind_HasAPicture)
{
    const auto picture = [](const QString& symbol) { return symbolImage(symbol, Qt::black, 32); };
    // A symbol that has no picture would look like the made-up name "missing", which therefore
    // serves as the reference.
    for (const CreatorQuestionModule& kind : CreatorQuestionModule::allCases())
        EXPECT_NE(picture(kind.symbol()), picture(QStringLiteral("missing"))) << kind.title().toStdString();
}

} // namespace
