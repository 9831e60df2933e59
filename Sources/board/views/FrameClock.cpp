#include "board/views/FrameClock.h"

#include <QQuickWindow>

FrameClock::FrameClock(QQuickItem* parent) : QQuickItem(parent) {}

void FrameClock::request()
{
    if (m_ticking)
        m_again = true;
    else
        polish();
}

void FrameClock::setRunning(bool running)
{
    if (!std::exchange(m_running, running) && running)
        request();
}

void FrameClock::updatePolish()
{
    m_ticking = true;
    emit ticked();
    m_ticking = false;
}

void FrameClock::itemChange(ItemChange change, const ItemChangeData& data)
{
    // Whoever polishes an item anew while it is polished gets no new frame for it.
    if (change == ItemSceneChange && data.window)
        connect(data.window, &QQuickWindow::afterAnimating, this, [this] {
            if (std::exchange(m_again, false) || m_running)
                polish();
        });
    QQuickItem::itemChange(change, data);
}
