/*
 * Turns places in the view into places on the page for m_work, which holds the tool, the sheet and
 * what is previewed, and gives these out as lines and areas. Pointer calls go through freePlace,
 * keys work at the middle of the view. What a click, putDown or enter makes goes to keep, which
 * commits it to the workspace and then reads the shown page back through follow. Besides shown,
 * the properties are read straight from m_work, so whatever alters it here must end in changed.
 */
#include "sketch/views/RingController.h"

#include "VelariUI/Appearance/Alpha.h"
#include "VelariUI/Appearance/Theme.h"

using namespace Qt::StringLiterals;
using Kind = RingTool::Kind;

namespace {

constexpr double apart = 8; // the lines of a double bond, in points of the page

// The controls at the edges of the view reach so far.
constexpr double leftEdge = 74;
constexpr double topEdge = 56;
constexpr double bottomEdge = 66;

QPainterPath pathOf(const RingSheet::Ring& ring)
{
    QPainterPath path;
    path.addPolygon(QPolygonF(ring));
    path.closeSubpath();
    return path;
}

QPainterPath pathOf(const RingSheet::Edge& edge)
{
    const QPointF along = edge.b - edge.a;
    // The turned vector is divided by the fixed side, not by its own length. It has length one
    // only where an edge is exactly RingGeometry::side long, and only there are the lines truly
    // apart from each other by that constant.
    const QPointF aside = QPointF(-along.y(), along.x()) / RingGeometry::side;
    QPainterPath path;
    for (qint64 line = 0; line < edge.order; ++line) {
        // Centres the lines on the edge: order 1 gives a shift of 0, order 2 gives -4 and 4, order
        // 3 gives -8, 0 and 8. The halving must be done in double, or an even order would lie off
        // the middle.
        const double shift = (double(line) - double(edge.order - 1) / 2) * apart;
        path.moveTo(edge.a + shift * aside);
        path.lineTo(edge.b + shift * aside);
    }
    return path;
}

} // namespace

bool RingController::active() const
{
    // shown comes first because it also tests that there is a workspace; the calls after it would
    // otherwise go through null.
    return shown() && workspace()->loaded() && workspace()->subject() == SketchWorkspace::Subject::Chemistry
           && !workspace()->moving();
}

QString RingController::tool() const
{
    switch (m_work.tool().kind) {
    case Kind::ring: return u"ring"_s;
    case Kind::bond: return u"bond"_s;
    case Kind::erase: break;
    }
    return u"erase"_s;
}

void RingController::follow()
{
    // A page without rings gives an empty sheet, which clears the one before. Without a workspace
    // the old sheet stays.
    if (workspace())
        m_work.follow(workspace()->document().shown().rings.value_or(RingSheet()));
    emit changed();
}

void RingController::restart()
{
    // This resets the chosen tool too, not just the sheet, so follow has to fill the sheet again.
    m_work = {};
    follow();
}

void RingController::choose(const RingTool& tool)
{
    m_work.choose(tool);
    emit changed();
    emit taken();
}

std::optional<QPointF> RingController::freePlace(QPointF place, const QRectF& palette) const
{
    const QSizeF view = workspace()->viewport();
    // The limits themselves are not free. In a view of 800 by 600, x must lie between 74 and 800
    // and y between 56 and 534, outside the palette.
    const bool free = place.x() > leftEdge && place.x() < view.width() && place.y() > topEdge
                      && place.y() < view.height() - bottomEdge && !palette.contains(place);
    return free ? std::optional(toPage(place)) : std::nullopt;
}

QPointF RingController::middle() const
{
    const QSizeF view = workspace()->viewport();
    return toPage(QPointF(view.width(), view.height()) / 2);
}

void RingController::hover(QPointF place, QRectF palette)
{
    if (const auto page = freePlace(place, palette))
        m_work.hover(*page, zoom());
    else
        m_work.leave();
    emit changed();
}

void RingController::leave()
{
    m_work.leave();
    emit changed();
}

void RingController::click(QPointF place, QRectF palette)
{
    // A click on a covered place commits nothing and only ends the hovering.
    if (const auto page = freePlace(place, palette))
        keep(m_work.click(*page, zoom()));
    else
        leave();
}

void RingController::carry(int corners, QPointF place, QRectF palette)
{
    // Unlike hover, this hands a covered place on as nothing, so that m_work still learns of the
    // corners being carried.
    m_work.carry(corners, freePlace(place, palette), zoom());
    emit changed();
}

void RingController::putDown(QPointF place, QRectF palette) { keep(m_work.putDown(freePlace(place, palette), zoom())); }

void RingController::step(int by)
{
    m_work.step(by, middle(), zoom());
    emit changed();
}

void RingController::enter() { keep(m_work.enter(middle(), zoom())); }

void RingController::check()
{
    if (!workspace()->trying())
        return;
    // Checks against the rings of page(), whereas follow takes those of shown().
    m_work.check(workspace()->document().page().rings.value_or(RingSheet()));
    emit changed();
}

void RingController::keep(RingWork::Made made)
{
    if (made)
        workspace()->commit(SketchHistory::Molecule{std::move(made)});
    // Runs even if nothing was made, so that m_work again matches the document and views hear of a
    // changed status or preview.
    follow();
}

QList<InkLine> RingController::areas() const
{
    QList<InkLine> areas;
    for (const RingSheet::Ring& ring : m_work.sheet().rings)
        areas.append({pathOf(ring), withAlpha(VelariTheme::lagoon(), 0.055)});
    if (m_work.preview()) {
        const bool erasing = m_work.tool().kind == Kind::erase;
        areas.append({pathOf(*m_work.preview()), withAlpha(erasing ? VelariTheme::danger() : VelariTheme::sky(), 0.1)});
    }
    return areas;
}

QList<InkLine> RingController::lines() const
{
    QList<InkLine> lines;
    for (const RingSheet::Edge& edge : m_work.sheet().edges()) {
        // Edges stand out only while the hand works on this layer; otherwise all have the plain
        // colour and width.
        const bool concerned = active() && m_work.concerns(edge);
        lines.append({pathOf(edge), concerned ? VelariTheme::apricot() : VelariTheme::text(), concerned ? 5.0 : 4.0});
    }
    if (m_work.floating())
        lines.append({pathOf(*m_work.floating()), VelariTheme::muted(), 2});
    if (m_work.preview()) {
        const bool erasing = m_work.tool().kind == Kind::erase;
        lines.append(
            {pathOf(*m_work.preview()), erasing ? VelariTheme::danger() : VelariTheme::sky(), 2, false, {7, 7}});
    }
    return lines;
}
