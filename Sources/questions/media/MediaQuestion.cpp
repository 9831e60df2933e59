/*
 * Puts a whole piece of media into a question, with every other setting of the clip back at its
 * default.
 */
#include "questions/media/MediaQuestion.h"

void takeClip(CreatorQuestion& question, const QuizMediaSource::Pointer& media,
              const std::optional<QuizOpenClip>& libraryClip)
{
    question.media = {};
    question.media.source = media;
    question.media.range = {0, media->duration};
    question.media.libraryClip = libraryClip;
    question.anime.previewSource.reset();
}
