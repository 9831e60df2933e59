/*
 * Runs a learning session against the real companion program, a process of its own that keeps the
 * journeys in a folder. Requests are asynchronous: a test asks for something, waits until the
 * session is no longer busy, and then looks at the state, the typed answer or the issue shown.
 * Many tests disturb this path by killing or stopping the companion, deleting its folder or
 * opening a second session. The lock file in the folder tells whether a companion is still alive.
 */
#include "learning/LearningSession.h"
#include "support/Comes.h"
#include "support/CompanionSignal.h"
#include "support/Places.h"
#include "support/Quickest.h"
#include "support/SecondRun.h"
#include "support/TestSurroundings.h"

#include <QDir>
#include <QElapsedTimer>
#include <QtCore/qtestsupport_core.h>
#include <QTemporaryDir>

#include <gmock/gmock.h>

#include <csignal>

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

const QString companion = QString::fromUtf8(places::realtimeProgram);
// Shown if a companion can't be started or doesn't answer in time; the sentence below is for one
// that was connected and then went away.
const QString unreachable = u"Der lokale Lerndienst ist nicht erreichbar. Bitte erneut laden."_s;
const QString interrupted = u"Verbindung unterbrochen. Bitte lade deinen Lernstand erneut."_s;

/// A task whose answer the tests know.
LearningMaterial capital()
{
    // Each call makes a task with a new id, so a journey can only be found again through the same
    // topic. The probe asks for Italy, which lets a test tell from the prompt which answer is due.
    return {.prompt = u"Wie heißt die Hauptstadt von Frankreich?"_s,
            .answer = u"Paris"_s,
            .aids = {.basics = u"Sie liegt an der Seine."_s,
                     .probe = u"Wie heißt die Hauptstadt von Italien?"_s,
                     .expected = u"Rom"_s}};
}

// A learner with a folder, a clock and a session of their own. The order of the members matters:
// the folder name needs the home, the session needs both the folder and the surroundings, and on
// the way out the session goes before the home is deleted.
struct Learner {
    QTemporaryDir home;
    QString folder = home.path() + u"/Learning"_s;
    TestSurroundings surroundings;
    LearningSession session;

    explicit Learner(LearningTopic topic = LearningTopic::personal(capital()), const QString& program = companion,
                     LearningConnection::Patience patience = {})
        : session(surroundings, folder, program, std::move(topic), patience)
    {
    }

    /// The companion still writes while it ends.
    ~Learner() { QCoro::waitFor(LearningSession::finishAll()); }

    /// Waits for what was asked for last.
    bool done()
    {
        // Being idle doesn't mean success; callers look at the state or the issues afterwards.
        return comes([&] { return !session.busy(); });
    }
    // Needs a state, so begin has to have succeeded before.
    const LearningSnapshot& state() const { return *session.state(); }

    // Starts or reconnects the companion and waits for the first state. A failed ASSERT_TRUE
    // leaves this helper only, not the test that called it.
    void begin()
    {
        session.resume();
        ASSERT_TRUE(done());
        ASSERT_TRUE(session.state()) << qPrintable(session.connectionIssue());
    }

    void answer(const QString& text)
    {
        session.setAnswer(text);
        session.submit();
        ASSERT_TRUE(done());
    }

    // The leading colons reach the free function, which the member of the same name hides.
    void signalCompanion(int signal) const { ::signalCompanion(folder, signal); }
    // A running companion holds this lock, so taking it succeeds only after the process has gone.
    // The lock is given up again at once, which lets a later companion start.
    bool companionIsGone() const { return FileLock::take(folder + u"/host.lock"_s).has_value(); }
};

} // namespace

