/*
 * Drives the sketch editor in its window with mouse, key, pen and touch input, and compares what
 * the page then holds with what was drawn. A test calls open() with a named sample, acts through
 * helpers such as click, drag and press, and reads page() for stored content or the workspace for
 * state that isn't stored, such as tool, zoom and origin. Changes that may arrive later are
 * awaited with comes(), while rest() and look() stand between an input and the reading of items on
 * the screen. Strokes and constructions are kept in sheet coordinates counted from the workspace's
 * origin, so a place in the window has to be converted before the two are compared.
 */
#include "support/Finger.h"
#include "support/SketchViewTest.h"
#include "VelariUI/Ink/VelariInk.h"
#include "VelariUI/Layout/Tokens.h"

#include <ctime>

using namespace testing;
using namespace Qt::StringLiterals;
using Subject = SketchWorkspace::Subject;
using Tool = SketchPage::Tool;

TEST_F(SketchViewTest, WhatIsDrawn_StandsOnThePage_AndGoesBackAndForth)
{
    SketchWorkspace& workspace = open("empty");
    drag({500, 350}, {600, 450});
    click("Rechteck");
    click("ink");
    click("thick");
    drag({500, 350}, {600, 450});
    ASSERT_THAT(page().lines, SizeIs(2));
    // Points count from the origin of the sheet, which an empty page shows at (500, 350): a drag
    // from there to (600, 450) ends at (100, 100).
    EXPECT_EQ(page().lines[0].points.last(), QPointF(100, 100));
    // A rectangle keeps just two opposite corners, however the mouse went between them. The 1 and
    // the 5 are the ink and the width chosen by the two clicks before it.
    EXPECT_EQ(page().lines[1], (SketchPage::Stroke{Tool::rectangle, 1, 5, {{0, 0}, {100, 100}}}));

    ViewTest::press(Qt::Key_Z, Qt::ControlModifier);
    EXPECT_THAT(page().lines, SizeIs(1));
    ViewTest::press(Qt::Key_Z, Qt::ControlModifier | Qt::ShiftModifier);
    EXPECT_THAT(page().lines, SizeIs(2));

    press({Qt::Key_Escape});
    EXPECT_TRUE(workspace.asking());
    // The spy hears only what is emitted after its creation, so it has to exist before the second
    // Escape, the one that could wrongly close the editor.
    QSignalSpy closed(&workspace, &SketchWorkspace::closed);
    press({Qt::Key_Escape});
    EXPECT_TRUE(comes([&] { return !workspace.asking(); }));
    EXPECT_THAT(closed, IsEmpty()) << "Escape answers that the drawing goes on";
    click("save");
    // The signal may come during the click or later. wait() alone would run into its timeout if it
    // had already come, hence the look at the size first.
    EXPECT_TRUE(closed.size() == 1 || closed.wait());
}

TEST_F(SketchViewTest, ThePointer_OverAMoleculeInSpace_DoesNotReachWhatLiesBelow)
{
    SketchWorkspace& workspace = open("empty");
    workspace.select(Subject::Chemistry);
    workspace.setSpace(true);
    ASSERT_TRUE(workspace.space());
    rest();
    // With the molecule in space filling the page, this click and the move after it would reach
    // the item "below" if nothing on the way took them.
    click(QPoint(970, 10)); // beside the buttons
    QTest::mouseMove(&view, {500, 350});
    EXPECT_EQ(item("below").property("clicks"), 0);
    EXPECT_EQ(item("below").property("containsMouse"), false);
}

TEST_F(SketchViewTest, TheBarAtTheTop_InTheSmallestWindow_LeavesTheCornersToTheWindow)
{
    open("empty").select(Subject::Chemistry);
    constexpr double corner = 46;
    // Tells the bar how much of its right end belongs to the window. The property sits two parents
    // above "hand", so moving "hand" to another depth in the scene breaks this line.
    item("hand").parentItem()->parentItem()->setProperty("corner", corner);
    view.rootObject()->setSize({440, 430});
    for (const double textScale : {1.0, 1.5}) {
        surroundings.setTextScale(textScale);
        rest();
        // Holds the right edge of what is placed so far. Each item has to begin at or beyond it,
        // so the names below are listed from left to right, and an overlap of two neighbours fails
        // as much as one with the window's own buttons.
        double taken = VelariInset::toolbarClearance;
        for (const char* name : {"subjectAction", "title", "save"}) {
            const QRectF place = item(name).mapRectToScene(item(name).boundingRect());
            EXPECT_GE(place.left(), taken) << name << textScale;
            taken = place.right();
        }
        // The last right edge may reach 440 - 46 = 394 at most.
        EXPECT_LE(taken, 440 - corner) << textScale;
    }
}

