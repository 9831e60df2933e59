/*
 * Works through the notebook view by keys, clicks and drags and checks the workspace behind it, in
 * the plain layout and, with desk: true, in the desk's. Most scenes come from open(), which pastes
 * the wanted properties into QML and returns the notebook once it is loaded. Later tests go beyond
 * the window: saving on a full disk, saving in a second process that is killed while it writes,
 * and the bare geometry of a resized floating panel.
 */
#include "model/CreatorFloorColor.h"
#include "samples/SampleNotebook.h"
#include "support/DiskRoom.h"
#include "support/SecondRun.h"
#include "support/ViewTest.h"
#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Layout/VelariFloatingPanel.h"

#include <random>

using namespace testing;
using namespace Qt::StringLiterals;

namespace {

class NotebookViews : public ViewTest
{
protected:
    /// Properties as of the scene of notebooks.
    NotebookWorkspace& open(const QByteArray& properties, const QByteArray& practice = "null")
    {
        // properties is pasted into SampleNotebook as QML source, so several are parted by
        // semicolons. practice is pasted as an expression, and null means no practice. Passing
        // task uses the component declared below, whose PracticeSketches enters itself in
        // root.sketches once it is completed; until then that property is null.
        QQuickItem& root = show(R"(
            Item {
                id: root

                property alias notebook: sample.notebook
                property PracticeSketches sketches

                width: 1000
                height: 700

                SampleNotebook {
                    id: sample
                    )" + properties
                                + R"(
                }
                Loader {
                    anchors.fill: parent
                    active: root.notebook !== null
                    sourceComponent: NotebookView {
                        notebook: root.notebook
                        practice: )"
                                + practice + R"(
                    }
                }
                Component {
                    id: task

                    PracticeSketchLayer {
                        sketches: PracticeSketches {
                            notebook: root.notebook
                            topic: "t"
                            prompt: "p"
                            Component.onCompleted: root.sketches = this
                        }
                    }
                }
            })");
        m_notebook = root.property("notebook").value<NotebookWorkspace*>();
        EXPECT_TRUE(comes([&] { return m_notebook->loaded(); }));
        return *m_notebook;
    }

    // Letters outside Latin-1 would become 0 here. The tests keep to plain ASCII, as in Kuerzen.
    void type(const QString& text)
    {
        for (const QChar letter : text)
            QTest::keyClick(&view, letter.toLatin1());
    }
    void drag(QPoint from, QPoint to)
    {
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        QTest::mouseMove(&view, (from + to) / 2);
        QTest::mouseMove(&view, to);
        QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
    }

private:
    NotebookWorkspace* m_notebook = nullptr;
};

} // namespace

TEST_F(NotebookViews, AFirstFolder_IsNamedAndWrittenIn)
{
    // Once in the plain layout and once at the desk. Return after the folder's name leads to the
    // title of a first page, and Return there into its text, so no click is needed.
    for (const char* look : {"", "desk: true; "}) {
        NotebookWorkspace& notebook = open(look + QByteArray("content: 'empty'"));
        click("firstFolder");
        rest();
        type(u"Mathe"_s);
        press(Qt::Key_Return);
        EXPECT_EQ(notebook.subject(), u"Mathe"_s);
        rest();

        type(u"Kuerzen"_s);
        press(Qt::Key_Return);
        // ab, one step left and x give axb. A field that put its cursor at the end after each
        // change would give abx.
        type(u"ab"_s);
        press(Qt::Key_Left);
        type(u"x"_s);
        EXPECT_EQ(notebook.title(), u"Kuerzen"_s);
        EXPECT_EQ(notebook.text(), u"axb"_s) << "the cursor stays where it is";
    }
}

TEST_F(NotebookViews, ATopicOfANewcomer_IsWrittenOnAtOnce)
{
    const NotebookWorkspace& notebook = open("desk: true; content: 'empty'; topic: 'Vulkane'");
    rest();
    type(u"Lava"_s);
    EXPECT_EQ(notebook.title(), u"Vulkane"_s);
    EXPECT_EQ(notebook.text(), u"Lava"_s);
}

