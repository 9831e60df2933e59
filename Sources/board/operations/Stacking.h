#pragma once

#include "board/operations/Board.h"

// Picking single questions.
void beginSelection(Board& board);
void toggleQuestionSelection(Board& board, qint64 question);

/// Lets the picked questions gather to become a stage.
void groupQuestions(Board& board);
/// Makes them the stage, once they have gathered.
void finishBundle(Board& board, CreatorBundle bundle);

void insertQuestions(Board& board, const QList<qint64>& questions, qint64 stage);

/// Whether the picked questions can be put into this stage now.
bool canInsertSelection(const Board& board, const ProjectFloor& stage);
/// Puts them there: what a hand does by carrying them over it.
void insertSelection(Board& board, qint64 stage);

/// Whether a stage can be split now.
bool canSplit(const Board& board);
/// Lays the questions of a stage, as the author saw it, around a point of the board.
void splitStage(Board& board, const ProjectFloor& stage, QPointF around);
