/*
 * Runs a DashboardState against a real project store and a preferences file in a temporary folder.
 * Projects are mostly saved straight through the repository, so the state learns of them at the
 * next refresh(). Opening a project and refreshing are asynchronous: the tests wait for the
 * returned task, or keep the event loop going until loading() is false. The later tests set
 * preferences directly and ask the state what it makes of them.
 */
#include "dashboard/DashboardState.h"
#include "dashboard/AccountDirectory.h"
#include "dashboard/WorkspacePreferences.h"
#include "model/ProjectStore.h"
#include "support/SampleProject.h"
#include "support/TestSurroundings.h"

#include <QCoroTask>
#include <QDir>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;
using Page = DashboardState::Page;

namespace {

class Dashboard : public Test
{
protected:
    // Writes past the state into the folder it reads from; result() blocks until the file is
    // written. Call refresh() before expecting the project in the state.
    QUuid save(const CreatorProject& project)
    {
        EXPECT_TRUE(repository->save(project, state.workspace().projects).result());
        return project.id;
    }
    void refresh() { QCoro::waitFor(state.refresh()); }
    // For editor(), which hands back no task to wait for. The callback given to it has run, or the
    // error is set, once this returns.
    void waitWhileLoading()
    {
        while (state.loading())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }

    TestSurroundings surroundings;
    const QTemporaryDir folder;
    const std::shared_ptr<ProjectRepository> repository = std::make_shared<ProjectStore>();
    const std::shared_ptr<Preferences> preferences = std::make_shared<Preferences>(folder.filePath("preferences.json"));
    // Declared last because its initializer uses the members above, and so that it is destroyed
    // before the folder is removed.
    DashboardState state{{surroundings, folder.path(), preferences, repository}};
};

} // namespace

TEST_F(Dashboard, Refresh_FillsTheIndex_AndTellsOnlyOfChanges)
{
    save(sampleProject(1, 1));
    int changes = 0;
    for (const auto signal : {&DashboardState::indexChanged, &DashboardState::loadedChanged})
        QObject::connect(&state, signal, [&] { ++changes; });

    // The first refresh accounts for both signals, one each. The second finds the same project and
    // must stay silent, so the count remains 2.
    refresh();
    refresh();

    EXPECT_TRUE(state.loaded());
    EXPECT_THAT(state.projects(), SizeIs(1));
    EXPECT_EQ(changes, 2);
}

TEST_F(Dashboard, Featured_IsTheFocusedProject_OrElseTheNewest)
{
    refresh();
    EXPECT_TRUE(state.featured().id.isNull());
    save(sampleProject(1, 1));
    save(sampleProject(1, 1));
    refresh();
    // The ids come from the sorted list and not from save(), since two files written this close
    // together may have the same time and then the order of saving says nothing.
    const QUuid newest = state.projects()[0].id, older = state.projects()[1].id;
    EXPECT_EQ(state.featured().id, newest);

    state.setFocused(older);
    EXPECT_EQ(state.featured().id, older);
    // The focus still names the removed project here. After the refresh it matches nothing in the
    // list, and the newest takes over.
    QDir(state.workspace().projects + "/" + uuidText(older)).removeRecursively();
    refresh();
    EXPECT_EQ(state.featured().id, newest);
}

TEST_F(Dashboard, Editor_WithoutAProject_EntersANewOneOfTheModeAtOnce)
{
    std::shared_ptr<ProjectSession> entered;
    // There is no file to read, so the callback has to run before editor() returns; the assertion
    // follows without any waiting.
    state.editor({}, StudioMode::world, [&](std::shared_ptr<ProjectSession> session) { entered = session; });

    ASSERT_TRUE(entered);
    EXPECT_EQ(entered->data().mode, StudioMode::world);
    QCoro::waitFor(entered->save());
    refresh();
    EXPECT_EQ(state.featured().id, entered->data().id);
}

