#pragma once

#include "offline/OfflineProblem.h"
#include "questions/media/QuizMediaPlayer.h"

/// The part of a recording that a question of an offline assignment plays. Without a length it goes on to the end.
struct OfflineClip {
    QByteArray bytes;
    double offset = 0; ///< in seconds
    std::optional<double> length;
};

/// A player with the clip ready to be played. The recording stays in memory.
QCoro::Task<OfflineResult<std::unique_ptr<QuizMediaPlayer>>> offlineQuizPlayer(OfflineClip clip);
