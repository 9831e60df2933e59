/*
 * Keeps a drawing as its rings and its multiple bonds and derives the rest from these. edges() is
 * worked out anew at each call and is the base of the hit tests on edges, the checks and the
 * comparison. A change is tried on a copy, which replaceBy() takes over only if valid() accepts
 * it, so a refusal leaves the sheet as it was. Corners are compared with same(); therefore
 * attached() first replaces the corners of a new ring by the known ones they meet, which add()
 * doesn't do.
 */
#include "sketch/rings/RingSheet.h"

#include "platform/Plane.h"

#include <numbers>

using namespace plane;
using Ring = RingSheet::Ring;
using Edge = RingSheet::Edge;

namespace {

// The most edges that 24 rings of six can have: 24 * 6 = 144.
constexpr qsizetype multipleLimit = 144;
constexpr qint64 bondsOfCarbon = 4;

/// The corner of the drawing that a new one meets. They become one: only then are the rings neighbours.
QPointF joined(QPointF corner, const QList<Ring>& rings)
{
    for (const Ring& ring : rings)
        for (const QPointF& known : ring)
            if (distance(corner, known) < RingGeometry::epsilon)
                return known;
    return corner;
}

bool neighbours(const Ring& a, const Ring& b)
{
    // Two common corners make one common edge. Rings that meet in a single corner aren't
    // neighbours.
    return std::count_if(a.begin(), a.end(), [&b](QPointF corner) { return RingGeometry::hasCorner(b, corner); }) == 2;
}

/// No corner may lie on an edge that it doesn't belong to.
bool cornersKeepClear(const QList<Edge>& edges)
{
    // RingGeometry::overlap() lets rings touch, so a corner halfway along another ring's edge is
    // found only here.
    const auto lies = [](QPointF corner, const Edge& edge) {
        return !same(corner, edge.a) && !same(corner, edge.b)
               && distanceToSegment(corner, edge.a, edge.b) < RingGeometry::epsilon;
    };
    return std::none_of(edges.begin(), edges.end(), [&](const Edge& from) {
        return std::any_of(edges.begin(), edges.end(),
                           [&](const Edge& edge) { return lies(from.a, edge) || lies(from.b, edge); });
    });
}

/// Moves, turns and perhaps mirrors a drawing so that one of its edges comes to lie on another's.
struct Placement {
    QPointF from, along; // the edge as it is
    QPointF to, toward;  // the edge where it shall lie
    double mirror;       // 1, or -1 to turn it over

    QPointF operator()(QPointF point) const
    {
        // The first is the place along the edge, the second the distance from its line, both in
        // lengths of the edge. The far end of the edge has 1 and 0 and so comes to lie on to +
        // toward.
        const double part = dot(point - from, along) / dot(along, along);
        const double aside = mirror * cross(along, point - from) / dot(along, along);
        return to + part * toward + aside * QPointF(-toward.y(), toward.x());
    }
};

bool fits(const Placement& place, const QList<Edge>& edges, const QList<Edge>& others)
{
    const auto near = [](QPointF a, QPointF b) { return distance(a, b) < 0.001; };
    // Only one direction is checked. matches() has already compared the numbers of edges, so none
    // of the others can be left over.
    return std::all_of(edges.begin(), edges.end(), [&](const Edge& edge) {
        const QPointF a = place(edge.a);
        const QPointF b = place(edge.b);
        return std::any_of(others.begin(), others.end(), [&](const Edge& other) {
            return edge.order == other.order && edge.shared == other.shared
                   && ((near(a, other.a) && near(b, other.b)) || (near(a, other.b) && near(b, other.a)));
        });
    });
}

QList<qsizetype> sizes(const RingSheet& sheet)
{
    QList<qsizetype> sizes;
    for (const Ring& ring : sheet.rings)
        sizes.append(ring.size());
    std::sort(sizes.begin(), sizes.end());
    return sizes;
}

} // namespace

bool Edge::joins(QPointF one, QPointF other) const
{
    // Neighbouring rings both run clockwise and so pass their common edge in opposite directions.
    return (same(a, one) && same(b, other)) || (same(a, other) && same(b, one));
}

bool operator==(const Edge& x, const Edge& y)
{
    // Unlike joins(), this heeds direction, order and sharing. An edge taken before a change may
    // therefore no longer be found in edges().
    return same(x.a, y.a) && same(x.b, y.b) && x.order == y.order && x.shared == y.shared;
}

QList<Edge> RingSheet::edges() const
{
    QList<Edge> edges;
    for (const Ring& ring : rings)
        for (qsizetype i = 0; i < ring.size(); ++i) {
            const QPointF a = ring[i];
            const QPointF b = ring[(i + 1) % ring.size()];
            const auto joins = [a, b](const auto& edge) { return edge.joins(a, b); };
            // A second ring only marks the edge, which keeps the direction of the first. Two
            // joined rings of six so give 11 edges, not 12.
            if (const auto known = std::find_if(edges.begin(), edges.end(), joins); known != edges.end()) {
                known->shared = true;
                continue;
            }
            const auto multiple = std::find_if(m_multiples.begin(), m_multiples.end(), joins);
            edges.append({a, b, multiple == m_multiples.end() ? 1 : multiple->order});
        }
    return edges;
}

