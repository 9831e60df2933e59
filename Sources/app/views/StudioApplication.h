#pragma once

#include "app/EditorStudio.h"
#include "app/installation/StudioInstallCommands.h"
#include "app/installation/StudioUpdates.h"
#include "app/StudioExit.h"
#include "app/views/StudioAppearance.h"
#include "app/views/StudioMusic.h"
#include "platform/RestingHands.h"

#include <QQmlApplicationEngine>
#include <QTimer>

class QQuickWindow;

/// The studio as a whole: what lives as long as the program does, and its one window.
class StudioApplication : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("There is one.")
    Q_PROPERTY(EditorStudio* studio READ studio CONSTANT)
    Q_PROPERTY(StudioExit* exit READ exit CONSTANT)
    Q_PROPERTY(StudioAppearance* appearance READ appearance CONSTANT)
    Q_PROPERTY(StudioMusic* music READ music CONSTANT)
    Q_PROPERTY(StudioInstallCommands* installation READ installation CONSTANT)
    Q_PROPERTY(StudioUpdates* updates READ updates CONSTANT)
    Q_PROPERTY(bool seeThrough MEMBER m_seeThrough CONSTANT) ///< the window can show what lies behind it

public:
    /// `windowed`: begin in a window of modest size instead of using the whole screen.
    StudioApplication(Surroundings& surroundings, bool windowed);

    /// Null when the window can't be made; the engine has said why.
    QQuickWindow* window() const { return m_window; }
    Q_INVOKABLE void minimize();
    Q_INVOKABLE void toggleFullScreen();
    /// Those Qt::Edges of a window in this place at which the room ends that the desktop leaves to windows. On Wayland
    /// no window knows its place, and there are none.
    Q_INVOKABLE static int edgesAtScreen(const QRect& window);

    EditorStudio* studio() { return &m_studio; }
    StudioExit* exit() { return &m_exit; }
    StudioAppearance* appearance() { return &m_appearance; }
    StudioMusic* music() { return &m_music; }
    StudioInstallCommands* installation() { return &m_installation; }
    StudioUpdates* updates() { return &m_updates; }

signals:
    /// The first page is there, or has had the time to be: on another workspace than the one that is seen nothing is
    /// drawn.
    void begun();
    /// All is saved, and the program can end.
    void ended();

private:
    void giveRoomToStudy();

    const bool m_seeThrough;
    const std::shared_ptr<Preferences> m_preferences;
    StudioAppearance m_appearance;
    StudioMusic m_music;
    StudioInstallSession m_installations;
    StudioInstallCommands m_installation;
    StudioUpdates m_updates;
    LocalAccounts m_accounts;
    EditorStudio m_studio;
    StudioExit m_exit;
    QQmlApplicationEngine m_engine;
    QQuickWindow* m_window = nullptr;
    QTimer m_beginning;
    bool m_studying = false;
    RestingHands m_hands{std::chrono::seconds(1)};
    RestingHands m_idleHands{std::chrono::seconds(5)};
};
