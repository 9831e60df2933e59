/*
 * Checks that preferences survive restarts, damage, refusing disks and several writers of one
 * file. Most tests change values through one Preferences object, write them with flush, then open
 * the file with a fresh one to see what really arrived. Where two objects share the file, a write
 * first takes in what the other stored, and texts set with joinedText are joined line by line
 * instead of replaced.
 */
#include "platform/Preferences.h"
#include "platform/Joined.h"
#include "support/DamagedDocuments.h"

#include <QDir>
#include <QTemporaryDir>
#include <QThread>

#include <limits>

#include <gmock/gmock.h>

using namespace testing;

namespace {

class PreferencesTest : public Test
{
protected:
    // Has to stand before the path, which is built from it. The folder called new doesn't exist at
    // first, so that the first write has to make it.
    QTemporaryDir m_folder;
    QString m_file = m_folder.filePath(QStringLiteral("new/studio.json"));
};

const QString key = QStringLiteral("dashboard.personalStart.v1");

} // namespace

TEST_F(PreferencesTest, Get_AfterARestart_GivesEachValueInItsOwnTypeOnly)
{
    // Alike on purpose: true, 1, 1.0 and "1" would pass for each other if the file didn't keep
    // their types. The bytes hold a zero, hence the explicit length, and one that isn't valid
    // UTF-8.
    const std::vector<Preferences::Value> values = {true, qint64(1), 1.0, QStringLiteral("1"), QByteArray("\0\xff", 2)};
    for (const auto& value : values) {
        // The temporary object is gone at the end of the line. Its change is in the file for the
        // next one without a flush.
        Preferences(m_file).set(key, value);
        const Preferences read(m_file);
        EXPECT_TRUE(read.contains(key));
        EXPECT_EQ(read.get<bool>(key).has_value(), std::holds_alternative<bool>(value));
        EXPECT_EQ(read.get<qint64>(key).has_value(), std::holds_alternative<qint64>(value));
        EXPECT_EQ(read.get<double>(key).has_value(), std::holds_alternative<double>(value));
        EXPECT_EQ(read.get<QString>(key).has_value(), std::holds_alternative<QString>(value));
        EXPECT_EQ(read.get<QByteArray>(key).has_value(), std::holds_alternative<QByteArray>(value));
    }
    EXPECT_EQ(Preferences(m_file).get<QByteArray>(key), QByteArray("\0\xff", 2));
}

TEST_F(PreferencesTest, Watch_IsCalledForChangesOfItsKeyOnly)
{
    Preferences preferences(m_file);
    int calls = 0;
    preferences.watch(key, &preferences, [&] { ++calls; });

    preferences.set(key, qint64(3));
    preferences.set(key, qint64(3));
    preferences.set(QStringLiteral("other"), qint64(4));
    // Infinity is refused and the 3 stays, so the watcher isn't called.
    preferences.set(key, std::numeric_limits<double>::infinity());
    EXPECT_EQ(calls, 1);
    // Equal in value to the 3 before, but a double instead of a whole number, and so a change.
    preferences.set(key, 3.0);
    EXPECT_EQ(calls, 2);
    preferences.remove(key);
    preferences.remove(key);
    EXPECT_EQ(calls, 3);
}

TEST_F(PreferencesTest, DamagedFile_IsKeptAsideAndNotWrittenOver)
{
    ASSERT_TRUE(makeFolder(m_folder.filePath(QStringLiteral("new"))));
    // The closing brace is missing, so this can't be read as JSON.
    const QByteArray damaged = "{\"a\":\"precious\"";
    ASSERT_TRUE(writeFile(m_file, damaged));

    Preferences preferences(m_file);
    preferences.set(key, true);
    ASSERT_TRUE(preferences.flush());

    EXPECT_EQ(Preferences(m_file).get<bool>(key), true);
    EXPECT_THAT(preferences.damaged().toStdString(), StartsWith(m_file.toStdString() + ".damaged-"));
    EXPECT_EQ(readFile(preferences.damaged()).value(), damaged);
}

