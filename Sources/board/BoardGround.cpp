#include "board/BoardGround.h"

#include "board/operations/Connecting.h"

void BoardGround::follow(const BoardMoment& moment)
{
    const BoardState& state = m_board.state;
    m_target = connectionTarget(m_board);
    readRoutes();
    const bool moving = !m_board.atRest() || state.drag.preview() || state.bundle || state.landing
                        || state.previousContact || state.pendingConnection() || m_board.connectionProgress() < 1;
    if (!moving && m_rest && m_rest->revision == m_revision && m_rest->expansion == state.expansion)
        return;
    m_rest.reset();
    layFloors(moment);
    layThreads(moment);
    if (!moving)
        remember();
}

void BoardGround::readRoutes()
{
    const qint64 revision = m_board.session.boardRevision();
    if (std::exchange(m_revision, revision) == revision)
        return;
    const CreatorProject& project = m_board.project();
    m_routes = &m_routeIndex.snapshot(project.sequence);
    m_shops = project.quizRules.coins() ? project.sequence.shops() : std::set<CreatorRoute>();
}

void BoardGround::layFloors(const BoardMoment& moment)
{
    m_floors.clear();
    for (const ProjectFloor& floor : m_board.project().floors)
        if (moment.isCarried(floor.id))
            m_floors.emplace(floor.id, *moment.carried());
        else if (!moment.collected().contains(floor.id) && !moment.surfacing(floor.id))
            m_floors.emplace(floor.id, moment.floor(floor));
}

void BoardGround::layThreads(const BoardMoment& moment)
{
    CreatorThreadPlan plan{.floors = m_floors, .routes = m_routes->routes, .numbers = m_routes->numbers};
    if (const auto& pending = m_board.state.pendingConnection()) {
        plan.draft = {.source = pending->source, .destination = m_target};
        if (pending->pointer)
            plan.draft->pointer = moment.layout().worldPosition(*pending->pointer);
    }
    if (const auto& pulse = m_board.state.connectionPulse) {
        plan.growing = pulse->route;
        plan.growth = CreatorMotion::ease(m_board.connectionProgress());
    }
    m_threads = &m_threadCache.threads(plan);
}

void BoardGround::remember()
{
    m_rest = {*m_revision, m_board.state.expansion};
    std::vector<QRectF> floors, threads;
    for (const auto& [id, floor] : m_floors) {
        m_rest->floors.push_back(&floor);
        floors.push_back(floor.frame());
    }
    for (const CreatorFloorThread& thread : *m_threads)
        threads.push_back(thread.bounds);
    m_rest->floorPlaces = RectIndex(std::move(floors));
    m_rest->threadPlaces = RectIndex(std::move(threads));
}

CreatorBoardContact BoardGround::contact(const QRectF& visible)
{
    if (!m_rest) {
        const auto& drag = m_board.state.drag.preview();
        auto inHand = drag ? m_floors.extract(drag->floorID) : decltype(m_floors)::node_type();
        CreatorBoardContact contact = CreatorBoardContact::around(visible, m_floors, *m_threads);
        m_floors.insert(std::move(inHand));
        return contact;
    }
    const QRectF area = CreatorBoardContact::reach(visible);
    CreatorBoardContact contact;
    for (const std::size_t i : m_rest->floorPlaces.touching(area))
        contact.floors.push_back(*m_rest->floors[i]);
    for (const std::size_t i : m_rest->threadPlaces.touching(area))
        contact.threads.push_back((*m_threads)[i]);
    return contact;
}
