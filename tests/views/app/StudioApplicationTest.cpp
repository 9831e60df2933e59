/*
 * Runs the whole studio in a real window, works it with simulated mouse and keys, and checks what
 * can be seen, what has the keyboard and what is still there after the next start. The fixture
 * ends the previous studio before it changes the stored files and opens another one; items are
 * then found by name and used once the window is at rest. Where the way through the views isn't
 * the subject, tests reach into the accounts, the dashboard or the project directly. Stored data
 * outlives a studio and also a test, so tests that damage files or add accounts remove them at
 * their end. Warnings of the QML engine are gathered from every studio a test opens and make it
 * fail in TearDown.
 */
#include "app/views/StudioApplication.h"
#include "board/views/BoardController.h"
#include "dashboard/views/PrivatePages.h"
#include "dashboard/WorkspacePreferences.h"
#include "model/ProjectSession.h"
#include "platform/Places.h"
#include "platform/Tasks.h"
#include "platform/Text.h"
#include "support/Comes.h"
#include "support/Items.h"
#include "support/SampleProject.h"
#include "support/Stillness.h"

#include <QDir>
#include <QFile>
#include <QQuickWindow>
#include <QScreen>
#include <QSignalSpy>
#include <QTest>

#include <gmock/gmock.h>

namespace {

/// The whole studio, used in its window.
class StudioApplicationTest : public testing::Test
{
protected:
    /// Opens the studio at home, or where it opens for a user who hasn't chosen anything.
    void start(PersonalStart::Launch launch = PersonalStart::Launch::preferredArea)
    {
        // The running studio ends before its preferences change, so it can't write its own state
        // over the launch chosen here. Projects and accounts on the disk stay as they are.
        studio.reset();
        WorkspacePreferences(std::make_shared<Preferences>(places::preferences())).set({.launch = launch});
        open();
    }
    /// Opens the studio for somebody who has never been there.
    void startAnew()
    {
        // Ended first, since a running studio could write its files again after they were removed.
        studio.reset();
        QDir(places::data()).removeRecursively();
        QFile::remove(places::preferences());
        open();
    }
    void open()
    {
        studio = std::make_unique<StudioApplication>(surroundings, true);
        ASSERT_TRUE(studio->window());
        ASSERT_TRUE(QTest::qWaitForWindowActive(studio->window(), patience));
        // The flag belongs to the fixture and may still be set by the studio before this one.
        ended = false;
        QObject::connect(studio.get(), &StudioApplication::ended, studio.get(), [this] { ended = true; });
        // Without a context object the connection lasts as long as the engine, so warnings that
        // come while the studio is being taken down are gathered too.
        QObject::connect(qmlEngine(studio->window()), &QQmlEngine::warnings, [this](const QList<QQmlError>& errors) {
            for (const QQmlError& error : errors)
                complaints.append(error.toString());
        });
    }
    void TearDown() override
    {
        // Has to come before the check, as closing the views can cause warnings as well. It also
        // ends the handlers that write to members of this fixture.
        studio.reset(); // whatever is open
        EXPECT_EQ(complaints.join(u'\n').toStdString(), "");
    }

    /// Until what is called so is there and at rest.
    void waitFor(const char* name)
    {
        // A failed ASSERT returns from this function alone. Callers that go on to dereference
        // shown() therefore wrap the call in ASSERT_NO_FATAL_FAILURE.
        ASSERT_TRUE(comes([&] { return shown(name); })) << "no item is called " << name;
        ASSERT_TRUE(waitUntilStill(*studio->window()));
    }
    void click(const char* name)
    {
        // An item can be visible before it accepts input, and a click on a disabled one would be
        // lost. The rest is awaited afterwards, because the centre of a moving item is out of date
        // when the click arrives.
        ASSERT_TRUE(comes([&] { return shown(name) && shown(name)->isEnabled(); })) << name;
        ASSERT_NO_FATAL_FAILURE(waitFor(name));
        if (centerOf(*shown(name)).y() > studio->window()->height()) { // a page scrolls to what the keyboard reaches
            // In a window 430 high, a click on an item centred at y = 500 would miss the window.
            // The focus makes the page scroll, and the centre is worked out again for the click
            // below.
            shown(name)->forceActiveFocus(Qt::TabFocusReason);
            ASSERT_TRUE(waitUntilStill(*studio->window()));
        }
        QTest::mouseClick(studio->window(), Qt::LeftButton, {}, centerOf(*shown(name)));
    }
    QQuickItem* shown(const char* name)
    {
        // Missing and hidden items both give null, so the result serves as a condition and as the
        // item. QQuickItem::isVisible() is also false when a parent is hidden.
        QQuickItem* item = itemIn(*studio->window()->contentItem(), QString::fromUtf8(name));
        return item && item->isVisible() ? item : nullptr;
    }
    /// Whether this text can be read in the window.
    bool reads(const QString& text)
    {
        // Compares the whole text property, so a part of a longer text isn't found.
        return itemIn(*studio->window()->contentItem(),
                      [&](const QQuickItem& item) { return item.isVisible() && item.property("text") == text; });
    }
    /// Presses a key when what the last one did has come to its end.
    void press(Qt::Key key)
    {
        ASSERT_TRUE(waitUntilStill(*studio->window()));
        QTest::keyClick(studio->window(), key);
    }
    /// Takes an entry, counted from 1, of the menu of the card that has the keyboard.
    void choose(int entry)
    {
        // The first Down reaches entry 1 and the loop adds entry - 1 more: choose(5) sends five
        // Downs and then Return. An entry that is added or moved in the menu changes the numbers
        // the tests pass.
        press(Qt::Key_Menu);
        press(Qt::Key_Down);
        for (int i = 1; i < entry; ++i)
            QTest::keyClick(studio->window(), Qt::Key_Down);
        QTest::keyClick(studio->window(), Qt::Key_Return);
    }
    /// Makes a project of this name from the dashboard and goes on its board.
    void makeProject(const QString& name)
    {
        click("newProject");
        click("Brindor");
        // The click gives the field the keyboard for the letters that follow. They are sent as
        // Latin-1, so a name must not contain anything beyond that.
        click("name");
        for (const QChar letter : name)
            QTest::keyClick(studio->window(), letter.toLatin1());
        QTest::keyClick(studio->window(), Qt::Key_Return);
    }

