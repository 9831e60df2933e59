/*
 * Turns places of the view into places of the board and back, and tells where a floor has room.
 * Floors and obstacles are measured on the board, the pointer and margins in the view, with camera
 * and viewport linking the two. canPlace does the test for room, and clearDragCenter builds its
 * search on it.
 */
#include "board/layout/CreatorLayout.h"

#include "board/layout/Footprint.h"

QRectF CreatorLayout::visibleWorld() const { return centered(camera.center, viewport / camera.zoom); }

QPointF CreatorLayout::worldPosition(QPointF inView) const
{
    return camera.center + (inView - middle(viewport)) / camera.zoom;
}

QPointF CreatorLayout::position(QPointF onBoard) const
{
    return middle(viewport) + (onBoard - camera.center) * camera.zoom;
}

bool CreatorLayout::canPlace(QPointF center, QSizeF size, std::span<const QRectF> obstacles)
{
    const auto floor = footprint(tileFrame(center, size));
    return std::none_of(obstacles.begin(), obstacles.end(), [&floor](const QRectF& obstacle) {
        return bre_creator_overlaps(floor, footprint(obstacle), floorGap);
    });
}

bool CreatorLayout::nearPointer(const std::optional<QPointF>& pointer, const QRectF& floor) const
{
    constexpr double margin = 128;
    if (!pointer)
        return false;
    // Measured in the view, so the margin is the same at any zoom: at 0.5 a tile reacts up to 53.5
    // + 128 points sideways from its centre.
    const QPointF offset = position(floor.center()) - *pointer;
    return std::abs(offset.x()) <= camera.zoom * floor.width() / 2 + margin
           && std::abs(offset.y()) <= camera.zoom * floor.height() / 2 + margin;
}

QSizeF CreatorLayout::editingSize(double contentHeight, bool visual) const
{
    constexpr double leastWidth = 320, sideMargins = 48;
    const double preferred =
        visual ? std::max(viewport.width() * 0.76, 730.0) : std::max(viewport.width() * 0.56, 542.0);
    // The least width wins over the view's: a view 300 wide leaves 252, which becomes 320.
    const double fitting = std::max(std::min(preferred, viewport.width() - sideMargins), leastWidth);
    return {std::min(fitting, visual ? 1080.0 : 760.0), std::ceil(contentHeight) + editorHeaderHeight + 1};
}

CreatorCamera CreatorLayout::overview(const std::vector<QRectF>& floors) const
{
    constexpr double sideMargins = 100, endMargins = 132;
    if (floors.empty())
        return {};
    const QRectF all = united(floors);
    const double fitting =
        std::min((viewport.width() - sideMargins) / all.width(), (viewport.height() - endMargins) / all.height());
    // Floors spread too far for the least zoom are centred but don't fit whole.
    return {all.center(), CreatorCamera::clamp(std::min(fitting, 1.0))};
}

QPointF CreatorLayout::clearDragCenter(QPointF start, QPointF target, std::span<const QRectF> obstacles)
{
    if (plane::same(start, target) || canPlace(start, tileSize, obstacles) || !canPlace(target, tileSize, obstacles))
        return start;
    QPointF blocked = start, free = target;
    // free has passed canPlace at each step, so the result has room. Six halvings leave 1/64 of
    // the way between the two, 2 points on a way of 128.
    for (int i = 0; i < 6; ++i) {
        const QPointF between = (blocked + free) / 2;
        (canPlace(between, tileSize, obstacles) ? free : blocked) = between;
    }
    return free;
}
