#pragma once

#include "questions/CreatorQuestion.h"

// What keeps the answers of a question from being played, in the words shown to the author.

std::optional<QString> textProblem(const CreatorQuestion& question);   ///< of the text to be typed
std::optional<QString> choiceProblem(const CreatorQuestion& question); ///< of the answers to choose from
/// Of whichever the author chose, for the kinds that can be answered in both ways.
std::optional<QString> answerProblem(const CreatorQuestion& question);
