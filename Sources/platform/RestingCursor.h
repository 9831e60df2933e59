#pragma once

#include <QBasicTimer>
#include <QObject>

#include <chrono>

/// Lets the cursor in a text stand still once nobody has typed or clicked for a while. Each time it blinks, the studio
/// wakes up and draws, all night long if somebody leaves a question open.
class RestingCursor : public QObject
{
public:
    explicit RestingCursor(std::chrono::milliseconds patience = std::chrono::seconds(10));

protected:
    bool eventFilter(QObject* receiver, QEvent* event) override;
    void timerEvent(QTimerEvent* event) override;

private:
    const std::chrono::milliseconds m_patience;
    int m_blinking = 0; ///< as the desktop wants it, while it rests
    QBasicTimer m_untilRest;
};
