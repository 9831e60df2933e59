/*
 * Works out when light is on which thread or card rim. Run plans one pass: it takes departures
 * from a growing list and gives each followed thread a leg, and once the last awaited thread has
 * reached a card, the rim lights up and the threads leaving it are queued. Where there are many
 * threads, burst() lets Chains pick short paths, gives each its own Run and shifts the results in
 * time. The legs hold copies of the threads, so a travel can outlive the list it was made from;
 * visibleWindows() turns them into spans for one area.
 */
#include "board/routes/CreatorConnectionTravel.h"

#include "board/cards/CreatorMotion.h"
#include "board/layout/Rectangles.h"
#include "platform/Draw.h"

#include <set>

using Travel = CreatorConnectionTravel;

namespace {

using Threads = std::vector<const CreatorFloorThread*>;

std::map<qint64, Threads> bySource(const std::vector<CreatorFloorThread>& threads)
{
    std::map<qint64, Threads> outgoing;
    for (const CreatorFloorThread& thread : threads)
        outgoing[thread.source].push_back(&thread);
    return outgoing;
}

double within(VelariAmbient::Seconds range, double seconds) { return std::clamp(seconds, range.from, range.to); }

/// Sends the light through all threads that can be reached, each once.
class Run
{
public:
    Run(const std::vector<CreatorFloorThread>& threads, const Travel::Random& random)
        : m_outgoing(bySource(threads)), m_random(random)
    {
        // A card's count reaches zero at most once, so its outgoing threads are queued at most
        // once and the loop below ends even when threads form a ring.
        for (const CreatorFloorThread& thread : threads)
            if (thread.target)
                ++m_awaited[*thread.target];
        for (const CreatorFloorThread& thread : threads)
            if (!m_awaited.contains(thread.source))
                m_departures.push_back({&thread, 0});
        for (std::size_t i = 0; i < m_departures.size(); ++i) // it grows meanwhile
            follow(m_departures[i]);
    }

    std::vector<Travel::Leg> legs;

private:
    struct Departure {
        const CreatorFloorThread* thread;
        double time;
    };
    struct Arrival {
        double time = 0;
        QPointF point;
    };

    // Takes a copy, because circle() appends to the list this departure comes from and may move
    // its elements.
    void follow(Departure departure)
    {
        const CreatorFloorThread& thread = *departure.thread;
        if (!thread.target || !thread.targetFrame)
            return;
        // At 330 board units a second a thread of 495 takes 1.5 seconds, unless the range for
        // thread travel cuts that off.
        const double end = departure.time + within(CreatorMotion::threadTravel, thread.curve->length() / 330);
        legs.push_back({thread, departure.time, end});
        // Keeps the latest arrival by time, which need not be the one handled last; the rim starts
        // from its place and time.
        Arrival& latest = m_arrivals[*thread.target];
        if (latest.time < end)
            latest = {end, thread.point(1)};
        if (--m_awaited[*thread.target] == 0)
            circle(*thread.target, *thread.targetFrame, latest);
    }

    /// Two lights run around the card from where the last one arrived until they meet.
    void circle(qint64 floor, const QRectF& card, Arrival arrival)
    {
        const auto rim = std::make_shared<const CreatorCardRim>(card, arrival.point);
        const double meeting = drawBetween(0.31, 0.69, m_random), speed = drawBetween(880, 1080, m_random);
        const double duration = within(CreatorMotion::rimTravel, rim->length() / speed);
        // Both lights take the same time, so the one with the longer way runs faster.
        for (const double from : {0.0, 1.0})
            legs.push_back({Travel::Arc{rim, from, meeting}, arrival.time, arrival.time + duration});
        for (const CreatorFloorThread* next : m_outgoing[floor]) {
            const double share = rim->share(next->point(0));
            // With the meeting at 0.4, a thread leaving at 0.2 is reached by the first light after
            // 0.2 / 0.4, half the duration, and one at 0.7 by the second after 0.3 / 0.6, also
            // half.
            const double reached = share <= meeting ? share / meeting : (1 - share) / (1 - meeting);
            m_departures.push_back({next, arrival.time + duration * reached});
        }
    }

    std::map<qint64, Threads> m_outgoing;
    const Travel::Random& m_random;
    std::map<qint64, int> m_awaited; ///< lights that a card still waits for before its rim lights up
    std::map<qint64, Arrival> m_arrivals;
    std::vector<Departure> m_departures;
};

/// Picks short chains of threads far from one another.
class Chains
{
public:
    Chains(const std::vector<CreatorFloorThread>& threads, const Travel::Random& random)
        : m_threads(threads), m_outgoing(bySource(threads)), m_random(random)
    {
    }

