/*
 * Feeds the looping track to the sound output and scales each frame by a volume that glides to its
 * target. setVolume() only leaves target and fade time in atomics; next() picks them up with the
 * next block.
 */
#include "app/views/StudioMusicTrack.h"

#include "questions/media/SoundLoop.h"

#include <QFile>

/// The track from its beginning again and again.
class StudioMusicTrack::Loop : public Sound
{
public:
    void setVolume(double volume, double fadeDuration)
    {
        // Stored before the target, so that next(), which reads the target first, never pairs a
        // new target with an older fade.
        m_fade = fadeDuration;
        m_target = volume;
    }

    bool begin() override { return m_track.begin(); }

    std::size_t next(std::span<float> samples) override
    {
        const double target = m_target, fade = m_fade;
        // The step is set once per new target: from 0.24 to 0 in 0.08 seconds it is 3 / rate.
        // Without a fade it is 1, the whole range in one frame.
        if (std::exchange(m_fadingTo, target) != target)
            m_step = fade > 0 ? std::abs(target - m_volume) / (fade * rate) : 1;
        m_track.next(samples);
        for (std::size_t i = 0; i < samples.size(); i += 2) {
            m_volume += std::clamp(target - m_volume, -m_step, m_step);
            for (const std::size_t ear : {0, 1})
                samples[i + ear] *= float(m_volume);
        }
        return samples.size() / 2;
    }

private:
    std::atomic<double> m_target = 0;
    std::atomic<double> m_fade = 0; ///< seconds until the target is reached
    double m_fadingTo = -1;
    double m_volume = 0;
    double m_step = 0; ///< by which the volume changes between two frames
    SoundLoop m_track{[] {
        auto file = std::make_unique<QFile>(QStringLiteral(":/Tavvel/BackgroundMusic.ogg"));
        file->open(QIODevice::ReadOnly);
        return file;
    }};
};

StudioMusicTrack::StudioMusicTrack() : m_loop(std::make_shared<Loop>()), m_output(m_loop) {}

void StudioMusicTrack::setVolume(double volume, double fadeDuration) { m_loop->setVolume(volume, fadeDuration); }
