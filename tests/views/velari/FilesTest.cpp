/*
 * Drives the QML item VelariFileChoice by keys, mouse and screen reader over files on disk, and
 * checks which paths it hands back. A test first fills a temporary folder, then choose() builds
 * the scene for one kind of choice and ask() opens it. The scene's handlers keep the answer in the
 * properties files and refusals, from which chosen() and the tests read it. Texts on the screen
 * serve as the sign that a step is done, so most steps wait for one before the next key goes out.
 */
#include "platform/Files.h"
#include "support/ViewTest.h"

#include <QDir>
#include <QTemporaryDir>

namespace {

/// A choice of files where the desktop has no dialog for it, in a folder of the test's own.
struct FilesTest : ViewTest {
    // The kind is pasted into the QML as a name of the enum FileChoice, so it has to be spelled as
    // there. The folder goes in as an encoded URL, where a quote or a space of the path is escaped
    // and cannot end the QML string early.
    void choose(const char* kind)
    {
        show(QByteArray(R"(Item { width: 1024; height: 640; VelariFileChoice { objectName: "choice"
            property var files: []; property int refusals: 0
            title: "Wählen"; name: "Entwurf.json"; typesName: "Bilder"; types: kind === FileChoice.NewFile ? ["json"] : ["png"]
            onChosen: chosen => files = chosen.map(String); onCancelled: ++refusals
            folder: ")")
             + QUrl::fromLocalFile(folder.path()).toEncoded() + "\"; kind: FileChoice." + kind + " } }");
        ask();
    }
    // Apart from choose(), so that a test can open the same item again and see what it kept from
    // the time before.
    void ask()
    {
        QMetaObject::invokeMethod(&item("choice"), "show");
        ASSERT_TRUE(comes([&] { return shownItem("takeFiles"); }));
        rest();
    }
    void add(const QString& file)
    {
        // The name may hold folders, as in "Quiz/Bilder/a.png"; they are made first, since writing
        // a file makes none. The content is a single "?", so a picture here is one by its ending
        // alone.
        const QString path = folder.filePath(file);
        ASSERT_TRUE(QDir().mkpath(QFileInfo(path).path()));
        ASSERT_TRUE(writeFile(path, "?"));
    }
    // Null where no visible item has exactly this text, which is how tests also show that
    // something is missing.
    const QQuickItem* saying(const QString& text)
    {
        return itemIn(*view.contentItem(),
                      [&](const QQuickItem& item) { return item.isVisible() && item.property("text") == text; });
    }
    bool says(const char* text)
    {
        return comes([&] { return saying(QString::fromUtf8(text)); });
    }
    void clickOn(const char* text, Qt::KeyboardModifiers modifiers = {})
    {
        ASSERT_TRUE(says(text)) << text;
        rest();
        // Looked up anew after rest(), so that the click goes where the item lies now and not
        // where it first appeared.
        QTest::mouseClick(&view, Qt::LeftButton, modifiers, centerOf(*saying(QString::fromUtf8(text))));
    }
    void type(const char* text)
    {
        for (const char letter : std::string(text))
            QTest::keyClick(&view, letter);
    }
    /// Their paths below the folder, once something was chosen.
    QStringList chosen()
    {
        const auto files = [this] { return item("choice").property("files").toStringList(); };
        // Waits for a list that is not empty, so a second choice in the same scene needs files
        // emptied first, or the old answer passes for the new one.
        EXPECT_TRUE(comes([&] { return !files().isEmpty(); }));
        QStringList paths;
        for (const QString& file : files())
            paths.append(QDir(folder.path()).relativeFilePath(QUrl(file).toLocalFile()));
        return paths;
    }

    QTemporaryDir folder;
};

} // namespace

TEST_F(FilesTest, SeveralPictures_MarkedByMouse_AreChosenTogether)
{
    // In the order of their numbers, Shift from "Bild 2" to "Clown" marks "Bild 10" as well, and
    // Control takes it out again. In the order of letters "Bild 10" would come before "Bild 2",
    // and Control would add it to the answer.
    for (const char* name : {"Bild 1.png", "Bild 2.PNG", "Bild 10.png", "Clown.png", "Text.txt"})
        add(QLatin1String(name));
    choose("Files");
    EXPECT_FALSE(saying(QStringLiteral("Text.txt")));
    EXPECT_FALSE(item("takeFiles").isEnabled());
    clickOn("Bild 2.PNG");
    clickOn("Clown.png", Qt::ShiftModifier);
    clickOn("Bild 10.png", Qt::ControlModifier);
    click("takeFiles");
    EXPECT_EQ(chosen(), (QStringList{"Bild 2.PNG", "Clown.png"}));
}

