#pragma once

#include <QString>

#include <chrono>
#include <functional>
#include <optional>

/// A moment by a clock that nobody can set and that goes on while the computer sleeps.
using NearbyInstant = std::chrono::nanoseconds;
using NearbyClock = std::function<NearbyInstant()>;
NearbyInstant nearbyNow();

/// A name that means nothing to others, by which two people find each other in one room. It is announced for a minute
/// and never again.
struct NearbyHint {
    static constexpr std::chrono::seconds lifetime{60};

    QString label; ///< "kv1-0a1b…"
    NearbyInstant expires{};

    static NearbyHint fresh(NearbyInstant now);
    /// The hint of somebody whose label has come by a way that can be trusted. Nothing for any other text.
    static std::optional<NearbyHint> trusted(const QString& label, std::chrono::nanoseconds remaining,
                                             NearbyInstant now);

    friend bool operator==(const NearbyHint&, const NearbyHint&) = default;
};
