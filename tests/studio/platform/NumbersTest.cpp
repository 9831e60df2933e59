/*
 * Checks how numbers are written for German readers, with points between groups and a comma before
 * decimals, how plain numbers survive being written and read back, and how typed numbers lose
 * their groups before they are read.
 */
#include "platform/Numbers.h"

#include <gmock/gmock.h>

TEST(Numbers, NumberText_IsWrittenForGermanReaders)
{
    EXPECT_EQ(numberText(12345.678, 2), QStringLiteral("12.345,68"));
    EXPECT_EQ(numberText(12345.5, 8, 0, Grouping::none), QStringLiteral("12345,5"));
    // The second number is the most decimals, the third the fewest: 8 keeps one zero, while 100
    // with up to three decimals gets none.
    EXPECT_EQ(numberText(8, 1, 1), QStringLiteral("8,0"));
    EXPECT_EQ(numberText(100, 3), QStringLiteral("100"));
    // Zeros at the end may go only after a comma, or 100 would become 1.
    EXPECT_EQ(numberText(100, 0), QStringLiteral("100"));
    // Rounds to zero, which mustn't keep its minus.
    EXPECT_EQ(numberText(-0.04, 1), QStringLiteral("0"));
    EXPECT_EQ(countText(1234567), QStringLiteral("1.234.567"));
}

TEST(Numbers, PlainNumber_ReadsBackTheSame)
{
    // Compared exactly: a third comes back the same only if enough digits are written.
    for (const double value : {0.1, -2.5, 1e300, 1 / 3.0, 3.0})
        EXPECT_EQ(readNumber(plainNumber(value)), value);
}

TEST(Numbers, ReadNumber_TakesWholeFiniteNumbersOnly)
{
    EXPECT_EQ(readNumber(u"+3.5"), 3.5);
    // A comma, a space at the end, a second sign, a value too large for a double and digits of
    // other scripts are all refused, rather than read as far as they go.
    for (const char16_t* text : {u"", u"+", u"+-3", u"3,5", u"3.5 ", u"0x10", u"inf", u"nan", u"1e999", u"٣"})
        EXPECT_FALSE(readNumber(text)) << QString::fromUtf16(text).toStdString();
}

TEST(Numbers, WithoutGroups_AreThoseOfGermanWriters)
{
    // A point parts groups only before three digits, and not after a lone 0: 1.200 becomes 1200,
    // while 1.5 and 0.125 stay. Where an apostrophe parts the groups, a point begins the decimals
    // and turns into a comma: 1’200.50 becomes 1200,50. Text that doesn't fit as a whole, such as
    // 5'30, keeps its marks.
    const std::pair<const char*, const char*> cases[] = {{"1.200", "1200"},
                                                         {"3.712.500,5", "3712500,5"},
                                                         {"3712.500", "3712500"},
                                                         {"12\u202f000", "12000"},
                                                         {"-1 200", "-1200"},
                                                         {"1.5", "1.5"},
                                                         {"0.125", "0.125"},
                                                         {"1.2000", "1.2000"},
                                                         {"1,234.5", "1,234.5"},
                                                         {" 1.200\t\n", "1200"},
                                                         {"−1.200", "-1200"},
                                                         {"1'000", "1000"},
                                                         {"1’200.50", "1200,50"},
                                                         {"12'345’678", "12345678"},
                                                         {"-1'200.500", "-1200,500"},
                                                         {"5'30", "5'30"},
                                                         {"6'", "6'"},
                                                         {"1'0000", "1'0000"},
                                                         {"1234'000", "1234'000"},
                                                         {"ca. 1'000", "ca. 1'000"},
                                                         {"1’000’", "1’000’"}};
    for (const auto& [written, meant] : cases)
        EXPECT_EQ(withoutGroups(QString::fromUtf8(written)).toStdString(), meant);
}
