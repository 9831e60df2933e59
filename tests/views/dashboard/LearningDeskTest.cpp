/*
 * Tests how a learner reaches tasks, quizzes and own projects from the learning desk, mostly
 * through its menus by keyboard. The fixture shows a LearningDesk on a sample studio that has
 * begun learning, and keeps its DashboardState. Tests write tasks or projects into that state or
 * into a folder, walk the menus, then check the state and the items shown. Menu entries are chosen
 * by position, so the helpers' counts of key presses depend on the order of the entries.
 */
#include "dashboard/LocalAccounts.h"
#include "dashboard/practice/views/PracticeQuizController.h"
#include "dashboard/WorkspacePreferences.h"
#include "model/ProjectStore.h"
#include "platform/Text.h"
#include "samples/SampleStudio.h"
#include "support/PlayableQuestion.h"
#include "support/Quickest.h"
#include "support/ViewTest.h"

using namespace Qt::StringLiterals;
using namespace testing;

namespace {

struct LearningDeskTest : ViewTest {
    DashboardState* dashboard = nullptr;

    LearningDeskTest()
    {
        auto& root = show(R"(
            Item {
                readonly property DashboardState dashboard: studio.accounts.dashboard

                width: 900
                height: 700

                SampleStudio { id: studio; Component.onCompleted: beginLearning() }
                LearningDesk {
                    width: parent.width
                    dashboard: parent.dashboard
                }
            })");
        dashboard = root.property("dashboard").value<DashboardState*>();
        rest();
    }
    // Picks a menu entry by its zero-based position. The first Down only reaches the first entry,
    // so entry 1 takes two presses. The rests let the menu open and the choice take effect before
    // the next key.
    void choose(const char* button, int entry)
    {
        click(button);
        rest();
        for (int i = 0; i <= entry; ++i)
            press(Qt::Key_Down);
        press(Qt::Key_Return);
        rest();
    }
    /// Opens a quiz that somebody else has written.
    void practise(const CreatorProject& project)
    {
        // Waits for the save to finish, since the project is opened from its file straight
        // afterwards. A failure here leaves only this helper, not the test that called it.
        ASSERT_TRUE(ProjectStore().save(project, received.path()).result());
        choose("play", 1);
        // The file lies in a folder named by the project's id, below the one given to save().
        view.rootObject()->findChild<PracticeQuizController*>()->openReceived(
            QUrl::fromLocalFile(received.filePath(uuidText(project.id)) + "/project.json"));
        rest();
    }

private:
    const QTemporaryDir received;
};

} // namespace

TEST_F(LearningDeskTest, OwnTask_IsPractisedAndRemoved)
{
    const LearningMaterial task{.prompt = u"2 + 2"_s, .answer = u"4"_s};
    ASSERT_TRUE(dashboard->tasks()->change(LearningLibrary::Write{task, {}}));
    // Opens the first task's submenu and picks an entry by its zero-based position. Right already
    // lands on the first entry, so entry 0 takes no Down and entry 3 takes three, one fewer than
    // in choose().
    const auto chooseOfTask = [&](int entry) {
        click("tasks");
        rest();
        press(Qt::Key_Down);
        press(Qt::Key_Right);
        rest();
        for (int i = 0; i < entry; ++i)
            press(Qt::Key_Down);
        press(Qt::Key_Return);
        rest();
    };
    chooseOfTask(0);
    EXPECT_TRUE(dashboard->practicePresented());
    EXPECT_EQ(dashboard->learning()->topic().material, task);
    dashboard->learning()->stop();

    chooseOfTask(3);
    EXPECT_FALSE(dashboard->tasks()->library()->exercises.isEmpty()) << "it asks first";
    // Return alone wouldn't remove the task: Tab first moves to the button that confirms.
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    rest();
    EXPECT_TRUE(dashboard->tasks()->library()->exercises.isEmpty());
}