TEST_F(SketchViewTest, TheTools_WhenOthersTakeTheirPlace_GlideFromUnderThePointer)
{
    open("empty");
    rest();
    const auto place = [this] { return centerOf(item("geometry")).y(); };
    // Places are cut to whole pixels here and in the list, so that movements of a fraction of a
    // pixel don't count as steps of the glide.
    const int first = place();
    std::vector<int> places;
    // The connection lives as long as this object. Declared after the list, it is destroyed before
    // it, so no late frame writes into a list that is gone.
    QObject here;
    QObject::connect(&view, &QQuickWindow::afterAnimating, &here, [&] { places.push_back(place()); });
    click("geometry");
    look();
    rest();
    EXPECT_GT(place(), first + 60) << "there are fewer";
    // Counts the frames strictly between the start and the end. A jump would leave none, and two
    // or more show that the button was seen on its way.
    EXPECT_GT(std::count_if(places.begin(), places.end(), [&](int at) { return at > first && at < place(); }), 1);
}

TEST_F(SketchViewTest, ToolOfAConstruction_LargeText_IsNamedWhole)
{
    open("empty").select(Subject::Geometry);
    for (const double textScale : {1.0, 1.5, 2.0}) {
        surroundings.setTextScale(textScale);
        for (const char* name : {"Verschieben", "Schnittpunkt", "Mittelpunkt"}) {
            rest();
            click(name);
            // Looks for the text on the screen and not for the button, because only the text knows
            // whether it was cut short. It is searched anew for each name and text size.
            const QQuickItem* label = itemIn(item("names"), [name](const QQuickItem& item) {
                return item.inherits("QQuickText") && item.property("text") == QString::fromUtf8(name);
            });
            ASSERT_TRUE(label) << name;
            EXPECT_FALSE(label->property("truncated").toBool()) << name << textScale;
        }
    }
}

TEST_F(SketchViewTest, TheKeyboard_DrawsLinesConstructionsAndRings)
{
    SketchWorkspace& workspace = open("empty");
    workspace.setTool(int(Tool::line));
    item("hand").forceActiveFocus(Qt::TabFocusReason);
    press({Qt::Key_Space, Qt::Key_Right, Qt::Key_Right, Qt::Key_Down, Qt::Key_Space});
    ASSERT_THAT(page().lines, SizeIs(1));
    // The first Space begins the line and the second ends it. Each arrow key moves by 19, so two
    // to the right and one down lead to (38, 19).
    EXPECT_EQ(page().lines[0].points, (QList<QPointF>{{0, 0}, {38, 19}}));

    workspace.select(Subject::Geometry);
    press({Qt::Key_Return, Qt::Key_Return, Qt::Key_Up, Qt::Key_Up, Qt::Key_Return, Qt::Key_Return});
    ASSERT_TRUE(page().geometry);
    EXPECT_THAT(page().geometry->steps, SizeIs(3)) << "a segment between two points";

    workspace.select(Subject::Chemistry);
    // The description spoken for the sheet belongs to the subject, so a change of subject has to
    // replace it.
    EXPECT_EQ(spoken(item("hand")).text(QAccessible::Description),
              u"Mit Pfeiltasten auswählen und mit Eingabe einsetzen."_s);
    press({Qt::Key_Return, Qt::Key_Right, Qt::Key_Return});
    ASSERT_TRUE(page().rings);
    // The first Return sets a ring. The arrow then chooses a place beside it, and the second
    // Return adds another ring there instead of replacing the first.
    EXPECT_THAT(page().rings->rings, SizeIs(2));
}

