#pragma once

#include "questions/visual/QuizVisualKind.h"

class CreatorQuestion;

/// How high the editor of a question is about, before it has been shown and measured. In low windows it is compact.
double estimatedEditorHeight(const CreatorQuestion& question, bool compact);

/// The part of it in which a picture question shows its pictures.
double pictureEditorHeight(QuizVisualKind kind, bool compact);
