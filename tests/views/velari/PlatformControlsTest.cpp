#include "platform/Files.h"
#include "support/ViewTest.h"

#include <QDir>
#include <QTemporaryDir>

namespace {

/// Shows a scene whose property `log` collects what happened.
class PlatformControlsTest : public ViewTest
{
protected:
    void showLogging(const QByteArray& content)
    {
        show("Item { id: root; width: 500; height: 400; property var log: []\n" + content + "}");
    }
    QStringList log() const { return view.rootObject()->property("log").value<QJSValue>().toVariant().toStringList(); }
    bool waitUntil(const char* name, const char* property, const QVariant& value)
    {
        const auto* object = view.rootObject()->findChild<QObject*>(QLatin1String(name));
        return comes([&] { return object->property(property) == value; });
    }
    /// Where Qt's own dialog is: newer versions show it in a window of its own.
    QQuickWindow& dialogWindow()
    {
        for (QWindow* window : QGuiApplication::allWindows()) {
            auto* views = qobject_cast<QQuickWindow*>(window);
            if (views && views != &view && views->isVisible())
                return *views;
        }
        return view;
    }
    /// What bears such a text there.
    const QQuickItem* inDialog(const char* text)
    {
        return itemIn(*dialogWindow().contentItem(), [text = QString::fromUtf8(text)](const QQuickItem& item) {
            return item.isVisible() && item.property("text") == text;
        });
    }
};

TEST_F(PlatformControlsTest, TextInputs_TabPressed_PassTheKeyboardOn)
{
    showLogging(R"(Column { VelariTextField { objectName: "field"; placeholderText: "Name" }
        VelariTextArea { objectName: "area" } VelariActionStyle { objectName: "button"; text: "Weiter" } })");
    click("field");
    QTest::keyClick(&view, 'a');
    press(Qt::Key_Tab);
    QTest::keyClick(&view, 'b');
    press(Qt::Key_Return);
    press(Qt::Key_Tab);
    EXPECT_EQ(item("field").property("text"), "a");
    EXPECT_EQ(item("area").property("text"), "b\n");
    EXPECT_TRUE(item("button").hasActiveFocus());
    EXPECT_EQ(spoken(item("field")).text(QAccessible::Name), "Name");
}

TEST_F(PlatformControlsTest, FileDialog_OpenedAgain_BeginsWhereTheLastFileWasChosen)
{
    const QTemporaryDir folder;
    ASSERT_TRUE(writeFile(folder.filePath(QStringLiteral("Bild.png")), "?"));
    showLogging(R"(VelariFileDialog { objectName: "first"; title: "Bild wählen"; view: root }
        VelariFileDialog { objectName: "next"; title: "Bild wählen"; view: root; currentFolder: UserFolders.pictures })");
    const auto dialog = [this](const char* name) {
        return view.rootObject()->findChild<QObject*>(QLatin1String(name));
    };
    dialog("first")->setProperty("currentFolder", QUrl::fromLocalFile(folder.path()));
    QMetaObject::invokeMethod(dialog("first"), "show");
    ASSERT_TRUE(waitUntil("first", "visible", true));
    for (const char* text : {"Bild.png", "Öffnen"}) {
        const QQuickItem* wanted = nullptr;
        ASSERT_TRUE(comes([&] { return wanted = inDialog(text); })) << text;
        rest();
        click(*wanted);
    }
    ASSERT_TRUE(waitUntil("first", "visible", false));
    QMetaObject::invokeMethod(dialog("next"), "show");
    EXPECT_EQ(QDir(dialog("next")->property("currentFolder").toUrl().toLocalFile()), QDir(folder.path()));
    QMetaObject::invokeMethod(dialog("next"), "close");
}

