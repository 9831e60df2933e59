/*
 * Sees pointer moves before their window does, and takes from them the passive grabbers that lie
 * below the item with the exclusive grab. The event itself always goes on to the window. Mouse and
 * touch share one path, point by point.
 */
#include "VelariUI/Controls/CoveredDrags.h"

#include <QCoreApplication>
#include <QPointerEvent>
#include <QQuickItem>

namespace {

/// From the item up to the root of the window.
QList<QQuickItem*> wayUp(QQuickItem* item)
{
    QList<QQuickItem*> way;
    for (; item; item = item->parentItem())
        way.append(item);
    return way;
}

/// Whether one item is painted before another one that neither holds it nor lies in it.
bool liesBelow(QQuickItem* item, QQuickItem* other)
{
    QList<QQuickItem*> way = wayUp(item), otherWay = wayUp(other);
    QQuickItem* shared = nullptr;
    // Strips the common ancestors from the root down. What is then last in each list are two
    // children of the same parent, whose painting order decides for all they hold.
    while (!way.isEmpty() && !otherWay.isEmpty() && way.last() == otherWay.last()) {
        shared = way.takeLast();
        otherWay.removeLast();
    }
    // Different windows, or one item holding the other: there is no below.
    if (!shared || way.isEmpty() || otherWay.isEmpty())
        return false;
    const QQuickItem* branch = way.last();
    const QQuickItem* otherBranch = otherWay.last();
    if (branch->z() != otherBranch->z())
        return branch->z() < otherBranch->z();
    // With equal z, Qt Quick paints siblings in the order of this list.
    const QList<QQuickItem*> inOrder = shared->childItems();
    return inOrder.indexOf(branch) < inOrder.indexOf(otherBranch);
}

void leaveToWhoTookIt(QPointerEvent& event)
{
    for (const QEventPoint& point : event.points()) {
        auto* taker = qobject_cast<QQuickItem*>(event.exclusiveGrabber(point));
        if (!taker)
            continue;
        // The list is a copy, so grabbers can be removed during the loop.
        for (const QPointer<QObject>& handler : event.passiveGrabbers(point))
            if (handler && handler->inherits("QQuickMultiPointHandler"))
                if (auto* item = qobject_cast<QQuickItem*>(handler->parent()); item && liesBelow(item, taker))
                    event.removePassiveGrabber(point, handler);
    }
}

} // namespace

CoveredDrags::CoveredDrags(QObject* parent) : QObject(parent)
{
    QCoreApplication::instance()->installEventFilter(this);
}

bool CoveredDrags::eventFilter(QObject* receiver, QEvent* event)
{
    if (receiver->isWindowType() && (event->type() == QEvent::MouseMove || event->type() == QEvent::TouchUpdate))
        leaveToWhoTookIt(static_cast<QPointerEvent&>(*event));
    return false;
}