TEST_F(LearningDeskTest, OwnTask_PressedByAScreenReader_ShowsWhatCanBeDone)
{
    ASSERT_TRUE(dashboard->tasks()->change(LearningLibrary::Write{{.prompt = u"2 + 2"_s, .answer = u"4"_s}, {}}));
    click("tasks");
    rest();
    // Looks the entry up anew at each call, by type, visibility and text, so it can be asked
    // before and after the submenu opens.
    const auto entry = [&](const char* text) {
        return itemIn(*view.contentItem(), [&](const QQuickItem& item) {
            return item.inherits("QQuickMenuItem") && item.isVisible() && item.property("text") == text;
        });
    };
    ASSERT_TRUE(entry("2 + 2"));
    // Uses the accessibility interface instead of keys or the mouse, as assistive tools do. For a
    // task this has to open its submenu, where "Bearbeiten" is found, and not start anything.
    spoken(*entry("2 + 2")).actionInterface()->doAction(QAccessibleActionInterface::pressAction());
    EXPECT_TRUE(comes([&] { return entry("Bearbeiten"); }));
}

TEST_F(LearningDeskTest, OwnTasks_OfMoreThanTheMenuHasRoomFor_TakeNoTimeUntilItOpens)
{
    // Measures in milliseconds how long writing one task takes, including the events it leaves
    // behind, so work that the menu puts off until the event loop is counted too.
    const auto add = [&](int number) {
        const LearningMaterial task{.prompt = u"%1 + 1"_s.arg(number), .answer = u"?"_s};
        QElapsedTimer time;
        time.start();
        EXPECT_TRUE(dashboard->tasks()->change(LearningLibrary::Write{task, {}}));
        QCoreApplication::processEvents();
        return time.elapsed();
    };
    // Fills the menu beyond its room first, so that the measured additions meet a long list.
    for (int i = 0; i < 120; ++i)
        add(i);
    EXPECT_LT(quickest(50, add), 50);

    const LearningMaterial last = dashboard->tasks()->library()->exercises.last();
    click("tasks");
    rest();
    // Up wraps from the top to the last entry, which spares over a hundred presses of Down. Right
    // and Return then pick the first entry of its submenu, which practises the task.
    press(Qt::Key_Up);
    press(Qt::Key_Right);
    rest();
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(dashboard->learning()->topic().material, last);
}

TEST_F(LearningDeskTest, HiddenSketches_AreNotOfferedForOwnTasksEither)
{
    const LearningMaterial task{.prompt = u"2 + 2"_s, .answer = u"4"_s};
    ASSERT_TRUE(dashboard->tasks()->change(LearningLibrary::Write{task, {}}));
    WorkspacePreferences preferences(dashboard->workspace().preferences);
    PersonalStart start = preferences.selection();
    // Hiding the sketch tool takes one entry out of each task's submenu. It is done before the
    // menu opens.
    start.set(std::array{WorkspaceTool::sketch}, false);
    preferences.set(start);
    rest();
    click("tasks");
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Right);
    rest();
    // Two presses reach the removal here, where the full submenu needs three, because the sketch
    // entry before it is gone.
    for (int i = 0; i < 2; ++i)
        press(Qt::Key_Down);
    press(Qt::Key_Return);
    rest();
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    rest();
    EXPECT_TRUE(dashboard->tasks()->library()->exercises.isEmpty()) << "removing comes right after writing";
}

TEST_F(LearningDeskTest, ExampleQuiz_IsTriedQuestionByQuestion)
{
    choose("play", 1);
    EXPECT_TRUE(comes([&] { return item("question0").hasActiveFocus(); })) << "Return begins the first";
    click("question1");
    rest();
    EXPECT_TRUE(shownItem("question0"));
    // Escape closes one layer at a time: first the question, then, with the second press, the list
    // of questions.
    press(Qt::Key_Escape);
    rest();
    EXPECT_TRUE(shownItem("question0")) << "only the question is closed";
    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(shownItem("question0"));
}

TEST_F(LearningDeskTest, Question_PressedAsTheListGoes_StaysClosed)
{
    choose("play", 1);
    ASSERT_TRUE(comes([&] { return shownItem("question0"); }));
    // The reference is kept beyond the closing of the list, since the question can't be looked up
    // as a shown item afterwards.
    QQuickItem& question = item("question0");
    press(Qt::Key_Escape);
    ASSERT_TRUE(comes([&] { return !shownItem("question0"); }));
    // Emits the click directly, as when a press arrives while the list is already going. No mouse
    // event could reach the hidden item.
    QMetaObject::invokeMethod(&question, "clicked");
    rest();
    // Joined into one string, so that a failure prints the complaints themselves.
    EXPECT_EQ(complaints.join(u'\n').toStdString(), "");
    // Opening the list again would bring the question up if the late click had been remembered.
    choose("play", 1);
    EXPECT_FALSE(shownItem("answer")) << "nobody has chosen it since";
}

