/*
 * Checks that text is compared, lower-cased, counted and searched as a reader sees it, where
 * working by single code units would go wrong. The last two tests cover the written form of ids
 * and of Qt types in records, which has to read back to the same value.
 */
#include "platform/Text.h"
#include "platform/RecordTypes.h"

#include <gmock/gmock.h>

TEST(Text, SameText_ComposedAndDecomposed_AreOneText)
{
    EXPECT_TRUE(sameText(QStringLiteral("Käse"), QStringLiteral("Ka\u0308se")));
    EXPECT_FALSE(sameText(QStringLiteral("Käse"), QStringLiteral("Kase")));
    // Only different encodings of the same letter are equal; ß is not folded to ss.
    EXPECT_FALSE(sameText(QStringLiteral("ß"), QStringLiteral("ss")));
}

TEST(Text, LowerCased_KnowsAWordsEndAndGrowingLetters)
{
    EXPECT_EQ(lowerCased(QStringLiteral("ΣΟΦΟΣ Ärger STRASSE")), QStringLiteral("σοφος ärger strasse"));
    // One code unit turns into two here, so the result is longer than the input.
    EXPECT_EQ(lowerCased(QStringLiteral("İİ")), QStringLiteral("i\u0307i\u0307"));
    EXPECT_EQ(lowerCased({}), QString());
}

TEST(Text, Characters_AreWhatAPersonCounts)
{
    // Four characters: a letter with a combining mark, a family of three emoji held together by
    // joiners, a flag made of two indicators, and x.
    const QString text = QStringLiteral("a\u0308👨‍👩‍👧🇩🇪x");
    EXPECT_EQ(characterCount(text), 4);
    EXPECT_EQ(firstCharacters(text, 2), QStringLiteral("a\u0308👨‍👩‍👧"));
    EXPECT_EQ(firstCharacters(text, 9), text);
    EXPECT_EQ(firstCharacters(text, 0), QString());
}

TEST(Text, FindsText_PrintedSigns_AreFoundAsTheyAreTyped)
{
    EXPECT_TRUE(findsText(QStringLiteral("Don’t stop the photo\u00ADsynthesis"), QStringLiteral("don't")));
    // The match ignores case and runs across the soft hyphen, which is not visible in print.
    EXPECT_TRUE(findsText(QStringLiteral("Don’t stop the photo\u00ADsynthesis"), QStringLiteral("PHOTOS")));
    EXPECT_TRUE(findsText(QStringLiteral("1914-1918"), QStringLiteral("1914–1918")));
    EXPECT_FALSE(findsText(QStringLiteral("Dont"), QStringLiteral("don't")));
}

TEST(Text, Uuid_IsWrittenUpperCaseWithoutBraces_AndReadInEitherCase)
{
    const QString text = QStringLiteral("0A1B2C3D-0A1B-4C3D-8A1B-0A1B2C3D4E5F");
    EXPECT_EQ(uuidText(uuidFromText(text.toLower())), text);
    EXPECT_TRUE(uuidFromText(u'{' + text + u'}').isNull());
    EXPECT_EQ(newID().version(), QUuid::Random);
    EXPECT_NE(newID(), newID());
}

TEST(RecordTypes, QtTypes_ReadBackAsWritten)
{
    const auto moment = QDateTime(QDate(2026, 12, 31), QTime(13, 0, 0, 250), Qt::UTC);
    // Seconds since the start of 2001 in UTC: 9495 days of 86400 s make 820368000, and 13 hours
    // add 46800.
    EXPECT_EQ(*records::write(moment), "820414800.25");
    EXPECT_EQ(*records::read<QDateTime>("820414800.25"), moment);
    // The elements are sorted, so the output doesn't depend on the set's hash order.
    EXPECT_EQ(*records::write(QSet<int>{3, 1, 2}), "[1,2,3]");
    EXPECT_EQ(*records::write(QPointF(1, 2.5)), "[1,2.5]");
    const std::string address = "\"https://example.org/a%20b?c=d\"";
    EXPECT_EQ(*records::write(*records::read<QUrl>(address)), address);
    EXPECT_FALSE(records::read<QUrl>("\"\""));
    EXPECT_FALSE(records::read<QPointF>("[1]"));
    EXPECT_FALSE(records::read<QUuid>("\"abc\""));
}
