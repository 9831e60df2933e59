#pragma once

#include "questions/calculator/QuizDial.h"
#include "questions/calculator/QuizDialAudio.h"

#include <QObject>
#include <QtQml/qqml.h>

/// A safe that is opened by ear.
class QuizSafeController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString code READ code WRITE setCode NOTIFY changed) ///< another one locks it again
    Q_PROPERTY(bool sound READ sound WRITE setSound NOTIFY soundChanged)
    Q_PROPERTY(int size READ size NOTIFY changed)         ///< digits of the code
    Q_PROPERTY(int progress READ progress NOTIFY changed) ///< so many are confirmed
    Q_PROPERTY(int position READ position NOTIFY changed) ///< -1 while the dial rests
    Q_PROPERTY(bool open READ isOpen NOTIFY changed)
    Q_PROPERTY(bool matched READ matched NOTIFY changed) ///< the dial is on the right digit

public:
    using QObject::QObject;

    const QString& code() const { return m_code; }
    void setCode(const QString& code);
    bool sound() const { return m_sound; }
    void setSound(bool sound);
    int size() const { return int(m_dial.size()); }
    int progress() const { return int(m_dial.progress()); }
    int position() const { return m_dial.position().value_or(-1); }
    bool isOpen() const { return m_dial.isOpen(); }
    bool matched() const { return m_dial.matches(); }

    /// To the digit at a point of the dial's face, if there is one.
    Q_INVOKABLE void turnTo(double x, double y, double radius);
    Q_INVOKABLE void step(int by);
    Q_INVOKABLE void confirm();
    Q_INVOKABLE void restart() { setCode(m_code); }

signals:
    void changed();
    void soundChanged();

private:
    void turned(bool moved);

    QString m_code;
    QuizDial m_dial;
    bool m_sound = false;
    QuizDialAudio m_audio;
};
