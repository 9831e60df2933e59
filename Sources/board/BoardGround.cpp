/*
 * Keeps track of where floors and threads lie, in one of two ways. While the board itself moves,
 * follow lays everything anew and m_rest is empty. On a board at rest, everything is laid once and
 * indexed by place, and move then works out only how the few touched floors differ from that.
 * contact reads whichever of the two holds, so follow has to run before it and before routes,
 * which has nothing to point to until then.
 */
#include "board/BoardGround.h"

#include "board/operations/Connecting.h"

void BoardGround::follow(const BoardMoment& moment)
{
    const BoardState& state = m_board.state;
    m_target = connectionTarget(m_board);
    // Comes before any threads are laid, since plan reads m_routes, and it sets the revision that
    // m_rest is compared with.
    readRoutes();
    // A draft follows the pointer and a new connection grows, so threads change here even if no
    // floor moves.
    if (!m_board.atRest() || state.bundle || state.pendingConnection() || m_board.connectionProgress() < 1) {
        // Dropped before the floors are laid, because it holds iterators into m_floors, which
        // layFloors clears.
        m_rest.reset();
        layFloors(moment);
        m_threads = &m_threadCache.threads(plan(moment));
        return;
    }
    // Carrying a floor is no reason to lay the board again; only another revision or expansion is.
    if (!m_rest || m_rest->revision != m_revision || m_rest->expansion != state.expansion)
        rest(moment);
    move(moment);
}

void BoardGround::readRoutes()
{
    const qint64 revision = m_board.session.boardRevision();
    // Stores the new revision and compares the old one. On the first call there is none, which
    // equals no number, so the routes are read.
    if (std::exchange(m_revision, revision) == revision)
        return;
    const CreatorProject& project = m_board.project();
    m_routes = &m_routeIndex.snapshot(project.sequence);
    // Without coins in the rules no shops are shown, whatever the sequence holds.
    m_shops = project.quizRules.coins() ? project.sequence.shops() : std::set<CreatorRoute>();
}

void BoardGround::layFloors(const BoardMoment& moment)
{
    // Collected questions and a surfacing floor are left out: the former have invisible cards, and
    // the latter acts on the dots as a collider of the picture.
    m_floors.clear();
    for (const ProjectFloor& floor : m_board.project().floors)
        if (moment.isCarried(floor.id))
            m_floors.emplace(floor.id, *moment.carried());
        else if (!moment.collected().contains(floor.id) && !moment.surfacing(floor.id))
            m_floors.emplace(floor.id, moment.floor(floor));
}

CreatorThreadPlan BoardGround::plan(const BoardMoment& moment) const
{
    // Takes m_floors as they are, so they have to be laid first. In move these are the resting
    // floors, and the cache is told separately what lies elsewhere.
    CreatorThreadPlan plan{.floors = m_floors, .routes = m_routes->routes, .numbers = m_routes->numbers};
    if (const auto& pending = m_board.state.pendingConnection()) {
        plan.draft = {.source = pending->source, .destination = m_target};
        // The draft keeps its pointer in the view, while threads run on the board.
        if (pending->pointer)
            plan.draft->pointer = moment.layout().worldPosition(*pending->pointer);
    }
    if (const auto& pulse = m_board.state.connectionPulse) {
        plan.growing = pulse->route;
        plan.growth = CreatorMotion::ease(m_board.connectionProgress());
    }
    return plan;
}

