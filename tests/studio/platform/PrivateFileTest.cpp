/*
 * Exercises how one JSON document in a private folder is opened and saved when somebody else may
 * write it too. Two PrivateFile objects on the same path, in a fresh temporary folder, play the
 * two programs. A save needs an earlier open(), and it is refused when the file on disk is no
 * longer what that object last read or wrote. The tests check the returned problem, then look at
 * the bytes and the folder's entries to see what a save or a refusal left there.
 */
#include "platform/PrivateFile.h"

#include <QDir>
#include <QTemporaryDir>

#include <sys/stat.h>

#include <gmock/gmock.h>

using namespace testing;
using namespace Qt::StringLiterals;

namespace {

struct StoredNote {
    // This default is what open() yields when there is no file, while "wrong" is the one value
    // that valid() rejects.
    std::string text = "neu";
    bool valid() const { return text != "wrong"; }
    friend bool operator==(const StoredNote& a, const StoredNote& b) { return records::same(a, b); }
    static const records::Description<StoredNote>& description()
    {
        static const records::Description<StoredNote> fields{records::field<&StoredNote::text>("text")};
        return fields;
    }
};

class PrivateFiles : public Test
{
protected:
    const QTemporaryDir folder;
    const QString path = folder.filePath(u"notes/12.json"_s);
    PrivateFile<StoredNote> file{path};
    PrivateFile<StoredNote> other{path};

    QStringList entries() const
    {
        // The lock file's name starts with a dot, so it is listed only with QDir::Hidden. Sorting
        // by name lets a test compare the whole list.
        return QDir(folder.filePath(u"notes"_s)).entryList(QDir::Files | QDir::Hidden, QDir::Name);
    }
    static FileProblem problem(const FileResult<void>& result) { return result ? FileProblem{} : result.error(); }
};

} // namespace

TEST_F(PrivateFiles, Open_WithoutAFile_GivesANewDocument_AndSaveMakesIt)
{
    EXPECT_EQ(file.open().result().value(), StoredNote{});
    EXPECT_FALSE(QFile::exists(folder.filePath(u"notes"_s)));

    EXPECT_TRUE(file.save({"eins"}).result());
    EXPECT_TRUE(file.save({"zwei"}).result());

    EXPECT_EQ(readFile(path).value(), R"({"text":"zwei"})");
    // Two saves leave just the document and its lock file, so no temporary file may stay behind.
    EXPECT_EQ(entries(), (QStringList{u".12.json.lock"_s, u"12.json"_s}));
    struct stat status;
    ASSERT_EQ(stat(folder.filePath(u"notes"_s).toLocal8Bit().constData(), &status), 0);
    // The mask drops the file type from st_mode and keeps the permission bits, which must give
    // access to the owner alone.
    EXPECT_EQ(status.st_mode & 0777, 0700u);
}

TEST_F(PrivateFiles, WhatWasNeverOpenedOrIsInvalid_IsNotSaved_AndLeavesNoTrace)
{
    // Two reasons lead to the same answer: here nothing was opened yet, below the value fails
    // valid(). Neither may create the folder.
    EXPECT_EQ(problem(file.save({"eins"}).result()), FileProblem::failed);
    ASSERT_TRUE(file.open().result());
    EXPECT_EQ(problem(file.save({"wrong"}).result()), FileProblem::failed);
    EXPECT_FALSE(QFile::exists(folder.filePath(u"notes"_s)));
}

TEST_F(PrivateFiles, Save_OverWhatAnotherWrote_IsRefusedOnce_ThenKeepsBoth)
{
    ASSERT_TRUE(file.open().result());
    ASSERT_TRUE(other.open().result());
    ASSERT_TRUE(other.save({"theirs"}).result());

    // When this object opened the path there was no file, so "theirs" is news to it. The refusal
    // leaves the disk alone, and the repeated save moves "theirs" to a second file first.
    EXPECT_EQ(problem(file.save({"mine"}).result()), FileProblem::changed);
    EXPECT_EQ(readFile(path).value(), R"({"text":"theirs"})");

    EXPECT_TRUE(file.save({"mine"}).result());
    EXPECT_EQ(readFile(path).value(), R"({"text":"mine"})");
    EXPECT_EQ(readFile(folder.filePath(u"notes/12 (andere Fassung).json"_s)).value(), R"({"text":"theirs"})");

    EXPECT_EQ(problem(other.save({"theirs again"}).result()), FileProblem::changed);
    // Having read "mine", this object has seen what it is about to replace. No further copy is
    // made, and the folder keeps three entries: lock, document and the one copy.
    EXPECT_EQ(other.open().result().value().text, "mine");
    EXPECT_TRUE(other.save({"ours"}).result());
    EXPECT_THAT(entries(), SizeIs(3)) << "who has read the others' version replaces it";
}

TEST_F(PrivateFiles, Save_AfterTheFileWasRemoved_IsRefusedOnce)
{
    ASSERT_TRUE(file.open().result());
    ASSERT_TRUE(file.save({"eins"}).result());
    QFile::remove(path);

    // A file that has vanished is reported as replaced, not as changed. The refused save doesn't
    // bring it back, the next one does.
    EXPECT_EQ(problem(file.save({"zwei"}).result()), FileProblem::replaced);
    EXPECT_FALSE(QFile::exists(path));
    EXPECT_TRUE(file.save({"zwei"}).result());
    EXPECT_TRUE(QFile::exists(path));
}

TEST_F(PrivateFiles, Save_WhileAnotherWrites_IsBusyAtOnce)
{
    ASSERT_TRUE(file.open().result());
    ASSERT_TRUE(file.save({"eins"}).result());
    // The lock has to stay in this variable until the save has been tried, as it would be free
    // again once destroyed.
    const auto lock = FileLock::take(folder.filePath(u"notes/.12.json.lock"_s));
    ASSERT_TRUE(lock);
    EXPECT_EQ(problem(file.save({"zwei"}).result()), FileProblem::busy);
}

TEST_F(PrivateFiles, WhatIsTooLargeOrUnreadable_IsNeitherOpenedNorWritten)
{
    ASSERT_TRUE(makeFolder(folder.filePath(u"notes"_s)));
    // The frame takes 11 bytes and an x needs no escaping, so limit - 11 letters make a file of
    // exactly the limit, and one more is refused.
    const qsizetype frame = QByteArray(R"({"text":""})").size();
    const std::string largest(GuardedFile::limit - frame, 'x');
    ASSERT_TRUE(file.open().result());
    EXPECT_EQ(problem(file.save({largest + "x"}).result()), FileProblem::tooLarge);
    EXPECT_TRUE(file.save({largest}).result());
    EXPECT_EQ(other.open().result().value().text.size(), largest.size());

    // In turn: an empty file, broken JSON, a number in place of the text, and a well-formed note
    // that valid() rejects.
    for (const char* damaged : {"", "{", R"({"text":1})", R"({"text":"wrong"})"}) {
        ASSERT_TRUE(writeFile(path, damaged));
        EXPECT_EQ(other.open().result(), tl::unexpected(FileProblem::damaged)) << damaged;
    }
    EXPECT_EQ(problem(other.save({"eins"}).result()), FileProblem::replaced) << "what can't be read isn't lost either";
}
