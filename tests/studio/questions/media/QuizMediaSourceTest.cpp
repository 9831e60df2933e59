/*
 * Generates small sound and film files from ffmpeg arguments, opens them with QuizMediaSource and
 * compares duration, levels and PCM frames, or the exact failure, with values worked out by hand.
 * The fixture offers two ways in: one for files that should open, which reports an unexpected
 * error, and one that turns the error into a comparable value. The checks rely on 48,000 frames a
 * second, two floats a frame and one level for each 10 ms. The last test feeds damaged files and
 * asks for no particular result.
 */
#include "questions/media/QuizMediaSource.h"
#include "questions/media/OfflineQuizMedia.h"

#include "support/DamagedDocuments.h"
#include "support/MadeMedia.h"
#include "support/QtWarnings.h"

#include <QtEndian>

#include <cmath>
#include <numeric>

using namespace Qt::StringLiterals;
using Failure = QuizMediaFailure;

namespace {

struct MediaSource : testing::Test {
    // googletest builds a new fixture for each TEST_F, so tests don't share this object.
    MadeMedia media;

    // A failure is recorded with its path and sentence, but the test goes on with an empty source.
    // The pointer is therefore never null, though levels can be empty: check their number with
    // ASSERT before indexing.
    QuizMediaSource::Pointer open(const QString& path, bool video = false) const
    {
        auto opened = QuizMediaSource::open(path, video);
        EXPECT_TRUE(opened) << path.toStdString() << ": " << (opened ? "" : sentence(opened.error()).toStdString());
        return opened.value_or(std::make_shared<QuizMediaSource>());
    }
    // Turns the result round: nullopt means that the file could be opened, and the source itself
    // is dropped at once.
    static std::optional<MediaProblem> problem(const QString& path, bool video = false)
    {
        const auto opened = QuizMediaSource::open(path, video);
        return opened ? std::nullopt : std::optional(opened.error());
    }
};

std::vector<float> samples(const QByteArray& bytes)
{
    // Whole floats count and a remainder is cut off: 8 bytes give two samples, 10 bytes give two
    // as well. Copying avoids reading floats from an unaligned byte buffer.
    std::vector<float> samples(std::size_t(bytes.size()) / sizeof(float));
    std::memcpy(samples.data(), bytes.constData(), samples.size() * sizeof(float));
    return samples;
}

/// The film with an alias in the place where it says that its sound lies in itself.
QByteArray withSoundIn(QByteArray film, const QString& path)
{
    // Four bytes for the size, the type and four bytes of version and flags. The length is given
    // because the text holds zero bytes; the size is filled in once the atom is complete.
    QByteArray alias("\0\0\0\0alis\0\0\0\0", 12);
    alias.append(150, '\0');
    // The name takes an even number of bytes: a path of 9 bytes gets a zero byte, one of 10 gets
    // none.
    const QByteArray name = path.toUtf8() + QByteArray(path.toUtf8().size() % 2, '\0');
    // A tag of 2, then the length in two bytes, of which the upper one is fixed at zero. The
    // padded path must therefore stay below 256 bytes.
    alias.append("\0\2\0", 3).append(char(name.size())).append(name).append("\xff\xff\0\0", 4);
    qToBigEndian(quint32(alias.size()), alias.data());

    // From the name of the list, 4 bytes of type, 4 of version and flags and 4 of entry count lead
    // to the first entry, itself 12 bytes long.
    const qsizetype list = film.indexOf("dref"), entry = list + 12;
    film.replace(entry, 12, alias);
    // Each atom around the entry stores its size in the four bytes before its name, so all six
    // must grow or the film can't be parsed. With a padded path of 30 bytes the alias has 200, and
    // each size rises by 188. Searching backwards from the list finds the atoms that enclose it.
    for (const char* atom : {"moov", "trak", "mdia", "minf", "dinf", "dref"}) {
        char* size = film.data() + film.lastIndexOf(atom, list) - 4;
        qToBigEndian(qFromBigEndian<quint32>(size) + quint32(alias.size()) - 12, size);
    }
    return film;
}

// The plain mean of the levels. An empty span gives NaN, which fails EXPECT_NEAR.
double loudness(std::span<const float> levels)
{
    return std::accumulate(levels.begin(), levels.end(), 0.0) / double(levels.size());
}

} // namespace

