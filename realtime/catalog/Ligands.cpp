#include "realtime/catalog/Ligands.h"

#include <algorithm>
#include <ranges>

namespace catalog::stereo {

namespace {

constexpr int carbon = 6;
constexpr int nitrogen = 7;
constexpr std::size_t largest_rigid_ring = 7; ///< no double bond in it can be E and Z

/// All that tells an atom from others so far: its class, then its neighbours, of which no atom has more than six.
using Key = std::array<std::uint32_t, 7>;

/// Equal keys make a class. The classes are numbered in the order of their keys.
std::vector<std::uint32_t> classes(const std::vector<Key>& keys)
{
    std::vector<Key> sorted = keys;
    std::ranges::sort(sorted);
    const auto rest = std::ranges::unique(sorted);
    sorted.erase(rest.begin(), rest.end());
    std::vector<std::uint32_t> classes;
    for (const Key& key : keys)
        classes.push_back(std::uint32_t(std::ranges::lower_bound(sorted, key) - sorted.begin()));
    return classes;
}

/// A piece without the hydrogens and chlorine that its label carries.
const MoleculePiece* heavy_atom(const MoleculePiece& piece)
{
    if (piece.label == "CHCl")
        return MoleculePiece::find("C");
    return piece.hydrogens ? MoleculePiece::find(piece.element) : &piece;
}

} // namespace

Ligands::Ligands(const molecule::Graph& graph)
{
    const std::size_t count = graph.pieces.size();
    for (std::size_t i = 0; i < count; ++i) {
        m_atoms.push_back({heavy_atom(*graph.pieces[i]), graph.centers[i], {}});
        for (const std::size_t neighbour : graph.neighbours(i))
            m_atoms[i].neighbours.push_back({neighbour, graph.bonds[i][neighbour]});
    }
    for (std::size_t i = 0; i < count; ++i) {
        for (int hydrogen = 0; hydrogen < graph.pieces[i]->hydrogens; ++hydrogen)
            add(i, "H");
        if (graph.pieces[i]->label == "CHCl") {
            add(i, "H");
            add(i, "Cl");
        }
    }
}

void Ligands::add(std::size_t heavy, std::string_view atom)
{
    const molecule::Bond single{1, {}};
    m_atoms[heavy].neighbours.push_back({m_atoms.size(), single});
    m_atoms.push_back({MoleculePiece::find(atom), {}, {{heavy, single}}});
}

bool Ligands::allow(const CenterMark& mark) const
{
    const MoleculePiece& piece = *m_atoms[mark.atom].piece;
    if (piece.number != carbon && !(piece.number == nitrogen && piece.charge == 1))
        return false;
    if (mark.configuration == Center::R || mark.configuration == Center::S)
        return distinct(mark.atom, {}, Centers::ignored);
    // Such a centre stands between two groups that are each other's mirror image.
    return !distinct(mark.atom, {}, Centers::mirrored) && distinct(mark.atom, {}, Centers::read);
}

bool Ligands::allow(const AlkeneMark& mark) const
{
    const auto [a, b] = mark.bond;
    return m_atoms[a].piece->number == carbon && m_atoms[b].piece->number == carbon && !in_small_ring(mark.bond)
           && distinct(a, b, Centers::ignored) && distinct(b, a, Centers::ignored);
}

bool Ligands::in_small_ring(const std::array<std::size_t, 2>& bond) const
{
    // Walks from one end to the other without the bond itself; the bond closes the ring.
    std::vector<std::size_t> walked{bond[0]};
    std::size_t begin = 0;
    for (std::size_t length = 1; length < largest_rigid_ring; ++length) {
        for (const std::size_t end = walked.size(); begin < end; ++begin) {
            for (const Neighbour& next : m_atoms[walked[begin]].neighbours) {
                if (next.atom == bond[1] && walked[begin] != bond[0])
                    return true;
                if (next.atom != bond[1] && std::ranges::find(walked, next.atom) == walked.end())
                    walked.push_back(next.atom);
            }
        }
    }
    return false;
}

bool Ligands::distinct(std::size_t atom, std::optional<std::size_t> partner, Centers centers) const
{
    std::vector<std::size_t> groups;
    for (const auto& [neighbour, bond] : m_atoms[atom].neighbours) {
        if (neighbour == partner)
            continue;
        if (bond.order != 1)
            return false;
        groups.push_back(neighbour);
    }
    if (groups.size() != (partner ? 2 : 4))
        return false;

    // What an atom is tells it from others at first, then step by step what lies around it.
    std::vector<Key> keys;
    for (std::size_t i = 0; i < m_atoms.size(); ++i) {
        const auto [piece, center, neighbours] = m_atoms[i];
        const bool seen = center && centers != Centers::ignored;
        const Center configuration =
            centers == Centers::mirrored && center == Center::S ? Center::R : center.value_or(Center::R);
        keys.push_back({std::uint32_t(piece - MoleculePiece::palette().data()), i == atom, i == partner,
                        seen ? 1 + std::uint32_t(configuration) : 0});
    }
    for (auto known = classes(keys);;) {
        const auto class_of = [&](std::size_t group) { return known[group]; };
        std::vector<std::uint32_t> kinds;
        std::ranges::transform(groups, std::back_inserter(kinds), class_of);
        std::ranges::sort(kinds);
        if (std::ranges::adjacent_find(kinds) == kinds.end())
            return true;

        for (std::size_t i = 0; i < m_atoms.size(); ++i) {
            keys[i] = {known[i]};
            auto next = keys[i].begin() + 1;
            for (const auto& [neighbour, bond] : m_atoms[i].neighbours) {
                const std::uint32_t configuration = bond.configuration ? 1 + std::uint32_t(*bond.configuration) : 0;
                *next++ = 1 + (known[neighbour] << 4 | bond.order << 2 | configuration);
            }
            std::sort(keys[i].begin() + 1, next);
        }
        auto refined = classes(keys);
        if (refined == known)
            return false;
        known = std::move(refined);
    }
}

} // namespace catalog::stereo
