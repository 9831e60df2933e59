/*
 * Checks and adjusts ranges of media, suggests their beats and turns seconds into whole ticks.
 * ticks is shared by everything that cuts by samples, levels or pictures.
 */
#include "questions/media/QuizClipRange.h"

#include "questions/media/QuizMediaSource.h"
#include "SceneCore/brindor_scene.h"

const records::Description<QuizClipRange>& QuizClipRange::description()
{
    static const records::Description<QuizClipRange> fields{
        records::field<&QuizClipRange::start>("start"),
        records::field<&QuizClipRange::length>("length"),
    };
    return fields;
}

bool QuizClipRange::validFor(double duration) const
{
    // Start plus length may round to just above the duration, so the end may lie one double beyond
    // it. The range must also last at least one sample.
    return duration > 0 && duration <= QuizMediaSource::longest && start >= 0 && length > 0 && start < end()
           && end() <= std::nextafter(duration, HUGE_VAL) && end() - start >= 1.0 / QuizMediaSource::sampleRate;
}

QuizClipRange QuizClipRange::adjusted(double start, double length, double duration)
{
    const BREClip clip = bre_clip(duration, start, length);
    return {clip.start, clip.length};
}

qint64 QuizClipRange::suggestedBeats(std::span<const float> levels, double duration) const
{
    if (!validFor(duration))
        return 0;
    const auto level = [&](double seconds) {
        // Both ends round up and stop at the last level, so the part between them stays within
        // levels and can be empty, but not negative.
        return std::min<qint64>(ticks(seconds, QuizMediaSource::levelRate, Rounding::up), qint64(levels.size()));
    };
    const auto heard = levels.subspan(std::size_t(level(start)), std::size_t(level(end()) - level(start)));
    return bre_beats(heard.data(), heard.size());
}

qint64 ticks(double seconds, int perSecond, Rounding rounding)
{
    const double exact = seconds * perSecond;
    const double whole = std::round(exact);
    // The distance to the next double. Near 3360 it is about 4.5e-13, so a miss of up to twice
    // that counts as whole, while 3360.5 becomes 3360 or 3361 by the rounding.
    const double lastPlace = std::nextafter(std::abs(exact), HUGE_VAL) - std::abs(exact);
    if (std::abs(exact - whole) <= 2 * lastPlace)
        return qint64(whole);
    return qint64(rounding == Rounding::up ? std::ceil(exact) : std::floor(exact));
}
