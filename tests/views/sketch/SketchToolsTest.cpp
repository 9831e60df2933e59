/*
 * Carries out the same tasks on the sketch page twice, once with the mouse alone and once with the
 * keys alone, and expects the same result on the page. The fixture's parameter decides which. The
 * test bodies speak of buttons and squares through use, tap and draw, which turn into clicks and
 * drags or into Tab, arrows and Space. Two tests at the end stand outside this scheme: one walks
 * the whole history back and forth, the other measures how soon a formula appears after a pause in
 * writing.
 */
#include "support/Quickest.h"
#include "support/SketchViewTest.h"

using namespace testing;
using namespace Qt::StringLiterals;
using Subject = SketchWorkspace::Subject;
using Tool = SketchPage::Tool;
using Construction = GeometrySheet;

namespace {

// One press of an arrow key moves the pointer by this much, so a place given in whole squares can
// be reached by both hands.
constexpr int cell = 19;

/// Uses a page either with the mouse alone or with the keys alone.
class SketchTools : public SketchViewTest, public WithParamInterface<bool>
{
protected:
    const bool keys = GetParam();

    SketchWorkspace& open(const QByteArray& content)
    {
        SketchWorkspace& workspace = SketchViewTest::open(content);
        rest();
        return workspace;
    }
    // Gives up after 60 presses, as Tab would go round for ever. FAIL() leaves only this function,
    // so the caller still presses its key, though the test already counts as failed.
    void tabTo(const char* name)
    {
        for (int i = 0; i < 60; ++i) {
            if (view.activeFocusItem() && view.activeFocusItem()->objectName() == QString::fromUtf8(name))
                return;
            ViewTest::press(Qt::Key_Tab);
        }
        FAIL() << "the Tab key doesn't lead to " << name;
    }
    /// Presses a button.
    void use(const char* button)
    {
        if (!keys)
            return SketchViewTest::click(button);
        tabTo(button);
        ViewTest::press(Qt::Key_Space);
    }

    // On the sheet, in its squares from the middle.
    void moveTo(QPoint square)
    {
        // The square (3, -2), for example, lies at (500 + 57, 350 - 38) = (557, 312) in the view.
        const QPoint place = middle() + cell * square;
        if (!keys)
            return QTest::mouseMove(&view, place);
        const QQuickItem& hand = item("hand");
        if (!hand.hasActiveFocus())
            tabTo("hand");
        if (!hand.property("pointing").toBool())
            ViewTest::press(Qt::Key_Up); // the pointer comes to the middle
        // Counts from where the pointer is now, so a second move needs no way back to the middle.
        // From square (1, 1) to (4, 3) it is three presses to the right and two down.
        const QPointF way = (place - hand.property("pointer").toPointF()) / cell;
        for (int i = 0; i < std::abs(qRound(way.x())); ++i)
            ViewTest::press(way.x() < 0 ? Qt::Key_Left : Qt::Key_Right);
        for (int i = 0; i < std::abs(qRound(way.y())); ++i)
            ViewTest::press(way.y() < 0 ? Qt::Key_Up : Qt::Key_Down);
    }
    void tap(QPoint square)
    {
        moveTo(square);
        if (keys)
            ViewTest::press(Qt::Key_Space);
        else
            SketchViewTest::click(middle() + cell * square);
    }
    void draw(QPoint from, QPoint to)
    {
        // With keys, the first Space begins at the start and the second ends at the goal, just as
        // press and release do for the mouse.
        if (!keys)
            return drag(middle() + cell * from, middle() + cell * to);
        moveTo(from);
        ViewTest::press(Qt::Key_Space);
        moveTo(to);
        ViewTest::press(Qt::Key_Space);
    }
    // A fixed place in the view. It matches the origin only while the sheet stays where open()
    // puts it, so a test that moves the sheet does so last.
    QPoint middle() const { return {500, 350}; }

    /// Writes a digit that is but a stroke down.
    void writeOne()
    {
        use("Stift");
        draw({0, 0}, {0, 5});
    }
};

} // namespace

