#pragma once

#include "questions/CreatorQuestion.h"

/// What can be wrong with a question that is otherwise ready, as its author leaves it or an old file brings it.
struct SampleFault {
    std::vector<CreatorQuestionModule> kinds; ///< that can have it
    QString name;
    void (*cause)(CreatorQuestion& question);

    static std::vector<SampleFault> of(const CreatorQuestionModule& kind);
};
