/*
 * Passes each request on to m_files as a function over the quizzes or the assignments, and gives
 * back a future or a task with the outcome. The functions hold copies of their arguments, since
 * the caller's may be gone by the time they run. Where the time matters, the clock is read here
 * and handed in. The tasks for players and for answers may go to the files twice with other work
 * in between, so they copy what they need from the store before they first wait.
 */
#include "offline/OfflineQuizStore.h"

#include <QCoroFuture>

using Quizzes = OfflineQuizCopies;
using Assignments = OfflineAssignments;
using Record = OfflineAssignmentRecord;

QFuture<bool> OfflineQuizStore::quizOccupied(const OfflineQuizID& id) const
{
    return m_files.quizzes([id](const Quizzes& all) { return all.occupied(id); });
}

QFuture<OfflineResult<void>> OfflineQuizStore::save(const OfflineQuizContent& content, const OfflineQuizID& id) const
{
    return m_files.quizzes([content, id](const Quizzes& all) { return all.save(content, id); });
}

QFuture<OfflineResult<QByteArray>> OfflineQuizStore::sealQuiz(const OfflineQuizContent& content,
                                                              const OfflineQuizID& id) const
{
    return m_files.quizzes([content, id](const Quizzes& all) { return all.seal(content, id); });
}

QFuture<OfflineResult<void>> OfflineQuizStore::installQuiz(const QByteArray& sealed, const OfflineQuizID& id) const
{
    return m_files.quizzes([sealed, id](const Quizzes& all) { return all.install(sealed, id); });
}

QFuture<OfflineResult<OfflineQuizContent>> OfflineQuizStore::load(const OfflineQuizID& id) const
{
    return m_files.quizzes([id](const Quizzes& all) { return all.load(id); });
}

QFuture<OfflineResult<std::optional<OfflineQuizContent>>> OfflineQuizStore::existingQuiz(const OfflineQuizID& id) const
{
    return m_files.quizzes([id](const Quizzes& all) { return all.existing(id); });
}

QFuture<OfflineResult<QByteArray>> OfflineQuizStore::storedQuiz(const OfflineQuizID& id) const
{
    return m_files.quizzes([id](const Quizzes& all) { return all.stored(id); });
}

QFuture<OfflineResult<OfflineQuizContent>> OfflineQuizStore::verifiedContent(const QByteArray& sealed,
                                                                             const OfflineQuizID& id) const
{
    return m_files.quizzes([sealed, id](const Quizzes& all) { return all.verified(sealed, id); });
}

QFuture<OfflineResult<void>> OfflineQuizStore::discardQuizCopy(const OfflineQuizID& id) const
{
    return m_files.quizzes([id](const Quizzes& all) { return all.discard(id); });
}

QFuture<void> OfflineQuizStore::blockQuiz(const OfflineQuizID& id) const
{
    // Takes the quizzes as changeable, as revokeQuiz() does, where the other functions for quizzes
    // get by with a const reference.
    return m_files.quizzes([id](Quizzes& all) { all.block(id); });
}

QFuture<OfflineResult<void>> OfflineQuizStore::revokeQuiz(const OfflineQuizID& id) const
{
    return m_files.quizzes([id](Quizzes& all) { return all.revoke(id); });
}

QFuture<OfflineResult<OfflineAssignment>> OfflineQuizStore::openOffline(const ID& id) const
{
    // The clock is read when this is called, not when the function runs, so a delay in between
    // changes nothing for the learner. Of the record only the lesson goes out.
    return m_files.assignments([id, now = m_surroundings.now()](const Assignments& all) {
        return all.open(id, now).map([](const Record& record) { return record.lesson; });
    });
}

QFuture<OfflineResult<QByteArray>> OfflineQuizStore::media(const ID& id, const QUuid& question,
                                                           const QString& digest) const
{
    return m_files.assignments(
        [=, now = m_surroundings.now()](const Assignments& all) { return all.media(id, question, digest, now); });
}

