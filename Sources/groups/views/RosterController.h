#pragma once

#include "dashboard/views/ShownDashboard.h"
#include "groups/DashboardRosterEditor.h"
#include "groups/RosterLabels.h"
#include "groups/RosterProjects.h"
#include "groups/views/RosterNameEdit.h"
#include "platform/KeyedList.h"

#include <QtQml/qqml.h>

struct RosterGroupEntry {
    Q_GADGET
    Q_PROPERTY(QString name MEMBER name CONSTANT)
    Q_PROPERTY(QString size MEMBER size CONSTANT) ///< "12 Lernende"
    Q_PROPERTY(int members MEMBER members CONSTANT)

public:
    QString name, size;
    int members = 0;
};

/// A project that the selected group works on, or could.
struct RosterProjectEntry {
    Q_GADGET
    Q_PROPERTY(QUuid id MEMBER id CONSTANT)
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString mode MEMBER mode CONSTANT) ///< by its name; none for a project that is gone
    Q_PROPERTY(QString symbol MEMBER symbol CONSTANT)
    Q_PROPERTY(int color MEMBER color CONSTANT) ///< of VelariTheme.inks
    Q_PROPERTY(bool selected MEMBER selected CONSTANT)
    Q_PROPERTY(int completed MEMBER completed CONSTANT) ///< how many members are done with it

public:
    RosterProjectEntry() = default;
    RosterProjectEntry(const QUuid& id, const RosterProjects& projects);

    QUuid id;
    QString title, mode, symbol;
    int color = 0;
    bool selected = false;
    int completed = 0;

    friend bool operator==(const RosterProjectEntry&, const RosterProjectEntry&) = default;
};

struct RosterMemberEntry {
    Q_GADGET
    Q_PROPERTY(QUuid id MEMBER id CONSTANT)
    Q_PROPERTY(QString alias MEMBER alias CONSTANT)
    Q_PROPERTY(bool done MEMBER done CONSTANT)          ///< with the selected project
    Q_PROPERTY(int completed MEMBER completed CONSTANT) ///< how many of the group's projects

public:
    QUuid id;
    QString alias;
    bool done = false;
    int completed = 0;

    friend bool operator==(const RosterMemberEntry&, const RosterMemberEntry&) = default;
};

/// Rows that their owner fills. A delegate gets its `entry`.
template <class Entry>
class RosterRows : public KeyedValues<QUuid, Entry>
{
public:
    RosterRows() : KeyedValues<QUuid, Entry>("entry") {}
    using KeyedValues<QUuid, Entry>::show;
};

/// The groups of a dashboard: one of them and one of its projects are selected, here and wherever else the account's
/// groups are shown. All changes are to the selected group.
class RosterController : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(DashboardState* dashboard READ dashboard WRITE setDashboard NOTIFY dashboardChanged)
    Q_PROPERTY(bool offered READ offered NOTIFY dashboardChanged) ///< a personal dashboard has no groups
    Q_PROPERTY(RosterLabels labels READ labels NOTIFY dashboardChanged)
    Q_PROPERTY(bool loaded READ loaded NOTIFY changed)
    Q_PROPERTY(bool writing READ writing NOTIFY changed)
    Q_PROPERTY(QString failure READ failure NOTIFY changed)
    Q_PROPERTY(QList<RosterGroupEntry> groups READ groups NOTIFY changed) ///< the one changed last comes first
    Q_PROPERTY(int selected READ selected NOTIFY changed)                 ///< its place among them; -1 without groups
    Q_PROPERTY(RosterGroupEntry group READ group NOTIFY changed)          ///< the selected one
    Q_PROPERTY(QAbstractItemModel* assignments READ assignments CONSTANT) ///< of RosterProjectEntry
    Q_PROPERTY(QAbstractItemModel* members READ members CONSTANT)         ///< of RosterMemberEntry
    Q_PROPERTY(bool marked READ marked NOTIFY changed) ///< the group works on a project that can be marked as done
    Q_PROPERTY(QList<RosterProjectEntry> assignable READ assignable NOTIFY changed)
    Q_PROPERTY(bool hasProjects READ hasProjects NOTIFY changed)
    Q_PROPERTY(QString progress READ progress NOTIFY changed) ///< says whose progress the members show
    Q_PROPERTY(RosterNameEdit* naming READ naming CONSTANT)

public:
    explicit RosterController(QObject* parent = nullptr);

    DashboardState* dashboard() const { return m_dashboard; }
    void setDashboard(DashboardState* dashboard);
    DashboardKind kind() const { return m_dashboard ? m_dashboard->kind() : DashboardKind::personal; }
    bool offered() const { return kind() != DashboardKind::personal; }
    RosterLabels labels() const { return RosterLabels(kind()); }

    bool loaded() const { return m_editor && m_editor->roster(); }
    bool writing() const { return m_editor && m_editor->writing(); }
    QString failure() const { return m_editor ? m_editor->failure() : QString(); }
    QList<RosterGroupEntry> groups() const;
    int selected() const;
    RosterGroupEntry group() const { return groups().value(selected()); }
    QAbstractItemModel* assignments() { return &m_assignments; }
    QAbstractItemModel* members() { return &m_members; }
    bool marked() const { return m_assignments.count() > 0; }
    QList<RosterProjectEntry> assignable() const;
    bool hasProjects() const { return !m_projects.all().isEmpty(); }
    QString progress() const;
    RosterNameEdit* naming() { return &m_naming; }

    /// Null without groups.
    const DashboardRoster::Group* selectedGroup() const;
    const RosterProjects& projects() const { return m_projects; }

    Q_INVOKABLE void select(int group);
    Q_INVOKABLE void selectProject(const QUuid& project);

    /// Whoever leads here to make the first group says so before.
    Q_INVOKABLE void requestGroup(bool wanted = true);
    /// Asks for the name of a new group if that was requested and there is none.
    Q_INVOKABLE void answerRequest();

    Q_INVOKABLE void createGroup();
    Q_INVOKABLE void renameGroup();
    Q_INVOKABLE void removeGroup();
    Q_INVOKABLE void assign(const QUuid& project);
    Q_INVOKABLE void unassign(const QUuid& project);
    Q_INVOKABLE void addMember();
    Q_INVOKABLE void renameMember(const QUuid& member);
    Q_INVOKABLE void removeMember(const QUuid& member);
    /// Marks the selected project as done by a member, or as open.
    Q_INVOKABLE void toggle(const QUuid& member);

signals:
    void dashboardChanged();
    void changed();
    void failed(); ///< a change that somebody has just made

private:
    using Group = DashboardRoster::Group;

    Preferences& preferences() const { return *m_dashboard->workspace().preferences; }
    QUuid chosen(const QString& key) const;
    void choose(const QString& key, const QUuid& id);
    const DashboardRoster::Assignment* selectedAssignment() const;

    void follow();
    void showRows();
    void edit(const std::function<void(Group&)>& change, const QUuid& selecting = {});
    void write(const std::optional<Group>& group, const std::optional<QUuid>& removing, const QUuid& selecting = {});
    void whenWritten(std::function<void()> change);
    void changeNext();

    ShownDashboard m_dashboard;
    std::unique_ptr<DashboardRosterEditor> m_editor; ///< none for a personal dashboard
    QList<std::function<void()>> m_waiting;          ///< changes, while another is being written
    RosterProjects m_projects;
    RosterRows<RosterProjectEntry> m_assignments;
    RosterRows<RosterMemberEntry> m_members;
    RosterNameEdit m_naming;
};
