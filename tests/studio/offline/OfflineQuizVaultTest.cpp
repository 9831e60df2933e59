/*
 * Checks how a quiz is sealed into bytes and kept as a file. The vault binds content to an
 * account, a project and a revision and opens it for these alone; the copies put such bytes into
 * one file per quiz and never write over one. Errors are told apart: invalidPackage for bytes that
 * are damaged or belong elsewhere, invalidDocument for content that may not be sealed, newer for a
 * later format. The last test feeds damaged bytes to both ways of reading.
 */
#include "offline/OfflineQuizCopies.h"
#include "SampleAssignment.h"
#include "support/DamagedDocuments.h"

#include <QDir>
#include <QFileInfo>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace Qt::StringLiterals;
using namespace testing;
using Error = OfflineQuizError;

namespace {

const OfflineQuizID id{QUuid::createUuid(), QUuid::createUuid(), 3};
const OfflineProblem invalidPackage = Error::invalidPackage, invalidDocument = Error::invalidDocument;

QString fileName(const QString& extension = {}) { return uuidText(QUuid::createUuid()) + extension; }

// The document has to carry the project of the identity it is sealed for. Media names are made
// anew on each call, so two samples are never equal.
OfflineQuizContent sampleContent()
{
    const QString document = uR"({"version":1,"id":"%1","mode":"Quiz","name":"Flüsse"})"_s.arg(uuidText(id.project));
    return {document.toUtf8(), {{fileName(u".png"_s), "Elbe"}, {fileName(), "Oder"}}};
}

// Fails in two ways: opening finds no key, and sealing gets one of five bytes, which is too short.
struct NoKeys : OfflineQuizKeys {
    OfflineResult<QByteArray> key(const QUuid&, bool create) override
    {
        return create ? OfflineResult<QByteArray>("short") : refused(Error::keyUnavailable);
    }
};

const OfflineQuizVault vault(std::make_shared<SampleKeys>());

} // namespace

TEST(OfflineQuizVault, SealedCopy_OpensForItsOwnIdentityOnly)
{
    const OfflineQuizContent content = sampleContent();
    const QByteArray sealed = vault.seal(content, id).value();
    // Three letters and a byte for the version come first, unencrypted.
    EXPECT_TRUE(sealed.startsWith("KVL\x01"));
    EXPECT_FALSE(sealed.contains("Elbe"));
    EXPECT_NE(vault.seal(content, id).value(), sealed) << "no nonce is used twice";
    EXPECT_EQ(vault.open(sealed, id), content);
    EXPECT_EQ(vault.existingQuiz(sealed, id), content);

    // Each of these differs in one thing: the revision, the account, or the kind, as an assignment
    // is asked for under the quiz's own context.
    EXPECT_EQ(vault.open(sealed, {id.account, id.project, 4}).error(), invalidPackage);
    EXPECT_EQ(vault.open(sealed, {QUuid::createUuid(), id.project, 3}).error(), invalidPackage);
    EXPECT_EQ(vault.openAssignment(sealed, id.account, id.context()).error(), invalidPackage);
    const OfflineQuizVault locked(std::make_shared<NoKeys>());
    EXPECT_EQ(locked.open(sealed, id).error(), OfflineProblem(Error::keyUnavailable));
    EXPECT_EQ(locked.seal(content, id).error(), OfflineProblem(Error::keyUnavailable)) << "the key is too short";
}

TEST(OfflineQuizVault, AnyByteThatChanges_IsNoticed)
{
    const QByteArray sealed = vault.seal(sampleContent(), id).value();
    for (qsizetype i = 0; i < sealed.size(); ++i) {
        QByteArray changed = sealed;
        // Turns over the lowest bit. The version byte goes from 1 to 0, which is no later release,
        // so it counts as damage too.
        changed[i] = char(changed[i] ^ 1);
        ASSERT_EQ(vault.open(changed, id).error(), invalidPackage) << i;
        // Within the first four bytes the change makes the file look like something other than a
        // quiz. existingQuiz() then finds none, instead of a damaged one.
        if (i < 4) {
            EXPECT_EQ(vault.existingQuiz(changed, id), std::nullopt) << "something else";
        }
    }
    // Nothing at all, the bare beginning, and lengths around the least that a sealed copy needs;
    // none may be read past its end.
    for (const qsizetype size : {0, 4, 31, 32})
        EXPECT_EQ(vault.open(sealed.first(size), id).error(), invalidPackage);
    EXPECT_EQ(vault.existingQuiz(sealed.first(31), id), std::nullopt);
}

TEST(OfflineQuizVault, CopyOfALaterRelease_IsToldAsSuch)
{
    const OfflineProblem newer = FileProblem::newer;
    QByteArray sealed = vault.seal(sampleContent(), id).value();
    // Changed after sealing, so the seal no longer fits. The version has to be looked at first, or
    // a later format would be taken for damage.
    sealed[3] = '\x02';
    EXPECT_EQ(vault.open(sealed, id).error(), newer);
    EXPECT_EQ(vault.existingQuiz(sealed, id).error(), newer);
    OfflineQuizContent content = sampleContent();
    // This is the document's own version, apart from the one in the package, and it is checked
    // before sealing.
    content.document.replace("\"version\":1", "\"version\":99");
    EXPECT_EQ(vault.seal(content, id).error(), newer);
}

