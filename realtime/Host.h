#pragma once

#include "realtime/catalog/JourneyStore.h"
#include "realtime/Uuid.h"

#include <cstdint>

/// What all connections of the service share.
struct Host {
    /// Who can show it may connect, as often as they like.
    const Uuid ticket = Uuid::random();
    /// The learner whose journeys this ticket opens.
    const std::uint8_t slot = 1;
    catalog::journey::Store store;
};
