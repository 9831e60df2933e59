#include "samples/SampleDrawing.h"

#include "VelariUI/Appearance/Theme.h"

QList<InkLine> SampleDrawing::lines()
{
    QPainterPath curve({20, 90});
    curve.cubicTo({120, -60}, {200, 240}, {300, 90});
    QPainterPath corners({20, 150});
    for (const QPointF corner : {QPointF(80, 110), {100, 170}, {160, 110}, {220, 170}, {300, 130}})
        corners.lineTo(corner);
    QPainterPath straight({30, 200});
    straight.lineTo(290, 215);
    QPainterPath circle;
    circle.addEllipse(QPointF(160, 90), 70, 70);
    return {
        {curve, VelariTheme::accent(), 6},
        {corners, VelariTheme::sky(), 3},
        {straight, VelariTheme::text(), 10, false},
        {straight.translated(0, 24), VelariTheme::text(), 10},
        {curve.translated(0, 150), VelariTheme::action(), 2, true, {10, 6, 2, 6}},
        {circle, QColor(255, 255, 255, 60), 12},
        {circle.translated(0, 30), VelariTheme::brass(), 1, false, {3, 3}},
    };
}
