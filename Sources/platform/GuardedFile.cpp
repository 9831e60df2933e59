#include "platform/GuardedFile.h"

#include <QFileInfo>

using namespace Qt::StringLiterals;

FileResult<std::optional<QByteArray>> GuardedFile::read() const
{
    auto bytes = readFile(m_path, limit);
    if (bytes)
        return std::move(*bytes);
    if (bytes.error() == FileProblem::missing)
        return std::nullopt;
    return tl::unexpected(bytes.error());
}

void GuardedFile::see(std::optional<QByteArray> bytes)
{
    m_seen = std::move(bytes);
    m_told = false;
}

FileResult<void> GuardedFile::write(const QByteArray& bytes)
{
    if (bytes.size() > limit)
        return tl::unexpected(FileProblem::tooLarge);
    const QFileInfo file(m_path);
    if (const auto made = makeFolder(file.path()); !made)
        return made;
    const auto lock = FileLock::take(file.path() + u"/."_s + file.fileName() + u".lock"_s);
    if (!lock)
        return tl::unexpected(lock.error());

    const auto stored = read();
    if (!stored && stored.error() != FileProblem::tooLarge)
        return tl::unexpected(stored.error());
    if (!stored || *stored != m_seen) {
        if (!std::exchange(m_told, true))
            return tl::unexpected(FileProblem::changed);
        if (QFileInfo::exists(m_path))
            if (const auto kept = copyFile(m_path, besides()); !kept)
                return kept;
    }
    if (const auto written = writeFile(m_path, bytes); !written)
        return written;
    see(bytes);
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
