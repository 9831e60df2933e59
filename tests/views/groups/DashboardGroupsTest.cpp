/*
 * Works on groups, members and assignments through the real views and compares what is shown with
 * what stands in the file. The fixture builds a window with sample data, sends input to it and
 * reads the roster back through a store of its own, so unsaved changes don't pass as saved. Saving
 * runs beside the user interface, hence most checks poll the file until it has the wanted content.
 * Further tests let another store or a held lock get in the way of a change, and follow what the
 * small widgets leave in the preferences for the page.
 */
#include "groups/DashboardRosterStore.h"
#include "platform/Tasks.h"
#include "samples/SampleGroups.h"
#include "support/ViewTest.h"

using namespace Qt::StringLiterals;

using Group = DashboardRoster::Group;

namespace {

/// The groups of a school, or another kind of dashboard, in their real file. Their window is one like the studio's,
/// which gives the keyboard back when a menu or a panel closes.
class DashboardGroupsTest : public ViewTest
{
protected:
    /// As many groups, members of each and assignments of each, as in the scenes.
    void open(int groups, int members = 0, int assignments = 0, const char* shown = "DashboardGroups",
              const char* kind = "school")
    {
        // The placeholders stand for the view, the kind of dashboard and the counts. The dashboard
        // is made when the scene is complete, because it needs the studio, and the loader waits
        // until it is there, so the view doesn't start with null.
        QByteArray qml = R"(import QtQuick; import QtQuick.Templates as T; import Tavvel; import Samples
            T.ApplicationWindow { id: scene; width: 1000; height: 900; visible: true
            property DashboardState dashboard
            Component.onCompleted: dashboard = SampleGroups.dashboard(studio, "%2", %3)
            SampleStudio { id: studio; projects: 3 }
            Loader { active: scene.dashboard !== null; width: scene.width; focus: true
                sourceComponent: %1 { dashboard: scene.dashboard } } })";
        // Becomes the last arguments of one call: open(2, 3, 2) yields "2,3,2", that is two groups
        // with three members and two assignments.
        const auto numbers =
            QStringList{QString::number(groups), QString::number(members), QString::number(assignments)}.join(u',');
        QQmlComponent component(view.engine());
        component.setData(qml.replace("%1", shown).replace("%2", kind).replace("%3", numbers.toUtf8()), QUrl());
        window.reset(qobject_cast<QQuickWindow*>(component.create()));
        ASSERT_TRUE(window) << qPrintable(component.errorString());
        ASSERT_TRUE(QTest::qWaitForWindowActive(window.get(), patience));
        dashboard = window->property("dashboard").value<DashboardState*>();
        // The dashboard loads on its own time; the tests compare files and titles and so need it
        // complete.
        ASSERT_TRUE(comes([&] { return dashboard->loaded(); }));
        rest();
    }
    // From here on the helpers take the place of those with the same names in the base class. They
    // act on this window, while the base's view merely lends its engine.
    void rest() { EXPECT_TRUE(waitUntilStill(*window)); }
    void press(Qt::Key key, Qt::KeyboardModifiers modifiers = {}) { QTest::keyClick(window.get(), key, modifiers); }
    void type(const QString& text)
    {
        // Sends one key per letter and is limited to Latin-1, as the conversion keeps nothing
        // else.
        for (const QChar letter : text)
            QTest::keyClick(window.get(), letter.toLatin1());
    }
    QQuickItem* shownItem(const QString& name) { return itemIn(*window->contentItem(), name); }
    QQuickItem& item(const QString& name)
    {
        // Waits for an item that is still being made. The exception ends the test there, where a
        // null reference would otherwise be used.
        if (!comes([&] { return shownItem(name); }))
            throw std::runtime_error("no item is called " + name.toStdString());
        return *shownItem(name);
    }
    // Doesn't wait, unlike item(), so it can also tell that something is absent.
    bool sees(const QString& name) { return shownItem(name) && shownItem(name)->isVisible(); }
    QString text(const QString& name) { return item(name).property("text").toString(); }
    void click(const QString& name)
    {
        // Rests first, so that the centre is taken where the item finally stands, and afterwards,
        // so that the caller sees the outcome.
        rest();
        QTest::mouseClick(window.get(), Qt::LeftButton, {}, centerOf(item(name)));
        rest();
    }
    /// Chooses from a menu that is open.
    void choose(int place)
    {
        rest();
        // The place counts from one, since a menu opens with no entry marked: choose(2) presses
        // Down twice and takes the second entry.
        for (int i = 0; i < place; ++i)
            press(Qt::Key_Down);
        press(Qt::Key_Return);
        rest();
    }
    QString keyboard() { return window->activeFocusItem() ? window->activeFocusItem()->objectName() : QString(); }
    void tabTo(const QString& name)
    {
        // Ends after 40 steps if the item can't be reached. Nothing is pressed if it has the
        // keyboard already.
        for (int i = 0; i < 40 && keyboard() != name; ++i)
            press(Qt::Key_Tab);
        EXPECT_EQ(keyboard(), name) << "the Tab key doesn't lead there";
    }
    /// What stands in the file, newest group first.
    QList<Group> stored()
    {
        // A new store for each call reads the file itself and not what the dashboard remembers;
        // result() blocks until the load is done.
        DashboardRosterStore store(dashboard->workspace().folder + u"/Groups"_s);
        return store.load(dashboard->kind()).result().value().groups;
    }
    bool comesToFile(const std::function<bool(const QList<Group>&)>& wanted)
    {
        // Asks the file again and again until it fits or the patience is over, then lets the views
        // catch up before the caller looks at them.
        const bool came = comes([&] { return wanted(stored()); });
        rest();
        return came;
    }

