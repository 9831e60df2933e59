/*
 * Turns files, addresses and bytes into checked `QuizMediaSource` objects, and later serves their
 * samples. `load` and `open` put a copy into a new folder and pass it to `examine`, which decodes
 * the sound and measures the media; `excerpt` and `recording` keep the bytes in memory instead.
 * All but bare samples are measured by `readThrough`. `pcm` reads decoded frames from the folder
 * or from memory, after a delayed decoding where one is due.
 */
#include "questions/media/QuizMediaSource.h"

#include "platform/Text.h"
#include "questions/media/MediaFile.h"
#include "questions/media/OfflineQuizMedia.h"
#include "questions/media/SoundCapture.h"
#include "questions/media/SoundDecoder.h"
#include "questions/MediaDownload.h"

#include <QCoroFuture>

#include <QBuffer>
#include <QFileInfo>
#include <QtConcurrentRun>

using Pointer = QuizMediaSource::Pointer;

namespace {

// A file that can't be opened still gives a device, only a closed one; `pcm` tests for that.
std::unique_ptr<QIODevice> deviceOf(const QString& path)
{
    auto file = std::make_unique<QFile>(path);
    file->open(QIODevice::ReadOnly);
    return file;
}

std::unique_ptr<QIODevice> deviceOf(const QByteArray& bytes)
{
    auto buffer = std::make_unique<QBuffer>();
    buffer->setData(bytes);
    buffer->open(QIODevice::ReadOnly);
    return buffer;
}

/// Whether there is a picture of at most 4K, upright or lying, and a way to decode it.
bool showsPicture(std::unique_ptr<QIODevice> device)
{
    const auto file = MediaFile::open(std::move(device));
    if (!file || !file->video())
        return false;
    // Sorting the sides lets 1080 by 1920 pass like 1920 by 1080.
    const auto [smaller, larger] = std::minmax(file->video()->codecpar->width, file->video()->codecpar->height);
    if (smaller < 1 || smaller > 2160 || larger > 4096)
        return false;
    const auto decoder = MediaFile::decoder(file->video());
    const Av<AVPacket> packet(av_packet_alloc());
    const Av<AVFrame> picture(av_frame_alloc());
    // Stops at the first decoded picture, as one is proof enough. Without a decoder the loop is
    // skipped and the answer is no.
    while (decoder && file->next(packet.get())) {
        if (packet->stream_index == file->video()->index)
            avcodec_send_packet(decoder.get(), packet.get());
        av_packet_unref(packet.get());
        if (avcodec_receive_frame(decoder.get(), picture.get()) >= 0)
            return true;
    }
    // A short video may be over before its first picture comes out.
    return decoder && avcodec_send_packet(decoder.get(), nullptr) >= 0
           && avcodec_receive_frame(decoder.get(), picture.get()) >= 0;
}

/// Reads media to its end and gives its duration: what a file says of it beforehand may be a guess.
MediaResult<double> readThrough(MediaFile& file, SoundDecoder* sound, const std::stop_token& stopped)
{
    const Av<AVPacket> packet(av_packet_alloc());
    double end = 0;
    // The small tolerance forgives rounding: 1800.0000005 s passes and is returned as 1800, while
    // 1800.1 s is refused. The loop tests it too, so media that is far too long isn't read to its
    // end.
    const auto tooLong = [&] { return end > QuizMediaSource::longest + 1e-6; };
    while (!tooLong() && file.next(packet.get())) {
        if (stopped.stop_requested())
            return failed(Cancelled());
        const bool picture = file.video() && packet->stream_index == file.video()->index;
        const AVStream* track = picture ? file.video() : file.sound();
        // Some formats tell only when a picture is decoded.
        const int64_t time = packet->pts != AV_NOPTS_VALUE ? packet->pts : packet->dts;
        // With a decoder the end comes from the samples it really gave; other packets count by
        // their time stamps.
        if (!picture && sound) {
            sound->decode(packet.get());
            end = std::max(end, sound->end());
        } else if (time != AV_NOPTS_VALUE) {
            const double packetEnd = file.seconds(time + packet->duration, track);
            end = std::max(end, std::min(packetEnd, file.indexedEnd(track)));
        }
        // Each read fills the packet anew, so what it held must be released first.
        av_packet_unref(packet.get());
    }
    // The decoder may hold back samples after the last packet. The null packet asks for them, so
    // the end is measured once more.
    if (sound) {
        sound->decode(nullptr);
        end = std::max(end, sound->end());
    }
    // An end of 0 means that nothing with a time or a sample was found.
    if (end <= 0 || tooLong())
        return failed(QuizMediaFailure::duration);
    return std::min(end, QuizMediaSource::longest);
}

/// Checks and decodes media that has been copied into its folder.
MediaResult<Pointer> examine(MediaFolder folder, const QString& copy, bool video, const QString& name,
                             const std::stop_token& stopped)
{
    const auto file = MediaFile::open(deviceOf(copy));
    if (!file)
        return failed(QuizMediaFailure::duration);
    // The look at the picture gets a device of its own, because it reads ahead and `file` must
    // still be at its beginning for `readThrough`.
    if (video && !showsPicture(deviceOf(copy)))
        return failed(QuizMediaFailure::video);
    if (!video && !file->sound())
        return failed(QuizMediaFailure::audio);

    SoundCapture capture(video ? QString() : folder.samples());
    std::optional<SoundDecoder> sound;
    if (file->sound()) {
        // `readThrough` drives the decoder, which hands its samples to `capture` through this
        // callback. `capture` is declared before `sound` because the callback refers to it.
        sound.emplace(*file, [&](qint64 first, std::span<const float> samples) { capture.add(first, samples); });
        if (!sound->valid())
            return failed(QuizMediaFailure::audio);
    }
    const auto duration = readThrough(*file, sound ? &*sound : nullptr, stopped);
    if (!duration)
        return failed(duration.error());
    // A video without sound gets no levels, which isn't an error.
    auto levels = sound ? capture.finish(*duration) : std::vector<float>();
    if (!levels)
        return failed(levels.error());

    auto source = std::make_shared<QuizMediaSource>();
    source->file = copy;
    source->name = name;
    source->video = video;
    source->duration = *duration;
    source->title = firstCharacters(file->tag("title"), 250);
    source->artist = firstCharacters(file->tag("artist"), 250);
    source->levels = std::move(*levels);
    // The folder moves into the source, so the working copy is kept along with whoever holds the
    // source.
    source->folder = std::move(folder);
    return source;
}

MediaResult<Pointer> videoExcerpt(const QByteArray& bytes, double length)
{
    const auto file = MediaFile::open(deviceOf(bytes));
    if (!file || !showsPicture(deviceOf(bytes)))
        return failed(QuizMediaFailure::video);
    // No decoder is passed, so only time stamps are read and `levels` stays empty.
    const auto duration = readThrough(*file, nullptr, {});
    // The measured duration may differ from the stated one by a tenth of a second: 5.08 s passes
    // for 5 s, and the source then says 5 s.
    if (!duration || std::abs(*duration - length) > 0.1)
        return failed(QuizMediaFailure::video);
    auto source = std::make_shared<QuizMediaSource>();
    source->name = QStringLiteral("Videoausschnitt");
    source->duration = length;
    source->movie = bytes;
    return source;
}

MediaResult<Pointer> soundExcerpt(const QByteArray& bytes, double length)
{
    const std::span samples(reinterpret_cast<const float*>(bytes.constData()),
                            std::size_t(bytes.size()) / sizeof(float));
    // The length must be exactly the quotient of frames and sample rate: 384000 bytes are 48000
    // frames, so only 1.0 is accepted. A single NaN or infinite sample refuses the whole.
    const bool whole =
        bytes.size() % QuizMediaSource::frameBytes == 0
        && length == double(bytes.size() / QuizMediaSource::frameBytes) / QuizMediaSource::sampleRate
        && std::all_of(samples.begin(), samples.end(), [](float sample) { return std::isfinite(sample); });
    if (!whole)
        return failed(QuizMediaFailure::audio);
    auto source = std::make_shared<QuizMediaSource>();
    source->name = QStringLiteral("Audioausschnitt");
    source->duration = length;
    source->samples = bytes;
    return source;
}

/// What people know media by that comes from an address: the last part of it that says something.
QString nameOf(const QUrl& url)
{
    // Empty sections are skipped, so "/a/b.mp3/" gives "b.mp3"; a path without any part leaves the
    // host.
    const QString last = url.path(QUrl::FullyDecoded).section(u'/', -1, -1, QString::SectionSkipEmpty);
    return last.isEmpty() ? url.host() : last;
}

} // namespace

