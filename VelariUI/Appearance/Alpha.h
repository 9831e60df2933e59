#pragma once

#include <QColor>

/// A colour with this opacity, from 0 to 1: what Qt.alpha is in QML.
inline QColor withAlpha(QColor color, double alpha)
{
    color.setAlphaF(float(alpha));
    return color;
}
