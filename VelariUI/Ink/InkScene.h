#pragma once

#include "VelariUI/Ink/InkMaterial.h"
#include "VelariUI/Ink/InkMesh.h"

class QQuickItem;

/// Puts ink into the scene graph in the way that the window draws: as triangles with a graphics card, else as pictures.
class InkScene
{
public:
    /// The nodes become children of the parent. Without an item it is as with a graphics card.
    static std::unique_ptr<InkScene> under(QSGNode& parent, QQuickItem* item);
    virtual ~InkScene() = default;

    /// The ink stays as it is until it is removed, and lies above all that was added before.
    virtual void add(const InkMesh& ink) = 0;
    virtual void remove(const InkMesh& ink) = 0;
    /// The other ink takes the place of this one between all others.
    virtual void replace(const InkMesh& ink, const InkMesh& other) = 0;
    virtual void show(const InkView& view) = 0;
};