TEST_F(MediaSource, Open_SoundOfEveryFormat_HasItsExactLengthAndLoudness)
{
    const QString files[] = {u"a.wav"_s, u"a.flac"_s, u"a.ogg"_s,  u"a.opus"_s, u"a.mp3"_s,
                             u"a.m4a"_s, u"a.webm"_s, u"a.aiff"_s, u"a.caf"_s};
    for (const QString& file : files) {
        const auto source = open(media.make(file, u"-f lavfi -i sine=440:duration=1.004:sample_rate=44100"_s));
        EXPECT_NEAR(source->duration, 1.004, 0.0011) << file.toStdString();
        // 1.004 s are 100.4 steps of 10 ms, and the part of a step that is left gets a level too.
        EXPECT_EQ(source->levels.size(), 101) << file.toStdString();
        // ffmpeg's sine has a peak of 1/8, so its root mean square is 0.125 / √2, about 0.088.
        EXPECT_NEAR(loudness(source->levels), 0.125 / std::sqrt(2), 0.005) << file.toStdString();
        // Reading all frames up to the rounded-up end works, one frame more fails: a request is
        // never filled up or shortened silently.
        const auto frames = qint64(std::ceil(source->duration * QuizMediaSource::sampleRate));
        EXPECT_TRUE(source->pcm(0, frames)) << file.toStdString();
        EXPECT_EQ(source->pcm(0, frames + 1).error(), MediaProblem(Failure::audio)) << file.toStdString();
    }
}

TEST_F(MediaSource, Open_VariableRateWithoutHeader_IsMeasuredNotGuessed)
{
    // Quiet at first, then loud: from the rate of its beginning one would take it for much longer.
    const QString file = media.make(u"a.mp3"_s, u"-f lavfi -i anullsrc=d=10 -f lavfi -i anoisesrc=d=10 -filter_complex "
                                                "[0][1]concat=v=0:a=1 -q:a 0 -write_xing 0"_s);
    // Two parts of 10 s make 20. The tolerance leaves room for about two MP3 frames of 26 ms.
    EXPECT_NEAR(open(file)->duration, 20, 0.06);
}

