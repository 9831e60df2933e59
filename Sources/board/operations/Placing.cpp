/*
 * Adds questions and moves floors by key or by hand. Each operation looks for room first, then
 * edits the project through the session, and only after success brings layout, focus, view and
 * feedback up to date. Closed floors are placed as tiles, while opened ones go through
 * moveOpenCard, which lets the expansion arrange the others anew.
 */
#include "board/operations/Placing.h"

#include "board/cards/CreatorBoardInput.h"
#include "board/edits/BoardEdits.h"
#include "board/layout/EditorSizes.h"
#include "board/operations/Viewing.h"
#include "board/routes/CreatorThreadCache.h"

namespace {

// The result tells whether the edit took place, and callers that give feedback depend on it.
bool move(Board& board, qint64 floor, QPointF position)
{
    return board.session.editBoard(Board::Operation::moveCard, [=](CreatorProject& project) {
        return BoardEdits::moveCard(project, floor, position);
    });
}

bool hasRoom(Board& board, qint64 floor, QPointF position)
{
    // Measures with the size of a tile, so this holds for closed floors only; opened ones are
    // asked of canMoveOpenCard.
    return CreatorLayout::canPlace(position, CreatorLayout::tileSize,
                                   board.placement().obstacles({floor}, centered(position, {0, 0})));
}

/// New questions, which lie in the view, don't lie on the way from one floor to another.
std::vector<QRectF> threadZones(Board& board)
{
    constexpr double reach = 400; // no thread strays so far from its floors, with a question beside it
    const CreatorProject& project = board.project();
    std::vector<QRectF> zones;
    if (project.sequence.successors.empty())
        return zones;
    // Holds the floors where they will settle, both to choose the routes and to draw their
    // threads.
    std::map<qint64, CreatorContactFloor> floors;
    for (const ProjectFloor& floor : project.floors)
        floors.emplace(floor.id, board.placement().shown(floor, 1));
    auto routes = project.sequence.routes();
    // Leaves out routes far from the view before their curves are made. Two floors far to the
    // right of the view drop out, but one far left and one far right at its height stay, since
    // their united frame crosses it. A route with an unknown end is dropped before its frame is
    // read.
    std::erase_if(routes, [&, view = grown(board.layout().visibleWorld(), reach)](const auto& way) {
        const auto source = floors.find(way.first.source), target = floors.find(way.first.target);
        return source == floors.end() || target == floors.end()
               || !touches(source->second.frame() | target->second.frame(), view);
    });
    CreatorThreadCache threads;
    for (const CreatorFloorThread& thread : threads.threads({floors, routes, {}})) {
        const auto around = thread.curve->placementZones();
        zones.insert(zones.end(), around.begin(), around.end());
    }
    return zones;
}

} // namespace

bool addQuestion(Board& board, const CreatorQuestionModule& kind)
{
    // While something moves, the free place found now might not be free in the settled layout.
    if (board.state.bundle || !board.atRest())
        return false;
    const auto place = board.layout().freePosition(board.placement().obstacles(), threadZones(board));
    if (!place) {
        board.say(QStringLiteral("Kein freier Platz im Ausschnitt. Verkleinere oder verschiebe die Ansicht."));
        return false;
    }
    // The edit hands back the id of the new question, or nothing when it failed.
    const auto question = board.session.editBoard(
        Board::Operation::addCard, [&](CreatorProject& project) { return BoardEdits::addCard(project, kind, *place); });
    if (!question)
        return false;
    // Comes before focus and view, because revealFloor reads the placement of the new question.
    refreshExpandedLayout(board.state, board.project());
    board.focus(*question);
    revealFloor(board, *question, board.motionStart()); // the free place may lie under a control
    // Marked as surfacing, which keeps placeFloor from later treating this landing as a previous
    // contact.
    board.land({.floorID = *question, .time = board.now(), .surfaces = true});
    board.surroundings.tap();
    board.say(QStringLiteral("Frage platziert. Doppelklick oder Return zum Bearbeiten."));
    return true;
}

void moveFloor(Board& board, qint64 id, CreatorFloorSide direction)
{
    const BoardState& state = board.state;
    const ProjectFloor* floor = board.floor(id);
    // A step from the keyboard must not interfere with a drag, a connection, a selection or a
    // bundle, nor start from a position still in motion.
    if (!floor || !board.atRest() || state.drag.preview() || state.connectionDraft || state.picking.active
        || state.bundle)
        return;
    const QPointF position = CreatorBoardInput::destination(board.placement().shown(*floor, 1).center, direction);
    if (state.expansion.isOpened(id)) {
        // moveOpenCard has already said why it refused, so the view only returns to the floor.
        if (!moveOpenCard(board, id, position))
            return revealFloor(board, id, {});
    } else {
        if (!hasRoom(board, id, position))
            return board.say(QStringLiteral("Platz belegt."));
        // Impacts of earlier landings would belong to places that this move changes.
        board.forgetLandings();
        move(board, id, position);
        refreshExpandedLayout(board.state, board.project());
    }
    revealFloor(board, id, {});
    board.say(QStringLiteral("Nach %1 verschoben.").arg(label(direction).toLower()));
}

bool moveOpenCard(Board& board, qint64 floor, QPointF position, const std::optional<CreatorImpact>& impact)
{
    // The order matters: the project is edited only if the placement allows the position.
    if (!board.placement().canMoveOpenCard(floor, position) || !move(board, floor, position)) {
        board.say(QStringLiteral("Platz belegt. Karte nicht verschoben."));
        return false;
    }
    CreatorFloorExpansion& expansion = board.state.expansion;
    // The set of opened floors stays the same, but the moved one becomes the anchor.
    expansion.retarget(expansion.opened(), floor, board.project().floors);
    if (impact)
        board.land(*impact);
    board.focus(floor);
    board.surroundings.tap();
    return true;
}

void placeFloor(Board& board, qint64 floor, QPointF position, const CreatorImpact& impact)
{
    // Checked again on letting go, before the project is touched, so that a refused floor stays
    // where it was.
    if (!hasRoom(board, floor, position))
        return board.say(QStringLiteral("Platz belegt. Karte nicht abgelegt."));
    if (!move(board, floor, position))
        return;
    refreshExpandedLayout(board.state, board.project());
    board.focus(floor);
    const auto& landing = board.state.landing;
    // Keeps the last landing of another floor, so that its contact can run out beside the new one.
    // This has to be copied before board.land takes the new impact; settle clears it when its time
    // is over.
    if (landing && !landing->surfaces && landing->floorID != floor)
        board.state.previousContact = landing;
    board.land(impact);
    board.surroundings.tap();
    board.say(QStringLiteral("Karte platziert"));
}
