#pragma once

#include "VelariUI/Pictures/PictureNode.h"

#include <QColor>
#include <QString>

/// A symbol drawn in one colour into a square of so many pixels. Symbols are named as in VelariIcon. A name that has
/// no picture gives the empty frame that stands for a missing symbol.
QImage symbolImage(const QString& symbol, const QColor& color, int pixels);

/// The same for a place of an item.
PictureSource symbolPicture(const QString& symbol, const QColor& color, const QRectF& place);
