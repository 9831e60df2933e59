#pragma once

#include <QBasicTimer>
#include <QObject>
#include <QQmlIncubationController>

/// Makes what views load in the background in pieces so short that no picture is late. Qt's own pieces take 10 ms where
/// it draws without a graphics card, and leave too little of a picture's time for all else.
class Incubation : public QObject, public QQmlIncubationController
{
public:
    using QObject::QObject;

protected:
    void incubatingObjectCountChanged(int count) override
    {
        if (count == 0)
            m_next.stop();
        else if (!m_next.isActive())
            m_next.start(0, this);
    }
    void timerEvent(QTimerEvent*) override { incubateFor(piece); }

private:
    static constexpr int piece = 4; // ms

    QBasicTimer m_next;
};
