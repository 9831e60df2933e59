#pragma once

#include "questions/media/MediaFile.h"

#include <functional>
#include <span>
#include <vector>

/// Makes of a sound track what we store and play: 48,000 frames a second, each a float for the left ear and one for the
/// right.
class SoundDecoder
{
public:
    /// Takes frames whose first lies so many frames after the beginning of the media.
    using Sink = std::function<void(int64_t first, std::span<const float> samples)>;

    SoundDecoder(const MediaFile& file, Sink sink);
    ~SoundDecoder() { swr_free(&m_resampler); }
    SoundDecoder(const SoundDecoder&) = delete;
    SoundDecoder& operator=(const SoundDecoder&) = delete;

    bool valid() const { return m_decoder != nullptr; }

    /// Packets come in their order. None after the last hands out what is left.
    void decode(const AVPacket* packet);

    /// Where the sound decoded so far ends, in seconds from the beginning of the media.
    double end() const { return m_rate ? m_begin + double(m_taken) / m_rate : 0; }

private:
    void take(AVFrame* frame);
    void begin(AVFrame* frame, double time);
    void finish();
    void resample(const AVFrame* frame);

    const MediaFile& m_file;
    Sink m_sink;
    Av<AVCodecContext> m_decoder;
    Av<AVFrame> m_frame{av_frame_alloc()};
    SwrContext* m_resampler = nullptr; // for frames of this rate, format and number of channels
    int m_rate = 0;
    int m_format = 0;
    int m_channels = 0;
    double m_begin = 0;  // time of the first frame that it took
    int64_t m_taken = 0; // frames
    int64_t m_next = 0;  // frame that it gives next
    std::vector<float> m_samples;
};
