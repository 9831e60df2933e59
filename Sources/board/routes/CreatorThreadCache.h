#pragma once

#include "board/cards/CreatorContactFloor.h"
#include "board/routes/CreatorFloorThread.h"
#include "model/CreatorFloorSequence.h"

#include <map>

/// All that the threads of a board depend on.
struct CreatorThreadPlan {
    const std::map<qint64, CreatorContactFloor>& floors; ///< by id, with the carried one
    const CreatorFloorSequence::Routes& routes;
    const std::map<qint64, int>& numbers; ///< of the floors that play reaches

    struct Draft {
        CreatorFloorPort source;
        std::optional<QPointF> pointer;              ///< on the board
        std::optional<CreatorFloorPort> destination; ///< the port that the connection would take now
    };
    std::optional<Draft> draft = {}; ///< the connection that is being drawn

    std::optional<CreatorRoute> growing = {}; ///< the connection that was just made
    double growth = 1;                        ///< how much of it has grown
};

/// Keeps the threads of a board from frame to frame and lays only those anew whose cards, or whose obstacles, moved.
class CreatorThreadCache
{
public:
    /// The threads of all routes whose cards stand apart, in the order of the routes, and last the one that is being
    /// drawn. They hold until the next call.
    const std::vector<CreatorFloorThread>& threads(const CreatorThreadPlan& plan) &;

private:
    struct Moves {
        std::set<qint64> floors;
        std::vector<QRectF> places; ///< where they stood and stand

        bool concern(const CreatorFloorThread& thread) const;
    };
    Moves follow(const std::map<qint64, CreatorContactFloor>& floors);

    std::map<qint64, CreatorContactFloor> m_floors;
    std::vector<CreatorFloorThread> m_threads;
};
