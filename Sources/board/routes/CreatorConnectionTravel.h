#pragma once

#include "board/routes/CreatorCardRim.h"
#include "board/routes/CreatorFloorThread.h"
#include "VelariUI/Motion/Durations.h"

#include <functional>

/// The timetable of a light that runs through the routes: along a thread to a card, both ways around the card's rim,
/// and on along each thread that leaves it. Times are seconds from its start.
class CreatorConnectionTravel
{
public:
    using Random = std::function<quint64()>;                  ///< gives 64 random bits
    static constexpr double tail = VelariDuration::lightTail; ///< how long the glow trails behind the light

    /// A part of a card's rim; the light runs backwards where `to` is less than `from`.
    struct Arc {
        std::shared_ptr<const CreatorCardRim> rim;
        double from, to;
    };
    struct Leg {
        std::variant<CreatorFloorThread, Arc> track;
        double start, end; ///< when the light enters and leaves the track

        bool onRim() const { return std::holds_alternative<Arc>(track); }
        QRectF bounds() const;
        /// Where the light is at a time between start and end.
        QPointF point(double time, double zoom) const;
    };

    /// Runs through the threads from every card that none of them enters.
    static CreatorConnectionTravel route(const std::vector<CreatorFloorThread>& threads, const Random& random);
    /// Flashes up here and there where there are many threads, one short run after another.
    static CreatorConnectionTravel burst(const std::vector<CreatorFloorThread>& threads, const Random& random);

    const std::vector<Leg>& legs() const { return m_legs; }
    double duration() const;

    struct Window {
        double from, to;
        bool operator==(const Window&) const = default;
    };
    /// When some light or its glow is in an area, in order.
    std::vector<Window> visibleWindows(const QRectF& area) const;

private:
    std::vector<Leg> m_legs;
};
