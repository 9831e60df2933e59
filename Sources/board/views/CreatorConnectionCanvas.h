#pragma once

#include "board/views/BoardCanvas.h"
#include "board/views/ThreadMesh.h"
#include "VelariUI/Ink/InkLayer.h"

/// The threads of the board as the scene graph draws them, by route and whether they are still being drawn by hand.
class ConnectionLayer : public InkLayer<std::pair<bool, CreatorRoute>, DrawnThread>
{
public:
    using InkLayer::InkLayer;

    void draw(const CreatorBoardPicture& picture);
};

/// Draws the routes of the board as threads between its cards. It lies above the cards, which cut it out.
class CreatorConnectionCanvas : public BoardCanvas
{
    Q_OBJECT
    QML_ELEMENT

public:
    using BoardCanvas::BoardCanvas;

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
};
