/*
 * Publishes a label as a network service, or watches for wanted ones, by talking to Avahi over
 * D-Bus. Announcement and Search share the base AvahiErrand, which makes the calls, keeps the path
 * of the object that Avahi hands out and passes reports to the callback. Both go the same way: ask
 * for an object, store its path from the reply, subscribe to its signals, and only then set it to
 * work. NearbyBonjour holds one errand at a time and ends it before it starts another.
 */
#include "drafts/nearby/NearbyBonjour.h"

#include <QDBusMessage>
#include <QDBusMetaType>
#include <QDBusObjectPath>
#include <QDBusPendingCallWatcher>
#include <QDBusServiceWatcher>
#include <QTcpServer>
#include <QTcpSocket>

namespace {

const QString avahi = QStringLiteral("org.freedesktop.Avahi");
// Announcement and Search both use this type and the domain below, so a change here cuts off
// programs that still use the old one.
const QString serviceType = QStringLiteral("_kv-hint._tcp");
const QString domain = QStringLiteral("local");
constexpr int anyInterface = -1, anyProtocol = -1;

} // namespace

/// Something that Avahi does for us, as an object of its own on the bus. It ends with this one.
class AvahiErrand : public QObject
{
    Q_OBJECT

public:
    AvahiErrand(QDBusConnection bus, QString interface, NearbyRadio::Receive receive)
        : m_bus(std::move(bus)), m_interface(std::move(interface)), m_receive(std::move(receive))
    {
        // The objects that Avahi hands out live in its process. When its name leaves the bus they
        // are gone, and no signal of theirs would tell so.
        connect(&m_watcher, &QDBusServiceWatcher::serviceUnregistered, this, &AvahiErrand::fail);
    }
    ~AvahiErrand() override
    {
        // The path is empty until setPath has run, and without it there is no object to address.
        // The message is sent without waiting for an answer.
        if (!m_path.isEmpty())
            m_bus.send(QDBusMessage::createMethodCall(avahi, m_path, m_interface, QStringLiteral("Free")));
    }

    /// It is often ended by the very report that it is making.
    void end()
    {
        // The callback goes first, so that signals arriving before the deferred deletion reach
        // nobody. Deleting at once would destroy the object while one of its own slots may still
        // be running.
        m_receive = {};
        deleteLater();
    }

protected:
    /// Calls Avahi. What it answers reaches `then`, unless the errand has ended or the call fails.
    template <class Then>
    void call(const QString& path, const QString& interface, const QString& method, const QVariantList& arguments,
              Then then)
    {
        QDBusMessage message = QDBusMessage::createMethodCall(avahi, path, interface, method);
        message.setArguments(arguments);
        // As a child of the errand the watcher dies with it, so `then` can't run on a destroyed
        // object.
        auto* const waiting = new QDBusPendingCallWatcher(m_bus.asyncCall(message), this);
        connect(waiting, &QDBusPendingCallWatcher::finished, this, [this, waiting, then] {
            waiting->deleteLater();
            if (waiting->isError())
                fail();
            else
                then(waiting->reply());
        });
    }
    void callObject(const QString& method, const QVariantList& arguments = {})
    {
        // The answer is of no interest, but an error still ends in fail() by way of call().
        call(m_path, m_interface, method, arguments, [](const QDBusMessage&) {});
    }
    void listen(const QString& signal, const char* slot)
    {
        // Needs the path, so it has to come after setPath. The slot may take fewer arguments than
        // the signal carries; the rest are dropped.
        m_bus.connect(avahi, m_path, m_interface, signal, this, slot);
    }
    // A reply without arguments gives an empty path, which the destructor takes for no object.
    void setPath(const QDBusMessage& reply) { m_path = reply.arguments().value(0).value<QDBusObjectPath>().path(); }
    void tell(const std::optional<QSet<QString>>& seen)
    {
        // Works on a copy, for the receiver may stop the radio, and end() then empties m_receive
        // while the function is still running. After end() there is nothing to call.
        if (const auto receive = m_receive)
            receive(seen);
    }

protected slots:
    // Only reports. The errand stays until somebody calls NearbyBonjour::stop() or starts another.
    void fail() { tell(std::nullopt); }

private:
    QDBusConnection m_bus;
    const QString m_interface;
    NearbyRadio::Receive m_receive;
    // Has to stay below m_bus, from which it is initialised.
    QDBusServiceWatcher m_watcher{avahi, m_bus, QDBusServiceWatcher::WatchForUnregistration};
    QString m_path;
};

