/*
 * Plays a learner's work through the store against a service within the test: download an
 * assignment, answer without a connection, deliver later. Answers wait in the sealed copy on disk
 * until the service confirms them. The tests break the link, move the deadline, withdraw the
 * assignment or answer during a delivery, and then compare the service's record with the copy.
 * Nothing may be lost or counted twice, and a copy that was revoked goes only after its answers
 * are delivered.
 */
#include "offline/OfflineQuizStore.h"
#include "AssignmentService.h"
#include "offline/LocalAssignmentCatalog.h"
#include "platform/Tasks.h"
#include "SampleAssignment.h"
#include "support/Comes.h"
#include "support/MadeMedia.h"
#include "support/Places.h"
#include "support/TestSurroundings.h"

#include <QFileInfo>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;
using Error = OfflineAssignmentError;

namespace {

const OfflineProblem revoked = Error::revoked, missing = FileProblem::missing;

/// A learner and the service, with a connection that stands.
struct OfflineLearning : Test {
    QTemporaryDir folder;
    TestSurroundings surroundings;
    // Members are built in this order and destroyed in reverse: the link needs the service's
    // socket and the surroundings, and the catalog needs the link.
    AssignmentService service{sampleAssignment()};
    std::shared_ptr<RealtimeLink> link =
        std::make_shared<RealtimeLink>(service.socket(), QUuid(), std::make_shared<EditorTrace>(surroundings));
    std::shared_ptr<LocalAssignmentCatalog> catalog =
        std::make_shared<LocalAssignmentCatalog>(link, sampleID.account, sampleID.user);
    std::optional<OfflineQuizStore> store;
    const QUuid first = questionAt(service.assignment(), 0), second = questionAt(service.assignment(), 1);

    // Also called in the middle of a test, to connect again after the link was closed.
    void SetUp() override
    {
        startAgain();
        link->connect();
        ASSERT_TRUE(comes([this] { return link->ready(); }));
    }
    void startAgain(std::optional<OfflineQuizGrader> grader = {})
    {
        // Puts a new store on the same folder, as after a restart: whatever the old one held in
        // memory alone is gone.
        store.emplace(surroundings, folder.path(), std::make_shared<SampleKeys>(), std::move(grader));
    }

    OfflineResult<void> download() { return QCoro::waitFor(store->download(sampleID, catalog)); }
    OfflineResult<qsizetype> synchronize() { return QCoro::waitFor(store->synchronize(sampleID, catalog)); }
    OfflineResult<OfflineAssignment> open() { return store->openOffline(sampleID).result(); }
    OfflineResult<bool> answer(const QUuid& question, bool right)
    {
        return QCoro::waitFor(store->answer(sampleID, question, answerTo(service.assignment(), question, right)));
    }
    /// The learner's progress is what the service knows of it.
    bool agrees() { return records::same(open().value(), service.assignment()); }
    // Just the path is asked for, so the vault can do without keys.
    QString path() const { return OfflineAssignments(folder.path(), OfflineQuizVault(nullptr)).path(sampleID); }
    // The deadline itself already counts as expired, so setting it to the present second is
    // enough.
    void passDeadline() { service.record.lesson.expires = quint64(surroundings.now().toSecsSinceEpoch()); }
};

} // namespace

TEST_F(OfflineLearning, WhatIsAnsweredWithoutAConnection_IsDeliveredOnce)
{
    EXPECT_EQ(synchronize().error(), missing);
    ASSERT_TRUE(download());
    EXPECT_EQ(service.requests, 1) << "there are no media to fetch";
    link->close();
    EXPECT_EQ(answer(first, false), false);
    EXPECT_EQ(QCoro::waitFor(store->answer(
                  sampleID, first, QList{uuidFromText(answerTo(service.assignment(), first, true).first())}, 1500)),
              true);
    EXPECT_EQ(answer(second, true), true);
    // Opens another run, in which a question that was solved can be answered again.
    ASSERT_TRUE(store->repeatAssignment(sampleID).result());
    EXPECT_EQ(answer(first, true), true);
    // A delivery that fails keeps what waits.
    EXPECT_EQ(synchronize().error(), OfflineProblem(RealtimeLink::Failure::disconnected));

    SetUp();
    // Three answers, the repetition and one answer in the new run make 5, since repeating is
    // submitted like an answer.
    EXPECT_EQ(synchronize(), 5);
    EXPECT_EQ(service.record.pending.size(), 5);
    EXPECT_TRUE(agrees());
    EXPECT_EQ(synchronize(), 0);
    EXPECT_TRUE(QFileInfo(path()).fileName().endsWith(u"-12.kva"_s)) << path().toStdString();
    EXPECT_TRUE(QFileInfo::exists(path()));
}

