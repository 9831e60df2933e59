#pragma once

#include <QByteArray>
#include <QString>

#include <tl/expected.hpp>

class QFile;
namespace records {
struct Refusal;
}

/// Why a file was not read, written or locked.
enum class FileProblem {
    missing,   ///< there is no such file or folder
    denied,    ///< no right to it, or the disk is read-only
    full,      ///< no space left, or the user's share of it is used up
    tooLarge,  ///< larger than the reader takes
    wrongKind, ///< a folder where a file belongs, or the other way round
    busy,      ///< another holds the lock
    damaged,   ///< it holds what nobody can read
    foreign,   ///< a photo as phones keep it (HEIC), which no studio reads
    newer,     ///< a later release of this program wrote it
    changed,   ///< another has written it since it was read
    replaced,  ///< the same, but by none of our programs: a backup may have come back, or the file has gone
    failed     ///< the disk, or the way to it, fails
};

template <class T>
using FileResult = tl::expected<T, FileProblem>;

/// The German sentence that tells a user about it.
QString sentence(FileProblem problem);

/// What an error number of the system means.
FileProblem problemOf(int error);

/// What is wrong with a file whose content was refused.
FileProblem problemOf(const records::Refusal& refusal);

/// Whether a name may lead to a file elsewhere. A folder that comes from others could bring in any file by that.
enum class Links { followed, refused };

constexpr qint64 largestFile = qint64(1) << 30;

/// The whole of a regular file.
FileResult<QByteArray> readFile(const QString& path, qint64 limit = largestFile, Links links = Links::followed);

/// The same for what is only looked at: a drive that no longer answers keeps nobody waiting for more than some seconds.
FileResult<QByteArray> readWhileItComes(const QString& path, qint64 limit);

/// Writes a file whole: a reader sees the old content or the new, also after a power cut, and after a failure the old
/// file stands as it was. The user's umask still takes rights from `mode`, which is that of the new file.
FileResult<void> writeFile(const QString& path, QByteArrayView bytes, int mode = 0666);

/// Writes to a file that is open without a buffer. Where it fails, problemOf tells why.
bool writeAll(QFile& file, QByteArrayView bytes);
FileProblem problemOf(const QFile& file);

/// Copies a file of any size, with the same care.
FileResult<void> copyFile(const QString& from, const QString& to);

/// Makes a folder and those above it that are missing, open to the user alone. One that exists stays as it is.
FileResult<void> makeFolder(const QString& path);

/// A lock between programs and within one, held as long as this object lives. Its file stays: were it removed, two
/// could hold "the" lock on two files of that name.
class FileLock
{
public:
    /// Never waits: while another holds the lock the answer is `busy`.
    static FileResult<FileLock> take(const QString& path);

    FileLock(FileLock&& other) noexcept : m_file(std::exchange(other.m_file, -1)) {}
    FileLock& operator=(FileLock&& other) noexcept
    {
        std::swap(m_file, other.m_file);
        return *this;
    }
    ~FileLock() { release(); }
    void release();

    /// Some bytes that whoever has written a file under this lock leaves for the next. They are gone once something
    /// else has put a file there, for a backup may have brought old ones back with it.
    void leave(QByteArrayView message) const;
    QByteArray messageOn(const QString& file) const;

private:
    explicit FileLock(int file) : m_file(file) {}
    int m_file;
};

/// Holds on to a file: its content can be read by `path` for as long as this object lives, also when somebody deletes
/// the file meanwhile. A program may have only some files open at once: where many are held already, the answer is
/// `busy`.
class HeldFile
{
public:
    static FileResult<HeldFile> hold(const QString& path, Links links);

    HeldFile(HeldFile&& other) noexcept : m_file(std::exchange(other.m_file, -1)) {}
    HeldFile& operator=(HeldFile&& other) noexcept
    {
        std::swap(m_file, other.m_file);
        return *this;
    }
    ~HeldFile();

    QString path() const;

private:
    explicit HeldFile(int file) : m_file(file) {}
    int m_file;
};
