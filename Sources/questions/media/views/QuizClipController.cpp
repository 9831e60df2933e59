/*
 * Shows the settings of a question's clip as text and changes them through edits of the question.
 * Typed and dragged values take the same way into the range, and settings out of bounds are found,
 * named and repaired one group at a time.
 */
#include "questions/media/views/QuizClipController.h"

#include "platform/Numbers.h"
#include "questions/classic/QuizEstimate.h"

using namespace Qt::StringLiterals;

namespace {

constexpr ClosedRange<double> tempos{50, 200};
constexpr ClosedRange<double> intensities{1, 100};

QString secondsText(double seconds) { return numberText(seconds, 2, 2, Grouping::none); }

} // namespace

int QuizClipController::kind() const
{
    const auto kind = question() ? question()->data().module.clipKind() : std::nullopt;
    return int(kind.value_or(QuizMediaKind::audio));
}

void QuizClipController::setBeats(int beats)
{
    // The tolerance never exceeds the beats: 10 becomes 8 when the beats are set to 8. `beats`
    // must not be negative, or the bounds of the clamp would be reversed.
    edit([beats](QuizClipState& clip) {
        clip.beats = beats;
        clip.tolerance = std::clamp<qint64>(clip.tolerance, 0, beats);
    });
}

void QuizClipController::repairBeats() { setBeats(int(std::clamp<qint64>(data().beats, 1, 100'000))); }

QString QuizClipController::startText() const { return secondsText(start()); }
QString QuizClipController::lengthText() const { return secondsText(length()); }

QString QuizClipController::end() const
{
    return u"Ende %1 / %2 s"_s.arg(secondsText(data().range.end()), secondsText(duration()));
}

QString QuizClipController::effects() const
{
    // Fractions are cut off, not rounded: a tempo of 99.9 shows as 99.
    const QString summary = u"Audio-Effekte · %1 % · %2 HT"_s.arg(int(tempo())).arg(int(pitch()));
    return reversed() ? summary + u" · rückwärts"_s : summary;
}

void QuizClipController::setVideoTempo(double tempo)
{
    edit([tempo](QuizClipState& clip) { clip.videoTempo = tempo; });
}

void QuizClipController::setRange(double start, double length)
{
    edit([range = QuizClipRange::adjusted(start, length, duration())](QuizClipState& clip) { clip.range = range; });
}

void QuizClipController::typeStart(const QString& text)
{
    // Text that is no number leaves the range as it was.
    if (const auto seconds = QuizEstimate::number(text))
        setRange(*seconds, length());
}

void QuizClipController::typeLength(const QString& text)
{
    if (const auto seconds = QuizEstimate::number(text))
        setRange(start(), *seconds);
}

void QuizClipController::playAll()
{
    edit([range = QuizClipRange{0, duration()}](QuizClipState& clip) { clip.range = range; });
}

void QuizClipController::resetEffects()
{
    edit([](QuizClipState& clip) {
        clip.tempo = 100;
        clip.pitch = 0;
        clip.reversed = false;
    });
}

void QuizClipController::remove()
{
    // Needs a question, as it is not checked here.
    question()->edit([](CreatorQuestion& question) {
        question.media = {};
        question.anime.previewSource.reset();
    });
}

bool QuizClipController::validSettings() const
{
    if (!video())
        return data().validAudioEffects();
    // The intensity matters only with an effect, so 0 is valid without one.
    const QuizVisualState& visual = question()->data().visual;
    return tempos.contains(videoTempo())
           && (visual.effect == QuizImageEffect::none || intensities.contains(visual.intensity));
}

QString QuizClipController::repairOffer() const
{
    // Empty when there is nothing to repair. The range is named first, in the same order in which
    // `repair` works.
    if (!question() || !hasSource() || (validRange() && validSettings()))
        return {};
    if (!validRange())
        return u"Ungültigen Ausschnitt auf die gesamte Datei zurücksetzen"_s;
    return video() ? u"Ungültige Videoeinstellungen zurücksetzen"_s : u"Ungültige Audioeffekte zurücksetzen"_s;
}

void QuizClipController::repair()
{
    // One call repairs one group. If the effects are invalid too, they are offered next and need a
    // second call.
    if (!validRange())
        return playAll();
    if (!video())
        return resetEffects();
    question()->edit([](CreatorQuestion& question) {
        // Only values out of bounds are replaced, so a valid tempo survives the repair of an
        // intensity.
        if (!tempos.contains(question.media.playbackTempo(true)))
            question.media.videoTempo.reset();
        if (!intensities.contains(question.visual.intensity))
            question.visual.intensity = 70;
    });
}
