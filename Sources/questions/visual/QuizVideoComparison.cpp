/*
 * Cuts a frame at one column and joins the untouched left part with the filtered right part.
 */
#include "questions/visual/QuizVideoComparison.h"

#include <QPainter>

QuizVideoComparison::Regions QuizVideoComparison::regions(const QRect& frame) const
{
    const int width = int(std::lround(m_split * frame.width()));
    // A split of 0.25 on 400 pixels gives columns 0 to 99 and 100 to 399, without gap or overlap.
    return {frame.adjusted(0, 0, width - frame.width(), 0), frame.adjusted(width, 0, 0, 0)};
}

QImage QuizVideoComparison::compose(const QImage& original, const QImage& filtered) const
{
    const Regions parts = regions(original.rect());
    if (parts.original.isEmpty())
        return filtered;
    if (parts.effect.isEmpty())
        return original;
    QImage both = filtered;
    QPainter painter(&both);
    // Replaces pixels instead of blending, so the filtered picture doesn't show through
    // transparent places.
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    painter.drawImage(parts.original, original, parts.original);
    return both;
}
