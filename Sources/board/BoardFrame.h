#pragma once

#include "board/BoardGround.h"
#include "board/cards/BoardCard.h"
#include "board/cards/CreatorCardBuilder.h"
#include "board/surface/CreatorBoardPicture.h"

/// All that a view of the board shows at one moment.
struct BoardFrame {
    std::vector<BoardCard> cards; ///< in and around the view, and those that something is being done with
    std::shared_ptr<const CreatorBoardPicture> picture; ///< what lies behind and between them; the last one if it holds
};

/// Works out the frames of a board one after another. What the last one had is kept as far as it still holds.
class BoardFrames
{
public:
    explicit BoardFrames(Board& board) : m_board(board), m_ground(board) {}

    /// `controls` are those that lie over the board in the view, and how far each has surfaced.
    BoardFrame next(const std::vector<CreatorSurfaceCollider>& controls);

private:
    std::vector<BoardCard> cards(const BoardMoment& moment);
    std::vector<const ProjectFloor*> shownFloors(const BoardMoment& moment) const;
    CreatorCardBuilder builder(const BoardMoment& moment);
    BoardCard card(const ProjectFloor& floor, const BoardMoment& moment, const CreatorCardBuilder& builder) const;
    std::optional<BoardCarry> carry(const BoardMoment& moment) const;

    CreatorBoardPicture picture(const BoardMoment& moment, const std::vector<CreatorSurfaceCollider>& controls);

    Board& m_board;
    BoardGround m_ground;
    std::shared_ptr<const CreatorBoardPicture> m_picture;
};
