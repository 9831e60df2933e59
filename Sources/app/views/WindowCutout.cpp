#include "app/views/WindowCutout.h"

#include <QQuickWindow>

void WindowCutout::cut()
{
    if (window()) // an empty mask leaves all of it
        window()->setMask(isVisible() ? QRegion(mapRectToScene(boundingRect()).toAlignedRect()) : QRegion());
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
