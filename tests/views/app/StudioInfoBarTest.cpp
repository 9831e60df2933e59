/*
 * Drives the bar that names, saves and opens projects, with clicks and keys as a person would use
 * it. Its signals are written into a log in the QML root, which the tests read back through log().
 * The project session, the titles and the store belong to the fixture and are handed to the page
 * only after it is shown. Saving runs in the background, so tests wait for the session to settle
 * before they look at the result.
 */
#include "support/ViewTest.h"

#include "app/views/StudioInfoBarController.h"
#include "model/ProjectStore.h"
#include "platform/Tasks.h"
#include "support/SampleProject.h"

#include <QTemporaryDir>

namespace {

class StudioInfoBarTest : public ViewTest
{
protected:
    StudioInfoBarTest()
    {
        // The Loader makes the bar only once the root has a project, so the bar starts with a
        // session and not with null.
        show("Item { id: root; width: 560; height: 200; property var log: []; property ProjectSession project\n"
             "SampleStudio { id: studio }\n"
             "Loader { active: root.project !== null; sourceComponent: StudioInfoBar { width: 540; project: "
             "root.project\n"
             "music: studio.music; onNotes: root.log.push('notes'); onOpened: root.log.push('opened')\n"
             "onStart: kind => root.log.push(kind.title) } } }");
        view.rootObject()->setProperty("project", QVariant::fromValue(&project));
    }
    ~StudioInfoBarTest() override
    {
        // Unloads the bar while the session still exists. The fixture's members are destroyed
        // before the view of the base class, so a bar left in place would outlast its project.
        view.rootObject()->setProperty("project", QVariant::fromValue<ProjectSession*>(nullptr));
    }

    QStringList log() const { return view.rootObject()->property("log").value<QJSValue>().toVariant().toStringList(); }
    /// Saves a project and waits until it is there.
    static bool save(ProjectSession& session)
    {
        detach(session.save());
        // The save is done when nothing is unsaved and nothing is being written. Asking for only
        // one of the two could end the wait too early.
        return comes([&] { return session.enabled() && !session.dirty() && !session.writing(); });
    }

    // The order of these members matters: project is built from the four above it and, being the
    // last, is destroyed first.
    const QTemporaryDir folder;
    const std::shared_ptr<PreferenceTitles> titles = std::make_shared<PreferenceTitles>(
        std::make_shared<Preferences>(folder.filePath(QStringLiteral("preferences.json"))));
    const std::shared_ptr<ProjectStore> store = std::make_shared<ProjectStore>();
    const std::shared_ptr<EditorTrace> trace = std::make_shared<EditorTrace>(surroundings);
    ProjectSession project{surroundings, folder.path(), titles, store, trace};
};

TEST_F(StudioInfoBarTest, FreshProject_SuggestionPressed_StartsWithIt)
{
    const QVariant suggested = item("suggestion").property("text");
    EXPECT_FALSE(suggested.toString().isEmpty());
    click("suggestion");
    EXPECT_EQ(log(), QStringList{suggested.toString()});
}

TEST_F(StudioInfoBarTest, Name_Typed_IsTheProjects)
{
    click("name");
    // Checked right after the click: the suggestion is out of use as long as the name has the
    // keyboard, and comes back after Return.
    EXPECT_FALSE(item("suggestion").isEnabled()) << "it makes room";
    for (const char letter : std::string("Elbe"))
        QTest::keyClick(&view, letter);
    // The name is in the project before Return is pressed, so each letter goes there as it is
    // typed. Return only gives the keyboard away.
    EXPECT_EQ(project.data().name, "Elbe");
    press(Qt::Key_Return);
    EXPECT_FALSE(item("name").hasActiveFocus());
    EXPECT_TRUE(item("suggestion").isEnabled());
}

TEST_F(StudioInfoBarTest, Save_ByKeys_SavesAndSaysSo)
{
    EXPECT_EQ(item("save").property("symbol"), "square.and.arrow.down");
    press(Qt::Key_S, Qt::ControlModifier);
    ASSERT_TRUE(comes([this] { return project.enabled() && !project.dirty() && !project.writing(); }));
    EXPECT_EQ(item("save").property("symbol"), "checkmark.circle");
    EXPECT_TRUE(comes([this] { return announced == QStringList{"Gespeichert"}; }));
    EXPECT_FALSE(item("open").isVisible() || item("suggestion").isEnabled()) << "it is no longer fresh";
}

TEST_F(StudioInfoBarTest, OpenMenu_ProjectChosen_ComesOntoTheBoard)
{
    // Shares the folder, titles and store with the bar's own project, so that the menu can list
    // what is saved here.
    ProjectSession earlier(surroundings, folder.path(), titles, store, trace);
    earlier.setData(sampleProject(2, 3));
    ASSERT_TRUE(save(earlier));

    click("open");
    // Down goes to the first entry of the menu and Return chooses it.
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([this] { return !log().isEmpty(); }));
    EXPECT_EQ(log(), QStringList{"opened"});
    EXPECT_EQ(item("name").property("text"), "Flüsse Europas");
}

TEST_F(StudioInfoBarTest, SavedProjects_OfTheSameTitle_CanBeToldApart)
{
    // Makes a new controller for each call, so the list is built from the titles recorded up to
    // then.
    const auto listed = [this] {
        StudioInfoBarController bar;
        bar.setProject(&project);
        QStringList shown;
        for (const SavedProject& saved : bar.savedProjects())
            shown += saved.title;
        return shown;
    };
    const StudioMode mode = project.data().mode;
    titles->record(mode, QUuid("{2A1B2C3D-0000-4000-8000-000000000000}"), QStringLiteral("Flüsse"));
    titles->record(mode, QUuid("{1A1B2C3D-0000-4000-8000-000000000000}"), QStringLiteral("Berge"));
    // Different titles stay as they are. The expected order is the reverse of that in which they
    // were recorded.
    EXPECT_EQ(listed(), (QStringList{"Berge", "Flüsse"}));
    titles->record(mode, QUuid("{0A1B2C3D-0000-4000-8000-000000000000}"), QStringLiteral("Flüsse"));
    // A title that appears twice gets the first six digits of its ID, as 0A1B2C from 0A1B2C3D.
    // "Berge" is alone and stays without.
    EXPECT_EQ(listed(), (QStringList{"Flüsse · 0A1B2C", "Berge", "Flüsse · 2A1B2C"}));
}

} // namespace