TEST_F(SketchViewTest, AConstruction_IsBuiltWithTheMouse_AndDroppedWithEscape)
{
    SketchWorkspace& workspace = open("empty");
    EXPECT_THAT(announced, IsEmpty()) << "the page is for drawing now";
    click("geometry");
    EXPECT_THAT(announced, Contains(u"Ersten Punkt wählen"_s));
    click("subjectAction");
    ASSERT_TRUE(page().geometry);
    // The button before this has already filled the sheet with steps, so the test remembers their
    // number and later compares only the growth.
    const auto steps = page().geometry->steps.size();
    const QPoint center = workspace.origin().toPoint();
    click("Schnittpunkt");
    click(center + QPoint(0, 60));
    click(center + QPoint(60, -85));
    // Two curves can meet in more than one point, so choosing both adds no step yet but offers the
    // candidates.
    EXPECT_TRUE(shownItem("candidate0"));
    press({Qt::Key_Escape});
    EXPECT_FALSE(shownItem("candidate0"));
    EXPECT_EQ(workspace.subject(), Subject::Geometry) << "the first Escape drops what was begun";
    click(center + QPoint(0, 60));
    // The same two curves are chosen again, which works only if Escape kept the tool and dropped
    // nothing but the choice.
    click(center + QPoint(60, -85));
    click("candidate0");
    EXPECT_EQ(page().geometry->steps.size(), steps + 1);

    // The focus is put on a tool on purpose: leaving the subject takes the tools away, and the
    // keyboard then needs a definite new place.
    item("Schnittpunkt").forceActiveFocus(Qt::TabFocusReason);
    press({Qt::Key_Escape});
    EXPECT_EQ(workspace.subject(), Subject::Drawing);
    EXPECT_TRUE(item("hand").hasActiveFocus()) << "not what comes after the tools, the name";
}

TEST_F(SketchViewTest, APointThatIsDragged_TakesItsNameAlong_AndLeavesThoseOfOthers)
{
    SketchWorkspace& workspace = open("empty");
    workspace.select(Subject::Geometry);
    // Two free points, which the page marks A and B in this order. B, at (100, 0), is the one that
    // gets dragged.
    const GeometrySheet sheet{{GeometrySheet::Free{{0, 0}}, GeometrySheet::Free{{100, 0}}}};
    ASSERT_TRUE(workspace.commit(SketchHistory::Construction{sheet}));
    click("Verschieben");
    // A QPointer turns null when its item is destroyed. Comparing it later with the item then
    // found shows that the mark is still the same object, not a new one at a reused address.
    const QPointer<QQuickItem> other = &item("mark A");
    const QPoint from = seen({100, 0}), to = from + QPoint(40, 60);
    QTest::mousePress(&view, Qt::LeftButton, {}, from);
    QTest::mouseMove(&view, to);
    // The checks that follow run while the button is still down, so they concern the picture
    // during the drag and not what is stored after the release.
    look();
    EXPECT_EQ(item("mark B").position().toPoint(), to);
    ASSERT_EQ(other, &item("mark A")) << "to make hundreds of them anew takes longer than a picture";
    EXPECT_EQ(other->position().toPoint(), seen({0, 0}));
    QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
}

TEST_F(SketchViewTest, AnEndlessLine_CrossesTheView_WhereverTheSheetIsMoved)
{
    SketchWorkspace& workspace = open("empty");
    workspace.select(Subject::Geometry);
    using Sheet = GeometrySheet;
    // Steps refer to earlier ones by index: the segment joins points 0 and 1, and the last step
    // runs through point 0 with segment 2 as its reference. Putting a step before these would
    // shift the numbers.
    const Sheet sheet{{Sheet::Free{{0, 0}}, Sheet::Free{{100, 0}}, Sheet::Segment{0, 1}, Sheet::Through{2, 0}}};
    ASSERT_TRUE(workspace.commit(SketchHistory::Construction{sheet}));
    workspace.setMoving(true);
    // Twenty drags of 800 pixels ask for 16000 in all, many times the width of the view. A line of
    // some generous but fixed length around the origin would no longer cross it.
    for (int i = 0; i < 20; ++i)
        drag({900, 600}, {100, 600});

    const auto lines = item("construction").property("lines").value<QList<InkLine>>();
    const QRectF endless = lines.last().path.boundingRect();
    // The path is counted from the origin of the sheet, so adding the origin gives the place in
    // the view. The line has to begin left of 0 and end right of the width.
    EXPECT_LT(workspace.origin().x() + endless.left(), 0);
    EXPECT_GT(workspace.origin().x() + endless.right(), view.width());
}

