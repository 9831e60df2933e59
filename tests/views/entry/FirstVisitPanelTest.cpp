/*
 * Walks through the panel of a first visit by mouse, keys and finger, and checks where the
 * keyboard goes, what is announced and how the visit ends. The scene's root collects the panel's
 * signals in an array and two counters, which the fixture reads back. A test sets the phase of the
 * visit from outside, lets the picture come to rest and then acts. Several tests act without that
 * rest on purpose, to hit the panel while it is still opening or closing.
 */
#include "entry/FirstVisitEnd.h"
#include "entry/FirstVisitTransition.h"
#include "support/Finger.h"
#include "support/Typing.h"
#include "support/ViewTest.h"

namespace {

using Visit = FirstVisitTransition;

/// The questions of a first visit, answered in a window of their own.
class FirstVisitPanelTest : public ViewTest
{
protected:
    // Builds a fresh scene, so the counters start at zero again, and sets the visit afterwards, as
    // a change that the running panel has to follow.
    void open(int width = 1100, const Visit& visit = Visit::Choosing())
    {
        show("FirstVisitPanel { property var ends: []; property int backs: 0; property int ways: 0; width: "
             + QByteArray::number(width)
             + "; height: 760; focus: true; onFinished: end => ends.push(end); onBack: ++backs; onProceeded: ++ways }");
        go(visit);
        rest();
    }
    void go(const Visit& visit) { view.rootObject()->setProperty("visit", QVariant::fromValue(visit)); }
    int backs() { return view.rootObject()->property("backs").toInt(); }
    /// How the visit has ended; nothing while it goes on.
    std::optional<FirstVisitEnd> end()
    {
        // The property holds a JavaScript array, which reaches C++ as a QJSValue and has to be
        // unpacked before it is a list.
        const QVariantList ends = view.rootObject()->property("ends").value<QJSValue>().toVariant().toList();
        // A visit may end once at most, so a second signal fails here whichever test asks.
        EXPECT_LE(ends.size(), 1);
        return ends.isEmpty() ? std::nullopt : std::optional(ends.last().value<FirstVisitEnd>());
    }
    /// Clicks on what is called so, once it has come to its place.
    void choose(const char* name)
    {
        rest();
        click(name);
        rest();
    }
    // Compares the whole text, line breaks included, and skips items that are hidden.
    bool reads(const char* text)
    {
        return itemIn(*view.contentItem(),
                      [&](const QQuickItem& item) { return item.isVisible() && item.property("text") == text; });
    }
    /// Whether a screen reader finds something of this name.
    bool tells(const QString& name) { return tells(QAccessible::queryAccessibleInterface(&view), name); }
    // Goes through the accessibility tree depth first and stops at the first exact match. It sees
    // what is offered to assistive technology, which can differ from what is painted.
    static bool tells(QAccessibleInterface* interface, const QString& name)
    {
        if (interface->text(QAccessible::Name) == name)
            return true;
        for (int i = 0; i < interface->childCount(); ++i)
            if (tells(interface->child(i), name))
                return true;
        return false;
    }
    QString focused() { return view.activeFocusItem() ? view.activeFocusItem()->objectName() : QString(); }
};

} // namespace

TEST_F(FirstVisitPanelTest, ByMouse_FromAnExampleToATopic_AndBack)
{
    open();
    choose("Üben");
    // The way on appears with the answer, not with the example.
    EXPECT_FALSE(shownItem("proceed"));
    choose("answer ¼");
    EXPECT_TRUE(reads("½ ist größer.\nEine Hälfte entspricht\nzwei Vierteln."));
    choose("proceed");
    choose("school");
    choose("other");
    EXPECT_TRUE(item("query").hasActiveFocus());
    EXPECT_TRUE(tells(QStringLiteral("Überspringen")));
    // Samples the grabbed picture 80 to the left of the button's centre; a lightness below 100 of
    // 255 means the dark ground shows there.
    const QPoint besideTheButton = centerOf(item("back")) - QPoint(80, 0);
    EXPECT_LT(view.grabWindow().pixelColor(besideTheButton).lightness(), 100) << "the panel ends above its buttons";
    typeInto(view, "kopf");
    // Text in the search field doesn't hold the step back. The keyboard returns to the choice that
    // led here, and so it does one step further up.
    choose("back");
    EXPECT_EQ(focused(), "other");
    choose("back");
    EXPECT_EQ(focused(), "school");
    choose("university");
    choose("median");
    EXPECT_EQ(end(), FirstVisitEnd{FirstRoute::median});
    EXPECT_EQ(complaints, QStringList());
}