TEST_F(NotebookViews, Pages_AreFoundAndOpened_EachWithAFieldOfItsOwn)
{
    NotebookWorkspace& notebook = open("");
    const QString first = notebook.text();
    click("search");
    type(u"zaehler"_s);
    EXPECT_TRUE(comes([&] { return !shownItem("Fotosynthese"); }));
    press(Qt::Key_A, Qt::ControlModifier);
    type(u"nenner"_s);
    click("Brüche kürzen");
    EXPECT_EQ(notebook.subject(), u"Mathematik"_s);
    EXPECT_EQ(item("text").property("text").toString(), notebook.text());

    // Tab moves the keyboard on, and the query is emptied so that Fotosynthese is listed again.
    // Its text is compared with the one read at the start.
    press(Qt::Key_Tab);
    notebook.setQuery({});
    click("Fotosynthese");
    EXPECT_EQ(notebook.text(), first) << "the other page's text stays on its page";
}

TEST_F(NotebookViews, ADrawing_TakesNoWordsThatNobodySees)
{
    for (const char* look : {"", "desk: true"}) {
        NotebookWorkspace& notebook = open(look);
        // The second page of the first folder is a drawing, which has no text to write in. Return
        // in its title, which elsewhere leads into the text, must leave the keyboard where it is.
        notebook.selectPage(notebook.book().folders[0]->pages[1]->id);
        click("title");
        press(Qt::Key_Return);
        type(u"!"_s);
        EXPECT_EQ(notebook.title(), u"Zellen unter dem Mikroskop!"_s);
        EXPECT_EQ(notebook.text(), QString());
    }
}

TEST_F(NotebookViews, WhatIsTyped_GoesWhereItIsSeen)
{
    NotebookWorkspace& notebook =
        open("desk: true", "Component { Item { TextInput { objectName: 'answer'; focus: true } } }");
    click("text");
    press(Qt::Key_A, Qt::ControlModifier);
    // A letter is typed before the click, so it goes to the side opened one round earlier: t to
    // the text, n to the answer, then the same again. The first t replaces the selected text,
    // which leaves tt and nn.
    for (const char* place : {"task", "notes", "task", "notes"}) {
        type(QString::fromLatin1(place).first(1));
        click(place);
    }
    EXPECT_EQ(notebook.text(), u"tt"_s);
    EXPECT_EQ(item("answer").property("text"), u"nn"_s);

    const NotebookWorkspace& folders = open("");
    click("search");
    // A hidden sidebar must give up the keyboard; otherwise x would end up in the query.
    click("sidebar");
    rest();
    type(u"x"_s);
    EXPECT_EQ(folders.query(), QString());
}

TEST_F(NotebookViews, APageWrittenWhileItGivesWayToPractice_IsNoLoop)
{
    NotebookWorkspace& notebook = open("desk: true", "Component { TextInput { focus: true } }");
    click("text");
    // Writes to the page while its field is losing the keyboard, in the middle of the switch to
    // practice. The switch must still come to its end, and complaints must stay empty.
    QObject::connect(&item("text"), &QQuickItem::activeFocusChanged, &view, [&] { notebook.setText(u"Elbe"_s); });
    click("task");
    EXPECT_TRUE(notebook.practising());
    EXPECT_EQ(notebook.text(), u"Elbe"_s);
    EXPECT_EQ(complaints.join(u'\n').toStdString(), "");
}

