/*
 * Carries a floor from the first movement of the hand to the drop. dragFloor updates the drag and
 * calls followDwell, which notes what the floor is held over and since when. Once that has lasted
 * long enough, finishDwell either marks an insertion or adds the target to the collected
 * questions. dropFloor takes these results out of the board's state, clears the drag and has Drop
 * carry out the decision.
 */
#include "board/operations/Carrying.h"

#include "board/operations/Placing.h"
#include "board/operations/Stacking.h"

namespace {

constexpr double dwellDuration = 0.55; ///< seconds

CreatorDragMotion motion(Board& board, const CreatorLayout& layout)
{
    return {board.placement(), layout, board.surroundings.reducedMotion(), board.now()};
}

bool canTake(const Board& board)
{
    return !board.emergence && !board.state.picking.active && !board.state.bundle && !board.state.pendingConnection();
}

std::optional<CreatorQuestionDwell> dwell(Board& board)
{
    const auto& drag = board.state.drag.preview();
    if (!drag)
        return std::nullopt;
    return board.placement().dwell(*drag, board.state.collectedQuestions(), board.layout(), board.expansionProgress());
}

void collect(Board& board, const CreatorQuestionDwell& dwell)
{
    // A collection belongs to one drag, known by its start time. One from another drag is replaced
    // by an empty one before the target is added.
    auto& collection = board.state.dragCollection;
    if (!collection || collection->dragStartedAt != dwell.dragStartedAt)
        collection = {dwell.dragStartedAt, {}};
    collection->members.append(dwell.target);
    // One more than the members, for the question in the hand: the first one collected announces
    // 2.
    board.say(QStringLiteral("%1 Fragen im Stapel.").arg(collection->members.size() + 1));
}

void announceInsertion(Board& board, const std::optional<CreatorQuestionDwell>& insertion)
{
    // The exchange stores the new value and hands back the old one, so the turn starts anew only
    // when the insertion has really changed, be it set or cleared.
    if (std::exchange(board.state.insertion, insertion) != insertion)
        board.state.insertionTurned = board.motionStart();
}

/// Does what was decided when the floor was let go.
struct Drop {
    Board& board;

    void operator()(const CreatorDrop::Insert& drop) const { insertQuestions(board, drop.questions, drop.stage); }
    void operator()(const CreatorDrop::Split& drop) const { splitStage(board, drop.stage, drop.position); }
    void operator()(const CreatorDrop::MoveOpen& drop) const
    {
        moveOpenCard(board, drop.floor, drop.position, drop.impact);
    }
    void operator()(const CreatorDrop::Bundle& drop) const
    {
        finishBundle(board, {drop.questions, drop.position, board.now()});
    }
    void operator()(const CreatorDrop::Place& drop) const
    {
        placeFloor(board, drop.impact.floorID, drop.position, drop.impact);
    }
    void operator()(const CreatorDrop::Cancel&) const {}
    void operator()(const CreatorDrop::Blocked&) const
    {
        board.say(QStringLiteral("Platz belegt. Fragen bleiben an ihren ursprünglichen Positionen."));
    }
};

} // namespace

void dragFloor(Board& board, qint64 floor, QPointF start, QPointF pointer)
{
    BoardState& state = board.state;
    // True only for the call that begins the drag. canTake is asked just then, while atRest is
    // asked at each movement.
    const bool taken = !state.drag.preview();
    if (!board.atRest() || (taken && !canTake(board)))
        return;
    const CreatorLayout layout = board.layout();
    state.drag.update(floor, start, pointer, motion(board, layout));
    if (taken) {
        state.journey.reset(); // the board would slide away under the hand
        if (state.landing && (state.landing->surfaces || state.landing->floorID == floor))
            state.landing.reset();
        if (state.previousContact && state.previousContact->floorID == floor)
            state.previousContact.reset();
    }
    followDwell(board);
}

void dropFloor(Board& board, QPointF pointer)
{
    BoardState& state = board.state;
    if (!state.drag.preview())
        return;
    // What was collected, the insertion and the release are taken first, because cancelDrag clears
    // the state they come from. The decision then runs with the drag already ended.
    const QList<qint64> collected = state.collectedQuestions();
    const auto ready = state.insertion;
    const auto release = state.drag.release(state.drag.preview()->floorID);
    cancelDrag(board);
    const CreatorLayout layout = board.layout();
    std::visit(Drop{board}, release->decision(pointer, ready, collected, motion(board, layout)));
}

void cancelDrag(Board& board)
{
    board.state.drag.cancel();
    board.state.dragCollection.reset();
    board.state.dwelling.reset();
    board.state.insertion.reset();
    board.state.insertionTurned.reset();
}

void followDwell(Board& board)
{
    BoardState& state = board.state;
    const auto now = dwell(board);
    // The same target keeps its start time. Without this, each small movement of the hand would
    // begin the wait again.
    if (now && state.dwelling && state.dwelling->over == *now)
        return;
    announceInsertion(board, {});
    state.dwelling = now ? std::optional(BoardState::Dwelling{*now, board.now()}) : std::nullopt;
}

std::optional<double> dwellEnd(const BoardState& state)
{
    const auto& dwelling = state.dwelling;
    // An insertion that is already marked leads nowhere further, so finishDwell does not tap and
    // speak again for it. Otherwise a dwell since 10.0 ends at 10.55.
    const bool leadsOn = dwelling && !dwelling->over.full && state.insertion != dwelling->over;
    return leadsOn ? std::optional(dwelling->since + dwellDuration) : std::nullopt;
}

void finishDwell(Board& board)
{
    followDwell(board);
    const auto end = dwellEnd(board.state);
    if (!end || board.now() < *end)
        return;
    // A copy, because the followDwell after collect may replace the dwelling. dwellEnd gave a
    // time, so there is a dwelling here.
    const CreatorQuestionDwell held = board.state.dwelling->over;
    board.surroundings.tap();
    if (held.inserts) {
        announceInsertion(board, held);
        return board.say(QStringLiteral("Zum Einfügen loslassen."));
    }
    collect(board, held);
    // The collection has grown, so what the floor is held over is determined again.
    followDwell(board);
}
