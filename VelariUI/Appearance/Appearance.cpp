/*
 * Builds appearances from fixed presets or from a seed colour, and holds the table of inks that
 * don't depend on the palette. A stored raw value is first sought among the presets; only one with
 * the custom prefix is parsed as a seed, and fromSeed then has the palette generated anew. So the
 * raw value alone is enough to restore an appearance. minimumContrast brings both sources of
 * colour together: it measures the palette's surfaces against its own inks and those of the table.
 */
#include "VelariUI/Appearance/Appearance.h"

#include "VelariUI/Appearance/PaletteGenerator.h"

#include <algorithm>

namespace {

constexpr QLatin1String customPrefix("custom-");

QString customRawValue(quint32 seed)
{
    // Pads to six digits, so 0x1A2B becomes "custom-001A2B". toUpper applies to the digits alone;
    // the prefix stays in lower case, as fromRawValue expects it.
    return customPrefix + QStringLiteral("%1").arg(seed, 6, 16, QLatin1Char('0')).toUpper();
}

} // namespace

VelariAppearance::VelariAppearance(const QString& rawValue, const QString& name, Scheme scheme,
                                   const VelariPalette& palette, std::optional<quint32> seed)
    : m_rawValue(rawValue), m_name(name), m_scheme(scheme), m_palette(palette), m_seed(seed)
{
}

VelariAppearance::VelariAppearance() : VelariAppearance(jade()) {}

// clang-format off
const QList<VelariAppearance>& VelariAppearance::allCases()
{
    using enum Scheme;
    // The order counts: jade() and porcelain() take entries 0 and 2 by index. The colours of a row
    // fill VelariPalette in the order of its fields, and presets have no seed.
    static const QList<VelariAppearance> presets{
        //                                        base      ambient   reflected warm      surface   stack     panel     field     glass     accent    action
        {"jade",      "Rauchjade",   dark,  {0x0D1917, 0x193A30, 0x29565A, 0xAA8D60, 0x173432, 0x1C3936, 0x31504D, 0x102825, 0x30443D, 0xE3C99D, 0x95CEFF}},
        {"obsidian",  "Obsidian",    dark,  {0x060608, 0x101012, 0x1B1C20, 0x383537, 0x191D20, 0x1D1D1F, 0x303032, 0x18181A, 0x292A30, 0xE9CFAC, 0xACD5FF}},
        {"porcelain", "Porzellan",   light, {0xF2EFE8, 0xE6DFD2, 0xD6E4E6, 0xEAC8A4, 0xFFFCF5, 0xE9E3D8, 0xE6E0D7, 0xFFFEFA, 0xF9F6EE, 0x704715, 0x16568C}},
        {"midnight",  "Mitternacht", dark,  {0x0B1223, 0x172238, 0x2B456D, 0x735C92, 0x182940, 0x20324E, 0x344967, 0x0E1C32, 0x243751, 0xEDD1A9, 0x99D7FF}},
        {"amethyst",  "Amethyst",    dark,  {0x1B1422, 0x302537, 0x543F63, 0xAA696D, 0x35283E, 0x413049, 0x53415D, 0x251A2C, 0x47374E, 0xF2C6AE, 0xBBD3FF}},
        {"petrol",    "Eispetrol",   light, {0xE6F5FB, 0xC8E6F2, 0xA9D6EC, 0x97B9DE, 0xEFFAFF, 0xDCEFF7, 0xD2EAF5, 0xF6FCFF, 0xE2F3FA, 0x16476C, 0x005260}},
        {"lagoon",    "Lagune",      dark,  {0x021814, 0x093C34, 0x105349, 0xF2971C, 0x052B25, 0x06332C, 0x0C473E, 0x03231E, 0x0A4139, 0x66EBD4, 0xFECD9C}},
        {"berry",     "Brombeere",   dark,  {0x250813, 0x541C31, 0x742A45, 0x4EBFF2, 0x3E1223, 0x49172A, 0x64233B, 0x330E1C, 0x5C1F36, 0xFFBBCF, 0x4EBFF2}},
        {"iris",      "Iris",        dark,  {0x130F29, 0x32295C, 0x473B7E, 0x68F25D, 0x231D43, 0x2B234F, 0x3C326C, 0x1C1738, 0x372E64, 0xCECAFE, 0x68F25D}},
        {"cobalt",    "Kobalt",      dark,  {0x05132A, 0x14325E, 0x1F4681, 0xBCF244, 0x0D2345, 0x102A51, 0x1A3C6F, 0x091C39, 0x173766, 0xBAD3F9, 0xBCF244}},
    };
    return presets;
}

