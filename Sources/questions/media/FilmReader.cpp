/*
 * Reads a film in two independent ways, each with a `MediaFile` of its own: `FilmReader` gives
 * scaled, upright pictures, `FilmSound` gives interleaved stereo samples. Both start a little
 * early and drop what lies before the wanted place, because decoding can't begin just anywhere.
 * The pictures run one behind the decoder, as only the next one tells whether the held one is
 * still seen at the start. The sound is kept in `m_samples`, which begins at frame `m_next`.
 */
#include "questions/media/FilmReader.h"

#include <QTransform>

#include <cmath>

namespace {

/// By how many degrees the pictures of a track have to be turned clockwise, a multiple of 90.
int turnOf(const AVStream* track)
{
#if LIBAVCODEC_VERSION_MAJOR < 61 // before FFmpeg 7: Debian 12
    const uint8_t* matrix = av_stream_get_side_data(track, AV_PKT_DATA_DISPLAYMATRIX, nullptr);
#else
    const AVCodecParameters& look = *track->codecpar;
    const auto* data =
        av_packet_side_data_get(look.coded_side_data, look.nb_coded_side_data, AV_PKT_DATA_DISPLAYMATRIX);
    const uint8_t* matrix = data ? data->data : nullptr;
#endif
    // libav tells the angle counterclockwise, hence the minus, and gives NaN for a matrix that
    // can't be inverted.
    const double turn = matrix ? -av_display_rotation_get(reinterpret_cast<const int32_t*>(matrix)) : 0;
    // An angle of 90 from libav becomes -90 here, and then -90 + 360 = 270.
    return std::isfinite(turn) ? (int(std::lround(turn / 90)) * 90 + 360) % 360 : 0;
}

/// As wide as it is meant to be seen: the pixels of some films aren't square.
QSizeF sizeOf(const AVCodecParameters& look)
{
    // A ratio of 0 means unknown. With 16:15, 720 pixels are shown 768 wide; the limits keep
    // absurd ratios from making absurd sizes.
    const double shape = look.sample_aspect_ratio.num > 0 ? av_q2d(look.sample_aspect_ratio) : 1;
    return {look.width * std::clamp(shape, 0.1, 10.0), double(look.height)};
}

} // namespace

std::unique_ptr<FilmReader> FilmReader::open(const QuizMediaSource& source, double from, QSize room)
{
    auto file = MediaFile::open(source.device());
    if (!file || !file->video() || file->video()->codecpar->width < 1 || file->video()->codecpar->height < 1)
        return nullptr;
    std::unique_ptr<FilmReader> reader(new FilmReader(std::move(file), from, room));
    return reader->m_decoder ? std::move(reader) : nullptr;
}

FilmReader::FilmReader(std::unique_ptr<MediaFile> file, double from, QSize room)
    : m_file(std::move(file)),
      m_decoder(MediaFile::decoder(m_file->video())),
      m_from(from),
      m_size(sizeOf(*m_file->video()->codecpar)),
      m_turn(turnOf(m_file->video()))
{
    const bool lies = m_turn % 180 != 0;
    if (lies)
        m_size.transpose();
    const QSizeF fitting = m_size.scaled(room, Qt::KeepAspectRatio);
    // Films are only made smaller, and a very flat one keeps at least one pixel each way. Stored
    // as 1920x1080 and turned by 90, a film is 1080x1920 upright; room for 540x960 makes
    // `m_scaled` 960x540 once it is transposed back.
    m_scaled = (fitting.width() < m_size.width() ? fitting : m_size).toSize().expandedTo({1, 1});
    if (lies)
        m_scaled.transpose();
    // This lands at or before `from`; `next` skips the rest.
    if (from > 0)
        m_file->seek(from);
}

FilmReader::~FilmReader() { sws_freeContext(m_scaler); }

std::optional<FilmReader::Picture> FilmReader::next()
{
    while (decode()) {
        // With `from` at 1.0 and pictures at 0.96, 1.00 and 1.04, the one at 1.00 replaces the
        // first unseen, and 1.04 lets it be shown. The small addition absorbs rounding.
        const bool begun =
            m_held->buf[0] && m_file->seconds(m_next->best_effort_timestamp, m_file->video()) > m_from + 1e-6;
        std::optional<Picture> seen;
        // Has to come before the swap, since `shown` draws `m_held`.
        if (begun)
            seen = shown();
        std::swap(m_held, m_next);
        if (seen)
            return seen;
    }
    // At the end the last picture still waits, and is given even if it began before `from`.
    // Releasing it makes the next call return none.
    if (!m_held->buf[0])
        return std::nullopt;
    const Picture last = shown();
    av_frame_unref(m_held.get());
    return last;
}

