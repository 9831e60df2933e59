/*
 * Works out where the outline, ports and thread docks of a card lie once its pose has pulled and
 * shifted it. All start from the plain frame, so the pull is applied before the offset.
 */
#include "board/cards/CreatorContactFloor.h"

#include "board/surface/CreatorDeformation.h"
#include "board/surface/CreatorPulledOutline.h"

CreatorContactFloor CreatorContactPose::carried(QPointF center, QSizeF size) const
{
    // The size is already scaled here, and the pose keeps the scale so that outline can divide it
    // out: 200 wide at 0.5 gives a frame of 100, shaped at 200 and drawn at 100.
    return {center, size * previewScale, *this};
}

QPainterPath CreatorContactFloor::outline() const
{
    const CreatorPulledOutline outline{pose.pull};
    // The size is divided by this below, so zero or less counts as 1.
    const double scale = pose.previewScale > 0 ? pose.previewScale : 1;
    const QRectF place = frame().translated(0, pose.offset * scale);
    // A card that is drawn smaller is pulled out of shape at its full size.
    return QTransform::fromTranslate(place.x(), place.y())
        .scale(scale, scale)
        .map(outline.path({{0, 0}, place.size() / scale}));
}

QPointF CreatorContactFloor::port(CreatorFloorSide side) const
{
    const QPointF middle = point(side, frame());
    const QPointF pulled = pose.pull ? CreatorDeformation(*pose.pull, frame()).apply(middle) : middle;
    return pulled + QPointF(0, pose.offset);
}

CreatorThreadDock CreatorContactFloor::dock(QPointF target, CreatorFloorSide side) const
{
    // The way is measured from the centre as drawn, offset included, though the dock is found on
    // the unshifted frame and moved at the end.
    const QPointF way = target - center - QPointF(0, pose.offset);
    // A target this close to the centre gives no usable angle, so the side decides.
    const QPointF direction = std::hypot(way.x(), way.y()) > 0.001 ? way : normal(side);
    auto dock = CreatorThreadDock::on(frame(), std::atan2(direction.y(), direction.x()));
    if (pose.pull)
        dock = CreatorDeformation(*pose.pull, frame()).dock(dock);
    dock.point += QPointF(0, pose.offset);
    return dock;
}
