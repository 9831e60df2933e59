#pragma once

#include "platform/Surroundings.h"

#include <QtQml/qqml.h>

class QJSEngine;
class QQmlEngine;

/// `Surroundings` in QML: the object that installVelariUI was given.
struct SurroundingsType {
    Q_GADGET
    QML_FOREIGN(Surroundings)
    QML_NAMED_ELEMENT(Surroundings)
    QML_SINGLETON

public:
    static Surroundings* create(QQmlEngine* engine, QJSEngine*);
};
