#pragma once

/// The durations, in seconds, of motions that rules outside the views reckon with. VelariMotion says how they run.
struct VelariDuration {
    static constexpr double connection = 0.3;
    static constexpr double contentChange = 0.2;
    static constexpr double depart = 0.09;
    static constexpr double dragOnset = 0.23;
    static constexpr double entryGlass = 0.12;
    static constexpr double entryRise = 0.18;
    static constexpr double expansion = 0.3;
    static constexpr double grip = 0.92;
    static constexpr double gripHold = 0.34;
    static constexpr double insertion = 0.24;
    static constexpr double landing = 0.3;
    static constexpr double lightTail = 0.22;
    static constexpr double navigate = 0.12;
    static constexpr double pickup = 0.16;
    static constexpr double surface = 0.3;
};

/// From and to how many seconds the lights in the background take.
struct VelariAmbient {
    struct Seconds {
        double from, to;
    };
    static constexpr Seconds firstPause{4.5, 7};
    static constexpr Seconds repeatPause{8.5, 13};
    static constexpr Seconds branchStagger{0.18, 0.45};
    static constexpr Seconds threadTravel{0.4, 1.45};
    static constexpr Seconds rimTravel{0.48, 1.4};
};
