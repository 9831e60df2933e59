/*
 * Builds the palette of pieces once: first the plain ones, then a copy of the plain atom for every
 * mass that MoleculeIsotopes::elements() offers. find() indexes that palette by label on its first
 * call and hands out pointers into it, which therefore hold until the program ends.
 */
#include "Molecules/MoleculePiece.h"

#include "Molecules/MoleculeIsotopes.h"

#include <algorithm>
#include <unordered_map>

namespace {

// The pieces hold spans of these arrays, not copies, so the arrays need static storage. Their
// order must ascend, because capacity() takes the last value.
constexpr int one[] = {1};
constexpr int two[] = {2};
constexpr int three[] = {3};
constexpr int four[] = {4};
constexpr int threeOrFive[] = {3, 5};
constexpr int twoFourOrSix[] = {2, 4, 6};

const std::vector<MoleculePiece>& plainPieces()
{
    // Hydrogens that a label carries are already taken off its valences: "C" has four bonds to
    // give, "CH3" one.
    static const std::vector<MoleculePiece> pieces = {
        {"C", "C", 6, 0, 0, 0, four},
        {"CH", "C", 6, 1, 0, 0, three},
        {"CH2", "C", 6, 2, 0, 0, two},
        {"CH3", "C", 6, 3, 0, 0, one},
        {"H", "H", 1, 0, 0, 0, one},
        {"O", "O", 8, 0, 0, 0, two},
        {"OH", "O", 8, 1, 0, 0, one},
        {"N", "N", 7, 0, 0, 0, three},
        {"NH", "N", 7, 1, 0, 0, two},
        {"NH2", "N", 7, 2, 0, 0, one},
        {"F", "F", 9, 0, 0, 0, one},
        {"Cl", "Cl", 17, 0, 0, 0, one},
        {"Br", "Br", 35, 0, 0, 0, one},
        {"I", "I", 53, 0, 0, 0, one},
        {"N+", "N", 7, 0, 1, 0, four},
        {"N-", "N", 7, 0, -1, 0, two},
        {"O+", "O", 8, 0, 1, 0, three},
        {"O-", "O", 8, 0, -1, 0, one},
        {"CHCl", "CHCl", 0, 0, 0, 0, two},
        {"B", "B", 5, 0, 0, 0, three},
        {"Si", "Si", 14, 0, 0, 0, four},
        {"P", "P", 15, 0, 0, 0, threeOrFive},
        {"S", "S", 16, 0, 0, 0, twoFourOrSix},
        {"Ge", "Ge", 32, 0, 0, 0, four},
        {"As", "As", 33, 0, 0, 0, threeOrFive},
        {"Se", "Se", 34, 0, 0, 0, twoFourOrSix},
        {"Sb", "Sb", 51, 0, 0, 0, threeOrFive},
        {"Te", "Te", 52, 0, 0, 0, twoFourOrSix},
    };
    return pieces;
}

std::vector<MoleculePiece> allPieces()
{
    std::vector<MoleculePiece> pieces = plainPieces();
    for (const auto& element : MoleculeIsotopes::elements()) {
        // Compares the label, not the element, so that carbon finds "C" and not "CH3". The result
        // is dereferenced at once, so every element needs its plain piece.
        const auto natural = std::find_if(plainPieces().begin(), plainPieces().end(),
                                          [&](const MoleculePiece& piece) { return piece.label == element.symbol; });
        for (int mass = element.lightest; mass <= element.heaviest; ++mass) {
            // Number, charge and valences carry over from the plain atom; for hydrogen of mass 2
            // the label becomes "D" while the element stays "H".
            MoleculePiece isotope = *natural;
            isotope.label = MoleculeIsotopes::label(element.symbol, mass);
            isotope.mass = mass;
            pieces.push_back(std::move(isotope));
        }
    }
    return pieces;
}

} // namespace

bool MoleculePiece::filled(int used) const
{
    // The sum must be one of the valences exactly: sulfur is filled at 2, 4 or 6, but open at 3 or
    // 5.
    return std::find(valences.begin(), valences.end(), used) != valences.end();
}

const std::vector<MoleculePiece>& MoleculePiece::palette()
{
    static const std::vector<MoleculePiece> pieces = allPieces();
    return pieces;
}

const MoleculePiece* MoleculePiece::find(std::string_view label)
{
    // The keys are views of the labels inside the palette. This works because the palette is
    // complete and constant before the first key is taken; growing it could move the labels.
    static const auto places = [] {
        std::unordered_map<std::string_view, const MoleculePiece*> places;
        for (const MoleculePiece& piece : palette())
            places.emplace(piece.label, &piece);
        return places;
    }();
    const auto found = places.find(label);
    return found == places.end() ? nullptr : found->second;
}
