#pragma once

#include <QImage>

/// The picture of a file as people see it: upright as its camera was held, and made smaller where its longer side has
/// more than so many pixels. None where it can't be read.
QImage readPicture(const QString& file, int longestSide);
