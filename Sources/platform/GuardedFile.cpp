#include "platform/GuardedFile.h"

#include "platform/Digest.h"
#include "platform/PatientLock.h"

#include <QFileInfo>

using namespace Qt::StringLiterals;

namespace {

/// Empty where there is no file.
QByteArray digestOf(const std::optional<QByteArray>& bytes) { return bytes ? sha256(*bytes) : QByteArray(); }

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

FileResult<void> GuardedFile::write(QByteArrayView bytes)
{
    if (bytes.size() > m_limit)
        return tl::unexpected(FileProblem::tooLarge);
    const QFileInfo file(m_path);
    if (const auto made = makeFolder(file.path()); !made)
        return made;
    const auto lock = waitForLock(file.path() + u"/."_s + file.fileName() + u".lock"_s, m_patience);
    if (!lock && lock.error() == FileProblem::busy)
        return tl::unexpected(lock.error()); // what else there is the writing will tell, and some drives know no locks

    const auto stored = read();
    if (!stored && stored.error() != FileProblem::tooLarge)
        return tl::unexpected(stored.error());
    const QByteArray there = stored ? digestOf(*stored) : QByteArray("too large");
    if (!m_known.contains(there)) {
        const bool byUs = lock && !there.isEmpty() && lock->message() == there;
        if (!std::exchange(m_told, true))
            return tl::unexpected(byUs ? FileProblem::changed : FileProblem::replaced);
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

/// A free name in the same folder that tells a person what lies there: "12 (andere Fassung 2).json".
QString GuardedFile::besides() const
{
    const QFileInfo file(m_path);
    const QString name = file.path() + u'/' + file.completeBaseName() + u" (andere Fassung"_s;
    for (int number = 1;; ++number) {
        const QString count = number == 1 ? QString() : u' ' + QString::number(number);
        if (const QString path = name + count + u")."_s + file.suffix(); !QFileInfo::exists(path))
            return path;
    }
}
