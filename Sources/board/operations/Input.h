#pragma once

#include "board/cards/CreatorBoardInput.h"
#include "board/operations/Board.h"

/// A click or a key did this to a card.
void pressCard(Board& board, qint64 floor, CreatorBoardInput::Trigger trigger);
/// The Escape key ends one thing.
void escape(Board& board);
/// The frame in which questions are picked has this size in the view, or was let go.
void frameQuestions(Board& board, const QRectF& frame, bool finished);
