/*
 * Checks what the controls tell somebody who can't see them or uses no mouse: role, name and
 * value, the focus that Tab shows, the names of panels and menus, and texts that are announced
 * when they change. Small pieces of QML are shown in the window, moved by keys or by changing
 * properties, and then asked through Qt's accessibility interfaces. ScreenReaderTest goes one
 * level deeper and hands accessibility events to the handler that guideScreenReaders() installs,
 * counting which of them come out at the other end. Since announcements may be delayed or merged,
 * tests wait with comes() for what should be said and then look for anything said too often.
 */
#include "support/ViewTest.h"
#include "VelariUI/Controls/LastInput.h"
#include "VelariUI/Controls/ScreenReader.h"

namespace {

class AccessibilityTest : public ViewTest
{
protected:
    /// What a screen reader adds to the name of a control.
    static QString spokenValue(QAccessibleInterface& speech)
    {
        // The first answer that fits wins. State goes before numbers and text, and the description
        // comes last, as what remains for controls such as a disclosure or a color well.
        if (speech.state().selected)
            return "selected";
        if (speech.state().checked)
            return "checked";
        // A slider at 40 that goes to 80 gives "40 of 0…80", so a wrong limit is noticed as well
        // as a wrong value.
        if (const auto* number = speech.valueInterface())
            return QString("%1 of %2…%3")
                .arg(number->currentValue().toDouble())
                .arg(number->minimumValue().toDouble())
                .arg(number->maximumValue().toDouble());
        if (auto* text = speech.textInterface())
            return text->text(0, text->characterCount());
        return speech.text(QAccessible::Description);
    }
};

TEST_F(AccessibilityTest, EveryControl_ReachedByTab_ShowsThatAndSpeaksItsNameAndValue)
{
    struct Control {
        QByteArray qml;
        QAccessible::Role role;
        QString name;
        QString value; // of what has one: a number, a text or whether it is chosen
    };
    for (const Control& control : {
             Control{R"(VelariPlainButton { text: "Fertig" })", QAccessible::Button, "Fertig", ""},
             Control{R"(VelariActionStyle { text: "Löschen"; symbol: "trash"; iconOnly: true })", QAccessible::Button,
                     "Löschen", ""},
             Control{R"(VelariPrimaryStyle { text: "Weiter" })", QAccessible::Button, "Weiter", ""},
             Control{R"(VelariQuestionButtonStyle { text: "Elbe" })", QAccessible::Button, "Elbe", ""},
             Control{R"(VelariCollapseButton { text: "Schließen" })", QAccessible::Button, "Schließen", ""},
             Control{R"(VelariTabBar { values: ["Start"]; selected: "Start" })", QAccessible::PageTab, "Start",
                     "selected"},
             Control{R"(VelariSegments { values: ["Groß"]; selected: "Groß" })", QAccessible::RadioButton, "Groß",
                     "checked"},
             Control{R"(VelariSwitch { text: "Musik"; checked: true })", QAccessible::CheckBox, "Musik", "checked"},
             Control{R"(VelariCheckBox { text: "Lernen" })", QAccessible::CheckBox, "Lernen", ""},
             Control{R"(VelariPicker { label: "Stufe"; values: ["Leicht"]; selected: "Leicht" })", QAccessible::Button,
                     "Stufe, Leicht", ""},
             Control{R"(VelariColorWell { text: "Punktraster"; value: "#29565A" })", QAccessible::Button, "Punktraster",
                     "#29565A"},
             Control{R"(VelariSlider { value: 40; to: 80; Accessible.name: "Toleranz" })", QAccessible::Slider,
                     "Toleranz", "40 of 0…80"},
             Control{R"(VelariStepper { title: "Plätze"; value: 3; from: 1; to: 9 })", QAccessible::SpinBox,
                     "Plätze", "3 of 1…9"},
             Control{R"(VelariDisclosure { text: "Mathematik"; Item {} })", QAccessible::Button, "Mathematik",
                     "Geschlossen"},
             Control{R"(VelariTextField { placeholderText: "Name"; text: "Dresden" })", QAccessible::EditableText,
                     "Name", "Dresden"},
             Control{R"(VelariTextArea { placeholderText: "Notiz"; text: "Elbe" })", QAccessible::EditableText, "Notiz",
                     "Elbe"},
         }) {
        show("Rectangle { width: 300; height: 100; color: VelariTheme.base; Item { x: 20; y: 20; width: 260; height: "
             "60\n"
             + control.qml + "} }");
        // The picture without focus has to be taken before Tab, as it is what the focused one is
        // compared with.
        const QImage resting = view.grabWindow();
        press(Qt::Key_Tab);
        QQuickItem* focused = view.activeFocusItem();
        // The window's own content item is what remains focused when Tab finds no control, so it
        // counts as a failure.
        ASSERT_TRUE(focused && focused != view.contentItem()) << control.qml.toStdString();
        // Asks only that something looks different, whatever the style of the focus. A control
        // that hides its focus gives two equal pictures.
        EXPECT_NE(view.grabWindow(), resting) << control.qml.toStdString();

        QAccessibleInterface& speech = spoken(*focused);
        EXPECT_EQ(speech.role(), control.role) << control.qml.toStdString();
        // The name has to include what can't be learned otherwise: the picker, which has no value
        // of its own here, is called "Stufe, Leicht".
        EXPECT_EQ(speech.text(QAccessible::Name), control.name);
        EXPECT_EQ(spokenValue(speech), control.value) << control.qml.toStdString();
    }
}

// The keys above the cells of a braille display do the first of a control's actions.
TEST_F(AccessibilityTest, Choice_ByAnyHand_IsSpokenAsItsOwnerMakesIt)
{
    const auto byReader = [](QQuickItem& choice) {
        // Acts as assistive technology does, through the action interface, without any key or
        // mouse event.
        QAccessibleActionInterface& actions = *spoken(choice).actionInterface();
        QStringList names = actions.actionNames();
        names.removeOne(QAccessibleActionInterface::setFocusAction()); // with which an entry of a menu begins
        actions.doAction(names.first());
    };
    const auto byPointer = [this](QQuickItem& choice) { click(choice); };
    const auto byKey = [this](QQuickItem& choice) {
        choice.forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Space);
    };
    // Tries each of three controls with each of three ways to choose, nine rounds in all. The ways
    // are wrapped in std::function because each lambda has a type of its own and one list needs a
    // common one.
    for (
        const QByteArray control : {
            R"(VelariSegments { values: ["Klein", "Groß"]; selected: root.chosen; onSelect: value => root.choose(value) })",
            R"(QuizSelection { objectName: "Groß"; text: objectName; selected: root.chosen === text
                onClicked: root.choose(text) })",
            R"(VelariMenuItem { objectName: "Groß"; text: objectName; checkable: true; checked: root.chosen === text
                onTriggered: root.choose(text) })",
        })
        for (const std::function<void(QQuickItem&)>& choose :
             {std::function<void(QQuickItem&)>(byReader), {byPointer}, {byKey}}) {
            // Stands for an owner that may refuse: choose() stores the value only while "free" is
            // true, and the control's state is bound to what is stored. Each round shows a new
            // scene, so it begins with "Klein" and a refusing owner.
            show(
                "Item { id: root; width: 300; height: 100; property string chosen: 'Klein'; property bool free: false\n"
                "function choose(value: string) { if (free) chosen = value }"
                + control + " }");
            const auto isChosen = [&] {
                const QAccessible::State state = spoken(item("Groß")).state();
                return state.checked != 0;
            };
            EXPECT_THAT(spoken(item("Groß")).role(),
                        testing::AnyOf(QAccessible::RadioButton, QAccessible::CheckBox, QAccessible::MenuItem));
            choose(item("Groß"));
            // The control may not mark itself. If it did, a reader would say "checked" while the
            // owner still holds "Klein".
            EXPECT_FALSE(isChosen()) << control.toStdString() << " though its owner didn't take it";
            view.rootObject()->setProperty("free", true);
            // Chosen a second time, it has to stay chosen. A control that simply toggles would be
            // switched off in the second round.
            for (int time = 0; time < 2; ++time) {
                choose(item("Groß"));
                EXPECT_EQ(view.rootObject()->property("chosen"), "Groß") << control.toStdString();
                EXPECT_TRUE(isChosen()) << control.toStdString();
            }
        }
}

