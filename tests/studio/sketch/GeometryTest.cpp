/*
 * Checks geometric constructions from the stored document up to the drawn figure. A sheet is a
 * list of steps that refer to earlier ones by their index, and resolving it gives one shape for
 * each step. The tool tests work through clicks and drags: what a release makes becomes the new
 * page, and the work has to be told of that page before the next click. Later tests cover names,
 * angles as text and damaged documents.
 */
#include "platform/Plane.h"
#include "sketch/geometry/GeometryFigure.h"
#include "support/DamagedDocuments.h"

#include <numbers>

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;

namespace {

using Sheet = GeometrySheet;
using Free = Sheet::Free;

// Reading doesn't judge whether the steps make sense, so tests can build an invalid sheet with
// this and ask valid() afterwards. Text that can't be read at all throws in value().
Sheet sheetOf(std::string_view steps)
{
    return records::read<Sheet>("{\"steps\":[" + std::string(steps) + "]}").value();
}

// Results pass through roots and sines, so a millionth of difference is allowed.
MATCHER_P2(IsAt, x, y, "") { return plane::distance(arg, {double(x), double(y)}) < 1e-6; }

/// A hand that works on a page: what is made is kept.
struct Hand {
    Sheet page;
    GeometryWork work;
    double zoom = 1;
    int edits = 0;

    void click(double x, double y) { keep(work.release({x, y}, zoom)); }
    void drag(QPointF from, QPointF to)
    {
        work.drag(from, to, zoom);
        keep(work.release(to, zoom));
    }
    // A release that completes nothing leaves the page and the count alone. follow() is needed
    // after a change, as the indices of the next step refer to the new page.
    void keep(const GeometryWork::Made& made)
    {
        if (!made)
            return;
        page = *made;
        work.follow(page);
        ++edits;
    }
};

} // namespace

TEST(GeometrySheet, EveryStep_IsStoredInItsForm_AndComesToLieWhereItShould)
{
    // Has one step of each stored kind, in an order where each index points backwards. The exact
    // text matters: it must come out again byte by byte.
    const std::string document =
        R"({"steps":[{"free":{"_0":[0,0]}},{"free":{"_0":[100,0]}},{"rotated":{"_0":0,"_1":1,"_2":3}},)"
        R"({"segment":{"_0":0,"_1":1}},{"midpoint":{"_0":0,"_1":1}},{"compass":{"_0":0,"_1":1}},)"
        R"({"through":{"_0":3,"_1":4,"perpendicular":true}},{"intersection":{"_0":5,"_1":6,"branch":1}},)"
        R"({"angle":{"_0":1,"_1":0,"_2":7}}]})";
    const auto sheet = records::read<Sheet>(document);
    ASSERT_TRUE(sheet) << sheet.error().reason;
    EXPECT_EQ(records::write(*sheet, {}, records::Order::declared).value(), document);

    const auto shapes = sheet->resolved().value();
    // Point 1 is turned around point 0 by three times 60 degrees, that is to the opposite side.
    EXPECT_THAT(*shapes[2].point(), IsAt(-100, 0));
    EXPECT_THAT(*shapes[4].point(), IsAt(50, 0));
    EXPECT_DOUBLE_EQ(shapes[5].as<GeometryShape::Circle>()->radius, 100);
    // The perpendicular at x = 50 meets the circle of radius 100 at a height of √(100² - 50²),
    // about 86.6, which is 100 times the sine of 60 degrees. The angle below is therefore 60
    // degrees as well.
    EXPECT_THAT(*shapes[7].point(), IsAt(50, 100 * std::sin(std::numbers::pi / 3)));
    EXPECT_NEAR(shapes[8].as<GeometryShape::Angle>()->sweep, std::numbers::pi / 3, 1e-9);
}

