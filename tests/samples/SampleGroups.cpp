#include "samples/SampleGroups.h"

#include "groups/DashboardRoster.h"
#include "platform/Tasks.h"

#include <QDir>

using namespace Qt::StringLiterals;

namespace {

DashboardRoster::Group sampleGroup(int number, int members, const QList<QUuid>& projects)
{
    const QStringList names{u"7b"_s, u"Quizabend am Donnerstag"_s,
                            u"Wahlpflichtkurs Erdkunde und Geschichte, Gruppe 2"_s};
    const QStringList aliases{u"AK"_s,   u"Ben M."_s,   u"Cem"_s, u"Dora"_s,
                              u"Eule"_s, u"Fuchs 12"_s, u"GG"_s,  u"Hanna"_s,
                              u"Ivo"_s,  u"Jule P."_s,  u"Kim"_s, u"Lesekönigin der vierten Stunde"_s};
    const auto numbered = [](const QStringList& texts, int place) {
        const QString& text = texts[place % texts.size()];
        return place < texts.size() ? text : text + u' ' + QString::number(place / texts.size() + 1);
    };
    DashboardRoster::Group group{newID(), numbered(names, number), {}, {}};
    for (int i = 0; i < members; ++i)
        group.setAlias(numbered(aliases, i), {});
    for (qsizetype i = projects.size(); i-- > 0;) {
        group.assign(projects[i]);
        for (int member = 0; member < members; ++member)
            if ((member * 5 + i * 3) % 7 > 2)
                group.toggle(group.members[member].id, projects[i]);
    }
    return group;
}

} // namespace

DashboardState* SampleGroups::dashboard(SampleStudio* studio, const QString& kind, int groups, int members,
                                        int assignments)
{
    const AccountWorkspace& workspace = studio->accounts()->activeWorkspace();
    const auto wanted = records::named<DashboardKind>(kind.toStdString()).value_or(DashboardKind::school);
    QList<QUuid> projects;
    for (const QString& name : QDir(workspace.projects).entryList(QDir::Dirs | QDir::NoDotAndDotDot, QDir::Name))
        projects.append(uuidFromText(name));

    DashboardRoster roster = DashboardRoster::empty(wanted);
    for (int number = groups; number-- > 0;)
        roster.upsert(sampleGroup(number, members, projects.mid(0, assignments)));
    const QString folder = workspace.folder + u"/Groups"_s;
    if (groups > 0 && makeFolder(folder))
        writeFile(folder + u'/' + kind + u".json"_s, QByteArray::fromStdString(records::write(roster).value()));

    auto* dashboard = new DashboardState(workspace, wanted, studio);
    detach(dashboard->refresh());
    return dashboard;
}
