#include "app/installation/StudioSuccessor.h"
#include "app/installation/StudioTrial.h"
#include "app/views/StudioApplication.h"
#include "app/views/StudioNotice.h"
#include "app/views/StudioTrialRun.h"
#include "platform/Announcer.h"
#include "platform/Desktop.h"
#include "platform/EndSignals.h"
#include "platform/GraphicsCard.h"
#include "platform/Places.h"
#include "platform/RestingCursor.h"
#include "platform/SingleStudio.h"
#include "platform/Worker.h"
#include "questions/MediaFolder.h"

#include <QDir>
#include <QGuiApplication>
#include <QPointingDevice>
#include <QQuickWindow>
#include <QScopeGuard>
#include <QStandardPaths>

#include <clocale>
#include <csignal>
#include <malloc.h>

namespace {

/// From a menu nobody reads what a program writes, so it is shown too.
int giveUp(const QString& reason)
{
    qCritical("%ls", qUtf16Printable(reason));
    StudioNotice(reason, QStringLiteral("Warte einen Moment und starte Tavvel dann noch einmal. Hilft das nicht, melde "
                                        "dich am Computer ab und wieder an."))
        .waitUntilRead();
    return 1;
}

/// Has Qt keep nothing of what it compiles. On a full disk it would keep a part of a view, and then crash at every
/// start, reading past its end. A damaged shader does the same. Compiling anew takes about as long as reading all that.
void keepNothingCompiled()
{
    qputenv("QML_DISABLE_DISK_CACHE", "1");
    QCoreApplication::setAttribute(Qt::AA_DisableShaderDiskCache);
}

/// Earlier releases let Qt keep it. Where all caches share a folder with other things, a user's own may lie beside it.
void removeCompiled()
{
    const QString caches = QStandardPaths::writableLocation(QStandardPaths::GenericCacheLocation);
    const QDir kept(caches + QStringLiteral("/Tavvel"));
    const QStringList compiled{QStringLiteral("qmlcache"), QStringLiteral("qt*cache-*")};
    for (const QString& folder : kept.entryList(compiled, QDir::Dirs | QDir::NoSymLinks))
        QDir(kept.filePath(folder)).removeRecursively();
    kept.rmdir(kept.path()); // unless something else is in it
}

} // namespace

int main(int argc, char** argv)
{
    // Pictures as large as a window come and go. By default their memory would soon stay with us, full of holes.
    mallopt(M_MMAP_THRESHOLD, 512 * 1024);
    mallopt(M_TRIM_THRESHOLD, 4 * 1024 * 1024);
    // Each thread would get a heap of its own, and each of these keeps what its fullest moment took.
    mallopt(M_ARENA_MAX, 2);

    // Asked first, Qt has a mouse. Otherwise a Wayland desktop's touchpad gestures make it take the mouse for a finger,
    // and then a left click also opens what a right one should.
    QPointingDevice::primaryPointingDevice();

    // Where the size of files is limited, a larger one is refused and can be told of; by default that ends the program.
    std::signal(SIGXFSZ, SIG_IGN);
    keepNothingCompiled();
    findActivation();
    const QByteArray startup = qgetenv("DESKTOP_STARTUP_ID"); // Qt takes it for this studio's window

    QGuiApplication application(argc, argv);
    const auto lastly = qScopeGuard(&Worker::finishAll);
    // Qt has just taken over the user's language for the functions of C as well. Libraries that read or write numbers
    // with them would do it with a comma.
    std::setlocale(LC_NUMERIC, "C");
    application.setApplicationName(QStringLiteral("Tavvel"));
    application.setDesktopFileName(places::identifier());
    // The window asks before it closes; the program ends when everything is written.
    application.setQuitOnLastWindowClosed(false);

    // What imitates a graphics card takes ten times as long for a picture as drawing without one.
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND") && !drawsWithGraphicsCard())
        QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);

    const StudioInstallation installation;
    if (installation.hasSuccessor(StudioBundle::running())) {
        qputenv("DESKTOP_STARTUP_ID", startup);
        std::optional<StudioNotice> notice;
        const auto tellOfDelay = [&notice] {
            notice.emplace(QStringLiteral("Die neue Version von Tavvel startet zum ersten Mal."),
                           QStringLiteral("Das dauert länger als sonst. Gelingt es nicht, öffnet sich nach spätestens "
                                          "einer Minute die bisherige Version."));
        };
        if (startSuccessor(installation, places::preferences(), application.arguments().mid(1), tellOfDelay))
            return 0;
    }

    SingleStudio studio;
    switch (studio.start()) {
    case SingleStudio::Start::first: break;
    case SingleStudio::Start::shown: return 0;
    case SingleStudio::Start::silent: return giveUp(QStringLiteral("Tavvel läuft bereits, antwortet aber nicht."));
    case SingleStudio::Start::noPlace: return giveUp(QStringLiteral("Für Tavvel gibt es keinen privaten Ordner."));
    }

    MediaFolder::removeLeftovers();
    Worker tidying; // a home on the network may take its time
    tidying.run(&removeCompiled);

    Surroundings surroundings;
    const Desktop desktop(surroundings);
    const RestingCursor cursor;
    StudioApplication tavvel(surroundings, application.arguments().contains(QStringLiteral("--window")));
    if (!tavvel.window())
        return 1;
    // Not quit(), which would ask the window again.
    QObject::connect(&tavvel, &StudioApplication::ended, &application, [&studio] {
        studio.end(std::chrono::seconds(5));
        QCoreApplication::exit();
    });
    if (application.arguments().contains(trialArgument))
        QObject::connect(&tavvel, &StudioApplication::begun, &application, [&tavvel] {
            if (findsAllItNeeds(*qmlEngine(tavvel.window())))
                tavvel.exit()->request();
            else
                QCoreApplication::exit(1);
        });
    const EndSignals endSignals;
    QObject::connect(&endSignals, &EndSignals::received, tavvel.exit(), &StudioExit::request);

    const Announcer announcer(surroundings, *tavvel.window());
    QObject::connect(&studio, &SingleStudio::startedAgain, tavvel.window(),
                     [&tavvel] { bringForward(*tavvel.window()); });
    return application.exec();
}