TEST_F(FirstVisitPanelTest, ByKeys_EveryStepIsReached_AndEscapeGoesBackOneByOne)
{
    open();
    press(Qt::Key_Tab);
    EXPECT_EQ(focused(), "Üben");
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(announced, QStringList()) << "the keyboard goes to the question";
    // Goes back to the list without a click, which would choose the example again. The next Tab
    // then reaches the neighbouring choice.
    item("Üben").forceActiveFocus(Qt::TabFocusReason);
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(focused(), "proceed") << "of the example for lessons, which needs no answer";
    EXPECT_EQ(announced, QStringList{"Eine Aufgabe für deine Stunde. Schreib eine Frage mit deiner Lösung. "
                                     "Du brauchst dafür keine Klasse."});
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(focused(), "primary");
    // Moves from "primary" to "secondary", which is where Escape has to return to below.
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    rest();
    EXPECT_EQ(focused(), "biology");

    // Three steps were taken, so three Escapes retrace them and the panel reports nothing. The
    // fourth, on the first step, is the one that asks to leave.
    press(Qt::Key_Escape);
    rest();
    EXPECT_EQ(focused(), "secondary");
    press(Qt::Key_Escape);
    rest();
    EXPECT_EQ(focused(), "proceed");
    press(Qt::Key_Escape);
    rest();
    EXPECT_EQ(focused(), "Unterricht vorbereiten");
    EXPECT_EQ(backs(), 0);
    press(Qt::Key_Escape);
    EXPECT_EQ(backs(), 1);
    EXPECT_EQ(end(), std::nullopt);
}

TEST_F(FirstVisitPanelTest, ByKeys_AnExampleIsReadFromItsQuestionOn)
{
    open();
    press(Qt::Key_Tab);
    press(Qt::Key_Return);
    rest();
    ASSERT_TRUE(view.activeFocusItem());
    EXPECT_EQ(view.activeFocusItem()->property("text"), "Welcher Bruch ist größer?");
    // The question itself is a stop for the keyboard, with the first answer directly behind it.
    press(Qt::Key_Tab);
    EXPECT_EQ(focused(), "answer ½");
}

TEST_F(FirstVisitPanelTest, Topic_NamedByTheNewcomer_EndsTheVisit)
{
    open();
    choose("Üben");
    choose("answer ½");
    choose("proceed");
    choose("personal");
    choose("other");
    typeInto(view, "Rom");
    EXPECT_TRUE(reads("Kein passendes Thema gefunden."));
    choose("clear");
    EXPECT_TRUE(item("query").hasActiveFocus());
    // The spaces around the name must be gone in the result below.
    typeInto(view, " Rom ");
    choose("custom");
    EXPECT_EQ(end(), (FirstVisitEnd{FirstRoute::custom, "Rom"}));
}

TEST_F(FirstVisitPanelTest, Skipped_LeadsToWhatWasAskedFor)
{
    open();
    choose("Erstellen");
    choose("proceed");
    EXPECT_TRUE(item("task").isVisible());
    // The aim was chosen before, so skipping still ends with a route that fits it.
    choose("skip");
    EXPECT_EQ(end(), FirstVisitEnd{FirstRoute::classic});
}

TEST_F(FirstVisitPanelTest, Narrow_TheExampleTakesThePlaceOfTheList)
{
    open(420);
    choose("Quiz spielen");
    EXPECT_FALSE(item("Üben").isVisible());
    choose("answer Merkur");
    // In a narrow window this closes the example and shows the list again, instead of leaving the
    // panel.
    press(Qt::Key_Escape);
    rest();
    EXPECT_TRUE(item("Üben").isVisible());
    EXPECT_FALSE(shownItem("proceed") && item("proceed").isVisible());
    EXPECT_EQ(backs(), 0);
}

TEST_F(FirstVisitPanelTest, LowWindow_TheGreetingStaysInItsPlaceUntilThePanelOpens)
{
    open(900, Visit::Idle());
    view.rootObject()->setHeight(560);
    look();
    // Measured before the phase changes; the greeting would seem to jump if the panel already took
    // its room while the visit is being checked.
    const QPoint place = centerOf(item("begin"));
    go(Visit::Checking());
    look();
    EXPECT_EQ(centerOf(item("begin")), place);
}

