/*
 * Answers where floors stand on the board and where others may go, for drags, bundles, connections
 * and selection frames. The constructor indexes one swept frame for each floor, in the order of
 * the list, so an index found among the frames is also the floor's index in the list. Queries that
 * take an area first narrow the floors down by these frames; where the state shown matters, they
 * then test the frame at the given progress. Pointers to floors point into the placement's own
 * list and must not outlive it.
 */
#include "board/layout/CreatorPlacement.h"

#include "board/cards/CreatorDragPreview.h"
#include "board/layout/Footprint.h"

namespace {

constexpr QSizeF tileSize = CreatorLayout::tileSize;

/// A little more than floors keep from each other, so that a search finds all that may be in the way.
constexpr double reach = CreatorLayout::floorGap + 1;

// The centre of the box around all home tiles, not the mean of their centres: tiles at x 0, 0 and
// 300 give 150, not 100. The list must not be empty.
QPointF middle(const std::vector<const ProjectFloor*>& floors)
{
    QRectF all = CreatorLayout::tileFrame(floors.front()->position);
    for (const ProjectFloor* floor : floors)
        all |= CreatorLayout::tileFrame(floor->position);
    return all.center();
}

} // namespace

CreatorPlacement::CreatorPlacement(QList<ProjectFloor> floors, CreatorFloorExpansion expansion)
    : m_floors(std::move(floors)), m_expansion(std::move(expansion))
{
    std::vector<QRectF> swept;
    swept.reserve(std::size_t(m_floors.size()));
    m_places.reserve(m_floors.size());
    // A loop over the non-const list could detach it from the storage that it shares with the
    // document, and then isFor would no longer recognise it.
    for (const ProjectFloor& floor : std::as_const(m_floors)) {
        m_places.insert(floor.id, qsizetype(swept.size()));
        swept.push_back(m_expansion.sweptFrame(floor.id, floor.position));
    }
    m_swept = RectIndex(std::move(swept));
}

bool CreatorPlacement::isFor(const QList<ProjectFloor>& floors, const CreatorFloorExpansion& expansion) const
{
    // Compares the storage of the lists, not their floors, so it costs the same for a board of any
    // size. An equal list with storage of its own counts as changed.
    return m_floors.isSharedWith(floors) && m_expansion == expansion;
}

const ProjectFloor* CreatorPlacement::floor(qint64 id) const
{
    const auto place = m_places.find(id);
    return place == m_places.end() ? nullptr : &m_floors.at(*place);
}

CreatorContactFloor CreatorPlacement::shown(const ProjectFloor& floor, double progress) const
{
    return m_expansion.presentation(floor.id, floor.position, progress);
}

std::vector<const ProjectFloor*> CreatorPlacement::shownIn(const QRectF& area, double progress) const
{
    std::vector<const ProjectFloor*> floors;
    // The swept frame covers more than the floor does at one moment, so each floor found is tested
    // again as it is shown at this progress.
    for (const std::size_t place : m_swept.touching(area))
        if (const ProjectFloor& floor = m_floors.at(qsizetype(place)); touches(shown(floor, progress).frame(), area))
            floors.push_back(&floor);
    return floors;
}

std::vector<QRectF> CreatorPlacement::obstacles(const IDs& except) const
{
    std::vector<QRectF> obstacles;
    for (std::size_t i = 0; i < m_swept.rects().size(); ++i)
        if (!except.contains(m_floors.at(qsizetype(i)).id))
            obstacles.push_back(m_swept.rects()[i]);
    return obstacles;
}

std::vector<QRectF> CreatorPlacement::obstacles(const IDs& except, const QRectF& area) const
{
    std::vector<QRectF> obstacles;
    // A tile reaches half its size beyond its centre and needs the gap besides, so the area grows
    // by both before the search.
    for (const std::size_t i : m_swept.touching(grown(area, tileSize.width() / 2 + reach, tileSize.height() / 2 + reach)))
        if (!except.contains(m_floors.at(qsizetype(i)).id))
            obstacles.push_back(m_swept.rects()[i]);
    return obstacles;
}

