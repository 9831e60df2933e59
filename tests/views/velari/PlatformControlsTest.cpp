/*
 * Shows one control at a time and works it by mouse, keys or screen reader, as a user would. The
 * QML handlers push what they are told onto the root's log, and the tests compare that list in
 * full or in parts, so an answer that comes twice, or not at all, shows up. Popups are found by
 * name as objects and opened by invoking open; waitUntil() then holds the test back until they are
 * open or gone, since keys sent too early would reach something else.
 */
#include "support/ClocksOf.h"
#include "support/ViewTest.h"

namespace {

/// Shows a scene whose property `log` collects what happened.
class PlatformControlsTest : public ViewTest
{
protected:
    // The content becomes a child of the item root, so its handlers can write to root.log.
    void showLogging(const QByteArray& content)
    {
        show("Item { id: root; width: 500; height: 400; property var log: []\n" + content + "}");
    }
    // The values become strings on the way, whatever they were: true is "true" and 25 is "25".
    QStringList log() const { return view.rootObject()->property("log").value<QJSValue>().toVariant().toStringList(); }
    bool waitUntil(const char* name, const char* property, const QVariant& value)
    {
        // Searches the object tree, where popups are found although they are no items. The name
        // has to exist, as the object is used unchecked.
        const auto* object = view.rootObject()->findChild<QObject*>(QLatin1String(name));
        return comes([&] { return object->property(property) == value; });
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
    // Return belongs to the area and makes the line break, while Tab leaves it without a trace in
    // the text.
    EXPECT_EQ(item("area").property("text"), "b\n");
    EXPECT_TRUE(item("button").hasActiveFocus());
    EXPECT_EQ(spoken(item("field")).text(QAccessible::Name), "Name");
}

TEST_F(PlatformControlsTest, SwitchAndCheckBox_ByPointerKeysAndReader_TellOfEachChange)
{
    showLogging(R"(Column { VelariSwitch { objectName: "switch"; text: "Musik"; onToggled: root.log.push(checked) }
        VelariCheckBox { objectName: "box"; text: "Lernen"; onToggled: root.log.push(checked) } })");
    // The click turns it on, Space off and the reader on again: true, false, true. Disabled, it
    // ignores the reader, so there is no fourth entry.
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
    showLogging(R"(VelariStepper { objectName: "stepper"; value: 40; from: 1; to: 25; title: "Plätze"
        onMoved: v => { value = v; root.log.push(v) } })");
    // 40 is above the range, so neither the button nor the key may raise it. The first step down
    // goes to 25, the end of the range, not to 39.
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(*item("stepper").findChild<QQuickItem*>("raise")));
    press(Qt::Key_Tab);
    press(Qt::Key_Up);
    EXPECT_EQ(log(), QStringList());
    press(Qt::Key_Down);
    press(Qt::Key_Down);
    EXPECT_EQ(log(), (QStringList{"25", "24"}));
    EXPECT_EQ(item("stepper").property("text"), QString::fromUtf8("Plätze: 24"));
}

