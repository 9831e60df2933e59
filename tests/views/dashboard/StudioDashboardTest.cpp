/*
 * Drives the whole dashboard through keys, clicks, drags and window sizes, with as many sample
 * projects as open() is given. It then compares three places: the DashboardState, the stored
 * preferences and the items on screen. What the page asks of its surroundings, such as opening a
 * project, is read with said(). Changes take effect over several frames, so tests rest or wait for
 * a condition before they look. Some tests show a single ProjectPicture, or use a model without a
 * view, where the page would only be in the way.
 */
#include "dashboard/DashboardPreferences.h"
#include "dashboard/views/DashboardProjects.h"
#include "questions/views/QuestionPicture.h"
#include "sharing/views/SharingPlan.h"
#include "sharing/views/TowerList.h"
#include "support/DashboardViewTest.h"
#include "support/SampleTowers.h"

#include <QClipboard>
#include <QDir>
#include <QGuiApplication>
#include <QPainter>

#include <sys/stat.h>

using StudioDashboardTest = DashboardViewTest;

TEST_F(StudioDashboardTest, WithoutProjects_AsksWhoIsThere_AndLeadsToTheFirst)
{
    DashboardState& dashboard = open(0);
    dashboard.workspace().preferences->remove(PersonalStart::key()); // as if nobody had been there before
    // Loading is played through again after the key is gone, so that the page decides without it
    // whether to ask.
    dashboard.setLoaded(false);
    dashboard.setLoaded(true);
    click("leave"); // "Überspringen"
    rest();
    click("open"); // "Loslegen"
    click("Quiz World");
    EXPECT_EQ(said("begun"), "Quiz World");
}

TEST_F(StudioDashboardTest, Cover_UntilTheProjectsAreRead_IsNobodys)
{
    DashboardState& dashboard = open(0);
    const auto cover = [this] { return item("cover").property("url").toUrl(); };
    // With everything read and no projects, there is still a cover to show; only the time before
    // that must stay empty.
    EXPECT_FALSE(cover().isEmpty());
    dashboard.setLoaded(false);
    EXPECT_TRUE(cover().isEmpty());
}

TEST_F(StudioDashboardTest, Cover_WhileThePageComesOrGoes_DoesntFlashUpWhereItIsCovered)
{
    open(0);
    const QQuickItem& cover = item("cover");
    // A point on the cover's left edge, a third of the way down. The offsets below are counted
    // from here.
    const QPoint begin = cover.mapToScene({0, cover.height() / 3}).toPoint();
    for (const double opacity : {1.0, 0.95, 0.8, 0.5, 0.2}) {
        view.rootObject()->setOpacity(opacity);
        look();
        const QImage picture = view.grabWindow();
        const auto brightness = [&](int beside) {
            // The grabbed image has device pixels, so the point in the scene is scaled: at a ratio
            // of 2, x = 100 is read at 200.
            return qGray(picture.pixel((begin + QPoint(beside, 0)) * picture.devicePixelRatio()));
        };
        // Compares 8 pixels outside the edge with 24 inside. The cover has to melt into the page
        // there, at full opacity as well as while the page fades.
        EXPECT_NEAR(brightness(-8), brightness(24), 6) << opacity;
        // Without this an empty cover would pass. Only the fully opaque round checks that
        // something darker than near white is drawn towards the right.
        EXPECT_TRUE(opacity < 1 || brightness(int(0.9 * cover.width())) < 250) << "it is there at last";
    }
}

