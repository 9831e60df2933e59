/*
 * Checks that nothing is written into the bare folder that remains when the drive with the home
 * folder goes away, and that saving works again once it is back. Mounting needs special rights, so
 * the test starts itself a second time inside a mount namespace of its own and does the real work
 * there.
 */
#include "platform/GuardedFile.h"
#include "platform/Preferences.h"
#include "support/SecondRun.h"

#include <QDir>
#include <QTemporaryDir>

#include <sys/mount.h>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;

TEST(Files, HomeGoesAway_LeavesAFolderThatCanBeWritten_NothingIsPutThereAndAllIsSavedOnceItIsBack)
{
    const QStringList mountsOfItsOwn{u"unshare"_s, u"-rm"_s};
    if (SecondRun::told().isEmpty()) {
        // Tries the namespace with a command that does nothing, since many systems and containers
        // forbid it.
        if (QProcess::execute(mountsOfItsOwn.first(), {mountsOfItsOwn.last(), u"true"_s}) != 0)
            GTEST_SKIP() << "nobody may mount anything here";
        SecondRun there({u"there"_s}, mountsOfItsOwn);
        ASSERT_TRUE(there.waitForFinished());
        EXPECT_EQ(there.exitCode(), 0) << there.readAll().toStdString();
        return;
    }

    const QTemporaryDir disk, home;
    const QString list = u"list"_s, lists = home.filePath(u"config/lists.json"_s), book = home.filePath(u"book.json"_s);
    // These lie beneath the later mount. Once it is gone the same paths still exist and can be
    // written, so a missing folder can't give the loss away.
    ASSERT_TRUE(writeFile(book, "left by an earlier home") && makeFolder(QFileInfo(lists).path()));
    const auto mountHome = [&] {
        return mount(qPrintable(disk.path()), qPrintable(home.path()), nullptr, MS_BIND, nullptr) == 0;
    };
    ASSERT_TRUE(mountHome());
    Preferences preferences(lists);
    preferences.set(list, u"Milch"_s);
    ASSERT_TRUE(preferences.flush());
    GuardedFile notes(book);
    ASSERT_TRUE(notes.write("Milch"));

    // Detaching works even while files on the mount are still open.
    ASSERT_EQ(umount2(qPrintable(home.path()), MNT_DETACH), 0);
    const tl::unexpected away(FileProblem::failed);
    // The new value stays in memory although the flush fails. The flush after the return saves it
    // without another set().
    preferences.set(list, u"Brot"_s);
    EXPECT_EQ(preferences.flush(), away);
    EXPECT_EQ(notes.write("Brot"), away);
    EXPECT_EQ(notes.read(), away) << "it isn't a new one";
    EXPECT_EQ(makeFolder(home.filePath(u"new"_s)), away);
    // The source is reached through the disk's own path and can still be read, so only the target
    // can be the reason.
    EXPECT_EQ(copyFile(disk.filePath(u"book.json"_s), home.filePath(u"copy"_s)), away);
    EXPECT_THAT(QDir(home.path()).entryList(QDir::AllEntries | QDir::NoDotAndDotDot),
                ElementsAre(u"book.json"_s, u"config"_s));

    ASSERT_TRUE(mountHome());
    EXPECT_TRUE(preferences.flush());
    EXPECT_TRUE(notes.write("Brot"));
    // A new object has to read the file, so this shows what was saved and not what `preferences`
    // remembers.
    EXPECT_EQ(Preferences(lists).get<QString>(list), u"Brot"_s);
    EXPECT_EQ(readFile(book).value(), "Brot");
    // Has to happen before the temporary folders are removed, because a mount point can't be
    // deleted.
    umount2(qPrintable(home.path()), MNT_DETACH);
}
