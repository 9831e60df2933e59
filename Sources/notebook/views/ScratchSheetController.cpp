/*
 * Turns pointer movements into strokes on a scratch sheet and the sheet into lines to paint.
 * Points are kept as fractions of the paper, so a drawing follows the sheet when it is shown in
 * another size. A stroke grows in m_stroke from press() through drag() and joins the sheet in
 * release(). Changes by the user go through edit(), which emits edited(), while setSheet() emits
 * only changed(), so a sheet set from outside isn't reported back as an edit.
 */
#include "notebook/views/ScratchSheetController.h"

void ScratchSheetController::setSheet(const TaskSheet& sheet)
{
    if (sheet == m_sheet)
        return;
    m_sheet = sheet;
    emit changed();
}

QList<InkLine> ScratchSheetController::lines() const
{
    const auto onPaper = [this](QPointF place) {
        return QPointF(place.x() * m_paper.width(), place.y() * m_paper.height());
    };
    QList<InkLine> lines;
    // The unfinished stroke is painted last, above the finished ones.
    for (const QList<QPointF>& points : m_sheet.lines + QList<QList<QPointF>>{m_stroke}) {
        if (points.isEmpty())
            continue;
        QPainterPath path(onPaper(points.first()));
        for (const QPointF& point : points)
            path.lineTo(onPaper(point));
        path.lineTo(path.currentPosition() + QPointF(0.01, 0)); // or a dot would be a line without length
        lines.append({.path = path, .color = m_ink, .width = 2});
    }
    return lines;
}

/// New sheets step down from the upper right corner, four in a row.
QPointF ScratchSheetController::anchor() const
{
    // Sheet 1 lies at (0.98, 0.08), sheet 2 at (0.92, 0.29), and sheet 5 is back at the first
    // place.
    const double step = double((m_sheet.number - 1) % 4);
    return m_sheet.placement.value_or(QPointF(0.98 - 0.06 * step, 0.08 + 0.21 * step));
}

void ScratchSheetController::press(QPointF place)
{
    m_stroke.clear();
    drag(place);
    drag(place); // a mere click leaves a line too, though it is no more than a dot
}

void ScratchSheetController::drag(QPointF place)
{
    // On paper 286 wide, 143 becomes 0.5. The lower bound of 1 avoids a division by zero while the
    // paper has no size.
    m_stroke.append({place.x() / std::max(m_paper.width(), 1.0), place.y() / std::max(m_paper.height(), 1.0)});
    emit changed();
}

void ScratchSheetController::release(QPointF place)
{
    drag(place);
    TaskSheet sheet = m_sheet;
    // The stroke is emptied as it is handed over, before edit() signals, or lines() would paint it
    // twice.
    sheet.lines.append(std::exchange(m_stroke, {}));
    edit(sheet);
}

void ScratchSheetController::takeBack()
{
    m_stroke.clear();
    emit changed();
}

void ScratchSheetController::undo()
{
    TaskSheet sheet = m_sheet;
    if (!sheet.lines.isEmpty())
        sheet.lines.removeLast();
    edit(sheet);
}

void ScratchSheetController::lay(QPointF anchor, QSizeF extent)
{
    TaskSheet sheet = m_sheet;
    sheet.placement = anchor;
    sheet.dimensions = extent;
    edit(sheet);
}

void ScratchSheetController::edit(TaskSheet sheet)
{
    // The first edit fixes the size shown so far, so a later change of the default doesn't resize
    // a sheet that was worked on.
    if (!sheet.dimensions)
        sheet.dimensions = extent();
    if (sheet == m_sheet)
        return;
    m_sheet = std::move(sheet);
    emit changed();
    emit edited(m_sheet);
}
