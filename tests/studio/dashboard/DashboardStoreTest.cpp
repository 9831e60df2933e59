/*
 * Checks what DashboardStore reads from and writes to the disk: the index of projects, their
 * covers, the avatar and thumbnails. Projects lie in folders named after their ids, with the
 * document and an imported cover inside, while the avatar lies beside the Projects folder. The
 * tests prepare or damage these files directly, call the store and block on the result of its
 * future. The index is read afresh for each look at a project, so the expectations show what was
 * really stored.
 */
#include "dashboard/DashboardStore.h"
#include "model/ProjectStore.h"
#include "sketch/page/SketchPage.h"
#include "support/SampleProject.h"

#include <QDir>
#include <QImage>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;
using Status = EditorTrace::Status;

namespace {

class DashboardFiles : public Test
{
protected:
    QString path(const QString& name) const { return m_temporary.filePath(name); }
    QString folderOf(const QUuid& project) const { return path("Projects/" + uuidText(project)); }

    QUuid save(const CreatorProject& project) const
    {
        EXPECT_TRUE(ProjectStore().save(project, path("Projects")).result());
        return project.id;
    }
    // Insists that the text to replace is there. Otherwise a change of the file format would leave
    // the document intact and the test would check an undamaged project.
    void replaceInDocument(const QUuid& project, const QByteArray& from, const QByteArray& to) const
    {
        const QString document = folderOf(project) + "/project.json";
        QByteArray text = *readFile(document);
        ASSERT_TRUE(text.contains(from));
        ASSERT_TRUE(writeFile(document, text.replace(from, to)));
    }
    // Sets the time by hand, because files saved in quick succession can't be told apart reliably
    // by their own times. ReadWrite opens the document without emptying it.
    void setModified(const QUuid& project, int second) const
    {
        QFile document(folderOf(project) + "/project.json");
        ASSERT_TRUE(document.open(QFile::ReadWrite));
        ASSERT_TRUE(document.setFileTime(QDateTime::fromSecsSinceEpoch(second), QFile::FileModificationTime));
    }
    /// A picture of one colour.
    QUrl photo(QSize size, const QColor& color, const char* name = "photo.png") const
    {
        QImage image(size, QImage::Format_ARGB32);
        image.fill(color);
        EXPECT_TRUE(image.save(path(name)));
        return address(name);
    }
    QUrl address(const char* name) const { return QUrl::fromLocalFile(path(name)); }
    DashboardIndex index() { return store.index({}).result().value(); }
    // Gives a default project when the index is empty, so an expectation fails instead of reading
    // past the end.
    DashboardProject only() { return index().projects.value(0); }

private:
    // Has to stand before the store, whose initializer already asks path() for a folder in it.
    QTemporaryDir m_temporary;

protected:
    DashboardStore store{path("Projects")};
};

} // namespace

TEST_F(DashboardFiles, ProjectThatBeganAsAnother_HasItsCoverAndSketches)
{
    const QUuid project = save(sampleProject(1, 1)), apart = save(sampleProject(1, 1));
    ASSERT_TRUE(store.select(DashboardCover::momiji, project).result());
    const auto sketch = [&](const QUuid& of) { return SketchPage::path(path("Projects"), of, 2); };
    // The sketch has a folder of its own, which must exist before the file can be written.
    ASSERT_TRUE(makeFolder(QFileInfo(sketch(project)).path()) && writeFile(sketch(project), "Skizze"));

    store.copyBelongings(project, apart).waitForFinished();

    EXPECT_EQ(readFile(sketch(apart)), "Skizze");
    const DashboardIndex found = index();
    ASSERT_THAT(found.projects, SizeIs(2));
    // Both show the same preset, so it doesn't matter in which order the two are listed.
    EXPECT_EQ(found.projects[0].image, found.projects[1].image);
}

TEST_F(DashboardFiles, Index_ListsProjectsWithTheLastChangedFirst)
{
    // The Projects folder doesn't exist yet; that gives an empty index and no error.
    EXPECT_EQ(index(), DashboardIndex());
    CreatorProject tower = sampleProject(3, 2);
    CreatorProject unnamed;
    // A name of nothing but white space counts as none, and a substitute title is shown.
    unnamed.name = " \n";
    unnamed.mode = StudioMode::classic;
    save(tower);
    save(unnamed);
    setModified(tower.id, 1000);
    setModified(unnamed.id, 2000);

    const QList<DashboardProject> projects = index().projects;

    ASSERT_THAT(projects, SizeIs(2));
    EXPECT_EQ(projects[0].title, "Unbenannt");
    EXPECT_FALSE(projects[0].hasName);
    EXPECT_EQ(projects[1].title, "Flüsse Europas");
    EXPECT_EQ(projects[1].detail(), "2 Fragen  ·  2 Etagen");
    EXPECT_EQ(projects[1].modified, QDateTime::fromSecsSinceEpoch(1000));
    EXPECT_EQ(projects[1].image, url(DashboardCover::sakura));

    // With equal times the id decides, in descending order, so that the list doesn't change its
    // order from one reading to the next.
    setModified(unnamed.id, 1000);
    const auto byId = [](const DashboardProject& a, const DashboardProject& b) {
        return uuidText(a.id) > uuidText(b.id);
    };
    EXPECT_TRUE(std::ranges::is_sorted(index().projects, byId));
}

