/*
 * Turns drags and key presses on a timeline into requested ranges. The range held here isn't
 * changed by them: move() only emits the wish, and start and length follow when they are set from
 * outside.
 */
#include "questions/media/views/QuizTimelineController.h"

void QuizTimelineController::setSource(const QuizMediaSource::Pointer& source)
{
    if (m_source == source)
        return;
    m_source = source;
    const std::vector<double> bars = source ? waveform(source->levels) : std::vector<double>();
    m_bars = {bars.begin(), bars.end()};
    emit sourceChanged();
    emit changed();
}

void QuizTimelineController::beginDrag(QPointF place)
{
    // Later drags count from this range, since start and length may change while the hand moves.
    m_initial = {m_start, m_length};
    m_grip = place;
}

void QuizTimelineController::drag(double right) { move(timeline().dragged(m_initial, m_grip, right)); }

void QuizTimelineController::nudge(double seconds, bool end)
{
    const double duration = timeline().duration;
    // The cap keeps the length: with 10 seconds, a length of 4 and a start of 5.5, one second more
    // gives 6.
    move(end ? QuizClipRange::adjusted(m_start, m_length + seconds, duration)
             : QuizClipRange::adjusted(std::min(m_start + seconds, duration - m_length), m_length, duration));
}

void QuizTimelineController::move(const QuizClipRange& range)
{
    if (range != QuizClipRange{m_start, m_length})
        emit moved(range.start, range.length);
}
