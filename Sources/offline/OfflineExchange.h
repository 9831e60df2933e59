#pragma once

#include "offline/OfflineCatalogs.h"
#include "offline/OfflineFiles.h"

/// What passes between the assignments that are kept here and the service. Learners go on answering meanwhile, and
/// assignments can be revoked.
namespace OfflineExchange {

/// Fetches an assignment with its media, or what has become of it since.
QCoro::Task<OfflineResult<void>> download(OfflineFiles files, OfflineAssignmentID id,
                                          std::shared_ptr<OfflineAssignmentCatalog> catalog, QDateTime now,
                                          std::stop_token stopped);

/// Delivers what waited when it began, and takes over how the service sees the assignment then. Gives how much it
/// delivered. What was answered in time is delivered also when the time is over, or the assignment is no longer
/// offered. One that was withdrawn before comes back only by a download.
QCoro::Task<OfflineResult<qsizetype>> synchronize(OfflineFiles files, OfflineAssignmentID id,
                                                  std::shared_ptr<OfflineAssignmentService> service,
                                                  std::stop_token stopped);

} // namespace OfflineExchange
