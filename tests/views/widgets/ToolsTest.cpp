/*
 * Plays through the small tools of the dashboard: notes, task list, agenda, name picker and
 * countdown. ToolsTest::open shows the same tool twice with one storage key, so a test works in
 * the first tile and then looks at the second or at the preferences to see that both follow. Some
 * tests add a controller of their own on that key to change the list from outside. The last test
 * needs no view: it drives ToolTimerController with a clock that it moves by hand.
 */
#include "samples/SampleStudio.h"
#include "support/TestSurroundings.h"
#include "support/ViewTest.h"
#include "widgets/tools/views/ToolListController.h"
#include "widgets/tools/views/ToolTimerController.h"

using namespace Qt::StringLiterals;

namespace {

/// Shows the tools as their cards do, used by mouse and keyboard.
class ToolsTest : public ViewTest
{
protected:
    /// Two tiles of the same tool beside each other, the first on a page that scrolls.
    void open(const char* tool, const char* widget)
    {
        QByteArray scene = R"(
            Item {
                id: scene

                width: 654
                height: 500

                readonly property DashboardState dashboard: studio.accounts.dashboard

                SampleStudio { id: studio }
                DashboardActions { id: dashboardActions; dashboard: scene.dashboard }
                VelariScrollView {
                    id: page

                    objectName: "page"
                    width: 311
                    height: 500

                    %1 { width: 311; widget: "%2"; scope: "personal.own"; actions: dashboardActions; page: page }
                }
                %1 { x: 343; width: 311; widget: "%2"; scope: "personal.own"; actions: dashboardActions; objectName: "other" }
            })";
        // Both markers occur twice, and replace() changes each occurrence, so the two tiles can't
        // differ in tool or widget.
        show(scene.replace("%1", tool).replace("%2", widget));
        // Has to match the key the tiles make from scope and widget, for example
        // "dashboard.tools.v1.personal.own.notes"; otherwise the tests would read a place nobody
        // writes to.
        m_key = u"dashboard.tools.v1.personal.own."_s + QLatin1String(widget);
        rest();
    }
    Preferences& preferences()
    {
        return *view.rootObject()->property("dashboard").value<DashboardState*>()->workspace().preferences;
    }
    QList<ToolListStorage::Entry> entries()
    {
        // value() counts on a list that can be read, so the test with spoiled lists doesn't call
        // this.
        return ToolListStorage::read(preferences().get<QByteArray>(m_key)).value();
    }
    QString text(const char* name) { return item(name).property("text").toString(); }
    QString otherText(const char* name)
    {
        return itemIn(item("other"), QString::fromUtf8(name))->property("text").toString();
    }
    void type(const QString& text)
    {
        // Sends the text itself with an unknown key, so signs without a key of their own, such as
        // "Ü" or a lone combining accent, can be typed too. Each UTF-16 unit becomes one key
        // press.
        for (const QChar letter : text)
            QTest::sendKeyEvent(QTest::Click, &view, Qt::Key_unknown, QString(letter), {});
    }

    QString m_key;
};

} // namespace

TEST_F(ToolsTest, Notes_InTwoPlaces_FollowEveryKey)
{
    open("ToolNotes", "notes");
    EXPECT_EQ(text("characters"), "0 Zeichen");
    click("pad"); // where the prompt stands
    type(u"Zu"_s);
    press(Qt::Key_Return);
    // An e and a combining accent are two code points but one character to the reader. With "Z",
    // "u" and the line break that makes the 4 counted below, while the stored text keeps both code
    // points.
    type(u"e\u0301"_s);
    EXPECT_EQ(preferences().get<QString>(m_key), u"Zu\ne\u0301"_s);
    EXPECT_EQ(otherText("pad"), u"Zu\ne\u0301"_s);
    EXPECT_EQ(otherText("characters"), "4 Zeichen");
}

