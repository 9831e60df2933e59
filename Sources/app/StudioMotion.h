#pragma once

#include "entry/FirstVisitTransition.h"
#include "SceneCore/smoothstep.h"
#include "VelariUI/Motion/Durations.h"

#include <QObject>

/// The pace that the studio's entry and all arrivals share. They are drawn by the clock: times are seconds.
class StudioMotion : public QObject
{
    Q_OBJECT
    Q_PROPERTY(double glassEmergence MEMBER glassEmergence CONSTANT)
    Q_PROPERTY(double emergenceDuration MEMBER emergenceDuration CONSTANT)
    Q_PROPERTY(double arrivalDuration MEMBER arrivalDuration CONSTANT)
    Q_PROPERTY(double cueSize MEMBER cueSize CONSTANT)

public:
    static constexpr double glassEmergence = VelariDuration::entryGlass;
    static constexpr double emergenceDuration = VelariDuration::entryRise;
    /// Of the change of scene from the entry panel to the first screen.
    static constexpr double arrivalDuration = FirstVisitTransition::duration;
    static constexpr double cueSize = 82; ///< side of the mark that greets in a wide window, in pixels

    /// How far something has come, from 0 to 1 and eased in and out. What has no start yet hasn't begun.
    Q_INVOKABLE static double progress(double now, double start, double duration)
    {
        const double way = (now - start) / duration;
        return way >= 0 ? smoothstep(way) : 0;
    }
};
