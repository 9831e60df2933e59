/*
 * Works out how large opened floors are and hands changed sizes to the expansion together with the
 * floors around them. A measured editor height goes before an estimated one.
 */
#include "board/layout/EditorSizes.h"

#include "questions/EditorHeight.h"

namespace {

double estimatedHeight(const ProjectFloor& floor, const CreatorProject& project, const BoardState& board)
{
    const auto question = project.questions.find(floor.id);
    if (question != project.questions.end())
        return estimatedEditorHeight(*question->second, isCompact(board.viewport.height()));
    // Without a question under the floor's id the height follows its members: three give 52 * 3 +
    // 20 = 176.
    return 52 * double(floor.members.size()) + 20;
}

} // namespace

QSizeF editorSize(const ProjectFloor& floor, const CreatorProject& project, const BoardState& board)
{
    const auto measured = board.editors.height(floor.id);
    const double height = measured ? *measured : estimatedHeight(floor, project, board);
    // A floor that shows one of its members takes its width from that question.
    const auto shown = project.questions.find(board.editors.member(floor.id).value_or(floor.id));
    const bool wide = shown != project.questions.end() && shown->second->module.wideEditor();
    return CreatorLayout{board.viewport, board.camera}.editingSize(height, wide);
}

void resizeEditors(BoardState& board, const CreatorProject& project, std::optional<double> startingAt)
{
    auto sizes = board.expansion.opened();
    // Sizes stay as they are while a drag has a preview.
    if (board.drag.preview() || sizes.empty())
        return;
    for (const ProjectFloor& floor : project.floors)
        if (const auto size = sizes.find(floor.id); size != sizes.end())
            size->second = editorSize(floor, project, board);
    // The sizes were changed in a copy, so equal ones leave the expansion untouched.
    if (sizes != board.expansion.opened())
        board.expansion.retarget(std::move(sizes), board.expansion.anchor(), project.floors, startingAt);
}

void refreshExpandedLayout(BoardState& board, const CreatorProject& project)
{
    board.expansion.retarget(board.expansion.opened(), board.expansion.anchor(), project.floors);
}
