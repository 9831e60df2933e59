/*
 * Checks where an account's key is kept: in the desktop's keyring if that runs, otherwise in a
 * file. FakeKeyring starts a session bus of its own and answers there for the keyring, with one
 * secret at most and with flags for a keyring that is locked or doesn't run. The tests share this
 * one keyring, which SetUp() resets, while folder and account are new for each test. Keys are
 * asked for on worker threads, because the test's own thread has to answer the calls that arrive
 * over the bus.
 */
#include "offline/OfflineQuizKeychain.h"
#include "platform/Worker.h"
#include "support/Comes.h"

#include <QDBusArgument>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusMetaType>
#include <QDBusVirtualObject>
#include <QFileInfo>
#include <QProcess>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;

/// As the desktop's keyring hands it out.
struct KeyringSecret {
    // D-Bus structures carry no field names, so both operators below have to keep to this order.
    QDBusObjectPath session;
    QByteArray parameters, value;
    QString type;
};
Q_DECLARE_METATYPE(KeyringSecret)

QDBusArgument& operator<<(QDBusArgument& argument, const KeyringSecret& secret)
{
    argument.beginStructure();
    argument << secret.session << secret.parameters << secret.value << secret.type;
    argument.endStructure();
    return argument;
}
const QDBusArgument& operator>>(const QDBusArgument& argument, KeyringSecret& secret)
{
    argument.beginStructure();
    argument >> secret.session >> secret.parameters >> secret.value >> secret.type;
    argument.endStructure();
    return argument;
}

namespace {

const OfflineProblem unavailable = OfflineQuizError::keyUnavailable;

/// A session whose desktop keeps one secret, or none while its keyring doesn't run.
class FakeKeyring : public QDBusVirtualObject
{
public:
    FakeKeyring()
    {
        // Has to come before a secret goes into a message or out of one: it tells QtDBus which
        // operators belong to the type.
        qDBusRegisterMetaType<KeyringSecret>();
        // The daemon prints its address once it listens, which the constructor waits for. With
        // --nofork it stays a child process that the destructor can end.
        m_daemon.start(u"dbus-daemon"_s, {u"--session"_s, u"--nofork"_s, u"--print-address"_s});
        m_daemon.waitForReadyRead();
        const QByteArray address = m_daemon.readLine().trimmed();
        // The code under test finds the bus through this variable, so it has to be set before GLib
        // connects for the first time.
        qputenv("DBUS_SESSION_BUS_ADDRESS", address);
        m_bus = QDBusConnection::connectToBus(QString::fromUtf8(address), u"keyring"_s);
        // SubPath hands over calls to the paths below as well, such as the session and the item.
        // The object is registered before the name, so that whoever sees the name finds it
        // answering.
        m_bus.registerVirtualObject(u"/org/freedesktop/secrets"_s, this, QDBusConnection::SubPath);
        m_bus.registerService(u"org.freedesktop.secrets"_s);
    }
    ~FakeKeyring() override
    {
        QDBusConnection::disconnectFromBus(u"keyring"_s);
        m_daemon.kill();
        // A QProcess mustn't be destroyed while its program still runs.
        m_daemon.waitForFinished();
    }

    QString introspect(const QString&) const override { return {}; }
    bool handleMessage(const QDBusMessage& message, const QDBusConnection& bus) override
    {
        // The result tells QtDBus whether the message was dealt with.
        return bus.send(answer(message));
    }

    std::optional<KeyringSecret> secret;
    // The name stays on the bus in either case; when this is false, each call is answered as if
    // nobody owned it.
    bool running = true;
    bool locked = false;

private:
    QDBusMessage answer(const QDBusMessage& message)
    {
        const QString call = message.member();
        // A path of "/" in the place of a prompt says that the user needn't be asked.
        const QDBusObjectPath item(u"/org/freedesktop/secrets/collection/login/1"_s), none(u"/"_s);
        if (!running) // as the session says in its place
            return message.createErrorReply(QDBusError::ServiceUnknown, u"not running"_s);
        if (call == u"GetAll"_s)
            return message.createReply(QVariantMap{{u"Locked"_s, locked}});
        // A client that offers encryption first is turned down and has to come back with plain.
        // The secret then travels as it is, so that the tests can compare it with the key.
        if (call == u"OpenSession"_s && message.arguments().first() != u"plain"_s)
            return message.createErrorReply(u"org.freedesktop.DBus.Error.NotSupported"_s, u"only plain"_s);
        if (call == u"OpenSession"_s)
            return message.createReply({QVariant::fromValue(QDBusVariant(QString())),
                                        QVariant::fromValue(QDBusObjectPath(u"/org/freedesktop/secrets/session/1"_s))});
        // SearchItems answers with two lists, unlocked items and then locked ones. A locked secret
        // gives an empty first list and one item in the second, which lets the client tell a
        // locked key from a missing one.
        const QList<QDBusObjectPath> nothing, found = secret ? QList{item} : nothing;
        if (call == u"SearchItems"_s)
            return message.createReply(
                {QVariant::fromValue(locked ? nothing : found), QVariant::fromValue(locked ? found : nothing)});
        if (call == u"Unlock"_s) // the user doesn't want to
            return message.createReply({QVariant::fromValue(nothing), QVariant::fromValue(none)});
        // While the keyring is locked this call drops through to the error at the end.
        if (call == u"GetSecret"_s && !locked)
            return message.createReply(QVariant::fromValue(*secret));
        if (call == u"CreateItem"_s) {
            // The secret is the second argument, after the properties. It replaces the one before,
            // so a value that stays the same shows that no other key was stored.
            secret = qdbus_cast<KeyringSecret>(message.arguments().at(1));
            return message.createReply({QVariant::fromValue(item), QVariant::fromValue(none)});
        }
        return message.createErrorReply(QDBusError::UnknownMethod, call);
    }

