/*
 * Answers three questions about a tool: its symbol, the next instruction and the number of picks
 * it takes. GeometryWork compares its picks with picks() to see when a step is complete, so the
 * hints have to ask for them in the same order.
 */
#include "sketch/geometry/GeometryTool.h"

using namespace Qt::StringLiterals;

QString symbol(GeometryTool tool)
{
    // Without a default case, compilers can warn when a new tool is not handled.
    switch (tool) {
    case GeometryTool::move: return u"arrow.up.and.down.and.arrow.left.and.right"_s;
    case GeometryTool::point: return u"diamond.fill"_s;
    case GeometryTool::segment: return u"line.diagonal"_s;
    case GeometryTool::hexagon: return u"hexagon"_s;
    case GeometryTool::compass: return u"circle.circle"_s;
    case GeometryTool::intersection: return u"plus.viewfinder"_s;
    case GeometryTool::midpoint: return u"arrow.left.and.right.circle"_s;
    case GeometryTool::parallel: return u"equal"_s;
    // These two have no symbol name and fall through to the empty string.
    case GeometryTool::normal:
    case GeometryTool::angle: break;
    }
    return {};
}

QString hint(GeometryTool tool, qsizetype picked)
{
    switch (tool) {
    case GeometryTool::move: return u"Ziehe einen freien Punkt."_s;
    case GeometryTool::point: return u"Klicke auf das Blatt, um einen Punkt zu setzen."_s;
    case GeometryTool::segment:
    case GeometryTool::midpoint: return picked == 0 ? u"Ersten Punkt wählen"_s : u"Zweiten Punkt wählen"_s;
    case GeometryTool::hexagon:
    case GeometryTool::compass: return picked == 0 ? u"Zentrum wählen"_s : u"Radius mit einem Punkt festlegen"_s;
    case GeometryTool::intersection:
        return picked == 0 ? u"Erste Linie oder Kreis wählen"_s : u"Zweite Linie oder Kreis wählen"_s;
    case GeometryTool::parallel:
    case GeometryTool::normal: return picked == 0 ? u"Bezugslinie wählen"_s : u"Durch welchen Punkt?"_s;
    case GeometryTool::angle: break;
    }
    // Only the angle gets here. Its vertex is the second pick, matching the order in which
    // GeometryWork fills the step.
    return picked == 0 ? u"Ersten Punkt wählen"_s : picked == 1 ? u"Scheitelpunkt wählen"_s : u"Letzten Punkt wählen"_s;
}

// Counts picks, not the steps that are added: a hexagon takes two picks but adds eleven steps. For
// an intersection the two picks are the outlines, and choosing the place comes after them.
qsizetype picks(GeometryTool tool)
{
    switch (tool) {
    case GeometryTool::move:
    case GeometryTool::point: return 1;
    case GeometryTool::angle: return 3;
    case GeometryTool::segment:
    case GeometryTool::hexagon:
    case GeometryTool::compass:
    case GeometryTool::intersection:
    case GeometryTool::midpoint:
    case GeometryTool::parallel:
    case GeometryTool::normal: break;
    }
    return 2;
}
