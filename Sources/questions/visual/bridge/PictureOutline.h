#pragma once

#include "questions/visual/QuizFilter.h"

QImage reduced(const QImage& picture, QSize size);

/// The outline of what the picture shows, through which it comes as far as the filter says. Without a mask of the subject
/// the brightness decides.
QImage outlined(const QImage& picture, const QImage& subject, const QuizFilter& filter);
