#pragma once

#include "support/Comes.h"

#include <QProcess>
#include <QTest>

#include <gmock/gmock.h>

#include <algorithm>
#include <cstring>

#include <sys/resource.h>

/// A computer whose loudspeaker tells what it played: a sound system of its own with a device that nobody hears.
class LoudspeakerTest : public testing::Test
{
protected:
    static constexpr int rate = 48'000;
    static constexpr double missed = 0.02; ///< seconds of a beginning, at most
    using Samples = std::vector<float>;    ///< for the left ear

    static void SetUpTestSuite()
    {
        s_socket = qEnvironmentVariable("XDG_RUNTIME_DIR") + QStringLiteral("/loudspeaker");
        qputenv("PULSE_SERVER", "unix:" + s_socket.toUtf8());
        qputenv("PULSE_COOKIE", (s_socket + QStringLiteral(".cookie")).toUtf8());
        setpriority(PRIO_PROCESS, 0, -11); // also of what is started here: a desktop lets sound go first, if it may
        startSystem();
    }
    static void TearDownTestSuite() { endSystem(); }

    /// The sound system begins and ends with the tests, and in between where a test wants it to.
    static void startSystem()
    {
        s_system = new QProcess;
        // Only one sound system can have its name on a desktop's bus, and any other one ends there.
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        environment.insert(QStringLiteral("DBUS_SESSION_BUS_ADDRESS"), QStringLiteral("unix:path=/dev/null"));
        s_system->setProcessEnvironment(environment);
        s_system->start(
            QStringLiteral("pulseaudio"),
            {QStringLiteral("-n"), QStringLiteral("--daemonize=no"), QStringLiteral("--use-pid-file=no"),
             QStringLiteral("--exit-idle-time=-1"), QStringLiteral("--high-priority=no"), QStringLiteral("-L"),
             QStringLiteral("module-null-sink sink_name=test rate=%1 channels=2").arg(rate), QStringLiteral("-L"),
             QStringLiteral("module-native-protocol-unix auth-anonymous=1 socket=") + s_socket});
        ASSERT_TRUE(s_system->waitForStarted());
        ASSERT_TRUE(comes([] { return QFile::exists(s_socket); }));
    }
    static void endSystem()
    {
        s_system->terminate();
        s_system->waitForFinished();
        delete std::exchange(s_system, nullptr);
        QFile::remove(s_socket);
    }

    void SetUp() override
    {
        m_recorded.clear();
        m_recorder.start(QStringLiteral("parec"),
                         {QStringLiteral("--device=test.monitor"), QStringLiteral("--format=float32le"),
                          QStringLiteral("--rate=%1").arg(rate), QStringLiteral("--channels=2"),
                          QStringLiteral("--latency-msec=10")});
        ASSERT_TRUE(comes([this] { return m_recorder.bytesAvailable() > 0; }));
    }
    void TearDown() override
    {
        m_recorder.kill();
        m_recorder.waitForFinished();
    }

    /// What has left the computer since the test began, silence too.
    Samples recorded()
    {
        m_recorded += m_recorder.readAllStandardOutput();
        Samples samples(std::size_t(m_recorded.size()) / (2 * sizeof(float)));
        for (std::size_t i = 0; i < samples.size(); ++i)
            std::memcpy(&samples[i], m_recorded.constData() + i * 2 * sizeof(float), sizeof(float));
        return samples;
    }
    /// What was played since the test began, without the silence around it. The recorder misses some milliseconds of
    /// every beginning.
    Samples heard()
    {
        const auto loud = [](float sample) { return std::abs(sample) > 1e-3f; };
        QTest::qWait(300);
        Samples samples;
        EXPECT_TRUE(comes([&] { // until the recorder has come to the silence after it
            samples = recorded();
            return std::none_of(samples.end() - std::min<std::ptrdiff_t>(samples.size(), rate / 100), samples.end(),
                                loud);
        }));
        const auto begin = std::find_if(samples.begin(), samples.end(), loud);
        const auto end = std::find_if(samples.rbegin(), std::make_reverse_iterator(begin), loud).base();
        return {begin, end};
    }
    /// What is heard of tones that are played. A busy machine interrupts them now and then: so they are played again
    /// until they were heard in one piece.
    Samples heard(const std::function<void()>& play)
    {
        constexpr int attempts = 10, gap = rate / 1000;
        Samples sound;
        for (int attempt = 0; attempt < attempts; ++attempt) {
            recorded();
            m_recorded = m_recorded.right(m_recorded.size() % qsizetype(2 * sizeof(float))); // of a sample
            play();
            sound = heard();
            if (std::search_n(sound.begin(), sound.end(), gap, 0.0f) == sound.end())
                break;
        }
        return sound;
    }
    /// The number of waves a second of a tone.
    static double frequency(const Samples& samples)
    {
        int waves = 0;
        for (std::size_t i = 1; i < samples.size(); ++i)
            waves += samples[i - 1] < 0 && samples[i] >= 0;
        return waves * double(rate) / double(samples.size());
    }

private:
    static inline QProcess* s_system = nullptr;
    static inline QString s_socket;
    QProcess m_recorder;
    QByteArray m_recorded;
};
