/*
 * Keeps a player loaded with the clip as it is written now. follow() compares the current source,
 * kind and settings with the clip last prepared; a difference stops playback, withdraws readiness
 * and starts a delayed preparation that sets it again.
 */
#include "questions/media/views/QuizClipPreview.h"

#include <QCoroFuture>

void QuizClipPreview::setSurroundings(Surroundings* surroundings)
{
    if (m_surroundings == surroundings)
        return;
    m_surroundings = surroundings;
    connect(surroundings, &Surroundings::windowActiveChanged, this, &QuizClipPreview::follow);
    emit surroundingsChanged();
    follow();
}

void QuizClipPreview::follow()
{
    if (!m_surroundings || !this->question())
        return;
    const CreatorQuestion& question = this->question()->data();
    const bool video = question.module.clipKind() == QuizMediaKind::video;
    const Clip clip{question.media.source.media(), video, {question.media, question.visual, video}};
    // A change that leaves all of these equal returns here, so playback goes on.
    if (m_preparing.key() == clip && m_surroundings->windowActive())
        return;
    m_preparing.cancel();
    m_player.stop();
    setReady(false);
    if (!clip.source || !m_surroundings->windowActive())
        return;
    m_preparing.start(clip, [this, clip](std::stop_token stopped) -> QCoro::Task<> {
        constexpr double pause = 0.14;
        // Further changes within 0.14 seconds cancel this wait, so a burst of typing prepares the
        // clip once.
        const auto waiting = m_surroundings->after(pause);
        co_await waiting;
        if (stopped.stop_requested())
            co_return;
        auto preparing = m_player.prepare(clip.source, clip.video, clip.settings, stopped);
        co_await preparing;
        // A stopped task must not touch readiness, which follow() has already reset for the next
        // clip.
        if (!stopped.stop_requested())
            setReady(m_player.isPrepared());
    });
}

void QuizClipPreview::setReady(bool ready)
{
    if (std::exchange(m_ready, ready) != ready)
        emit readyChanged();
}