TEST_F(ToolsTest, Tasks_ByKeysAlone_AreAddedTickedOffAndRemoved)
{
    open("ToolList", "tasks");
    press(Qt::Key_Tab);
    type(u"  "_s);
    press(Qt::Key_Return);
    EXPECT_EQ(text("draft"), "  ") << "nothing is added";
    EXPECT_FALSE(item("add").isEnabled());
    // The first title ends in a blank that must be gone once it is stored; the second checks a
    // letter beyond ASCII.
    for (const QString& title : {u"Kopieren "_s, u"Üben"_s}) {
        type(title);
        press(Qt::Key_Return);
    }
    ASSERT_EQ(entries().size(), 2);
    EXPECT_EQ(entries()[0].title, "Kopieren");
    EXPECT_EQ(text("draft"), "");

    press(Qt::Key_Tab); // past the button that has nothing to add
    press(Qt::Key_Space);
    EXPECT_TRUE(entries()[0].done);
    EXPECT_EQ(otherText("progress"), "1 / 2 erledigt");
    // Tab goes from the check box to the remove button of the same task. Return there opens a
    // question, and Escape must leave both tasks in place.
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(entries().size(), 2) << "it asks first";
    press(Qt::Key_Escape);
    rest();
    EXPECT_EQ(entries().size(), 2);
    click("remove Kopieren");
    rest();
    // In the question, one Tab leads to the button that confirms. The removal is waited for, and
    // the ASSERT protects the access to the first entry after it.
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    ASSERT_TRUE(comes([&] { return entries().size() == 1; }));
    EXPECT_EQ(entries()[0].title, u"Üben"_s);
}

TEST_F(ToolsTest, Task_ThatGoesWhileItHasTheKeyboard_LeavesItToItsNeighbour)
{
    open("ToolList", "tasks");
    // A second controller on the same key stands for a change from elsewhere: the tile learns of
    // it through the preferences, not through its own buttons.
    ToolListController list;
    list.setDashboard(view.rootObject()->property("dashboard").value<DashboardState*>());
    list.setKey(m_key);
    for (const char* title : {"Kopieren", "Ordnen", "Heften"})
        list.addTask(QString::fromUtf8(title));
    item("remove Ordnen").forceActiveFocus(Qt::TabFocusReason);
    // The keyboard goes to the task below first: "Ordnen" hands over to "Heften". "Heften" is then
    // the last, so it goes up to "Kopieren", and with the list empty to the field for a new task.
    for (const char* next : {"remove Heften", "remove Kopieren", "draft"}) {
        const QString removed = view.activeFocusItem()->objectName().section(u' ', 1);
        // The loop runs over a copy read before the removal, so taking an entry out of the stored
        // list doesn't disturb it.
        for (const ToolListStorage::Entry& entry : entries())
            if (entry.title == removed)
                list.remove(entry.id);
        EXPECT_EQ(view.activeFocusItem()->objectName(), next);
    }
    EXPECT_TRUE(entries().isEmpty());
}

TEST_F(ToolsTest, TasksOfYears_OnTheirPage_TakeTheirRoomAndAreReachedByKeysOneByOne)
{
    open("ToolList", "tasks");
    const QString words = u" Arbeitsblätter für Elternsprechtagsvorbereitungsgespräche kopieren"_s;
    // Written in one go instead of typed a hundred times. The titles repeat the words one to four
    // times (task 5 has 5 % 4 + 1 = 2), so the rows differ in height and the total can't be had
    // from a single row.
    preferences().set(m_key, *ToolListStorage::updated({}, [&](QList<ToolListStorage::Entry>& tasks) {
                          for (int task = 0; task < 100; ++task)
                              tasks.append({.title = QString::number(task) + words.repeated(task % 4 + 1)});
                      }));
    rest();
    // The tile on the scrolling page must come out exactly as high as its twin outside it. Going
    // back from 1.5 to 1.0 checks that the height also shrinks again.
    for (const double scale : {1.5, 1.0}) {
        surroundings.setTextScale(scale);
        rest();
        EXPECT_EQ(item("page").property("contentHeight").toReal(), item("other").height()) << scale;
    }
    int made = 0;
    // Returning false each time keeps the search going through the whole page, so it counts the
    // remove buttons that exist, not those that are visible.
    itemIn(item("page"), [&](const QQuickItem& shown) {
        made += shown.objectName().startsWith(u"remove "_s);
        return false;
    });
    EXPECT_LT(made, 60) << "the buttons of far ones would take long each time the board is shown";

    // Cuts the long title off: "remove 7 Arbeitsblätter ..." becomes "remove 7".
    const auto reached = [&] { return view.activeFocusItem()->objectName().section(u' ', 0, 1); };
    item("draft").forceActiveFocus();
    for (int task = 0; task < 100; ++task) {
        press(Qt::Key_Tab);
        EXPECT_EQ(reached(), u"check %1"_s.arg(task));
        press(Qt::Key_Tab);
        EXPECT_EQ(reached(), u"remove %1"_s.arg(task));
    }
    // Scrolled back to the top, the last rows are far out of view. Stepping out of the list and
    // back in must still find the last task, not one of those near the top.
    item("page").setProperty("contentY", 0);
    press(Qt::Key_Tab);
    press(Qt::Key_Backtab);
    EXPECT_EQ(reached(), u"remove 99"_s) << "from behind the list to its end";
}

