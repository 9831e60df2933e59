#pragma once

#include "board/cards/CreatorBoardInput.h"
#include "board/operations/Board.h"

/// A click or a key did this to a card.
void pressCard(Board& board, qint64 floor, CreatorBoardInput::Trigger trigger);
/// The Escape key ends one thing.
void escape(Board& board);
/// Where the Tab key leads from a floor, in the project's order; from none into the board. None where the floors end.
std::optional<qint64> nextFloor(const Board& board, std::optional<qint64> floor, bool forward);
/// The frame in which questions are picked has this size in the view, or was let go.
void frameQuestions(Board& board, const QRectF& frame, bool finished);
