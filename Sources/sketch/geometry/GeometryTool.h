#pragma once

#include "platform/RecordTypes.h"

/// What a click into a construction does, in the order of the palette. The stored text is the tool's name.
enum class GeometryTool { move, point, segment, hexagon, compass, intersection, midpoint, parallel, normal, angle };

template <>
struct records::Names<GeometryTool> {
    static constexpr std::pair<GeometryTool, std::string_view> table[] = {
        {GeometryTool::move, "Verschieben"},     {GeometryTool::point, "Punkt"},
        {GeometryTool::segment, "Strecke"},      {GeometryTool::hexagon, "Sechseck"},
        {GeometryTool::compass, "Zirkel"},       {GeometryTool::intersection, "Schnittpunkt"},
        {GeometryTool::midpoint, "Mittelpunkt"}, {GeometryTool::parallel, "Parallele"},
        {GeometryTool::normal, "Senkrechte"},    {GeometryTool::angle, "Winkel"},
    };
};

/// The name of its symbol; none for those that are shown as a character.
QString symbol(GeometryTool tool);
/// What to do next when so many steps are picked.
QString hint(GeometryTool tool, qsizetype picked);
/// How many steps it needs.
qsizetype picks(GeometryTool tool);
