#pragma once

#include "VelariUI/Pictures/DrawnItem.h"

/// Darkens a view towards its corners.
class BoardVignette : public DrawnItem
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit BoardVignette(QQuickItem* parent = nullptr);

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
};
