/*
 * Tests the drawing tools on synthetic strokes and checks the geometry they give back. Two helpers
 * stand in for the hand: arc_points() samples circles and lines() walks along corners. The tests
 * then cover constructions made of numbered steps, arcs, straightened strokes, guides, outlines
 * built from anchors, recognised figures and compared symbols. In general, input that breaks a
 * limit gives no result, while a drawing that is merely not recognised gives a result that says
 * so.
 */
#include "realtime/assignments/subjects/Arc.h"
#include "realtime/assignments/subjects/Construction.h"
#include "realtime/assignments/subjects/ink/Assist.h"
#include "realtime/assignments/subjects/ink/Figures.h"
#include "realtime/assignments/subjects/ink/Tools.h"

#include <algorithm>
#include <numbers>

#include <gmock/gmock.h>

using namespace testing;
using namespace assignments::subjects;
using std::numbers::pi;

namespace {

/// Points of an arc around a centre, as a steady hand draws it.
template <class Place>
std::vector<Place> arc_points(double x, double y, double radius, double from, double sweep, int count = 40)
{
    using Number = decltype(Place::x);
    std::vector<Place> points;
    for (int i = 0; i < count; ++i) {
        // Both ends are included, so count points make count - 1 steps and count must be at least
        // 2.
        const double angle = from + sweep * i / (count - 1);
        // For Point the conversion cuts off the fraction, which adds a slight unevenness; for
        // Vector the place stays exact.
        points.push_back({Number(x + radius * std::cos(angle)), Number(y + radius * std::sin(angle))});
    }
    return points;
}

/// A line through corners, with a point every few units.
Stroke lines(const std::vector<Point>& corners)
{
    Stroke stroke{corners.front()};
    for (std::size_t i = 1; i < corners.size(); ++i) {
        const int x = corners[i - 1].x, y = corners[i - 1].y;
        // The 10 in the maximum guarantees one step for short distances and so avoids a division
        // by zero: 5 units give 10 / 10 = 1 step, 1000 units give 100.
        const int steps = std::max({std::abs(corners[i].x - x), std::abs(corners[i].y - y), 10}) / 10;
        // Starts at 1 because the previous corner is already in the stroke. The last step lands
        // exactly on the next corner, since the division leaves no remainder there.
        for (int step = 1; step <= steps; ++step)
            stroke.push_back({std::uint16_t(x + (corners[i].x - x) * step / steps),
                              std::uint16_t(y + (corners[i].y - y) * step / steps)});
    }
    return stroke;
}

} // namespace