TEST_F(AccessibilityTest, Panel_Opened_IsCalledByItsHeading)
{
    // The heading is the last text here, after a single letter and a button, so a panel that takes
    // its first text for a name would be called "N".
    show(R"(Item { width: 400; height: 400
        VelariSheet {
            objectName: "panel"
            Column {
                Text { text: "N" }
                VelariActionStyle { text: "Schließen" }
                Text { text: "Lokale Benutzer" }
            }
        }
    })");
    // A sheet is a popup and not an item in the scene, so it is looked up as a plain QObject and
    // opened through its QML method.
    auto* panel = view.rootObject()->findChild<QObject*>("panel");
    QMetaObject::invokeMethod(panel, "open");
    const auto* content = panel->property("contentItem").value<QQuickItem*>();
    // The name belongs to the popup's own item, the parent of its content. It is awaited, as it
    // may be set only after opening.
    EXPECT_TRUE(comes([&] { return spoken(*content->parentItem()).text(QAccessible::Name) == "Lokale Benutzer"; }));
}

TEST_F(AccessibilityTest, Menu_OpenedByAKey_IsCalledAsWhatIsChosenThereAndBeginsAtTheChoice)
{
    // With 90 entries and the 70th selected, the choice lies far below the top, so a menu that
    // begins at its first entry, or hasn't yet created the selected one, is noticed.
    show(R"(VelariPicker { label: "Aufgabe"; values: Array.from({ length: 90 }, (_, i) => i + 1); selected: 70 })");
    press(Qt::Key_Tab);
    press(Qt::Key_Space);
    const auto at = [this] { return view.activeFocusItem()->property("text"); };
    EXPECT_TRUE(comes([&] { return at() == "70"; }));
    QQuickItem* menu = view.activeFocusItem();
    // Walks up from the entry to the item of the popup, which carries the menu's name.
    while (!menu->inherits("QQuickPopupItem"))
        menu = menu->parentItem();
    EXPECT_EQ(spoken(*menu).text(QAccessible::Name), "Aufgabe");
    press(Qt::Key_Down);
    // The next key goes on from the selected entry, so the focus was really there and not only the
    // highlight.
    EXPECT_EQ(at(), "71");
}