/// Lays the board as if nobody touched it.
void BoardGround::rest(const BoardMoment& moment)
{
    // This ends the iterators of an earlier m_rest, which is replaced below before move or contact
    // reads it.
    m_floors.clear();
    for (const ProjectFloor& floor : m_board.project().floors)
        m_floors.emplace(floor.id, moment.resting(floor));
    m_threads = &m_threadCache.threads(plan(moment));

    m_rest = {*m_revision, m_board.state.expansion};
    std::vector<QRectF> floors, threads;
    // Entry i of each index belongs to entry i of the floors or threads, so a hit leads back to
    // what lies there. The iterators last because m_floors stays unchanged while m_rest exists.
    for (auto floor = m_floors.cbegin(); floor != m_floors.cend(); ++floor) {
        m_rest->floors.push_back(floor);
        floors.push_back(floor->second.frame());
    }
    for (const CreatorFloorThread& thread : *m_threads)
        threads.push_back(thread.bounds);
    m_rest->floorPlaces = RectIndex(std::move(floors));
    m_rest->threadPlaces = RectIndex(std::move(threads));
}

/// Finds what a hand carries, and what lands.
void BoardGround::move(const BoardMoment& moment)
{
    const BoardState& state = m_board.state;
    // Only these floors can differ from the resting board: collected, carried, or touched by one
    // of the last two impacts.
    QList<qint64> touched = moment.collected();
    if (const auto& drag = state.drag.preview())
        touched.append(drag->floorID);
    for (const auto& impact : {&state.landing, &state.previousContact})
        if (*impact)
            touched.append((*impact)->floorID);

    // Gathered anew at each moment, so a floor that has come to rest drops out by itself.
    m_rest->elsewhere.clear();
    for (const qint64 id : std::as_const(touched))
        if (const ProjectFloor* floor = moment.placement().floor(id)) {
            // Stays empty for a floor that doesn't lie on the board now, so that contact leaves it
            // out.
            std::optional<CreatorContactFloor> now;
            if (moment.isCarried(id))
                now = moment.carried();
            else if (!moment.collected().contains(id) && !moment.surfacing(id))
                now = moment.floor(*floor);
            // A carried floor is entered even where it equals its resting place. Otherwise contact
            // would take it for one that lies there.
            if (moment.isCarried(id) || now != m_floors.at(id))
                m_rest->elsewhere[id] = now;
        }
    m_rest->change = m_rest->elsewhere.empty() ? CreatorThreadCache::Change()
                                               : m_threadCache.change(plan(moment), m_rest->elsewhere);
}

CreatorBoardContact BoardGround::contact(const QRectF& visible)
{
    const auto& drag = m_board.state.drag.preview();
    if (!m_rest) {
        // The carried floor is in m_floors for the sake of its threads but doesn't touch the
        // board, so it is taken out for this call and put back. Without a drag the node is empty
        // and inserts nothing.
        auto inHand = drag ? m_floors.extract(drag->floorID) : decltype(m_floors)::node_type();
        CreatorBoardContact contact = CreatorBoardContact::around(visible, m_floors, *m_threads);
        m_floors.insert(std::move(inHand));
        return contact;
    }
    const QRectF area = CreatorBoardContact::reach(visible);
    std::map<qint64, CreatorContactFloor> floors;
    for (const std::size_t i : m_rest->floorPlaces.touching(area))
        if (const auto& [id, floor] = *m_rest->floors[i]; !m_rest->elsewhere.contains(id))
            floors.emplace_hint(floors.end(), id, floor);
    for (const auto& [id, floor] : m_rest->elsewhere)
        if (floor && !(drag && drag->floorID == id))
            floors.emplace(id, *floor);
    std::vector<CreatorFloorThread> threads;
    // Both the hits and the entries of gone are positions in m_threads.
    for (const std::size_t i : m_rest->threadPlaces.touching(area))
        if (!m_rest->change.gone.contains(i))
            threads.push_back((*m_threads)[i]);
    const auto laid = threads.insert(threads.end(), m_rest->change.laid.begin(), m_rest->change.laid.end());
    // Merging needs both parts to be sorted by route already, and keeps the whole in that order.
    std::inplace_merge(threads.begin(), laid, threads.end(),
                       [](const auto& a, const auto& b) { return a.route() < b.route(); });
    return CreatorBoardContact::around(visible, floors, threads);
}
