#pragma once

#include "board/cards/CreatorBundle.h"
#include "board/cards/CreatorGrip.h"
#include "board/cards/CreatorQuestionDwell.h"
#include "board/layout/CreatorFloorExpansion.h"
#include "board/layout/RectIndex.h"

struct CreatorDragPreview;

/// Where the floors stand and where others may go. It is made once for a document and its opened floors; after that a
/// question about a place costs as much as there is at that place.
///
/// `progress` is that of the expansion's change, from 0 to 1.
class CreatorPlacement
{
public:
    using IDs = std::set<qint64>;

    static constexpr double portHitSize = 32; ///< side of the square in which a port is hit, in the view

    CreatorPlacement() = default;
    CreatorPlacement(QList<ProjectFloor> floors, CreatorFloorExpansion expansion);
    /// Whether nothing has changed since.
    bool isFor(const QList<ProjectFloor>& floors, const CreatorFloorExpansion& expansion) const;

    const QList<ProjectFloor>& floors() const { return m_floors; }
    const CreatorFloorExpansion& expansion() const { return m_expansion; }
    /// None when the document has no floor with this id.
    const ProjectFloor* floor(qint64 id) const;
    /// The floor as it is shown, resting.
    CreatorContactFloor shown(const ProjectFloor& floor, double progress) const;
    /// The floors that are shown in this area of the board, in the document's order.
    std::vector<const ProjectFloor*> shownIn(const QRectF& area, double progress) const;

    /// What new places have to keep clear of: all that these floors cover at home and during a change of the expansion.
    std::vector<QRectF> obstacles(const IDs& except = {}) const;
    /// Those that may be in the way of a tile whose centre lies in the area.
    std::vector<QRectF> obstacles(const IDs& except, const QRectF& area) const;

    /// Whether an opened floor has room there, now and when all are closed again.
    bool canMoveOpenCard(qint64 floor, QPointF center) const;
    /// The grip, moved on towards the target until its card keeps clear of the obstacles, if it can.
    CreatorGrip placeableGrip(CreatorGrip grip, qint64 floor, QPointF target, std::span<const QRectF> obstacles) const;
    /// Single questions as they stand on the board: from top to bottom, those beside each other from the left.
    std::vector<const ProjectFloor*> inReadingOrder(const IDs& questions) const;
    /// Where these questions gather to become a stage.
    std::optional<CreatorBundle> bundle(const IDs& questions, const CreatorLayout& layout, double now) const;

    /// The floor that a single question hovers over when its centre is at the place. `collected` are carried along with
    /// it.
    const ProjectFloor* dwellTarget(qint64 held, QPointF center, const QList<qint64>& collected, double progress) const;
    std::optional<CreatorQuestionDwell> dwell(const CreatorDragPreview& drag, const QList<qint64>& collected,
                                              const CreatorLayout& layout, double progress) const;

    /// The port of another stage that a connection dragged to this point of the view ends at.
    std::optional<CreatorFloorPort> connectionTarget(QPointF pointer, const CreatorFloorPort& source, double progress,
                                                     const CreatorLayout& layout) const;
    /// The single questions that a frame in the view touches.
    IDs questions(const QRectF& frame, const CreatorLayout& layout, double progress) const;

private:
    QList<ProjectFloor> m_floors;
    CreatorFloorExpansion m_expansion;
    QHash<qint64, qsizetype> m_places; ///< in the list of floors, by id
    RectIndex m_swept;                 ///< all that each floor covers
};
