#include "chemistry/MoleculeSheet.h"

#include "Molecules/MoleculePiece.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

/// Puts a bond in on both sides, unless it is one that can't be.
bool join(MoleculeSheet::Bonds& bonds, const MoleculeSheet::Edge& edge)
{
    const auto [a, b, order] = edge;
    const int count = int(bonds.size());
    if (a < 0 || a >= count || b < 0 || b >= count || a == b || order < 1 || order > 3)
        return false;
    bonds[std::size_t(b)].emplace(a, order);
    return bonds[std::size_t(a)].emplace(b, order).second;
}

} // namespace

std::optional<MoleculeSheet::Bonds> MoleculeSheet::adjacency() const
{
    const bool foreign = !polymer && std::find(pieces.begin(), pieces.end(), "CHCl") != pieces.end();
    const auto reachable = [](const QPointF& point) {
        return std::abs(point.x()) <= farthest && std::abs(point.y()) <= farthest;
    };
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

int MoleculeSheet::used(const std::map<int, int>& neighbours)
{
    return std::accumulate(neighbours.begin(), neighbours.end(), 0,
                           [](int sum, const auto& neighbour) { return sum + neighbour.second; });
}

bool MoleculeSheet::connected(const Bonds& bonds)
{
    std::vector<bool> reached(bonds.size());
    std::vector<int> next;
    if (!bonds.empty())
        next.push_back(0);
    while (!next.empty()) {
        const auto piece = std::size_t(next.back());
        next.pop_back();
        if (reached[piece])
            continue;
        reached[piece] = true;
        for (const auto& [neighbour, order] : bonds[piece])
            next.push_back(neighbour);
    }
    return !bonds.empty() && std::find(reached.begin(), reached.end(), false) == reached.end();
}

bool MoleculeSheet::valid() const { return adjacency().has_value(); }

const records::Description<MoleculeSheet>& MoleculeSheet::description()
{
    static const records::Description<MoleculeSheet> fields{
        records::field<&MoleculeSheet::pieces>("pieces"),   records::field<&MoleculeSheet::points>("points"),
        records::field<&MoleculeSheet::edges>("edges"),     records::field<&MoleculeSheet::stereo>("stereo"),
        records::field<&MoleculeSheet::polymer>("polymer"),
    };
    return fields;
}