TEST_F(AccessibilityTest, Text_ThatStandsAlone_IsReadAsLongAsItIsSeen)
{
    show(R"(Item { width: 400; height: 400
        VelariText { objectName: "hint"; text: "Noch <b>zwei</b>" }
        Text { text: "4/7" }
    })");
    const auto* window = QAccessible::queryAccessibleInterface(&view);
    // Two texts are shown but only one child is reported: a plain Text stays silent, and
    // VelariText is the one that is read.
    ASSERT_EQ(window->childCount(), 1);
    // The tags belong to the expected name, since the text is shown as it was written and not as
    // rich text.
    EXPECT_EQ(window->child(0)->text(QAccessible::Name), "Noch <b>zwei</b>");
    item("hint").setVisible(false);
    // A hidden text remains a child of the window, so it has to say of itself that it can't be
    // seen.
    EXPECT_TRUE(window->child(0)->state().invisible);
}

TEST_F(AccessibilityTest, EmptyView_NothingElseInTheWindow_IsRead)
{
    show(R"(VelariEmptyView { title: "Noch keine Projekte"; message: "Lege dein erstes Quiz an." })");
    const auto* window = QAccessible::queryAccessibleInterface(&view);
    // Exactly two children, title and message in this order. Anything else the view shows isn't
    // offered for reading.
    ASSERT_EQ(window->childCount(), 2);
    EXPECT_EQ(window->child(0)->text(QAccessible::Name), "Noch keine Projekte");
    EXPECT_EQ(window->child(1)->text(QAccessible::Name), "Lege dein erstes Quiz an.");
}

