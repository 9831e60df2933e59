/*
 * Turns a group's assignments and marks into short German texts: a figure with its caption, a
 * summary, a size and the material at hand. The kind of dashboard decides what is counted. The
 * functions keep no state and take the counts from the group itself; only a club's figure also
 * looks up the projects.
 */
#include "groups/RosterOverview.h"

#include "groups/RosterLabels.h"
#include "platform/Numbers.h"

using namespace Qt::StringLiterals;
using Assignment = DashboardRoster::Assignment;

namespace {

// The type of the start value is the type of the sum, so `qint64(0)` keeps it at 64 bits.
qint64 questionsIn(const QList<DashboardProject>& projects)
{
    return std::accumulate(projects.begin(), projects.end(), qint64(0),
                           [](qint64 sum, const DashboardProject& project) { return sum + project.questions; });
}

/// Those that a group works on; fewer than its assignments if some are gone.
QList<DashboardProject> assignedTo(const DashboardRoster::Group& group, const RosterProjects& projects)
{
    QList<DashboardProject> found;
    for (const Assignment& assignment : group.assignments)
        if (const DashboardProject* project = projects.find(assignment.projectID))
            found.append(*project);
    return found;
}

} // namespace

RosterFigure figure(const DashboardRoster::Group& group, DashboardKind kind, const RosterProjects& projects)
{
    const qsizetype assigned = group.assignments.size(), total = group.totalCount(), done = group.completionCount();
    // Questions are shown only if every assigned project is found, as a sum over some of them
    // would be too small. With three assigned and one gone, a club gets the number of projects, 3,
    // instead.
    if (kind == DashboardKind::club)
        if (const auto known = assignedTo(group, projects); known.size() == assigned) {
            const qint64 questions = questionsIn(known);
            const QString place = assigned == 1 ? u" in einem Projekt"_s : u" in %1 Projekten"_s.arg(assigned);
            return {countText(questions), (questions == 1 ? u"Frage"_s : u"Fragen"_s) + place};
        }
    // A total of 0 means no members or no assignments; leaving here also keeps the division below
    // from dividing by zero.
    if (total == 0 || kind == DashboardKind::club)
        return {countText(assigned), assigned == 1 ? u"Projekt zugewiesen"_s : u"Projekte zugewiesen"_s};
    // Three members with two assignments make a total of 6; with 4 marks, 2 of 6 are open.
    if (kind == DashboardKind::school)
        return {countText(total - done), u"von %1 offen"_s.arg(total)};
    // The same 4 of 6 give about 66.7 before `numberText` formats it. The no-break space keeps the
    // number and its sign on one line.
    return {numberText(100. * double(done) / double(total), 0) + u"\u00A0%"_s, u"Abschlussquote"_s};
}

QString summary(const DashboardRoster::Group& group, DashboardKind kind)
{
    const qsizetype assigned = group.assignments.size();
    // Without this, `having(0)` would count every member of a team as fully trained.
    if (assigned == 0)
        return {};
    const auto standings = group.standings(kind);
    const auto having = [&](qsizetype least) {
        return std::count_if(standings.begin(), standings.end(),
                             [least](const DashboardRoster::Standing& each) { return each.completed >= least; });
    };
    // With three assignments and members who have done 3, 1 and 0, a club counts 2 members, for
    // one mark is enough, and a business counts 1 of 3, for it takes them all.
    switch (kind) {
    case DashboardKind::club: return u"%1 mit mindestens einer Runde"_s.arg(having(1));
    case DashboardKind::business:
        return u"%1 von %2 vollständig geschult"_s.arg(having(assigned)).arg(standings.size());
    case DashboardKind::personal:
    case DashboardKind::school: break;
    }
    return u"Erledigte Aufgaben"_s;
}

QString sizeText(const DashboardRoster::Group& group, DashboardKind kind)
{
    const qsizetype size = group.members.size();
    // One person is worded the same for all kinds; other sizes, 0 included, take the plural from
    // the labels.
    return size == 1 ? u"1 Person"_s : u"%1 %2"_s.arg(size).arg(RosterLabels(kind).people);
}

QString material(const QList<DashboardProject>& projects)
{
    const qint64 questions = questionsIn(projects);
    return (projects.size() == 1 ? u"1 Projekt"_s : u"%1 Projekte"_s.arg(projects.size())) + u" verfügbar  ·  "_s
           + (questions == 1 ? u"1 Frage"_s : u"%1 Fragen"_s.arg(questions));
}
