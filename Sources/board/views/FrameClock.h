#pragma once

#include <QQuickItem>

/// Ticks before the window draws a frame: once when it is asked to, and before every frame while it runs.
class FrameClock : public QQuickItem
{
    Q_OBJECT

public:
    explicit FrameClock(QQuickItem* parent);

    void request(); ///< also from a tick: that is for the next frame
    void setRunning(bool running);

signals:
    void ticked();

protected:
    void updatePolish() override;

private:
    bool m_running = false;
    bool m_again = false; ///< was asked for during a tick
    bool m_ticking = false;
};