bool RingSheet::valid() const
{
    // Regularity comes first, as the later checks count on convex rings with edges of one length.
    // An empty sheet without multiple bonds passes.
    if (rings.size() > ringLimit || m_multiples.size() > multipleLimit
        || !std::all_of(rings.begin(), rings.end(), RingGeometry::regular))
        return false;
    const QList<Edge> edges = this->edges();
    if (!bondsFit(edges) || !cornersKeepClear(edges))
        return false;
    for (qsizetype i = 0; i < rings.size(); ++i)
        for (qsizetype other = 0; other < i; ++other)
            if (RingGeometry::overlap(rings[i], rings[other]))
                return false;
    return connected();
}

/// Every multiple bond lies on an edge of its own, and no atom holds more bonds than carbon can.
bool RingSheet::bondsFit(const QList<Edge>& edges) const
{
    const auto isMultiple = [](const auto& bond) { return bond.order == 2 || bond.order == 3; };
    // edges() uses the first entry that joins two corners. An entry without an edge, or a second
    // one for the same edge, makes the list longer than the count and is refused.
    if (!std::all_of(m_multiples.begin(), m_multiples.end(), isMultiple)
        || std::count_if(edges.begin(), edges.end(), isMultiple) != m_multiples.size())
        return false;
    const auto bonds = [&edges](QPointF corner) {
        qint64 sum = 0;
        for (const Edge& edge : edges)
            if (same(edge.a, corner) || same(edge.b, corner))
                sum += edge.order;
        return sum;
    };
    // Where two rings are joined, three edges meet in a corner: 1 + 1 + 2 = 4 fits, 1 + 2 + 2 = 5
    // doesn't.
    return std::all_of(edges.begin(), edges.end(), [&](const Edge& edge) {
        return bonds(edge.a) <= bondsOfCarbon && bonds(edge.b) <= bondsOfCarbon;
    });
}

bool RingSheet::connected() const
{
    QList<qsizetype> reached;
    if (!rings.isEmpty())
        reached.append(0);
    // The list grows while it is walked, until no ring in it has a new neighbour.
    for (qsizetype next = 0; next < reached.size(); ++next)
        for (qsizetype i = 0; i < rings.size(); ++i)
            if (!reached.contains(i) && neighbours(rings[reached[next]], rings[i]))
                reached.append(i);
    return reached.size() == rings.size();
}

bool RingSheet::replaceBy(RingSheet candidate)
{
    if (!candidate.valid())
        return false;
    *this = std::move(candidate);
    return true;
}

std::optional<Edge> RingSheet::nearestEdge(QPointF place, double tolerance) const
{
    std::optional<Edge> nearest;
    double least = tolerance;
    for (const Edge& edge : edges()) {
        const double away = distanceToSegment(place, edge.a, edge.b);
        // An edge at exactly the tolerance still counts; of equally near ones the first stays.
        if (away < least || (!nearest && away == least)) {
            least = away;
            nearest = edge;
        }
    }
    return nearest;
}

std::optional<qsizetype> RingSheet::ringAt(QPointF place) const
{
    // On a common edge both rings contain the place, and the one added later wins.
    for (qsizetype i = rings.size() - 1; i >= 0; --i)
        if (RingGeometry::contains(place, rings[i]))
            return i;
    return std::nullopt;
}

std::optional<Ring> RingSheet::attached(int corners, const Edge& edge) const
{
    if (edge.shared || corners < 3 || corners > 6 || !edges().contains(edge))
        return std::nullopt;
    // Taken from b to a, the edge has the clockwise ring on its other side, away from the ring it
    // belongs to.
    Ring ring = RingGeometry::extending(edge.b, edge.a, corners);
    for (QPointF& corner : ring)
        corner = joined(corner, rings);
    RingSheet candidate = *this;
    return candidate.add(ring) ? std::optional(ring) : std::nullopt;
}

std::optional<Ring> RingSheet::preview(int corners, QPointF place, double tolerance) const
{
    if (corners < 3 || corners > 6)
        return std::nullopt;
    if (rings.isEmpty()) {
        const Ring ring = RingGeometry::centered(corners, place);
        return RingGeometry::regular(ring) ? std::optional(ring) : std::nullopt;
    }
    // An edge is near when it is, or when the middle of the ring that would lie on it is.
    const double depth = 0.5 / std::tan(std::numbers::pi / corners);
    std::optional<Edge> chosen;
    double least = tolerance;
    for (const Edge& edge : edges()) {
        if (edge.shared)
            continue;
        const QPointF along = edge.b - edge.a;
        // Turned this way, the vector points out of the ring that has the edge. The middle lies
        // depth edge lengths away: 0.5 for a square, which is 57.5, and about 0.87 for six
        // corners.
        const QPointF middle = edge.midpoint() + depth * QPointF(along.y(), -along.x());
        const double away = std::min(distanceToSegment(place, edge.a, edge.b), distance(place, middle));
        if (away < least || (!chosen && away == least)) {
            least = away;
            chosen = edge;
        }
    }
    // The nearest free edge decides alone: if the ring doesn't fit there, no other edge is tried.
    return chosen ? attached(corners, *chosen) : std::nullopt;
}

