#include "questions/media/SoundDecoder.h"

#include "questions/media/QuizMediaSource.h"

#include <cmath>

SoundDecoder::SoundDecoder(const MediaFile& file, Sink sink)
    : m_file(file), m_sink(std::move(sink)), m_decoder(MediaFile::decoder(file.sound()))
{
}

void SoundDecoder::decode(const AVPacket* packet)
{
    // A damaged packet is left out: its place stays silent.
    avcodec_send_packet(m_decoder.get(), packet);
    while (avcodec_receive_frame(m_decoder.get(), m_frame.get()) >= 0)
        take(m_frame.get());
    if (!packet)
        finish();
}

void SoundDecoder::take(AVFrame* frame)
{
    const AVStream* track = m_file.sound();
    if (frame->sample_rate <= 0 || frame->nb_samples <= 0)
        return;
    const double time = frame->pts == AV_NOPTS_VALUE ? end() : m_file.seconds(frame->pts, track);
    // No media of ours has such a time; whoever reads on sees it in the end.
    if (std::abs(time) > QuizMediaSource::longest + 1) {
        finish();
        m_begin = time;
        m_taken = 0;
        return;
    }
    // Some formats round their time stamps to milliseconds: what only seems a gap or an overlap would be heard as one.
    const bool follows = std::abs(time - end()) <= 2 * av_q2d(track->time_base);
    const bool sameForm =
        frame->sample_rate == m_rate && frame->format == m_format && frame->ch_layout.nb_channels == m_channels;
    if (!m_resampler || !follows || !sameForm)
        begin(frame, follows ? end() : time);
    if (!m_resampler)
        return;

    const double fitting = std::round((m_file.indexedEnd(track) - end()) * frame->sample_rate);
    if (fitting <= 0)
        return;
    frame->nb_samples = int(std::min<double>(frame->nb_samples, fitting));
    m_taken += frame->nb_samples;
    resample(frame);
}

void SoundDecoder::begin(AVFrame* frame, double time)
{
    finish();
    m_begin = time;
    m_taken = 0;
    m_next = std::llround(time * QuizMediaSource::sampleRate);
    m_rate = frame->sample_rate;
    m_format = frame->format;
    m_channels = frame->ch_layout.nb_channels;
    AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
    swr_alloc_set_opts2(&m_resampler, &stereo, AV_SAMPLE_FMT_FLT, QuizMediaSource::sampleRate, &frame->ch_layout,
                        AVSampleFormat(frame->format), frame->sample_rate, 0, nullptr);
    // Both ears hear a single channel as it is; left alone, the resampler would make it quieter.
    constexpr double both[] = {1, 1};
    if (m_resampler && m_channels == 1)
        swr_set_matrix(m_resampler, both, 1);
    if (!m_resampler || swr_init(m_resampler) < 0)
        swr_free(&m_resampler);
}

void SoundDecoder::finish()
{
    if (m_resampler)
        resample(nullptr);
    swr_free(&m_resampler);
}

void SoundDecoder::resample(const AVFrame* frame)
{
    const int given = frame ? frame->nb_samples : 0;
    const int most = swr_get_out_samples(m_resampler, given);
    m_samples.resize(std::size_t(std::max(most, 0)) * 2);
    auto* into = reinterpret_cast<uint8_t*>(m_samples.data());
    const auto from = frame ? const_cast<const uint8_t**>(frame->extended_data) : nullptr;
    const int frames = swr_convert(m_resampler, &into, most, from, given);
    if (frames <= 0)
        return;
    m_sink(m_next, std::span(m_samples).first(std::size_t(frames) * 2));
    m_next += frames;
}
