/*
 * Works out the dots of each tile from the contact near it and keeps them until that contact
 * changes. tiles() first drops what lies far off, then nearby() picks the contact for a tile, and
 * only if it differs from the kept one does tileOf() build the tile anew. There the field moves
 * the dots first and the card edges clear them afterwards. The pointers handed out stay good while
 * other tiles are added, because a std::map doesn't move its entries.
 */
#include "board/surface/CreatorContactCache.h"

namespace {

constexpr double tileSize = CreatorDotTile::side * CreatorDotLattice::spacing;

bool reaches(const CreatorContactFloor& card, const QRectF& area)
{
    return touches(grown(card.frame(), CreatorContactField::reach(card)), area);
}

/// What matters to the dots of a part of the board.
CreatorBoardContact nearby(const QRectF& area, const CreatorBoardContact& all)
{
    // A tile without movement takes in only floors within 26 points, so a change to a card further
    // off leaves its contact equal and the tile is kept.
    constexpr double resting = 26, agitated = 288; // with the neighbours of cards that move
    CreatorBoardContact near{.reducedMotion = all.reducedMotion};
    if (all.releasing && reaches(*all.releasing, area))
        near.releasing = all.releasing;
    const bool moving = near.releasing || std::any_of(all.floors.begin(), all.floors.end(), [&](const auto& floor) {
                            return CreatorContactField::reach(floor) > resting && reaches(floor, area);
                        });
    const QRectF around = grown(area, moving ? agitated : resting);
    const auto isNear = [&around](const CreatorContactFloor& floor) { return touches(floor.frame(), around); };
    std::copy_if(all.floors.begin(), all.floors.end(), std::back_inserter(near.floors), isNear);
    // The carried card is left out of tiles where nothing moves, or each step of the hand would
    // make them differ.
    if (moving && all.carried && isNear(*all.carried))
        near.carried = all.carried;
    const QRectF reached = grown(area, CreatorContactField::threadReach + 1);
    std::copy_if(all.threads.begin(), all.threads.end(), std::back_inserter(near.threads),
                 [&](const auto& thread) { return touches(thread.bounds, reached) && thread.curve->passes(reached); });
    return near;
}

CreatorContactField fieldOf(const CreatorDotLattice& sites, const CreatorBoardContact& contact)
{
    CreatorContactField field(sites);
    const std::vector<CreatorContactFloor> others = contact.cards();
    for (const CreatorContactFloor& floor : contact.floors)
        field.add(floor, others);
    if (contact.releasing)
        field.add(*contact.releasing, others);
    for (const CreatorFloorThread& thread : contact.threads)
        field.add(thread, contact.reducedMotion);
    return field;
}

CreatorContactCache::Tile tileOf(int column, int row, CreatorBoardContact contact)
{
    // The parameter is moved from here, so everything below reads the contact from the tile.
    CreatorContactCache::Tile tile{.contact = std::move(contact), .drawn = {column, row}};
    for (const CreatorContactFloor& floor : tile.contact.floors)
        tile.edges.emplace_back(floor);

    const CreatorDotLattice sites = tile.drawn.sites();
    const CreatorContactField field = fieldOf(sites, tile.contact);
    std::vector<CreatorDot> dots;
    dots.reserve(sites.size());
    // Column and row are those of the site here and hide those of the tile. The visit runs in the
    // order of index(), so pushing back puts each dot where index() looks for it below.
    sites.visit([&](int column, int row, QPointF site) {
        const CreatorContactField::Sample& sample = field.sample(column, row);
        CreatorDot dot{site + sample.offset()};
        dot.diameter += 0.62 * sample.compression;
        dot.opacity += 0.2 * sample.tone;
        dots.push_back(dot);
    });
    constexpr double furthest = 15; // that contact moves a dot
    // The search goes beyond the card because a dot whose site lies outside may have been pushed
    // into it.
    for (const CreatorCardEdge& edge : tile.edges)
        CreatorDotLattice::in(grown(edge.bounds(), furthest))
            .intersected(sites)
            .visit([&](int column, int row, QPointF site) { keepClear(dots[sites.index(column, row)], site, edge); });
    tile.drawn.dots = std::make_shared<const std::vector<CreatorDot>>(std::move(dots));
    return tile;
}

} // namespace

std::vector<const CreatorContactCache::Tile*> CreatorContactCache::tiles(const QRectF& area,
                                                                         const CreatorBoardContact& contact)
{
    // Rounds down rather than towards zero: a tile is 16 * 19 = 304 points wide, so -10 belongs to
    // tile -1, not 0.
    const auto number = [](double coordinate) { return int(std::floor(coordinate / tileSize)); };
    const int left = number(area.left()), right = number(area.right());
    const int top = number(area.top()), bottom = number(area.bottom());
    std::erase_if(m_tiles, [&](const auto& tile) {
        const auto [column, row] = tile.first;
        return column < left - 1 || column > right + 1 || row < top - 1 || row > bottom + 1;
    });

    bool worked = false;
    const auto update = [&](int column, int row) {
        CreatorBoardContact near = nearby({column * tileSize, row * tileSize, tileSize, tileSize}, contact);
        const auto known = m_tiles.find({column, row});
        if (known != m_tiles.end() && known->second.contact == near)
            return &known->second;
        worked = true;
        return &m_tiles.insert_or_assign({column, row}, tileOf(column, row, std::move(near))).first->second;
    };
    std::vector<const Tile*> tiles;
    for (int column = left; column <= right; ++column)
        for (int row = top; row <= bottom; ++row)
            tiles.push_back(update(column, row));
    // The ring around the area gets at most one missing tile a call, and none if a tile in view
    // had to be worked out. Tiles of the ring that are there already aren't refreshed until they
    // come into view.
    for (int column = left - 1; column <= right + 1; ++column)
        for (int row = top - 1; row <= bottom + 1 && !worked; ++row)
            if (!m_tiles.contains({column, row}))
                update(column, row);
    return tiles;
}

void keepClear(CreatorDot& dot, QPointF site, const CreatorCardEdge& card)
{
    if (!holds(card.bounds(), site) && !holds(card.bounds(), dot.center))
        return;
    const double home = card.distance(site), away = card.distance(dot.center);
    // A site 6 outside whose dot went 2 inside gives 6 / 8, so the dot stops after three quarters
    // of its way.
    if (home > 0 && away < 0) // stops at the edge
        dot.center = site + home / (home - away) * (dot.center - site);
    // A dot is whole from half its diameter outside and half seen on the edge. The smaller
    // distance counts, so a dot whose site is well under the card stays hidden even when it was
    // pushed out: at 1.44 across, a home of -0.72 gives 0.
    const double seen = 0.5 + std::min(home, std::max(away, 0.0)) / dot.diameter;
    dot.opacity *= std::clamp(seen, 0.0, 1.0);
}
