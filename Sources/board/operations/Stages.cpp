/*
 * Makes a stage the first one through an edit of the project, after dropping any connection draft,
 * and announces it only on success.
 */
#include "board/operations/Stages.h"

#include "board/edits/BoardEdits.h"

void setFirstFloor(Board& board, qint64 stage)
{
    board.state.connectionDraft.reset();
    const bool set = board.session.editBoard(Board::Operation::startStage, [stage](CreatorProject& project) {
        return BoardEdits::startStage(project, stage);
    });
    if (set)
        board.say(QStringLiteral("Als %1 1 festgelegt.").arg(board.stageName()));
}
