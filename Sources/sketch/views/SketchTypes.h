#pragma once

#include "sketch/SketchWorkspace.h"

#include <QtQml/qqml.h>

// What a sketch page hands to its views, under the names that it has in C++. None of it is made in QML.

struct SketchWorkspaceType {
    Q_GADGET
    QML_FOREIGN(SketchWorkspace)
    QML_NAMED_ELEMENT(SketchWorkspace)
    QML_UNCREATABLE("")
};

struct FormulaSessionType {
    Q_GADGET
    QML_FOREIGN(FormulaSession)
    QML_NAMED_ELEMENT(FormulaSession)
    QML_UNCREATABLE("")
};
