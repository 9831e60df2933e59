#pragma once

#include "groups/DashboardRoster.h"
#include "platform/Files.h"
#include "platform/Worker.h"

/// Another has changed the roster since its writer read it.
struct DashboardRosterConflict {
    DashboardRoster current;
};

/// Keeps the rosters of an account, each in a file of its own, on a thread of its own. Several windows and programs may
/// have the same files open: nobody writes over what they haven't seen. What counts is what a file says, not when or
/// how it was written.
class DashboardRosterStore
{
public:
    using Problem = std::variant<FileProblem, DashboardRosterConflict>;

    /// The folder is made with the first roster.
    explicit DashboardRosterStore(QString folder) : m_folder(std::move(folder)) {}

    /// An empty roster where there is no file yet. A personal dashboard has none at all.
    QFuture<FileResult<DashboardRoster>> load(DashboardKind kind)
    {
        return m_worker.run([this, kind] { return read(kind); });
    }
    /// Writes a roster in place of the one that its writer knows.
    QFuture<tl::expected<void, Problem>> save(DashboardRoster roster, DashboardRoster replacing, DashboardKind kind)
    {
        return m_worker.run([this, kind, roster = std::move(roster), replacing = std::move(replacing)] {
            return write(roster, replacing, kind);
        });
    }

private:
    QString file(DashboardKind kind) const { return m_folder + u'/' + records::textOf(kind) + QStringLiteral(".json"); }
    FileResult<DashboardRoster> read(DashboardKind kind) const;
    tl::expected<void, Problem> write(const DashboardRoster& roster, const DashboardRoster& replacing,
                                      DashboardKind kind) const;

    const QString m_folder;
    Worker m_worker; ///< the last member: it ends its work before the others go
};