quint32 VelariTokens::hex(Ink ink, bool light)
{
    struct Pair { quint32 light, dark; };
    // One row for each Ink, in the order of the enum, because the ink's value is the index.
    static constexpr Pair inks[] = {
        {0x20232C, 0xFAF9F6}, // text
        {0x474B54, 0xC6D1D4}, // muted
        {0x105F42, 0x83EDB2}, // success
        {0x76400C, 0xFFD38C}, // warning
        {0x972D39, 0xFFB2AF}, // danger
        {0x125579, 0x9FE4FF}, // sky
        {0x683989, 0xD9B5FF}, // orchid
        {0x843B16, 0xFFBB92}, // apricot
        {0x065A58, 0x74E8DE}, // lagoon
        {0x405911, 0xC9E98B}, // lime
        {0x892955, 0xFFB3DE}, // rose
        {0x3D468C, 0xB7C3FF}, // iris
        {0x735000, 0xF8E28F}, // sun
        {0x724332, 0xE9CDBB}, // clay
        {0x385266, 0xC1D6DF}, // slate
    };
    // This checks only the number of rows. Two swapped rows still compile and exchange their
    // colours.
    static_assert(std::size(inks) == int(Ink::slate) + 1);
    const Pair& pair = inks[int(ink)];
    return light ? pair.light : pair.dark;
}
// clang-format on

const VelariAppearance& VelariAppearance::jade() { return allCases()[0]; }

const VelariAppearance& VelariAppearance::porcelain() { return allCases()[2]; }

std::optional<VelariAppearance> VelariAppearance::fromRawValue(const QString& rawValue)
{
    const auto preset = std::ranges::find(allCases(), rawValue, &VelariAppearance::rawValue);
    if (preset != allCases().end())
        return *preset;
    if (!rawValue.startsWith(customPrefix))
        return {};

    bool isNumber = false;
    // If the digits can't be parsed, toUInt gives 0; the palette made from that is dropped by the
    // check below.
    const VelariAppearance custom = fromSeed(rawValue.sliced(customPrefix.size()).toUInt(&isNumber, 16));
    // Comparing with the rebuilt raw value turns away lower case ("custom-1a2b3c"), missing zeros
    // ("custom-FF", rebuilt as "custom-0000FF") and numbers beyond 24 bits, which fromSeed cuts.
    if (!isNumber || custom.m_rawValue != rawValue)
        return {}; // each seed has one spelling
    return custom;
}

VelariAppearance VelariAppearance::fromSeed(quint32 seed)
{
    // Drops a top byte such as alpha, so 0xFF1A2B3C and 0x1A2B3C give the same raw value, and six
    // digits are enough.
    seed &= 0xFFFFFF;
    return {customRawValue(seed), QStringLiteral("Eigene Farbe"), Scheme::dark, VelariPaletteGenerator::generate(seed),
            seed};
}

double VelariAppearance::minimumContrast() const
{
    using enum VelariTokens::Ink;
    // The palette's two inks and five from the table, in the variant for this scheme.
    QList<quint32> inks{m_palette.action, m_palette.accent};
    for (const auto ink : {text, muted, success, warning, danger})
        inks += VelariTokens::hex(ink, light());

    // 21 is the ratio of black to white, the highest there is, so no pair can lie above the
    // starting value.
    double least = 21;
    // Six surfaces with seven inks each make 42 pairs. The tints ambient, reflected and warm don't
    // count here.
    for (const quint32 surface :
         {m_palette.base, m_palette.surface, m_palette.stack, m_palette.panel, m_palette.field, m_palette.glass})
        for (const quint32 ink : inks)
            least = std::min(least, VelariPaletteGenerator::contrast(surface, ink));
    return least;
}
