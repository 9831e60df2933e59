#pragma once

#include "chemistry/MoleculeSheet.h"

/// Where the pieces of a molecule lie when nobody has drawn it yet. The same molecule is always laid out alike.
namespace MoleculeLayout {

constexpr double span = 100; ///< the length of a bond

/// One point for each piece, around the origin.
std::vector<QPointF> points(const std::vector<std::string>& pieces, const std::vector<MoleculeSheet::Edge>& edges,
                            const std::vector<MoleculeStereo>& stereo);

} // namespace MoleculeLayout
