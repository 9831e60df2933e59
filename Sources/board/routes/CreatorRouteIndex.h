#pragma once

#include "model/CreatorFloorSequence.h"
#include "platform/ValueAt.h"

#include <limits>
#include <ranges>

/// What the board asks about the routes in every frame, worked out once for as long as they stay the same.
class CreatorRouteIndex
{
public:
    struct Snapshot {
        std::map<qint64, int> numbers; ///< of the floors that play reaches, from 1 in the order of play
        CreatorFloorSequence::Routes routes;
        std::set<CreatorFloorPort> ports; ///< those in use

        /// The routes that leave a floor with their links, by target.
        auto exits(qint64 floor) const
        {
            using Limits = std::numeric_limits<qint64>;
            return std::ranges::subrange(routes.lower_bound({floor, Limits::min()}),
                                         routes.upper_bound({floor, Limits::max()}));
        }
        std::optional<int> number(qint64 floor) const { return valueAt(numbers, floor); }
    };

    /// Holds until the next call. Shops don't matter to it.
    const Snapshot& snapshot(const CreatorFloorSequence& sequence);

private:
    std::optional<CreatorFloorSequence> m_sequence;
    Snapshot m_snapshot;
};
