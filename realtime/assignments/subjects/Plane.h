#pragma once

#include "Records/Records.h"

#include <cmath>
#include <numbers>

namespace assignments::subjects {

/// A number that stays recognisable as no integer: 2048.0.
struct Real {
    double value = 0;
    friend auto operator<=>(Real, Real) = default;
};

/// A place on the sketch grid or between its points, or the way from one place to another.
struct Vector {
    double x = 0;
    double y = 0;

    double length() const { return std::hypot(x, y); }
    double angle() const { return std::atan2(y, x); }
    Vector unit() const { return {x / length(), y / length()}; }
    Vector turned() const { return {-y, x}; } ///< by a right angle

    friend bool operator==(Vector, Vector) = default;
    friend Vector operator+(Vector a, Vector b) { return {a.x + b.x, a.y + b.y}; }
    friend Vector operator-(Vector a, Vector b) { return {a.x - b.x, a.y - b.y}; }
    friend Vector operator*(Vector a, double factor) { return {a.x * factor, a.y * factor}; }
    friend double dot(Vector a, Vector b) { return a.x * b.x + a.y * b.y; }
    friend double cross(Vector a, Vector b) { return a.x * b.y - a.y * b.x; }
};

/// How far apart two places are.
inline double distance(Vector a, Vector b) { return (b - a).length(); }

/// The angle by the shorter way: between minus and plus half a turn.
inline double shorter(double angle) { return std::remainder(angle, 2 * std::numbers::pi); }

/// Where the measure is largest, at the last place among equal ones.
auto farthest(const auto& places, const auto& measure)
{
    auto farthest = places.begin();
    double most = -HUGE_VAL;
    for (auto place = places.begin(); place != places.end(); ++place) {
        const double measured = measure(*place);
        if (measured >= most) {
            most = measured;
            farthest = place;
        }
    }
    return farthest;
}

} // namespace assignments::subjects

template <>
struct records::Codec<assignments::subjects::Real> {
    using Real = assignments::subjects::Real;
    static void read(const Value& value, Real& into, Reader& reader) { reader.read(value, into.value); }
    static void write(Real value, Writer& writer) { writer.decimal(value.value); }
    static bool same(Real a, Real b) { return a.value == b.value; }
};

/// A place stands as [x, y].
template <>
struct records::Codec<assignments::subjects::Vector> {
    using Vector = assignments::subjects::Vector;
    using Real = assignments::subjects::Real;
    static void read(const Value& value, Vector& into, Reader& reader)
    {
        std::array<double, 2> place{};
        reader.read(value, place);
        into = {place[0], place[1]};
    }
    static void write(Vector value, Writer& writer) { writer.write(std::array{Real{value.x}, Real{value.y}}); }
    static bool same(Vector a, Vector b) { return a == b; }
};
