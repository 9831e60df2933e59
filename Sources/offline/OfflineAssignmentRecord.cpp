/*
 * Takes a learner's answers and restarts into a queue that waits for the service, and defines how
 * they are stored and matched with what comes back. record() has asked() check an answer, judges
 * it, counts it in a copy of the progress, and then changes the lesson and the queue together.
 * restart() queues that a run was left and opens the next. Submissions are stored in a wrapped
 * form, which the codec puts on and takes off. buildsOn() and confirms() only compare what was
 * queued and change nothing.
 */
#include "offline/OfflineAssignmentRecord.h"

#include "platform/ClosedRange.h"

#include <limits>

using records::field;
using Error = OfflineAssignmentError;

namespace {

// This makes 86,400,000; an attempt of exactly that length still passes asked(), one millisecond
// more does not.
constexpr quint64 longestAttempt = 24 * 60 * 60 * 1000; // in milliseconds
constexpr ClosedRange<qsizetype> responseCount{1, 128};
// Counted in UTF-8, not in characters: 4096 letters of two bytes each make 8192 and are too many.
constexpr ClosedRange<qsizetype> responseBytes{1, 4096};

// An empty list already fails on the count. Only sizes are checked here; whether the answers
// belong to the question is for Question::valid() to say.
bool isSound(const QStringList& responses)
{
    return responseCount.contains(responses.size())
           && std::all_of(responses.begin(), responses.end(),
                          [](const QString& response) { return responseBytes.contains(response.toUtf8().size()); });
}

/// The form of a submission in a document: {"answer":{"_0":{…}}}.
struct StoredAttempt {
    static constexpr std::string_view caseName = "answer";
    OfflineAttempt held;
    static const records::Description<StoredAttempt>& description()
    {
        static const records::Description<StoredAttempt> fields{field<&StoredAttempt::held>("_0")};
        return fields;
    }
};
struct StoredRestart {
    static constexpr std::string_view caseName = "restart";
    OfflineRestart held;
    static const records::Description<StoredRestart>& description()
    {
        static const records::Description<StoredRestart> fields{field<&StoredRestart::held>("_0")};
        return fields;
    }
};
using StoredSubmission = std::variant<StoredAttempt, StoredRestart>;

// The last line relies on there being just two kinds of submission: for a third, std::get would
// throw.
StoredSubmission stored(const OfflineSubmission& submission)
{
    if (const auto* const attempt = std::get_if<OfflineAttempt>(&submission))
        return StoredAttempt{*attempt};
    return StoredRestart{std::get<OfflineRestart>(submission)};
}

/// Older records hold bare attempts.
records::Field<OfflineAssignmentRecord> pendingField()
{
    auto pending = field<&OfflineAssignmentRecord::pending>("pending");
    // Only reading is replaced. Writing stays as field() set it up, so a record that was read in
    // the older form is written back in the current one.
    pending.read = [](std::string_view name, const records::Value& object, OfflineAssignmentRecord& into,
                      records::Reader& reader) {
        const records::Value* const list = object.find(name);
        if (!list)
            reader.missing(name);
        // The current form is tried without the caller's reader, so a failure here only leads on
        // to the older form.
        if (auto submissions = records::read<QList<OfflineSubmission>>(*list)) {
            into.pending = std::move(*submissions);
            return;
        }
        // The second try uses the caller's reader, so a list that fits neither form is reported
        // through it.
        QList<OfflineAttempt> attempts;
        reader.readAt(name, *list, attempts);
        into.pending = {attempts.begin(), attempts.end()};
    };
    return pending;
}

// For an attempt this is the run in which it was made, for a restart the one that it left.
// std::visit in buildsOn() picks the overload.
qint64 runOf(const OfflineAttempt& attempt) { return attempt.currentRun(); }
qint64 runOf(const OfflineRestart& restart) { return restart.run; }

} // namespace

bool buildsOn(const OfflineSubmission& submission, const OfflineSubmission& earlier)
{
    const qint64 run = std::visit([](const auto& held) { return runOf(held); }, submission);
    // A restart that left run 2 opens run 3. An answer from run 3, or a restart that leaves run 3,
    // therefore has to wait for it (3 > 2), while an answer from run 2 does not.
    if (const auto* const restart = std::get_if<OfflineRestart>(&earlier))
        return run > restart->run;
    const auto& before = std::get<OfflineAttempt>(earlier);
    const auto* const attempt = std::get_if<OfflineAttempt>(&submission);
    // Answers to one question are numbered within the run, so a later one needs the earlier. A
    // restart after an attempt gives false here.
    return attempt && run == before.currentRun() && attempt->question == before.question;
}

OfflineResult<OfflineAssignment::Question> OfflineAssignmentRecord::asked(const QUuid& question,
                                                                          const QStringList& responses,
                                                                          std::optional<quint64> durationMs) const
{
    const QString key = OfflineAssignment::key(question);
    const auto found = lesson.questions.find(key);
    // Without earlier attempts endsWith(true) is false, so a first answer passes. After wrong and
    // then right the question is solved and takes nothing more in this run. A missing duration
    // counts as 0.
    if (found == lesson.questions.end() || lesson.progress.completed || lesson.progress.attemptsAt(key).endsWith(true)
        || durationMs.value_or(0) > longestAttempt || !isSound(responses))
        return refused(Error::invalidAnswer);
    return found->second;
}

