#pragma once

#include "platform/Numbers.h"

#include <QObject>
#include <QtQml/qqml.h>

/// Numbers in QML as a German reader expects them: `Numbers.text(value, 2)`
class NumbersType : public QObject
{
    Q_OBJECT
    QML_NAMED_ELEMENT(Numbers)
    QML_SINGLETON

public:
    using QObject::QObject;

    Q_INVOKABLE static QString text(double value, int decimals) { return numberText(value, decimals); }
    Q_INVOKABLE static QString count(double value) { return countText(qint64(value)); }
};