TEST_F(AccessibilityTest, News_SeenOrChanged_AreAnnouncedOnceUnlessEmpty)
{
    QQuickItem& root =
        show(R"(Item { property bool judged: false; property string verdict: "Falsch"; width: 100; height: 100
        VelariText { visible: parent.judged; text: parent.verdict; VelariNews.text: text } })");
    const auto change = [&](const char* name, const QVariant& value) { root.setProperty(name, value); };
    // Changed while hidden: nothing is said now, and once the text is shown only its latest
    // wording counts.
    change("verdict", "Noch nicht richtig");
    look();
    EXPECT_EQ(announced, QStringList());
    change("judged", true);
    EXPECT_TRUE(comes([&] { return announced == QStringList{"Noch nicht richtig"}; }));
    // Emptied and filled again at once. The empty text in between adds no announcement, so the
    // count goes from 1 to 2 and not to 3.
    change("verdict", "");
    change("verdict", "Richtig");
    EXPECT_TRUE(comes([&] { return announced.size() == 2; }));
    change("verdict", "");
    look();
    EXPECT_EQ(announced, QStringList({"Noch nicht richtig", "Richtig"}));
}

TEST_F(AccessibilityTest, News_OfWhatSomebodyWrites_WaitForAPause)
{
    // The width depends on LastInput only so that the engine creates it with the scene, before the
    // first key. An object made later wouldn't know of the keys already pressed.
    show(R"(Column { width: LastInput.pointing ? 200 : 300
        VelariTextField { id: field; focus: true; width: 200 }
        VelariText { visible: field.text !== ""; text: field.text === "42" ? "Richtig" : "Falsch"; VelariNews.text: text } })");
    press(Qt::Key_4);
    // Shift writes nothing itself but usually comes before a letter, so it may not count as the
    // end of the writing.
    press(Qt::Key_Shift);
    const auto* input = view.engine()->singletonInstance<LastInput*>(qmlTypeId("VelariUI", 1, 0, "LastInput"));
    EXPECT_TRUE(input->writing()) << "the next letter is a capital";
    press(Qt::Key_2);
    EXPECT_EQ(announced, QStringList()) << "the next key would break it off";
    // After "4" the verdict was "Falsch" and after "42" it is "Richtig". Only the one that holds
    // when the writing pauses is spoken.
    EXPECT_TRUE(comes([&] { return announced == QStringList{"Richtig"}; }));
}

/// Hears which of Qt's news reach the desktop. Qt has some only while a screen reader runs, so a test tells them
/// itself.
class ScreenReaderTest : public AccessibilityTest
{
protected:
    ScreenReaderTest()
    {
        // The counter is shared by all tests of this class, so each begins by setting it to 0.
        heard = 0;
        // The order matters: the counting handler stands for the desktop and has to be in place
        // before guideScreenReaders() puts its own in front. Installing nullptr then returns that
        // one, so the test holds it and Qt's own events no longer pass through it.
        QAccessible::installUpdateHandler([](QAccessibleEvent*) { ++heard; });
        guideScreenReaders();
        m_tell = QAccessible::installUpdateHandler(nullptr);
    }
    // The constructor left no handler installed, so it is put back for the tests that follow.
    ~ScreenReaderTest() override { guideScreenReaders(); }

