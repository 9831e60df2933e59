#pragma once

#include "board/cards/CreatorContactFloor.h"
#include "board/routes/CreatorFloorThread.h"

#include <map>

/// What touches the board in and around the view.
struct CreatorBoardContact {
    std::vector<CreatorContactFloor> floors; ///< without the carried card
    std::vector<CreatorFloorThread> threads;
    std::optional<CreatorContactFloor> carried;
    std::optional<CreatorContactFloor> releasing; ///< a card that was caught while it landed, where it lay
    bool reducedMotion = false;

    /// The part of the board that matters to a view of `visible`: tiles of dots in view and the cards around them.
    static QRectF reach(const QRectF& visible) { return grown(visible, 900); }
    /// Takes what matters to a view of this part of the board, so that the rest costs no more.
    static CreatorBoardContact around(const QRectF& visible, const std::map<qint64, CreatorContactFloor>& floors,
                                      const std::vector<CreatorFloorThread>& threads)
    {
        const QRectF area = reach(visible);
        CreatorBoardContact contact;
        for (const auto& [id, floor] : floors)
            if (touches(floor.frame(), area))
                contact.floors.push_back(floor);
        for (const CreatorFloorThread& thread : threads)
            if (touches(thread.bounds, area))
                contact.threads.push_back(thread);
        return contact;
    }

    /// All that lies above the board.
    std::vector<CreatorContactFloor> cards() const
    {
        std::vector<CreatorContactFloor> all = floors;
        if (carried)
            all.push_back(*carried);
        return all;
    }

    bool operator==(const CreatorBoardContact&) const = default;
};
