/*
 * Each change of the clip drops the old result and starts a task that waits briefly, then counts
 * in another thread. Since the task can be stopped during either wait, it checks after both before
 * it goes on.
 */
#include "questions/media/views/QuizBeatEstimate.h"

#include <QCoroFuture>

#include <QtConcurrentRun>

QuizBeatEstimate::QuizBeatEstimate(QObject* parent) : QObject(parent)
{
    connect(this, &QuizBeatEstimate::clipChanged, this, &QuizBeatEstimate::count);
}

void QuizBeatEstimate::count()
{
    const Clip clip{m_source, {m_start, m_length}};
    if (!m_source)
        m_counting.cancel(); // which would keep the media
    // The same clip again keeps its task or result.
    if (!m_surroundings || !m_source || m_counting.key() == clip)
        return;
    m_beats.reset();
    emit changed();
    m_counting.start(clip, [this, clip](std::stop_token stopped) -> QCoro::Task<> {
        constexpr double pause = 0.22;
        const auto waiting = m_surroundings->after(pause);
        co_await waiting;
        if (stopped.stop_requested())
            co_return;
        // The thread works on its own copy of the clip.
        const auto counting =
            QtConcurrent::run([clip] { return clip.range.suggestedBeats(clip.source->levels, clip.source->duration); });
        const qint64 beats = co_await counting;
        if (stopped.stop_requested())
            co_return;
        m_beats = beats;
        emit changed();
    });
}
