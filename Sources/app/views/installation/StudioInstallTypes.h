#pragma once

#include "app/installation/StudioInstallCommands.h"
#include "app/installation/StudioUpdates.h"

#include <QtQml/qqml.h>

// What the views of this folder are given, under the names that it has in C++.

struct StudioInstallCommandsType {
    Q_GADGET
    QML_FOREIGN(StudioInstallCommands)
    QML_NAMED_ELEMENT(StudioInstallCommands)
    QML_UNCREATABLE("")
};

struct StudioUpdatesType {
    Q_GADGET
    QML_FOREIGN(StudioUpdates)
    QML_NAMED_ELEMENT(StudioUpdates)
    QML_UNCREATABLE("")
};
