#pragma once

#include <QColor>
#include <QList>
#include <QObject>
#include <QString>
#include <QtQml/qqml.h>

#include <optional>

/// An opaque colour from 0xRRGGBB.
inline QColor studioColor(quint32 hex) { return QColor::fromRgb(0xFF000000 | hex); }

/// The eleven colours of an appearance, each 0xRRGGBB.
struct VelariPalette {
    quint32 base = 0;      ///< background of windows and pages
    quint32 ambient = 0;   ///< tint
    quint32 reflected = 0; ///< tint
    quint32 warm = 0;      ///< tint
    quint32 surface = 0;   ///< opaque surfaces, from here to glass
    quint32 stack = 0;
    quint32 panel = 0;
    quint32 field = 0;
    quint32 glass = 0;
    quint32 accent = 0; ///< ink of highlights
    quint32 action = 0; ///< ink of controls

    friend bool operator==(const VelariPalette&, const VelariPalette&) = default;
    friend size_t qHash(const VelariPalette& p, size_t seed = 0)
    {
        return qHashMulti(seed, p.base, p.ambient, p.reflected, p.warm, p.surface, p.stack, p.panel, p.field, p.glass,
                          p.accent, p.action);
    }
};

/// The whole colour world of the studio: one of ten presets, or made from any seed colour. What makes it the same
/// as another is its raw value alone. In QML it is the value type `velariAppearance`.
class VelariAppearance
{
    Q_GADGET
    QML_VALUE_TYPE(velariAppearance)
    Q_PROPERTY(QString rawValue READ rawValue CONSTANT) ///< "jade", or "custom-1A2B3C": how a choice is stored
    Q_PROPERTY(QString name READ name CONSTANT)         ///< as people see it
    Q_PROPERTY(bool light READ light CONSTANT)          ///< drawn with dark ink on light surfaces
    Q_PROPERTY(double minimumContrast READ minimumContrast CONSTANT) ///< from 4.5 on all texts are readable
    // Colours of its palette, for pictures of appearances other than the current one.
    Q_PROPERTY(QColor base READ base CONSTANT)
    Q_PROPERTY(QColor ambient READ ambient CONSTANT)
    Q_PROPERTY(QColor reflected READ reflected CONSTANT)
    Q_PROPERTY(QColor accent READ accent CONSTANT)
    Q_PROPERTY(QColor action READ action CONSTANT)

public:
    enum class Scheme { light, dark };

    static const VelariAppearance& jade();
    static const VelariAppearance& porcelain();
    /// The ten presets in the order in which they are offered.
    static const QList<VelariAppearance>& allCases();

    /// Jade.
    VelariAppearance();
    /// The appearance with this raw value, spelled exactly so.
    static std::optional<VelariAppearance> fromRawValue(const QString& rawValue);
    /// A dark appearance around one colour, 0xRRGGBB.
    static VelariAppearance fromSeed(quint32 seed);

    const QString& rawValue() const { return m_rawValue; }
    const QString& name() const { return m_name; }
    Scheme scheme() const { return m_scheme; }
    bool light() const { return m_scheme == Scheme::light; }
    const VelariPalette& palette() const { return m_palette; }
    /// The colour that a custom appearance was made from.
    std::optional<quint32> seed() const { return m_seed; }

    /// The smallest contrast of text, status and control inks over all opaque surfaces. 4.5 is readable.
    double minimumContrast() const;

    QColor base() const { return studioColor(m_palette.base); }
    QColor ambient() const { return studioColor(m_palette.ambient); }
    QColor reflected() const { return studioColor(m_palette.reflected); }
    QColor accent() const { return studioColor(m_palette.accent); }
    QColor action() const { return studioColor(m_palette.action); }

    friend bool operator==(const VelariAppearance& a, const VelariAppearance& b)
    {
        return a.m_rawValue == b.m_rawValue;
    }
    friend size_t qHash(const VelariAppearance& a, size_t seed = 0) { return qHash(a.m_rawValue, seed); }

private:
    VelariAppearance(const QString& rawValue, const QString& name, Scheme scheme, const VelariPalette& palette,
                     std::optional<quint32> seed = {});

    QString m_rawValue;
    QString m_name;
    Scheme m_scheme;
    VelariPalette m_palette;
    std::optional<quint32> m_seed;
};

/// Inks whose meaning stays while the appearance changes.
namespace VelariTokens {

enum class Ink {
    text,
    muted,
    success,
    warning,
    danger,
    sky,
    orchid,
    apricot,
    lagoon,
    lime,
    rose,
    iris,
    sun, // of data
    clay,
    slate, // further colours of groups
};

/// The colour of an ink, 0xRRGGBB, on light or on dark surfaces.
quint32 hex(Ink ink, bool light);

} // namespace VelariTokens
