#pragma once

#include "offline/OfflineAssignment.h"

/// One answer to one question.
struct OfflineAttempt {
    QUuid operation; ///< tells the service whether it has had this answer already
    QUuid question;
    qint64 attempt = 1; ///< at the question, within the run
    QStringList choices;
    std::optional<qint64> run;
    std::optional<quint64> durationMs;
    std::optional<bool> provisional; ///< what the learner was told of it

    qint64 currentRun() const { return run.value_or(1); }
    static const records::Description<OfflineAttempt>& description();
};

/// Another time through an assignment that was completed.
struct OfflineRestart {
    QUuid operation;
    qint64 run = 1; ///< that was left
    static const records::Description<OfflineRestart>& description();
};

/// What a learner has done and the service hasn't confirmed yet.
using OfflineSubmission = std::variant<OfflineAttempt, OfflineRestart>;
template <>
struct records::Codec<OfflineSubmission> {
    static void read(const Value& value, OfflineSubmission& into, Reader& reader);
    static void write(const OfflineSubmission& value, Writer& writer);
    static bool same(const OfflineSubmission& a, const OfflineSubmission& b);
};
/// Whether the service can take a submission only after an earlier one. Answers to different questions can come in any
/// order, and whether a run may be left the service knows by itself.
bool buildsOn(const OfflineSubmission& submission, const OfflineSubmission& earlier);

/// How the service confirms an answer.
struct OfflineReceipt {
    QUuid operation;
    qint64 attempt = 0;
    bool correct = false;
    bool completed = false;
    qint64 run = 0;

    /// Whether it speaks of this attempt, and says of it what the learner was told.
    bool confirms(const OfflineAttempt& sent, const OfflineAssignment& lesson) const;
    static const records::Description<OfflineReceipt>& description();
};

/// An assignment with all that is still to be delivered, the oldest first.
struct OfflineAssignmentRecord {
    OfflineAssignment lesson;
    QList<OfflineSubmission> pending;
    /// The service didn't offer it any more. Nobody may open it then, but what was answered before still goes out.
    std::optional<bool> withdrawn;

    /// The question, if it takes this answer now.
    OfflineResult<OfflineAssignment::Question> asked(const QUuid& question, const QStringList& responses,
                                                     std::optional<quint64> durationMs) const;
    /// Takes an answer and gives whether it is right. Without a verdict from a grader the question's solution decides,
    /// which not every question has.
    OfflineResult<bool> record(const QUuid& question, const QStringList& responses, std::optional<quint64> durationMs,
                               std::optional<bool> verdict = {});
    OfflineResult<void> restart();

    static const records::Description<OfflineAssignmentRecord>& description();
};
