/*
 * Plays key sequences on a calculator and compares the history and expression it is left with.
 * Most sequences sit in one table, each run on a fresh calculator and flattened to a single text.
 * The other two tests keep one calculator through hundreds of results, and start one from a
 * finished result to edit it.
 */
#include "questions/calculator/QuizCalculator.h"

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

/// What it shows after these keys: "history|expression".
QString shown(const QStringList& keys)
{
    QuizCalculator calculator;
    for (const QString& key : keys)
        calculator.press(key);
    // A failed calculation shows "!" in place of its history, so "7 ÷ 0 =" reads "!|7÷0" with the
    // expression still there to correct.
    return (calculator.invalid ? u"!"_s : calculator.history) + u'|' + calculator.expression;
}

} // namespace

TEST(QuizCalculator, Press_Keys_CalculatesLikeAPocketCalculator)
{
    // Keys are parted at single spaces, so "1 2" is two presses and "100" is one. An untouched
    // result goes on with more digits than it shows: 1 ÷ 3, then × 3, gives 1, while the same
    // sixteen threes typed by hand give 0,9999999999999999.
    const std::pair<const char*, const char*> cases[] = {
        {"1 2 × 7 =", "12×7 =|84"},
        {"1 2 × 7 = =", "12×7 =|84"},
        {"1 2 × 7 = 5", "|5"},
        {"1 2 × 7 = + 1 =", "84+1 =|85"},
        {"7 ÷ 0 =", "!|7÷0"},
        {"7 ÷ 0 = ⌫ 2 =", "7÷2 =|3,5"},
        {"4 2 =", "42 =|42"},
        {"3 , 5 + 1 =", "3,5+1 =|4,5"},
        {"1.200 =", "1.200 =|1200"},
        {"1.200 × 2 =", "1.200×2 =|2400"},
        {"0 , 3 − 0 , 2 =", "0,3−0,2 =|0,1"},
        {"3 − 5 = × 2 =", "-2×2 =|-4"},
        {"− 5 =", "−5 =|-5"},
        {"1 ÷ 3 = × 3 =", "0,3333333333333333×3 =|1"},
        {"1 ÷ 3 = ⌫ × 3 =", "0,333333333333333×3 =|0,999999999999999"},
        {"1 ÷ 3 = + 1 ⌫ 2 ÷ 3 = =", "0,3333333333333333+2÷3 =|1"},
        {"1 ÷ 8 = + ⌫ 5 × 2 =", "0,1255×2 =|0,251"},
        {"1 ÷ 3 = C 0 , 3 3 3 3 3 3 3 3 3 3 3 3 3 3 3 3 × 3 =", "0,3333333333333333×3 =|0,9999999999999999"},
        {"1 2 C", "|"},
        {"⌫", "|"},
        {"=", "!|"},
        {"( 2 + 3 ) × 4 =", "(2+3)×4 =|20"},
        {"100 ÷ 10 / 2 =", "100÷10/2 =|5"},
        {"1/2 ÷ 1/2 =", "1/2÷1/2 =|0,25"},
        {"1’200.50 × 2 =", "1’200.50×2 =|2401"},
    };
    for (const auto& [keys, expected] : cases)
        EXPECT_EQ(shown(QString::fromUtf8(keys).split(u' ')), QString::fromUtf8(expected)) << keys;
}

TEST(QuizCalculator, Press_OperatorsForHours_GoesOnFromRoundedResults)
{
    QuizCalculator calculator;
    calculator.press("1");
    // Each round turns x into x ÷ 7,3 + 1, which settles at 7,3 ÷ 6,3 = 1,158730…
    for (int i = 0; i < 300; ++i)
        for (const QString& key : {u"÷"_s, u"7,3"_s, u"="_s, u"+"_s, u"1"_s, u"="_s})
            calculator.press(key);
    EXPECT_FALSE(calculator.invalid);
    EXPECT_TRUE(calculator.expression.startsWith(u"1,158730158730")) << calculator.expression.toStdString();
}

TEST(QuizCalculator, Edit_AfterAResult_BeginsAnewAndKeepsWhatFits)
{
    QuizCalculator calculator{u"84"_s, u"12×7 ="_s, false};
    EXPECT_EQ(calculator.result(), "84");
    // The 600 digits are cut to 512, and the old result goes with the edit.
    calculator.edit(QString(600, u'1'));
    EXPECT_EQ(calculator.expression.size(), 512);
    EXPECT_EQ(calculator.result(), "");
}
