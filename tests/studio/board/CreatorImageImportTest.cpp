/*
 * Writes real files to a temporary folder, loads them into question 1 and checks which pictures
 * arrive and which notice remains. A load checks its addresses at once and says by its result
 * whether it started; the pictures come in later through the event loop. What a test does between
 * loading and finishing therefore happens before the result is applied, which is how overlapping
 * loads and changes by the author are staged.
 */
#include "board/operations/CreatorImageImport.h"
#include "model/DocumentExit.h"
#include "platform/ValueAt.h"
#include "support/Pictures.h"
#include "support/TestSession.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using testing::ElementsAre;

namespace {

class ImageImport : public testing::Test
{
protected:
    // The suffix of the name decides the format in which the image is saved, so a name needs a
    // known one.
    QUrl file(const QString& name, QColor color, QSize size = {8, 6}) const
    {
        QImage image(size, QImage::Format_RGB32);
        image.fill(color);
        EXPECT_TRUE(image.save(folder.filePath(name)));
        return QUrl::fromLocalFile(folder.filePath(name));
    }
    // Creates a file that exists and can be opened but holds no image. With a picture's name it
    // passes the first check and fails when it is read.
    QUrl text(const QString& name) const
    {
        QFile file(folder.filePath(name));
        EXPECT_TRUE(file.open(QIODevice::WriteOnly) && file.write("kein Bild") > 0);
        return QUrl::fromLocalFile(file.fileName());
    }
    void ask(const CreatorQuestionModule& kind)
    {
        // Replaces the whole question, so pictures from an earlier step are gone.
        session.change([&](CreatorProject& project) { project.questions[1] = CreatorQuestion(kind); });
    }
    const CreatorQuestion& question() { return *session.data().questions.at(1); }
    std::optional<StudioImageNotice> notice() { return valueAt(import.notices(), 1); }
    void finish()
    {
        // Sleeps until an event arrives instead of spinning. It returns once no import is running,
        // and would hang if an import never ended.
        while (import.isImporting())
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    }
    QStringList names()
    {
        QStringList names;
        for (const QuizAsset& asset : question().visual.assets)
            names.append(asset.name);
        return names;
    }

    // The order of these members matters: the session is made from the surroundings and the import
    // from the session, and they are destroyed in reverse, the folder with its files last.
    QTemporaryDir folder;
    TestSurroundings surroundings;
    TestSession session{surroundings};
    CreatorImageImport import{session};
};

} // namespace

TEST_F(ImageImport, Load_IntoACollage_FillsTheChosenPlaceAndThenFreeOnes)
{
    ask(QuizVisualKind::collage);
    session.updateQuestion(1, [](CreatorQuestion& question) {
        question.visual.resizeCollage(6);
        question.visual.replace(1, picture(Qt::red), "eins");
        question.visual.replace(2, picture(Qt::red), "zwei");
    });
    ASSERT_TRUE(import.load(1, 4, {file("Katze.photo.png", Qt::blue), text("b.png"), file("c.png", Qt::green)}));
    EXPECT_TRUE(import.isImporting());
    EXPECT_EQ(notice(), StudioImageNotice::loading);
    finish();
    // Places are given out before the files are read: the first file gets the chosen 4, b.png the
    // free 0 and c.png the free 3. As b.png cannot be read, 0 stays empty rather than passing to
    // the next file. Just the last suffix is cut from a name.
    EXPECT_THAT(names().first(6), ElementsAre("", "eins", "zwei", "c", "Katze.photo", ""));
    // One failure among several files is still told, although the other two have arrived.
    EXPECT_EQ(notice(), StudioImageNotice::unreadable);
}

TEST_F(ImageImport, Load_SeveralBesideAPrompt_TakesTheFirstAndSaysSo)
{
    ask(CreatorQuestionModule::freeText);
    // A single address that is not a local file refuses the whole load, including the good file
    // before it.
    EXPECT_FALSE(import.load(1, 0, {file("a.png", Qt::blue), QUrl("https://example.org/b.png")}));
    ASSERT_TRUE(import.load(1, 0, {file("a.png", Qt::blue, {3200, 800}), file("b.png", Qt::red)}));
    finish();
    // The picture is halved from 3200 × 800, which keeps its proportions.
    EXPECT_EQ(question().image.picture().size(), QSize(1600, 400));
    EXPECT_EQ(question().image.picture().pixelColor(5, 5), QColor(Qt::blue));
    EXPECT_EQ(notice(), StudioImageNotice::limited);
}

