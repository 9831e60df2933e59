#include "board/operations/Viewing.h"

#include "board/layout/EditorSizes.h"

namespace {

constexpr double anchorStep = 64; ///< how far the pointer moves until other cards react to it

CreatorCamera overview(Board& board)
{
    std::vector<QRectF> frames;
    for (const ProjectFloor& floor : board.project().floors)
        frames.push_back(board.placement().shown(floor, board.expansionProgress()).frame());
    return board.layout().overview(frames);
}

} // namespace

void resizeView(Board& board, QSizeF size, bool showAll)
{
    if (size.isEmpty())
        return;
    const bool first = std::exchange(board.state.viewport, size).isEmpty();
    if (first && showAll && !board.project().floors.isEmpty())
        board.state.camera = overview(board);
    resizeEditors(board.state, board.project(), {});
}

void panView(Board& board, QPointF translation)
{
    if (!board.state.drag.preview())
        board.state.camera = board.state.camera.panned(translation);
}

void zoomView(Board& board, double factor, QPointF anchor)
{
    if (!board.state.drag.preview())
        board.state.camera = board.state.camera.zoomed(factor, anchor, board.state.viewport);
}

void zoomIntoMiddle(Board& board, double factor)
{
    if (!board.emergence)
        zoomView(board, factor, board.layout().surface().center());
}

void showAllFloors(Board& board)
{
    if (!board.emergence && !board.state.drag.preview())
        board.state.camera = overview(board);
}

bool hoverView(Board& board, std::optional<QPointF> pointer)
{
    BoardState& state = board.state;
    const bool draws = state.connectionDraft && state.connectionDraft->pointer != pointer;
    if (draws)
        state.connectionDraft->pointer = pointer;
    const bool moved = pointer && !state.drag.preview() && !state.connectionDrag
                       && (!state.pointerAnchor || distance(*state.pointerAnchor, *pointer) > anchorStep);
    if (moved)
        state.pointerAnchor = pointer;
    return draws || moved;
}
