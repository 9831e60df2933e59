#include "app/views/WindowCutout.h"

#include <QQuickWindow>

void WindowCutout::cut()
{
    if (!window() || (!isVisible() && !m_cut))
        return;
    m_cut = isVisible();
    window()->setMask(m_cut ? QRegion(mapRectToScene(boundingRect()).toAlignedRect())
                            : QRegion()); // which is all of it
}

void WindowCutout::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    cut();
}

void WindowCutout::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged || change == ItemSceneChange)
        cut();
}