TEST_F(PlatformControlsTest, FileDialog_TabKey_LeadsBackToTheMarkedFile)
{
    const QTemporaryDir folder;
    for (const char* name : {"Ast.png", "Birne.png", "Clown.png"})
        ASSERT_TRUE(writeFile(folder.filePath(QLatin1String(name)), "?"));
    showLogging(R"(VelariFileDialog { objectName: "dialog"; view: root })");
    auto* dialog = view.rootObject()->findChild<QObject*>(QStringLiteral("dialog"));
    dialog->setProperty("currentFolder", QUrl::fromLocalFile(folder.path()));
    QMetaObject::invokeMethod(dialog, "show");
    ASSERT_TRUE(waitUntil("dialog", "visible", true));
    if (&dialogWindow() != &view)
        GTEST_SKIP() << "this version of Qt shows a dialog of another kind";
    ASSERT_TRUE(comes([&] { return inDialog("Clown.png"); }));
    rest();
    const auto fileName = [this] { return view.activeFocusItem()->property("fileName").toString(); };
    press(Qt::Key_Down);
    for (const auto key : {Qt::Key_Tab, Qt::Key_Backtab}) {
        ASSERT_EQ(fileName(), "Birne.png");
        int stops = 0;
        do {
            press(key);
            ++stops;
        } while (fileName().isEmpty() && stops < 30);
        EXPECT_GT(stops, 3) << "past the folders and buttons";
    }
    EXPECT_EQ(fileName(), "Birne.png");
}

// Qt's own dialog crashed there.
TEST_F(PlatformControlsTest, FileDialog_FolderBelowTheRoot_OpenedByTheButtonAndChosenAgainAbove_StaysOpen)
{
    showLogging(R"(VelariFileDialog { objectName: "dialog"; view: root })");
    view.rootObject()->setSize({900, 600});
    auto* dialog = view.rootObject()->findChild<QObject*>(QStringLiteral("dialog"));
    dialog->setProperty("currentFolder", QUrl(QStringLiteral("file:///tmp")));
    QMetaObject::invokeMethod(dialog, "show");
    ASSERT_TRUE(waitUntil("dialog", "visible", true));
    if (&dialogWindow() != &view)
        GTEST_SKIP() << "this version of Qt shows a dialog of another kind";
    for (const char* name : {"/", "Öffnen", "tmp"}) {
        rest();
        ASSERT_TRUE(inDialog(name)) << name;
        click(*inDialog(name));
    }
    EXPECT_EQ(dialog->property("currentFolder"), QUrl(QStringLiteral("file:///tmp")));
    EXPECT_TRUE(dialog->property("visible").toBool());
    QMetaObject::invokeMethod(dialog, "close");
}