TEST_F(PreferencesTest, Flush_DiskRefuses_SaysSoAndWritesLater)
{
    const QString inTheWay = m_folder.filePath(QStringLiteral("new"));
    // Stops the folder from being made for any user, even one whom permissions don't hold back.
    ASSERT_TRUE(writeFile(inTheWay, "a file where the folder belongs"));
    Preferences preferences(m_file);
    preferences.set(key, true);
    EXPECT_FALSE(preferences.flush());

    QFile::remove(inTheWay);

    // Nothing is set again: the value from before the failed flush has to have stayed unsaved.
    EXPECT_TRUE(preferences.flush());
    EXPECT_EQ(Preferences(m_file).get<bool>(key), true);
}

TEST_F(PreferencesTest, TwoStudios_WriteInTurns_KeepWhatEitherChanged)
{
    const QString notes = QStringLiteral("notes"), gone = QStringLiteral("gone");
    Preferences first(m_file);
    first.set(notes, QStringLiteral("Milch"), joinedText);
    first.set(gone, true);
    ASSERT_TRUE(first.flush());
    // Opened after the first flush, so both begin with the same notes, Milch.
    Preferences second(m_file);
    QStringList heard;
    QObject::connect(&first, &Preferences::changed, [&](const QString& key) { heard.append(key); });

    second.set(key, qint64(1));
    second.set(notes, QStringLiteral("Milch\nKreide"), joinedText);
    second.remove(gone);
    ASSERT_TRUE(second.flush());
    // The first hasn't seen Kreide yet. Its flush compares both texts with the common Milch, and
    // so keeps Brot from here and Kreide from there.
    first.set(notes, QStringLiteral("Brot\nMilch"), joinedText);
    ASSERT_TRUE(first.flush());

    const Preferences read(m_file);
    for (const Preferences* each : {&std::as_const(first), &read}) {
        EXPECT_EQ(each->get<qint64>(key), 1);
        EXPECT_EQ(each->get<QString>(notes), QStringLiteral("Brot\nMilch\nKreide"));
        EXPECT_FALSE(each->contains(gone));
    }
    EXPECT_THAT(heard, UnorderedElementsAre(notes, notes, key, gone)); // its own change, and those of the other
}

TEST_F(PreferencesTest, OlderCopyPutBack_TakesNothingAway)
{
    const QString notes = QStringLiteral("notes"), added = QStringLiteral("added"), gone = QStringLiteral("gone");
    Preferences first(m_file);
    first.set(notes, QStringLiteral("Milch"), joinedText);
    first.set(gone, true);
    ASSERT_TRUE(first.flush());
    const QByteArray older = readFile(m_file).value();
    const QString lock = m_folder.filePath(QStringLiteral("new/.studio.json.lock"));
    // What lies in the lock file and when it was changed are kept as well, for the last case below
    // puts them back too.
    const QByteArray olderLock = readFile(lock).value();
    const QDateTime left = QFileInfo(lock).lastModified();
    first.set(notes, QStringLiteral("Milch\nKreide"), joinedText);
    first.set(added, true);
    ASSERT_TRUE(first.flush());

    Preferences second(m_file); // only reads the notes
    // The way of joining is named on reading too, as this one doesn't set the notes itself.
    EXPECT_EQ(second.get(notes, joinedText), QStringLiteral("Milch\nKreide"));
    second.remove(gone);
    // Against what the second last read, the older file looks as if another had removed Kreide and
    // added. Neither may be lost, while the removal of gone still has to be written.
    ASSERT_TRUE(writeFile(m_file, older));
    ASSERT_TRUE(second.flush());
    EXPECT_EQ(Preferences(m_file).get<QString>(notes), QStringLiteral("Milch\nKreide"));
    EXPECT_TRUE(Preferences(m_file).contains(added));
    EXPECT_FALSE(Preferences(m_file).contains(gone));

    ASSERT_TRUE(writeFile(m_file, older));
    // Even without a change of its own, a write has to notice the older file and put the newer
    // values back.
    EXPECT_TRUE(QCoro::waitFor(second.write())) << "with nothing unsaved";
    EXPECT_EQ(Preferences(m_file).get<QString>(notes), QStringLiteral("Milch\nKreide"));

    QFile beside(lock);
    ASSERT_TRUE(writeFile(lock, olderLock) && beside.open(QFile::ReadWrite));
    // Set after the lock file is written, as writing gives it a new time.
    ASSERT_TRUE(beside.setFileTime(left, QFile::FileModificationTime));
    ASSERT_TRUE(writeFile(m_file, older));
    EXPECT_TRUE(QCoro::waitFor(second.write())) << "with what lay beside it, as backups do";
    EXPECT_EQ(Preferences(m_file).get<QString>(notes), QStringLiteral("Milch\nKreide"));
}

