#pragma once

#include "VelariUI/Motion/Durations.h"

#include <QList>
#include <QPointF>

/// Single questions that gather in one place to become a stage.
struct CreatorBundle {
    static constexpr double duration = VelariDuration::landing;

    QList<qint64> members; ///< in the order in which they will lie in the stage
    QPointF position;
    double startedAt = 0; ///< in seconds of Surroundings::uptime
};
