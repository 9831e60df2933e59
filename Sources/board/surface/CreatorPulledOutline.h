#pragma once

#include "board/surface/CreatorPull.h"

#include <QPainterPath>
#include <QRectF>

/// The outline of a glass plate that may be pulled out of shape.
struct CreatorPulledOutline {
    std::optional<CreatorPull> pull;
    double inset = 0; ///< how far inside the plate's edge it runs

    QPainterPath path(const QRectF& plate) const;
    CreatorPulledOutline insetBy(double amount) const { return {pull, inset + amount}; }
};
