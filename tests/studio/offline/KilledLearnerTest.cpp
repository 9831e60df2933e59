/*
 * Kills a learner's process again and again while it answers, and checks that the service ends up
 * with each confirmed answer exactly once. The test starts its own program anew as the learner,
 * which prints a number for each answer the store has confirmed. That number is also the answer's
 * duration, so it can be found again in the service's record. All lives share one folder and one
 * service. At the end an undisturbed learner delivers what is left, and the printed numbers are
 * compared with those that arrived.
 */
#include "AssignmentService.h"
#include "offline/LocalAssignmentCatalog.h"
#include "offline/OfflineQuizStore.h"
#include "platform/Tasks.h"
#include "SampleAssignment.h"
#include "support/Comes.h"
#include "support/DiskRoom.h"
#include "support/SecondRun.h"

#include <random>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

// Fixed values and UUIDs made from names come out the same in each process. Random ones would give
// each life another assignment.
const OfflineAssignmentID id{QUuid(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11), 7,
                             QUuid::createUuidV5(QUuid(), u"g"_s),     QUuid::createUuidV5(QUuid(), u"a"_s),
                             QUuid::createUuidV5(QUuid(), u"p"_s),     12};

/// A learner's studio, which reaches the service at this socket.
struct Learner {
    // Declared first, because the link and the store are built from it.
    Surroundings surroundings;
    std::shared_ptr<RealtimeLink> link;
    std::shared_ptr<LocalAssignmentCatalog> catalog;
    OfflineQuizStore store;

    Learner(const QString& folder, const QString& socket)
        : link(std::make_shared<RealtimeLink>(socket, QUuid(), std::make_shared<EditorTrace>(surroundings))),
          catalog(std::make_shared<LocalAssignmentCatalog>(link, id.account, id.user)),
          store(surroundings, folder, std::make_shared<SampleKeys>())
    {
        link->connect();
    }

    QCoro::Task<> deliverForEver()
    {
        while (true) {
            auto delivering = store.synchronize(id, catalog);
            const OfflineResult<qsizetype> delivered = co_await delivering;
            // Covers a store that has no assignment yet as well as a delivery that failed. The
            // download's own result is not needed, as the next round tries again.
            if (!delivered) {
                auto downloading = store.download(id, catalog);
                co_await downloading;
            }
            const auto pausing = surroundings.after(0.002);
            co_await pausing;
        }
    }

    /// Answers any open question, rightly or not. The answer's duration tells it from all others.
    bool answerAny(quint64 duration, std::mt19937& random)
    {
        const OfflineResult<OfflineAssignment> lesson = store.openOffline(id).result();
        if (!lesson)
            return false;
        // A finished assignment begins anew, so that there is always something left to answer.
        // This is no answer, so nothing is reported for it.
        if (lesson->progress.completed) {
            store.repeatAssignment(id).waitForFinished();
            return false;
        }
        QUuid question;
        // Draws until it finds a question whose last attempt wasn't right. An assignment that
        // isn't completed has one, so the loop ends.
        do
            question = questionAt(*lesson, int(random() % lesson->questions.size()));
        while (lesson->progress.attemptsAt(OfflineAssignment::key(question)).endsWith(true));
        // Right about one time in three, so that many questions take several attempts.
        const QStringList choice = answerTo(*lesson, question, random() % 3 == 0);
        return QCoro::waitFor(store.answer(id, question, choice, duration)).has_value();
    }
};

/// Answers until it is killed, and names each answer that was confirmed. Answers are delivered meanwhile, and now and
/// then the disk is full.
[[noreturn]] void learn(const QStringList& place, quint64 duration)
{
    Learner learner(place[0], place[1]);
    std::mt19937 random{std::uint32_t(duration)};
    detach(learner.deliverForEver());
    // The number goes up even when no answer was kept, so none is used twice within a life.
    for (;; ++duration) {
        setDiskRoom(random() % 4 != 0);
        if (learner.answerAny(duration, random)) {
            std::printf("kept %llu\n", duration);
            // A killed process loses what is still in its buffer, and the test waits for this
            // line.
            std::fflush(stdout);
        }
        // The condition never holds, so this just gives the event loop a moment for the
        // deliveries.
        comes([] { return false; }, 1);
    }
}

} // namespace

TEST(KilledLearner, EachConfirmedAnswer_IsDeliveredInTheEndAndCountsOnce)
{
    // In the started process this branch is taken and never left. The three arguments are the
    // folder, the socket and the first number.
    if (const QStringList place = SecondRun::told(); !place.isEmpty())
        learn(place, place[2].toULongLong());

    const QTemporaryDir folder(u"/dev/shm/tavvel-XXXXXX"_s); // no disk to wait for: more is done in each life
    AssignmentService service(sampleAssignment(id, 5));
    std::mt19937 random(1);
    // Asked twice for each request, so about one request in 15 loses its connection, before or
    // after it is carried out.
    service.breaks = [&] { return random() % 30 == 0; };
    service.hears = [&](const auto&) { service.offered = random() % 30 != 0; };

    QSet<quint64> confirmed;
    for (int round = 0; round < 40; ++round) {
        // Each life has 100,000 numbers of its own; round 3 starts at 300,000.
        SecondRun learner({folder.path(), service.socket(), QString::number(round * 100'000)});
        QByteArray said;
        // The kill waits for a first confirmed answer, so no life passes without one. What was
        // read is gathered, since a line may come in pieces.
        ASSERT_TRUE(comes([&] { return (said += learner.readAllStandardOutput()).contains("kept"); }, 60'000))
            << said.toStdString();
        QDeadlineTimer moment(int(random() % 150));
        comes([&] { return moment.hasExpired(); });
        learner.kill();
        learner.waitForFinished();
        // Lines printed shortly before the kill are still in the pipe and must count as confirmed.
        said += learner.readAllStandardOutput();
        for (const QByteArray& line : said.split('\n'))
            if (line.startsWith("kept ") && line.size() > 5)
                confirmed.insert(line.mid(5).toULongLong());
    }

    // From here on nothing is disturbed, so what is still waiting in the store can get through.
    service.breaks = [] { return false; };
    service.hears = [](const auto&) {};
    service.offered = true;
    Learner last(folder.path(), service.socket());
    ASSERT_TRUE(comes([&] { return last.link->ready(); }));
    ASSERT_TRUE(QCoro::waitFor(last.store.synchronize(id, last.catalog))
                || QCoro::waitFor(last.store.download(id, last.catalog)))
        << "nothing waits any more";
    EXPECT_TRUE(records::same(last.store.openOffline(id).result().value(), service.assignment()));

    QList<quint64> counted;
    for (const OfflineSubmission& submission : service.record.pending)
        if (const auto* attempt = std::get_if<OfflineAttempt>(&submission))
            counted.append(attempt->durationMs.value());
    EXPECT_GT(confirmed.size(), 100);
    EXPECT_EQ(QSet(counted.begin(), counted.end()).size(), counted.size()) << "some count twice";
    // The service may hold more than was confirmed, since a learner can be killed between keeping
    // an answer and printing its number. Only the reverse would be a loss.
    EXPECT_TRUE(QSet(counted.begin(), counted.end()).contains(confirmed)) << "some are lost";
}
