/*
 * Turns the roster of a dashboard into rows for views, and their actions into writes. News from
 * the editor, the dashboard's index and the two selection keys in the preferences all lead to
 * showRows(), which rebuilds the rows and emits changed. A change to a group goes the other way:
 * it is queued in m_waiting, run by changeNext() once the roster is loaded and no write is under
 * way, and saved by write(), which also hands over the selection to make. A dashboard has to be
 * set before anything is chosen, as the selection lives in its preferences.
 */
#include "groups/views/RosterController.h"

#include "groups/RosterOverview.h"

using namespace Qt::StringLiterals;

namespace {

// What is selected, by the keys of the account's preferences.
const QString groupKey = u"dashboard.group"_s;
const QString projectKey = u"dashboard.assignment"_s;
const QString requestKey = u"dashboard.newGroup"_s;

} // namespace

// A project that is gone keeps the title made from its id, this symbol, an empty mode and color 0.
// Callers fill in selected and completed.
RosterProjectEntry::RosterProjectEntry(const QUuid& id, const RosterProjects& projects)
    : id(id), title(projects.title(id)), symbol(u"questionmark.folder"_s)
{
    if (const DashboardProject* project = projects.find(id)) {
        mode = project->modeName();
        symbol = info(project->mode).symbol;
        color = int(info(project->mode).color);
    }
}

RosterController::RosterController(QObject* parent) : QObject(parent)
{
    connect(this, &RosterController::dashboardChanged, this, &RosterController::changed);
}

void RosterController::setDashboard(DashboardState* dashboard)
{
    if (!m_dashboard.change(dashboard, this))
        return;
    // Queued changes and a pending name belong to the old dashboard's roster; left here, they
    // would be applied to the new one.
    m_editor.reset();
    m_waiting.clear();
    m_naming.cancel();
    if (dashboard && offered()) {
        const AccountWorkspace& workspace = dashboard->workspace();
        m_editor = std::make_unique<DashboardRosterEditor>(workspace.folder + u"/Groups"_s, kind());
        // Connected before load(), so that follow() hears the result however soon it comes.
        connect(m_editor.get(), &DashboardRosterEditor::changed, this, &RosterController::follow);
        connect(dashboard, &DashboardState::indexChanged, this, &RosterController::showRows);
        // choose() only stores an id. These watches bring it to the rows, also when another view
        // has chosen.
        for (const QString& key : {groupKey, projectKey})
            workspace.preferences->watch(key, this, [this] { showRows(); });
        m_editor->load();
    }
    showRows();
    emit dashboardChanged();
}

QUuid RosterController::chosen(const QString& key) const
{
    return m_dashboard ? uuidFromText(preferences().get<QString>(key).value_or(QString())) : QUuid();
}

void RosterController::choose(const QString& key, const QUuid& id)
{
    // Without the key, selected() and selectedAssignment() fall back to the first entry.
    if (id.isNull())
        preferences().remove(key);
    else
        preferences().set(key, uuidText(id));
}

/// What was selected and is gone is not forgotten: it may come back, or belong to another kind of dashboard.
int RosterController::selected() const
{
    if (!loaded() || m_editor->roster()->groups.isEmpty())
        return -1;
    const auto& groups = m_editor->roster()->groups;
    const auto found = std::find_if(groups.begin(), groups.end(),
                                    [id = chosen(groupKey)](const Group& group) { return group.id == id; });
    // With three groups and the id of the third stored this is 2; an id that matches none gives 0.
    return found == groups.end() ? 0 : int(found - groups.begin());
}

const DashboardRoster::Group* RosterController::selectedGroup() const
{
    // The result points into the editor's roster and is for use at once: changes that wait capture
    // the id instead.
    const int place = selected();
    return place < 0 ? nullptr : &m_editor->roster()->groups[place];
}

const DashboardRoster::Assignment* RosterController::selectedAssignment() const
{
    const Group* group = selectedGroup();
    if (!group || group->assignments.isEmpty())
        return nullptr;
    const auto& all = group->assignments;
    const auto found = std::find_if(all.begin(), all.end(), [id = chosen(projectKey)](const auto& assignment) {
        return assignment.projectID == id;
    });
    return found == all.end() ? &all.first() : &*found;
}