    /// Empty when the light has been everywhere.
    std::vector<CreatorFloorThread> next()
    {
        Threads candidates;
        for (const CreatorFloorThread& thread : m_threads)
            if (isFresh(thread) && !m_visited.contains(thread.source))
                candidates.push_back(&thread);
        if (candidates.empty())
            return {};

        const CreatorFloorThread* current = lonely(candidates);
        // A chain gets two or three threads, fewer where no onward thread leads to an unvisited
        // card.
        const std::size_t hops = drawBelow(2, m_random) + 2;
        std::vector<CreatorFloorThread> chain;
        while (current && chain.size() < hops) {
            // Both ends count as visited, so a chain can't come back to one of its cards, and no
            // two chains share a card. The target is there because isFresh() has asked for it.
            m_visited.insert({current->source, *current->target});
            chain.push_back(*current);
            Threads onwards = m_outgoing[*current->target];
            std::erase_if(onwards, [this](const CreatorFloorThread* thread) { return !isFresh(*thread); });
            current = onwards.empty() ? nullptr : onwards[drawBelow(onwards.size(), m_random)];
        }
        return chain;
    }

private:
    bool isFresh(const CreatorFloorThread& thread) const
    {
        return thread.target && !m_visited.contains(*thread.target);
    }

    /// Of a few threads the one that begins furthest from where light began before.
    const CreatorFloorThread* lonely(const Threads& candidates)
    {
        const CreatorFloorThread* chosen = nullptr;
        // The first draw beats -1 even when there is no earlier start and the distance counts as
        // 0, so a thread is chosen as long as there are candidates.
        double furthest = -1;
        for (int i = 0; i < 5; ++i) {
            const CreatorFloorThread* drawn = candidates[drawBelow(candidates.size(), m_random)];
            double nearest = m_starts.empty() ? 0 : std::numeric_limits<double>::infinity();
            for (const QPointF start : m_starts)
                nearest = std::min(nearest, distance(start, drawn->point(0)));
            if (nearest > furthest) {
                furthest = nearest;
                chosen = drawn;
            }
        }
        m_starts.push_back(chosen->point(0));
        return chosen;
    }

    const std::vector<CreatorFloorThread>& m_threads;
    std::map<qint64, Threads> m_outgoing;
    const Travel::Random& m_random;
    std::set<qint64> m_visited;
    std::vector<QPointF> m_starts;
};

} // namespace

QRectF Travel::Leg::bounds() const
{
    const Arc* arc = std::get_if<Arc>(&track);
    return arc ? arc->rim->card() : std::get<CreatorFloorThread>(track).bounds;
}

QPointF Travel::Leg::point(double time, double zoom) const
{
    // Needs an end after the start. A light on an arc from 1 to 0.4 is at 0.7 halfway through.
    const double share = (time - start) / (end - start);
    const Arc* arc = std::get_if<Arc>(&track);
    return arc ? arc->rim->point(arc->from + share * (arc->to - arc->from), zoom)
               : std::get<CreatorFloorThread>(track).point(share);
}

Travel Travel::route(const std::vector<CreatorFloorThread>& threads, const Random& random)
{
    Travel travel;
    travel.m_legs = std::move(Run(threads, random).legs);
    return travel;
}

Travel Travel::burst(const std::vector<CreatorFloorThread>& threads, const Random& random)
{
    const std::size_t many = 7;
    if (threads.size() < many)
        return route(threads, random);

    Travel travel;
    Chains chains(threads, random);
    double offset = 0;
    // From 7 to 13 threads there are up to three chains, from 14 on up to four.
    for (std::size_t left = std::min(threads.size() / many, std::size_t(2)) + 2; left > 0; --left) {
        const std::vector<CreatorFloorThread> chain = chains.next();
        if (chain.empty())
            break;
        for (Leg leg : route(chain, random).m_legs) {
            leg.start += offset;
            leg.end += offset;
            travel.m_legs.push_back(std::move(leg));
        }
        // The next chain starts this long after the start of the one before, not after its end, so
        // runs may overlap.
        if (left > 1)
            offset += drawBetween(CreatorMotion::lightStagger.from, CreatorMotion::lightStagger.to, random);
    }
    return travel;
}

double Travel::duration() const
{
    double end = 0;
    for (const Leg& leg : m_legs)
        end = std::max(end, leg.end);
    return end + tail;
}

std::vector<Travel::Window> Travel::visibleWindows(const QRectF& area) const
{
    std::vector<Window> windows;
    // The whole bounds of a leg count, so a window may include moments when the light itself is
    // outside the area.
    for (const Leg& leg : m_legs)
        if (touches(leg.bounds(), area))
            windows.push_back({leg.start, leg.end + tail});
    std::stable_sort(windows.begin(), windows.end(), [](Window a, Window b) { return a.from < b.from; });

    // Merging relies on the order by start: 0 to 2, 1 to 3 and 5 to 6 become 0 to 3 and 5 to 6.
    std::vector<Window> merged;
    for (const Window window : windows)
        if (!merged.empty() && window.from <= merged.back().to)
            merged.back().to = std::max(merged.back().to, window.to);
        else
            merged.push_back(window);
    return merged;
}