bool CreatorPlacement::canMoveOpenCard(qint64 floor, QPointF center) const
{
    // A floor that isn't opened has no opened size and is refused here.
    const auto size = m_expansion.openedSize(floor);
    if (!size)
        return false;
    std::vector<QRectF> whileOpened, whenClosed;
    // The search uses the larger of the opened size and the tile in each direction, so that one
    // pass finds the neighbours for both tests below.
    for (const std::size_t i : m_swept.touching(grown(centered(center, size->expandedTo(tileSize)), reach)))
        if (const ProjectFloor& other = m_floors.at(qsizetype(i)); other.id != floor) {
            whileOpened.push_back(shown(other, 1).frame());
            whenClosed.push_back(CreatorLayout::tileFrame(other.position));
        }
    // Both have to fit: the opened card among the others as they are shown at progress 1, and its
    // plain tile among their home places once all are closed.
    return CreatorLayout::canPlace(center, *size, whileOpened) && CreatorLayout::canPlace(center, tileSize, whenClosed);
}

CreatorGrip CreatorPlacement::placeableGrip(CreatorGrip grip, qint64 floor, QPointF target,
                                            std::span<const QRectF> obstacles) const
{
    if (m_expansion.isOpened(floor))
        return grip;
    // The centre has to be moved first, because the pull is then judged from the new centre. The
    // pull is dropped unless a tile fits at both its start and its end.
    grip.heldCenter = CreatorLayout::clearDragCenter(grip.heldCenter, target, obstacles);
    const auto free = [&](QPointF center) { return CreatorLayout::canPlace(center, tileSize, obstacles); };
    if (grip.pull && !(free(grip.heldCenter) && free(grip.heldCenter + grip.pull->direction * grip.pull->length)))
        grip.pull.reset();
    return grip;
}

std::vector<const ProjectFloor*> CreatorPlacement::inReadingOrder(const IDs& questions) const
{
    std::vector<const ProjectFloor*> cards;
    for (const ProjectFloor& floor : m_floors)
        if (floor.isQuestion() && questions.contains(floor.id))
            cards.push_back(&floor);
    std::stable_sort(cards.begin(), cards.end(), [](const ProjectFloor* a, const ProjectFloor* b) {
        // Height decides, and x counts only where y is exactly equal: (300, 0), (0, 200) and (0,
        // 0) become (0, 0), (300, 0), (0, 200).
        return std::pair(a->position.y(), a->position.x()) < std::pair(b->position.y(), b->position.x());
    });
    return cards;
}

std::optional<CreatorBundle> CreatorPlacement::bundle(const IDs& questions, const CreatorLayout& layout,
                                                      double now) const
{
    // Ids of stages or of unknown floors drop out here, so even a larger set may leave fewer than
    // two cards and give no bundle.
    const auto cards = inReadingOrder(questions);
    if (cards.size() < 2)
        return std::nullopt;
    CreatorBundle bundle{.startedAt = now};
    std::vector<QPointF> places;
    for (const ProjectFloor* card : cards) {
        bundle.members.append(card->id);
        places.push_back(shown(*card, 1).center);
    }

    const QPointF center = middle(cards);
    // Places to try are the middle of the cards and then their own places, from the nearest to the
    // middle outwards. Cards equally far away keep their reading order.
    std::stable_sort(places.begin(), places.end(),
                     [center](QPointF a, QPointF b) { return distance(center, a) < distance(center, b); });
    places.insert(places.begin(), center);
    // The gathering questions are left out, so they don't block the places that they stand on
    // themselves.
    const auto obstacles = this->obstacles(questions);
    const auto free = std::find_if(places.begin(), places.end(), [&obstacles](QPointF place) {
        return CreatorLayout::canPlace(place, tileSize, obstacles);
    });
    // Only when none of these places is free does the layout look for room elsewhere; if it finds
    // none either, there is no bundle.
    const auto position = free == places.end() ? layout.freePosition(obstacles) : *free;
    if (!position)
        return std::nullopt;
    bundle.position = *position;
    return bundle;
}