TEST_F(NotebookViews, AYearsPages_AreOneStopForTheTabKey_AndTheArrowKeysReachEachOfThem)
{
    for (const bool desk : {false, true}) {
        NotebookWorkspace& notebook = open(desk ? "content: 'year'; desk: true" : "content: 'year'");
        if (desk)
            click("folders");
        rest();
        notebook.selectPage(notebook.book().folders[4]->pages[20]->id);
        const QQuickItem& rows = item("rows");
        const auto focused = [&] { return view.activeFocusItem(); };
        // A row counts as seen when it shows keyboard focus and lies wholly within the list's
        // rectangle, so a row that got the focus but was not scrolled into sight fails.
        const auto isSeen = [&] {
            const QRectF place = focused()->mapRectToItem(&rows, focused()->boundingRect());
            return focused()->property("visualFocus").toBool() && rows.boundingRect().contains(place);
        };

        item("search").forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Tab);
        EXPECT_EQ(focused()->objectName(), u"Woche 21"_s) << "the open page";
        EXPECT_TRUE(isSeen());
        // One Tab leaves the whole list and one Backtab returns to the same row, which makes the
        // list a single stop.
        press(Qt::Key_Tab);
        EXPECT_FALSE(rows.hasActiveFocus());
        press(Qt::Key_Backtab, Qt::ShiftModifier);
        EXPECT_EQ(focused()->objectName(), u"Woche 21"_s);

        // From the first row, Down passes a folder, then its pages, then the next folder, in the
        // order of the book. The walk ends the test at the first row that is skipped or out of
        // sight.
        press(Qt::Key_Home);
        for (const auto& folder : notebook.book().folders) {
            ASSERT_EQ(focused()->objectName(), folder->name);
            ASSERT_TRUE(isSeen());
            for (const auto& page : folder->pages) {
                press(Qt::Key_Down);
                ASSERT_EQ(focused()->objectName(), page->title);
                ASSERT_TRUE(isSeen()) << folder->name.toStdString() << page->title.toStdString();
            }
            press(Qt::Key_Down);
        }
        // The walk moved the keyboard and opened nothing, so Tab from the search field must lead
        // to Woche 21 again, not to where the walk ended.
        item("search").forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Tab);
        EXPECT_EQ(focused()->objectName(), u"Woche 21"_s) << "which still is the open page";
        EXPECT_TRUE(isSeen());

        press(Qt::Key_End);
        EXPECT_TRUE(isSeen());
        press(Qt::Key_Up);
        press(Qt::Key_Return);
        EXPECT_EQ(notebook.subject(), u"Fach 10"_s);
        EXPECT_EQ(notebook.title(), u"Woche 29"_s);
    }
    EXPECT_EQ(complaints.join(u'\n').toStdString(), "");
}

TEST_F(NotebookViews, AFoldersNewPage_IsAddedByArrowKeys)
{
    NotebookWorkspace& notebook = open("");
    item("search").forceActiveFocus(Qt::TabFocusReason);
    // Tab enters the list, End goes to its last row and Right to the button within that row. Tab
    // then leaves the list from the button too, and Backtab comes back to the row itself.
    for (const Qt::Key key : {Qt::Key_Tab, Qt::Key_End, Qt::Key_Right})
        press(key);
    press(Qt::Key_Tab);
    EXPECT_TRUE(item("newFolder").hasActiveFocus());
    press(Qt::Key_Backtab, Qt::ShiftModifier);
    EXPECT_EQ(view.activeFocusItem()->objectName(), u"Deutsch"_s);
    press(Qt::Key_Right);
    press(Qt::Key_Up);
    press(Qt::Key_Down);
    EXPECT_EQ(view.activeFocusItem()->objectName(), u"Deutsch"_s);

    press(Qt::Key_Right);
    press(Qt::Key_Return);
    rest();
    for (const Qt::Key key : {Qt::Key_Down, Qt::Key_Return})
        press(key);
    EXPECT_EQ(notebook.subject(), u"Deutsch"_s);
    EXPECT_NE(notebook.pageName(), QString());
}

TEST_F(NotebookViews, AFoldersColour_IsChosenByKeysAlone)
{
    NotebookWorkspace& notebook = open("");
    const QString before = notebook.color();
    item("Biologie").forceActiveFocus(Qt::TabFocusReason);
    // Shift+F10 opens the folder's menu. Down and Return take an entry of it, and after that Tab,
    // Right and Return choose a colour. rest() lets one stage settle before the next keys.
    press(Qt::Key_F10, Qt::ShiftModifier);
    rest();
    for (const Qt::Key key : {Qt::Key_Down, Qt::Key_Return})
        press(key);
    rest();
    for (const Qt::Key key : {Qt::Key_Tab, Qt::Key_Right, Qt::Key_Return})
        press(key);
    EXPECT_NE(notebook.color(), before);
}

