#pragma once

#include "board/operations/Board.h"

/// Adds a question in the middle of what is in view, or near it. False when it was not added.
bool addQuestion(Board& board, const CreatorQuestionModule& kind);

/// Moves a floor by one step of the keyboard.
void moveFloor(Board& board, qint64 floor, CreatorFloorSide direction);
/// Moves an opened floor, if it has room there. The others make room for it anew.
bool moveOpenCard(Board& board, qint64 floor, QPointF position, const std::optional<CreatorImpact>& impact = {});
/// Puts a closed floor down where it was carried to, if it has room there.
void placeFloor(Board& board, qint64 floor, QPointF position, const CreatorImpact& impact);
