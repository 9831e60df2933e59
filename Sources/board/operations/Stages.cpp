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

CreatorRuleDraft ruleDraft(const Board& board)
{
    const CreatorProject& project = board.project();
    std::vector<CreatorRuleDraft::Stage> stages;
    for (const ProjectFloor& floor : project.floors)
        if (!floor.isQuestion())
            stages.push_back({floor.id,
                              {floor.members.begin(), floor.members.end()},
                              floor.rules,
                              {floor.effects.begin(), floor.effects.end()}, // in the order in which they are declared
                              floor.color.hexSRGB()});
    return {board.isWorld(), project.quizRules, project.sequence, std::move(stages)};
}