QList<RosterGroupEntry> RosterController::groups() const
{
    QList<RosterGroupEntry> entries;
    if (loaded())
        for (const Group& group : m_editor->roster()->groups)
            entries.append({group.name, sizeText(group, kind()), int(group.members.size())});
    return entries;
}

QList<RosterProjectEntry> RosterController::assignable() const
{
    QList<RosterProjectEntry> entries;
    QSet<QUuid> assigned;
    // Without a group nothing counts as assigned, so all projects are listed.
    if (const Group* group = selectedGroup())
        for (const auto& assignment : group->assignments)
            assigned.insert(assignment.projectID);
    for (const DashboardProject& project : m_projects.all())
        if (!assigned.contains(project.id))
            entries.append({project.id, m_projects});
    return entries;
}

QString RosterController::progress() const
{
    const Group* group = selectedGroup();
    if (!group)
        return {};
    // Comes before the look at the assignments: a group without members gets this text even if it
    // has projects.
    if (group->members.isEmpty())
        return u"Noch keine Einträge."_s;
    const auto* assignment = selectedAssignment();
    if (!assignment)
        return {};
    const DashboardProject* project = m_projects.find(assignment->projectID);
    return u"Manueller Fortschritt · "_s + (project ? m_projects.title(*project) : u"Fehlendes Projekt"_s);
}

/// After a failure the changes that wait are dropped, too: their author is told to look again.
void RosterController::follow()
{
    showRows();
    // The queue moves on only when the editor reports a change with no write under way.
    if (writing())
        return;
    if (!failure().isEmpty()) {
        m_waiting.clear();
        emit failed();
    }
    changeNext();
}

void RosterController::showRows()
{
    // Rebuilt first, because the entries below look up their titles, modes and symbols in it.
    m_projects = RosterProjects(m_dashboard ? m_dashboard->projects() : QList<DashboardProject>());
    const Group group = selectedGroup() ? *selectedGroup() : Group();
    const auto* selected = selectedAssignment();
    QList<RosterRows<RosterProjectEntry>::Row> projects;
    for (const auto& assignment : group.assignments) {
        RosterProjectEntry entry(assignment.projectID, m_projects);
        // selected isn't null here: a group with assignments falls back to its first one.
        entry.selected = assignment.projectID == selected->projectID;
        entry.completed = int(assignment.completed.size());
        projects.append({entry.id, entry});
    }
    QList<RosterRows<RosterMemberEntry>::Row> members;
    for (const auto& member : group.members)
        members.append({member.id, {member.id, member.alias, selected && selected->completed.contains(member.id)}});
    // Both lists are filled before changed is emitted, because marked() reads the count of
    // m_assignments.
    m_assignments.show(projects);
    m_members.show(members);
    emit changed();
}

void RosterController::select(int group)
{
    if (!loaded() || group < 0 || group >= m_editor->roster()->groups.size())
        return;
    const QUuid id = m_editor->roster()->groups[group].id;
    // The project is cleared before the group changes, so that the new group starts with its first
    // assignment and not with a choice made in the old one.
    choose(projectKey, {});
    choose(groupKey, id);
}

void RosterController::selectProject(const QUuid& project) { choose(projectKey, project); }

void RosterController::requestGroup(bool wanted) { preferences().set(requestKey, wanted); }

void RosterController::answerRequest()
{
    if (!loaded() || !preferences().get<bool>(requestKey).value_or(false))
        return;
    // The request is used up even if there is a group. Otherwise it would ask for a name much
    // later, once the last group is gone.
    requestGroup(false);
    if (!selectedGroup())
        createGroup();
}

void RosterController::createGroup()
{
    QStringList taken;
    for (const RosterGroupEntry& group : groups())
        taken.append(group.name);
    // Waits twice: for the name, then for the writes ahead of it. The id is made only when the
    // group is written.
    m_naming.begin(labels().group + u" anlegen"_s, {}, taken, [this](const QString& name) {
        whenWritten([=, this] { write(Group{newID(), name, {}, {}}, {}); });
    });
}

