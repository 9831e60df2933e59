/*
 * Lets a hidden item give back its paint node and what it kept, and has it drawn again when it is
 * shown.
 */
#include "VelariUI/Pictures/PassingPicture.h"

#include <QSGNode>

QSGNode* PassingPicture::updatePaintNode(QSGNode* old, UpdatePaintNodeData* data)
{
    if (isVisible())
        return QQuickPaintedItem::updatePaintNode(old, data);
    m_kept.reset();
    // A node that isn't returned has to be deleted here.
    delete old;
    return nullptr;
}

void PassingPicture::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickPaintedItem::itemChange(change, data);
    if (change == ItemVisibleHasChanged)
        update();
}
