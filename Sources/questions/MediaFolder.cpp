/*
 * Gives each piece of media a directory whose name carries the process id and a random id, and
 * deletes it with the owning object. Sources come in by copy or by hard link, and the excerpt is
 * read back as bytes. The process id lets a later start tell abandoned directories from those in
 * use.
 */
#include "questions/MediaFolder.h"

#include "platform/Text.h"
#include "questions/media/OfflineQuizMedia.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>

#include <csignal>
#include <unistd.h>

namespace {

const QString ownName = QStringLiteral("tavvel-media-"); // followed by the process that works there

/// Another studio of the same user may run, in another session.
bool belongsToAnother(const QString& name)
{
    // Split at the hyphens, "tavvel-media-123-…" has 123 as its third section. Text that is no
    // number gives 0, which is ruled out below because kill() would take it for the whole process
    // group.
    const pid_t process = name.section(u'-', 2, 2).toInt();
    // Signal 0 delivers nothing and just asks whether the process exists. Our own id counts as
    // left over, since ids are used again; hence the clearing has to come before this process
    // makes a folder.
    return process > 0 && process != getpid() && kill(process, 0) == 0;
}

} // namespace

FileResult<MediaFolder> MediaFolder::make(const QString& parent)
{
    if (!QFileInfo(parent).isDir())
        return tl::unexpected(FileProblem::missing);
    const QString path = parent + u'/' + ownName + QString::number(getpid()) + u'-' + uuidText(QUuid::createUuid());
    // The folder is moved into the result, which empties the temporary's path. Otherwise its
    // destructor would delete the new directory at once.
    return makeFolder(path).map([&path] { return MediaFolder(path); });
}

// Half an hour of decoded sound takes 659 MiB, and "/tmp" often lies in memory.
QString MediaFolder::largeFiles() { return qEnvironmentVariable("TMPDIR", QStringLiteral("/var/tmp")); }

void MediaFolder::removeLeftovers()
{
    // To have the folder look for the name would bring a library for patterns to every start.
    for (const QFileInfo& left : QDir(largeFiles()).entryInfoList(QDir::Dirs | QDir::NoSymLinks))
        if (left.fileName().startsWith(ownName) && left.ownerId() == getuid() && !belongsToAnother(left.fileName()))
            QDir(left.filePath()).removeRecursively();
}

MediaFolder::~MediaFolder()
{
    // A moved-from object has an empty path, which QDir takes for the current directory: without
    // this test that would be deleted.
    if (!m_path.isEmpty())
        QDir(m_path).removeRecursively();
}

QString MediaFolder::source(const QString& ext) const
{
    return m_path + (ext.isEmpty() ? QStringLiteral("/source") : QStringLiteral("/source.") + ext);
}

MediaResult<QString> MediaFolder::copy(const QString& file, const std::stop_token& stopped) const
{
    const QFileInfo info(file);
    // A missing file gets past this and has size 0; opening it then reports the problem.
    if (info.exists() && !info.isFile())
        return failed(QuizMediaFailure::link);
    if (info.size() > largestFile)
        return failed(QuizMediaFailure::size);

    QFile from(file);
    QFile to(source(info.suffix()));
    if (!from.open(QIODevice::ReadOnly | QIODevice::Unbuffered))
        return failed(problemOf(from));
    if (!to.open(QIODevice::WriteOnly | QIODevice::Unbuffered))
        return failed(problemOf(to));
    QByteArray part(1 << 20, Qt::Uninitialized);
    // Zero ends the loop at the end of the file, while a negative result enters it and is reported
    // there. A stop is noticed between parts, so after at most 1 MiB more.
    while (const qint64 got = from.read(part.data(), part.size())) {
        if (stopped.stop_requested())
            return failed(Cancelled());
        if (got < 0)
            return failed(problemOf(from));
        // Checked again while copying, as a file can grow after its size was asked. Exactly 512
        // MiB still fits.
        if (to.pos() + got > largestFile)
            return failed(QuizMediaFailure::size);
        if (!writeAll(to, QByteArrayView(part).first(got)))
            return failed(problemOf(to));
    }
    return to.fileName();
}

MediaResult<QString> MediaFolder::share(const QString& file, const std::stop_token& stopped) const
{
    const QString shared = source(QFileInfo(file).suffix());
    // A hard link shares the contents, so a later change would show in both places, and it
    // outlives the removal of the original name. It can't cross file systems; then, as for
    // symbolic links, the file is copied.
    const bool linked = QFileInfo(file).isFile() && !QFileInfo(file).isSymLink()
                        && ::link(QFile::encodeName(file).constData(), QFile::encodeName(shared).constData()) == 0;
    return linked ? shared : copy(file, stopped);
}

MediaResult<QByteArray> MediaFolder::excerptBytes() const
{
    // The reader's limit is the package's. Too large and empty get messages of their own, other
    // file problems pass through.
    const auto bytes = readFile(excerpt(), OfflineQuizMedia::maxBytes);
    if (!bytes && bytes.error() == FileProblem::tooLarge)
        return failed(QuizMediaFailure::largeExcerpt);
    if (!bytes)
        return failed(bytes.error());
    if (bytes->isEmpty())
        return failed(QuizMediaFailure::emptyExcerpt);
    return *bytes;
}
