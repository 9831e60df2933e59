/*
 * Gives the fixed site directions of each geometry, which other code picks by index, and its
 * German name.
 */
#include "chemistry/CoordinationGeometry.h"

std::vector<Vector3> directions(CoordinationGeometry geometry)
{
    static const double part = 1 / std::sqrt(3);
    switch (geometry) {
    // Opposite sites are paired as 0 and 1, 2 and 3, 4 and 5. Presets and stored drafts refer to
    // these numbers, so the order has to stay.
    case CoordinationGeometry::octahedral: return {{1, 0, 0}, {-1, 0, 0}, {0, 1, 0}, {0, -1, 0}, {0, 0, 1}, {0, 0, -1}};
    case CoordinationGeometry::square: return {{1, 0, 0}, {-1, 0, 0}, {0, 1, 0}, {0, -1, 0}};
    case CoordinationGeometry::tetrahedral:
        return {{part, part, part}, {part, -part, -part}, {-part, part, -part}, {-part, -part, part}};
    }
    return {};
}

QString title(CoordinationGeometry geometry)
{
    switch (geometry) {
    case CoordinationGeometry::octahedral: return QStringLiteral("oktaedrisch");
    case CoordinationGeometry::square: return QStringLiteral("quadratisch-planar");
    case CoordinationGeometry::tetrahedral: return QStringLiteral("tetraedrisch");
    }
    return {};
}
