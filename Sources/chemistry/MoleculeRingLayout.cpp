/*
 * Lays out molecules with rings by growing one set of placed atoms. It collects a smallest ring
 * for each bond, starts with a bridged system or else the smallest ring, and then adds rings that
 * touch what lies already. Where no ring fits, a single atom is added, which may give the next
 * ring its foothold. All steps share m_placed, which holds the atoms laid so far and against which
 * new points are checked for room. If a round adds nothing, the result is empty.
 */
#include "chemistry/MoleculeRingLayout.h"

#include "platform/Plane.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <numbers>
#include <optional>
#include <set>

using std::numbers::pi;

namespace {

QPointF towards(double angle) { return {std::cos(angle), std::sin(angle)}; }
double angleOf(const QPointF& way) { return std::atan2(way.y(), way.x()); }

/// The steps to both sides of a direction, nearest first: 0, 1, -1, 2, -2 …
int side(int step) { return step % 2 == 0 ? -step / 2 : (step + 1) / 2; }

/// The shortest way from one atom to another that doesn't take the bond between them, from its end.
std::vector<int> detour(const std::vector<std::vector<int>>& graph, int from, int to)
{
    // Holds the atom from which each one was reached, or -1. The start is its own predecessor, so
    // that it isn't entered again.
    std::vector<int> before(graph.size(), -1);
    std::vector<int> reached = {from};
    before[std::size_t(from)] = from;
    for (std::size_t next = 0; next < reached.size() && before[std::size_t(to)] < 0; ++next) {
        for (const int neighbour : graph[std::size_t(reached[next])]) {
            if (before[std::size_t(neighbour)] >= 0 || (reached[next] == from && neighbour == to))
                continue;
            before[std::size_t(neighbour)] = reached[next];
            reached.push_back(neighbour);
        }
    }
    std::vector<int> way;
    // Without the bond there is no way to the other end, so the bond isn't part of a ring.
    if (before[std::size_t(to)] < 0)
        return way;
    for (int atom = to; atom != from; atom = before[std::size_t(atom)])
        way.push_back(atom);
    way.push_back(from);
    return way;
}

} // namespace

MoleculeRingLayout::MoleculeRingLayout(std::vector<std::vector<int>> neighbours, double span)
    : m_graph(std::move(neighbours)), m_span(span)
{
    // Makes the layout independent of the order in which the bonds were listed.
    for (auto& near : m_graph)
        std::sort(near.begin(), near.end());
}

std::vector<MoleculeRingLayout::Ring> MoleculeRingLayout::cycles() const
{
    std::vector<Ring> rings;
    std::set<Ring> seen;
    for (int atom = 0; atom < int(m_graph.size()); ++atom) {
        for (const int neighbour : m_graph[std::size_t(atom)]) {
            // Looks at each bond from its lower end only, so that it is searched once.
            Ring ring = neighbour > atom ? detour(m_graph, atom, neighbour) : Ring();
            Ring atoms = ring;
            std::sort(atoms.begin(), atoms.end());
            // The sorted atoms identify a ring whichever bond it was found from. The eleven bonds
            // of naphthalene thus leave two rings of six, and the outer one of ten never turns up.
            if (!ring.empty() && seen.insert(std::move(atoms)).second)
                rings.push_back(std::move(ring));
        }
    }
    std::stable_sort(rings.begin(), rings.end(), [](const Ring& a, const Ring& b) { return a.size() < b.size(); });
    return rings;
}

