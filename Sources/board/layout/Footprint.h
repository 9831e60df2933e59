#pragma once

#include "SceneCore/brindor_scene.h"

#include <QRectF>

/// A rectangle of the board as the scene core wants it.
inline BRECreatorFootprint footprint(const QRectF& rect)
{
    const QPointF center = rect.center();
    return {center.x(), center.y(), rect.width() / 2, rect.height() / 2};
}