TEST(GeometrySheet, AStepThatMakesNoSense_MakesTheSheetInvalid)
{
    // Points 0 and 1 share one place and point 2 lies 100 away, so a case can choose between
    // different steps at the same place and at different ones. The step under test gets index 3.
    const std::string twoPoints = R"({"free":{"_0":[0,0]}},{"free":{"_0":[0,0]}},{"free":{"_0":[100,0]}},)";
    // A coordinate may be a million but no more. A step can't refer to itself, as the segment to 3
    // would. A midpoint needs two different steps, though they may lie on one spot; segments,
    // circles and the arms of an angle need a real length. Turns by 0 or 6 lead back to the start
    // and are refused.
    const std::pair<const char*, bool> cases[] = {
        {R"({"free":{"_0":[0,1000000]}})", true},
        {R"({"free":{"_0":[0,1000000.5]}})", false},
        {R"({"segment":{"_0":0,"_1":1}})", false},
        {R"({"segment":{"_0":0,"_1":3}})", false},
        {R"({"segment":{"_0":-1,"_1":2}})", false},
        {R"({"midpoint":{"_0":0,"_1":1}})", true},
        {R"({"midpoint":{"_0":0,"_1":0}})", false},
        {R"({"rotated":{"_0":0,"_1":2,"_2":6}})", false},
        {R"({"rotated":{"_0":0,"_1":2,"_2":0}})", false},
        {R"({"compass":{"_0":0,"_1":1}})", false},
        {R"({"through":{"_0":0,"_1":2,"perpendicular":false}})", false},
        {R"({"intersection":{"_0":0,"_1":2,"branch":0}})", false},
        {R"({"angle":{"_0":2,"_1":0,"_2":2}})", true},
        {R"({"angle":{"_0":1,"_1":0,"_2":2}})", false},
    };
    for (const auto& [step, valid] : cases)
        EXPECT_EQ(sheetOf(twoPoints + step).valid(), valid) << step;

    // 512 steps are the most. They all lie on one spot, which free points may do.
    Sheet full{QList<Sheet::Step>(512, Free{})};
    EXPECT_TRUE(full.valid());
    full.steps.append(Free{});
    EXPECT_FALSE(full.valid());
    EXPECT_FALSE(records::read<Sheet>(R"({"steps":[{"note":3}]})"));
}

TEST(GeometryShape, Meetings_KeepTheirBranch_WhenTheOtherFallsAway)
{
    using Line = GeometryShape::Line;
    using Circle = GeometryShape::Circle;
    using Touching = GeometryShape::Touching;
    const GeometryShape circle(Circle{{0, 0}, 10});

    // The full line would also meet the circle at (-10, 0), but the segment starts in the centre
    // and reaches only (10, 0). That meeting stays branch 1: with a new number, a stored
    // intersection would jump to another place.
    const auto ends = circle.meetings(Line{{0, 0}, {20, 0}}, Touching::twice);
    ASSERT_THAT(ends, SizeIs(1));
    EXPECT_EQ(ends[0].branch, 1);
    EXPECT_THAT(ends[0].place, IsAt(10, 0));

    const GeometryShape touching(Circle{{20, 0}, 10});
    // Both branches fall on (10, 0). Asked for twice, they are listed separately; asked for once,
    // they become one.
    EXPECT_THAT(circle.meetings(touching, Touching::twice), SizeIs(2));
    EXPECT_THAT(circle.meetings(touching, Touching::once), SizeIs(1));
    EXPECT_THAT(circle.meetings(Line{{-5, 10}, {5, 10}}, Touching::once), SizeIs(1));

    const GeometryShape crossing(Circle{{10, 0}, 10});
    // The circles meet at x = 5, above and below the axis. Which meeting comes first depends on
    // the direction from one centre to the other, so a step must keep the order of its two shapes.
    EXPECT_LT(circle.meetings(crossing, Touching::once)[0].place.y(), 0);
    EXPECT_GT(crossing.meetings(circle, Touching::once)[0].place.y(), 0) << "it depends on which one is asked";
    EXPECT_THAT(GeometryShape(Line{{0, 0}, {1, 0}}).meetings(Line{{0, 5}, {1, 5}, true}, Touching::once), IsEmpty());
}

