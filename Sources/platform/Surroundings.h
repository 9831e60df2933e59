#pragma once

#include <QDateTime>
#include <QFuture>
#include <QObject>

/// All that the studio takes from the world around it beside files and the network: what the desktop's user asked
/// for, time and chance, and the ways to reach that user without the screen. There is one; it is handed to whoever
/// needs it, and tests hand in another.
class Surroundings : public QObject
{
    Q_OBJECT
    Q_PROPERTY(bool reducedMotion READ reducedMotion WRITE setReducedMotion NOTIFY reducedMotionChanged)
    Q_PROPERTY(bool reducedTransparency READ reducedTransparency WRITE setReducedTransparency NOTIFY
                   reducedTransparencyChanged)
    Q_PROPERTY(bool increasedContrast READ increasedContrast WRITE setIncreasedContrast NOTIFY increasedContrastChanged)
    Q_PROPERTY(bool screenReader READ screenReader WRITE setScreenReader NOTIFY screenReaderChanged)
    Q_PROPERTY(bool windowActive READ windowActive WRITE setWindowActive NOTIFY windowActiveChanged)
    Q_PROPERTY(bool lowPower READ lowPower WRITE setLowPower NOTIFY lowPowerChanged)
    Q_PROPERTY(double textScale READ textScale WRITE setTextScale NOTIFY textScaleChanged)
    Q_PROPERTY(bool accessibilityText READ accessibilityText NOTIFY textScaleChanged)

public:
    using QObject::QObject;

    bool reducedMotion() const { return m_reducedMotion; }
    bool reducedTransparency() const { return m_reducedTransparency; }
    bool increasedContrast() const { return m_increasedContrast; }
    bool screenReader() const { return m_screenReader; }
    bool windowActive() const { return m_windowActive; }
    /// Whether the computer saves energy.
    bool lowPower() const { return m_lowPower; }
    double textScale() const { return m_textScale; }
    /// Text so large that views lay themselves out as in a narrow window.
    bool accessibilityText() const { return m_textScale >= 1.5; }

    void setReducedMotion(bool value) { set(m_reducedMotion, value, &Surroundings::reducedMotionChanged); }
    void setReducedTransparency(bool value)
    {
        set(m_reducedTransparency, value, &Surroundings::reducedTransparencyChanged);
    }
    void setIncreasedContrast(bool value) { set(m_increasedContrast, value, &Surroundings::increasedContrastChanged); }
    void setScreenReader(bool value) { set(m_screenReader, value, &Surroundings::screenReaderChanged); }
    void setWindowActive(bool value) { set(m_windowActive, value, &Surroundings::windowActiveChanged); }
    void setLowPower(bool value) { set(m_lowPower, value, &Surroundings::lowPowerChanged); }
    void setTextScale(double value) { set(m_textScale, value, &Surroundings::textScaleChanged); }

    /// Seconds of a clock that never jumps: for animations and waits.
    Q_INVOKABLE virtual double uptime() const;
    /// The time of day, for what is dated.
    virtual QDateTime now() const;
    virtual quint64 random();
    /// Is finished after so many seconds of `uptime`.
    virtual QFuture<void> after(double seconds);
    virtual int processors() const;

    /// Has a screen reader say a text that is not on the screen. An empty one is nothing to say.
    Q_INVOKABLE void announce(const QString& text)
    {
        if (!text.isEmpty())
            emit announced(text);
    }
    /// A light tap to the hand, for devices that can give one.
    Q_INVOKABLE void tap() { ++m_taps; }
    int taps() const { return m_taps; }

signals:
    void announced(const QString& text);
    void reducedMotionChanged();
    void reducedTransparencyChanged();
    void increasedContrastChanged();
    void screenReaderChanged();
    void windowActiveChanged();
    void lowPowerChanged();
    void textScaleChanged();

private:
    template <class Value>
    void set(Value& member, Value value, void (Surroundings::*changed)())
    {
        if (member == value)
            return;
        member = value;
        (this->*changed)();
    }

    bool m_reducedMotion = false;
    bool m_reducedTransparency = false;
    bool m_increasedContrast = false;
    bool m_screenReader = false;
    bool m_windowActive = true;
    bool m_lowPower = false;
    double m_textScale = 1;
    int m_taps = 0;
};
