/*
 * Holds one QuizCalculator for QML, with properties that read straight from it and keys and typing
 * that are passed on to it.
 */
#pragma once

#include "questions/calculator/QuizCalculator.h"

#include <QObject>
#include <QtQml/qqml.h>

/// A pocket calculator.
class QuizCalculatorController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString expression READ expression WRITE edit NOTIFY changed)
    Q_PROPERTY(QString history READ history NOTIFY changed)
    Q_PROPERTY(bool invalid READ invalid NOTIFY changed)
    Q_PROPERTY(QString result READ result NOTIFY changed) ///< empty while somebody types

public:
    using QObject::QObject;

    QString expression() const { return m_calculator.expression; }
    QString history() const { return m_calculator.history; }
    bool invalid() const { return m_calculator.invalid; }
    QString result() const { return m_calculator.result(); }

    void edit(const QString& text)
    {
        m_calculator.edit(text);
        emit changed();
    }
    Q_INVOKABLE void press(const QString& key)
    {
        m_calculator.press(key);
        emit changed();
    }

signals:
    // Shared by all four properties, since one key can alter several: "=" may set history,
    // expression and result together. It is emitted even if nothing differs.
    void changed();

private:
    QuizCalculator m_calculator;
};
