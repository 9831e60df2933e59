#pragma once

#include <string>
#include <string_view>
#include <vector>

/// How an atom of a certain mass is written: "[13C]", but "D" and "T" for heavy hydrogen.
namespace MoleculeIsotopes {

struct Element {
    std::string_view symbol;
    int number;   ///< its atomic number
    int lightest; ///< mass number that is offered
    int heaviest;
};

/// The elements of which molecules are built. Their order is that of the labels.
const std::vector<Element>& elements();

/// The one label for an isotope: "D" for "[2H]". Any other text stays as it is.
std::string canonical(std::string_view piece);
std::string label(std::string_view symbol, int mass);

/// The element symbol of an isotope's label; any other text stays as it is.
std::string_view symbol(std::string_view piece);

/// As people write it, with the mass number raised: "¹³C".
std::string display(std::string_view piece);

/// A search text in which isotopes that were typed with raised digits stand as labels.
std::string searchTerm(std::string_view text);

} // namespace MoleculeIsotopes
