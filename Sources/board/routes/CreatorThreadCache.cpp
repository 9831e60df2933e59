/*
 * Lays the threads between cards and carries them over from one plan to the next. threads() lets
 * follow() bring the kept floors up to date and list what moved, keeps the threads that this
 * doesn't concern and has a Loom lay the others. change() works out what a few displaced floors
 * alter, without touching m_floors or m_threads. It searches an index built from both, so it needs
 * threads() to have run with the same plan, and threads() drops that index.
 */
#include "board/routes/CreatorThreadCache.h"

#include "board/cards/CreatorMotion.h"

#include <algorithm>
#include <ranges>

namespace {

using Floors = std::map<qint64, CreatorContactFloor>;
using Elsewhere = CreatorThreadCache::Elsewhere;

QPointF raisedCenter(const CreatorContactFloor& floor) { return floor.center + QPointF(0, floor.pose.offset); }

QRectF raisedFrame(const CreatorContactFloor& floor) { return floor.frame().translated(0, floor.pose.offset); }

// The one measure of the place that a card takes up. The obstacle index, follow() and change()
// share it, so a thread is found stale by the same rectangle that pushes it.
QRectF obstacle(const CreatorContactFloor& floor)
{
    return floor.pose.pull ? floor.outline().boundingRect() : raisedFrame(floor);
}

/// None while the cards overlap or nearly touch.
double visibilityBetween(const CreatorContactFloor& a, const CreatorContactFloor& b)
{
    const QPointF way = raisedCenter(b) - raisedCenter(a);
    // Along an axis, 1 means that the edges just meet. Two level cards, each 200 wide and 150
    // apart between their centres, give 2 * 150 / 400 = 0.75, and ease() gets 0.27 / 0.49, about
    // 0.55.
    const double apart = std::max(2 * std::abs(way.x()) / (a.size.width() + b.size.width()),
                                  2 * std::abs(way.y()) / (a.size.height() + b.size.height()));
    return CreatorMotion::ease((apart - 0.48) / 0.49);
}

/// The cards in the order of their ids, and where they are in the way.
std::pair<std::vector<qint64>, RectIndex> obstaclesOf(const Floors& floors)
{
    std::vector<qint64> ids;
    std::vector<QRectF> places;
    for (const auto& [id, floor] : floors) {
        ids.push_back(id);
        places.push_back(obstacle(floor));
    }
    return {std::move(ids), RectIndex(std::move(places))};
}

/// Lays threads between the cards of one moment.
class Loom
{
public:
    explicit Loom(const Floors& floors) : m_floors(floors) {}
    /// Some of the floors stand elsewhere than where they were looked up.
    Loom(const Floors& floors, const Elsewhere& elsewhere, const std::vector<qint64>& ids, const RectIndex& places)
        : m_floors(floors), m_elsewhere(&elsewhere), m_ids(&ids), m_places(&places)
    {
    }

    const CreatorContactFloor* floor(qint64 id) const
    {
        // An entry without a floor hides the card although m_floors still has it; a card that
        // isn't listed stands where m_floors says.
        if (m_elsewhere)
            if (const auto moved = m_elsewhere->find(id); moved != m_elsewhere->end())
                return moved->second ? &*moved->second : nullptr;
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
        // Each end docks towards the other card's centre, so moving either card changes both ends.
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
        // The empty normal marks a loose end, which the curve then turns back towards its start.
        lay(thread, source->dock(pointer, from.side), {pointer, {}});
        return thread;
    }

private:
    void lay(CreatorFloorThread& thread, const CreatorThreadDock& start, const CreatorThreadDock& end)
    {
        CreatorThreadCurve curve(start, end);
        // The curve has to hang freely first: the region that tells which cards to ask for comes
        // from its way without obstacles.
        curve.avoid(obstacles(thread, curve.obstacleRegion()));
        thread.bounds = grown(curve.bounds(), 3);
        thread.curve = std::make_shared<CreatorThreadCurve>(std::move(curve));
    }

    std::vector<QRectF> obstacles(const CreatorFloorThread& thread, const QRectF& region)
    {
        // Waits for the first thread, so that a plan whose threads are all kept doesn't pay for
        // it. From then on m_ids and m_places point into m_own, so a Loom must not be copied.
        if (!m_places) {
            m_own = obstaclesOf(m_floors);
            m_ids = &m_own.first;
            m_places = &m_own.second;
        }
        std::vector<std::pair<qint64, QRectF>> found;
        const auto note = [&](qint64 id, const QRectF& place) {
            // A thread doesn't give way to the cards at its ends. A loose one has no target, and
            // an empty optional differs from every id, so only its source is left out.
            if (id != thread.source && id != thread.target)
                found.emplace_back(id, place);
        };
        for (const std::size_t i : m_places->touching(region))
            if (!m_elsewhere || !m_elsewhere->contains((*m_ids)[i]))
                note((*m_ids)[i], m_places->rects()[i]);
        if (m_elsewhere) {
            for (const auto& [id, floor] : *m_elsewhere)
                if (floor && touches(obstacle(*floor), region))
                    note(id, obstacle(*floor));
            // A thread gives way to one after another, always in the same order.
            std::ranges::sort(found, {}, &std::pair<qint64, QRectF>::first);
        }
        const auto places = found | std::views::values;
        return {places.begin(), places.end()};
    }

