#pragma once

#include "questions/media/QuizClipRange.h"
#include "questions/media/QuizMediaSource.h"

/// The part of a piece of media that a question plays, as a practice package carries it: a small video file, or bare
/// samples of sound.
MediaResult<QByteArray> renderExcerpt(const QuizMediaSource& source, const QuizClipRange& range, bool video,
                                      const std::stop_token& stopped = {});
