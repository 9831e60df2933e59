/*
 * Keeps the chosen appearance and grid ink in the preferences and hands the appearance to the
 * shared store that the whole studio draws from. The constructor selects the stored appearance,
 * and apply() later writes and selects a new one. Grid changes are only written; the watch on
 * their key then tells the views.
 */
#include "app/views/StudioAppearance.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"
#include "VelariUI/Typography/QuestionType.h"

#include <algorithm>
#include <cmath>

namespace {

const QString appearanceKey = QStringLiteral("studio.appearance.v1");
const QString customKey = QStringLiteral("studio.customAppearance.v1");
const QString gridKey = QStringLiteral("studio.gridInk.v1");

/// 0xRRGGBB. Colours may come from a wider space than ours.
quint32 hexOf(const QColor& color)
{
    quint32 hex = 0;
    // Each round moves the earlier parts up by 8 bits: 0x29, 0x2956, 0x29565A. Without the clamp,
    // a part above 1 would spill into its neighbour.
    for (const float part : {color.redF(), color.greenF(), color.blueF()})
        hex = hex << 8 | quint32(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
    return hex;
}

} // namespace

StudioAppearance::StudioAppearance(std::shared_ptr<Preferences> preferences, QObject* parent)
    : QObject(parent), m_preferences(std::move(preferences))
{
    VelariAppearanceStore& current = VelariAppearanceStore::shared();
    // Jade also stands in for a stored value that can't be parsed.
    current.select(stored(appearanceKey).value_or(VelariAppearance::jade()));
    // An automatic grid takes its colour from the theme, so it changes with the appearance though
    // the ink stays the same.
    connect(&current, &VelariAppearanceStore::currentChanged, this, &StudioAppearance::gridInkChanged);
    m_preferences->watch(gridKey, this, [this] { emit gridInkChanged(); });
    VelariQuestionType::shared().rememberIn(*m_preferences);
}

QVariant StudioAppearance::parse(const QString& text)
{
    QString digits = text.trimmed();
    if (digits.startsWith(u'#'))
        digits.remove(0, 1);
    const auto appearance = VelariAppearance::fromRawValue(QStringLiteral("custom-") + digits.toUpper());
    return appearance ? QVariant::fromValue(*appearance) : QVariant();
}

QString StudioAppearance::hex(const QColor& color)
{
    // Zeros fill up to six digits, so 0xFF gives "#0000FF".
    return QStringLiteral("#%1").arg(hexOf(color), 6, 16, QLatin1Char('0')).toUpper();
}

bool StudioAppearance::readable(const VelariAppearance& appearance)
{
    return appearance.minimumContrast() >= readableContrast;
}

void StudioAppearance::apply(const VelariAppearance& appearance)
{
    if (!readable(appearance))
        return;
    // Only an appearance with a seed is kept here, so a preset leaves the last own one for
    // custom().
    if (appearance.seed())
        m_preferences->set(customKey, appearance.rawValue());
    m_preferences->set(appearanceKey, appearance.rawValue());
    VelariAppearanceStore::shared().select(appearance);
}

VelariAppearance StudioAppearance::custom() const
{
    const auto last = stored(customKey);
    return last && last->seed() ? *last : VelariAppearance::fromSeed(VelariAppearance::jade().palette().ambient);
}

int StudioAppearance::gridInk() const
{
    const qint64 ink = m_preferences->get<qint64>(gridKey).value_or(automaticGrid);
    // Any negative number stays negative and thus automatic. Others lose what is above 24 bits:
    // 0xFF29565A gives 0x29565A. The limit comes before the mask, so 0x100000000 ends as 0xFFFFFF,
    // not as 0.
    return ink < 0 ? int(std::max<qint64>(ink, INT_MIN)) : int(std::min<qint64>(ink, 0xFFFFFFFF) & 0xFFFFFF);
}

QColor StudioAppearance::gridColor() const
{
    const int ink = gridInk();
    return ink < 0 ? VelariTheme::muted() : studioColor(quint32(ink));
}

void StudioAppearance::setGridColor(const QColor& color)
{
    // An invalid colour has zero for each part and would be stored as black.
    if (color.isValid())
        m_preferences->set(gridKey, qint64(hexOf(color)));
}

void StudioAppearance::resetGrid() { m_preferences->set(gridKey, qint64(automaticGrid)); }

std::optional<VelariAppearance> StudioAppearance::stored(const QString& key) const
{
    const auto rawValue = m_preferences->get<QString>(key);
    return rawValue ? VelariAppearance::fromRawValue(*rawValue) : std::nullopt;
}
