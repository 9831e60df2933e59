#pragma once

#include "platform/RecordTypes.h"

/// Who is to get access to a project later. It never leaves this computer, and nobody is invited.
struct DashboardAccessPlan {
    enum class Role { view, edit };
    enum class Problem {
        invalidEmail,
        duplicate,  ///< the address is in the plan already
        unreadable, ///< what is stored is no plan for this project
        newer,      ///< a later release has stored it
        stale       ///< another plan has been stored since this one was read
    };

    struct Recipient {
        QString email; ///< known by it; trimmed and in lower case
        Role role = Role::view;
        bool allowDownload = false; ///< of the project's files, whatever the role

        /// One or two letters that stand for the person.
        QString initials() const;

        friend bool operator==(const Recipient&, const Recipient&) = default;
        static const records::Description<Recipient>& description();
    };

    static constexpr qint64 newest = 1;
    qint64 schemaVersion = newest;
    QUuid projectID;
    QList<Recipient> recipients; ///< in the order in which they were added

    tl::expected<void, Problem> add(const QString& address, Role role = Role::view, bool allowDownload = false);
    /// Changes what is given. An address that isn't in the plan changes nothing, nor does it in `remove`.
    void change(const QString& email, std::optional<Role> role, std::optional<bool> allowDownload);
    void remove(const QString& email);

    bool isValid() const;

    friend bool operator==(const DashboardAccessPlan&, const DashboardAccessPlan&) = default;
    static const records::Description<DashboardAccessPlan>& description();
};

template <>
struct records::Names<DashboardAccessPlan::Role> {
    using Role = DashboardAccessPlan::Role;
    static constexpr std::pair<Role, std::string_view> table[] = {{Role::view, "VIEW"}, {Role::edit, "EDIT"}};
};

QString title(DashboardAccessPlan::Role role);
QString sentence(DashboardAccessPlan::Problem problem);
