#include "platform/GuardedFile.h"

#include "platform/Digest.h"
#include "platform/PatientLock.h"

#include <QDir>
#include <QFileInfo>

using namespace Qt::StringLiterals;

namespace {

/// Empty where there is no file.
QByteArray digestOf(const std::optional<QByteArray>& bytes) { return bytes ? sha256(*bytes) : QByteArray(); }

const QString besidesIt = u" (andere Fassung"_s;

/// "12" of "12 (andere Fassung 2).json".
QString firstName(const QFileInfo& file) { return file.completeBaseName().section(besidesIt, 0, 0); }

} // namespace

FileResult<std::optional<QByteArray>> GuardedFile::read() const
{
    auto bytes = readFile(m_path, m_limit);
    if (bytes)
        return std::move(*bytes);
    if (bytes.error() == FileProblem::missing)
        return std::nullopt;
    return tl::unexpected(bytes.error());
}

void GuardedFile::see(const std::optional<QByteArray>& bytes)
{
    m_known = {digestOf(bytes)};
    m_told = false;
}

FileResult<FileLock> GuardedFile::lock() const
{
    const QFileInfo file(m_path);
    return waitForLock(file.path() + u"/."_s + file.fileName() + u".lock"_s, m_patience);
}

/// Who has written what has this digest, if others have.
std::optional<FileProblem> GuardedFile::news(const QByteArray& digest, const FileResult<FileLock>& lock) const
{
    if (m_known.contains(digest))
        return std::nullopt;
    const bool byUs = lock && !digest.isEmpty() && lock->messageOn(m_path) == digest;
    return byUs ? FileProblem::changed : FileProblem::replaced;
}

FileResult<void> GuardedFile::look() const
{
    const auto seen = readWhileItComes(m_path, m_limit);
    if (!seen)
        return tl::unexpected(seen.error());
    if (m_known.contains(sha256(*seen)))
        return {};
    const auto lock = this->lock(); // only while nobody writes it can be told who has
    if (!lock && lock.error() == FileProblem::busy)
        return tl::unexpected(lock.error());
    const auto stored = readFile(m_path, m_limit);
    if (!stored)
        return tl::unexpected(stored.error());
    const auto found = news(sha256(*stored), lock);
    return found ? tl::unexpected(*found) : FileResult<void>();
}

FileResult<void> GuardedFile::write(QByteArrayView bytes)
{
    if (bytes.size() > m_limit)
        return tl::unexpected(FileProblem::tooLarge);
    if (const auto made = makeFolder(QFileInfo(m_path).path()); !made)
        return made;
    const auto lock = this->lock();
    if (!lock && lock.error() == FileProblem::busy)
        return tl::unexpected(lock.error()); // what else there is the writing will tell, and some drives know no locks

    const auto stored = read();
    if (!stored && stored.error() != FileProblem::tooLarge)
        return tl::unexpected(stored.error());
    const QByteArray there = stored ? digestOf(*stored) : QByteArray("too large");
    if (const auto found = news(there, lock)) {
        if (!std::exchange(m_told, true))
            return tl::unexpected(*found);
        if (QFileInfo::exists(m_path))
            if (const auto kept = copyFile(m_path, besides()); !kept)
                return kept;
    }
    // A drive may report a failure though the bytes have arrived.
    m_known = {there, sha256(bytes)};
    if (const auto written = writeFile(m_path, bytes); !written)
        return written;
    m_known.removeFirst();
    m_told = false;
    if (lock)
        lock->leave(m_known.first()); // tells the next that it was one of us
    return {};
}

QString GuardedFile::otherVersion() const
{
    const QFileInfo file(m_path);
    QStringList versions;
    for (const QFileInfo& other : file.dir().entryInfoList({u"*."_s + file.suffix()}, QDir::Files, QDir::Name))
        if (firstName(other) == firstName(file))
            versions.append(other.filePath());
    const qsizetype next = versions.indexOf(m_path) + 1;
    const QString path = versions.value(next, versions.value(0));
    return path == m_path ? QString() : path;
}

/// A free name in the same folder that tells a person what lies there: "12 (andere Fassung 2).json".
QString GuardedFile::besides() const
{
    const QFileInfo file(m_path);
    const QString name = file.path() + u'/' + firstName(file) + besidesIt;
    for (int number = 1;; ++number) {
        const QString count = number == 1 ? QString() : u' ' + QString::number(number);
        if (const QString path = name + count + u")."_s + file.suffix(); !QFileInfo::exists(path))
            return path;
    }
}
