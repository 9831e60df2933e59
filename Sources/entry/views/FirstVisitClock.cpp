#include "entry/views/FirstVisitClock.h"

#include "VelariUI/SurroundingsType.h"

#include <QQmlEngine>

void FirstVisitClock::setVisit(const FirstVisitTransition& visit)
{
    if (m_visit == visit)
        return;
    m_visit = visit;
    emit visitChanged();
    follow();
}

void FirstVisitClock::follow()
{
    const double now = SurroundingsType::create(qmlEngine(this), nullptr)->uptime();
    m_seconds = m_visit.time(now);
    m_open = m_visit.acceptsInput(now);
    emit ticked();
}