TEST_F(PlatformControlsTest, ScrollView_KeyboardReachesWhatIsHidden_ScrollsThere)
{
    showLogging(R"(VelariScrollView { objectName: "view"; width: 200; height: 100
        Column { spacing: 100; VelariActionStyle { text: "a" } VelariActionStyle { text: "b" } } })");
    // The spacing of 100 alone puts "b" below a view that is 100 high, so the second Tab has to
    // scroll.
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
    // The panel's content is 250 high in a scene of 400. At y = 10 it fits only below and at 360
    // only above. At 180 there are 180 above and 190 below, so it has to go beside: right of x =
    // 20, left of x = 430.
    for (const QPointF place : {QPointF(220, 10), {220, 360}, {20, 180}, {430, 180}}) {
        item("control").setPosition(place);
        QMetaObject::invokeMethod(panel, "open");
        ASSERT_TRUE(waitUntil("panel", "opened", true));
        // In coordinates of the scene, since the two items have different parents.
        const auto frame = [](QQuickItem& item) { return item.mapRectToScene({0, 0, item.width(), item.height()}); };
        EXPECT_FALSE(frame(item("shown")).intersects(frame(item("control")))) << place.x() << ", " << place.y();
        EXPECT_TRUE(QRectF(0, 0, 500, 400).contains(frame(item("shown")))) << place.x() << ", " << place.y();
        QMetaObject::invokeMethod(panel, "close");
        // Waits until the panel is gone, so that the next place starts from a closed one.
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
    // "c" is the last segment, so this press changes nothing and logs nothing.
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
    // More than 1.2 times the width shows that the larger text has been laid out; only then does
    // going back to a scale of 1 prove anything.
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
    // Keys sent before this would still go to the picker and not to the menu.
    ASSERT_TRUE(comes([&] { return !item("picker").hasActiveFocus(); })) << "the menu takes the keyboard";
    press(Qt::Key_Down); // from what is chosen
    press(Qt::Key_Return);
    EXPECT_EQ(log(), QStringList{"Mittel"});
    // The handler only logs and does not set selected, so the picker still names "Leicht".
    EXPECT_EQ(spoken(item("picker")).text(QAccessible::Name), "Stufe, Leicht");
}

TEST_F(PlatformControlsTest, Sheet_ThatComesAndGoes_TakesTheDarkAroundItAlong)
{
    showLogging(R"(VelariSheet { objectName: "sheet"; VelariText { text: "Projekt teilen" } })");
    auto* sheet = view.rootObject()->findChild<QObject*>(QStringLiteral("sheet"));
    const auto dark = [this] {
        // Finds the dark by its looks: as wide as the scene of 500, black and translucent. Without
        // such an item the result is 0, the same as for one that is fully faded out.
        const QQuickItem* around = itemIn(*view.contentItem(), [](const QQuickItem& item) {
            const QColor color = item.property("color").value<QColor>();
            return item.width() == 500 && color.rgb() == QColor(Qt::black).rgb() && color.alpha() < 255;
        });
        return around ? around->opacity() : 0;
    };
    for (const bool still : {false, true}) {
        surroundings.setReducedMotion(still);
        QMetaObject::invokeMethod(sheet, "open");
        // Read right after the call. With motion the dark has yet to fade in, so it is at 0;
        // without, it is there at once. Closing mirrors this.
        EXPECT_EQ(dark(), still ? 1 : 0);
        EXPECT_TRUE(comes([&] { return dark() == 1; }));
        ASSERT_TRUE(waitUntil("sheet", "opened", true));
        QMetaObject::invokeMethod(sheet, "close");
        EXPECT_EQ(dark(), still ? 0 : 1);
        EXPECT_TRUE(comes([&] { return dark() == 0; }));
        ASSERT_TRUE(waitUntil("sheet", "visible", false));
    }
}

TEST_F(PlatformControlsTest, Alert_EachAnswer_IsToldOnce)
{
    showLogging(R"(VelariAlert { objectName: "alert"; title: "Entfernen?"; confirm: "Entfernen"; alternative: "Behalten"
        onConfirmed: root.log.push("confirmed"); onCancelled: root.log.push("cancelled") })");
    auto* alert = view.rootObject()->findChild<QObject*>(QStringLiteral("alert"));
    // The same alert is opened twice, so an answer left over from the first round would show as a
    // third entry.
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Escape}) {
        QMetaObject::invokeMethod(alert, "open");
        ASSERT_TRUE(waitUntil("alert", "opened", true));
        press(key);
        ASSERT_TRUE(waitUntil("alert", "visible", false));
    }
    EXPECT_EQ(log(), (QStringList{"confirmed", "cancelled"}));
}