TEST_F(StudioDashboardTest, Projects_ByKeysAlone_AreFeaturedFoundAndOpened)
{
    DashboardState& dashboard = open(12);
    const QUuid first = dashboard.featured().id;
    tabTo("forward");
    press(Qt::Key_Return);
    EXPECT_EQ(dashboard.featured().id, dashboard.projects()[1].id);
    press(Qt::Key_Backtab);
    // The button before "forward" goes back: the first Return leads from project 1 to 0, the
    // second wraps round to 11.
    press(Qt::Key_Return);
    press(Qt::Key_Return);
    EXPECT_EQ(dashboard.featured().id, dashboard.projects()[11].id) << "before the first comes the last";

    tabTo("Flüsse Europas");
    // Arrows move between tiles. The focus has to be marked as coming from the keyboard, or nobody
    // would see where it is.
    press(Qt::Key_Right);
    EXPECT_TRUE(view.activeFocusItem()->property("visualFocus").toBool());
    press(Qt::Key_Return);
    // The id is turned into text the same way as the reported one, so the two strings can be
    // compared.
    EXPECT_EQ(said("chosen"), QVariant::fromValue(dashboard.projects()[1].id).toString());
    press(Qt::Key_Left);
    press(Qt::Key_Return);
    EXPECT_EQ(said("chosen"), QVariant::fromValue(first).toString());

    QTest::keyClick(&view, Qt::Key_N, Qt::ControlModifier);
    EXPECT_TRUE(comes([&] { return shownItem("Brindor") && shownItem("Brindor")->isVisible(); }));
}

TEST_F(StudioDashboardTest, Project_ScrolledOutBelowTheBar_TakesNoClicks)
{
    // The low window leaves the page more content than room, so the button can be scrolled under
    // the bar.
    open(12, {1200, 500});
    const QQuickItem& button = item("open");
    QQuickItem* page = button.parentItem();
    while (!page->property("interactive").toBool()) // a widget that fits has a view of its own
        page = page->parentItem();
    const auto scrollTo = [&](int height) {
        // Moves the content by the distance between the button and the wanted height: a button at
        // 400 that should be at 30 scrolls the page by 370. The click follows once the new
        // position is drawn.
        page->setProperty("contentY", page->property("contentY").toReal() + centerOf(button).y() - height);
        look();
        QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(button));
    };
    scrollTo(30);
    // Makes sure that the page really scrolled this far, since a click elsewhere would choose
    // nothing either.
    EXPECT_EQ(centerOf(button).y(), 30);
    EXPECT_EQ(said("chosen"), "");
    // The same click works where the bar doesn't cover the button, so the silence above is due to
    // the bar.
    scrollTo(200);
    EXPECT_NE(said("chosen"), "");
}

TEST_F(StudioDashboardTest, TabKey_InAnyWindow_LeadsFromTopToBottom)
{
    for (const int width : {1200, 700}) { // the tools are beside the page, or above its bar
        open(2, {width, 800});
        QStringList way;
        // Collects the names that twelve presses of Tab pass, to compare their order afterwards.
        for (int i = 0; i < 12; ++i) {
            press(Qt::Key_Tab);
            way.append(focused()->objectName());
        }
        // Both have to be found first: indexOf() gives -1 for a missing name, which would count as
        // coming early.
        ASSERT_TRUE(way.contains("newProject") && way.contains("profile")) << way.join(u' ').toStdString();
        const bool above = item("newProject").mapToScene({}).y() < item("profile").mapToScene({}).y();
        // The order of the keys has to match the order on screen, whichever of the two stands
        // above in this width.
        EXPECT_EQ(way.indexOf("newProject") < way.indexOf("profile"), above) << width;
    }
}

TEST_F(StudioDashboardTest, Library_IsSearchedAtEachKey_AsCoversAndAsAList)
{
    DashboardState& dashboard = open(12);
    dashboard.setPage(DashboardState::Page::projects);
    rest();
    click("search");
    // Finds "Das alte Rom" in spite of the capital letter. With the "x" it becomes "romx", which
    // nothing contains.
    type("rom");
    rest();
    EXPECT_TRUE(shownItem("Das alte Rom"));
    EXPECT_FALSE(shownItem("Periodensystem"));
    type("x");
    rest();
    EXPECT_TRUE(item("nothing").isVisible());

    // Takes the "x" away again, so the list below is still filtered by "rom".
    press(Qt::Key_Backspace);
    tabTo("mode");
    QQuickItem& layout = item("layout");
    // The switch is one item with two halves, so the click goes 20 pixels right of its centre.
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(layout) + QPoint(20, 0)); // "Liste"
    rest();
    EXPECT_EQ(dashboard.workspace().preferences->get<bool>("dashboard.projects.list"), true);
    ASSERT_TRUE(shownItem("Das alte Rom"));
    tabTo("Das alte Rom");
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_NE(said("chosen"), "");
}

