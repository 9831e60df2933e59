/*
 * Tests clips cut from sound or video: the limits of their settings, the arithmetic of ranges, and
 * the excerpts that travel in a package. prepareExcerpt() cuts the range out of the source, puts
 * it into the package and lets the range start at 0; receiveExcerpt() turns the packaged bytes
 * into a source again. The excerpt tests make their media with ffmpeg in a shared fixture and
 * compare samples or pictures from both sides of the cut.
 */
#include "questions/media/QuizClipState.h"
#include "questions/media/QuizMediaSource.h"

#include "support/MadeMedia.h"

#include <QImage>

#include <cmath>

using namespace Qt::StringLiterals;
using Problem = ProjectClip::PackageProblem;

namespace {

const Problem emptyClip = MediaProblem(QuizMediaFailure::clip);

// Each test gets a fixture of its own, so the package starts empty and files made by one test are
// not there for the next by way of these members.
struct QuizClip : testing::Test {
    MadeMedia made;
    QuizTransferAssets package;

    QuizClipState clip(const QString& file, bool video, const QuizClipRange& range) const
    {
        QuizClipState clip;
        clip.source = QuizMediaSource::open(file, video).value();
        clip.range = range;
        return clip;
    }
    /// Turns a video by a quarter as cameras do: in the matrix of its track, which is the last one in the file.
    static void turn(const QString& film)
    {
        QFile file(film);
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        const QByteArray bytes = file.readAll();
        const QByteArray upright = QByteArray::fromHex("0001000000000000000000000000000000010000");
        // The search runs from the end because the same bytes may occur earlier in the file. A
        // result of -1 stops the helper at the assertion, though not the test that called it.
        const qsizetype matrix = bytes.lastIndexOf(upright);
        ASSERT_GT(matrix, 0);
        file.seek(matrix);
        // Both patterns are twenty bytes long, so overwriting one with the other moves nothing
        // else in the file.
        file.write(QByteArray::fromHex("000000000001000000000000FFFF000000000000"));
    }
    /// The brightness of the first picture of an excerpt, after ffmpeg has turned it as its track says.
    QImage firstPicture(const QuizTransferAssets& package) const
    {
        // The excerpt stays behind as excerpt.mp4, and tests that open this file afterwards depend
        // on this call having come first.
        made.write(u"excerpt.mp4"_s, package.files().first());
        return QImage(made.make(u"first.png"_s, u"-i excerpt.mp4 -frames:v 1"_s));
    }
};

} // namespace

TEST(QuizClipState, Write_NewState_HasItsMembersAndNoMedia)
{
    EXPECT_EQ(records::write(QuizClipState(), {}, records::Order::declared).value(),
              R"({"source":null,"range":{"start":0,"length":0},"tempo":100,"pitch":0,"reversed":false,"beats":4,)"
              R"("tolerance":0})");
}

TEST(QuizClipState, AcceptsBeats_WithinTheTolerance)
{
    QuizClipState clip{.beats = 8, .tolerance = 1};
    // The tolerance of 1 admits 7 to 9, and a decimal comma is understood. 8.5 lies within that
    // span but is refused, as beats are whole.
    for (const QString& right : {u"7"_s, u"9"_s, u" 8 "_s, u"8,0"_s})
        EXPECT_TRUE(clip.acceptsBeats(right)) << right.toStdString();
    for (const QString& wrong : {u"10"_s, u"8.5"_s, u"-8"_s, u"0x8"_s, u"acht"_s, QString()})
        EXPECT_FALSE(clip.acceptsBeats(wrong)) << wrong.toStdString();
    clip.tolerance = 9;
    EXPECT_FALSE(clip.acceptsBeats(u"8"_s)) << "more tolerance than beats";
}

TEST(QuizClipState, Effects_KeepTheirLimits)
{
    QuizClipState clip{.tempo = 200, .pitch = -12};
    EXPECT_TRUE(clip.validAudioEffects());
    EXPECT_EQ(clip.playbackTempo(false), 200);
    EXPECT_EQ(clip.playbackTempo(true), 100);
    clip.tempo = 49.9;
    EXPECT_FALSE(clip.validAudioEffects());
    // Assigning a new clip also brings the tempo back to 100, so the pitch is the sole reason for
    // the refusal.
    clip = {.pitch = 12.5};
    EXPECT_FALSE(clip.validAudioEffects());
}

