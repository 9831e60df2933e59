/*
 * Checks the arithmetic that keeps tiles apart on a board. WidgetGrid arranges whole lists, while
 * WidgetMove finds where a dragged or resized tile goes and how the others make way. Layouts are
 * kept in 12 columns; boards of 6 or 3 columns show a reflowed version, and a move made there is
 * carried back into the 12. Most tests are tables of layouts written as "id x y width height", and
 * the last one chains random moves to look for overlaps.
 */
#include "support/TilesText.h"
#include "widgets/WidgetMove.h"

#include <gmock/gmock.h>

#include <random>

using namespace testing;

namespace {

WidgetTile tile(const char* text) { return tilesOf(text).first(); }

// Holds when each tile lies within 12 columns and no two overlap. Tiles with the same id count as
// one and are not compared, and a lost tile goes unnoticed, so the number of tiles needs a check
// of its own.
MATCHER(IsInOrder, "")
{
    return std::none_of(arg.begin(), arg.end(), [&](const WidgetTile& a) {
        return a.x < 0 || a.y < 0 || a.right() > 12 || std::any_of(arg.begin(), arg.end(), [&](const WidgetTile& b) {
                   return a.id != b.id && a.overlaps(b);
               });
    });
}

} // namespace

TEST(WidgetGrid, Pack_BringsTilesIntoTheGridAndApart)
{
    // Of two tiles with one id the first stays. Sizes are kept to at least 3 columns and at most 9
    // rows, and column 11 becomes 8 so that 4 columns fit into 12. In the last case "a" overlaps
    // both others and goes below "b", to row 0 + 4, while the list keeps its order.
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"a 0 0 4 4, a 4 0 4 4", "a 0 0 4 4"},
        {"a 0 0 1 20", "a 0 0 3 9"},
        {"a 11 0 4 4", "a 8 0 4 4"},
        {"a 0 -5 4 4", "a 0 0 4 4"},
        {"a 0 100 4 4", "a 0 36 4 4"},
        {"a 0 0 6 4, b 0 0 6 4", "a 0 0 6 4, b 0 4 6 4"},
        {"a 0 2 6 4, b 3 0 6 4, c 0 0 3 3", "a 0 4 6 4, b 3 0 6 4, c 0 0 3 3"},
    };
    for (const auto& [given, packed] : cases)
        EXPECT_EQ(textOf(WidgetGrid::pack(tilesOf(given), 12)), packed) << given;
    // The named tile keeps its place, so "a" gives way although it comes first in the list.
    EXPECT_EQ(textOf(WidgetGrid::pack(tilesOf("a 0 0 6 4, b 0 0 6 4"), 12, "b")), "a 0 4 6 4, b 0 0 6 4");
}

TEST(WidgetGrid, Compact_PullsEveryTileUp_AlsoOverOthersIntoAHole)
{
    // In the last case "c" passes "b", which fills the whole width, and lands in the hole to the
    // right of "a".
    const std::pair<const char*, const char*> cases[] = {
        {"a 0 10 6 4, b 6 2 6 4", "a 0 0 6 4, b 6 0 6 4"},
        {"a 0 0 12 4, b 3 9 3 3", "a 0 0 12 4, b 3 4 3 3"},
        {"a 0 0 6 4, b 0 4 12 4, c 6 8 6 4", "a 0 0 6 4, b 0 4 12 4, c 6 0 6 4"},
    };
    for (const auto& [given, compact] : cases)
        EXPECT_EQ(textOf(WidgetGrid::compact(tilesOf(given))), compact) << given;
}

TEST(WidgetGrid, Append_TakesTheFirstFreePlace)
{
    EXPECT_EQ(textOf(WidgetGrid::append(tile("a 5 5 4 4"), {})), "a 0 0 4 4");
    EXPECT_EQ(textOf(WidgetGrid::append(tile("b 0 0 4 4"), tilesOf("a 0 0 12 6"))), "a 0 0 12 6, b 0 6 4 4");
    // The hole beside "a" comes before the space below "b". The position that the new tile brings
    // along doesn't matter.
    EXPECT_EQ(textOf(WidgetGrid::append(tile("c 0 0 4 4"), tilesOf("a 0 0 6 4, b 0 4 12 4"))),
              "a 0 0 6 4, b 0 4 12 4, c 6 0 4 4");
    EXPECT_EQ(textOf(WidgetGrid::append(tile("a 0 0 4 4"), tilesOf("a 3 0 6 4"))), "a 3 0 6 4");
    // Read by row, then column, the order is a, c, b. Placed anew, "c" fits beside "a" at column
    // 6; only 2 columns are left there, so "b" starts row 4.
    EXPECT_EQ(textOf(WidgetGrid::tidied(tilesOf("b 4 4 4 4, a 0 0 6 4, c 0 4 4 4"))), "a 0 0 6 4, c 6 0 4 4, b 0 4 4 4")
        << "in the order in which they are read";
}

TEST(WidgetGrid, Reflow_LaysTilesOutForNarrowBoards)
{
    const auto tiles = tilesOf("b 4 0 4 4, a 0 0 4 5, c 0 5 12 3, d 0 8 7 3");
    EXPECT_EQ(textOf(WidgetGrid::reflow(tiles, 12)), textOf(WidgetGrid::compact(tiles)));
    // On 6 columns a tile takes half the board or all of it: 4 wide becomes 3, while 7 and 12
    // become 6. On 3 columns they stand in one pile, at 0, 5, 5 + 4 = 9 and 9 + 3 = 12.
    EXPECT_EQ(textOf(WidgetGrid::reflow(tiles, 6)), "a 0 0 3 5, b 3 0 3 4, c 0 5 6 3, d 0 8 6 3");
    EXPECT_EQ(textOf(WidgetGrid::reflow(tiles, 3)), "a 0 0 3 5, b 0 5 3 4, c 0 9 3 3, d 0 12 3 3");
}

