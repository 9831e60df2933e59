#pragma once

#include "platform/realtime/RealtimeLink.h"

#include <variant>

/// Asks a friend into a room.
struct NearbyInvite {
    QUuid room;
    std::uint8_t guest = 0; ///< the number under which the directory lists the friend
    friend bool operator==(const NearbyInvite&, const NearbyInvite&) = default;
};

/// Follows an invitation into a room.
struct NearbyAccept {
    QUuid room;
    std::uint8_t inviter = 0;
    friend bool operator==(const NearbyAccept&, const NearbyAccept&) = default;
};

/// What two people who have found each other nearby can do.
using NearbyAction = std::variant<NearbyInvite, NearbyAccept>;

/// Whether the rooms and the users that the link knows of let this happen now.
bool allows(const RealtimeLink& link, const NearbyAction& action);

/// Does it, or is `rejected` where it isn't allowed.
QFuture<RealtimeLink::Reply> submit(RealtimeLink& link, const NearbyAction& action);
