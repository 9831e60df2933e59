/*
 * Paints one line of crosses as a picture and repeats it down the board, once for each row and
 * once more. updatePaintNode() keeps its node between frames and describes the picture by a key
 * and a function that paints it.
 */
#include "widgets/views/WidgetMarks.h"

#include "VelariUI/Ink/InkBrush.h"
#include "VelariUI/Ink/VelariInk.h"
#include "VelariUI/Layout/Tokens.h"
#include "VelariUI/Pictures/RepeatedPicture.h"

namespace {

constexpr double arm = 3, gutter = VelariGap::widgetGrid / 2;

/// Those above the first row, on a board of that width.
PictureSource::Painted crosses(double width, int columns, const QColor& color, double pixels)
{
    const double pitch = (width + VelariGap::widgetGrid) / columns;
    QPainterPath path;
    for (int column = 0; column <= columns; ++column) {
        // The middle of the gap before each column. The first lies half a gap left of the board
        // and the last, at pitch * columns - gutter, half a gap right of its width.
        const QPointF middle(pitch * column - gutter, -gutter);
        for (const QPointF way : {QPointF(arm, 0), QPointF(0, arm)}) {
            path.moveTo(middle - way);
            path.lineTo(middle + way);
        }
    }
    const QRect place = QTransform::fromScale(pixels, pixels).mapRect(path.boundingRect()).toAlignedRect();
    // The path's bounds leave out the thickness of its lines, so without this edge their outer
    // sides could be cut off.
    const QRect withEdge = place.adjusted(-2, -2, 2, 2);
    QImage picture(withEdge.size(), QImage::Format_ARGB32_Premultiplied);
    picture.fill(Qt::transparent);
    const InkLine line{.path = path, .color = color, .width = VelariStroke::outline, .roundEnds = false};
    InkBrush(picture, withEdge.topLeft(), pixels).paint(inkOf({line}), 0, 1);
    return {picture, withEdge.topLeft()};
}

} // namespace

QSGNode* WidgetMarks::updatePaintNode(QSGNode* old, UpdatePaintNodeData*)
{
    auto* marks = old ? static_cast<RepeatedPicture*>(old) : new RepeatedPicture(*window());
    // Whatever crosses() draws from has to be in the key, apart from the pixels it is given. The
    // rows are left out, as they only alter how often the picture is repeated.
    const PictureSource::Key key{qHashMulti(3, width(), m_columns, m_color.rgba()), 0};
    const auto paint = [width = width(), columns = m_columns, color = m_color](double pixels) {
        return crosses(width, columns, color, pixels);
    };
    // With 4 rows there are 5 lines: one above each row and one below the last.
    marks->show({key, paint}, m_rows + 1, {0, VelariSize::widgetPitch});
    return marks;
}
