/*
 * Drives the controls in a real window, by pointer, keyboard, input method and accessibility
 * interface, and checks what a user would notice. A test loads a small QML scene, acts on it, and
 * then reads properties, focus, geometry or grabbed pictures. Clicks are mostly counted in a
 * property of the scene's root. What happens with a delay or an animation is awaited with comes()
 * or rest(), so the order of act, wait and check matters throughout.
 */
#include "support/FocusRing.h"
#include "support/ViewTest.h"

#include <QWheelEvent>

namespace {

// Adds the questions these tests ask of a scene. Scenes whose clicks are counted must declare the
// property "clicks" on their root, since clicks() reads it there.
class ControlsTest : public ViewTest
{
protected:
    /// How wide a button is drawn beside its width at rest.
    static double drawnWidth(const QQuickItem& item)
    {
        // Mapping to the scene includes scaling, whereas width() doesn't. A button 300 wide and
        // scaled to 294 gives 0.98; at rest the result is 1.
        return item.mapRectToScene(item.boundingRect()).width() / item.width();
    }

    bool reads(const QString& text) // as help, too
    {
        // Starts at the window's content item and not at the scene's root, because help and menus
        // live in the overlay beside it. The text has to match as a whole, and hidden items don't
        // count.
        return itemIn(*view.contentItem(),
                      [&](const QQuickItem& item) {
                          return item.inherits("QQuickText") && item.isVisible() && item.property("text") == text;
                      })
               != nullptr;
    }
    int clicks() const { return view.rootObject()->property("clicks").toInt(); }
};

TEST_F(ControlsTest, Buttons_ByPointerAndKeyboard_AreClicked)
{
    // Five clicks must arrive: pointer, Space and Return on the first button, Space on the second,
    // and Ctrl+S on the last. The disabled button is tried by pointer, by accessibility and by its
    // shortcut, and must add none.
    show(R"(Column { property int clicks
        VelariActionStyle { objectName: "action"; text: "Kopieren"; onClicked: ++parent.clicks }
        VelariPrimaryStyle { objectName: "primary"; text: "Weiter"; onClicked: ++parent.clicks }
        VelariActionStyle { objectName: "off"; text: "Aus"; enabled: false; shortcut: "Ctrl+O"; onClicked: ++parent.clicks }
        VelariActionStyle { text: "Sichern"; shortcut: "Ctrl+S"; onClicked: ++parent.clicks } })");
    click("action");
    EXPECT_FALSE(item("action").hasActiveFocus()) << "a click takes no focus from an input";
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(item("off")));
    spoken(item("off")).actionInterface()->doAction(QAccessibleActionInterface::pressAction());
    // As the click above took no focus, the first Tab lands on the first button and the next one
    // on the second.
    press(Qt::Key_Tab);
    press(Qt::Key_Space);
    press(Qt::Key_Return);
    press(Qt::Key_Tab);
    EXPECT_TRUE(item("primary").hasActiveFocus());
    press(Qt::Key_Space);
    press(Qt::Key_S, Qt::ControlModifier);
    press(Qt::Key_O, Qt::ControlModifier);
    EXPECT_EQ(clicks(), 5);
}

TEST_F(ControlsTest, Button_ClickedWithTheRight_OnlyOpensItsMenu)
{
    // The handler for the right button sits inside the button, so both see the same press. Only
    // the menu may react to it; the left click afterwards shows that the button still works.
    show(R"(VelariActionStyle { id: button; property int clicks; property int menus; text: "Sichern"; onClicked: ++clicks
        TapHandler { acceptedButtons: Qt.RightButton; onTapped: ++button.menus } })");
    const QQuickItem& button = *view.rootObject();
    QTest::mouseClick(&view, Qt::RightButton, {}, centerOf(button));
    EXPECT_EQ(button.property("menus"), 1);
    EXPECT_EQ(clicks(), 0);
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(button));
    EXPECT_EQ(clicks(), 1);
}

