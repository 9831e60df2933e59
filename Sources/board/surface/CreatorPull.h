#pragma once

#include <QPointF>

#include <optional>

/// How a plate of glass is pulled by the hand that took it. Its outline gives way like a soft plate.
struct CreatorPull {
    QPointF direction; ///< of length 1
    double length = 0; ///< in points
    QPointF grab;      ///< where the plate was taken, as seen from its centre

    /// What is left of the pull while the plate drops: it is gone after a fifth of the way from 0 to 1.
    std::optional<CreatorPull> released(double progress) const;
    /// The pull so far on the way towards another one, or towards none.
    std::optional<CreatorPull> blending(const std::optional<CreatorPull>& other, double amount) const;

    bool operator==(const CreatorPull&) const = default;
};
