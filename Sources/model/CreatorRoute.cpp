/*
 * Gives the sides of a floor their names and geometry, and describes ports and routes by their
 * fields. point builds on normal, so both follow the same directions.
 */
#include "model/CreatorRoute.h"

using namespace Qt::StringLiterals;

QString label(CreatorFloorSide side)
{
    switch (side) {
    case CreatorFloorSide::left: return u"Links"_s;
    case CreatorFloorSide::right: return u"Rechts"_s;
    case CreatorFloorSide::top: return u"Oben"_s;
    case CreatorFloorSide::bottom: return u"Unten"_s;
    }
    return {};
}

// Applied twice it gives the first side again. A value outside the enumeration comes back
// unchanged.
CreatorFloorSide opposite(CreatorFloorSide side)
{
    switch (side) {
    case CreatorFloorSide::left: return CreatorFloorSide::right;
    case CreatorFloorSide::right: return CreatorFloorSide::left;
    case CreatorFloorSide::top: return CreatorFloorSide::bottom;
    case CreatorFloorSide::bottom: return CreatorFloorSide::top;
    }
    return side;
}

QPointF normal(CreatorFloorSide side)
{
    switch (side) {
    case CreatorFloorSide::left: return {-1, 0};
    case CreatorFloorSide::right: return {1, 0};
    case CreatorFloorSide::top: return {0, -1};
    case CreatorFloorSide::bottom: return {0, 1};
    }
    return {};
}

QPointF point(CreatorFloorSide side, const QRectF& floor)
{
    const QPointF out = normal(side);
    // One part of the direction is zero, so the centre moves along a single axis by half the
    // floor's size. For a floor at (10, 20), 100 wide and 40 high, the centre is (60, 40), the
    // right port (110, 40) and the top one (60, 20).
    return floor.center() + QPointF(out.x() * floor.width() / 2, out.y() * floor.height() / 2);
}

const records::Description<CreatorFloorPort>& CreatorFloorPort::description()
{
    static const records::Description<CreatorFloorPort> fields{
        records::field<&CreatorFloorPort::floorID>("floorID"),
        records::field<&CreatorFloorPort::side>("side"),
    };
    return fields;
}

const records::Description<CreatorRoute>& CreatorRoute::description()
{
    static const records::Description<CreatorRoute> fields{
        records::field<&CreatorRoute::source>("source"),
        records::field<&CreatorRoute::target>("target"),
    };
    return fields;
}