    // Declared before the studio that is given it, so it is destroyed after it.
    Surroundings surroundings;
    std::unique_ptr<StudioApplication> studio;
    // Set by the signal of the studio that is open now; open() clears it.
    bool ended = false;
    QStringList complaints; ///< of the views
};

} // namespace

TEST_F(StudioApplicationTest, SignIn_ByMouseAndByKeys_LeadsHomeAndBack)
{
    // With this launch the studio opens at the door, where "begin" is, and not on the dashboard.
    start(PersonalStart::Launch::animated);
    click("begin");
    ASSERT_NO_FATAL_FAILURE(waitFor("newProject"));
    EXPECT_FALSE(shown("begin"));

    click("exit");
    ASSERT_NO_FATAL_FAILURE(waitFor("begin"));
    EXPECT_FALSE(shown("newProject"));
    // Nothing is clicked before this key, so the button must have taken the keyboard by itself
    // when the door came back.
    press(Qt::Key_Return);
    ASSERT_NO_FATAL_FAILURE(waitFor("newProject"));
}

TEST_F(StudioApplicationTest, SignIn_ByDoubleClick_LeavesTheWindowAsLarge)
{
    start(PersonalStart::Launch::animated);
    const QWindow::Visibility before = studio->window()->visibility();
    const std::pair<const char*, const char*> ways[] = {{"begin", "newProject"}, {"exit", "begin"}};
    for (const auto& [button, next] : ways) {
        ASSERT_TRUE(comes([&] { return shown(button) && shown(button)->isEnabled(); })) << button;
        ASSERT_NO_FATAL_FAILURE(waitFor(button));
        // The second click falls while the first is already changing the page. Elsewhere in the
        // window a double click maximizes or restores it, which must not happen here.
        QTest::mouseDClick(studio->window(), Qt::LeftButton, {}, centerOf(*shown(button)));
        ASSERT_NO_FATAL_FAILURE(waitFor(next));
        EXPECT_EQ(studio->window()->visibility(), before) << button;
    }
}

TEST_F(StudioApplicationTest, Home_EnteredWhileItIsMadeReady_IsThere)
{
    surroundings.setReducedMotion(true);
    start(PersonalStart::Launch::instant);
    // Sets by hand the state of a home that is still being made ready. proceed() follows without a
    // turn of the event loop, so nothing can finish in between. The item is looked up directly
    // because shown() would give null if it were hidden.
    itemIn(*studio->window()->contentItem(), QStringLiteral("home"))->setProperty("awaited", true);
    studio->studio()->proceed();
    ASSERT_NO_FATAL_FAILURE(waitFor("newProject"));
}

TEST_F(StudioApplicationTest, FirstVisit_EndsWhereEachAnswerLeads_AndThenAtHome)
{
    // One path through the questions. The answers are names of items, clicked in turn. An empty
    // home means the path already ends on the dashboard, "Escape" stands for the key, and other
    // values name the item to click.
    struct Way {
        std::vector<const char*> answers;
        const char* end;     ///< what is seen there
        std::string home;    ///< and leads home
        bool learns = false; ///< what is found there then
    };
    const Way ways[] = {
        {{"Üben", "answer ½", "proceed", "school", "english"}, "tools", "back", true},
        {{"Quiz spielen", "answer Mars", "proceed", "friends"}, "turn", "close"},
        {{"Unterricht vorbereiten", "proceed", "primary", "counting"}, "preview", "cancel", true},
        {{"Erstellen", "proceed", "tower"}, "return", "return"},
        {{"Erstellen", "proceed", "task"}, "cancel", "Escape"},
        {{"skip"}, "newProject", ""},
    };
    for (const Way& way : ways) {
        SCOPED_TRACE(way.end);
        // Each path needs an empty disk: the first leaves something to practise, and the second
        // expects to find nothing.
        startAnew();
        click("begin");
        for (const char* answer : way.answers)
            ASSERT_NO_FATAL_FAILURE(click(answer));
        ASSERT_NO_FATAL_FAILURE(waitFor(way.end));
        EXPECT_FALSE(shown("begin"));
        if (way.home == "Escape")
            press(Qt::Key_Escape);
        else if (!way.home.empty())
            click(way.home.c_str());
        if (way.home == "cancel") { // the task that was suggested is given up
            // Tab moves from the answer that has the keyboard to the next one, and Return takes
            // it.
            press(Qt::Key_Tab);
            press(Qt::Key_Return);
        }
        ASSERT_NO_FATAL_FAILURE(waitFor("newProject"));
        EXPECT_EQ(shown("practise") != nullptr, way.learns);
    }
}