    const Floors& m_floors;
    const Elsewhere* m_elsewhere = nullptr;
    const std::vector<qint64>* m_ids =
        nullptr; ///< of the cards in m_places; both are found when the first thread is laid
    const RectIndex* m_places = nullptr;
    std::pair<std::vector<qint64>, RectIndex> m_own;
};

std::optional<CreatorFloorThread> draftThread(const CreatorThreadPlan::Draft& draft, Loom& loom)
{
    std::optional<CreatorFloorThread> thread;
    if (draft.destination)
        thread = loom.between(draft.source, *draft.destination);
    // If the two cards are too close to show a thread, there is none yet, and the draft falls back
    // to the pointer.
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
    m_surroundings.reset();
    const Moves moves = follow(plan.floors);
    std::vector<CreatorFloorThread> before = std::exchange(m_threads, {});
    m_threads.reserve(plan.routes.size() + 1);

    Loom loom(plan.floors);
    // The old threads and plan.routes are in the same order, so one walk through both finds what
    // can be kept. An old draft came last and stops the walk.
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
        // Numbers and growth can change while all cards rest, so they are set on kept threads as
        // well.
        thread->active = plan.numbers.contains(route.source);
        thread->growth = plan.growing == route ? plan.growth : 1;
        m_threads.push_back(std::move(*thread));
    }
    if (plan.draft)
        if (auto thread = draftThread(*plan.draft, loom))
            m_threads.push_back(std::move(*thread));
    return m_threads;
}

const CreatorThreadCache::Surroundings& CreatorThreadCache::surroundings(const CreatorFloorSequence::Routes& routes)
{
    if (!m_surroundings) {
        auto [ids, cards] = obstaclesOf(m_floors);
        std::vector<QRectF> regions;
        // The regions run in step with m_threads, so an index found among them is also a place in
        // m_threads.
        for (const CreatorFloorThread& thread : m_threads)
            regions.push_back(thread.curve->obstacleRegion());
        m_surroundings = {std::move(ids), std::move(cards), RectIndex(std::move(regions))};
        const auto all = routes | std::views::keys;
        m_surroundings->entries = {all.begin(), all.end()};
        // Sorted by target, the routes that lead to a card lie side by side, and change() finds
        // them with a binary search.
        std::ranges::stable_sort(m_surroundings->entries, {}, &CreatorRoute::target);
    }
    return *m_surroundings;
}

// Collects the routes that the displaced floors may alter in a set, so that each is laid only
// once. Cards that move too close together give only an entry in gone, cards that part only one in
// laid.
CreatorThreadCache::Change CreatorThreadCache::change(const CreatorThreadPlan& plan, const Elsewhere& elsewhere)
{
    const Surroundings& around = surroundings(plan.routes);
    std::set<CreatorRoute> concerned;
    const auto note = [&](const CreatorContactFloor& floor) {
        const QRectF place = obstacle(floor);
        for (const std::size_t i : around.threads.touching(place))
            if (m_threads[i].curve->givesWayTo(place))
                concerned.insert(m_threads[i].route());
    };
    for (const auto& [id, floor] : elsewhere) {
        for (auto exit = plan.routes.lower_bound({id, std::numeric_limits<qint64>::min()});
             exit != plan.routes.end() && exit->first.source == id; ++exit)
            concerned.insert(exit->first);
        for (const CreatorRoute& entry : std::ranges::equal_range(around.entries, id, {}, &CreatorRoute::target))
            concerned.insert(entry);
        // The old place counts too: a thread that gave way to the card there may swing back.
        if (const auto before = m_floors.find(id); before != m_floors.end())
            note(before->second);
        if (floor)
            note(*floor);
    }

    Change change;
    Loom loom(m_floors, elsewhere, around.ids, around.cards);
    for (const CreatorRoute& route : concerned) {
        const auto known = std::ranges::lower_bound(m_threads, route, {}, &CreatorFloorThread::route);
        if (known != m_threads.end() && known->route() == route)
            change.gone.insert(std::size_t(known - m_threads.begin()));
        const CreatorFloorSequence::Link& link = plan.routes.at(route);
        if (auto thread = loom.between({route.source, link.sourceSide}, link.target)) {
            thread->active = plan.numbers.contains(route.source);
            change.laid.push_back(std::move(*thread));
        }
    }
    return change;
}

// Brings m_floors up to date in one walk through both maps and notes the old and the new place of
// what differs. With 1, 2, 4 kept and 2, 3, 4 coming in, 1 is forgotten, 3 is added, and 2 and 4
// are compared.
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

// Reads the target, so a loose draft must not get here; threads() sorts drafts out by their
// preview mark first. Other cards matter only if the thread may give way to their old or new
// place.
bool CreatorThreadCache::Moves::concern(const CreatorFloorThread& thread) const
{
    if (floors.contains(thread.source) || floors.contains(*thread.target))
        return true;
    return std::any_of(places.begin(), places.end(),
                       [&](const QRectF& place) { return thread.curve->givesWayTo(place); });
}
