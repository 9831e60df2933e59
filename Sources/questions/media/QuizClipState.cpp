/*
 * Holds the rules for the effects and beats of a clip and moves its played part into and out of
 * packages. prepareExcerpt renders the range, gives the bytes to the source for the package and
 * then makes the range count from the start of the excerpt.
 */
#include "questions/media/QuizClipState.h"

#include "platform/ClosedRange.h"
#include "questions/classic/QuizEstimate.h"
#include "questions/media/QuizExcerpt.h"

const records::Description<QuizClipState>& QuizClipState::description()
{
    using State = QuizClipState;
    static const records::Description<State> fields{
        records::field<&State::source>("source"),         records::field<&State::libraryClip>("libraryClip"),
        records::field<&State::range>("range"),           records::field<&State::tempo>("tempo"),
        records::field<&State::videoTempo>("videoTempo"), records::field<&State::pitch>("pitch"),
        records::field<&State::reversed>("reversed"),     records::field<&State::beats>("beats"),
        records::field<&State::tolerance>("tolerance"),
    };
    return fields;
}

bool QuizClipState::validAudioEffects() const
{
    return ClosedRange<double>{50, 200}.contains(tempo) && ClosedRange<double>{-12, 12}.contains(pitch);
}

bool QuizClipState::validBeats() const
{
    return ClosedRange<qint64>{1, 100'000}.contains(beats) && ClosedRange<qint64>{0, beats}.contains(tolerance);
}

bool QuizClipState::acceptsBeats(const QString& count) const
{
    const auto number = QuizEstimate::number(count);
    // With 4 beats and a tolerance of 1, the counts 3, 4 and 5 are right; 4.5 is near enough but
    // not whole, so it is refused.
    return validBeats() && number && *number >= 0 && *number == std::floor(*number)
           && std::abs(*number - double(beats)) <= double(tolerance);
}

ProjectClip::PackageResult QuizClipState::prepareExcerpt(bool video, QuizTransferAssets& package,
                                                         const std::stop_token& stopped)
{
    using Problem = ProjectClip::PackageProblem;
    if (!source.media())
        return tl::unexpected<Problem>(MediaProblem(QuizMediaFailure::clip));
    const auto bytes = renderExcerpt(*source.media(), range, video, stopped);
    if (!bytes)
        return tl::unexpected<Problem>(bytes.error());
    if (const auto prepared = source.prepare(*bytes, video, package); !prepared)
        return prepared;
    // From here on nothing can fail. The returns above leave libraryClip and range as they were.
    libraryClip.reset();
    // Bare samples tell their own length. It can be a little less than range.length, as the
    // excerpt holds only whole frames inside the range; a video keeps the length that was asked
    // for.
    const double samples = double(bytes->size() / QuizMediaSource::frameBytes) / QuizMediaSource::sampleRate;
    range = {0, video ? range.length : samples};
    return {};
}

ProjectClip::PackageResult QuizClipState::receiveExcerpt(QuizTransferAssets& package, std::optional<bool> video)
{
    return source.receive(package, video, range);
}
