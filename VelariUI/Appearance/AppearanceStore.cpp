/*
 * Guards the current appearance with a mutex and announces a change before and after it.
 */
#include "VelariUI/Appearance/AppearanceStore.h"

#include <QMutexLocker>

VelariAppearanceStore& VelariAppearanceStore::shared()
{
    static VelariAppearanceStore store;
    return store;
}

VelariAppearance VelariAppearanceStore::current() const
{
    const QMutexLocker lock(&m_mutex);
    return m_current;
}

void VelariAppearanceStore::select(const VelariAppearance& appearance)
{
    if (current() == appearance)
        return;
    // Both signals go out unlocked: slots may call current(), and the mutex isn't recursive.
    emit currentWillChange();
    {
        const QMutexLocker lock(&m_mutex);
        m_current = appearance;
    }
    emit currentChanged();
}
