#pragma once

#include <cstdint>
#include <optional>
#include <vector>

/// What the toolkit for chemistry answers about a molecule, which `bridge/CIP.h` tells how to write down. Any thread
/// may ask. Without the toolkit there are no answers.
namespace ChemistryBridge {

using Molecule = std::vector<std::int32_t>;

/// Loads the toolkit, which takes some frames, before somebody waits for its first answer. Gives whether it is there.
bool prepare();

/// The letter of a configuration. Answers are remembered: after most edits nearly all questions are the same again.
std::optional<char> descriptor(const Molecule& molecule, int target);

/// For each bond whether it is part of an aromatic ring; empty without an answer.
std::vector<bool> aromaticBonds(const Molecule& molecule);

struct Model {
    std::vector<double> positions;        ///< x, y and z of each atom
    std::vector<std::int32_t> neighbours; ///< of the hydrogens that were added; -1 for the molecule's own atoms
};
/// Takes some 10 ms, in a large cage up to some seconds.
std::optional<Model> embed(const Molecule& molecule);

} // namespace ChemistryBridge
