#pragma once

#include <algorithm>
#include <optional>

/// A motion that runs by the clock for a while and then rests at its end. Only while it runs need the board be drawn
/// anew. Times are seconds of Surroundings::uptime.
struct CreatorFeedbackFrames {
    std::optional<double> start; ///< none when there is nothing to play
    double duration = 0;

    bool running(double now) const { return start && now < *start + duration; }
    double progress(double now) const { return running(now) ? std::max((now - *start) / duration, 0.0) : 1; }
};
