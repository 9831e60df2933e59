#pragma once

#include "dashboard/DashboardState.h"
#include "entry/FirstRoute.h"
#include "notebook/StudyDeskStart.h"

#include <QPointer>

/// The desk that a first visit leads to, or that the dashboard asks for.
struct FirstWorkspace {
    QUuid id = QUuid::createUuid();
    QPointer<DashboardState> owner; ///< it belongs to this dashboard and goes with it
    FirstRoute route = FirstRoute::custom;
    QString customTitle;

    /// What the study desk begins with.
    StudyDeskStart study() const;
};
