/*
 * Encodes pictures as H.264 and stereo sound as AAC and interleaves both into one MP4 file. The
 * constructor opens the file and the encoders and writes the header; addPicture and addSound then
 * feed them, and finish comes last, as it drains the encoders and writes the trailer. Errors
 * gather in m_failed, which stops further encoding, so the caller has to ask failed() after
 * construction and along the way.
 */
#include "questions/media/MovieWriter.h"

#include "questions/media/QuizMediaSource.h"

#include <cstring>

namespace {

/// Players expect a rotation with the track, not in the pictures.
bool copyRotation(const AVStream* from, AVStream* to)
{
#if LIBAVCODEC_VERSION_MAJOR < 61 // before FFmpeg 7: Debian 12
    std::size_t size = 0;
    const uint8_t* matrix = av_stream_get_side_data(from, AV_PKT_DATA_DISPLAYMATRIX, &size);
    uint8_t* copy = matrix ? av_stream_new_side_data(to, AV_PKT_DATA_DISPLAYMATRIX, size) : nullptr;
    if (copy)
        std::memcpy(copy, matrix, size);
    // A model without a matrix is fine; only a copy that could not be made counts as an error.
    return copy || !matrix;
#else
    const AVCodecParameters& model = *from->codecpar;
    AVCodecParameters& look = *to->codecpar;
    constexpr auto type = AV_PKT_DATA_DISPLAYMATRIX;
    const auto* matrix = av_packet_side_data_get(model.coded_side_data, model.nb_coded_side_data, type);
    if (!matrix)
        return true;
    auto* copy = av_packet_side_data_new(&look.coded_side_data, &look.nb_coded_side_data, type, matrix->size, 0);
    if (copy)
        std::memcpy(copy->data, matrix->data, matrix->size);
    return copy;
#endif
}

} // namespace

MovieWriter::MovieWriter(const QString& path, const MediaFile& model)
{
    const QByteArray name = QFile::encodeName(path);
    // The order matters: both tracks must be in m_file before the header is written. The chain
    // stops at the first failure, so m_file can stay null in a writer that failed.
    m_failed = avformat_alloc_output_context2(&m_file, nullptr, "mp4", name.constData()) < 0
               || avio_open(&m_file->pb, name.constData(), AVIO_FLAG_WRITE) < 0 || !openVideo(model.video())
               || (model.sound() && !openSound()) || avformat_write_header(m_file, nullptr) < 0;
}

bool MovieWriter::openVideo(const AVStream* model)
{
    m_video = makeTrack(AV_CODEC_ID_H264);
    if (!m_video.encoder)
        return false;
    const AVCodecParameters& look = *model->codecpar;
    AVCodecContext& video = *m_video.encoder;
    // Clearing the lowest bit rounds down: 1921 becomes 1920, while 1 becomes 0 and then 2.
    video.width = std::max(look.width & ~1, 2); // the encoder takes even sizes only
    video.height = std::max(look.height & ~1, 2);
    video.pix_fmt = AV_PIX_FMT_YUV420P;
    video.time_base = {1, ticksPerSecond};
    video.sample_aspect_ratio = look.sample_aspect_ratio;
    // The matrix of RGB would not fit the YUV pictures that are encoded, so their colours then
    // stay unmarked.
    if (look.color_space != AVCOL_SPC_RGB) {
        video.color_primaries = look.color_primaries;
        video.color_trc = look.color_trc;
        video.colorspace = look.color_space;
    }
    video.max_b_frames = 0; // so that pictures come out in the order in which they are seen
    return open(m_video, "preset=fast:crf=18") && copyRotation(model, m_video.stream);
}

bool MovieWriter::openSound()
{
    m_sound = makeTrack(AV_CODEC_ID_AAC);
    if (!m_sound.encoder)
        return false;
    AVCodecContext& sound = *m_sound.encoder;
    sound.sample_rate = QuizMediaSource::sampleRate;
    sound.ch_layout = AV_CHANNEL_LAYOUT_STEREO;
    sound.sample_fmt = AV_SAMPLE_FMT_FLTP;
    sound.time_base = {1, sound.sample_rate};
    sound.bit_rate = 256'000;
    return open(m_sound, "");
}

MovieWriter::~MovieWriter()
{
    // The two calls below accept null, but pb can't be reached without m_file.
    if (m_file)
        avio_closep(&m_file->pb);
    avformat_free_context(m_file);
    sws_freeContext(m_scaler);
}

// Packets that the muxer still holds back for interleaving are not counted yet.
int64_t MovieWriter::size() const { return avio_seek(m_file->pb, 0, SEEK_CUR); }

MovieWriter::Track MovieWriter::makeTrack(AVCodecID codec)
{
    const AVCodec* encoder = avcodec_find_encoder(codec);
    AVStream* stream = avformat_new_stream(m_file, nullptr);
    // A track without an encoder tells openVideo and openSound that this failed.
    if (!encoder || !stream)
        return {};
    Track track{Av<AVCodecContext>(avcodec_alloc_context3(encoder)), stream};
    // MP4 keeps the setup of a codec in its header, so the encoder must give it out apart from the
    // packets.
    track.encoder->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    return track;
}

