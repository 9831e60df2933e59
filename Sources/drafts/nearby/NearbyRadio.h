#pragma once

#include "drafts/nearby/NearbyHint.h"

#include <QSet>

/// Announces labels to those nearby, or looks for theirs: one or the other at a time.
class NearbyRadio
{
public:
    /// Gets all wanted labels that are seen now, whenever that changes; nothing when the radio has stopped working.
    using Receive = std::function<void(const std::optional<QSet<QString>>& seen)>;

    virtual ~NearbyRadio() = default;
    virtual void advertise(const QString& label, Receive receive) = 0;
    virtual void browse(const QSet<QString>& wanted, Receive receive) = 0;
    /// Nobody hears of it any more.
    virtual void stop() = 0;
};