TEST_F(StudioDashboardTest, List_OfManyProjects_MakesOnlyTheRowsThatAreSeen)
{
    DashboardState& dashboard = open(300);
    dashboard.workspace().preferences->set("dashboard.projects.list", true);
    dashboard.setPage(DashboardState::Page::projects);
    rest();
    // Counts rows by three properties they have in common, because their names are the projects'
    // titles. It walks all the items below the window's content, not just those in sight.
    const auto rows = [&] {
        int count = 0;
        // A std::function, since the lambda calls itself for the children.
        const std::function<void(const QQuickItem&)> look = [&](const QQuickItem& item) {
            count += item.property("reachable").isValid() && item.property("compact").isValid()
                     && item.property("project").isValid();
            for (const QQuickItem* child : item.childItems())
                look(*child);
        };
        look(*view.contentItem());
        return count;
    };
    EXPECT_GT(rows(), 4);
    // Far fewer than 300 rows may exist, with some to spare beyond those in sight.
    EXPECT_LT(rows(), 80);
    tabTo("Flüsse Europas");
    // Goes past the rows that were made at first, so new ones have to be made and focused on the
    // way.
    for (int i = 0; i < 40; ++i)
        press(Qt::Key_Down);
    rest();
    // The focused row has to lie wholly inside the window, not just exist.
    const QRectF shown = focused()->mapRectToScene(focused()->boundingRect());
    EXPECT_TRUE(view.contentItem()->boundingRect().contains(shown)) << "the page has followed the keyboard";
}

TEST_F(StudioDashboardTest, Evaluations_AreArrangedByKeys_AndComeBackByDefault)
{
    DashboardState& dashboard = open(3);
    dashboard.setPage(DashboardState::Page::analytics);
    // Reads the order from the stored preferences, so each check also proves that the change was
    // saved. The numbers are the widgets' ids, "6 7 8" by default.
    const auto kinds = [&] {
        QStringList kinds;
        const auto stored = DashboardPreferences::decode(
            dashboard.workspace().preferences->get<QByteArray>(DashboardPreferences::key()).value_or(QByteArray()));
        for (const auto& item : stored.items({.analytics = true}))
            kinds.append(QString::number(int(item.id)));
        return kinds.join(' ');
    };
    rest();
    click("settings");
    click("arrange");
    tabTo("down 6");
    press(Qt::Key_Return);
    rest();
    // Widget 6 has changed places with the one below it.
    EXPECT_EQ(kinds(), "7 6 8");
    tabTo("hide 6");
    press(Qt::Key_Return);
    EXPECT_EQ(kinds(), "7 8");
    tabTo("restoreLayout");
    press(Qt::Key_Return);
    EXPECT_EQ(kinds(), "6 7 8");

    rest();
    // A place on the row of widget 6, 180 pixels left of its button, where the row can be dragged.
    const QPoint from = centerOf(item("down 6")) - QPoint(180, 0);
    QTest::mousePress(&view, Qt::LeftButton, {}, from);
    // Moves in steps of 4 pixels, because a drag begins only after some distance, and a single
    // jump wouldn't look like one. The 44 pixels carry the row past one neighbour, with the same
    // result as "down 6".
    for (int way = 0; way <= 44; way += 4)
        QTest::mouseMove(&view, from + QPoint(0, way), 5);
    QTest::mouseRelease(&view, Qt::LeftButton, {}, from + QPoint(0, 44));
    EXPECT_EQ(kinds(), "7 6 8");
}