TEST(LearningSession, TwentyAnswers_CompanionIsKilledTwice_NothingIsLost)
{
    Learner learner;
    LearningSession& session = learner.session;
    learner.begin();
    QElapsedTimer time;
    QList<qint64> verdicts; // ms from each answer
    // The clock starts when the session gets busy and is read when it is idle again with a
    // verdict.
    QObject::connect(&session, &LearningSession::busyChanged, [&] {
        if (session.busy())
            time.start();
        else if (session.state() && session.state()->result)
            verdicts.append(time.elapsed());
    });
    for (int count = 1; count <= 20; ++count) {
        // Practice and probe questions both occur among the twenty, so the prompt decides which
        // answer is right.
        const bool probing = learner.state().prompt.contains(u"Italien"_s);
        const QString answer = probing ? u"Rom"_s : u"Paris"_s;
        // Happens at the 7th and the 14th answer. The half-typed "Pa" or "Ro" was never sent and
        // has to survive both the broken connection and the new start.
        if (count % 7 == 0) {
            session.setAnswer(answer.left(2));
            learner.signalCompanion(SIGKILL);
            ASSERT_TRUE(comes([&] { return !session.connectionIssue().isEmpty(); }));
            EXPECT_EQ(session.connectionIssue(), interrupted);
            session.resume();
            ASSERT_TRUE(learner.done());
            EXPECT_EQ(session.connectionIssue(), QString());
            EXPECT_EQ(session.answer(), answer.left(2));
        }
        learner.answer(answer);
        ASSERT_TRUE(learner.state().result) << count << qPrintable(session.inputIssue() + session.connectionIssue());
        EXPECT_TRUE(learner.state().result->correct) << count;
        // An answer that was judged leaves the field empty for the next one.
        EXPECT_EQ(session.answer(), QString());
    }
    const LearningProgress& progress = learner.state().progress;
    // Practice and probe are counted apart, but together they must give all twenty answers,
    // including those from before each kill.
    EXPECT_EQ(progress.practiceSolved + progress.transferSolved, 20);
    EXPECT_LT(std::ranges::min(verdicts), 200) << "a busy machine may hold up the others";
}

TEST(LearningSession, Submit_NoUsableAnswer_TellsWhyAndSendsNothing)
{
    const LearningTopic own = LearningTopic::personal(capital()), fractions = LearningTopic::fractions(),
                        cards = LearningTopic::listed(u"de.mathematik.addition"_s, u"Addition"_s);
    const QString missing = u"Bitte gib eine Antwort ein."_s, tooLong = u"Die Antwort ist zu lang. Bitte kürze sie."_s,
                  strange = u"Bitte gib eine kurze Antwort ohne Steuerzeichen ein."_s;
    // The topic is held by reference, so the three topics above have to outlive the table.
    const struct {
        const LearningTopic& topic;
        QString answer, issue;
    } cases[] = {
        {own, u""_s, missing},
        {own, u" \n "_s, missing},
        {own, QString(33, u'ä'), tooLong},
        {own, u"Pa\aris"_s, strange},
        {cards, u"  "_s, missing},
        {cards, QString(33, u'ä'), tooLong},
        {fractions, QString(65, u'1'), tooLong},
    };
    // Each case starts with a new learner, so no issue is carried over. 33 ä are 66 bytes and too
    // long for own tasks and listed topics.
    for (const auto& [topic, answer, issue] : cases) {
        Learner learner(topic);
        learner.begin();
        learner.session.setAnswer(answer);
        learner.session.submit();
        // Sending would make the session busy, so being idle right after submit shows that nothing
        // left it.
        EXPECT_FALSE(learner.session.busy());
        EXPECT_EQ(learner.session.inputIssue(), issue) << qPrintable(answer);
        learner.session.setAnswer(u"1"_s);
        EXPECT_EQ(learner.session.inputIssue(), QString()) << "who writes on has read it";
    }

    Learner learner(fractions);
    learner.begin();
    // Fractions count characters: 65 digits were stopped above, but 64 ä, 128 bytes, are sent. The
    // companion then rejects them, and the learner keeps the text.
    learner.answer(QString(64, u'ä'));
    EXPECT_THAT(learner.session.inputIssue(), Not(AnyOf(QString(), tooLong))) << "the companion says what is wrong";
    EXPECT_EQ(learner.session.answer(), QString(64, u'ä'));
}

