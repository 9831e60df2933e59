#pragma once

#include "app/EditorStudio.h"
#include "app/StudioExit.h"

#include <QQmlApplicationEngine>

class QQuickWindow;

/// The studio as a whole: what lives as long as the program does, and its one window.
class StudioApplication : public QObject
{
    Q_OBJECT

public:
    /// `windowed`: begin in a window of modest size instead of using the whole screen.
    StudioApplication(Surroundings& surroundings, bool windowed);

    /// Null when the window can't be made; the engine has said why.
    QQuickWindow* window() const { return m_window; }

private:
    const std::shared_ptr<Preferences> m_preferences;
    LocalAccounts m_accounts;
    EditorStudio m_studio;
    StudioExit m_exit;
    QQmlApplicationEngine m_engine;
    QQuickWindow* m_window = nullptr;
};