    QProcess m_daemon;
    // Starts out unconnected, since the address is known only after the daemon has started.
    QDBusConnection m_bus{QString()};
};

struct OfflineQuizKeychainTest : Test {
    /// GLib connects a program to its session once.
    static FakeKeyring& keyring()
    {
        static FakeKeyring keyring;
        return keyring;
    }
    QTemporaryDir folder;
    const QUuid account = QUuid::createUuid();
    // Four threads, so that the four requests of the last test can really overlap.
    Worker workers{4};

    void SetUp() override
    {
        keyring().secret.reset();
        keyring().locked = false;
        keyring().running = true;
    }
    QFuture<OfflineResult<QByteArray>> ask(bool create)
    {
        // Path and account are copied for the other thread, and each request makes its own
        // keychain. What the requests share is the keyring and the file alone.
        return workers.run([path = folder.filePath(u"keys"_s), account = account, create] {
            return OfflineQuizKeychain(path).key(account, create);
        });
    }
    OfflineResult<QByteArray> key(bool create)
    {
        const auto asking = ask(create);
        // result() blocks until there is one, and this thread has to answer the keyring's calls
        // meanwhile. So it waits for the end first.
        EXPECT_TRUE(comes([&] { return asking.isFinished(); }));
        return asking.result();
    }
    QString file() const { return folder.filePath(u"keys/"_s + uuidText(account)); }
};

} // namespace

TEST_F(OfflineQuizKeychainTest, FirstKey_LiesInTheKeyringFromThenOn)
{
    EXPECT_EQ(key(false).error(), unavailable);
    EXPECT_FALSE(keyring().secret) << "opening makes no key";
    const QByteArray made = key(true).value();
    EXPECT_EQ(made.size(), 32);
    EXPECT_EQ(keyring().secret->value, made);
    EXPECT_EQ(key(true), made);
    EXPECT_EQ(key(false), made);

    // On a day without the keyring no second key is made: nothing could be opened with both.
    keyring().running = false;
    EXPECT_EQ(key(true).error(), unavailable);
    keyring().running = true;
    // The key exists but can't be read. Taking that for a missing key would replace it, and what
    // was sealed with it could no longer be opened.
    keyring().locked = true;
    EXPECT_EQ(key(true).error(), unavailable);
    keyring().locked = false;
    EXPECT_EQ(keyring().secret->value, made) << "a key that is locked isn't replaced";
    EXPECT_EQ(key(false), made);
}

TEST_F(OfflineQuizKeychainTest, DesktopWithoutKeyring_KeyLiesInAFileForTheUserAlone)
{
    keyring().running = false;
    EXPECT_EQ(key(false).error(), unavailable);
    const QByteArray made = key(true).value();
    EXPECT_EQ(readFile(file()), made);
    // In Qt's flags 0x0070 stands for the group and 0x0007 for all others; none of these rights
    // may be set.
    EXPECT_EQ(QFileInfo(file()).permissions() & 0x0077, QFile::Permissions());
    keyring().running = true;
    EXPECT_EQ(key(true), made) << "a keyring that comes later changes nothing";

    // Five bytes are no key of 32. The file is refused rather than written anew, even though
    // creating is allowed.
    ASSERT_TRUE(writeFile(file(), "short"));
    EXPECT_EQ(key(true).error(), unavailable);
}

TEST_F(OfflineQuizKeychainTest, SeveralAskAtOnce_AllGetTheSameKey)
{
    for (const bool running : {true, false}) {
        keyring().running = running;
        // Both places are emptied for each round. A file that is left over would win over the
        // keyring, as the test before shows.
        QFile::remove(file());
        keyring().secret.reset();
        // All four are under way before one is waited for, so they compete to make the first key,
        // and the losers have to take the winner's.
        const QList asking{ask(true), ask(true), ask(true), ask(true)};
        ASSERT_TRUE(
            comes([&] { return std::all_of(asking.begin(), asking.end(), [](auto& a) { return a.isFinished(); }); }));
        const QByteArray made = asking.first().result().value();
        for (const auto& each : asking)
            EXPECT_EQ(each.result(), made);
    }
}
