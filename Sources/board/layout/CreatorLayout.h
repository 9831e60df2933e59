#pragma once

#include "board/layout/CreatorCamera.h"
#include "board/layout/Rectangles.h"

#include <optional>
#include <span>
#include <vector>

/// The board as a view of this size shows it: which place of the board lies where in the view, and where there is room
/// for a floor. Both systems of coordinates count in points, x to the right and y downwards.
struct CreatorLayout {
    static constexpr QSizeF tileSize{214, 96}; ///< of a closed floor
    static constexpr double floorGap = 5;      ///< the least between two floors
    static constexpr double keyboardStep = 18; ///< how far an arrow key moves a floor
    static constexpr double editorHeaderHeight = 54;

    QSizeF viewport;
    CreatorCamera camera;

    QRectF surface() const { return {{0, 0}, viewport}; } ///< the view itself
    QRectF visibleWorld() const;
    QPointF worldPosition(QPointF inView) const;
    QPointF position(QPointF onBoard) const;

    static QRectF tileFrame(QPointF center, QSizeF size = tileSize) { return centered(center, size); }
    /// Whether a floor of this size keeps its distance from all obstacles.
    static bool canPlace(QPointF center, QSizeF size, std::span<const QRectF> obstacles);

    /// Whether the pointer is so near to a floor that the floor reacts to it.
    bool nearPointer(const std::optional<QPointF>& pointer, const QRectF& floor) const;
    /// The size of an opened floor. Editors that show pictures get more room.
    QSizeF editingSize(double contentHeight, bool visual = false) const;
    /// The camera that shows all of these, never enlarged.
    CreatorCamera overview(const std::vector<QRectF>& floors) const;

    /// Where a floor that is dragged from a blocked place towards a free one becomes free; the start if it needn't move
    /// or can't.
    static QPointF clearDragCenter(QPointF start, QPointF target, std::span<const QRectF> obstacles);
    /// The free place for a tile in view that is nearest to the middle. It touches none of the zones.
    std::optional<QPointF> freePosition(const std::vector<QRectF>& obstacles,
                                        const std::vector<QRectF>& zones = {}) const;
    /// Places for so many tiles around a point, those in view first.
    std::vector<QPointF> spread(std::size_t count, QPointF around, const std::vector<QRectF>& obstacles) const;
};
