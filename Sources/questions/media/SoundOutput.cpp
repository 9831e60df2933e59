#include "questions/media/SoundOutput.h"

#include <QPromise>

#include <pulse/pulseaudio.h>

#include <chrono>
#include <vector>

namespace {

constexpr int ears = 2;
constexpr std::size_t frameBytes = ears * sizeof(float);
constexpr pa_usec_t buffered = 100 * PA_USEC_PER_MSEC; // short, so that a fade is heard at once
constexpr pa_usec_t patience = 3 * PA_USEC_PER_SEC;    // with a sound system that doesn't answer
constexpr pa_usec_t absence = PA_USEC_PER_SEC / 2;     // of one that has ended, before it is looked for again

qint64 now() { return std::chrono::nanoseconds(std::chrono::steady_clock::now().time_since_epoch()).count(); }

} // namespace

/// A connection to the sound system with a thread of its own, in which samples are given as they are asked for. Each
/// sound has one anew, so none depends on a sound system that has ended since.
class SoundOutput::Speaker
{
public:
    Speaker(Sound& sound, Progress& progress);
    ~Speaker();
    Speaker(const Speaker&) = delete;

    QFuture<bool> plays() const { return m_plays.future(); }

private:
    void begin();
    void connect();
    void disconnect();
    void follow();
    void open();
    void give(std::size_t bytes);
    void notice();
    void lose();
    void answer(bool plays);

    Sound& m_sound;
    Progress& m_progress;
    QPromise<bool> m_plays;
    std::vector<float> m_samples;
    qint64 m_given = 0; ///< frames, silent ones among them
    qint64 m_end = -1;  ///< where the sound was over

    pa_threaded_mainloop* const m_thread = pa_threaded_mainloop_new();
    pa_context* m_context = nullptr;
    pa_time_event* m_alarm = nullptr; ///< when it is to be connected anew, unless it plays by then
    pa_stream* m_stream = nullptr;
};

SoundOutput::Speaker::Speaker(Sound& sound, Progress& progress) : m_sound(sound), m_progress(progress)
{
    m_plays.start();
    const auto begin = [](pa_mainloop_api*, void* speaker) { static_cast<Speaker*>(speaker)->begin(); };
    if (m_thread)
        pa_mainloop_api_once(pa_threaded_mainloop_get_api(m_thread), begin, this);
    if (!m_thread || pa_threaded_mainloop_start(m_thread) < 0)
        lose();
}

SoundOutput::Speaker::~Speaker()
{
    if (m_thread) {
        pa_threaded_mainloop_stop(m_thread);
        disconnect();
        pa_threaded_mainloop_free(m_thread);
    }
    answer(false);
}

void SoundOutput::Speaker::begin()
{
    m_progress.begun = m_progress.begun || m_sound.begin();
    if (m_progress.begun)
        connect();
    else
        lose();
}

void SoundOutput::Speaker::connect()
{
    disconnect();
    m_context = pa_context_new(pa_threaded_mainloop_get_api(m_thread), "Tavvel");
    if (!m_context)
        return lose();
    const auto changed = [](pa_context*, void* speaker) { static_cast<Speaker*>(speaker)->follow(); };
    pa_context_set_state_callback(m_context, changed, this);
    const auto late = [](pa_mainloop_api*, pa_time_event*, const timeval*, void* speaker) {
        auto* self = static_cast<Speaker*>(speaker);
        if (self->m_progress.state == State::failed)
            self->connect();
        else if (!self->m_stream || pa_stream_get_state(self->m_stream) != PA_STREAM_READY)
            self->lose();
    };
    m_alarm = pa_context_rttime_new(m_context, pa_rtclock_now() + patience, late, this);
    if (pa_context_connect(m_context, nullptr, PA_CONTEXT_NOFLAGS, nullptr) < 0)
        lose();
}

void SoundOutput::Speaker::disconnect()
{
    if (m_stream) {
        pa_stream_set_state_callback(m_stream, nullptr, nullptr);
        pa_stream_disconnect(m_stream);
        pa_stream_unref(std::exchange(m_stream, nullptr));
    }
    if (m_context) {
        pa_threaded_mainloop_get_api(m_thread)->time_free(std::exchange(m_alarm, nullptr));
        pa_context_set_state_callback(m_context, nullptr, nullptr);
        pa_context_disconnect(m_context);
        pa_context_unref(std::exchange(m_context, nullptr));
    }
}

