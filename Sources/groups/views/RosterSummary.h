#pragma once

#include "groups/RosterOverview.h"
#include "groups/views/RosterController.h"
#include "platform/Followed.h"

/// What the widgets of a dashboard tell about its selected group.
class RosterSummary : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RosterController* roster READ roster WRITE setRoster NOTIFY changed)
    Q_PROPERTY(QString value READ value NOTIFY changed)     ///< what matters most about its projects
    Q_PROPERTY(QString caption READ caption NOTIFY changed) ///< what the value counts
    Q_PROPERTY(QList<RosterProjectEntry> projects READ projects NOTIFY changed) ///< the latest three
    Q_PROPERTY(int assigned READ assigned NOTIFY changed)                       ///< how many there are
    Q_PROPERTY(QString standing READ standing NOTIFY changed) ///< how many members have done their projects
    Q_PROPERTY(QList<RosterMemberEntry> members READ members NOTIFY changed) ///< the first three by their standing
    Q_PROPERTY(QString material READ material NOTIFY changed)                ///< what there is to assign

public:
    using QObject::QObject;

    RosterController* roster() const { return m_roster; }
    void setRoster(RosterController* roster);

    QString value() const { return figure().value; }
    QString caption() const { return figure().caption; }
    QList<RosterProjectEntry> projects() const;
    int assigned() const { return int(group().assignments.size()); }
    QString standing() const;
    QList<RosterMemberEntry> members() const;
    QString material() const;

signals:
    void changed();

private:
    static constexpr qsizetype shown = 3;

    /// An empty one when there is none.
    DashboardRoster::Group group() const;
    RosterFigure figure() const;

    Followed<RosterController> m_roster;
};
