#include "platform/Days.h"

#include <gtest/gtest.h>

TEST(Days, AreNamedAsAGermanReaderDoes)
{
    const QDate today(2026, 3, 15);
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
