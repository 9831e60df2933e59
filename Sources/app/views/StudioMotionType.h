/*
 * Registers StudioMotion with QML from outside, so that type needs no QML macros itself.
 */
#pragma once

#include "app/StudioMotion.h"

#include <QtQml/qqml.h>

/// `StudioMotion` in QML.
struct StudioMotionType {
    Q_GADGET
    QML_FOREIGN(StudioMotion)
    QML_NAMED_ELEMENT(StudioMotion)
    QML_SINGLETON
};
