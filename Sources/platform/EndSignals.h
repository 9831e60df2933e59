#pragma once

#include <QObject>
#include <QSocketNotifier>

/// What the system sends to end a program: at the end of the session, from a terminal, or by `kill`. Left alone they
/// end it at once, and with it all that is unsaved. There is one of these at a time.
class EndSignals : public QObject
{
    Q_OBJECT

public:
    EndSignals();
    ~EndSignals() override;

signals:
    void received();

private:
    void take();

    QSocketNotifier m_arrived;
};
