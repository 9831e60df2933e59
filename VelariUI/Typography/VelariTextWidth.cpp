#include "VelariUI/Typography/VelariTextWidth.h"

#include <QFontMetricsF>

#include <algorithm>
#include <cmath>

double VelariTextWidth::of(const QString& text, const QFont& font)
{
    const QFontMetricsF metrics(font);
    double widest = 0;
    for (const QStringView line : QStringView(text).split(u'\n'))
        widest = std::max(widest, metrics.horizontalAdvance(line.toString()));
    return widest > 0 ? std::ceil(widest) + 1 : 0; // a Text may round up once more
}
