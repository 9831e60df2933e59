/*
 * Turns each request about covers, sketches, the avatar or the project list into a job for one of
 * two workers and hands back its future. Stored files and the scan go through m_files, while
 * thumbnails load on m_pictures, so a slow picture doesn't hold up the index. Paths are worked out
 * before a job is queued and captured by value. A project's cover consists of a photo, the name of
 * a chosen preset, and a mark whose presence puts the preset before the photo.
 */
#include "dashboard/DashboardStore.h"

#include "dashboard/CoverFiles.h"
#include "platform/Drives.h"
#include "platform/PictureFile.h"
#include "platform/RecordTypes.h"
#include "questions/StudioImageNotice.h"
#include "sketch/page/SketchPage.h"

#include <QBuffer>
#include <QDir>
#include <QFileInfo>
#include <QPainter>

using namespace Qt::StringLiterals;

namespace {

constexpr int coverSize = 2048; // pixels of the longer side
constexpr int avatarSize = 384;

FileResult<QImage> pictureAt(const QUrl& place, int size)
{
    // Qt opens resources by a path with a leading colon, not by URL: "qrc:/covers/a.png" becomes
    // ":/covers/a.png".
    return readChosenPicture(place.scheme() == u"qrc" ? u':' + place.path() : place.toLocalFile(), size);
}

/// As a photo, which has no transparent places.
QByteArray jpegOf(const QImage& picture)
{
    // Painting over white settles what transparent places become. Saved directly, they would show
    // whatever colour is stored beneath them, often black.
    QImage photo(picture.size(), QImage::Format_RGB32);
    photo.fill(Qt::white);
    // The painter is a temporary that ends with this statement, so nothing is still painting on
    // the photo when it is saved.
    QPainter(&photo).drawImage(0, 0, picture);
    QByteArray bytes;
    QBuffer buffer(&bytes);
    photo.save(&buffer, "JPEG", 90);
    return bytes;
}

ProjectResult<void> removeIfThere(const QString& file)
{
    // Asked first, because the test below would take a file that is merely away for one that is
    // gone, and report success.
    if (isAway(file))
        return tl::unexpected(ProjectProblem::of(FileProblem::failed));
    // A file that was never there counts as removed, so calling this twice succeeds. Only one that
    // survives the attempt is a denial.
    if (QFile::remove(file) || !QFileInfo::exists(file))
        return {};
    return tl::unexpected(ProjectProblem::of(FileProblem::denied));
}

void copyIfThere(const QString& from, const QString& to)
{
    if (!QFileInfo(from).isFile())
        return;
    // The target's folder may not exist yet. A failure is logged and goes no further, so the
    // remaining files still get their turn.
    const auto copied = makeFolder(QFileInfo(to).path()).and_then([&] { return copyFile(from, to); });
    if (!copied)
        qWarning("%s: %s", qUtf8Printable(from), qUtf8Printable(sentence(copied.error())));
}

QString pictureSentence(FileProblem problem)
{
    switch (problem) {
    case FileProblem::tooLarge: return u"Dieses Bild ist zu groß. Bitte verkleinere es vorher."_s;
    case FileProblem::foreign: return records::textOf(StudioImageNotice::foreign);
    default: return u"Dieses Bild kann nicht gelesen werden."_s;
    }
}

ProjectResult<void> storePicture(const QUrl& from, int size, const QString& to)
{
    // The picture is read before anything is written, so an unreadable one leaves the earlier file
    // untouched.
    const auto picture = pictureAt(from, size);
    if (!picture)
        return tl::unexpected(ProjectProblem{EditorTrace::Status::corrupt, pictureSentence(picture.error())});
    return writeFile(to, jpegOf(*picture)).map_error(ProjectProblem::of);
}

} // namespace

CoverFiles DashboardStore::coverOf(const QUuid& project) const
{
    return CoverFiles(m_projects + u'/' + uuidText(project));
}

QFuture<ProjectResult<DashboardIndex>> DashboardStore::index(std::stop_token stopped)
{
    return m_files.run([this, stopped] { return m_scan.read(m_projects, stopped); });
}

QFuture<ProjectResult<void>> DashboardStore::select(DashboardCover cover, const QUuid& project)
{
    return m_files.run([cover, files = coverOf(project)] {
        // The name comes before the mark: if writing it fails, no mark is set that would point to
        // a missing choice.
        return writeFile(files.presetName, records::textOf(cover).toUtf8())
            .and_then([&] { return writeFile(files.presetMark, {}); })
            .map_error(ProjectProblem::of);
    });
}

QFuture<ProjectResult<void>> DashboardStore::usePhoto(const QUuid& project)
{
    // Removing the mark is enough. The preset's name stays on disk, without effect until a mark is
    // written again.
    return m_files.run([files = coverOf(project)] { return removeIfThere(files.presetMark); });
}

QFuture<ProjectResult<void>> DashboardStore::importPhoto(const QUrl& picture, const QUuid& project)
{
    return m_files.run([picture, files = coverOf(project)] {
        // The mark goes only once the photo is stored, so a failed import leaves a chosen preset
        // showing.
        return storePicture(picture, coverSize, files.photo).and_then([&] { return removeIfThere(files.presetMark); });
    });
}

QFuture<void> DashboardStore::copyBelongings(const QUuid& from, const QUuid& to)
{
    // The path for 0 serves only to find the folder; the sketches themselves are found by listing
    // it.
    const auto sketches = [this](const QUuid& project) {
        return QFileInfo(SketchPage::path(m_projects, project, 0)).dir();
    };
    return m_files.run([cover = coverOf(from), itsCover = coverOf(to), drawn = sketches(from), its = sketches(to)] {
        copyIfThere(cover.photo, itsCover.photo);
        copyIfThere(cover.presetName, itsCover.presetName);
        copyIfThere(cover.presetMark, itsCover.presetMark);
        for (const QString& sketch : drawn.entryList({u"*.json"_s}, QDir::Files))
            copyIfThere(drawn.filePath(sketch), its.filePath(sketch));
    });
}

QFuture<ProjectResult<void>> DashboardStore::importAvatar(const QUrl& picture)
{
    return m_files.run([picture, avatar = avatarFile()] {
        return makeFolder(QFileInfo(avatar).path()).map_error(ProjectProblem::of).and_then([&] {
            return storePicture(picture, avatarSize, avatar);
        });
    });
}

QFuture<ProjectResult<void>> DashboardStore::removeAvatar()
{
    return m_files.run([avatar = avatarFile()] { return removeIfThere(avatar); });
}

QFuture<QImage> DashboardStore::thumbnail(const QUrl& picture, const QUrl& fallback, int size, std::stop_token stopped)
{
    return m_pictures.run([=] {
        // A stop is noticed before each read, not during one. When stopped, or when neither
        // picture can be read, the result is a null image.
        for (const QUrl& each : {picture, fallback})
            if (!each.isEmpty() && !stopped.stop_requested())
                if (const auto read = pictureAt(each, size))
                    return *read;
        return QImage();
    });
}

// Beside the projects folder, not in it: "/data/Projects" gives "/data/avatar.jpg".
QString DashboardStore::avatarFile() const { return QFileInfo(m_projects).path() + u"/avatar.jpg"_s; }

QUrl DashboardStore::avatar() const { return QUrl::fromLocalFile(avatarFile()); }
