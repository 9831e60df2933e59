#pragma once

#include "board/cards/CreatorDragRelease.h"
#include "board/cards/CreatorDropPreview.h"

/// The carry in progress and what of it is on the screen.
class CreatorDragSnapshot
{
public:
    using Poses = std::map<CreatorContactElement, CreatorContactPose>;

    /// None while nothing is carried.
    const std::optional<CreatorDragPreview>& preview() const { return m_preview; }
    const Poses& contactPoses() const { return m_contactPoses; }

    /// The hand took a floor at a point of the view, or has moved on with it.
    void update(qint64 floor, QPointF start, QPointF pointer, const CreatorDragMotion& motion);
    /// A frame was drawn in which the cards touched the board like this.
    void drawn(const CreatorDropPreview& drop, Poses contactPoses);
    /// The hand let the floor go. None when another one is carried.
    std::optional<CreatorDragRelease> release(qint64 floor);
    /// The hand was taken away from the floor.
    void cancel();

private:
    std::optional<CreatorDragPreview> m_preview;
    std::optional<CreatorDragRelease::Presentation> m_presentation;
    Poses m_contactPoses;
};
