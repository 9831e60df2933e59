/*
 * Checks a clip by its first bytes, opens it on a thread of the global pool, fits the wanted range
 * to the real duration and prepares a player with it. Whatever fails on the way ends in the same
 * invalidPackage.
 */
#include "offline/OfflineClip.h"

#include "questions/media/OfflineQuizMedia.h"

#include <QCoroFuture>

#include <QtConcurrentRun>

using Source = QuizMediaSource::Pointer;

namespace {

/// Whether bytes begin as the sounds and films do that assignments may hold: WAVE, MP3, MPEG-4 and QuickTime.
bool isRecording(QByteArrayView bytes)
{
    if (bytes.size() < 12 || bytes.size() > OfflineQuizMedia::maxBytes)
        return false;
    // An MP3 without an ID3 tag starts with a frame whose first eleven bits are set, so FF FB
    // passes.
    const bool sound = bytes.startsWith("ID3") || (uchar(bytes[0]) == 0xFF && uchar(bytes[1]) >= 0xE0);
    return sound || bytes.sliced(4, 4) == "ftyp" || (bytes.startsWith("RIFF") && bytes.sliced(8, 4) == "WAVE");
}

} // namespace

QCoro::Task<OfflineResult<std::unique_ptr<QuizMediaPlayer>>> offlineQuizPlayer(OfflineClip clip)
{
    const auto unsound = refused(OfflineQuizError::invalidPackage);
    if (!isRecording(clip.bytes))
        co_return unsound;
    const auto opening = QtConcurrent::run([bytes = clip.bytes] { return QuizMediaSource::recording(bytes); });
    const MediaResult<Source> source = co_await opening;
    if (!source)
        co_return unsound;
    const double duration = (*source)->duration, length = clip.length.value_or(duration - clip.offset);
    // At 4 s of a 10 s recording, a clip without a length gets 6 s. NaN fails the comparisons, but
    // infinity needs the last test.
    if (!(clip.offset >= 0 && clip.offset < duration && length > 0 && std::isfinite(length)))
        co_return unsound;

    auto player = std::make_unique<QuizMediaPlayer>();
    QuizClipSettings settings;
    settings.range = {clip.offset, length};
    auto preparing = player->prepare(*source, (*source)->video, settings);
    co_await preparing;
    if (!player->isPrepared())
        co_return unsound;
    co_return std::move(player);
}