TEST_F(ControlsTest, AFullField_RefusesWhatIsTyped_AndCountsAnEmojiOnce)
{
    show(R"(VelariTextField { objectName: "field"; mostCharacters: 4 })");
    QQuickItem& field = item("field");
    field.forceActiveFocus();
    // Emoji have no key of their own, so the text is committed as an input method would do it. It
    // goes to the object with focus, which is why the field must be focused first.
    const auto type = [](const char* text) {
        QInputMethodEvent event;
        event.setCommitString(QString::fromUtf8(text));
        QCoreApplication::sendEvent(qGuiApp->focusObject(), &event);
    };
    // These are four characters to a reader, but nine UTF-16 units: one each for a and b, five for
    // the teacher, who is joined from two emoji, and two for the thumb. Counting units would
    // refuse them.
    type("ab👩‍🏫👍");
    EXPECT_EQ(field.property("text").toString(), QString::fromUtf8("ab👩‍🏫👍"));
    // Puts the cursor between a and b. The full field must refuse the next character without
    // pushing out another one or moving the cursor.
    field.setProperty("cursorPosition", 1);
    type("👎");
    EXPECT_EQ(field.property("text").toString(), QString::fromUtf8("ab👩‍🏫👍"));
    EXPECT_EQ(field.property("cursorPosition"), 1);
    // Removes the b and so makes room for exactly one. Of the four characters typed next, the
    // first goes in at the cursor and xyz is dropped.
    press(Qt::Key_Delete);
    type("👎xyz");
    EXPECT_EQ(field.property("text").toString(), QString::fromUtf8("a👎👩‍🏫👍"));
}

TEST_F(ControlsTest, Panel_OpenedByKey_ShowsWhereTheKeyboardIs)
{
    show(
        R"(Item { width: 400; height: 300; VelariActionStyle { objectName: "open"; text: "Testen"; onClicked: panel.open()
        VelariPopover { id: panel; VelariActionStyle { objectName: "close"; text: "Schließen"; focus: true; onClicked: panel.close() } } } })");
    click("open");
    ASSERT_TRUE(comes([&] { return item("close").hasActiveFocus(); }));
    EXPECT_FALSE(ringed(item("close"))) << "who uses the mouse doesn't need it";
    click("close");

    // The same panel is opened a second time, now by key. The ring must depend on how the panel
    // was opened, as the focus itself goes to the same button both times.
    item("open").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return item("close").hasActiveFocus(); }));
    EXPECT_TRUE(ringed(item("close")));
}

TEST_F(ControlsTest, Button_GoneWhenPressed_PassesTheKeyboardToItsNeighbour)
{
    // The pressed button hides itself, which would leave the keyboard nowhere. Focus goes on to
    // the next usable button in the row, or back to the one before if there is none; the button
    // outside the row must not get it.
    show(R"(Column { VelariActionStyle { text: "Fenster schließen" }
        Row { id: row; property bool linked
            VelariActionStyle { objectName: "sketch"; text: "Skizze" }
            VelariActionStyle { objectName: "link"; text: "Verknüpfen"; visible: !row.linked; onClicked: row.linked = true }
            VelariActionStyle { objectName: "unlink"; text: "Lösen"; visible: row.linked; onClicked: visible = false } } })");
    item("link").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_TRUE(comes([&] { return item("unlink").hasActiveFocus(); }));
    EXPECT_TRUE(ringed(item("unlink")));
    // Sets visible directly, which ends its binding, and linked stays true. Both buttons are now
    // hidden, so only the first of the row is left.
    press(Qt::Key_Return);
    EXPECT_TRUE(comes([&] { return item("sketch").hasActiveFocus(); })) << "it is the last in its row";
}

TEST_F(ControlsTest, Button_GoneByAClick_PassesTheKeyboardOnUnseen)
{
    show(R"(Row { id: row; property bool checked
        VelariActionStyle { objectName: "check"; text: "Antwort prüfen"; enabled: !row.checked; onClicked: row.checked = true }
        VelariActionStyle { objectName: "again"; text: "Erneut testen" } })");
    // Focus is given without a keyboard reason and the press comes from the mouse. The focus still
    // has to move on when the button is disabled, but without a ring.
    item("check").forceActiveFocus();
    click("check");
    ASSERT_TRUE(comes([&] { return item("again").hasActiveFocus(); }));
    EXPECT_FALSE(ringed(item("again")));
}

