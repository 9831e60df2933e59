#include "platform/Joined.h"

#include <gmock/gmock.h>

using namespace testing;

TEST(Joined, Text_WrittenByTwo_HoldsWhatEitherWrote)
{
    const struct {
        const char *before, *here, *there, *joined;
    } cases[] = {
        {"a\nb\nc", "A\nb\nc", "a\nb\nC", "A\nb\nC"},                           // in different lines
        {"a\nb\nc", "a\nb\nC", "A\nb\nc", "A\nb\nC"},                           // the other way round
        {"a\nb", "a\nb\nours", "new\na\nb", "new\na\nb\nours"},                 // added at both ends
        {"a", "a\nours", "a\ntheirs", "a\ntheirs\nours"},                       // added at the same place
        {"", "ours", "theirs", "theirs\nours"},                                 // begun by both
        {"a\nb", "a\nours", "a\ntheirs", "a\ntheirs\nours"},                    // the same line
        {"a\nb\nc", "a\nc", "a\ntheirs\nc", "a\ntheirs\nc"},                    // removed here, written anew there
        {"a", "a\nword by word", "a\nword", "a\nword by word"},                 // written on here since it was stored
        {"a\nb\nc\nd", "a\nd", "a\nb\nc\nd\ne", "a\nd\ne"},                     // removed by one alone
        {"x\na\ny", "x\nA\ny", "X\na\nY", "X\nA\nY"},                           // around what was changed here
        {"a\nb\nc", "a\nb\nours\nc", "top\na\nc\nend", "top\na\nours\nc\nend"}, // in several places
        {"Ali", "Ali\nJana", "Ali\nJan", "Ali\nJan\nJana"},                     // another that begins alike
        {"a\nb", "", "a\nb\ntheirs", "theirs"},                                 // all removed here
        // Where nobody knows what both began with, as after an older copy was put back.
        {"", "a\nb\nc\nd\n", "a\nc\n", "a\nb\nc\nd\n"},
        {"", "a\nours\nz", "a\ntheirs\nz", "a\ntheirs\nours\nz"},
        {"", "a\nb", "a\nb\nc", "a\nb\nc"},
        {"", "Ali\nJana", "Ali\nJan", "Ali\nJana"},
        {"", "a\nB\nc\nD", "a\nb\nc\nd", "a\nb\nB\nc\nd\nD"},
    };
    for (const auto& each : cases)
        EXPECT_EQ(joinedText(each.before, each.here, each.there).toStdString(), each.joined)
            << each.here << " and " << each.there;
}

TEST(Joined, Text_LongAndChangedByTwoAtBothEnds_HoldsEachLineOnce)
{
    const auto text = [](const QStringList& first, const QStringList& last) {
        QStringList lines = first;
        for (int i = 0; i < 5000; ++i)
            lines.append(QString::number(i));
        return (lines + last).join(u'\n');
    };
    const QString all =
        joinedText(text({"a", "b"}, {"c", "d"}), text({"A", "b"}, {"c", "D"}), text({"a", "B"}, {"C", "d"}));
    EXPECT_TRUE(all == text({"A", "B"}, {"C", "D"})) << all.count(u'\n') + 1 << " lines";
}

TEST(Joined, List_ChangedByTwo_HoldsWhatEitherAddedOrWrote)
{
    struct Item {
        int id;
        QString text;
        bool operator==(const Item&) const = default;
    };
    const QList<Item> before = {
        {1, "stays"}, {2, "goes here"}, {3, "goes there"}, {4, "goes here, changes there"}, {5, "old"}};
    const QList<Item> here = {{1, "stays"}, {3, "goes there"}, {5, "ours"}, {6, "ours"}};
    const QList<Item> there = {{1, "stays"}, {2, "goes here"}, {4, "theirs"}, {5, "theirs"}, {7, "theirs"}};

    EXPECT_THAT(joinedList(before, here, there, &Item::id),
                ElementsAre(Item{1, "stays"}, Item{4, "theirs"}, Item{5, "ours"}, Item{7, "theirs"}, Item{6, "ours"}));
}
