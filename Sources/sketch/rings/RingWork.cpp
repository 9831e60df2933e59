/*
 * Turns pointer and keyboard input into a new sheet of rings without changing the one it holds.
 * hover(), carry() and step() settle what would be done, as a preview or a highlight; commit()
 * applies just that to a copy and returns it. The held sheet changes only in follow(), so a result
 * has to be handed back there before the next step can build on it. leave() clears only what is
 * shown, while drop() also ends the message, the carrying and the keyboard's place.
 */
#include "sketch/rings/RingWork.h"

#include "platform/Plane.h"

using namespace Qt::StringLiterals;
using Kind = RingTool::Kind;

namespace {

// So near a click has to be, in points of the screen.
constexpr double ringAim = 34;
// Divided by the scale, it becomes a distance on the page: at scale 2, 14 points are 7.
constexpr double bondAim = 14;

bool sameRing(const RingSheet::Ring& a, const RingSheet::Ring& b)
{
    return std::equal(a.begin(), a.end(), b.begin(), b.end(), plane::same);
}

} // namespace

QString RingTool::hint() const
{
    switch (kind) {
    case Kind::ring: return u"Klicke auf eine freie Kante, um den Ring anzufügen."_s;
    case Kind::bond: return u"Klicke auf die Bindung, die du ändern möchtest."_s;
    case Kind::erase: break;
    }
    return u"Klicke in den Ring, den du entfernen möchtest."_s;
}

bool RingWork::concerns(const RingSheet::Edge& edge) const
{
    // A ring to be added has both corners of the edge it would join. A ring to be erased is left
    // out, as all its own edges would count.
    return m_highlight == edge
           || (m_tool.kind != Kind::erase && m_preview && RingGeometry::hasCorner(*m_preview, edge.a)
               && RingGeometry::hasCorner(*m_preview, edge.b));
}

QString RingWork::status() const
{
    if (!m_message.isEmpty())
        return m_message;
    return m_sheet.rings.isEmpty() ? u"Wähle einen Ring und klicke auf das Blatt."_s : m_tool.hint();
}

void RingWork::follow(const RingSheet& sheet)
{
    // The same sheet again keeps the message and the picked index.
    if (sheet == m_sheet)
        return;
    m_sheet = sheet;
    drop();
}

void RingWork::choose(const RingTool& tool)
{
    m_tool = tool;
    drop();
}

void RingWork::drop()
{
    leave();
    m_carrying = false;
    m_index = 0;
    m_message.clear();
    m_correct = false;
}

void RingWork::leave()
{
    m_preview.reset();
    m_highlight.reset();
    m_floating.reset();
}

void RingWork::hover(QPointF place, double scale)
{
    leave();
    switch (m_tool.kind) {
    case Kind::ring: m_preview = m_sheet.preview(m_tool.count, place, ringAim / scale); break;
    case Kind::bond: m_highlight = m_sheet.nearestEdge(place, bondAim / scale); break;
    case Kind::erase:
        if (const auto ring = m_sheet.ringAt(place))
            m_preview = m_sheet.rings[*ring];
    }
}

RingWork::Made RingWork::click(QPointF place, double scale)
{
    // What is committed is what lies under the click, not under an earlier hover.
    hover(place, scale);
    return commit();
}

void RingWork::carry(int corners, std::optional<QPointF> place, double scale)
{
    // Only the start of a carry drops the message and the index; later moves just renew what is
    // shown.
    if (!m_carrying)
        drop();
    m_carrying = true;
    m_tool = {Kind::ring, corners};
    if (!place)
        return leave();
    hover(*place, scale);
    if (!m_preview)
        m_floating = RingGeometry::centered(corners, *place);
}

RingWork::Made RingWork::putDown(std::optional<QPointF> place, double scale)
{
    m_carrying = false;
    if (place)
        return click(*place, scale);
    leave();
    return {};
}

void RingWork::step(int by, QPointF center, double scale)
{
    if (m_sheet.rings.isEmpty())
        return hover(center, scale);
    const auto edges = m_sheet.edges();
    const qsizetype count = m_tool.kind == Kind::erase ? m_sheet.rings.size() : edges.size();
    // Adding count lets a step back from 0 wrap round: (0 - 1 + 11) % 11 = 10. This needs a step
    // no lower than -count.
    m_index = (m_index + by + count) % count;
    leave();
    if (m_tool.kind == Kind::erase) {
        m_preview = m_sheet.rings[m_index];
        return;
    }
    // This stays even if no ring fits on the edge, so the user sees where the keyboard is.
    m_highlight = edges[m_index];
    if (m_tool.kind == Kind::ring)
        m_preview = m_sheet.attached(m_tool.count, edges[m_index]);
}

RingWork::Made RingWork::enter(QPointF center, double scale)
{
    if (!m_preview && !m_highlight)
        step(0, center, scale);
    return commit();
}

void RingWork::check(const RingSheet& target)
{
    m_correct = m_sheet.matches(target);
    m_message =
        m_correct ? u"Die Ringstruktur stimmt."_s : u"Überprüfe die Ringe, ihre Verbindungen und die Bindungsarten."_s;
}

RingWork::Made RingWork::commit()
{
    m_correct = false;
    RingSheet changed = m_sheet;
    const bool done = change(changed);
    // change() reads the preview and the highlight, so they may go only now.
    leave();
    if (done) {
        m_message.clear();
        // Setting the order that a bond already has succeeds, but gives no new sheet.
        return changed == m_sheet ? Made() : std::move(changed);
    }
    switch (m_tool.kind) {
    case Kind::ring: m_message = u"Hier passt kein Ring. Probiere eine andere freie Kante."_s; break;
    case Kind::bond: m_message = u"Wähle eine Kante, an der diese Bindung möglich ist."_s; break;
    case Kind::erase: m_message = u"Wähle einen Ring, dessen Entfernen die Struktur nicht trennt."_s; break;
    }
    return {};
}

bool RingWork::change(RingSheet& sheet) const
{
    switch (m_tool.kind) {
    case Kind::ring: return m_preview && sheet.add(*m_preview);
    case Kind::bond: return m_highlight && sheet.setOrder(m_tool.count, *m_highlight);
    case Kind::erase: break;
    }
    // The preview is a copy without an index, hence the search by corners. If none is found, -1
    // makes remove() refuse.
    const auto ring = std::find_if(sheet.rings.begin(), sheet.rings.end(),
                                   [this](const Ring& ring) { return m_preview && sameRing(ring, *m_preview); });
    return sheet.remove(ring == sheet.rings.end() ? -1 : ring - sheet.rings.begin());
}