/// Puts the next picture into `m_next`. False at the end.
bool FilmReader::decode()
{
    while (true) {
        const int got = avcodec_receive_frame(m_decoder.get(), m_next.get());
        if (got >= 0)
            return true;
        // EAGAIN asks for more packets; anything else is the end or an error.
        if (got != AVERROR(EAGAIN))
            return false;
        if (!m_file->next(m_packet.get())) {
            // A null packet makes the decoder hand out the pictures it still holds back.
            avcodec_send_packet(m_decoder.get(), nullptr);
            continue;
        }
        if (m_packet->stream_index == m_file->video()->index)
            avcodec_send_packet(m_decoder.get(), m_packet.get());
        av_packet_unref(m_packet.get());
    }
}

FilmReader::Picture FilmReader::shown()
{
    const AVFrame& frame = *m_held;
    QImage image(m_scaled, QImage::Format_RGB32);
    // Made anew only when the frames change size or format, which may happen within a film.
    m_scaler = sws_getCachedContext(m_scaler, frame.width, frame.height, AVPixelFormat(frame.format), image.width(),
                                    image.height(), AV_PIX_FMT_BGRA, SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!m_scaler || image.isNull())
        return {};
    // Films that don't say it have the colours of television, of the sharp kind or the old one.
    const int colors = frame.colorspace != AVCOL_SPC_UNSPECIFIED ? int(frame.colorspace)
                       : frame.height >= 720                     ? SWS_CS_ITU709
                                                                 : SWS_CS_ITU601;
    // Brightness 0 and contrast and saturation of 1 << 16, which is 1.0 in fixed point, leave the
    // picture as it is.
    sws_setColorspaceDetails(m_scaler, sws_getCoefficients(colors), frame.color_range == AVCOL_RANGE_JPEG,
                             sws_getCoefficients(SWS_CS_DEFAULT), 1, 0, 1 << 16, 1 << 16);
    uint8_t* into[] = {image.bits()};
    const int line[] = {int(image.bytesPerLine())};
    sws_scale(m_scaler, frame.data, frame.linesize, 0, frame.height, into, line);
    return {m_file->seconds(frame.best_effort_timestamp, m_file->video()),
            m_turn ? image.transformed(QTransform().rotate(m_turn)) : image};
}

std::vector<float> FilmSound::next(qint64 count)
{
    if (!m_file)
        open();
    const auto wanted = std::size_t(count) * 2;
    const Av<AVPacket> packet(av_packet_alloc());
    while (m_decoder && m_samples.size() < wanted) {
        if (!m_file->next(packet.get())) {
            // Draining may still call `hear`, so the decoder goes only afterwards; that also ends
            // the loop.
            m_decoder->decode(nullptr);
            m_decoder.reset();
        } else if (packet->stream_index == m_file->sound()->index) {
            m_decoder->decode(packet.get());
        }
        av_packet_unref(packet.get());
    }
    // Fills up with silence if the film ran out, and keeps any surplus for the next call.
    m_samples.resize(std::max(m_samples.size(), wanted));
    const auto end = m_samples.begin() + std::ptrdiff_t(wanted);
    std::vector<float> result(m_samples.begin(), end);
    m_samples.erase(m_samples.begin(), end);
    m_next += count;
    return result;
}

void FilmSound::open()
{
    m_file = MediaFile::open(m_source->device());
    if (!m_file || !m_file->sound())
        return;
    m_decoder.emplace(*m_file, [this](qint64 first, std::span<const float> samples) { hear(first, samples); });
    if (!m_decoder->valid())
        m_decoder.reset();
    // A decoder needs a moment to find in.
    const double from = double(m_next) / QuizMediaSource::sampleRate;
    // `hear` drops the extra half second.
    if (from > 1)
        m_file->seek(from - 0.5);
}

void FilmSound::hear(qint64 first, std::span<const float> samples)
{
    const qint64 heard = m_next + qint64(m_samples.size() / 2);
    // With `heard` at 48100, a block from 48000 loses its first 100 frames, and one from 48200
    // gets 100 silent frames before it.
    const qint64 known = std::clamp<qint64>(heard - first, 0, qint64(samples.size() / 2));
    // At most a minute of silence, so that a wild timestamp can't use up the memory.
    const qint64 gap = std::min<qint64>(std::max<qint64>(first - heard, 0), QuizMediaSource::sampleRate * 60);
    m_samples.resize(m_samples.size() + std::size_t(gap) * 2);
    m_samples.insert(m_samples.end(), samples.begin() + known * 2, samples.end());
}