TEST_F(MediaSource, Open_TracksOfDifferentLength_AreFilledWithSilence)
{
    const auto source = open(media.make(u"a.mp4"_s, u"-f lavfi -i testsrc=d=2:s=64x48 -f lavfi -i sine=duration=1"_s));
    EXPECT_DOUBLE_EQ(source->duration, 2);
    ASSERT_EQ(source->levels.size(), 200);
    // Level 50 lies at 0.5 s, within the sound; level 150 lies at 1.5 s, where just the picture
    // goes on.
    EXPECT_GT(source->levels[50], 0.05);
    EXPECT_EQ(source->levels[150], 0);
    // The last frame of 2 s × 48,000, one zero for each of the two channels.
    EXPECT_EQ(samples(source->pcm(95'999, 1).value()), std::vector<float>(2));
}

TEST_F(MediaSource, Open_GapInTheSound_StaysSilentAndKeepsItsPlace)
{
    // The filter drops the second between 1 and 2 but leaves the time stamps alone. Were the rest
    // moved up, there would be 200 levels instead of 300.
    const auto source =
        open(media.make(u"a.mkv"_s, u"-f lavfi -i sine=duration=3 -af aselect=lt(t\\,1)+gte(t\\,2) -c:a pcm_s16le"_s));
    ASSERT_EQ(source->levels.size(), 300);
    EXPECT_GT(source->levels[50], 0.05);
    EXPECT_LT(source->levels[150], 0.001);
    EXPECT_GT(source->levels[250], 0.05);
}

TEST_F(MediaSource, Open_SongWithACover_SoundsLikeTheSongAlone)
{
    const auto song =
        open(media.make(u"a.aiff"_s, u"-f lavfi -i sine=duration=1 -f lavfi -i testsrc=d=0.04,noise=alls=90 "
                                     "-map 0 -map 1 -c:v png -write_id3v2 1"_s));
    EXPECT_DOUBLE_EQ(song->duration, 1);
    // The sine alone reaches about 0.088, so a maximum below 0.1 shows that nothing of the noisy
    // cover got into the sound.
    EXPECT_LT(*std::max_element(song->levels.begin(), song->levels.end()), 0.1);
}

TEST_F(MediaSource, Open_TagsAndNames_AreKeptForPeople)
{
    QString title(300, u'x');
    const auto source = open(media.make(u"Mein_Lied.mp3"_s, u"-f lavfi -i sine=duration=1 -metadata title="_s + title));
    EXPECT_EQ(source->name, u"Mein_Lied.mp3"_s);
    EXPECT_EQ(source->title.size(), 250);
    EXPECT_EQ(source->artist, QString());
    // A name passed to open takes precedence over the file name, here while opening the working
    // copy again.
    EXPECT_EQ((*QuizMediaSource::open(source->file, false, u"Anders"_s))->name, u"Anders"_s);
}

TEST_F(MediaSource, Open_Video_NeedsAPictureUpTo4K)
{
    const auto silent = open(media.make(u"a.mp4"_s, u"-f lavfi -i testsrc=d=1:s=64x48"_s), true);
    EXPECT_TRUE(silent->levels.empty());
    EXPECT_EQ(silent->pcm(0, 1).error(), MediaProblem(Failure::audio));
    // The same silent film is fine as video and refused as sound; the next line shows the reverse
    // for a song.
    EXPECT_EQ(problem(silent->file), MediaProblem(Failure::audio));
    EXPECT_EQ(problem(media.make(u"a.mp3"_s, u"-f lavfi -i sine=duration=1"_s), true), MediaProblem(Failure::video));
    // Each side has its own limit, whichever way the picture is turned: 2160 × 4096 passes, 4098
    // is too long and 2200 too much for the shorter side. Both refused pictures have fewer pixels
    // than the accepted one, so the area doesn't decide.
    const auto still = u"-f lavfi -i color=s=%1:r=5:d=0.2 -preset ultrafast"_s;
    EXPECT_EQ(problem(media.make(u"tall.mp4"_s, still.arg(u"2160x4096"_s)), true), std::nullopt);
    EXPECT_EQ(problem(media.make(u"wide.mp4"_s, still.arg(u"4098x2000"_s)), true), MediaProblem(Failure::video));
    EXPECT_EQ(problem(media.make(u"full.mp4"_s, still.arg(u"3000x2200"_s)), true), MediaProblem(Failure::video));
}

TEST_F(MediaSource, Open_VideoThatIsLargerThanItSays_IsRefusedWithoutDecodingIt)
{
    const QString film = media.make(u"a.mp4"_s, u"-f lavfi -i color=s=6000x6000:r=5:d=1 -preset ultrafast"_s);
    QByteArray bytes = readFile(film).value();
    // The search starts at stsd because the brand list at the beginning of an MP4 can hold avc1
    // too.
    const qsizetype sizes = bytes.indexOf("avc1", bytes.indexOf("stsd")) + 28; // width and height in two bytes each
    // 0x1770 is 6000. This makes sure that the offset hits the sizes before they are overwritten
    // with 0x40 and 0x30, that is 64 × 48.
    ASSERT_EQ(bytes.mid(sizes, 4), QByteArray::fromHex("17701770"));
    EXPECT_EQ(problem(media.write(u"b.mp4"_s, bytes.replace(sizes, 4, QByteArray::fromHex("00400030"))), true),
              MediaProblem(Failure::video));
}

TEST_F(MediaSource, Open_SilentVideoThatTellsNoTimes_HasItsLength)
{
    EXPECT_DOUBLE_EQ(open(media.make(u"a.avi"_s, u"-f lavfi -i testsrc=d=2:s=64x48 -c:v libx264"_s), true)->duration,
                     2);
}

TEST_F(MediaSource, Open_HalfAnHour_IsTheMost)
{
    // One tiny picture a second keeps the long films cheap to make. 1800 s are still accepted,
    // 1801 are not.
    const auto still = u"-f lavfi -i color=s=16x16:r=1:d=%1"_s;
    EXPECT_EQ(open(media.make(u"a.mp4"_s, still.arg(1800)), true)->duration, 1800);
    EXPECT_EQ(problem(media.make(u"b.mp4"_s, still.arg(1801)), true), MediaProblem(Failure::duration));
    // Audio frames after number 20 get a time stamp raised by 1e12; the backslash keeps the comma
    // from ending the filter.
    const QString leap = media.make(u"c.mka"_s, u"-f lavfi -i sine=duration=1 -af asetpts=PTS+gt(N\\,20)*1e12"_s);
    EXPECT_EQ(problem(leap), MediaProblem(Failure::duration)) << "a time stamp of many years";
}

TEST_F(MediaSource, Open_FileThatNamesOthers_IsNoMedia)
{
    // The files named in the lists exist and hold sound, so a refusal can't come from a missing
    // target.
    media.make(u"secret.mp3"_s, u"-f lavfi -i sine=duration=1"_s);
    media.make(u"secret.ts"_s, u"-f lavfi -i sine=duration=1 -f mpegts"_s);
    const std::pair<QString, QByteArray> lists[] = {
        {u"hls.mp3"_s, "#EXTM3U\n#EXT-X-TARGETDURATION:10\n#EXTINF:1,\nsecret.ts\n#EXT-X-ENDLIST\n"},
        {u"concat.mp3"_s, "ffconcat version 1.0\nfile secret.mp3\n"},
        {u"plain.mp3"_s, "#EXTM3U\nsecret.mp3\n"},
        {u"empty.mp3"_s, ""},
    };
    for (const auto& [name, content] : lists)
        EXPECT_EQ(problem(media.write(name, content)), MediaProblem(Failure::duration)) << name.toStdString();
}

TEST_F(MediaSource, Open_SoundThatLiesInAnotherFile_IsNotFollowed)
{
    const QString film = media.make(u"film.mov"_s, u"-f lavfi -i sine=duration=1 -c:a pcm_s16le"_s);
    // The untouched film opens, which leaves the alias as the reason for the refusal below.
    EXPECT_EQ(problem(film), std::nullopt);
    QFile file(film);
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    EXPECT_EQ(problem(media.write(u"other.mov"_s, withSoundIn(file.readAll(), film))), MediaProblem(Failure::duration));
}

TEST_F(MediaSource, Open_NothingToOpen_SaysWhy)
{
    EXPECT_EQ(problem(media.path(u"missing.mp3"_s)), MediaProblem(FileProblem::missing));
    EXPECT_EQ(problem(media.path(u"."_s)), MediaProblem(Failure::link));
    // The stop is requested before opening a sound file, so the answer must be the cancellation
    // and not a source.
    std::stop_source stopping;
    stopping.request_stop();
    const QString file = media.make(u"a.wav"_s, u"-f lavfi -i sine=duration=1"_s);
    EXPECT_EQ(QuizMediaSource::open(file, false, {}, stopping.get_token()).error(), MediaProblem(Cancelled()));
}

TEST_F(MediaSource, Gone_TakesItsWorkingCopyAlong)
{
    auto source = open(media.make(u"a.wav"_s, u"-f lavfi -i sine=duration=1"_s));
    // The paths are copied first because the source that holds them is gone after the reset.
    const QString copy = source->file, sound = source->folder->samples();
    EXPECT_TRUE(QFile::exists(copy) && QFile::exists(sound));
    EXPECT_EQ(QFile::permissions(source->folder->path()) & (QFile::ReadGroup | QFile::ReadOther), 0);
    source.reset();
    EXPECT_FALSE(QFile::exists(copy) || QFile::exists(sound));
}

TEST_F(MediaSource, Excerpt_BareSamples_MustBeWholeAndFinite)
{
    // One second of silence: 48,000 frames of 8 bytes.
    const QByteArray second(48'000 * QuizMediaSource::frameBytes, '\0');
    const auto problem = [](const QByteArray& bytes, double length) {
        const auto taken = QuizMediaSource::excerpt(bytes, false, length);
        return taken ? std::nullopt : std::optional(taken.error());
    };
    EXPECT_EQ(problem(second, 1), std::nullopt);
    // 1.0001 s would need 48,004.8 frames, but 48,000 are there. The next case lacks half a frame,
    // and the one after it has a NaN as the first sample of the second frame.
    EXPECT_EQ(problem(second, 1.0001), MediaProblem(Failure::audio));
    EXPECT_EQ(problem(second.first(second.size() - 4), 1), MediaProblem(Failure::audio));
    EXPECT_EQ(problem(QByteArray(second).replace(8, 4, "\xff\xff\xff\xff", 4), 1), MediaProblem(Failure::audio));
    // No bytes, a length that is no number and more than maxBytes count as a bad clip, not as bad
    // audio.
    EXPECT_EQ(problem({}, 1), MediaProblem(Failure::clip));
    EXPECT_EQ(problem(second, std::nan("")), MediaProblem(Failure::clip));
    EXPECT_EQ(problem(QByteArray(OfflineQuizMedia::maxBytes + 8, '\0'), 172), MediaProblem(Failure::clip));
    const auto source = *QuizMediaSource::excerpt(second, false, 1);
    EXPECT_EQ(source->name, u"Audioausschnitt"_s);
    EXPECT_EQ(source->pcm(47'999, 1)->size(), 8);
    EXPECT_EQ(source->pcm(48'000, 1).error(), MediaProblem(Failure::audio));
    // A start far behind the end must fail without Qt printing a warning on the way.
    QtWarnings warnings;
    EXPECT_EQ(source->pcm(96'000, 1).error(), MediaProblem(Failure::audio));
    EXPECT_EQ(warnings.take(), "");
    EXPECT_EQ(source->pcm(-1, 1).error(), MediaProblem(Failure::clip));
}

TEST(Reader, Media)
{
    const MadeMedia media;
    std::vector<std::string> files;
    for (const QString& name : {u"a.mp3"_s, u"a.ogg"_s, u"a.mov"_s, u"a.mkv"_s}) {
        QFile file(media.make(name, u"-f lavfi -i sine=duration=0.2 -f lavfi -i testsrc=duration=0.2:size=32x32"_s));
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        files.push_back(file.readAll().toStdString());
    }
    // The results are ignored on purpose: what counts is that opening returns for whatever bytes
    // come in, both as sound and as video.
    readDamaged(files, [&](auto bytes) {
        const QString file = media.write(u"damaged"_s, QByteArray(bytes.data(), qsizetype(bytes.size())));
        for (const bool video : {false, true})
            QuizMediaSource::open(file, video);
    });
}