TEST(LearningSession, HelpAndSchedule_KeepWhatTheLearnerSeesAndWrites)
{
    Learner learner;
    learner.begin();
    // A wrong answer serves as well as a right one here; what matters is a verdict that the new
    // schedule could wipe away.
    learner.answer(u"Rom"_s);
    ASSERT_TRUE(learner.state().result);
    learner.session.schedule(3);
    ASSERT_TRUE(learner.done());
    EXPECT_EQ(learner.state().days, 3);
    EXPECT_TRUE(learner.state().result) << "the verdict still stands there";

    const QUuid attempt = learner.state().attempt;
    learner.session.setAnswer(u"Par"_s);
    // The second request comes while the first is under way and is dropped, so the help shown is
    // the one for the basics. The help also gives the attempt a new id, but the typed text stays.
    learner.session.help(u"basics"_s);
    learner.session.help(u"solution"_s); // one at a time
    ASSERT_TRUE(learner.done());
    ASSERT_TRUE(learner.state().help);
    EXPECT_EQ(learner.state().help->kind, u"basics"_s);
    EXPECT_NE(learner.state().attempt, attempt);
    EXPECT_EQ(learner.session.answer(), u"Par"_s);

    // The aids of this task have no graphic, so the companion refuses. The learner is told, and
    // the text still isn't lost.
    learner.session.help(u"graphic"_s);
    ASSERT_TRUE(learner.done());
    EXPECT_EQ(learner.session.connectionIssue(), u"Eingabe nicht übernommen. Bitte prüfe deine Antwort."_s)
        << "this task has no such help";
    EXPECT_EQ(learner.session.answer(), u"Par"_s);
}

TEST(LearningSession, Select_AnotherTopic_ShowsItsJourneyAndComesBackToTheFirst)
{
    Learner learner;
    learner.begin();
    learner.answer(u"Paris"_s);
    const LearningSnapshot before = learner.state();
    EXPECT_THAT(learner.session.topics(), SizeIs(3));

    learner.session.setAnswer(u"5"_s);
    // State and answer are emptied at once, before the companion replies, so nothing of the old
    // topic shows under the new one. The next selection comes too early and has no effect.
    learner.session.select(learner.session.topics()[0]);
    EXPECT_FALSE(learner.session.state());
    EXPECT_EQ(learner.session.answer(), QString());
    learner.session.select(LearningTopic::fractions());
    ASSERT_TRUE(learner.done());
    EXPECT_EQ(learner.session.topic().displayTitle(), u"Mathematik · Addition"_s) << "one at a time";

    // This task has a new id, so the answer given above doesn't count for it.
    learner.session.select(LearningTopic::personal(capital()));
    ASSERT_TRUE(learner.done());
    EXPECT_EQ(learner.state().progress.practiceSolved, 0) << "another task of the same words";
    learner.session.select(LearningTopic::fractions());
    ASSERT_TRUE(learner.done());
    EXPECT_TRUE(learner.state().prompt.contains(u'/')) << "a sum of fractions";
}

TEST(LearningSession, CompanionFails_SaysSoAndTakesTheNextTry)
{
    // One program doesn't exist, the other starts and ends at once without ever answering. Both
    // must end the wait with the same message.
    for (const QString& program : {u"/nothing/there"_s, u"/bin/true"_s}) {
        Learner learner(LearningTopic::fractions(), program);
        learner.session.resume();
        ASSERT_TRUE(learner.done());
        EXPECT_EQ(learner.session.connectionIssue(), unreachable);
    }

    Learner waiting(LearningTopic::fractions(), companion, {.answers = std::chrono::seconds(5)});
    waiting.begin();
    // A stopped process keeps its connection but never replies, so only the five seconds of
    // patience can end this wait.
    waiting.signalCompanion(SIGSTOP);
    waiting.session.schedule(1);
    ASSERT_TRUE(waiting.done());
    EXPECT_EQ(waiting.session.connectionIssue(), unreachable);
    // After the failure a new start is needed, and resumeIfNeeded has to notice that by itself.
    waiting.session.resumeIfNeeded();
    ASSERT_TRUE(waiting.done());
    EXPECT_EQ(waiting.session.connectionIssue(), QString());

    // What it keeps lies where a folder stands now.
    Learner learner(LearningTopic::fractions());
    ASSERT_TRUE(QDir().mkdir(learner.folder)); // where others can look in, as after a stay on a memory stick
    learner.begin();
    // The journey is replaced by a folder of the same name, so it can be neither read nor written.
    // Once the folder is gone the next attempt works again, with the same session.
    const QStringList kept = QDir(learner.folder).entryList({u"*journey*"_s}, QDir::Files);
    ASSERT_THAT(kept, SizeIs(1));
    QFile::remove(learner.folder + u'/' + kept[0]);
    QDir(learner.folder).mkdir(kept[0]);
    learner.session.resume();
    ASSERT_TRUE(learner.done());
    EXPECT_EQ(learner.session.connectionIssue(),
              u"Der Lernstand konnte nicht gelesen oder gesichert werden. Bitte erneut laden."_s);
    QDir(learner.folder).rmdir(kept[0]);
    learner.session.resume();
    ASSERT_TRUE(learner.done());
    EXPECT_EQ(learner.session.connectionIssue(), QString());
}

