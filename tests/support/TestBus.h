/*
 * Starts a dbus-daemon with a configuration of its own, learns the address from its output and
 * opens named connections to it. With `serve`, an object of the test answers there under the name
 * of the desktop's portal.
 */
#pragma once

#include "platform/Files.h"

#include <QDBusConnection>
#include <QDBusVirtualObject>
#include <QProcess>
#include <QTemporaryDir>

/// A session bus of the test's own, with a desktop's portal if somebody serves as one.
class TestBus
{
public:
    TestBus()
    {
        const QString config = m_folder.filePath(QStringLiteral("bus.conf"));
        writeFile(config, R"(<busconfig><type>session</type><listen>unix:tmpdir=/tmp</listen>
            <policy context="default"><allow send_destination="*" eavesdrop="true"/><allow eavesdrop="true"/><allow own="*"/></policy>
            </busconfig>)");
        m_daemon.start(QStringLiteral("dbus-daemon"), {QStringLiteral("--nofork"), QStringLiteral("--print-address"),
                                                       QStringLiteral("--config-file=") + config});
        // The printed address is what `connection` needs, so the constructor waits for it.
        m_daemon.waitForReadyRead();
        m_address = QString::fromUtf8(m_daemon.readLine().trimmed());
    }
    ~TestBus()
    {
        // Qt keeps connections by name for the whole process; left open, they would be handed to
        // the next bus's users.
        QDBusConnection::disconnectFromBus(QStringLiteral("portal"));
        QDBusConnection::disconnectFromBus(QStringLiteral("studio"));
        m_daemon.kill();
        m_daemon.waitForFinished();
    }

    void serve(const QString& path, QDBusVirtualObject& portal)
    {
        QDBusConnection bus = connection(QStringLiteral("portal"));
        // Registered before the name is taken, so whoever sees the name finds the object.
        bus.registerVirtualObject(path, &portal, QDBusConnection::SubPath);
        bus.registerService(QStringLiteral("org.freedesktop.portal.Desktop"));
    }
    QDBusConnection connection(const QString& name) { return QDBusConnection::connectToBus(m_address, name); }

private:
    QTemporaryDir m_folder;
    QProcess m_daemon;
    QString m_address;
};
