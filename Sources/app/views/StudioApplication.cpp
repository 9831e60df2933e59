#include "app/views/StudioApplication.h"

#include "app/views/StudioMusicTrack.h"
#include "app/views/Views.h"
#include "board/views/controls/CategoryRailPin.h"
#include "model/ProjectStore.h"
#include "platform/Compositing.h"
#include "platform/Places.h"

#include <QGuiApplication>
#include <QQuickWindow>
#include <QScreen>

namespace {

constexpr QSize modest(1280, 820);

} // namespace

StudioApplication::StudioApplication(Surroundings& surroundings, bool windowed)
    : m_seeThrough(showsThroughWindows()), m_preferences(std::make_shared<Preferences>(places::preferences())), m_appearance(m_preferences),
      m_music({m_preferences}, [] { return std::make_unique<StudioMusicTrack>(); }), m_installation(m_installations),
      m_updates(*m_preferences, surroundings),
      m_accounts(surroundings, places::data(), m_preferences, std::make_shared<ProjectStore>()),
      m_studio(surroundings, m_accounts), m_exit(m_installations)
{
    connect(&m_updates, &StudioUpdates::restartWanted, &m_exit, &StudioExit::request);
    connect(&m_exit, &StudioExit::refused, &m_updates, &StudioUpdates::forgetRestart);
    connect(&m_exit, &StudioExit::finished, this, [this] {
        m_updates.finish();
        emit ended();
    });

    CategoryRailPin::shared().rememberIn(*m_preferences);
    installViews(m_engine, surroundings);
    QQuickWindow::setDefaultAlphaBuffer(m_seeThrough);
    const QRect room = QGuiApplication::primaryScreen()->availableGeometry();
    QRect working({}, windowed ? room.size().boundedTo(modest) : room.size());
    working.moveCenter(room.center());
    const QRect first = frame(working, room);
    m_engine.setInitialProperties({{QStringLiteral("application"), QVariant::fromValue(this)},
                                   {QStringLiteral("x"), first.x()},
                                   {QStringLiteral("y"), first.y()},
                                   {QStringLiteral("width"), first.width()},
                                   {QStringLiteral("height"), first.height()}});
    m_engine.load(QUrl(QStringLiteral("qrc:/Tavvel/StudioWindow.qml")));
    m_window = qobject_cast<QQuickWindow*>(m_engine.rootObjects().value(0));
    connect(&m_studio, &EditorStudio::stageChanged, this, &StudioApplication::placeWindow);
    connect(&m_studio, &EditorStudio::visitChanged, this, &StudioApplication::placeWindow);
}

QRect StudioApplication::frame(const QRectF& now, const QRectF& room)
{
    return m_frame.follow({m_studio.welcomeOnly(), m_studio.visit().expanded(), m_studio.studying()}, now, room).toRect();
}

void StudioApplication::placeWindow()
{
    if (!m_window || m_window->visibility() == QWindow::FullScreen)
        return;
    const QRect frame = this->frame(m_window->geometry(), m_window->screen()->availableGeometry());
    if (frame != m_window->geometry())
        m_window->setGeometry(frame);
}
