/*
 * Checks which sheets are valid, how R, S, E and Z follow from the places of the pieces, and what
 * formula and identity a drawing has. The helpers star, chain and steroid build drawings whose
 * coordinates matter, because project() and move() read the marks from them. Most edits go through
 * the sheet's own methods; some tests write the edges directly to reach states such as a carbon
 * with too many bonds. A last test measures how long single edits of large molecules take.
 */
#include "chemistry/MoleculeSheet.h"

#include "chemistry/MoleculeComparison.h"
#include "chemistry/MoleculeComposition.h"
#include "chemistry/MoleculeLayout.h"
#include "support/Quickest.h"

#include <chrono>
#include <cmath>
#include <numbers>

namespace {

using testing::ElementsAre;
using testing::Eq;
using testing::IsEmpty;
using testing::Optional;
using Configuration = MoleculeStereo::Configuration;

/// A centre with its groups around it, the first above and the others clockwise.
MoleculeSheet star(const std::string& center, const std::vector<std::string>& groups)
{
    // The centre is piece 0, so groups[i] becomes piece i + 1, the number that project() is given
    // below.
    MoleculeSheet sheet;
    EXPECT_TRUE(sheet.add(center, {0, 0}));
    for (std::size_t i = 0; i < groups.size(); ++i) {
        // The cosine is negated because y grows downwards. Three groups land at about (0, -100),
        // (87, 50) and (-87, 50).
        const double angle = 2 * std::numbers::pi * double(i) / double(groups.size());
        EXPECT_TRUE(sheet.add(groups[i], {100 * std::sin(angle), -100 * std::cos(angle)}));
        EXPECT_TRUE(sheet.setBond(0, int(i) + 1, 1));
    }
    return sheet;
}

/// A chain in zigzag, with these bond orders.
MoleculeSheet chain(const std::vector<std::string>& pieces, const std::vector<int>& orders)
{
    MoleculeSheet sheet;
    // Steps of 87 and 50 give bonds about 100 long. Even pieces lie at height 0 and odd ones at
    // 50, so the two neighbours of an inner bond are on opposite sides of it.
    for (std::size_t i = 0; i < pieces.size(); ++i)
        EXPECT_TRUE(sheet.add(pieces[i], {87.0 * double(i), i % 2 == 0 ? 0.0 : 50.0}));
    // orders[i] joins piece i to piece i + 1, so there must be fewer orders than pieces.
    for (std::size_t i = 0; i < orders.size(); ++i)
        EXPECT_TRUE(sheet.setBond(int(i), int(i) + 1, orders[i]));
    return sheet;
}

/// Androstanol, a steroid, with a wedge at each of its seven centres.
MoleculeSheet steroid()
{
    MoleculeSheet sheet{{"CH3", "C",   "CH2", "CH2", "CH",  "CH", "CH2", "CH2", "CH", "CH2",
                         "CH2", "CH2", "CH2", "C",   "CH3", "CH", "CH2", "CH2", "CH", "OH"}};
    // First one chain through pieces 0 to 13. The bonds after it close three rings of six and one
    // of five, and hang on the remaining pieces.
    for (int i = 1; i < 14; ++i)
        sheet.edges.push_back({i - 1, i, 1});
    for (const auto& [a, b] :
         {std::pair(13, 8), {13, 4}, {13, 14}, {5, 15}, {15, 1}, {15, 16}, {16, 17}, {17, 18}, {18, 1}, {18, 19}})
        sheet.edges.push_back({a, b, 1});
    // The wedges need real places, so the layout has to be there before the first project().
    sheet.points = MoleculeLayout::points(sheet.pieces, sheet.edges, {});
    // Not each bond of a centre can carry the wedge, so its neighbours are tried in turn until one
    // is accepted. any_of stops there, which leaves one mark for each centre.
    for (const int center : {1, 4, 5, 8, 13, 15, 18}) {
        const auto around = sheet.neighbours(center);
        EXPECT_TRUE(
            std::any_of(around.begin(), around.end(), [&](int tip) { return sheet.project(center, tip, true); }));
    }
    return sheet;
}

TEST(MoleculeSheet, WriteAndRead_AllKindsOfMarks_GiveTheSameSheetInItsStoredForm)
{
    // Compared byte for byte after reading and writing, so the order of the keys and the form of
    // the numbers count too. A double bond ending in CH2 can have no Z, yet the mark comes back:
    // reading keeps marks without checking them against the structure.
    const std::string stored =
        R"({"edges":[[0,1,1],[1,2,2]],"pieces":["CH3","CH","CH2"],"points":[[0,-1.5],[86,50],[173,0]],"polymer":false,)"
        R"("stereo":[{"atom":1,"configuration":"r","projection":{"wedge":{"tip":2,"toward":true}},"type":"center"},)"
        R"({"bond":[1,2],"configuration":"Z","projection":{"planar":{}},"type":"alkene"}]})";
    const auto sheet = records::read<MoleculeSheet>(stored);
    ASSERT_TRUE(sheet) << sheet.error().reason;
    EXPECT_THAT(records::write(*sheet).value(), Eq(stored));
}

TEST(MoleculeSheet, Adjacency_PiecesThatCannotBeJoinedSo_IsNone)
{
    const auto sheet = [](std::vector<std::string> pieces, std::vector<MoleculeSheet::Edge> edges) {
        // All points are at zero. Pieces that lie on each other are therefore no reason for
        // valid() to refuse a sheet.
        return MoleculeSheet{pieces, std::vector<QPointF>(pieces.size()), edges};
    };
    EXPECT_TRUE(MoleculeSheet().valid());
    // Two double bonds use four of phosphorus' five units. valid() only forbids too much; what is
    // still missing is for validationIssue() to tell.
    EXPECT_TRUE(sheet({"P", "O", "O"}, {{0, 1, 2}, {0, 2, 2}}).valid()); // with one bond left
    // One fault in each: too many pieces, a bond from a piece to itself, an index past the end or
    // below zero, order 4, the same pair joined in both directions, a triple bond at oxygen, an
    // unknown piece, CHCl outside a polymer, a coordinate beyond a million, one that is no number,
    // and a piece without a point.
    const MoleculeSheet faulty[] = {
        sheet(std::vector<std::string>(33, "C"), {}),
        sheet({"C", "C"}, {{0, 0, 1}}),
        sheet({"C", "C"}, {{0, 2, 1}}),
        sheet({"C", "C"}, {{0, -1, 1}}),
        sheet({"C", "C"}, {{0, 1, 4}}),
        sheet({"C", "C"}, {{0, 1, 1}, {1, 0, 2}}),
        sheet({"O", "C"}, {{0, 1, 3}}),
        sheet({"Xe"}, {}),
        sheet({"CHCl"}, {}),
        MoleculeSheet{{"C"}, {{1'000'000.5, 0}}},
        MoleculeSheet{{"C"}, {{std::nan(""), 0}}},
        MoleculeSheet{{"C"}, {}},
    };
    for (const MoleculeSheet& one : faulty)
        EXPECT_FALSE(one.valid()) << testing::PrintToString(one.edges) << testing::PrintToString(one.pieces);
}

TEST(MoleculeSheet, Project_WedgesOfKnownMolecules_GiveTheirConfigurations)
{
    // Seen with the hydrogen behind, bromine, chlorine and fluorine run clockwise: R.
    MoleculeSheet sheet = star("CH", {"Br", "Cl", "F"});
    ASSERT_TRUE(sheet.project(0, 1, true));
    EXPECT_THAT(sheet.stereo.front().configuration, Eq(Configuration::R));
    // The same bond now points away from the viewer, which brings the hydrogen to the front and
    // turns the sense around.
    ASSERT_TRUE(sheet.project(0, 1, false));
    EXPECT_THAT(sheet.stereo.front().configuration, Eq(Configuration::S));

    // L-alanine as in a Fischer projection: COOH above, R below, NH2 to the left, those at the sides towards the
    // viewer.
    MoleculeSheet alanine = star("C", {"C", "H", "CH3", "NH2"});
    // With its two oxygens piece 1 is the carbon of COOH and ranks above CH3. The order is then
    // NH2, COOH, CH3, H, which the configuration depends on.
    ASSERT_TRUE(alanine.add("O", {80, -170}) && alanine.add("OH", {-80, -170}));
    ASSERT_TRUE(alanine.setBond(1, 5, 2) && alanine.setBond(1, 6, 1));
    ASSERT_TRUE(alanine.project(0, 4, true));
    EXPECT_THAT(alanine.stereo.front().configuration, Eq(Configuration::S));

    MoleculeSheet butene = chain({"CH3", "CH", "CH", "CH3"}, {1, 2, 1});
    // The double bond runs from (87, 50) to (174, 0). One CH3 at (0, 0) lies above its line and
    // the other at (261, 50) below, hence E.
    ASSERT_TRUE(butene.project(1, 2));
    EXPECT_THAT(butene.stereo.front().configuration, Eq(Configuration::E));
}

TEST(MoleculeSheet, Move_PieceAcrossAMark_ReadsTheMarkAgain)
{
    MoleculeSheet butene = chain({"CH3", "CH", "CH", "CH3"}, {1, 2, 1});
    ASSERT_TRUE(butene.project(1, 2));
    // Above the line of the double bond, on the same side as the CH3 at (0, 0), so the mark turns
    // from E to Z.
    ASSERT_TRUE(butene.move(3, {174, -100}));
    ASSERT_THAT(butene.stereo.size(), Eq(1));
    EXPECT_THAT(butene.stereo.front().configuration, Eq(Configuration::Z));
    // From (87, 50) over (174, 0) the line goes on to exactly (261, -50). There the piece is on
    // neither side, and the mark can't be read any more.
    ASSERT_TRUE(butene.move(3, {261, -50})); // in line with the double bond
    EXPECT_THAT(butene.stereo, IsEmpty());

    // An index outside the pieces or a coordinate beyond a million is refused with false.
    EXPECT_FALSE(butene.move(4, {0, 0}));
    EXPECT_FALSE(butene.move(-1, {0, 0}));
    EXPECT_FALSE(butene.move(0, {1'000'001, 0}));
}

TEST(MoleculeSheet, Remove_PieceBeforeAMark_KeepsTheMarkAtItsPiece)
{
    // An own letter at a centre whose molecule isn't whole: four groups that clearly differ.
    MoleculeSheet sheet;
    // The fluorine stays without a bond. It is there to be removed, so that the numbers of all the
    // others shift.
    for (const char* piece : {"F", "CH", "CH3", "OH", "C"})
        ASSERT_TRUE(sheet.add(piece, {100.0 * double(sheet.pieces.size()), 0}));
    // CH3, OH, C and the hydrogen within CH are the four groups of the centre.
    ASSERT_TRUE(sheet.setBond(1, 2, 1) && sheet.setBond(1, 3, 1) && sheet.setBond(1, 4, 1));
    // Given as a letter without a wedge, so it doesn't depend on the pieces, which all lie in one
    // line.
    ASSERT_TRUE(sheet.setStereo({MoleculeStereo::Type::center, 1, std::nullopt, Configuration::R}));
    ASSERT_TRUE(sheet.remove(0));
    ASSERT_THAT(sheet.stereo.size(), Eq(1));
    // Each index above the removed piece goes down by one, in the mark as well as in the edges:
    // centre 1 becomes 0, and edge 1–2 becomes 0–1.
    EXPECT_THAT(sheet.stereo.front().atom, Optional(0));
    EXPECT_THAT(sheet.edges,
                ElementsAre(MoleculeSheet::Edge{0, 1, 1}, MoleculeSheet::Edge{0, 2, 1}, MoleculeSheet::Edge{0, 3, 1}));
    ASSERT_TRUE(sheet.remove(1)); // three groups are no centre
    EXPECT_THAT(sheet.stereo, IsEmpty());
}

TEST(MoleculeSheet, SetStereo_NoConfiguration_TakesTheMarkAway)
{
    MoleculeSheet butene = chain({"CH3", "CH", "CH", "CH3"}, {1, 2, 1});
    ASSERT_TRUE(butene.project(1, 2));
    // A carbon with a double bond can't be a centre, so this mark is refused and the one at the
    // bond stays.
    EXPECT_FALSE(butene.setStereo({MoleculeStereo::Type::center, 1, std::nullopt, Configuration::R}));
    // The bond is named from 2 to 1 although it was marked from 1 to 2: both directions mean the
    // same mark.
    EXPECT_TRUE(butene.setStereo({MoleculeStereo::Type::alkene, std::nullopt, std::array{2, 1}, Configuration::none}));
    EXPECT_THAT(butene.stereo, IsEmpty());
}

TEST(MoleculeSheet, ValidationIssue_EachStepToAWholeMolecule_TellsTheNext)
{
    MoleculeSheet sheet;
    const auto issue = [&] { return sheet.validationIssue().value_or(QString()).toStdString(); };
    EXPECT_THAT(issue(), Eq("Lege zuerst einen Baustein auf das Blatt."));
    ASSERT_TRUE(sheet.add("C", {0, 0}) && sheet.add("O", {100, 0}));
    EXPECT_THAT(issue(), Eq("Verbinde die einzelnen Teile zu einer Struktur."));
    ASSERT_TRUE(sheet.setBond(0, 1, 2));
    // Carbon has four units and the double bond uses two. Messages count the pieces from 1, the
    // indices from 0.
    EXPECT_THAT(issue(), Eq("Bei Baustein 1 (C) fehlen 2 Bindungseinheiten."));
    ASSERT_TRUE(sheet.add("H", {-50, 80}) && sheet.setBond(0, 2, 1));
    EXPECT_THAT(issue(), Eq("Bei Baustein 1 (C) fehlt eine Bindungseinheit."));
    ASSERT_TRUE(sheet.add("H", {-50, -80}) && sheet.setBond(0, 3, 1));
    EXPECT_THAT(issue(), IsEmpty());
    // Written past setBond() to join the same pair a second time. Carbon then has 2 + 1 + 1 + 1 =
    // 5 units.
    sheet.edges.push_back({0, 1, 1});
    EXPECT_THAT(issue(), Eq("Baustein 1 (C) hat zu viele Bindungen."));

    // Each piece has one unit left, which a polymer needs for joining the next repeating unit.
    sheet = MoleculeSheet{{"CH2", "CHCl"}, {{0, 0}, {100, 0}}, {{0, 1, 1}}, {}, true};
    EXPECT_THAT(issue(), IsEmpty());
    sheet.edges.clear();
    EXPECT_THAT(issue(), Eq("Verbinde die einzelnen Teile zu einer Struktur."));
    // CHCl is reported before the missing bond, which the sheet still has as well.
    sheet.polymer = false;
    EXPECT_THAT(issue(), Eq("CHCl gehört zur PVC-Wiederholeinheit."));
}

TEST(MoleculeComposition, Notation_MoleculesOfEachKind_IsAsChemistsWriteIt)
{
    const auto written = [](MoleculeSheet sheet, bool polymer = false) {
        sheet.polymer = polymer;
        return formula(sheet);
    };
    // Carbon comes first, then hydrogen, then the rest. NH3 and OH- below are written in their
    // customary order instead.
    EXPECT_THAT(written(chain({"CH3", "CH2", "OH"}, {1, 1})), Eq("C2H6O"));
    EXPECT_THAT(written(chain({"H", "O", "H"}, {1, 1})), Eq("H2O"));
    EXPECT_THAT(written(chain({"NH2", "H"}, {1})), Eq("NH3"));
    EXPECT_THAT(written(chain({"O-", "H"}, {1})), Eq("OH-"));
    EXPECT_THAT(written(chain({"[35Cl]", "H"}, {1})), Eq("H[35Cl]"));
    // The labelled carbon is counted apart from the plain one, in brackets of its own.
    EXPECT_THAT(written(chain({"CH3", "[13C]", "N"}, {1, 3})), Eq("C[13C]H3N"));
    // The same two pieces are whole as a repeating unit, but as a molecule each lacks a bond, and
    // then the formula is empty.
    EXPECT_THAT(written(chain({"CH2", "CH2"}, {1}), true), Eq("(C2H4)n"));
    EXPECT_THAT(written(chain({"CH2", "CH2"}, {1})), IsEmpty()); // not whole
}

TEST(MoleculeComposition, AgreesWith_FormulasAsTheyAreTyped_KnowsTheirMeaning)
{
    const MoleculeComposition carbonate{{{"C", 1}, {"O", 3}}, -2};
    // Raised and lowered digits, spaces at the ends and another order of the elements change
    // nothing.
    for (const char* typed : {"CO3^2-", "CO₃²⁻", " CO₃^2- ", "O3C^2-"})
        EXPECT_TRUE(carbonate.agreesWith(typed)) << typed;
    // Refused are a missing or wrong charge, a written 1, an element named twice, a leading zero,
    // small letters, a polymer, an open bracket and an empty text.
    for (const char* typed :
         {"CO3", "CO3-", "CO3^2+", "CO3^3-", "C1O3^2-", "COO2^2-", "CO03^2-", "co3^2-", "(CO3)n", "[C", ""})
        EXPECT_FALSE(carbonate.agreesWith(typed)) << typed;
    const MoleculeComposition heavy{{{"D", 2}, {"O", 1}}};
    // Hydrogen of mass 2 may be typed as an isotope though the composition calls it D.
    EXPECT_TRUE(heavy.agreesWith("[2H]2O"));
    EXPECT_TRUE((MoleculeComposition{{{"C", 2}, {"H", 4}}, 0, true}).agreesWith("(C₂H₄)ₙ"));
}

TEST(MoleculeComparison, Comparison_OtherMoleculesOfTheSameFormula_TellsThemApart)
{
    const auto ethanol = chain({"CH3", "CH2", "OH"}, {1, 1});
    EXPECT_THAT(comparison(ethanol, chain({"OH", "CH2", "CH3"}, {1, 1})), Optional(true));
    // Both are C2H6O, so the formula alone wouldn't tell them apart.
    EXPECT_THAT(comparison(ethanol, chain({"CH3", "O", "CH3"}, {1, 1})), Optional(false));
    EXPECT_THAT(comparison(ethanol, chain({"CH3", "CH2", "O"}, {1, 1})), Eq(std::nullopt)); // not whole

    const auto plain = chain({"CH3", "CH", "CH", "CH3"}, {1, 2, 1});
    auto trans = plain;
    ASSERT_TRUE(trans.project(1, 2));
    auto cis = trans;
    ASSERT_TRUE(cis.move(3, {174, -100}));
    EXPECT_THAT(comparison(trans, cis), Optional(false));
    // An unmarked double bond leaves open which of the two was meant, so there is no answer rather
    // than a no.
    EXPECT_THAT(comparison(trans, plain), Eq(std::nullopt));
}

TEST(MoleculeComparison, Comparison_BenzeneRingDrawnBothWays_IsOneMolecule)
{
    // The argument shifts the double bonds by one place: with 0 the bond between the two carbons
    // that bear CH3 is double, with 1 it is single.
    const auto xylene = [](int first) {
        MoleculeSheet sheet{{"C", "C", "CH", "CH", "CH", "CH", "CH3", "CH3"}, std::vector<QPointF>(8)};
        for (int i = 0; i < 6; ++i)
            sheet.edges.push_back({i, (i + 1) % 6, i % 2 == first ? 2 : 1});
        sheet.edges.push_back({0, 6, 1});
        sheet.edges.push_back({1, 7, 1});
        return sheet;
    };
    // Comparing the bond orders one by one would call these different, since each ring bond has
    // another order in the second drawing.
    EXPECT_THAT(comparison(xylene(0), xylene(1)), Optional(true));
}

/// The longest time that one of these steps holds up the window.
double longest(const std::vector<std::function<void()>>& steps)
{
    // The maximum and not the sum, because the window can respond between two steps.
    double longest = 0;
    for (const auto& step : steps) {
        const auto start = std::chrono::steady_clock::now();
        step();
        longest = std::max(longest,
                           std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    return longest;
}

TEST(MoleculeSheet, Edit_SteroidOrCage_TakesLessThanAFrame)
{
    MoleculeSheet sterane = steroid();
    ASSERT_THAT(sterane.stereo.size(), Eq(7));
    // Dodecahedrane: from each carbon many thousand ways lead through the cage.
    MoleculeSheet cage;
    for (int i = 0; i < 20; ++i)
        ASSERT_TRUE(cage.add("CH", {100.0 * (i % 5), 100.0 * (i / 5)}));
    // Two rings of five, 0 to 4 and 15 to 19, are each tied to a ring of ten, 5 to 14. That makes
    // 30 bonds, three at each carbon. The remainders close the rings, as from 14 back to 5 when i
    // is 4.
    for (int i = 0; i < 5; ++i) {
        for (const auto& [a, b] :
             {std::pair(i, (i + 1) % 5), {i, 5 + 2 * i}, {15 + i, 15 + (i + 1) % 5}, {15 + i, 6 + 2 * i}})
            cage.edges.push_back({a, b, 1});
        cage.edges.push_back({5 + 2 * i, 6 + 2 * i, 1});
        cage.edges.push_back({6 + 2 * i, 5 + (2 * i + 2) % 10, 1});
    }
    ASSERT_TRUE(cage.readyForTrial()) << cage.validationIssue()->toStdString();
    const auto edit = [first = sterane, second = cage](int) {
        // Fresh copies for each run, made before the clock starts, so that no run works on what an
        // earlier one has edited.
        MoleculeSheet sterane = first, cage = second;
        return std::llround(longest({
            [&] { EXPECT_TRUE(sterane.move(0, sterane.points[0] + QPointF(3, 0))); },
            [&] { EXPECT_TRUE(sterane.setBond(0, sterane.neighbours(0).front(), 0)); },
            [&] { EXPECT_FALSE(cage.project(0, 1, true)); },
            [&] {
                EXPECT_TRUE(cage.move(0, {30, 7}));
            },
        }));
    };
    constexpr int frame = 16 * 4; // ms, of debugging code
    EXPECT_LT(quickest(frame, edit), frame);
}

} // namespace
