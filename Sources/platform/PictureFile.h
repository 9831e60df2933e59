#pragma once

#include "platform/Files.h"

#include <QImage>

/// The picture of a file as people see it: upright as its camera was held, and made smaller where its longer side has
/// more than so many pixels. None where it can't be read. That holds for a drive that no longer answers, for files
/// that would take much memory or name other files, and for formats that the dialogs for pictures don't offer.
QImage readPicture(const QString& file, int longestSide);

/// The same for people who chose the file and have to know why there is none: `tooLarge`, where a smaller one would do.
FileResult<QImage> readChosenPicture(const QString& file, int longestSide);

/// The same from the bytes of such a file.
QImage readPicture(const QByteArray& bytes, int longestSide);
