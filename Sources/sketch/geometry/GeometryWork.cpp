/*
 * Turns clicks and drags into a new sheet. release() sends a click to the picking of a point, an
 * outline or a meeting place, and picks gather in m_picked until the tool has enough; then the
 * step is added and finish() checks the sheet and hands it out. m_sheet itself changes only in
 * follow(), so the caller has to pass a finished sheet back for work to go on from it. The picks
 * are indices into shown(), which is why another sheet or tool drops them.
 */
#include "sketch/geometry/GeometryWork.h"

#include "platform/Plane.h"

using namespace Qt::StringLiterals;
using Shape = GeometryShape;

namespace {

constexpr double aim = 38.0 / 3;    // so near to a shape a click picks it, in points of the screen
constexpr double meetingAim = 19.0; // and so near to one of the places on offer

const QString sheetFull = u"Das Blatt ist voll."_s;
const QString samePoint = u"Bitte wähle unterschiedliche Punkte."_s;

/// The nearest of those that may be picked, the earlier one where two are equally near.
template <class MayPick>
std::optional<qint64> nearest(const QList<GeometryShape>& shapes, QPointF place, double tolerance, MayPick mayPick)
{
    std::optional<qint64> found;
    // Starts at the tolerance and shrinks with each find, so a shape at exactly the tolerance
    // isn't picked.
    double least = tolerance;
    for (qint64 i = 0; i < shapes.size(); ++i) {
        if (!mayPick(i))
            continue;
        if (const double distance = shapes[i].distance(place); distance < least) {
            least = distance;
            found = i;
        }
    }
    return found;
}

} // namespace

QList<Shape::Meeting> GeometryWork::candidates() const
{
    if (m_tool != GeometryTool::intersection || m_picked.size() != 2)
        return {};
    const auto shapes = shown().resolved();
    if (!shapes || std::max(m_picked[0], m_picked[1]) >= shapes->size())
        return {};
    // A place where the shapes only touch is offered once, since the hand couldn't tell two equal
    // places apart.
    return shapes->at(m_picked[0]).meetings(shapes->at(m_picked[1]), Shape::Touching::once);
}

void GeometryWork::follow(const GeometrySheet& sheet)
{
    // An equal sheet must not disturb picks and drafts that are under way.
    if (sheet == m_sheet)
        return;
    m_sheet = sheet;
    drop();
}

void GeometryWork::choose(GeometryTool tool)
{
    drop();
    m_tool = tool;
}

void GeometryWork::drop()
{
    m_draft.reset();
    m_picked.clear();
    m_error.clear();
}

// Starts from m_sheet each time and not from the draft, so the way is always measured from the
// start of the drag. Calls from (0, 0) to (10, 0) and then to (20, 0) move the point by 20, not by
// 30.
void GeometryWork::drag(QPointF from, QPointF to, double scale)
{
    if (m_tool != GeometryTool::move)
        return;
    const auto shapes = m_sheet.resolved();
    const auto isFree = [this](qint64 i) { return std::holds_alternative<GeometrySheet::Free>(m_sheet.steps[i]); };
    // Dividing by the scale turns the aim into points of the sheet: at a scale of 2 it is about
    // 6.3.
    const auto point = shapes ? nearest(*shapes, from, aim / scale, isFree) : std::nullopt;
    if (!point) {
        m_error = u"Verschiebe einen Ausgangspunkt der Konstruktion."_s;
        return;
    }
    GeometrySheet moved = m_sheet;
    std::get<GeometrySheet::Free>(moved.steps[*point]).place += to - from;
    // The last valid draft stays visible, but the error keeps finishMove() from handing it out.
    if (!moved.valid()) {
        m_error = u"Die Konstruktion wäre nicht mehr eindeutig."_s;
        return;
    }
    m_picked = {*point};
    m_draft = std::move(moved);
    m_error.clear();
}

GeometryWork::Made GeometryWork::release(QPointF place, double scale)
{
    if (m_tool == GeometryTool::move)
        return finishMove();
    m_error.clear();
    const GeometrySheet sheet = shown();
    const auto shapes = sheet.resolved();
    if (!shapes) {
        drop();
        return {};
    }
    // Comes before the picking of outlines, because with two of them picked the click chooses
    // between their meeting places.
    if (m_tool == GeometryTool::intersection && m_picked.size() == 2)
        return pickMeeting(place, scale);

    const bool alongLine = m_tool == GeometryTool::parallel || m_tool == GeometryTool::normal;
    if (m_tool == GeometryTool::intersection || (alongLine && m_picked.isEmpty())) {
        pickOutline(*shapes, place, aim / scale);
        return {};
    }
    return pickPoint(sheet, *shapes, place, aim / scale);
}

// Needs two picked outlines. The branch isn't checked here; one that doesn't exist makes the sheet
// invalid, and finish() refuses it.
GeometryWork::Made GeometryWork::placeIntersection(qint64 branch)
{
    if (m_picked.size() != 2)
        return {};
    GeometrySheet sheet = m_sheet;
    sheet.steps.append(GeometrySheet::Intersection{m_picked[0], m_picked[1], branch});
    return finish(std::move(sheet));
}

