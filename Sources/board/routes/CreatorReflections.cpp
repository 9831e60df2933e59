/*
 * Alternates between a wait and a burst of light over the active threads in view. follow() leaves
 * the current wait or travel alone while the picture yields the same stage; at() says what is to
 * be seen at a moment and makes the travel only when the wait is over.
 */
#include "board/routes/CreatorReflections.h"

#include "platform/Draw.h"

void CreatorReflections::follow(const CreatorBoardPicture& picture, double now)
{
    Stage stage{.lastConnection = picture.lastConnection, .visible = grown(picture.layout.visibleWorld(), 16)};
    if (picture.atRest)
        for (const CreatorFloorThread& thread : picture.contact.threads)
            if (thread.active && !thread.preview
                && (touches(thread.bounds, stage.visible)
                    || (thread.targetFrame && touches(*thread.targetFrame, stage.visible))))
                stage.threads.push_back(thread);
    if (stage == m_stage)
        return;
    m_stage = std::move(stage);
    // The old travel was made from the former threads and must not go on with the new stage.
    m_travel.reset();
    m_begin = now + pause(VelariAmbient::firstPause);
}

CreatorReflections::Moment CreatorReflections::at(double now)
{
    if (m_stage.threads.empty())
        return {};
    if (now < m_begin)
        return {.dark = m_begin - now};
    if (!m_travel)
        m_travel = CreatorConnectionTravel::burst(m_stage.threads, m_random);
    const double time = now - m_begin;
    // With a window from 2 to 4, time 1 gives 1 second of darkness and time 3 gives the travel.
    // Past the last window, or without one, a new pause begins.
    for (const auto& window : m_travel->visibleWindows(m_stage.visible)) {
        if (time < window.from)
            return {.dark = window.from - time};
        if (time < window.to)
            return {.travel = &*m_travel, .time = time};
    }
    m_travel.reset();
    m_begin = now + pause(VelariAmbient::repeatPause);
    return {.dark = m_begin - now};
}

double CreatorReflections::pause(VelariAmbient::Seconds range) const
{
    return drawBetween(range.from, range.to, m_random);
}
