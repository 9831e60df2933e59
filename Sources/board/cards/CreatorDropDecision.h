#pragma once

#include "board/cards/CreatorImpact.h"
#include "model/ProjectFloor.h"

/// What becomes of a floor that is let go. Lists of questions begin with the carried one.
namespace CreatorDrop {

struct Insert {
    QList<qint64> questions;
    qint64 stage;
};
struct Split {
    ProjectFloor stage;
    QPointF position;
};
struct MoveOpen {
    qint64 floor;
    QPointF position;
    CreatorImpact impact;
};
struct Bundle {
    QList<qint64> questions;
    QPointF position;
};
struct Place {
    QPointF position; ///< not yet tried for room
    CreatorImpact impact;
};
struct Cancel {
};
struct Blocked { ///< the collected questions have no room there
};

} // namespace CreatorDrop

using CreatorDropDecision =
    std::variant<CreatorDrop::Insert, CreatorDrop::Split, CreatorDrop::MoveOpen, CreatorDrop::Bundle,
                 CreatorDrop::Place, CreatorDrop::Cancel, CreatorDrop::Blocked>;
