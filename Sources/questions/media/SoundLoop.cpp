#include "questions/media/SoundLoop.h"

bool SoundLoop::begin()
{
    m_decoder.reset();
    m_file = MediaFile::open(m_open());
    if (!m_file || !m_file->sound())
        return false;
    m_decoder = std::make_unique<SoundDecoder>(*m_file, [this](int64_t, std::span<const float> samples) {
        m_samples.insert(m_samples.end(), samples.begin(), samples.end());
    });
    return m_decoder->valid() && decode();
}

void SoundLoop::next(std::span<float> samples)
{
    while (!samples.empty()) {
        if (m_next == m_samples.size() && !decode() && !begin()) {
            std::fill(samples.begin(), samples.end(), 0.0f);
            return;
        }
        const std::size_t count = std::min(samples.size(), m_samples.size() - m_next);
        std::copy_n(m_samples.begin() + std::ptrdiff_t(m_next), count, samples.begin());
        m_next += count;
        samples = samples.subspan(count);
    }
}

/// Takes the next samples. False at the end.
bool SoundLoop::decode()
{
    m_samples.clear();
    m_next = 0;
    while (m_decoder && m_samples.empty()) {
        const bool more = m_file->next(m_packet.get());
        if (!more || m_packet->stream_index == m_file->sound()->index)
            m_decoder->decode(more ? m_packet.get() : nullptr);
        av_packet_unref(m_packet.get());
        if (!more)
            m_decoder.reset();
    }
    return !m_samples.empty();
}