TEST_F(ControlsTest, Button_GoneWhileItsMenuWasOpen_PassesTheKeyboardToItsNeighbour)
{
    // Here the menu holds the focus when its button disappears, so the button can't hand on a
    // focus it has at that moment. Its replacement in the row must get it once the menu closes,
    // not the button above.
    show(R"(Column { width: 300; height: 300
        VelariActionStyle { text: "Fertig" }
        Row {
            VelariActionStyle { id: options; objectName: "options"; text: "Optionen"; onClicked: menu.open()
                VelariMenu { id: menu; objectName: "menu"
                    VelariMenuItem { text: "Archivieren"; onTriggered: options.visible = false } } }
            VelariActionStyle { objectName: "restore"; text: "Wiederherstellen"; visible: !options.visible } } })");
    item("options").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    // A menu is a popup and not an item, so it is looked up as a plain object.
    auto* menu = view.rootObject()->findChild<QObject*>(QStringLiteral("menu"));
    ASSERT_TRUE(comes([&] { return menu->property("opened").toBool(); }));
    press(Qt::Key_Down);
    press(Qt::Key_Return);
    EXPECT_TRUE(comes([&] { return item("restore").hasActiveFocus(); }));
}

TEST_F(ControlsTest, Button_IconOnly_IsSpokenByItsText)
{
    // Without a visible label, the text is all that a screen reader can say, so it must remain the
    // accessible name. Pressing through accessibility has to count like a click.
    show(R"(Column { property int clicks
        VelariActionStyle { objectName: "trash"; text: "Löschen"; symbol: "trash"; iconOnly: true; onClicked: ++parent.clicks } })");
    EXPECT_EQ(spoken(item("trash")).text(QAccessible::Name), QStringLiteral("Löschen"));
    EXPECT_EQ(spoken(item("trash")).role(), QAccessible::Button);
    spoken(item("trash")).actionInterface()->doAction(QAccessibleActionInterface::pressAction());
    EXPECT_EQ(clicks(), 1);
}

TEST_F(ControlsTest, ActionButton_Pressed_GivesWayOnQuestionsOnly)
{
    show(
        R"(Column { Item { width: 300; height: 60; VelariActionStyle { objectName: "page"; text: "Seite"; width: 300 } }
        VelariQuestionPanel { Item { implicitWidth: 300; implicitHeight: 60
            VelariActionStyle { objectName: "question"; text: "Frage"; width: 300 } } } })");
    for (const char* name : {"page", "question"})
        item(name).setProperty("down", true);
    EXPECT_DOUBLE_EQ(drawnWidth(item("page")), 1);
    // The button loses six pixels of its longer side: (300 - 6) / 300 = 0.98. It must have this
    // size right after the press, while the way back is animated.
    EXPECT_FLOAT_EQ(drawnWidth(item("question")), 0.98) << "six pixels of its longer side, at once";

    item("question").setProperty("down", false);
    EXPECT_LT(drawnWidth(item("question")), 1) << "it swings back";
    EXPECT_TRUE(comes([&] { return drawnWidth(item("question")) == 1; }));

    // With reduced motion a press must not change the size at all, not even on a question.
    surroundings.setReducedMotion(true);
    item("question").setProperty("down", true);
    EXPECT_DOUBLE_EQ(drawnWidth(item("question")), 1);
}

TEST_F(ControlsTest, ActionButton_RoundedOtherwise_HasARingThatFollowsIt)
{
    show(R"(Item { VelariActionStyle { objectName: "round"; text: "Hilfe"; radius: 22 } })");
    // Types defined in QML get a generated suffix to their class name, so only its beginning can
    // be compared.
    const QQuickItem* ring = itemIn(item("round"), [](const QQuickItem& part) {
        return QByteArray(part.metaObject()->className()).startsWith("VelariFocusRing");
    });
    ASSERT_TRUE(ring);
    // The ring lies outside the button, so its radius is larger by three: 22 + 3 = 25.
    EXPECT_EQ(ring->property("radius"), 25);
}

