#pragma once

#include <QtGlobal>

#include <memory>
#include <span>
#include <vector>

namespace RubberBand {
class RubberBandStretcher;
}

/// Changes how fast a sound runs and how high it is, each without the other.
class SoundStretcher
{
public:
    /// `rate` 2 plays twice as fast; 100 `cents` are a semitone.
    SoundStretcher(double rate, double cents);
    ~SoundStretcher();

    /// Takes the next frames, for both ears in turn, and gives those that are ready by then. After the last ones it has
    /// given as many as the sound lasts, to the frame.
    std::vector<float> stretch(std::span<const float> samples, bool last);

private:
    void process(std::span<const float> samples, std::vector<float>& into);

    const double m_rate;
    std::unique_ptr<RubberBand::RubberBandStretcher> m_stretcher; ///< none where the sound stays as it is
    qint64 m_taken = 0;                                           ///< frames
    qint64 m_given = 0;
    std::size_t m_early = 0; ///< frames that it gives before those that count
};