TEST_F(ToolsTest, Appointment_WithItsDayAndTime_TakesItsPlace)
{
    // The day is chosen relative to today and compared with today's date later, so both have to
    // fall on the same day. The wait is over after about half a minute, when the time starts again
    // at 0.
    while (QTime::currentTime() > QTime(23, 59, 30)) // midnight would come in between
        QTest::qWait(1000);
    open("ToolList", "agenda");
    click("day");
    rest();
    // The calendar begins at today, so one step to the right is tomorrow.
    press(Qt::Key_Right);
    press(Qt::Key_Return);
    rest();
    const QDate tomorrow = QDate::currentDate().addDays(1);
    click("time");
    // Marks the old time so that typing replaces it. The four digits are read as a time when the
    // field is left, which the click on the draft does.
    press(Qt::Key_A, Qt::ControlModifier);
    type(u"1830"_s);
    click("draft");
    EXPECT_EQ(text("time"), "18:30");
    type(u"Elternabend"_s);
    click("add");
    ASSERT_EQ(entries().size(), 1);
    EXPECT_EQ(entries()[0].date, QDateTime(tomorrow, QTime(18, 30)));
    EXPECT_TRUE(item("draft").hasActiveFocus()) << "the next one can be typed at once";

    click("time");
    press(Qt::Key_Home);
    press(Qt::Key_Down); // an hour earlier
    click("draft");
    type(u"Aufbau"_s);
    press(Qt::Key_Return);
    // The later entry comes first because the agenda is in order of time: 17:30 before 18:30. The
    // day was not chosen again, so it is kept from the entry before.
    EXPECT_EQ(entries()[0].title, "Aufbau");
    EXPECT_EQ(entries()[0].date, QDateTime(tomorrow, QTime(17, 30)));
}

TEST_F(ToolsTest, Lists_ThatCantBeRead_StayAsTheyAre)
{
    open("ToolList", "tasks");
    ToolListController list;
    list.setDashboard(view.rootObject()->property("dashboard").value<DashboardState*>());
    list.setKey(m_key);
    // Two ways to be unreadable: JSON that breaks off in the middle, and a sound list stored as a
    // string instead of a byte array.
    const Preferences::Value cut = QByteArray("[{\"title\":\""), another = u"[]"_s;
    for (const Preferences::Value& spoiled : {cut, another}) {
        preferences().set(m_key, spoiled);
        EXPECT_TRUE(item("unreadable").isVisible());
        EXPECT_FALSE(item("draft").isVisible());
        EXPECT_FALSE(list.addTask(u"Neu"_s));
        // Reads the value back as the very type it was stored with, so a string rewritten as a
        // byte array would count as changed.
        const bool kept =
            std::visit([&]<class Type>(const Type& value) { return preferences().get<Type>(m_key) == value; }, spoiled);
        EXPECT_TRUE(kept);
    }
}