TEST_F(ControlsTest, Environment_ChangedOnAnAncestor_ReachesItemsThatListen)
{
    // An item takes the value of its nearest ancestor that sets one. "inner" looks past "plain" to
    // the root and finds true; "other" meets false before it gets there.
    show(R"(Item { width: 9; height: 9; Velari.questionSurface: true
        Item { objectName: "plain"; Item { objectName: "inner"; property bool on: Velari.questionSurface } }
        Item { Velari.questionSurface: false; Item { objectName: "other"; property bool on: Velari.questionSurface } } })");
    EXPECT_TRUE(item("inner").property("on").toBool());
    EXPECT_FALSE(item("other").property("on").toBool());

    // A new parent changes the answer without anybody setting the property, so the binding must be
    // told of the move as well.
    item("inner").setParentItem(&item("other"));
    EXPECT_FALSE(item("inner").property("on").toBool());
}

TEST_F(ControlsTest, CenteredBar_LessAndLessRoom_KeepsItsMiddleInTheCentre)
{
    show(R"(Item { width: 400; height: 200; VelariCenteredBar { objectName: "bar"
        leading: Rectangle { implicitWidth: 40; implicitHeight: 20 }
        middle: Rectangle { objectName: "middle"; implicitWidth: 100; implicitHeight: 30 }
        trailing: Rectangle { objectName: "trailing"; implicitWidth: 60; implicitHeight: 20 } } })");
    const auto center = [&](const char* name) {
        return item(name).mapToItem(&item("bar"), item(name).boundingRect().center());
    };
    QQuickItem& bar = item("bar");
    // To keep the middle centred, both sides need the room of the wider group: 100 + 2 * 60 = 220,
    // and twice 12 between them makes 244.
    EXPECT_EQ(bar.width(), 244);

    bar.setWidth(300);
    EXPECT_EQ(center("middle"), QPointF(150, 15));
    EXPECT_EQ(center("trailing").x(), 270);
    EXPECT_EQ(bar.height(), 30);

    // Less than 244, so the middle moves to a line of its own: 20 for the outer groups, 8 between,
    // 30 for the middle, 58 in all. Its centre is at 20 + 8 + 15 = 43.
    bar.setWidth(200);
    EXPECT_EQ(center("middle"), QPointF(100, 43));
    EXPECT_EQ(bar.height(), 58);

    // Not even the outer groups fit now. The trailing one keeps its distance and runs over the
    // edge: 40 + 8 + 30 = 78 for its centre.
    bar.setWidth(50);
    EXPECT_EQ(center("trailing").x(), 78) << "the outer groups never touch";
}

TEST_F(ControlsTest, ActionRow_Full_GoesOnBelow)
{
    show(R"(VelariActionRow { width: 130
        Repeater { model: 3; Rectangle { width: 50; height: 20 + 10 * index } }
        Rectangle { objectName: "last"; width: 50; height: 20 } })");
    QQuickItem& row = *view.rootObject();
    // Two of 50 with 12 between take 112 of the 130; a third would need 174. So the lines hold two
    // each, 30 and 40 high, with 9 between them.
    EXPECT_TRUE(comes([&] { return row.height() == 30 + 9 + 40; }));
    // The second line begins at 39, and the lower item is centred in its height of 40: 39 + 10 =
    // 49.
    EXPECT_EQ(item("last").position(), QPointF(62, 49));
    // With one gone, the item of height 40 moves up and "last" is alone below. Its y is 49 again,
    // but now as 40 + 9, so the change shows in x.
    row.childItems().at(1)->setVisible(false);
    EXPECT_TRUE(comes([&] { return item("last").position() == QPointF(0, 49); }));
}

TEST_F(ControlsTest, TabBar_PressedAndByArrowKeys_AsksToSelect)
{
    // The scene only records what is asked for and leaves "selected" at b. The bar must not change
    // it by itself, which the last check relies on.
    show(R"(Item { width: 400; height: 60; property var chosen: []
        VelariTabBar { objectName: "bar"; values: ["a", "b"]; selected: "b"; title: v => "Seite " + v
            onSelect: v => parent.chosen.push(v) } })");
    click("bar");
    press(Qt::Key_Tab);
    press(Qt::Key_Space);
    press(Qt::Key_Right);
    press(Qt::Key_Space);
    const auto chosen = view.rootObject()->property("chosen").value<QJSValue>().toVariant().toStringList();
    // Only the last two are compared, so what the click adds before them doesn't matter. Right
    // merely moves the focus: if it selected too, the list would end in b, b.
    EXPECT_EQ(chosen.last(2), (QStringList{"a", "b"}));

    auto& bar = spoken(item("bar"));
    EXPECT_EQ(bar.role(), QAccessible::PageTabList);
    EXPECT_EQ(bar.child(1)->text(QAccessible::Name), QStringLiteral("Seite b"));
    EXPECT_TRUE(bar.child(1)->state().selected);
}