    // Tells only whether the event was passed on during the call. What the handler holds back and
    // sends later shows in "heard" alone.
    bool hears(QAccessibleEvent&& event)
    {
        const int before = heard;
        m_tell(&event);
        return heard > before;
    }
    bool hears(QQuickItem& item, QAccessible::Event news) { return hears(QAccessibleEvent(&item, news)); }

    // An update handler is a plain function pointer, so its lambda can't capture anything and
    // counts in a static member.
    static inline int heard = 0;

private:
    QAccessible::UpdateHandler m_tell;
};

TEST_F(ScreenReaderTest, Field_JustMade_IsKnownByTheKeyboardFirst)
{
    QQuickItem& field = show(R"(VelariTextField { placeholderText: "Name"; text: "Elbe" })");
    // A new field already reports its cursor, but nobody has been told yet that it has the
    // keyboard. The same kind of event passes once the focus was heard.
    EXPECT_FALSE(hears(QAccessibleTextCursorEvent(&field, 4)));
    EXPECT_TRUE(hears(field, QAccessible::Focus));
    EXPECT_TRUE(hears(QAccessibleTextCursorEvent(&field, 3)));
}

TEST_F(ScreenReaderTest, Field_OfAnAlertThatWasNeverOpen_IsHeardOnceItHasAPlace)
{
    show(
        R"(Item { VelariAlert { objectName: "alert"; title: "Neu"; fields: VelariTextField { objectName: "field" } } })");
    auto* alert = view.rootObject()->findChild<QObject*>(QStringLiteral("alert"));
    auto* field = alert->findChild<QQuickItem*>(QStringLiteral("field"));
    ASSERT_TRUE(field);
    // Until the alert is opened, its field stands in no window, and news of it would concern
    // something that has no place.
    EXPECT_FALSE(hears(*field, QAccessible::NameChanged));
    QMetaObject::invokeMethod(alert, "open");
    EXPECT_TRUE(comes([&] { return field->hasActiveFocus(); }));
    EXPECT_TRUE(hears(*field, QAccessible::NameChanged));
}

TEST_F(ScreenReaderTest, Choice_GoingBackUntilItsOwnerMakesIt_IsHeardOnce)
{
    QQuickItem& choice = show(R"(VelariPlainButton { text: "Üben"; checkable: true })");
    // In this event the state says which flags have changed and not what they are now.
    QAccessible::State changed;
    changed.checked = true;
    const int before = heard;
    // Three changes in a row are all held back, as a choice that goes back and forth until its
    // owner decides would be read out each time.
    for (int time = 0; time < 3; ++time)
        EXPECT_FALSE(hears(QAccessibleStateChangeEvent(&choice, changed)));
    EXPECT_TRUE(comes([&] { return heard > before; }));
    // The three become a single event: waiting shows that one comes, and the count shows that no
    // other came with it.
    EXPECT_EQ(heard, before + 1);
}

TEST_F(ScreenReaderTest, Panel_TakingTheKeyboardItself_IsHeardInPlaceOfItsOpener)
{
    QQuickItem& opener = show(R"(VelariActionStyle { text: "Öffnen"; onClicked: panel.open()
        VelariPopover { id: panel; Column { Text { text: "Einstellungen" } VelariCheckBox { text: "Punkte" } } } })");
    opener.forceActiveFocus(Qt::TabFocusReason);
    // Heard once before the panel opens, to show that it's the panel that makes the difference
    // below and not the button.
    EXPECT_TRUE(hears(opener, QAccessible::Focus));
    press(Qt::Key_Space);
    EXPECT_TRUE(comes([&] { return view.activeFocusItem()->inherits("QQuickPopupItem"); }));
    // The popup's item has the keyboard now. A late focus event of the button would draw the
    // reader back out of the panel, so it is withheld and that of the panel passes.
    EXPECT_FALSE(hears(opener, QAccessible::Focus));
    EXPECT_TRUE(hears(*view.activeFocusItem(), QAccessible::Focus));
}

