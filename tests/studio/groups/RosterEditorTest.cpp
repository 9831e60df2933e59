/*
 * Checks that no group is lost when several write the same roster, and that a file which can't be
 * understood is left alone. An editor has to load before it may save. A save goes on after the
 * call has returned and compares the file with what the editor last knew; if they differ, it
 * writes nothing, takes over the file's content and tells of a conflict. Two editors on one folder
 * play two users, and the last test lets threads write through DashboardRosterStore.
 */
#include "groups/DashboardRosterEditor.h"
#include "support/Comes.h"

#include <QDir>
#include <QTemporaryDir>

#include <thread>

#include <sys/stat.h>

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;

using Group = DashboardRoster::Group;

namespace {

class RosterEditor : public Test
{
protected:
    const QTemporaryDir home;
    // Not made here: the first save has to do that, and loading from a missing folder must give an
    // empty roster.
    const QString folder = home.filePath(u"account/Groups"_s);
    const QString file = folder + u"/school.json"_s;
    DashboardRosterEditor editor{folder, DashboardKind::school};
    DashboardRosterEditor other{folder, DashboardKind::school};

    static Group group(const QString& name) { return {newID(), name, {}, {}}; }
    static void load(DashboardRosterEditor& editor)
    {
        bool told = false;
        // Connected before the load, so that the signal can't be missed, and cut afterwards
        // because the lambda refers to a local variable.
        const auto hearing = QObject::connect(&editor, &DashboardRosterEditor::changed, &editor, [&] { told = true; });
        editor.load();
        EXPECT_TRUE(comes([&] { return told; }));
        QObject::disconnect(hearing);
    }
    /// Gives whether it has reached the disk.
    static bool save(DashboardRosterEditor& editor, const std::optional<Group>& group,
                     const std::optional<QUuid>& removing = {})
    {
        // That save returns true means merely that it has begun. writing() ends after a failure
        // too, so the callback alone shows that the groups were written.
        bool committed = false;
        EXPECT_TRUE(editor.save(group, removing, [&] { committed = true; }));
        EXPECT_TRUE(comes([&] { return !editor.writing(); }));
        return committed;
    }
    static QStringList names(const DashboardRosterEditor& editor)
    {
        QStringList names;
        for (const Group& group : editor.roster().value_or(DashboardRoster()).groups)
            names.append(group.name);
        return names;
    }
};

const QString conflict = u"Die Liste wurde inzwischen geändert und neu geladen. Bitte wiederhole deine Änderung."_s;

} // namespace

TEST_F(RosterEditor, FirstSave_MakesTheFile_ForItsUserAlone)
{
    EXPECT_FALSE(editor.save(group(u"7b"_s), {})) << "nothing is known of the file yet";
    load(editor);
    EXPECT_EQ(editor.roster(), DashboardRoster::empty(DashboardKind::school));
    EXPECT_FALSE(QFile::exists(folder));

    EXPECT_TRUE(save(editor, group(u"7b"_s)));
    EXPECT_TRUE(save(editor, group(u"8a"_s)));
    struct stat status;
    ASSERT_EQ(stat(folder.toLocal8Bit().constData(), &status), 0);
    // The mask keeps the nine bits for access, and 0700 leaves them to the owner alone.
    EXPECT_EQ(status.st_mode & 0777, 0700u);
    load(other);
    EXPECT_EQ(names(other), (QStringList{u"8a"_s, u"7b"_s}));
}

TEST_F(RosterEditor, Save_OverWhatAnotherWrote_ShowsTheirs_AndCanBeRepeated)
{
    load(editor);
    load(other);
    EXPECT_TRUE(save(other, group(u"7b"_s)));
    // This editor still knows an empty roster, but the file holds 7b by now.
    EXPECT_FALSE(save(editor, group(u"8a"_s)));
    EXPECT_EQ(editor.failure(), conflict);
    EXPECT_EQ(names(editor), QStringList(u"7b"_s));

    // The conflict has brought the editor up to date, so the same change now goes through and
    // clears the message.
    EXPECT_TRUE(save(editor, group(u"8a"_s)));
    EXPECT_EQ(editor.failure(), u""_s);

    // A file that has vanished counts as changed as well: the removal is not carried out, and the
    // editor shows an empty roster.
    QFile::remove(file);
    EXPECT_FALSE(save(editor, {}, editor.roster()->groups.first().id));
    EXPECT_EQ(editor.roster(), DashboardRoster::empty(DashboardKind::school));
}

