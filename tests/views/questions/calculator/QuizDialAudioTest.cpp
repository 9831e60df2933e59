#include "questions/calculator/QuizDialAudio.h"

#include "support/LoudspeakerTest.h"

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
    QuizDialAudio audio;
    audio.begin();
    QTest::qWait(500); // until somebody has found the dial
    constexpr int clicks = 8;
    std::vector<double> made;
    for (int i = 0; i < clicks; ++i) {
        made.push_back(now());
        audio.play(i == clicks - 1);
        QTest::qWait(50);
    }
    const std::vector<double> onsets = this->onsets();
    ASSERT_EQ(onsets.size(), clicks + 1) << "each click, and the second half of the double clack";
    for (std::size_t i = 0; i < clicks; ++i)
        EXPECT_LT(onsets[i] - made[i], 0.15) << i;
    EXPECT_NEAR(onsets[clicks] - onsets[clicks - 1], 0.06, 0.002);
}

TEST_F(DialAudio, Stop_Then_NothingIsHeard)
{
    QuizDialAudio audio;
    audio.play(true);
    audio.stop();
    QTest::qWait(300);
    EXPECT_TRUE(heard().empty());
}