TEST_F(StudioApplicationTest, Practice_BegunOnTheDashboard_GetsTheWholeScreen)
{
    start();
    // Made small first, so that reaching the size of the screen shows that the window really grew.
    // The size compared is the available one, without the room the desktop keeps for its own bars.
    studio->window()->resize(900, 700);
    studio->studio()->accounts()->dashboard()->setPracticePresented(true);
    const QSize room = studio->window()->screen()->availableSize();
    EXPECT_TRUE(comes([&] { return studio->window()->size() == room; }));
}

TEST_F(StudioApplicationTest, Scale_ChangedByTheDesktop_LaysThePageOutAnew)
{
    start();
    const QQuickWindow& window = *studio->window();
    for (const QSize before : {window.size() * 2, window.size() / 2}) { // the window has its new size already
        // Only the content gets a wrong size. With a window of 1200 x 800 it is 2400 x 1600 first
        // and 600 x 400 in the second round, and both times it must return to 1200 x 800.
        window.contentItem()->setSize(before);
        // The geometry passed is the one the screen already has, so the notice alone must bring
        // the layout up to date.
        emit window.screen()->geometryChanged(window.screen()->geometry());
        EXPECT_TRUE(comes([&] { return window.contentItem()->size() == window.size(); })) << before.width();
    }
}

TEST_F(StudioApplicationTest, FullScreen_PressedTwice_GoesBackWithoutAskingForMore)
{
    start();
    studio->window()->showMaximized();
    click("fullScreen");
    // Full screen is added to the maximized state instead of replacing it. That flag is how the
    // second press knows to go back to a maximized window and not to a smaller one.
    EXPECT_EQ(studio->window()->windowStates(), Qt::WindowFullScreen | Qt::WindowMaximized);
    click("fullScreen");
    EXPECT_EQ(studio->window()->windowStates(), Qt::WindowMaximized);
}

TEST_F(StudioApplicationTest, Minimize_LargeWindow_IsStillLargeWhenItComesBack)
{
    start();
    studio->window()->showMaximized();
    click("minimize");
    // Both flags have to be set: with the minimized one alone, the window would come back at its
    // normal size.
    EXPECT_EQ(studio->window()->windowStates(), Qt::WindowMinimized | Qt::WindowMaximized);
}

TEST_F(StudioApplicationTest, Quiz_PractisedAtHome_CanQuietenTheMusicForItsClips)
{
    start();
    studio->studio()->accounts()->dashboard()->setStudy(DashboardStudy::journey, DashboardKind::personal);
    click("play");
    press(Qt::Key_Down);
    press(Qt::Key_Down);
    press(Qt::Key_Return); // the example
    click("question0");
    EXPECT_TRUE(comes([&] {
        // Found by its properties instead of a name. The music must be the very object the studio
        // plays, as quietening another one would not be heard.
        return itemIn(*studio->window()->contentItem(), [&](const QQuickItem& item) {
            return item.property("trial").isValid() && item.property("music").value<StudioMusic*>() == studio->music();
        });
    }));
}

TEST_F(StudioApplicationTest, Practice_LeftWithAnAnswerOnItsWay_CountsItAndEndsTheCompanion)
{
    const LearningMaterial task{.prompt = QStringLiteral("Wie heißt die Hauptstadt von Frankreich?"),
                                .answer = QStringLiteral("Paris")};
    // Starts a studio anew for each practice and waits until the session can take an answer. The
    // reference belongs to that studio's dashboard and ends with the next start. EXPECT is used
    // because a failing ASSERT can't return from a lambda that has a result.
    const auto practise = [&]() -> LearningSession& {
        start();
        DashboardState& dashboard = *studio->studio()->accounts()->dashboard();
        dashboard.learning()->select(LearningTopic::personal(task));
        dashboard.setPracticePresented(true);
        waitFor("answer");
        EXPECT_TRUE(comes([&] { return !dashboard.learning()->busy(); }));
        return *dashboard.learning();
    };
    const auto answer = [&] { // which the companion has hardly got when the learner is gone
        for (const char letter : std::string("Paris"))
            QTest::keyClick(studio->window(), letter);
        QTest::keyClick(studio->window(), Qt::Key_Return);
    };
    // The lock can be taken only when nobody else holds it, so success means that the companion
    // has let go of it. The lock isn't kept beyond this check.
    const auto companionHasEnded = [] {
        return FileLock::take(places::data() + QStringLiteral("/Learning/host.lock")).has_value();
    };
    practise();
    answer();
    studio->window()->close();
    EXPECT_TRUE(comes([&] { return ended; }));
    // Asked at once and not awaited: when the studio says that it has ended, the companion has to
    // be gone already.
    EXPECT_TRUE(companionHasEnded());

    // Read by a new studio, so the answer given just before closing must have reached the disk.
    // The second round leaves the practice by opening a project instead, and the count goes from 1
    // to 2.
    EXPECT_EQ(practise().state()->progress.practiceSolved, 1);
    answer();
    studio->studio()->newProject(QStringLiteral("Quiz"));
    // This time the studio goes on running, so the companion may take a moment to end.
    EXPECT_TRUE(comes(companionHasEnded));
    EXPECT_EQ(practise().state()->progress.practiceSolved, 2);
}