TEST_F(PlatformControlsTest, FileDialog_NameTyped_GivesTheFileOfThatName)
{
    showLogging(
        R"(DocumentDialog { objectName: "dialog"; name: "Entwurf.json"; view: root; currentFolder: "file:///tmp" })");
    const auto* dialog = view.rootObject()->findChild<QObject*>(QStringLiteral("dialog"));
    QMetaObject::invokeMethod(const_cast<QObject*>(dialog), "show");
    ASSERT_TRUE(waitUntil("dialog", "visible", true));
    QQuickWindow& window = dialogWindow();
    const QQuickItem* name = itemIn(*window.contentItem(), QStringLiteral("fileNameTextField"));
    ASSERT_TRUE(name);
    click(*name);
    QTest::keyClick(&window, Qt::Key_A, Qt::ControlModifier);
    for (const char letter : std::string("Klasse #5 100%.json"))
        QTest::keyClick(&window, letter);
    const QQuickItem* save = inDialog("Sichern");
    ASSERT_TRUE(save);
    click(*save);
    ASSERT_TRUE(waitUntil("dialog", "visible", false));
    const QUrl file = dialog->property("file").toUrl();
    EXPECT_EQ(file.fileName(), QStringLiteral("Klasse #5 100%.json"));
    EXPECT_TRUE(file.isLocalFile()) << file.toString().toStdString();
}

TEST_F(PlatformControlsTest, FileDialog_OpenedToSave_TakesTheNameByKeyboardAlone)
{
    const QTemporaryDir folder; // where there is a file of the name that is offered
    ASSERT_TRUE(writeFile(folder.filePath(QStringLiteral("Entwurf.json")), "{}"));
    showLogging(R"(DocumentDialog { objectName: "dialog"; name: "Entwurf.json"; view: root })");
    auto* dialog = view.rootObject()->findChild<QObject*>(QStringLiteral("dialog"));
    dialog->setProperty("currentFolder", QUrl::fromLocalFile(folder.path()));
    dialog->setProperty("currentFile", QUrl::fromLocalFile(folder.filePath(QStringLiteral("Entwurf.json"))));
    QMetaObject::invokeMethod(dialog, "show");
    ASSERT_TRUE(waitUntil("dialog", "visible", true));
    ASSERT_TRUE(comes([&] { return inDialog("Entwurf.json"); }));
    rest();
    for (const char letter : std::string("Neu"))
        QTest::keyClick(&dialogWindow(), letter);
    const QObject* name = dialogWindow().activeFocusItem();
    int stops = 0;
    do {
        QTest::keyClick(&dialogWindow(), Qt::Key_Tab);
        ++stops;
    } while (dialogWindow().activeFocusItem() != name && stops < 30);
    EXPECT_LT(stops, 30) << "the list of files has kept the keyboard";
    QTest::keyClick(&dialogWindow(), Qt::Key_Return);
    ASSERT_TRUE(waitUntil("dialog", "visible", false)) << "the keyboard was among the folders";
    EXPECT_EQ(dialog->property("file").toUrl().fileName(), QStringLiteral("Neu.json"));
}

TEST_F(PlatformControlsTest, FileDialog_OpenedToSave_TakesTheNameIntoOtherFolders)
{
    const QTemporaryDir folder;
    ASSERT_TRUE(QDir(folder.path()).mkpath(QStringLiteral("Klasse 6b/Archiv")));
    showLogging(R"(DocumentDialog { objectName: "dialog"; name: "Entwurf.json"; view: root })");
    view.rootObject()->setSize({900, 600});
    auto* dialog = view.rootObject()->findChild<QObject*>(QStringLiteral("dialog"));
    dialog->setProperty("currentFolder", QUrl::fromLocalFile(folder.path()));
    dialog->setProperty("currentFile", QUrl::fromLocalFile(folder.filePath(QStringLiteral("Entwurf.json"))));
    QMetaObject::invokeMethod(dialog, "show");
    ASSERT_TRUE(waitUntil("dialog", "visible", true));
    if (&dialogWindow() != &view)
        GTEST_SKIP() << "this version of Qt shows a dialog of another kind";
    const auto press = [this](const char* name) {
        ASSERT_TRUE(comes([&] { return inDialog(name); })) << name;
        rest();
        click(*inDialog(name));
    };
    press("Klasse 6b");
    press("Abbrechen");
    ASSERT_TRUE(waitUntil("dialog", "visible", false));
    QMetaObject::invokeMethod(dialog, "show");
    ASSERT_TRUE(comes([&] { return inDialog("Entwurf.json"); })) << "it offers the name of the folder";
    const QQuickItem* field = itemIn(*view.contentItem(), QStringLiteral("fileNameTextField"));
    press("Klasse 6b");
    press("Sichern"); // opens the folder
    EXPECT_TRUE(comes([&] { return field->property("text") == "Entwurf.json"; }));
    click(*field);
    QTest::keyClick(&view, Qt::Key_A, Qt::ControlModifier);
    for (const char letter : std::string("Wald"))
        QTest::keyClick(&view, letter);
    press("Archiv");
    press("Sichern");
    EXPECT_TRUE(comes([&] { return field->property("text") == "Wald"; }));
    press("Sichern");
    ASSERT_TRUE(waitUntil("dialog", "visible", false));
    EXPECT_EQ(dialog->property("file").toUrl(),
              QUrl::fromLocalFile(folder.filePath(QStringLiteral("Klasse 6b/Archiv/Wald.json"))));
}

TEST_F(PlatformControlsTest, FileChoice_OfAFileThatExists_AsksBeforeItIsReplaced)
{
    const QTemporaryDir folder;
    const QUrl file = QUrl::fromLocalFile(folder.filePath(QStringLiteral("Entwurf.json")));
    ASSERT_TRUE(writeFile(file.toLocalFile(), "{}"));
    showLogging("VelariFileChoice { objectName: 'choice'; dialog: 'qrc:/Tavvel/DocumentDialog.qml'\n"
                "onAccepted: dialog => root.log.push(dialog.file)\n"
                "options: ({view: root, name: '', currentFile: '"
                + file.toEncoded() + "'}) }");
    auto& choice = item("choice");
    QMetaObject::invokeMethod(&choice, "show");
    const auto* dialog = choice.property("item").value<QObject*>();
    ASSERT_TRUE(comes([&] { return dialog->property("visible").toBool(); }));
    if (&dialogWindow() != &view)
        GTEST_SKIP() << "the dialog of this version of Qt asks by itself";
    ASSERT_TRUE(comes([&] { return inDialog("Entwurf.json"); }));
    rest();
    QTest::keyClick(&dialogWindow(), Qt::Key_Return);
    const QQuickItem* replace = nullptr;
    ASSERT_TRUE(comes([&] { return replace = inDialog("Ersetzen"); }));
    EXPECT_EQ(log(), QStringList());
    rest();
    click(*replace);
    EXPECT_TRUE(comes([&] { return log() == QStringList(file.toString()); }));
}

TEST_F(PlatformControlsTest, FileDialog_LargeText_NamesItsFilesInAHighEnoughBox)
{
    surroundings.setTextScale(2);
    showLogging(
        R"qml(VelariFileDialog { objectName: "dialog"; nameFilters: ["Bilder (*.png *.jpg)"]; view: root })qml");
    QMetaObject::invokeMethod(view.rootObject()->findChild<QObject*>(QStringLiteral("dialog")), "show");
    ASSERT_TRUE(waitUntil("dialog", "visible", true));
    if (&dialogWindow() != &view)
        GTEST_SKIP() << "this version of Qt shows a dialog of another kind";
    const QQuickItem* named = inDialog("Bilder");
    ASSERT_TRUE(named);
    EXPECT_TRUE(comes([&] { return named->height() >= named->property("contentHeight").toDouble(); }));
}

TEST_F(PlatformControlsTest, SwitchAndCheckBox_ByPointerKeysAndReader_TellOfEachChange)
{
    showLogging(R"(Column { VelariSwitch { objectName: "switch"; text: "Musik"; onToggled: root.log.push(checked) }
        VelariCheckBox { objectName: "box"; text: "Lernen"; onToggled: root.log.push(checked) } })");
    for (const char* name : {"switch", "box"}) {
        click(name);
        item(name).forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Space);
        EXPECT_FALSE(spoken(item(name)).state().checked);
        spoken(item(name)).actionInterface()->doAction(QAccessibleActionInterface::toggleAction());
        EXPECT_TRUE(spoken(item(name)).state().checked);
        item(name).setEnabled(false);
        spoken(item(name)).actionInterface()->doAction(QAccessibleActionInterface::toggleAction());
    }
    EXPECT_EQ(log(), (QStringList{"true", "false", "true", "true", "false", "true"}));
}

