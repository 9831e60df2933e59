/*
 * Decides when motion on the board ends and whether another frame is needed. Each timed state
 * gives its end as start plus duration, or nothing when it is idle. settle clears what is over,
 * isMoving tells whether to keep drawing, and nextEnd gives the earliest moment at which settle
 * has work.
 */
#include "board/operations/Timetable.h"

#include "board/cards/CreatorFeedbackFrames.h"
#include "board/cards/CreatorMotion.h"
#include "board/operations/Carrying.h"
#include "board/operations/Stacking.h"
#include "board/operations/Viewing.h"

namespace {

std::optional<double> endOf(const std::optional<CreatorImpact>& impact)
{
    return impact ? std::optional(impact->time + impact->duration()) : std::nullopt;
}

std::optional<double> endOf(const std::optional<CreatorBundle>& bundle)
{
    return bundle ? std::optional(bundle->startedAt + CreatorBundle::duration) : std::nullopt;
}

std::optional<double> endOf(const CreatorFloorExpansion& expansion)
{
    return expansion.startedAt() ? std::optional(*expansion.startedAt() + CreatorFloorExpansion::duration)
                                 : std::nullopt;
}

} // namespace

void settle(Board& board)
{
    BoardState& state = board.state;
    const bool still = board.surroundings.reducedMotion();
    // The end itself counts as over: a start at 10 with a duration of 0.5 is over at 10.5.
    const auto over = [now = board.now()](const std::optional<double>& end) { return end && now >= *end; };
    if (still || !board.surroundings.windowActive() || over(endOf(state.expansion)))
        state.expansion.finish();
    // Done before the landings are looked at, since finishBundle lands the new stage with the
    // present time.
    if (state.bundle && (still || over(endOf(state.bundle))))
        finishBundle(board, *state.bundle);
    if (over(endOf(state.landing)))
        state.landing.reset();
    if (over(endOf(state.previousContact)))
        state.previousContact.reset();
    // The camera follows its journey here, and the journey is dropped once it arrives.
    followJourney(board);
    finishDwell(board);
}

bool isMoving(const Board& board)
{
    const BoardState& state = board.state;
    if (board.surroundings.reducedMotion())
        return false;
    const auto& drag = state.drag.preview();
    const auto lately = [now = board.now()](double time, double duration) { return now < time + duration; };
    // A card held still needs new frames only just after it was gripped or its insertion turned,
    // not for the whole drag.
    const bool heldBriefly =
        drag
        && (lately(drag->beganAt, CreatorMotion::gripDuration)
            || (state.insertionTurned && lately(*state.insertionTurned, CreatorMotion::insertionDuration)));
    // A landing counts until settle clears it, even if its time is over, so settle has to run for
    // this to become false.
    return board.emergence || !board.atRest() || state.bundle || state.landing || state.previousContact || state.journey
           || board.connectionProgress() < 1 || heldBriefly;
}

std::optional<double> nextEnd(const Board& board)
{
    const BoardState& state = board.state;
    std::optional<double> next;
    // The journey is not among these ends; isMoving reports it instead. Of 12.4, nothing and 12.1,
    // the result is 12.1, and it is empty if none is set.
    for (const auto& end : {endOf(state.expansion), endOf(state.bundle), endOf(state.landing),
                            endOf(state.previousContact), dwellEnd(state)})
        if (end && (!next || *end < *next))
            next = end;
    return next;
}