TEST_F(StudioDashboardTest, Buttons_ThatHaveDoneTheirWork_PassTheKeyboardOn)
{
    DashboardState& dashboard = open(12, {800, 800});
    dashboard.setPage(DashboardState::Page::projects);
    rest();
    tabTo("forward");
    press(Qt::Key_Return); // to the last of three
    rest();
    EXPECT_FALSE(item("forward").isEnabled());
    // A disabled button can't keep the keyboard, so the focus has to go on to a project instead of
    // getting lost.
    EXPECT_EQ(focused()->objectName(), "Flüsse Europas");

    dashboard.setPage(DashboardState::Page::analytics);
    click("settings");
    click("arrange");
    // Presses a button by key and tells which one has the keyboard afterwards.
    const auto go = [&](const char* name) {
        tabTo(name);
        press(Qt::Key_Return);
        rest();
        return focused()->objectName().toStdString();
    };
    // From "6 7 8" it becomes "7 6 8". As the first, widget 7 can't go up any more, so its other
    // arrow takes over.
    EXPECT_EQ(go("up 7"), "down 7") << "it is the first now";
    // The row has gone from the arrangement, so the focus moves to the same button of the next
    // one.
    EXPECT_EQ(go("hide 7"), "hide 6");
    EXPECT_EQ(go("add 7"), "width 7");
}

TEST_F(StudioDashboardTest, SharingPlan_WrittenAndChangedByKeysAlone_IsStored)
{
    DashboardState& dashboard = open(2);
    const DashboardAccessStore store(dashboard.workspace().preferences);
    // Loads the plan from the preferences at each call, so the checks see what is stored and not
    // what the view holds.
    const auto plan = [&] { return store.load(dashboard.featured().id).value(); };
    tabTo("sharing");
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return focused() && focused()->objectName() == "address"; }));
    // The space and the capitals are there on purpose: the address is stored trimmed and in small
    // letters, which is also why the second attempt below counts as a repetition.
    type(" Anna@Schule.de");
    press(Qt::Key_Return);
    ASSERT_EQ(plan().recipients.size(), 1);
    EXPECT_EQ(plan().recipients[0].email, "anna@schule.de");

    type("anna@schule.de");
    press(Qt::Key_Return);
    EXPECT_EQ(item("sharingFailure").property("text"), "Diese Adresse ist bereits vorgemerkt.");
    // Any change to the text takes the message away, as it spoke of the former text.
    press(Qt::Key_Backspace);
    EXPECT_EQ(item("sharingFailure").property("text"), "");

    tabTo("files anna@schule.de");
    press(Qt::Key_Space);
    EXPECT_TRUE(plan().recipients[0].allowDownload);
    tabTo("remove anna@schule.de");
    press(Qt::Key_Return);
    EXPECT_TRUE(plan().recipients.isEmpty());

    // Stores another plan past the view, as a second window might. save() is also given the plan
    // it is meant to replace, which is still the stored one here.
    DashboardAccessPlan others = plan();
    ASSERT_TRUE(others.add("b@c.de"));
    ASSERT_TRUE(DashboardAccessStore(store).save(others, plan()));
    click("address");
    press(Qt::Key_A, Qt::ControlModifier);
    type("c@d.de");
    press(Qt::Key_Return);
    EXPECT_EQ(item("sharingFailure").property("text"),
              "Der Freigabeplan wurde geändert. Lade ihn neu und prüfe die Empfänger.");
    click("reloadSharing");
    EXPECT_TRUE(comes([&] { return shownItem("remove b@c.de"); }));

    const QTemporaryDir folder;
    const QString file = folder.filePath("Freigaben.json");
    for (SharingPlan* plan : view.rootObject()->findChildren<SharingPlan*>())
        if (plan->count() == 1) // the panel's
            plan->exportTo(QUrl::fromLocalFile(file));
    ASSERT_TRUE(comes([&] { return QFile::exists(file); }));
    const QByteArray exported = readFile(file).value();
    // Compares positions in the file, so this is about the order in which the keys are written.
    EXPECT_LT(exported.indexOf("projectID"), exported.indexOf("recipients"));
    EXPECT_LT(exported.indexOf("allowDownload"), exported.indexOf("b@c.de"));
}