TEST_F(ImageImport, Load_OfMorePixelsThanThereIsRoomFor_SaysSo)
{
    ask(CreatorQuestionModule::freeText);
    // One bit per pixel keeps these 81 million pixels at about 10 MB here, where 32 bits each
    // would take over 300 MB.
    QImage wide(9000, 9000, QImage::Format_Mono);
    wide.fill(0);
    const QString path = folder.filePath("Wandkarte.png");
    ASSERT_TRUE(wide.save(path));
    // The load still starts; the size is refused while reading and shows up as a notice.
    ASSERT_TRUE(import.load(1, 0, {QUrl::fromLocalFile(path)}));
    finish();
    EXPECT_EQ(notice(), StudioImageNotice::tooLarge);
}

TEST_F(ImageImport, Load_OfAPhotoAsPhonesKeepIt_TellsWhatHelps)
{
    ask(CreatorQuestionModule::freeText);
    // The literals keep their zero bytes, where a byte array made from a plain character pointer
    // would end at the first one.
    const std::pair<QByteArray, StudioImageNotice> cases[] = {
        {"ftypheic\0\0\0\0mif1heic"_ba, StudioImageNotice::foreign},
        {"ftypavif\0\0\0\0avifmif1"_ba, StudioImageNotice::unreadable}, // of the web, and no photo of a phone
    };
    for (const auto& [kinds, told] : cases) {
        // Both cases use the same name and suffix, so the different notices can come from the
        // content alone.
        const QString path = folder.filePath("IMG_0412.HEIC");
        ASSERT_TRUE(writeFile(path, "\0\0\0\x18"_ba + kinds + QByteArray(400, '\0')));
        ASSERT_TRUE(import.load(1, 0, {QUrl::fromLocalFile(path)}));
        finish();
        EXPECT_EQ(notice(), told) << kinds.toStdString();
    }
}

TEST_F(ImageImport, Load_WhileAnotherRuns_KeepsTheLaterOne)
{
    ask(CreatorQuestionModule::freeText);
    import.load(1, 0, {file("a.png", Qt::blue)});
    import.load(1, 0, {file("b.png", Qt::red)});
    // No event was handled between the two loads, so both results are still due here. The first
    // must neither replace the later picture nor leave a notice behind.
    finish();
    EXPECT_EQ(question().image.picture().pixelColor(0, 0), QColor(Qt::red));
    EXPECT_EQ(notice(), std::nullopt);
}

TEST_F(ImageImport, StudioEnds_WhilePicturesAreOnTheirWay_WaitsForThem)
{
    ask(CreatorQuestionModule::freeText);
    import.load(1, 0, {file("a.png", Qt::blue)});
    // Takes the place of finish(): preparing the exit has to wait for the running import, and the
    // picture must be in the question when it returns.
    EXPECT_TRUE(QCoro::waitFor(DocumentExit::shared().prepare(nullptr)));
    EXPECT_FALSE(question().image.isNull());
    // With nothing left to wait for, preparing again succeeds as well.
    EXPECT_TRUE(QCoro::waitFor(DocumentExit::shared().prepare(nullptr)));
}

TEST_F(ImageImport, Load_WhileTheAuthorChangesThePicture_LeavesTheAuthorsChoice)
{
    ask(CreatorQuestionModule::freeText);
    import.load(1, 0, {file("a.png", Qt::blue)});
    // Comes after the load has started and before its result, which then has to notice that the
    // picture is no longer the one it set out to replace.
    session.updateQuestion(1, [](CreatorQuestion& question) { question.image = picture(Qt::green); });
    finish();
    EXPECT_EQ(question().image.picture().pixelColor(0, 0), QColor(Qt::green));
}

TEST_F(ImageImport, Take_WithoutFiles_ForgetsWhatWasChosen)
{
    ask(QuizVisualKind::collage);
    import.choose(1, 0);
    // Choosing remembers the question for which files are picked; a collage takes several at once.
    EXPECT_TRUE(import.allowsMultiple());
    import.take({});
    // Taking an empty list, as after a cancelled dialog, clears that choice, so a later take needs
    // a new one.
    EXPECT_FALSE(import.allowsMultiple());
    import.choose(1, 0);
    import.take({QUrl("smb://server/a.png")});
    EXPECT_EQ(notice(), StudioImageNotice::failed);
}
