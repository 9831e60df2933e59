#pragma once

#include "board/routes/CreatorConnectionTravel.h"
#include "board/surface/CreatorBoardPicture.h"

/// Decides when light runs through the routes: now and then, while the board is at rest.
class CreatorReflections
{
public:
    explicit CreatorReflections(CreatorConnectionTravel::Random random) : m_random(std::move(random)) {}

    /// Light runs along what this picture shows. Whenever that changes, a new wait begins.
    void follow(const CreatorBoardPicture& picture, double now);
    /// No light runs until the next picture.
    void stop() { m_stage = {}; }

    struct Moment {
        const CreatorConnectionTravel* travel = nullptr; ///< none while it is dark
        double time = 0;                                 ///< of the travel
        std::optional<double> dark = {};                 ///< for how long, if light will come at all
    };
    Moment at(double now);

private:
    /// What light may run along.
    struct Stage {
        std::vector<CreatorFloorThread> threads;
        std::optional<double> lastConnection;
        QRectF visible;
        bool operator==(const Stage&) const = default;
    };
    double pause(VelariAmbient::Seconds range) const;

    CreatorConnectionTravel::Random m_random;
    Stage m_stage;
    double m_begin = 0; ///< of the travel
    std::optional<CreatorConnectionTravel> m_travel;
};
