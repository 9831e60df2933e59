#pragma once

#include "board/cards/CreatorBoardFocus.h"
#include "board/cards/CreatorCardState.h"
#include "board/cards/CreatorContactFloor.h"
#include "board/routes/CreatorRouteIndex.h"

class CreatorQuestion;

/// What all cards of a frame are made from.
struct CreatorCardBuilder {
    const CreatorRouteIndex::Snapshot& index;
    const CreatorFloorSequence& sequence; ///< whose start and shops the cards show
    const CreatorLayout& layout;

    std::set<qint64> selection; ///< the questions that are picked
    bool selecting = false;
    std::optional<qint64> primed;
    std::optional<CreatorBoardFocus> focus;
    std::optional<CreatorFloorPort> hover;
    std::optional<CreatorFloorPort> source; ///< of the connection that is being drawn, as is its target
    std::optional<CreatorFloorPort> target;
    bool allInteractive = false;    ///< and not only the cards near the pointer
    std::optional<QPointF> pointer; ///< in the view

    /// `question` is that of a single question's floor, `current` the floor as it is drawn. `live` cards move by
    /// something that only the board knows.
    CreatorCardState make(const ProjectFloor& floor, const CreatorQuestion* question,
                          const CreatorContactFloor& current, bool live) const;

private:
    std::vector<CreatorCardExit> exits(qint64 floor) const;
    std::vector<CreatorFloorSide> ports(qint64 floor) const;
    bool isInteractive(const CreatorContactFloor& current, qint64 floor) const;
};
