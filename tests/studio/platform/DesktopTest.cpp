/*
 * Runs Desktop against a made-up settings portal on a test bus and watches what it passes on to
 * the surroundings. The portal answers a query for all settings, reports single changes by signal,
 * or keeps silent. Replies and signals arrive later through the bus, so the tests wait with
 * comes() before they compare.
 */
#include "platform/Desktop.h"
#include "support/Comes.h"
#include "support/TestBus.h"
#include "support/TestSurroundings.h"

#include <QDBusArgument>
#include <QDBusMessage>
#include <QDBusMetaType>
#include <QDBusVirtualObject>
#include <QElapsedTimer>

#include <gmock/gmock.h>

namespace {

/// A portal that answers, or keeps silent.
class FakePortal : public QDBusVirtualObject
{
public:
    using Settings = QMap<QString, QVariantMap>;

    FakePortal() { m_bus.serve(m_path, *this); }

    QDBusConnection connection(const QString& name) { return m_bus.connection(name); }

    // Only sends the signal and leaves `settings` as it is. The message goes out on a connection
    // of its own, apart from the one that Desktop listens on.
    void change(const QString& group, const QString& name, const QVariant& value)
    {
        auto signal = QDBusMessage::createSignal(m_path, m_settings, QStringLiteral("SettingChanged"));
        signal << group << name << QVariant::fromValue(QDBusVariant(value));
        connection(QStringLiteral("portal")).send(signal);
    }

    QString introspect(const QString&) const override { return {}; }
    bool handleMessage(const QDBusMessage& message, const QDBusConnection& bus) override
    {
        // Sends all settings, whichever groups were asked for.
        if (answers && message.member() == QStringLiteral("ReadAll"))
            bus.send(message.createReply(QVariant::fromValue(settings)));
        // Any property that is asked for is true. The first test relies on this for lowPower,
        // about which its settings say nothing.
        if (answers && message.member() == QStringLiteral("Get"))
            bus.send(message.createReply(QVariant::fromValue(QDBusVariant(true))));
        // True also when nothing was sent. With false, Qt would reply with an error, and a silent
        // portal couldn't be tried.
        return true;
    }

    bool answers = true;
    Settings settings;

private:
    const QString m_path = QStringLiteral("/org/freedesktop/portal/desktop");
    const QString m_settings = QStringLiteral("org.freedesktop.portal.Settings");
    TestBus m_bus;
};

const QString gnome = QStringLiteral("org.gnome.desktop.interface");
const QString common = QStringLiteral("org.freedesktop.appearance");

} // namespace

TEST(Desktop, Portal_AnswersAndReportsChanges_SurroundingsFollow)
{
    // The nested map must be known to Qt's D-Bus type system before a reply can carry it.
    qDBusRegisterMetaType<FakePortal::Settings>();
    FakePortal portal;
    portal.settings = {
        {gnome, {{QStringLiteral("enable-animations"), false}, {QStringLiteral("text-scaling-factor"), 1.25}}}};
    TestSurroundings surroundings;
    const Desktop desktop(surroundings, portal.connection(QStringLiteral("studio")));

    ASSERT_TRUE(comes([&] { return surroundings.reducedMotion(); }));
    // Needs no waiting of its own, since both values come in the same reply.
    EXPECT_EQ(surroundings.textScale(), 1.25);
    EXPECT_FALSE(surroundings.increasedContrast());
    // This comes from a separate query, so it may arrive later than the settings.
    EXPECT_TRUE(comes([&] { return surroundings.lowPower(); }));

    portal.change(gnome, QStringLiteral("enable-animations"), true);
    EXPECT_TRUE(comes([&] { return !surroundings.reducedMotion(); }));
    // The u matters: the value travels as an unsigned number, which is a different D-Bus type from
    // a signed one.
    portal.change(common, QStringLiteral("contrast"), 1u);
    EXPECT_TRUE(comes([&] { return surroundings.increasedContrast(); }));
    // Changes to other settings must not reset the scale that was read at the start.
    EXPECT_EQ(surroundings.textScale(), 1.25);
}

TEST(Desktop, LargerFontOfKDE_MakesTextsLarger)
{
    qDBusRegisterMetaType<FakePortal::Settings>();
    const QString general = QStringLiteral("org.kde.kdeglobals.General");
    // The size in points is the second field of the font's description. 15 gives a scale of 1.5,
    // so 10 points count as normal.
    const auto font = [](const char* size) { return QStringLiteral("Noto Sans,%1,-1,5,50,0,0,0,0,0").arg(size); };
    FakePortal portal;
    portal.settings = {{general, {{QStringLiteral("font"), font("15")}}},
                       {gnome, {{QStringLiteral("text-scaling-factor"), 1.0}}}}; // for programs of GNOME
    TestSurroundings surroundings;
    const Desktop desktop(surroundings, portal.connection(QStringLiteral("studio")));
    EXPECT_TRUE(comes([&] { return surroundings.textScale() == 1.5; }));

    // A size of -1 means that there are no points to compare with, so the scale goes back to 1
    // instead of turning negative.
    portal.change(general, QStringLiteral("font"), font("-1")); // given in pixels
    EXPECT_TRUE(comes([&] { return surroundings.textScale() == 1; }));
}

TEST(Desktop, Portal_NeverAnswers_NothingWaits)
{
    FakePortal portal;
    portal.answers = false;
    TestSurroundings surroundings;
    // Connected before the clock starts, so that only the construction of Desktop is measured.
    const auto bus = portal.connection(QStringLiteral("studio"));

    QElapsedTimer timer;
    timer.start();
    const Desktop desktop(surroundings, bus);

    // A call that blocked would wait for the reply until D-Bus gives up, which by default takes
    // far longer than this.
    EXPECT_LT(timer.elapsed(), 500);
    EXPECT_FALSE(surroundings.reducedMotion());
}