TEST_F(RosterEditor, Save_OverTheSameWrittenDifferently_IsNoConflict)
{
    load(editor);
    Group marked = group(u"7b"_s);
    marked.setAlias(u"A"_s, {});
    EXPECT_TRUE(save(editor, marked));
    QByteArray written = *readFile(file);
    // The version moves behind, spaces are added, and a key that the editor doesn't know comes in.
    // The bytes differ but the groups are the same, so the comparison must go by content.
    written.replace(R"({"version":1,)", "{ ").replace(R"("groups")", R"("version" : 1, "later" : true, "groups")");
    ASSERT_TRUE(writeFile(file, written));
    EXPECT_TRUE(save(editor, group(u"8a"_s)));
}

TEST_F(RosterEditor, Save_WhileAnotherIsUnderWay_DoesNothing)
{
    load(editor);
    // Starts as true, so that it is false later only if the callback has run and its own save was
    // refused. Even when the data is written, the first save still counts as under way.
    bool within = true;
    ASSERT_TRUE(editor.save(group(u"7b"_s), {}, [&] { within = editor.save(group(u"8a"_s), {}); }));
    EXPECT_FALSE(editor.save(group(u"9c"_s), {}));
    EXPECT_TRUE(comes([&] { return !editor.writing(); }));
    EXPECT_FALSE(within);
    EXPECT_EQ(names(editor), QStringList(u"7b"_s));
}

TEST_F(RosterEditor, WhatCannotBeReadOrWritten_IsTold_AndStaysAsItWas)
{
    ASSERT_TRUE(makeFolder(folder));
    const QString damaged = u"Lesen fehlgeschlagen. Der Inhalt der Datei ist beschädigt."_s;
    // An empty file, a broken one and one with a foreign profile count as damaged. A higher
    // version gets a message of its own, since the file may be sound.
    const std::pair<const char*, QString> files[] = {
        {"", damaged},
        {"{", damaged},
        {R"({"version":1,"profile":"club","groups":[]})", damaged},
        {R"({"version":99,"profile":"school","groups":[]})",
         u"Lesen fehlgeschlagen. Dafür ist eine neuere Version von Tavvel nötig."_s},
    };
    for (const auto& [content, failure] : files) {
        ASSERT_TRUE(writeFile(file, content));
        load(editor);
        EXPECT_EQ(editor.failure(), failure) << content;
        EXPECT_FALSE(editor.save(group(u"7b"_s), {}));
        // After a failed load the editor refuses to save, so what it couldn't read is not
        // overwritten.
        EXPECT_EQ(readFile(file).value(), content);
    }
    QFile::remove(file);
    load(editor); // it is tried again
    EXPECT_EQ(editor.roster(), DashboardRoster::empty(DashboardKind::school));
    EXPECT_EQ(editor.failure(), u""_s);

    DashboardRosterEditor personal(folder, DashboardKind::personal);
    load(personal);
    EXPECT_EQ(personal.failure(), u"Lesen fehlgeschlagen. Für diesen Ort fehlt die Berechtigung."_s);

    EXPECT_TRUE(save(editor, group(u"7b"_s)));
    QFile::remove(folder + u"/.school.json.lock"_s);
    // Taking away rights would not stop root, but a folder can't be opened for writing by root
    // either.
    QDir().mkdir(folder + u"/.school.json.lock"_s); // so that nothing can be written, by whomever
    EXPECT_FALSE(save(editor, group(u"8a"_s)));
    EXPECT_THAT(editor.failure().toStdString(), StartsWith("Speichern fehlgeschlagen. "));
    // The group that wasn't written doesn't appear in the editor either.
    EXPECT_EQ(names(editor), QStringList(u"7b"_s));
}

TEST_F(RosterEditor, ManyWhoWriteAtOnce_LoseNothing)
{
    constexpr int writers = 4, groups = 10;
    const auto write = [this](int writer) {
        // A store for each thread, so that they meet in the file and not in a shared object.
        DashboardRosterStore store(folder);
        for (int number = 0; number < groups;) {
            const DashboardRoster before = store.load(DashboardKind::school).result().value();
            DashboardRoster next = before;
            next.upsert(group(u"%1/%2"_s.arg(writer).arg(number)));
            // Adds 1 if the save went through and 0 if another writer came first. Then the same
            // number is tried again on a freshly loaded roster, so in the end all 4 * 10 groups
            // must be there.
            number += store.save(next, before, DashboardKind::school).result().has_value();
        }
    };
    std::vector<std::thread> threads;
    for (int writer = 0; writer < writers; ++writer)
        threads.emplace_back(write, writer);
    for (std::thread& thread : threads)
        thread.join();
    load(editor);
    EXPECT_EQ(names(editor).size(), writers * groups);
}
