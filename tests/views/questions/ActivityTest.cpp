/*
 * Checks how activities are written and played by loading a small QML scene, sending it mouse and
 * key events and reading the result back. A test first calls write() for the editor or play() for
 * the player, since the lookups after it work on the scene that is shown. What the user does is
 * compared with the data of the ActivityController, and the keyboard focus is checked because the
 * next key press depends on it. Rows are found by object name and index, so tests look them up
 * anew after a change to the list.
 */
#include "questions/activity/views/ActivityController.h"
#include "samples/SampleQuestion.h"
#include "support/ViewTest.h"

#include <QQuickItem>

namespace {

/// An activity whose rows are called "Eintrag 1" and so on, being written or played.
class ActivityTest : public ViewTest
{
protected:
    // The kind is pasted into QML between single quotes, so it must not contain one itself. It
    // must match a name that SampleQuestion knows.
    void write(const char* kind)
    {
        show(QByteArrayLiteral("Item { width: 600; height: 700; SampleQuestion { id: sample; objectName: 'sample'; "
                               "written: true; sample: '")
             + kind + "' } CreatorQuestionEditor { width: 560; question: sample } }");
    }
    void play(const char* kind)
    {
        // The loader stays inactive until the outer item is complete. By then the sample has its
        // properties, so the trial controller starts from a finished question.
        show(
            QByteArrayLiteral("Item { width: 640; height: 600; SampleQuestion { id: sample; written: true; sample: '")
            + kind
            + "' } Component.onCompleted: panel.active = true; Loader { id: panel; active: false; anchors.fill: parent;"
              "sourceComponent: QuestionTrialView { trial: QuestionTrialController { source: sample } } } }");
    }
    /// The activity that is shown.
    ActivityController& activity() { return *item("board").property("activity").value<ActivityController*>(); }
    // Gives the texts in the order of the controller's data, not of the screen, so a test sees
    // whether a gesture really reached the data.
    QStringList texts()
    {
        QStringList texts;
        for (const auto& item : activity().data().items)
            texts.append(item.text);
        return texts;
    }
    QList<QQuickItem*> all(const char* name) { return itemsIn(*view.contentItem(), QString::fromUtf8(name)); }
    // The mouse goes in eight steps, with the scene brought up to date after each, so that drag
    // handling sees a movement and not one jump. From y 100 to y 180 the moves go to 110, 120 and
    // so on; step 8 lands exactly on the target, where the button is released.
    void drag(QPoint from, QPoint to)
    {
        QTest::mousePress(&view, Qt::LeftButton, {}, from);
        for (int step = 1; step <= 8; ++step) {
            QTest::mouseMove(&view, from + (to - from) * step / 8);
            look();
        }
        QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
        look();
    }
    // The row counts from 0 and must exist. The point holds for the present layout, so take it
    // again after scrolling or moving rows.
    QPoint number(int row) { return centerOf(*all("number")[row]); }
};

} // namespace

TEST_F(ActivityTest, Order_DraggedAndMovedByKeys_FollowsTheHand)
{
    write("Reihenfolge");
    drag(number(0), number(2));
    EXPECT_EQ(texts(), QStringList({"Eintrag 2", "Eintrag 3", "Eintrag 1", "Eintrag 4"}));

    // Index 3 is the last row, "Eintrag 4". One press lifts it above "Eintrag 1". Home then works
    // without setting the focus again, which shows that the focus travelled with the row.
    all("up")[3]->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_EQ(texts(), QStringList({"Eintrag 2", "Eintrag 3", "Eintrag 4", "Eintrag 1"}));
    press(Qt::Key_Home);
    EXPECT_EQ(texts().first(), "Eintrag 4");

    all("remove")[1]->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Return);
    EXPECT_EQ(texts().size(), 3);
    look();
    // Two parents above the number lies its row. An item doesn't count as its own ancestor, so the
    // focus must be on something inside the row that moved up to index 1.
    EXPECT_TRUE(all("number")[1]->parentItem()->parentItem()->isAncestorOf(view.activeFocusItem()))
        << "the keyboard goes on with the next row";
}