void SoundOutput::Speaker::follow()
{
    const pa_context_state_t connection = pa_context_get_state(m_context);
    const pa_stream_state_t stream = m_stream ? pa_stream_get_state(m_stream) : PA_STREAM_UNCONNECTED;
    if (!PA_CONTEXT_IS_GOOD(connection) || stream == PA_STREAM_FAILED || stream == PA_STREAM_TERMINATED) {
        lose();
    } else if (stream == PA_STREAM_READY) {
        m_progress.state = State::playing;
        answer(true);
    } else if (connection == PA_CONTEXT_READY && !m_stream) {
        open();
    }
}

void SoundOutput::Speaker::open()
{
    constexpr pa_sample_spec samples{PA_SAMPLE_FLOAT32NE, Sound::rate, ears};
    constexpr auto usual = std::uint32_t(-1);
    const pa_buffer_attr buffer{usual, std::uint32_t(pa_usec_to_bytes(buffered, &samples)), usual, usual, usual};
    m_given = 0;
    m_end = -1;
    m_stream = pa_stream_new(m_context, "Ton", &samples, nullptr);
    const auto changed = [](pa_stream*, void* speaker) { static_cast<Speaker*>(speaker)->follow(); };
    pa_stream_set_state_callback(m_stream, changed, this);
    const auto asked = [](pa_stream*, std::size_t room, void* speaker) { static_cast<Speaker*>(speaker)->give(room); };
    pa_stream_set_write_callback(m_stream, asked, this);
    if (pa_stream_connect_playback(m_stream, nullptr, &buffer, PA_STREAM_ADJUST_LATENCY, nullptr, nullptr) < 0)
        lose();
}

void SoundOutput::Speaker::give(std::size_t bytes)
{
    const std::size_t frames = bytes / frameBytes;
    m_samples.assign(frames * ears, 0);
    const std::size_t sounding = m_sound.next(m_samples);
    pa_stream_write(m_stream, m_samples.data(), frames * frameBytes, nullptr, 0, PA_SEEK_RELATIVE);
    if (m_end < 0 && m_sound.isOver())
        m_end = m_given + qint64(sounding);
    m_given += qint64(frames);

    // What the sound system would guess by itself runs on when there was a gap, and the end would be cut off.
    const auto told = [](pa_stream*, int, void* speaker) { static_cast<Speaker*>(speaker)->notice(); };
    if (pa_operation* asking = pa_stream_update_timing_info(m_stream, told, this))
        pa_operation_unref(asking);
}

void SoundOutput::Speaker::notice()
{
    pa_usec_t heard = 0;
    if (pa_stream_get_time(m_stream, &heard) < 0)
        return;
    const double end = double(m_end < 0 ? m_given : m_end) / Sound::rate;
    m_progress.heard = std::min(double(heard) / PA_USEC_PER_SEC, end);
    m_progress.asked = now();
    if (m_end >= 0 && m_progress.heard >= end)
        m_progress.state = State::over;
}

/// A sound that was heard before goes on once there is a sound system again. One that wasn't is given up.
void SoundOutput::Speaker::lose()
{
    m_progress.state = State::failed;
    answer(false);
    if (m_context && m_plays.future().result())
        pa_context_rttime_restart(m_context, m_alarm, pa_rtclock_now() + absence);
    else
        disconnect();
}

void SoundOutput::Speaker::answer(bool plays)
{
    if (m_plays.future().isFinished())
        return;
    m_plays.addResult(plays);
    m_plays.finish();
}

SoundOutput::SoundOutput(std::shared_ptr<Sound> sound) : m_sound(std::move(sound)) {}

SoundOutput::~SoundOutput() = default;

QFuture<bool> SoundOutput::play()
{
    stop();
    m_progress->state = State::silent;
    m_progress->heard = 0;
    m_speaker = std::make_unique<Speaker>(*m_sound, *m_progress);
    return m_speaker->plays();
}

void SoundOutput::stop()
{
    m_speaker.reset();
    if (m_progress->state == State::playing)
        m_progress->state = State::silent;
}

double SoundOutput::heard() const
{
    // The sound system asks in steps that one would see in a film.
    constexpr double longestStep = 0.05;
    const double since = double(now() - m_progress->asked) / 1e9;
    return m_progress->heard > 0 ? m_progress->heard + std::clamp(since, 0.0, longestStep) : 0;
}