TEST_F(LearningDeskTest, Question_ChosenWhileAnotherIsShown_TakesItsPlace)
{
    CreatorProject project;
    for (const CreatorQuestionModule kind :
         {CreatorQuestionModule(QuizVisualKind::blur), {CreatorQuestionModule::freeText}}) {
        // The floor and its question share one id. The number is raised only after both have used
        // it, so the next round gets a new one.
        project.floors.append(ProjectFloor{.id = project.nextID});
        project.questions[project.nextID++] = playableQuestion(kind);
    }
    practise(project);

    click("question0");
    rest();
    // Triggers the second question while the first is open and may cover it, which a click at its
    // position couldn't do reliably.
    spoken(item("question1")).actionInterface()->doAction(QAccessibleActionInterface::pressAction());
    rest();
    EXPECT_TRUE(shownItem("answer"));
    EXPECT_EQ(complaints.join(u'\n').toStdString(), "");
}

TEST_F(LearningDeskTest, UnfinishedQuestion_ComesLastAndTellsALearnerNoMore)
{
    CreatorProject project;
    // The unfinished question is written first, yet is expected as question1: the list has to move
    // it behind the finished one.
    for (const bool finished : {false, true}) {
        project.floors.append(ProjectFloor{.id = project.nextID});
        project.questions[project.nextID++] =
            finished ? playableQuestion(CreatorQuestionModule::freeText) : CreatorQuestion(QuizLogicKind::odd);
    }
    practise(project);
    EXPECT_FALSE(item("question0").property("text").toString().endsWith(u"noch nicht fertig"));
    EXPECT_TRUE(item("question1").property("text").toString().endsWith(u"noch nicht fertig"));
    click("question0");
    EXPECT_TRUE(comes([&] { return shownItem("answer"); }));
    press(Qt::Key_Escape);
    rest();
    click("question1");
    // Choosing the unfinished question gives only this sentence.
    EXPECT_EQ(item("problem").property("text"), u"Diese Frage ist noch nicht fertig."_s);
}

TEST_F(LearningDeskTest, OwnProject_OfMoreThanTheMenuHasRoomFor_IsPractised)
{
    view.rootObject()->findChild<SampleStudio*>()->setProjects(60);
    ASSERT_TRUE(comes([&] { return dashboard->projects().size() == 60; }));
    for (const int project : {1, 59}) {
        // Project 59 is entry 61 and takes 62 presses of Down, far beyond the entries that fit, so
        // the menu has to scroll along.
        choose("play", 2 + project); // after the two that are always there
        EXPECT_EQ(item("quizTitle").property("text"), dashboard->projects()[project].title);
        press(Qt::Key_Escape);
        rest();
    }
}

// Uses the plain ViewTest, because it shows the whole StudioDashboard and not the desk alone.
TEST_F(ViewTest, Home_OfALearner_LeadsToPracticeAndBack)
{
    auto& root = show(R"(
        Item {
            readonly property DashboardState dashboard: studio.accounts.dashboard

            width: 1000
            height: 700

            SampleStudio { id: studio; Component.onCompleted: beginLearning() }
            StudioDashboard {
                anchors.fill: parent
                focus: true
                accounts: studio.accounts
                appearance: studio.appearance
                dashboard: parent.dashboard
            }
        })");
    const auto* dashboard = root.property("dashboard").value<DashboardState*>();
    rest();
    click("practise");
    rest();
    EXPECT_TRUE(dashboard->practicePresented());
    EXPECT_TRUE(item("practice").isVisible());
    // The search begins at the parent of "folders", so a "back" button elsewhere on the page isn't
    // taken by mistake.
    click(*itemIn(*item("folders").parentItem(), u"back"_s));
    rest();
    EXPECT_FALSE(dashboard->practicePresented());
    EXPECT_FALSE(shownItem("practice"));
}
