#pragma once

#include <QBasicTimer>
#include <QObject>
#include <QQmlIncubationController>

/// Makes what views load in the background in pieces so short that no picture is late. Qt's own pieces take 10 ms where
/// it draws without a graphics card, and leave too little of a picture's time for all else. The picture that shows why
/// something is loaded comes first, and between the pieces there is time for others.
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
            m_next.start(firstPicture, this);
    }
    void timerEvent(QTimerEvent*) override
    {
        m_next.start(piece + 1, this);
        incubateFor(piece);
    }

private:
    static constexpr int piece = 3;        // ms
    static constexpr int firstPicture = 6; // Qt begins a picture 5 ms after something has changed

    QBasicTimer m_next;
};
