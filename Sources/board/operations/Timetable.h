#pragma once

#include "board/operations/Board.h"

/// Ends all that moves by itself and is over. With reduced motion nothing moves, and in a window that nobody looks at
/// floors open at once.
void settle(Board& board);
/// Whether the board looks different in the next frame though nobody does anything.
bool isMoving(const Board& board);
/// When there will be something to end.
std::optional<double> nextEnd(const Board& board);
