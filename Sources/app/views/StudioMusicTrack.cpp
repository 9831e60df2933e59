#include "app/views/StudioMusicTrack.h"

#include "questions/media/SoundSamples.h"

#include <QAudioSink>
#include <QFile>
#include <QMediaDevices>
#include <QPromise>

namespace {

constexpr int rate = 48'000;
constexpr int ears = 2;

QAudioFormat format()
{
    QAudioFormat format;
    format.setSampleRate(rate);
    format.setChannelCount(ears);
    format.setSampleFormat(QAudioFormat::Int16);
    return format;
}

std::vector<qint16> trackSamples()
{
    auto file = std::make_unique<QFile>(QStringLiteral(":/Tavvel/BackgroundMusic.ogg"));
    file->open(QIODevice::ReadOnly);
    return soundSamples(std::move(file));
}

} // namespace

/// Hands the sound system the samples of the track as it asks for them.
class StudioMusicTrack::Speaker : public QIODevice
{
public:
    bool play();
    void pause() { m_sink.reset(); }
    void setVolume(double volume, double fadeDuration);

    bool isSequential() const override { return true; }
    qint64 bytesAvailable() const override { return qint64(m_samples.size() * sizeof(qint16)); }

protected:
    qint64 readData(char* data, qint64 size) override;
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    std::vector<qint16> m_samples;
    std::size_t m_next = 0;
    double m_volume = 0;
    double m_target = 0;
    double m_step = 0; ///< by which the volume changes between two frames
    std::unique_ptr<QAudioSink> m_sink;
};

bool StudioMusicTrack::Speaker::play()
{
    if (!isOpen())
        open(ReadOnly | Unbuffered);
    if (m_samples.empty())
        m_samples = trackSamples();
    const QAudioDevice device = QMediaDevices::defaultAudioOutput();
    if (m_samples.empty() || device.isNull())
        return false;

    m_sink = std::make_unique<QAudioSink>(device, format());
    m_sink->setBufferSize(format().bytesForDuration(100'000)); // short, so that a fade is heard at once
    m_sink->start(this);
    return m_sink->error() == QAudio::NoError;
}

void StudioMusicTrack::Speaker::setVolume(double volume, double fadeDuration)
{
    m_target = volume;
    m_step = fadeDuration > 0 ? std::abs(m_target - m_volume) / (fadeDuration * rate) : 1;
}

qint64 StudioMusicTrack::Speaker::readData(char* data, qint64 size)
{
    const qint64 frames = size / qint64(ears * sizeof(qint16));
    auto* sample = reinterpret_cast<qint16*>(data);
    for (qint64 frame = 0; frame < frames; ++frame) {
        m_volume += std::clamp(m_target - m_volume, -m_step, m_step);
        for (int ear = 0; ear < ears; ++ear)
            *sample++ = qint16(std::lround(m_samples[m_next++] * m_volume));
        if (m_next >= m_samples.size())
            m_next = 0;
    }
    return frames * qint64(ears * sizeof(qint16));
}

StudioMusicTrack::StudioMusicTrack() : m_speaker(new Speaker)
{
    m_speaker->moveToThread(&m_thread);
    QObject::connect(&m_thread, &QThread::finished, m_speaker, &QObject::deleteLater);
    m_thread.setObjectName(QStringLiteral("music"));
    m_thread.start();
}

StudioMusicTrack::~StudioMusicTrack()
{
    m_thread.quit();
    m_thread.wait();
}

QFuture<bool> StudioMusicTrack::play()
{
    const auto answer = std::make_shared<QPromise<bool>>();
    answer->start();
    QMetaObject::invokeMethod(m_speaker, [speaker = m_speaker, answer] {
        answer->addResult(speaker->play());
        answer->finish();
    });
    return answer->future();
}

void StudioMusicTrack::pause()
{
    QMetaObject::invokeMethod(m_speaker, [speaker = m_speaker] { speaker->pause(); });
}

void StudioMusicTrack::setVolume(double volume, double fadeDuration)
{
    QMetaObject::invokeMethod(m_speaker, [=, speaker = m_speaker] { speaker->setVolume(volume, fadeDuration); });
}