TEST(GeometryWork, EachTool_MakesItsStep_WithNewPointsAndOld)
{
    struct Case {
        GeometryTool tool;
        QList<QPointF> clicks;
        const char* made; ///< after the points (0, 0) and (100, 0) with the segment between them
    };
    // The new step 3 appears where a click hits nothing, at (0, 50). A click at (3, 3) is near
    // enough to take point 0, and one at (50, 5) takes segment 2 rather than making a point.
    const Case cases[] = {
        {GeometryTool::point, {{0, 50}}, R"({"free":{"_0":[0,50]}})"},
        {GeometryTool::segment, {{3, 3}, {0, 50}}, R"({"free":{"_0":[0,50]}},{"segment":{"_0":0,"_1":3}})"},
        {GeometryTool::compass, {{0, 0}, {100, 0}}, R"({"compass":{"_0":0,"_1":1}})"},
        {GeometryTool::midpoint, {{0, 0}, {100, 0}}, R"({"midpoint":{"_0":0,"_1":1}})"},
        {GeometryTool::parallel,
         {{50, 5}, {0, 50}},
         R"({"free":{"_0":[0,50]}},{"through":{"_0":2,"_1":3,"perpendicular":false}})"},
        {GeometryTool::normal, {{50, 5}, {100, 0}}, R"({"through":{"_0":2,"_1":1,"perpendicular":true}})"},
        {GeometryTool::angle,
         {{100, 0}, {0, 0}, {0, 50}},
         R"({"free":{"_0":[0,50]}},{"angle":{"_0":1,"_1":0,"_2":3}})"},
    };
    const std::string begin = R"({"free":{"_0":[0,0]}},{"free":{"_0":[100,0]}},{"segment":{"_0":0,"_1":1}},)";
    for (const auto& [tool, clicks, made] : cases) {
        Hand hand;
        // The hand starts with the segment tool, so these two clicks make both points and the
        // segment in a single edit.
        hand.click(0, 0);
        hand.click(100, 0);
        hand.work.choose(tool);
        for (const QPointF& click : clicks)
            hand.click(click.x(), click.y());
        EXPECT_EQ(hand.page, sheetOf(begin + made)) << made << hand.work.error().toStdString();
        EXPECT_EQ(hand.edits, 2) << "new points and the step are one edit";
        EXPECT_FALSE(hand.work.busy());
    }
}

TEST(GeometryWork, AnIntersection_IsChosenAmongThoseThatThereAre)
{
    Hand hand;
    hand.work.choose(GeometryTool::compass);
    // Two circles through each other's centre. The last two clicks take the points that are there,
    // hence two points and two circles.
    for (const QPointF& click : {QPointF(0, 0), QPointF(100, 0), QPointF(100, 0), QPointF(0, 0)})
        hand.click(click.x(), click.y());
    ASSERT_THAT(hand.page.steps, SizeIs(4));

    hand.work.choose(GeometryTool::intersection);
    // Both outlines are 50 away from here, too far to tell which is meant.
    hand.click(50, 0);
    EXPECT_EQ(hand.work.error(), u"Klicke auf die gewünschte Kontur."_s);
    // Points that lie on one of the circles only, so each click picks a clear outline.
    hand.click(-100, 0);
    hand.click(200, 0);
    ASSERT_THAT(hand.work.candidates(), SizeIs(2));
    hand.click(50, 0);
    EXPECT_THAT(hand.page.steps, SizeIs(4)) << "too far from both";
    // The candidates are at (50, 86.6) and (50, -86.6). This click is 3.4 away from the second,
    // while (50, 0) was 86.6 from both.
    hand.click(50, -90);
    ASSERT_THAT(hand.page.steps, SizeIs(5));
    EXPECT_THAT(*hand.page.resolved()->last().point(), IsAt(50, -100 * std::sin(std::numbers::pi / 3)));
}

