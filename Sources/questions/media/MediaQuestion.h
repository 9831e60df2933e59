#pragma once

#include "questions/CreatorQuestion.h"
#include "questions/media/QuizMediaSource.h"

/// Makes all of this media the clip of a question, as it is. It then counts as the author's own.
void takeClip(CreatorQuestion& question, const QuizMediaSource::Pointer& media,
              const std::optional<QuizOpenClip>& libraryClip = {});
