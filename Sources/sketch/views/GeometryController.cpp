/*
 * Connects the geometry page of a workspace with the construction under way on it. Pointer places
 * are turned into page coordinates and given to m_work; what it has made goes through keep() into
 * the workspace. follow() then reads the page back, rebuilds m_figure and emits changed, on which
 * the marks are renewed; areas() and lines() draw from the same figure. Shapes lie in page
 * coordinates, so sizes meant for the screen are divided by the zoom.
 */
#include "sketch/views/GeometryController.h"

#include "platform/Plane.h"
#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Appearance/Theme.h"

#include <numbers>

using namespace Qt::StringLiterals;
using Shape = GeometryShape;

namespace {

constexpr double wedge = 28.5;   // radius of an angle, in points of the screen
constexpr double textAway = 22;  // from a point to its name
constexpr double angleAway = 57; // from a vertex to the number of degrees

QColor colorOf(GeometryFigure::Ink ink)
{
    switch (ink) {
    case GeometryFigure::Ink::text: return VelariTheme::text();
    case GeometryFigure::Ink::sky: return VelariTheme::sky();
    case GeometryFigure::Ink::orchid: return VelariTheme::orchid();
    case GeometryFigure::Ink::apricot: break;
    }
    return VelariTheme::apricot();
}

/// Qt's arcs turn the other way, and are measured in degrees.
QPainterPath pathOf(const Shape::Angle& angle, double zoom)
{
    const double radius = wedge / zoom;
    const double degrees = -180 / std::numbers::pi;
    QPainterPath path(angle.vertex);
    // The path begins at the vertex, so the arc brings a line to its start, and closing adds the
    // other side of the wedge. A start of pi / 2 becomes -90 degrees.
    path.arcTo(QRectF(angle.vertex - QPointF(radius, radius), 2 * QSizeF(radius, radius)), degrees * angle.start,
               degrees * angle.sweep);
    path.closeSubpath();
    return path;
}

/// How far from its origin the page is seen.
double seenReach(const SketchWorkspace& workspace)
{
    const QSizeF view = workspace.viewport();
    // By the triangle inequality, the way to the origin plus the diagonal of the view is enough
    // for any visible point. An origin at (300, 400), a view of 600 by 800 and zoom 2 give (500 +
    // 1000) / 2 = 750.
    return (plane::length(workspace.origin()) + std::hypot(view.width(), view.height())) / workspace.zoom();
}

QPainterPath pathOf(const Shape::Line& line, double reach)
{
    // Going |from| + reach away from the first point leads past everything within reach of the
    // origin, provided the two points are at least one unit apart.
    const QPointF beyond = line.extended ? (plane::length(line.from) + reach) * (line.to - line.from) : QPointF();
    QPainterPath path(line.from - beyond);
    path.lineTo(line.extended ? line.from + beyond : line.to);
    return path;
}

} // namespace

GeometryController::GeometryController(QObject* parent) : SketchLayer(parent)
{
    connect(this, &SketchLayer::changed, this, &GeometryController::showMarks);
}

bool GeometryController::active() const
{
    return workspace() && workspace()->loaded() && workspace()->subject() == SketchWorkspace::Subject::Geometry
           && !workspace()->moving();
}

void GeometryController::follow()
{
    if (workspace()) {
        m_work.follow(workspace()->document().page().geometry.value_or(GeometrySheet()));
        m_reach = 2 * seenReach(*workspace()); // a sheet that is moved needs longer lines only now and then
    }
    // Has to be ready before changed goes out, since showMarks() reads it.
    m_figure = GeometryFigure::of(m_work);
    emit changed();
}

void GeometryController::rescale()
{
    if (m_work.tool() == GeometryTool::move)
        m_work.drop();
    follow();
}

void GeometryController::shift()
{
    // The lines reach twice as far as was seen, so after a follow() at 750 nothing is rebuilt up
    // to 1500.
    if (seenReach(*workspace()) > m_reach)
        follow();
}

void GeometryController::restart()
{
    // This gives up the chosen tool as well.
    m_work = {};
    follow();
}