TEST_F(StudioApplicationTest, Project_MadeAndLeft_IsOnTheDashboardOfTheNextStart)
{
    start();
    const auto openElbe = [this] { // by its tile, which the page brings into view
        ASSERT_NO_FATAL_FAILURE(waitFor("Elbe"));
        shown("Elbe")->forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Return);
    };
    makeProject(QStringLiteral("Elbe"));
    click("return");
    openElbe();
    ASSERT_TRUE(comes([&] { return studio->studio()->onBoard(); }));

    // Ends the studio while the board is open, without going back to the dashboard first. What the
    // new one shows can come only from the disk.
    start();
    EXPECT_TRUE(studio->studio()->onDashboard());
    openElbe();
    ASSERT_TRUE(comes([&] { return studio->studio()->onBoard(); }));
    EXPECT_EQ(studio->studio()->project()->data().name, QStringLiteral("Elbe"));
}

TEST_F(StudioApplicationTest, NewProject_WithAndWithoutMotion_HasTheKeyboardOnItsBoard)
{
    for (const bool still : {false, true}) {
        surroundings.setReducedMotion(still);
        start();
        click("newProject");
        click("Brindor");
        // Waits for the field but doesn't click it, since a click would move the keyboard and hide
        // whether the board took it by itself.
        waitFor("name");
        // The controller is a child of the item that shows the board, and that item is the one
        // that should have the focus.
        const auto* board = qobject_cast<QQuickItem*>(studio->window()->findChild<BoardController*>()->parent());
        ASSERT_TRUE(board);
        EXPECT_TRUE(comes([&] { return board->hasActiveFocus(); })) << still;
    }
}

TEST_F(StudioApplicationTest, Project_OpenedWhileTheBoardOfAnotherFades_HasABoardOfItsOwn)
{
    start();
    EditorStudio& editor = *studio->studio();
    // True only when there is exactly one board and it shows this project. A second board that is
    // still fading makes it false, and so does a single board of the project before.
    const auto boardOf = [&](const ProjectSession* project) {
        const auto boards = studio->window()->findChildren<BoardController*>();
        return boards.size() == 1 && boards.first()->session() == project;
    };
    editor.newProject(QStringLiteral("Brindor"));
    ASSERT_TRUE(comes([&] { return editor.ready() && boardOf(editor.project()); }));
    ASSERT_TRUE(waitUntilStill(*studio->window()));

    editor.leaveWorkspace();
    // Checked without waiting, to be sure that the next project really opens while the old board
    // is still there.
    ASSERT_TRUE(boardOf(editor.project())) << "it still fades";
    editor.newProject(QStringLiteral("Quiz"));
    EXPECT_TRUE(comes([&] { return boardOf(editor.project()); }));
    EXPECT_TRUE(waitUntilStill(*studio->window()));
    // Asked again after everything has come to rest, because the end of the old fade must not take
    // the new board with it.
    EXPECT_TRUE(boardOf(editor.project()));
}

TEST_F(StudioApplicationTest, Project_OpenedInAWindowTooNarrowForTheBoard_WidensItAndLeavesATitleBar)
{
    start();
    // Narrower than the board allows: opening a project has to widen the window from 360 to 440.
    studio->window()->resize(360, 430);
    studio->studio()->newProject(QStringLiteral("Quiz"));
    EXPECT_TRUE(comes([&] { return studio->window()->width() == 440; }));

    waitFor("return");
    // A double click here has to work as on a title bar and maximize the window.
    QTest::mouseDClick(studio->window(), Qt::LeftButton, {}, centerOf(*shown("mode")));
    EXPECT_EQ(studio->window()->visibility(), QWindow::Maximized);

    click("notes");
    waitFor("firstFolder");
    // A point near the top edge, 18 below it, now with the notes lying over the board. The same
    // gesture has to bring the maximized window back to its normal size.
    QTest::mouseDClick(studio->window(), Qt::LeftButton, {}, {300, 18});
    EXPECT_EQ(studio->window()->visibility(), QWindow::Windowed) << "also over the board";
}

TEST_F(StudioApplicationTest, Quit_ByKeysAtTheDoor_EndsTheStudio)
{
    start(PersonalStart::Launch::animated);
    // Nobody has signed in yet, so the shortcut has to work without a dashboard or a board.
    ASSERT_NO_FATAL_FAILURE(waitFor("begin"));
    QTest::keyClick(studio->window(), Qt::Key_Q, Qt::ControlModifier);
    EXPECT_TRUE(comes([&] { return ended; }));
}