namespace {

// Stays silent while all goes well: the one thing that it ever reports is failure.
class Announcement : public AvahiErrand
{
    Q_OBJECT

public:
    Announcement(const QDBusConnection& bus, const QString& label, NearbyRadio::Receive receive)
        : AvahiErrand(bus, avahi + QStringLiteral(".EntryGroup"), std::move(receive))
    {
        connect(&m_port, &QTcpServer::newConnection, this, [this] {
            // One signal can stand for several waiting connections, so all of them are taken and
            // dropped.
            while (QTcpSocket* const visitor = m_port.nextPendingConnection()) {
                visitor->abort();
                visitor->deleteLater();
            }
        });
        qDBusRegisterMetaType<QList<QByteArray>>(); // as which the texts of a service are passed; it has none
        // Listening comes before the call to Avahi, since the system picks the port here and
        // AddService has to name it.
        if (!m_port.listen()) {
            // Queued, because the constructor is still running and m_errand isn't set yet. A
            // receiver that answered at once with stop() would find no errand to end.
            QMetaObject::invokeMethod(this, &Announcement::fail, Qt::QueuedConnection);
            return;
        }
        call(QStringLiteral("/"), avahi + QStringLiteral(".Server"), QStringLiteral("EntryGroupNew"), {},
             [this, label](const QDBusMessage& reply) {
                 setPath(reply);
                 // Subscribed before Commit, so that no change of state slips by in between.
                 listen(QStringLiteral("StateChanged"), SLOT(follow(int, QString)));
                 // D-Bus matches the exact types of arguments, hence the unsigned flags, the
                 // ushort port and the typed empty list. AddService only adds to the group;
                 // nothing is announced until Commit.
                 callObject(QStringLiteral("AddService"), {anyInterface, anyProtocol, 0U, label, serviceType, domain,
                                                           QString(), QVariant::fromValue(ushort(m_port.serverPort())),
                                                           QVariant::fromValue(QList<QByteArray>())});
                 callObject(QStringLiteral("Commit"));
             });
    }

private slots:
    void follow(int state, const QString&)
    {
        constexpr int collision = 3, failure = 4;
        // A name that is already taken counts as failure. Under a changed name the service
        // wouldn't be found, as a Search compares with the exact label.
        if (state == collision || state == failure)
            fail();
    }

private:
    QTcpServer m_port;
};

class Search : public AvahiErrand
{
    Q_OBJECT

public:
    Search(const QDBusConnection& bus, QSet<QString> wanted, NearbyRadio::Receive receive)
        : AvahiErrand(bus, avahi + QStringLiteral(".ServiceBrowser"), std::move(receive)), m_wanted(std::move(wanted))
    {
        // A browser that is only prepared stays quiet until Start, which leaves time to subscribe.
        // One that began at once could report services before anybody listens.
        call(QStringLiteral("/"), avahi + QStringLiteral(".Server2"), QStringLiteral("ServiceBrowserPrepare"),
             {anyInterface, anyProtocol, serviceType, domain, 0U}, [this](const QDBusMessage& reply) {
                 setPath(reply);
                 listen(QStringLiteral("ItemNew"), SLOT(add(int, int, QString)));
                 listen(QStringLiteral("ItemRemove"), SLOT(remove(int, int, QString)));
                 listen(QStringLiteral("Failure"), SLOT(fail()));
                 callObject(QStringLiteral("Start"));
             });
    }

private slots:
    // Avahi tells of each way on which it sees a service.
    void add(int interface, int protocol, const QString& name)
    {
        if (!m_wanted.contains(name))
            return;
        // With a service seen on interfaces 2 and 3, the set holds two pairs. Losing the first
        // leaves the name seen; only losing the second takes it away.
        m_ways[name].insert({interface, protocol});
        tellSeen();
    }
    void remove(int interface, int protocol, const QString& name)
    {
        const auto ways = m_ways.find(name);
        // Also covers names that aren't wanted, as add() never stored them.
        if (ways == m_ways.end() || !ways->remove({interface, protocol}))
            return;
        // No empty set may remain, because tellSeen() counts every key as a seen name.
        if (ways->isEmpty())
            m_ways.erase(ways);
        tellSeen();
    }

private:
    void tellSeen()
    {
        // Always the whole set rather than the difference, so a receiver can simply replace what
        // it had.
        const auto names = m_ways.keys();
        tell(QSet<QString>(names.begin(), names.end()));
    }

    const QSet<QString> m_wanted;
    QHash<QString, QSet<std::pair<int, int>>> m_ways;
};

} // namespace

NearbyBonjour::NearbyBonjour(QDBusConnection bus) : m_bus(std::move(bus)) {}

void NearbyBonjour::advertise(const QString& label, Receive receive)
{
    stop();
    m_errand = new Announcement(m_bus, label, std::move(receive));
}

void NearbyBonjour::browse(const QSet<QString>& wanted, Receive receive)
{
    stop();
    m_errand = new Search(m_bus, wanted, std::move(receive));
}

void NearbyBonjour::stop()
{
    // The member is cleared before the errand ends, so a second stop() finds nothing to do.
    if (AvahiErrand* const errand = std::exchange(m_errand, nullptr))
        errand->end();
}

#include "NearbyBonjour.moc"
