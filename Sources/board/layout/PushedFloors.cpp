#include "board/layout/PushedFloors.h"

#include "board/layout/CreatorLayout.h"

#include <numeric>

namespace {

constexpr double gap = CreatorLayout::floorGap;

enum class Axis { x, y };

double on(Axis axis, QPointF point) { return axis == Axis::x ? point.x() : point.y(); }
double on(Axis axis, QSizeF size) { return axis == Axis::x ? size.width() : size.height(); }

/// Whether two floors are pushed apart along this axis. That depends on where they are at home and not on how large
/// they are opened, so that a neighbour goes the same way however an editor grows.
bool partOn(Axis axis, QPointF a, QPointF b)
{
    constexpr QSizeF tile = CreatorLayout::tileSize;
    constexpr double hair = 1e-8;
    const double dx = std::abs(a.x() - b.x()) - tile.width() - gap, dy = std::abs(a.y() - b.y()) - tile.height() - gap;
    const bool vertically = dy >= -hair && (dx < -hair || dy / tile.height() > dx / tile.width());
    return vertically == (axis == Axis::y);
}

/// Pushes floors one after another in one direction along an axis, away from those that already have their place.
class Push
{
public:
    Push(const std::vector<PushedFloor>& floors, std::vector<double>& places, Axis axis, double direction)
        : m_floors(floors), m_places(places), m_axis(axis), m_direction(direction)
    {
    }

    /// The floor has its place.
    void settle(std::size_t floor)
    {
        const double edge = m_direction * m_places[floor] + half(floor);
        m_settled.push_back({floor, m_settled.empty() ? edge : std::max(edge, m_settled.back().reach)});
    }

    void place(std::size_t floor)
    {
        double place = m_direction * m_places[floor];
        for (auto other = m_settled.rbegin(); other != m_settled.rend() && other->reach + gap + half(floor) > place;
             ++other)
            if (partOn(m_axis, m_floors[floor].home, m_floors[other->floor].home))
                place = std::max(place, m_direction * m_places[other->floor] + gap + half(floor) + half(other->floor));
        m_places[floor] = m_direction * place;
        settle(floor);
    }

private:
    double half(std::size_t floor) const { return on(m_axis, m_floors[floor].size) / 2; }

    struct Settled {
        std::size_t floor;
        double reach; ///< how far this floor and those before it reach at most: what lies beyond needn't look at them
    };
    const std::vector<PushedFloor>& m_floors;
    std::vector<double>& m_places;
    const Axis m_axis;
    const double m_direction;
    std::vector<Settled> m_settled;
};

std::vector<double> pushedApart(const std::vector<PushedFloor>& floors, std::size_t pivot, Axis axis)
{
    std::vector<double> places(floors.size());
    std::transform(floors.begin(), floors.end(), places.begin(),
                   [axis](const auto& floor) { return on(axis, floor.home); });
    std::vector<std::size_t> order(floors.size());
    std::iota(order.begin(), order.end(), 0);
    std::sort(order.begin(), order.end(), [&](std::size_t a, std::size_t b) {
        return std::pair(places[a], floors[a].id) < std::pair(places[b], floors[b].id);
    });
    const auto middle = std::find(order.begin(), order.end(), pivot);

    Push back(floors, places, axis, -1), forth(floors, places, axis, 1);
    back.settle(pivot);
    std::for_each(std::reverse_iterator(middle), order.rend(), [&back](std::size_t floor) { back.place(floor); });
    std::for_each(order.begin(), middle + 1, [&forth](std::size_t floor) { forth.settle(floor); });
    std::for_each(middle + 1, order.end(), [&forth](std::size_t floor) { forth.place(floor); });
    return places;
}

} // namespace

std::vector<QPointF> pushedApart(const std::vector<PushedFloor>& floors, std::size_t pivot)
{
    const std::vector<double> xs = pushedApart(floors, pivot, Axis::x), ys = pushedApart(floors, pivot, Axis::y);
    std::vector<QPointF> places(floors.size());
    std::transform(xs.begin(), xs.end(), ys.begin(), places.begin(), [](double x, double y) { return QPointF(x, y); });
    return places;
}
