#pragma once

#include "questions/CreatorQuestion.h"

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

/// How a question is tried.
struct TrialForm {
    QString view = QStringLiteral("TrialStage"); ///< a TrialView; none where there is no way to try it
    QString game;                                ///< a TrialGame that is played above the reply
    bool replies = true;                         ///< it is answered by choosing or typing
    bool prompt = true;                          ///< which stands above the game, unless that shows it itself
};
TrialForm trialFormOf(const CreatorQuestion& question);
