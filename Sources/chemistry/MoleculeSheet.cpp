/*
 * Checks a drawn molecule and answers questions about its structure. adjacency is the gate: it
 * turns the raw edges into a map of neighbours and bond orders for each piece, or yields nothing
 * if limits, positions, bonds or capacities don't hold. used, fragment and connected work on that
 * map and do no checks of their own. valid adds the rules for stereo marks, but says nothing about
 * open bonds or separate parts.
 */
#include "chemistry/MoleculeSheet.h"

#include "Molecules/MoleculePiece.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <set>

namespace {

/// Puts a bond in on both sides, unless it is one that can't be.
bool join(MoleculeSheet::Bonds& bonds, const MoleculeSheet::Edge& edge)
{
    const auto [a, b, order] = edge;
    const int count = int(bonds.size());
    if (a < 0 || a >= count || b < 0 || b >= count || a == b || order < 1 || order > 3)
        return false;
    bonds[std::size_t(b)].emplace(a, order);
    // emplace leaves an existing entry alone and reports false, so a second bond between the same
    // two pieces is refused, whichever way round it is given. Both sides are filled alike, so
    // testing one is enough.
    return bonds[std::size_t(a)].emplace(b, order).second;
}

} // namespace

std::optional<MoleculeSheet::Bonds> MoleculeSheet::adjacency() const
{
    const bool foreign = !polymer && std::find(pieces.begin(), pieces.end(), "CHCl") != pieces.end();
    if (pieces.size() > pieceLimit || foreign || points.size() != pieces.size() || edges.size() > bondLimit
        || stereo.size() > pieces.size() || !std::all_of(points.begin(), points.end(), reachable))
        return std::nullopt;
    Bonds bonds(pieces.size());
    if (!std::all_of(edges.begin(), edges.end(), [&](const Edge& edge) { return join(bonds, edge); }))
        return std::nullopt;
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const MoleculePiece* piece = MoleculePiece::find(pieces[i]);
        if (!piece || used(bonds[i]) > piece->capacity())
            return std::nullopt;
    }
    return bonds;
}

bool MoleculeSheet::reachable(const QPointF& point)
{
    // A coordinate that is NaN fails the comparison and counts as out of reach.
    return std::abs(point.x()) <= farthest && std::abs(point.y()) <= farthest;
}

int MoleculeSheet::used(const std::map<int, int>& neighbours)
{
    return std::accumulate(neighbours.begin(), neighbours.end(), 0,
                           [](int sum, const auto& neighbour) { return sum + neighbour.second; });
}

std::vector<bool> MoleculeSheet::fragment(int piece, const Bonds& bonds)
{
    std::vector<bool> reached(bonds.size());
    std::vector<int> next = {piece};
    while (!next.empty()) {
        const auto here = std::size_t(next.back());
        next.pop_back();
        // A piece can be waiting several times when several neighbours lead to it. Skipping it
        // here also ends the walk in rings.
        if (reached[here])
            continue;
        reached[here] = true;
        for (const auto& [neighbour, order] : bonds[here])
            next.push_back(neighbour);
    }
    return reached;
}

bool MoleculeSheet::connected(const Bonds& bonds)
{
    // fragment would go straight to piece 0, which an empty sheet doesn't have.
    if (bonds.empty())
        return false;
    const auto reached = fragment(0, bonds);
    return std::find(reached.begin(), reached.end(), false) == reached.end();
}

std::vector<int> MoleculeSheet::neighbours(int piece, std::optional<int> excluded) const
{
    std::vector<int> neighbours;
    for (const auto& [a, b, order] : edges)
        if (const int other = a == piece ? b : a; (a == piece || b == piece) && other != excluded)
            neighbours.push_back(other);
    return neighbours;
}

bool MoleculeSheet::valid() const
{
    const auto bonds = adjacency();
    if (!bonds)
        return false;
    std::set<std::array<int, 2>> marked;
    std::set<std::pair<int, int>> wedges; // a bond can leave the plane only from one of its ends
    return std::all_of(stereo.begin(), stereo.end(), [&](const MoleculeStereo& mark) {
        // insert also records the target, so a second mark on the same one fails.
        if (!supports(mark, *bonds) || !marked.insert(mark.target()).second)
            return false;
        const auto* wedge = mark.atom ? mark.wedge() : nullptr;
        // minmax puts the two ends in order, so a wedge from 3 to 5 and one from 5 to 3 are both
        // stored as (3, 5) and the second is refused. The mark must also equal what resolved makes
        // of it.
        return (!wedge || wedges.insert(std::minmax(*mark.atom, wedge->tip)).second) && resolved(mark) == mark;
    });
}

std::vector<std::string_view> MoleculeSheet::availablePieces() const
{
    std::vector<std::string_view> labels;
    for (const MoleculePiece& piece : MoleculePiece::palette())
        if (polymer || piece.label != "CHCl")
            labels.push_back(piece.label);
    return labels;
}

const records::Description<MoleculeSheet>& MoleculeSheet::description()
{
    // Built on the first call and kept from then on, so the returned reference stays valid.
    static const records::Description<MoleculeSheet> fields{
        records::field<&MoleculeSheet::pieces>("pieces"),   records::field<&MoleculeSheet::points>("points"),
        records::field<&MoleculeSheet::edges>("edges"),     records::field<&MoleculeSheet::stereo>("stereo"),
        records::field<&MoleculeSheet::polymer>("polymer"),
    };
    return fields;
}
