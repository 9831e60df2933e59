#pragma once

#include "board/operations/Board.h"

// A hand carries a floor. Points are those of the view.

/// The hand took the floor at `start` and has come to `pointer`.
void dragFloor(Board& board, qint64 floor, QPointF start, QPointF pointer);
void dropFloor(Board& board, QPointF pointer);
/// The hand was taken away without letting go.
void cancelDrag(Board& board);

/// Looks again at what the carried question is held over.
void followDwell(Board& board);
/// When it has been held there long enough to be taken up, or to take up what lies below. None where nothing will come
/// of it.
std::optional<double> dwellEnd(const BoardState& state);
/// Does so if that time has come.
void finishDwell(Board& board);
