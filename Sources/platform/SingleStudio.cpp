#include "platform/SingleStudio.h"

#include "platform/Places.h"
#include "platform/X11Display.h"

#include <QElapsedTimer>
#include <QLocalSocket>
#include <QThread>
#include <QWindow>

#include <cstdlib>
#include <thread>

namespace {

constexpr int longestSilence = 7'000; // in milliseconds: a studio that is ending may take five seconds
constexpr char token[] = "XDG_ACTIVATION_TOKEN";

/// Asks the running studio to come forward. It gets the right to do so that the desktop gave to this start.
bool callRunning(const QString& socket)
{
    QLocalSocket running;
    running.connectToServer(socket);
    if (!running.waitForConnected(1000))
        return false;
    running.write(qgetenv(token) + '\n');
    return running.waitForReadyRead(2000);
}

} // namespace

SingleStudio::Start SingleStudio::start()
{
    const auto folder = places::runtime();
    if (!folder)
        return Start::noPlace;
    const QString socket = *folder + QStringLiteral("/studio.socket");

    QElapsedTimer waited;
    waited.start();
    while (!waited.hasExpired(longestSilence)) {
        auto lock = FileLock::take(*folder + QStringLiteral("/studio.lock"));
        if (lock) {
            m_lock = std::make_shared<FileLock>(std::move(*lock));
            return listen(socket) ? Start::first : Start::noPlace;
        }
        if (lock.error() != FileProblem::busy)
            return Start::noPlace;
        if (callRunning(socket))
            return Start::shown;
        QThread::msleep(50);
    }
    return Start::silent;
}

/// The end of the program would not do: the system keeps the lock as long as one of its threads hangs.
SingleStudio::~SingleStudio()
{
    if (m_lock)
        m_lock->release();
}

void SingleStudio::end(std::chrono::milliseconds longestSilence)
{
    std::thread([lock = m_lock, longestSilence] {
        std::this_thread::sleep_for(longestSilence);
        lock->release();
        std::_Exit(0);
    }).detach();
}

bool SingleStudio::listen(const QString& socket)
{
    QLocalServer::removeServer(socket); // left by a studio that was killed
    connect(&m_server, &QLocalServer::newConnection, this, &SingleStudio::answer);
    return m_server.listen(socket);
}

void SingleStudio::answer()
{
    QLocalSocket* caller = m_server.nextPendingConnection();
    connect(caller, &QLocalSocket::disconnected, caller, &QObject::deleteLater);
    connect(caller, &QLocalSocket::readyRead, this, [this, caller] {
        if (!caller->canReadLine())
            return;
        qputenv(token, caller->readLine().trimmed()); // where Qt looks for it when it raises a window
        emit startedAgain();
        caller->write("\n");
        caller->disconnectFromServer();
    });
}

void findActivation()
{
    // The older name: GNOME 43 knows no other, and on X11 nothing else is given.
    if (!qEnvironmentVariableIsSet(token) && qEnvironmentVariableIsSet("DESKTOP_STARTUP_ID"))
        qputenv(token, qgetenv("DESKTOP_STARTUP_ID"));
}

void bringForward(QWindow& window)
{
    window.setWindowStates(window.windowStates() & ~Qt::WindowMinimized);
    window.setVisible(true); // show() would end the full screen
    window.raise();
    window.requestActivate();
    const QByteArray given = qgetenv(token);
    if (xcb_connection_t* display = x11Display(); display && given.contains("_TIME"))
        x11Activate(display, xcb_window_t(window.winId()), given);
}