TEST_P(SketchTools, ShapesAndInks_AreDrawn_AndTheSheetIsMoved)
{
    SketchWorkspace& workspace = open("empty");
    const struct {
        const char* button;
        Tool tool;
    } shapes[] = {
        {"Linie", Tool::line}, {"Ellipse", Tool::circle}, {"Rechteck", Tool::rectangle}, {"Stift", Tool::pen}};
    for (const auto& [button, tool] : shapes) {
        use(button);
        draw({1, 1}, {4, 3});
        const SketchPage::Stroke& stroke = page().lines.last();
        EXPECT_EQ(stroke.tool, tool) << button;
        // Square (1, 1) becomes (19, 19) on the sheet, and (4, 3) becomes (76, 57).
        EXPECT_EQ(stroke.points.first(), QPointF(cell, cell)) << button;
        EXPECT_EQ(stroke.points.last(), QPointF(4 * cell, 3 * cell)) << button;
    }
    EXPECT_THAT(page().lines, SizeIs(4));

    use("ink");
    use("thick");
    use("Linie");
    draw({0, 0}, {2, 0});
    EXPECT_EQ(page().lines.last().ink, 1);
    EXPECT_EQ(page().lines.last().width, 5);
    use("undo");
    EXPECT_THAT(page().lines, SizeIs(4));
    use("redo");
    EXPECT_THAT(page().lines, SizeIs(5));

    const QPointF before = workspace.origin();
    use("Verschieben");
    draw({0, 0}, {3, -2});
    // Three squares to the right and two up shift the origin by (57, -38). The number of lines
    // stays at 5, so the moving tool has drawn nothing.
    EXPECT_EQ(workspace.origin() - before, QPointF(3 * cell, -2 * cell));
    EXPECT_THAT(page().lines, SizeIs(5));
}

TEST_P(SketchTools, RulerAndCompass_MakeEachKindOfStep)
{
    SketchWorkspace& workspace = open("empty");
    use("geometry");
    // Asks page() anew at each call, because undo and every new step change the sheet.
    const auto& steps = [this]() -> const QList<Construction::Step>& { return page().geometry->steps; };
    // The argument only names the kind of step. std::get throws if the last step is of another
    // kind, so each use checks the kind along with the field.
    const auto last = [&]<class Step>(Step) { return std::get<Step>(steps().last()); };

    use("Punkt");
    tap({0, 0});
    EXPECT_EQ(last(Construction::Free()).place, QPointF(0, 0));
    use("Strecke");
    tap({0, 0});
    tap({6, 0});
    // The tap at (0, 0) takes up the existing point 0, and the one at (6, 0) makes point 1. The
    // segment itself becomes step 2.
    EXPECT_EQ(last(Construction::Segment()).to, 1);
    use("Mittelpunkt");
    tap({0, 0});
    tap({6, 0});
    EXPECT_EQ(last(Construction::Midpoint()).to, 1);
    use("Zirkel");
    tap({0, 0});
    tap({6, 0});
    EXPECT_EQ(last(Construction::Compass()).point, 1);
    use("Parallele");
    tap({2, 0});
    // No point is here yet, so this tap makes one, step 5, before the parallel becomes step 6. The
    // drag further down relies on that index.
    tap({0, 4});
    EXPECT_FALSE(last(Construction::Through()).perpendicular);
    use("Senkrechte");
    tap({2, 0});
    tap({3, 0}); // where the midpoint is
    EXPECT_TRUE(last(Construction::Through()).perpendicular);
    // The midpoint made earlier is step 3. The tap has to find it instead of setting a new point
    // on the same spot.
    EXPECT_EQ(last(Construction::Through()).point, 3);

    use("Schnittpunkt");
    // The perpendicular stands at x = 3 and the circle around (0, 0) has a radius of 6, so they
    // meet twice, near y = 5.2 and y = -5.2. That is why there is a second candidate to choose.
    tap({3, 8}); // the perpendicular, outside of the circle
    tap({0, -6});
    use("candidate1");
    EXPECT_EQ(last(Construction::Intersection()).branch, 1);
    use("Winkel");
    tap({6, 0});
    tap({0, 0});
    tap({0, 4});
    EXPECT_EQ(last(Construction::Angle()).vertex, 0);
    const auto before = steps().size();
    use("Sechseck");
    tap({-12, 0});
    tap({-8, 0});
    // Both corners are tapped away from everything else, so they add two points besides the steps
    // of the hexagon.
    EXPECT_EQ(steps().size(), before + 2 + Construction::hexagonSteps);

    const Construction kept = *page().geometry;
    use("Verschieben");
    draw({0, 4}, {0, 6});
    EXPECT_EQ(std::get<Construction::Free>(steps()[5]).place, QPointF(0, 6 * cell));
    ViewTest::press(Qt::Key_Z, Qt::ControlModifier);
    // What depends on the dragged point moves with it, so a single undo has to bring back the
    // whole sheet and not just that point.
    EXPECT_EQ(page().geometry, kept);
    EXPECT_EQ(workspace.subject(), Subject::Geometry);
}

