/*
 * Checks the rules, edits and displayed figures of a roster with its groups, members and project
 * assignments. The helpers build small groups from numbered ids, and the tests change them and
 * compare whole values, sort orders or German captions. Most expected numbers follow from two
 * inputs of groupOf: the count of members and the count of completions for each project. The last
 * test turns to the stored form, which must match byte for byte, and to documents that are
 * damaged.
 */
#include "groups/DashboardRoster.h"
#include "groups/RosterOverview.h"
#include "support/DamagedDocuments.h"

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;

using Group = DashboardRoster::Group;

namespace {

// The number fills the first UUID field, so it reads as the first eight hex digits: id(200) is
// 000000C8-0000-0000-0000-000000000001. The closing 1 keeps id(0) from being the null id.
QUuid id(int number) { return QUuid(uint(number), 0, 0, 0, 0, 0, 0, 0, 0, 0, 1); }

/// A group whose first members are called A, B, C…; each number says how many of them are done with a project.
Group groupOf(int members, const QList<int>& completed = {})
{
    // Group, members and projects take their ids from 1, 100 and 200 upwards, so tests can name
    // id(101) for member B or id(201) for the second project without looking them up.
    Group group{id(1), u"7b"_s, {}, {}};
    for (int i = 0; i < members; ++i)
        group.members.append({id(100 + i), QString(QChar(u'A' + i))});
    // Project i is marked done for the first completed[i] members. No entry may exceed the member
    // count, because the inner loop indexes the members directly: groupOf(4, {4, 1}) makes five
    // completions, four in id(200) and one in id(201).
    for (int i = 0; i < completed.size(); ++i) {
        group.assignments.append({id(200 + i), {}});
        for (int member = 0; member < completed[i]; ++member)
            group.toggle(group.members[member].id, id(200 + i));
    }
    return group;
}

DashboardRoster rosterOf(const QList<Group>& groups) { return {.profile = u"school"_s, .groups = groups}; }

// The number is counted from 200 like the assignments in groupOf, so project(1, …) describes the
// second project assigned there.
DashboardProject project(int number, const QString& title, int questions)
{
    DashboardProject project;
    project.id = id(200 + number);
    project.title = title;
    project.questions = questions;
    return project;
}

// Applies one change to two groups that otherwise keep the rules, so a refusal can only come from
// that change. The first group has members A and B and two projects, the second has neither.
bool fits(const std::function<void(DashboardRoster&)>& change)
{
    DashboardRoster roster = rosterOf({groupOf(2, {1, 2}), {id(2), u"8a"_s, {}, {}}});
    change(roster);
    return roster.valid(DashboardKind::school);
}

} // namespace

TEST(Roster, Names_AreVisibleAndShort)
{
    const auto valid = &DashboardRoster::Name::valid;
    // The limit of 80 counts what a reader sees: each flag is two code points and four UTF-16
    // units, yet 80 of them, 320 units, still pass.
    for (const QString& name : {u"7b"_s, u"Klasse 7b"_s, QString(80, u'x'), u"\U0001F1E9\U0001F1EA"_s.repeated(80)})
        EXPECT_TRUE(valid(name)) << qPrintable(name);
    // Besides the empty and the 81-character name, this covers outer white space, control
    // characters and line separators, and code points that show nothing: zero-width space, Hangul
    // filler, variation selector and joiner. Two names that look alike could otherwise differ.
    for (const QString& name : {u""_s, QString(81, u'x'), u" 7b"_s, u"7b\n"_s, u"7\tb"_s, u"7\u2028b"_s, u"7\u200Bb"_s,
                                u"7\u3164b"_s, u"\u2764\uFE0F"_s, u"\U0001F469\u200D\U0001F3EB"_s})
        EXPECT_FALSE(valid(name)) << qPrintable(name);
    // Keys ignore case and whether an accent is composed, but they don't expand ß, so Straße and
    // Strasse remain two names.
    EXPECT_EQ(DashboardRoster::Name::key(u"Éule"_s), DashboardRoster::Name::key(u"E\u0301ULE"_s));
    EXPECT_NE(DashboardRoster::Name::key(u"Straße"_s), DashboardRoster::Name::key(u"Strasse"_s));
}

