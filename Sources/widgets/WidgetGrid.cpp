/*
 * Lays tiles out on a grid so that none covers another. pack is the base: it drops repeated ids,
 * forces sizes and places into range and pushes tiles down; compact then pulls them up, and append
 * looks for a free place among packed tiles. reflow derives narrower boards from the compacted one
 * of 12 columns.
 */
#include "widgets/WidgetGrid.h"

#include <set>

const records::Description<WidgetTile>& WidgetTile::description()
{
    static const records::Description<WidgetTile> fields{
        records::field<&WidgetTile::id>("id"), records::field<&WidgetTile::x>("x"), records::field<&WidgetTile::y>("y"),
        records::field<&WidgetTile::w>("w"),   records::field<&WidgetTile::h>("h"),
    };
    return fields;
}

namespace {

using Tiles = QList<WidgetTile>;

Tiles withoutRepetitions(const Tiles& tiles)
{
    std::set<QString> seen;
    Tiles single;
    for (const WidgetTile& tile : tiles)
        if (seen.insert(tile.id).second)
            single.append(tile);
    return single;
}

void bringIntoGrid(WidgetTile& tile, int columns, int lastRow)
{
    // The upper limit is applied last, so it wins on a grid narrower than three columns: width 1
    // on 2 columns becomes 3, then 2. The width must be settled before x, which depends on it: x
    // 10 with width 4 on 12 columns becomes 8.
    tile.w = std::min(std::max(tile.w, WidgetGrid::narrowest), columns);
    tile.x = std::min(std::max(tile.x, 0), std::max(columns - tile.w, 0));
    tile.y = std::clamp(tile.y, 0, lastRow);
    tile.h = std::clamp(tile.h, WidgetGrid::lowest, WidgetGrid::highest);
}

/// The place that the tile takes when it goes down from where it is until nothing is in its way.
WidgetTile below(WidgetTile tile, const Tiles& placed)
{
    // Each jump goes to the lower edge of a tile in the way, so the tile only moves down and the
    // search ends.
    const auto inTheWay = [&](const WidgetTile& other) { return tile.overlaps(other); };
    for (auto other = std::find_if(placed.begin(), placed.end(), inTheWay); other != placed.end();
         other = std::find_if(placed.begin(), placed.end(), inTheWay))
        tile.y = other->bottom();
    return tile;
}

} // namespace

Tiles WidgetGrid::pack(const Tiles& given, int columns, const QString& priority)
{
    Tiles tiles = withoutRepetitions(given);
    // Keeps stray rows within bounds, yet leaves room for all tiles at full height: 36 for three
    // tiles, 45 for five.
    const int lastRow = std::max(highest * int(tiles.size()), 36);
    std::vector<WidgetTile*> order;
    for (WidgetTile& tile : tiles) {
        bringIntoGrid(tile, std::max(columns, 1), lastRow);
        order.push_back(&tile);
    }
    // The tile with the priority is placed first, when nothing can push it. The others follow by
    // row, and those in the same row keep their given order.
    std::stable_sort(order.begin(), order.end(), [&](const WidgetTile* a, const WidgetTile* b) {
        const bool first = a->id == priority, second = b->id == priority;
        return first != second ? first : a->y < b->y;
    });
    Tiles placed;
    for (WidgetTile* tile : order) {
        *tile = below(*tile, placed);
        placed.append(*tile);
    }
    // The pointers in order changed these tiles in place, so the result has the caller's order;
    // the list must not grow while they are in use.
    return tiles;
}

Tiles WidgetGrid::inReadingOrder(Tiles tiles)
{
    std::stable_sort(tiles.begin(), tiles.end(), [](const WidgetTile& a, const WidgetTile& b) {
        return std::pair(a.y, a.x) < std::pair(b.y, b.x);
    });
    return tiles;
}

Tiles WidgetGrid::compact(const Tiles& given, int columns)
{
    Tiles tiles = pack(given, columns), placed;
    // Each tile starts again at row 0 and sinks below those already placed. With one of height 3
    // at the top, another in the same columns at row 7 comes up to row 3.
    for (WidgetTile tile : inReadingOrder(tiles)) {
        tile.y = 0;
        placed.append(below(tile, placed));
    }
    // Carries the new rows back into the given order. find can't fail, as both lists hold the same
    // ids.
    for (WidgetTile& tile : tiles)
        tile.y = find(placed, tile.id)->y;
    return tiles;
}

Tiles WidgetGrid::append(const WidgetTile& given, const Tiles& others, int columns)
{
    columns = std::max(columns, 1);
    Tiles tiles = pack(others, columns);
    if (find(tiles, given.id))
        return tiles;
    // Only edges of tiles are tried as places, and the sets are sorted, so the topmost wins, then
    // the leftmost. Beside a tile 6 wide and 5 high, one of width 6 is tried at (0, 0), then fits
    // at (6, 0).
    std::set<int> rows{0}, sides{0};
    for (const WidgetTile& tile : tiles) {
        rows.insert(tile.bottom());
        sides.insert(tile.right());
    }
    WidgetTile tile = given;
    bringIntoGrid(tile, columns, 0);
    for (const int y : rows)
        for (const int x : sides) {
            tile.x = x;
            tile.y = y;
            if (tile.right() <= columns && below(tile, tiles) == tile)
                return tiles << tile;
        }
    Q_UNREACHABLE(); // below all others there is always room
}

Tiles WidgetGrid::reflow(const Tiles& given, int columns)
{
    const Tiles tiles = compact(given);
    if (columns >= WidgetGrid::columns)
        return tiles;
    const int room = std::max(columns, 1);
    Tiles flow;
    int x = 0, top = 0, bottom = 0;
    for (WidgetTile tile : inReadingOrder(tiles)) {
        // From six columns on, tiles up to 6 wide take half the room, wider ones all of it. With 8
        // columns, width 4 stays 4 and 12 becomes 8.
        tile.w = room > 5 && tile.w < 7 ? room / 2 : room;
        if (x + tile.w > room) {
            x = 0;
            // The next line starts below the tallest tile so far: after heights 3 and 5, at row 5.
            top = bottom;
        }
        tile.x = x;
        tile.y = top;
        x = tile.right();
        bottom = std::max(bottom, tile.bottom());
        flow.append(tile);
    }
    return flow;
}

Tiles WidgetGrid::tidied(const Tiles& tiles)
{
    Tiles tidied;
    // append ignores the old place, so a later tile can fill a gap further up.
    for (const WidgetTile& tile : inReadingOrder(tiles))
        tidied = append(tile, tidied);
    return tidied;
}

const WidgetTile* WidgetGrid::find(const Tiles& tiles, const QString& id)
{
    const auto found = std::find_if(tiles.begin(), tiles.end(), [&](const WidgetTile& tile) { return tile.id == id; });
    return found == tiles.end() ? nullptr : &*found;
}

int WidgetGrid::rows(const Tiles& tiles)
{
    int rows = 0;
    for (const WidgetTile& tile : tiles)
        rows = std::max(rows, tile.bottom());
    return rows;
}