void RosterController::renameGroup()
{
    const Group* group = selectedGroup();
    if (!group)
        return;
    QStringList taken;
    // The group's own name isn't counted as taken, so it can be confirmed unchanged.
    for (const Group& other : m_editor->roster()->groups)
        if (other.id != group->id)
            taken.append(other.name);
    m_naming.begin(labels().group + u" umbenennen"_s, group->name, taken,
                   [this](const QString& name) { edit([name](Group& group) { group.name = name; }); });
}

void RosterController::removeGroup()
{
    // Captures the id and not the pointer, since a write ahead in the queue may replace the roster
    // it leads into.
    if (const Group* group = selectedGroup())
        whenWritten([this, id = group->id] { write({}, id); });
}

void RosterController::assign(const QUuid& project)
{
    // The project is passed twice: to be assigned, and to become the selected one after the save.
    edit([project](Group& group) { group.assign(project); }, project);
}

void RosterController::unassign(const QUuid& project)
{
    // If this was the selected project, its stored id matches nothing afterwards and the first
    // assignment left counts as selected.
    edit([project](Group& group) { group.unassign(project); });
}

void RosterController::addMember() { renameMember({}); }

void RosterController::renameMember(const QUuid& member)
{
    const Group* group = selectedGroup();
    if (!group)
        return;
    // A null id asks for a new member. The empty optional equals no member's id, so the draft
    // stays empty and every alias counts as taken.
    const auto id = member.isNull() ? std::nullopt : std::optional(member);
    QString alias;
    QStringList taken;
    for (const auto& other : group->members)
        if (other.id == id)
            alias = other.alias;
        else
            taken.append(other.alias);
    m_naming.begin(id ? u"Kürzel ändern"_s : u"Kürzel hinzufügen"_s, alias, taken,
                   [this, id](const QString& name) { edit([=](Group& group) { group.setAlias(name, id); }); });
}

void RosterController::removeMember(const QUuid& member)
{
    edit([member](Group& group) { group.removeMember(member); });
}

void RosterController::toggle(const QUuid& member)
{
    // The project is fixed now, so a selection made while the change waits doesn't redirect it.
    if (const auto* assignment = selectedAssignment())
        edit([member, project = assignment->projectID](Group& group) { group.toggle(member, project); });
}

/// Changes the group that is selected now, as it is when its turn comes.
void RosterController::edit(const std::function<void(Group&)>& change, const QUuid& selecting)
{
    const Group* group = selectedGroup();
    if (!group)
        return;
    whenWritten([=, this, id = group->id] {
        // Looked up only now because ticks can follow fast: if B is ticked while A is being
        // written, B's turn copies the group with A in it. A copy made at the click would undo A.
        const auto& groups = m_editor->roster()->groups;
        const auto found = std::find_if(groups.begin(), groups.end(), [&](const Group& each) { return each.id == id; });
        // A change ahead in the queue may have removed the group; then nothing is written.
        if (found == groups.end())
            return;
        Group changed = *found;
        change(changed);
        write(changed, {}, selecting);
    });
}

/// The group stays selected, or the first that is left after one was removed.
void RosterController::write(const std::optional<Group>& group, const std::optional<QUuid>& removing,
                             const QUuid& selecting)
{
    // After a removal id is null, so choose() drops the key and selected() gives 0. A null
    // selecting leaves the project key alone, which keeps the project through a rename or a tick.
    m_editor->save(group, removing, [=, this, id = group ? group->id : QUuid()] {
        if (!selecting.isNull())
            choose(projectKey, selecting);
        choose(groupKey, id);
    });
}

/// Who ticks off a class is faster than some disks: a change waits for those before it.
void RosterController::whenWritten(std::function<void()> change)
{
    m_waiting.append(std::move(change));
    changeNext();
}

void RosterController::changeNext()
{
    // A change leaves the queue before it runs, so a nested call can't run it twice. One that
    // starts a write ends the loop through writing(); one that finds its group gone lets the next
    // run at once.
    while (!m_waiting.isEmpty() && loaded() && !writing())
        m_waiting.takeFirst()();
}
