#pragma once

#include "board/cards/CreatorContactFloor.h"
#include "board/layout/RectIndex.h"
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

    /// Floors that stand elsewhere than in the last plan, for a moment; nothing for those that are gone.
    using Elsewhere = std::map<qint64, std::optional<CreatorContactFloor>>;
    /// What that changes about the last threads.
    struct Change {
        std::set<std::size_t> gone;           ///< their places among the last threads
        std::vector<CreatorFloorThread> laid; ///< in the order of their routes
    };
    /// Costs as much as lies around those floors, however large the board is. The plan is the last one.
    Change change(const CreatorThreadPlan& plan, const Elsewhere& elsewhere);

private:
    /// Finds what lies around a place. Made when it is first needed.
    struct Surroundings {
        std::vector<qint64> ids; ///< of the cards in `cards`
        RectIndex cards;
        RectIndex threads;                 ///< what they keep an eye on
        std::vector<CreatorRoute> entries; ///< by their targets
    };
    const Surroundings& surroundings(const CreatorFloorSequence::Routes& routes);

    struct Moves {
        std::set<qint64> floors;
        std::vector<QRectF> places; ///< where they stood and stand

        bool concern(const CreatorFloorThread& thread) const;
    };
    Moves follow(const std::map<qint64, CreatorContactFloor>& floors);

    std::map<qint64, CreatorContactFloor> m_floors;
    std::vector<CreatorFloorThread> m_threads;
    std::optional<Surroundings> m_surroundings;
};
