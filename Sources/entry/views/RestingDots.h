#pragma once

#include "board/views/CreatorDotCanvas.h"

/// The dots of an empty board, as large as the item.
class RestingDots : public CreatorDotCanvas
{
    Q_OBJECT
    QML_ELEMENT

protected:
    void geometryChange(const QRectF& now, const QRectF& before) override
    {
        CreatorDotCanvas::geometryChange(now, before);
        if (now.size() != before.size())
            setPicture(std::make_shared<CreatorBoardPicture>(
                CreatorBoardPicture{.layout = {.viewport = now.size(), .camera = {}}}));
    }
};
