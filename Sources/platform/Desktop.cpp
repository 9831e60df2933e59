/*
 * Gathers the user's settings over D-Bus and passes them on to the surroundings. First answers and
 * later change signals both end up in `m_known`, and `apply` then works out every setting that
 * depends on it from the whole map, since several desktops may have a say in the same one. Calls
 * are asynchronous, and a failed one leaves the map as it was. Only the window's activity takes
 * another way, straight from Qt.
 */
#include "platform/Desktop.h"

#include "platform/Portal.h"
#include "platform/Surroundings.h"

#include <QDBusArgument>
#include <QDBusPendingCallWatcher>
#include <QDBusPendingReply>
#include <QGuiApplication>

#include <algorithm>
#include <optional>

namespace {

const QString settings = QStringLiteral("org.freedesktop.portal.Settings");
const QString power = QStringLiteral("org.freedesktop.portal.PowerProfileMonitor");
const QString accessibility = QStringLiteral("org.a11y.Bus");
const QString accessibilityPath = QStringLiteral("/org/a11y/bus");
const QString accessibilityStatus = QStringLiteral("org.a11y.Status");
const QString powerSaver = QStringLiteral("power-saver-enabled");
const QString screenReader = QStringLiteral("ScreenReaderEnabled");
const QString properties = QStringLiteral("org.freedesktop.DBus.Properties");

// Desktops answer under names of their own beside the common ones.
const QString common = QStringLiteral("org.freedesktop.appearance");
const QString gnome = QStringLiteral("org.gnome.desktop.interface");
const QString gnomeAccess = QStringLiteral("org.gnome.desktop.a11y.interface");
const QString plasma = QStringLiteral("org.kde.kdeglobals.KDE");
const QString plasmaGeneral = QStringLiteral("org.kde.kdeglobals.General");

// Writing and reading must both build their keys here, or `apply` misses a stored value and falls
// back to its default.
QString key(const QString& group, const QString& name) { return group + u' ' + name; }

/// How much larger than usual a font is, given as "Noto Sans,12,…". KDE has no other setting for larger text.
std::optional<double> scaleOf(const QString& font)
{
    // Ten points count as normal, so 12 give 1.2. A missing or unreadable size becomes 0 and a
    // negative one stays below it; both give nothing, which lets the caller turn to another
    // setting.
    constexpr double usual = 10;
    const double points = font.section(u',', 1, 1).toDouble();
    return points > 0 ? std::optional(points / usual) : std::nullopt;
}

} // namespace

Desktop::Desktop(Surroundings& surroundings, QDBusConnection bus) : m_surroundings(surroundings), m_bus(std::move(bus))
{
    const auto follow = [this](Qt::ApplicationState state) {
        m_surroundings.setWindowActive(state == Qt::ApplicationActive);
    };
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, follow);
    // The signal only tells of changes, so the state at the start has to be fetched once.
    follow(QGuiApplication::applicationState());

    qRegisterMetaType<QDBusVariant>(); // or Qt finds no slot that takes one, and connects nothing
    // What changes between a question and its answer must not be missed, so listening comes first.
    m_bus.connect(portal, portalPath, settings, QStringLiteral("SettingChanged"), this,
                  SLOT(settingChanged(QString, QString, QDBusVariant)));
    askForSettings();
    followProperty(portal, portalPath, power, powerSaver);
    followProperty(accessibility, accessibilityPath, accessibilityStatus, screenReader);
}

void Desktop::askForSettings()
{
    auto question = QDBusMessage::createMethodCall(portal, portalPath, settings, QStringLiteral("ReadAll"));
    question << QStringList{common, gnome, gnomeAccess, plasma, plasmaGeneral};
    // The answer is a map of groups, each a map of names to values, packed in a `QDBusArgument`
    // that `qdbus_cast` unpacks. All values are stored before `apply` runs, so it sees them
    // together.
    ask(question, [this](const QVariant& answer) {
        const auto groups = qdbus_cast<QMap<QString, QVariantMap>>(answer);
        for (auto group = groups.begin(); group != groups.end(); ++group)
            for (auto value = group->begin(); value != group->end(); ++value)
                m_known.insert(key(group.key(), value.key()), *value);
        apply();
    });
}