TEST_F(PlatformControlsTest, Stepper_AboveItsRange_OnlyComesDown)
{
    showLogging(R"(VelariStepper { objectName: "stepper"; value: 40; from: 1; to: 25; text: "Plätze: " + value
        onMoved: v => { value = v; root.log.push(v) } })");
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(*item("stepper").findChild<QQuickItem*>("raise")));
    press(Qt::Key_Tab);
    press(Qt::Key_Up);
    EXPECT_EQ(log(), QStringList());
    press(Qt::Key_Down);
    press(Qt::Key_Down);
    EXPECT_EQ(log(), (QStringList{"25", "24"}));
    EXPECT_EQ(spoken(item("stepper")).text(QAccessible::Name), QString::fromUtf8("Plätze: 24"));
}

TEST_F(PlatformControlsTest, ScrollView_KeyboardReachesWhatIsHidden_ScrollsThere)
{
    showLogging(R"(VelariScrollView { objectName: "view"; width: 200; height: 100
        Column { spacing: 100; VelariActionStyle { text: "a" } VelariActionStyle { text: "b" } } })");
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    const double scrolled = item("view").property("contentY").toDouble();
    EXPECT_GT(scrolled, 50);
    press(Qt::Key_Backtab);
    EXPECT_LT(item("view").property("contentY").toDouble(), 10);
}