TEST(Roster, Rules_AreKeptByEveryValidOne)
{
    EXPECT_TRUE(rosterOf({}).valid(DashboardKind::school));
    EXPECT_FALSE(rosterOf({}).valid(DashboardKind::club));
    // With a null id setAlias adds a member. Aliases need to differ within one group only, so a
    // second A is fine here, while the same call with "a" on the first group is refused below.
    EXPECT_TRUE(fits([](auto& roster) { roster.groups[1].setAlias(u"A"_s, {}); })) << "as in the other group";

    EXPECT_FALSE(fits([](auto& roster) { roster.version = 99; }));
    EXPECT_FALSE(fits([](auto& roster) { roster.groups[1].id = roster.groups[0].id; }));
    // Group names are compared without regard to case, so 7B collides with the 7b of the first
    // group.
    EXPECT_FALSE(fits([](auto& roster) { roster.groups[1].name = u"7B"_s; }));
    EXPECT_FALSE(fits([](auto& roster) { roster.groups[0].setAlias(u"a"_s, {}); }));
    EXPECT_FALSE(fits([](auto& roster) { roster.groups[0].members[1].id = roster.groups[0].members[0].id; }));
    EXPECT_FALSE(fits([](auto& roster) { roster.groups[0].assignments[1].projectID = id(200); }));
    // id(5) belongs to no member, and a completion may only name members of its own group.
    EXPECT_FALSE(fits([](auto& roster) { roster.groups[0].assignments[1].completed.insert(id(5)); }));
}

TEST(Roster, Changes_LeaveNothingBehind_AndIgnoreWhatIsGone)
{
    Group group = groupOf(2, {2, 0});
    const Group before = group;
    // An unknown member, an unknown project, an alias for an unknown id and a project that is
    // already assigned each leave the group as it was.
    group.toggle(id(5), id(200));
    group.toggle(id(100), id(5));
    group.setAlias(u"neu"_s, id(5));
    group.assign(id(201));
    EXPECT_EQ(group, before);

    // A member's completions go with the member: of the two in project 200, one remains.
    group.removeMember(id(100));
    EXPECT_EQ(group.completionCount(), 1);
    // A new project is put in front of the older ones. Three projects for the one member left make
    // a total of 3.
    group.assign(id(300));
    EXPECT_EQ(group.assignments.first().projectID, id(300));
    EXPECT_EQ(group.totalCount(), 3);
    group.unassign(id(200));
    EXPECT_EQ(group.completionCount(), 0);

    // groupOf(0) and groupOf(3) share id(1), so upsert replaces the group instead of adding a
    // second one. It also ends up before 8a, although it stood behind it.
    DashboardRoster roster = rosterOf({{id(2), u"8a"_s, {}, {}}, groupOf(0)});
    roster.upsert(groupOf(3));
    EXPECT_THAT(roster.groups, ElementsAre(groupOf(3), Field(&Group::name, u"8a"_s)));
}

TEST(Roster, Standings_BeginWithTheBestInAClub_ElsewhereWithThoseWhoAreBehind)
{
    // All three finish project 200, then B and C finish two more, which gives A 1, B 3 and C 3.
    // The tie shows that B stays before C in both directions.
    Group group = groupOf(3, {3});
    for (const int project : {300, 301}) {
        group.assign(id(project));
        group.toggle(id(101), id(project));
        group.toggle(id(102), id(project));
    }
    const auto order = [&](DashboardKind kind) {
        QString order;
        for (const auto& standing : group.standings(kind))
            order += standing.member.alias + QString::number(standing.completed);
        return order;
    };
    EXPECT_EQ(order(DashboardKind::club), u"B3C3A1"_s);
    EXPECT_EQ(order(DashboardKind::school), u"A1B3C3"_s);
}

