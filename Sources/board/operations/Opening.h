#pragma once

#include "board/operations/Board.h"

/// Whether a floor can be opened or closed now: while questions are picked, only closed.
bool canToggle(const Board& board, qint64 floor);
/// Opens a floor to the size of its editor, or closes it.
void toggleFloor(Board& board, qint64 floor);
void closeAllCards(Board& board);

/// Shows a question in place of the list in an opened stage, or the list again.
void switchMember(Board& board, qint64 stage, std::optional<qint64> member);
/// Takes the height that the content of an opened floor needs.
void measureContent(Board& board, qint64 floor, double height);
