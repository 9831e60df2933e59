/*
 * Feeds stereo samples to Rubber Band in blocks and collects what it has ready, which lags behind
 * the input. Counts of frames taken and given run through all calls, so that the last one can
 * bring the output to its exact length. Without a change of speed or pitch there is no stretcher,
 * and samples pass through as they are.
 */
#include "questions/media/SoundStretcher.h"

#include "questions/media/QuizMediaSource.h"

#include <rubberband/RubberBandStretcher.h>

#include <cmath>

using RubberBand::RubberBandStretcher;

SoundStretcher::SoundStretcher(double rate, double cents) : m_rate(rate)
{
    if (rate == 1 && cents == 0)
        return;
    const int options = RubberBandStretcher::OptionProcessRealTime | RubberBandStretcher::OptionThreadingNever
                        | RubberBandStretcher::OptionChannelsTogether | RubberBandStretcher::OptionPitchHighQuality;
    // It wants a ratio of durations, so rate 2 becomes 0.5; 1200 cents double the pitch.
    m_stretcher = std::make_unique<RubberBandStretcher>(QuizMediaSource::sampleRate, 2, options, 1 / rate,
                                                        std::exp2(cents / 1200));
    // It finds in on silence.
    std::vector<float> nothing;
    // Set before the padding goes in, since `process` already drops early frames from its output.
    m_early = m_stretcher->getStartDelay();
    process(std::vector<float>(m_stretcher->getPreferredStartPad() * 2), nothing);
}

SoundStretcher::~SoundStretcher() = default;

std::vector<float> SoundStretcher::stretch(std::span<const float> samples, bool last)
{
    if (!m_stretcher)
        return {samples.begin(), samples.end()};
    std::vector<float> result;
    process(samples, result);
    m_taken += qint64(samples.size() / 2);
    // Reckoned from the total, so rounding doesn't add up over the calls: 48,000 frames at rate
    // 1.5 make 32,000.
    const qint64 due = std::llround(double(m_taken) / m_rate);
    // What it still holds comes out when silence follows.
    for (int second = 0; last && m_given < due && second < 4; ++second)
        process(std::vector<float>(QuizMediaSource::sampleRate), result);
    // Cuts what is too much or adds silence: with 32,100 given and 32,000 due, a result of 1,000
    // frames keeps 900.
    if (last)
        result.resize(std::size_t(std::max<qint64>(qint64(result.size() / 2) + due - m_given, 0)) * 2);
    return result;
}

void SoundStretcher::process(std::span<const float> samples, std::vector<float>& into)
{
    constexpr std::size_t most = 4096; // frames at once
    std::vector<float> left(most), right(most);
    float* ears[] = {left.data(), right.data()};
    // Samples must come in pairs, as each round uses up whole frames.
    while (!samples.empty()) {
        const std::size_t frames = std::min(samples.size() / 2, most);
        for (std::size_t i = 0; i < frames; ++i) {
            left[i] = samples[2 * i];
            right[i] = samples[2 * i + 1];
        }
        samples = samples.subspan(frames * 2);
        m_stretcher->process(ears, frames, false);
        for (int ready = m_stretcher->available(); ready > 0; ready = m_stretcher->available()) {
            const std::size_t got = m_stretcher->retrieve(ears, std::min(std::size_t(ready), most));
            const std::size_t early = std::min(got, m_early);
            m_early -= early;
            for (std::size_t i = early; i < got; ++i)
                into.insert(into.end(), {left[i], right[i]});
            m_given += qint64(got - early);
        }
    }
}
