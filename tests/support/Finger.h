#pragma once

#include <QQuickItem>
#include <QQuickWindow>
#include <QTest>

/// A touch screen, and the fingers of a person on it.
class Finger
{
public:
    explicit Finger(QQuickWindow& window) : m_window(window) {}

    void press(QPoint place, int finger = 0) { event().press(finger, place, &m_window); }
    void move(QPoint place, int finger = 0) { event().move(finger, place, &m_window); }
    void release(QPoint place, int finger = 0) { event().release(finger, place, &m_window); }
    void tap(QPoint place)
    {
        press(place);
        release(place);
    }
    /// In small steps, as a hand moves.
    void drag(QPoint from, QPoint to)
    {
        press(from);
        for (int i = 1; i <= 8; ++i) {
            move(from + (to - from) * i / 8);
            QTest::qWait(4); // Qt brings movements together until the next picture
        }
        release(to);
    }
    /// Two fingers, each from a place to another. The first comes earlier, and has gone some way by then.
    void pinch(std::pair<QPoint, QPoint> from, std::pair<QPoint, QPoint> to, QPoint way = {2, 1})
    {
        press(from.first);
        from.first += way;
        move(from.first);
        QTest::qWait(20);
        event().move(0, from.first, &m_window).press(1, from.second, &m_window);
        for (int i = 1; i <= 8; ++i) {
            event()
                .move(0, from.first + (to.first - from.first) * i / 8, &m_window)
                .move(1, from.second + (to.second - from.second) * i / 8, &m_window);
            QTest::qWait(4);
        }
        event().release(0, to.first, &m_window).release(1, to.second, &m_window);
    }

private:
    QTest::QTouchEventSequence event() { return QTest::touchEvent(&m_window, &screen()); }
    static QPointingDevice& screen()
    {
        static QPointingDevice& device = *QTest::createTouchDevice();
        return device;
    }

    QQuickWindow& m_window;
};