TEST_F(ActivityTest, Pairs_JoinedByClicksKeysAndDragging_AreEvaluated)
{
    play("Zuordnen");
    // Finds the partner by its text, so the test doesn't depend on the order in which partners are
    // laid out. Without a match the result is the number of partners, which is no valid index.
    const auto joinRight = [&](int term) { // the counterpart of "Eintrag 3" is called like it
        const auto& partners = activity().data().partners;
        const auto found = std::find_if(partners.begin(), partners.end(),
                                        [&](const auto& partner) { return partner.text == texts()[term]; });
        return int(found - partners.begin());
    };
    // The four pairs are joined in three ways: the first by clicks, the second by the space bar,
    // the last two by dragging.
    click("term", 0);
    click("partner", joinRight(0));
    EXPECT_EQ(activity().data().links.size(), 1u);

    all("term")[1]->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    all("partner")[joinRight(1)]->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    for (int term = 2; term < 4; ++term)
        drag(centerOf(*all("term")[term]), centerOf(*all("partner")[joinRight(term)]));
    // Going on makes sense only if the button can be pressed, so this ends the test where an
    // expectation would let it run on.
    ASSERT_TRUE(item("check").isEnabled());
    click("check");
    EXPECT_EQ(item("verdict").property("text"), "Ergebnis: 100 %");
    click("again");
    EXPECT_TRUE(activity().data().links.empty());
    EXPECT_FALSE(item("verdict").isVisible());

    // This time the attempt is restarted by key. The focus may move a moment later, so it is
    // waited for.
    item("again").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Space);
    EXPECT_TRUE(comes([this] { return all("term").first()->hasActiveFocus(); })) << "another attempt begins there";
}

TEST_F(ActivityTest, Pairs_WrittenByKeyboard_AreWrittenOneAfterTheOther)
{
    write("Zuordnen");
    // Rounded to whole pixels, so that fractions from the layout don't count as a difference
    // between two columns.
    const auto lies = [](QQuickItem* item) { return item->mapToScene(QPointF()).toPoint(); };
    // Holds a row together: term and partner are at the same height, and Tab leads from the term
    // to its partner. The assertion leaves just this lambda when the numbers differ, which keeps
    // the loop from reading past the shorter list; the test itself goes on.
    const auto expectRows = [&] {
        const auto terms = all("term"), partners = all("partner");
        ASSERT_EQ(terms.size(), partners.size());
        for (int row = 0; row < terms.size(); ++row) {
            EXPECT_EQ(lies(terms[row]).y(), lies(partners[row]).y());
            EXPECT_EQ(terms[row]->nextItemInFocusChain(), partners[row]);
        }
    };
    expectRows();
    activity().append();
    look();
    expectRows();
    // Joins the first term with the fourth partner, so the link crosses rows. The removals below
    // must keep the columns level in spite of it.
    activity().join(activity().items()->at(0)->property("id").toString(),
                    activity().partners()->at(3)->property("id").toString());
    // The higher index goes first, so the 0 that follows needs no correction. With four rows at
    // the start, one appended and two removed, three are left.
    for (const int row : {3, 0}) {
        all("remove")[row]->forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Return);
        look();
        expectRows();
        EXPECT_EQ(view.activeFocusItem()->objectName(), row == 0 ? "append" : "term");
    }
    EXPECT_EQ(all("term").size(), 3);
    EXPECT_TRUE(complaints.isEmpty()) << complaints.join('\n').toStdString();
}

TEST_F(ActivityTest, Row_Added_IsWrittenAtOnce)
{
    for (const char* kind : {"Reihenfolge", "Zuordnen", "Kategorisieren"}) {
        write(kind);
        click("append");
        // The key is sent without clicking into a field, so it arrives only if the new row took
        // the focus. Without Shift it writes a small "x".
        press(Qt::Key_X);
        EXPECT_EQ(texts().last(), "x") << kind;
    }
    // Works on the scene that the last round of the loop left open, "Kategorisieren", which has
    // groups.
    click("addGroup");
    press(Qt::Key_Y);
    EXPECT_EQ(activity().data().groups.last().text, "y");
}

TEST_F(ActivityTest, TextThatStandsThereTwice_IsNamed_AndTheFieldStaysInItsPlace)
{
    write("Reihenfolge");
    click("append");
    look();
    QQuickItem& field = *view.activeFocusItem();
    // Remembered before the text is repeated, so that the comparison shows whether the message
    // pushes the field away.
    const QPointF place = field.mapToScene({});
    field.setProperty("text", "Eintrag 1");
    look();
    EXPECT_EQ(item("repeatProblem").property("text"), QString::fromUtf8("„Eintrag 1“ steht zweimal da."));
    EXPECT_EQ(field.mapToScene({}), place);
    // One more character makes the text differ from "Eintrag 1" wherever the cursor stands, so the
    // message has to go.
    press(Qt::Key_0);
    EXPECT_FALSE(item("repeatProblem").isVisible());
}

