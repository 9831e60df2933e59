/*
 * Checks the folder in which a studio keeps its media files: who owns it, when it disappears and
 * which files it accepts. Each MediaFolder has a directory of its own that goes with the object,
 * and removeLeftovers clears away those that outlived their process. Copies and excerpts are held
 * to size limits, tried at the limit or one byte beyond it.
 */
#include "questions/MediaFolder.h"
#include "questions/media/OfflineQuizMedia.h"

#include <gmock/gmock.h>

#include <QFileInfo>
#include <QTemporaryDir>

#include <unistd.h>

using namespace Qt::StringLiterals;
using Failure = QuizMediaFailure;

namespace {

// Sets the size without writing any content, so even files above the limit are made quickly. A
// failed ASSERT leaves only this helper; the calling test goes on.
void makeFile(const QString& path, qint64 size)
{
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.resize(size));
}

} // namespace

TEST(MediaFolder, Make_EachHasAFolderOfItsOwnAndTakesOnlyThatAlong)
{
    const QTemporaryDir parent;
    const MediaFolder kept = MediaFolder::make(parent.path()).value();
    QString gone;
    {
        // The inner scope destroys this folder while the other lives on. The file inside shows
        // that a folder is removed with its contents, and the path is copied out because the
        // object is gone afterwards.
        const MediaFolder other = MediaFolder::make(parent.path()).value();
        gone = other.path();
        makeFile(other.samples(), 1);
    }
    EXPECT_FALSE(QFileInfo::exists(gone));
    EXPECT_TRUE(QFileInfo::exists(kept.path()));
    // The parent must already exist; it is not created on the way.
    EXPECT_EQ(MediaFolder::make(parent.filePath(u"missing"_s)).error(), FileProblem::missing);
}

TEST(MediaFolder, RemoveLeftovers_OfAStudioThatWasKilled_LeavesWhatIsNotItsOwn)
{
    QTemporaryDir foreign(MediaFolder::largeFiles() + u"/other-XXXXXX"_s);
    const MediaFolder left = MediaFolder::make().value();
    makeFile(left.samples(), 1);
    // The name carries the id of a process, here the parent, which is running during the test, so
    // the folder must stay. The one in left belongs to this process and is removed although its
    // object still lives, so removeLeftovers has to run before a process uses a folder of its own.
    QTemporaryDir running(MediaFolder::largeFiles() + u"/tavvel-media-%1-XXXXXX"_s.arg(getppid()));
    MediaFolder::removeLeftovers();
    EXPECT_FALSE(QFileInfo::exists(left.path()));
    EXPECT_TRUE(QFileInfo::exists(foreign.path()));
    EXPECT_TRUE(QFileInfo::exists(running.path())) << "its studio still plays it";
}

TEST(MediaFolder, Copy_FileAboveTheLimit_IsRefusedBeforeAByteIsWritten)
{
    const QTemporaryDir files;
    const MediaFolder folder = MediaFolder::make(files.path()).value();
    const QString large = files.filePath(u"large.mp3"_s);
    makeFile(large, MediaFolder::largestFile + 1);
    EXPECT_EQ(folder.copy(large).error(), MediaProblem(Failure::size));
    EXPECT_FALSE(QFileInfo::exists(folder.source(u"mp3"_s)));
    // Shrinks the same file to three bytes, so only its size can explain why the copy now
    // succeeds.
    makeFile(large, 3);
    EXPECT_EQ(folder.copy(large), folder.source(u"mp3"_s));
}

TEST(MediaFolder, ExcerptBytes_NoneOrTooMany_AreToldApart)
{
    const QTemporaryDir files;
    const MediaFolder folder = MediaFolder::make(files.path()).value();
    // Gives an empty text when the excerpt can be read, otherwise the sentence shown for the
    // fault. Each call resizes the same file: 0 bytes means no excerpt was made, exactly maxBytes
    // is still accepted, and one byte more is too large.
    const auto problem = [&](qint64 size) {
        makeFile(folder.excerpt(), size);
        const auto bytes = folder.excerptBytes();
        return bytes ? QString() : sentence(bytes.error());
    };
    EXPECT_EQ(problem(0), u"Der Ausschnitt konnte nicht erzeugt werden."_s);
    EXPECT_EQ(problem(OfflineQuizMedia::maxBytes), QString());
    EXPECT_EQ(problem(OfflineQuizMedia::maxBytes + 1),
              u"Der Ausschnitt ist größer als 63 MiB. Bitte einen kürzeren wählen."_s);
}