TEST_F(ToolsTest, Names_AreDrawnOnceEach_UntilTheyChange)
{
    open("ToolDraw", "picker");
    EXPECT_FALSE(item("draw").isEnabled());
    click("pad");
    type(u"Anna"_s);
    press(Qt::Key_Return);
    type(u"Ben"_s);
    // The last name counts without a line break after it.
    EXPECT_EQ(text("remaining"), "2 / 2");
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    const QString first = text("drawn");
    press(Qt::Key_Return);
    // The order of the draw is random, so the two results are compared as a set. Drawing the same
    // name twice would leave one element and fail.
    EXPECT_EQ((QSet<QString>{first, text("drawn")}), (QSet<QString>{u"Anna"_s, u"Ben"_s}));
    EXPECT_EQ(otherText("remaining"), "0 / 2");
    EXPECT_FALSE(item("draw").isEnabled());

    click("restart");
    EXPECT_EQ(text("remaining"), "2 / 2");
    click("draw");
    click("pad");
    // A blank line at the end adds no name, so the draw goes on with 1 of 2 left. The first letter
    // of a new name changes the list and starts it over with 3 of 3.
    press(Qt::Key_End, Qt::ControlModifier);
    press(Qt::Key_Return);
    EXPECT_EQ(text("remaining"), "1 / 2") << "no other names yet";
    type(u"C"_s);
    EXPECT_EQ(text("remaining"), "3 / 3");
}

TEST_F(ToolsTest, Countdown_SetAndStartedByHand_RunsInBothPlaces)
{
    open("ToolCountdown", "timer");
    EXPECT_EQ(text("left"), "25:00");
    click(*item("minutes").findChild<QQuickItem*>("lower"));
    EXPECT_EQ(otherText("left"), "24:00");
    press(Qt::Key_Tab);
    // Takes back the minute just removed, so the countdown starts from 25:00 and reads 24:58 after
    // two seconds.
    press(Qt::Key_Up);
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    EXPECT_EQ(otherText("start"), "Pause");
    EXPECT_TRUE(comes([&] { return text("left") == "24:58" && otherText("left") == "24:58"; }));
    click("start");
    EXPECT_EQ(text("status"), "Pausiert");
    click("reset");
    EXPECT_EQ(text("left"), "25:00");
}

TEST(ToolTimerController, Countdown_ShowsEachSecond_AndItsEnd)
{
    TestSurroundings time;
    SampleStudio studio;
    // Makes a controller on the same key and clock each time. Calling it again later is like
    // starting the studio anew: the state can only come from what was stored.
    const auto made = [&] {
        auto timer = std::make_unique<ToolTimerController>();
        timer->setProperty("surroundings", QVariant::fromValue<Surroundings*>(&time));
        timer->setDashboard(studio.accounts()->dashboard());
        timer->setKey(u"timer"_s);
        return timer;
    };
    const auto timer = made();
    timer->setMinutes(1);
    timer->start();
    QList<int> seen;
    // The signal may come without a new second, for instance on a pause, so repeated values are
    // noted once.
    QObject::connect(timer.get(), &ToolTimerController::changed, [&] {
        if (seen.isEmpty() || seen.last() != timer->seconds())
            seen.append(timer->seconds());
    });
    time.advance(10.4);
    timer->pause();
    // 10.4 of 60 seconds have run, 49.6 are left and are shown rounded up as 50. The 100 seconds
    // of the pause must not count; another 9.6 then leave exactly 40.
    time.advance(100);
    EXPECT_EQ(timer->seconds(), 50);
    EXPECT_TRUE(timer->paused());
    timer->start();
    time.advance(9.6);
    EXPECT_EQ(timer->seconds(), 40);
    time.advance(40);
    EXPECT_EQ(timer->seconds(), 0) << "at that moment, not at the next tick";
    EXPECT_FALSE(timer->running() || timer->paused());
    // Each second from 60 to 0 has to turn up once, although the clock moved on in a few large
    // steps.
    QList<int> all;
    for (int second = 60; second >= 0; --second)
        all.append(second);
    EXPECT_EQ(seen, all);

    timer->start();
    time.advance(5);
    // Out of sight, the time goes on but the shown value stays at 55. It catches up to 60 - 10 =
    // 50 once seen again, after the event loop has had its turn.
    timer->setProperty("seen", false);
    time.advance(5);
    EXPECT_EQ(timer->seconds(), 55) << "nobody looks";
    timer->setProperty("seen", true);
    QCoreApplication::processEvents();
    EXPECT_EQ(timer->seconds(), 50);
    EXPECT_EQ(made()->seconds(), 50) << "the studio was started again";
}
