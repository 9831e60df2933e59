#include "platform/FilePortal.h"

#include "platform/Portal.h"
#include "platform/X11Display.h"

#include <QDBusArgument>
#include <QDBusMessage>
#include <QDBusMetaType>
#include <QDBusPendingCallWatcher>
#include <QFile>
#include <QGuiApplication>
#include <QPointer>
#include <QWindow>

#include <limits>
#include <utility>

namespace {

const QString chooser = QStringLiteral("org.freedesktop.portal.FileChooser");
const QString request = QStringLiteral("org.freedesktop.portal.Request");

/// One of the patterns that a file's name may have, as D-Bus carries it.
struct FilePattern {
    uint kind = 0; // a pattern for names
    QString text;
};
struct FilePatterns {
    QString name;
    QList<FilePattern> patterns;
};

QDBusArgument& operator<<(QDBusArgument& argument, const FilePattern& pattern)
{
    argument.beginStructure();
    argument << pattern.kind << pattern.text;
    argument.endStructure();
    return argument;
}
const QDBusArgument& operator>>(const QDBusArgument& argument, FilePattern& pattern)
{
    argument.beginStructure();
    argument >> pattern.kind >> pattern.text;
    argument.endStructure();
    return argument;
}
QDBusArgument& operator<<(QDBusArgument& argument, const FilePatterns& patterns)
{
    argument.beginStructure();
    argument << patterns.name << patterns.patterns;
    argument.endStructure();
    return argument;
}
const QDBusArgument& operator>>(const QDBusArgument& argument, FilePatterns& patterns)
{
    argument.beginStructure();
    argument >> patterns.name >> patterns.patterns;
    argument.endStructure();
    return argument;
}

/// Desktops tell large letters from small ones, and cameras write large ones.
QVariant filters(const FileQuestion& question)
{
    qDBusRegisterMetaType<FilePattern>();
    qDBusRegisterMetaType<QList<FilePattern>>();
    qDBusRegisterMetaType<FilePatterns>();
    qDBusRegisterMetaType<QList<FilePatterns>>();
    FilePatterns wanted{question.typesName, {}};
    for (const QString& type : question.types)
        wanted.patterns += {{0, QStringLiteral("*.") + type}, {0, QStringLiteral("*.") + type.toUpper()}};
    return QVariant::fromValue(QList{wanted});
}

QVariantMap options(const FileQuestion& question, const QString& token)
{
    using Kind = FileQuestion::Kind;
    QVariantMap options{{QStringLiteral("handle_token"), token},
                        {QStringLiteral("accept_label"), question.confirm},
                        {QStringLiteral("modal"), true},
                        {QStringLiteral("multiple"), question.kind == Kind::files},
                        {QStringLiteral("directory"), question.kind == Kind::folder},
                        {QStringLiteral("current_folder"), QFile::encodeName(question.folder) + '\0'}};
    if (question.kind == Kind::newFile)
        options.insert(QStringLiteral("current_name"), question.name);
    if (question.kind != Kind::folder && !question.types.isEmpty())
        options.insert(QStringLiteral("filters"), filters(question));
    return options;
}

/// How an X11 desktop knows a window. On Wayland it doesn't know ours, and shows the dialog on its own.
quint32 numberOf(const QWindow* window) { return window && x11Display() ? quint32(window->winId()) : 0; }

/// Closes the dialog of a question, by its path. The desktop knows that shortly after it has accepted the question;
/// asked sooner, it would show the dialog all the same, when nobody expects it any more.
void end(const QDBusConnection& bus, const QString& question)
{
    bus.send(QDBusMessage::createMethodCall(portal, question, request, QStringLiteral("Close")));
}

} // namespace

FilePortal::FilePortal(QDBusConnection bus, std::chrono::milliseconds patience) : m_bus(std::move(bus))
{
    m_patience.setSingleShot(true);
    m_patience.setInterval(patience);
    connect(&m_patience, &QTimer::timeout, this, [this] { giveUp(true); });
    m_entry.setInterval(std::chrono::milliseconds(150));
    connect(&m_entry, &QTimer::timeout, this, &FilePortal::enterDialog);
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, &FilePortal::followWindow);
}

void FilePortal::followWindow(Qt::ApplicationState state) { m_seen = m_seen || state != Qt::ApplicationActive; }

/// GNOME on X11 gives the keyboard only to the first dialog: what is typed for the next would go to our window below
/// it.
void FilePortal::enterDialog()
{
    if (m_seen || m_asked.hasExpired(10'000) || x11EnterDialog(x11Display(), m_window))
        m_entry.stop();
}

void FilePortal::ask(const FileQuestion& question, const QWindow* before)
{
    if (!m_request.isEmpty()) {
        if (m_patience.isActive() || !m_asked.hasExpired(m_patience.interval() / 3))
            return; // a double click
        if (!m_seen)
            return giveUp(false);
        close();
    }
    if (!m_bus.isConnected())
        return giveUp(false);
    const QString token = QStringLiteral("tavvel%1_%2").arg(quintptr(this), 0, 16).arg(++m_questions);
    const QString sender = m_bus.baseService().mid(1).replace(u'.', u'_');
    m_request = QStringLiteral("%1/request/%2/%3").arg(portalPath, sender, token);
    m_asked.start();
    m_seen = false;
    followWindow(QGuiApplication::applicationState());
    // The answer may come before the question is known to be accepted, so listening comes first.
    m_bus.connect(portal, m_request, request, QStringLiteral("Response"), this, SLOT(respond(uint, QVariantMap)));

    const bool saves = question.kind == FileQuestion::Kind::newFile;
    auto call = QDBusMessage::createMethodCall(portal, portalPath, chooser,
                                               saves ? QStringLiteral("SaveFile") : QStringLiteral("OpenFile"));
    m_window = numberOf(before);
    const QString window = m_window ? QStringLiteral("x11:%1").arg(m_window, 0, 16) : QString();
    call << window << question.title << options(question, token);
    constexpr int always = std::numeric_limits<int>::max();
    auto* waiting = new QDBusPendingCallWatcher(m_bus.asyncCall(call, always)); // longer than this lives
    connect(waiting, &QDBusPendingCallWatcher::finished, waiting,
            [self = QPointer(this), bus = m_bus, waiting, asked = m_request] {
                waiting->deleteLater();
                if (!self || self->m_request != asked) { // given up before the desktop knew of it
                    QTimer::singleShot(std::chrono::seconds(1), [bus, asked] { end(bus, asked); });
                    return;
                }
                if (waiting->isError())
                    return self->giveUp(false);
                self->m_accepted = true;
                self->m_patience.stop();
                if (self->m_window)
                    self->m_entry.start();
            });
    m_patience.start();
}

void FilePortal::respond(uint how, const QVariantMap& results)
{
    if (how > 1 && !m_seen) // it ended by itself
        return giveUp(false);
    close();
    QList<QUrl> files;
    for (const QString& address : results.value(QStringLiteral("uris")).toStringList())
        if (const QUrl file(address); file.isLocalFile())
            files.append(file);
    if (how == 0 && !files.isEmpty())
        emit chosen(files);
    else
        emit cancelled();
}

void FilePortal::giveUp(bool silent)
{
    close();
    emit absent(silent);
}

void FilePortal::close()
{
    m_patience.stop();
    m_entry.stop();
    if (m_request.isEmpty())
        return;
    m_bus.disconnect(portal, m_request, request, QStringLiteral("Response"), this, SLOT(respond(uint, QVariantMap)));
    if (std::exchange(m_accepted, false))
        end(m_bus, m_request);
    m_request.clear();
}