TEST_F(ControlsTest, Heading_NoRoomForTheCategory_StillSpeaksIt)
{
    show(
        R"(Column { VelariQuestionHeading { objectName: "heading"; text: "Welche Stadt liegt an der Elbe?"; category: "Text"; width: 200 } })");
    // A width of 200 leaves no room for the category beside the question, but dropping it from
    // view must not drop it from the accessible name.
    EXPECT_EQ(spoken(item("heading")).text(QAccessible::Name), QStringLiteral("Welche Stadt liegt an der Elbe?, Text"));
}

TEST_F(ControlsTest, Help_AfterAClick_StaysAwayUntilThePointerComesBack)
{
    show(R"(Item { width: 300; height: 200
        VelariActionStyle { objectName: "button"; text: "Regeln"; help: "Quiz-Einstellungen" } })");
    const auto helps = [this] { return reads(QStringLiteral("Quiz-Einstellungen")); };
    const QPoint button = centerOf(item("button"));
    QTest::mouseMove(&view, button);
    EXPECT_TRUE(comes(helps));
    // The pointer stays on the button after the click, so resting there must not bring the help
    // back. Only leaving and returning, as below, counts as a new wish for it.
    click("button");
    EXPECT_FALSE(comes(helps, 900));
    QTest::mouseMove(&view, {290, 190});
    QTest::mouseMove(&view, button);
    EXPECT_TRUE(comes(helps));
}

TEST_F(ControlsTest, ScrollView_ClickedWhileTheWheelStillMovesIt_PressesWhatIsThere)
{
    show(R"(VelariScrollView { objectName: "scroll"; width: 200; height: 200
        VelariActionStyle { property int clicks; objectName: "button"; text: "Prüfen"; width: 200; height: 600; onClicked: ++clicks } })");
    const QPointF middle(100, 100);
    // One notch of a common wheel, turned towards the user, which the view answers with an
    // animated movement.
    QWheelEvent turn(middle, view.mapToGlobal(middle), {}, {0, -120}, {}, {}, Qt::NoScrollPhase, false);
    // The simulated mouse events take their times from the same counter, so moving it on keeps
    // this hand-made event in order with the click that follows.
    turn.setTimestamp(QTest::lastMouseTimestamp += 100);
    QCoreApplication::sendEvent(&view, &turn);
    EXPECT_TRUE(comes([this] { return item("scroll").property("contentY").toDouble() > 10; }));
    // The view is still moving here and could take the press merely as a sign to stop. The button
    // is 600 high in a view of 200, so it is under the pointer wherever the movement has got to.
    QTest::mouseClick(&view, Qt::LeftButton, {}, middle.toPoint());
    EXPECT_EQ(item("button").property("clicks").toInt(), 1);
}

TEST_F(ControlsTest, Help_WhileSomebodyUsesTheKeys_FollowsTheKeyboard)
{
    show(R"(Column { width: 300; height: 300
        VelariActionStyle { text: "Neu" }
        VelariActionStyle { text: "Regeln"; symbol: "gearshape"; help: "Quiz-Einstellungen" }
        VelariActionStyle { objectName: "resting"; text: "Teilen"; help: "Mit anderen teilen" } })");
    const auto shows = [this](const char* help, int milliseconds = patience) {
        return comes([&] { return reads(QString::fromLatin1(help)); }, milliseconds);
    };
    QTest::mouseMove(&view, centerOf(item("resting")));
    // Lands on the first button, which has no help. That of the button under the pointer must stay
    // away too, since the keys were used last.
    press(Qt::Key_Tab);
    EXPECT_FALSE(shows("Mit anderen teilen", 1200)) << "the pointer only rests there";
    press(Qt::Key_Tab);
    EXPECT_TRUE(shows("Quiz-Einstellungen"));
    // Two pixels on the same button are enough: a real movement gives the help back to the
    // pointer, though it never left the button.
    QTest::mouseMove(&view, centerOf(item("resting")) + QPoint(2, 0));
    EXPECT_TRUE(shows("Mit anderen teilen"));
    EXPECT_FALSE(reads(QStringLiteral("Quiz-Einstellungen")));
}

