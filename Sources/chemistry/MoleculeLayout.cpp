/*
 * Finds a point for each piece from the bonds alone. Three layouts are tried in turn, and an empty
 * result hands over to the next: a single ring as a polygon, then MoleculeRingLayout for other
 * molecules with rings, then Chain, which takes whatever is left. Chain lays its longest path
 * first and hangs the rest on it piece by piece. Whichever succeeds, the result is moved so that
 * its bounding box is centred on the origin.
 */
#include "chemistry/MoleculeLayout.h"

#include "chemistry/MoleculeRingLayout.h"
#include "platform/Plane.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace MoleculeLayout {

namespace {

using std::numbers::pi;
using Neighbours = std::vector<std::vector<int>>;

std::vector<QPointF> centered(std::vector<QPointF> points)
{
    if (points.empty())
        return points;
    const auto [left, right] = std::minmax_element(points.begin(), points.end(),
                                                   [](const QPointF& a, const QPointF& b) { return a.x() < b.x(); });
    const auto [top, bottom] = std::minmax_element(points.begin(), points.end(),
                                                   [](const QPointF& a, const QPointF& b) { return a.y() < b.y(); });
    // Worked out before the loop, because the four iterators point into the vector that the loop
    // changes.
    const QPointF center((left->x() + right->x()) / 2, (top->y() + bottom->y()) / 2);
    for (QPointF& point : points)
        point -= center;
    return points;
}

/// A single ring as a regular polygon. Empty where the molecule is anything else.
std::vector<QPointF> polygon(const Neighbours& neighbours)
{
    const std::size_t count = neighbours.size();
    if (count < 3
        || std::any_of(neighbours.begin(), neighbours.end(), [](const auto& near) { return near.size() != 2; }))
        return {};
    std::vector<int> ring = {0};
    const auto isNew = [&](int piece) { return std::find(ring.begin(), ring.end(), piece) == ring.end(); };
    for (bool further = true; further;) {
        const auto& around = neighbours[std::size_t(ring.back())];
        const auto next = std::find_if(around.begin(), around.end(), isNew);
        further = next != around.end();
        if (further)
            ring.push_back(*next);
    }
    // Two neighbours each also holds for several separate rings. The walk from piece 0 then ends
    // early and the polygon is given up.
    if (ring.size() != count)
        return {};
    // A side of the polygon is 2 * radius * sin(pi / count), which has to equal span. For six
    // pieces the sine is 0.5, so the radius is 100.
    const double radius = span / (2 * std::sin(pi / double(count)));
    std::vector<QPointF> points(count);
    for (std::size_t i = 0; i < count; ++i) {
        const double angle = 2 * pi * double(i) / double(count) - pi / 2;
        points[std::size_t(ring[i])] = radius * QPointF(std::cos(angle), std::sin(angle));
    }
    return points;
}

/// A main chain in zigzag, with everything else beside it.
class Chain
{
public:
    Chain(const std::vector<std::string>& pieces, const std::vector<MoleculeSheet::Edge>& edges,
          const std::vector<MoleculeStereo>& stereo, const Neighbours& neighbours)
        : m_pieces(pieces), m_edges(edges), m_stereo(stereo), m_neighbours(neighbours), m_points(pieces.size())
    {
    }

    // Moves the result out of the object, so it can be called only once.
    std::vector<QPointF> points()
    {
        m_placed = mainChain();
        layMainChain();
        layBranches();
        return std::move(m_points);
    }

private:
    /// The way to the farthest piece, best one with carbon.
    std::vector<int> pathFrom(int start) const
    {
        // An empty path marks a piece that hasn't been reached. The search goes breadth first, so
        // each path is a shortest one.
        std::vector<std::vector<int>> paths(m_pieces.size());
        std::vector<int> reached = {start};
        paths[std::size_t(start)] = {start};
        // Points into paths, which keeps its size from here on. It is set in the first round, as
        // even a path of one piece has a key of at least 4.
        const std::vector<int>* best = nullptr;
        std::size_t bestKey = 0;
        for (std::size_t next = 0; next < reached.size(); ++next) {
            const std::vector<int>& path = paths[std::size_t(reached[next])];
            const std::string& piece = m_pieces[std::size_t(reached[next])];
            // One more piece adds 4 and the kind of the last piece at most 2, so length decides
            // first. Three pieces ending in O give 12, ending in CH3 14, and four ending in O 16.
            // On a tie the path found first stays.
            const std::size_t key = 4 * path.size() + (piece.starts_with('C') ? 2 : piece == "O" ? 0 : 1);
            if (key > bestKey) {
                bestKey = key;
                best = &path;
            }
            for (const int neighbour : m_neighbours[std::size_t(reached[next])]) {
                if (!paths[std::size_t(neighbour)].empty())
                    continue;
                paths[std::size_t(neighbour)] = path;
                paths[std::size_t(neighbour)].push_back(neighbour);
                reached.push_back(neighbour);
            }
        }
        return *best;
    }

    std::vector<int> mainChain() const
    {
        // The farthest piece from anywhere in a tree is one end of a longest path, so a second
        // search from there finds the whole path. Only pieces connected to piece 0 are reached;
        // layBranches sees to the others.
        std::vector<int> chain = pathFrom(pathFrom(0).back());
        // Starting at the end with the lower index fixes the direction of the chain.
        if (chain.back() < chain.front())
            std::reverse(chain.begin(), chain.end());
        return chain;
    }

