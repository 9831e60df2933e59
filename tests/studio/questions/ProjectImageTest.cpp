/*
 * Tests how a picture is written as a reference and found again in a project folder, a transfer
 * package or a draft. In a folder it lies as a PNG named by its id, and it is decoded when
 * somebody asks for it, so a project can open although a picture inside is damaged. The tests also
 * cover which faults are noticed on reading and which on looking, when a file is written again,
 * and how decoded pictures share memory and give it back. Folder and package keep the id, while a
 * draft names the picture by its digest.
 */
#include "questions/ProjectImage.h"
#include "questions/AssetFolder.h"
#include "questions/media/DraftMedia.h"
#include "questions/media/QuizTransferAssets.h"

#include "support/Pictures.h"

#include <gmock/gmock.h>

#include <QDir>
#include <QTemporaryDir>

using namespace Qt::StringLiterals;

namespace {

struct ProjectImageInFolder : testing::Test {
    QTemporaryDir temporary;
    // Folder and context depend on the members before them, so this order of declaration has to
    // stay.
    AssetFolder folder{temporary.path()};
    records::Context context{folder};

    QStringList files() const { return QDir(folder.path).entryList(QDir::Files | QDir::Hidden); }

    /// Writes a picture whose file then holds none any more, though it looks whole.
    std::string writeDamaged()
    {
        const std::string reference = records::write(ProjectImage(picture(Qt::red)), context).value();
        const QString file = folder.file(files().front());
        QByteArray png = *readFile(file);
        // Zeroes everything from the name of the first data chunk up to the name of the end chunk.
        // Length, header and end of the file stay as they were, so the damage shows when the
        // picture is decoded and not before.
        std::fill(png.begin() + png.indexOf("IDAT"), png.begin() + png.indexOf("IEND"), '\0');
        EXPECT_TRUE(writeFile(file, png));
        return reference;
    }
};

} // namespace

TEST_F(ProjectImageInFolder, Write_SamePictureAgain_KeepsItsOneFile)
{
    ProjectImage image = picture(QColor(10, 20, 30, 40));
    const std::string reference = records::write(image, context).value();
    // The reference is nothing but the id as a JSON string, and the file name is the same id with
    // its ending.
    EXPECT_EQ(reference, '"' + uuidText(image.id()).toStdString() + '"');
    EXPECT_EQ(files(), QStringList{uuidText(image.id()) + u".png"_s});

    const auto read = records::read<ProjectImage>(reference, context);
    ASSERT_TRUE(read) << read.error().message();
    EXPECT_EQ(read->picture(), image.picture());
    EXPECT_EQ(records::write(*read, context), reference);
    EXPECT_EQ(files().size(), 1);

    // Assigning a QImage builds a new ProjectImage with an id of its own. Equal pixels therefore
    // don't lead back to the first file.
    image = image.picture();
    ASSERT_TRUE(records::write(image, context));
    EXPECT_EQ(files().size(), 2) << "a picture that was set again gets a file of its own";
}

TEST_F(ProjectImageInFolder, Read_MissingOrDamagedFile_IsRefusedAtItsPlace)
{
    const ProjectImage image = picture(Qt::red);
    const std::string reference = records::write(image, context).value();
    QFile file(folder.file(files().front()));
    // Half a file is refused on reading already, unlike the one from writeDamaged, whose length
    // and end are intact.
    ASSERT_TRUE(file.resize(file.size() / 2));
    EXPECT_FALSE(records::read<ProjectImage>(reference, context));
    const QString named = u"Das Bild „%1“ fehlt oder ist beschädigt. "_s.arg(files().front());
    // The failed read leaves its message in the folder, naming the file and the cause. The next
    // failure replaces it, as the check for the missing file shows.
    EXPECT_EQ(folder.problem, named + sentence(FileProblem::damaged));
    ASSERT_TRUE(file.remove());
    EXPECT_FALSE(records::read<ProjectImage>(reference, context));
    EXPECT_EQ(folder.problem, named + sentence(FileProblem::missing));
}

