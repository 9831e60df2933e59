/*
 * Small value type for geometry in doubles; its operations return new values and leave their
 * operands alone.
 */
#pragma once

#include <cmath>

/// A place or a direction in space, as exact as molecules need it.
struct Vector3 {
    double x = 0;
    double y = 0;
    double z = 0;

    friend Vector3 operator+(const Vector3& a, const Vector3& b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vector3 operator-(const Vector3& a, const Vector3& b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vector3 operator*(double factor, const Vector3& v) { return {factor * v.x, factor * v.y, factor * v.z}; }
    friend bool operator==(const Vector3&, const Vector3&) = default;

    double length() const { return std::sqrt(dot(*this, *this)); }
    // Needs a length above zero. For the zero vector, infinity times 0 makes all three parts NaN,
    // so check the length before or refuse NaN after.
    Vector3 unit() const { return 1 / length() * *this; }
    bool finite() const { return std::isfinite(x) && std::isfinite(y) && std::isfinite(z); }

    static double dot(const Vector3& a, const Vector3& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
    // Right-handed: x cross y gives z. Parallel vectors give zero, which has no unit().
    static Vector3 cross(const Vector3& a, const Vector3& b)
    {
        return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
    }
};
