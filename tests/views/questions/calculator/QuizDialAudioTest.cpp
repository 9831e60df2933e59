/*
 * Plays the clicks of the dial into a recorder and finds them again in the samples. The time of
 * each call is compared with the onset it caused, which gives the delay a person would hear.
 */
#include "questions/calculator/QuizDialAudio.h"

#include "support/LoudspeakerTest.h"
#include "support/Quickest.h"

using namespace testing;

namespace {

class DialAudio : public LoudspeakerTest
{
protected:
    double now() { return double(recorded().size()) / rate; } ///< seconds since the recorder began

    /// When something was heard after some silence.
    std::vector<double> onsets()
    {
        QTest::qWait(400);
        const Samples samples = recorded();
        std::vector<double> onsets;
        // Begins with a whole second of silence, so that a sound at the very start counts. Later
        // onsets need more than 20 ms below 0.02 before them; the swings within a click are
        // shorter and don't count twice.
        std::size_t quiet = rate;
        for (std::size_t i = 0; i < samples.size(); ++i) {
            const bool loud = std::abs(samples[i]) > 0.02f;
            if (loud && quiet > rate / 50)
                onsets.push_back(double(i) / rate);
            quiet = loud ? 0 : quiet + 1;
        }
        return onsets;
    }
};

} // namespace

TEST_F(DialAudio, Play_AFastTurn_IsHeardClickByClickAtOnce)
{
    constexpr int atOnce = 150, never = 10'000; // ms
    QuizDialAudio audio;
    audio.begin();
    QTest::qWait(500); // until somebody has found the dial
    const auto turn = [&](int attempt) -> long long {
        if (attempt > 0) {
            // Starts a new recording for another attempt, as onsets of the last one would spoil
            // the count.
            TearDown();
            SetUp();
        }
        constexpr int clicks = 8;
        std::vector<double> made;
        for (int i = 0; i < clicks; ++i) {
            made.push_back(now());
            audio.play(i == clicks - 1);
            QTest::qWait(50);
        }
        const std::vector<double> onsets = this->onsets();
        // Eight calls give nine onsets, since the last call makes a double clack whose halves are
        // 60 ms apart, give or take 2.
        if (onsets.size() != clicks + 1 || std::abs(onsets[clicks] - onsets[clicks - 1] - 0.06) > 0.002)
            return never; // each click, and the second half of the double clack
        double latest = 0;
        for (std::size_t i = 0; i < clicks; ++i)
            latest = std::max(latest, onsets[i] - made[i]);
        return std::llround(latest * 1000);
    };
    EXPECT_LT(quickest(atOnce, turn), atOnce);
}

TEST_F(DialAudio, Stop_Then_NothingIsHeard)
{
    QuizDialAudio audio;
    audio.play(true);
    audio.stop();
    QTest::qWait(300);
    EXPECT_TRUE(heard().empty());
}