TEST(GeometryWork, Move_TakesWhatFollowsAlong_AndRefusesWhatWouldBreakIt)
{
    Hand hand;
    // A circle of radius 100 crosses a segment at height 50, and the last step is one of their
    // intersections.
    hand.page = sheetOf(R"({"free":{"_0":[0,0]}},{"free":{"_0":[100,0]}},{"compass":{"_0":0,"_1":1}},)"
                        R"({"free":{"_0":[-200,50]}},{"free":{"_0":[200,50]}},{"segment":{"_0":3,"_1":4}},)"
                        R"({"intersection":{"_0":2,"_1":5,"branch":0}})");
    hand.work.follow(hand.page);
    hand.work.choose(GeometryTool::move);

    // The point is grabbed 5 beside its centre and keeps that distance: it moves by 50 to 150 and
    // doesn't jump to 145.
    hand.drag({95, 0}, {145, 0});
    EXPECT_THAT(*hand.page.resolved()->at(1).point(), IsAt(150, 0));
    hand.drag({150, 0}, {150, 0});
    EXPECT_EQ(hand.edits, 1) << "a click moves nothing";

    const Sheet before = hand.page;
    // The radius would become 20, too small to reach the segment at height 50. The intersection
    // would vanish, so the whole move is refused.
    hand.drag({150, 0}, {20, 0});
    EXPECT_EQ(hand.page, before);
    EXPECT_EQ(hand.work.error(), u"Die Konstruktion wäre nicht mehr eindeutig."_s);
    // An intersection has no place of its own to change; it follows from the points it was built
    // on.
    hand.drag(*before.resolved()->at(6).point(), {0, 0});
    EXPECT_EQ(hand.work.error(), u"Verschiebe einen Ausgangspunkt der Konstruktion."_s);
}

TEST(GeometryWork, WhatDoesNotFit_IsRefusedWithItsReason)
{
    Hand hand;
    hand.click(0, 0);
    // Close enough to (0, 0) to mean that same point again. The refusal keeps the first choice, so
    // the segment can still be finished.
    hand.click(5, 5);
    EXPECT_EQ(hand.work.error(), u"Bitte wähle unterschiedliche Punkte."_s);
    EXPECT_THAT(hand.work.picked(), SizeIs(1));
    hand.click(2e6, 0);
    EXPECT_EQ(hand.work.error(), u"Der Punkt liegt außerhalb des Blatts."_s);
    hand.work.drop();
    EXPECT_THAT(hand.work.shown().steps, IsEmpty()) << "the point of the unfinished segment goes, too";

    // 501 steps leave room for 11 more below the limit of 512, and that is enough for a hexagon;
    // ten are not. It is refused at the first click already.
    for (const auto& [steps, fits] : {std::pair(501, true), std::pair(502, false)}) {
        hand.work.follow({QList<Sheet::Step>(steps, Free{})});
        hand.work.choose(GeometryTool::hexagon);
        hand.click(0, 0);
        EXPECT_EQ(hand.work.error(), fits ? u""_s : u"Das Blatt ist voll."_s) << steps;
    }
}

TEST(GeometryFigure, Example_NamesItsPoints_AndShowsItsDiagonals)
{
    GeometryWork work;
    work.follow(Sheet::example());
    const GeometryFigure figure = GeometryFigure::of(work);

    QStringList names;
    for (const GeometryFigure::Mark& mark : figure.marks)
        names.append(mark.text);
    EXPECT_EQ(names.join(u' '), u"M A B C D E F"_s);
    EXPECT_THAT(figure.marks[1].toward, IsAt(0, -1));
    EXPECT_THAT(figure.hexagons, SizeIs(1));
    // The two dashed outlines are the diagonals.
    EXPECT_EQ(
        std::count_if(figure.outlines.begin(), figure.outlines.end(), [](const auto& line) { return line.dashed; }), 2);
    // Half degrees are written with a decimal comma, and the sign of an angle is dropped.
    EXPECT_EQ(degreesText(std::numbers::pi / 8), u"22,5°"_s);
    EXPECT_EQ(degreesText(-std::numbers::pi / 2), u"90°"_s);
}

TEST(Reader, GeometrySheet)
{
    const std::string example = records::write(Sheet::example()).value();
    readDamaged({example}, [](auto bytes) {
        // A sheet that can be read may still be invalid, and its framing points are asked for
        // without checking that first.
        if (const auto sheet = records::read<Sheet>(bytes))
            sheet->framingPoints();
    });
}
