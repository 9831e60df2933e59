#include "board/routes/CreatorThreadCache.h"

#include "board/cards/CreatorMotion.h"
#include "board/layout/RectIndex.h"

namespace {

using Floors = std::map<qint64, CreatorContactFloor>;

QPointF raisedCenter(const CreatorContactFloor& floor) { return floor.center + QPointF(0, floor.pose.offset); }

QRectF raisedFrame(const CreatorContactFloor& floor) { return floor.frame().translated(0, floor.pose.offset); }

QRectF obstacle(const CreatorContactFloor& floor)
{
    return floor.pose.pull ? floor.outline().boundingRect() : raisedFrame(floor);
}

/// None while the cards overlap or nearly touch.
double visibilityBetween(const CreatorContactFloor& a, const CreatorContactFloor& b)
{
    const QPointF way = raisedCenter(b) - raisedCenter(a);
    const double apart = std::max(2 * std::abs(way.x()) / (a.size.width() + b.size.width()),
                                  2 * std::abs(way.y()) / (a.size.height() + b.size.height()));
    return CreatorMotion::ease((apart - 0.48) / 0.49);
}

/// Lays threads between the cards of one moment.
class Loom
{
public:
    explicit Loom(const Floors& floors) : m_floors(floors) {}

    const CreatorContactFloor* floor(qint64 id) const
    {
        const auto found = m_floors.find(id);
        return found == m_floors.end() ? nullptr : &found->second;
    }

    /// The thread between two cards, if it can be seen.
    std::optional<CreatorFloorThread> between(const CreatorFloorPort& from, const CreatorFloorPort& to)
    {
        const CreatorContactFloor *source = floor(from.floorID), *target = floor(to.floorID);
        const double visibility = source && target ? visibilityBetween(*source, *target) : 0;
        if (visibility <= 0)
            return std::nullopt;
        CreatorFloorThread thread{.source = from.floorID, .target = to.floorID, .visibility = visibility};
        thread.targetFrame = raisedFrame(*target);
        lay(thread, source->dock(raisedCenter(*target), from.side), target->dock(raisedCenter(*source), to.side));
        return thread;
    }

    /// The thread from a card to the pointer outside it.
    std::optional<CreatorFloorThread> loose(const CreatorFloorPort& from, QPointF pointer)
    {
        const CreatorContactFloor* source = floor(from.floorID);
        if (!source || source->outline().contains(pointer))
            return std::nullopt;
        CreatorFloorThread thread{.source = from.floorID};
        lay(thread, source->dock(pointer, from.side), {pointer, {}});
        return thread;
    }

private:
    void lay(CreatorFloorThread& thread, const CreatorThreadDock& start, const CreatorThreadDock& end)
    {
        CreatorThreadCurve curve(start, end);
        curve.avoid(obstacles(thread, curve.obstacleRegion()));
        thread.bounds = grown(curve.bounds(), 3);
        thread.curve = std::make_shared<CreatorThreadCurve>(std::move(curve));
    }

    std::vector<QRectF> obstacles(const CreatorFloorThread& thread, const QRectF& region)
    {
        if (m_ids.empty()) {
            std::vector<QRectF> places;
            for (const auto& [id, floor] : m_floors) {
                m_ids.push_back(id);
                places.push_back(obstacle(floor));
            }
            m_places = RectIndex(std::move(places));
        }
        std::vector<QRectF> found;
        for (const std::size_t i : m_places.touching(region))
            if (m_ids[i] != thread.source && m_ids[i] != thread.target)
                found.push_back(m_places.rects()[i]);
        return found;
    }

    const Floors& m_floors;
    std::vector<qint64> m_ids; ///< of the cards in m_places; both are filled when the first thread is laid
    RectIndex m_places;
};

std::optional<CreatorFloorThread> draftThread(const CreatorThreadPlan::Draft& draft, Loom& loom)
{
    std::optional<CreatorFloorThread> thread;
    if (draft.destination)
        thread = loom.between(draft.source, *draft.destination);
    if (thread)
        thread->active = true;
    else if (draft.pointer)
        thread = loom.loose(draft.source, *draft.pointer);
    if (thread)
        thread->preview = true;
    return thread;
}

} // namespace

const std::vector<CreatorFloorThread>& CreatorThreadCache::threads(const CreatorThreadPlan& plan) &
{
    const Moves moves = follow(plan.floors);
    std::vector<CreatorFloorThread> before = std::exchange(m_threads, {});
    m_threads.reserve(plan.routes.size() + 1);

    Loom loom(plan.floors);
    auto known = before.begin();
    for (const auto& [route, link] : plan.routes) {
        while (known != before.end() && !known->preview && known->route() < route)
            ++known;
        const bool reusable =
            known != before.end() && !known->preview && known->route() == route && !moves.concern(*known);
        auto thread =
            reusable ? std::optional(std::move(*known)) : loom.between({route.source, link.sourceSide}, link.target);
        if (!thread)
            continue;
        thread->active = plan.numbers.contains(route.source);
        thread->growth = plan.growing == route ? plan.growth : 1;
        m_threads.push_back(std::move(*thread));
    }
    if (plan.draft)
        if (auto thread = draftThread(*plan.draft, loom))
            m_threads.push_back(std::move(*thread));
    return m_threads;
}

CreatorThreadCache::Moves CreatorThreadCache::follow(const Floors& floors)
{
    Moves moves;
    const auto note = [&moves](qint64 id, const CreatorContactFloor& floor) {
        moves.floors.insert(id);
        moves.places.push_back(obstacle(floor));
    };
    auto known = m_floors.begin(); // both are in the order of the ids
    const auto forget = [&] {
        note(known->first, known->second);
        known = m_floors.erase(known);
    };
    for (const auto& [id, floor] : floors) {
        while (known != m_floors.end() && known->first < id)
            forget();
        if (known == m_floors.end() || known->first != id) {
            known = m_floors.emplace_hint(known, id, floor);
            note(id, floor);
        } else if (known->second != floor) {
            note(id, known->second);
            note(id, floor);
            known->second = floor;
        }
        ++known;
    }
    while (known != m_floors.end())
        forget();
    return moves;
}

bool CreatorThreadCache::Moves::concern(const CreatorFloorThread& thread) const
{
    if (floors.contains(thread.source) || floors.contains(*thread.target))
        return true;
    return std::any_of(places.begin(), places.end(),
                       [&](const QRectF& place) { return thread.curve->givesWayTo(place); });
}
