#pragma once

#include "realtime/catalog/Molecule.h"

namespace catalog::stereo {

/// A molecule with every hydrogen as an atom of its own, in which the groups around an atom can be told apart. The
/// pieces' heavy atoms come first, in the order of the pieces.
class Ligands
{
public:
    explicit Ligands(const molecule::Graph& graph);

    /// Whether a descriptor stands where groups can have two arrangements.
    bool allow(const CenterMark& mark) const;
    bool allow(const AlkeneMark& mark) const;

private:
    /// What of the centers' own configurations makes two groups different.
    enum class Centers {
        ignored,
        mirrored, ///< R and S count as the same
        read
    };

    struct Neighbour {
        std::size_t atom;
        molecule::Bond bond;
    };
    struct Atom {
        const MoleculePiece* piece; ///< a single atom
        std::optional<Center> center;
        std::vector<Neighbour> neighbours;
    };

    void add(std::size_t heavy, std::string_view atom);
    bool in_small_ring(const std::array<std::size_t, 2>& bond) const;

    /// Whether all groups around the atom differ, leaving out its partner in a double bond.
    bool distinct(std::size_t atom, std::optional<std::size_t> partner, Centers centers) const;

    std::vector<Atom> m_atoms;
};

} // namespace catalog::stereo