TEST_F(OfflineLearning, ConfirmationIsLost_SubmissionComesAgainAndCountsOnce)
{
    ASSERT_TRUE(download());
    answer(first, true);
    int asked = 0;
    // The hook is true for the fourth call alone, so the link breaks once and the second delivery
    // gets through.
    service.breaks = [&] { return ++asked == 4; }; // the answer was taken, its receipt never leaves
    EXPECT_FALSE(synchronize());
    EXPECT_EQ(service.record.pending.size(), 1);
    ASSERT_TRUE(comes([this] { return link->ready(); }));
    // The store counts 1 as delivered, yet the service's record stays at 1: it knows the
    // submission again and confirms it without counting it twice.
    EXPECT_EQ(synchronize(), 1);
    EXPECT_EQ(service.record.pending.size(), 1);
    EXPECT_TRUE(agrees());
}

TEST_F(OfflineLearning, DeadlinePasses_WhatWasAnsweredBeforeIsStillDelivered)
{
    ASSERT_TRUE(download());
    answer(first, true);
    // Only the service knows the new deadline so far. The copy learns of it in the delivery, which
    // is why open() fails afterwards.
    passDeadline();
    EXPECT_EQ(synchronize(), 1);
    EXPECT_EQ(service.record.pending.size(), 1);
    EXPECT_EQ(open().error(), OfflineProblem(Error::expired));
    EXPECT_EQ(answer(second, true).error(), OfflineProblem(Error::expired));
    EXPECT_EQ(download().error(), OfflineProblem(Error::expired));

    service.record.lesson.expires += 60;
    ASSERT_TRUE(download()) << "the teacher gives more time";
    answer(second, true);
    // Now an answer waits while the download brings a later deadline. The copy has to take over
    // the deadline and keep the answer.
    service.record.lesson.expires += 60;
    ASSERT_TRUE(download());
    EXPECT_EQ(open()->expires, service.assignment().expires) << "also while an answer waits";
    EXPECT_EQ(synchronize(), 1);
}

TEST_F(OfflineLearning, NoLongerOffered_AnswersStayUntilTheyAreDelivered)
{
    ASSERT_TRUE(download());
    answer(first, true);
    service.offered = false;
    // The counter lives in the lambda, which therefore has to be mutable. The third call breaks
    // the link, after the store has learned of the withdrawal and before the answer is delivered.
    service.breaks = [this, asked = 0]() mutable { return ++asked == 3; };
    EXPECT_FALSE(synchronize());
    EXPECT_EQ(open().error(), revoked);
    EXPECT_EQ(answer(second, true).error(), revoked);
    // The refusal has to come from the disk, since the new store remembers nothing.
    startAgain();
    EXPECT_EQ(open().error(), revoked) << "also on the next day";

    // It was only a moment's refusal.
    ASSERT_TRUE(comes([this] { return link->ready(); }));
    service.offered = true;
    // A download that succeeds lifts the revocation and leaves the waiting answer in place. With
    // the next one two wait, and the service still has none.
    ASSERT_TRUE(download());
    answer(second, true);
    EXPECT_EQ(service.record.pending.size(), 0);

    service.offered = false;
    // Both answers arrive although the call ends in an error: revoked tells of the assignment's
    // state, not of a failed delivery.
    EXPECT_EQ(synchronize().error(), revoked);
    EXPECT_EQ(service.record.pending.size(), 2);
    EXPECT_FALSE(QFileInfo::exists(path())) << "nothing waits any more";
    EXPECT_EQ(download().error(), revoked);
    service.offered = true;
    EXPECT_TRUE(download());
    // The old copy was deleted, so this progress comes from the service.
    EXPECT_TRUE(agrees());
}

