#pragma once

#include "dashboard/DashboardIndex.h"
#include "model/ProjectRepository.h"

#include <QHash>

#include <stop_token>

class QDir;

/// Reads which projects there are in a folder. It remembers them, so that reading again costs only what has changed.
class DashboardScan
{
public:
    /// Projects that can't be read are counted and hide none of the others.
    ProjectResult<DashboardIndex> read(const QString& projects, const std::stop_token& stopped);

private:
    using Found = tl::expected<DashboardProject, EditorTrace::Status>;
    Found readProject(const QDir& projects, const QUuid& id) const;

    QHash<QUuid, DashboardProject> m_known;
};
