#include "board/operations/Viewing.h"

#include "board/cards/CreatorFeedbackFrames.h"
#include "board/layout/EditorSizes.h"
#include "VelariUI/Motion/Curve.h"

namespace {

constexpr double anchorStep = 64; ///< how far the pointer moves until other cards react to it

/// What of the board is seen where controls cover so much of the view.
QRectF roomBeside(const QMarginsF& controls, const CreatorLayout& layout)
{
    constexpr double gap = 12;
    const QRectF free = grown(layout.surface().marginsRemoved(controls), -gap);
    return {layout.worldPosition(free.topLeft()), free.size() / layout.camera.zoom};
}

/// How far a part of the board has to be pushed to lie in a room. What is too wide for that sticks out on both sides,
/// what is too high at the bottom.
QPointF wayInto(const QRectF& room, const QRectF& part)
{
    const double over = std::max(part.width() - room.width(), 0.0) / 2;
    const double left = room.left() - over - part.left(), right = room.right() + over - part.right();
    const double top = room.top() - part.top(), bottom = room.bottom() - part.bottom();
    return {std::max(left, std::min(right, 0.0)), std::max(top, std::min(bottom, 0.0))};
}

/// How far it has to be pushed to be seen between the controls. What sticks out at the bottom lies between those in the
/// corners, if it is narrow enough for that.
QPointF wayIntoView(const Board& board, const CreatorLayout& layout, const QRectF& part)
{
    const QRectF room = roomBeside(board.covered, layout);
    const QRectF between = roomBeside(board.covered | board.corners, layout);
    return wayInto(part.height() > room.height() && part.width() <= between.width() ? between : room, part);
}

CreatorCamera overview(Board& board)
{
    std::vector<QRectF> frames;
    for (const ProjectFloor& floor : board.project().floors)
        frames.push_back(board.placement().shown(floor, board.expansionProgress()).frame());
    CreatorLayout layout = board.layout();
    layout.camera = layout.overview(frames);
    if (!frames.empty()) // the rail on the left covers more than the margin
        layout.camera.center.rx() -= wayInto(roomBeside(board.covered, layout), united(frames)).x();
    return layout.camera;
}

/// The author's hand brought the view here, and it stays.
void look(Board& board, const CreatorCamera& camera)
{
    board.state.camera = camera;
    board.state.journey.reset();
}

/// Where the view is, or is about to be.
const CreatorCamera& destination(const Board& board)
{
    return board.state.journey ? board.state.journey->to : board.state.camera;
}

/// Goes there by motion, so that the author sees where from.
void travel(Board& board, const CreatorCamera& camera)
{
    board.state.journey = {board.state.camera, camera, board.motionStart()};
}

/// Goes on from a camera to the one nearby that shows a part of the board, at the pace of a floor that opens.
bool revealFrom(Board& board, CreatorCamera camera, const QRectF& part, std::optional<double> startingAt)
{
    camera.center -= wayIntoView(board, {board.state.viewport, camera}, part);
    if (camera == destination(board))
        return false;
    board.state.journey = {board.state.camera, camera, startingAt, true};
    return true;
}

double progress(const BoardState::Journey& journey, double now)
{
    const double duration = journey.withFloor ? CreatorFloorExpansion::duration : VelariDuration::navigate;
    return CreatorFeedbackFrames{journey.startedAt, duration}.progress(now);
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
        look(board, board.state.camera.panned(translation));
}

void zoomView(Board& board, double factor, QPointF anchor)
{
    if (!board.state.drag.preview())
        look(board, board.state.camera.zoomed(factor, anchor, board.state.viewport));
}

void shiftView(Board& board, QPointF way)
{
    board.state.camera.center += way;
    if (auto& journey = board.state.journey) {
        journey->from.center += way;
        journey->to.center += way;
    }
}

void zoomIntoMiddle(Board& board, double factor)
{
    if (!board.emergence && !board.state.drag.preview())
        travel(board, destination(board).zoomed(factor, board.layout().surface().center(), board.state.viewport));
}

void showAllFloors(Board& board)
{
    if (!board.emergence && !board.state.drag.preview())
        travel(board, overview(board));
}

bool reveal(Board& board, const QRectF& part, std::optional<double> startingAt)
{
    return revealFrom(board, destination(board), part, startingAt);
}

void revealFloor(Board& board, qint64 id, std::optional<double> startingAt)
{
    if (const ProjectFloor* floor = board.floor(id))
        reveal(board, board.placement().shown(*floor, 1).frame(), startingAt);
}

void revealToRead(Board& board, qint64 id, std::optional<double> startingAt)
{
    constexpr double readable = 0.8, natural = 1;
    const ProjectFloor* floor = board.floor(id);
    if (!floor)
        return;
    const QRectF frame = board.placement().shown(*floor, 1).frame();
    CreatorCamera camera = destination(board);
    if (camera.zoom < readable) {
        const CreatorLayout layout{board.state.viewport, camera};
        camera = camera.zoomed(natural / camera.zoom, layout.position(frame.center()), layout.viewport);
    }
    revealFrom(board, camera, frame, startingAt);
}

bool isInView(Board& board, const ProjectFloor& floor)
{
    const CreatorLayout layout{board.state.viewport, destination(board)};
    return layout.visibleWorld().intersects(board.placement().shown(floor, 1).frame());
}

bool showsBeginning(Board& board, const ProjectFloor& floor)
{
    const CreatorLayout layout{board.state.viewport, destination(board)};
    return wayIntoView(board, layout, board.placement().shown(floor, 1).frame()).y() <= 0;
}

bool fillsLowerMiddle(Board& board)
{
    const CreatorLayout layout{board.state.viewport, destination(board)};
    const QRectF view = layout.surface();
    const double buttons = view.bottom() - 0.8 * board.covered.bottom(); // end a little above the edge of their card
    const QPointF place = layout.worldPosition({view.center().x(), buttons});
    return std::ranges::any_of(board.state.expansion.opened(), [&](const auto& opened) {
        const ProjectFloor* floor = board.floor(opened.first);
        return floor && board.placement().shown(*floor, 1).frame().contains(place);
    });
}

void followJourney(Board& board)
{
    const auto journey = board.state.journey;
    if (!journey)
        return;
    const double done = board.surroundings.reducedMotion() ? 1 : progress(*journey, board.now());
    if (done >= 1)
        return look(board, journey->to);
    const double way = journey->withFloor ? CreatorFloorExpansion::blend(done, 0)
                                          : VelariCurve::arriving.easing().valueForProgress(done);
    board.state.camera = journey->from.towards(journey->to, way);
}

bool hoverView(Board& board, std::optional<QPointF> pointer)
{
    BoardState& state = board.state;
    const bool moved = pointer && !state.drag.preview() && !state.connectionDrag
                       && (!state.pointerAnchor || distance(*state.pointerAnchor, *pointer) > anchorStep);
    // A pointer at rest is heard of again when something moves below it: that doesn't take a connection from the keys.
    auto& draft = state.connectionDraft;
    const bool leads = state.pointing || (draft && draft->pointer) || (moved && state.pointerAnchor);
    const bool draws = draft && leads && draft->pointer != pointer;
    if (draws)
        draft->pointer = pointer;
    if (moved)
        state.pointerAnchor = pointer;
    return draws || moved;
}
