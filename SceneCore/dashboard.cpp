/*
 * Lays out the tiles of a dashboard in rows of six columns. The chosen tiles are filtered by what
 * the kind of dashboard offers, defaults step in when none is left, and the result is then placed
 * row by row and written over the input.
 */
#include "SceneCore/brindor_scene.h"

#include <algorithm>
#include <cstdint>
#include <span>
#include <vector>

namespace {

constexpr std::size_t most_tiles = 8;
constexpr int row_width = 6;

// `business` must stay last, because larger numbers are refused as unknown.
enum Kind : std::uint32_t { personal, school, club, business };
enum Widget : std::uint8_t { featured = 1, creations, covers, people, assignments, questions, ratings, towers };

bool offered(std::uint8_t widget, std::uint32_t kind, bool analytics)
{
    if (widget == questions || widget == ratings || widget == towers)
        return true;
    if (widget == people || widget == assignments)
        return !analytics && kind != personal;
    // Relies on featured, creations and covers being neighbours in Widget; unknown ids fall
    // through to here and are refused.
    return !analytics && widget >= featured && widget <= covers;
}

/// The tiles of somebody who has chosen none.
std::vector<BREDashboardTile> default_tiles(std::uint32_t kind, bool analytics, bool single)
{
    if (analytics)
        return {{questions, 3}, {ratings, 3}, {towers, 6}};
    if (kind == business)
        return {{assignments, 3}, {people, 3}, {creations, 6}};
    if (kind != personal)
        return {{people, 3}, {assignments, 3}, {creations, 6}};
    if (single)
        return {{featured, 6}, {creations, 2}, {covers, 4}};
    return {{featured, 6}, {creations, 6}};
}

} // namespace

// `tiles` needs room for at least three tiles even if `count` is smaller, since the defaults are
// written there too. A result of 0 leaves it untouched.
size_t bre_dashboard_layout(uint32_t kind, bool analytics, bool single, bool narrow, BREDashboardTile* tiles,
                            size_t count)
{
    if (!tiles || kind > business || count > most_tiles)
        return 0;

    std::vector<BREDashboardTile> kept;
    for (const BREDashboardTile& tile : std::span(tiles, count)) {
        const bool taken = std::ranges::count(kept, tile.id, &BREDashboardTile::id) > 0;
        // The first of several equal ids is kept, and a width outside 2 to 4 becomes a full row.
        if (!taken && offered(tile.id, kind, analytics))
            kept.push_back({tile.id, tile.width >= 2 && tile.width <= 4 ? tile.width : std::uint8_t(row_width)});
    }
    if (kept.empty())
        kept = default_tiles(kind, analytics, single);

    int row = 0, filled = 0;
    for (BREDashboardTile& tile : kept) {
        tile.span = narrow ? row_width : tile.width;
        // Keeps the order and never goes back to fill a gap: widths 4, 3, 2 give a row of 4 and a
        // row of 3 + 2.
        if (filled + tile.span > row_width) {
            ++row;
            filled = 0;
        }
        tile.row = row;
        filled += tile.span;
    }
    std::ranges::copy(kept, tiles);
    return kept.size();
}
