/*
 * Fills the outline of a sheet with the paper colour, clipped while it is only partly revealed.
 * Changes of a property or of the size go through `changed`, which also asks for the repaint.
 */
#include "entry/views/PaperSheet.h"

#include "entry/views/EntryInk.h"

#include <QPainter>

PaperSheet::PaperSheet(QQuickItem* parent) : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(this, &PaperSheet::changed, this, [this] { update(); });
}

double PaperSheet::uncovered() const { return m_reveal < 1 ? PaperReveal{m_reveal}.clear(size()) : width(); }

void PaperSheet::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickPaintedItem::geometryChange(now, before);
    if (now.size() != before.size())
        emit changed();
}

void PaperSheet::paint(QPainter* painter)
{
    if (m_reveal < 1)
        painter->setClipPath(PaperReveal{m_reveal}.path(size()));
    const auto reserve = m_reserve > 0 ? std::optional(m_reserve) : std::nullopt;
    QPainterPath sheet = PaperEdge{m_notchedLeft ? 1 - m_center : m_center, m_depth, reserve}.path(size());
    // Half a turn moves the notch from right to left but also turns top into bottom, hence `1 -
    // m_center` above: a centre of 0.3 goes in as 0.7 and ends at 0.3.
    if (m_notchedLeft)
        sheet = QTransform::fromTranslate(width(), height()).rotate(180).map(sheet);
    painter->fillPath(sheet, EntryInk::paper());
}
