/*
 * Prepares one clip at a time and plays it, on the object's thread except for the first read,
 * which runs on a worker. `prepare` checks the settings and the media and stores the clip; `play`
 * starts `begin`, which builds film, sound and output; `follow` then runs on each tick until
 * `finish`, `fail` or `stop`. They share `m_generation`: `stop` and `play` raise it, and a
 * coroutine that wakes to another number leaves without touching the player.
 */
#include "questions/media/QuizMediaPlayer.h"

#include "platform/Tasks.h"
#include "questions/media/FilmReader.h"
#include "questions/media/QuizClipState.h"
#include "questions/visual/QuizVisualState.h"

#include <QCoroFuture>

#include <QPointer>
#include <QtConcurrentRun>

#include <cstring>

namespace {

constexpr int soundTick = 50; ///< milliseconds between two looks at the position
constexpr int filmTick = 15;
constexpr int soundPatience = 3000; ///< milliseconds without any progress
constexpr int filmPatience = 5000;

// Nearest frame to a time: 0.5 s is frame 24000.
qint64 frameAt(double seconds) { return std::llround(seconds * QuizMediaSource::sampleRate); }

struct FirstLook {
    ClipFilm::Picture picture;
    QSizeF size;
    bool silent = false;
};

/// What is seen of a video before it plays. Null where it has no picture there.
std::optional<FirstLook> firstLook(const QuizMediaSource& source, double from, QSize room, const QuizFilter& filter)
{
    const auto reader = FilmReader::open(source, from, room);
    const auto picture = reader ? reader->next() : std::nullopt;
    if (!picture)
        return std::nullopt;
    const QImage filtered = filter.apply(picture->image, picture->image.width() / reader->size().width());
    return FirstLook{{picture->time, picture->image, filtered}, reader->size(), !reader->hasSound()};
}

} // namespace

// Pitch and reversal are dropped for a video, so the settings of two videos that differ only there
// compare equal.
QuizClipSettings::QuizClipSettings(const QuizClipState& clip, const QuizVisualState& visual, bool video)
    : range(clip.range),
      tempo(clip.playbackTempo(video)),
      pitch(video ? 0 : clip.pitch),
      reversed(!video && clip.reversed),
      filter(QuizVisualKind::picture, visual, 0)
{
}

std::optional<QuizMediaPlayer::Clip> QuizMediaPlayer::Clip::of(QuizMediaSource::Pointer source, bool video,
                                                               const QuizClipSettings& settings)
{
    Clip clip;
    clip.start = std::max(settings.range.start, 0.0);
    // The end is cut to the media: start 8 and length 5 in media of 10 s give 8 to 10. A start
    // beyond the media puts the end before it, which the frame count then refuses.
    clip.end = std::min(clip.start + settings.range.length, source->duration);
    // Finiteness is tested before the frame count, because rounding a NaN or an infinity to a
    // frame number has no defined result.
    if (!std::isfinite(settings.range.start) || !std::isfinite(settings.range.length) || clip.frameCount() < 1)
        return std::nullopt;
    clip.source = std::move(source);
    clip.video = video;
    // A tempo of 150 gives 1.5, 250 gives 2 and 30 gives 0.5.
    clip.rate = settings.tempo >= 50 ? std::min(settings.tempo / 100, 2.0) : 0.5; // also where it is no number
    clip.cents = video ? 0 : std::clamp(settings.pitch, -12.0, 12.0) * 100;
    clip.reversed = settings.reversed && !video;
    clip.filter = settings.filter;
    return clip;
}

// Turns seconds of playing into a place in the media. From 10 to 20 at rate 2, 3 s of playing is
// 16, or 14 when reversed; beyond the clip it stays at the edge.
double QuizMediaPlayer::Clip::at(double heard) const
{
    return reversed ? std::max(end - heard * rate, start) : std::min(start + heard * rate, end);
}

qint64 QuizMediaPlayer::Clip::frameCount() const { return frameAt(end) - frameAt(start); }

