#pragma once

#include "questions/media/QuizMediaFailure.h"
#include "questions/media/SoundOutput.h"

#include <QPromise>

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

/// The sound of a clip as it is played. A thread of its own reads it and changes its tempo and pitch, a little ahead of
/// what is heard, so that long clips begin at once and take no room.
class ClipSound : public Sound
{
public:
    /// Gives so many frames of the clip from the given one on, for both ears in turn. It is asked for one part after
    /// another.
    using Frames = std::function<MediaResult<std::vector<float>>(qint64 first, qint64 count)>;

    ClipSound(Frames frames, qint64 count, double rate, double cents);

    /// When its beginning can be heard, or never will be.
    QFuture<MediaResult<void>> ready() const { return m_ready.future(); }
    /// Why it ended too early.
    std::optional<MediaProblem> problem() const;
    /// Reads no further. Comes before this is let go, for the thread of the sound may be the last to do that.
    void close();

    std::size_t next(std::span<float> samples) override;
    bool isOver() const override;

private:
    void read(const std::stop_token& stopped);
    void add(std::vector<float> samples, const std::stop_token& stopped);
    void end(std::optional<MediaProblem> problem);

    const Frames m_frames;
    const qint64 m_count;
    const double m_rate;
    const double m_cents;
    QPromise<MediaResult<void>> m_ready;

    mutable std::mutex m_mutex; ///< for all that follows
    std::condition_variable_any m_room;
    std::deque<float> m_samples;
    bool m_complete = false;
    std::optional<MediaProblem> m_problem;

    std::jthread m_reader;
};
