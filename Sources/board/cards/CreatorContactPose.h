#pragma once

#include "board/surface/CreatorPull.h"

#include <QSizeF>

struct CreatorContactFloor;

/// How a card touches the board: resting on it, held in the air, or on the way from one to the other.
struct CreatorContactPose {
    double lift = 0;     ///< 0 on the board, 1 fully raised
    double offset = 0;   ///< how far the card is drawn below its place, in points
    double pressure = 0; ///< on the board; a little below 0 when the card rebounds
    double support = 1;  ///< how much of the card the board carries
    double handoff = 0;  ///< the weight that a landing card still hands over
    std::optional<CreatorPull> pull;
    double previewScale = 1; ///< of the drawn card

    /// While a card lands that was let go with this lift, offset, pressure and pull.
    static CreatorContactPose drop(double progress, double lift, double offset, double pressure,
                                   const std::optional<CreatorPull>& pull);
    /// While a card is picked up out of the pose it was taken in, if it had one.
    static CreatorContactPose pickup(double progress, const std::optional<CreatorContactPose>& from,
                                     const std::optional<CreatorPull>& pull);

    /// The carried card in this pose, its centre at this place.
    CreatorContactFloor carried(QPointF center, QSizeF size) const;

    bool operator==(const CreatorContactPose&) const = default;
};

/// What can touch the board: the card of a floor, or the one that is carried.
struct CreatorContactElement {
    std::optional<qint64> floorID; ///< none for the carried card

    static CreatorContactElement held() { return {}; }
    auto operator<=>(const CreatorContactElement&) const = default;
};
