#pragma once

#include "board/operations/Board.h"

/// The view has got this size. With the first one it may show all floors.
void resizeView(Board& board, QSizeF size, bool showAll);

/// The board is pushed over the view, or made larger around a point of the view. It stays in place while a hand carries
/// a floor.
void panView(Board& board, QPointF translation);
void zoomView(Board& board, double factor, QPointF anchor);
/// Lets the view be so far away on the board at once, and go on if it is on its way.
void shiftView(Board& board, QPointF way);

/// Makes what is in the middle of the view larger.
void zoomIntoMiddle(Board& board, double factor);
void showAllFloors(Board& board);

/// Pushes the board so far that a part of it can be seen as a whole. With a time to start at that happens by motion.
/// Gives whether it has to move for that.
bool reveal(Board& board, const QRectF& part, std::optional<double> startingAt);
/// The same for a floor, opened as it is or is about to be.
void revealFloor(Board& board, qint64 floor, std::optional<double> startingAt);
/// The same for a floor that opens, which is also brought to a size at which one can read what is in it.
void revealToRead(Board& board, qint64 floor, std::optional<double> startingAt);
/// Whether anything of a floor can be seen, now or where the view is about to be.
bool isInView(Board& board, const ProjectFloor& floor);
/// Whether the upper edge of a floor can be seen, now or where the view is about to be.
bool showsBeginning(Board& board, const ProjectFloor& floor);
/// Whether an opened floor reaches between the controls at the lower edge, now or where the view is about to be.
bool fillsLowerMiddle(Board& board);
/// Brings the view to where it is by now on its way.
void followJourney(Board& board);

/// The pointer is over the view and does nothing else, or has left it. Gives whether the board reacts to that.
bool hoverView(Board& board, std::optional<QPointF> pointer);
