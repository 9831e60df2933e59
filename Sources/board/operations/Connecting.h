#pragma once

#include "board/operations/Board.h"
#include "board/surface/CreatorBoardPicture.h"

#include <functional>

/// Whether a connection can be begun or ended now.
bool canConnect(const Board& board);
/// A click on a port begins a connection, or ends the one that was begun.
void selectConnection(Board& board, const CreatorFloorPort& port);
void hoverPort(Board& board, const CreatorFloorPort& port, bool inside);
/// A hand draws a connection from a port to a point of the view, and lets go there.
void dragConnection(Board& board, const CreatorFloorPort& source, QPointF pointer);
void dropConnection(Board& board, QPointF pointer);

/// The port that the connection which is being drawn would take now.
std::optional<CreatorFloorPort> connectionTarget(Board& board);
/// Whether a connection is being drawn that branches off one that is there.
bool isBranching(const Board& board);

/// What can be done with a route. All of it holds for the route as it was seen, and does nothing when it has changed.
struct CreatorLineActions {
    std::function<void()> disconnect;
    QString shopTitle;
    std::function<void()> toggleShop;
    std::function<void()> fork;     ///< begins another way from the same floor; only in worlds
    std::function<void()> openShop; ///< only of a route with a shop that is open
};
CreatorLineActions lineActions(Board& board, CreatorRoute route, const CreatorFloorSequence::Link& link);
/// The same for the route that is drawn at a point of the view. None where there is no route, or a card above it.
std::optional<CreatorLineActions> lineActions(Board& board, const CreatorBoardPicture& drawn, QPointF pointer);
/// Whether there is a joker shop at that point which can be used.
bool offersShop(const Board& board, const CreatorBoardPicture& drawn, QPointF pointer);
