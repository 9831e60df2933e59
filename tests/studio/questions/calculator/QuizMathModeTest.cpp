/*
 * Checks how a prompt is calculated, how a solution becomes a code of digits and which codes are
 * valid. Input that is ambiguous, too long or not a calculation has to give no value instead of a
 * guess.
 */
#include "questions/calculator/QuizMathMode.h"

#include <gmock/gmock.h>

TEST(QuizMathMode, Calculate_PromptWithACalculation_GivesItsValue)
{
    EXPECT_EQ(calculate("12 × 7 = ?"), 84);
    EXPECT_EQ(calculate("3,5 + 1"), 4.5);
    // Read as 1200 + 2000000.5 − 2.5: a point before three digits groups thousands, the one in 2.5
    // starts a fraction.
    EXPECT_EQ(calculate("1.200 + 2.000.000,5 − 2.5"), 2001198) << "points between thousands are none of a fraction";
    EXPECT_EQ(calculate("1'000 + 5 = ?"), 1005);
    EXPECT_EQ(calculate("1’200.50 × 2"), 2401);
    EXPECT_EQ(calculate("12 000 : 4"), 3000);
    EXPECT_EQ(calculate("1 125/250 + 1"), std::nullopt) << "it may be one and a half";
    EXPECT_EQ(calculate("5'30 + 1"), std::nullopt) << "minutes";
    EXPECT_EQ(calculate("1/2 : 3/4"), 1 / 2.0 / (3 / 4.0)) << "a slash is the bar of a fraction";
    EXPECT_EQ(calculate("84"), std::nullopt);
    EXPECT_EQ(calculate("1/0"), std::nullopt);
    // Three characters and 509 spaces make 512, the longest prompt taken; one more space is
    // refused.
    EXPECT_EQ(calculate("1+1" + QString(509, u' ')), 2);
    EXPECT_EQ(calculate("1+1" + QString(510, u' ')), std::nullopt);
}

TEST(QuizMathMode, SolutionCode_WholeNumber_AsItsDigits)
{
    EXPECT_EQ(solutionCode({}, " 12,0"), "12");
    EXPECT_EQ(solutionCode({}, "0042"), "42");
    EXPECT_EQ(solutionCode({}, "6/2"), "3");
    EXPECT_EQ(solutionCode({}, "7/2"), std::nullopt);
    EXPECT_EQ(solutionCode({}, "12,5"), std::nullopt);
    EXPECT_EQ(solutionCode({}, ""), std::nullopt);
    // A given number wins over the text, and 12.5 below does not fall back to "99" either.
    EXPECT_EQ(solutionCode(3, "99"), "3");
    EXPECT_EQ(solutionCode(12.5, "99"), std::nullopt);
    EXPECT_EQ(solutionCode(-1, ""), std::nullopt);
    EXPECT_EQ(solutionCode(999999999999, ""), "999999999999");
    EXPECT_EQ(solutionCode(1e12, ""), std::nullopt);
}

TEST(QuizMathMode, ValidCode_OneToTwelveDigits)
{
    for (const char* code : {"000", "7", "123456789012"})
        EXPECT_TRUE(validCode(code)) << code;
    // The last entry is a digit outside ASCII, which does not count as one here.
    for (const char* code : {"", "1234567890123", "12a", " 12", "-1", "٣"})
        EXPECT_FALSE(validCode(QString::fromUtf8(code))) << code;
}