TEST(WidgetMove, Project_LetsOthersMakeWay)
{
    // The moved tile is measured in the given columns, the lists before and after in the 12 that
    // are stored.
    struct Case {
        int columns;
        const char *moved, *tiles, *projected;
    };
    const char* const stack = "a 0 0 6 4, b 0 4 6 4, c 0 8 6 4";
    const char* const pair = "a 0 0 4 4, b 4 0 4 4, c 0 4 12 4";
    // An unknown tile changes nothing. On 6 columns a tile left at 3 wide keeps its stored 4, but
    // one pulled to 6 is stored as 12, and "c" made narrower goes from 12 to 6. On 3 columns a
    // move just changes the order, and the stored widths stay.
    const Case cases[] = {
        {12, "x 0 0 6 4", stack, stack},
        {12, "b 0 0 6 4", stack, "a 0 4 6 4, b 0 0 6 4, c 0 8 6 4"},
        {12, "a 0 10 6 4", stack, "a 0 8 6 4, b 0 0 6 4, c 0 4 6 4"},
        {12, "a 0 5 6 4", stack, "a 0 4 6 4, b 0 0 6 4, c 0 8 6 4"},
        {12, "b 0 0 4 4", "a 0 0 4 4, b 4 0 4 4", "a 0 4 4 4, b 0 0 4 4"},
        {6, "a 0 0 3 6", pair, "a 0 0 4 6, b 4 0 4 4, c 0 6 12 4"},
        {6, "a 0 0 6 4", pair, "a 0 0 12 4, b 0 4 4 4, c 0 8 12 4"},
        {6, "c 0 4 3 4", pair, "a 0 0 4 4, b 4 0 4 4, c 0 4 6 4"},
        {6, "a 3 0 3 4", pair, "b 0 0 4 4, a 4 0 4 4, c 0 4 12 4"},
        {3, "c 0 0 3 4", pair, "c 0 0 12 4, a 0 4 4 4, b 4 4 4 4"},
        {3, "a 0 20 3 4", pair, "b 0 0 4 4, c 0 4 12 4, a 0 8 4 4"},
    };
    for (const Case& each : cases)
        EXPECT_EQ(textOf(WidgetMove::project(tile(each.moved), tilesOf(each.tiles), each.columns)), each.projected)
            << each.moved << " of " << each.tiles << " on " << each.columns;
}

TEST(WidgetMove, Targets_StayOnTheBoard)
{
    const WidgetTile widget = tile("a 3 4 3 4");
    EXPECT_EQ(textOf({WidgetMove::dragged(widget, -9, -9, 12)}), "a 0 0 3 4");
    // The column stops at 12 - 3 = 9, but downwards there is no such limit: 4 + 40 = 44.
    EXPECT_EQ(textOf({WidgetMove::dragged(widget, 40, 40, 12)}), "a 9 44 3 4");
    EXPECT_EQ(textOf({WidgetMove::resized(widget, 40, 40, 12)}), "a 3 4 9 9");
    EXPECT_EQ(textOf({WidgetMove::resized(widget, -9, -9, 12)}), "a 3 4 3 3");
    // On 6 columns a step is half the board, so from column 3 there is nothing further right and
    // left leads to 0. On 12 columns it is a single column.
    EXPECT_EQ(WidgetMove::horizontalTarget(widget, 1, 6).x, 3);
    EXPECT_EQ(WidgetMove::horizontalTarget(widget, -1, 6).x, 0);
    EXPECT_EQ(WidgetMove::horizontalTarget(widget, 1, 12).x, 4);

    // The widget covers columns 3 to 5. Above it "c" ends at row 4 and below it "e" starts at row
    // 8, so their rows are the targets; "d" begins at column 6 and doesn't count.
    const auto shown = tilesOf("a 3 4 3 4, b 0 0 12 2, c 0 2 6 2, d 6 3 6 8, e 0 8 4 4, f 0 12 12 3");
    EXPECT_EQ(WidgetMove::verticalTarget(widget, -1, shown).y, 2);
    EXPECT_EQ(WidgetMove::verticalTarget(widget, 1, shown).y, 8);
    EXPECT_EQ(WidgetMove::verticalTarget(shown.last(), 1, shown).y, 12) << "nothing is below";
}

TEST(WidgetMove, AnyMoves_KeepAllTilesApartAndOnTheBoard)
{
    // The fixed seed repeats the same moves in each run, so a failure can be looked at again.
    std::mt19937 chance(7);
    const auto any = [&](int from, int to) { return std::uniform_int_distribution(from, to)(chance); };
    for (const int columns : {12, 6, 3}) {
        QList<WidgetTile> tiles;
        for (int i = 0; i < 19; ++i)
            tiles = WidgetGrid::append({QString::number(i), 0, 0, any(3, 12), any(3, 9)}, tiles);
        for (int step = 0; step < 300; ++step) {
            // The target is worked out on the board as shown, but project() gets the stored tiles.
            // Each result is the start of the next step, so small faults add up until they show.
            const QList<WidgetTile> shown = WidgetGrid::reflow(tiles, columns);
            const WidgetTile& widget = shown[any(0, 18)];
            const auto target = any(0, 1) ? WidgetMove::dragged : WidgetMove::resized;
            tiles = WidgetGrid::compact(
                WidgetMove::project(target(widget, any(-12, 12), any(-20, 20), columns), tiles, columns));
            // Comes before the matcher, which can't see a missing tile; the next step also picks
            // an index up to 18.
            ASSERT_EQ(tiles.size(), 19);
            ASSERT_THAT(tiles, IsInOrder()) << textOf(tiles);
        }
    }
}