TEST(QuizClipRange, ValidFor_KeepsWithinTheMedia)
{
    const double sample = 1.0 / QuizMediaSource::sampleRate, nan = std::nan("");
    // One sample is the shortest range, and half a sample is too short. The end may pass the
    // duration by a rounding error, as nextafter does, but not by a millisecond. In the second row
    // the range would fit, yet media longer than 1800 seconds are refused.
    const struct {
        QuizClipRange range;
        double duration;
        bool valid;
    } cases[] = {
        {{0, 1800}, 1800, true},     {{0, 1800}, 1800.5, false}, {{0, sample}, 1, true},
        {{0, sample / 2}, 1, false}, {{0.5, 0.5}, 1, true},      {{0, std::nextafter(1, 2)}, 1, true},
        {{0, 1.001}, 1, false},      {{-0.1, 0.5}, 1, false},    {{0, 0}, 1, false},
        {{0, 1}, HUGE_VAL, false},   {{0, 1}, nan, false},       {{nan, 1}, 2, false},
        {{1e17, 1}, 1800, false},
    };
    for (const auto& [range, duration, valid] : cases)
        EXPECT_EQ(range.validFor(duration), valid) << range.start << '+' << range.length << " of " << duration;
}

TEST(QuizClipRange, Adjusted_StaysWithinTheMedia)
{
    // A start before 0 moves to 0 and keeps the length, while a length past the end is cut: from 9
    // only 1 of 5 seconds is left. In the last case 0.01 is too short, so the range grows to all
    // of the 0.03 seconds there are.
    EXPECT_EQ(QuizClipRange::adjusted(-3, 2, 10), (QuizClipRange{0, 2}));
    EXPECT_EQ(QuizClipRange::adjusted(9, 5, 10), (QuizClipRange{9, 1}));
    EXPECT_EQ(QuizClipRange::adjusted(1, 0.01, 0.03), (QuizClipRange{0, 0.03}));
}

TEST(QuizClipRange, SuggestedBeats_CountsThoseOfTheRange)
{
    // 800 levels over 8 seconds are 100 a second. A peak at every 40th comes each 0.4 seconds,
    // which makes 20 beats in 8 seconds and 10 in 4.
    std::vector<float> levels(800);
    for (std::size_t i = 0; i < levels.size(); i += 40)
        levels[i] = 1;
    EXPECT_EQ((QuizClipRange{0, 8}.suggestedBeats(levels, 8)), 20);
    EXPECT_EQ((QuizClipRange{4, 4}.suggestedBeats(levels, 8)), 10);
    EXPECT_EQ((QuizClipRange{4, 0.64}.suggestedBeats(levels, 8)), 0) << "too short to tell";
    // This range ends at 9 seconds, past the 8 there are, and so gives no suggestion.
    EXPECT_EQ((QuizClipRange{4, 5}.suggestedBeats(levels, 8)), 0);
    EXPECT_EQ((QuizClipRange{4, 4}.suggestedBeats({}, 8)), 0);
}