QVariantList GeometryController::tools()
{
    QVariantList tools;
    // The position in this list is the number that setTool() takes.
    for (const GeometryTool tool : records::allCases<GeometryTool>) {
        const QString sign = tool == GeometryTool::normal ? u"⊥"_s : tool == GeometryTool::angle ? u"∠"_s : QString();
        tools.append(QVariantMap{{u"name"_s, records::textOf(tool)}, {u"symbol"_s, symbol(tool)}, {u"sign"_s, sign}});
    }
    return tools;
}

void GeometryController::setTool(int tool)
{
    m_work.choose(records::allCases<GeometryTool>.at(std::size_t(tool)));
    follow();
}

void GeometryController::press(QPointF place)
{
    m_pressed = toPage(place);
    // The move tool so gets its first place with the press; the others act only on release().
    drag(place);
}

void GeometryController::drag(QPointF place)
{
    if (m_work.tool() != GeometryTool::move)
        return;
    m_work.drag(m_pressed, toPage(place), workspace()->zoom());
    follow();
}

void GeometryController::release(QPointF place)
{
    // Only the final place is rounded; during a drag it is passed on as it is.
    keep(m_work.release(SketchPage::rounded(toPage(place)), workspace()->zoom()));
}

void GeometryController::takeBack()
{
    if (drags())
        drop();
}

void GeometryController::placeIntersection(int candidate)
{
    const auto candidates = m_work.candidates();
    // A number outside the present candidates is ignored.
    if (candidate >= 0 && candidate < candidates.size())
        keep(m_work.placeIntersection(candidates[candidate].branch));
}

void GeometryController::drop()
{
    m_work.drop();
    follow();
}

void GeometryController::keep(GeometryWork::Made made)
{
    if (made) {
        // The text is made before follow() hands the page to m_work, from which the tool is read.
        emit madeStep(drags() ? u"Punkt verschoben"_s : records::textOf(m_work.tool()) + u" fertig"_s);
        workspace()->commit(SketchHistory::Construction{std::move(made)});
    }
    // Runs without a result too, so that what has changed in m_work is shown.
    follow();
}

QList<InkLine> GeometryController::areas() const
{
    QList<InkLine> areas;
    for (const auto& hexagon : m_figure.hexagons) {
        QPainterPath path;
        path.addPolygon(QPolygonF(QList<QPointF>(hexagon.begin(), hexagon.end())));
        areas.append({path, withAlpha(VelariTheme::sky(), 0.055)});
    }
    for (const auto& outline : m_figure.outlines)
        if (const auto* angle = outline.shape.as<Shape::Angle>())
            areas.append({pathOf(*angle, zoom()), withAlpha(VelariTheme::orchid(), 0.18)});
    return areas;
}

QList<InkLine> GeometryController::lines() const
{
    QList<InkLine> lines;
    for (const auto& outline : m_figure.outlines) {
        QPainterPath path;
        if (const auto* line = outline.shape.as<Shape::Line>())
            path = pathOf(*line, m_reach);
        if (const auto* circle = outline.shape.as<Shape::Circle>())
            path.addEllipse(circle->center, circle->radius, circle->radius);
        if (const auto* angle = outline.shape.as<Shape::Angle>())
            path = pathOf(*angle, zoom());
        // At zoom 2 a dash of 6 is 3 on the page and a picked line is 2 wide, so both keep their
        // size on the screen.
        const QList<double> dashes = outline.dashed ? QList{6 / zoom(), 5 / zoom()} : QList<double>();
        lines.append({path, colorOf(outline.ink), (outline.picked ? 4 : 2) / zoom(), false, dashes});
    }
    return lines;
}

void GeometryController::showMarks()
{
    QList<GeometryMark> marks;
    // The number of degrees stands on the bisector: start 0 and sweep pi / 2 give the direction pi
    // / 4.
    for (const auto& outline : m_figure.outlines)
        if (const auto* angle = outline.shape.as<Shape::Angle>())
            marks.append({angle->vertex, angleAway * plane::direction(angle->start + angle->sweep / 2),
                          degreesText(angle->sweep), VelariTheme::orchid()});
    for (const auto& point : m_figure.marks)
        marks.append({point.place, textAway * point.toward, point.text, colorOf(point.ink), true});
    m_marks.show(marks);
}