TEST_F(PreferencesTest, ManyStudios_WriteAtTheSameTime_LoseNothing)
{
    constexpr int studios = 4, changes = 20;
    std::vector<std::unique_ptr<QThread>> running;
    for (int studio = 0; studio < studios; ++studio)
        running.emplace_back(QThread::create([&, studio] {
            // Each thread has its own object on the one file, as separate programs would. Keys
            // such as 2.17 don't meet, so all 80 have to be there at the end.
            Preferences preferences(m_file);
            for (int change = 0; change < changes; ++change) {
                preferences.set(QStringLiteral("%1.%2").arg(studio).arg(change), true);
                EXPECT_TRUE(preferences.flush());
            }
        }));
    // Started only once all are made, so that they overlap as much as possible.
    for (const auto& each : running)
        each->start();
    // Both the last check and the threads' destruction need them finished.
    for (const auto& each : running)
        each->wait();

    const Preferences read(m_file);
    for (int studio = 0; studio < studios; ++studio)
        for (int change = 0; change < changes; ++change)
            EXPECT_TRUE(read.contains(QStringLiteral("%1.%2").arg(studio).arg(change)));
}

TEST_F(PreferencesTest, FileOutOfReach_IsWaitedForAndKeepsWhatItHolds)
{
    const QString list = QStringLiteral("list"), away = m_folder.filePath(QStringLiteral("away"));
    Preferences(m_file).set(list, QStringLiteral("Milch"));
    ASSERT_TRUE(QFile::rename(m_file, away));
    ASSERT_TRUE(QDir().mkdir(m_file)); // as unreadable as a file without rights, for any user

    Preferences preferences(m_file);
    EXPECT_EQ(preferences.problem(), FileProblem::wrongKind);
    // Failing to read isn't a change, so there is nothing to save yet.
    EXPECT_FALSE(preferences.unsaved());
    preferences.set(list, QStringLiteral("Brot"), joinedText);
    EXPECT_FALSE(preferences.flush());

    // The folder has to go first, as QFile::rename doesn't replace what is there.
    ASSERT_TRUE(QDir().rmdir(m_file) && QFile::rename(away, m_file));
    EXPECT_TRUE(preferences.flush());
    EXPECT_EQ(preferences.problem(), std::nullopt);
    // The object began without knowing the list, so both texts count as added: the stored one
    // comes first, then its own.
    EXPECT_EQ(Preferences(m_file).get<QString>(list), QStringLiteral("Milch\nBrot"));
}

TEST_F(PreferencesTest, FolderIsAwayForAWhile_NoneIsMadeInItsPlace)
{
    const QString folder = QFileInfo(m_file).path(), away = m_folder.filePath(QStringLiteral("away"));
    Preferences preferences(m_file);
    preferences.set(key, qint64(1));
    // This write makes the folder. Once it has been there, its absence means that it is away, and
    // a new one in its place would hide the old values.
    ASSERT_TRUE(preferences.flush());
    ASSERT_TRUE(QDir().rename(folder, away));
    preferences.set(key, qint64(2));

    EXPECT_FALSE(preferences.flush());
    EXPECT_FALSE(QFileInfo::exists(folder));
    ASSERT_TRUE(QDir().rename(away, folder));
    EXPECT_TRUE(preferences.flush());
    EXPECT_EQ(Preferences(m_file).get<qint64>(key), 2);
}

TEST(Reader, Preferences)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("studio.json"));
    // Keeps warnings about damaged files out of the output. The call returns the handler from
    // before, which is put back at the end.
    const auto quiet = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString&) {});
    // One value of each type as the file holds them: a whole number stands bare, while a real
    // number and bytes are wrapped in an object that names their type.
    readDamaged({R"({"a":true,"b":1,"c":{"real":1.5},"d":"text","e":{"bytes":"AAEC"}})"}, [&](auto bytes) {
        writeFile(file, bytes);
        Preferences{file};
    });
    qInstallMessageHandler(quiet);
}