TEST_F(PlatformControlsTest, Alert_ConfirmedWithOrWithoutMotion_IsClosedAfterItsAnswer)
{
    showLogging(R"(VelariAlert { objectName: "alert"; title: "Entfernen?"; onConfirmed: root.log.push("confirmed")
        onSettled: root.log.push("settled"); onClosed: root.log.push("closed") })");
    auto* alert = view.rootObject()->findChild<QObject*>(QStringLiteral("alert"));
    for (const bool still : {false, true}) {
        surroundings.setReducedMotion(still);
        QMetaObject::invokeMethod(alert, "open");
        ASSERT_TRUE(waitUntil("alert", "opened", true));
        press(Qt::Key_Return);
        ASSERT_TRUE(waitUntil("alert", "visible", false));
    }
    // "settled" comes between the answer and "closed", with motion and without, so handlers can
    // rely on the order.
    EXPECT_EQ(log(), (QStringList{"confirmed", "settled", "closed", "confirmed", "settled", "closed"}));
}

TEST_F(PlatformControlsTest, Alert_ThatWouldLoseSomething_IsAgreedToOnlyByItsButton)
{
    showLogging(R"(VelariAlert { objectName: "alert"; title: "Verwerfen?"; confirm: "Verwerfen"; destructive: true
        onConfirmed: root.log.push("confirmed"); onCancelled: root.log.push("cancelled") })");
    auto* alert = view.rootObject()->findChild<QObject*>(QStringLiteral("alert"));
    // Return, Enter, Space and Escape all cancel here. Only Tab followed by Return reaches the
    // button that confirms. The last Return cancels again, which shows that the keyboard does not
    // stay at that button for the next opening.
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Enter, Qt::Key_Space, Qt::Key_Escape, Qt::Key_Tab, Qt::Key_Return}) {
        QMetaObject::invokeMethod(alert, "open");
        ASSERT_TRUE(waitUntil("alert", "opened", true));
        press(key);
        if (key == Qt::Key_Tab)
            press(Qt::Key_Return);
        ASSERT_TRUE(waitUntil("alert", "visible", false));
    }
    EXPECT_EQ(log(), (QStringList{"cancelled", "cancelled", "cancelled", "cancelled", "confirmed", "cancelled"}));
}

TEST_F(PlatformControlsTest, Notice_AppearsWhileSomebodyWrites_LeavesThemTheKeyboard)
{
    showLogging(R"(Column { width: 400
        VelariTextField { id: field; objectName: "field"; focus: true }
        VelariNotice { objectName: "notice"; text: field.text === "ma" ? "Auf dem Datenträger ist kein Platz mehr." : ""
            action: "Ansehen"; dismissal: "Später"; onChosen: root.log.push("chosen"); onDismissed: root.log.push("gone") } })");
    item("field").forceActiveFocus();
    // The notice appears after "ma" and goes with the next letter. Had it taken the keyboard,
    // letters would be missing from the field or one of its buttons would have written to the log.
    for (const char letter : std::string("machen "))
        QTest::keyClick(&view, letter);
    EXPECT_EQ(item("field").property("text").toString(), u"machen ");
    EXPECT_EQ(log(), QStringList());
}

TEST_F(PlatformControlsTest, Alert_OpenedByAKeyThatIsStillHeld_WaitsForAnAnswer)
{
    showLogging(R"(VelariActionStyle { text: "Entfernen"; onClicked: { root.log.push("asked"); alert.open() }
        VelariAlert { id: alert; objectName: "alert"; title: "Entfernen?"; onConfirmed: root.log.push("confirmed") } })");
    press(Qt::Key_Tab);
    // Pressed but not released, as by a finger still on the key.
    QTest::keyPress(&view, Qt::Key_Return);
    for (const bool opened : {false, true}) {
        ASSERT_TRUE(!opened || waitUntil("alert", "opened", true));
        // The last argument marks the event as a repeat of a held key. One is sent while the alert
        // is opening and one when it is open; neither may ask again or confirm.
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
    // Having a window means that the input is part of the scene, not merely created.
    ASSERT_TRUE(name && name->window()) << "the input is shown";
    // The name is still empty, so confirmEnabled is false and Return must do nothing; otherwise
    // the log would begin with an empty entry.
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
    // Three times Tab leads to the input for the digits, where typing replaces what stood there.
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    press(Qt::Key_Tab);
    for (const char digit : std::string("#00FF00"))
        QTest::keyClick(&view, digit);
    EXPECT_EQ(log().last(), "#00ff00");
    // Set from outside, not picked. Pure blue has a hue of 240 degrees, which is 2/3 of the
    // circle.
    item("picker").setProperty("value", QColor(0x0000FF));
    EXPECT_NEAR(item("picker").property("hue").toDouble(), 2.0 / 3, 0.001);
}

