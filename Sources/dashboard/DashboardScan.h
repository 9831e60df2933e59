#pragma once

#include "dashboard/DashboardIndex.h"
#include "model/ProjectRepository.h"

#include <QHash>

#include <stop_token>

class QDir;
class QFileInfo;

/// Reads which projects there are in a folder. It remembers them, so that reading again costs only what has changed.
class DashboardScan
{
public:
    /// Projects that can't be read are counted and hide none of the others.
    ProjectResult<DashboardIndex> read(const QString& projects, const std::stop_token& stopped);

private:
    struct Unread {
        EditorTrace::Status status;
        bool newer = false; ///< a later release wrote it
    };
    using Found = tl::expected<DashboardProject, Unread>;
    static Found readDocument(const QFileInfo& document, const QUuid& id);
    Found readProject(const QDir& projects, const QUuid& id) const;

    QHash<QUuid, DashboardProject> m_known;
};
