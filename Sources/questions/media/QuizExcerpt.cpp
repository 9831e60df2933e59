/*
 * Cuts the played part out of a piece of media, as bare samples from the source or as a movie that
 * is decoded and encoded anew. For a movie, run reads packet by packet and gives pictures to see
 * and sound to m_sound, which answers through hear. Both cut away what lies outside the range
 * before it reaches the writer. Cancelling, failure and size are looked at with each packet, so a
 * long cut can end early.
 */
#include "questions/media/QuizExcerpt.h"

#include "questions/media/MovieWriter.h"
#include "questions/media/OfflineQuizMedia.h"
#include "questions/media/SoundDecoder.h"

namespace {

MediaResult<QByteArray> renderSound(const QuizMediaSource& source, const QuizClipRange& range)
{
    // Both ends round inwards, so nothing outside the range gets in. At 10 samples a second, 0.12
    // to 0.48 seconds would give first 2 and count 2.
    const qint64 first = ticks(range.start, QuizMediaSource::sampleRate, Rounding::up);
    const qint64 count = ticks(range.end(), QuizMediaSource::sampleRate, Rounding::down) - first;
    if (count < 1)
        return failed(QuizMediaFailure::clip);
    // Asked before any samples are fetched, so a range that is too long costs nothing.
    if (count > OfflineQuizMedia::maxBytes / QuizMediaSource::frameBytes)
        return failed(QuizMediaFailure::largeExcerpt);
    return source.pcm(first, count);
}

/// How long a picture is seen, in units of its stream.
int64_t duration(const AVFrame& picture)
{
#if LIBAVUTIL_VERSION_MAJOR < 58 // FFmpeg 5, which Debian 12 has
    return picture.pkt_duration;
#else
    return picture.duration;
#endif
}

/// Hands the pictures and the sound of a range to a writer, for which the range begins at zero.
class MovieCut
{
public:
    MovieCut(MediaFile& file, MovieWriter& writer, const QuizClipRange& range);

    MediaResult<void> run(const std::stop_token& stopped);

private:
    void see(const AVPacket* packet);
    void writePicture(int64_t until);
    void hear(qint64 first, std::span<const float> samples);
    void hearSilence(qint64 until);

    MediaFile& m_file;
    MovieWriter& m_writer;

    const int64_t m_start, m_end; // in ticks
    Av<AVCodecContext> m_decoder; // none when all pictures of the range are written
    Av<AVFrame> m_next{av_frame_alloc()};
    Av<AVFrame> m_shown{av_frame_alloc()}; // waits for the next one, which tells how long it is seen
    int64_t m_shownSince = 0;
    bool m_written = false;