TEST_P(SketchTools, Rings_AreJoined_GetBonds_AndAreTakenAway)
{
    open("empty");
    use("chemistry");
    // A page without a ring sheet counts as 0, so the test can ask before the first ring is set
    // and after the last is taken.
    const auto rings = [this] { return page().rings ? page().rings->rings.size() : 0; };
    /// At the right edge of the ring in the middle.
    const auto atEdge = [this] {
        if (keys)
            return press({Qt::Key_Right, Qt::Key_Return});
        SketchViewTest::click(seen(page().rings->edges()[1].midpoint()));
    };
    use("ring6");
    tap({0, 0});
    ASSERT_EQ(rings(), 1);
    for (const char* ring : {"ring3", "ring4", "ring5"}) {
        use(ring);
        atEdge();
        EXPECT_EQ(rings(), 2) << ring;
        // The fifth letter of the name is the number of corners: '3' - '0' is 3 for "ring3". The
        // bonds below are read the same way.
        EXPECT_EQ(page().rings->rings.last().size(), ring[4] - '0');
        // Takes the joined ring away, so the next one finds the same free edge.
        use("undo");
        EXPECT_EQ(rings(), 1);
    }
    for (const char* bond : {"bond2", "bond3", "bond1"}) {
        use(bond);
        atEdge();
        EXPECT_EQ(page().rings->edges()[1].order, bond[4] - '0') << bond;
    }
    use("eraser");
    if (keys) {
        press({Qt::Key_Return});
    } else {
        const RingSheet::Ring& ring = page().rings->rings[0];
        SketchViewTest::click(seen((ring[0] + ring[3]) / 2));
    }
    EXPECT_EQ(rings(), 0);
}

TEST_P(SketchTools, Handwriting_IsMarked_Read_AndStandsOnThePage)
{
    SketchWorkspace& workspace = open("empty");
    const auto read = [&] {
        return comes([&] { return workspace.formula()->phase() == FormulaSession::Phase::Review; });
    };
    writeOne();
    use("formulaTool");
    // A frame one square wider than the stroke, which runs from (0, 0) to (0, 5).
    draw({-1, -1}, {1, 6});
    use("recognize");
    ASSERT_TRUE(read()) << workspace.formula()->message().toStdString();
    use("insert");
    EXPECT_EQ(page().lines.last().formula, u"1"_s);

    use("undo");
    use("formulaTool");
    // Takes the whole page in place of a frame, so nothing is drawn in this second round.
    use("all");
    use("recognize");
    ASSERT_TRUE(read());
    use("closeFormula");
    EXPECT_TRUE(workspace.formula()->resting());
    // Closing after the reading inserts nothing: only the stroke written by hand is left.
    EXPECT_THAT(page().lines, SizeIs(1));
}

TEST_P(SketchTools, AFunction_IsTyped_AndBecomesAGraph)
{
    SketchWorkspace& workspace = open("empty");
    use("formulaTool");
    use("type");
    EXPECT_TRUE(item("formula").hasActiveFocus());
    for (const char letter : std::string("x^2"))
        QTest::keyClick(&view, letter);
    // Opens the help between typing and drawing, which may not cost the formula that was typed.
    use("help");
    use("graph");
    ASSERT_TRUE(comes([&] { return !page().lines.isEmpty(); })) << workspace.formula()->message().toStdString();
    EXPECT_EQ(page().lines[0].formula, u"x^2"_s);
    EXPECT_GT(page().lines[0].graph->size(), 50);
    EXPECT_TRUE(workspace.formula()->resting());
}

