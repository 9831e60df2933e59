/*
 * Saves a draft to disk, reads it back and checks what happens to records that are foreign or
 * malformed. The sample draft also has a conflict, a change on its way and an asset, so that
 * losing any of them shows up in the comparison. The file tests work in a temporary folder and
 * wait for each result; the others read JSON straight from memory.
 */
#include "drafts/DraftSyncFile.h"

#include "support/DamagedDocuments.h"
#include "support/SampleProject.h"

#include <QFileInfo>
#include <QTemporaryDir>

using namespace Qt::StringLiterals;

namespace {

DraftSync sampleDraft()
{
    const CreatorProject project = sampleProject(1, 3);
    // The highest 64-bit number serves as revision because a double could not hold it exactly, so
    // a detour through one would show.
    DraftSync draft = DraftSync::start(QUuid::createUuid(), project,
                                       {{project.questions.begin()->first, QUuid::createUuid()}}, ~quint64(0))
                          .value();
    const DraftField field = draft.local.begin()->first;
    // The parts are the common original, the local text and the remote one; the empty last part
    // stands for a text that is gone on the other side.
    draft.conflicts[field] = {u"alt"_s, u"hier"_s, {}};
    draft.sending = DraftChange{QUuid::createUuid(), ~quint64(0), field, u"hier"_s};
    draft.assets = DraftSync::Assets{{QString(64, u'a'), "bytes"}};
    return draft;
}

struct DraftSyncFileTest : testing::Test {
    QTemporaryDir folder;
    // Declared after the folder whose path it uses. The subfolder does not exist yet and has a
    // name beyond ASCII.
    DraftSyncFile files{folder.path() + u"/Entwürfe"_s};
};

} // namespace

TEST_F(DraftSyncFileTest, Read_SavedDraft_IsTheSame)
{
    const DraftSync draft = sampleDraft();
    // A draft that was not saved yet is no failure but an empty value.
    EXPECT_EQ(files.read(draft.key).result().value(), std::nullopt);
    ASSERT_TRUE(files.save(std::make_shared<DraftSync>(draft)).result());
    EXPECT_EQ(files.read(draft.key).result().value(), draft);

    const QString account = folder.path() + u"/Entwürfe/"_s + uuidText(draft.key.account);
    EXPECT_EQ(QFileInfo(account).permissions() & (QFile::ReadGroup | QFile::ReadOther), QFile::Permissions());
    EXPECT_TRUE(QFile::exists(account + u'/' + uuidText(draft.key.project) + u".json"_s));
}

TEST_F(DraftSyncFileTest, Read_FileOfAnotherProject_IsRefused)
{
    const DraftSync draft = sampleDraft();
    ASSERT_TRUE(files.save(std::make_shared<DraftSync>(draft)).result());
    const DraftKey other{draft.key.account, QUuid::createUuid()};
    const QString account = folder.path() + u"/Entwürfe/"_s + uuidText(draft.key.account) + u'/';
    // The copy is intact, but its name stands for another project than the key inside it.
    ASSERT_TRUE(QFile::copy(account + uuidText(draft.key.project) + u".json"_s,
                            account + uuidText(other.project) + u".json"_s));
    EXPECT_EQ(files.read(other).result().error(), DraftSyncFile::Problem(DraftFailure::invalidSnapshot));
}

TEST(DraftField, Part_AnythingButOneKey_IsRefused)
{
    const auto read = [](const char* part) { return records::read<DraftField::Part>(std::string_view(part)); };
    EXPECT_EQ(read(R"({"hint":{}})"), DraftField::Part{DraftField::hint});
    EXPECT_EQ(read("{}").error().reason, "Invalid number of keys found, expected one.");
    EXPECT_EQ(read(R"({"hint":{},"prompt":{}})").error().reason, "Invalid number of keys found, expected one.");
    // A hint needs no more than its name, while an answer has to say which one it is, by an id
    // under "_0".
    EXPECT_FALSE(read(R"({"answer":{}})"));
    const QUuid id = QUuid::createUuid();
    EXPECT_EQ(records::write(DraftField::Part{DraftField::answer, id}),
              R"({"answer":{"_0":")" + uuidText(id).toStdString() + "\"}}");
}

TEST(Reader, Drafts)
{
    // Whatever still reads as a draft must also survive being used. The results don't matter, only
    // that the calls return.
    const auto read = [](std::string_view bytes) {
        auto draft = records::read<DraftSync>(bytes);
        if (!draft)
            return;
        CreatorProject project = sampleProject(1, 1);
        project.id = draft->key.project;
        draft->apply(project);
        draft->forOutbox();
        draft->next();
    };
    readDamaged({*records::write(sampleDraft())}, read);
}
