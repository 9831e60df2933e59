#pragma once

#include "questions/visual/QuizFilter.h"

/// The picture with the effect of the filter and what its reveal lays over it, but for the outline.
QImage withEffects(const QImage& picture, const QuizFilter& filter, double scale);