TEST(QuizClipRange, Ticks_RoundingErrorsOfADouble_DoNotCount)
{
    // As doubles, 0.07 * 48,000 comes out slightly above 3360, and plain rounding up would give
    // 3361. Real fractions still count: 0.48 goes up to 1 and 1.92 down to 1.
    EXPECT_EQ(ticks(0.07, 48'000, Rounding::up), 3360);
    EXPECT_EQ(ticks(0.00001, 48'000, Rounding::up), 1);
    EXPECT_EQ(ticks(0.00004, 48'000, Rounding::down), 1);
}

TEST_F(QuizClip, Excerpt_Sound_HasTheVerySamplesOfTheRange)
{
    // Noise differs from one stretch to the next, so a cut that is off by a single sample would
    // not compare equal.
    QuizClipState clip =
        this->clip(made.make(u"a.wav"_s, u"-f lavfi -i anoisesrc=r=48000:d=3 -c:a pcm_f32le"_s), false, {1, 0.5});
    clip.libraryClip.emplace();
    // The samples have to be read before the excerpt is prepared, because that drops the source.
    // One second at 48,000 samples a second is the offset, half a second the 24,000 that follow.
    const QByteArray samples = clip.source.media()->pcm(48'000, 24'000).value();
    ASSERT_TRUE(clip.prepareExcerpt(false, package));
    EXPECT_EQ(package.files().first(), samples);
    EXPECT_EQ(clip.range, (QuizClipRange{0, 0.5}));
    EXPECT_FALSE(clip.source.media() || clip.libraryClip);

    const std::string document = records::write(clip, records::Context(package)).value();
    QuizTransferAssets opened(package.files());
    auto received = records::read<QuizClipState>(document, records::Context(opened)).value();
    // Asking for the wrong kind fails without spoiling the clip: the next call receives the same
    // excerpt as sound.
    EXPECT_EQ(received.receiveExcerpt(opened, true).error(), emptyClip) << "sound is no video";
    ASSERT_TRUE(received.receiveExcerpt(opened, false));
    EXPECT_EQ(received.source.media()->pcm(0, 24'000), samples);
    EXPECT_TRUE(opened.unused().isEmpty());
}

TEST_F(QuizClip, Excerpt_NothingToCut_ChangesNothing)
{
    QuizClipState empty;
    EXPECT_EQ(empty.prepareExcerpt(false, package).error(), emptyClip);
    // This call also makes the a.wav that the loop below opens by its path, so it has to stay
    // ahead of it.
    EXPECT_FALSE(records::write(clip(made.make(u"a.wav"_s, u"-f lavfi -i sine=duration=1"_s), false, {}),
                                records::Context(package)))
        << "a package takes prepared excerpts only";
    // The first range runs from 0.48 to 1.92 samples; its start is rounded up and its end down,
    // both to 1, which leaves nothing. The second ends at 1.5 seconds in a sound of one.
    for (const QuizClipRange& range : {QuizClipRange{0.00001, 0.00003}, QuizClipRange{0.5, 1}}) {
        QuizClipState clip = this->clip(made.path(u"a.wav"_s), false, range);
        EXPECT_EQ(clip.prepareExcerpt(false, package).error(), emptyClip);
        // A failed cut leaves the source in place, so the clip can still be used with another
        // range.
        EXPECT_TRUE(clip.source.media());
    }
    EXPECT_TRUE(package.files().isEmpty());
}

TEST_F(QuizClip, Excerpt_MoreSoundThanAPackageTakes_IsCalledTooLarge)
{
    const QString sound = made.make(u"a.flac"_s, u"-f lavfi -i anullsrc=r=8000:d=173"_s);
    // At 48,000 samples a second 172.032 seconds are 8,257,536 samples, which still fit; 172.05
    // seconds are 864 more.
    EXPECT_EQ(clip(sound, false, {0, 172.05}).prepareExcerpt(false, package).error(),
              Problem(MediaProblem(QuizMediaFailure::largeExcerpt)));
    EXPECT_TRUE(clip(sound, false, {0, 172.032}).prepareExcerpt(false, package));
}

TEST_F(QuizClip, Excerpt_Video_BeginsWithThePictureOfItsStart)
{
    // Each of the pictures is 3 steps brighter than the one before.
    const QString film = made.make(u"a.mp4"_s, u"-f lavfi -i color=s=64x48:r=25:d=3,geq=lum=N*3:cb=128:cr=128 "
                                               "-f lavfi -i sine=duration=3 -crf 1"_s);
    QuizClipState clip = this->clip(film, true, {2, 0.5});
    ASSERT_TRUE(clip.prepareExcerpt(true, package));
    EXPECT_EQ(clip.range, (QuizClipRange{0, 0.5}));
    // At 25 pictures a second the one at 2 seconds is number 50, with a luma of 150. Video luma
    // spans 16 to 235, so it becomes (150 - 16) * 255 / 219 = 156 as grey. Neighbouring pictures
    // differ by about 3.5, so a tolerance of 3 tells a cut that is one picture off.
    const int brightness = qGray(firstPicture(package).pixel(32, 24));
    EXPECT_NEAR(brightness, (50 * 3 - 16) * 255 / 219, 3);

    ASSERT_TRUE(clip.receiveExcerpt(package, true));
    const auto film2 = QuizMediaSource::open(made.path(u"excerpt.mp4"_s), true).value();
    EXPECT_NEAR(film2->duration, 0.5, 0.001);
    EXPECT_GT(film2->levels[25], 0.05);
}

TEST_F(QuizClip, Excerpt_TurnedVideoWithoutSound_StaysTurnedAndSilent)
{
    const QString film = made.make(u"a.mp4"_s, u"-f lavfi -i testsrc=d=1:s=64x48"_s);
    turn(film);
    QuizClipState clip = this->clip(film, true, {0, 1});
    ASSERT_TRUE(clip.prepareExcerpt(true, package));
    // The picture is made 64 by 48, so the swapped sides show that the turn outlived the cut.
    EXPECT_EQ(firstPicture(package).size(), QSize(48, 64));
    EXPECT_TRUE(QuizMediaSource::open(made.path(u"excerpt.mp4"_s), true).value()->levels.empty());
}

TEST_F(QuizClip, Excerpt_RangeAfterTheLastPicture_IsEmpty)
{
    // The pictures end after 1 second and the sound after 3, so the range lies within the sound
    // but holds no picture to begin with.
    const QString film = made.make(u"a.mp4"_s, u"-f lavfi -i testsrc=d=1:s=64x48 -f lavfi -i sine=duration=3"_s);
    EXPECT_EQ(clip(film, true, {2, 0.5}).prepareExcerpt(true, package).error(), emptyClip);
}
