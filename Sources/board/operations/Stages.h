#pragma once

#include "board/operations/Board.h"
#include "board/routes/CreatorRuleDraft.h"

/// Lets play begin on this stage.
void setFirstFloor(Board& board, qint64 stage);
/// All rules of the project, to be handed on.
CreatorRuleDraft ruleDraft(const Board& board);
