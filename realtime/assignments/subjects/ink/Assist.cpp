/*
 * Decides from one whole gesture whether its stroke becomes a straight line. The samples are
 * checked first, whatever the action; undoing, rejecting and cancelling are then answered at once.
 * Otherwise the point where the pen came to rest is found, the part up to it has to be a line, and
 * the rest has to last long enough. Nothing is remembered between calls, so an accept passes the
 * same tests as a preview.
 */
#include "realtime/assignments/subjects/ink/Assist.h"

#include "realtime/assignments/subjects/ink/Lines.h"

#include <algorithm>

namespace assignments::subjects::ink {

namespace {

/// The stroke, if the samples are on the grid and in the order of their times.
std::optional<Stroke> stroke_of(const Gesture& gesture)
{
    if (gesture.samples.empty() || gesture.samples.size() > 1024)
        return std::nullopt;
    Stroke stroke;
    std::uint32_t last_ms = 0;
    for (const auto& [x, y, ms] : gesture.samples) {
        // Tested before the narrowing to 16 bits, so a value that is too large is refused and not
        // wrapped. Equal times are allowed.
        if (std::max(x, y) > grid_end || ms < last_ms)
            return std::nullopt;
        stroke.push_back({std::uint16_t(x), std::uint16_t(y)});
        last_ms = ms;
    }
    // This also keeps the subtraction of times in assist() from wrapping below zero.
    return gesture.now_ms >= last_ms ? std::optional(std::move(stroke)) : std::nullopt;
}

/// Where the pen came to rest: since then it has hardly moved.
std::size_t rest(const Stroke& stroke)
{
    // The anchor moves on whenever a point lies more than 12 from it. For x values 0, 10, 20, 25,
    // 28 it moves to 20 and stays, so the result is index 2.
    std::size_t rest = 0;
    for (std::size_t i = 0; i < stroke.size(); ++i)
        if (way(stroke[rest], stroke[i]).length() > 12)
            rest = i;
    return rest;
}

bool is_line(std::span<const Point> points)
{
    const double tolerance = std::clamp(0.035 * way(points.front(), points.back()).length(), 12., 60.);
    return straight(points, points.back(), tolerance) && !has_loop(points, tolerance);
}

} // namespace

std::optional<Assisted> assist(const InkAssist& wanted, const Gesture& gesture)
{
    const std::uint32_t hold_ms = wanted.hold_ms.value_or(500);
    const auto stroke = stroke_of(gesture);
    if (hold_ms < 150 || hold_ms > 2000 || !stroke)
        return std::nullopt;

    switch (gesture.action) {
    case Action::undo:
    case Action::reject: return Assisted{{}, "raw", *stroke, {}, "Der ursprüngliche Strich bleibt erhalten."};
    case Action::cancel: return Assisted{{}, "cancelled", {}, {}, "Der aktuelle Strich wurde verworfen."};
    case Action::preview:
    case Action::accept: break;
    }
    const std::size_t end = rest(*stroke);
    if (!is_line(std::span(*stroke).first(end + 1)))
        return Assisted{{}, "raw", *stroke, {}, "Die Freihandform bleibt erhalten."};
    // Samples and stroke share their indices. With a rest that began at 1200 and a hold of 500,
    // the answer is "waiting" at 1650 and a line from 1700 on.
    if (gesture.now_ms - gesture.samples[end][2] < hold_ms)
        return Assisted{{}, "waiting", *stroke, {}, "Am Ende kurz ruhig halten, um die Linie zu begradigen."};

    // The line ends at the anchor, so the trembling after it is dropped; undo keeps the whole
    // stroke.
    const Stroke line{stroke->front(), stroke->at(end)};
    if (gesture.action == Action::accept)
        return Assisted{{}, "accepted", line, stroke, "Die Linie wurde begradigt."};
    return Assisted{{}, "preview", line, stroke, "Gerade übernehmen oder den ursprünglichen Strich behalten."};
}

const records::Description<InkAssist>& InkAssist::description()
{
    static const records::Closed<InkAssist> fields{records::field<&InkAssist::hold_ms>("hold_ms")};
    return fields;
}

const records::Description<Gesture>& Gesture::description()
{
    static const auto fields = records::Description<Gesture>{records::field<&Gesture::input>("input"),
                                                             records::field<&Gesture::samples>("samples"),
                                                             records::field<&Gesture::now_ms>("now_ms"),
                                                             records::field<&Gesture::action>("action")}
                                   .closed()
                                   .alsoListed();
    return fields;
}

const records::Description<Assisted>& Assisted::description()
{
    static const records::Description<Assisted> fields{
        records::nullable<&Assisted::correct>("correct"), records::field<&Assisted::state>("state"),
        records::field<&Assisted::points>("points"),      records::field<&Assisted::undo>("undo"),
        records::field<&Assisted::feedback>("feedback"),
    };
    return fields;
}

} // namespace assignments::subjects::ink
