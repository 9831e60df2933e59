#pragma once

#include "offline/OfflineAssignmentRecord.h"
#include "offline/OfflineQuizContent.h"

#include <QCoroTask>

#include <stop_token>

/// Hands out assignments.
class OfflineAssignmentCatalog
{
public:
    virtual ~OfflineAssignmentCatalog() = default;
    /// Nothing where the assignment is no longer offered.
    virtual QCoro::Task<OfflineResult<std::optional<OfflineAssignment>>> fetch(OfflineAssignmentID id) = 0;
};

/// Hands out their media. Not every catalogue does.
class OfflineMediaCatalog
{
public:
    virtual ~OfflineMediaCatalog() = default;
    virtual QCoro::Task<OfflineResult<OfflineQuizContent::Files>> media(QSet<QString> digests, OfflineAssignmentID id,
                                                                        std::stop_token stopped) = 0;
};

/// Takes what a learner has done, and confirms it. The same submission may come twice, where the first confirmation was
/// lost; it counts once.
class OfflineAttemptReceiver
{
public:
    virtual ~OfflineAttemptReceiver() = default;
    virtual QCoro::Task<OfflineResult<OfflineReceipt>> submit(OfflineAttempt attempt, OfflineAssignmentID id) = 0;
    /// Confirms a restart by one that names the new run.
    virtual QCoro::Task<OfflineResult<OfflineRestart>> restart(OfflineRestart restart, OfflineAssignmentID id) = 0;
};

/// What an assignment is exchanged with.
class OfflineAssignmentService : public OfflineAssignmentCatalog, public OfflineAttemptReceiver
{
};
