/*
 * Tries FilePortal against a made-up desktop on a test bus, with the answers that a file dialog
 * can give. A question goes out as a method call, the desktop replies with the path of a request,
 * and the user's choice follows later as a signal from that path. The tests hold back one of these
 * steps or leave out the desktop, and watch which of the signals chosen, cancelled and absent
 * arrives.
 */
#include "platform/FilePortal.h"
#include "support/Comes.h"
#include "support/TestBus.h"

#include <QDBusArgument>
#include <QDBusMessage>
#include <QGuiApplication>
#include <QWindow>

#include <gmock/gmock.h>

using namespace std::chrono_literals;

namespace {

/// A desktop that is asked for its dialog, with a user who answers by `respond`.
class FakeDesktop : public QDBusVirtualObject
{
public:
    explicit FakeDesktop(TestBus& bus) : m_bus(bus.connection(QStringLiteral("portal"))) { bus.serve(m_path, *this); }

    QString introspect(const QString&) const override { return {}; }
    bool handleMessage(const QDBusMessage& message, const QDBusConnection&) override
    {
        if (message.member() == QStringLiteral("Close")) {
            // Adds 1 only once a question has been accepted.
            closed += accepts; // before that there is nothing to close
            return true;
        }
        // The options are the third argument, after the parent window and the title.
        options = qdbus_cast<QVariantMap>(message.arguments().value(2));
        // The sender's unique name becomes part of the path, without its colon and with
        // underscores for dots: :1.42 turns into 1_42. Both sides can work out this path, so it
        // has to follow the portal's rule exactly.
        QString sender = message.service().mid(1);
        m_request =
            QStringLiteral("%1/request/%2/%3")
                .arg(m_path, sender.replace(u'.', u'_'), options.value(QStringLiteral("handle_token")).toString());
        // Kept so that accept() can still reply after this call has returned.
        m_question = message;
        if (accepts)
            accept();
        // Set last, because the tests wait for it and then use the options and the request.
        asked = message.member();
        return true;
    }

    void accept()
    {
        // Set before the reply goes out, so that a Close sent in answer to it is counted.
        accepts = true;
        m_bus.send(m_question.createReply(QVariant::fromValue(QDBusObjectPath(m_request))));
    }

    // Answers the latest request: 0 stands for a choice and 1 for a user who cancelled.
    void respond(uint how, const QStringList& addresses = {})
    {
        auto signal = QDBusMessage::createSignal(m_request, QStringLiteral("org.freedesktop.portal.Request"),
                                                 QStringLiteral("Response"));
        signal << how << QVariantMap{{QStringLiteral("uris"), addresses}};
        m_bus.send(signal);
    }

    bool accepts = true;
    int closed = 0;
    QString asked;
    QVariantMap options;

private:
    const QString m_path = QStringLiteral("/org/freedesktop/portal/desktop");
    QString m_request;
    QDBusMessage m_question;
    QDBusConnection m_bus;
};

struct FilePortalTest : testing::Test {
    void begin(std::chrono::milliseconds patience = 1min)
    {
        portal = std::make_unique<FilePortal>(bus.connection(QStringLiteral("studio")), patience);
        // The signals are connected before ask(), so that no answer can be missed.
        QObject::connect(portal.get(), &FilePortal::chosen, portal.get(),
                         [this](const auto& files) { chosen = files; });
        QObject::connect(portal.get(), &FilePortal::cancelled, portal.get(), [this] { ++cancelled; });
        QObject::connect(portal.get(), &FilePortal::absent, portal.get(), [this](bool silent) { absent = silent; });
        portal->ask(question, nullptr);
    }

    // Declared before the portal, which is therefore destroyed while the bus still exists.
    TestBus bus;
    FileQuestion question{.kind = FileQuestion::Kind::files,
                          .title = QStringLiteral("Bild wählen"),
                          .folder = QStringLiteral("/tmp/Klasse 6b #5"),
                          .typesName = QStringLiteral("Bilder"),
                          .types = {QStringLiteral("png")}};
    std::unique_ptr<FilePortal> portal;
    QList<QUrl> chosen;
    int cancelled = 0;
    // Empty as long as the signal hasn't come. After that it tells whether the desktop kept
    // silent, so false is an answer too.
    std::optional<bool> absent;
};

} // namespace

TEST_F(FilePortalTest, Desktop_Asked_GivesWhatItsUserChose)
{
    FakeDesktop desktop(bus);
    begin();
    ASSERT_TRUE(comes([&] { return desktop.asked == QStringLiteral("OpenFile"); }));
    EXPECT_TRUE(desktop.options.value(QStringLiteral("multiple")).toBool());
    // The folder goes out as plain bytes with a zero at the end, not as an address, so the space
    // and the # stay as they are.
    EXPECT_EQ(desktop.options.value(QStringLiteral("current_folder")).toByteArray(),
              QByteArray("/tmp/Klasse 6b #5") + '\0');
    // A list of filters, each with a name and a list of pairs of a number and a text.
    EXPECT_EQ(desktop.options.value(QStringLiteral("filters")).value<QDBusArgument>().currentSignature(), "a(sa(us))");
    desktop.respond(0, {QStringLiteral("file:///tmp/a%23b.png"), QStringLiteral("file:///tmp/c.png")});
    ASSERT_TRUE(comes([&] { return chosen.size() == 2; }));
    // Addresses do come encoded: %23 has to turn back into #.
    EXPECT_EQ(chosen.first().toLocalFile(), QStringLiteral("/tmp/a#b.png"));

    // Emptied so that the wait below can't be satisfied by the first question. The same portal
    // must be able to ask again.
    desktop.asked.clear();
    portal->ask(question, nullptr);
    ASSERT_TRUE(comes([&] { return !desktop.asked.isEmpty(); }));
    desktop.respond(1);
    EXPECT_TRUE(comes([&] { return cancelled == 1; }));
    EXPECT_FALSE(absent);
}

TEST_F(FilePortalTest, NoDesktop_IsToldAtOnce)
{
    begin();
    ASSERT_TRUE(comes([&] { return absent.has_value(); }));
    EXPECT_FALSE(*absent);
}

TEST_F(FilePortalTest, Desktop_KeepsSilent_IsGivenUp)
{
    FakeDesktop desktop(bus);
    // The call is taken without any reply, not even an error, so only the patience of 100 ms can
    // end the waiting.
    desktop.accepts = false;
    begin(100ms);
    ASSERT_TRUE(comes([&] { return absent.has_value(); }));
    EXPECT_TRUE(*absent);
    // The acceptance comes after the portal has given up. It must then close the late request.
    desktop.accept();
    EXPECT_TRUE(comes([&] { return desktop.closed == 1; })) << "its dialog would stay, and nobody hear its answer";
}

TEST_F(FilePortalTest, Desktop_AcceptsAndShowsNothing_IsGivenUpWhenAskedAgain)
{
    QWindow window;
    window.show();
    window.requestActivate();
    // The case needs a program that is active, which the window system grants only after a while.
    ASSERT_TRUE(comes([] { return QGuiApplication::applicationState() == Qt::ApplicationActive; }));
    FakeDesktop desktop(bus);
    begin(300ms);
    ASSERT_TRUE(comes([&] {
        // Asked again with each try. The desktop has accepted but never responds, and once the 300
        // ms are over a further question makes the portal give up.
        portal->ask(question, &window);
        return absent.has_value();
    }));
    // False, because the desktop did reply to the call, unlike the silent one above.
    EXPECT_FALSE(*absent) << "it may come the next time";
}
