#pragma once

#include <QBasicTimer>
#include <QObject>

#include <chrono>

/// Tells when nobody has typed, scrolled or touched the mouse for a while.
class RestingHands : public QObject
{
    Q_OBJECT

public:
    explicit RestingHands(std::chrono::milliseconds patience);

signals:
    void rested();
    void used(); ///< for the first time since they rested

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;
    void timerEvent(QTimerEvent* event) override;

private:
    const std::chrono::milliseconds m_patience;
    QBasicTimer m_untilRest;
};
