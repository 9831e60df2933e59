/*
 * Holds the rules of a roster and the changes to its groups. The changing methods work in memory
 * and don't check names; `DashboardRoster::valid` judges the whole afterwards, from the version
 * down to each mark. Members and projects are tied together by ids alone, so a method that takes
 * something out must also clear what refers to it.
 */
#include "groups/DashboardRoster.h"

#include <unicode/uchar.h>

using Group = DashboardRoster::Group;
using Member = DashboardRoster::Member;
using Assignment = DashboardRoster::Assignment;

namespace {

/// Whether all of them differ in what `key` gives.
template <class Items, class Key>
bool allDiffer(const Items& items, Key key)
{
    // `items.first()` stands inside `decltype` and is never run, so an empty list is fine and
    // counts as all different.
    QSet<std::decay_t<decltype(key(items.first()))>> keys;
    for (const auto& item : items)
        keys.insert(key(item));
    return keys.size() == items.size();
}

/// Whether these names may stand in one list.
template <class Items, class Text>
bool namesFit(const Items& items, Text text)
{
    // Each name must be valid by itself, and no two may share a key: "Team" and "team" can't stand
    // together, since keys are lower case.
    return std::all_of(items.begin(), items.end(),
                       [&](const auto& item) { return DashboardRoster::Name::valid(text(item)); })
           && allDiffer(items, [&](const auto& item) { return DashboardRoster::Name::key(text(item)); });
}

bool isValid(const Group& group)
{
    QSet<QUuid> members;
    for (const Member& member : group.members)
        members.insert(member.id);
    // `contains` with a set asks for a subset: one mark by somebody who isn't a member makes the
    // group invalid, while an assignment without marks passes. Aliases need to differ only within
    // their group.
    return members.size() == group.members.size() && namesFit(group.members, std::mem_fn(&Member::alias))
           && allDiffer(group.assignments, std::mem_fn(&Assignment::projectID))
           && std::all_of(group.assignments.begin(), group.assignments.end(),
                          [&](const Assignment& assignment) { return members.contains(assignment.completed); });
}

auto isMember(const QUuid& id)
{
    return [id](const Member& member) { return member.id == id; };
}

auto isFor(const QUuid& project)
{
    return [project](const Assignment& assignment) { return assignment.projectID == project; };
}

} // namespace

const records::Description<Member>& Member::description()
{
    static const records::Description<Member> fields{
        records::field<&Member::id>("id"),
        records::field<&Member::alias>("alias"),
    };
    return fields;
}

const records::Description<Assignment>& Assignment::description()
{
    static const records::Description<Assignment> fields{
        records::field<&Assignment::projectID>("projectID"),
        records::field<&Assignment::completed>("completed"),
    };
    return fields;
}

const records::Description<Group>& Group::description()
{
    static const records::Description<Group> fields{
        records::field<&Group::id>("id"),
        records::field<&Group::name>("name"),
        records::field<&Group::members>("members"),
        records::field<&Group::assignments>("assignments"),
    };
    return fields;
}

const records::Description<DashboardRoster>& DashboardRoster::description()
{
    static const records::Description<DashboardRoster> fields{
        records::version<&DashboardRoster::version>("version"),
        records::field<&DashboardRoster::profile>("profile"),
        records::field<&DashboardRoster::groups>("groups"),
    };
    return fields;
}

/// What nobody can see, or what breaks a line, would make two names look the same.
bool DashboardRoster::Name::valid(const QString& text)
{
    // Whole code points, not UTF-16 units: a character beyond U+FFFF would otherwise be looked up
    // as two surrogates, neither of which has its properties.
    const QList<uint> characters = text.toUcs4();
    const bool seen = std::none_of(characters.begin(), characters.end(), [](uint character) {
        return character == 0x2028 || character == 0x2029
               || u_hasBinaryProperty(UChar32(character), UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
    });
    // Spaces at the ends are refused, not removed, so whoever takes in a name has to trim it
    // first.
    return !text.isEmpty() && characterCount(text) <= limit && text == trimmed(text) && seen && !hasInvisible(text);
}

void Group::setAlias(const QString& alias, const std::optional<QUuid>& member)
{
    if (!member) {
        members.append({newID(), alias});
        return;
    }
    const auto found = std::find_if(members.begin(), members.end(), isMember(*member));
    if (found != members.end())
        found->alias = alias;
}

// The marks go with the member. One left behind would fail the subset test in `isValid` and make
// the whole roster invalid.
void Group::removeMember(const QUuid& member)
{
    members.removeIf(isMember(member));
    for (Assignment& assignment : assignments)
        assignment.completed.remove(member);
}

void Group::assign(const QUuid& project)
{
    // Assigning a project again keeps its place and its marks. A second entry would break the rule
    // that project ids differ.
    if (std::none_of(assignments.begin(), assignments.end(), isFor(project)))
        assignments.prepend({project, {}});
}

void Group::unassign(const QUuid& project) { assignments.removeIf(isFor(project)); }

void Group::toggle(const QUuid& member, const QUuid& project)
{
    const auto assignment = std::find_if(assignments.begin(), assignments.end(), isFor(project));
    // Without the check of the member, a stale id could leave a mark that belongs to nobody.
    if (assignment == assignments.end() || std::none_of(members.begin(), members.end(), isMember(member)))
        return;
    // `remove` tells whether there was a mark, so one is set only where none was taken back.
    if (!assignment->completed.remove(member))
        assignment->completed.insert(member);
}

qsizetype Group::completionCount() const
{
    // Counts pairs of member and assignment, the unit of `totalCount`: of two assignments, one
    // done by three members and one by a single member, the count is 4.
    return std::accumulate(
        assignments.begin(), assignments.end(), qsizetype(0),
        [](qsizetype sum, const Assignment& assignment) { return sum + assignment.completed.size(); });
}

QList<DashboardRoster::Standing> Group::standings(DashboardKind kind) const
{
    QList<Standing> standings;
    for (const Member& member : members)
        standings.append({member, std::count_if(assignments.begin(), assignments.end(), [&](const Assignment& each) {
                              return each.completed.contains(member.id);
                          })});
    // Equal members keep the order in which they were added. Counts of 2, 0 and 2 give the first,
    // third and second member in a club, elsewhere the second, first and third.
    std::stable_sort(standings.begin(), standings.end(), [kind](const Standing& a, const Standing& b) {
        return kind == DashboardKind::club ? a.completed > b.completed : a.completed < b.completed;
    });
    return standings;
}

void DashboardRoster::upsert(const Group& group)
{
    // `group` must not refer to an element of `groups`, because the old version is gone before the
    // new one is put in.
    remove(group.id);
    groups.prepend(group);
}

void DashboardRoster::remove(const QUuid& group)
{
    groups.removeIf([&](const Group& each) { return each.id == group; });
}

bool DashboardRoster::valid(DashboardKind kind) const
{
    // Only the newest version passes, and only under the kind it was stored for. A roster without
    // groups is valid.
    return version == newest && profile == records::textOf(kind) && allDiffer(groups, std::mem_fn(&Group::id))
           && namesFit(groups, std::mem_fn(&Group::name)) && std::all_of(groups.begin(), groups.end(), isValid);
}
