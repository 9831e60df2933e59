#pragma once

#include "platform/RecordTypes.h"
#include "platform/ThemeColor.h"

#include <QColor>

#include <span>

/// The colour of a floor or a folder: one of a small palette, which follows the appearance, or one of the author's
/// own. Documents hold it as one text, a name of the palette or "#1A2B3C".
class CreatorFloorColor
{
public:
    CreatorFloorColor() = default; ///< the standard colour
    CreatorFloorColor(ThemeColor preset) : m_preset(preset) {}
    CreatorFloorColor(const QColor& custom) : m_custom(QColor::fromRgb(custom.rgb())) {}

    static std::span<const CreatorFloorColor> palette();
    static std::optional<CreatorFloorColor> fromStored(const QString& text);
    QString stored() const;

    QString name() const;
    /// What it is painted with, unless it is the author's own.
    ThemeColor preset() const { return m_preset; }
    const std::optional<QColor>& custom() const { return m_custom; }
    /// The author's own colour, darkened or lightened until text written in it can be read.
    std::optional<QColor> readableCustom(bool lightAppearance) const;
    /// As other programs want it; the standard colour leaves the choice to them.
    std::optional<QString> hexSRGB() const;

    friend bool operator==(const CreatorFloorColor&, const CreatorFloorColor&) = default;

private:
    ThemeColor m_preset = ThemeColor::accent;
    std::optional<QColor> m_custom;
};

template <>
struct records::Codec<CreatorFloorColor> {
    static void read(const Value& value, CreatorFloorColor& into, Reader& reader);
    static void write(const CreatorFloorColor& value, Writer& writer) { writer.write(value.stored()); }
    static bool same(const CreatorFloorColor& a, const CreatorFloorColor& b) { return a == b; }
};