TEST_F(ActivityTest, Text_Written_ReturnLeadsToTheNext)
{
    // Fields are told apart by their placeholder. Some item must have the focus when this is
    // called.
    const auto title = [this] { return view.activeFocusItem()->property("placeholderText").toString(); };
    // The titles are the fields that successive presses of Return lead to, beginning from the
    // first field. A title repeated at the end means that Return stays in the last field, as in
    // "Element 4", "Element 4".
    const struct {
        const char* kind;
        QStringList titles;
    } activities[]{{"Reihenfolge", {"Element 2", "Element 3", "Element 4", "Element 4"}},
                   {"Zuordnen", {"Gegenstück", "Begriff 2", "Gegenstück", "Begriff 3"}},
                   {"Definition zuordnen", {"Definition", "Begriff", "Definition", "Definition"}},
                   {"Ausschluss", {"Element 2", "Element 3", "Element 4", "Element 4"}},
                   {"Folge ergänzen", {"Element 2", "Element 3"}},
                   {"Wortsuche", {"Suchwort 2", "Suchwort 2"}},
                   {"Kreuzworträtsel", {"Hinweis zu Wort 1", "Lösungswort 2", "Hinweis zu Wort 2"}}};
    for (const auto& [kind, titles] : activities) {
        write(kind);
        if (shownItem("addWord"))
            click("addWord"); // at first there is only one
        // Tabs to the starting field, whose title ends with 1, such as "Begriff 1". Where titles
        // have no number, as in "Definition zuordnen", the second expected title, "Begriff", marks
        // it instead. A new kind in the table needs such a field, as nothing else ends the loop.
        do
            press(Qt::Key_Tab);
        while (title() != titles[1] && !title().endsWith(u'1'));
        for (const QString& next : titles) {
            press(Qt::Key_Return);
            EXPECT_EQ(title(), next) << kind;
        }
    }
}

TEST_F(ActivityTest, Order_OpenedByKeys_KeepsTheKeyboardOnTheRowThatTheyMove)
{
    play("Reihenfolge");
    all("down").first()->forceActiveFocus(Qt::PopupFocusReason); // as a panel that opens does
    const QString first = texts().first();
    // Pressing Return again and again works only while the focus stays on the "down" button of the
    // moving row. At the bottom that button has nothing left to do, so the focus is expected on
    // "up".
    while (texts().last() != first)
        press(Qt::Key_Return);
    look();
    EXPECT_EQ(view.activeFocusItem()->objectName(), "up") << "one press more must not shuffle all";
}

TEST_F(ActivityTest, Row_RemovedByAScreenReadersUser_LeavesTheKeyboardToTheNext)
{
    write("Reihenfolge");
    press(Qt::Key_Tab);
    // Without an argument the focus reason is Qt::OtherFocusReason, unlike the Tab reason used
    // elsewhere. The focus must pass to the next row in this case too.
    all("remove")[1]->forceActiveFocus(); // as screen readers lead there
    press(Qt::Key_Return);
    ASSERT_EQ(texts().size(), 3);
    look();
    EXPECT_TRUE(all("number")[1]->parentItem()->parentItem()->isAncestorOf(view.activeFocusItem()));
}

TEST_F(ActivityTest, Buttons_OfAPlayer_AreSpokenWithTheirText)
{
    const struct {
        const char* kind;
        QList<const char*> buttons;
    } activities[]{{"Reihenfolge", {"up", "down"}}, {"Zuordnen", {"term", "partner"}}};
    for (const auto& [kind, buttons] : activities) {
        play(kind);
        // The first button of a name stands for its likes. Its description must begin with the
        // text of the row, which tells a listener what the button belongs to.
        for (const char* button : buttons)
            EXPECT_THAT(spoken(*all(button).first()).text(QAccessible::Description).toStdString(),
                        testing::StartsWith("Eintrag"))
                << button;
    }
}

TEST_F(ActivityTest, Categories_SortedByDraggingAndMenu_CanBeEvaluated)
{
    play("Kategorisieren");
    EXPECT_FALSE(item("check").isEnabled());
    drag(centerOf(*all("chip")[0]) - QPoint(60, 0), centerOf(*all("group")[0]));
    EXPECT_EQ(activity().members(0).size(), 1);
    // Group -1 holds the indices of items that are not sorted yet. The list is read again in each
    // round because assigning an item takes it out, and assign() wants the id of the item, not its
    // index.
    while (!activity().members(-1).isEmpty()) {
        const auto open = activity().members(-1);
        activity().assign(activity().items()->at(open.first())->property("id").toString(), 1);
    }
    look();
    EXPECT_TRUE(item("check").isEnabled());
}