    std::unique_ptr<QQuickWindow> window;
    DashboardState* dashboard = nullptr;
};

} // namespace

TEST_F(DashboardGroupsTest, FirstClass_IsMadeFilledAndTickedOff_ByKeysAlone)
{
    open(0);
    tabTo(u"firstGroup"_s);
    press(Qt::Key_Return);
    rest();
    // The spaces must not reach the file, where "7b" is expected.
    type(u" 7b "_s);
    press(Qt::Key_Return);
    ASSERT_TRUE(comesToFile([](const auto& groups) { return groups.size() == 1 && groups[0].name == u"7b"_s; }));
    EXPECT_EQ(keyboard(), u"group"_s) << "the button that had it is gone";

    for (const QString& alias : {u"AK"_s, u"Ben"_s}) {
        tabTo(u"addMember"_s);
        press(Qt::Key_Return);
        rest();
        type(alias);
        press(Qt::Key_Return);
        rest();
    }
    tabTo(u"assign"_s);
    press(Qt::Key_Return);
    choose(1);
    ASSERT_TRUE(comesToFile([](const auto& groups) { return groups[0].assignments.size() == 1; }));
    tabTo(u"mark AK"_s);
    press(Qt::Key_Return);
    // Two steps, as one other stop lies between the marks of neighbouring members.
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    EXPECT_EQ(keyboard(), u"mark Ben"_s);
    // Pressed without waiting for the first mark to be saved. The file must end up with both, so
    // the second change may not be built on the state before the first.
    press(Qt::Key_Return);
    EXPECT_TRUE(comesToFile([](const auto& groups) { return groups[0].completionCount() == 2; }))
        << "whoever is faster than the disk loses nothing";
    EXPECT_EQ(text(u"mark Ben"_s), u"Erledigt"_s);
    EXPECT_EQ(keyboard(), u"mark Ben"_s);

    tabTo(u"edit Ben"_s);
    press(Qt::Key_Return);
    choose(2);
    press(Qt::Key_Tab); // to "Entfernen"
    press(Qt::Key_Return);
    ASSERT_TRUE(comesToFile([](const auto& groups) { return groups[0].members.size() == 1; }));
    // The button that opened the menu went away with its member, so the keyboard needs a new place
    // in the list.
    EXPECT_TRUE(comes([&] { return keyboard() == u"edit AK"_s; })) << "the neighbour gets it";
    EXPECT_EQ(complaints, QStringList());
}

