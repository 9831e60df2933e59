#pragma once

#include "dashboard/DashboardKind.h"
#include "platform/RecordTypes.h"

/// The groups that somebody keeps for a dashboard: classes, groups of a club or teams, with their members and the
/// projects that they work on. It never leaves this computer.
struct DashboardRoster {
    struct Member {
        QUuid id;
        QString alias; ///< which the user has chosen; the roster knows nobody's name

        friend bool operator==(const Member& a, const Member& b) { return records::same(a, b); }
        static const records::Description<Member>& description();
    };

    struct Assignment {
        QUuid projectID;       ///< of a project that may be gone by now
        QSet<QUuid> completed; ///< the members who are done with it

        friend bool operator==(const Assignment& a, const Assignment& b) { return records::same(a, b); }
        static const records::Description<Assignment>& description();
    };

    /// How far a member has come.
    struct Standing {
        Member member;
        qsizetype completed = 0; ///< of the group's assignments
    };

    // What has no such member or assignment changes nothing, and names are checked before.
    struct Group {
        QUuid id;
        QString name;
        QList<Member> members;         ///< in the order in which they were added
        QList<Assignment> assignments; ///< the latest comes first

        /// Renames a member, or adds a new one without an id.
        void setAlias(const QString& alias, const std::optional<QUuid>& member);
        void removeMember(const QUuid& member);
        void assign(const QUuid& project);
        void unassign(const QUuid& project);
        /// Marks an assignment as done by a member, or takes the mark back.
        void toggle(const QUuid& member, const QUuid& project);

        qsizetype completionCount() const; ///< how many marks there are
        qsizetype totalCount() const { return assignments.size() * members.size(); }
        /// In a club those come first who have done most, elsewhere those who may need help.
        QList<Standing> standings(DashboardKind kind) const;

        friend bool operator==(const Group& a, const Group& b) { return records::same(a, b); }
        static const records::Description<Group>& description();
    };

    /// The rules for names of groups and aliases of members.
    struct Name {
        static constexpr qsizetype limit = 80; ///< in characters, as a person counts them
        static QString trimmed(const QString& text) { return text.trimmed(); }
        static bool valid(const QString& text);
        /// Names with the same key are too much alike to stand in one list.
        static QString key(const QString& text) { return composed(lowerCased(text)); }
    };

    static constexpr qint64 newest = 1;
    qint64 version = newest;
    QString profile;     ///< the stored name of the kind of dashboard
    QList<Group> groups; ///< the one saved last comes first

    static DashboardRoster empty(DashboardKind kind) { return {.profile = records::textOf(kind)}; }

    /// Puts a group first, in place of an older version of it if there is one.
    void upsert(const Group& group);
    void remove(const QUuid& group);
    /// Whether it is a roster for this kind of dashboard that keeps all rules.
    bool valid(DashboardKind kind) const;

    friend bool operator==(const DashboardRoster& a, const DashboardRoster& b) { return records::same(a, b); }
    static const records::Description<DashboardRoster>& description();
};
