/*
 * Draws connections between floors and offers what can be done with the existing ones. A
 * connection is begun and ended either by two clicks, kept in connectionDraft, or by a drag, kept
 * in connectionDrag; both end in completeConnection, which edits the project and starts the pulse.
 * The line actions start from a point on the drawn picture, find the thread there and look up its
 * route in the project before they offer anything.
 */
#include "board/operations/Connecting.h"

#include "board/cards/CreatorBoardInput.h"
#include "board/edits/BoardEdits.h"

#include <ranges>

namespace {

bool canUseLines(const Board& board) { return canConnect(board) && !board.state.pendingConnection(); }

std::optional<CreatorFloorPort> portAt(Board& board, QPointF pointer, const CreatorFloorPort& source)
{
    return board.placement().connectionTarget(pointer, source, board.expansionProgress(), board.layout());
}

/// The port that a key would take where the keyboard is.
std::optional<CreatorFloorPort> portAtKeyboard(Board& board, const CreatorFloorPort& source)
{
    const auto& focus = board.state.focus;
    const ProjectFloor* floor = focus ? board.floor(focus->floorID) : nullptr;
    if (!floor || floor->isQuestion())
        return std::nullopt;
    // With the focus on a floor but on none of its ports, the side opposite the source is taken.
    const auto port = focus->port().value_or(CreatorFloorPort{floor->id, opposite(source.side)});
    return CreatorBoardInput::connectionTarget(source, port);
}

void sayConnected(Board& board, qint64 floor)
{
    const auto order = board.project().sequence.orderedIDs();
    // A floor outside the order is announced as a draft. Others are counted from one, so index 0
    // is read out as 1.
    const auto place = std::find(order.begin(), order.end(), floor);
    board.say(place == order.end()
                  ? QStringLiteral("Entwurf verbunden.")
                  : QStringLiteral("Verbunden. %1 %2.").arg(board.stageName()).arg(place - order.begin() + 1));
}

void completeConnection(Board& board, const CreatorFloorPort& source, const std::optional<CreatorFloorPort>& to)
{
    // Ended before the target is checked, so an attempt that fails ends the draft as well.
    board.state.connectionDraft.reset();
    const auto target = CreatorBoardInput::connectionTarget(source, to);
    if (!target)
        return;
    const auto route = board.session.editBoard(Board::Operation::connectCards, [&](CreatorProject& project) {
        return BoardEdits::connectCards(project, source, *target);
    });
    if (!route)
        return board.say(QStringLiteral("Dieser Weg existiert bereits oder würde eine Schleife bilden."));
    const auto start = board.motionStart();
    // With reduced motion there is no start, and a pulse from an earlier connection is removed
    // too.
    board.state.connectionPulse = start ? std::optional(CreatorConnectionPulse{*route, *start}) : std::nullopt;
    board.focus(target->floorID);
    sayConnected(board, target->floorID);
}

/// The thread whose joker shop is drawn at this point of the view. Later threads lie on earlier ones.
const CreatorFloorThread* shopAt(const CreatorFloorSequence& sequence, const CreatorBoardPicture& drawn,
                                 QPointF pointer)
{
    const QPointF place = drawn.layout.worldPosition(pointer);
    // The radius is in points of the view and is turned into world units here: at zoom 2 it covers
    // half as much of the board.
    const double reach = CreatorFloorThread::shopRadius / drawn.layout.camera.zoom;
    for (const CreatorFloorThread& thread : std::views::reverse(drawn.contact.threads)) {
        const bool visible =
            thread.target && thread.growth > CreatorFloorThread::markerShare && thread.visibility > 0.5;
        // The bounds are a quick test before the exact distance. They are grown by the reach
        // because the shop's circle can extend beyond the line's own bounds.
        if (visible && holds(grown(thread.bounds, reach), place) && sequence.shopRules.contains(thread.route())
            && distance(thread.shopCenter(), place) <= reach)
            return &thread;
    }
    return nullptr;
}

bool isCovered(const CreatorBoardPicture& drawn, QPointF pointer)
{
    const QPointF place = drawn.layout.worldPosition(pointer);
    const auto& cards = drawn.contact.floors;
    return std::any_of(cards.begin(), cards.end(), [place](const auto& card) {
        // The frame is the quick test, the outline decides: a point inside the frame but outside
        // the outline does not count as covered.
        return holds(card.frame(), place) && card.outline().contains(place);
    });
}

} // namespace

bool canConnect(const Board& board)
{
    return !board.emergence && !board.state.drag.preview() && !board.state.picking.active && !board.state.bundle;
}

void selectConnection(Board& board, const CreatorFloorPort& port)
{
    if (!canConnect(board))
        return;
    // A copy, because completeConnection resets the draft in the state and goes on using the
    // source.
    if (const auto draft = board.state.connectionDraft) {
        // A port of the same card is announced here, and the call below still runs and ends the
        // draft.
        if (draft->source.floorID == port.floorID)
            board.say(QStringLiteral("Nicht verbunden. Der Anschluss gehört zu derselben Karte."));
        return completeConnection(board, draft->source, port);
    }
    board.focus(port.floorID);
    board.state.connectionDraft = {port, {}};
    board.say(QStringLiteral("Zielanschluss wählen. Escape bricht ab."));
}