TEST_F(OfflineLearning, LearnerGoesOn_WhileAnswersAreDelivered)
{
    ASSERT_TRUE(download());
    answer(first, false);
    std::optional<OfflineResult<bool>> meanwhile;
    std::optional<OfflineProblem> second;
    service.hears = [&](const AssignmentRequest::Any& request) {
        // Acts on the first change that the service hears, in the middle of the delivery, and just
        // once.
        if (!std::holds_alternative<AssignmentRequest::Change>(request) || meanwhile)
            return;
        // The lambda's captures live in the lambda and not in its coroutine, so it has to outlast
        // the waitFor below.
        const auto both = [&]() -> QCoro::Task<> {
            auto answering = store->answer(sampleID, first, answerTo(service.assignment(), first, true));
            meanwhile = co_await answering;
            auto downloading = store->download(sampleID, catalog);
            const OfflineResult<void> refusal = co_await downloading;
            second = refusal.error();
        };
        QCoro::waitFor(both());
    };
    // Counts the answer that waited at the start. The one given meanwhile is left for the next
    // delivery, and a download is refused as busy so that it can't overwrite either.
    EXPECT_EQ(synchronize(), 1);
    EXPECT_EQ(meanwhile, true);
    EXPECT_EQ(second, OfflineProblem(Error::busy));
    EXPECT_EQ(open()->progress.attempts.at(OfflineAssignment::key(first)), (QList{false, true})) << "nothing is lost";
    EXPECT_EQ(synchronize(), 1);
    EXPECT_TRUE(agrees());
}

TEST_F(OfflineLearning, RevokedMeanwhile_DownloadLeavesNothing)
{
    // Revokes while the download is under way. The download has to notice this before it installs
    // a copy, or it would bring back what was just withdrawn.
    service.hears = [this](const auto&) { EXPECT_TRUE(store->revoke(sampleID).result()); };
    EXPECT_EQ(download().error(), revoked);
    EXPECT_FALSE(QFileInfo::exists(path()));
    // Without this the next download would be revoked too.
    service.hears = [](const auto&) {};
    EXPECT_TRUE(download());

    std::stop_source stop;
    // The stop is requested before the download begins.
    stop.request_stop();
    EXPECT_EQ(QCoro::waitFor(store->download(sampleID, catalog, stop.get_token())).error(),
              OfflineProblem(Cancelled()));
}

TEST_F(OfflineLearning, OtherMaterialUnderTheSameRevision_ReplacesNothing)
{
    ASSERT_TRUE(download());
    const OfflineAssignment kept = *open();
    // The prompt changes and the revision doesn't. Taking this over would put answers already
    // given beside a question that the learner never saw.
    service.record.lesson.questions.begin()->second.prompt = u"Etwas anderes?"_s;
    EXPECT_EQ(download().error(), OfflineProblem(Error::invalidRelease));
    EXPECT_TRUE(records::same(*open(), kept));
}

TEST_F(OfflineLearning, ServiceJudgesOtherwise_AnswerStays)
{
    ASSERT_TRUE(download());
    answer(first, true);
    service.contrary = true;
    // The receipt contradicts the verdict that the learner was shown, so it isn't accepted and the
    // answer goes on waiting.
    EXPECT_EQ(synchronize().error(), OfflineProblem(Error::invalidReceipt));
    service.contrary = false;
    EXPECT_EQ(synchronize(), 1);
}

TEST_F(OfflineLearning, ServiceRefusesOneAnswer_OthersAreDelivered)
{
    ASSERT_TRUE(download());
    answer(first, false);
    answer(first, true);
    answer(second, true);
    ASSERT_TRUE(store->repeatAssignment(sampleID).result());
    answer(second, true);
    // Five submissions wait: two for the first question, one for the second, the repetition and
    // one in the new run. Both for the first are refused, and the repetition and what follows it
    // need the first run complete. So 1 arrives now and 4 later.
    service.refused = first;
    EXPECT_EQ(synchronize().error(), OfflineProblem(RealtimeLink::Failure::rejected));
    EXPECT_EQ(service.record.pending.size(), 1) << "only what needs nothing that is missing";

    service.refused = {};
    EXPECT_EQ(synchronize(), 4);
    EXPECT_TRUE(agrees());
}

