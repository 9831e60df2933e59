/*
 * Runs NearbyBonjour against a real avahi-daemon in a network of its own, so that announcing and
 * looking go over actual multicast and the services of the host are left alone. A message bus
 * starts first, then Avahi in its own namespaces, and the test takes named connections to that
 * bus, one for each person it plays. One person announces while another looks; at the end the
 * daemon is killed, to see how the loss is reported. Where Avahi doesn't start, the test is
 * skipped.
 */
#include "drafts/nearby/NearbyBonjour.h"
#include "support/Comes.h"

#include <QProcess>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

/// Avahi on a network that nobody else is on, with a message bus of its own.
class Neighbourhood
{
public:
    Neighbourhood()
    {
        // Avahi, in its network, is another user than we are.
        const QString rules =
            write(u"bus.conf"_s, "<busconfig><type>session</type><listen>unix:path=" + QFile::encodeName(m_folder.filePath(u"bus"_s))
                                     + "</listen><auth>EXTERNAL</auth><auth>ANONYMOUS</auth><allow_anonymous/>"
                                       "<policy context='default'><allow send_destination='*'/><allow eavesdrop='true'/><allow own='*'/>"
                                       "</policy></busconfig>");
        // The first line on standard output is both the address and the sign that the bus listens.
        // Avahi needs it in its environment, so the bus has to be up before.
        m_bus.start(u"dbus-daemon"_s, {u"--config-file="_s + rules, u"--nofork"_s, u"--print-address"_s});
        if (m_bus.waitForReadyRead(5000))
            m_address = QString::fromUtf8(m_bus.readLine()).trimmed();

        const QString settings = write(u"avahi.conf"_s, "[server]\nhost-name=probe\nuse-ipv6=no\n"
                                                        "[wide-area]\nenable-wide-area=no\n"
                                                        "[publish]\npublish-hinfo=no\npublish-workstation=no\n");
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        // Avahi talks to the system bus. This leads it to the private one instead.
        environment.insert(u"DBUS_SYSTEM_BUS_ADDRESS"_s, m_address);
        environment.insert(u"PATH"_s, environment.value(u"PATH"_s) + u":/usr/sbin:/sbin"_s);
        m_avahi.setProcessEnvironment(environment);
        m_avahi.setProcessChannelMode(QProcess::MergedChannels);
        // In there everybody is root, also the user whom Avahi gives its files to.
        const QString script = u"mount -t tmpfs none /run && echo avahi:x:0:0::/:/bin/false > /run/passwd"
                               " && echo avahi:x:0: > /run/group && mount --bind /run/passwd /etc/passwd"
                               " && mount --bind /run/group /etc/group && ip link set lo up multicast on"
                               " && ip route add 224.0.0.0/4 dev lo"
                               " && exec avahi-daemon --no-drop-root --no-chroot --no-rlimits -f "_s;
        // The user becomes root only in new namespaces for network and mounts, so the script's
        // mounts don't reach the host. The path of the settings is joined directly to the script,
        // which therefore ends in "-f ".
        m_avahi.start(u"unshare"_s, {u"-rnm"_s, u"sh"_s, u"-c"_s, script + settings});
        QByteArray said;
        // The phrase may arrive in pieces, so all output is gathered. The loop also ends when the
        // process does, or after five seconds of silence, and then m_ready stays false.
        while (!said.contains("startup complete") && m_avahi.waitForReadyRead(5000))
            said += m_avahi.readAll();
        m_ready = said.contains("startup complete");
        m_said = said;
    }
    ~Neighbourhood()
    {
        endAvahi();
        m_bus.kill();
        m_bus.waitForFinished();
    }
    void endAvahi()
    {
        // The script ends in exec, so this kills the daemon itself and not merely a shell around
        // it. A second call, from the destructor, does nothing.
        m_avahi.kill();
        m_avahi.waitForFinished();
    }
    bool ready() const { return m_ready; }
    std::string said() const { return m_said.toStdString(); }
    // Another name gives another connection to the same bus. With equal names Qt would hand out
    // the same one again.
    QDBusConnection bus(const QString& name) const { return QDBusConnection::connectToBus(m_address, name); }

private:
    QString write(const QString& name, const QByteArray& text) const
    {
        QFile file(m_folder.filePath(name));
        EXPECT_TRUE(file.open(QFile::WriteOnly) && file.write(text) == text.size());
        return file.fileName();
    }

    QTemporaryDir m_folder;
    QString m_address;
    QProcess m_bus, m_avahi;
    QByteArray m_said;
    bool m_ready = false;
};

} // namespace

TEST(NearbyBonjour, Browse_WantedLabels_AreSeenAsLongAsTheyAreAnnounced)
{
    Neighbourhood neighbourhood;
    if (!neighbourhood.ready())
        GTEST_SKIP() << "no network of its own here: " << neighbourhood.said();
    const QString anna = NearbyHint::fresh({}).label, ben = NearbyHint::fresh({}).label;
    NearbyBonjour announcing(neighbourhood.bus(u"anna"_s)), other(neighbourhood.bus(u"other"_s)),
        looking(neighbourhood.bus(u"ben"_s));
    std::vector<std::optional<QSet<QString>>> reports;
    looking.browse({anna, ben}, [&](const auto& seen) { reports.push_back(seen); });
    const auto reported = [&](const std::optional<QSet<QString>>& seen) {
        return comes([&] { return !reports.empty() && reports.back() == seen; });
    };

    bool failed = false;
    const auto fail = [&](const auto&) { failed = true; };
    // Nobody looks for this label, so the exact comparison with {anna} shows that it is filtered
    // out.
    other.advertise(NearbyHint::fresh({}).label, fail);
    announcing.advertise(anna, fail);
    EXPECT_TRUE(reported(QSet<QString>{anna}));
    announcing.stop();
    // An empty set says that the search works but finds nobody. std::nullopt, expected once Avahi
    // is gone, says that there is no search any more.
    EXPECT_TRUE(reported(QSet<QString>()));
    EXPECT_FALSE(failed);

    neighbourhood.endAvahi();
    EXPECT_TRUE(reported(std::nullopt));
    looking.browse({anna}, [&](const auto& seen) { reports.push_back(seen); });
    // Otherwise the std::nullopt from before would pass for the answer to the new browse. As this
    // comes after the call, the report has to arrive later, from the event loop.
    reports.clear();
    EXPECT_TRUE(reported(std::nullopt)) << "there is no Avahi";
}
