#pragma once

#include "questions/media/SoundDecoder.h"

/// A sound that is heard again and again without a gap. It is decoded while it plays, so its length costs no memory.
class SoundLoop
{
public:
    using Open = std::function<std::unique_ptr<QIODevice>()>;

    explicit SoundLoop(Open open) : m_open(std::move(open)) {}

    /// Goes to the beginning of the sound. False when it can't be decoded.
    bool begin();
    /// Fills in the samples that follow, for the left and the right ear in turn. It is silent after a failure.
    void next(std::span<float> samples);

private:
    bool decode();

    const Open m_open;
    const Av<AVPacket> m_packet{av_packet_alloc()};
    std::unique_ptr<MediaFile> m_file;
    std::unique_ptr<SoundDecoder> m_decoder;
    std::vector<float> m_samples;
    std::size_t m_next = 0;
};