TEST_F(StudioDashboardTest, Cover_ThatNeverComes_GivesWayToAnother)
{
    const QTemporaryDir folder;
    const QString pipe = folder.filePath(QStringLiteral("cover.jpg"));
    // Opening a pipe that nobody writes to blocks the reader, so this cover neither arrives nor
    // fails, and only the fallback can end the wait.
    ASSERT_EQ(mkfifo(QFile::encodeName(pipe).constData(), 0600), 0);
    QByteArray picture = R"(ProjectPicture { width: 300; height: 240; dashboard: studio.accounts.dashboard
        readonly property SampleStudio studio: SampleStudio {}
        url: "file://%1"; fallback: "qrc:/Dashboard/sakura.webp"; pixels: 640 })";
    show(picture.replace("%1", pipe.toUtf8()));
    const auto& cover = dynamic_cast<const QuestionPicture&>(item("cover"));
    EXPECT_TRUE(comes([&] { return !cover.picture().isNull(); }));
}

TEST_F(StudioDashboardTest, Cover_TallerThanItsPlace_IsSeenFromItsTop)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("cover.png"));
    QImage tall(300, 900, QImage::Format_RGB32);
    tall.fill(Qt::blue);
    // The temporary painter ends with this statement, so the picture is complete before it is
    // saved.
    QPainter(&tall).fillRect(0, 0, 300, 200, Qt::red);
    ASSERT_TRUE(tall.save(file));
    QByteArray picture = R"(ProjectPicture { width: 300; height: 240; dashboard: studio.accounts.dashboard
        readonly property SampleStudio studio: SampleStudio {}
        url: "file://%1"; pixels: 1024 })";
    show(picture.replace("%1", file.toUtf8()));
    const auto color = [this](int y) { return QColor(view.grabWindow().pixel(150, y)); };
    // At a width of 300 the picture isn't scaled, so rows 0 to 239 are seen and red ends at 200.
    // Cut from the middle, it would begin at row 330 and be blue throughout.
    EXPECT_TRUE(comes([&] { return color(10) == Qt::red && color(190) == Qt::red && color(210) == Qt::blue; }));
}

TEST_F(StudioDashboardTest, Cover_OnceItRests_KeepsOnlyThePixelsThatAreSeen)
{
    show(R"(ProjectPicture { width: 300; height: 240; dashboard: studio.accounts.dashboard
        readonly property SampleStudio studio: SampleStudio {}
        url: "qrc:/Dashboard/sakura.webp"; pixels: 1024 })");
    const auto& cover = dynamic_cast<const QuestionPicture&>(item("cover"));
    // Loaded up to 1024 pixels wide, but cut down to the item's own size once it rests.
    EXPECT_TRUE(comes([&] { return cover.picture().size() == QSize(300, 240); }));

    // A larger one isn't made from these, which would blur it.
    view.rootObject()->setWidth(600);
    // Collects the largest width and height seen while waiting, since the big picture is there
    // only for a moment.
    QSize largest;
    EXPECT_TRUE(comes([&] {
        largest = largest.expandedTo(cover.picture().size());
        return cover.picture().size() == QSize(600, 240);
    }));
    // Shows that the source was read again: stretching the kept 300 by 240 pixels would never have
    // passed through this size.
    EXPECT_EQ(largest, QSize(1024, 576));
}

TEST_F(StudioDashboardTest, Towers_TakenOverFromTheWeb_AreFoundAndForgotten)
{
    DashboardState& dashboard = open(1);
    const auto studio = view.rootObject()->property("studio").value<QObject*>();
    // Setting the number makes the sample studio hand over that many towers.
    studio->setProperty("towers", 2);
    dashboard.setPage(DashboardState::Page::analytics);
    EXPECT_TRUE(comes([&] { return shownItem("forget") && shownItem("forget")->isVisible(); }));
    EXPECT_EQ(item("rating").property("text"), "8,1 / 10");
    dashboard.setPage(DashboardState::Page::projects);
    click("tower 0");
    EXPECT_EQ(dashboard.error(), "");

    dashboard.setPage(DashboardState::Page::analytics);
    studio->setProperty("towers", 50);
    // Fifty towers are still taken, one more is refused as a whole with the message below.
    EXPECT_TRUE(comes([&] { return itemsIn(*view.contentItem(), "towerDetails").size() == 50; }));
    rest();
    click("forget");
    EXPECT_FALSE(item("rating").isVisible());
    studio->setProperty("towers", 51);
    EXPECT_TRUE(comes([&] { return dashboard.error() == "Ungültige Brindor-Daten."; }));
}

