#include "app/views/StudioApplication.h"

#include "app/views/StudioMusicTrack.h"
#include "app/views/Views.h"
#include "board/views/controls/CategoryRailPin.h"
#include "model/DocumentExit.h"
#include "model/ProjectStore.h"
#include "platform/Compositing.h"
#include "platform/Places.h"
#include "platform/Tasks.h"

#include <QGuiApplication>
#include <QQmlIncubationController>
#include <QQuickItem>
#include <QQuickWindow>
#include <QScreen>

#include <malloc.h>

namespace {

constexpr QSize modest(1280, 820);

/// Wayland tells nobody where the panels of the desktop lie. There only the desktop itself can fill what they leave.
bool desktopGivesRoom() { return QGuiApplication::platformName().startsWith(QLatin1String("wayland")); }

/// When the desktop's scale changes on X11, Qt gives the window another size and tells nobody.
void tellNewSize(QQuickWindow& window)
{
    const QSize size = window.size(), told = window.contentItem()->size().toSize();
    if (size == told)
        return;
    QResizeEvent resized(size, told);
    QCoreApplication::sendEvent(&window, &resized);
    emit window.widthChanged(size.width());
    emit window.heightChanged(size.height());
}

void followScale(QQuickWindow& window)
{
    auto* moment = new QTimer(&window); // what is drawn amid the change GNOME doesn't show
    moment->setSingleShot(true);
    moment->setInterval(300);
    QObject::connect(moment, &QTimer::timeout, &window, [&window] { tellNewSize(window); });
    const auto follow = [moment](QScreen* screen) {
        QObject::connect(screen, &QScreen::geometryChanged, moment, qOverload<>(&QTimer::start));
    };
    for (QScreen* screen : QGuiApplication::screens())
        follow(screen);
    QObject::connect(qGuiApp, &QGuiApplication::screenAdded, &window, follow);
}

} // namespace

StudioApplication::StudioApplication(Surroundings& surroundings, bool windowed)
    : m_seeThrough(showsThroughWindows()),
      m_preferences(std::make_shared<Preferences>(places::preferences())),
      m_appearance(m_preferences),
      m_music({m_preferences}, [] { return std::make_unique<StudioMusicTrack>(); }),
      m_installation(m_installations),
      m_updates(*m_preferences, surroundings),
      m_accounts(surroundings, places::data(), m_preferences, std::make_shared<ProjectStore>()),
      m_studio(surroundings, m_accounts),
      m_exit(m_installations)
{
    connect(&m_updates, &StudioUpdates::restartWanted, &m_exit, &StudioExit::request);
    connect(&m_exit, &StudioExit::refused, &m_updates, &StudioUpdates::forgetRestart);
    m_beginning.setSingleShot(true);
    connect(&m_beginning, &QTimer::timeout, this, &StudioApplication::begun);
    connect(this, &StudioApplication::begun, &m_updates, &StudioUpdates::begin);
    connect(&m_exit, &StudioExit::finished, this, [this] {
        m_updates.finish();
        // What is only half made can't be taken apart without complaints.
        if (QQmlIncubationController* making = m_engine.incubationController())
            making->incubateFor(1000);
        emit ended();
    });

    // Whoever comes back to the studio may have used another one meanwhile.
    connect(qGuiApp, &QGuiApplication::applicationStateChanged, this, [this](Qt::ApplicationState state) {
        if (state == Qt::ApplicationActive)
            detach(DocumentExit::shared().refresh(ProjectSession::current()));
    });

    CategoryRailPin::shared().rememberIn(*m_preferences);
    installViews(m_engine, surroundings);
    QQuickWindow::setDefaultAlphaBuffer(m_seeThrough);
    const QSize room = QGuiApplication::primaryScreen()->availableSize();
    const QSize size = windowed || desktopGivesRoom() ? room.boundedTo(modest) : room;
    m_engine.setInitialProperties({{QStringLiteral("application"), QVariant::fromValue(this)},
                                   {QStringLiteral("width"), size.width()},
                                   {QStringLiteral("height"), size.height()}});
    m_engine.load(QUrl(QStringLiteral("qrc:/Tavvel/StudioWindow.qml")));
    m_window = qobject_cast<QQuickWindow*>(m_engine.rootObjects().value(0));
    if (m_window) {
        followScale(*m_window);
        // GNOME 48 knows no place for one that was large from the start: made smaller, most of it would lie outside.
        if (!windowed && desktopGivesRoom())
            connect(m_window, &QQuickWindow::frameSwapped, m_window, &QWindow::showMaximized, Qt::SingleShotConnection);
        m_beginning.start(std::chrono::seconds(10));
        connect(
            m_window, &QQuickWindow::frameSwapped, this, [this] { m_beginning.start(0); }, Qt::SingleShotConnection);
    }
    connect(&m_studio, &EditorStudio::stageChanged, this, &StudioApplication::giveRoomToStudy);
    // What views have let go is collected while nobody waits for a picture, or it would be amid a word or a drag.
    connect(&m_hands, &RestingHands::rested, &m_engine, &QJSEngine::collectGarbage);
    // Much was needed only while a screen was made, or for a question or project that is closed now.
    connect(&m_idleHands, &RestingHands::rested, this, [] { malloc_trim(0); });
    const auto followDashboard = [this] {
        connect(m_accounts.dashboard(), &DashboardState::practicePresentedChanged, this,
                &StudioApplication::giveRoomToStudy);
    };
    connect(&m_accounts, &LocalAccounts::dashboardChanged, this, followDashboard);
    followDashboard();
}

/// The window's own way to do so would forget that it fills the screen.
void StudioApplication::minimize() { m_window->setWindowStates(m_window->windowStates() | Qt::WindowMinimized); }

/// Beneath full screen the window keeps its state. Some Wayland desktops end a program that asks for it on the way
/// back.
void StudioApplication::toggleFullScreen()
{
    m_window->setWindowStates(m_window->windowStates() ^ Qt::WindowFullScreen);
}

int StudioApplication::edgesAtScreen(const QRect& window)
{
    const QScreen* screen = QGuiApplication::screenAt(window.center());
    if (!screen || desktopGivesRoom())
        return 0;
    const QRect room = screen->availableGeometry();
    return (window.top() <= room.top() ? Qt::TopEdge : 0) | (window.left() <= room.left() ? Qt::LeftEdge : 0)
           | (window.right() >= room.right() ? Qt::RightEdge : 0)
           | (window.bottom() >= room.bottom() ? Qt::BottomEdge : 0);
}

/// Who begins to practise gets the whole screen.
void StudioApplication::giveRoomToStudy()
{
    const bool studied = std::exchange(m_studying, m_studio.studying());
    if (!m_studying || studied || !m_window || m_window->visibility() == QWindow::FullScreen)
        return;
    if (desktopGivesRoom())
        m_window->showMaximized();
    else
        m_window->setGeometry(m_window->screen()->availableGeometry());
}