std::vector<QPointF> MoleculeRingLayout::points()
{
    const std::size_t count = m_graph.size();
    std::size_t ends = 0;
    for (const auto& near : m_graph)
        ends += near.size();
    // Each bond has two ends, so this also turns away molecules with fewer bonds than atoms. A
    // connected one of that kind has no ring.
    if (count < 3 || count > 32 || ends < 2 * count)
        return {};
    const auto rings = cycles();
    // placeBridged changes m_placed only after its last check, so after a refusal place still
    // starts with nothing laid.
    if (rings.empty() || (!placeBridged(rings) && !place(rings.front())))
        return {};
    const auto placeNext = [&](const Ring& ring) {
        const auto placed = std::count_if(ring.begin(), ring.end(), [&](int atom) { return m_placed.contains(atom); });
        // Rings without a placed atom wait for a foothold, and complete ones are passed over. A
        // success therefore adds at least one atom, which lets the loop below come to an end.
        return placed != 0 && placed != std::ptrdiff_t(ring.size()) && place(ring);
    };
    while (m_placed.size() < count)
        if (std::none_of(rings.begin(), rings.end(), placeNext) && !placeNeighbour())
            return {};
    std::vector<QPointF> points;
    // The map is ordered by atom and holds all of them by now, so the points come out in the order
    // of the indexes.
    for (const auto& [atom, point] : m_placed)
        points.push_back(point);
    return points;
}

/// Two atoms that three bridges join, as in norbornane: the shortest lies straight between the other two.
bool MoleculeRingLayout::placeBridged(const std::vector<Ring>& rings)
{
    std::set<int> atoms;
    for (const Ring& ring : rings)
        atoms.insert(ring.begin(), ring.end());
    const auto around = [&](int atom) {
        std::vector<int> near;
        std::copy_if(m_graph[std::size_t(atom)].begin(), m_graph[std::size_t(atom)].end(), std::back_inserter(near),
                     [&](int neighbour) { return atoms.contains(neighbour); });
        return near;
    };
    std::vector<int> junctions;
    std::copy_if(atoms.begin(), atoms.end(), std::back_inserter(junctions),
                 [&](int atom) { return around(atom).size() > 2; });
    if (junctions.size() != 2)
        return false;
    const int first = junctions[0];
    const int last = junctions[1];
    const auto starts = around(first);
    // Junctions bonded to each other are fused rings, as in naphthalene, which place can lay side
    // by side.
    if (starts.size() != 3 || around(last).size() != 3 || std::find(starts.begin(), starts.end(), last) != starts.end())
        return false;

    std::vector<std::vector<int>> bridges;
    for (const int start : starts) {
        std::vector<int>& bridge = bridges.emplace_back();
        for (int before = first, atom = start; atom != last;) {
            const auto near = around(atom);
            // A bridge has to run on without branching. The search for the atom ensures that the
            // walk ends even if it goes in a circle.
            if (near.size() != 2 || std::find(bridge.begin(), bridge.end(), atom) != bridge.end())
                return false;
            bridge.push_back(atom);
            // The next atom is chosen while before still holds the last one; then exchange puts
            // the current atom into before.
            before = std::exchange(atom, near[0] == before ? near[1] : near[0]);
        }
    }
    std::stable_sort(bridges.begin(), bridges.end(), [](const auto& a, const auto& b) { return a.size() < b.size(); });
    // The longest bridge sets the distance. In norbornane the bridges have 1, 2 and 2 atoms, so
    // the junctions lie 3 spans apart. With a span of 100 the single atom is at (150, 0) and the
    // others at x = 100 and 200, about 108.7 to either side.
    const double length = m_span * double(bridges[2].size() + 1);
    m_placed = {{first, {0, 0}}, {last, {length, 0}}};
    for (std::size_t i = 0; i < bridges.size(); ++i) {
        for (std::size_t k = 0; k < bridges[i].size(); ++k) {
            const double part = double(k + 1) / double(bridges[i].size() + 1);
            const double aside = i == 0 ? 0 : m_span * (1 + 0.1 * std::sin(pi * part));
            m_placed[bridges[i][k]] = {length * part, i == 1 ? -aside : aside};
        }
    }
    return true;
}