    std::optional<SoundDecoder> m_sound;
    qint64 m_heard; // frames of the media up to which sound was written
    const qint64 m_soundEnd;
};

MovieCut::MovieCut(MediaFile& file, MovieWriter& writer, const QuizClipRange& range)
    : m_file(file),
      m_writer(writer),
      m_start(ticks(range.start, MovieWriter::ticksPerSecond, Rounding::up)),
      m_end(ticks(range.end(), MovieWriter::ticksPerSecond, Rounding::down)),
      m_decoder(MediaFile::decoder(file.video())),
      m_heard(ticks(range.start, QuizMediaSource::sampleRate, Rounding::up)),
      m_soundEnd(ticks(range.end(), QuizMediaSource::sampleRate, Rounding::down))
{
    // The callback holds on to this, so a cut must not be copied or moved once it is made.
    if (file.sound())
        m_sound.emplace(file, [this](qint64 first, std::span<const float> samples) { hear(first, samples); });
    // Sound that can't be decoded does not end the cut: run fills the track with silence instead.
    if (m_sound && !m_sound->valid())
        m_sound.reset();
    // A sound decoder needs a moment to find in.
    if (range.start > 1)
        file.seek(range.start - 0.5);
}

MediaResult<void> MovieCut::run(const std::stop_token& stopped)
{
    const Av<AVPacket> packet(av_packet_alloc());
    // Pictures and sound may lie apart in the file, so reading goes on until both have reached the
    // end of the range, or the file ends.
    const auto soundMissing = [this] { return m_sound && m_heard < m_soundEnd; };
    while ((m_decoder || soundMissing()) && m_file.next(packet.get())) {
        if (stopped.stop_requested())
            return failed(Cancelled());
        const bool picture = packet->stream_index == m_file.video()->index;
        if (picture && m_decoder)
            see(packet.get());
        else if (!picture && m_sound)
            m_sound->decode(packet.get());
        av_packet_unref(packet.get());
        if (m_writer.failed())
            return failed(QuizMediaFailure::emptyExcerpt);
        if (m_writer.size() > OfflineQuizMedia::maxBytes)
            return failed(QuizMediaFailure::largeExcerpt);
    }
    // Null stands for the end of the file and brings out the pictures that the decoder still
    // holds. If see met the end of the range, the decoder is already gone.
    if (m_decoder)
        see(nullptr);
    if (m_sound)
        m_sound->decode(nullptr);
    // The writer has a track of sound whenever the file has one, so sound that stops early or is
    // missing is filled up to the end.
    if (m_file.sound())
        hearSilence(m_soundEnd);
    if (!m_written)
        return failed(QuizMediaFailure::clip);
    m_writer.finish();
    if (m_writer.failed())
        return failed(QuizMediaFailure::emptyExcerpt);
    return {};
}

void MovieCut::see(const AVPacket* packet)
{
    avcodec_send_packet(m_decoder.get(), packet);
    while (avcodec_receive_frame(m_decoder.get(), m_next.get()) >= 0) {
        const double seconds = m_file.seconds(m_next->best_effort_timestamp, m_file.video());
        const int64_t time = std::llround(seconds * MovieWriter::ticksPerSecond);
        // Only now is it known how long the picture before was seen. At the first picture m_shown
        // is still empty, and nothing is written.
        writePicture(time);
        // This picture begins past the range, so all that belong to it are written. Without a
        // decoder, run stops caring for pictures.
        if (time >= m_end)
            return m_decoder.reset();
        // Trades the two frames without copying; the old picture is released when the next one is
        // received.
        std::swap(m_shown, m_next);
        m_shownSince = time;
    }
    // The rest is for the last picture of the file, which has no next one and must go by its own
    // duration.
    if (packet || !m_shown->buf[0])
        return;
    const double length = double(duration(*m_shown)) * av_q2d(m_file.video()->time_base);
    writePicture(m_shownSince + std::llround(length * MovieWriter::ticksPerSecond));
}

void MovieCut::writePicture(int64_t until)
{
    // A picture that began before the range is still seen at its start. With a range of 1000 to
    // 1600 ticks, one seen from 900 to 1900 is written at 0 for 600 ticks.
    const int64_t from = std::max(m_shownSince, m_start), to = std::min(until, m_end);
    if (!m_shown->buf[0] || from >= to)
        return;
    m_writer.addPicture(m_shown.get(), from - m_start, to - from);
    m_written = true;
}

void MovieCut::hear(qint64 first, std::span<const float> samples)
{
    // Fills a gap before this block, so that sound stays in step with the pictures.
    hearSilence(std::min(first, m_soundEnd));
    const qint64 end = std::min(first + qint64(samples.size()) / 2, m_soundEnd);
    if (end <= m_heard)
        return;
    // Skips what was already written or lies before the range: with m_heard at 1000, a block of
    // 480 frames from 800 loses its first 200 and gives 280. After the silence above, m_heard is
    // not below first here.
    m_writer.addSound(samples.subspan(std::size_t(m_heard - first) * 2, std::size_t(end - m_heard) * 2));
    m_heard = end;
}

void MovieCut::hearSilence(qint64 until)
{
    while (m_heard < until) {
        // At most a second at a time, so a long gap needs no large buffer. The new vector is all
        // zeros, which is silence.
        const qint64 frames = std::min<qint64>(until - m_heard, QuizMediaSource::sampleRate);
        m_writer.addSound(std::vector<float>(std::size_t(frames) * 2));
        m_heard += frames;
    }
}

MediaResult<QByteArray> renderMovie(const QuizMediaSource& source, const QuizClipRange& range,
                                    const std::stop_token& stopped)
{
    const auto file = MediaFile::open(source.device());
    if (!file || !file->video())
        return failed(QuizMediaFailure::video);
    const auto folder = MediaFolder::make();
    if (!folder)
        return failed(folder.error());
    {
        // The block ends the writer, whose destructor closes the file, before the bytes are read
        // back.
        MovieWriter writer(folder->excerpt(), *file);
        if (writer.failed())
            return failed(QuizMediaFailure::emptyExcerpt);
        if (const auto cut = MovieCut(*file, writer, range).run(stopped); !cut)
            return failed(cut.error());
    }
    return folder->excerptBytes();
}

} // namespace

MediaResult<QByteArray> renderExcerpt(const QuizMediaSource& source, const QuizClipRange& range, bool video,
                                      const std::stop_token& stopped)
{
    // Both ways of rendering rely on this for a start that is not negative and an end within the
    // media.
    if (!range.validFor(source.duration))
        return failed(QuizMediaFailure::clip);
    return video ? renderMovie(source, range, stopped) : renderSound(source, range);
}