TEST(LearningSession, AnotherStudioHasTheJourneys_SaysSoAndTakesThemWhenTheyAreFree)
{
    Learner learner;
    learner.begin();
    // Both sessions use one folder, but only one companion at a time may have the journeys in it.
    LearningSession second(learner.surroundings, learner.folder, companion, LearningTopic::personal(capital()));
    second.resume();
    ASSERT_TRUE(comes([&] { return !second.busy(); }));
    EXPECT_TRUE(second.connectionIssue().startsWith(u"Dein Lernstand ist noch an anderer Stelle geöffnet"_s))
        << qPrintable(second.connectionIssue());

    // With nothing left to do the companion ends, but not at once; the second session can only
    // succeed after the lock is free.
    learner.session.rest();
    ASSERT_TRUE(comes([&] { return learner.companionIsGone(); }));
    second.resume();
    ASSERT_TRUE(comes([&] { return !second.busy(); }));
    EXPECT_TRUE(second.state()) << qPrintable(second.connectionIssue());
}

TEST(LearningSession, FinishAll_AnswerIsOnItsWay_ArrivesBeforeTheCompanionEnds)
{
    const LearningTopic topic = LearningTopic::personal(capital());
    Learner learner(topic);
    learner.begin();
    learner.session.setAnswer(u"Paris"_s);
    learner.session.submit();
    // The answer has just been sent and nobody waited for it. The new start below finds it
    // counted, so it was saved before the companion ended.
    QCoro::waitFor(LearningSession::finishAll());
    EXPECT_TRUE(learner.companionIsGone());

    learner.begin();
    EXPECT_EQ(learner.state().progress.practiceSolved, 1);
    // Each round starts a companion again, since the last one has ended, and measures only the end
    // with one request under way. The best of the rounds counts, because a busy machine may slow
    // down single ones.
    const auto finish = [&](int) {
        learner.begin();
        learner.session.schedule(1);
        QElapsedTimer time;
        time.start();
        QCoro::waitFor(LearningSession::finishAll());
        return time.elapsed();
    };
    constexpr int noticed = 1000; // ms
    EXPECT_LT(quickest(noticed, finish), noticed);
    learner.begin();
    // The stopped companion can neither answer nor end by itself, so finishAll has to force it.
    // The learner sees no message, because the end was wanted.
    learner.signalCompanion(SIGSTOP);
    learner.session.schedule(1);
    QCoro::waitFor(LearningSession::finishAll());
    EXPECT_TRUE(learner.companionIsGone()) << "one that hangs is made to end";
    EXPECT_EQ(learner.session.connectionIssue(), QString());
}

TEST(LearningSession, FolderIsDeleted_NextStartMakesItAgain)
{
    Learner learner;
    learner.begin();
    // The companion is still running when its folder vanishes, so resumeIfNeeded must see more
    // than a living process to make the folder again.
    ASSERT_TRUE(QDir(learner.folder).removeRecursively());
    learner.session.resumeIfNeeded();
    ASSERT_TRUE(learner.done());
    EXPECT_EQ(learner.session.connectionIssue(), QString());
    learner.answer(u"Paris"_s);
    EXPECT_EQ(learner.state().progress.practiceSolved, 1) << qPrintable(learner.session.connectionIssue());
    EXPECT_THAT(QDir(learner.folder).entryList({u"*journey*"_s}, QDir::Files), SizeIs(1));

    // This time nobody resumes first. The answer is what meets the missing folder; it only leads
    // to a new journey and isn't counted, whereas the next one is.
    ASSERT_TRUE(QDir(learner.folder).removeRecursively());
    learner.answer(u"Paris"_s);
    EXPECT_EQ(learner.state().progress.practiceSolved, 0) << "the journey begins anew";
    learner.answer(u"Paris"_s);
    EXPECT_EQ(learner.state().progress.practiceSolved, 1) << qPrintable(learner.session.connectionIssue());
}