void hoverPort(Board& board, const CreatorFloorPort& port, bool inside)
{
    auto& hovered = board.state.hoveredPort;
    if (inside)
        hovered = port;
    else if (hovered == port)
        hovered.reset();
}

void dragConnection(Board& board, const CreatorFloorPort& source, QPointF pointer)
{
    // Each movement replaces source and pointer together, so the first movement needs no separate
    // beginning.
    if (canConnect(board))
        board.state.connectionDrag = {source, pointer};
}

void dropConnection(Board& board, QPointF pointer)
{
    // Taken out of the state before it is completed, so the drag is over whatever comes of it.
    // Without a drag nothing happens.
    if (const auto draft = std::exchange(board.state.connectionDrag, {}))
        completeConnection(board, draft->source, portAt(board, pointer, draft->source));
}

std::optional<CreatorFloorPort> connectionTarget(Board& board)
{
    const auto& pending = board.state.pendingConnection();
    if (!pending)
        return std::nullopt;
    // A pointer means that a hand draws the connection. Without one, the port follows the
    // keyboard's focus.
    return pending->pointer ? portAt(board, *pending->pointer, pending->source)
                            : portAtKeyboard(board, pending->source);
}

bool isBranching(const Board& board)
{
    const auto& draft = board.state.connectionDraft;
    return draft && board.isWorld() && board.project().sequence.successors.contains(draft->source.floorID);
}

CreatorLineActions lineActions(Board& board, CreatorRoute route, const CreatorFloorSequence::Link& link)
{
    // Read once and captured below, so title and action agree: changeShop is given what the author
    // saw, not what holds at the click.
    const bool placed = board.project().sequence.shopRules.contains(route);
    CreatorLineActions actions;
    // Route and link are copied into the actions, but the board is held by reference and has to
    // outlive them.
    actions.disconnect = [&board, route, link] {
        const bool removed = board.session.editBoard(Board::Operation::removeConnection, [&](CreatorProject& project) {
            return BoardEdits::removeConnection(project, route, link);
        });
        if (!removed)
            return;
        board.state.connectionDraft.reset();
        board.say(QStringLiteral("Verbindung gelöst."));
    };
    actions.shopTitle = placed ? QStringLiteral("Joker-Shop entfernen")
                        : board.project().quizRules.coins()
                            ? QStringLiteral("Joker-Shop platzieren")
                            : QStringLiteral("Joker-Shop mit Punkten und Coins aktivieren");
    actions.toggleShop = [&board, route, link, placed] {
        board.session.editBoard(Board::Operation::changeShop, [&](CreatorProject& project) {
            return BoardEdits::changeShop(project, route, link, placed);
        });
    };
    // The new way begins at the side where this link leaves its floor. Should a draft be open by
    // the time this runs, selectConnection would end that draft instead of beginning one.
    if (board.isWorld())
        actions.fork = [&board, port = CreatorFloorPort{route.source, link.sourceSide}] {
            selectConnection(board, port);
        };
    return actions;
}

std::optional<CreatorLineActions> lineActions(Board& board, const CreatorBoardPicture& drawn, QPointF pointer)
{
    // Divided by the zoom below, so that a line is equally easy to hit at each zoom: at 0.5 the 8
    // points span 16 units of the world.
    constexpr double tolerance = 8; // points of the view
    const CreatorProject& project = board.project();
    if (!canUseLines(board) || isCovered(drawn, pointer))
        return std::nullopt;

    const auto& sequence = project.sequence;
    const bool shopsOpen = project.quizRules.coins();
    // A shop comes before the nearest line, since its marker may lie closer to another thread.
    // While coins are off, the line alone decides.
    const CreatorFloorThread* thread = shopsOpen ? shopAt(sequence, drawn, pointer) : nullptr;
    if (!thread)
        thread = CreatorFloorThread::nearest(drawn.layout.worldPosition(pointer), tolerance / drawn.layout.camera.zoom,
                                             drawn.contact.threads);
    // The picture may be older than the project, so a thread whose route is gone yields nothing.
    // The routes are kept in a local because the iterator points into them.
    const auto routes = sequence.routes();
    const auto route = thread ? routes.find(thread->route()) : routes.end();
    if (route == routes.end())
        return std::nullopt;

    CreatorLineActions actions = lineActions(board, route->first, route->second);
    // The anchor is worked out now and stored by value, because thread points into the picture,
    // which may be gone when the action runs.
    if (shopsOpen && sequence.shopRules.contains(route->first))
        actions.openShop =
            [&board, anchor = BoardState::ShopAnchor{route->first, drawn.layout.position(thread->shopCenter())}] {
                board.state.shopAnchor = anchor;
            };
    return actions;
}

bool offersShop(const Board& board, const CreatorBoardPicture& drawn, QPointF pointer)
{
    // The conditions under which lineActions finds a shop, except that the route is not looked up
    // among the project's routes.
    return canUseLines(board) && board.project().quizRules.coins() && shopAt(board.project().sequence, drawn, pointer)
           && !isCovered(drawn, pointer);
}
