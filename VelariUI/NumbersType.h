#pragma once

#include "platform/Numbers.h"

#include <QObject>
#include <QtQml/qqml.h>

#include <cmath>

/// Numbers in QML as a German reader expects them: `Numbers.text(value, 2)`
class NumbersType : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(Numbers)
    QML_SINGLETON

public:
    using QObject::QObject;

    Q_INVOKABLE static QString text(double value, int decimals) { return numberText(value, decimals); }
    /// With all digits that can be relied on, and none that only tell how computers calculate.
    Q_INVOKABLE static QString precise(double value)
    {
        const int whole = value == 0 ? 1 : int(std::floor(std::log10(std::abs(value)))) + 1;
        return numberText(value, std::max(15 - whole, 0));
    }
    Q_INVOKABLE static QString count(double value) { return countText(qint64(value)); }
};