TEST_F(NotebookViews, AFolderThatGotAColour_GetsTheKeyboardBack)
{
    // Runs in an ApplicationWindow instead of the fixture's view, so its keys go to window.get()
    // and its items are looked up below contentItem().
    QQmlComponent component(view.engine());
    component.setData(R"(import QtQuick; import QtQuick.Templates as T; import Tavvel; import Samples
        T.ApplicationWindow { width: 1000; height: 700; visible: true
            SampleNotebook { id: sample }
            Loader { anchors.fill: parent; focus: true; active: sample.notebook !== null
                sourceComponent: NotebookView { notebook: sample.notebook } } })",
                      QUrl());
    const std::unique_ptr<QQuickWindow> window(qobject_cast<QQuickWindow*>(component.create()));
    ASSERT_TRUE(window) << component.errorString().toStdString();
    ASSERT_TRUE(QTest::qWaitForWindowActive(window.get(), patience));
    const NotebookWorkspace& notebook = *window->findChild<SampleNotebook*>()->notebook();
    ASSERT_TRUE(comes([&] { return itemIn(*window->contentItem(), u"Mathematik"_s); }));
    const QString before = notebook.book().folders[1]->color.value_or(QString());

    QQuickItem* folder = itemIn(*window->contentItem(), u"Mathematik"_s);
    folder->forceActiveFocus(Qt::TabFocusReason);
    QTest::keyClick(window.get(), Qt::Key_F10, Qt::ShiftModifier);
    for (const Qt::Key key :
         {Qt::Key_Down, Qt::Key_Return, Qt::Key_Tab, Qt::Key_Right, Qt::Key_Return, Qt::Key_Escape}) {
        // A key sent while a menu is still opening could miss it, so the window has to be still
        // first.
        EXPECT_TRUE(waitUntilStill(*window));
        QTest::keyClick(window.get(), key);
    }
    EXPECT_NE(notebook.book().folders[1]->color.value_or(QString()), before);
    EXPECT_TRUE(comes([&] { return folder->hasActiveFocus(); }));
}

TEST_F(NotebookViews, TheDesksFolders_OpenByTheRail_AndCloseWithEscape)
{
    open("desk: true");
    click("folders");
    rest();
    EXPECT_TRUE(item("closeFolders").isVisible());
    press(Qt::Key_Escape);
    rest();
    EXPECT_FALSE(shownItem("closeFolders") && shownItem("closeFolders")->isVisible());
    EXPECT_TRUE(item("folders").hasActiveFocus());
    EXPECT_EQ(item("hint").property("text"), u"Ordner · Biologie"_s);

    // The first opening was by mouse. By Return the keyboard moves into the search field, and
    // choosing a page closes the folders and gives it back to the rail's button.
    press(Qt::Key_Return);
    EXPECT_TRUE(item("search").hasActiveFocus()) << "who opens them by keyboard goes on in them";
    item("Fotosynthese").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    rest();
    EXPECT_FALSE(item("closeFolders").isVisible());
    EXPECT_TRUE(item("folders").hasActiveFocus());
}

TEST_F(NotebookViews, TheDesksFolders_CloseWhenTheDeskIsLaidOutAnew)
{
    open("desk: true");
    click("folders");
    struct Case {
        double width, textScale;
        bool shown;
    };
    // The cases are one run, not separate ones: each starts from the width and text scale before
    // it. From 1300 to 1000 the folders stay; to 700 and back to 1300 they close both times, and
    // so they do when the text scale goes to 2 and back to 1.
    for (const auto& [width, textScale, shown] : {Case{1300, 1, true},
                                                  {1000, 1, true},
                                                  {700, 1, false},
                                                  {1300, 1, false},
                                                  {1300, 2, false},
                                                  {1300, 1, false}}) {
        view.rootObject()->setWidth(width);
        surroundings.setTextScale(textScale);
        rest();
        EXPECT_EQ(shownItem("closeFolders") && shownItem("closeFolders")->isVisible(), shown)
            << width << ' ' << textScale;
        // Opened again, so that the next change has something to close.
        if (!shown)
            click("folders");
    }
    EXPECT_EQ(complaints.join(u'\n').toStdString(), "");
}