TEST_F(ProjectImageInFolder, Read_LinkOutOfTheFolder_IsRefused)
{
    const std::string reference = records::write(ProjectImage(picture(Qt::red)), context).value();
    const QString file = folder.file(files().front());
    const QTemporaryDir elsewhere;
    // The picture itself stays whole and readable at its new place, so the read below can fail
    // only because the file is now a link.
    ASSERT_TRUE(QFile::rename(file, elsewhere.filePath("private.png")));
    ASSERT_TRUE(QFile::link(elsewhere.filePath("private.png"), file));
    EXPECT_FALSE(records::read<ProjectImage>(reference, context));
}

TEST_F(ProjectImageInFolder, Picture_LargerThanAnyOfOurs_IsMadeSmallerAndReadOnce)
{
    // One bit per pixel keeps this picture at about 2 MB, where 32 bits would take 72 MB.
    QImage wide(6000, 3000, QImage::Format_Mono);
    wide.fill(0);
    const std::string reference = records::write(ProjectImage(wide), context).value();
    const auto set = records::read<std::vector<ProjectImage>>('[' + reference + ',' + reference + ']', context);
    ASSERT_TRUE(set) << set.error().message();
    // The longer side is brought down to 2048 and the other follows in proportion: 3000 * 2048 /
    // 6000 = 1024.
    EXPECT_EQ(set->at(0).picture().size(), QSize(2048, 1024));
    // Equal cache keys mean that both images share the same pixels, so the file named twice was
    // decoded once.
    EXPECT_EQ(set->at(0).picture().cacheKey(), set->at(1).picture().cacheKey());

    // The same limit holds for a package, which has no folder to read from.
    QuizTransferAssets package;
    const std::string packed = records::write(ProjectImage(wide), records::Context(package)).value();
    const auto received = records::read<ProjectImage>(packed, records::Context(package));
    EXPECT_EQ(received->picture().size(), QSize(2048, 1024));
}

TEST_F(ProjectImageInFolder, Pictures_WithFiles_StayInMemoryOnlyWhileSomebodyShowsThem)
{
    QImage large(2048, 2048, QImage::Format_RGB32);
    large.fill(Qt::red);
    std::vector<ProjectImage> images;
    // A copy for each image gives it pixels and a cache key of its own. Each takes 2048 * 2048 * 4
    // bytes, or 16 MiB, and the six together 96 MiB.
    for (int i = 0; i < 6; ++i)
        images.emplace_back(large.copy());
    // Holding the QImage keeps the first picture in use, while for the second just its key is
    // noted, so nobody shows that one.
    const QImage shown = images[0].picture();
    const qint64 seen = images[1].picture().cacheKey();
    ASSERT_TRUE(records::write(images, context));
    // Looking at all six in turn makes those that nobody holds push each other out. Their pixels
    // must still be right when they come back from the files.
    for (const ProjectImage& image : images)
        EXPECT_EQ(image.picture(), large);
    EXPECT_EQ(images[0].picture().cacheKey(), shown.cacheKey()) << "it isn't read again for each who shows it";
    EXPECT_NE(images[1].picture().cacheKey(), seen) << "it has made room for others";
}

TEST_F(ProjectImageInFolder, Write_FileDeletedMeanwhile_WritesItAnew)
{
    const ProjectImage drawn = picture(Qt::red);
    const std::string reference = records::write(drawn, context).value();
    const auto read = records::read<ProjectImage>(reference, context);
    ASSERT_TRUE(read) << read.error().message();

    const QString file = folder.file(files().front());
    ASSERT_TRUE(QFile::remove(file));
    // The reference must stay the same, because other text may already contain it. The file comes
    // back under its old id.
    EXPECT_EQ(records::write(*read, context), reference);
    // The file's pixels pass through ProjectImage as the drawn ones did, so both sides are
    // compared in the same form.
    EXPECT_EQ(ProjectImage(QImage(file)).picture(), drawn.picture());
}