TEST_F(SketchViewTest, AStudent_BuildsTheRingsAnew_AndHasThemChecked)
{
    SketchWorkspace& workspace = open("empty");
    click("chemistry");
    click("subjectAction");
    click("subjectAction");
    // Waits for the focus too, since the Return that follows goes to whatever has the keyboard.
    EXPECT_TRUE(comes([&] { return shownItem("instruction") && item("instruction").hasActiveFocus(); }));
    press({Qt::Key_Return});
    ASSERT_TRUE(comes([&] { return workspace.trying() && !item("instruction").isVisible(); }));

    click("hand");
    // Checked once before the answer is complete, so that the praise further down can't be a text
    // that is shown regardless.
    click("check");
    EXPECT_EQ(item("ringStatus").property("text").toString(),
              u"Überprüfe die Ringe, ihre Verbindungen und die Bindungsarten."_s);
    QQuickItem& six = item("ring6");
    // Drops the six-ring 180 pixels to the right of the middle of the view.
    drag(centerOf(six), QPoint(500 + 180, 350));
    click("check");
    EXPECT_EQ(item("ringStatus").property("text").toString(), u"Die Ringstruktur stimmt."_s);
    // The verdict has to be announced as well as shown, or somebody using a screen reader wouldn't
    // learn of it.
    EXPECT_EQ(announced.last(), u"Die Ringstruktur stimmt."_s);
    click("back");
    EXPECT_FALSE(workspace.trying());
}

TEST_F(SketchViewTest, AStudentsMolecule_StaysInSight_WhileTheSheetIsMoved)
{
    SketchWorkspace& workspace = open("molecule");
    workspace.setInstruction(u"Baue es nach."_s);
    workspace.startTrial();
    // Takes the model itself as the student's answer, so that there are pieces to see during the
    // trial.
    workspace.setMolecule(workspace.model());
    rest();
    ASSERT_TRUE(item("piece 0").isVisible());
    EXPECT_TRUE(workspace.trying());
    workspace.setMoving(true);
    // Checked without waiting, right after the switch, so even a short disappearance of the pieces
    // would show.
    EXPECT_TRUE(item("piece 0").isVisible());
}

TEST_F(SketchViewTest, ARing_IsPutDownWhereItWasDragged_HoweverFewMovementsArrive)
{
    const SketchWorkspace& workspace = open("empty");
    click("chemistry");
    // Sends a single movement from the palette to the goal. A ring that is placed by the steps in
    // between, or that lags one movement behind, would land elsewhere.
    const auto carry = [&](const char* ring, QPoint to) {
        QTest::mousePress(&view, Qt::LeftButton, {}, centerOf(item(ring)));
        QTest::mouseMove(&view, to);
        QTest::mouseRelease(&view, Qt::LeftButton, {}, to);
    };
    carry("ring6", {600, 350});
    ASSERT_TRUE(page().rings);
    // Corners 0 and 3 of a six-ring lie opposite each other, so the middle between them is the
    // center of the ring.
    const QPointF center = (page().rings->rings[0][0] + page().rings->rings[0][3]) / 2;
    EXPECT_EQ((workspace.origin() + workspace.zoom() * center).toPoint(), QPoint(600, 350));
    carry("ring5", {600 + 130, 350});
    // Rings are listed in the order in which they were put down, the six first. The five dropped
    // 130 pixels further right has to be added without changing it.
    EXPECT_THAT(page().rings->rings, ElementsAre(SizeIs(6), SizeIs(5)));
}

TEST_F(SketchViewTest, ASubstance_IsFoundByItsFormula_AndComesAsAMolecule)
{
    SketchWorkspace& workspace = open("rings");
    click("search");
    // The letters go to the window and not to a certain field, so they arrive only if the click on
    // "search" gave the field the keyboard.
    for (const char letter : std::string("H2O"))
        QTest::keyClick(&view, letter);
    press({Qt::Key_Return});
    EXPECT_TRUE(workspace.molecular());
    EXPECT_EQ(workspace.task(), u"Baue Wasser."_s);
    EXPECT_TRUE(comes([&] { return shownItem("piece 0"); }));
    click("space");
    EXPECT_TRUE(comes([&] { return shownItem("scene"); }));
    press({Qt::Key_Escape});
    EXPECT_FALSE(workspace.space());
    // Escape leaves only the view in space, and the focus returns to the button that opened it, so
    // the keyboard can go on from there.
    EXPECT_TRUE(item("space").hasActiveFocus());

    click("other");
    EXPECT_FALSE(workspace.molecular());
    // Taking the molecule and dropping it again are undone one by one. After both, the rings of
    // the sample are back unchanged.
    click("undo");
    click("undo");
    EXPECT_EQ(page().rings, SampleSketch::page(u"rings"_s).rings);
}

