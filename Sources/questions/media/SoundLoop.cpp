#include "questions/media/SoundLoop.h"

#include "questions/media/SoundOutput.h"

#include <algorithm>

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

namespace {

std::size_t readDevice(void* into, std::size_t size, std::size_t count, void* device)
{
    const qint64 got = static_cast<QIODevice*>(device)->read(static_cast<char*>(into), qint64(size * count));
    return std::size_t(std::max<qint64>(got, 0)) / size;
}

int seekDevice(void* opaque, ogg_int64_t offset, int whence)
{
    auto* device = static_cast<QIODevice*>(opaque);
    const qint64 from = whence == SEEK_CUR ? device->pos() : whence == SEEK_END ? device->size() : 0;
    return device->seek(from + offset) ? 0 : -1;
}

long tellDevice(void* device) { return long(static_cast<QIODevice*>(device)->pos()); }

} // namespace

void SoundLoop::Close::operator()(OggVorbis_File* track) const
{
    ov_clear(track);
    delete track;
}

bool SoundLoop::begin()
{
    m_track.reset();
    m_device = m_open();
    auto track = std::make_unique<OggVorbis_File>();
    if (ov_open_callbacks(m_device.get(), track.get(), nullptr, 0, {readDevice, seekDevice, nullptr, tellDevice}) != 0)
        return false;
    m_track.reset(track.release());
    const vorbis_info* form = ov_info(m_track.get(), -1);
    if (form->channels != 2 || form->rate != Sound::rate)
        m_track.reset();
    return m_track != nullptr;
}

void SoundLoop::next(std::span<float> samples)
{
    bool atBeginning = false;
    while (!samples.empty() && m_track) {
        float** ears = nullptr;
        const long frames = ov_read_float(m_track.get(), &ears, int(samples.size() / 2), nullptr);
        for (long i = 0; i < frames; ++i) {
            samples[std::size_t(2 * i)] = ears[0][i];
            samples[std::size_t(2 * i + 1)] = ears[1][i];
        }
        if (frames > 0)
            samples = samples.subspan(std::size_t(2 * frames));
        else if (atBeginning || ov_pcm_seek(m_track.get(), 0) != 0)
            m_track.reset();
        atBeginning = frames <= 0;
    }
    std::fill(samples.begin(), samples.end(), 0.0f);
}
