/*
 * Paints the bonds of a molecule as parallel lines or wedges, in an item only as large as they
 * need. Each change of the molecule lets lieOverBonds() fit position and size to the ends of the
 * bonds and ask for a repaint. The ends are points of the parent layer, so paint() first shifts
 * the painter back by the item's own position.
 */
#include "chemistry/views/MoleculeBonds.h"

#include "VelariUI/Appearance/AppearanceStore.h"
#include "VelariUI/Appearance/Theme.h"

#include <QPainter>

#include <cmath>

namespace {

constexpr double between = 6;    ///< the lines of a double bond
constexpr double wedgeSide = 10; ///< from the middle of a wedge's broad end
constexpr int hashes = 12;       ///< of a wedge that points away

/// At right angles to the way between two points, of this length.
QPointF across(const QPointF& from, const QPointF& to, double length)
{
    const QPointF way = to - from;
    // A way of (3, 4) with length 10 gives (-8, 6). The lower limit of 1 avoids a division by zero
    // when both points coincide.
    return QPointF(-way.y(), way.x()) * length / std::max(std::hypot(way.x(), way.y()), 1.0);
}

void drawLines(QPainter& painter, const QPointF& from, const QPointF& to, int order)
{
    for (int line = 0; line < order; ++line) {
        // Spreads the lines evenly about the middle: order 1 gives 0, order 2 gives -3 and 3,
        // order 3 gives -6, 0 and 6.
        const QPointF aside = across(from, to, (line - (order - 1) * 0.5) * between);
        painter.drawLine(from + aside, to + aside);
    }
}

void drawWedge(QPainter& painter, const QPointF& center, const QPointF& tip, bool toward)
{
    const QPointF aside = across(center, tip, wedgeSide);
    const std::array corners = {center, tip + aside, tip - aside};
    if (toward) {
        painter.save();
        // Filled by the brush alone, as an outline would widen the wedge. The bonds after it need
        // the pen again, hence save() and restore().
        painter.setPen(Qt::NoPen);
        painter.drawConvexPolygon(corners.data(), int(corners.size()));
        painter.restore();
        return;
    }
    // Starts at 1, since a hash at the very center would have no length; the last one lies on the
    // broad end.
    for (int hash = 1; hash <= hashes; ++hash) {
        const double part = double(hash) / hashes;
        painter.drawLine(center + part * (corners[1] - center), center + part * (corners[2] - center));
    }
}

} // namespace

MoleculeBonds::MoleculeBonds(QQuickItem* parent) : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, [this] { update(); });
}

void MoleculeBonds::setMolecule(MoleculeController* molecule)
{
    if (!m_molecule.change(molecule, this))
        return;
    if (molecule)
        connect(molecule, &MoleculeController::changed, this, &MoleculeBonds::lieOverBonds);
    lieOverBonds();
    emit moleculeChanged();
}

void MoleculeBonds::lieOverBonds()
{
    QPolygonF ends;
    if (m_molecule)
        for (const auto& [a, b, order] : m_molecule->sheet().edges)
            ends << m_molecule->placeOf(a) << m_molecule->placeOf(b);
    // The margin holds the broad ends of wedges, which reach 10 to each side of the tip. Without
    // bonds the area stays empty instead of growing to 20 by 20.
    QRectF area =
        ends.isEmpty() ? QRectF() : ends.boundingRect().adjusted(-wedgeSide, -wedgeSide, wedgeSide, wedgeSide);
    if (parentItem())
        area &= QRectF({}, parentItem()->size());
    // Rounded outward to whole numbers, so that no edge is cut off.
    const QRect whole = area.toAlignedRect();
    setPosition(whole.topLeft());
    setSize(whole.size());
    // Needed even if position and size stay the same: the order of a bond or a wedge may have
    // changed within the same area.
    update();
}

void MoleculeBonds::paint(QPainter* painter)
{
    if (!m_molecule)
        return;
    painter->translate(-position());
    painter->setPen(QPen(VelariTheme::text(), 2));
    painter->setBrush(VelariTheme::text());
    const MoleculeSheet& sheet = m_molecule->sheet();
    for (const auto& [a, b, order] : sheet.edges) {
        // A wedge replaces the lines, whatever the order of the bond. It brings its own center and
        // tip, because the edge doesn't tell which end is the narrow one.
        if (const auto wedge = sheet.wedge(a, b))
            drawWedge(*painter, m_molecule->placeOf(wedge->center), m_molecule->placeOf(wedge->tip), wedge->toward);
        else
            drawLines(*painter, m_molecule->placeOf(a), m_molecule->placeOf(b), order);
    }
}
