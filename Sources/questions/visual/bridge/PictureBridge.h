#pragma once

#include "questions/visual/QuizFilter.h"

/// What OpenCV does with pictures for us. A library of its own, loaded with the first picture that needs it: OpenCV would
/// take its share of every start.
struct PictureBridge {
    QImage (*reduced)(const QImage& picture, QSize size);
    QImage (*withEffects)(const QImage& picture, const QuizFilter& filter, double scale);
    QImage (*subjectMask)(const QImage& picture);
    QImage (*outlined)(const QImage& picture, const QImage& subject, const QuizFilter& filter);
};

const PictureBridge& pictureBridge();
