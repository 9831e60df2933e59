#pragma once

#include <QObject>

#include <memory>

class QWindow;
class Surroundings;

/// Hands what the surroundings announce to the desktop's screen reader. Qt 6.4 has no event for that, but a screen
/// reader speaks a notification that shows up in a window, even one that nobody can see.
class Announcer : public QObject
{
    Q_OBJECT

public:
    Announcer(Surroundings& surroundings, QWindow& window);
    ~Announcer() override;

protected:
    void customEvent(QEvent* event) override;

private:
    class Voice;

    std::unique_ptr<Voice> m_voice;
};