TEST_F(FilesTest, Picture_PressedByAScreenReader_IsMarked)
{
    add(QStringLiteral("Clown.png"));
    choose("File");
    ASSERT_TRUE(says("Clown.png"));
    rest();
    // The action goes to whatever has the keyboard right after opening, without a click or key
    // before it.
    spoken(*view.activeFocusItem()).actionInterface()->doAction(QAccessibleActionInterface::toggleAction());
    click("takeFiles");
    EXPECT_EQ(chosen(), QStringList{"Clown.png"});
}

TEST_F(FilesTest, NamesThatLookLikeAddresses_AreOpenedByKeysAlone)
{
    // As part of a URL, "#" and "?" would cut these paths short and "%20" would turn into a space.
    // The test walks through them down and up to show that they stay plain names.
    add(QStringLiteral("6b #5 ?/100%20/Hund?.png"));
    add(QStringLiteral("6b #5 ?/100%20/Katze #1.png"));
    add(QStringLiteral("Anderes/a.png"));
    choose("File");
    press(Qt::Key_Return);
    ASSERT_TRUE(says("100%20"));
    press(Qt::Key_Backspace);
    ASSERT_TRUE(says("Anderes"));
    rest();
    press(Qt::Key_Return); // on the folder that was left
    ASSERT_TRUE(says("100%20"));
    rest();
    press(Qt::Key_Return);
    ASSERT_TRUE(says("Hund?.png"));
    rest();
    // Typed letters lead to the name that begins with them, whatever their case: "kat" finds
    // "Katze #1.png".
    type("kat");
    press(Qt::Key_Return);
    EXPECT_EQ(chosen(), QStringList{"6b #5 ?/100%20/Katze #1.png"});

    ask();
    EXPECT_TRUE(says("Hund?.png")) << "the next choice begins there";
    press(Qt::Key_Escape);
    EXPECT_TRUE(comes([&] { return item("choice").property("refusals") == 1; }));
}

TEST_F(FilesTest, FolderWithoutPictures_SaysSo)
{
    ASSERT_TRUE(QDir(folder.path()).mkdir(QStringLiteral("Leer")));
    add(QStringLiteral("Texte/Aufsatz.txt"));
    choose("File");
    // "Leer" comes before "Texte", so Return opens the folder that has nothing in it; the other
    // one holds a file, but no picture, and gets another sentence.
    press(Qt::Key_Return);
    EXPECT_TRUE(says("Dieser Ordner ist leer."));
    click("leaveFolder");
    clickOn("Texte");
    click("takeFiles"); // opens what is marked
    EXPECT_TRUE(says("Hier gibt es keine Bilder."));
    // The folder is removed while it is open, so the one above must not show it from an earlier
    // reading.
    QDir(folder.filePath(QStringLiteral("Texte"))).removeRecursively();
    click("leaveFolder");
    EXPECT_TRUE(comes([&] { return !saying(QStringLiteral("Texte")); }));
}

TEST_F(FilesTest, ProjectFolder_IsTheMarkedOneOrTheOpenOne)
{
    add(QStringLiteral("Quiz/Bilder/a.png"));
    choose("Folder");
    clickOn("Quiz");
    click("takeFiles");
    EXPECT_EQ(chosen(), QStringList{"Quiz"});
    ask();
    press(Qt::Key_Return);
    ASSERT_TRUE(says("Bilder"));
    // The first answer was "Quiz" too; without this, chosen() would return at once with the old
    // one.
    item("choice").setProperty("files", QStringList());
    click("takeFiles");
    EXPECT_EQ(chosen(), QStringList{"Quiz"});
}

TEST_F(FilesTest, NewFile_ReplacesAnotherOnlyAfterAQuestion)
{
    add(QStringLiteral("Entwurf.json"));
    ASSERT_TRUE(QDir(folder.path()).mkdir(QStringLiteral("Archiv")));
    choose("NewFile");
    press(Qt::Key_Return);
    ASSERT_TRUE(says("Ersetzen"));
    rest();
    // Escape answers the question alone: the choice stays open and the keyboard returns to the
    // name.
    press(Qt::Key_Escape);
    ASSERT_TRUE(comes([&] { return shownItem("fileName") && shownItem("fileName")->hasActiveFocus(); }));
    rest();
    clickOn("Archiv");
    // With a folder marked, the button opens it instead of saving, and the name already given
    // stays as it is.
    click("takeFiles");
    ASSERT_TRUE(says("Dieser Ordner ist leer."));
    EXPECT_EQ(item("fileName").property("text"), "Entwurf.json");
    click("fileName");
    press(Qt::Key_A, Qt::ControlModifier);
    type("6b #5 100%");
    press(Qt::Key_Return);
    // The ending is added to a typed name that lacks it, and "#" and "%" remain as typed.
    EXPECT_EQ(chosen(), QStringList{"Archiv/6b #5 100%.json"});
}
