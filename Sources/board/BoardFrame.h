#pragma once

#include "board/BoardMoment.h"
#include "board/cards/BoardCard.h"
#include "board/cards/CreatorCardBuilder.h"
#include "board/routes/CreatorThreadCache.h"
#include "board/surface/CreatorBoardPicture.h"

/// All that a view of the board shows at one moment.
struct BoardFrame {
    std::vector<BoardCard> cards; ///< in and around the view, and those that something is being done with
    std::shared_ptr<const CreatorBoardPicture> picture; ///< what lies behind and between them
};

/// Works out the frames of a board one after another. What the last one had is kept as far as it still holds.
class BoardFrames
{
public:
    explicit BoardFrames(Board& board) : m_board(board) {}

    /// `controls` are those that lie over the board in the view, and how far each has surfaced.
    BoardFrame next(const std::vector<CreatorSurfaceCollider>& controls);

private:
    using Floors = std::map<qint64, CreatorContactFloor>;

    std::vector<BoardCard> cards(const BoardMoment& moment);
    std::vector<const ProjectFloor*> shownFloors(const BoardMoment& moment) const;
    CreatorCardBuilder builder(const BoardMoment& moment);
    BoardCard card(const ProjectFloor& floor, const BoardMoment& moment, const CreatorCardBuilder& builder) const;
    std::optional<BoardCarry> carry(const BoardMoment& moment) const;

    CreatorBoardPicture picture(const BoardMoment& moment, const std::vector<CreatorSurfaceCollider>& controls);
    /// Brings floors and threads to this moment.
    void follow(const BoardMoment& moment);
    std::optional<CreatorThreadPlan::Draft> draft(const BoardMoment& moment) const;

    /// The document and the opened floors of a board on which nothing moves.
    struct Rest {
        qint64 revision = 0;
        CreatorFloorExpansion expansion;
        bool operator==(const Rest&) const = default;
    };
    std::optional<Rest> rest() const;

    Board& m_board;
    CreatorRouteIndex m_routeIndex;
    const CreatorRouteIndex::Snapshot* m_routes = nullptr;
    std::optional<CreatorFloorPort> m_target; ///< of the connection that is being drawn

    std::optional<Rest> m_rest; ///< for which floors and threads were worked out; none while something moves
    Floors m_floors;            ///< as they touch the board, with the carried one
    CreatorThreadCache m_threadCache;
    const std::vector<CreatorFloorThread>* m_threads = nullptr;
};
