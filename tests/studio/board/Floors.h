/*
 * Short builders for floors, so that a test names just the id, the place and the members that
 * matter to it.
 */
#pragma once

#include "model/ProjectFloor.h"

/// Floors for tests of the board.
inline ProjectFloor question(qint64 id, double x, double y) { return {.id = id, .position = {x, y}}; }

// Without members given, the stage still gets two, so it is not an empty one.
inline ProjectFloor stage(qint64 id, double x, double y, const QList<qint64>& members = {1001, 1002})
{
    return {.id = id, .position = {x, y}, .members = members};
}
