#pragma once

#include "Records/Names.h"

/// A colour that follows the current appearance. Records and rules name it, and VelariTheme knows how it looks:
/// `VelariTheme::ink(color)`, and `VelariTheme.inks[color]` in QML, where it is a number.
enum class ThemeColor { accent, sky, orchid, apricot, lagoon, lime, rose, iris, sun };

template <>
struct records::Names<ThemeColor> {
    static constexpr std::pair<ThemeColor, std::string_view> table[] = {
        {ThemeColor::accent, "accent"},   {ThemeColor::sky, "sky"},       {ThemeColor::orchid, "orchid"},
        {ThemeColor::apricot, "apricot"}, {ThemeColor::lagoon, "lagoon"}, {ThemeColor::lime, "lime"},
        {ThemeColor::rose, "rose"},       {ThemeColor::iris, "iris"},     {ThemeColor::sun, "sun"},
    };
};
