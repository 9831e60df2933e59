/*
 * Checks how days and times are put into German words, read from typed text and moved by minutes,
 * above all on the day that summer time begins.
 */
#include "platform/Days.h"
#include "support/ClocksOf.h"

#include <gtest/gtest.h>

TEST(Days, AreNamedAsAGermanReaderDoes)
{
    const QDate today(2026, 3, 15);
    // The cases sit on both sides of each change of unit. 16 February is 27 days back, which makes
    // 3 full weeks, while 15 February is a calendar month back. 16 March 2025 is one day short of
    // a year and so gives 11 months. A day still to come gets its date.
    const std::pair<QDate, QString> cases[] = {
        {today, "heute"},
        {{2026, 3, 14}, "gestern"},
        {{2026, 3, 13}, "vorgestern"},
        {{2026, 3, 9}, "vor 6 Tagen"},
        {{2026, 3, 8}, "vor einer Woche"},
        {{2026, 2, 16}, "vor 3 Wochen"},
        {{2026, 2, 15}, "vor einem Monat"},
        {{2025, 3, 16}, "vor 11 Monaten"},
        {{2025, 3, 15}, "vor einem Jahr"},
        {{2024, 3, 15}, "vor 2 Jahren"},
        {{2026, 3, 16}, "16. März 2026"},
    };
    for (const auto& [day, text] : cases)
        EXPECT_EQ(sinceText(day, today), text);
    EXPECT_EQ(dayText({2026, 2, 12}), "12. Feb. 2026");
}

TEST(Days, Times_AsPeopleTypeThem_AreUnderstood)
{
    // Without a separator the last two digits are the minutes, so 930 is 9:30. An empty QTime
    // means not understood, which differs from midnight, the result for 0.
    const std::pair<const char*, QTime> cases[] = {
        {"9", {9, 0}},      {"930", {9, 30}}, {"0930", {9, 30}}, {" 9:30 ", {9, 30}}, {"21.15 Uhr", {21, 15}},
        {"12 05", {12, 5}}, {"0", {0, 0}},    {"24", {}},        {"12:60", {}},       {"9:3", {}},
        {"12345", {}},      {"", {}},         {"früh", {}},
    };
    for (const auto& [typed, time] : cases)
        EXPECT_EQ(timeFromText(QString::fromUtf8(typed)), time) << typed;
    EXPECT_EQ(momentText(QDateTime(QDate(2026, 2, 12), QTime(9, 5))), "12. Feb. 2026, 09:05");
}

TEST(Days, Times_OnTheDayThatSummerTimeBegins_AreMoments)
{
    const ClocksOf berlin("Europe/Berlin");

    // Berlin's clocks go from 2:00 straight to 3:00 on this day, so 2:30 doesn't exist and becomes
    // 3:30.
    const QDate day(2027, 3, 28);
    EXPECT_EQ(momentText(momentAt(day, {2, 30})), "28. März 2027, 03:30");
    EXPECT_EQ(momentText(momentAt(day, {1, 30})), "28. März 2027, 01:30");
    // Minutes count as time that really passes: 60 after 1:30 it is 3:30. At either end of the day
    // the time wraps around and the date stays, so 23:55 and 5 more give 0:00 of the same day.
    const std::tuple<QTime, int, QTime> cases[] = {
        {{1, 55}, 5, {3, 0}},    {{3, 0}, -5, {1, 55}}, {{1, 30}, 60, {3, 30}},
        {{3, 30}, -60, {1, 30}}, {{23, 55}, 5, {0, 0}}, {{0, 0}, -5, {23, 55}},
    };
    for (const auto& [from, minutes, to] : cases)
        EXPECT_EQ(turnedMoment(momentAt(day, from), minutes), QDateTime(day, to)) << from.hour() << ':' << minutes;
    const QDateTime later = QDateTime(day.addDays(-1), {2, 30}).addDays(1); // as the calendar counts
    EXPECT_TRUE(later.isValid() && later.date() == day) << later.toString().toStdString();
}
