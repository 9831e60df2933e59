#include "widgets/WidgetMove.h"

using Tiles = WidgetMove::Tiles;

namespace {

using Cell = std::pair<int, int>;

Cell placeOf(const WidgetTile& tile) { return {tile.y, tile.x}; }

Tiles with(const WidgetTile& moved, Tiles tiles)
{
    for (WidgetTile& tile : tiles)
        if (tile.id == moved.id)
            tile = moved;
    return tiles;
}

Tiles without(const QString& id, Tiles tiles)
{
    tiles.removeIf([&](const WidgetTile& tile) { return tile.id == id; });
    return tiles;
}

/// Downwards a tile comes below what stands above its new place, wherever that goes when the tile has left its old one.
Tiles movedDown(WidgetTile moved, const Tiles& tiles)
{
    const Tiles others = WidgetGrid::compact(without(moved.id, tiles));
    int top = 0;
    for (const WidgetTile& tile : tiles)
        if (const WidgetTile* other = WidgetGrid::find(others, tile.id);
            other && tile.sharesColumns(moved) && tile.y <= moved.y)
            top = std::max(top, other->bottom());
    moved.y = top;
    const Tiles packed = WidgetGrid::pack(Tiles(others) << moved, WidgetGrid::columns, moved.id);
    Tiles ordered;
    for (const WidgetTile& tile : tiles)
        if (const WidgetTile* placed = WidgetGrid::find(packed, tile.id))
            ordered.append(*placed);
    return WidgetGrid::compact(ordered);
}

Tiles inRowsOfTwelve(const Tiles& flow)
{
    Tiles laid;
    int x = 0, top = 0, bottom = 0;
    for (WidgetTile tile : flow) {
        const bool fits = x + tile.w <= WidgetGrid::columns;
        tile.x = fits ? x : 0;
        tile.y = fits ? top : bottom;
        x = tile.right();
        top = tile.y;
        bottom = std::max(bottom, tile.bottom());
        laid.append(tile);
    }
    return laid;
}

/// On a narrow board, tiles follow one another: the moved one comes before another in their order.
Tiles reordered(const WidgetTile& moved, const WidgetTile& stored, const Tiles& tiles, const Tiles& shown)
{
    const bool forward = placeOf(moved) > placeOf(*WidgetGrid::find(shown, moved.id));
    const Tiles others = WidgetGrid::inReadingOrder(without(moved.id, shown));
    const auto next = std::find_if(others.begin(), others.end(), [&](const WidgetTile& tile) {
        return forward ? placeOf(tile) > placeOf(moved) : placeOf(tile) >= placeOf(moved);
    });
    Tiles flow;
    for (auto tile = others.begin(); tile != others.end(); ++tile) {
        if (tile == next)
            flow.append(stored);
        flow.append(*WidgetGrid::find(tiles, tile->id));
    }
    if (next == others.end())
        flow.append(stored);
    return inRowsOfTwelve(flow);
}

} // namespace

WidgetTile WidgetMove::dragged(const WidgetTile& tile, int right, int down, int columns)
{
    WidgetTile target = tile;
    target.x = std::min(std::max(0, tile.x + right), columns - tile.w);
    target.y = std::max(0, tile.y + down);
    return target;
}

WidgetTile WidgetMove::resized(const WidgetTile& tile, int wider, int higher, int columns)
{
    WidgetTile target = tile;
    target.w = std::min(std::max(WidgetGrid::narrowest, tile.w + wider), columns - tile.x);
    target.h = std::min(std::max(WidgetGrid::lowest, tile.h + higher), WidgetGrid::highest);
    return target;
}

WidgetTile WidgetMove::horizontalTarget(const WidgetTile& tile, int direction, int columns)
{
    return dragged(tile, direction * (columns == 6 ? 3 : 1), 0, columns);
}

WidgetTile WidgetMove::verticalTarget(const WidgetTile& tile, int direction, const Tiles& shown)
{
    WidgetTile target = tile;
    for (const WidgetTile& other : shown) {
        const bool beyond = (other.y - tile.y) * direction > 0;
        const bool nearer = target.y == tile.y || (target.y - other.y) * direction > 0;
        if (other.id != tile.id && other.sharesColumns(tile) && beyond && nearer)
            target.y = other.y;
    }
    return target;
}

QList<int> WidgetMove::widths(int columns)
{
    if (columns == 12)
        return {3, 4, 6, 8, 9, 12};
    return columns == 6 ? QList{3, 6} : QList{3};
}

Tiles WidgetMove::project(const WidgetTile& moved, const Tiles& tiles, int columns)
{
    const WidgetTile* before = WidgetGrid::find(tiles, moved.id);
    if (!before)
        return tiles;
    if (columns >= WidgetGrid::columns) {
        if (moved.y > before->y)
            return movedDown(moved, tiles);
        return WidgetGrid::compact(WidgetGrid::pack(with(moved, tiles), WidgetGrid::columns, moved.id));
    }
    const Tiles shown = WidgetGrid::reflow(tiles, columns);
    const WidgetTile& seen = *WidgetGrid::find(shown, moved.id);
    WidgetTile stored = *before;
    stored.h = moved.h;
    if (columns == 6 && moved.w != seen.w)
        stored.w = moved.w < 4 ? 6 : 12;
    if (placeOf(moved) == placeOf(seen) && moved.w == seen.w)
        return WidgetGrid::pack(with(stored, tiles), WidgetGrid::columns, moved.id);
    return reordered(moved, stored, tiles, shown);
}
