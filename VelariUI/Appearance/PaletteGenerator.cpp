/*
 * Derives a dark palette from one seed colour. The seed is reduced to its tone, the two colour
 * coordinates of Oklab, and generate asks that tone for a colour at a fixed lightness for each
 * surface. The contrasting colour takes another path, by turning the hue on the RGB colour circle,
 * and a contrast check decides whether it can serve as action unchanged. Nothing is stored, so
 * equal seeds give equal palettes.
 */
#include "VelariUI/Appearance/PaletteGenerator.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double readableContrast = 4.5;

/// Red, green and blue from 0 to 1.
struct RGB {
    double red = 0, green = 0, blue = 0;

    static RGB of(quint32 color)
    {
        return {(color >> 16 & 0xFF) / 255.0, (color >> 8 & 0xFF) / 255.0, (color & 0xFF) / 255.0};
    }

    quint32 packed() const
    {
        // Clamps to 0 to 1 before rounding. The test v >= 0 also fails for NaN, which thus becomes
        // 0 and never reaches the conversion to an integer.
        const auto byte = [](double v) { return v >= 0 ? quint32(std::round(std::min(v, 1.0) * 255)) : 0; };
        return byte(red) << 16 | byte(green) << 8 | byte(blue);
    }

    template <class Curve>
    RGB mapped(Curve curve) const
    {
        return {curve(red), curve(green), curve(blue)};
    }

    RGB linear() const
    {
        // The sRGB curve: straight near black, a power above. Luminance and Oklab need linear
        // light, so both go through here first.
        return mapped([](double v) { return v <= 0.04045 ? v / 12.92 : std::pow((v + 0.055) / 1.055, 2.4); });
    }

    RGB encoded() const
    {
        return mapped([](double v) { return v <= 0.0031308 ? 12.92 * v : 1.055 * std::pow(v, 1 / 2.4) - 0.055; });
    }

    bool displayable() const
    {
        const auto inRange = [](double v) { return v >= 0 && v <= 1; };
        return inRange(red) && inRange(green) && inRange(blue);
    }

    double luminance() const
    {
        const RGB l = linear();
        return 0.2126 * l.red + 0.7152 * l.green + 0.0722 * l.blue;
    }
};

/// A colour without its lightness: the two opponent coordinates of the Oklab colour space.
struct Tone {
    double a = 0, b = 0;

    static Tone of(quint32 color)
    {
        // The matrix holds for linear light only. Oklab's lightness isn't computed, since at() is
        // given one instead.
        const RGB c = RGB::of(color).linear();
        const double l = std::cbrt(0.4122214708 * c.red + 0.5363325363 * c.green + 0.0514459929 * c.blue);
        const double m = std::cbrt(0.2119034982 * c.red + 0.6806995451 * c.green + 0.1073969566 * c.blue);
        const double s = std::cbrt(0.0883024619 * c.red + 0.2817188376 * c.green + 0.6299787005 * c.blue);
        return {1.9779984951 * l - 2.4285922050 * m + 0.4505937099 * s,
                0.0259040371 * l + 0.7827717662 * m - 0.8086757660 * s};
    }

    /// The colour of this tone at a lightness, as strong as a display can show it there.
    quint32 at(double lightness) const
    {
        // The lower bound keeps the division below defined for greys, whose chroma is 0.
        const double chroma = std::max(std::hypot(a, b), 0.00001);
        // Limits chroma to 0.27 of the lightness and never strengthens a tone. At lightness 0.19
        // the limit is 0.0513, so a tone with chroma 0.2 is scaled by about 0.26.
        double strength = std::min(0.27 * lightness / chroma, 1.0);
        RGB color = linearAt(lightness, strength);
        // Weakens the tone by 15 percent at a time until all channels fit. This ends for a
        // lightness between 0 and 1, because strength 0 would be a displayable grey.
        while (!color.displayable()) {
            strength *= 0.85;
            color = linearAt(lightness, strength);
        }
        return color.encoded().packed();
    }

private:
    RGB linearAt(double lightness, double strength) const
    {
        // Scaling both coordinates alike keeps their ratio, and with it the hue.
        const double x = a * strength, y = b * strength;
        const auto cube = [](double v) { return v * v * v; };
        const double l = cube(lightness + 0.3963377774 * x + 0.2158037573 * y);
        const double m = cube(lightness - 0.1055613458 * x - 0.0638541728 * y);
        const double s = cube(lightness - 0.0894841775 * x - 1.2914855480 * y);
        return {4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s,
                -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s,
                -0.0041960863 * l - 0.7034186147 * m + 1.7076147010 * s};
    }
};

/// The hue of a colour that is not grey, in sixths of the circle.
double hue(const RGB& c, double brightest, double span)
{
    // Exact comparison works because brightest is a copy of one of the channels. This branch gives
    // -1 to 1, so the caller has to lift negative results.
    if (brightest == c.red)
        return (c.green - c.blue) / span;
    if (brightest == c.green)
        return (c.blue - c.red) / span + 2;
    return (c.red - c.green) / span + 4;
}

} // namespace

double VelariPaletteGenerator::contrast(quint32 a, quint32 b)
{
    // Sorting makes the order of the arguments irrelevant. The braces matter: minmax of a list
    // returns values, while the form with two arguments would return references to temporaries.
    const auto [dark, light] = std::minmax({RGB::of(a).luminance(), RGB::of(b).luminance()});
    return (light + 0.05) / (dark + 0.05);
}

quint32 VelariPaletteGenerator::goldenAccent(quint32 color)
{
    const RGB c = RGB::of(color);
    const auto [darkest, brightest] = std::minmax({c.red, c.green, c.blue});
    const double span = brightest - darkest;
    // Without a span there is no hue. Black ends here too, which keeps the division by brightest
    // below from dividing by zero.
    if (!(span > 0))
        return 0xF2F2F2;

    constexpr double goldenAngle = 137.5 / 60;
    // Adding 6 keeps the dividend positive, as fmod would pass on a negative sign. Pure red has
    // hue 0 and gets 3.708, which is 222.5 degrees.
    const double turned = std::fmod(hue(c, brightest, span) + 6 - goldenAngle, 6);
    const double saturation = span / brightest;
    // Converts hue and saturation back to RGB at a brightness of 0.95, or 0xF2 as for greys. For
    // pure red the channels come out as 0, 0.277 and 0.95, packed as 0x0047F2.
    const auto channel = [&](double offset) {
        const double k = std::fmod(turned + offset, 6);
        return 0.95 * (1 - saturation * std::clamp(std::min(k, 4 - k), 0.0, 1.0));
    };
    return RGB{channel(5), channel(3), channel(1)}.packed();
}

VelariPalette VelariPaletteGenerator::generate(quint32 seed)
{
    const Tone tone = Tone::of(seed);
    const quint32 warm = goldenAccent(seed);
    const quint32 reflected = tone.at(0.40);
    // If the turned colour is too weak on reflected, its tone is taken at the high lightness 0.88.
    const quint32 action = contrast(warm, reflected) >= readableContrast ? warm : Tone::of(warm).at(0.88);
    quint32 accent = tone.at(0.86);
    // Highlights and controls must not share one colour, so the accent moves to a lighter step.
    if (accent == action)
        accent = tone.at(0.92);
    return {
        .base = tone.at(0.19),
        .ambient = tone.at(0.32),
        .reflected = reflected,
        .warm = warm,
        .surface = tone.at(0.26),
        .stack = tone.at(0.29),
        .panel = tone.at(0.36),
        .field = tone.at(0.23),
        .glass = tone.at(0.34),
        .accent = accent,
        .action = action,
    };
}