namespace assignments::subjects::construction {

namespace {

// Throws if the index is out of range or the shape is not a point, so the caller must know that
// the step succeeded.
Vector point(const Drawing& drawing, std::size_t shape) { return std::get<PointShape>(drawing.shapes.at(shape)).at; }

} // namespace

TEST(Construction, Check_FootOfTheHeight_IsConstructed)
{
    // The perpendicular bisector by two circles, and where it meets the line.
    const auto drawing = check({{Point{{100, 100}}, Point{{300, 100}}, Line{{0, 1}}, Compass{0, {0, 1}},
                                 Compass{1, {0, 1}}, Intersect{{3, 4}, 0}, Intersect{{3, 4}, 1}, Line{{5, 6}},
                                 Intersect{{2, 7}, {}}, Midpoint{{0, 1}}, Perpendicular{2, 9}, Parallel{2, 5}}})
                             .value();
    // Must stop the test, because the shapes read below exist just when each step was done.
    ASSERT_EQ(drawing.feedback, std::nullopt);
    // Both circles have radius 200 and their centres are 200 apart, so they meet above the
    // midpoint at the height of an equilateral triangle, the root of 200² - 100². Branch 0 is the
    // one with the smaller y.
    const double height = 100 * std::sqrt(3);
    EXPECT_LT(distance(point(drawing, 5), {200, 100 - height}), 1e-9);
    EXPECT_LT(distance(point(drawing, 6), {200, 100 + height}), 1e-9);
    EXPECT_LT(distance(point(drawing, 8), {200, 100}), 1e-9);
    EXPECT_EQ(point(drawing, 9), (Vector{200, 100}));
    EXPECT_EQ(std::get<LineShape>(drawing.shapes[10]).direction, (Vector{0, 1}));
    EXPECT_EQ(std::get<LineShape>(drawing.shapes[11]).direction, (Vector{1, 0}));
}

TEST(Construction, Check_StepThatCantBeDone_IsNamed)
{
    const std::vector<Step> base{Point{{100, 100}},  Point{{300, 100}},  Line{{0, 1}},      Compass{0, {0, 1}},
                                 Point{{100, 400}},  Parallel{2, 4},     Point{{100, 300}}, Parallel{2, 6},
                                 Compass{1, {0, 1}}, Compass{4, {0, 1}}, Compass{0, {0, 6}}};
    // The tested step gets index 11, so a reference to 11 points at itself. An empty feedback
    // means that the step can be done. Two meeting points need a chosen branch, while a single one
    // does not.
    const struct {
        Step step;
        const char* feedback;
    } cases[] = {
        {Midpoint{{0, 11}}, "invalid_reference"},
        {Midpoint{{0, 2}}, "expected_point"},
        {Point{{4095.5, 0}}, "outside_grid"},
        {Point{{4095, 0}}, ""},
        {Line{{1, 1}}, "zero_length"},
        {Compass{0, {1, 1}}, "zero_length"},
        {Perpendicular{0, 1}, "expected_line"},
        {Intersect{{0, 2}, {}}, "expected_line_or_circle"},
        {Intersect{{2, 5}, {}}, "parallel"},
        {Intersect{{2, 2}, {}}, "coincident"},
        {Intersect{{3, 3}, {}}, "coincident"},
        {Intersect{{3, 5}, {}}, "disjoint"},
        {Intersect{{2, 3}, {}}, "select_branch"},
        {Intersect{{2, 3}, 1}, ""},
        {Intersect{{2, 3}, 2}, "missing_branch"},
        {Intersect{{7, 3}, {}}, ""}, // touches the circle
        {Intersect{{7, 3}, 0}, ""},
        {Intersect{{7, 3}, 1}, "missing_branch"},
        {Intersect{{3, 10}, {}}, "coincident"},
    };
    for (const auto& [step, feedback] : cases) {
        auto steps = base;
        steps.push_back(step);
        const auto drawing = check({steps}).value();
        EXPECT_EQ(drawing.feedback.value_or(""), feedback) << records::write(step).value();
        // The failing step is named by its index, and the shapes made before it are kept.
        EXPECT_EQ(drawing.step, *feedback ? std::optional(base.size()) : std::nullopt);
        EXPECT_EQ(drawing.shapes.size(), base.size() + (*feedback ? 0 : 1));
    }
    EXPECT_FALSE(check({}));
    // 128 steps is the most that is accepted, and at least one is needed.
    EXPECT_TRUE(check({std::vector<Step>(128, Point{})}));
    EXPECT_FALSE(check({std::vector<Step>(129, Point{})}));
}

} // namespace assignments::subjects::construction

TEST(Arcs, Check_Stroke_BecomesACleanArc)
{
    // The 500 is the resting time in milliseconds that just suffices; further down, 499 still
    // gives "waiting".
    const auto drawn = [](double radius, double from, double sweep) {
        return arc::check({arc_points<Vector>(1000, 1000, radius, from, sweep), {}, 500}).value();
    };
    const arc::Arc quarter = drawn(200, 1, pi / 2);
    EXPECT_EQ(quarter.state, "arc");
    EXPECT_LT(distance(*quarter.center, {1000, 1000}), 1e-6);
    EXPECT_NEAR(quarter.sweep->value, pi / 2, 1e-9);
    EXPECT_LT(distance(*quarter.end, Vector{1000 + 200 * std::cos(1 + pi / 2), 1000 + 200 * std::sin(1 + pi / 2)}),
              1e-6);
    // The sign of the sweep keeps the direction in which the arc was drawn.
    EXPECT_NEAR(drawn(200, 1, -pi / 2).sweep->value, -pi / 2, 1e-9);
    // 0.1 short of half a turn is pulled to exactly half a turn, direction kept; 0.13 short is
    // left alone.
    EXPECT_EQ(drawn(200, 3, -pi + 0.1).state, "semicircle");
    EXPECT_EQ(drawn(200, 3, -pi + 0.1).sweep->value, -pi);
    EXPECT_EQ(drawn(200, 3, -pi + 0.13).state, "arc");
    // The first is too small a circle, the second almost a full turn, since 2π is about 6.28.
    EXPECT_EQ(drawn(20, 1, 2).state, "raw");
    EXPECT_EQ(drawn(200, 1, 6.2).state, "raw");

    // All the points lie on one circle, but the stroke runs forward by 2 and then back by 1, so a
    // good fit alone is not enough to make it an arc.
    auto there_and_back = arc_points<Vector>(1000, 1000, 200, 0, 2);
    const auto back = arc_points<Vector>(1000, 1000, 200, 2, -1);
    there_and_back.insert(there_and_back.end(), back.begin(), back.end());
    EXPECT_EQ(arc::check({there_and_back, {}, 500})->state, "raw");
    EXPECT_EQ(arc::check({there_and_back, {}, 499})->state, "waiting");
    // Points on a straight line have no circle through them, and the next stroke has five points
    // but just two different places. Both are valid input and stay raw, unlike the four points
    // below, which are too few.
    EXPECT_EQ(arc::check({{{1, 1}, {2, 2}, {3, 3}, {4, 4}, {5, 5}}, {}, 500})->state, "raw");
    EXPECT_EQ(arc::check({{{1, 1}, {1, 1}, {3, 3}, {3, 3}, {3, 3}}, {}, 500})->state, "raw");
    EXPECT_FALSE(arc::check({{{1, 1}, {2, 2}, {3, 3}, {4, 4}}, {}, 500}));
    EXPECT_FALSE(arc::check({{{1, 1}, {2, 2}, {3, 3}, {4, 4}, {5, 4096}}, {}, 500}));
}

