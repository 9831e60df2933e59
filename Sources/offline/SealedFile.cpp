/*
 * Moves sealed files between disk and memory as whole byte arrays and turns file problems into
 * offline results; the seal itself is neither opened nor checked here.
 */
#include "offline/SealedFile.h"

#include "offline/OfflineQuizVault.h"

#include <QFile>
#include <QFileInfo>

#include <cerrno>
#include <unistd.h>

OfflineResult<QByteArray> readSealed(const QString& path)
{
    auto bytes = readFile(path, OfflineQuizVault::maxFileSize, Links::refused);
    // An empty file counts as an invalid package, like one too large or of the wrong kind. Other
    // problems, such as a missing file, keep their own error below.
    const bool unsound =
        bytes ? bytes->isEmpty() : bytes.error() == FileProblem::wrongKind || bytes.error() == FileProblem::tooLarge;
    if (unsound)
        return refused(OfflineQuizError::invalidPackage);
    if (!bytes)
        return refused(bytes.error());
    return std::move(*bytes);
}

OfflineResult<void> writeSealed(const QString& path, const QByteArray& sealed)
{
    // If the folder can't be made, `and_then` skips the write and hands on that error.
    const auto written = makeFolder(QFileInfo(path).path()).and_then([&] { return writeFile(path, sealed, 0600); });
    return written ? OfflineResult<void>() : refused(written.error());
}

OfflineResult<void> removeSealed(const QString& path)
{
    if (unlink(QFile::encodeName(path).constData()) < 0 && errno != ENOENT)
        return refused(problemOf(errno));
    return {};
}