// Gives a function that owns all it needs, the source included, so it may outlive the clip and run
// on another thread. For a film it ignores `first` and reads on from where it stopped, so it must
// be asked in order, and a fresh start needs another call of `frames`.
ClipSound::Frames QuizMediaPlayer::Clip::frames() const
{
    if (video || !source->movie.isEmpty()) {
        const auto film = std::make_shared<FilmSound>(source, frameAt(start));
        return [film](qint64, qint64 count) { return film->next(count); };
    }
    return [clip = *this](qint64 first, qint64 count) -> MediaResult<std::vector<float>> {
        // Reversed frames are counted back from the end: with the end at frame 960000, the first
        // 480 frames are 959520 to 959999.
        const auto bytes =
            clip.source->pcm(clip.reversed ? frameAt(clip.end) - first - count : frameAt(clip.start) + first, count);
        if (!bytes)
            return failed(bytes.error());
        std::vector<float> samples(std::size_t(count) * 2);
        // The copy fits because `pcm` gives either exactly `count` frames of two floats or an
        // error.
        std::memcpy(samples.data(), bytes->constData(), std::size_t(bytes->size()));
        if (clip.reversed) {
            // Reversing single floats turns L1 R1 L2 R2 into R2 L2 R1 L1, so the swap is needed to
            // get L2 R2 L1 R1.
            std::reverse(samples.begin(), samples.end());
            for (std::size_t i = 0; i < samples.size(); i += 2)
                std::swap(samples[i], samples[i + 1]); // each ear keeps its side
        }
        return samples;
    };
}

QuizMediaPlayer::QuizMediaPlayer(QObject* parent) : StudioMusicPreview(parent)
{
    m_clock.setTimerType(Qt::PreciseTimer);
    connect(&m_clock, &QTimer::timeout, this, &QuizMediaPlayer::follow);
}

QuizMediaPlayer::~QuizMediaPlayer()
{
    // `stop` would otherwise emit `playingChanged` from an object that is being destroyed.
    const QSignalBlocker nobodyListens(this);
    stop();
}

QCoro::Task<> QuizMediaPlayer::prepare(QuizMediaSource::Pointer source, bool video, QuizClipSettings settings,
                                       std::stop_token stopped)
{
    stop();
    setError({});
    setClip({}, 0);
    // Read after `stop` has raised it, so that only a later `stop` or `prepare` makes the waits
    // below give up.
    const int generation = m_generation;
    if (stopped.stop_requested())
        co_return;

    const auto wanted = Clip::of(source, video, settings);
    if (!wanted) {
        setError(sentence(QuizMediaFailure::clip));
        co_return;
    }
    Clip clip = *wanted;
    setPosition(clip.first());

    // The player may be destroyed during a wait, so `self` has to be tested before any member is
    // read.
    const QPointer self = this;
    // One frame read on a worker shows whether the sound can be had at all; only then is the clip
    // stored.
    if (!video) {
        // The sound of a project's media may have to be decoded first.
        const auto reading = QtConcurrent::run([clip] { return clip.frames()(0, 1); });
        const MediaResult<std::vector<float>> readable = co_await reading;
        if (!self || m_generation != generation || stopped.stop_requested())
            co_return;
        if (readable)
            setClip(clip, 0);
        else
            setError(sentence(readable.error()));
        co_return;
    }
    // The room is copied here, on the player's own thread, so the worker never touches the player.
    const auto looking =
        QtConcurrent::run([=, room = m_room] { return firstLook(*source, clip.start, room, clip.filter); });
    const std::optional<FirstLook> look = co_await looking;
    if (!self || m_generation != generation || stopped.stop_requested())
        co_return;
    if (!look) {
        setError(sentence(QuizMediaFailure::video));
        co_return;
    }
    clip.silent = look->silent;
    // The picture is set before the clip, so whoever hears `preparedChanged` already finds it.
    show(look->picture);
    setClip(clip, look->size.width() / look->size.height());
}

void QuizMediaPlayer::play()
{
    if (!m_clip || m_playing)
        return;
    const int generation = ++m_generation;
    setError({});
    setPosition(m_clip->first());
    setPlaying(true);
    if (m_generation == generation) // whoever heard of it may have stopped it
        detach(begin());
}

