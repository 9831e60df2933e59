#pragma once

#include "board/cards/CreatorSurfacePose.h"
#include "board/operations/Board.h"

/// The board at one moment: how far everything that moves by itself has come, and so where each floor stands and how it
/// touches the board. It holds until the board changes.
class BoardMoment
{
public:
    explicit BoardMoment(Board& board);

    const CreatorLayout& layout() const { return m_layout; }
    const CreatorPlacement& placement() const { return m_placement; }
    double opening() const { return m_opening; }     ///< progress of the floors that open and close
    double gathering() const { return m_gathering; } ///< how far the questions of a bundle have come together
    const CreatorDropPreview& drop() const { return m_drop; }
    const QList<qint64>& collected() const { return m_collected; }

    bool isCarried(qint64 floor) const;
    bool isGathering(qint64 floor) const;
    /// The floor that lands or surfaces.
    const CreatorImpact* impact(qint64 floor) const;
    /// How far a new floor has surfaced; none for others.
    std::optional<CreatorSurfacePose> surfacing(qint64 floor) const;

    /// The floor where it lies on the board unless it lands or surfaces.
    CreatorContactFloor resting(const ProjectFloor& floor) const;
    /// The floor where it lies on the board, whatever a hand does with it.
    CreatorContactFloor floor(const ProjectFloor& floor) const;
    /// The floor in the hand. None while nothing is carried.
    const std::optional<CreatorContactFloor>& carried() const { return m_carried; }
    /// The poses of all that doesn't rest on the board.
    CreatorDragSnapshot::Poses poses() const;

private:
    double progress(std::optional<double> start, double duration) const;
    void carry(const CreatorDragPreview& drag);

    const BoardState& m_state;
    const bool m_still; ///< the author wants no motion
    const double m_now;
    const CreatorLayout m_layout;
    const CreatorPlacement& m_placement;
    double m_opening = 1;
    double m_gathering = 0;
    QList<qint64> m_collected;
    CreatorDropPreview m_drop;
    std::optional<CreatorContactFloor> m_carried;
};
