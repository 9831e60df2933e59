#include "questions/calculator/QuizDialAudio.h"

#include <array>
#include <chrono>
#include <cmath>
#include <numbers>
#include <optional>

namespace {

using Clock = std::chrono::steady_clock;

constexpr int ears = 2;

/// A struck piece of metal.
struct Strike {
    double amplitude;
    double decay; ///< a second
    double tone;  ///< waves a second

    float at(double seconds) const
    {
        const double angle = 2 * std::numbers::pi * tone * seconds;
        return float(amplitude * std::exp(-decay * seconds) * (std::sin(angle) + 0.35 * std::sin(2.71 * angle)));
    }
};

std::vector<float> made(bool match)
{
    constexpr Strike click{8000.0 / 0x8000, 215, 1780};
    constexpr Strike clack{12000.0 / 0x8000, 85, 740}; // lower and longer, after the click
    constexpr int second = Sound::rate * 60 / 1000;
    std::vector<float> samples(std::size_t(Sound::rate * (match ? 130 : 30) / 1000));
    for (int i = 0; i < int(samples.size()); ++i)
        samples[std::size_t(i)] =
            i < second ? click.at(double(i) / Sound::rate) : clack.at(double(i - second) / Sound::rate);
    return samples;
}

} // namespace

/// Mixes the clicks that the hand has made since it was last asked.
class QuizDialAudio::Clicks : public Sound
{
public:
    Clicks() { m_voices.reserve(m_made.size()); }

    /// In the thread of the hand. More clicks than fit at once nobody can tell apart.
    void add(bool match)
    {
        const std::size_t end = m_end.load(std::memory_order_relaxed);
        if (end - m_begin.load(std::memory_order_acquire) == m_made.size())
            return;
        m_made[end % m_made.size()] = {match, Clock::now()};
        m_end.store(end + 1, std::memory_order_release);
    }

    std::size_t next(std::span<float> samples) override
    {
        take();
        const auto frames = qsizetype(samples.size() / ears);
        for (Voice& voice : m_voices) {
            const auto& wave = QuizDialAudio::wave(voice.match);
            for (qsizetype frame = std::max<qsizetype>(-voice.heard, 0); frame < frames; ++frame) {
                const auto place = std::size_t(voice.heard + frame);
                if (place >= wave.size())
                    break;
                for (int ear = 0; ear < ears; ++ear)
                    samples[std::size_t(frame * ears + ear)] += wave[place];
            }
            voice.heard += frames;
        }
        std::erase_if(m_voices, [](const Voice& voice) {
            return voice.heard >= qsizetype(QuizDialAudio::wave(voice.match).size());
        });
        return std::size_t(frames);
    }

private:
    struct Made {
        bool match;
        Clock::time_point time;
    };
    struct Voice {
        bool match;
        qsizetype heard; ///< frames of it; below 0 before it begins
    };

    /// The first of them sounds at once, the others as long after it as they were made. One from a time when there was
    /// no sound is past.
    void take()
    {
        const std::size_t end = m_end.load(std::memory_order_acquire);
        const auto now = Clock::now();
        std::optional<Clock::time_point> first;
        for (std::size_t i = m_begin.load(std::memory_order_relaxed); i < end; ++i) {
            const Made& click = m_made[i % m_made.size()];
            if (now - click.time > std::chrono::milliseconds(300))
                continue;
            first = first.value_or(click.time);
            const std::chrono::duration<double> after = click.time - *first;
            m_voices.push_back({click.match, -qsizetype(after.count() * rate)});
        }
        m_begin.store(end, std::memory_order_release);
    }

    std::array<Made, 32> m_made; ///< a ring: neither thread waits for the other
    std::atomic<std::size_t> m_begin = 0;
    std::atomic<std::size_t> m_end = 0;
    std::vector<Voice> m_voices;
};

QuizDialAudio::QuizDialAudio() : m_clicks(std::make_shared<Clicks>()), m_output(m_clicks) {}

void QuizDialAudio::begin()
{
    if (m_begun && m_output.state() != SoundOutput::State::failed)
        return;
    m_begun = true;
    m_output.play();
}

void QuizDialAudio::play(bool match)
{
    begin();
    m_clicks->add(match);
}

void QuizDialAudio::stop()
{
    m_begun = false;
    m_output.stop();
}

const std::vector<float>& QuizDialAudio::wave(bool match)
{
    static const std::vector<float> tick = made(false);
    static const std::vector<float> latch = made(true);
    return match ? latch : tick;
}
