/*
 * Checks reading, writing, copying, folders and locks on a real temporary folder, with the system
 * made to refuse at chosen moments. The close defined here stands in for the C library's across
 * the whole test program and fails on demand through a counter that a test sets just before it
 * writes. After a write, the tests compare the content and count the folder's entries, so that a
 * leftover temporary file shows.
 */
#include "platform/Files.h"

#include <QDir>
#include <QScopeGuard>
#include <QTemporaryDir>

#include <csignal>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <gmock/gmock.h>

using namespace testing;

namespace {

/// Some disks tell only when a file is closed that it didn't fit.
thread_local int closesUntilFull = 0;

} // namespace

// Counts down on the calling thread alone: at 1, the next close fails and the counter rests at 0,
// so that the one after it works again.
extern "C" int close(int file)
{
    const bool full = closesUntilFull > 0 && --closesUntilFull == 0;
    // The descriptor is really given back even when failure is reported, so that nothing leaks
    // into later tests.
    const auto closed = int(syscall(SYS_close, file));
    if (!full)
        return closed;
    // Set after the system call, which could otherwise overwrite it.
    errno = ENOSPC;
    return -1;
}

namespace {

// Gives the permission bits without the file's type, or -1, which equals no mode, when the path
// can't be looked at.
int modeOf(const QString& path)
{
    struct stat status;
    return stat(QFile::encodeName(path).constData(), &status) == 0 ? int(status.st_mode & 0777) : -1;
}

// Hidden names count too, as a temporary file may begin with a dot.
QStringList entries(const QTemporaryDir& folder)
{
    return QDir(folder.path()).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot);
}

} // namespace

TEST(Files, WriteFile_OverAnOldOne_ReplacesItWithTheGivenMode)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("Käse.json"));

    ASSERT_TRUE(writeFile(path, "old"));
    ASSERT_TRUE(writeFile(path, "new", 0600));

    EXPECT_EQ(readFile(path).value(), "new");
    EXPECT_EQ(modeOf(path), 0600);
    EXPECT_THAT(entries(folder), SizeIs(1));
}

TEST(Files, WriteFile_DiskRefusesMidway_KeepsOldFileAndLeavesNothingElse)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("project.json"));
    ASSERT_TRUE(writeFile(path, "old"));

    rlimit limit;
    getrlimit(RLIMIT_FSIZE, &limit);
    // Going over the size limit raises SIGXFSZ, which by default ends the process. Ignored, it
    // lets the write fail with an error instead.
    const auto before = std::signal(SIGXFSZ, SIG_IGN);
    const auto restore = qScopeGuard([&] {
        setrlimit(RLIMIT_FSIZE, &limit);
        std::signal(SIGXFSZ, before);
    });
    // Lowers the soft limit alone: a process without special rights couldn't raise the hard one
    // again. Of the 5000 bytes below, 1000 fit.
    const rlimit small{1000, limit.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);

    EXPECT_EQ(writeFile(path, QByteArray(5000, 'x')), tl::unexpected(FileProblem::tooLarge));
    EXPECT_EQ(readFile(path).value(), "old");
    EXPECT_THAT(entries(folder), SizeIs(1));
}

TEST(Files, WriteFile_DiskIsFullWhenItCloses_TriesAnewAndSaysWhy)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral("project.json"));
    ASSERT_TRUE(writeFile(path, "old"));

    // The first attempt's close fails and uses the counter up, so that success here means a second
    // attempt was made.
    closesUntilFull = 1;
    EXPECT_TRUE(writeFile(path, "new"));
    EXPECT_EQ(readFile(path).value(), "new");
    EXPECT_THAT(entries(folder), SizeIs(1));
}

TEST(Files, WhatIsNoSuchFile_IsRefusedWithItsReason)
{
    const QTemporaryDir folder;
    const QString pipe = folder.filePath(QStringLiteral("pipe"));
    // Opening a pipe for reading normally waits for a writer. None comes here, so it has to be
    // refused without waiting.
    mkfifo(QFile::encodeName(pipe).constData(), 0600);
    const QString file = folder.filePath(QStringLiteral("file"));
    ASSERT_TRUE(writeFile(file, "four"));

    EXPECT_EQ(readFile(folder.filePath(QStringLiteral("none"))), tl::unexpected(FileProblem::missing));
    EXPECT_EQ(readFile(folder.path()), tl::unexpected(FileProblem::wrongKind));
    EXPECT_EQ(readFile(pipe), tl::unexpected(FileProblem::wrongKind));
    EXPECT_EQ(copyFile(QStringLiteral("/dev/null"), file), tl::unexpected(FileProblem::wrongKind))
        << "another has no end";
    EXPECT_EQ(readFile(file, 3), tl::unexpected(FileProblem::tooLarge));
    const QString link = folder.filePath(QStringLiteral("link"));
    ASSERT_TRUE(QFile::link(file, link));
    EXPECT_EQ(readFile(link).value(), "four");
    // The limit of 9 leaves room for the four bytes, so that the link alone is the reason.
    EXPECT_EQ(readFile(link, 9, Links::refused), tl::unexpected(FileProblem::wrongKind));
    EXPECT_EQ(writeFile(folder.path(), "x"), tl::unexpected(FileProblem::wrongKind));
    EXPECT_EQ(writeFile(file + QStringLiteral("/below"), "x"), tl::unexpected(FileProblem::wrongKind));
    EXPECT_EQ(makeFolder(file), tl::unexpected(FileProblem::wrongKind));
}

TEST(Files, MakeFolder_OpensNewOnesToTheUserAlone_AndLeavesOldOnes)
{
    const QTemporaryDir folder;
    const QString old = folder.filePath(QStringLiteral("old"));
    // The umask is taken off this mode, so the 0755 expected below needs one such as 022.
    mkdir(QFile::encodeName(old).constData(), 0755);

    ASSERT_TRUE(makeFolder(old + QStringLiteral("/new/newer")));

    EXPECT_EQ(modeOf(old), 0755);
    EXPECT_EQ(modeOf(old + QStringLiteral("/new")), 0700);
    EXPECT_EQ(modeOf(old + QStringLiteral("/new/newer")), 0700);
}

TEST(FileLock, Take_HeldByAnother_IsBusyUntilThatOneLetsGo)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(QStringLiteral(".lock"));
    {
        // Held until the block ends. The second take comes from the same process and still has to
        // find it busy.
        const auto held = FileLock::take(path);
        ASSERT_TRUE(held);
        EXPECT_EQ(FileLock::take(path).error(), FileProblem::busy);
    }
    EXPECT_TRUE(FileLock::take(path));
    EXPECT_EQ(modeOf(path), 0600);
}
