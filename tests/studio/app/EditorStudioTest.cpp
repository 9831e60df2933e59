/*
 * Leads an EditorStudio from its door to dashboard, board and desk and checks the stage, visit and
 * project it reports on the way. Two clocks matter: transitions run on the time of
 * TestSurroundings and move only with advance(), while reading and saving projects takes real time
 * and is waited for with await(). The fixture gives each test its own folder, preferences and
 * accounts, and open() builds a studio on top of them. What a test stores or sets before open()
 * therefore decides how that studio begins.
 */
#include "app/EditorStudio.h"
#include "model/ProjectStore.h"
#include "support/TestSurroundings.h"

#include <QDeadlineTimer>
#include <QTemporaryDir>

#include <gmock/gmock.h>

namespace {

using Destination = StudioStage::Destination;
using Visit = FirstVisitTransition;

StudioStage ready(Destination destination) { return StudioStage::Ready{destination}; }

class EditorStudioTest : public testing::Test
{
protected:
    /// A dashboard that was left may still be reading, and would tell the time of this test in the next.
    ~EditorStudioTest() override { QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete); }

    // Every call makes a new studio on the same accounts and preferences, so a test can change
    // what is stored and open again. The studio refers to members of the fixture and must not
    // outlive them.
    std::unique_ptr<EditorStudio> open() { return std::make_unique<EditorStudio>(surroundings, accounts); }

    // Once a start is stored, even a default one, the user counts as known: proceed() then leads
    // to a handoff. Tests that leave this out get the first visit instead.
    void keepStart(PersonalStart start) { preferences->set(PersonalStart::key(), start.encoded()); }

    /// Lets the work of the stores end, which needs real time and not the test's.
    void await(const std::function<bool()>& reached)
    {
        // Twenty seconds of real time, after which a condition that never comes true fails the
        // test instead of hanging it.
        const QDeadlineTimer patience(20'000);
        while (!reached() && !patience.hasExpired())
            QCoreApplication::processEvents();
        // A failing ASSERT only leaves await() and not the test that called it, so further
        // failures can follow from the first.
        ASSERT_TRUE(reached());
    }

    // The order of these members counts: preferences takes its file from the folder, and accounts
    // takes the surroundings, the folder and the preferences. Each has to be built before its
    // users and destroyed after them.
    QTemporaryDir folder;
    TestSurroundings surroundings;
    std::shared_ptr<Preferences> preferences = std::make_shared<Preferences>(folder.filePath(QStringLiteral("p.json")));
    LocalAccounts accounts{surroundings, folder.path(), preferences, std::make_shared<ProjectStore>()};
};

} // namespace

TEST_F(EditorStudioTest, Start_FollowsTheStoredLaunch)
{
    // Nothing is stored yet, which gives the entry its true. The instant launch turns that to
    // false, and preferredArea skips the entry altogether. Each open() is a temporary that is gone
    // before the next start is stored.
    EXPECT_EQ(open()->stage(), StudioStage::Entry{true});
    PersonalStart start;
    start.launch = PersonalStart::Launch::instant;
    keepStart(start);
    EXPECT_EQ(open()->stage(), StudioStage::Entry{false});
    start.launch = PersonalStart::Launch::preferredArea;
    keepStart(start);
    EXPECT_EQ(open()->stage(), ready(Destination::dashboard));
}

TEST_F(EditorStudioTest, Proceed_KnownUser_ReachesTheDashboardAfterTheHandoff)
{
    keepStart({});
    const auto studio = open();

    studio->proceed();
    const StudioStage handoff = studio->stage();
    studio->proceed(); // a second click changes nothing
    EXPECT_EQ(studio->stage(), handoff);
    EXPECT_TRUE(studio->stage().as<StudioStage::Handoff>());
    // The two steps enclose the end of the handoff: at 0.19 seconds it still stands, at 0.21 it is
    // over. The second click must not have started it anew, or it would last beyond that.
    surroundings.advance(0.19);
    EXPECT_EQ(studio->stage(), handoff);
    surroundings.advance(0.02);
    EXPECT_EQ(studio->stage(), ready(Destination::dashboard));
}