TEST_F(ControlsTest, Menu_JustOpened_BeginsAtEitherEnd)
{
    show(R"(Item { property string chosen; width: 300; height: 300
        VelariMenu { objectName: "menu"
            VelariMenuHeading { text: "Karte" }
            VelariMenuItem { objectName: "first"; text: "Bearbeiten" }
            VelariMenuItem { text: "Teilen" }
            VelariMenuItem { objectName: "last"; text: "Entfernen" }
            VelariMenuSeparator {}
            VelariMenuItem { text: "Verschieben"; enabled: false } } })");
    auto* menu = view.rootObject()->findChild<QObject*>(QStringLiteral("menu"));
    // Up has to pass over the disabled entry and the separator to reach the last usable one; Down
    // has to pass over the heading.
    for (const auto& [key, entry] : {std::pair(Qt::Key_Up, "last"), std::pair(Qt::Key_Down, "first")}) {
        QMetaObject::invokeMethod(menu, "open");
        ASSERT_TRUE(comes([&] { return menu->property("opened").toBool(); }));
        press(key);
        EXPECT_TRUE(item(entry).hasActiveFocus()) << entry;
        press(Qt::Key_Escape);
        ASSERT_TRUE(comes([&] { return !menu->property("visible").toBool(); }));
    }
}

TEST_F(ControlsTest, Menu_EntryHiddenByItsOwnChoice_IsPassedOverTheNextTime)
{
    show(R"(Item { id: root; property bool taken: true; width: 300; height: 300
        VelariMenu { objectName: "menu"
            VelariMenuItem { objectName: "other"; text: "Bearbeiten" }
            VelariMenuItem { visible: root.taken; height: visible ? implicitHeight : 0; text: "Freigeben"
                onTriggered: root.taken = false } } })");
    auto* menu = view.rootObject()->findChild<QObject*>(QStringLiteral("menu"));
    // An ASSERT in here leaves only the lambda, so the test itself goes on after a failure.
    const auto goUp = [&] {
        QMetaObject::invokeMethod(menu, "open");
        ASSERT_TRUE(comes([&] { return menu->property("opened").toBool(); }));
        press(Qt::Key_Up);
    };
    // Up reaches the lower entry, which is still visible, and Return makes it hide itself. A menu
    // that remembered its entries from then would go to the hidden one at the second opening.
    goUp();
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return !menu->property("visible").toBool(); }));
    EXPECT_FALSE(view.rootObject()->property("taken").toBool());
    goUp();
    EXPECT_TRUE(item("other").hasActiveFocus());
}

TEST_F(ControlsTest, Menu_OfAButtonAtTheEndOfTheWindow_LeavesThePointerFree)
{
    show(R"(Item { width: 300; height: 300
        component Opener: VelariActionStyle { id: button; text: "Optionen"; onClicked: menu.open()
            VelariMenu { id: menu
                VelariMenuItem { text: "Bearbeiten" }
                VelariMenuItem { text: "Teilen" }
                VelariMenuItem { text: "Entfernen" } } }
        Opener { objectName: "high" }
        Opener { objectName: "low"; anchors.bottom: parent.bottom }
        Opener { objectName: "small"; scale: 0.5; anchors { right: parent.right; bottom: parent.bottom } } })");
    const auto entry = [this](const char* text) {
        return itemIn(*view.contentItem(), [&](const QQuickItem& item) {
            return item.inherits("QQuickMenuItem") && item.isVisible() && item.property("text") == text;
        });
    };
    // One opener has room below it, two stand at the lower edge, and the last is also scaled and
    // at the right edge. "low" comes twice because opening again must place the menu just as well.
    for (const char* button : {"high", "low", "low", "small"}) {
        click(button);
        ASSERT_TRUE(comes([&] { return entry("Entfernen"); }));
        rest();
        // Compared in scene coordinates, where the half-sized opener has the size it is drawn
        // with.
        const QRectF opener = item(button).mapRectToScene(item(button).boundingRect());
        for (const char* text : {"Bearbeiten", "Entfernen"})
            EXPECT_FALSE(opener.intersects(entry(text)->mapRectToScene(entry(text)->boundingRect()))) << button << text;
        press(Qt::Key_Escape);
        ASSERT_TRUE(comes([&] { return !entry("Entfernen"); }));
    }
}

