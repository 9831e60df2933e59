#pragma once

#include "questions/CreatorQuestion.h"

/// A question that is answered by typing this text.
inline CreatorQuestion typedQuestion(const QString& prompt, const QString& answer)
{
    CreatorQuestion question(CreatorQuestionModule::freeText);
    question.setPrompt(prompt);
    question.solution.primary = answer;
    return question;
}