TEST_F(EditorStudioTest, Proceed_KnownUser_HasTheirProjectsBeforeTheDoorIsClosed)
{
    keepStart({});
    const auto studio = open();
    studio->proceed();
    // Only real time passes here. The test clock stands still, so the handoff cannot end, and
    // finding the projects loaded shows that reading begins with proceed() and not with the
    // arrival.
    await([&] { return accounts.dashboard()->loaded(); });
    EXPECT_TRUE(studio->stage().as<StudioStage::Handoff>());
}

TEST_F(EditorStudioTest, Proceed_ReducedMotion_IsThereAtOnce)
{
    keepStart({});
    surroundings.setReducedMotion(true);
    const auto studio = open();
    studio->proceed();
    EXPECT_EQ(studio->stage(), ready(Destination::dashboard));
}

TEST_F(EditorStudioTest, FirstVisit_ClosedWhileOpening_ClosesAsLongAsItHadOpened)
{
    const auto studio = open();
    studio->proceed();
    // The visit opens only when the stores have answered, so this needs await(); advancing the
    // test clock would not bring it about.
    await([&] { return studio->visit().is<Visit::Opening>(); });

    surroundings.advance(0.4);
    studio->completeVisit({}); // too early to take input
    EXPECT_TRUE(studio->visit().is<Visit::Opening>());
    studio->closeVisit();
    // The visit had been opening for 0.4 seconds, so closing takes 0.4 as well: at 0.39 it still
    // closes, at 0.41 it is idle.
    surroundings.advance(0.39);
    EXPECT_TRUE(studio->visit().is<Visit::Closing>());
    surroundings.advance(0.02);
    EXPECT_TRUE(studio->visit().is<Visit::Idle>());
}

TEST_F(EditorStudioTest, Proceed_ProjectsCannotBeRead_SaysSoOnceAndLetsTryAgain)
{
    const QString projects = accounts.activeWorkspace().projects;
    // Opening a file for writing creates the file but not the folders above it, so the parent has
    // to be there first.
    ASSERT_TRUE(makeFolder(QFileInfo(projects).path()));
    ASSERT_TRUE(QFile(projects).open(QFile::WriteOnly)); // no folder, also for who may read everything
    const auto studio = open();
    studio->proceed();
    await([&] { return !studio->visitError().isEmpty(); });
    EXPECT_TRUE(studio->visit().is<Visit::Idle>());
    // The failure is told through visitError() alone; the dashboard must not report it a second
    // time.
    EXPECT_EQ(accounts.dashboard()->error(), QString());

    // With the file gone the folder can be read or made again. The old message is cleared by hand
    // so that the empty visitError() at the end speaks for the second attempt.
    ASSERT_TRUE(QFile::remove(projects));
    studio->setVisitError({});
    studio->proceed();
    await([&] { return studio->visit().is<Visit::Opening>(); });
    EXPECT_EQ(studio->visitError(), QString());
}

TEST_F(EditorStudioTest, FirstVisit_ChoosingAProject_ArrivesOnTheBoard)
{
    const auto studio = open();
    studio->proceed();
    await([&] { return studio->visit().is<Visit::Opening>(); });
    // Takes the visit past its opening; only in Choosing does it accept an answer.
    surroundings.advance(1.1);
    EXPECT_TRUE(studio->visit().is<Visit::Choosing>());

    studio->completeVisit({FirstRoute::other}); // leads on to a search and never to the end
    // A topic of nothing but spaces counts as none, so the visit stays where it is.
    studio->completeVisit({FirstRoute::custom, QStringLiteral("  ")});
    EXPECT_TRUE(studio->stage().atTheDoor());
    studio->completeVisit({FirstRoute::world});
    EXPECT_TRUE(studio->stage().as<StudioStage::Arriving>());
    // The project already exists while the studio is still arriving, so the board has something to
    // show during the transition.
    ASSERT_TRUE(studio->project());
    EXPECT_EQ(studio->project()->data().mode, StudioMode::world);
    surroundings.advance(1.1);
    EXPECT_EQ(studio->stage(), ready(Destination::workspace));
    EXPECT_TRUE(studio->visit().is<Visit::Idle>());
}

