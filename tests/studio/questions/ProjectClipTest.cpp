/*
 * Tests how a sound or film clip travels through text and back. Writing through a context stores
 * the media and yields a reference. In a project folder, the clip read from that reference has no
 * media until restore finds the file. A draft works the other way round: its media must be
 * restored first, and the reference is then looked up by the digest of the bytes. The sample media
 * are made by ffmpeg, and results are compared with them byte for byte.
 */
#include "questions/ProjectClip.h"
#include "questions/AssetFolder.h"
#include "questions/media/DraftMedia.h"
#include "questions/media/QuizMediaSource.h"

#include "support/MadeMedia.h"

#include <QDir>

using namespace Qt::StringLiterals;

namespace {

// An unreadable file yields the word "missing", so comparing it with a readable original fails as
// an ordinary mismatch.
QByteArray bytesOf(const QString& path) { return readFile(path).value_or("missing"); }

struct ProjectClipTest : testing::Test {
    MadeMedia made;
    QTemporaryDir project;
    // The order of these members matters: the folder takes its path from the temporary directory
    // and the context refers to the folder, so both must be declared after what they use.
    AssetFolder folder{project.path()};
    records::Context context{folder};

    ProjectClip clip(const QString& file, bool video = false) const
    {
        return QuizMediaSource::open(file, video).value();
    }
    // Hidden files are listed too, so a leftover under a hidden name would change the count.
    QStringList files() const { return QDir(folder.path).entryList(QDir::Files | QDir::Hidden); }
};

} // namespace

TEST_F(ProjectClipTest, WriteAndRestore_SoundAndVideo_SurviveByteForByte)
{
    const std::pair<QString, bool> originals[] = {
        {made.make(u"Ton.mp3"_s, u"-f lavfi -i sine=duration=1"_s), false},
        {made.make(u"Film.mp4"_s, u"-f lavfi -i testsrc=d=1:s=64x48 -f lavfi -i sine=duration=1"_s), true}};
    for (const auto& [original, video] : originals) {
        const std::string reference = records::write(clip(original, video), context).value();
        ProjectClip read = records::read<ProjectClip>(reference, context).value();
        EXPECT_FALSE(read.media());
        EXPECT_EQ(records::write(read, context), reference) << "a reference alone is written as it was";
        ASSERT_TRUE(read.restore(folder.path, video));
        EXPECT_EQ(read.media()->name, QFileInfo(original).fileName());
        EXPECT_EQ(bytesOf(read.media()->file), bytesOf(original));
        EXPECT_EQ(records::write(read, context), reference);
        EXPECT_EQ(bytesOf(folder.file(read.reference()->fileName())), bytesOf(original));
    }
    // Each of the two originals was written three times, from the source, from the bare reference
    // and after restoring, yet there are two files and not six.
    EXPECT_EQ(files().size(), 2) << "what was read and written again has its file already";
}

TEST_F(ProjectClipTest, Restore_FileGoneOrOutsideTheFolder_IsRefused)
{
    const std::string reference = R"({"id":"0A1B2C3D-0A1B-4C3D-8A1B-0A1B2C3D4E5F","ext":"%1","name":"Ton"})";
    const auto restored = [&](const std::string& ext) {
        // The 2 is the length of the placeholder, which gives way to the extension under test.
        ProjectClip clip =
            records::read<ProjectClip>(std::string(reference).replace(reference.find("%1"), 2, ext)).value();
        return clip.restore(folder.path, false).error();
    };
    EXPECT_EQ(restored("mp3"), MediaProblem(FileProblem::missing));
    EXPECT_EQ(restored(""), MediaProblem(FileProblem::missing));
    // An extension that leads out of the folder is refused for its form. It isn't reported as
    // missing, as an ordinary name without a file is.
    EXPECT_EQ(restored("/../../x"), MediaProblem(FileProblem::wrongKind));
    const QString song = made.make(u"Ton.wav"_s, u"-f lavfi -i sine=duration=1"_s);
    // The link bears exactly the name the reference asks for and leads to a sound that exists, so
    // its being a link is the one reason left to refuse it.
    ASSERT_TRUE(QFile::link(song, folder.file(u"0A1B2C3D-0A1B-4C3D-8A1B-0A1B2C3D4E5F.wav"_s)));
    EXPECT_EQ(restored("wav"), MediaProblem(FileProblem::wrongKind));
}

TEST_F(ProjectClipTest, Draft_ClipIsFoundByItsBytes)
{
    const QString original = made.make(u"Ton.wav"_s, u"-f lavfi -i sine=duration=1"_s);
    DraftMedia written;
    const std::string reference = records::write(clip(original), records::Context(written)).value();

    // The receiver gets the bare blobs. Name and extension have to come from the reference, which
    // is why it is read as a DraftMedia::Clip next.
    DraftMedia received(written.blobs());
    EXPECT_FALSE(records::read<ProjectClip>(reference, records::Context(received))) << "its media is not restored yet";
    const auto named = records::read<DraftMedia::Clip>(reference).value();
    ASSERT_TRUE(received.restoreClip(named, false));
    const ProjectClip read = records::read<ProjectClip>(reference, records::Context(received)).value();
    EXPECT_EQ(read.media()->name, u"Ton.wav"_s);
    EXPECT_EQ(bytesOf(read.media()->file), bytesOf(original));

    // The first two calls keep the digest that has just worked, so the refusal must come from the
    // path separator in the name or in the extension.
    EXPECT_FALSE(received.restoreClip({named.sha256, u"wav"_s, u"../Ton"_s}, false));
    EXPECT_FALSE(received.restoreClip({named.sha256, u"w/v"_s, u"Ton"_s}, false));
    EXPECT_FALSE(received.restoreClip({QString(64, u'0'), u"wav"_s, u"Ton"_s}, false));
}

TEST_F(ProjectClipTest, Restore_KnownMedia_IsDecodedOnlyToBeHeard)
{
    const QString original = made.make(u"Ton.flac"_s, u"-f lavfi -i sine=duration=2 -metadata title=Lied"_s);
    const std::string reference = records::write(clip(original), context).value();
    const auto restored = [&] {
        ProjectClip read = records::read<ProjectClip>(reference, context).value();
        EXPECT_TRUE(read.restore(folder.path, false));
        return read.media();
    };
    const auto media = restored();
    const auto fresh = QuizMediaSource::open(original, false).value();
    // Restoring takes duration, title and levels from what is remembered and leaves the samples
    // undecoded. They are needed when pcm is called further down.
    EXPECT_FALSE(QFile::exists(media->folder->samples()));
    EXPECT_EQ(std::tie(media->duration, media->title, media->levels),
              std::tie(fresh->duration, fresh->title, fresh->levels));
    EXPECT_EQ(media->pcm(40'000, 5000), fresh->pcm(40'000, 5000));

    // What is remembered of a file that has become another one doesn't count.
    const QString file = folder.file(QDir(folder.path).entryList(QDir::Files).front());
    // The new file lies under the old name but lasts one second instead of two. A duration of 2
    // would mean that the remembered values were used without checking the file.
    ASSERT_TRUE(QFile::remove(file) && QFile::copy(made.make(u"Kurz.flac"_s, u"-f lavfi -i sine=duration=1"_s), file));
    EXPECT_EQ(restored()->duration, 1);
}