TEST_F(StudioDashboardTest, Towers_TurnedFromCoversIntoAList_AreAllThereOnce)
{
    DashboardState& dashboard = open(1);
    QJsonArray towers;
    // Numbered downwards from 50 to 1, so that a sorted or mixed-up list is told from one in the
    // file's order.
    for (int i = 50; i > 0; --i)
        towers.append(sampleTower(QString::number(i), QString::number(i)));
    QJsonObject document = sampleTowers(50);
    document["items"] = towers;
    const QTemporaryDir folder;
    ASSERT_TRUE(writeFile(folder.filePath("towers.json"), bytesOf(document)));
    TowerImport::of(dashboard).read(QUrl::fromLocalFile(folder.filePath("towers.json")));
    TowerList list;
    list.setDashboard(&dashboard);
    ASSERT_TRUE(comes([&] { return list.count() == 50; }));

    // Switched on only after the list is full, as when covers turn into a list. From here on the
    // rows are changed bit by bit.
    list.setProperty("gradual", true);
    const auto shown = [&] {
        QStringList titles;
        for (int i = 0; i < list.count(); ++i)
            titles.append(list.index(i).data(Qt::UserRole).value<TowerEntry>().title);
        return titles;
    };
    QTest::qWait(200); // a few rows change with each picture
    // Rows lost on the way would make it fewer, rows added twice more; the ends show that the
    // order has stayed.
    EXPECT_EQ(shown().size(), 50);
    EXPECT_EQ(shown().first(), "50");
    EXPECT_EQ(shown().last(), "1");
}

TEST_F(StudioDashboardTest, Towers_InALongList_AreReadByKeysAndAloud)
{
    DashboardState& dashboard = open(1);
    view.rootObject()->property("studio").value<QObject*>()->setProperty("towers", 50);
    dashboard.setPage(DashboardState::Page::analytics);
    QList<QQuickItem*> rows;
    // Fetches the items anew at each try, so that the ones kept are those of the complete list.
    ASSERT_TRUE(comes([&] { return (rows = itemsIn(*view.contentItem(), "towerDetails")).size() == 50; }));
    rest();
    // The whole row is read out as one name, with title, version and state.
    EXPECT_TRUE(
        spoken(*rows.last()).text(QAccessible::Name).startsWith("Flüsse Europas, Version 3 · Veröffentlicht, "));
    tabTo("sharing");
    const QQuickItem& last = *rows.last();
    const auto seen = [&] { return view.contentItem()->contains(centerOf(last)); };
    // Stops as soon as the last row is in sight; the limit of 20 ends the loop if the keys don't
    // scroll.
    for (int i = 0; i < 20 && !seen(); ++i)
        press(Qt::Key_PageDown);
    EXPECT_TRUE(seen());
}

TEST_F(StudioDashboardTest, Sharing_PersonRemovedByKeys_LeavesTheKeyboardAtTheNext)
{
    open(1);
    tabTo("sharing");
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return focused() && focused()->objectName() == "address"; }));
    for (const char* who : {"a@b.de", "b@b.de", "c@b.de"}) {
        type(who);
        press(Qt::Key_Return);
    }
    item("remove b@b.de").forceActiveFocus(); // as screen readers lead there
    // After b goes, the next is c. When c goes, nobody follows it, so the focus turns back to a.
    // After a the list is empty and only the address field is left.
    for (const char* next : {"remove c@b.de", "remove a@b.de", "address"}) {
        press(Qt::Key_Return);
        rest();
        EXPECT_EQ(focused()->objectName(), next);
    }
}

TEST_F(StudioDashboardTest, Sharing_WhatWasTypedForAProject_IsNotTakenForAnother)
{
    DashboardState& dashboard = open(2);
    tabTo("sharing");
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return focused() && focused()->objectName() == "address"; }));
    type("a@b.de");
    // The project changes between typing and Return, so the address must not end up in the plan of
    // the new one.
    dashboard.setFocused(dashboard.projects()[1].id);
    press(Qt::Key_Return);
    const DashboardAccessStore store(dashboard.workspace().preferences);
    EXPECT_TRUE(store.load(dashboard.projects()[1].id)->recipients.isEmpty());
}