// The parameters are values because the coroutine goes on after its caller's own variables may be
// gone.
QCoro::Task<MediaResult<Pointer>> QuizMediaSource::load(QUrl url, bool video, QString originalName,
                                                        std::stop_token stopped)
{
    if (url.isLocalFile()) {
        const auto opening = QtConcurrent::run(&QuizMediaSource::open, url.toLocalFile(), video, originalName, stopped);
        co_return co_await opening;
    }
    auto made = MediaFolder::make();
    if (!made)
        co_return failed(made.error());
    // Shared, because the download needs the folder first and the worker below takes it over
    // afterwards.
    const auto folder = std::make_shared<MediaFolder>(std::move(*made));
    auto downloading = downloadMedia(url, video, folder, stopped);
    const MediaResult<QString> copy = co_await downloading;
    if (!copy)
        co_return failed(copy.error());
    const QString name = originalName.isEmpty() ? nameOf(url) : originalName;
    // The folder is moved out only here, once the download has ended. The lambda holds copies of
    // all it uses.
    const auto examining = QtConcurrent::run([=] { return examine(std::move(*folder), *copy, video, name, stopped); });
    co_return co_await examining;
}

MediaResult<Pointer> QuizMediaSource::open(const QString& path, bool video, const QString& originalName,
                                           const std::stop_token& stopped)
{
    auto folder = MediaFolder::make();
    if (!folder)
        return failed(folder.error());
    // Everything after this works on the copy, so the chosen file may change or vanish later.
    const auto copy = folder->copy(path, stopped);
    if (!copy)
        return failed(copy.error());
    const QString name = originalName.isEmpty() ? QFileInfo(path).fileName() : originalName;
    return examine(std::move(*folder), *copy, video, name, stopped);
}