TEST_F(ProjectImageInFolder, Picture_DamagedWithinItsFile_IsNotWrittenElsewhere)
{
    const std::string reference = writeDamaged();
    const QString file = folder.file(files().front());
    const auto read = records::read<ProjectImage>(reference, context);
    ASSERT_TRUE(read) << "a project opens without looking at its pictures";
    // isNull tells whether a picture was set at all, not whether it can be decoded. That is why it
    // differs from picture().isNull() here.
    EXPECT_FALSE(read->isNull());
    EXPECT_TRUE(read->picture().isNull());
    EXPECT_EQ(records::write(*read, context), reference) << "the file stays as it is";
    ASSERT_TRUE(QFile::remove(file));
    // With the file gone there are no pixels to write it anew from, so writing fails instead of
    // leaving a reference to nothing. The package refuses for the same reason.
    EXPECT_FALSE(records::write(*read, context));
    QuizTransferAssets package;
    EXPECT_FALSE(records::write(*read, records::Context(package)));
}

TEST_F(ProjectImageInFolder, Picture_DamagedAndLookedAtTwice_IsForgottenWithItsProject)
{
    const std::string reference = writeDamaged();
    for (int project = 0; project < 10; ++project) {
        AssetFolder opened{temporary.path()};
        const auto read = records::read<ProjectImage>(reference, records::Context(opened));
        // The second look asks again for a picture that has already failed to decode once, and
        // must get the same empty answer.
        for (int look = 0; look < 2; ++look)
            EXPECT_TRUE(read->picture().isNull());
    }
    // Ten projects have come and gone with the damaged picture. These four take 64 MiB, so older
    // entries have to be cleared away, and those of the closed projects must not get in the way.
    std::vector<ProjectImage> large; // which need the room of those that nobody shows
    for (int i = 0; i < 4; ++i)
        large.emplace_back(QImage(2048, 2048, QImage::Format_RGB32));
    EXPECT_TRUE(records::write(large, context));
}

TEST_F(ProjectImageInFolder, Write_FolderGone_IsRefused)
{
    ASSERT_TRUE(temporary.remove());
    EXPECT_FALSE(records::write(ProjectImage(picture(Qt::red)), context));
}

TEST(ProjectImage, NoPicture_IsNullWhereverItLies)
{
    EXPECT_EQ(records::write(ProjectImage()), "null");
    EXPECT_TRUE(records::read<ProjectImage>("null")->isNull());
    // Without a context there is nowhere to put the file, so writing is refused, whereas an empty
    // picture needs no file and becomes null.
    EXPECT_FALSE(records::write(ProjectImage(picture(Qt::red)))) << "a picture needs a place to lie in";
}

TEST(ProjectImage, Package_TakesThePictureAndHandsItBack)
{
    const ProjectImage image = picture(Qt::green);
    QuizTransferAssets packed;
    const std::string reference = records::write(image, records::Context(packed)).value();

    QuizTransferAssets opened(packed.files());
    const auto read = records::read<ProjectImage>(reference, records::Context(opened));
    ASSERT_TRUE(read) << read.error().message();
    EXPECT_EQ(read->picture(), image.picture());
    EXPECT_EQ(read->id(), image.id());
    // Reading takes the file out of the unused ones, so a package with nothing left over was used
    // completely.
    EXPECT_TRUE(opened.unused().isEmpty());

    QuizTransferAssets empty;
    EXPECT_FALSE(records::read<ProjectImage>(reference, records::Context(empty)));
}

TEST(ProjectImage, Draft_NamesThePictureByItsBytes)
{
    const ProjectImage image = picture(Qt::blue);
    DraftMedia written;
    const std::string reference = records::write(image, records::Context(written)).value();
    // The draft's reference is an object with the digest of the picture's bytes, not the id that
    // folder and package write.
    EXPECT_EQ(reference, "{\"sha256\":\"" + image.draftDigest()->toStdString() + "\"}");

    DraftMedia received(written.blobs());
    const auto read = records::read<ProjectImage>(reference, records::Context(received));
    ASSERT_TRUE(read) << read.error().message();
    EXPECT_EQ(read->picture(), image.picture());
    EXPECT_EQ(read->draftDigest(), image.draftDigest());
}