TEST_F(NotebookViews, TheDesksFolders_OpenedByAScreenReadersUser_GetTheKeyboard)
{
    open("desk: true");
    // Without an argument the focus reason is not that of a Tab or shortcut, so the button cannot
    // tell from it that a keyboard is used; Return has to be enough.
    item("folders").forceActiveFocus(); // as screen readers lead there
    press(Qt::Key_Return);
    EXPECT_TRUE(item("search").hasActiveFocus());
}

TEST_F(NotebookViews, TheDesksFolders_CanBeReadOnDarkGlass_InALightStudio)
{
    // The store is shared, so the light appearance would carry over into later tests; jade is
    // selected again at the end.
    VelariAppearanceStore::shared().select(VelariAppearance::porcelain());
    NotebookWorkspace& notebook = open("desk: true");
    click("folders");
    for (const CreatorFloorColor& color : CreatorFloorColor::palette()) {
        notebook.setColor(notebook.folder(), color.stored());
        // Lightness runs from 0 to 255, so above 160 means light writing, which dark glass needs
        // in each colour of the palette.
        EXPECT_GT(item("Biologie").property("ink").value<QColor>().lightness(), 160) << color.name().toStdString();
    }
    VelariAppearanceStore::shared().select(VelariAppearance::jade());
}

TEST_F(NotebookViews, ANewPage_IsNotHiddenByTheDesksFolders)
{
    NotebookWorkspace& notebook = open("desk: true");
    click("folders");
    rest();
    ASSERT_TRUE(item("closeFolders").isVisible());
    notebook.addPage(notebook.folder(), u"Textnotiz"_s);
    rest();
    EXPECT_FALSE(item("closeFolders").isVisible());
    EXPECT_TRUE(item("title").hasActiveFocus());
}

TEST_F(NotebookViews, TheToolsOfPractice_AreSeenBesideTheDesksFolders)
{
    open("desk: true", "Component { Item { PracticeTools { objectName: \"tools\"; x: VelariInset.card; y: x } } }");
    click("task");
    for (const int width : {1000, 1440}) { // the folders lie over the task, or beside it
        view.rootObject()->setWidth(width);
        click("folders");
        rest();
        const QQuickItem& folders = *item("closeFolders").parentItem()->parentItem();
        const auto place = [](const QQuickItem& item) { return item.mapRectToScene(item.boundingRect()); };
        EXPECT_FALSE(place(folders).intersects(place(item("tools")))) << width;
        click("folders");
    }
}

TEST_F(NotebookViews, TheDesk_IsSquared_WhileAnAnswerIsWrittenByHand)
{
    open("desk: true", "Component { Item { property bool drawing: false } }");
    click("task");
    EXPECT_FALSE(item("squares").isVisible());
    // The view reads drawing from the item that practice has loaded, so a bare Item with that
    // property is enough here.
    item("practice").property("item").value<QQuickItem*>()->setProperty("drawing", true);
    EXPECT_TRUE(item("squares").isVisible());
}