QCoro::Task<OfflineResult<std::unique_ptr<QuizMediaPlayer>>> OfflineQuizStore::player(ID id, QUuid question) const
{
    // After the first co_await nothing may go through this, as the store can be gone by then. The
    // copy keeps the files at hand; the surroundings are only referred to, so they have to outlive
    // the task.
    const OfflineFiles files = m_files;
    const Surroundings& surroundings = m_surroundings;
    const auto reading = files.assignments(
        [=, now = surroundings.now()](const Assignments& all) { return all.clip(id, question, now); });
    const OfflineResult<OfflineClip> clip = co_await reading;
    if (!clip)
        co_return refused(clip.error());
    auto preparing = offlineQuizPlayer(*clip);
    OfflineResult<std::unique_ptr<QuizMediaPlayer>> player = co_await std::move(preparing);
    // It may have been revoked meanwhile, or have expired.
    const auto asking =
        files.assignments([id, now = surroundings.now()](const Assignments& all) { return all.open(id, now); });
    // Only success counts here, the record itself isn't used. The clock was read anew: for a clip
    // read at 9:59 whose player is ready at 10:01, the second open() gets 10:01.
    const OfflineResult<Record> open = co_await asking;
    if (!open)
        co_return refused(open.error());
    co_return player;
}

QCoro::Task<OfflineResult<bool>> OfflineQuizStore::answer(ID id, QUuid question, QStringList responses,
                                                          Duration duration) const
{
    const OfflineFiles files = m_files;
    // One time serves both steps. When an answer comes in at 9:59 and its grading ends at 10:01,
    // edit() still gets 9:59, so a slow grader doesn't make the answer late.
    const QDateTime now = m_surroundings.now();
    // Stays empty without a grader, and record() then gets no verdict to go by.
    std::optional<bool> verdict;
    if (m_grader) {
        const OfflineQuizGrader grader = *m_grader;
        // Looks the question up without changing the record. If the assignment can't be opened or
        // asked() refuses, the task ends before the grader has any work.
        const auto asking = files.assignments([=](const Assignments& all) {
            return all.open(id, now).and_then(
                [&](const Record& record) { return record.asked(question, responses, duration); });
        });
        const OfflineResult<OfflineAssignment::Question> asked = co_await asking;
        if (!asked)
            co_return refused(asked.error());
        auto grading = grader.grade(*asked, responses);
        const OfflineResult<bool> graded = co_await grading;
        // A grading that failed leaves before edit(), so while there is a grader no answer is kept
        // without its verdict.
        if (!graded)
            co_return graded;
        verdict = *graded;
    }
    // The inner function refers to the copies in the outer one, so edit() has to call it before it
    // returns.
    const auto answering = files.assignments([=](const Assignments& all) {
        return all.edit(id, now, [&](Record& record) { return record.record(question, responses, duration, verdict); });
    });
    const OfflineResult<bool> correct = co_await answering;
    co_return correct;
}

QCoro::Task<OfflineResult<bool>> OfflineQuizStore::answer(ID id, QUuid question, QList<QUuid> choices,
                                                          Duration duration) const
{
    // Choices go the way of other responses, each as the key that OfflineAssignment gives it, in
    // their order.
    QStringList responses;
    for (const QUuid& choice : choices)
        responses.append(OfflineAssignment::key(choice));
    return answer(id, question, responses, duration);
}

QFuture<OfflineResult<void>> OfflineQuizStore::repeatAssignment(const ID& id) const
{
    return m_files.assignments([id, now = m_surroundings.now()](const Assignments& all) {
        return all.edit(id, now, [](Record& record) { return record.restart(); });
    });
}

QCoro::Task<OfflineResult<void>> OfflineQuizStore::download(ID id, std::shared_ptr<OfflineAssignmentCatalog> from,
                                                            std::stop_token stopped) const
{
    // The time is fixed at the start for the whole download; synchronize() passes none on.
    return OfflineExchange::download(m_files, id, std::move(from), m_surroundings.now(), stopped);
}

QCoro::Task<OfflineResult<qsizetype>>
OfflineQuizStore::synchronize(ID id, std::shared_ptr<OfflineAssignmentService> with, std::stop_token stopped) const
{
    return OfflineExchange::synchronize(m_files, id, std::move(with), stopped);
}

QFuture<OfflineResult<void>> OfflineQuizStore::revoke(const ID& id) const
{
    return m_files.assignments([id](Assignments& all) { return all.revoke(id); });
}
