#pragma once

#include "board/cards/CreatorQuestionDwell.h"

#include <optional>

/// What the author learns about a card while a hand carries it.
struct BoardCarry {
    bool overBoard = true;      ///< it would land somewhere
    bool placementValid = true; ///< there is room for it there
    bool shaken = false;        ///< its stage comes apart when it is let go
    qsizetype collected = 0;    ///< how many further questions are carried along

    std::optional<CreatorQuestionDwell> dwell; ///< what it is held over
    bool inserting = false;                    ///< the stage below takes it when it is let go

    /// What letting go will do, or why it can't be done.
    struct Hint {
        QString text;
        QString symbol;
        bool refuses = false;

        bool operator==(const Hint&) const = default;
    };
    /// None where the card just lands.
    std::optional<Hint> hint() const;

    bool operator==(const BoardCarry&) const = default;
};