INSTANTIATE_TEST_SUITE_P(ByMouse, SketchTools, Values(false));
INSTANTIATE_TEST_SUITE_P(ByKeys, SketchTools, Values(true));

TEST_F(SketchViewTest, After128StepsBackAndForth_ThePageIsWhatItWas)
{
    SketchWorkspace& workspace = open("empty");
    QList<SketchPage> pages{page()};
    const auto keep = [&] {
        // Each action has to change the page. One without effect would add an equal page to the
        // list, and the list would no longer match the steps of the history.
        ASSERT_NE(page(), pages.last()) << pages.size();
        pages.append(page());
    };
    const char* const tools[] = {"Stift", "Linie", "Ellipse", "Rechteck"};
    for (int i = 0; i < 60; ++i) {
        if (i % 15 == 0)
            click(tools[i / 15]);
        // Start and end shift with i, so no two strokes are alike.
        drag({300 + 7 * i, 200 + 3 * i}, {500 + i * i % 91, 500 - i});
        keep();
    }
    click("geometry");
    click("Punkt");
    for (int i = 0; i < 40; ++i) {
        click(QPoint(300 + 30 * (i % 10), 200 + 60 * (i / 10)));
        keep();
    }
    click("chemistry");
    click("ring6");
    click(QPoint(620, 350));
    keep();
    for (int i = 0; i < 40; ++i) {
        click(i % 2 ? "bond1" : "bond2");
        // Every edge gets a double bond and then a single one before the next edge has its turn: i
        // = 0 and 1 go to edge 0, i = 2 and 3 to edge 1. So every click changes something.
        click(seen(page().rings->edges()[i / 2 % 6].midpoint()));
        keep();
    }
    // There are 1 + 60 + 40 + 1 + 40 = 142 pages, more than the history reaches back.
    ASSERT_GT(pages.size(), 128);

    const auto now = pages.size() - 1;
    for (int i = 1; i <= 128; ++i) {
        ViewTest::press(Qt::Key_Z, Qt::ControlModifier);
        ASSERT_EQ(page(), pages[now - i]) << i << " steps back";
    }
    // After exactly 128 steps the history ends, though 13 older pages are known to the test.
    EXPECT_FALSE(workspace.canUndo());
    // Runs the same list forward: the first redo leads to the page 127 steps before the end, the
    // last to the end itself.
    for (int i = 127; i >= 0; --i) {
        ViewTest::press(Qt::Key_Z, Qt::ControlModifier | Qt::ShiftModifier);
        ASSERT_EQ(page(), pages[now - i]) << i << " steps from the end";
    }
    EXPECT_FALSE(workspace.canRedo());
}

TEST_F(SketchViewTest, APauseInWriting_BringsTheFormulaAtOnce)
{
    constexpr int pause = 850, atOnce = 100;
    SketchWorkspace& workspace = open("empty");
    // Each attempt writes 20 pixels further right, so its stroke doesn't cover that of the attempt
    // before, and ends by inserting the formula, so the next can begin afresh.
    const auto write = [&](int attempt) {
        click("formulaTool");
        click("afterPause");
        QElapsedTimer time;
        time.start();
        drag({400 + 20 * attempt, 300}, {400 + 20 * attempt, 400});
        EXPECT_TRUE(comes([&] { return workspace.formula()->phase() == FormulaSession::Phase::Review; }));
        look();
        // The clock starts before the stroke, so the time of drawing counts as well. What exceeds
        // the 850 milliseconds of the pause is the time for reading and showing.
        const qint64 wait = time.elapsed() - pause;
        EXPECT_GE(wait, 0) << "nobody who writes on is interrupted";
        EXPECT_EQ(item("formula").property("text").toString(), u"1"_s);
        press({Qt::Key_Return});
        EXPECT_EQ(page().lines.last().formula, u"1"_s);
        return wait;
    };
    EXPECT_LT(quickest(atOnce, write), atOnce) << "milliseconds from the pause to the text on the screen";
}