TEST_F(Dashboard, Editor_OfAnotherProject_FeaturesItOnlyWhenThePageComesBack)
{
    save(sampleProject(1, 1));
    save(sampleProject(1, 1));
    refresh();
    const QUuid newest = state.projects()[0].id, older = state.projects()[1].id;
    QUuid seen;
    // Notes what is featured at the moment of entering, when the focus must not have moved yet.
    state.editor(older, StudioMode::tower, [&](auto) { seen = state.featured().id; });
    waitWhileLoading();
    EXPECT_EQ(seen, newest);
    EXPECT_EQ(state.featured().id, newest) << "the page that is left may still be seen";

    // The task runs up to its first suspension when refresh() is called, and the new focus is
    // taken over in that part. Waiting first would hide whether the page shows the old project for
    // a moment.
    const auto reading = state.refresh();
    EXPECT_EQ(state.featured().id, older) << "at once, though the projects are still being read";
    QCoro::waitFor(reading);
    EXPECT_EQ(state.featured().id, older);
}

TEST_F(Dashboard, Editor_AskedTwice_OpensTheProjectOnce)
{
    const QUuid project = save(sampleProject(2, 3));
    QList<std::shared_ptr<ProjectSession>> entered;
    const auto take = [&](std::shared_ptr<ProjectSession> session) { entered.append(session); };

    state.editor(project, StudioMode::tower, take);
    state.editor(project, StudioMode::tower, take);
    // Even a request for a new project, which would otherwise be entered at once, is ignored while
    // the first one is loading.
    state.editor({}, StudioMode::tower, take);
    EXPECT_TRUE(state.loading());
    waitWhileLoading();

    ASSERT_THAT(entered, SizeIs(1));
    EXPECT_EQ(entered.first()->data().questions.size(), 3);
}

TEST_F(Dashboard, Editor_OfADamagedProject_SaysSoAndCanOpenTheNext)
{
    const QUuid project = save(sampleProject(1, 1));
    // Cuts the document down to an opening brace, so that the folder is found but its JSON can't
    // be parsed.
    ASSERT_TRUE(writeFile(state.workspace().projects + "/" + uuidText(project) + "/project.json", "{"));

    state.editor(project, StudioMode::tower, [](auto) { ADD_FAILURE() << "entered"; });
    waitWhileLoading();

    EXPECT_THAT(state.error().toStdString(), HasSubstr("beschädigt"));
    EXPECT_EQ(state.workspace().trace->records().back().spans.front().status, EditorTrace::Status::corrupt);
}

TEST_F(Dashboard, GoingAwayWhileItReads_LeavesNothingBehind)
{
    const QUuid project = save(sampleProject(1, 1));
    // A second state on the same workspace, so that it can be destroyed while the one of the
    // fixture lives on.
    auto dashboard = std::make_unique<DashboardState>(state.workspace());
    const auto refreshing = dashboard->refresh();
    const auto loading = dashboard->loadAvatar();
    dashboard->editor(project, StudioMode::tower, [](auto) { ADD_FAILURE() << "entered"; });

    // Three jobs are under way now. Whatever they do when they resume must not touch the destroyed
    // state, and the editor's callback must not run.
    dashboard.reset();

    // The tasks outlive the state and still have to finish, or these waits would not end.
    QCoro::waitFor(refreshing);
    QCoro::waitFor(loading);
    refresh(); // comes after the opening in the same store
}

TEST_F(Dashboard, ImportPhoto_ShowsTheNewPictureUnderItsOldPath)
{
    const QUuid project = save(sampleProject(1, 1));
    const QUrl photo = QUrl::fromLocalFile(folder.filePath("photo.png"));
    QImage image(300, 300, QImage::Format_RGB32);
    image.fill(Qt::red);
    image.save(photo.toLocalFile());

    EXPECT_TRUE(QCoro::waitFor(state.importPhoto(photo, project)));
    // The second import writes to the same path, so the address of the picture can't tell that its
    // content changed. The revision does: two imports make it 2.
    EXPECT_TRUE(QCoro::waitFor(state.importPhoto(photo, project)));
    EXPECT_EQ(state.imageRevision(), 2);
    EXPECT_EQ(state.featured().image, state.featured().customCover);
    EXPECT_TRUE(QCoro::waitFor(state.applyCover(DashboardCover::momiji, project)));
    EXPECT_NE(state.featured().image, state.featured().customCover);

    // Without a project the photo becomes the avatar, here scaled from 300 to 192 pixels a side.
    EXPECT_TRUE(QCoro::waitFor(state.importPhoto(photo, {})));
    EXPECT_EQ(state.avatar().size(), QSize(192, 192));
    EXPECT_TRUE(QCoro::waitFor(state.removeAvatar()));
    EXPECT_TRUE(state.avatar().isNull());
    EXPECT_FALSE(QCoro::waitFor(state.importPhoto(QUrl("https://example.org/photo.png"), {})));
}

