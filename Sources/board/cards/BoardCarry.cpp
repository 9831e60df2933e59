/*
 * Turns the state of a carry into at most one hint, where the first matching case wins and a
 * shaken stage outranks the rest.
 */
#include "board/cards/BoardCarry.h"

std::optional<BoardCarry::Hint> BoardCarry::hint() const
{
    if (shaken)
        return Hint{QStringLiteral("Loslassen zum Aufteilen"), QStringLiteral("rectangle.split.2x1")};
    // Even a free place doesn't count as landing while the dwell would insert the card.
    const bool lands = placementValid && !(dwell && dwell->inserts);
    if (!overBoard || lands)
        return std::nullopt;

    // Without a dwell there is nothing to wait for, so a blocked place refuses at once.
    const bool refuses = !dwell || dwell->full;
    if (inserting)
        return Hint{QStringLiteral("Loslassen zum Einfügen"), QStringLiteral("checkmark"), refuses};
    return Hint{dwell ? dwell->hint() : QStringLiteral("Belegt"),
                refuses ? QStringLiteral("lock") : QStringLiteral("hourglass"), refuses};
}
