/*
 * Checks how the number settings of a question are read from JSON, turned into scale bounds and
 * examined as a sequence to compare. Missing or unusable values end up as nullopt, while a value
 * of the wrong type is a read error.
 */
#include "questions/numbers/QuizNumbersState.h"

#include <gmock/gmock.h>

namespace {

QuizNumbersState comparing(const QList<std::pair<QString, QString>>& items)
{
    QuizNumbersState state;
    // A new state already has items, which would otherwise stand before those of the case.
    state.items.clear();
    for (const auto& [prompt, value] : items)
        state.items.append({.prompt = prompt, .value = value});
    return state;
}

std::string problem(const QList<std::pair<QString, QString>>& items)
{
    return comparing(items).comparisonProblem().value_or(QString()).toStdString();
}

} // namespace

TEST(QuizNumbersState, Read_OptionalMembers_MayBeMissingOrUnknownButNotOfAnotherType)
{
    const std::string written = records::write(QuizNumbersState()).value();
    EXPECT_EQ(written.find("slider"), std::string::npos);
    // Cuts off the closing brace and adds one member. This relies on the written text not
    // containing that member already, hence the check above.
    const auto with = [&](const std::string& member) {
        return records::read<QuizNumbersState>(written.substr(0, written.size() - 1) + "," + member + "}");
    };
    EXPECT_EQ(with(R"("mathMode":"safe")").value().mathMode, QuizMathMode::safe);
    EXPECT_EQ(with(R"("mathMode":"abacus")").value().mathMode, std::nullopt);
    EXPECT_EQ(with(R"("mathMode":null,"slider":null)").value().slider, std::nullopt);
    EXPECT_EQ(with(R"("mathMode":3)").error().path, "mathMode");
}

TEST(QuizNumbersState, ScaleBounds_TwoNumbersInOrder_MakeAScale)
{
    // Commas and outer blanks are fine; equal or reversed bounds and hexadecimal aren't. Both ends
    // of the last case are finite, but their distance of 2e308 overflows a double.
    const struct {
        QString minimum, maximum;
        std::optional<ClosedRange<double>> bounds;
    } cases[] = {{"0", "100", {{0, 100}}}, {" 1,5 ", "2", {{1.5, 2}}}, {"5", "5", {}},
                 {"7", "5", {}},           {"0x10", "100", {}},        {"-1e308", "1e308", {}}};
    for (const auto& [minimum, maximum, bounds] : cases) {
        QuizNumbersState state;
        state.minimum = minimum;
        state.maximum = maximum;
        EXPECT_EQ(state.scaleBounds(), bounds) << minimum.toStdString();
    }
}

TEST(QuizNumbersState, ComparisonProblem_FirstFaultyItem_NamesWhatToMend)
{
    const std::string incomplete = "Für jeden Eintrag einen Namen und eine Zahl eingeben.";
    const std::string equal = "Aufeinanderfolgende Werte müssen verschieden sein.";
    const std::string count = "Eine Folge braucht 2 bis 10 Vergleichswerte.";
    EXPECT_EQ(QuizNumbersState().comparisonProblem()->toStdString(), incomplete);
    // Equal values may return later as long as they aren't neighbours. 5 and 5,0 are the same
    // number.
    EXPECT_EQ(problem({{"A", "5"}, {"B", "7"}, {"C", "5"}}), "");
    EXPECT_EQ(problem({{"A", "5"}, {"B", "5,0"}}), equal);
    EXPECT_EQ(problem({{"A", "5"}, {" ", "7"}, {"C", "7"}}), incomplete);
    EXPECT_EQ(problem({{"A", "5"}}), count);
    // Eleven equal entries break two rules, and the number of entries is reported first.
    EXPECT_EQ(problem(QList<std::pair<QString, QString>>(11, {"A", "5"})), count);
}
