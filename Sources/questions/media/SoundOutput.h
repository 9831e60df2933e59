#pragma once

#include <QFuture>

#include <atomic>
#include <memory>
#include <span>

/// Something to be heard. All of it is called in a thread of the sound, which must not be kept waiting: a gap would be
/// heard.
class Sound
{
public:
    static constexpr int rate = 48'000; ///< frames a second; a frame is a sample for each ear

    virtual ~Sound() = default;

    /// Before it is played for the first time. False when there is nothing to hear.
    virtual bool begin() { return true; }
    /// Fills in the samples that follow, from -1 to 1, and gives the number of frames. Where they are missing it is
    /// silent.
    virtual std::size_t next(std::span<float> samples) = 0;
    /// Whether nothing follows any more.
    virtual bool isOver() const { return false; }
};

/// Plays a sound, on whatever the desktop plays on by then: headphones that are plugged in take it over. It goes on
/// while a view is busy, and a sound system that takes long to answer holds up nobody.
class SoundOutput
{
public:
    enum class State { silent, playing, over, failed };

    explicit SoundOutput(std::shared_ptr<Sound> sound);
    ~SoundOutput(); ///< silences it

    /// Begins, or goes on where it was stopped. False when this computer can't play it. If the sound system ends while
    /// it plays, that has failed, until there is a sound system again.
    QFuture<bool> play();
    void stop();

    State state() const { return m_progress->state; }
    /// Seconds of the sound that have left the computer since it was last begun. It is over when its end has.
    double heard() const;

private:
    struct Progress {
        std::atomic<State> state = State::silent;
        std::atomic<double> heard = 0; ///< when the sound system last asked for samples
        std::atomic<qint64> asked = 0; ///< and when that was, by a clock that never jumps
        bool begun = false;
    };
    class Speaker;

    const std::shared_ptr<Sound> m_sound;
    const std::unique_ptr<Progress> m_progress = std::make_unique<Progress>();
    std::unique_ptr<Speaker> m_speaker; ///< while it plays
};