#if QT_VERSION < QT_VERSION_CHECK(6, 5, 0) // later, Qt and screen readers do this themselves
TEST_F(ScreenReaderTest, Field_AskedForTheFormatOfItsText_AnswersForAllOfIt)
{
    int start = -1, end = -1;
    for (const char* field : {"VelariTextField", "VelariTextArea"}) {
        // Asked at offset 1, the field names the range that shares one format. For the four
        // letters of "Elbe" that is 0 to 4; the -1 set before shows up if nothing was answered.
        spoken(show(field + QByteArray(" { text: 'Elbe' }"))).textInterface()->attributes(1, &start, &end);
        EXPECT_EQ(std::pair(start, end), std::pair(0, 4)) << field;
    }
}

TEST_F(ScreenReaderTest, Control_CalledOtherwiseWhileItHasTheKeyboard_IsAnnouncedOnce)
{
    QQuickItem& cell = show(R"(VelariPlainButton { text: "A" })");
    // A new name is announced only for the control that has the keyboard, so the handler has to
    // hear of the focus first.
    hears(cell, QAccessible::Focus);
    look();
    for (const char* name : {"B", "C"}) {
        cell.setProperty("text", name);
        hears(cell, QAccessible::NameChanged);
    }
    EXPECT_TRUE(comes([&] { return !announced.isEmpty(); }));
    // Gives a second announcement time to arrive. "B" was replaced before it could be said, so "C"
    // alone remains.
    look();
    EXPECT_EQ(announced, QStringList{"C"});
}

TEST_F(ScreenReaderTest, Description_ComingRightAfterTheKeyboard_IsNotSaidTwice)
{
    QQuickItem& grid = show(R"(Item { property string letter; Accessible.role: Accessible.Table
        Accessible.name: "Buchstaben"; Accessible.description: letter })");
    hears(grid, QAccessible::Focus);
    // Lets the work posted by the focus event run before the first letter, so that "U" comes right
    // after the focus and not before it is dealt with.
    QCoreApplication::sendPostedEvents();
    for (const char* letter : {"U", "H"}) {
        grid.setProperty("letter", letter);
        hears(grid, QAccessible::DescriptionChanged);
        look();
    }
    // "U" belongs to what the reader says on reaching the table and isn't repeated. "H" comes
    // later, so it has to be announced.
    EXPECT_EQ(announced, QStringList{"H"});
}
#endif

// A panel that closes is hidden before its buttons go, which Qt then calls shown.
TEST_F(AccessibilityTest, Button_JustBeingDestroyed_IsNotAskedForItsRole)
{
    // Static, because the handler below is a function pointer and can't capture a local variable.
    static int buttons = 0;
    QAccessible::installUpdateHandler([](QAccessibleEvent* event) { // as the desktop asks
        buttons += event->accessibleInterface()->role() == QAccessible::Button;
    });
    // Installed after the counting handler, so it passes on to it, and then taken out again, so
    // that the test alone decides which events it gets.
    guideScreenReaders();
    const auto tell = QAccessible::installUpdateHandler(nullptr);

    show(R"(Item { width: 100; height: 100; VelariPlainButton { objectName: "button"; text: "Apfel" } })");
    QQuickItem& button = item("button");
    // Sends the event whenever the visibility changes, including during the destruction of the
    // button, when its role can no longer be asked.
    QObject::connect(&button, &QQuickItem::visibleChanged, &view, [&] {
        QAccessibleEvent event(&button, QAccessible::ObjectShow);
        tell(&event);
    });
    button.parentItem()->setVisible(false);
    // Hiding the parent changes the button's visibility too. The count of 1 shows that events do
    // arrive while it is alive, without which the check after the deletion would prove nothing.
    EXPECT_EQ(buttons, 1);
    delete &button;
    EXPECT_EQ(buttons, 1);
    // Puts the handler back, since the test took it out for itself.
    guideScreenReaders();
}

} // namespace
