#pragma once

#include "Records/Names.h"

#include <QByteArray>
#include <QCoroTask>
#include <QString>

#include <tl/expected.hpp>

#include <stop_token>

/// One run of the companion: it gets a request, answers it and is gone.
namespace LocalPreviewPipe {

enum class Operation { quiz, sketch };

enum class Problem {
    unstarted,  ///< there is no such program
    unanswered, ///< it gave no answer, too long a one, or told of a failure
    late,       ///< it was ended because it took too long
    unwanted    ///< it was ended because nobody waits for the answer any more
};

using Reply = tl::expected<QByteArray, Problem>;

constexpr qsizetype largestReply = 128 << 10;
constexpr int patience = 10'000; ///< in milliseconds

/// Runs it beside the thread that asks, which is also the one that may stop it. It never outlives the studio.
QCoro::Task<Reply> run(QString executable, Operation operation, QByteArray request, std::stop_token stopped = {},
                       int patience = patience);

} // namespace LocalPreviewPipe

/// The argument that picks what the companion does.
template <>
struct records::Names<LocalPreviewPipe::Operation> {
    using Operation = LocalPreviewPipe::Operation;
    static constexpr std::pair<Operation, std::string_view> table[] = {
        {Operation::quiz, "--grade-offline-v1"},
        {Operation::sketch, "--sketch-v1"},
    };
};
