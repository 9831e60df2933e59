#include "platform/Preferences.h"
#include "support/DamagedDocuments.h"

#include <QDir>
#include <QTemporaryDir>

#include <limits>

#include <gmock/gmock.h>

using namespace testing;

namespace {

class PreferencesTest : public Test
{
protected:
    QTemporaryDir m_folder;
    QString m_file = m_folder.filePath(QStringLiteral("new/studio.json"));
};

const QString key = QStringLiteral("dashboard.personalStart.v1");

} // namespace

TEST_F(PreferencesTest, Get_AfterARestart_GivesEachValueInItsOwnTypeOnly)
{
    const std::vector<Preferences::Value> values = {true, qint64(1), 1.0, QStringLiteral("1"), QByteArray("\0\xff", 2)};
    for (const auto& value : values) {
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
    preferences.set(key, std::numeric_limits<double>::infinity());
    EXPECT_EQ(calls, 1);
    preferences.set(key, 3.0);
    EXPECT_EQ(calls, 2);
    preferences.remove(key);
    preferences.remove(key);
    EXPECT_EQ(calls, 3);
}

TEST_F(PreferencesTest, DamagedFile_IsKeptAsideAndNotWrittenOver)
{
    ASSERT_TRUE(makeFolder(m_folder.filePath(QStringLiteral("new"))));
    const QByteArray damaged = "{\"a\":\"precious\"";
    ASSERT_TRUE(writeFile(m_file, damaged));

    Preferences(m_file).set(key, true);

    EXPECT_EQ(Preferences(m_file).get<bool>(key), true);
    const QDir folder = QFileInfo(m_file).dir();
    const QStringList kept = folder.entryList({QStringLiteral("studio.json.damaged-*")});
    ASSERT_THAT(kept, SizeIs(1));
    EXPECT_EQ(readFile(folder.filePath(kept.first())).value(), damaged);
}

TEST_F(PreferencesTest, Flush_DiskRefuses_SaysSoAndWritesLater)
{
    const QString inTheWay = m_folder.filePath(QStringLiteral("new"));
    ASSERT_TRUE(writeFile(inTheWay, "a file where the folder belongs"));
    Preferences preferences(m_file);
    preferences.set(key, true);
    EXPECT_FALSE(preferences.flush());

    QFile::remove(inTheWay);

    EXPECT_TRUE(preferences.flush());
    EXPECT_EQ(Preferences(m_file).get<bool>(key), true);
}

TEST(Reader, Preferences)
{
    const QTemporaryDir folder;
    const QString file = folder.filePath(QStringLiteral("studio.json"));
    const auto quiet = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString&) {});
    readDamaged({R"({"a":true,"b":1,"c":{"real":1.5},"d":"text","e":{"bytes":"AAEC"}})"}, [&](auto bytes) {
        writeFile(file, bytes);
        Preferences{file};
    });
    qInstallMessageHandler(quiet);
}
