/*
 * Hands two flags down the tree of items. Each attached object keeps its resolved values, so
 * inherit() needs to ask just the nearest attached object above. When a value changes, by set() or
 * by a new parent, the nearest attached objects below inherit again and pass it on in turn.
 */
#include "VelariUI/Questions/Velari.h"

namespace {

// With false, none is created for items that lack one; the result is then null.
Velari* attachedTo(QQuickItem* item) { return qobject_cast<Velari*>(qmlAttachedPropertiesObject<Velari>(item, false)); }

/// Calls `visit` for the nearest items below `item` that have the attached object.
template <class Visit>
void forNearestBelow(QQuickItem* item, const Visit& visit)
{
    // The search ends at an attached object, since its own inherit() carries a change further
    // down.
    for (QQuickItem* child : item->childItems()) {
        if (Velari* attached = attachedTo(child))
            visit(*attached);
        else
            forNearestBelow(child, visit);
    }
}

} // namespace

Velari::Velari(QObject* item) : QObject(item), m_item(qobject_cast<QQuickItem*>(item))
{
    if (!m_item)
        return;
    inherit();
    connect(m_item, &QQuickItem::parentChanged, this, &Velari::inherit);
}

void Velari::set(Flag Velari::*flag, bool value)
{
    (this->*flag).own = true;
    // The flag is marked as own before this return, so setting even the value it already has
    // shields it from later changes above.
    if ((this->*flag).value == value)
        return;
    (this->*flag).value = value;
    emit changed();
    if (m_item)
        forNearestBelow(m_item, [](Velari& below) { below.inherit(); });
}

void Velari::inherit()
{
    const Velari* around = nullptr;
    for (QQuickItem* item = m_item->parentItem(); item && !around; item = item->parentItem())
        around = attachedTo(item);

    bool different = false;
    for (const auto flag : {&Velari::m_questionSurface, &Velari::m_embeddedQuestion}) {
        // With nothing attached above, flags that were taken over fall back to false.
        const bool value = around && (around->*flag).value;
        if ((this->*flag).own || (this->*flag).value == value)
            continue;
        (this->*flag).value = value;
        different = true;
    }
    if (!different)
        return;
    emit changed();
    forNearestBelow(m_item, [](Velari& below) { below.inherit(); });
}
