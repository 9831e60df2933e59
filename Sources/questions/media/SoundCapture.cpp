/*
 * Sums the energy of stereo frames per level while they arrive, and writes them to a file if one
 * was named. Frames are placed by their own number, so `m_written` is the mark below which nothing
 * counts again. Finishing turns the sums into loudness and cuts or lengthens the file to the
 * duration.
 */
#include "questions/media/SoundCapture.h"

#include "questions/media/QuizMediaSource.h"

#include <cmath>

namespace {

constexpr qint64 framesOfLevel = QuizMediaSource::sampleRate / QuizMediaSource::levelRate;

} // namespace

SoundCapture::SoundCapture(const QString& file) : m_file(file)
{
    m_failed = !file.isEmpty() && !m_file.open(QIODevice::WriteOnly | QIODevice::Unbuffered);
}

void SoundCapture::add(qint64 first, std::span<const float> samples)
{
    const qint64 end = first + qint64(samples.size()) / 2;
    // With 100 frames written, 20 frames from 90 on give `begin` 100 and `end` 110: the first 10
    // are skipped.
    const qint64 begin = std::max(first, m_written);
    if (begin >= end)
        return;
    samples = samples.subspan(std::size_t(begin - first) * 2);

    m_energy.resize(std::size_t((end + framesOfLevel - 1) / framesOfLevel));
    for (qint64 frame = begin; frame < end; ++frame) {
        const double left = samples[std::size_t(frame - begin) * 2],
                     right = samples[std::size_t(frame - begin) * 2 + 1];
        const double energy = left * left + right * right;
        // One infinite or NaN sample would spoil the sum of its whole level.
        if (std::isfinite(energy))
            m_energy[std::size_t(frame / framesOfLevel)] += energy;
    }

    if (m_file.isOpen() && !m_failed) {
        const QByteArrayView bytes(reinterpret_cast<const char*>(samples.data()), qsizetype(samples.size_bytes()));
        m_failed = !m_file.seek(begin * QuizMediaSource::frameBytes) || !writeAll(m_file, bytes);
    }
    m_written = end;
}

MediaResult<std::vector<float>> SoundCapture::finish(double duration)
{
    const auto frames = qint64(std::ceil(duration * QuizMediaSource::sampleRate));
    if (m_written == 0)
        return failed(QuizMediaFailure::audio);
    if (m_failed || (m_file.isOpen() && !m_file.resize(frames * QuizMediaSource::frameBytes)))
        return failed(problemOf(m_file));
    m_file.close();

    std::vector<float> levels(std::size_t((frames + framesOfLevel - 1) / framesOfLevel));
    m_energy.resize(levels.size());
    for (std::size_t i = 0; i < levels.size(); ++i) {
        // The last level may be held only in part, so it is divided by the frames it really has.
        const qint64 held = std::min(frames - qint64(i) * framesOfLevel, framesOfLevel);
        levels[i] = float(std::sqrt(m_energy[i] / double(2 * held)));
    }
    return levels;
}
