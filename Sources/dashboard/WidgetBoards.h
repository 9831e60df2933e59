#pragma once

#include "dashboard/DashboardStudy.h"
#include "platform/Preferences.h"

/// Where an account's preferences keep the boards of widgets that its user has arranged. There is one for each study;
/// those of users who hide some of the tools have longer keys.
struct WidgetBoards {
    /// The study's name in keys: "personal.own".
    static QString scope(DashboardStudy study)
    {
        return study == DashboardStudy::journey ? QStringLiteral("personal.journey") : QStringLiteral("personal.own");
    }
    static QString beginning() { return QStringLiteral("dashboard.widgets.v2."); } ///< of all their keys
    static QString key(DashboardStudy study) { return beginning() + scope(study); }

    static bool areStored(const Preferences& preferences)
    {
        for (const DashboardStudy study : studies(DashboardKind::personal))
            if (preferences.contains(key(study)) || preferences.containsBelow(key(study) + u'.'))
                return true;
        return false;
    }
};
