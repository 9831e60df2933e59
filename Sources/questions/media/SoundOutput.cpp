#include "questions/media/SoundOutput.h"

#include <QAudioSink>
#include <QMediaDevices>
#include <QPromise>

#include <chrono>

namespace {

constexpr int ears = 2;

QAudioFormat format()
{
    QAudioFormat format;
    format.setSampleRate(Sound::rate);
    format.setChannelCount(ears);
    format.setSampleFormat(QAudioFormat::Int16);
    return format;
}

qint64 now() { return std::chrono::nanoseconds(std::chrono::steady_clock::now().time_since_epoch()).count(); }

/// The thread of all sounds. It ends with the last of them.
std::shared_ptr<QThread> soundThread()
{
    static std::weak_ptr<QThread> running;
    std::shared_ptr<QThread> thread = running.lock();
    if (!thread) {
        thread = std::shared_ptr<QThread>(new QThread, [](QThread* ending) {
            ending->quit();
            ending->wait();
            delete ending;
        });
        thread->setObjectName(QStringLiteral("sound"));
        thread->start(QThread::TimeCriticalPriority);
        running = thread;
    }
    return thread;
}

} // namespace

/// Hands the sound system the samples as it asks for them.
class SoundOutput::Speaker : public QIODevice
{
public:
    Speaker(std::shared_ptr<Sound> sound, std::shared_ptr<Progress> progress)
        : m_sound(std::move(sound)), m_progress(std::move(progress))
    {
    }

    bool play();
    void stop();

    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return Sound::rate * ears * qint64(sizeof(qint16)); }

protected:
    qint64 readData(char* data, qint64 size) override;
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    void notice();

    /// Newer versions of Qt tell that a sink has stopped while it is already being deleted.
    struct Silencer {
        void operator()(QAudioSink* sink) const
        {
            sink->disconnect();
            delete sink;
        }
    };

    const std::shared_ptr<Sound> m_sound;
    const std::shared_ptr<Progress> m_progress;
    std::vector<float> m_samples;
    qint64 m_given = 0; ///< frames, silent ones among them
    qint64 m_end = -1;  ///< where the sound was over
    bool m_begun = false;
    std::unique_ptr<QAudioSink, Silencer> m_sink;
};

bool SoundOutput::Speaker::play()
{
    if (!isOpen())
        open(ReadOnly | Unbuffered);
    m_begun = m_begun || m_sound->begin();
    const QAudioDevice device = QMediaDevices::defaultAudioOutput();
    m_progress->state = State::failed;
    if (!m_begun || device.isNull())
        return false;

    m_given = 0;
    m_end = -1;
    m_progress->heard = 0;
    m_progress->asked = now();
    m_sink.reset(new QAudioSink(device, format()));
    // Short, so that a fade is heard at once. With less it stutters, or stops for good.
    m_sink->setBufferSize(format().bytesForDuration(100'000));
    connect(m_sink.get(), &QAudioSink::stateChanged, this, [this](QAudio::State state) {
        if (state == QAudio::StoppedState && m_sink->error() != QAudio::NoError)
            m_progress->state = State::failed;
    });
    m_progress->state = State::playing;
    m_sink->start(this);
    if (m_sink->error() != QAudio::NoError)
        m_progress->state = State::failed;
    return m_progress->state != State::failed;
}

void SoundOutput::Speaker::stop()
{
    m_sink.reset();
    if (m_progress->state == State::playing)
        m_progress->state = State::silent;
}

qint64 SoundOutput::Speaker::readData(char* data, qint64 size)
{
    const auto frames = std::size_t(size) / (ears * sizeof(qint16));
    m_samples.assign(frames * ears, 0);
    const std::size_t sounding = m_sound->next(m_samples);
    auto* sample = reinterpret_cast<qint16*>(data);
    for (const float value : m_samples)
        *sample++ = qint16(std::lround(std::clamp(value, -1.0f, 1.0f) * 0x7FFF));

    notice();
    if (m_end < 0 && m_sound->isOver())
        m_end = m_given + qint64(sounding);
    m_given += qint64(frames);
    return qint64(frames * ears * sizeof(qint16));
}

/// What the sound system still holds has not been heard.
void SoundOutput::Speaker::notice()
{
    const qint64 held = (m_sink->bufferSize() - m_sink->bytesFree()) / qint64(ears * sizeof(qint16));
    const qint64 heard = std::clamp<qint64>(m_given - held, 0, m_end < 0 ? m_given : m_end);
    m_progress->heard = double(heard) / Sound::rate;
    m_progress->asked = now();
    if (m_end < 0 || heard < m_end)
        return;
    m_progress->state = State::over;
    // Closed at once, some sound systems would swallow the end that they have only just sent on.
    if (m_given - m_end > Sound::rate / 2)
        QMetaObject::invokeMethod(this, &Speaker::stop, Qt::QueuedConnection);
}

std::shared_ptr<void> SoundOutput::wake()
{
    const std::shared_ptr<QThread> thread = soundThread();
    auto* caller = new QObject;
    caller->moveToThread(thread.get());
    QMetaObject::invokeMethod(caller, [caller] {
        QMediaDevices::defaultAudioOutput();
        delete caller;
    });
    return thread;
}

SoundOutput::SoundOutput(std::shared_ptr<Sound> sound)
    : m_thread(soundThread()), m_speaker(new Speaker(std::move(sound), m_progress))
{
    m_speaker->moveToThread(m_thread.get());
}

SoundOutput::~SoundOutput() { m_speaker->deleteLater(); }

QFuture<bool> SoundOutput::play()
{
    const auto answer = std::make_shared<QPromise<bool>>();
    answer->start();
    QMetaObject::invokeMethod(m_speaker, [speaker = m_speaker, answer] {
        answer->addResult(speaker->play());
        answer->finish();
    });
    return answer->future();
}

void SoundOutput::stop() { QMetaObject::invokeMethod(m_speaker, &Speaker::stop); }

double SoundOutput::heard() const
{
    // The sound system asks in steps that one would see in a film.
    constexpr double longestStep = 0.05;
    const double since = double(now() - m_progress->asked) / 1e9;
    return m_progress->heard > 0 ? m_progress->heard + std::clamp(since, 0.0, longestStep) : 0;
}