// Takes the sheet by value because finishMove() passes the draft, which drop() destroys. The error
// is set after drop(), which would clear it. A sheet equal to the present one gives nothing, as
// when the point tool hits a point that is already there.
GeometryWork::Made GeometryWork::finish(GeometrySheet sheet)
{
    drop();
    if (!sheet.valid()) {
        m_error = sheet.steps.size() > GeometrySheet::stepLimit ? sheetFull : samePoint;
        return {};
    }
    return sheet == m_sheet ? Made() : std::move(sheet);
}

GeometryWork::Made GeometryWork::finishMove()
{
    if (m_draft && m_error.isEmpty())
        return finish(*m_draft);
    // Clears the draft and the pick but leaves the error, so that the reason for a refused move
    // can still be read.
    m_draft.reset();
    m_picked.clear();
    return {};
}

GeometryWork::Made GeometryWork::pickMeeting(QPointF place, double scale)
{
    for (const Shape::Meeting& meeting : candidates())
        if (scale * plane::distance(place, meeting.place) < meetingAim)
            return placeIntersection(meeting.branch);
    // A miss keeps both outlines picked, so the next click can try again.
    return {};
}

void GeometryWork::pickOutline(const QList<GeometryShape>& shapes, QPointF place, double tolerance)
{
    const auto mayPick = [&](qint64 i) {
        // Circles count only for an intersection; parallels and normals need a line to run along
        // or stand on.
        const bool circle = m_tool == GeometryTool::intersection && shapes[i].as<Shape::Circle>();
        return (circle || shapes[i].as<Shape::Line>()) && !m_picked.contains(i);
    };
    const auto outline = nearest(shapes, place, tolerance, mayPick);
    if (!outline) {
        m_error = u"Klicke auf die gewünschte Kontur."_s;
        return;
    }
    m_picked.append(*outline);
    // candidates() reads m_picked, so the second outline is added first and taken back if the two
    // don't meet. The first one stays picked.
    if (m_picked.size() == 2 && candidates().isEmpty()) {
        m_picked.removeLast();
        m_error = u"Kein eindeutiger Schnitt. Wähle eine andere Kontur."_s;
    }
}

GeometryWork::Made GeometryWork::pickPoint(GeometrySheet sheet, const QList<GeometryShape>& shapes, QPointF place,
                                           double tolerance)
{
    const auto isPoint = [&shapes](qint64 i) { return shapes[i].point() != nullptr; };
    // Without a point nearby, the index is the one a new point will get. On a sheet of 15 steps, a
    // click on an empty place gives 15.
    const qint64 point = nearest(shapes, place, tolerance, isPoint).value_or(sheet.steps.size());
    m_error = refusal(point, sheet.steps.size());
    if (!m_error.isEmpty())
        return {};
    if (point == sheet.steps.size()) {
        sheet.steps.append(GeometrySheet::Free{place});
        if (!sheet.valid()) {
            m_error = u"Der Punkt liegt außerhalb des Blatts."_s;
            return {};
        }
    }
    m_picked.append(point);
    if (m_picked.size() < picks(m_tool)) {
        // The draft keeps points set on the way, so the next click can find them and the picked
        // indices stay valid.
        m_draft = std::move(sheet);
        return {};
    }
    // Has to come before finish(), which clears the picks that addStep() reads.
    addStep(sheet);
    return finish(std::move(sheet));
}

/// Why a point can't be picked; empty when it can. The whole step has to fit, or the hand would work in vain.
QString GeometryWork::refusal(qint64 point, qsizetype steps) const
{
    if (m_picked.contains(point))
        return samePoint;
    // The point tool adds nothing beyond the point itself. With 501 steps, a hexagon on an
    // existing point just fits at 512; a new point would make it 513.
    const qsizetype made = m_tool == GeometryTool::hexagon ? GeometrySheet::hexagonSteps
                           : m_tool == GeometryTool::point ? 0
                                                           : 1;
    return steps + (point == steps) + made > GeometrySheet::stepLimit ? sheetFull : QString();
}

void GeometryWork::addStep(GeometrySheet& sheet) const
{
    const auto add = [&](GeometrySheet::Step step) { sheet.steps.append(std::move(step)); };
    const qint64 first = m_picked.value(0);
    const qint64 second = m_picked.value(1);
    switch (m_tool) {
    case GeometryTool::segment: return add(GeometrySheet::Segment{first, second});
    case GeometryTool::hexagon: sheet.addHexagon(first, second); return;
    case GeometryTool::compass: return add(GeometrySheet::Compass{first, second});
    case GeometryTool::midpoint: return add(GeometrySheet::Midpoint{first, second});
    case GeometryTool::parallel: return add(GeometrySheet::Through{first, second, false});
    case GeometryTool::normal: return add(GeometrySheet::Through{first, second, true});
    case GeometryTool::angle: return add(GeometrySheet::Angle{first, second, m_picked.value(2)});
    // The point tool's step was already appended by pickPoint(). Moves and intersections finish on
    // other ways and don't come here.
    case GeometryTool::move:
    case GeometryTool::point:
    case GeometryTool::intersection: return;
    }
}
