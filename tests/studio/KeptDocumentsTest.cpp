/*
 * Reads documents that earlier releases wrote and checks that nothing in them is lost when they
 * are written again. The fixture copies the kept files into a temporary folder before a test, so
 * that tests may rename and rewrite them. Most documents go through one round trip: read as a
 * record, write, and compare the two JSON trees. Drafts, preferences and offline copies first take
 * the way by which the studio itself finds them.
 */
#include "dashboard/AccountDirectory.h"
#include "dashboard/DashboardPreferences.h"
#include "dashboard/PersonalStart.h"
#include "drafts/DraftSync.h"
#include "groups/DashboardRoster.h"
#include "learning/LearningLibrary.h"
#include "model/ProjectStore.h"
#include "notebook/StudyBook.h"
#include "offline/OfflineAssignmentRecord.h"
#include "offline/OfflineQuizVault.h"
#include "questions/AssetFolder.h"
#include "sharing/DashboardAccessPlan.h"
#include "sketch/page/SketchDraft.h"
#include "studio/offline/SampleAssignment.h"
#include "support/Places.h"
#include "widgets/tools/ToolListStorage.h"
#include "widgets/WidgetCatalog.h"

#include <QDirIterator>
#include <QTemporaryDir>

#include <nlohmann/json.hpp>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;
using Json = nlohmann::json;

namespace {

constexpr auto hint = "A file that people have can't be read any more. Did a member come in without a higher `newest`? "
                      "ARCHITECTURE.md tells under \"What people keep\".";

/// The first place whose value a document no longer has. Versions rise.
std::string lost(const Json& before, const Json& after, const std::string& place = {})
{
    // Walks through what the old document holds, so members that only the new one has don't count
    // as a loss. For {"a":{"b":1}} against {"a":{"b":2}} the answer is ".a.b = 2", and for a
    // missing b it is ".a.b". An empty string means that nothing is lost.
    if (before.is_object() && after.is_object()) {
        for (const auto& [key, value] : before.items()) {
            // The ending fits "version" as well as names like "schemaVersion". Such a member must
            // still be there, but its value may differ.
            const std::string found = !after.contains(key)      ? place + '.' + key
                                      : key.ends_with("ersion") ? ""
                                                                : lost(value, after[key], place + '.' + key);
            if (!found.empty())
                return found;
        }
        return {};
    }
    // Arrays of different length aren't compared item by item; they fall through to the last line,
    // which names the whole array.
    if (before.is_array() && after.is_array() && before.size() == after.size()) {
        for (std::size_t i = 0; i < before.size(); ++i)
            if (const std::string found = lost(before[i], after[i], place + '[' + std::to_string(i) + ']');
                !found.empty())
                return found;
        return {};
    }
    return before == after ? "" : place + " = " + after.dump();
}

/// A copy of what releases have written, of one document each: files here never change.
class KeptDocuments : public Test
{
protected:
    QByteArray bytes(const QString& name) { return readFile(path(name)).value(); }
    QString path(const QString& name) { return m_folder.filePath(name); }

    /// Reads a document and writes it again: nothing of it may be lost.
    template <class Record>
    void expectKept(const QByteArray& document)
    {
        // The assertion leaves only this function, not the calling test, but it keeps the lines
        // below from using a record that wasn't read.
        const auto record = records::read<Record>(std::string_view(document), m_context);
        ASSERT_TRUE(record) << record.error().message() << '\n' << hint;
        EXPECT_EQ(lost(Json::parse(document), Json::parse(records::write(*record, m_context).value())), "");
        // Lists and maps have no `newest`, so for them the check of later versions is left out at
        // compile time.
        if constexpr (requires { Record::newest; })
            expectNewer<Record>(document);
    }

    /// What a later release writes isn't damaged, however much of it makes no sense here.
    template <class Record>
    void expectNewer(const QByteArray& document)
    {
        // Raises the version of the outermost members above `newest` and turns all others into a
        // string. A reader that looks at the other members before the version would fail over
        // their form and not report the document as newer. The document must therefore be an
        // object with its version at the top.
        Json later = Json::parse(document);
        for (auto& [key, value] : later.items())
            value = key.ends_with("ersion") ? Json(Record::newest + 1) : Json("of another form");
        const auto read = records::read<Record>(later.dump(), m_context);
        ASSERT_FALSE(read);
        EXPECT_TRUE(read.error().newer) << read.error().message();
    }

private:
    void SetUp() override
    {
        const QString kept = QString::fromUtf8(places::sources) + u"/tests/kept/"_s;
        for (QDirIterator file(kept, QDir::Files); file.hasNext();) {
            const QString name = QFileInfo(file.next()).fileName();
            // copy() doesn't overwrite and returns false if the name is taken. A failure here
            // keeps the test body from running.
            ASSERT_TRUE(QFile::copy(kept + name, path(name)));
        }
    }

    // The order of these three matters: the assets need the folder's path and the context needs
    // the assets. They are destroyed in reverse, so the folder is deleted last.
    QTemporaryDir m_folder;
    AssetFolder m_assets{m_folder.path()};
    const records::Context m_context{m_assets};
};

} // namespace

