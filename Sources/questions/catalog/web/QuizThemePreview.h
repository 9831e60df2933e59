#pragma once

#include "questions/anime/QuizAnimeSong.h"
#include "questions/media/QuizMediaSource.h"

/// A song of a show that can be heard, with a copy of it that lies there as long as somebody holds this.
struct QuizThemePreview {
    QUrl url; ///< where it came from
    std::shared_ptr<const MediaFolder> folder;
    QString file;

    /// The first of a song's addresses that really plays. Nothing when none does, or when it was stopped.
    static QCoro::Task<std::optional<QuizThemePreview>> firstPlayable(QuizAnimeSong song, std::stop_token stopped);
    /// As the clip of a question.
    QCoro::Task<MediaResult<QuizMediaSource::Pointer>> load(std::stop_token stopped) const;
};
