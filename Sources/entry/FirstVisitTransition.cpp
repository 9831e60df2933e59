/*
 * Works out the panel's time from the stage and the current moment, without changing the stage:
 * end() only names the moment and the stage to follow. A panel closed at 0.5 s stands at 0.3 after
 * 0.2 s more.
 */
#include "entry/FirstVisitTransition.h"

#include "SceneCore/smoothstep.h"

double FirstVisitTransition::time(double now) const
{
    if (const auto* opening = std::get_if<Opening>(&m_stage))
        return std::min(now - opening->start, duration);
    if (const auto* closing = std::get_if<Closing>(&m_stage))
        return returning(closing->duration, now - closing->start);
    return is<Choosing>() ? duration : 0;
}

std::optional<FirstVisitTransition::End> FirstVisitTransition::end() const
{
    if (const auto* opening = std::get_if<Opening>(&m_stage))
        return End{opening->start + duration, Choosing()};
    if (const auto* closing = std::get_if<Closing>(&m_stage))
        return End{closing->start + closing->duration, Idle()};
    return std::nullopt;
}

double FirstVisitTransition::returning(double from, double elapsed)
{
    return std::max(0.0, from - std::max(0.0, elapsed));
}

// Up until 0.3 s, flat at 0.54 and up again from 0.86.
double FirstVisitTransition::tileLift(double time)
{
    return 1 - smoothstep((time - 0.3) / 0.24) + smoothstep((time - 0.54) / 0.32);
}
