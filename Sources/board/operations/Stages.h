#pragma once

#include "board/operations/Board.h"

/// Lets play begin on this stage.
void setFirstFloor(Board& board, qint64 stage);
