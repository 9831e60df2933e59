#include "board/operations/Opening.h"

#include "board/layout/EditorSizes.h"
#include "board/operations/Viewing.h"

void toggleFloor(Board& board, qint64 id)
{
    BoardState& state = board.state;
    const bool opened = state.expansion.isOpened(id);
    if (board.emergence || state.drag.preview() || state.bundle || (state.picking.active && !opened))
        return;
    board.focus(id);
    auto sizes = state.expansion.opened();
    auto anchor = state.expansion.anchor();
    if (opened) {
        sizes.erase(id);
        state.editors.close(id);
    } else {
        const ProjectFloor* floor = board.floor(id);
        if (!floor)
            return;
        sizes.emplace(id, editorSize(*floor, board.project(), state));
        anchor = anchor.value_or(id);
        board.forgetLandings();
    }
    state.expansion.retarget(std::move(sizes), anchor, board.project().floors, board.motionStart());
    if (!opened)
        revealFloor(board, id, board.motionStart());
}

void closeAllCards(Board& board)
{
    BoardState& state = board.state;
    if (state.drag.preview() || state.expansion.opened().empty())
        return;
    state.editors = {};
    state.expansion.retarget({}, {}, board.project().floors, board.motionStart());
}

void switchMember(Board& board, qint64 stage, std::optional<qint64> member)
{
    if (!board.state.expansion.isOpened(stage))
        return;
    board.focus(stage);
    board.state.editors.select(member, stage);
}

void measureContent(Board& board, qint64 floor, double height)
{
    CreatorCardEditors& editors = board.state.editors;
    if (!board.state.expansion.isOpened(floor))
        return;
    const bool estimated = !editors.height(floor); // until now
    const auto growth = editors.measure(height, floor, editors.member(floor));
    if (!growth)
        return;
    // an editor is made piece by piece while its card opens
    const bool opening = estimated || *growth == CreatorCardEditors::Growth::switched || !board.atRest();
    resizeEditors(board.state, board.project(), opening ? board.motionStart() : std::nullopt);
    if (opening)
        revealFloor(board, floor, board.motionStart());
}
