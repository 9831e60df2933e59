/*
 * Reads a clip part by part on its own thread, stretches it and queues the samples for playback.
 * add() holds the thread back while enough lies ready, and next() takes samples out and wakes it.
 * ready() is answered once, by add() or, for short or failed clips, by end().
 */
#include "questions/media/ClipSound.h"

#include "questions/media/SoundStretcher.h"

namespace {

constexpr qint64 part = Sound::rate / 10;          ///< frames at once; few, so that they are soon heard
// Two samples make a frame, so this is a quarter of a second and the limit below one and a half.
constexpr std::size_t beginning = Sound::rate / 2; ///< samples that bridge the time until there are more
constexpr std::size_t ahead = Sound::rate * 3;     ///< samples that lie ready at most

} // namespace

ClipSound::ClipSound(Frames frames, qint64 count, double rate, double cents)
    : m_frames(std::move(frames)), m_count(count), m_rate(rate), m_cents(cents)
{
    // Has to come before the thread, which may finish the promise at once.
    m_ready.start();
    m_reader = std::jthread([this](const std::stop_token& stopped) { read(stopped); });
}

// Assigning an empty thread asks the running one to stop and waits for it.
void ClipSound::close() { m_reader = {}; }

std::optional<MediaProblem> ClipSound::problem() const
{
    const std::lock_guard lock(m_mutex);
    return m_problem;
}

void ClipSound::read(const std::stop_token& stopped)
{
    SoundStretcher stretcher(m_rate, m_cents);
    for (qint64 first = 0; first < m_count && !stopped.stop_requested();) {
        const qint64 count = std::min(part, m_count - first);
        const auto frames = m_frames(first, count);
        if (!frames)
            return end(frames.error());
        first += count;
        // The second argument tells the stretcher that this was the last part.
        add(stretcher.stretch(*frames, first == m_count), stopped);
    }
    end({});
}

void ClipSound::add(std::vector<float> samples, const std::stop_token& stopped)
{
    std::unique_lock lock(m_mutex);
    m_samples.insert(m_samples.end(), samples.begin(), samples.end());
    if (m_samples.size() >= beginning && !m_ready.future().isFinished()) {
        m_ready.addResult(MediaResult<void>());
        m_ready.finish();
    }
    m_room.wait(lock, stopped, [this] { return m_samples.size() < ahead; });
}

void ClipSound::end(std::optional<MediaProblem> problem)
{
    const std::lock_guard lock(m_mutex);
    m_complete = true;
    m_problem = problem;
    if (m_ready.future().isFinished())
        return;
    m_ready.addResult(problem ? MediaResult<void>(tl::unexpect, *problem) : MediaResult<void>());
    m_ready.finish();
}

std::size_t ClipSound::next(std::span<float> samples)
{
    const std::lock_guard lock(m_mutex);
    const std::size_t count = std::min(samples.size(), m_samples.size());
    const auto end = m_samples.begin() + std::ptrdiff_t(count);
    std::copy(m_samples.begin(), end, samples.begin());
    m_samples.erase(m_samples.begin(), end);
    m_room.notify_one();
    // Counts frames, not samples. It may be fewer than asked for, even 0, when the reader lags
    // behind.
    return count / 2;
}

bool ClipSound::isOver() const
{
    const std::lock_guard lock(m_mutex);
    // Reading ends before playing does, so the queue has to be empty as well.
    return m_complete && m_samples.empty();
}
