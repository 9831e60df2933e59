/*
 * Builds small molecules as lists of labelled pieces, bonds between their indexes and optional
 * stereo descriptors, and checks how they are validated and compared. Validate gives either a
 * graph or the name of a fault, and check turns a target and an answer into a verdict that doesn't
 * depend on the order of the pieces. An answer that can't be judged is neither right nor wrong:
 * its verdict has no truth value and carries the reason instead.
 */
#include "realtime/catalog/Molecule.h"

#include <algorithm>
#include <numeric>
#include <random>

#include <gmock/gmock.h>

using namespace testing;
using namespace catalog::molecule;
using catalog::stereo::Alkene;
using catalog::stereo::AlkeneMark;
using catalog::stereo::Center;
using catalog::stereo::CenterMark;
using catalog::stereo::Descriptor;

namespace {

// Each bond is two piece indexes and an order, and hydrogens may be written inside a label. CH2
// has two hydrogens and two bonds, which makes the four that carbon needs.
const Structure ethanol{{"CH3", "CH2", "OH"}, {{0, 1, 1}, {1, 2, 1}}, {}};

/// What is wrong with a structure, or an empty text.
std::string fault(const Structure& structure)
{
    const auto graph = structure.validate();
    return graph ? std::string() : graph.error();
}

Structure butene(Alkene configuration)
{
    // The descriptor names both ends of the double bond by index, here pieces 1 and 2.
    return {{"CH3", "CH", "CH", "CH3"}, {{0, 1, 1}, {1, 2, 2}, {2, 3, 1}}, {AlkeneMark{{1, 2}, configuration}}};
}

/// A ring of "CH2" with one double bond between the first two pieces.
Structure ring(std::size_t size)
{
    Structure ring{std::vector<std::string>(size, "CH2"), {{0, 1, 2}}, {AlkeneMark{{0, 1}, Alkene::E}}};
    // The double bond takes up one more of carbon's four bonds, so its two ends carry one hydrogen
    // instead of two. The modulo below joins the last piece back to the first.
    ring.pieces[0] = ring.pieces[1] = "CH";
    for (std::size_t i = 1; i < size; ++i)
        ring.edges.push_back({i, (i + 1) % size, 1});
    return ring;
}

/// The same molecule with its pieces in another order.
Structure shuffled(const Structure& structure, std::mt19937& random)
{
    std::vector<std::size_t> places(structure.pieces.size());
    std::iota(places.begin(), places.end(), 0);
    std::ranges::shuffle(places, random);
    Structure shuffled = structure;
    for (std::size_t i = 0; i < places.size(); ++i)
        shuffled.pieces[places[i]] = structure.pieces[i];
    for (auto& [a, b, order] : shuffled.edges) {
        a = places[a];
        b = places[b];
    }
    return shuffled;
}

} // namespace

TEST(Molecule, Validate_WhatChemistryForbids_IsNamed)
{
    const Edge ab{0, 1, 1}, ac{0, 2, 1}, ad{0, 3, 1}, ae{0, 4, 1}, af{0, 5, 1}, cd{2, 3, 1};
    // The order of the checks shows where two faults meet: a carbon with three bonds and a loose
    // hydrogen is reported as disconnected, not as incomplete. Two separate waters are
    // disconnected although each atom has all its bonds. Phosphorus is complete with three bonds,
    // but a fourth makes it incomplete again.
    const struct {
        Structure structure;
        const char* fault;
    } cases[] = {
        {ethanol, ""},
        {{{"H"}, {}, {}}, "unsupported_size"},
        {{std::vector<std::string>(33, "C"), {}, {}}, "unsupported_size"},
        {{{"O", "O"}, {{0, 0, 1}}, {}}, "invalid_edge"},
        {{{"O", "O"}, {{0, 2, 1}}, {}}, "invalid_edge"},
        {{{"O", "O"}, {{0, 1, 1}, {1, 0, 1}}, {}}, "invalid_edge"},
        {{{"C", "C"}, {{0, 1, 4}}, {}}, "invalid_edge"},
        {{{"Xe", "H"}, {ab}, {}}, "unsupported_label"},
        {{{"[13X]", "H"}, {ab}, {}}, "unsupported_label"},
        {{{"[013C]", "H"}, {ab}, {}}, "unsupported_label"},
        {{{"[30C]", "H"}, {ab}, {}}, "unsupported_label"},
        {{{"C", "H", "H", "H", "H", "H"}, {ab, ac, ad, ae, af}, {}}, "too_many_bonds"},
        {{{"C", "H", "H", "H", "H"}, {ab, ac, ad}, {}}, "disconnected"},
        {{{"H", "OH", "H", "OH"}, {ab, cd}, {}}, "disconnected"},
        {{{"C", "H", "H", "H"}, {ab, ac, ad}, {}}, "incomplete"},
        {{{"P", "H", "H", "H"}, {ab, ac, ad}, {}}, ""},
        {{{"P", "H", "H", "H", "H"}, {ab, ac, ad, ae}, {}}, "incomplete"},
    };
    for (const auto& [structure, expected] : cases)
        EXPECT_EQ(fault(structure), expected) << PrintToString(structure.pieces);
}