TEST_F(KeptDocuments, OfEveryKind_AreReadForEver)
{
    // The type of a record has to be known at compile time, so each file name is paired with a
    // function that has its type built in. A new kept file needs a row here to be read by this
    // test.
    const std::pair<const char*, std::function<void(const QByteArray&)>> documents[] = {
        {"project.json", [this](const auto& document) { expectKept<CreatorProject>(document); }},
        {"kinds.json", [this](const auto& document) { expectKept<QList<CreatorQuestionModule>>(document); }},
        {"book.json", [this](const auto& document) { expectKept<StudyBook>(document); }},
        {"sketch-2.json", [this](const auto& document) { expectKept<SketchPage>(document); }},
        {"sketch-3.json", [this](const auto& document) { expectKept<SketchPage>(document); }},
        {"sketch-4.json", [this](const auto& document) { expectKept<SketchPage>(document); }},
        {"accounts-v1.json", [this](const auto& document) { expectKept<AccountDirectory>(document); }},
        {"school.json", [this](const auto& document) { expectKept<DashboardRoster>(document); }},
        {"draft.json", [this](const auto& document) { expectKept<DraftSync>(document); }},
    };
    for (const auto& [name, expect] : documents) {
        SCOPED_TRACE(name);
        expect(bytes(QLatin1String(name)));
    }
    // practice() gets the folder, not the file, and so finds project.json among the other copies.
    const auto project = ProjectStore().practice(QFileInfo(path(u"project.json"_s)).path()).result();
    EXPECT_TRUE(project) << project.error().sentence.toStdString();
}

TEST_F(KeptDocuments, Drawing_ThatAKilledStudioLeft_IsFoundForEver)
{
    const auto page = [this](const QString& name) {
        return records::read<SketchPage>(std::string_view(bytes(name))).value();
    };
    // Puts the unsaved drawing under the hidden name at which the draft of sketch-3.json looks for
    // it. What is taken back must equal sketch-4.json, not the saved page that is handed in.
    ASSERT_TRUE(QFile::rename(path(u"sketch-unsaved.json"_s), path(u".sketch-3.json.1.unsaved"_s)));
    const auto left = SketchDraft(path(u"sketch-3.json"_s)).take(page(u"sketch-3.json"_s)).result();
    ASSERT_TRUE(left) << hint;
    EXPECT_TRUE(records::same(left->page, page(u"sketch-4.json"_s)));
}

TEST_F(KeptDocuments, Preferences_WithAllThatLiesInThem_AreReadForEver)
{
    // These are parts of keys, since some keys go on after them. The first row whose text occurs
    // in the key wins, so a key with ".templates" is read as templates even if a later row would
    // fit too.
    const std::pair<const char*, std::function<void(const QByteArray&)>> documents[] = {
        {"dashboard.access.", [this](const auto& document) { expectKept<DashboardAccessPlan>(document); }},
        {"dashboard.layout.v1", [this](const auto& document) { expectKept<DashboardPreferences>(document); }},
        {"dashboard.personalStart.v1", [this](const auto& document) { expectKept<PersonalStart>(document); }},
        {"dashboard.studies.v1", [this](const auto& document) { expectKept<std::map<QString, QString>>(document); }},
        {"dashboard.tools.v1.", [this](const auto& document) { expectKept<QList<ToolListStorage::Entry>>(document); }},
        {"personal.learning.material.v1", [this](const auto& document) { expectKept<LearningLibrary>(document); }},
        {".templates", [this](const auto& document) { expectKept<QList<WidgetTemplate>>(document); }},
        {"dashboard.widgets.v2.", [this](const auto& document) { expectKept<QList<WidgetTile>>(document); }},
    };
    // Has to be read before flush() writes to the same file, or the comparison at the end would
    // have nothing old to compare with.
    const Json before = Json::parse(bytes(u"preferences.json"_s));
    Preferences preferences(path(u"preferences.json"_s));
    for (const auto& [name, value] : before.items()) {
        SCOPED_TRACE(name);
        const QString key = QString::fromStdString(name);
        ASSERT_TRUE(preferences.contains(key));
        const auto document = preferences.get<QByteArray>(key);
        // A value that doesn't come as bytes holds no document to read, but it still takes part in
        // the comparison at the end.
        if (!document)
            continue;
        const auto known = std::find_if(std::begin(documents), std::end(documents),
                                        [&](const auto& entry) { return key.contains(QLatin1String(entry.first)); });
        // A stored document whose key fits no row fails here instead of going unread.
        ASSERT_NE(known, std::end(documents));
        known->second(*document);
    }
    // A change makes the file be written anew. The added key doesn't disturb the comparison, which
    // asks only for what was there before.
    preferences.set(u"another"_s, true);
    ASSERT_TRUE(preferences.flush());
    EXPECT_EQ(lost(before, Json::parse(bytes(u"preferences.json"_s))), "");
}

TEST_F(KeptDocuments, OfflineCopies_AreReadForEver)
{
    // The kept copies are opened under exactly these ids, so the ids belong to the files and can't
    // be replaced by random ones.
    const QUuid account = uuidFromText(u"5B5F2A5C-6A0E-4C56-9C0C-3D1D7B0E1002"_s),
                project = uuidFromText(u"5B5F2A5C-6A0E-4C56-9C0C-3D1D7B0E1001"_s);
    const OfflineQuizVault vault(std::make_shared<SampleKeys>());
    const auto quiz = vault.open(bytes(u"quiz.kvl"_s), {account, project, 3});
    ASSERT_TRUE(quiz) << hint;
    EXPECT_THAT(quiz->media, SizeIs(1));
    const OfflineAssignmentID id{account, 7, project, project, project, 12};
    const auto assignment = vault.openAssignment(bytes(u"assignment.kva"_s), account, id.context());
    ASSERT_TRUE(assignment) << hint;
    // What the vault gives back is the document itself, so it goes through the same round trip as
    // the plain files.
    expectKept<OfflineAssignmentRecord>(*assignment);
}
