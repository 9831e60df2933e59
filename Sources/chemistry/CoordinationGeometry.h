#pragma once

#include "chemistry/Vector3.h"
#include "Records/Records.h"

#include <QString>

#include <vector>

/// How the ligands of a metal complex stand around the metal.
enum class CoordinationGeometry { octahedral, square, tetrahedral };

/// The directions from the metal to its sites, each of length 1. Sites are counted from 0.
std::vector<Vector3> directions(CoordinationGeometry geometry);

/// "oktaedrisch"
QString title(CoordinationGeometry geometry);

template <>
struct records::Names<CoordinationGeometry> {
    static constexpr std::pair<CoordinationGeometry, std::string_view> table[] = {
        {CoordinationGeometry::octahedral, "octahedral"},
        {CoordinationGeometry::square, "square"},
        {CoordinationGeometry::tetrahedral, "tetrahedral"},
    };
};
