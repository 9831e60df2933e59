#pragma once

#include "dashboard/DashboardCover.h"
#include "dashboard/DashboardScan.h"
#include "platform/Worker.h"

struct CoverFiles;

/// Reads and keeps what the dashboard shows of an account: the list of its projects, their covers, and the picture of
/// the account itself.
class DashboardStore
{
public:
    /// The folder that holds a folder for each project.
    explicit DashboardStore(QString projects) : m_projects(std::move(projects)) {}

    QFuture<ProjectResult<DashboardIndex>> index(std::stop_token stopped);

    /// Shows a picture of the studio instead of the project's own.
    QFuture<ProjectResult<void>> select(DashboardCover cover, const QUuid& project);
    /// Shows the project's own picture again.
    QFuture<ProjectResult<void>> usePhoto(const QUuid& project);
    /// Takes a copy of a picture for the project, and shows it.
    QFuture<ProjectResult<void>> importPhoto(const QUrl& picture, const QUuid& project);

    /// Gives a project that began as another one the cover and the private sketches of that.
    QFuture<void> copyBelongings(const QUuid& from, const QUuid& to);

    /// The same for the account itself.
    QFuture<ProjectResult<void>> importAvatar(const QUrl& picture);
    QFuture<ProjectResult<void>> removeAvatar();
    QUrl avatar() const;

    /// A picture at most so large on its longer side, or the fallback where it can't be read. It waits for neither
    /// the index nor a picture that doesn't come.
    QFuture<QImage> thumbnail(const QUrl& picture, const QUrl& fallback, int size, std::stop_token stopped = {});

private:
    CoverFiles coverOf(const QUuid& project) const;
    QString avatarFile() const;

    const QString m_projects;
    DashboardScan m_scan; ///< used by m_files alone
    Worker m_files;
    Worker m_pictures{4};
};
