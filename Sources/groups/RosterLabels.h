#pragma once

#include "dashboard/DashboardKind.h"
#include "platform/ThemeColor.h"

#include <QObject>

/// How the groups of a kind of dashboard are spoken of, and their colour.
struct RosterLabels {
    Q_GADGET
    Q_PROPERTY(QString group MEMBER group CONSTANT)
    Q_PROPERTY(QString groups MEMBER groups CONSTANT)
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(QString people MEMBER people CONSTANT)
    Q_PROPERTY(int tint READ tintIndex CONSTANT) ///< of VelariTheme.inks
    Q_PROPERTY(QString prompt MEMBER prompt CONSTANT)
    Q_PROPERTY(QString list MEMBER list CONSTANT)
    Q_PROPERTY(bool countsOpen MEMBER countsOpen CONSTANT)
    Q_PROPERTY(QString tasks MEMBER tasks CONSTANT)
    Q_PROPERTY(QString tasksSymbol MEMBER tasksSymbol CONSTANT)
    Q_PROPERTY(QString tasksPrompt MEMBER tasksPrompt CONSTANT)

public:
    explicit RosterLabels(DashboardKind kind = DashboardKind::personal);

    QString group;  ///< one of them
    QString groups; ///< all of them
    QString symbol; ///< of the kind of dashboard
    QString people; ///< the members of a group
    ThemeColor tint;
    QString prompt;          ///< invites to make the first group
    QString list;            ///< leads to the members of a group
    bool countsOpen = false; ///< what is left to do matters, not what is done
    QString tasks;           ///< the projects that a group works on
    QString tasksSymbol;     ///< for them
    QString tasksPrompt;     ///< invites to assign the first project

private:
    int tintIndex() const { return int(tint); }
};