void Desktop::followProperty(const QString& service, const QString& path, const QString& interface, const QString& name)
{
    // As in the constructor, listening comes before asking, so no change is lost in between.
    m_bus.connect(service, path, properties, QStringLiteral("PropertiesChanged"), this,
                  SLOT(propertiesChanged(QString, QVariantMap)));
    auto question = QDBusMessage::createMethodCall(service, path, properties, QStringLiteral("Get"));
    question << interface << name;
    // The lambda keeps copies of both names because the answer comes after this method has
    // returned. `Get` wraps its value in a D-Bus variant; it is unwrapped here so that the map
    // holds plain values, as it does after a signal.
    ask(question, [this, interface, name](const QVariant& answer) {
        propertiesChanged(interface, {{name, qvariant_cast<QDBusVariant>(answer).variant()}});
    });
}

void Desktop::ask(const QDBusMessage& question, std::function<void(const QVariant&)> take)
{
    auto* waiting = new QDBusPendingCallWatcher(m_bus.asyncCall(question), this);
    // With `this` as parent and as context, neither the watcher nor the callback outlives the
    // desktop object. The watcher is in the middle of its own signal here, hence `deleteLater`
    // instead of `delete`.
    connect(waiting, &QDBusPendingCallWatcher::finished, this, [waiting, take = std::move(take)] {
        waiting->deleteLater();
        // An error is dropped silently: a desktop without the portal or the accessibility bus is
        // nothing unusual.
        if (!waiting->isError() && !waiting->reply().arguments().isEmpty())
            take(waiting->reply().arguments().first());
    });
}

void Desktop::settingChanged(const QString& group, const QString& name, const QDBusVariant& value)
{
    m_known.insert(key(group, name), value.variant());
    apply();
}

void Desktop::propertiesChanged(const QString& interface, const QVariantMap& changed)
{
    // A signal names only what has changed, so its values are merged into the map and the others
    // stay. The interface in the key keeps the power and accessibility properties apart.
    for (auto property = changed.begin(); property != changed.end(); ++property)
        m_known.insert(key(interface, property.key()), *property);
    apply();
}

void Desktop::apply()
{
    // The fallback is used whenever no source has given a value, also while answers are still on
    // their way.
    const auto known = [this](const QString& group, const char* name, const QVariant& otherwise) {
        return m_known.value(key(group, QLatin1String(name)), otherwise);
    };
    // One desktop's wish is enough to reduce motion. The fallbacks 0, true and 1 each stand for
    // normal animation, so silence reduces nothing.
    m_surroundings.setReducedMotion(known(common, "reduced-motion", 0).toInt() == 1
                                    || !known(gnome, "enable-animations", true).toBool()
                                    || known(plasma, "AnimationDurationFactor", 1).toDouble() == 0);
    const bool contrast =
        known(common, "contrast", 0).toInt() == 1 || known(gnomeAccess, "high-contrast", false).toBool();
    m_surroundings.setIncreasedContrast(contrast);
    // No desktop here has a setting for it; who needs contrast can't read through glass.
    m_surroundings.setReducedTransparency(contrast);
    // The KDE font goes first: 12 points give 1.2, whatever GNOME's factor says. Without a usable
    // font that factor counts, and without either it is 1.
    const double textScale = scaleOf(known(plasmaGeneral, "font", {}).toString())
                                 .value_or(known(gnome, "text-scaling-factor", 1).toDouble());
    // Keeps extreme settings within bounds: a font of 40 points would give 4 and becomes 3.
    m_surroundings.setTextScale(std::clamp(textScale, 0.5, 3.0));
    // An unknown property is an invalid `QVariant`, which reads as false.
    m_surroundings.setScreenReader(m_known.value(key(accessibilityStatus, screenReader)).toBool());
    m_surroundings.setLowPower(m_known.value(key(power, powerSaver)).toBool());
}