TEST_F(PlatformControlsTest, ColorPicker_ThroughBlackAndBack_KeepsTheColor)
{
    showLogging(
        R"(VelariColorPicker { objectName: "picker"; value: "#803020"; onPicked: newValue => value = String(newValue) })");
    const double hue = item("picker").property("hue").toDouble();
    press(Qt::Key_Tab);
    // Black has neither hue nor saturation, so a picker that worked both out from the value alone
    // would lose them on the way. The saturation of #803020 is (128 - 32) / 128 = 0.75.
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
    // February has no 31st, so a month on from 31 January is the 28th. One day further is 1 March,
    // and the calendar turns its page along.
    press(Qt::Key_PageDown);
    press(Qt::Key_Right);
    EXPECT_EQ(item("month").property("text"), QString::fromUtf8("März 2026"));
    click("monthAfter");
    click("day 4-15");
    rest();
    item("time").forceActiveFocus(Qt::TabFocusReason);
    // Digits alone are enough; the colon is put in.
    for (const char digit : std::string("1845"))
        QTest::keyClick(&view, digit);
    press(Qt::Key_Return);
    EXPECT_EQ(item("time").property("text"), "18:45");
    // Up goes from 18:45 to 18:50, as the minutes are being changed. Home moves to the hour, so
    // that Down gives 17:50.
    press(Qt::Key_Up);
    press(Qt::Key_Home);
    press(Qt::Key_Down);
    for (const char digit : std::string("99"))
        QTest::keyClick(&view, digit);
    press(Qt::Key_Return);
    EXPECT_EQ(item("time").property("text"), "17:50") << "what is no time is forgotten";

    const QStringList days{"28. Feb. 2026 09:30", QString::fromUtf8("1. März 2026 09:30"), "15. Apr. 2026 09:30"};
    // The day changes and 09:30 stays; below, the time changes and the day stays. Entries between
    // the first three and the last three are not compared.
    EXPECT_EQ(log().mid(0, 3), days);
    EXPECT_EQ(log().mid(log().size() - 3),
              (QStringList{"15. Apr. 2026 18:45", "15. Apr. 2026 18:50", "15. Apr. 2026 17:50"}));
    EXPECT_EQ(spoken(item("day")).text(QAccessible::Name), "Termin, 15. Apr. 2026");
}

TEST_F(PlatformControlsTest, DateField_DayThatSummerTimeBegins_GetsTheTimeByClickAsByKey)
{
    const ClocksOf berlin("Europe/Berlin");
    // Months count from 0, so 2 is March. The clock skips from two to three on the 28th, so half
    // past two does not exist there and 03:30 is taken. The handler does not set value, so the key
    // starts from the 27th again, as the click did.
    showLogging(R"(VelariCalendar { value: new Date(Date.UTC(2027, 2, 27, 1, 30)) // half past two
        onPicked: v => root.log.push(Days.text(v) + " " + Days.time(v)) })");
    click("day 3-28");
    item("days").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Right);
    const auto later = QString::fromUtf8("28. März 2027 03:30");
    EXPECT_EQ(log(), (QStringList{later, later}));
}

} // namespace