TEST_F(StudioApplicationTest, Close_WorkThatCannotBeSaved_KeepsTheWindowAndSaysWhy)
{
    start();
    makeProject(QStringLiteral("Oder"));
    const QString projects = studio->studio()->accounts()->activeWorkspace().projects;
    // The parent folder is made in case it isn't there yet. Then the projects folder makes room
    // for a file of the same name, an obstacle that also holds for users whom permissions don't
    // stop.
    QDir().mkpath(QFileInfo(projects).path());
    QDir(projects).removeRecursively();
    ASSERT_TRUE(QFile(projects).open(QFile::WriteOnly)); // nothing can be written below a file

    studio->window()->close();
    ASSERT_TRUE(comes([&] { return !studio->studio()->project()->failure().isEmpty(); }));
    EXPECT_TRUE(comes([&] { return reads(studio->studio()->project()->failure()); })) << "the alert";
    EXPECT_FALSE(ended);
    EXPECT_TRUE(studio->window()->isVisible());

    // With the obstacle gone and the alert dismissed, closing in the same way has to save the work
    // and end the studio.
    QFile::remove(projects);
    QTest::keyClick(studio->window(), Qt::Key_Escape);
    studio->window()->close();
    EXPECT_TRUE(comes([&] { return ended; }));
}

TEST_F(StudioApplicationTest, Start_AccountsDamaged_SaysSoInPlaceOfTheDashboard)
{
    // Written before start(), which leaves the data folder alone, so the studio meets the
    // unfinished JSON as it opens.
    ASSERT_TRUE(makeFolder(places::data()));
    const QString accounts = places::data() + QStringLiteral("/accounts-v1.json");
    ASSERT_TRUE(writeFile(accounts, "{"));
    start();

    EXPECT_TRUE(comes([&] { return reads(QStringLiteral("Lokale Benutzer")); }));
    EXPECT_FALSE(shown("newProject"));
    // Left in place, it would keep the dashboard from the tests that follow.
    QFile::remove(accounts);
}

TEST_F(StudioApplicationTest, Start_ProjectsThatCannotBeRead_SaysHowManyAndWhichNeedANewerStudio)
{
    const QString projects = places::data() + QStringLiteral("/Projects");
    const auto add = [&](const QByteArray& document) {
        // A fresh id for each folder, so that no document replaces the one before.
        const QString folder = projects + u'/' + uuidText(QUuid::createUuid());
        EXPECT_TRUE(makeFolder(folder) && writeFile(folder + QStringLiteral("/project.json"), document));
    };
    // The cases build on each other. The broken project of the first is still there in the second,
    // which makes two unreadable folders, one of them because of its version 99.
    const std::pair<const char*, const char*> cases[] = {
        {"{", "Nicht lesbare Projektordner: 1"},
        {R"({"version": 99})",
         "Nicht lesbare Projektordner: 2. Für 1 davon ist eine neuere Version von Tavvel nötig."},
    };
    start();
    for (const auto& [document, told] : cases) {
        add(document);
        // The refresh runs on by itself; its end is noticed by the text that appears.
        detach(studio->studio()->accounts()->dashboard()->refresh());
        EXPECT_TRUE(comes([&, text = told] { return reads(QString::fromUtf8(text)); })) << told;
    }
    QDir(projects).removeRecursively();
}

TEST_F(StudioApplicationTest, MenuAndPanelOfACard_ByKeys_GiveTheKeyboardBack)
{
    start();
    makeProject(QStringLiteral("Elbe"));
    BoardController* board = nullptr;
    ASSERT_TRUE(comes([&] { return (board = studio->window()->findChild<BoardController*>()); }));
    ProjectSession& project = *studio->studio()->project();
    project.setData(sampleProject(2, 4));
    ASSERT_TRUE(comes([&] { return board->cards()->card(1); }));
    CreatorCard& card = *board->cards()->card(1);
    // Gives the card the keyboard without a click. choose() depends on this, because the Menu key
    // goes to whatever has the focus.
    emit card.focused();
    choose(2); // "Etagenziel …"
    ASSERT_TRUE(comes([&] { return shown("limited"); }));
    press(Qt::Key_Tab);
    press(Qt::Key_Space);
    EXPECT_EQ(project.data().floors[0].rules.capacity, 4);
    press(Qt::Key_Escape);
    // Nothing is focused again after the panel closes. Return opens the card only if Escape gave
    // the keyboard back to it.
    press(Qt::Key_Return);
    EXPECT_TRUE(comes([&] { return card.isOpened(); }));
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([&] { return card.opening() == 0; })); // until then no stage is split

    const auto split = [&](int stage) {
        // Read before the split, which changes the members of the stage.
        const qint64 first = project.data().floors[stage].members.first();
        choose(5);
        EXPECT_TRUE(comes([&] {
            // Items without a card property give null here, so a focus somewhere else counts as
            // not there yet and the wait goes on.
            const QQuickItem* focused = studio->window()->activeFocusItem();
            const auto* holder = focused ? focused->property("card").value<CreatorCard*>() : nullptr;
            return holder && holder->hasKeyboard() && holder->floorID() == first;
        })) << "the first question of the stage";
    };
    split(0);
    choose(2); // "Frage auswählen"
    emit board->cards()->card(2)->focused();
    choose(1); // "Auswahl einfügen"
    EXPECT_TRUE(comes([&] { return project.data().floors[0].members.size() == 3; }));
    // Splits the same stage once more, now with the three questions it has after the insertion.
    split(0);
}

