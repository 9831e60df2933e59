#pragma once

#include <QDBusConnection>
#include <QDBusVariant>
#include <QObject>
#include <QVariantMap>

#include <functional>

class Surroundings;

/// Keeps the surroundings as the desktop's user has them: animations, contrast, text size, screen reader, energy, and
/// whether the studio is in front. The desktop is asked over D-Bus and nobody waits for its answer: until it comes,
/// and for whatever it doesn't know, the surroundings stay as they were.
class Desktop : public QObject
{
    Q_OBJECT

public:
    explicit Desktop(Surroundings& surroundings, QDBusConnection bus = QDBusConnection::sessionBus());

private slots:
    void settingChanged(const QString& group, const QString& name, const QDBusVariant& value);
    void propertiesChanged(const QString& interface, const QVariantMap& changed);

private:
    void askForSettings();
    void followProperty(const QString& service, const QString& path, const QString& interface, const QString& name);
    void ask(const QDBusMessage& question, std::function<void(const QVariant&)> take);
    void apply();

    Surroundings& m_surroundings;
    QDBusConnection m_bus;
    QVariantMap m_known; // "group name" → value
};
