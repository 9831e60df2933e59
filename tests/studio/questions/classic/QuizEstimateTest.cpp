/*
 * Checks how typed numbers are read, how bounds are displayed and which guesses an estimate
 * accepts. QuizEstimate takes its tolerance in percent of the value, AbsoluteEstimate in steps of
 * its unit. The two directions depend on each other: a bound that is displayed has to read back as
 * the same number, or a player who types the shown limit could be refused.
 */
#include "questions/classic/QuizEstimate.h"
#include "questions/classic/AbsoluteEstimate.h"

#include <gmock/gmock.h>

TEST(QuizEstimate, Number_AsPeopleTypeIt_IsReadOrRefusedWhole)
{
    // Point and comma both begin a fraction, so "1.000" is 1 and not a thousand. A mixed number
    // carries its sign over both parts: "-1 1/4" is -1.25. No value means refused, also for a
    // number too large for a double, such as "1e999".
    const std::pair<const char*, std::optional<double>> cases[] = {
        {" 12,5 \n", 12.5}, {"1e3", 1000},  {"-3", -3},      {"+5", 5},          {",5", 0.5},    {"1.000", 1},
        {"1.000,5", {}},    {"0x1A", {}},   {"1e5x", {}},    {"inf", {}},        {"nan", {}},    {"", {}},
        {"+", {}},          {"+-5", {}},    {"1/2", 0.5},    {" -3 / 4", -0.75}, {"1 1/2", 1.5}, {"-1 1/4", -1.25},
        {"1/0", {}},        {"0/0", {}},    {"1 000/3", {}}, {"1 250/3", {}},    {"1/2/3", {}},  {"1/", {}},
        {"1/3+1/6", {}},    {"x/2", {}},    {"1 000", {}},   {"1e999", {}},      {"٣", {}},      {"--5", {}},
        {"5 €", {}},        {"12,5,0", {}},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(QuizEstimate::number(QString::fromUtf8(text)), expected) << text;
}

TEST(QuizEstimate, DisplayedBound_AnyNumber_IsPlainGermanAndReadsBackExactly)
{
    const std::pair<double, const char*> cases[] = {
        {1234.5, "1234,5"}, {0.1, "0,1"},      {0.1 + 0.2, "0,30000000000000004"},
        {-45, "-45"},       {1e7, "10000000"}, {0, "0"}};
    for (const auto& [value, expected] : cases)
        EXPECT_EQ(QuizEstimate::displayedBound(value).toStdString(), expected);
    // The extremes of a double, from the smallest to the largest, have to survive the way through
    // text without losing a bit.
    for (const double value : {1e23, 1e-9, 5e-324, 1.7976931348623157e308, 1 / 3.0})
        EXPECT_EQ(QuizEstimate::number(QuizEstimate::displayedBound(value)), value);
}

TEST(QuizEstimate, Guess_WithinTheTolerance_IsAcceptedByAValidEstimateOnly)
{
    const auto estimate = [](const char* value, qint64 tolerance, QuizUnit unit = QuizUnit::kilometers) {
        return QuizEstimate{.value = value, .unit = unit, .tolerance = tolerance};
    };
    constexpr bool distance = true;
    EXPECT_TRUE(estimate("100", 10).accepts("90"));
    EXPECT_TRUE(estimate("100", 10).accepts("110"));
    EXPECT_FALSE(estimate("100", 10).accepts("89,9"));
    EXPECT_FALSE(estimate("100", 10).accepts("etwa 100"));
    // A tolerance outside 0 to 100 makes the estimate invalid, so even the exact value is refused.
    EXPECT_FALSE(estimate("100", 101).accepts("100"));
    EXPECT_FALSE(estimate("100", -1).accepts("100"));
    // The tolerance is taken from the size of the value: 10 % of -50 allows -55 to -45.
    EXPECT_TRUE(estimate("-50", 10).accepts("-55"));
    // As a distance, a negative value is invalid even if it is met exactly.
    EXPECT_FALSE(estimate("-50", 10).accepts("-50", distance));
    EXPECT_FALSE(estimate("0,5", 100).accepts("-0,1", distance));
    EXPECT_TRUE(estimate("100", 10).accepts("100", distance));
    EXPECT_FALSE(estimate("100", 10, QuizUnit::count).accepts("100", distance));
}

TEST(QuizEstimate, Guess_AtTheEndsOfTheRangeThatIsShown_IsAccepted)
{
    // Tries 40 values from 0.1 to 4.0 with 101 tolerances each, because tenths have no exact
    // binary form and rounding could push an end just outside its own range.
    for (int target = 1; target <= 40; ++target)
        for (qint64 tolerance = 0; tolerance <= 100; ++tolerance) {
            const QuizEstimate estimate{.value = QuizEstimate::displayedBound(target / 10.0), .tolerance = tolerance};
            const auto range = QuizEstimate::accepted(target / 10.0, tolerance);
            for (const double end : {range.lower, range.upper})
                EXPECT_TRUE(estimate.accepts(QuizEstimate::displayedBound(end)))
                    << target / 10.0 << " ± " << tolerance << " %: " << end;
            // Whatever slack allows for rounding has to stay below 1e-12.
            EXPECT_FALSE(estimate.accepts(QuizEstimate::displayedBound(range.upper + 1e-12)));
            EXPECT_FALSE(estimate.accepts(QuizEstimate::displayedBound(range.lower - 1e-12)));
        }
}

TEST(AbsoluteEstimate, Guess_OutsideItsUnitOrTolerance_IsRefused)
{
    using Unit = AbsoluteEstimate::Unit;
    // A tolerance of 25 for a score means 0.25, so 7 reaches 7.25 but not 7.26. The unit also
    // limits the guess: 1750 is within 100 of 1800 and 11 within 9 of 10, yet both are refused, as
    // is a runtime of 0 minutes.
    const struct {
        AbsoluteEstimate estimate;
        bool valid;
        QStringList accepted, refused;
    } cases[] = {
        {{Unit::year, "1999", 2}, true, {"1997", "2001", "1999.0"}, {"1996", "2002", "1999,5", "", "x"}},
        {{Unit::year, "2100", 0}, true, {"2100"}, {"2101"}},
        {{Unit::year, "2101", 0}, false, {}, {"2101"}},
        {{Unit::year, "1800", 100}, true, {"1900"}, {"1750"}},
        {{Unit::year, "1999", 101}, false, {}, {"1999"}},
        {{Unit::score, "7", 25}, true, {"7,25", "6.75"}, {"7,26"}},
        {{Unit::score, "10", 900}, true, {"1"}, {"11", "0,5"}},
        {{Unit::score, "7", 901}, false, {}, {"7"}},
        {{Unit::minutes, "0", 5}, false, {}, {"1"}},
        {{Unit::minutes, "0,5", 1}, true, {"1,5"}, {"0", "-0,5"}},
    };
    for (const auto& [estimate, valid, accepted, refused] : cases) {
        EXPECT_EQ(estimate.valid(), valid) << estimate.value.toStdString();
        for (const QString& guess : accepted)
            EXPECT_TRUE(estimate.accepts(guess)) << estimate.value.toStdString() << " " << guess.toStdString();
        // "1999,5" is within two years of 1999 but is no whole year, whereas "1999.0" is one.
        for (const QString& guess : refused)
            EXPECT_FALSE(estimate.accepts(guess)) << estimate.value.toStdString() << " " << guess.toStdString();
    }
}