TEST_F(EditorStudioTest, FirstVisit_ChoosingATopic_ArrivesAtADeskThatGoesWithItsAccount)
{
    const auto studio = open();
    studio->proceed();
    await([&] { return studio->visit().is<Visit::Opening>(); });
    surroundings.advance(1.1);
    // Has to come before completeVisit(), which then goes straight to the desk without any time
    // passing.
    surroundings.setWindowActive(false); // nobody watches: no arrival

    studio->completeVisit({FirstRoute::fractions});
    EXPECT_EQ(studio->stage(), ready(Destination::desk));
    ASSERT_TRUE(studio->firstWorkspace());

    // create() and select() answer with a message, and an empty one means success. Choosing the
    // new account must drop the desk, since its workspace belongs to the account before.
    ASSERT_EQ(accounts.create(QStringLiteral("Mira")), QString());
    accounts.select(accounts.users().last().id);
    EXPECT_EQ(studio->stage(), ready(Destination::dashboard));
    EXPECT_FALSE(studio->firstWorkspace());
}

TEST_F(EditorStudioTest, Desk_LeftWhileItArrives_LeadsToTheDashboard)
{
    const auto studio = open();
    studio->proceed();
    await([&] { return studio->visit().is<Visit::Opening>(); });
    surroundings.advance(1.1);
    studio->completeVisit({FirstRoute::fractions});
    surroundings.advance(0.5);

    // Half a second into the arrival the destination changes at once, and the stage is looked at
    // after 0.5 + 0.6 = 1.1 seconds, the time that ended an arrival in the test of the board.
    studio->closeDesk();
    EXPECT_EQ(studio->destination(), Destination::dashboard);
    surroundings.advance(0.6);
    EXPECT_EQ(studio->stage(), ready(Destination::dashboard));
    EXPECT_TRUE(studio->visit().is<Visit::Idle>());
}

TEST_F(EditorStudioTest, Project_NewFromTheDashboard_RisesInAndLeadsBack)
{
    const auto studio = open();
    studio->enterDashboard();
    studio->newProject(QStringLiteral("Brindor"));
    // The exact comparison holds because the test clock has not moved since newProject() took the
    // time.
    EXPECT_EQ(studio->emergence(), surroundings.uptime());
    surroundings.setReducedMotion(true); // ends what is moving
    EXPECT_EQ(studio->stage(), ready(Destination::workspace));
    // On the board this must do nothing; otherwise leaving the workspace would not end at the
    // dashboard.
    studio->openDesk(); // only from the dashboard
    studio->leaveWorkspace();
    EXPECT_EQ(studio->stage(), ready(Destination::dashboard));
    EXPECT_TRUE(studio->project()) << "a board that fades still shows it";
    // Leaving and closing are two steps: the project stays after leaveWorkspace() and is released
    // only here.
    studio->closeProject();
    EXPECT_FALSE(studio->project());
}

TEST_F(EditorStudioTest, Project_OfAnotherModeThanTheTower_OpensFromTheDashboard)
{
    const auto made = accounts.activeWorkspace().makeSession();
    made->change([](CreatorProject& project) { project.mode = StudioMode::classic; });
    // Nobody waits for the save itself, so the session's dirty() tells when the project is on
    // disk. Only then is the studio opened that has to find it.
    detach(made->save());
    await([&] { return !made->dirty(); });

    const auto studio = open();
    studio->enterDashboard();
    await([&] { return accounts.dashboard()->loaded(); });
    studio->openProject(made->data().id);
    // Waits for either outcome, so that a project that fails to open is reported by its error at
    // once and not by the end of the patience.
    await([&] { return studio->onBoard() || !accounts.dashboard()->error().isEmpty(); });
    EXPECT_EQ(accounts.dashboard()->error(), QString());
    EXPECT_EQ(studio->project()->data().mode, StudioMode::classic);
}

TEST_F(EditorStudioTest, Account_ChangedOnTheDashboard_ShowsItsProjects)
{
    const auto studio = open();
    studio->enterDashboard();
    ASSERT_EQ(accounts.create(QStringLiteral("Mira")), QString());
    ASSERT_EQ(accounts.select(accounts.users().last().id), QString());
    // The dashboard is asked for anew on each turn, not kept from before the account changed.
    await([&] { return accounts.dashboard()->loaded(); });
}