OfflineResult<bool> OfflineAssignmentRecord::record(const QUuid& question, const QStringList& responses,
                                                    std::optional<quint64> durationMs, std::optional<bool> verdict)
{
    const auto asked = this->asked(question, responses, durationMs);
    if (!asked)
        return refused(asked.error());
    // Without a verdict the solution has to decide, so a structured question is refused and the
    // choices must be possible ones. With a verdict neither is looked at.
    if (!verdict && (asked->structured || !asked->valid(responses)))
        return refused(Error::invalidAnswer);
    const bool correct = verdict ? *verdict : asked->solvedBy(responses);

    const QString key = OfflineAssignment::key(question);
    // A copy, because append() may refuse: the lesson then stays as it was and nothing is queued.
    OfflineAssignment::Progress progress = lesson.progress;
    // The number has to be taken before append() counts this answer: after two wrong ones it is 2
    // + 1 = 3. What the learner is told goes into provisional, which confirms() compares later.
    const OfflineAttempt attempt{.operation = QUuid::createUuid(),
                                 .question = question,
                                 .attempt = progress.attemptsAt(key).size() + 1,
                                 .choices = responses,
                                 .run = progress.currentRun(),
                                 .durationMs = durationMs,
                                 .provisional = correct};
    const auto counted = progress.append({.correct = correct, .durationMs = durationMs}, key, lesson.pointsFor(correct),
                                         qint64(lesson.questions.size()));
    if (!counted)
        return refused(counted.error());
    // Both changes come after the last refusal, so progress and queue stay in step.
    lesson.progress = progress;
    pending.append(attempt);
    return correct;
}

OfflineResult<void> OfflineAssignmentRecord::restart()
{
    OfflineAssignment::Progress& progress = lesson.progress;
    const qint64 left = progress.currentRun();
    // The largest number is refused because left + 1 would overflow.
    if (!progress.completed || left == std::numeric_limits<qint64>::max())
        return refused(Error::invalidAnswer);
    pending.append(OfflineRestart{QUuid::createUuid(), left});
    // This has to come before runs is dereferenced, which may have no value in older copies, and
    // before the attempts are cleared, which are all that those know of the run that ends.
    progress.ensureHistory();
    progress.runs->append(OfflineAssignment::Run{.run = left + 1});
    progress.run = left + 1;
    progress.completed = false;
    progress.attempts.clear();
    lesson.rotateForNextRun();
    return {};
}

bool OfflineReceipt::confirms(const OfflineAttempt& sent, const OfflineAssignment& lesson) const
{
    const auto question = lesson.questions.find(OfflineAssignment::key(sent.question));
    // An attempt that doesn't say what the learner was told is judged again by the lesson's
    // solution. If the lesson lacks the question, only a receipt that says wrong can match.
    const bool expected = sent.provisional
                              ? *sent.provisional
                              : question != lesson.questions.end() && question->second.solvedBy(sent.choices);
    return operation == sent.operation && run == sent.currentRun() && attempt == sent.attempt && correct == expected;
}

void records::Codec<OfflineSubmission>::read(const Value& value, OfflineSubmission& into, Reader& reader)
{
    StoredSubmission stored;
    reader.read(value, stored);
    std::visit([&into](auto& submission) { into = std::move(submission.held); }, stored);
}

void records::Codec<OfflineSubmission>::write(const OfflineSubmission& value, Writer& writer)
{
    writer.write(stored(value));
}

// Submissions have no operator== of their own, so they are compared in their wrapped form.
bool records::Codec<OfflineSubmission>::same(const OfflineSubmission& a, const OfflineSubmission& b)
{
    return Codec<StoredSubmission>::same(stored(a), stored(b));
}

const records::Description<OfflineAttempt>& OfflineAttempt::description()
{
    // Built once, on the first call. The strings are the names in stored documents, so a renamed
    // one no longer matches what was written before.
    static const records::Description<OfflineAttempt> fields{
        field<&OfflineAttempt::operation>("operation"),
        field<&OfflineAttempt::question>("question"),
        field<&OfflineAttempt::attempt>("attempt"),
        field<&OfflineAttempt::choices>("choices"),
        field<&OfflineAttempt::run>("run"),
        field<&OfflineAttempt::durationMs>("durationMs"),
        field<&OfflineAttempt::provisional>("provisional"),
    };
    return fields;
}

const records::Description<OfflineRestart>& OfflineRestart::description()
{
    static const records::Description<OfflineRestart> fields{
        field<&OfflineRestart::operation>("operation"),
        field<&OfflineRestart::run>("run"),
    };
    return fields;
}

const records::Description<OfflineReceipt>& OfflineReceipt::description()
{
    static const records::Description<OfflineReceipt> fields{
        field<&OfflineReceipt::operation>("operation"),
        field<&OfflineReceipt::attempt>("attempt"),
        field<&OfflineReceipt::correct>("correct"),
        field<&OfflineReceipt::completed>("completed"),
        field<&OfflineReceipt::run>("run"),
    };
    return fields;
}

const records::Description<OfflineAssignmentRecord>& OfflineAssignmentRecord::description()
{
    using Record = OfflineAssignmentRecord;
    static const records::Description<Record> fields{
        field<&Record::lesson>("lesson"),
        pendingField(),
        field<&Record::withdrawn>("withdrawn"),
    };
    return fields;
}
