#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

struct MoleculeSheet;

/// How many atoms of each element or isotope a molecule has.
struct MoleculeComposition {
    using Counts = std::map<std::string, int>; ///< by labels of the palette: "C", "D", "[13C]"

    Counts counts;
    int charge = 0;
    bool polymer = false; ///< of a unit that repeats

    /// None while the drawing isn't a whole molecule.
    static std::optional<MoleculeComposition> of(const MoleculeSheet& sheet);
    /// The atoms of a formula without its charge, however its digits are written. None for any other text.
    static std::optional<Counts> read(std::string_view formula);

    /// The formula as chemists order it: "C2H6O", "CO3^2-", "(C2H4)n".
    std::string notation() const;
    /// Whether a typed formula means this.
    bool agreesWith(std::string_view formula) const;
};

/// The formula of a drawing; empty while that isn't a whole molecule.
std::string formula(const MoleculeSheet& sheet);
