/*
 * Converts a floor colour between the palette, the text kept in documents and the colours that are
 * painted or handed out. One table supplies the names and dark inks, and a custom colour is
 * written as hex digits instead. Reading tries the names first and then the digits, so what
 * stored() returns can be read back.
 */
#include "model/CreatorFloorColor.h"

using namespace Qt::StringLiterals;

namespace {

struct Preset {
    CreatorFloorColor color;
    // Shown and also stored in documents: text saved under a name is no longer recognised once
    // that name is changed.
    QString name;
    QRgb darkInk; // how it looks in a dark appearance
};

// The standard colour must stay first, as presetOf() falls back to it. Its ink of 0 is never
// handed out, because hexSRGB() returns nothing for it.
const std::array<Preset, 8>& presets()
{
    static const std::array<Preset, 8> all{{
        {ThemeColor::accent, u"Standard"_s, 0},
        {ThemeColor::sky, u"Himmelblau"_s, 0x9FE4FF},
        {ThemeColor::iris, u"Iris"_s, 0xB7C3FF},
        {ThemeColor::orchid, u"Orchidee"_s, 0xD9B5FF},
        {ThemeColor::rose, u"Rosé"_s, 0xFFB3DE},
        {ThemeColor::apricot, u"Aprikose"_s, 0xFFBB92},
        {ThemeColor::lime, u"Limette"_s, 0xC9E98B},
        {ThemeColor::lagoon, u"Türkis"_s, 0x74E8DE},
    }};
    return all;
}

const Preset& presetOf(ThemeColor color)
{
    const auto found = std::find_if(presets().begin(), presets().end(),
                                    [&](const Preset& preset) { return preset.color.preset() == color; });
    return found == presets().end() ? presets().front() : *found;
}

// Drops the alpha and pads with zeros: 0xFF00AB0C becomes "#00AB0C".
QString hexText(QRgb color) { return u"#%1"_s.arg(color & 0xFFFFFF, 6, 16, QLatin1Char('0')).toUpper(); }

std::optional<QColor> colorFromHex(QStringView text)
{
    // The range is tested first, since std::isxdigit is undefined for values beyond an unsigned
    // char.
    const bool digits = text.size() == 7 && std::all_of(text.begin() + 1, text.end(), [](QChar c) {
                            return c.unicode() < 0x80 && std::isxdigit(c.unicode());
                        });
    return digits ? std::optional(QColor::fromRgb(text.mid(1).toUInt(nullptr, 16))) : std::nullopt;
}

} // namespace

std::span<const CreatorFloorColor> CreatorFloorColor::palette()
{
    // Static, because the returned span does not own the colours and needs them to outlive the
    // call.
    static const std::vector<CreatorFloorColor> colors = [] {
        std::vector<CreatorFloorColor> all;
        for (const Preset& preset : presets())
            all.push_back(preset.color);
        return all;
    }();
    return colors;
}

std::optional<CreatorFloorColor> CreatorFloorColor::fromStored(const QString& text)
{
    for (const Preset& preset : presets())
        if (sameText(preset.name, text))
            return preset.color;
    if (const auto custom = colorFromHex(text))
        return *custom;
    return std::nullopt;
}

QString CreatorFloorColor::stored() const { return m_custom ? hexText(m_custom->rgb()) : name(); }

QString CreatorFloorColor::name() const { return m_custom ? u"Eigene Farbe"_s : presetOf(m_preset).name; }

std::optional<QColor> CreatorFloorColor::readableCustom(bool lightAppearance) const
{
    if (!m_custom)
        return std::nullopt;
    const QColor ink = *m_custom;
    const double luminance = 0.2126 * ink.redF() + 0.7152 * ink.greenF() + 0.0722 * ink.blueF();
    // The limits for luminance: at least 0.64 in a dark appearance, at most 0.29 in a light one.
    constexpr double darkest = 0.64, brightest = 0.29;
    const auto adapted = [&](double part) {
        // Scales all parts alike: white has luminance 1 and drops to 0.29 each, while ink at or
        // below 0.29 is divided by 0.29 and stays as it is.
        if (lightAppearance)
            return part * brightest / std::max(luminance, brightest);
        // The share of white that lifts the luminance to exactly 0.64. Black needs 0.64 of it; a
        // luminance of 0.28 needs 0.36 / 0.72 = 0.5.
        const double white = std::max(0.0, (darkest - luminance) / (1 - luminance));
        return luminance < darkest ? white + (1 - white) * part : part;
    };
    return QColor::fromRgbF(adapted(ink.redF()), adapted(ink.greenF()), adapted(ink.blueF()));
}

std::optional<QString> CreatorFloorColor::hexSRGB() const
{
    if (m_custom)
        return hexText(m_custom->rgb());
    return m_preset == ThemeColor::accent ? std::nullopt : std::optional(hexText(presetOf(m_preset).darkInk));
}

void records::Codec<CreatorFloorColor>::read(const Value& value, CreatorFloorColor& into, Reader& reader)
{
    QString text;
    reader.read(value, text);
    const auto color = CreatorFloorColor::fromStored(text);
    // Text that is neither a palette name nor hex digits is refused, not replaced by the standard
    // colour.
    if (!color)
        reader.refuse("no colour");
    into = *color;
}
