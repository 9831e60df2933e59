/*
 * Tests which dashboard tiles are kept and where they stand. A helper hands the wished tiles to
 * bre_dashboard_layout, which rewrites them in place, and the tests compare the result as id,
 * width, row and span. A row has room for 6.
 */
#include "SceneCore/brindor_scene.h"

#include <algorithm>
#include <gtest/gtest.h>
#include <ostream>
#include <vector>

// Prints numbers, since the fields are bytes and would come out as characters. It stands beside
// the global type, outside the unnamed namespace, where GoogleTest's lookup finds it.
void PrintTo(const BREDashboardTile& tile, std::ostream* out)
{
    *out << '{' << int(tile.id) << ", " << int(tile.width) << ", " << int(tile.row) << ", " << int(tile.span) << '}';
}

bool operator==(const BREDashboardTile& a, const BREDashboardTile& b)
{
    return a.id == b.id && a.width == b.width && a.row == b.row && a.span == b.span;
}

namespace {

using Tiles = std::vector<BREDashboardTile>;

struct Page {
    std::uint32_t kind = 0;
    bool analytics = false;
    bool single = false;
    bool narrow = false;
};

// Makes room for 8 tiles, as the function may write more than it was given: an empty wish can give
// three default tiles.
Tiles layout(const Page& page, Tiles tiles)
{
    const std::size_t count = tiles.size();
    tiles.resize(8);
    tiles.resize(bre_dashboard_layout(page.kind, page.analytics, page.single, page.narrow, tiles.data(), count));
    return tiles;
}

TEST(DashboardLayout, ChosenTiles_StandInRows)
{
    // The second tile 6 is a duplicate and goes. Width 5 becomes 6, which no longer fits beside 3
    // and opens row 1.
    EXPECT_EQ(layout({}, {{6, 3}, {6, 4}, {7, 5}}), (Tiles{{6, 3, 0, 3}, {7, 6, 1, 6}}));
    EXPECT_EQ(layout({.kind = 1}, {{1, 2}, {4, 4}, {5, 3}, {8, 2}}),
              (Tiles{{1, 2, 0, 2}, {4, 4, 0, 4}, {5, 3, 1, 3}, {8, 2, 1, 2}}));
    // On a narrow page each tile fills a row but keeps its own width.
    EXPECT_EQ(layout({.narrow = true}, {{1, 2}, {2, 3}}), (Tiles{{1, 2, 0, 6}, {2, 3, 1, 6}}));
    EXPECT_EQ(layout({.analytics = true}, {{1, 2}, {7, 2}, {0, 2}, {9, 2}}), (Tiles{{7, 2, 0, 2}}));
}

TEST(DashboardLayout, NothingLeft_GivesTheDefaultTiles)
{
    // Tile 4 has no place on this kind of page, so nothing is left and the defaults step in.
    EXPECT_EQ(layout({}, {{4, 3}}), (Tiles{{1, 6, 0, 6}, {2, 6, 1, 6}}));
    EXPECT_EQ(layout({.single = true}, {}), (Tiles{{1, 6, 0, 6}, {2, 2, 1, 2}, {3, 4, 1, 4}}));
    EXPECT_EQ(layout({.kind = 2}, {}), (Tiles{{4, 3, 0, 3}, {5, 3, 0, 3}, {2, 6, 1, 6}}));
    EXPECT_EQ(layout({.kind = 3}, {}), (Tiles{{5, 3, 0, 3}, {4, 3, 0, 3}, {2, 6, 1, 6}}));
    EXPECT_EQ(layout({.kind = 3, .analytics = true}, {}), (Tiles{{6, 3, 0, 3}, {7, 3, 0, 3}, {8, 6, 1, 6}}));
}

TEST(DashboardLayout, BadInput_GivesNoTiles)
{
    Tiles tiles(9, {1, 2});
    EXPECT_EQ(bre_dashboard_layout(4, false, false, false, tiles.data(), 1), 0);
    EXPECT_EQ(bre_dashboard_layout(0, false, false, false, tiles.data(), 9), 0);
    EXPECT_EQ(bre_dashboard_layout(0, false, false, false, nullptr, 0), 0);
    // Refused calls must not touch the array.
    EXPECT_EQ(std::ranges::count(tiles, BREDashboardTile{1, 2}), 9);
}

} // namespace
