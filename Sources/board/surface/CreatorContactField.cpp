/*
 * Gathers what cards and threads do to the dot of each site in a lattice. Both ways of adding end
 * in Sample::include(), which averages the pushes by weight but keeps only the strongest tone and
 * compression, so several sources at one site don't darken it without limit.
 */
#include "board/surface/CreatorContactField.h"

#include "board/cards/CreatorMotion.h"
#include "board/layout/Footprint.h"
#include "board/layout/Lines.h"

namespace {

// nearby() in the contact cache holds its own 26 to tell cards at rest from others. If only this
// one grew, each resting card would count as moving there.
constexpr double restingReach = 26;

} // namespace

void CreatorContactField::Sample::include(const BRECreatorContactDot& dot)
{
    const double length = std::sqrt(dot.x * dot.x + dot.y * dot.y);
    // Each push is weighted by its own length: pushes of 3 and 1 the same way give (9 + 1) / 4 =
    // 2.5. One without length has no weight and doesn't weaken the others.
    m_offset += length * QPointF(dot.x, dot.y);
    m_weight += length;
    tone = std::max(tone, dot.tone);
    compression = std::max(compression, dot.compression);
}

double CreatorContactField::reach(const CreatorContactFloor& card)
{
    if (card.pose.handoff > 0)
        return 126;
    return card.pose.pressure == 0 && card.edgeMotion == 0 ? restingReach : 54;
}

void CreatorContactField::add(const CreatorContactFloor& card, const std::vector<CreatorContactFloor>& others)
{
    const double reach = CreatorContactField::reach(card);
    std::vector<BRECreatorFootprint> neighbours;
    if (reach > restingReach)
        for (const CreatorContactFloor& other : others)
            if (!plane::same(other.center, card.center) && touches(grown(card.frame(), reach + 12), other.frame()))
                neighbours.push_back(footprint(other.frame().translated(0, other.pose.offset)));

    const BRECreatorFootprint place = footprint(card.frame());
    const BRECreatorContactForce force{card.pose.pressure, card.pose.support, card.pose.handoff, card.edgeMotion};
    CreatorDotLattice::in(grown(card.frame(), reach))
        .intersected(m_lattice)
        .visit([&](int column, int row, QPointF site) {
            m_samples[m_lattice.index(column, row)].include(
                bre_creator_contact_dot(neighbours.data(), neighbours.size(), site.x(), site.y(), place, force));
        });
}

void CreatorContactField::add(const CreatorFloorThread& thread, bool reducedMotion)
{
    struct Nearest {
        QPointF way;
        double distance = threadReach;
    };
    // Each site keeps only the nearest piece of the line, so one near a joint isn't pulled twice.
    // Sites that no piece comes within reach of keep the starting distance and are skipped below.
    std::vector<Nearest> nearest(m_lattice.size());
    const auto pullTowards = [&](QPointF from, QPointF to) {
        CreatorDotLattice::in(grown(spanned(from, to), threadReach))
            .intersected(m_lattice)
            .visit([&](int column, int row, QPointF site) {
                const QPointF way = nearestOnLine(site, from, to) - site;
                Nearest& found = nearest[m_lattice.index(column, row)];
                if (const double distance = std::sqrt(QPointF::dotProduct(way, way)); distance < found.distance)
                    found = {way, distance};
            });
    };
    const QRectF reached = grown(m_lattice.area(), threadReach);
    const std::vector<QPointF> line = thread.line();
    for (std::size_t i = 1; i < line.size(); ++i)
        if (touches(spanned(line[i - 1], line[i]), reached))
            pullTowards(line[i - 1], line[i]);

    const double strongest = thread.visibility * (thread.active ? 1 : 0.62);
    for (std::size_t i = 0; i < nearest.size(); ++i)
        if (const auto& [way, distance] = nearest[i]; distance < threadReach) {
            const double strength = strongest * CreatorMotion::ease(1 - distance / threadReach);
            // With reduced motion the dots still darken and grow but stay in place.
            const QPointF pull = reducedMotion ? QPointF() : 0.6 * strength * way;
            m_samples[i].include({pull.x(), pull.y(), 0.74 * strength, 0.56 * strength});
        }
}