TEST_F(StudioApplicationTest, Sheet_OpenedByKeysAndClosed_LeavesTheRingWhereItWas)
{
    start();
    ASSERT_TRUE(comes([&] { return shown("profile"); }));
    QQuickItem& profile = *shown("profile");
    // The ring is recognized by a property of its own and kept as a pointer, so that the same ring
    // can be checked after the sheet has closed.
    const QQuickItem* ring =
        itemIn(profile, [](const QQuickItem& item) { return item.property("controlRadius").isValid(); });
    ASSERT_TRUE(ring);
    profile.forceActiveFocus(Qt::TabFocusReason);
    QTest::keyClick(studio->window(), Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return shown("accounts"); }));
    shown("accounts")->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    // Both conditions are needed: if Escape came while the profile still had the keyboard, it
    // would not reach the sheet.
    ASSERT_TRUE(comes([&] { return shown("done") && !profile.hasActiveFocus(); }));
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([&] { return profile.hasActiveFocus() && ring->isVisible(); }));
}

TEST_F(StudioApplicationTest, PlanThatCannotBeWritten_IsToldOf_AndCanBeGivenUpToQuit)
{
    start();
    const QString file = places::preferences();
    // Writes what is still waiting first, so that the change made below is the one that can't be
    // saved.
    ASSERT_TRUE(studio->studio()->accounts()->activeWorkspace().preferences->flush());
    QFile::remove(file);
    ASSERT_TRUE(QDir().mkpath(file)); // in its place nothing can be written
    studio->studio()->accounts()->activeWorkspace().preferences->set(QStringLiteral("plan"), true);
    const QString notice = QStringLiteral("Deine letzten Änderungen sind noch nicht gesichert. ")
                           + sentence(FileProblem::wrongKind) + QStringLiteral(" Tavvel versucht es weiter.");
    EXPECT_TRUE(comes([&] { return reads(notice); }));

    // The first round presses Return alone, which takes the answer that keeps the studio open. In
    // the second, Tab goes to the other answer first, and the studio ends.
    for (const bool sure : {false, true}) {
        studio->window()->close();
        EXPECT_TRUE(comes([&] { return reads(QStringLiteral("Ohne Sichern beenden?")); }));
        EXPECT_FALSE(ended);
        if (sure)
            press(Qt::Key_Tab);
        press(Qt::Key_Return);
        EXPECT_TRUE(comes([&] { return !reads(QStringLiteral("Ohne Sichern beenden?")); }));
    }
    EXPECT_TRUE(comes([&] { return ended; }));
    // The folder has to go, or the next studio would find it where its preferences belong.
    QDir().rmdir(file);
}

TEST_F(StudioApplicationTest, Account_ThatTakesOver_HasAHomeOfItsOwn)
{
    start();
    LocalAccounts& accounts = *studio->studio()->accounts();
    ASSERT_TRUE(comes([&] { return shown("heading"); }));
    // Leaves the first user on another page, so that the greeting shows that Ben begins at a home
    // of his own and doesn't inherit this page.
    accounts.dashboard()->setPage(DashboardState::Page::projects);
    // create() and select() return what went wrong as text; an empty string means that it worked.
    ASSERT_EQ(accounts.create(QStringLiteral("Ben")), QString());
    ASSERT_EQ(accounts.select(accounts.users().last().id), QString());
    EXPECT_TRUE(comes([&] { return reads(QStringLiteral("Hallo Ben")); }));
    EXPECT_TRUE(comes([&] { return shown("leave"); })) << "of the sheet that asks who Ben is";
    ASSERT_EQ(accounts.select(LocalAccount::original), QString());
    EXPECT_TRUE(comes([&] { return !reads(QStringLiteral("Hallo Ben")); }));
    QFile::remove(places::data() + QStringLiteral("/accounts-v1.json"));
}

