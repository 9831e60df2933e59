#pragma once

#include "app/EditorStudio.h"
#include "app/StudioExit.h"

#include <QtQml/qqml.h>

// What the studio hands to its views, under the names that it has in C++. None of it is made in QML.

struct EditorStudioType {
    Q_GADGET
    QML_FOREIGN(EditorStudio)
    QML_NAMED_ELEMENT(EditorStudio)
    QML_UNCREATABLE("")
};

struct LocalAccountsType {
    Q_GADGET
    QML_FOREIGN(LocalAccounts)
    QML_NAMED_ELEMENT(LocalAccounts)
    QML_UNCREATABLE("")
};

struct AccountPreferencesType {
    Q_GADGET
    QML_FOREIGN(AccountPreferences)
    QML_NAMED_ELEMENT(AccountPreferences)
    QML_UNCREATABLE("")
};

struct DashboardStateType {
    Q_GADGET
    QML_FOREIGN(DashboardState)
    QML_NAMED_ELEMENT(DashboardState)
    QML_UNCREATABLE("")
};

struct ProjectSessionType {
    Q_GADGET
    QML_FOREIGN(ProjectSession)
    QML_NAMED_ELEMENT(ProjectSession)
    QML_UNCREATABLE("")
};

struct StudioExitType {
    Q_GADGET
    QML_FOREIGN(StudioExit)
    QML_NAMED_ELEMENT(StudioExit)
    QML_UNCREATABLE("")
};
