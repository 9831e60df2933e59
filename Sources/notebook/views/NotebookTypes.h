#pragma once

#include "notebook/NotebookWorkspace.h"

#include <QtQml/qqml.h>

// What the notebook hands to its views, under the names that it has in C++. None of it is made in QML.

struct NotebookWorkspaceType {
    Q_GADGET
    QML_FOREIGN(NotebookWorkspace)
    QML_NAMED_ELEMENT(NotebookWorkspace)
    QML_UNCREATABLE("")
};