const ProjectFloor* CreatorPlacement::dwellTarget(qint64 held, QPointF center, const QList<qint64>& collected,
                                                  double progress) const
{
    const ProjectFloor* card = floor(held);
    if (!card || !card->isQuestion() || m_expansion.isOpened(held))
        return nullptr;
    std::vector<const ProjectFloor*> floors = shownIn(centered(center, 2 * tileSize), progress);
    // This has to happen before the candidates are built: the index that comes back is used on
    // `floors`, so both lists must match entry by entry. Opened stages stay in, opened questions
    // don't.
    std::erase_if(floors, [&](const ProjectFloor* floor) {
        return floor == card || collected.contains(floor->id)
               || (floor->isQuestion() && m_expansion.isOpened(floor->id));
    });
    std::vector<BREDwellCandidate> candidates;
    for (const ProjectFloor* floor : floors)
        candidates.push_back({footprint(shown(*floor, progress).frame()), !floor->isQuestion()});
    const std::size_t target = bre_dwell_target(candidates.data(), candidates.size(), center.x(), center.y(),
                                                tileSize.width() / 2, tileSize.height() / 2);
    // An index past the end means that no candidate was hit.
    return target < floors.size() ? floors[target] : nullptr;
}

std::optional<CreatorQuestionDwell> CreatorPlacement::dwell(const CreatorDragPreview& drag,
                                                            const QList<qint64>& collected, const CreatorLayout& layout,
                                                            double progress) const
{
    // The pointer is compared in the view, while the search uses the card's centre on the board.
    const ProjectFloor* target = layout.surface().contains(drag.pointer)
                                     ? dwellTarget(drag.floorID, drag.rawCenter, collected, progress)
                                     : nullptr;
    if (!target)
        return std::nullopt;
    // The held question joins the collected ones, hence the 1: with two collected, the rules are
    // asked about three more.
    return CreatorQuestionDwell{drag.beganAt, target->id, !target->isQuestion(),
                                !target->rules.accepts(target->members.size(), collected.size() + 1)};
}

std::optional<CreatorFloorPort> CreatorPlacement::connectionTarget(QPointF pointer, const CreatorFloorPort& source,
                                                                   double progress, const CreatorLayout& layout) const
{
    if (!layout.surface().contains(pointer))
        return std::nullopt;
    const double within = portHitSize / 2;
    std::optional<CreatorFloorPort> nearest;
    double least = std::numeric_limits<double>::infinity();
    // The square keeps its size in the view, so on the board it grows as the zoom shrinks: 32 at
    // zoom 0.5 cover 64. The margin added below only widens the search; the test in view units
    // decides.
    const QRectF area = centered(layout.worldPosition(pointer), QSizeF(portHitSize, portHitSize) / layout.camera.zoom);
    for (const ProjectFloor* floor : shownIn(grown(area, 1), progress)) {
        if (floor->isQuestion() || floor->id == source.floorID)
            continue;
        for (const auto& [side, name] : records::Names<CreatorFloorSide>::table) {
            const QPointF way = layout.position(shown(*floor, progress).port(side)) - pointer;
            const double squared = QPointF::dotProduct(way, way);
            // The hit area is a square: a port 15 away in both directions is hit, one 17 away in a
            // single direction isn't. Of ports equally near, the first one found stays.
            if (std::abs(way.x()) > within || std::abs(way.y()) > within || squared >= least)
                continue;
            least = squared;
            nearest = {floor->id, side};
        }
    }
    return nearest;
}

CreatorPlacement::IDs CreatorPlacement::questions(const QRectF& frame, const CreatorLayout& layout,
                                                  double progress) const
{
    constexpr double leastFrame = 4; // anything smaller is a click
    IDs questions;
    // Both sides must be small to make a click; a frame 2 wide and 50 high still selects.
    if (frame.width() <= leastFrame && frame.height() <= leastFrame)
        return questions;
    const QRectF area(layout.worldPosition(frame.topLeft()), frame.size() / layout.camera.zoom);
    for (const ProjectFloor* floor : shownIn(area, progress))
        if (floor->isQuestion() && !m_expansion.isOpened(floor->id))
            questions.insert(floor->id);
    return questions;
}