TEST(LearningSession, Rest_LearnerReturnsBeforeTheAnswerArrives_CompanionStays)
{
    Learner learner;
    learner.begin();
    learner.session.setAnswer(u"Paris"_s);
    learner.session.submit();
    // Asks for the end while the answer is still under way; the return that follows has to
    // withdraw it.
    learner.session.rest();
    learner.session.resumeIfNeeded();
    ASSERT_TRUE(learner.done());
    // Any end that was still planned would be over after this, so a lock that is held now means
    // the companion really stayed.
    QCoro::waitFor(LearningRuntime::drain());
    EXPECT_FALSE(learner.companionIsGone());
}

TEST(LearningSession, StudioIsKilled_CompanionIsGone)
{
    // True in the second process, which runs this same test as the studio to be killed. It prints
    // its folder first, flushed because the other side waits for that line, and then stays alive
    // until it is killed.
    if (!SecondRun::told().isEmpty()) {
        Learner learner;
        learner.begin();
        std::printf("%s\n", qPrintable(learner.folder));
        std::fflush(stdout);
        learner.answer(u"Paris"_s);
        QTest::qWait(60'000);
        return;
    }
    SecondRun studio({u"practise"_s});
    // The folder is an absolute path, so the line is found by its leading slash.
    const QString folder = studio.line("/");
    const auto gone = [&] { return FileLock::take(folder + u"/host.lock"_s).has_value(); };
    EXPECT_FALSE(gone());
    // A killed process runs no destructors, so nobody tells the companion to end; it has to notice
    // the loss by itself.
    studio.kill();
    studio.waitForFinished();
    EXPECT_TRUE(comes(gone));
}

TEST(LearningSession, SessionGoes_WhileItAsks_LeavesNothingBehind)
{
    QTemporaryDir home;
    const TestSurroundings surroundings;
    // So deep that no socket could have its path.
    const QString folder = home.path() + u'/' + QString(100, u'x');
    // A folder with too long a path is reached through a link called session in a short directory
    // under /tmp. Counting the links that lead to this folder shows what was left behind.
    const auto aliases = [&] { // of this folder; other programs have theirs there
        const QStringList all = QDir(u"/tmp"_s).entryList({u"kv-learning-*"_s}, QDir::AllEntries);
        return std::count_if(all.begin(), all.end(), [&](const QString& alias) {
            return QFile::symLinkTarget(u"/tmp/"_s + alias + u"/session"_s) == folder;
        });
    };
    bool linked = false;
    // The session is destroyed at the end of each round, after waits from 0 to 100 ms, so the
    // start is broken off at different stages.
    for (const int wait : {0, 1, 5, 30, 100}) {
        LearningSession session(surroundings, folder, companion);
        session.resume();
        QTest::qWait(wait);
        linked = linked || aliases() > 0;
    }
    // Shows that a link was there at least once; otherwise finding none at the end would prove
    // nothing.
    EXPECT_TRUE(linked);
    // Ending goes on after the sessions are destroyed, so the lock and the links are looked at
    // only when it is over.
    QCoro::waitFor(LearningRuntime::drain());
    EXPECT_TRUE(FileLock::take(folder + u"/host.lock"_s));
    EXPECT_EQ(aliases(), 0);

    // After all the broken starts, an ordinary one in the same folder must still succeed.
    LearningSession session(surroundings, folder, companion);
    session.resume();
    ASSERT_TRUE(comes([&] { return !session.busy(); }));
    EXPECT_TRUE(session.state());
    QCoro::waitFor(LearningSession::finishAll());
}
