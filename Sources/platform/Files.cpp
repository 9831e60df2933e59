#include "platform/Files.h"

#include "platform/Drives.h"
#include "platform/Patience.h"
#include "platform/Text.h"
#include "Records/Value.h"

#include <QFile>
#include <QFileInfo>
#include <QScopeGuard>

#include <atomic>
#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace {

tl::unexpected<FileProblem> lastProblem() { return tl::unexpected(problemOf(errno)); }

/// Repeats a system call that a signal cut short.
template <class Call>
auto persist(Call call)
{
    decltype(call()) result;
    do
        result = call();
    while (result < 0 && errno == EINTR);
    return result;
}

bool writeAll(int file, QByteArrayView bytes)
{
    while (!bytes.isEmpty()) {
        const auto written = persist([&] { return write(file, bytes.data(), size_t(bytes.size())); });
        if (written < 0)
            return false;
        bytes = bytes.sliced(written);
    }
    return true;
}

/// Whether a new file gets its name at once, or only when it is whole: then a program killed meanwhile leaves nothing
/// behind, but not every file system can do that.
enum class Naming { first, last };

/// Brings a new file to the disk whole, once `fill` has written it. Gives the error number, 0 when all went well.
template <class Fill>
int writeNew(const QByteArray& folder, const QByteArray& path, Naming naming, Fill fill, int mode)
{
    const int file = naming == Naming::last ? open(folder.constData(), O_TMPFILE | O_WRONLY | O_CLOEXEC, mode)
                                            : open(path.constData(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
    if (file < 0)
        return errno;
    const auto name = [&] {
        const QByteArray nameless = "/proc/self/fd/" + QByteArray::number(file);
        return linkat(AT_FDCWD, nameless.constData(), AT_FDCWD, path.constData(), AT_SYMLINK_FOLLOW) == 0;
    };
    const bool written =
        fill(file) && persist([file] { return fsync(file); }) == 0 && (naming == Naming::first || name());
    int error = written ? 0 : errno;
    if (close(file) < 0 && error == 0)
        error = errno;
    return error;
}

/// Makes sure that a folder remembers its new entry. Some file systems can't promise it; the file stands all the same.
void syncFolder(const QByteArray& path)
{
    const int folder = open(path.constData(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0)
        return;
    fsync(folder);
    close(folder);
}

/// Puts a new file in the place of a path. `fill` is called again where the first way of making one fails.
template <class Fill>
FileResult<void> replaceFile(const QString& path, Fill fill, int mode)
{
    if (isAway(QFileInfo(path).path()))
        return tl::unexpected(FileProblem::failed);
    const QByteArray folder = QFile::encodeName(QFileInfo(path).path());
    const QByteArray aside = folder + "/." + uuidText(QUuid::createUuid()).toLatin1();

    int error = writeNew(folder, aside, Naming::last, fill, mode);
    if (error != 0) {
        unlink(aside.constData()); // some disks fail only when the file has its name and is closed
        error = writeNew(folder, aside, Naming::first, fill, mode);
    }
    if (error == 0 && rename(aside.constData(), QFile::encodeName(path).constData()) < 0)
        error = errno;
    if (error != 0) {
        unlink(aside.constData());
        return tl::unexpected(problemOf(error));
    }
    syncFolder(folder);
    return {};
}

/// Calls `moves` whenever something has come.
template <class Moves>
FileResult<QByteArray> readWhole(const QString& path, qint64 limit, Links links, const Moves& moves)
{
    if (isAway(path))
        return tl::unexpected(FileProblem::failed);
    // Without O_NONBLOCK a named pipe in the place of the file would hold us for ever.
    const int way = O_RDONLY | O_CLOEXEC | O_NONBLOCK | (links == Links::refused ? O_NOFOLLOW : 0);
    const int file = open(QFile::encodeName(path).constData(), way);
    if (file < 0)
        return lastProblem();
    const auto closing = qScopeGuard([file] { close(file); });

    struct stat status;
    if (fstat(file, &status) < 0)
        return lastProblem();
    if (!S_ISREG(status.st_mode))
        return tl::unexpected(FileProblem::wrongKind);
    if (status.st_size > limit)
        return tl::unexpected(FileProblem::tooLarge);

    constexpr qsizetype part = 64 << 10; // comes within a second even from a slow drive
    QByteArray bytes(status.st_size, Qt::Uninitialized);
    qsizetype filled = 0;
    while (filled < bytes.size()) {
        const auto wanted = size_t(std::min(bytes.size() - filled, part));
        const auto got = persist([&] { return read(file, bytes.data() + filled, wanted); });
        if (got < 0)
            return lastProblem();
        if (got == 0)
            break; // it has shrunk meanwhile
        filled += got;
        moves();
    }
    bytes.truncate(filled);
    return bytes;
}

} // namespace

FileProblem problemOf(int error)
{
    switch (error) {
    case ENOENT: return FileProblem::missing;
    case EACCES:
    case EPERM:
    case EROFS: return FileProblem::denied;
    case ENOSPC:
    case EDQUOT: return FileProblem::full;
    case EFBIG: return FileProblem::tooLarge;
    case EISDIR:
    case ENOTDIR:
    case ENOTEMPTY:
    case EEXIST:
    case ELOOP: return FileProblem::wrongKind;
    case EWOULDBLOCK: return FileProblem::busy;
    default: return FileProblem::failed;
    }
}

FileProblem problemOf(const records::Refusal& refusal)
{
    return refusal.newer ? FileProblem::newer : FileProblem::damaged;
}

QString sentence(FileProblem problem)
{
    switch (problem) {
    case FileProblem::missing: return QStringLiteral("Die Datei oder ihr Ordner ist nicht mehr da.");
    case FileProblem::denied: return QStringLiteral("Für diesen Ort fehlt die Berechtigung.");
    case FileProblem::full: return QStringLiteral("Auf dem Datenträger ist kein Platz mehr.");
    case FileProblem::tooLarge: return QStringLiteral("Die Datei ist zu groß.");
    case FileProblem::wrongKind: return QStringLiteral("Unter diesem Namen liegt etwas anderes.");
    case FileProblem::busy: return QStringLiteral("Die Datei wird gerade von einem anderen Programm benutzt.");
    case FileProblem::damaged: return QStringLiteral("Der Inhalt der Datei ist beschädigt.");
    case FileProblem::foreign: return QStringLiteral("Dieses Format kann Tavvel nicht öffnen.");
    case FileProblem::newer: return QStringLiteral("Dafür ist eine neuere Version von Tavvel nötig.");
    case FileProblem::changed:
    case FileProblem::replaced: return QStringLiteral("Die Datei wurde inzwischen an anderer Stelle geändert.");
    case FileProblem::failed: break;
    }
    return QStringLiteral("Der Datenträger ist nicht erreichbar oder hat einen Fehler gemeldet.");
}

FileResult<QByteArray> readFile(const QString& path, qint64 limit, Links links)
{
    return readWhole(path, limit, links, [] {});
}

FileResult<QByteArray> readWhileItComes(const QString& path, qint64 limit)
{
    const auto read = unlessStuck<FileResult<QByteArray>>(
        [path, limit](const auto& moves) { return readWhole(path, limit, Links::followed, moves); });
    return read.value_or(tl::unexpected(FileProblem::failed));
}

FileResult<void> writeFile(const QString& path, QByteArrayView bytes, int mode)
{
    return replaceFile(
        path, [bytes](int file) { return writeAll(file, bytes); }, mode);
}

bool writeAll(QFile& file, QByteArrayView bytes)
{
    // A full disk takes a part first and gives its reason on the next try.
    while (!bytes.isEmpty()) {
        const qint64 written = file.write(bytes.data(), bytes.size());
        if (written < 0)
            return false;
        bytes = bytes.sliced(written);
    }
    return true;
}

FileProblem problemOf(const QFile& file)
{
    switch (file.error()) {
    case QFileDevice::ResourceError: return FileProblem::full;
    case QFileDevice::PermissionsError: return FileProblem::denied;
    case QFileDevice::OpenError: // a full disk has no room for a new name either, and only the text tells
        for (const int full : {ENOSPC, EDQUOT})
            if (file.errorString() == qt_error_string(full))
                return FileProblem::full;
        [[fallthrough]];
    default: return file.exists() ? FileProblem::failed : FileProblem::missing;
    }
}

FileResult<void> copyFile(const QString& from, const QString& to)
{
    const int source = open(QFile::encodeName(from).constData(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);
    if (source < 0)
        return lastProblem();
    const auto closing = qScopeGuard([source] { close(source); });
    struct stat status;
    if (fstat(source, &status) < 0)
        return lastProblem();
    if (!S_ISREG(status.st_mode)) // a device has no end
        return tl::unexpected(FileProblem::wrongKind);
    const auto fill = [source](int file) {
        QByteArray part(1 << 20, Qt::Uninitialized);
        ssize_t got = lseek(source, 0, SEEK_SET); // it may be the second try
        do
            got = persist([&] { return read(source, part.data(), size_t(part.size())); });
        while (got > 0 && writeAll(file, QByteArrayView(part).first(got)));
        return got == 0;
    };
    return replaceFile(to, fill, 0666);
}

FileResult<void> makeFolder(const QString& path)
{
    if (isAway(path))
        return tl::unexpected(FileProblem::failed);
    const QFileInfo folder(path);
    if (folder.isDir())
        return {};
    if (const QString above = folder.path(); above != path)
        if (const auto made = makeFolder(above); !made)
            return made;
    if (mkdir(QFile::encodeName(path).constData(), 0700) == 0 || (errno == EEXIST && QFileInfo(path).isDir()))
        return {};
    return lastProblem();
}

FileResult<FileLock> FileLock::take(const QString& path)
{
    FileLock lock(open(QFile::encodeName(path).constData(), O_RDWR | O_CREAT | O_CLOEXEC, 0600));
    if (lock.m_file < 0 || persist([&] { return flock(lock.m_file, LOCK_EX | LOCK_NB); }) < 0)
        return lastProblem();
    return lock;
}

QByteArray FileLock::messageOn(const QString& file) const
{
    struct stat left, put;
    if (fstat(m_file, &left) < 0 || stat(QFile::encodeName(file).constData(), &put) < 0)
        return {};
    // Nobody can set the time at which a file came to its place.
    if (std::pair(left.st_mtim.tv_sec, left.st_mtim.tv_nsec) < std::pair(put.st_ctim.tv_sec, put.st_ctim.tv_nsec))
        return {};
    QByteArray message(256, Qt::Uninitialized);
    const auto got = persist([&] { return pread(m_file, message.data(), size_t(message.size()), 0); });
    return message.first(std::max<qsizetype>(got, 0));
}

void FileLock::leave(QByteArrayView message) const
{
    if (ftruncate(m_file, 0) == 0)
        persist([&] { return pwrite(m_file, message.data(), size_t(message.size()), 0); });
}

void FileLock::release()
{
    if (const int file = std::exchange(m_file, -1); file >= 0)
        close(file);
}

namespace {

std::atomic_int heldFiles = 0;
constexpr int mostHeldFiles = 512; // of the 1024 that a program gets as a rule

} // namespace

FileResult<HeldFile> HeldFile::hold(const QString& path, Links links)
{
    if (heldFiles >= mostHeldFiles)
        return tl::unexpected(FileProblem::busy);
    const int way = O_RDONLY | O_CLOEXEC | O_NONBLOCK | (links == Links::refused ? O_NOFOLLOW : 0);
    const int file = open(QFile::encodeName(path).constData(), way);
    if (file < 0)
        return lastProblem();
    ++heldFiles;
    return HeldFile(file);
}

HeldFile::~HeldFile()
{
    if (m_file < 0)
        return;
    close(m_file);
    --heldFiles;
}

QString HeldFile::path() const { return QStringLiteral("/proc/self/fd/%1").arg(m_file); }