TEST_F(DashboardGroupsTest, Groups_AreChosenRenamedAndRemoved_WithTheMouse)
{
    open(2, 3, 2);
    const QList<Group> before = stored();
    click(u"group"_s);
    choose(2);
    EXPECT_EQ(text(u"group"_s), before[1].name);

    click(u"editGroup"_s);
    choose(1);
    EXPECT_EQ(text(u"rosterName"_s), before[1].name);
    press(Qt::Key_A, Qt::ControlModifier);
    type(u"7B"_s);
    EXPECT_EQ(text(u"rosterHint"_s), u"Diese Bezeichnung ist schon vergeben."_s);
    // A refused name keeps the panel open instead of being saved.
    press(Qt::Key_Return);
    EXPECT_TRUE(sees(u"rosterName"_s));
    const double room = item(u"rosterName"_s).width();
    // Adds to the two letters already there, which makes 83 and so exceeds the 80 that are
    // allowed.
    type(QString(81, u'x'));
    EXPECT_EQ(text(u"rosterHint"_s), u"Bitte nutze bis zu 80 sichtbare Zeichen."_s);
    EXPECT_EQ(item(u"rosterName"_s).width(), room) << "the panel doesn't grow with the text";
    press(Qt::Key_A, Qt::ControlModifier);
    type(u"7Bc"_s);
    press(Qt::Key_Return);
    ASSERT_TRUE(comesToFile([](const auto& groups) { return groups[0].name == u"7Bc"_s; }));
    // The renamed group was second and is now first in the file, hence the different indexes. Its
    // members must have come along unchanged.
    EXPECT_EQ(stored()[0].members, before[1].members);

    click(u"editGroup"_s);
    choose(2);
    // Leaving the question by Escape removes nothing; below, Tab leads to the button that does.
    press(Qt::Key_Escape);
    rest();
    EXPECT_EQ(stored().size(), 2);
    click(u"editGroup"_s);
    choose(2);
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    ASSERT_TRUE(comesToFile([](const auto& groups) { return groups.size() == 1; }));
    EXPECT_EQ(text(u"group"_s), before[0].name);
}

TEST_F(DashboardGroupsTest, Assignments_AreSelectedAndTakenBack_AlsoOfProjectsThatAreGone)
{
    open(1, 3, 2);
    const Group group = stored()[0];
    const QUuid second = group.assignments[1].projectID;
    // Items are named by title while an assignment holds an ID, so the project has to be looked
    // up.
    const auto project = std::find_if(dashboard->projects().begin(), dashboard->projects().end(),
                                      [&](const DashboardProject& project) { return project.id == second; });
    click(u"project "_s + project->title);
    rest();
    EXPECT_EQ(text(u"progress"_s), u"Manueller Fortschritt · "_s + project->title);
    EXPECT_EQ(stored()[0], group) << "selecting writes nothing";

    click(u"unassign "_s + project->title);
    rest();
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    ASSERT_TRUE(comesToFile([](const auto& groups) { return groups[0].assignments.size() == 1; }));

    // Takes the projects away behind the dashboard's back and lets it look again. The remaining
    // assignment stays, under a substitute name with the first six characters of its ID.
    QDir(dashboard->workspace().projects).removeRecursively();
    detach(dashboard->refresh());
    rest();
    EXPECT_EQ(text(u"progress"_s), u"Manueller Fortschritt · Fehlendes Projekt"_s);
    click(u"unassign Projekt fehlt · "_s + uuidText(group.assignments[0].projectID).first(6));
    rest();
    press(Qt::Key_Tab); // anew: each loss is agreed to by itself
    press(Qt::Key_Return);
    ASSERT_TRUE(comesToFile([](const auto& groups) { return groups[0].assignments.isEmpty(); }));
    EXPECT_EQ(text(u"noAssignments"_s), u"Speichere zuerst ein Projekt im Editor."_s);
    // Without any project there is nothing left to assign.
    EXPECT_FALSE(item(u"assign"_s).isEnabled());
}

TEST_F(DashboardGroupsTest, ChangeOverAnothers_IsToldAndCanBeRepeated)
{
    open(1, 2, 1);
    // Plays another program that works on the same folder. It saves while the dashboard still
    // holds the earlier roster.
    DashboardRosterStore store(dashboard->workspace().folder + u"/Groups"_s);
    const DashboardRoster before = store.load(DashboardKind::school).result().value();
    DashboardRoster theirs = before;
    theirs.groups[0].setAlias(u"Neu"_s, {});
    ASSERT_TRUE(store.save(theirs, before, DashboardKind::school).result());

    const QString mark = u"mark "_s + before.groups[0].members[0].alias;
    // This change rests on a state that is out of date. It must be refused, leaving the other's
    // roster in the file and bringing the new member into view.
    click(mark);
    ASSERT_TRUE(comes([&] { return sees(u"rosterFailure"_s); }));
    EXPECT_EQ(stored(), theirs.groups);
    EXPECT_TRUE(shownItem(u"mark Neu"_s));
    rest();
    click(mark);
    EXPECT_TRUE(comesToFile([&](const auto& groups) {
        // The second attempt starts from the other's roster: two members and the added one make
        // three. The count is compared for a difference, because the mark may have been set or
        // unset before.
        return groups[0].completionCount() != theirs.groups[0].completionCount() && groups[0].members.size() == 3;
    }));
    EXPECT_FALSE(sees(u"rosterFailure"_s));
}

