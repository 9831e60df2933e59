/*
 * Follows a practised task over several runs of the program until its repetition is due, and
 * checks when the reminder switches the session to it. Each run builds its objects anew over the
 * same home folder, so only what was saved carries over. Time is moved forward through the test
 * surroundings. The topic the session shows after a reminder tells whether it took effect.
 */
#include "learning/LearningRepetitions.h"
#include "support/Comes.h"
#include "support/Places.h"
#include "support/TestSurroundings.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;

namespace {

// One constant for all runs: a second task of the same words would have another id, and the saved
// journey wouldn't belong to it.
const LearningMaterial capital{.prompt = u"Wie heißt die Hauptstadt von Frankreich?"_s, .answer = u"Paris"_s};

/// One run of the program with a learner's journeys and preferences.
struct ProgramRun {
    // Comes first because the session and the repetitions are constructed with it; members are
    // made in this order and destroyed in reverse.
    TestSurroundings surroundings;
    std::shared_ptr<Preferences> preferences;
    std::shared_ptr<LearningCollection> tasks;
    std::shared_ptr<LearningSession> session;
    LearningRepetitions repetitions;

    explicit ProgramRun(const QString& home)
        : preferences(std::make_shared<Preferences>(home + u"/preferences"_s)),
          tasks(std::make_shared<LearningCollection>(preferences)),
          session(std::make_shared<LearningSession>(surroundings, home + u"/Learning"_s,
                                                    QString::fromUtf8(places::realtimeProgram))),
          repetitions(surroundings, session, tasks, preferences)
    {
    }
    // Runs before the members are destroyed, so the session's companion has ended before another
    // run opens the same folder.
    ~ProgramRun() { QCoro::waitFor(LearningSession::finishAll()); }

    bool done()
    {
        return comes([&] { return !session->busy(); });
    }
    // Returns the title shown once the session is idle, whether or not the reminder changed it. By
    // default every topic may come up.
    QString remind(const LearningRepetitions::Permission& permits = [](const LearningTopic&) { return true; })
    {
        repetitions.remind(permits);
        EXPECT_TRUE(done());
        return session->topic().title;
    }
    // The distance is counted in milliseconds, while advance takes seconds.
    void passUntil(const QDateTime& moment) { surroundings.advance(double(surroundings.now().msecsTo(moment)) / 1000); }
};

const QString fractions = LearningTopic::fractions().title;

} // namespace

TEST(LearningRepetitions, TopicThatIsDue_AfterARestart_ShowsUpOnceByItself)
{
    const QTemporaryDir home;
    auto run = std::make_unique<ProgramRun>(home.path());
    const auto restart = [&] {
        // The old run has to end first. If the new one were built before the assignment, both
        // would use the home folder at the same time.
        run.reset();
        run = std::make_unique<ProgramRun>(home.path());
    };
    ASSERT_TRUE(run->tasks->change(LearningLibrary::Write{capital, {}}));
    run->session->select(LearningTopic::personal(capital));
    ASSERT_TRUE(run->done());
    // Asks for a repetition after one day; the correct answer below then sets the due time.
    run->session->schedule(1);
    ASSERT_TRUE(run->done());
    run->session->setAnswer(u"Paris"_s);
    run->session->submit();
    ASSERT_TRUE(run->done());
    ASSERT_TRUE(run->session->state() && run->session->state()->dueAt);

    restart();
    // Read after the answer was given, so one day from here is slightly past the due time. The
    // hour before and the minute after leave room for the time the steps took.
    const QDateTime tomorrow = QDateTime::currentDateTimeUtc().addDays(1);
    run->passUntil(tomorrow.addSecs(-3600));
    EXPECT_EQ(run->remind(), fractions) << "nothing is due";
    run->passUntil(tomorrow.addSecs(60));
    // A reminder that is held back, by the permission or by a half-written answer, isn't used up:
    // it comes as soon as the field is empty.
    EXPECT_EQ(run->remind([](const LearningTopic&) { return false; }), fractions) << "the user hides such tasks";
    run->session->setAnswer(u"1/2"_s);
    EXPECT_EQ(run->remind(), fractions) << "somebody is writing an answer";
    run->session->setAnswer({});
    EXPECT_EQ(run->remind(), capital.prompt);
    run->session->select(LearningTopic::fractions());
    ASSERT_TRUE(run->done());
    EXPECT_EQ(run->remind(), fractions) << "who has been reminded may do something else";

    // The journey of the removed task remains in the folder and is overdue in the third run, but
    // without its task there is nothing to show.
    ASSERT_TRUE(run->tasks->change(LearningLibrary::Remove{capital}));
    restart();
    run->passUntil(tomorrow.addDays(1));
    EXPECT_EQ(run->remind(), fractions) << "the task is gone";
}