TEST_F(StudioApplicationTest, Accounts_ChangedByKeys_StayOpenUntilDone_AndOnlyThenANewcomerIsAsked)
{
    start();
    LocalAccounts& accounts = *studio->studio()->accounts();
    const QString first = accounts.name();
    ASSERT_EQ(accounts.create(QStringLiteral("Ben")), QString());
    // Stops at the first item whose name ends so. The limit of 20 keeps a missing item from
    // turning this into an endless loop; Return then goes to whatever has the focus, and the
    // checks that follow fail.
    const auto take = [&](const QString& name) { // with the Tab key, as often as it takes
        for (int i = 0; i < 20 && !studio->window()->activeFocusItem()->objectName().endsWith(name); ++i)
            press(Qt::Key_Tab);
        press(Qt::Key_Return);
    };
    // The keyboard may be on the home itself or on anything inside it.
    const auto atHome = [&] {
        const QQuickItem* home = itemIn(*studio->window()->contentItem(), QStringLiteral("home"));
        return home->hasActiveFocus() || home->isAncestorOf(studio->window()->activeFocusItem());
    };
    click("profile");
    click("accounts");
    ASSERT_NO_FATAL_FAILURE(waitFor("done"));
    take(QStringLiteral("select Ben"));
    // The name can change before the projects of the account are there, so both are awaited.
    ASSERT_TRUE(comes([&] { return accounts.name() == QStringLiteral("Ben") && accounts.dashboard()->loaded(); }));
    ASSERT_TRUE(waitUntilStill(*studio->window()));
    EXPECT_TRUE(shown("done"));
    EXPECT_FALSE(shown("leave")) << "nobody knows yet whether Ben stays";

    take(QStringLiteral("done"));
    ASSERT_TRUE(comes([&] { return shown("leave"); }));
    EXPECT_FALSE(shown("done"));
    press(Qt::Key_Escape);
    ASSERT_TRUE(comes([&] { return !shown("leave"); }));
    EXPECT_TRUE(atHome());

    // The way back to the first user, who is no newcomer: closing the sheet must not bring up the
    // question, even though the account has changed again.
    click("profile");
    click("accounts");
    ASSERT_NO_FATAL_FAILURE(waitFor("done"));
    take(QStringLiteral("select ") + first);
    ASSERT_TRUE(comes([&] { return accounts.name() == first && accounts.dashboard()->loaded(); }));
    press(Qt::Key_Escape);
    ASSERT_TRUE(comes([&] { return !shown("done"); }));
    EXPECT_FALSE(shown("leave"));
    EXPECT_TRUE(atHome());
    QFile::remove(places::data() + QStringLiteral("/accounts-v1.json"));
}

TEST_F(StudioApplicationTest, Accounts_ChangedToOneThatCannotBeRead_SayWhyInFront_AndLeaveWithTheHome)
{
    surroundings.setReducedMotion(true);
    start();
    studio->window()->resize(360, 430);
    LocalAccounts& accounts = *studio->studio()->accounts();
    ASSERT_EQ(accounts.create(QStringLiteral("Ben")), QString());
    const QUuid ben = accounts.users().last().id;
    // The damage is done before Ben is chosen for the first time, so his dashboard fails as soon
    // as it loads.
    const QString folder = places::data() + QStringLiteral("/Accounts/") + uuidText(ben);
    ASSERT_TRUE(makeFolder(folder));
    ASSERT_TRUE(writeFile(folder + QStringLiteral("/Projects"), "")); // where a folder should be
    click("profile");
    click("accounts");
    // The window is only 430 high, so click() may have to scroll the sheet to reach this entry.
    click("select Ben");
    ASSERT_TRUE(comes([&] { return !accounts.dashboard()->error().isEmpty(); }));
    EXPECT_TRUE(comes([&] { return reads(accounts.dashboard()->error()); }));
    // Return has to reach the message in front and dismiss it, while the sheet with the accounts
    // stays open behind it.
    press(Qt::Key_Return);
    EXPECT_TRUE(comes([&] { return accounts.dashboard()->error().isEmpty(); }));
    ASSERT_TRUE(shown("done"));

    ASSERT_EQ(accounts.select(LocalAccount::original), QString());
    // Opens a project while the sheet is still there. The sheet belongs to the home and has to
    // disappear with it instead of lying over the board.
    studio->studio()->newProject(QStringLiteral("Quiz"));
    ASSERT_NO_FATAL_FAILURE(waitFor("return"));
    EXPECT_FALSE(shown("done"));
    QFile::remove(places::data() + QStringLiteral("/accounts-v1.json"));
    // Ben's folder goes along with the list of accounts, as the file in it would otherwise stay on
    // the disk.
    QDir(places::data() + QStringLiteral("/Accounts")).removeRecursively();
}

TEST_F(StudioApplicationTest, Sketch_OfAQuestion_OpensOverTheBoard_AndGivesTheKeyboardBack)
{
    start();
    makeProject(QStringLiteral("Elbe"));
    click("suggestion"); // a first question
    // A reference into the project, so the condition below sees the question as soon as it is
    // added.
    const auto& questions = studio->studio()->project()->data().questions;
    ASSERT_TRUE(comes([&] { return !questions.empty(); }));
    auto* board = studio->window()->findChild<BoardController*>();
    CreatorCard* card = nullptr;
    ASSERT_TRUE(comes([&] { return (card = board->cards()->card(questions.begin()->first)); }));
    ASSERT_TRUE(waitUntilStill(*studio->window()));
    // The signal switches between open and closed, so sending it to an open card would hide the
    // sketch button that is needed next.
    if (!card->isOpened())
        emit card->toggled();

    ASSERT_NO_FATAL_FAILURE(waitFor("sketch"));
    shown("sketch")->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return shown("hand") && shown("hand")->hasActiveFocus(); }));
    EXPECT_TRUE(comes([&] { return !shown("sketch"); })) << "screen readers would read the board below";
    press(Qt::Key_Space); // puts the pen down
    press(Qt::Key_Right);
    press(Qt::Key_Space);
    // Something has been drawn by now, so Escape has to ask before it discards the sketch.
    press(Qt::Key_Escape);
    ASSERT_TRUE(comes([&] { return reads(QStringLiteral("Skizze verwerfen?")); }));
    press(Qt::Key_Tab); // Return alone would go on drawing
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return !shown("hand"); }));
    EXPECT_TRUE(comes([&] { return shown("sketch") && shown("sketch")->hasActiveFocus(); }));
}