// Runs up to its first wait inside `play`, and takes over the generation that `play` has just set.
QCoro::Task<> QuizMediaPlayer::begin()
{
    const QPointer self = this;
    const int generation = m_generation;
    const auto outdated = [&] { return !self || m_generation != generation; };
    if (m_clip->video)
        m_film = std::make_unique<ClipFilm>(m_clip->source, m_clip->start, m_room, m_clip->filter);
    if (!m_clip->silent) {
        m_sound = std::make_shared<ClipSound>(m_clip->frames(), m_clip->frameCount(), m_clip->rate, m_clip->cents);
        const auto reading = m_sound->ready();
        const MediaResult<void> ready = co_await reading;
        if (outdated())
            co_return;
        if (!ready)
            co_return fail(sentence(ready.error()));
        m_output = std::make_unique<SoundOutput>(m_sound);
        const auto starting = m_output->play();
        const bool plays = co_await starting;
        if (outdated())
            co_return;
        if (!plays && !m_film)
            co_return fail(sentence(QuizMediaFailure::output));
        // Without an output `heard` falls back to the elapsed time, so the film goes on silently
        // with the error showing.
        if (!plays) { // a film is still worth seeing
            silence();
            setError(sentence(QuizMediaFailure::output));
        }
    }
    // The clocks start only now, so waiting for sound doesn't count as playing.
    m_heard = 0;
    m_since.start();
    m_progress.start();
    m_clock.start(m_film ? filmTick : soundTick);
}

// The output's own count comes first, which keeps the pictures in step with the sound.
double QuizMediaPlayer::heard() const { return m_output ? m_output->heard() : double(m_since.nsecsElapsed()) / 1e9; }

void QuizMediaPlayer::follow()
{
    const double before = m_position;
    // The time heard never runs backwards, even if the output reports less than before.
    m_heard = std::max(m_heard, heard());
    setPosition(m_clip->at(m_heard));
    if (m_position != before)
        m_progress.start();
    if (const auto picture = m_film ? m_film->at(m_position) : std::nullopt)
        show(*picture);

    // A sound's problem goes before the end, and the end before a standstill. At the clip's edge
    // the position no longer moves, so an output has 3 s, or 5 s with a film, to report that it is
    // over. Only a film plays without an output, and it is never reversed, so there reaching `end`
    // is enough.
    const auto state = m_output ? m_output->state() : SoundOutput::State::playing;
    if (const auto problem = m_sound ? m_sound->problem() : std::nullopt)
        fail(sentence(*problem));
    else if (state == SoundOutput::State::over || (!m_output && m_position >= m_clip->end))
        finish();
    else if (state == SoundOutput::State::failed || m_progress.elapsed() > (m_film ? filmPatience : soundPatience))
        fail(sentence(QuizMediaFailure::playback));
}

// The last tick may fall short of the edge, so the position is put there: `end`, or `start` when
// reversed.
void QuizMediaPlayer::finish()
{
    const double end = m_clip->last();
    stop();
    setPosition(end);
}

void QuizMediaPlayer::fail(const QString& why)
{
    stop();
    setError(why);
}

// Clip, position and error stay, so `play` can follow at once. `playing` changes last, when sound
// and film are already gone.
void QuizMediaPlayer::stop()
{
    ++m_generation;
    m_clock.stop();
    silence();
    m_film.reset();
    setPlaying(false);
}

// The film is left alone, since `begin` uses this to go on without sound. The output was handed
// the same sound, so it goes before our own pointer does.
void QuizMediaPlayer::silence()
{
    if (m_sound)
        m_sound->close();
    m_output.reset();
    m_sound.reset();
}

// Composes the last picture anew, so the split also moves while nothing plays.
void QuizMediaPlayer::compareVideo(double split)
{
    m_comparison.update(split);
    if (m_videoAspect > 0)
        show(m_seen);
}

void QuizMediaPlayer::show(const ClipFilm::Picture& picture)
{
    m_seen = picture;
    m_picture = m_comparison.compose(picture.original, picture.filtered);
    emit pictureChanged();
}

// Applies from the next `prepare` or `play`; a film that is running keeps the size it was given.
void QuizMediaPlayer::setRoom(QSizeF room)
{
    const QSize pixels = room.toSize();
    if (m_room == pixels || pixels.isEmpty())
        return;
    m_room = pixels;
    emit roomChanged();
}

void QuizMediaPlayer::setClip(std::optional<Clip> clip, double videoAspect)
{
    m_clip = std::move(clip);
    m_videoAspect = videoAspect;
    emit preparedChanged();
}

// Like the two setters below, it stores the value first and emits only on a change, so listeners
// read the new one.
void QuizMediaPlayer::setError(const QString& error)
{
    if (std::exchange(m_error, error) != error)
        emit errorChanged();
}

void QuizMediaPlayer::setPlaying(bool playing)
{
    if (std::exchange(m_playing, playing) != playing)
        emit playingChanged();
}

void QuizMediaPlayer::setPosition(double position)
{
    if (std::exchange(m_position, position) != position)
        emit positionChanged();
}