TEST_F(SketchViewTest, ASubstance_LookedForAndFoldedAway_IsNotTakenByReturn)
{
    const SketchWorkspace& workspace = open("rings");
    click("search");
    for (const char letter : std::string("H2O"))
        QTest::keyClick(&view, letter);
    click("fold");
    // The same letters and the same Return as in the search that succeeds. Only the folding
    // between them differs, so it alone has to keep the molecule from being taken.
    press({Qt::Key_Return});
    EXPECT_FALSE(workspace.molecular());
}

TEST_F(SketchViewTest, WhatWasSaidOfAMolecule_IsNotSaidOfTheNextOne)
{
    SketchWorkspace& workspace = open("molecule");
    const auto said = [this] {
        return item("controls").property("molecule").value<QObject*>()->property("guidance").toString();
    };
    rest();
    const QString hint = said();
    click("inspect");
    const QString verdict = said();
    // The later comparisons mean something only if the verdict differs from the hint, so the test
    // stops here if it doesn't.
    ASSERT_NE(verdict, hint);
    workspace.loadSubstance(u"h2o"_s);
    EXPECT_EQ(said(), hint);
    click("inspect");
    EXPECT_NE(said(), verdict);
    click("undo");
    // Undo changes the molecule too, so a verdict on the one that is gone may not stay either.
    EXPECT_EQ(said(), hint);
}

TEST_F(SketchViewTest, AFormula_IsMarkedReadAndInserted)
{
    SketchWorkspace& workspace = open("empty");
    drag({500, 300}, {500, 400}); // a one
    click("formulaTool");
    // Draws a frame 20 pixels wider than the stroke on every side: from 480 to 520 across and from
    // 280 to 420 down.
    drag({480, 280}, {520, 420});
    press({Qt::Key_Return});
    // Reading takes its time, so the phase is awaited. The same key that started the reading
    // inserts the result once this phase is reached.
    ASSERT_TRUE(comes([&] { return workspace.formula()->phase() == FormulaSession::Phase::Review; }))
        << workspace.formula()->message().toStdString();
    EXPECT_EQ(workspace.formula()->text(), u"1"_s);
    press({Qt::Key_Return});
    // The formula comes after the handwriting, which stays on the page.
    ASSERT_THAT(page().lines, SizeIs(2));
    EXPECT_EQ(page().lines[1].formula, u"1"_s);
}

TEST_F(SketchViewTest, OnACrowdedPage_InkFollowsThePen)
{
    const SketchWorkspace& workspace = open("crowded");
    look();
    // The time of this thread alone: others draw, with or without a graphics card.
    const auto work = [] {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
    };
    std::vector<double> times;
    QTest::mousePress(&view, Qt::LeftButton, {}, {300, 300});
    for (int i = 0; i < 60; ++i) {
        const double start = work();
        // Moves 4 pixels to the right each time and up and down irregularly, so the stroke keeps
        // growing and can't be simplified to a straight line.
        QTest::mouseMove(&view, QPoint(300 + 4 * i, 300 + i * i % 97));
        look();
        times.push_back(work() - start);
    }
    QTest::mouseRelease(&view, Qt::LeftButton, {}, {700, 300});
    // One point for the press, 60 for the movements and one for the release. Ink that is fast
    // because it drops points would fail here.
    EXPECT_EQ(workspace.document().page().lines.last().points.size(), 62);
    std::sort(times.begin(), times.end());
    // Takes the middle of the sorted times, so a few slow pictures, such as the first ones, don't
    // decide the result.
    EXPECT_LT(times[times.size() / 2], 8) << "milliseconds, half a frame";
}