TEST_F(OfflineLearning, RevokedWithAnswers_TheyAreDeliveredAndItIsGone)
{
    ASSERT_TRUE(download());
    answer(first, true);
    // Revoked on the learner's side this time, while the service still offers the assignment.
    ASSERT_TRUE(store->revoke(sampleID).result());
    EXPECT_EQ(synchronize().error(), revoked);
    EXPECT_EQ(service.record.pending.size(), 1);
    EXPECT_FALSE(QFileInfo::exists(path()));
    // Not missing, although the file is gone: the revocation is remembered apart from the copy.
    EXPECT_EQ(open().error(), revoked);
}

TEST_F(OfflineLearning, Media_ComeOnceAndAreChecked)
{
    const MadeMedia made;
    const QByteArray sound =
        readFile(made.make(u"sound.wav"_s, u"-f lavfi -i sine=duration=3:sample_rate=8000"_s)).value();
    // Three seconds of 8000 samples with 2 bytes each are 48,000 bytes, more than the 32,768
    // compared here.
    ASSERT_GT(sound.size(), 32 << 10) << "it takes several requests";
    const QString digest = OfflineQuizMedia::digest(sound);
    OfflineAssignment::Question& question = service.record.lesson.questions.at(OfflineAssignment::key(first));
    question.media = {digest};
    // A single arg() fills both places marked %1. The JSON's media have to match question.media,
    // or the question is invalid.
    question.structured = uR"({"public":{"clip":"%1","range":[0.5,1.25]},"key":1,"media":["%1"]})"_s.arg(digest);
    service.media = {{digest, sound}};
    ASSERT_TRUE(download());
    // One request for the assignment and two for the sound. The second download adds just one, as
    // the sound is already there.
    EXPECT_EQ(service.requests, 3);
    ASSERT_TRUE(download());
    EXPECT_EQ(service.requests, 4);
    EXPECT_EQ(store->media(sampleID, first, digest).result(), sound);
    // The sound is stored, but this question doesn't name it, and media are handed out only
    // through a question that does.
    EXPECT_EQ(store->media(sampleID, second, digest).result().error(), OfflineProblem(Error::invalidRelease));
    // WAVE stands in the header of each WAV file, so finding it would mean that the sound lies
    // there unsealed.
    EXPECT_FALSE(readFile(path() + u".media"_s).value().contains("WAVE"));

    const auto player = QCoro::waitFor(store->player(sampleID, first));
    ASSERT_TRUE(player);
    EXPECT_TRUE((*player)->isPrepared());
    // The player stands at the start of the range and not at the start of the clip.
    EXPECT_EQ((*player)->position(), 0.5);
    EXPECT_EQ(QCoro::waitFor(store->player(sampleID, second)).error(),
              OfflineProblem(OfflineQuizError::invalidPackage));

    QFile::remove(path() + u".media"_s);
    // One byte short, so the digest no longer matches. Nothing of it may be stored, and media()
    // then reports it missing.
    service.media = {{digest, sound.chopped(1)}};
    EXPECT_EQ(download().error(), OfflineProblem(OfflineQuizError::invalidPackage));
    EXPECT_EQ(store->media(sampleID, first, digest).result().error(), missing);

    service.media = {{digest, sound}};
    ASSERT_TRUE(download());
    auto preparing = store->player(sampleID, first);
    // The clock reaches the deadline after the player was asked for and before it is handed over.
    // The deadline has to be looked at again at the end.
    surroundings.advance(double(service.assignment().expires) - double(surroundings.now().toSecsSinceEpoch()));
    const auto late = QCoro::waitFor(std::move(preparing));
    ASSERT_FALSE(late);
    EXPECT_EQ(late.error(), OfflineProblem(Error::expired));
}

TEST_F(OfflineLearning, WithACompanion_ItJudgesAnswers)
{
    ASSERT_TRUE(download());
    startAgain(OfflineQuizGrader(QString::fromLocal8Bit(places::realtimeProgram)));
    EXPECT_EQ(answer(first, false), false);
    EXPECT_EQ(answer(first, true), true);
    // The question is solved, so a third answer is refused and not queued, which leaves 2 to
    // deliver.
    EXPECT_EQ(answer(first, true).error(), OfflineProblem(Error::invalidAnswer));
    EXPECT_EQ(synchronize(), 2);
    EXPECT_TRUE(agrees());
}
