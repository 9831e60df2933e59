#pragma once

#include "board/BoardMoment.h"
#include "board/layout/RectIndex.h"
#include "board/routes/CreatorRouteIndex.h"
#include "board/routes/CreatorThreadCache.h"
#include "board/surface/CreatorBoardContact.h"

/// The floors and routes of a board as they lie on it at one moment after another. While nothing moves but what a hand
/// carries and lets go, a moment costs as much as there is around that and the view, however large the project is.
class BoardGround
{
public:
    explicit BoardGround(Board& board) : m_board(board) {}

    /// Brings everything to this moment.
    void follow(const BoardMoment& moment);

    /// These hold until the next moment.
    const CreatorRouteIndex::Snapshot& routes() const { return *m_routes; }
    const std::set<CreatorRoute>& shops() const { return m_shops; }
    /// What touches the board around the view, without the carried floor.
    CreatorBoardContact contact(const QRectF& visible);
    /// Where the connection that is being drawn would end.
    const std::optional<CreatorFloorPort>& target() const { return m_target; }

private:
    void readRoutes();
    void layFloors(const BoardMoment& moment);
    CreatorThreadPlan plan(const BoardMoment& moment) const;
    void rest(const BoardMoment& moment);
    void move(const BoardMoment& moment);

    Board& m_board;
    std::optional<qint64> m_revision; ///< of the board whose routes these are
    CreatorRouteIndex m_routeIndex;
    const CreatorRouteIndex::Snapshot* m_routes = nullptr;
    std::set<CreatorRoute> m_shops;
    std::optional<CreatorFloorPort> m_target;

    std::map<qint64, CreatorContactFloor> m_floors; ///< with the carried one
    CreatorThreadCache m_threadCache;
    const std::vector<CreatorFloorThread>* m_threads = nullptr;

    /// Finds what lies somewhere on a board that rests, and knows what moves above it.
    struct Rest {
        qint64 revision;
        CreatorFloorExpansion expansion;
        std::vector<decltype(m_floors)::const_iterator> floors;
        RectIndex floorPlaces, threadPlaces;
        CreatorThreadCache::Elsewhere elsewhere = {};
        CreatorThreadCache::Change change = {};
    };
    std::optional<Rest> m_rest; ///< none while the board itself moves
};
