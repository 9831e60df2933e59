#pragma once

#include "questions/catalog/QuizOpenClip.h"
#include "questions/media/QuizClipRange.h"
#include "questions/ProjectClip.h"

/// The clip that a question plays: which media, which part of it, and how.
struct QuizClipState {
    ProjectClip source;
    std::optional<QuizOpenClip> libraryClip; ///< where the media comes from, if from the archive of free videos
    QuizClipRange range;
    double tempo = 100; ///< in percent
    std::optional<double> videoTempo;
    double pitch = 0; ///< shift in semitones
    bool reversed = false;
    qint64 beats = 4;     ///< that are to be counted
    qint64 tolerance = 0; ///< by how many a count may be off

    double playbackTempo(bool video) const { return video ? videoTempo.value_or(100) : tempo; }
    bool validAudioEffects() const;
    bool validBeats() const;
    /// Whether a typed count is right.
    bool acceptsBeats(const QString& count) const;

    /// Leaves of the media only the part that is played, as a practice package carries it, and puts that into one.
    ProjectClip::PackageResult prepareExcerpt(bool video, QuizTransferAssets& package,
                                              const std::stop_token& stopped = {});
    ProjectClip::PackageResult receiveExcerpt(QuizTransferAssets& package, std::optional<bool> video);

    static const records::Description<QuizClipState>& description();
};
