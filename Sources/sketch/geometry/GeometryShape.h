#pragma once

#include <QList>
#include <QPointF>

#include <optional>
#include <variant>

/// Where a step of a construction lies, in points of the sheet: x grows to the right, y downwards, angles turn
/// clockwise.
class GeometryShape
{
public:
    struct Line {
        QPointF from;
        QPointF to;
        bool extended = false; ///< it goes on without end on both sides
    };
    struct Circle {
        QPointF center;
        double radius = 0;
    };
    struct Angle {
        QPointF vertex;
        double start = 0;
        double sweep = 0; ///< from -π to π
    };

    /// A place where two shapes meet. Its branch tells it from the other one, also after the construction has moved.
    struct Meeting {
        qint64 branch = 0;
        QPointF place;
    };
    /// Where shapes only touch, both branches are that place. Whoever chooses between them wants to see it once.
    enum class Touching { twice, once };

    /// Nothing is constructed further out.
    static constexpr double reach = 1'000'000;
    static bool withinReach(QPointF place);

    template <class Shape>
    GeometryShape(Shape shape) : m_shape(std::move(shape))
    {
    }

    template <class Shape>
    const Shape* as() const
    {
        return std::get_if<Shape>(&m_shape);
    }
    const QPointF* point() const { return as<QPointF>(); }

    /// How far a place lies from it; an angle is never near.
    double distance(QPointF place) const;

    /// The branches depend on which shape is asked and on the direction of lines. A segment may have the second alone.
    QList<Meeting> meetings(const GeometryShape& other, Touching touching) const;

private:
    QList<QPointF> crossings(const GeometryShape& other) const;

    std::variant<QPointF, Line, Circle, Angle> m_shape;
};