TEST(Roster, Figures_TellWhatMattersToEachKind)
{
    using enum DashboardKind;
    // Two projects share the title Rom, which forces the lookups at the end to tell them apart.
    const RosterProjects projects({project(0, u"Flüsse"_s, 7), project(1, u"Rom"_s, 5), project(2, u"Rom"_s, 1)});
    struct Case {
        Group group;
        DashboardKind kind;
        QString value, caption;
    };
    // School counts what is open: 4 members × 2 projects − 5 completions = 3 of 8. Business shows
    // the share done, 3 of 6. Club adds up the questions of the assigned projects, 7 + 5 = 12,
    // however many members are done. A group without members falls back to the number of assigned
    // projects, and there id(203) counts too, although no project is known for it.
    const QList<Case> cases{
        {groupOf(4, {4, 1}), school, u"3"_s, u"von 8 offen"_s},
        {groupOf(3, {3, 0}), business, u"50\u00A0%"_s, u"Abschlussquote"_s},
        {groupOf(3, {1, 0}), club, u"12"_s, u"Fragen in 2 Projekten"_s},
        {groupOf(0, {0, 0, 0, 0}), club, u"4"_s, u"Projekte zugewiesen"_s}, // one of them is gone
        {groupOf(0, {0}), school, u"1"_s, u"Projekt zugewiesen"_s},
    };
    for (const Case& each : cases) {
        const RosterFigure shown = figure(each.group, each.kind, projects);
        EXPECT_EQ(shown.value, each.value);
        EXPECT_EQ(shown.caption, each.caption);
    }
    // Only A has finished both projects. In the club line below, A and B have each finished at
    // least one, and without assignments there is nothing to sum up.
    EXPECT_EQ(summary(groupOf(4, {1, 1}), business), u"1 von 4 vollständig geschult"_s);
    EXPECT_EQ(summary(groupOf(5, {1, 2}), club), u"2 mit mindestens einer Runde"_s);
    EXPECT_EQ(summary(groupOf(5), club), u""_s);
    EXPECT_EQ(sizeText(groupOf(1), school), u"1 Person"_s);
    EXPECT_EQ(sizeText(groupOf(0), business), u"0 Mitarbeitende"_s);
    EXPECT_EQ(material({project(0, u"Flüsse"_s, 1)}), u"1 Projekt verfügbar  ·  1 Frage"_s);

    EXPECT_EQ(projects.title(id(200)), u"Flüsse"_s);
    // A title used twice gets the first six hex digits of the id. 201 is 000000C9, so these digits
    // are all zero; a missing project is named by the same six digits.
    EXPECT_EQ(projects.title(id(201)), u"Rom · 000000"_s);
    EXPECT_EQ(projects.title(id(0xABCDEF12)), u"Projekt fehlt · ABCDEF"_s);
}

TEST(Reader, Roster_StandsInItsFileAsOthersExpectIt_AndIsReadWholeOrNotAtAll)
{
    const DashboardRoster roster = rosterOf({groupOf(1, {1})});
    // The declared order fixes the sequence of the members, without which the text could not be
    // compared as a whole. In the ids, 100 appears as 64 and 200 as C8.
    const std::string document = records::write(roster, {}, records::Order::declared).value();
    EXPECT_EQ(document, R"({"version":1,"profile":"school","groups":[{"id":"00000001-0000-0000-0000-000000000001",)"
                        R"("name":"7b","members":[{"id":"00000064-0000-0000-0000-000000000001","alias":"A"}],)"
                        R"("assignments":[{"projectID":"000000C8-0000-0000-0000-000000000001",)"
                        R"("completed":["00000064-0000-0000-0000-000000000001"]}]}]})");
    EXPECT_EQ(records::read<DashboardRoster>(document).value(), roster);
    std::string incomplete = document;
    // Keys are matched with their case, so the member now lacks its alias, and that one gap makes
    // the whole document unreadable.
    incomplete.replace(incomplete.find("alias"), 5, "Alias");
    EXPECT_FALSE(records::read<DashboardRoster>(incomplete));
    // Nothing is expected of the result: damaged bytes may be read or refused, but reading them
    // and checking what was read must both come to an end.
    readDamaged({document}, [](std::string_view bytes) {
        if (const auto read = records::read<DashboardRoster>(bytes))
            read->valid(DashboardKind::school);
    });
}
