/*
 * Works out routes, floor numbers and used ports anew when the start, successors or branches
 * differ from the last call, and otherwise hands out the stored snapshot.
 */
#include "board/routes/CreatorRouteIndex.h"

const CreatorRouteIndex::Snapshot& CreatorRouteIndex::snapshot(const CreatorFloorSequence& sequence)
{
    if (m_sequence && m_sequence->start == sequence.start && m_sequence->successors == sequence.successors
        && m_sequence->branches == sequence.branches)
        return m_snapshot;

    m_sequence = sequence;
    m_snapshot = {.routes = sequence.routes()};
    for (const qint64 floor : sequence.orderedIDs())
        m_snapshot.numbers.emplace(floor, int(m_snapshot.numbers.size()) + 1);
    // Both ends of a route count as in use.
    for (const auto& [route, link] : m_snapshot.routes)
        m_snapshot.ports.insert({{route.source, link.sourceSide}, link.target});
    return m_snapshot;
}