TEST(Arcs, Check_InACornerOfTheTriangle_MarksItsAngle)
{
    // The right angle is at vertex 0, which leaves 45 degrees at vertex 1.
    const std::array<Vector, 3> triangle{{{500, 500}, {1500, 500}, {500, 1500}}};
    const auto marked = [&](double radius) {
        // Seen from vertex 1, π points to vertex 0 and π - π/4 to vertex 2, so the arc spans
        // precisely the angle between the two sides.
        return arc::check({arc_points<Vector>(1500, 500, radius, pi, -pi / 4), triangle, 800}).value();
    };
    const arc::Arc angle = marked(150);
    EXPECT_EQ(angle.state, "angle");
    EXPECT_EQ(angle.vertex, 1);
    // The centre is moved to the corner exactly, not just close to it.
    EXPECT_EQ(*angle.center, triangle[1]);
    EXPECT_NEAR(angle.sweep->value, -pi / 4, 1e-9);
    // The value is left null: the size of the angle is not given away in the field.
    EXPECT_THAT(records::write(angle).value(), HasSubstr(R"("field":{"unit":"°","value":null})"));
    // The sides that meet at vertex 1 are 1000 and about 1414 long, so a radius of 1100 passes the
    // end of the shorter one.
    EXPECT_EQ(marked(1100).state, "arc"); // beyond the sides
}

