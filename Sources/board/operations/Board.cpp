/*
 * Derives from the board's state, the clock and the reduced motion setting what the operations and
 * the drawing ask for, and changes the focus and landing kept in that state.
 */
#include "board/operations/Board.h"

#include "board/cards/CreatorFeedbackFrames.h"

const CreatorPlacement& Board::placement()
{
    // Built again only when floors or expansion differ. The reference points to the member, so a
    // later call may change what it shows.
    if (!m_placement.isFor(project().floors, state.expansion))
        m_placement = {project().floors, state.expansion};
    return m_placement;
}

CreatorLayout Board::layout() const
{
    return {state.viewport, state.camera.pixelAligned(pixelsPerPoint, state.viewport)};
}

QString Board::stageName() const { return isWorld() ? QStringLiteral("Checkpoint") : QStringLiteral("Etage"); }

std::optional<double> Board::motionStart() const
{
    return surroundings.reducedMotion() ? std::nullopt : std::optional(now());
}

double Board::expansionProgress() const
{
    return CreatorFeedbackFrames{state.expansion.startedAt(), CreatorFloorExpansion::duration}.progress(now());
}

double Board::connectionProgress() const
{
    const auto& pulse = state.connectionPulse;
    return CreatorFeedbackFrames{pulse ? std::optional(pulse->time) : std::nullopt, CreatorConnectionPulse::duration}
        .progress(now());
}

void Board::unfocus(qint64 floor)
{
    // A focus that has already moved to another floor stays.
    if (state.focus && state.focus->floorID == floor)
        state.focus.reset();
}

void Board::land(const CreatorImpact& impact)
{
    // With reduced motion this also clears an earlier landing.
    state.landing = surroundings.reducedMotion() ? std::nullopt : std::optional(impact);
}

void Board::forgetLandings()
{
    state.landing.reset();
    state.previousContact.reset();
}
