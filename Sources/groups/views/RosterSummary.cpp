/*
 * Condenses the selected group of a RosterController into a few values for widgets. Nothing is
 * cached: the getters work on a fresh copy of the group, and the controller's changed is passed on
 * so that they are read again.
 */
#include "groups/views/RosterSummary.h"

void RosterSummary::setRoster(RosterController* roster)
{
    if (!m_roster.change(roster, this))
        return;
    if (roster)
        connect(roster, &RosterController::changed, this, &RosterSummary::changed);
    emit changed();
}

DashboardRoster::Group RosterSummary::group() const
{
    const auto* selected = m_roster ? m_roster->selectedGroup() : nullptr;
    return selected ? *selected : DashboardRoster::Group();
}

RosterFigure RosterSummary::figure() const
{
    // The free function needs at least one assignment. Without a roster the group is empty and
    // assigned() is 0, so m_roster isn't dereferenced.
    return assigned() > 0 ? ::figure(group(), m_roster->kind(), m_roster->projects()) : RosterFigure();
}

QList<RosterProjectEntry> RosterSummary::projects() const
{
    QList<RosterProjectEntry> entries;
    // Of five assignments the first three are taken, of two both.
    for (const auto& assignment : group().assignments.mid(0, shown)) {
        RosterProjectEntry entry(assignment.projectID, m_roster->projects());
        entry.completed = int(assignment.completed.size());
        entries.append(entry);
    }
    return entries;
}

QString RosterSummary::standing() const { return m_roster ? summary(group(), m_roster->kind()) : QString(); }

QList<RosterMemberEntry> RosterSummary::members() const
{
    QList<RosterMemberEntry> entries;
    if (m_roster)
        for (const auto& standing : group().standings(m_roster->kind()).mid(0, shown))
            entries.append({standing.member.id, standing.member.alias, false, int(standing.completed)});
    return entries;
}

QString RosterSummary::material() const { return m_roster ? ::material(m_roster->projects().all()) : QString(); }