TEST_F(FirstVisitPanelTest, LowWindow_AllOfThePanelIsSeenWithoutScrolling)
{
    open(1024);
    view.rootObject()->setHeight(640);
    rest();
    // The window is 640 high, so a centre above 620 leaves at least 20 for the lower half of the
    // button.
    EXPECT_LT(centerOf(item("skip")).y(), 620);
    EXPECT_FALSE(itemIn(*view.contentItem(),
                        [](const QQuickItem& item) { return item.inherits("QQuickScrollBar") && item.isVisible(); }));
}

TEST_F(FirstVisitPanelTest, LargeLetters_AllButtonsAreInTheWindow)
{
    // Set before the scene is made, so the panel is laid out with large letters from the start.
    surroundings.setTextScale(1.5); // the greeting is higher than the window now
    open();
    EXPECT_LT(centerOf(item("skip")).y(), 740);
}

TEST_F(FirstVisitPanelTest, WhileItOpensAndCloses_OnlyEscapeCounts)
{
    open(1100, Visit::Checking());
    press(Qt::Key_Escape);
    EXPECT_EQ(backs(), 1);

    go(Visit::Closing{surroundings.uptime() + 1000, 1.05}); // stands still with everything in view
    look();
    for (const QString& name : {QStringLiteral("Überspringen"), QStringLiteral("Üben")})
        EXPECT_FALSE(tells(name)) << name.toStdString();
    // Sent straight to the place where the button is still painted. It must find nothing to press,
    // just as Return must not choose anything.
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(item("skip")));
    press(Qt::Key_Return);
    EXPECT_EQ(end(), std::nullopt);
    press(Qt::Key_Escape);
    EXPECT_EQ(backs(), 2);

    go(Visit::Idle());
    look();
    EXPECT_FALSE(shownItem("skip"));
    press(Qt::Key_Escape);
    // Still two: once the panel is gone, Escape is no longer counted as a way back.
    EXPECT_EQ(backs(), 2);
    press(Qt::Key_Return);
    EXPECT_EQ(view.rootObject()->property("ways").toInt(), 1) << "the sign-in screen has the keyboard again";
    EXPECT_EQ(complaints, QStringList());
}

TEST_F(FirstVisitPanelTest, DoubleClick_AnswersOnlyTheQuestionThatWasRead)
{
    for (const bool byFinger : {false, true}) {
        const auto twice = [&](const char* name) {
            rest();
            const QPoint place = centerOf(item(name));
            // Both taps land on the same spot, where the next question may already stand when the
            // second one arrives. That one must not answer it.
            if (byFinger) {
                Finger finger(view);
                finger.tap(place);
                finger.tap(place);
            } else {
                QTest::mouseDClick(&view, Qt::LeftButton, {}, place);
            }
            rest();
            EXPECT_EQ(end(), std::nullopt) << name;
        };
        open();
        twice("Üben");
        twice("answer ½");
        twice("proceed");
        twice("school");
        // The first topic has the keyboard, so the second click on "school" has not chosen a topic
        // as well.
        EXPECT_EQ(focused(), "fractions");
        twice("other");
        EXPECT_EQ(focused(), "query");
        choose("percent");
        EXPECT_EQ(end(), FirstVisitEnd{FirstRoute::percent});
    }
}

TEST_F(FirstVisitPanelTest, Pressed_BeforeTheNextPictureOfTheOpenPanel_Counts)
{
    open(1100, Visit::Checking());
    // The start is set back so far that the panel lacks 0.05 seconds until it takes input. The
    // sleep of 0.1 seconds carries it past that moment while no events are handled and no picture
    // is drawn. The click counts only if the panel goes by the clock and not by its last picture.
    const double late = Visit::interactive - 0.05;
    go(Visit::Opening{surroundings.uptime() - late});
    QThread::msleep(100); // in which a busy computer draws nothing
    QTest::mouseClick(&view, Qt::LeftButton, {}, centerOf(item("skip")));
    // Skipped before an aim was chosen, the visit ends with the default value.
    EXPECT_EQ(end(), FirstVisitEnd());
}
