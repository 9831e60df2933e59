#pragma once

#include "groups/DashboardRoster.h"
#include "groups/RosterProjects.h"

// How far a group has come, in few words.

struct RosterFigure {
    QString value;
    QString caption; ///< what the value counts
};

/// What matters most about the projects that a group works on: in a school those that are left to do, in a club the
/// questions that it will play, elsewhere how much is done. The group has at least one.
RosterFigure figure(const DashboardRoster::Group& group, DashboardKind kind, const RosterProjects& projects);

/// How many have done what the group works on; nothing without assignments.
QString summary(const DashboardRoster::Group& group, DashboardKind kind);

/// "1 Person", "12 Lernende"
QString sizeText(const DashboardRoster::Group& group, DashboardKind kind);

/// What there is to assign: "3 Projekte verfügbar  ·  41 Fragen"
QString material(const QList<DashboardProject>& projects);
