#pragma once

#include "chemistry/CoordinationGeometry.h"
#include "chemistry/SpatialExample.h"

/// Metal complexes whose ligands can stand in more than one way.
namespace CoordinationModels {

enum class Family { platinum, cobaltFour, cobaltThree, chelate, zinc, aqua };

/// For each ligand of a family the sites it holds: two for "en", one for any other.
using Assignment = std::vector<std::vector<int>>;

/// The model with its ligands on these sites, and what the arrangement is called. None where it can't be.
std::optional<SpatialExample> build(Family family, const Assignment& sites);

/// The bracket formula of a complex with these ligands: "[Co(NH3)4Cl2]+".
QString formula(std::string_view metal, const std::vector<std::string>& ligands, int charge);

/// Where the two carbons of "en" lie between its nitrogens.
std::array<Vector3, 2> bridge(const Vector3& from, const Vector3& to);

/// Each family in all its arrangements.
const std::vector<SpatialExample>& examples();

} // namespace CoordinationModels