TEST(Molecule, Validate_Descriptors_StandOnlyWhereGroupsCanDiffer)
{
    // Piece 1 carries CH3, OH, CH2CH3 and a hydrogen, four different groups, so it alone can be R
    // or S. Pieces 0 and 3 have several equal hydrogens, and index 5 is past the end.
    const auto butanol = [](std::vector<Descriptor> marks) {
        return Structure{{"CH3", "CH", "OH", "CH2", "CH3"}, {{0, 1, 1}, {1, 2, 1}, {1, 3, 1}, {3, 4, 1}}, marks};
    };
    // Two equal arms around the middle, as in pentane-2,3,4-triol.
    const auto triol = [](Center left, Center right, Center middle) {
        return Structure{{"CH3", "CH", "OH", "CH", "OH", "CH", "OH", "CH3"},
                         {{0, 1, 1}, {1, 2, 1}, {1, 3, 1}, {3, 4, 1}, {3, 5, 1}, {5, 6, 1}, {5, 7, 1}},
                         {CenterMark{1, left}, CenterMark{5, right}, CenterMark{3, middle}}};
    };
    // A chain whose double bond joins pieces 2 and 3. The mark is a parameter so that it can also
    // be put on a single bond.
    const auto carbons = [](std::vector<std::string> pieces, Edge marked) {
        return Structure{pieces, {{0, 1, 1}, {1, 2, 1}, {2, 3, 2}}, {AlkeneMark{{marked[0], marked[1]}, Alkene::E}}};
    };
    const struct {
        Structure structure;
        bool allowed;
    } cases[] = {
        {butene(Alkene::E), true},
        {butene(Alkene::Z), true},
        {carbons({"CH3", "CH2", "CH", "CH2"}, {2, 3}), false}, // two hydrogens at one end
        {carbons({"CH3", "CH2", "CH", "CHCl"}, {2, 3}), true},
        {carbons({"CH3", "CH2", "CH", "CH2"}, {0, 1}), false}, // no double bond
        {ring(3), false},
        {ring(7), false},
        {ring(8), true},
        {butanol({CenterMark{1, Center::R}}), true},
        {butanol({CenterMark{0, Center::R}}), false},
        {butanol({CenterMark{2, Center::R}}), false},
        {butanol({CenterMark{3, Center::S}}), false},
        {butanol({CenterMark{5, Center::R}}), false},
        {butanol({CenterMark{1, Center::r}}), false},
        {butanol({CenterMark{1, Center::R}, CenterMark{1, Center::R}}), false},
        {triol(Center::R, Center::S, Center::r), true},
        {triol(Center::R, Center::S, Center::R), false},
        {triol(Center::R, Center::R, Center::s), false},
    };
    // A descriptor that can't stand gives the same fault whatever the reason. In rings the double
    // bond may be marked from eight pieces on, and seven is still refused.
    for (const auto& [structure, allowed] : cases)
        EXPECT_EQ(fault(structure), allowed ? "" : "review_stereo") << records::write(structure).value();
}

TEST(Molecule, Check_Answer_IsComparedByItsBonds)
{
    const Structure butane{{"CH3", "CH2", "CH2", "CH3"}, {{0, 1, 1}, {1, 2, 1}, {2, 3, 1}}, {}};
    const Structure isobutane{{"CH3", "CH", "CH3", "CH3"}, {{0, 1, 1}, {1, 2, 1}, {1, 3, 1}}, {}};
    const Structure unmarked{butene(Alkene::E).pieces, butene(Alkene::E).edges, {}};
    // The second answer ties OH to both carbons, which with its own hydrogen makes three bonds on
    // oxygen, so it is named as faulty and not as wrong. D and [2H] are the same label, while a
    // plain H is a different atom. Leaving out the descriptor that the target has calls for a
    // review.
    const struct {
        Structure target;
        Structure answer;
        Verdict verdict;
    } cases[] = {
        {ethanol, {{"OH", "CH2", "CH3"}, {{2, 1, 1}, {1, 0, 1}}, {}}, {true, "match"}},
        {ethanol, {{"OH", "CH2", "CH3"}, {{2, 0, 1}, {1, 0, 1}}, {}}, {std::nullopt, "too_many_bonds"}},
        {butane, isobutane, {false, "different_structure"}},
        {butane, ethanol, {false, "different_structure"}},
        {{{"D", "OH"}, {{0, 1, 1}}, {}}, {{"OH", "[2H]"}, {{0, 1, 1}}, {}}, {true, "match"}},
        {{{"H", "OH"}, {{0, 1, 1}}, {}}, {{"OH", "[2H]"}, {{0, 1, 1}}, {}}, {false, "different_structure"}},
        {butene(Alkene::E), butene(Alkene::E), {true, "match"}},
        {butene(Alkene::E), butene(Alkene::Z), {false, "different_structure"}},
        {butene(Alkene::E), unmarked, {std::nullopt, "review_stereo"}},
    };
    for (const auto& [target, answer, verdict] : cases)
        EXPECT_EQ(check(target, answer), verdict) << PrintToString(answer.pieces);
    // A target that is itself invalid gives no verdict, even when the answer is fine.
    EXPECT_FALSE(check({{"H"}, {}, {}}, ethanol));
}

TEST(Molecule, Check_LargeMoleculeInAnyOrder_IsFound)
{
    // A long comb, in which many places look alike.
    Structure large;
    // Even indexes form a backbone of 16 carbons and the odd ones hang from it, which makes 32
    // pieces, the most that validation accepts. The first backbone piece has no predecessor, and 2
    // * i - 2 would wrap around for it.
    for (std::size_t i = 0; i < 16; ++i) {
        large.pieces.insert(large.pieces.end(), {"CH", "CH3"});
        large.edges.push_back({2 * i, 2 * i + 1, 1});
        if (i > 0)
            large.edges.push_back({2 * i, 2 * i - 2, 1});
    }
    // The two ends of the backbone have one neighbour less, so they need a second hydrogen to be
    // complete.
    large.pieces[0] = large.pieces[30] = "CH2";
    // The default seed makes the shuffles repeatable, and passing the generator by reference gives
    // each round a different order.
    std::mt19937 random;
    for (int round = 0; round < 20; ++round)
        EXPECT_EQ(check(large, shuffled(large, random)), (Verdict{true, "match"}));
}
