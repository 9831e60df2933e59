/*
 * Feeds flat lists of numbers to ChemistryBridge and checks its two answers: descriptor() names
 * the configuration at an atom or bond, embed() makes a model with positions. A list starts with
 * the counts of atoms and bonds, then come five numbers for each atom and six for each bond. The
 * last number of an atom or bond asks for its configuration with 1 or demands one with a letter.
 * Lists that break this layout or make no chemical sense give no answer instead of a wrong one.
 */
#include "chemistry/ChemistryBridge.h"

#include <thread>

namespace {

using ChemistryBridge::Molecule;
using testing::Eq;
using testing::Optional;

constexpr int codeOfAtom = 6; // in the numbers of the first atom

/// A ring of carbons with a double bond between the first two, whose sides are asked for.
Molecule ring(int size)
{
    // A ring has as many bonds as atoms.
    Molecule numbers = {size, size};
    for (int i = 0; i < size; ++i)
        numbers.insert(numbers.end(), {6, i < 2 ? 1 : 2, 0, 0, 0});
    // The double bond between atoms 0 and 1. Atoms size - 1 and 2 are the neighbours by which its
    // sides are told apart, and the final 1 asks for them.
    numbers.insert(numbers.end(), {0, 1, 2, size - 1, 2, 1});
    for (int i = 1; i < size; ++i)
        numbers.insert(numbers.end(), {i, (i + 1) % size, 1, 0, 0, 0});
    return numbers;
}

/// CHBrClF, whose carbon is asked for.
Molecule methane()
{
    // Atoms from place 2, bonds from place 22, 40 numbers in all. The hydrogen is no atom of its
    // own but the 1 after the carbon's 6.
    return {4, 3, 6, 1, 0, 0, 1, 35, 0, 0, 0, 0, 17, 0, 0, 0, 0, 9, 0, 0,
            0, 0, 0, 1, 1, 0, 0, 0,  0, 2, 1, 0, 0,  0, 0, 3, 1, 0, 0, 0};
}

TEST(ChemistryBridge, Descriptor_NumbersThatAreNoMolecule_GiveNone)
{
    EXPECT_THAT(ChemistryBridge::descriptor(methane(), 0), Optional('R'));
    EXPECT_THAT(ChemistryBridge::descriptor(methane(), -1), Eq(std::nullopt));
    // Atoms are counted first and bonds after them, so 4 atoms and 3 bonds give the places 0 to 6,
    // and 7 is the first beyond.
    EXPECT_THAT(ChemistryBridge::descriptor(methane(), 7), Eq(std::nullopt));
    EXPECT_THAT(ChemistryBridge::descriptor({}, 0), Eq(std::nullopt));
    // Place in the list and the number put there. For example 22 is the first end of the first
    // bond, where 4 names no atom, and a 0 at 23 would tie the carbon to itself.
    const std::pair<std::size_t, int> faults[] = {
        {0, 1},  {0, 33},  {0, -4}, {0, 2'000'000'000},
        {1, 0},  {1, 65},  {1, -3}, // counts
        {2, 54}, {2, 0},   {3, 4},  {3, -1},
        {4, 2},  {5, 261}, {5, 5},  {codeOfAtom, 3}, // an atom
        {22, 4}, {22, -1}, {23, 0}, {24, 4},
        {24, 0}, {27, 1}, // a bond
    };
    for (const auto& [place, number] : faults) {
        Molecule faulty = methane();
        faulty[place] = number;
        EXPECT_THAT(ChemistryBridge::descriptor(faulty, 0), Eq(std::nullopt)) << place << " " << number;
        EXPECT_FALSE(ChemistryBridge::embed(faulty)) << place << " " << number;
    }
    Molecule longer = methane();
    longer.push_back(0);
    EXPECT_THAT(ChemistryBridge::descriptor(longer, 0), Eq(std::nullopt));
}

TEST(ChemistryBridge, Descriptor_DoubleBondInARing_HasSidesOnlyWhereThereIsRoomForBoth)
{
    // Place 6 is the first bond, right after the six atoms.
    EXPECT_THAT(ChemistryBridge::descriptor(ring(6), 6), Eq(std::nullopt));
    EXPECT_THAT(ChemistryBridge::descriptor(ring(8), 8), Optional('Z'));
}

TEST(ChemistryBridge, Embed_DemandedConfiguration_IsThatOfTheModel)
{
    for (const char letter : {'R', 'S'}) {
        Molecule molecule = methane();
        molecule[codeOfAtom] = letter;
        const auto model = ChemistryBridge::embed(molecule);
        ASSERT_TRUE(model);
        const auto& p = model->positions;
        // Positions lie in one row, three for each atom. Taking off those of atom 0 puts the
        // carbon at the origin.
        const auto from = [&](std::size_t atom, std::size_t axis) { return p[3 * atom + axis] - p[axis]; };
        // The sign tells the sense of rotation. Bromine, chlorine and fluorine are listed by
        // falling rank, and with the hydrogen pointing away a clockwise turn, R, gives a negative
        // volume.
        double volume = 0; // of bromine, chlorine and fluorine around the carbon
        for (std::size_t i = 0; i < 3; ++i)
            volume += from(1, i)
                      * (from(2, (i + 1) % 3) * from(3, (i + 2) % 3) - from(2, (i + 2) % 3) * from(3, (i + 1) % 3));
        EXPECT_THAT(volume < 0, Eq(letter == 'R')) << letter;
    }
}

TEST(ChemistryBridge, Embed_LettersThatHangOnEachOther_AreReachedTogether)
{
    // 1,4-dimethylcyclohexane: what tells the two ways around the ring apart is only the other methyl group.
    const auto dimethylcyclohexane = [](int first, int second) {
        Molecule numbers = {8, 8};
        for (const auto& [hydrogens, code] :
             {std::pair(1, first), {2, 0}, {2, 0}, {1, second}, {2, 0}, {2, 0}, {3, 0}, {3, 0}})
            numbers.insert(numbers.end(), {6, hydrogens, 0, 0, code});
        for (const auto& [a, b] : {std::pair(0, 1), {1, 2}, {2, 3}, {3, 4}, {4, 5}, {5, 0}, {0, 6}, {3, 7}})
            numbers.insert(numbers.end(), {a, b, 1, 0, 0, 0});
        return numbers;
    };
    EXPECT_TRUE(ChemistryBridge::embed(dimethylcyclohexane('r', 'r')));
    EXPECT_TRUE(ChemistryBridge::embed(dimethylcyclohexane('s', 's')));
    // Each letter depends on the other, so this pair fits neither way around the ring and there is
    // no model.
    EXPECT_FALSE(ChemistryBridge::embed(dimethylcyclohexane('r', 's')));
    // With the second centre left open nothing distinguishes the two ways around the ring, so the
    // first has no letter.
    EXPECT_THAT(ChemistryBridge::descriptor(dimethylcyclohexane(1, 0), 0), Eq(std::nullopt));
}

TEST(ChemistryBridge, Descriptor_ThreadsAskWhileModelsAreMade_AllGetTheirAnswers)
{
    std::vector<std::thread> threads;
    std::atomic<int> right = 0;
    for (int thread = 0; thread < 4; ++thread)
        threads.emplace_back([&right, thread] {
            for (int i = 0; i < 10; ++i) {
                Molecule molecule = methane();
                // Place 20, the mass of the last atom. Mass decides only between equal elements,
                // so the answer remains R.
                molecule[2 + 5 * 3 + 3] =
                    14 + (4 * i + thread) % 18; // fluorine of another mass, so that no answer is remembered
                right += ChemistryBridge::descriptor(molecule, 0) == 'R';
                molecule[codeOfAtom] = 'S';
                right += ChemistryBridge::embed(molecule).has_value();
            }
        });
    for (std::thread& thread : threads)
        thread.join();
    // 4 threads with 10 rounds of 2 answers each. They are counted and compared only after the
    // threads have been joined.
    EXPECT_THAT(right.load(), Eq(80));
}

} // namespace
