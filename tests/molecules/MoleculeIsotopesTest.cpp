/*
 * Pins the spellings of isotope labels and the palette of molecule pieces. Tables of typed text
 * and expected results drive the label tests, and the palette test looks each piece up again by
 * its label.
 */
#include "Molecules/MoleculeIsotopes.h"

#include "Molecules/MoleculePiece.h"

#include <gmock/gmock.h>

namespace {

using testing::Eq;

TEST(MoleculeIsotopes, Label_EachWayToWriteOne_HasItsForms)
{
    const struct {
        const char* text;
        const char* canonical;
        const char* symbol;
        const char* display;
    } cases[] = {
        {"[13C]", "[13C]", "C", "¹³C"},       {"[131I]", "[131I]", "I", "¹³¹I"},
        {"[1H]", "[1H]", "H", "¹H"},          {"D", "D", "H", "D"},
        {"[2H]", "D", "[2H]", "[2H]"},        {"[3H]", "T", "[3H]", "[3H]"},
        {"[23C]", "[23C]", "[23C]", "[23C]"}, {"Cl", "Cl", "Cl", "Cl"},
        {"CH2", "CH2", "CH2", "CH2"},         {"", "", "", ""},
    };
    for (const auto& [text, canonical, symbol, display] : cases) {
        EXPECT_THAT(MoleculeIsotopes::canonical(text), Eq(canonical));
        // symbol and display work on the canonical spelling: D gives H and D, while [2H] passes
        // through both unchanged.
        EXPECT_THAT(MoleculeIsotopes::symbol(text), Eq(symbol));
        EXPECT_THAT(MoleculeIsotopes::display(text), Eq(display));
    }
}

TEST(MoleculeIsotopes, SearchTerm_RaisedDigits_BecomeLabelsWhereThereIsSuchAnIsotope)
{
    // Raised digits count only before an element that has such an isotope: ³⁵Cl is converted, ¹³Cl
    // and the charge in SO₄²⁻ stay.
    const std::pair<const char*, const char*> cases[] = {
        {"¹³CO₂", "[13C]O₂"}, {"²H₂O", "D₂O"}, {"[2H]2O", "D2O"},  {"³⁵Cl", "[35Cl]"},   {"¹³Cl", "¹³Cl"},
        {"⁵C", "⁵C"},         {"13C", "13C"},  {"SO₄²⁻", "SO₄²⁻"}, {"Äther³", "Äther³"}, {"", ""},
    };
    for (const auto& [typed, term] : cases)
        EXPECT_THAT(MoleculeIsotopes::searchTerm(typed), Eq(term));
}

TEST(MoleculePiece, Palette_AllPieces_CanBeFoundAndBound)
{
    const auto& palette = MoleculePiece::palette();
    EXPECT_THAT(palette.size(), Eq(28 + 419));
    for (const MoleculePiece& piece : palette) {
        // Comparing addresses also rules out a label that occurs twice, since find can return only
        // one of the two.
        EXPECT_THAT(MoleculePiece::find(piece.label), Eq(&piece));
        EXPECT_TRUE(piece.filled(piece.capacity()));
    }
    EXPECT_THAT(palette[28].label, Eq("[1H]"));
    EXPECT_THAT(palette.back().label, Eq("[144I]"));
    // The palette knows this isotope by its canonical label D.
    EXPECT_THAT(MoleculePiece::find("[2H]"), Eq(nullptr));
    EXPECT_FALSE(MoleculePiece::find("P")->filled(4));
}

} // namespace