TEST_F(ControlsTest, Menu_WithTextsOfAnyLength_ShowsThemWhole)
{
    // The long entries are made anew at each opening and removed at closing from index 3 on, so
    // that the three fixed ones stay. They cover other scripts, line breaks, many words, and one
    // word of 200 letters that offers no place to break.
    show(R"(Item { width: 420; height: 600
        VelariMenu { id: menu; objectName: "menu"
            VelariMenuItem { text: "Erhaltenen Projektordner öffnen …" }
            VelariMenuItem { text: "Beispielquiz · Geografie"; symbol: "photo"; shortcutText: "Strg+G" }
            VelariMenu { title: "Weitere Vorlagen"; VelariMenuItem { text: "Leer" } }
            onAboutToShow: {
                for (const title of ["Flüsse 本 🌊", "Öl\nund\nWasser", "Wie heißt der längste Fluss? ".repeat(9), "a".repeat(200)])
                    entry.createObject(contentItem, { text: title })
            }
            onClosed: {
                while (count > 3)
                    removeItem(itemAt(3))
            } }
        Component { id: entry; VelariMenuItem {} } })");
    auto* menu = view.rootObject()->findChild<QObject*>(QStringLiteral("menu"));
    for (const double scale : {1., 1.5})
        for (const int width : {1900, 900, 420, 240}) {
            surroundings.setTextScale(scale);
            view.rootObject()->setWidth(width);
            QMetaObject::invokeMethod(menu, "open");
            ASSERT_TRUE(comes([&] { return menu->property("opened").toBool(); }));
            rest();
            EXPECT_LT(menu->property("width").toDouble(), 600 * scale) << "lines that long are hard to read";
            // Looks for a visible text that had to be shortened. The widths go down to 240, so
            // long entries have to wrap instead.
            const QQuickItem* cut = itemIn(*view.contentItem(), [](const QQuickItem& item) {
                return item.inherits("QQuickText") && item.isVisible() && item.property("truncated").toBool();
            });
            // The message is only put together when the check fails, and then "cut" isn't null.
            EXPECT_EQ(cut, nullptr) << width << ' ' << scale << ' ' << cut->property("text").toString().toStdString();
            press(Qt::Key_Escape);
            ASSERT_TRUE(comes([&] { return !menu->property("visible").toBool(); }));
        }
    EXPECT_TRUE(complaints.isEmpty()) << complaints.join('\n').toStdString();
}

TEST_F(ControlsTest, Echo_OfALongText_FollowsWhenTheHandsRest)
{
    show(R"(Column { id: root; property string written
        VelariTextArea { id: area; objectName: "area"; width: 300 }
        VelariTextLink { area: area; target: root; property: "written" }
        Text { objectName: "echo"; VelariTextEcho on text { source: root; property: "written"; otherwise: "Noch leer" } } })");
    const auto shown = [this] { return item("echo").property("text").toString(); };
    EXPECT_EQ(shown(), QStringLiteral("Noch leer"));
    item("area").forceActiveFocus();
    press(Qt::Key_A);
    EXPECT_EQ(shown(), QStringLiteral("a"));

    const QString page(2000, u'b');
    item("area").setProperty("text", page);
    press(Qt::Key_A);
    // This is still the echo of the first key, not of the new text. The short text was copied at
    // once; the long one must wait until typing pauses.
    EXPECT_EQ(shown(), QStringLiteral("a")) << "no key waits for so many lines";
    // Setting the text put the cursor at the start, so the typed letter comes before the page.
    EXPECT_TRUE(comes([&] { return shown() == QStringLiteral("a") + page; }));
}

