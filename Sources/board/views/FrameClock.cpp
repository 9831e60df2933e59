#include "board/views/FrameClock.h"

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
    m_again = false;
    m_ticking = true;
    emit ticked();
    m_ticking = false;
    // Whoever polishes an item anew while it is polished gets no new frame for it.
    if (m_again || m_running)
        QMetaObject::invokeMethod(this, &FrameClock::polish, Qt::QueuedConnection);
}