/// Places the rest of a ring as a regular polygon beside what lies already.
bool MoleculeRingLayout::place(const Ring& ring)
{
    const int count = int(ring.size());
    const double turn = 2 * pi / count;
    const double radius = m_span / (2 * std::sin(turn / 2));
    std::vector<int> fixed; // by their places in the ring
    for (int i = 0; i < count; ++i)
        if (m_placed.contains(ring[std::size_t(i)]))
            fixed.push_back(i);
    if (fixed.size() > 2)
        return false;

    const int anchor = fixed.empty() ? 0 : fixed.front();
    // For the very first ring this start and the direction pi / 2 put the centre on the origin.
    const QPointF start = fixed.empty() ? QPointF(0, -radius) : m_placed.at(ring[std::size_t(anchor)]);
    std::vector<std::pair<double, int>> ways; // to the centre, and around it
    if (fixed.size() == 2) {
        // Two fixed atoms must be neighbours in the ring, where the last and the first count as
        // such too. Only then do they form a side of the polygon.
        const bool next = fixed[1] == (anchor + 1) % count;
        if (!next && (fixed[1] + 1) % count != anchor)
            return false;
        const int winding = next ? 1 : -1;
        const double along = angleOf(m_placed.at(ring[std::size_t(fixed[1])]) - start);
        // The centre can lie on either side of the shared bond, and the ring runs the other way
        // round for each. In a hexagon it is seen 60 degrees off the bond.
        ways = {{along + (pi - turn) / 2, winding}, {along - (pi - turn) / 2, -winding}};
    } else {
        const double ahead = fixed.empty() ? pi / 2 : direction(ring[std::size_t(anchor)]);
        // Tries straight ahead first, then 15, 30 and 45 degrees to both sides.
        for (int step = 0; step < 7; ++step)
            ways.emplace_back(ahead + side(step) * pi / 12, 1);
    }
    for (const auto& [way, winding] : ways) {
        const QPointF center = start + radius * towards(way);
        std::map<int, QPointF> added;
        for (int i = 0; i < count; ++i)
            if (!m_placed.contains(ring[std::size_t(i)]))
                added[ring[std::size_t(i)]] = center + radius * towards(way + pi + turn * winding * (i - anchor));
        // New atoms are measured against those laid before, not against each other. With nothing
        // laid the clearance is infinite, so the first ring always fits.
        const auto cramped = [&](const auto& atom) { return clearance(atom.second) < 0.78 * m_span; };
        if (std::none_of(added.begin(), added.end(), cramped)) {
            m_placed.merge(added);
            return true;
        }
    }
    return false;
}

/// Places one atom that hangs on those that lie already, farther off where there is no room.
bool MoleculeRingLayout::placeNeighbour()
{
    for (const auto& [atom, point] : m_placed) {
        const auto& near = m_graph[std::size_t(atom)];
        const auto next = std::find_if(near.begin(), near.end(), [&](int other) { return !m_placed.contains(other); });
        if (next == near.end())
            continue;
        const double ahead = direction(atom);
        for (const double far : {1.0, 1.5, 2.0, 3.0, 5.0, 8.0, 13.0}) {
            // The 24 steps of 15 degrees cover the full circle before the next greater distance is
            // tried.
            for (int step = 0; step < 24; ++step) {
                const QPointF there = point + m_span * far * towards(ahead - side(step) * pi / 12);
                if (clearance(there) > 0.85 * m_span) {
                    m_placed[*next] = there;
                    return true;
                }
            }
        }
        // Only the first atom with a missing neighbour is tried. If there is no room around it,
        // points gives up.
        return false;
    }
    return false;
}

/// Away from the neighbours that lie already.
double MoleculeRingLayout::direction(int atom) const
{
    const auto here = m_placed.find(atom);
    QPointF away;
    for (const int neighbour : m_graph[std::size_t(atom)])
        if (const auto there = m_placed.find(neighbour); here != m_placed.end() && there != m_placed.end())
            away += here->second - there->second;
    // Where the sum is zero, as with no neighbour laid, atan2 gives 0 and the direction is along
    // positive x.
    return angleOf(away);
}

double MoleculeRingLayout::clearance(const QPointF& point) const
{
    double nearest = std::numeric_limits<double>::infinity();
    for (const auto& [atom, other] : m_placed)
        nearest = std::min(nearest, plane::distance(point, other));
    return nearest;
}
