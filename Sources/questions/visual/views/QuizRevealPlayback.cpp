/*
 * Moves a progress from 0 to 1, by the clock or press by press. A new reveal, picture or kind goes
 * through `reset()`, which pauses, returns to 0 and shuffles the tiles of a puzzle. Playing is a
 * coroutine that `setRunning()` starts and cancels, and progress changes through `setProgress()`
 * alone.
 */
#include "questions/visual/views/QuizRevealPlayback.h"

#include "platform/Shuffled.h"

#include <QCoroFuture>

void QuizRevealPlayback::setSurroundings(Surroundings* surroundings)
{
    if (m_surroundings == surroundings)
        return;
    m_surroundings = surroundings;
    connect(surroundings, &Surroundings::windowActiveChanged, this, [this] {
        if (!m_surroundings->windowActive())
            pause();
    });
    reset();
    emit surroundingsChanged();
}

void QuizRevealPlayback::setReveal(const QuizReveal& reveal)
{
    if (records::same(m_reveal, reveal))
        return;
    // Whoever changes only how it ends wants to see the end.
    const bool endAlone = m_reveal.start == reveal.start && m_reveal.end != reveal.end;
    m_reveal = reveal;
    reset();
    // This has to follow `reset()`, which would take the progress back to 0.
    if (endAlone && !m_picture.isEmpty())
        setProgress(1);
    emit revealChanged();
}

void QuizRevealPlayback::setPuzzle(bool puzzle)
{
    if (m_puzzle == puzzle)
        return;
    m_puzzle = puzzle;
    reset();
    emit revealChanged();
}

void QuizRevealPlayback::setPicture(const QString& picture)
{
    if (m_picture == picture)
        return;
    m_picture = picture;
    reset();
    emit pictureChanged();
}

void QuizRevealPlayback::press()
{
    if (m_picture.isEmpty())
        return;
    if (m_reveal.manual)
        return setProgress(m_reveal.nextProgress(m_progress, m_puzzle));
    // At the end a press plays from the beginning. `reset()` also pauses, so the line below surely
    // starts it.
    if (m_progress >= 1)
        reset();
    setRunning(!m_running);
}

void QuizRevealPlayback::play()
{
    if (!m_picture.isEmpty() && !m_reveal.manual && m_progress < 1)
        setRunning(true);
}

void QuizRevealPlayback::reset()
{
    pause();
    setProgress(0);
    // Shuffling needs the surroundings, so the order is made when they are set if the puzzle came
    // first.
    if (!m_puzzle || !m_surroundings)
        return;
    m_order = shuffledPlaces(m_reveal.tileCount(), *m_surroundings);
    emit orderChanged();
}

void QuizRevealPlayback::scrub(double progress)
{
    pause();
    setProgress(std::clamp(progress, 0.0, 1.0));
}

void QuizRevealPlayback::setRunning(bool running)
{
    if (std::exchange(m_running, running) == running)
        return;
    m_playing.cancel();
    if (running)
        m_playing.start(true, [this](std::stop_token stopped) { return run(std::move(stopped)); });
    emit runningChanged();
}

/// By the clock, not by the number of steps: a busy computer shows fewer of them and ends on time.
QCoro::Task<> QuizRevealPlayback::run(std::stop_token stopped)
{
    // After a pause it goes on from where it stood, with time counted anew from here.
    const double begin = m_surroundings->uptime(), from = m_progress;
    // Says only how often the progress is renewed. The pace comes from `timedProgress()`.
    const double step = m_surroundings->reducedMotion() ? 0.25 : m_puzzle ? 0.09 : 0.042;
    while (m_progress < 1) {
        const auto waiting = m_surroundings->after(step);
        co_await waiting;
        if (stopped.stop_requested())
            co_return;
        setProgress(m_reveal.timedProgress(from, m_surroundings->uptime() - begin));
        // Whoever hears of the new progress may have paused or reset the playback, and then this
        // run must not go on.
        if (stopped.stop_requested())
            co_return;
    }
    setRunning(false);
}

void QuizRevealPlayback::setProgress(double progress)
{
    if (std::exchange(m_progress, progress) != progress)
        emit progressChanged();
}