TEST_F(NotebookViews, ScratchSheets_AreDrawnOn_Moved_Resized_AndCopied)
{
    NotebookWorkspace& notebook = open("desk: true", "task");
    click("task");
    auto& sketches = *view.rootObject()->property("sketches").value<QAbstractItemModel*>();
    QMetaObject::invokeMethod(&sketches, "add");
    QMetaObject::invokeMethod(&sketches, "add");
    const auto stored = [&] { return notebook.sheets({u"t"_s, u"p"_s}); };
    const auto top = [&] { return itemsIn(*view.contentItem(), u"handle"_s).last(); };
    rest();

    const QPointF corner = top()->mapToScene({0, 0});
    EXPECT_EQ(corner, QPointF(corner.toPoint())) << "between two pixels it would blur";
    QQuickItem* paper = itemsIn(*view.contentItem(), u"paper"_s).first();
    const QPoint middle = paper->mapToScene({20, 100}).toPoint();
    drag(middle, middle + QPoint(30, 40));
    ASSERT_THAT(stored(), SizeIs(1)) << "on the other nothing was drawn";
    EXPECT_EQ(stored()[0].lines[0].size(), 5);

    const QPoint handle = centerOf(*top());
    // 2000 pixels are more than the room to the left, so the sheet stops at x 0.
    drag(handle, handle - QPoint(2000, 0));
    EXPECT_EQ(stored()[0].placement->x(), 0);
    EXPECT_EQ(stored()[0].dimensions, QSizeF(286, 220));

    ViewTest::click(*itemsIn(*view.contentItem(), u"copySheet"_s).last());
    click("copied");
    EXPECT_EQ(notebook.title(), u"Skizze · p"_s);
    EXPECT_TRUE(notebook.hasSheet());
}

TEST_F(NotebookViews, OnAFullDisk_SayThatNothingIsSaved_AndLoseNothing)
{
    NotebookWorkspace& notebook = open("");
    const auto& sample = *view.rootObject()->findChild<SampleNotebook*>();
    const auto onDisk = [&] {
        return records::read<StudyBook>(
            std::string_view(readFile(StudyBook::path(sample.projects()), 1 << 24).value()));
    };
    const auto fails = [&] { return comes([&] { return item("failure").isVisible(); }); };
    click("text");
    setDiskRoom(false);
    // Gives the room back however the test ends; a failed ASSERT_TRUE returns early and would
    // leave the disk full for later tests.
    const auto room = qScopeGuard([] { setDiskRoom(true); });
    type(u"eins "_s);
    EXPECT_TRUE(fails());
    type(u"zwei "_s);
    setDiskRoom(true);
    click("retry");
    ASSERT_TRUE(comes([&] { return !notebook.unsaved(); }));
    EXPECT_FALSE(item("failure").isVisible());
    EXPECT_EQ(onDisk(), notebook.book());

    click("text");
    setDiskRoom(false);
    type(u"drei "_s);
    EXPECT_TRUE(fails());
    type(u"vier "_s);
    setDiskRoom(true);
    ASSERT_TRUE(comes([&] { return !notebook.unsaved(); })) << "it is tried again by itself";
    EXPECT_FALSE(item("failure").isVisible());
    EXPECT_EQ(onDisk(), notebook.book());
    for (const char* word : {"eins ", "zwei ", "drei ", "vier "})
        EXPECT_TRUE(notebook.text().contains(QLatin1String(word))) << word;
}

