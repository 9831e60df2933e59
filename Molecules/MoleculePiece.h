#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

/// What molecules are put together from: an atom, or an atom with its hydrogens such as "CH3".
struct MoleculePiece {
    std::string label;        ///< "CH3", "N+", "[13C]"
    std::string_view element; ///< "C"
    int number = 0;           ///< the element's atomic number; 0 for a piece of several heavy atoms
    int hydrogens = 0;        ///< that the label carries itself
    int charge = 0;
    int mass = 0;                  ///< of an isotope; 0 for the natural mixture
    std::span<const int> valences; ///< the sums of bond orders that it can have, ascending

    int capacity() const { return valences.back(); }
    bool filled(int used) const; ///< whether these bond orders leave nothing open

    /// All pieces in the order in which they are offered: those without a mass number first.
    static const std::vector<MoleculePiece>& palette();
    /// None for a label that is not in the palette.
    static const MoleculePiece* find(std::string_view label);
};