TEST_F(PlatformControlsTest, Popover_WhereverItsControlIs_LeavesItInSight)
{
    showLogging(R"(Item { objectName: "control"; width: 60; height: 30
        VelariPopover { objectName: "panel"; Item { objectName: "shown"; implicitWidth: 120; implicitHeight: 250 } } })");
    auto* panel = view.rootObject()->findChild<QObject*>(QStringLiteral("panel"));
    for (const QPointF place : {QPointF(220, 10), {220, 360}, {20, 180}, {430, 180}}) {
        item("control").setPosition(place);
        QMetaObject::invokeMethod(panel, "open");
        ASSERT_TRUE(waitUntil("panel", "opened", true));
        const auto frame = [](QQuickItem& item) { return item.mapRectToScene({0, 0, item.width(), item.height()}); };
        EXPECT_FALSE(frame(item("shown")).intersects(frame(item("control")))) << place.x() << ", " << place.y();
        EXPECT_TRUE(QRectF(0, 0, 500, 400).contains(frame(item("shown")))) << place.x() << ", " << place.y();
        QMetaObject::invokeMethod(panel, "close");
        ASSERT_TRUE(waitUntil("panel", "visible", false));
    }
}

TEST_F(PlatformControlsTest, Segments_ArrowKey_ChoosesTheNeighbour)
{
    showLogging(
        R"(VelariSegments { values: ["a", "b", "c"]; selected: "a"; onSelect: v => { selected = v; root.log.push(v) } })");
    press(Qt::Key_Tab);
    press(Qt::Key_Right);
    press(Qt::Key_Right);
    press(Qt::Key_Right);
    press(Qt::Key_Left);
    EXPECT_EQ(log(), (QStringList{"b", "c", "b"}));
}

TEST_F(PlatformControlsTest, Segments_TextGrownAndShrunkAgain_AreAsWideAsBefore)
{
    show(
        "Item { width: 600; height: 100; VelariSegments { objectName: 'segments'; values: ['Mein Dashboard', 'Lernen'] "
        "} }");
    const double before = item("segments").width();
    surroundings.setTextScale(1.5);
    EXPECT_TRUE(comes([&] { return item("segments").width() > 1.2 * before; }));
    surroundings.setTextScale(1);
    EXPECT_TRUE(comes([&] { return item("segments").width() == before; }));
}

TEST_F(PlatformControlsTest, Picker_OpenedByKeyboard_OffersAllValues)
{
    showLogging(R"(VelariPicker { objectName: "picker"; values: ["Leicht", "Mittel", "Schwer"]; selected: "Leicht"
        label: "Stufe"; onSelect: v => root.log.push(v) })");
    press(Qt::Key_Tab);
    press(Qt::Key_Space);
    ASSERT_TRUE(comes([&] { return !item("picker").hasActiveFocus(); })) << "the menu takes the keyboard";
    press(Qt::Key_Down);
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_EQ(log(), QStringList{"Mittel"});
    EXPECT_EQ(spoken(item("picker")).text(QAccessible::Name), "Stufe, Leicht");
}

TEST_F(PlatformControlsTest, Alert_EachAnswer_IsToldOnce)
{
    showLogging(R"(VelariAlert { objectName: "alert"; title: "Entfernen?"; confirm: "Entfernen"; alternative: "Behalten"
        onConfirmed: root.log.push("confirmed"); onCancelled: root.log.push("cancelled") })");
    auto* alert = view.rootObject()->findChild<QObject*>(QStringLiteral("alert"));
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Escape}) {
        QMetaObject::invokeMethod(alert, "open");
        ASSERT_TRUE(waitUntil("alert", "opened", true));
        press(key);
        ASSERT_TRUE(waitUntil("alert", "visible", false));
    }
    EXPECT_EQ(log(), (QStringList{"confirmed", "cancelled"}));
}

TEST_F(PlatformControlsTest, Alert_OpenedByAKeyThatIsStillHeld_WaitsForAnAnswer)
{
    showLogging(R"(VelariActionStyle { text: "Entfernen"; onClicked: { root.log.push("asked"); alert.open() }
        VelariAlert { id: alert; objectName: "alert"; title: "Entfernen?"; onConfirmed: root.log.push("confirmed") } })");
    press(Qt::Key_Tab);
    QTest::keyPress(&view, Qt::Key_Return);
    for (const bool opened : {false, true}) {
        ASSERT_TRUE(!opened || waitUntil("alert", "opened", true));
        QKeyEvent held(QEvent::KeyPress, Qt::Key_Return, {}, QStringLiteral("\r"), true);
        QCoreApplication::sendEvent(&view, &held);
    }
    EXPECT_EQ(log(), QStringList{"asked"});
}