    /// Whether the bonds at a piece lie in one line: at a triple bond or between two double ones.
    bool isStraight(int piece) const
    {
        int doubles = 0;
        for (const auto& [a, b, order] : m_edges) {
            if (a != piece && b != piece)
                continue;
            if (order == 3)
                return true;
            doubles += order == 2;
        }
        return doubles == 2;
    }

    const MoleculeStereo* markAt(int a, int b) const
    {
        const auto found = std::find_if(m_stereo.begin(), m_stereo.end(), [&](const MoleculeStereo& mark) {
            return mark.type == MoleculeStereo::Type::alkene
                   && mark.target() == std::array{std::min(a, b), std::max(a, b)};
        });
        return found == m_stereo.end() ? nullptr : &*found;
    }

    void layMainChain()
    {
        const auto doubles =
            std::count_if(m_edges.begin(), m_edges.end(), [](const auto& edge) { return edge[2] == 2; });
        // A chain of two, three pieces with two double bonds, or any piece with four neighbours,
        // which then leaves the places above and below it free for branches.
        const bool straight = m_placed.size() == 2 || (m_pieces.size() == 3 && doubles == 2)
                              || std::any_of(m_neighbours.begin(), m_neighbours.end(),
                                             [](const auto& around) { return around.size() == 4; });
        // A step of 30 degrees: about 86.6 across and 50 up or down, which is again 100 long.
        const QPointF tilted(span * std::cos(pi / 6), span / 2);
        int way = -1;
        for (std::size_t i = 1; i < m_placed.size(); ++i) {
            const int from = m_placed[i - 1];
            const int to = m_placed[i];
            const MoleculeStereo* mark = markAt(from, to);
            const bool level = straight || mark || isStraight(from) || isStraight(to);
            m_points[std::size_t(to)] =
                m_points[std::size_t(from)] + (level ? QPointF(span, 0) : QPointF(tilted.x(), way * tilted.y()));
            // The zigzag turns after each bond, level ones too, except after a Z bond. With four
            // pieces and a mark on the middle bond, Z gives the heights 0, -50, -50, 0, so both
            // ends lie on the same side. Otherwise they are 0, -50, -50, -100, on opposite sides.
            if (!mark || mark->configuration != MoleculeStereo::Configuration::Z)
                way = -way;
        }
    }

    /// The side of a piece on which there is most room.
    QPointF besides(int piece) const
    {
        const QPointF at = m_points[std::size_t(piece)];
        QPointF best;
        double most = -1;
        for (const QPointF& way : {QPointF(0, -span), QPointF(0, span), QPointF(span, 0), QPointF(-span, 0)}) {
            double room = std::numeric_limits<double>::infinity();
            // The piece itself is left out, as it is one span away from all four candidates and
            // would cap the room of each.
            for (const int other : m_placed)
                if (other != piece)
                    room = std::min(room, plane::distance(at + way, m_points[std::size_t(other)]));
            if (room > most) {
                most = room;
                best = at + way;
            }
        }
        return best;
    }

    void layBranches()
    {
        std::vector<bool> laid(m_pieces.size());
        for (const int piece : m_placed)
            laid[std::size_t(piece)] = true;
        const auto place = [&](int piece, const QPointF& point) {
            m_points[std::size_t(piece)] = point;
            m_placed.push_back(piece);
            laid[std::size_t(piece)] = true;
        };
        // m_placed serves as the queue: place appends to it while the loop reads on, so branches
        // of branches get their turn too.
        for (std::size_t next = 0; next < m_pieces.size(); ++next) {
            // The queue has run dry before all pieces are laid, so the next one belongs to a
            // separate part. It starts one span to the right of everything else and its neighbours
            // follow from there.
            if (next == m_placed.size()) { // what is left hangs on nothing that lies already
                const auto right = std::max_element(m_points.begin(), m_points.end(),
                                                    [](const auto& a, const auto& b) { return a.x() < b.x(); });
                place(int(std::find(laid.begin(), laid.end(), false) - laid.begin()), {right->x() + span, 0});
            }
            const int piece = m_placed[next];
            for (const int neighbour : m_neighbours[std::size_t(piece)])
                if (!laid[std::size_t(neighbour)])
                    place(neighbour, besides(piece));
        }
    }

    // References to the caller's data, so a Chain mustn't outlive the arguments of its
    // constructor.
    const std::vector<std::string>& m_pieces;
    const std::vector<MoleculeSheet::Edge>& m_edges;
    const std::vector<MoleculeStereo>& m_stereo;
    const Neighbours& m_neighbours;
    std::vector<int> m_placed; ///< in the order in which they were
    std::vector<QPointF> m_points;
};

} // namespace

std::vector<QPointF> points(const std::vector<std::string>& pieces, const std::vector<MoleculeSheet::Edge>& edges,
                            const std::vector<MoleculeStereo>& stereo)
{
    const int count = int(pieces.size());
    if (count < 2)
        return std::vector<QPointF>(pieces.size());
    Neighbours neighbours(pieces.size());
    for (const auto& [a, b, order] : edges) {
        // Such bonds are left out, because from here on the indexes go into vectors unchecked.
        if (a < 0 || a >= count || b < 0 || b >= count || a == b)
            continue;
        neighbours[std::size_t(a)].push_back(b);
        neighbours[std::size_t(b)].push_back(a);
    }
    auto points = polygon(neighbours);
    if (points.empty())
        points = MoleculeRingLayout(neighbours, span).points();
    if (points.empty())
        points = Chain(pieces, edges, stereo, neighbours).points();
    return centered(std::move(points));
}

} // namespace MoleculeLayout