TEST_F(DashboardGroupsTest, ChangeOnASlowDisk_TakesNoOthersUntilItIsThere)
{
    open(1, 2, 1);
    const QString mark = u"mark "_s + stored()[0].members[0].alias;
    tabTo(mark);
    {
        // While the test holds the lock, the dashboard's save can't finish. The end of the block
        // releases it.
        const auto lock = FileLock::take(dashboard->workspace().folder + u"/Groups/.school.json.lock"_s);
        ASSERT_TRUE(lock);
        press(Qt::Key_Return);
        EXPECT_TRUE(comes([&] { return !item(mark).isEnabled(); }, 1000));
        // Shows that the mark stays disabled as long as the lock is held, rather than for a
        // moment.
        QTest::qWait(100);
        EXPECT_FALSE(item(mark).isEnabled());
    }
    EXPECT_TRUE(comes([&] { return item(mark).isEnabled(); }));
    // An item that is disabled loses the keyboard, so it has to be given back once the save is
    // through.
    EXPECT_EQ(keyboard(), mark);
}

TEST_F(DashboardGroupsTest, Personal_HasNoGroups)
{
    open(0, 0, 0, "DashboardGroups", "personal");
    EXPECT_FALSE(sees(u"rosterFailure"_s));
    EXPECT_FALSE(sees(u"firstGroup"_s));
}

TEST_F(DashboardGroupsTest, PeopleWidget_LeadsToTheFirstGroup)
{
    open(0, 0, 0, "DashboardPeople", "club");
    click(u"newGroup"_s);
    // The widget doesn't make the group itself. It leaves a wish in the preferences, which the
    // page opened below picks up by showing the field for a name.
    EXPECT_EQ(dashboard->workspace().preferences->get<bool>(u"dashboard.newGroup"_s), true);

    QQmlComponent page(view.engine());
    page.setData("import Tavvel\nDashboardGroups { width: 1000 }", QUrl());
    const std::unique_ptr<QObject> groups(
        page.createWithInitialProperties({{u"dashboard"_s, QVariant::fromValue(dashboard)}}));
    ASSERT_TRUE(groups) << qPrintable(page.errorString());
    // Sets the visual parent alone; the pointer above keeps owning the page and, declared later
    // than the window, destroys it first.
    qobject_cast<QQuickItem*>(groups.get())->setParentItem(window->contentItem());
    ASSERT_TRUE(comes([&] { return keyboard() == u"rosterName"_s; }));
    type(u"Quizabend"_s);
    press(Qt::Key_Return);
    EXPECT_TRUE(comesToFile([](const auto& groups) { return groups.size() == 1; }));
    // The wish is used up, so the page won't ask for a new group the next time.
    EXPECT_EQ(dashboard->workspace().preferences->get<bool>(u"dashboard.newGroup"_s), false);
}

TEST_F(DashboardGroupsTest, Widgets_TellAboutTheSelectedGroup)
{
    open(2, 5, 2, "DashboardPeople");
    const QList<Group> groups = stored();
    EXPECT_EQ(text(u"size"_s), u"5 Lernende"_s);
    // The group has five members, but the widget lists three of them.
    EXPECT_EQ(itemsIn(*window->contentItem(), u"member"_s).size(), 3);
    click(u"choice"_s);
    choose(2);
    EXPECT_EQ(text(u"choice"_s), groups[1].name);
    // Kept by ID and not by name, so the selection survives a renaming.
    EXPECT_EQ(dashboard->workspace().preferences->get<QString>(u"dashboard.group"_s), uuidText(groups[1].id));
}

TEST_F(DashboardGroupsTest, AssignmentsWidget_LeadsToTheProjectThatIsClicked)
{
    open(1, 5, 2, "DashboardAssignments");
    const Group group = stored()[0];
    // The widget shows what is still open, not what is done.
    EXPECT_EQ(text(u"value"_s).toInt(), group.totalCount() - group.completionCount());
    const QUuid second = group.assignments[1].projectID;
    for (const DashboardProject& project : dashboard->projects())
        if (project.id == second)
            click(u"project "_s + project.title);
    EXPECT_EQ(dashboard->workspace().preferences->get<QString>(u"dashboard.assignment"_s), uuidText(second));
}