TEST_F(StudioDashboardTest, Roles_ChosenInTheProfile_LeadToTheWaysToLearn)
{
    DashboardState& dashboard = open(1);
    click("profile");
    click("personalStart");
    click("Schüler");
    click("save");
    rest();
    // Choosing the role changes the stored way of learning, and the page follows without being
    // opened again.
    EXPECT_EQ(dashboard.study(DashboardKind::personal), DashboardStudy::journey);
    EXPECT_TRUE(sees("LearningDesk"));
}

TEST_F(StudioDashboardTest, Home_OfWhoeverDoesBoth_IsSwitchedToLearning)
{
    DashboardState& dashboard = open(1);
    EXPECT_FALSE(sees("LearningDesk"));
    click("Lernen");
    EXPECT_TRUE(sees("LearningDesk"));
    click("Mein Dashboard");
    EXPECT_FALSE(sees("LearningDesk"));
    // Having looked at the learning side leaves the person's own choice as it was.
    EXPECT_EQ(dashboard.study(DashboardKind::personal), DashboardStudy::own);
}

TEST_F(StudioDashboardTest, Heading_BackOnAnotherPageThanHome_NamesIt)
{
    // The Loader stays inactive at first, so the page can be set before the dashboard exists. The
    // heading then has to take its text from the state as it is, since no change will be
    // announced.
    show(R"(Loader { id: root; width: 1200; height: 800; active: false
        readonly property SampleStudio studio: SampleStudio { projects: 1 }
        sourceComponent: StudioDashboard {
            accounts: root.studio.accounts; appearance: root.studio.appearance; dashboard: accounts.dashboard } })");
    auto* studio = view.rootObject()->property("studio").value<SampleStudio*>();
    studio->accounts()->dashboard()->setPage(DashboardState::Page::projects);
    view.rootObject()->setProperty("active", true);
    rest();
    EXPECT_EQ(item("heading").property("text"), "Kreationen");
}

TEST_F(StudioDashboardTest, Search_WhoeverWasElsewhere_FindsItAsItWas)
{
    DashboardState& dashboard = open(12);
    dashboard.setPage(DashboardState::Page::projects);
    rest();
    click("search");
    type("rom");
    tabTo("mode");
    press(Qt::Key_Return);
    rest();
    press(Qt::Key_Down);
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    const QVariant mode = item("mode").property("text");
    // Makes sure that a mode was really chosen; otherwise the comparison below would hold for the
    // default as well.
    EXPECT_NE(mode, "Alle Modi");
    // Leaving for home and coming back has to keep the text, the mode and the filtering that
    // follows from them.
    dashboard.setPage(DashboardState::Page::home);
    rest();
    dashboard.setPage(DashboardState::Page::projects);
    rest();
    EXPECT_EQ(item("search").property("text"), "rom");
    EXPECT_EQ(item("mode").property("text"), mode);
    EXPECT_FALSE(shownItem("Periodensystem"));

    // Capitals don't matter, not even for umlauts, but "u" doesn't stand for "ü".
    EXPECT_TRUE(DashboardProjects::finds("FLÜSS", {}, "Flüsse", {}));
    EXPECT_FALSE(DashboardProjects::finds("fluss", {}, "Flüsse", {})) << "accents count";
}

TEST_F(StudioDashboardTest, Towers_WhileOneSearches_KeepTheirCards)
{
    DashboardState& dashboard = open(1);
    view.rootObject()->property("studio").value<QObject*>()->setProperty("towers", 3);
    dashboard.setPage(DashboardState::Page::projects);
    ASSERT_TRUE(comes([&] { return shownItem("tower 1"); }));
    // The pointer turns null if the card is destroyed, so the check below notices a card that was
    // replaced by a new one that looks the same.
    const QPointer card = shownItem("tower 1");
    click("search");
    type("eu");
    rest();
    EXPECT_TRUE(card && shownItem("tower 1") == card);
    // "eu" still fits the tower's title, "eux" doesn't, so the card has to go now.
    type("x");
    rest();
    EXPECT_FALSE(shownItem("tower 1"));
}

