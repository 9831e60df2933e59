#pragma once

#include <QColor>
#include <QImage>
#include <QString>

/// A symbol drawn in one colour into a square of so many pixels. Symbols are named as in VelariIcon. A name that has
/// no picture gives the empty frame that stands for a missing symbol.
QImage symbolImage(const QString& symbol, const QColor& color, int pixels);
