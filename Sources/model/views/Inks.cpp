#include "model/views/Inks.h"

#include "VelariUI/Appearance/Theme.h"

QColor inkOf(ThemeColor color)
{
    switch (color) {
    case ThemeColor::accent: return VelariTheme::accent();
    case ThemeColor::sky: return VelariTheme::sky();
    case ThemeColor::orchid: return VelariTheme::orchid();
    case ThemeColor::apricot: return VelariTheme::apricot();
    case ThemeColor::lagoon: return VelariTheme::lagoon();
    case ThemeColor::lime: return VelariTheme::lime();
    case ThemeColor::rose: return VelariTheme::rose();
    case ThemeColor::iris: return VelariTheme::iris();
    case ThemeColor::sun: return VelariTheme::sun();
    }
    return VelariTheme::accent();
}

QColor inkOf(const CreatorFloorColor& color) { return color.custom().value_or(inkOf(color.preset())); }

QColor readableInkOf(const CreatorFloorColor& color)
{
    return color.readableCustom(VelariTheme::appearance().light()).value_or(inkOf(color.preset()));
}