TEST_F(PlatformControlsTest, Alert_WithAnInput_WaitsForItAndTakesReturnFromIt)
{
    showLogging(R"(VelariAlert { objectName: "alert"; title: "Umbenennen"; confirmEnabled: name.text !== ""
        onConfirmed: root.log.push(name.text)
        fields: VelariTextField { id: name; objectName: "name"; focus: true } })");
    auto* alert = view.rootObject()->findChild<QObject*>(QStringLiteral("alert"));
    QMetaObject::invokeMethod(alert, "open");
    ASSERT_TRUE(waitUntil("alert", "opened", true));
    auto* name = alert->findChild<QQuickItem*>(QStringLiteral("name"));
    ASSERT_TRUE(name && name->window()) << "the input is shown";
    press(Qt::Key_Return);
    QTest::keyClick(&view, 'x');
    press(Qt::Key_Return);
    EXPECT_EQ(log(), QStringList{"x"});
}

TEST_F(PlatformControlsTest, ColorPicker_ByPointerKeysAndDigits_PicksTheColor)
{
    showLogging(R"(VelariColorPicker { objectName: "picker"; value: "#808080"
        onPicked: newValue => root.log.push(String(newValue)) })");
    QTest::mouseClick(&view, Qt::LeftButton, {}, {219, 0}); // the strongest colour
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    for (const char digit : std::string("#00FF00"))
        QTest::keyClick(&view, digit);
    EXPECT_EQ(log().last(), "#00ff00");
    item("picker").setProperty("value", QColor(0x0000FF));
    EXPECT_NEAR(item("picker").property("hue").toDouble(), 2.0 / 3, 0.001);
}

TEST_F(PlatformControlsTest, ColorPicker_ThroughBlackAndBack_KeepsTheColor)
{
    showLogging(
        R"(VelariColorPicker { objectName: "picker"; value: "#803020"; onPicked: newValue => value = String(newValue) })");
    const double hue = item("picker").property("hue").toDouble();
    press(Qt::Key_Tab);
    for (const Qt::Key key : {Qt::Key_Down, Qt::Key_Up})
        for (int i = 0; i < 30; ++i)
            press(key);
    EXPECT_EQ(item("picker").property("hue").toDouble(), hue);
    EXPECT_NEAR(item("picker").property("saturation").toDouble(), 0.75, 0.001);
}

TEST_F(PlatformControlsTest, DateField_ByKeysAndPointer_ChangesDayAndTimeApart)
{
    showLogging(R"(VelariDateField { text: "Termin"; value: new Date(2026, 0, 31, 9, 30)
        onPicked: v => { value = v; root.log.push(Days.text(v) + " " + Days.time(v)) } })");
    press(Qt::Key_Tab);
    press(Qt::Key_Down); // opens the calendar
    rest();
    press(Qt::Key_PageDown);
    press(Qt::Key_Right);
    EXPECT_EQ(item("month").property("text"), QString::fromUtf8("März 2026"));
    click("monthAfter");
    click("day 4-15");
    rest();
    item("time").forceActiveFocus(Qt::TabFocusReason);
    for (const char digit : std::string("1845"))
        QTest::keyClick(&view, digit);
    press(Qt::Key_Return);
    EXPECT_EQ(item("time").property("text"), "18:45");
    press(Qt::Key_Up);
    press(Qt::Key_Home);
    press(Qt::Key_Down);
    for (const char digit : std::string("99"))
        QTest::keyClick(&view, digit);
    press(Qt::Key_Return);
    EXPECT_EQ(item("time").property("text"), "17:50") << "what is no time is forgotten";

    const QStringList days{"28. Feb. 2026 09:30", QString::fromUtf8("1. März 2026 09:30"), "15. Apr. 2026 09:30"};
    EXPECT_EQ(log().mid(0, 3), days);
    EXPECT_EQ(log().mid(log().size() - 3),
              (QStringList{"15. Apr. 2026 18:45", "15. Apr. 2026 18:50", "15. Apr. 2026 17:50"}));
    EXPECT_EQ(spoken(item("day")).text(QAccessible::Name), "Termin, 15. Apr. 2026");
}

} // namespace