bool RingSheet::add(const Ring& ring)
{
    RingSheet candidate = *this;
    candidate.rings.append(ring);
    return replaceBy(std::move(candidate));
}

bool RingSheet::setOrder(qint64 order, const Edge& edge)
{
    if (order < 1 || order > 3 || !edges().contains(edge))
        return false;
    if (order == edge.order)
        return true;
    RingSheet candidate = *this;
    // The old entry has to go first, because bondsFit() refuses two for one edge. A single bond
    // has no entry at all.
    candidate.m_multiples.removeIf([&edge](const Multiple& multiple) { return multiple.joins(edge.a, edge.b); });
    if (order > 1)
        candidate.m_multiples.append({edge.a, edge.b, order});
    return replaceBy(std::move(candidate));
}

bool RingSheet::remove(qsizetype ring)
{
    if (ring < 0 || ring >= rings.size())
        return false;
    RingSheet candidate = *this;
    candidate.rings.removeAt(ring);
    const QList<Edge> left = candidate.edges();
    // A multiple bond on a common edge stays with the other ring. One whose edge has gone must go
    // too, or bondsFit() would refuse the sheet.
    candidate.m_multiples.removeIf([&left](const Multiple& multiple) {
        return std::none_of(left.begin(), left.end(),
                            [&multiple](const Edge& edge) { return edge.joins(multiple.a, multiple.b); });
    });
    return replaceBy(std::move(candidate));
}

bool RingSheet::matches(const RingSheet& other) const
{
    const QList<Edge> mine = edges();
    const QList<Edge> theirs = other.edges();
    if (rings.isEmpty() || sizes(*this) != sizes(other) || mine.size() != theirs.size() || !valid() || !other.valid())
        return false;
    const Edge& first = mine[0];
    // One edge and the side on which the rest lies settle the whole placement. So it is enough to
    // lay the first edge on each alike edge of the other sheet, both ways round, mirrored and not.
    for (const Edge& edge : theirs) {
        if (edge.order != first.order || edge.shared != first.shared)
            continue;
        for (const double mirror : {-1.0, 1.0})
            if (fits({first.a, first.b - first.a, edge.a, edge.b - edge.a, mirror}, mine, theirs)
                || fits({first.a, first.b - first.a, edge.b, edge.a - edge.b, mirror}, mine, theirs))
                return true;
    }
    return false;
}

std::optional<MoleculeSheet> RingSheet::carbonGraph() const
{
    if (!readyForTrial())
        return std::nullopt;
    MoleculeSheet molecule;
    std::vector<qint64> bonds; // of each atom
    const auto atomAt = [&](QPointF corner, qint64 order) {
        const auto known = std::find_if(molecule.points.begin(), molecule.points.end(),
                                        [corner](QPointF point) { return same(point, corner); });
        // For a new corner this is the old size and so the index it gets. It is taken before
        // push_back, which invalidates the iterator.
        const auto atom = std::size_t(known - molecule.points.begin());
        if (known == molecule.points.end()) {
            molecule.points.push_back(corner);
            bonds.push_back(0);
        }
        bonds[atom] += order;
        return int(atom);
    };
    for (const Edge& edge : edges()) {
        const int a = atomAt(edge.a, edge.order);
        const int b = atomAt(edge.b, edge.order);
        molecule.edges.push_back({a, b, int(edge.order)});
    }
    // Hydrogen fills each atom up to four bonds. Only 2 to 4 occur here, as each corner ends two
    // edges of its ring and valid() sets the upper limit.
    for (const qint64 count : bonds)
        molecule.pieces.push_back(count == 2 ? "CH2" : count == 3 ? "CH" : "C");
    return molecule;
}

const RingSheet& RingSheet::example()
{
    static const RingSheet example = [] {
        RingSheet sheet;
        // Corners 1 and 2 of this ring have x = 0, so the second ring, laid on the edge between
        // them, mirrors the first about the origin.
        sheet.add(RingGeometry::centered(6, {-RingGeometry::side * std::numbers::sqrt3 / 2, 0}));
        if (const auto second = sheet.attached(6, sheet.edges().value(1)))
            sheet.add(*second);
        return sheet;
    }();
    return example;
}

const records::Description<RingSheet>& RingSheet::description()
{
    static const records::Description<RingSheet> fields{
        records::field<&RingSheet::rings>("rings"),
        records::field<&RingSheet::m_multiples>("multiples"),
    };
    return fields;
}

const records::Description<RingSheet::Multiple>& RingSheet::Multiple::description()
{
    static const records::Description<Multiple> fields{
        records::field<&Multiple::a>("a"),
        records::field<&Multiple::b>("b"),
        records::field<&Multiple::order>("order"),
    };
    return fields;
}
