/*
 * Draws 38 lines, each of two curves that shift a little further as t goes from 0 to 1, and turns
 * them into one mesh.
 */
#include "dashboard/views/DashboardContours.h"

#include "VelariUI/Ink/VelariInk.h"
#include "VelariUI/Layout/Tokens.h"

InkMesh dashboardContours(QSizeF size, QColor ink)
{
    constexpr int count = 38;
    QList<InkLine> lines;
    for (int i = 0; i < count; ++i) {
        const double t = double(i) / (count - 1);
        const auto at = [size](double x, double y) { return QPointF(x * size.width(), y * size.height()); };
        // Every sixth line, from i = 0 to 36, is about twice as strong.
        ink.setAlphaF(i % 6 == 0 ? 0.096F : 0.046F);
        InkLine line{.color = ink, .width = VelariStroke::artwork};
        // Both curves begin and end outside the range from 0 to 1, so their ends lie beyond the
        // size.
        line.path.moveTo(at(-0.10, 0.18 + 0.64 * t));
        line.path.cubicTo(at(0.18 + 0.66 * t, 0.66 + 0.38 * t), at(0.08 + 0.30 * t, -0.31 + 0.42 * t),
                          at(0.62 + 0.42 * t, -0.04));
        line.path.moveTo(at(0.25 + 0.50 * t, 1.06));
        line.path.cubicTo(at(0.78, 0.54 + 0.65 * t), at(1 - 0.26 * t, 1.02 - 0.53 * t), at(1.06, 0.36 + 0.49 * t));
        lines.append(line);
    }
    return inkOf(lines);
}
