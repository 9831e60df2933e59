/*
 * Opens and closes floors and keeps their editors at the size of their content. Each change builds
 * the new set of opened sizes and hands it to the expansion as a target, then moves the view so
 * that the floor can be seen. Content reports its height later through measureContent, which
 * corrects the estimated size.
 */
#include "board/operations/Opening.h"

#include "board/layout/EditorSizes.h"
#include "board/operations/Viewing.h"

bool canToggle(const Board& board, qint64 floor)
{
    const BoardState& state = board.state;
    return !board.emergence && !state.drag.preview() && !state.bundle
           && (!state.picking.active || state.expansion.isOpened(floor));
}

void toggleFloor(Board& board, qint64 id)
{
    if (!canToggle(board, id))
        return;
    BoardState& state = board.state;
    // Remembered here because retarget changes what isOpened answers, and the view is moved
    // differently for each case.
    const bool opened = state.expansion.isOpened(id);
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
        // The first floor opened becomes the anchor, and those opened after it leave it as it is.
        anchor = anchor.value_or(id);
        board.forgetLandings();
    }
    state.expansion.retarget(std::move(sizes), anchor, board.project().floors, board.motionStart());
    if (opened)
        revealFloor(board, id, board.motionStart()); // a high card shrinks to its middle, which may lie below the view
    else
        revealToRead(board, id, board.motionStart());
}

void closeAllCards(Board& board)
{
    BoardState& state = board.state;
    if (state.drag.preview() || state.expansion.opened().empty())
        return;
    const ProjectFloor* focused = state.focus ? board.floor(state.focus->floorID) : nullptr;
    // Has to be found out before retarget, after which no floor counts as opened.
    const bool closesInView = focused && state.expansion.isOpened(focused->id) && isInView(board, *focused);
    state.editors = {};
    state.expansion.retarget({}, {}, board.project().floors, board.motionStart());
    if (closesInView) // who has turned to another place stays there
        revealFloor(board, focused->id, board.motionStart());
}

void switchMember(Board& board, qint64 stage, std::optional<qint64> member)
{
    // A closed stage has no editor in which a member could be shown.
    if (!board.state.expansion.isOpened(stage))
        return;
    board.focus(stage);
    board.state.editors.select(member, stage);
}

void measureContent(Board& board, qint64 id, double height)
{
    CreatorCardEditors& editors = board.state.editors;
    const ProjectFloor* floor = board.floor(id);
    if (!floor || !board.state.expansion.isOpened(id))
        return;
    // Read once before and once after the new size, to learn how far the upper edge has moved.
    // Progress 1 stands for the settled layout.
    const auto upperEdge = [&] { return board.placement().shown(*floor, 1).frame().top(); };
    const double edge = upperEdge();
    // Whether the beginning is in view has to be asked before the card grows.
    const bool begins = showsBeginning(board, *floor);
    const bool estimated = !editors.height(id); // until now
    const auto growth = editors.measure(height, id, editors.member(id));
    // Without growth there is nothing to lay out anew.
    if (!growth)
        return;
    // An editor is made piece by piece while its card opens, also where nothing moves.
    if (estimated || *growth == CreatorCardEditors::Growth::switched)
        board.state.openingUntil = board.now() + CreatorFloorExpansion::duration;
    const bool opening = board.now() < board.state.openingUntil || !board.atRest();
    resizeEditors(board.state, board.project(), opening ? board.motionStart() : std::nullopt);
    // If the upper edge goes from 100 to 80, the view shifts by -20 as well, so the edge keeps its
    // place on the screen.
    if (!opening)
        shiftView(board, {0, upperEdge() - edge}); // a card grows on both sides, but what is being written stays
    if (opening || begins)
        revealFloor(board, id, board.motionStart());
}