TEST_F(StudioDashboardTest, Project_WithoutAPlaceToStandOut_IsNotOfferedOne)
{
    DashboardState& dashboard = open(2);
    for (const bool offered : {true, false}) {
        // The second layout has a single widget on the home page, and none where a project could
        // stand out.
        const char* layout = offered ? "" : R"({"version":1,"layouts":{"personal.home":[{"id":2,"width":6}]}})";
        dashboard.workspace().preferences->set("dashboard.layout.v1", QByteArray(layout));
        dashboard.setPage(DashboardState::Page::projects);
        rest();
        tabTo("Flüsse Europas");
        // From the tile, Tab leads to the button that opens its menu.
        press(Qt::Key_Tab);
        press(Qt::Key_Return);
        rest();
        // Shows that the menu is open, so a missing "feature" isn't just a closed menu.
        EXPECT_TRUE(item("share").isVisible());
        EXPECT_EQ(item("feature").isVisible(), offered);
        press(Qt::Key_Escape);
        dashboard.setPage(DashboardState::Page::home);
        rest();
    }
}

TEST_F(StudioDashboardTest, SharingPlan_WhileTheWindowChanges_GoesAlong)
{
    open(2, {600, 800});
    click("sharing");
    ASSERT_TRUE(comes([&] { return focused() && focused()->objectName() == "address"; }));
    type("anna@schule.de");
    // The wider window arranges the page differently while an address is half entered. The field
    // and its text have to survive, so that Return still adds the address.
    view.rootObject()->setWidth(1200);
    rest();
    EXPECT_TRUE(item("address").isVisible());
    press(Qt::Key_Return);
    rest();
    click("email");
    // Select and copy by keys show that the address can be marked like text in a field.
    press(Qt::Key_A, Qt::ControlModifier);
    press(Qt::Key_C, Qt::ControlModifier);
    EXPECT_EQ(QGuiApplication::clipboard()->text(), "anna@schule.de");
    press(Qt::Key_Escape);
    rest();
    EXPECT_TRUE(sees("DashboardCollaborators"));
    // Going back to the narrow window mustn't close the list of people either.
    view.rootObject()->setWidth(600);
    rest();
    EXPECT_TRUE(sees("DashboardCollaborators"));
}

TEST_F(StudioDashboardTest, Covers_TriedByKeys_LeaveTheKeyboardThere)
{
    DashboardState& dashboard = open(1);
    const auto onCover = [&] {
        return focused() && QStringList{"sakura", "momiji", "nightglass", "verdant"}.contains(focused()->objectName());
    };
    // Tabs on until one of the four covers has the keyboard, at most 60 times.
    for (int i = 0; i < 60 && !onCover(); ++i)
        press(Qt::Key_Tab);
    for (int i = 0; i < 3; ++i) {
        ASSERT_TRUE(onCover());
        const QUrl before = dashboard.featured().image;
        press(Qt::Key_Return);
        // Each Return has to change the picture anew, so a focus left on a cover that changes
        // nothing would fail in the next round.
        ASSERT_TRUE(comes([&] { return dashboard.featured().image != before; }));
        rest();
    }
    EXPECT_TRUE(onCover());
}

TEST_F(StudioDashboardTest, Tools_ByDoubleClick_StayOpen)
{
    open(2);
    // Pairs each button with an item inside the panel it opens, by which the panel is recognised.
    const std::pair<const char*, const char*> panels[] = {
        {"newProject", "Brindor"}, {"settings", "arrange"}, {"profile", "accounts"}, {"sharing", "address"}};
    for (const auto& [button, content] : panels) {
        // A double click presses twice, and the second press mustn't close what the first has
        // opened.
        QTest::mouseDClick(&view, Qt::LeftButton, {}, centerOf(item(button)));
        rest();
        EXPECT_TRUE(shownItem(content) && shownItem(content)->isVisible()) << button;
        press(Qt::Key_Escape);
        rest();
        // Checked before the next button, so that an earlier panel can't cover it.
        EXPECT_FALSE(shownItem(content) && shownItem(content)->isVisible()) << button;
    }
}
