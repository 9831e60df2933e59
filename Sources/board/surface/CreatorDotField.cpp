/*
 * Makes the dots for one frame out of the cached tiles. Hand changes the dots around the carried
 * card first, then the dots near something that surfaces are replaced by pushedDot(), which starts
 * from a still dot and so drops what contact and hand did to them. Both go through LiveTile, which
 * copies a tile's dots on the first change, so the cache keeps its own and untouched tiles are
 * passed on as they are.
 */
#include "board/surface/CreatorDotField.h"

#include "board/cards/CreatorMotion.h"
#include "board/layout/Footprint.h"

namespace {

/// What the card in the hand does to the dots around it.
class Hand
{
public:
    // Keeps a reference to the picture, so a Hand must not outlive it. The regions added here
    // bound the sites that move() gets to see; an effect that reaches further would be cut off.
    explicit Hand(const CreatorBoardPicture& picture)
        : m_picture(picture),
          m_still(picture.contact.reducedMotion),
          m_size(picture.contact.carried ? picture.contact.carried->size : CreatorLayout::tileSize)
    {
        if (const auto& carried = picture.contact.carried) {
            m_edge.emplace(*carried);
            m_region = m_edge->bounds();
            if (carried->pose.pull)
                m_pull.emplace(*carried->pose.pull, carried->frame());
        }
        if (picture.target) {
            // The attraction grows while the card is picked up. With reduced motion it is there in
            // full at once.
            m_attraction = m_still ? 1 : CreatorMotion::ease(picture.heldFor / CreatorMotion::pickupDuration);
            m_region |= grown(centered(*picture.target, m_size), 128);
        }
        // Otherwise m_release stays 1, and gripAt() returns before it reads a grip that may not be
        // there.
        if (picture.grip && picture.grip->maximumStretch < CreatorMotion::gripLimit && !m_still) {
            m_release = CreatorMotion::ease((picture.heldFor - CreatorMotion::gripHold)
                                            / (CreatorMotion::gripDuration - CreatorMotion::gripHold));
            if (m_release < 1)
                m_region |= grown(centered(picture.grip->origin, m_size), 66);
        }
    }

    /// Where the hand changes anything.
    QRectF region() const { return m_region; }

    void move(CreatorDot& dot, QPointF site) const
    {
        const BRECreatorPull attraction = attractionAt(site), grip = gripAt(site);
        // A grip at full strength leaves a fifth of the attraction, so a dot that is still held
        // hardly follows the card's target.
        const double weight = m_attraction * (1 - 0.8 * grip.strength);
        const double strength = std::max(grip.strength, weight * attraction.strength);
        // The push that contact gave the dot fades as the hand takes over: at strength 0.75 a
        // quarter of it is left.
        if (!m_still)
            dot.center = site + (1 - strength) * (dot.center - site) + weight * QPointF(attraction.x, attraction.y)
                         + QPointF(grip.x, grip.y);
        // The larger value wins, so the hand never shrinks or fades a dot that contact made
        // stronger. From a still dot, full strength gives 1.44 + 1.24 = 2.68 across.
        dot.diameter = std::max(dot.diameter, CreatorDot().diameter + 1.24 * strength);
        dot.opacity = std::max(dot.opacity, CreatorDot().opacity + 0.19 * strength);
    }

    void cover(CreatorDot& dot, QPointF site) const
    {
        if (m_edge)
            keepClear(dot, site, *m_edge);
    }

private:
    BRECreatorPull attractionAt(QPointF site) const
    {
        if (!m_picture.target)
            return {};
        if (m_pull) { // dots gather along the edge that is pulled out of shape
            const QRectF card = m_picture.contact.carried->frame();
            const QPointF nearest(std::clamp(site.x(), card.left(), card.right()),
                                  std::clamp(site.y(), card.top(), card.bottom()));
            // Takes the shift of the nearest point of the card off the site, so the attraction can
            // be worked out for a card in its plain shape. m_pull is set only together with a
            // carried card, which is why the frame can be read here.
            site -= m_pull->apply(nearest) - nearest;
        }
        const QPointF place = site - *m_picture.target;
        return bre_creator_attraction(place.x(), place.y(), m_size.width() / 2, m_size.height() / 2);
    }

    BRECreatorPull gripAt(QPointF site) const
    {
        if (m_release >= 1)
            return {};
        const QPointF place = site - m_picture.grip->origin, held = m_picture.grip->heldCenter - m_picture.grip->origin;
        return bre_creator_edge_grip(place.x(), place.y(), m_size.width() / 2, m_size.height() / 2, held.x(), held.y(),
                                     m_picture.grip->maximumStretch, m_release);
    }

    const CreatorBoardPicture& m_picture;
    bool m_still;
    QSizeF m_size;
    std::optional<CreatorCardEdge> m_edge;
    std::optional<CreatorDeformation> m_pull;
    double m_attraction = 0; ///< how strongly the card attracts by now
    double m_release = 1;    ///< how far the board has let go of the card
    QRectF m_region;
};

/// Something that surfaces from the board, measured on the board.
struct Surfacing {
    BRECreatorFootprint place;
    double radius;
    CreatorSurfacePose pose;

