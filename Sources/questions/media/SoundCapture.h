#pragma once

#include "questions/MediaFolder.h"

#include <span>
#include <vector>

/// Keeps what a SoundDecoder gives: how loud it is, and on demand the samples.
class SoundCapture
{
public:
    /// Writes the samples to this file, or nowhere without a name.
    explicit SoundCapture(const QString& file = {});

    /// Frames may leave gaps, which are silent, and come twice, which counts once.
    void add(qint64 first, std::span<const float> samples);

    /// Ends the sound after so many seconds and gives its levels, QuizMediaSource::levelRate a second.
    MediaResult<std::vector<float>> finish(double duration);

private:
    QFile m_file;
    bool m_failed = false;
    qint64 m_written = 0;         // frames, silent ones among them
    std::vector<double> m_energy; // of each level's frames
};
