#pragma once

#include "board/surface/CreatorDotField.h"
#include "board/views/BoardCanvas.h"
#include "VelariUI/Ink/InkLayer.h"

struct DrawnDots {
    CreatorDotTile tile;
    QColor ink;

    bool operator==(const DrawnDots& other) const { return tile.dots == other.tile.dots && ink == other.ink; }
};

/// The dots of the board as the scene graph draws them.
class DotLayer : public InkLayer<std::pair<int, int>, DrawnDots>
{
public:
    using InkLayer::InkLayer;

    void draw(const CreatorBoardPicture& picture, const QColor& ink, double pixelsPerPoint);

private:
    CreatorDotField m_field;
};

/// Draws the dots of the board.
class CreatorDotCanvas : public BoardCanvas
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int gridInk MEMBER m_gridInk NOTIFY gridInkChanged) ///< 0xRRGGBB; -1 goes with the appearance

public:
    explicit CreatorDotCanvas(QQuickItem* parent = nullptr);

signals:
    void gridInkChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

private:
    int m_gridInk = -1;
};