TEST_F(StudioApplicationTest, Sketch_ForAnything_OpensFromThePageForLearning)
{
    start();
    // No project is open here, so the sketch has to open without a board below it.
    studio->studio()->accounts()->dashboard()->setStudy(DashboardStudy::journey, DashboardKind::personal);
    click("sketch");
    EXPECT_TRUE(comes([&] { return shown("hand") && shown("hand")->hasActiveFocus(); }));
}

TEST_F(StudioApplicationTest, PrivatePages_OpenedAgainWhileTheyFade_CanBeUsedAndClosed)
{
    start();
    makeProject(QStringLiteral("Elbe"));
    waitFor("notes");
    // The pages are reached through a property of the item that holds the board.
    auto* pages = studio->window()->findChild<BoardController*>()->parent()->property("pages").value<PrivatePages*>();
    for (int time = 1; time <= 2; ++time) {
        pages->sketchTask({});
        ASSERT_TRUE(comes([&] { return shown("hand") && shown("hand")->hasActiveFocus(); })) << time;
        press(Qt::Key_Escape);
        // Waits for the state alone and not for the fade to end, so the second round opens the
        // page while the first is still disappearing.
        ASSERT_TRUE(comes([&] { return !pages->sketching(); })) << time;
    }
    for (int time = 1; time <= 2; ++time) {
        // The notes go through the same two rounds, with the button in place of Escape.
        pages->openNotes(studio->studio()->project());
        click("back");
        ASSERT_TRUE(comes([&] { return !pages->reading(); })) << time;
    }
}

TEST_F(StudioApplicationTest, SketchOfWhichOthersHaveAVersion_LeadsThereAndBack)
{
    start();
    makeProject(QStringLiteral("Elbe"));
    waitFor("notes");
    // A new id that no question has; the page is found by its file alone.
    const QUuid task = newID();
    const QString file = SketchPage::path(studio->studio()->accounts()->activeWorkspace().projects, task, 0);
    ASSERT_TRUE(makeFolder(QFileInfo(file).path()));
    for (const char* version : {"", " (andere Fassung)"}) {
        SketchPage page;
        page.title = QStringLiteral("Wald") + QLatin1String(version);
        // Puts the other version beside the first: the same file name with " (andere Fassung)"
        // before the ending. Each title matches its file, so the loop below can tell which one is
        // open.
        const QString path = QString(file).replace(QStringLiteral(".json"), QLatin1String(version) + ".json");
        ASSERT_TRUE(writeFile(path, QByteArray::fromStdString(records::write(page).value())));
    }
    auto* pages = studio->window()->findChild<BoardController*>()->parent()->property("pages").value<PrivatePages*>();
    pages->sketchTask(task);
    // The button leads to the other version and then back to the first. The third click leaves the
    // other one open again, and Escape has to close it as well.
    for (const char* title : {"Wald", "Wald (andere Fassung)", "Wald"}) {
        ASSERT_TRUE(comes([&] {
            return pages->sketch()->loaded() && shown("hand") && shown("hand")->hasActiveFocus();
        })) << title;
        EXPECT_EQ(pages->sketch()->title(), QLatin1String(title));
        click("otherVersion");
    }
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([&] { return !pages->sketching() && !shown("hand"); }));
}

TEST_F(StudioApplicationTest, Notes_WrittenBesideABoard_AreOnTheDeskOfTheNextStart)
{
    start();
    makeProject(QStringLiteral("Elbe"));
    click("notes");
    click("firstFolder");
    // The name is typed without a click, so a new folder has to give its field the keyboard by
    // itself.
    waitFor("folderName");
    for (const char letter : std::string("mathe"))
        QTest::keyClick(studio->window(), letter);
    QTest::keyClick(studio->window(), Qt::Key_Return);
    click("openSketch"); // the page has one as well
    ASSERT_TRUE(comes([&] { return shown("hand") && shown("hand")->hasActiveFocus(); }));
    // Nothing has been drawn, so the sketch closes without a question.
    press(Qt::Key_Escape);
    ASSERT_TRUE(comes([&] { return !shown("hand"); }));
    click("back");
    // Both the list and the page must be gone before the click on "return", which belongs to the
    // board below.
    ASSERT_TRUE(comes([&] { return !shown("firstFolder") && !shown("title"); }));
    click("return");

    // A new studio, so the folder's name can come only from what was stored beside the board.
    start();
    click("desk");
    EXPECT_TRUE(comes([&] { return reads(QStringLiteral("mathe")); }));
    EXPECT_FALSE(shown("task")) << "there is nothing to practise";
    click("back");
    EXPECT_TRUE(comes([&] { return studio->studio()->onDashboard(); }));
}
