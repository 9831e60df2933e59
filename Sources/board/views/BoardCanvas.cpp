/*
 * Gives the board's canvases the picture they share and a repaint whenever it or the appearance
 * changes, and tells ink where the board lies and which controls cover it.
 */
#include "board/views/BoardCanvas.h"

#include "VelariUI/Appearance/AppearanceStore.h"

BoardCanvas::BoardCanvas(QQuickItem* parent) : QQuickItem(parent)
{
    setFlag(ItemHasContents);
    connect(&VelariAppearanceStore::shared(), &VelariAppearanceStore::currentChanged, this, &QQuickItem::update);
}

void BoardCanvas::setPicture(const Picture& picture)
{
    // Compares pointers, so an equal copy still repaints.
    if (m_picture == picture)
        return;
    m_picture = picture;
    update();
    emit pictureChanged();
}

InkView inkView(const CreatorBoardPicture& picture)
{
    InkView view{picture.layout.viewport, picture.layout.position({0, 0}), picture.layout.camera.zoom};
    for (const CreatorSurfaceFootprint& control : picture.controls)
        view.covers.push_back({control.frame, control.radius});
    return view;
}
