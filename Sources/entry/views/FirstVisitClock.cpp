/*
 * Samples the uptime into the seconds and the openness that a view shows. A new visit, the view
 * itself or a press can cause a sample.
 */
#include "entry/views/FirstVisitClock.h"

#include "VelariUI/SurroundingsType.h"

#include <QCoreApplication>
#include <QEvent>
#include <QQmlEngine>

void FirstVisitClock::setVisit(const FirstVisitTransition& visit)
{
    if (m_visit == visit)
        return;
    m_visit = visit;
    // Presses anywhere in the application matter only while the visit runs. Going from one running
    // visit to another is harmless: Qt keeps a filter once per object.
    if (running())
        QCoreApplication::instance()->installEventFilter(this);
    else
        QCoreApplication::instance()->removeEventFilter(this);
    emit visitChanged();
    follow();
}

bool FirstVisitClock::eventFilter(QObject*, QEvent* event)
{
    switch (event->type()) {
    case QEvent::KeyPress:
    case QEvent::MouseButtonPress:
    case QEvent::TouchBegin: follow(); break;
    default: break;
    }
    // The press goes on to its target, which already finds `open` brought up to date.
    return false;
}

void FirstVisitClock::follow()
{
    const double now = SurroundingsType::create(qmlEngine(this), nullptr)->uptime();
    m_seconds = m_visit.time(now);
    m_open = m_visit.acceptsInput(now);
    emit ticked();
}