TEST(OfflineQuizVault, Seal_WhatIsNoQuizOrTooLarge_IsRefused)
{
    using Fault = std::function<void(OfflineQuizContent&)>;
    // The 8 MiB of spaces leave the document valid, so its size alone is at fault. Among the names
    // are an empty extension, two extensions, one of 13 letters, one outside ASCII and a path that
    // leads out of the folder.
    const Fault faults[] = {
        [](auto& content) { content.document.replace("Quiz", "Brindor"); },
        [](auto& content) { content.document.append(QByteArray(8 << 20, ' ')); },
        [](auto& content) { content.document = "{}"; },
        [](auto& content) { content.media.emplace(fileName(), ""); },
        [](auto& content) { content.media.emplace(fileName(u"."_s), "x"); },
        [](auto& content) { content.media.emplace(fileName(u".a.b"_s), "x"); },
        [](auto& content) { content.media.emplace(fileName(u".abcdefghijklm"_s), "x"); },
        [](auto& content) { content.media.emplace(fileName(u".ä"_s), "x"); },
        [](auto& content) { content.media.emplace(u"../project"_s, "x"); },
        [](auto& content) { content.media.emplace(fileName(), QByteArray(64 << 20, 'x')); },
        [](auto& content) {
            // Ends at 1025 files, the first number above 1024.
            while (content.media.size() <= 1024)
                content.media.emplace(fileName(), "x");
        },
    };
    for (const Fault& fault : faults) {
        OfflineQuizContent content = sampleContent();
        fault(content);
        // The distance from the array's start gives the number of the fault, as the lambdas have
        // no names.
        EXPECT_EQ(vault.seal(content, id).error(), invalidDocument) << &fault - faults;
    }
    // The content is fine, but its document names another project than the identity does.
    EXPECT_EQ(vault.seal(sampleContent(), {id.account, QUuid::createUuid(), 3}).error(), invalidDocument);
}

TEST(OfflineQuizCopies, Install_CopyThatIsThere_IsNeverReplaced)
{
    const QTemporaryDir folder;
    const OfflineQuizCopies copies(folder.path(), vault);
    const OfflineQuizContent first = sampleContent(), second = sampleContent();
    EXPECT_EQ(copies.existing(id), std::nullopt);
    ASSERT_TRUE(copies.save(first, id));
    EXPECT_EQ(copies.save(second, id).error(), OfflineProblem(FileProblem::wrongKind));
    EXPECT_EQ(copies.load(id), first);
    const QFileInfo file(copies.path(id));
    EXPECT_EQ(file.fileName(), uuidText(id.project) + u"-3.kvl"_s);
    // One file and no other, hidden ones included: saving, and the save that was refused, leave
    // nothing temporary behind.
    EXPECT_EQ(file.dir().entryList(QDir::Files | QDir::Hidden).size(), 1);
    // The folder too is closed to the group and to others.
    EXPECT_EQ(QFileInfo(file.path()).permissions() & 0x0077, QFile::Permissions());

    ASSERT_TRUE(copies.discard(id));
    EXPECT_TRUE(copies.discard(id)) << "gone already";
    EXPECT_TRUE(copies.save(second, id));
}

TEST(OfflineQuizCopies, WhatIsNoFileOfItsOwn_IsNeitherReadNorRemoved)
{
    const QTemporaryDir folder;
    const OfflineQuizCopies copies(folder.path(), vault);
    ASSERT_TRUE(copies.save(sampleContent(), id));
    const QString path = copies.path(id), elsewhere = folder.filePath(u"elsewhere"_s);
    // The link leads to a copy that is sealed properly for this identity. It is refused for being
    // a link, not for what it holds.
    ASSERT_TRUE(QFile::rename(path, elsewhere) && QFile::link(elsewhere, path));
    EXPECT_TRUE(copies.occupied(id));
    EXPECT_EQ(copies.load(id).error(), invalidPackage);
    EXPECT_EQ(copies.existing(id).error(), invalidPackage);
    EXPECT_EQ(copies.discard(id).error(), invalidPackage);
    EXPECT_TRUE(QFile::exists(elsewhere));

    // Removes the link and not the file it leads to.
    QFile::remove(path);
    EXPECT_EQ(copies.load(id).error(), OfflineProblem(FileProblem::missing));
    ASSERT_TRUE(writeFile(path, ""));
    EXPECT_EQ(copies.load(id).error(), invalidPackage);
    // An empty file can't be loaded, yet it doesn't count as a copy that is there.
    EXPECT_EQ(copies.existing(id), std::nullopt);
}

TEST(OfflineQuizCopies, Revoke_AlsoWithoutACopy_KeepsItFromComingBack)
{
    const QTemporaryDir folder;
    OfflineQuizCopies copies(folder.path(), vault);
    // Sealed beforehand, so that install() below gets bytes with nothing wrong in them.
    const QByteArray sealed = copies.seal(sampleContent(), id).value();
    ASSERT_TRUE(copies.revoke(id));
    EXPECT_EQ(copies.save(sampleContent(), id).error(), invalidPackage);
    EXPECT_EQ(copies.install(sealed, id).error(), invalidPackage);
    EXPECT_EQ(copies.existing(id).error(), invalidPackage);
    // The revocation belongs to the place and not to the bytes, which still verify.
    EXPECT_TRUE(copies.verified(sealed, id));
}

TEST(Reader, SealedQuiz)
{
    const QByteArray sealed = vault.seal(sampleContent(), id).value();
    readDamaged({sealed.toStdString()}, [](auto bytes) {
        const QByteArray damaged(bytes.data(), qsizetype(bytes.size()));
        // The results are dropped on purpose: damaged bytes may give an error or none, as long as
        // both calls return.
        vault.open(damaged, id);
        vault.existingQuiz(damaged, id);
    });
}