TEST_F(SketchViewTest, AFinger_Draws_AndTwoMoveAndZoomThePage)
{
    SketchWorkspace& workspace = open("empty");
    Finger finger(view);
    finger.drag({300, 300}, {420, 300});
    ASSERT_THAT(page().lines, SizeIs(1));
    EXPECT_EQ(seen(page().lines.last().points.last()), QPoint(420, 300));

    const QPointF origin = workspace.origin();
    // The fingers go from 100 to 200 pixels apart, which doubles the zoom, and the middle between
    // them stays at 450.
    finger.pinch({{400, 400}, {500, 400}}, {{350, 400}, {550, 400}});
    EXPECT_NEAR(workspace.zoom(), 2, 0.3);
    // What lay under the middle of the fingers stays there. With the origin at 500 and a zoom of
    // 2, the new origin is 450 - 2 * (450 - 500) = 550.
    EXPECT_NEAR(workspace.origin().x(), 450 - workspace.zoom() * (450 - origin.x()), 5) << "about what is between them";
    EXPECT_THAT(page().lines, SizeIs(1)) << "what the first finger began is taken back";
    EXPECT_THAT(workspace.draft().strokes, IsEmpty());

    finger.drag({300, 300}, {420, 300});
    EXPECT_THAT(page().lines, SizeIs(2));

    const double zoom = workspace.zoom();
    // Here the second contact counts as the hand resting on the sheet: the first finger's way
    // becomes the third line, and the zoom stays exactly as it was.
    finger.pinch({{300, 300}, {600, 500}}, {{420, 300}, {620, 520}}, {80, 0});
    EXPECT_THAT(page().lines, SizeIs(3)) << "the ball of the hand has touched the sheet";
    EXPECT_EQ(workspace.zoom(), zoom);
}

TEST_F(SketchViewTest, TwoFingers_OnPointsAndMolecules_ZoomAndLeaveThemAlone)
{
    SketchWorkspace& workspace = open("empty");
    const auto pinch = [&](QPoint first) {
        const double zoom = workspace.zoom();
        const SketchPage before = page();
        // Each finger goes 25 pixels outward, so their distance grows from 100 to 150 and the zoom
        // by half.
        const QPoint second = first + QPoint(100, 0), way(25, 0);
        Finger(view).pinch({first, second}, {first - way, second + way});
        EXPECT_NEAR(workspace.zoom(), 1.5 * zoom, 0.1);
        EXPECT_EQ(page(), before);
    };
    workspace.select(Subject::Geometry);
    ASSERT_TRUE(workspace.commit(SketchHistory::Construction{GeometrySheet{{GeometrySheet::Free{{0, 0}}}}}));
    click("Verschieben");
    // The first finger lands exactly on the point while the tool that moves points is chosen, so
    // the point would follow it if the second finger didn't take that back.
    pinch(seen({0, 0}));
    workspace.select(Subject::Chemistry);
    workspace.loadSubstance(u"h2o"_s);
    ASSERT_TRUE(workspace.molecular());
    rest();
    pinch({550, 600});
}

TEST_F(SketchViewTest, TheOtherEndOfAPen_LeavesNoLine)
{
    open("empty");
    const auto draw = [&](QPointingDevice::PointerType end) {
        // The kind of pen end travels with the device, so the events are built by hand and sent to
        // the window. The device lives until the last of them is delivered.
        const QPointingDevice pen(QStringLiteral("pen"), int(end), QInputDevice::DeviceType::Stylus, end,
                                  QInputDevice::Capability::Position, 1, 1);
        const auto send = [&](QEvent::Type type, QPointF place, Qt::MouseButton button, Qt::MouseButtons down) {
            QMouseEvent event(type, place, view.mapToGlobal(place), button, down, {}, &pen);
            QCoreApplication::sendEvent(&view, &event);
        };
        // The last argument is the state of the buttons after the event: held during press and
        // move, none after the release.
        send(QEvent::MouseButtonPress, {500, 350}, Qt::LeftButton, Qt::LeftButton);
        send(QEvent::MouseMove, {550, 350}, Qt::NoButton, Qt::LeftButton);
        send(QEvent::MouseButtonRelease, {600, 350}, Qt::LeftButton, Qt::NoButton);
    };
    draw(QPointingDevice::PointerType::Eraser);
    EXPECT_THAT(page().lines, IsEmpty());
    // The same movement with the tip does leave a line, which shows that the empty page above
    // isn't due to events that never arrived.
    draw(QPointingDevice::PointerType::Pen);
    EXPECT_THAT(page().lines, SizeIs(1));
}
