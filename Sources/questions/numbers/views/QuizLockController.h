#pragma once

#include <QList>
#include <QObject>
#include <QtQml/qqml.h>

#include <cmath>

/// A lock with a wheel for each digit of its code.
class QuizLockController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString code READ code WRITE setCode NOTIFY changed) ///< another one sets all wheels to 0
    Q_PROPERTY(QList<int> wheels READ wheels NOTIFY changed)
    Q_PROPERTY(bool tested READ tested NOTIFY changed) ///< as the wheels stand now
    Q_PROPERTY(bool open READ isOpen NOTIFY changed)

public:
    using QObject::QObject;

    const QString& code() const { return m_code; }
    void setCode(const QString& code)
    {
        m_code = code;
        set(QList<int>(code.size()));
    }
    const QList<int>& wheels() const { return m_wheels; }
    bool tested() const { return m_tested; }
    bool isOpen() const
    {
        QString digits;
        for (const int wheel : m_wheels)
            digits += QString::number(wheel);
        return m_tested && digits == m_code;
    }

    /// The digit of a wheel after so many steps: after 9 comes 0.
    Q_INVOKABLE int turned(int wheel, int steps) const { return (m_wheels.value(wheel) + steps % 10 + 10) % 10; }
    Q_INVOKABLE void turn(int wheel, int steps)
    {
        QList<int> wheels = m_wheels;
        wheels[wheel] = turned(wheel, steps);
        if (steps != 0)
            set(wheels);
    }
    /// By how many steps a hand turns a wheel that it moves this far down.
    Q_INVOKABLE static int steps(double way) { return int(std::lround(-way / 39)); }
    Q_INVOKABLE void test()
    {
        m_tested = true;
        emit changed();
    }

signals:
    void changed();

private:
    void set(const QList<int>& wheels)
    {
        m_wheels = wheels;
        m_tested = false;
        emit changed();
    }

    QString m_code;
    QList<int> m_wheels;
    bool m_tested = false;
};