TEST_F(ControlsTest, Picker_ChosenValueChosenAgain_StaysMarked)
{
    show(R"(Item { width: 300; height: 300
        VelariPicker { objectName: "picker"; values: ["Rot", "Blau"]; selected: "Rot"; onSelect: value => selected = value } })");
    const auto entry = [this](const char* text) {
        // The picker shows the chosen value itself, with the same text as its entry. Only the
        // entry is checkable, which tells them apart.
        return itemIn(*view.contentItem(), [&](const QQuickItem& item) {
            return item.property("checkable").toBool() && item.property("text") == text && item.isVisible();
        });
    };
    // Clicking a checkable entry normally toggles it, so choosing the marked one again could
    // remove its mark. "Rot" is tried as the value from the start, "Blau" first as a new value and
    // then as the current one.
    for (const char* chosen : {"Rot", "Blau", "Blau"}) {
        click("picker");
        click([&] { return entry(chosen); });
        ASSERT_TRUE(comes([&] { return !entry(chosen); }));
        click("picker");
        ASSERT_TRUE(comes([&] { return entry(chosen); }));
        EXPECT_TRUE(entry(chosen)->property("checked").toBool()) << chosen;
        press(Qt::Key_Escape);
        ASSERT_TRUE(comes([&] { return !entry(chosen); }));
    }
}

TEST_F(ControlsTest, Help_WhenAMenuOpensMeanwhile_DoesNotCoverIt)
{
    show(R"(Item { width: 300; height: 300
        VelariActionStyle { objectName: "button"; text: "Regeln"; help: "Quiz-Einstellungen" }
        VelariMenu { objectName: "menu"; VelariMenuItem { text: "Bearbeiten" } } })");
    QTest::mouseMove(&view, centerOf(item("button")));
    // Opened while the help is still waiting to appear. The pointer hasn't left the button, so the
    // opening of the menu alone must call the help off.
    QMetaObject::invokeMethod(view.rootObject()->findChild<QObject*>(QStringLiteral("menu")), "open");
    EXPECT_FALSE(comes([this] { return reads(QStringLiteral("Quiz-Einstellungen")); }, 1200));
}

TEST_F(ControlsTest, Disabled_LooksAsIfItCouldNotBeUsed)
{
    for (const QByteArray control : {"VelariActionStyle", "VelariPrimaryStyle", "VelariTextField", "VelariSwitch",
                                     "VelariCheckBox", "VelariDisclosure"}) {
        show("Rectangle { id: root; width: 300; height: 60; color: VelariTheme.base;" + control
             + " { width: 200; text: 'Mathematik'; enabled: root.enabled } }");
        // Animations must have ended before each picture, or a difference could come from movement
        // and not from the disabled look.
        rest();
        const QImage usable = view.grabWindow();
        view.rootObject()->setEnabled(false);
        rest();
        EXPECT_NE(view.grabWindow(), usable) << control.toStdString();
    }
}

TEST_F(ControlsTest, Disclosure_WhoseTextIsOnlyThereWhileItIsSeen_SlidesShut)
{
    // The text is empty while hidden and so has no height of three lines to measure. The
    // disclosure must keep it visible until it has slid shut, and find its full height again on
    // opening.
    show("VelariDisclosure { id: root; objectName: 'part'; width: 300; expanded: true\n"
         "Text { objectName: 'words'; text: visible ? 'eins\\nzwei\\ndrei' : '' } }");
    const QQuickItem& part = item("part");
    rest();
    const double open = part.height();
    item("part").setProperty("expanded", false);
    EXPECT_TRUE(item("words").isVisible()) << "it closes at once";
    rest();
    EXPECT_FALSE(item("words").isVisible());
    item("part").setProperty("expanded", true);
    rest();
    // Measuring the text while it was still hidden would give a smaller height than the first
    // time.
    EXPECT_EQ(part.height(), open);
    EXPECT_TRUE(complaints.isEmpty()) << complaints.join('\n').toStdString();
}

} // namespace
