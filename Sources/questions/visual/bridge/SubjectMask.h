#pragma once

#include <QImage>

/// What a picture shows, white before a black ground: taken from the opacity of a picture that was cut out, and looked
/// for in any other. Null where nothing stands out. The mask may be smaller than the picture.
QImage subjectMask(const QImage& picture);
