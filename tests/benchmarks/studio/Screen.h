#pragma once

#include "support/TestHome.h"

#include <QGuiApplication>
#include <QQuickWindow>

/// The display on which all benchmarks of views show their windows, drawn as the studio draws there. A program has one
/// application, so this is for all of them.
class Screen
{
public:
    static void turnOn()
    {
        static Screen& screen = *new Screen;
        Q_UNUSED(screen)
    } // outlives all that is static

    /// Lets the window draw its next picture and waits until that is on the display.
    static void show(QQuickWindow& window);

private:
    Screen();

    TestHome m_home;
    int m_count = 1;
    char m_name[13] = "tavvel-bench";
    char* m_arguments[2] = {m_name, nullptr};
    QGuiApplication m_application{m_count, m_arguments};
};
