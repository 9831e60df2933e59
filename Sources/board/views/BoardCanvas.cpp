#include "board/views/BoardCanvas.h"

#include "VelariUI/Appearance/AppearanceStore.h"

BoardCanvas::BoardCanvas(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &QQuickItem::update);
}

void BoardCanvas::setPicture(const Picture& picture)
{
    if (m_picture == picture)
        return;
    m_picture = picture;
    update();
    emit pictureChanged();
}
