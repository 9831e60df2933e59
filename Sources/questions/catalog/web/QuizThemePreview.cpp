#include "questions/catalog/web/QuizThemePreview.h"

#include "questions/MediaDownload.h"

QCoro::Task<std::optional<QuizThemePreview>> QuizThemePreview::firstPlayable(QuizAnimeSong song,
                                                                             std::stop_token stopped)
{
    for (const QUrl& url : std::as_const(song.audio)) {
        auto folder = MediaFolder::make();
        if (!folder)
            continue;
        const auto kept = std::make_shared<const MediaFolder>(std::move(*folder));
        auto downloading = downloadMedia(url, false, kept, stopped);
        const MediaResult<QString> file = co_await downloading;
        if (stopped.stop_requested())
            co_return std::nullopt;
        if (!file)
            continue;
        QuizThemePreview preview{url, kept, *file};
        auto trying = preview.load(stopped);
        const auto source = co_await trying;
        if (stopped.stop_requested())
            co_return std::nullopt;
        if (source)
            co_return preview;
    }
    co_return std::nullopt;
}

QCoro::Task<MediaResult<QuizMediaSource::Pointer>> QuizThemePreview::load(std::stop_token stopped) const
{
    return QuizMediaSource::load(QUrl::fromLocalFile(file), false, url.fileName(), std::move(stopped));
}