TEST_F(DashboardFiles, Index_WithDamagedProjects_CountsThemAndShowsTheOthers)
{
    save(sampleProject(1, 1));
    const QUuid newer = save(sampleProject(1, 1));
    // Built from the newest known version, so that the text is still found when that number rises.
    replaceInDocument(newer, "\"version\":" + QByteArray::number(CreatorProject::newest), R"("version":99)");
    const QUuid moved = save(sampleProject(1, 1));
    // The document is intact but its folder now bears another id than the project inside.
    ASSERT_TRUE(QDir().rename(folderOf(moved), folderOf(QUuid::createUuid())));
    ASSERT_TRUE(writeFile(folderOf(save(sampleProject(1, 1))) + "/project.json", "{"));
    ASSERT_TRUE(makeFolder(folderOf(QUuid::createUuid())));
    // The link leads to the document with version 99. That newer stays at 1 below shows that it
    // isn't counted there a second time.
    ASSERT_TRUE(QFile::link(folderOf(newer), folderOf(QUuid::createUuid())));
    ASSERT_TRUE(makeFolder(path("Projects/" + uuidText(QUuid::createUuid()).toLower())));
    ASSERT_TRUE(writeFile(path("Projects/notes.txt"), "x"));

    const DashboardIndex found = index();

    EXPECT_THAT(found.projects, SizeIs(1));
    EXPECT_THAT(found.readFailures, ElementsAre(Pair(Status::corrupt, 4), Pair(Status::missing, 1)));
    // The sum of the failures: 4 corrupt and 1 missing. With both kinds present, the index as a
    // whole is marked as failed.
    EXPECT_EQ(found.unreadable(), 5);
    EXPECT_EQ(found.newer, 1);
    EXPECT_EQ(found.readStatus(), Status::failed);
}

TEST_F(DashboardFiles, Index_ThatIsStopped_EndsAsCancelled)
{
    save(sampleProject(1, 1));
    std::stop_source stop;
    // Stopped before the index is asked for, so the outcome doesn't depend on how fast the reading
    // is.
    stop.request_stop();
    EXPECT_EQ(store.index(stop.get_token()).result().error().status, Status::cancelled);
}

TEST_F(DashboardFiles, Cover_ChangesBetweenPhotoAndPreset)
{
    const QUuid project = save(sampleProject(1, 1));
    const QUrl cover = QUrl::fromLocalFile(folderOf(project) + "/cover.jpg");
    // Larger than a cover may be and transparent, to check two conversions at once: 3000 by 1500
    // is scaled to 2048 by 1024, keeping 2:1, and the transparent pixels turn white, as JPEG has
    // no alpha channel.
    const QUrl source = photo({3000, 1500}, Qt::transparent);

    ASSERT_TRUE(store.select(DashboardCover::momiji, project).result());
    EXPECT_EQ(only().image, url(DashboardCover::momiji));
    ASSERT_TRUE(store.importPhoto(source, project).result());
    EXPECT_EQ(only().image, cover);
    EXPECT_EQ(QImage(cover.toLocalFile()).size(), QSize(2048, 1024));
    EXPECT_EQ(QImage(cover.toLocalFile()).pixelColor(0, 0), QColor(Qt::white));
    ASSERT_TRUE(store.select(DashboardCover::verdant, project).result());
    EXPECT_EQ(only().image, url(DashboardCover::verdant));
    // Choosing a preset leaves the photo in the folder, which is why usePhoto() can bring it back
    // without another import. The preset in turn stays known as the fallback.
    EXPECT_EQ(only().customCover, cover);
    ASSERT_TRUE(store.usePhoto(project).result());
    EXPECT_EQ(only().image, cover);
    EXPECT_EQ(only().fallbackImage, url(DashboardCover::verdant));
}

TEST_F(DashboardFiles, ImportPhoto_ThatIsNone_KeepsThePresetAndSaysWhy)
{
    const QUuid project = save(sampleProject(1, 1));
    ASSERT_TRUE(store.select(DashboardCover::momiji, project).result());
    ASSERT_TRUE(writeFile(path("photo.png"), "no picture"));

    EXPECT_EQ(store.importPhoto(address("photo.png"), project).result().error().status, Status::corrupt);
    // photo() overwrites the unreadable file with a real picture first, so this failure comes from
    // the unknown project alone.
    EXPECT_EQ(store.importPhoto(photo({4, 4}, Qt::red), QUuid::createUuid()).result().error().status, Status::missing);
    EXPECT_EQ(only().image, url(DashboardCover::momiji));
    EXPECT_EQ(only().customCover, QUrl());
}

TEST_F(DashboardFiles, Avatar_IsKeptBesideTheProjectsUntilItIsRemoved)
{
    ASSERT_TRUE(store.importAvatar(photo({500, 1000}, Qt::red)).result());
    // The shorter side becomes 192: 500 by 1000 is scaled by 0.384 to 192 by 384, without
    // cropping.
    EXPECT_EQ(QImage(path("avatar.jpg")).size(), QSize(192, 384));
    EXPECT_TRUE(store.removeAvatar().result());
    EXPECT_FALSE(QFile::exists(path("avatar.jpg")));
    // Removing an avatar that is already gone succeeds too.
    EXPECT_TRUE(store.removeAvatar().result());
}

TEST_F(DashboardFiles, Thumbnail_IsNeverEnlarged_AndFallsBack)
{
    const QUrl small = photo({40, 20}, Qt::red, "small.png");
    const QUrl cover = url(DashboardCover::sakura);
    EXPECT_EQ(store.thumbnail(small, {}, 100).result().size(), QSize(40, 20));
    // The file is absent, so the preset is scaled to the width asked for. Without a fallback, or
    // when stopped, the image is null.
    EXPECT_EQ(store.thumbnail(address("none.png"), cover, 160).result().size(), QSize(160, 90));
    EXPECT_TRUE(store.thumbnail(address("none.png"), {}, 100).result().isNull());
    std::stop_source stop;
    stop.request_stop();
    EXPECT_TRUE(store.thumbnail(small, {}, 100, stop.get_token()).result().isNull());
}
