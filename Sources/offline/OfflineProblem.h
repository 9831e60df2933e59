#pragma once

#include "platform/LocalPreviewPipe.h"
#include "platform/Problem.h"
#include "platform/realtime/RealtimeLink.h"
#include "questions/media/OfflineQuizError.h"
#include "questions/media/QuizMediaFailure.h"
#include "questions/media/QuizTransferAssets.h"

/// Why something went wrong with an assignment that is answered offline.
enum class OfflineAssignmentError {
    revoked,        ///< it is no longer offered, or was withdrawn meanwhile
    invalidRelease, ///< the copy is not what it should be
    expired,        ///< its time is over
    busy,           ///< it is being downloaded or delivered already
    invalidAnswer,
    invalidReceipt ///< the service has confirmed something else than was sent
};

/// Whatever keeps work with offline copies from being done.
using OfflineProblem =
    std::variant<OfflineAssignmentError, OfflineQuizError, QuizTransferError, QuizMediaFailure, FileProblem,
                 LocalPreviewPipe::Problem, RealtimeLink::Failure, records::Refusal, Cancelled>;
template <class T>
using OfflineResult = tl::expected<T, OfflineProblem>;

/// The answer of a function that gives an OfflineResult and can't. Coroutines need it in this very type.
inline tl::unexpected<OfflineProblem> refused(OfflineProblem why) { return tl::unexpected(std::move(why)); }

/// The same for a problem from a shorter list.
template <class... Problems>
tl::unexpected<OfflineProblem> refused(const std::variant<Problems...>& why)
{
    return std::visit([](const auto& held) { return refused(held); }, why);
}
