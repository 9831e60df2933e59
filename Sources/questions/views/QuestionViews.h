#pragma once

#include "questions/CreatorQuestionModule.h"

/// The view in which questions of this kind are written, below the prompt that all have. It is a QuizEditor, and loaded
/// when it is first needed.
QString editorOf(const CreatorQuestionModule& module);

/// How the prompt of a question is written.
struct PromptField {
    enum Form { text, quote, places, step }; ///< two places of a distance; the chosen step of a chain
    Form form = text;
    int lines = 2;
    bool required = false;
};
PromptField promptFieldOf(const CreatorQuestionModule& module);