namespace assignments::subjects::ink {

TEST(Ink, Assist_StraightStrokeThatRests_BecomesALine)
{
    Gesture gesture{Input::stylus, {}, 1500, Action::accept};
    // The height wobbles between 100 and 102, and the last sample is (300, 102).
    for (std::uint32_t i = 0; i <= 20; ++i)
        gesture.samples.push_back({100 + 10 * i, 100 + i % 3, 50 * i}); // ends at 1000 ms
    // Without a hold time 500 ms apply, so with the last sample at 1000 ms the stroke counts as
    // resting from 1500 on.
    const auto assisted = [&](Action action, std::uint32_t now_ms, std::optional<std::uint32_t> hold_ms = {}) {
        gesture.action = action;
        gesture.now_ms = now_ms;
        return assist({hold_ms}, gesture);
    };
    const auto accepted = assisted(Action::accept, 1500).value();
    EXPECT_EQ(accepted.state, "accepted");
    // Just the first and last samples remain, wobble included; the drawn stroke is kept in undo.
    EXPECT_THAT(accepted.points, ElementsAre(Point{100, 100}, Point{300, 102}));
    EXPECT_EQ(accepted.undo->size(), 21);
    EXPECT_EQ(assisted(Action::preview, 1500)->state, "preview");
    EXPECT_EQ(assisted(Action::preview, 1499)->state, "waiting");
    EXPECT_EQ(assisted(Action::preview, 1499, 150)->state, "preview");
    EXPECT_EQ(assisted(Action::undo, 1500)->points.size(), 21);
    EXPECT_THAT(assisted(Action::cancel, 1500)->points, IsEmpty());
    // 999 is earlier than the last sample. The two lines after it show the limits of the hold
    // time, which may be 150 to 2000 ms.
    EXPECT_FALSE(assisted(Action::accept, 999));
    EXPECT_FALSE(assisted(Action::accept, 1500, 149));
    EXPECT_FALSE(assisted(Action::accept, 1500, 2001));

    // Lifts the middle sample about 100 units off the line, too far for a straight stroke.
    gesture.samples[10][1] = 200;
    EXPECT_EQ(assisted(Action::accept, 1500)->state, "raw");
    gesture.samples.resize(5);
    EXPECT_EQ(assisted(Action::accept, 1500)->state, "raw"); // too short
}

TEST(Ink, Assist_LoopInALine_StaysAsItWasDrawn)
{
    Gesture gesture{Input::stylus, {}, 9000, Action::accept};
    // The loop strays just 30 units over a length of 1800, so distance from the line says little;
    // what sets it apart is that the stroke turns back on itself.
    for (const auto& [x, y] : lines({{100, 500}, {1000, 500}, {1000, 530}, {970, 530}, {970, 500}, {1900, 500}}))
        gesture.samples.push_back({x, y, 0});
    EXPECT_EQ(assist({}, gesture)->state, "raw");
}

TEST(Ink, Guide_PickedPoints_GiveLinesAndPoints)
{
    // The two picked points are (0, 0) and (400, 0); through is the third one that some tools
    // need.
    const auto guided = [](Guide tool, std::optional<Point> through) {
        const auto guide = ink::guide({tool}, {Input::mouse, {{{0, 0}, {400, 0}}}, through});
        return guide ? records::write(*guide).value() : "null";
    };
    EXPECT_EQ(guided(Guide::midpoint, {}), R"({"grid_length":400.0,"point":[200.0,0.0]})");
    // The direction is (1, 0) turned by a quarter, (-y, x), which is where the negative zero in
    // the text comes from.
    EXPECT_EQ(guided(Guide::perpendicular_bisector, {}), R"({"direction":[-0.0,1.0],"origin":[200.0,0.0]})");
    EXPECT_EQ(guided(Guide::parallel, Point{100, 300}), R"({"direction":[1.0,0.0],"origin":[100.0,300.0]})");
    // A result may lie off the grid, although a picked point may not.
    EXPECT_EQ(guided(Guide::reflection, Point{100, 300}), R"({"point":[100.0,-300.0]})");
    // The sides run from the first point along (1, 0) and (0, 1), so the bisector points along
    // (0.7071, 0.7071). The next case puts both sides on one ray, and there is no angle to halve.
    EXPECT_THAT(guided(Guide::angle_bisector, Point{0, 300}), StartsWith(R"({"direction":[0.707106)"));
    EXPECT_EQ(guided(Guide::angle_bisector, Point{300, 0}), "null");
    EXPECT_EQ(guided(Guide::perpendicular, {}), "null");
    EXPECT_EQ(guided(Guide::perpendicular, Point{4096, 0}), "null");
    EXPECT_FALSE(ink::guide({Guide::midpoint}, {Input::mouse, {{{7, 7}, {7, 7}}}, {}}));
}

TEST(Ink, Construct_Anchors_GiveAClosedOutlineOnTheGrid)
{
    const auto constructed = [](Tool tool, Point a, Point b) {
        return construct({tool}, {Input::touch, {a, b}}).value();
    };
    EXPECT_THAT(constructed(Tool::rectangle, {1, 2}, {5, 9}).points,
                ElementsAre(Point{1, 2}, Point{5, 2}, Point{5, 9}, Point{1, 9}, Point{1, 2}));
    // Without width there is no outline, but the call still gives a result.
    EXPECT_THAT(constructed(Tool::rectangle, {1, 2}, {1, 9}).points, IsEmpty());
    const Stroke circle = constructed(Tool::circle, {100, 100}, {200, 100}).points;
    // 64 steps around and the first point again to close the outline.
    EXPECT_EQ(circle.size(), 65);
    EXPECT_EQ(circle.front(), circle.back());
    // A radius of 101 around (100, 100) would reach -1. With 100 the circle just touches the edge
    // and is accepted.
    EXPECT_EQ(constructed(Tool::circle, {100, 100}, {201, 100}).feedback,
              "Verschiebe den Mittelpunkt oder verkleinere den Kreis.");
    // On whole coordinates a circle of radius 1 has few different points, and repeated ones are
    // dropped.
    EXPECT_THAT(constructed(Tool::circle, {100, 100}, {101, 100}).points, SizeIs(Lt(20)));
}

TEST(Ink, Recognize_Figures_AreNamedAndJudged)
{
    const std::vector<Point> square{{500, 500}, {1500, 500}, {1500, 1500}, {500, 1500}, {500, 500}};
    const std::vector<Point> oblong{{500, 500}, {1500, 500}, {1500, 1400}, {500, 1400}, {500, 500}};
    const std::vector<Point> leaning{{500, 500}, {1500, 500}, {1900, 1500}, {900, 1500}, {500, 500}};
    const std::vector<Point> right_triangle{{500, 500}, {1500, 500}, {1500, 1300}, {500, 500}};
    const std::vector<Point> triangle{{500, 500}, {1500, 500}, {1000, 1300}, {500, 500}};
    const std::vector<Stroke> circle{arc_points<Point>(1000, 1000, 400, 1, 2 * pi)};
    // shape is what was recognised, whatever was asked for; correct says whether it satisfies the
    // target. A square counts as a rectangle, but not the other way round. An empty shape goes
    // with an empty verdict, so an unclear drawing is not judged wrong.
    const struct {
        Target target;
        std::vector<Stroke> strokes;
        const char* shape;
        std::optional<bool> correct;
    } cases[] = {
        {Target::square, {lines(square)}, "square", true},
        {Target::rectangle, {lines(square)}, "square", true},
        {Target::rectangle, {lines(oblong)}, "rectangle", true},
        {Target::square, {lines(oblong)}, "rectangle", false},
        {Target::rectangle, {lines(leaning)}, "quadrilateral", false},
        {Target::right_triangle, {lines(right_triangle)}, "right_triangle", true},
        {Target::triangle, {lines(right_triangle)}, "right_triangle", true},
        {Target::right_triangle, {lines(triangle)}, "triangle", false},
        {Target::triangle, {lines(triangle)}, "triangle", true},
        {Target::circle, circle, "circle", true},
        {Target::square, circle, "circle", false},
        {Target::line, {lines({{500, 500}, {900, 800}})}, "line", true},
        {Target::right_angle, {lines({{500, 500}, {500, 900}, {900, 900}})}, "right_angle", true},
        {Target::right_angle, {lines({{500, 500}, {500, 900}, {900, 1100}})}, "angle", false},
        // In strokes of any order and direction, with small gaps.
        {Target::square,
         {lines({{500, 500}, {1500, 500}}), lines({{500, 1500}, {505, 505}}), lines({{1510, 510}, {1500, 1500}}),
          lines({{505, 1500}, {1500, 1505}})},
         "square",
         true},
        {Target::triangle, {lines({{500, 500}, {1500, 500}}), lines({{500, 800}, {1500, 800}})}, "", {}},
        {Target::triangle, {lines({{500, 500}, {530, 530}})}, "", {}}, // too small
        {Target::triangle, {lines({{500, 500}, {1500, 1500}, {1500, 500}, {500, 1500}, {500, 500}})}, "", {}},
    };
    for (const auto& [target, strokes, shape, correct] : cases) {
        const Figure figure = recognize({target, {}}, {strokes}).value();
        EXPECT_EQ(figure.shape.value_or(""), shape) << records::nameOf(target) << ": " << figure.feedback;
        EXPECT_EQ(figure.correct, correct) << records::nameOf(target) << ", " << shape;
    }
    // Compares the complete text, so a renamed, added or missing member is noticed as well.
    EXPECT_EQ(records::write(recognize({Target::line, {}}, {{lines({{500, 500}, {900, 800}})}}).value()).value(),
              R"({"correct":true,"deviation_deg":null,"feedback":"Eine gerade Strecke ist erkennbar.",)"
              R"("shape":"line","vertices":[[500,500],[900,800]]})");
    // The three refusals are an option of 11, 65 strokes, and a drawing without a point.
    EXPECT_FALSE(recognize({Target::line, 11}, {circle}));
    EXPECT_FALSE(recognize({Target::line, 10}, {std::vector<Stroke>(65, circle[0])}));
    EXPECT_FALSE(recognize({Target::line, 10}, {{{}}}));
}

TEST(Ink, Compare_Symbol_IsSimilarInAnySizeAndPlace)
{
    const InkSymbol cross{{{{100, 100}, {200, 200}}, {{200, 100}, {100, 200}}}};
    const auto similar = [&](std::vector<Stroke> strokes) { return compare(cross, {strokes}).value().similar; };
    // Twenty times the size, slightly uneven and with the second stroke drawn the other way round.
    EXPECT_TRUE(similar({{{1000, 1000}, {3000, 3010}}, {{1000, 3000}, {3000, 1000}}}));
    EXPECT_FALSE(similar({{{1000, 1000}, {3000, 3000}}}));
    // An upright cross is the same figure turned by 45 degrees, so rotation is not evened out as
    // size and place are.
    EXPECT_FALSE(similar({{{2000, 1000}, {2000, 3000}}, {{1000, 2000}, {3000, 2000}}}));
    // A stroke 47 units long is too small to compare, which gives no result and not a negative
    // one.
    EXPECT_FALSE(compare(cross, {{{{100, 100}, {147, 100}}}}));
}

} // namespace assignments::subjects::ink
