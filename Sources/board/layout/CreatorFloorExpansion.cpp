/*
 * Moves floors from a source pose to a destination pose by a progress that the caller passes in.
 * retarget takes what is shown at that moment as the new source and arranges the floors anew as
 * the destination; the queries read from those two maps. A floor without a source stands at its
 * destination, and one without either rests at home as a closed tile. Sources stay until finish or
 * the next retarget.
 */
#include "board/layout/CreatorFloorExpansion.h"

#include "board/cards/CreatorMotion.h"
#include "board/layout/PushedFloors.h"

double CreatorFloorExpansion::blend(double progress, double rebound)
{
    constexpr double arrival = 0.68;
    if (progress < arrival)
        return CreatorMotion::ease(progress / arrival);
    if (progress >= 1)
        return 1;
    // The swing is 0 at both ends and 1 midway; squared, it also starts and stops gently. With a
    // rebound of 0.024 the lowest point is 0.976, at progress 0.84.
    const double way = (progress - arrival) / (1 - arrival), swing = 4 * way * (1 - way);
    return 1 - rebound * swing * swing;
}

void CreatorFloorExpansion::retarget(Sizes opened, std::optional<qint64> anchor, const QList<ProjectFloor>& floors,
                                     std::optional<double> startingAt, const QHash<qint64, QPointF>& origins)
{
    std::erase_if(opened, [&floors](const auto& size) {
        return std::none_of(floors.begin(), floors.end(), [&](const auto& floor) { return floor.id == size.first; });
    });
    // Opened floors that are gone were dropped above, so the anchor is sure to be in the list. The
    // map is ordered, which makes its first key the smallest id.
    if (!anchor || !opened.contains(*anchor))
        anchor = opened.empty() ? std::nullopt : std::optional(opened.begin()->first);
    const std::vector<Pose> targets = arranged(floors, opened, anchor);
    const double progress = m_startedAt && startingAt ? (*startingAt - *m_startedAt) / duration : 1;
    QHash<qint64, Pose> source, destination;
    for (qsizetype i = 0; i < floors.size(); ++i) {
        const qint64 id = floors[i].id;
        const QPointF home = floors[i].position;
        const Pose& target = targets[std::size_t(i)];
        const auto origin = origins.find(id);
        // pose still reads the old maps here, so the new ones are gathered aside and moved in at
        // the end.
        const Pose shown = origin != origins.end() ? Pose{*origin} : pose(id, home, progress);
        const bool moves = startingAt && shown != target;
        if (moves)
            source.insert(id, shown);
        // A moving floor is entered even when it heads home, because edgeMotion looks up the
        // destination without knowing the home.
        if (moves || target != Pose{home})
            destination.insert(id, target);
    }
    m_opened = std::move(opened);
    m_anchor = anchor;
    m_startedAt = startingAt;
    m_source = std::move(source);
    m_destination = std::move(destination);
}

std::vector<CreatorFloorExpansion::Pose>
CreatorFloorExpansion::arranged(const QList<ProjectFloor>& floors, const Sizes& opened, std::optional<qint64> anchor)
{
    std::vector<Pose> poses;
    std::vector<PushedFloor> pushed;
    for (const ProjectFloor& floor : floors) {
        const auto size = opened.find(floor.id);
        poses.push_back(size == opened.end() ? Pose{floor.position} : Pose{floor.position, size->second, 1});
        pushed.push_back({floor.id, floor.position, poses.back().size});
    }
    const auto pivot =
        std::find_if(floors.begin(), floors.end(), [anchor](const auto& floor) { return floor.id == anchor; });
    // retarget names an anchor whenever a floor is opened, so without a pivot they are all closed
    // and rest at home.
    if (pivot == floors.end())
        return poses;
    const auto places = pushedApart(pushed, std::size_t(pivot - floors.begin()));
    for (std::size_t i = 0; i < poses.size(); ++i)
        poses[i].center = places[i];
    return poses;
}

void CreatorFloorExpansion::postpone(double seconds)
{
    if (m_startedAt)
        *m_startedAt += seconds;
}

void CreatorFloorExpansion::finish()
{
    // The destinations and opened sizes stay, so the floors remain where the change led.
    m_startedAt.reset();
    m_source.clear();
}

CreatorFloorExpansion::Pose CreatorFloorExpansion::pose(qint64 floor, QPointF home, double progress) const
{
    const Pose target = m_destination.value(floor, Pose{home});
    const auto source = m_source.find(floor);
    if (source == m_source.end())
        return target;
    // Centre, size and opening share one way and arrive together: a width going from 214 to 614 is
    // 604.4 at progress 0.84.
    const double way = blend(progress);
    return {
        source->center + way * (target.center - source->center),
        source->size + way * (target.size - source->size),
        source->opening + way * (target.opening - source->opening),
    };
}

CreatorContactFloor CreatorFloorExpansion::presentation(qint64 floor, QPointF home, double progress) const
{
    const Pose shown = pose(floor, home, progress);
    return {shown.center, shown.size};
}

double CreatorFloorExpansion::amount(qint64 floor, double progress) const { return pose(floor, {}, progress).opening; }

double CreatorFloorExpansion::edgeMotion(qint64 floor, double progress) const
{
    const auto source = m_source.find(floor);
    if (source == m_source.end())
        return 0;
    // The speed is a difference over 0.02 of progress, less at the ends, where the window is cut
    // off at 0 and 1.
    const double before = std::max(progress - 0.01, 0.0), after = std::min(progress + 0.01, 1.0);
    if (const double opening = amount(floor, after) - amount(floor, before); opening != 0)
        return std::clamp(opening * 15, -1.0, 1.0);
    // A floor that only slides moves its edges with its speed.
    const double way = distance(source->center, m_destination.value(floor).center);
    // From 55 points on the way counts in full; one of 11 counts a fifth. During the fall back the
    // result is negative.
    return std::min(way / 55, 1.0) * (blend(after) - blend(before)) * 4;
}

std::optional<QSizeF> CreatorFloorExpansion::contentSize(qint64 floor) const
{
    if (const auto size = openedSize(floor))
        return size;
    // A closing floor is no longer opened, but its source holds the size it closes from until
    // finish clears it. One that merely slides from rest gives the tile's size.
    const auto source = m_source.find(floor);
    return source == m_source.end() ? std::nullopt : std::optional(source->size);
}

QRectF CreatorFloorExpansion::sweptFrame(qint64 floor, QPointF home) const
{
    // Edges run straight between the two poses and blend stays within 0 and 1, so both ends
    // together cover what lies between.
    return CreatorLayout::tileFrame(home) | presentation(floor, home, 0).frame() | presentation(floor, home, 1).frame();
}