/// A studio is killed while somebody writes in it, and its notes are read again.
TEST_F(NotebookViews, KilledWhileSomebodyWrites_LoseWhatWasTypedSinceThePause)
{
    constexpr auto now = &QDateTime::currentMSecsSinceEpoch;
    constexpr int mostLost = 10'000; // milliseconds
    // This branch is the second process. told() holds the seed and the kind of writer; the loop
    // has no end, since the first process kills it.
    if (const QStringList told = SecondRun::told(); !told.isEmpty()) {
        const NotebookWorkspace& notebook = open("");
        const auto& sample = *view.rootObject()->findChild<SampleNotebook*>();
        std::printf("in %s\n", qPrintable(sample.projects()));
        click("text");
        // Selects the sample's text so that the first key replaces it. The page then holds nothing
        // but typed a's, and its length counts the keys that were saved.
        press(Qt::Key_A, Qt::ControlModifier);
        std::mt19937 random{told[0].toUInt()};
        while (true) {
            QTest::keyClick(&view, 'a');
            std::printf("at %lld\n", now());
            // A pausing writer stops at about one key in 15 until the notebook is saved and says
            // so; a tireless one does not.
            if (told[1] == u"pausing"_s && random() % 15 == 0 && comes([&] { return !notebook.unsaved(); }))
                std::printf("written\n");
            // A killed process writes out no buffers, so its lines have to be flushed by then.
            std::fflush(stdout);
            QTest::qWait(int(random() % 250));
        }
    }

    // Lives are in milliseconds from a common start and sorted, so one loop can end them in turn:
    // after 4 seconds the first, after 3 more the second.
    const struct {
        const char* writer;
        int life;
    } studios[] = {{"pausing", 4000}, {"pausing", 7000}, {"tireless", 7000}, {"tireless", 14'000}};
    std::vector<std::unique_ptr<SecondRun>> runs;
    QStringList books;
    for (const auto& studio : studios) {
        runs.push_back(
            std::make_unique<SecondRun>(QStringList{QString::number(runs.size()), QString::fromLatin1(studio.writer)}));
        books.append(StudyBook::path(runs.back()->line("in ").mid(3)));
    }
    const qint64 begin = now();
    for (size_t i = 0; i < runs.size(); ++i) {
        QTest::qWait(int(begin + studios[i].life - now()));
        runs[i]->kill();
        const qint64 killed = now();
        runs[i]->waitForFinished();
        QList<qint64> keys;
        qsizetype written = 0; // in the last pause
        for (const QByteArray& line : runs[i]->readAllStandardOutput().split('\n'))
            if (line.startsWith("at "))
                keys.append(line.mid(3).toLongLong());
            else if (line == "written")
                written = keys.size();
        ASSERT_FALSE(keys.isEmpty());

        const auto book = records::read<StudyBook>(std::string_view(readFile(books[int(i)], 1 << 24).value()));
        ASSERT_TRUE(book);
        const QString text = book->folders[0]->pages[0]->text;
        // Text of nothing but a's counts as saved keys. If the sample's text is still there, none
        // were saved and kept is 0.
        const qsizetype kept = text.count(u'a') == text.size() ? text.size() : 0;
        EXPECT_GE(kept, written);
        // kept is also the index of the first key that was lost: with 40 keys and 37 kept,
        // keys[37] is the 38th. Its age at the kill has to be under 10 seconds.
        if (kept < keys.size()) {
            EXPECT_LT(killed - keys[kept], mostLost);
        }
    }
}

TEST(VelariFloatingPanel, DraggedAtACorner_KeepsTheOppositeOne_AndStaysInItsArea)
{
    const QRectF frame(100, 100, 300, 200);
    const QSizeF area(500, 400), least(220, 132);
    const auto resized = [&](Qt::Corner corner, QPointF way) {
        return VelariFloatingPanel::resized(frame, corner, way, area, least);
    };
    // The frame ends at (400, 300), and that corner stays. Dragged far inwards it shrinks to the
    // least size, so x is 400 - 220 = 180 and y is 300 - 132 = 168.
    EXPECT_EQ(resized(Qt::TopLeftCorner, {900, 900}), QRectF(180, 168, 220, 132));
    EXPECT_EQ(resized(Qt::TopLeftCorner, {-900, -900}), QRectF(0, 0, 400, 300));
    // The width grows only to the area's right edge, 500 - 100 = 400, while the height takes the
    // full 10.
    EXPECT_EQ(resized(Qt::BottomRightCorner, {900, 10}), QRectF(100, 100, 400, 210));
    // The lower left corner stays: the width stops at 220, the top moves to 105 and the height
    // becomes 195.
    EXPECT_EQ(resized(Qt::TopRightCorner, {-900, 5}), QRectF(100, 105, 220, 195));
    // This panel is already narrower than the least 220. Dragged inwards it keeps its 200 and
    // neither shrinks to 150 nor jumps to 220.
    EXPECT_EQ(VelariFloatingPanel::resized({0, 0, 200, 100}, Qt::BottomRightCorner, {-50, 0}, area, least).width(),
              200);
}