bool MovieWriter::open(Track& track, const char* options)
{
    AVDictionary* chosen = nullptr;
    av_dict_parse_string(&chosen, options, "=", ":", 0);
    const bool opened = avcodec_open2(track.encoder.get(), nullptr, &chosen) >= 0;
    av_dict_free(&chosen);
    // Only a wish: writing the header may change the time base of the stream, which is why encode
    // converts the times of each packet.
    track.stream->time_base = track.encoder->time_base;
    return opened && avcodec_parameters_from_context(track.stream->codecpar, track.encoder.get()) >= 0;
}

void MovieWriter::addPicture(const AVFrame* picture, int64_t time, int64_t duration)
{
    const AVCodecContext& encoder = *m_video.encoder;
    const Av<AVFrame> frame(av_frame_alloc());
    frame->format = encoder.pix_fmt;
    frame->width = encoder.width;
    frame->height = encoder.height;
    frame->pts = time;
    // The scaler is kept while size and format of the pictures stay the same, and replaced when
    // they change.
    m_scaler =
        sws_getCachedContext(m_scaler, picture->width, picture->height, AVPixelFormat(picture->format), frame->width,
                             frame->height, encoder.pix_fmt, SWS_BICUBIC, nullptr, nullptr, nullptr);
    if (!m_scaler || av_frame_get_buffer(frame.get(), 0) < 0) {
        m_failed = true;
        return;
    }
    sws_scale(m_scaler, picture->data, picture->linesize, 0, picture->height, frame->data, frame->linesize);
    // Must come before encode, which may already take out the packet of this very picture.
    m_durations.push_back(duration);
    encode(m_video, frame.get());
}

void MovieWriter::addSound(std::span<const float> samples)
{
    m_samples.insert(m_samples.end(), samples.begin(), samples.end());
    // Needs a track of sound, so only a model with sound may lead here. Two floats make one frame:
    // at a packet of 1024 frames, 2500 waiting frames give two packets and leave 452.
    const auto packet = std::size_t(m_sound.encoder->frame_size);
    while (m_samples.size() / 2 >= packet && !m_failed)
        encodeSound(packet);
}

void MovieWriter::encodeSound(std::size_t frames)
{
    const AVCodecContext& encoder = *m_sound.encoder;
    const Av<AVFrame> frame(av_frame_alloc());
    frame->format = encoder.sample_fmt;
    frame->sample_rate = encoder.sample_rate;
    frame->nb_samples = int(frames);
    // Counted in frames, which fits the time base of one tick for each sample of a channel.
    frame->pts = m_soundTime;
    av_channel_layout_copy(&frame->ch_layout, &encoder.ch_layout);
    if (av_frame_get_buffer(frame.get(), 0) < 0) {
        m_failed = true;
        return;
    }
    // Left and right alternate in m_samples but have a plane each in the frame: sample 5 goes to
    // plane 1, position 2.
    for (std::size_t i = 0; i < frames * 2; ++i)
        reinterpret_cast<float*>(frame->data[i % 2])[i / 2] = m_samples[i];
    m_samples.erase(m_samples.begin(), m_samples.begin() + std::ptrdiff_t(frames * 2));
    m_soundTime += int64_t(frames);
    encode(m_sound, frame.get());
}

void MovieWriter::encode(Track& track, const AVFrame* frame)
{
    const Av<AVPacket> packet(av_packet_alloc());
    // A null frame tells the encoder that nothing more comes, and the loop then fetches all that
    // it still holds.
    m_failed = m_failed || avcodec_send_frame(track.encoder.get(), frame) < 0;
    while (!m_failed && avcodec_receive_packet(track.encoder.get(), packet.get()) >= 0) {
        if (&track == &m_video) {
            // The packet may belong to an earlier picture than the one just sent. Without B-frames
            // they come out as they went in, so the front of the queue fits.
            packet->duration = m_durations.front();
            m_durations.pop_front();
        }
        packet->stream_index = track.stream->index;
        av_packet_rescale_ts(packet.get(), track.encoder->time_base, track.stream->time_base);
        m_failed = av_interleaved_write_frame(m_file, packet.get()) < 0;
    }
}

void MovieWriter::finish()
{
    // Only the last packet of sound may be shorter than the encoder's frame size, so this has to
    // wait until here.
    if (m_sound.encoder && !m_samples.empty())
        encodeSound(m_samples.size() / 2);
    for (Track* track : {&m_video, &m_sound})
        if (track->encoder)
            encode(*track, nullptr);
    // The error of the file is looked at after the trailer, since buffered bytes may fail only
    // when they are written out.
    m_failed = m_failed || av_write_trailer(m_file) < 0 || m_file->pb->error < 0;
}
