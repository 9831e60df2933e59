/*
 * Carries out clicks and keys on the board. A press or Escape is first turned into a decision by
 * CreatorBoardInput from the current board state, and the switch then hands it to one operation.
 * Tab order and the picking frame are answered here directly.
 */
#include "board/operations/Input.h"

#include "board/operations/Connecting.h"
#include "board/operations/Opening.h"
#include "board/operations/Stacking.h"

void pressCard(Board& board, qint64 id, CreatorBoardInput::Trigger trigger)
{
    const BoardState& state = board.state;
    const ProjectFloor* floor = board.floor(id);
    if (!floor)
        return;
    // Without a draft there is no source, so the decision can tell starting a connection from
    // ending one.
    const auto source = state.connectionDraft ? std::optional(state.connectionDraft->source) : std::nullopt;
    const auto action =
        CreatorBoardInput::action(trigger, *floor, state.picking.active, source, state.expansion.isOpened(id));
    using enum CreatorBoardInput::Action::Kind;
    switch (action.kind) {
    case connect: return selectConnection(board, action.port);
    case focus: return board.focus(id);
    case select: return toggleQuestionSelection(board, id);
    case toggle: return toggleFloor(board, id);
    case ignore: return;
    }
}

void escape(Board& board)
{
    BoardState& state = board.state;
    const auto escape = CreatorBoardInput::escape(state.catalogCategory.has_value(), state.connectionDraft.has_value(),
                                                  state.picking.active, state.focus, state.editors.members());
    using enum CreatorBoardInput::Escape::Kind;
    switch (escape.kind) {
    // The empty member brings back the list of the stage, which itself stays open.
    case leaveMember: return switchMember(board, escape.floorID, {});
    case dismissCatalog: return state.catalogCategory.reset();
    case cancelConnection: return state.connectionDraft.reset();
    case clearSelection: state.picking = {}; return;
    case closeCards: return closeAllCards(board);
    }
}

std::optional<qint64> nextFloor(const Board& board, std::optional<qint64> floor, bool forward)
{
    const auto& floors = board.project().floors;
    if (floors.isEmpty())
        return {};
    if (!floor)
        return (forward ? floors.first() : floors.last()).id;
    // An unknown floor yields the end, which the last line has to rule out: going backward from
    // there would otherwise land on the last floor.
    const auto here = std::find_if(floors.begin(), floors.end(), [=](const auto& other) { return other.id == floor; });
    const qsizetype next = here - floors.begin() + (forward ? 1 : -1);
    // With three floors, forward from index 2 gives 3, which is out of range, so the result is
    // empty and doesn't wrap around.
    return here != floors.end() && next >= 0 && next < floors.size() ? std::optional(floors[next].id) : std::nullopt;
}

void frameQuestions(Board& board, const QRectF& frame, bool finished)
{
    board.state.picking.update(frame, finished, [&board](const QRectF& frame) {
        // The current expansion progress is used, so that questions are hit where they are drawn
        // while floors still open.
        return board.placement().questions(frame, board.layout(), board.expansionProgress());
    });
}
