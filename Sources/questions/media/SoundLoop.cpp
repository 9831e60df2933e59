/*
 * Decodes Opus from a device through callbacks and fills each buffer to its end, going back to the
 * first sample whenever the track runs out. A track that can't go on is dropped, and from then on
 * the buffers are silent until the sound is begun anew.
 */
#include "questions/media/SoundLoop.h"

#include <opusfile.h>

#include <algorithm>

namespace {

int readMusic(void* device, unsigned char* into, int size)
{
    return int(static_cast<QIODevice*>(device)->read(reinterpret_cast<char*>(into), size));
}

int seekMusic(void* opaque, opus_int64 offset, int whence)
{
    auto* device = static_cast<QIODevice*>(opaque);
    const qint64 from = whence == SEEK_CUR ? device->pos() : whence == SEEK_END ? device->size() : 0;
    return device->seek(from + offset) ? 0 : -1;
}

opus_int64 tellMusic(void* device) { return static_cast<QIODevice*>(device)->pos(); }

} // namespace

void SoundLoop::Close::operator()(OggOpusFile* track) const { op_free(track); }

bool SoundLoop::begin()
{
    // The old track reads from the old device, so it goes first.
    m_track.reset();
    m_device = m_open();
    constexpr OpusFileCallbacks device{readMusic, seekMusic, tellMusic, nullptr};
    m_track.reset(op_open_callbacks(m_device.get(), &device, nullptr, 0, nullptr));
    return m_track != nullptr;
}

void SoundLoop::next(std::span<float> samples)
{
    bool atBeginning = false;
    while (!samples.empty() && m_track) {
        const int frames = op_read_float_stereo(m_track.get(), samples.data(), int(samples.size()));
        if (frames > 0)
            samples = samples.subspan(std::size_t(2 * frames));
        else if (atBeginning || op_pcm_seek(m_track.get(), 0) != 0)
            m_track.reset();
        // Nothing read right after a rewind means an empty or broken track; without this the loop
        // would never end.
        atBeginning = frames <= 0;
    }
    std::fill(samples.begin(), samples.end(), 0.0f);
}