    Surfacing(const CreatorSurfaceCollider& collider, const CreatorLayout& layout)
        : radius(collider.footprint.radius / layout.camera.zoom), pose(collider.pose)
    {
        const QRectF& frame = collider.footprint.frame;
        // The collider is measured in the view, the dots on the board: at a zoom of 2, a width of
        // 80 becomes 40. The radius is divided in the same way.
        place = footprint(centered(layout.worldPosition(frame.center()), frame.size() / layout.camera.zoom));
    }

    QRectF region() const
    {
        const QSizeF size = 2 * pose.scale() * QSizeF(place.half_width, place.half_height);
        // Without pressure the region is empty, so no site lies in it and nothing is pushed.
        return pose.contact.pressure > 0 ? grown(centered({place.x, place.y}, size), 0.72) : QRectF();
    }

    BRECreatorSurfaceContact contact(int column, int row, QPointF site) const
    {
        // The seed depends only on the site's column and row on the board, so a dot gets the same
        // one in each frame and from each thing that surfaces. Negative numbers wrap around in the
        // unsigned type.
        const quint32 seed = quint32(column) * 0x9E3779B9U ^ quint32(row) * 0x85EBCA6BU;
        return bre_creator_surface_contact(pose.contact, seed, site.x() - place.x, site.y() - place.y, place.half_width,
                                           place.half_height, radius);
    }
};

/// The dot of a site while things surface around it.
CreatorDot pushedDot(int column, int row, QPointF site, const std::vector<Surfacing>& all)
{
    QPointF way;
    double strength = 0, visibility = 1;
    // Pushes add up, while strength takes the largest and visibility the smallest value, so one
    // thing that hides the dot is enough.
    for (const Surfacing& surfacing : all)
        if (surfacing.region().contains(site)) {
            const BRECreatorSurfaceContact contact = surfacing.contact(column, row, site);
            way += QPointF(contact.advance_x, contact.advance_y);
            strength = std::max(strength, contact.strength);
            visibility = std::min(visibility, contact.visibility);
        }
    const CreatorDot still;
    return {site + way - QPointF(0, 3.2 * strength), still.diameter + 0.3 * strength,
            visibility * (still.opacity + 0.12 * strength)};
}

/// The dots of a tile, free to be changed.
class LiveTile
{
public:
    explicit LiveTile(const CreatorContactCache::Tile& tile) : m_tile(tile), m_sites(tile.drawn.sites()) {}

    /// Calls the change with each dot in the region, then keeps it out of the cards that lie there.
    template <class Change>
    void change(const QRectF& region, Change&& change)
    {
        const CreatorDotLattice sites = CreatorDotLattice::in(region).intersected(m_sites);
        // Lattices that don't meet leave left beyond right or top beyond bottom. Returning here
        // also spares the copy of the dots.
        if (sites.left >= sites.right || sites.top >= sites.bottom)
            return;
        if (!m_dots)
            m_dots = std::make_shared<std::vector<CreatorDot>>(*m_tile.drawn.dots);
        sites.visit([&](int column, int row, QPointF site) {
            CreatorDot& dot = (*m_dots)[m_sites.index(column, row)];
            change(dot, column, row, site);
            // This has to follow the change, which may have made a dot under a card visible again
            // or moved it into the card.
            for (const CreatorCardEdge& edge : m_tile.edges)
                keepClear(dot, site, edge);
        });
    }

    CreatorDotTile drawn() const
    {
        return m_dots ? CreatorDotTile{m_tile.drawn.column, m_tile.drawn.row, m_dots} : m_tile.drawn;
    }

private:
    // Points into the cache, so a LiveTile must be done before the cache is asked for tiles again.
    const CreatorContactCache::Tile& m_tile;
    CreatorDotLattice m_sites;
    std::shared_ptr<std::vector<CreatorDot>> m_dots; ///< none while nothing changed
};

} // namespace

std::vector<CreatorDotTile> CreatorDotField::tiles(const CreatorBoardPicture& picture)
{
    const Hand hand(picture);
    std::vector<Surfacing> surfacing;
    for (const CreatorSurfaceCollider& collider : picture.colliders)
        surfacing.emplace_back(collider, picture.layout);

    std::vector<CreatorDotTile> tiles;
    constexpr double margin = 16; // dots just outside may be drawn into the view
    for (const auto* tile : m_cache.tiles(grown(picture.layout.visibleWorld(), margin), picture.contact)) {
        LiveTile live(*tile);
        // The tile's edges are cleared by change() itself; the edge of the carried card is known
        // only to the hand, so cover() sees to it.
        live.change(hand.region(), [&hand](CreatorDot& dot, int, int, QPointF site) {
            hand.move(dot, site);
            hand.cover(dot, site);
        });
        for (const Surfacing& riser : surfacing)
            live.change(riser.region(), [&surfacing](CreatorDot& dot, int column, int row, QPointF site) {
                // Looks at all that surfaces, not just at this riser. Where regions overlap, the
                // dot is made twice with the same result, whichever comes last.
                dot = pushedDot(column, row, site, surfacing);
            });
        tiles.push_back(live.drawn());
    }
    return tiles;
}