TEST_F(Dashboard, Pages_FollowThePersonalStart)
{
    PersonalStart learner{.roles = {PersonalStart::Role::learner}};
    EXPECT_THAT(DashboardState::availablePages(DashboardKind::school, {}),
                ElementsAre(Page::home, Page::projects, Page::analytics, Page::groups));
    EXPECT_THAT(DashboardState::availablePages(DashboardKind::personal, learner), ElementsAre(Page::home));

    // The page set here isn't among the visible ones restored next, so the state falls back to
    // home.
    state.setPage(Page::projects);
    state.restoreVisiblePage({Page::home});
    EXPECT_EQ(state.page(), Page::home);
}

TEST_F(Dashboard, ComingBack_ShowsTheBoardOfThePersonalStart_WhicheverWasSeenLast)
{
    const PersonalStart start{.preferred = PersonalStart::Destination::learning};
    preferences->set(PersonalStart::key(), start.encoded());
    state.setStudy(DashboardStudy::own, DashboardKind::personal);

    // A new state on the same preferences stands for coming back. The preferred destination wins
    // over the study that was set last.
    const DashboardState next(state.workspace());

    EXPECT_EQ(next.study(DashboardKind::personal), DashboardStudy::journey);
}

TEST_F(Dashboard, FirstVisit_IsDueInAnEmptyAccountUntilItIsFinished)
{
    EXPECT_FALSE(state.needsFirstVisit()); // nobody knows yet
    refresh();
    EXPECT_TRUE(state.needsFirstVisit());

    EXPECT_EQ(state.finishFirstVisit({.preferred = PersonalStart::Destination::learning}), "");

    EXPECT_FALSE(state.needsFirstVisit());
    EXPECT_EQ(WorkspacePreferences(preferences).selection().start(), PersonalStart::Destination::learning);
    EXPECT_EQ(state.finishFirstVisit({}), sentence(AccountDirectory::Problem::stale));
}

TEST_F(Dashboard, FirstVisit_IsOverWhereAnythingIsStored)
{
    refresh();
    // That something lies under the key is enough; its type doesn't matter. An empty byte array
    // counts as nothing, while the two characters of an empty JSON list further down count as
    // something.
    preferences->set("dashboard.layout.v1", qint64(7)); // not of the type that is written there
    EXPECT_FALSE(state.needsFirstVisit());
    preferences->set("dashboard.layout.v1", QByteArray());
    EXPECT_TRUE(state.needsFirstVisit());
    const QString board = "dashboard.widgets.v2.personal.own.learningOnly";
    preferences->set(board, QByteArray("[]"));
    EXPECT_FALSE(state.needsFirstVisit());
    preferences->remove(board);
    EXPECT_TRUE(state.needsFirstVisit());

    // Preferences are looked up at once, but a folder is noticed only by reading the projects,
    // hence the refresh.
    ASSERT_TRUE(makeFolder(state.workspace().projects + "/" + uuidText(QUuid::createUuid())));
    refresh();
    EXPECT_FALSE(state.needsFirstVisit()); // a project that can't be read is one too
}

TEST_F(Dashboard, FinishFirstVisit_ThatCannotBeKept_IsStillDue)
{
    refresh();
    ASSERT_TRUE(makeFolder(folder.filePath("preferences.json"))); // a folder lies in the way
    EXPECT_EQ(state.finishFirstVisit({}), sentence(FileProblem::wrongKind));
    EXPECT_TRUE(state.needsFirstVisit());
}