TEST_F(ActivityTest, Category_GivenALongerName_HasItInTheMenuAndOneLineOnItsItems)
{
    write("Kategorisieren");
    QQuickItem& button = *all("assign").first();
    // Measured with the original name, so that a name with a line break can be shown not to make
    // the button taller, while the menu still has it in full.
    const double height = button.height();
    for (const char* name : {"Flüsse", "Flüsse\nund Seen"}) {
        activity().groups()->at(0)->setProperty("text", QString::fromUtf8(name));
        button.forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Space);
        EXPECT_TRUE(comes([&] { return view.activeFocusItem()->property("text") == QString::fromUtf8(name); }));
        press(Qt::Key_Escape);
        look();
        EXPECT_EQ(button.height(), height);
    }
}

TEST_F(ActivityTest, Ranking_ThirtyLongNames_GoesFromTheLastPlaceToTheFirst)
{
    play("Ranking");
    // Appends until there are thirty rows, enough to need scrolling in a scene 600 high.
    while (activity().items()->property("count").toInt() < 30)
        activity().append();
    for (int i = 0; i < 30; ++i)
        activity().items()->at(i)->setProperty("text",
                                               QStringLiteral("Ein langer Name, der viel Platz braucht, %1").arg(i));
    look();
    // Climbs from a number to the view that scrolls. The check for QQuickFlickable also accepts
    // types derived from it, such as a ListView.
    QQuickItem* list = all("number").first();
    while (!list->inherits("QQuickFlickable"))
        list = list->parentItem();
    const auto scrolled = [&] { return list->property("contentY").toDouble(); };
    // The furthest scroll position is the content height less the visible height: 1500 of content
    // in a view of 500 gives 1000.
    const auto toTheEnd = [&] {
        list->setProperty("contentY", list->property("contentHeight").toDouble() - list->height());
        look();
    };
    const auto topRow = [&] { return list->mapToScene(QPointF(40, 0)).toPoint().y(); };

    toTheEnd();
    const QString last = texts().last();
    const QPoint from = number(29);
    QTest::mousePress(&view, Qt::LeftButton, {}, from);
    // Moves up in steps of 20 pixels and stops just below the top edge with the button still held.
    // From there the list has to scroll by itself until the first row is reached.
    for (int y = from.y(); y > topRow() + 5; y -= 20) {
        QTest::mouseMove(&view, QPoint(from.x(), y));
        look();
    }
    ASSERT_TRUE(comes([&] { return scrolled() == 0; })) << "the list follows the hand";
    // Taken only now, as scrolling has changed where the first row lies.
    const QPoint to = number(0);
    QTest::mouseMove(&view, to);
    look();
    QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
    EXPECT_EQ(texts().first(), last);

    toTheEnd();
    const QString next = texts().last();
    all("up").last()->forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Home);
    EXPECT_EQ(texts().first(), next);
    EXPECT_TRUE(comes([&] { return scrolled() < 100; })) << "the row stays in sight";
    press(Qt::Key_Return); // on the other button, as there is nothing above
    EXPECT_EQ(texts()[1], next);
}

TEST_F(ActivityTest, Categories_SortedByKeyboardAlone_GoesFromOneToTheNext)
{
    play("Kategorisieren");
    look();
    // Drops what was announced while the scene opened, so the first entry read below comes from
    // sorting.
    announced.clear();
    all("assign").first()->forceActiveFocus(Qt::TabFocusReason);
    // The focus is set once, before the loop. Later rounds reach the next item only if the focus
    // moves there by itself after a choice, and the wait demands that exactly one item fewer is
    // open.
    for (qsizetype open = activity().members(-1).size(); open > 0; --open) {
        press(Qt::Key_Space);
        look();
        press(Qt::Key_Down);
        press(Qt::Key_Return);
        ASSERT_TRUE(comes([&] { return activity().members(-1).size() == open - 1; }));
        look();
    }
    EXPECT_TRUE(item("check").isEnabled());
    // An empty list yields an empty string here, so a missing announcement fails the check and
    // doesn't crash.
    EXPECT_THAT(announced.value(0).toStdString(), testing::HasSubstr("Eintrag"));
}

TEST_F(ActivityTest, Definitions_Tried_ArePlayedAsPairs)
{
    // Definitions are found under the same object names as pairs, which is how the test sees that
    // the pair player is used.
    play("Definition zuordnen");
    EXPECT_EQ(all("term").size(), 2);
    EXPECT_EQ(all("partner").size(), 2);
}
