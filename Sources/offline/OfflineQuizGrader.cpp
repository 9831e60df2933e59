/*
 * Writes a question with the learner's choices as a record, sends it to the companion executable
 * through LocalPreviewPipe and reads back a single verdict. Both ways are bounded: 4 MiB out, 256
 * bytes back.
 */
#include "offline/OfflineQuizGrader.h"

using records::field;
using Error = OfflineAssignmentError;
using Problem = LocalPreviewPipe::Problem;

namespace {

constexpr std::size_t largestRequest = 4 << 20;
constexpr qsizetype largestReply = 256;

struct GradingRequest {
    OfflineAssignment::Question question;
    QStringList choices;
    static const records::Description<GradingRequest>& description()
    {
        static const records::Description<GradingRequest> fields{field<&GradingRequest::question>("question"),
                                                                 field<&GradingRequest::choices>("choices")};
        return fields;
    }
};

struct GradingReply {
    bool correct = false;
    static const records::Description<GradingReply>& description()
    {
        static const records::Description<GradingReply> fields{field<&GradingReply::correct>("correct")};
        return fields;
    }
};

} // namespace

QCoro::Task<OfflineResult<bool>> OfflineQuizGrader::grade(OfflineAssignment::Question question,
                                                          QStringList choices) const
{
    const auto request = records::write(GradingRequest{std::move(question), std::move(choices)});
    if (!request)
        co_return refused(request.error());
    // Too large a request is laid to the assignment, not to the answer.
    if (request->size() > largestRequest)
        co_return refused(Error::invalidRelease);
    auto grading =
        LocalPreviewPipe::run(m_executable, LocalPreviewPipe::Operation::quiz, QByteArray::fromStdString(*request));
    const LocalPreviewPipe::Reply reply = co_await grading;
    // Unanswered is kept out here and becomes invalidAnswer below, as does an oversized or
    // unreadable reply; every other pipe problem goes to the caller as it is.
    if (!reply && reply.error() != Problem::unanswered)
        co_return refused(reply.error());
    // The first test guards the second: without a reply there is no size to ask for.
    if (!reply || reply->size() > largestReply)
        co_return refused(Error::invalidAnswer);
    const auto verdict = records::read<GradingReply>(std::string_view(*reply));
    if (!verdict)
        co_return refused(Error::invalidAnswer);
    co_return verdict->correct;
}
