#pragma once

#include "SceneCore/brindor_scene.h"

/// The geometry of floors: rectangles with rounded corners.
namespace creator {

constexpr double floor_radius = 16;

struct Vector {
    double x = 0;
    double y = 0;
};

inline Vector operator+(Vector a, Vector b) { return {a.x + b.x, a.y + b.y}; }
inline Vector operator-(Vector a, Vector b) { return {a.x - b.x, a.y - b.y}; }
inline Vector operator*(double factor, Vector a) { return {factor * a.x, factor * a.y}; }
inline double dot(Vector a, Vector b) { return a.x * b.x + a.y * b.y; }

/// The larger of two numbers, and the one that is a number when the other isn't.
inline double larger(double a, double b) { return a >= b || b != b ? a : b; }

/// Where a point lies beside an outline.
struct Nearness {
    /// To the outline; negative inside.
    double distance;
    /// Leads from the core, the rectangle between the centres of the corners, to the point; zero inside the core.
    Vector from_core;
    double core_distance;
    /// The shortest way out of the outline, of length 1.
    Vector normal;
};

/// `point` as seen from the rectangle's centre.
Nearness nearness(Vector point, double half_width, double half_height, double radius = floor_radius);

/// Whether the straight way between two points of the board touches a floor.
bool intersects(const BRECreatorFootprint& floor, Vector start, Vector end);

} // namespace creator