MediaResult<Pointer> QuizMediaSource::excerpt(const QByteArray& bytes, bool video, double length)
{
    // Written as a negated range so that a length that is NaN is refused too.
    if (!(length > 0 && length <= longest) || bytes.isEmpty() || bytes.size() > OfflineQuizMedia::maxBytes)
        return failed(QuizMediaFailure::clip);
    return video ? videoExcerpt(bytes, length) : soundExcerpt(bytes, length);
}

MediaResult<Pointer> QuizMediaSource::recording(const QByteArray& bytes)
{
    const auto file = MediaFile::open(deviceOf(bytes));
    // A picture track that can't be shown doesn't count as video; the recording then passes only
    // with a sound that has a decoder.
    const bool video = file && file->video() && showsPicture(deviceOf(bytes));
    if (!file || (!video && (!file->sound() || !MediaFile::decoder(file->sound()))))
        return failed(QuizMediaFailure::clip);
    const auto duration = readThrough(*file, nullptr, {});
    if (!duration)
        return failed(duration.error());
    auto source = std::make_shared<QuizMediaSource>();
    source->duration = *duration;
    source->video = video;
    // Sound is kept here as well, and `movie` being filled is what makes the player decode it
    // while it plays.
    source->movie = bytes;
    return source;
}

// Gives exactly `count` frames or an error, never fewer; the player's copying relies on that.
MediaResult<QByteArray> QuizMediaSource::pcm(qint64 first, qint64 count) const
{
    if (first < 0 || count < 1)
        return failed(QuizMediaFailure::clip);
    // Callers that come at the same time wait here until the first has decoded. A decoding that
    // failed isn't tried again.
    if (m_undecoded)
        std::call_once(*m_undecoded, [this] { decode(); });
    const auto sound = folder ? deviceOf(folder->samples()) : deviceOf(samples);
    // Subtracting avoids an overflow of `first + count`: of 100 frames, 30 can be read from frame
    // 70 but not from 71.
    if (!sound->isOpen() || first > sound->size() / frameBytes - count || !sound->seek(first * frameBytes))
        return failed(QuizMediaFailure::audio);
    const QByteArray frames = sound->read(count * frameBytes);
    if (frames.size() != count * frameBytes)
        return failed(QuizMediaFailure::audio);
    return frames;
}

/// Its sound is missing where that fails, as `pcm` then finds.
void QuizMediaSource::decode() const
{
    const auto media = MediaFile::open(deviceOf(file));
    if (!media || !media->sound())
        return;
    SoundCapture capture(folder->samples());
    SoundDecoder sound(*media, [&](qint64 first, std::span<const float> heard) { capture.add(first, heard); });
    // The samples are finished to the duration the source already has, not to the one just
    // measured, so both stay in agreement.
    if (sound.valid() && readThrough(*media, &sound, {}))
        capture.finish(duration);
}

// A source of bare samples has neither, and gets an empty device.
std::unique_ptr<QIODevice> QuizMediaSource::device() const { return file.isEmpty() ? deviceOf(movie) : deviceOf(file); }
