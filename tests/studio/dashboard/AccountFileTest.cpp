/*
 * Checks the rules for a list of accounts and the file that keeps it. A caller reads the list,
 * changes a copy and hands it to write() together with what it had read. The write goes through
 * only if the file still holds exactly that, and otherwise fails as stale, so programs running
 * side by side don't overwrite each other. read() also tells a first start, which gives nullopt,
 * from a list that is lost, damaged or can't be opened; in those cases write() refuses too.
 */
#include "dashboard/AccountFile.h"
#include "support/DamagedDocuments.h"

#include <QDir>
#include <QTemporaryDir>

#include <sys/wait.h>
#include <unistd.h>

#include <gmock/gmock.h>

using namespace testing;
using Problem = AccountDirectory::Problem;

namespace {

/// Accounts with these names. The first is the one that is always there.
AccountDirectory accountsOf(const QStringList& names)
{
    AccountDirectory accounts;
    for (const QString& name : names)
        accounts.users.append({accounts.users.isEmpty() ? LocalAccount::original : QUuid::createUuid(), name});
    return accounts;
}

class AccountFiles : public Test
{
    // Has to stand before the file below, whose path is made from it: members are initialized in
    // the order of their declaration.
    const QTemporaryDir m_temporary;

protected:
    // The folder studio doesn't exist at first. write() makes it; tests that put something there
    // beforehand call makeFolder().
    QString path(const QString& name) const { return m_temporary.filePath("studio/" + name); }

    const AccountDirectory ada = accountsOf({"Ada"});
    const AccountFile file{path({})};
};

} // namespace

TEST(AccountDirectory, Names_AreShortAndTrimmed_AndDifferToAReader)
{
    // Length is counted in characters as a reader sees them: 64 astronauts pass, though each
    // consists of several code points, while 65 plain letters don't. Names also clash if they
    // differ just in case or in how an umlaut is encoded.
    const std::pair<QStringList, std::optional<Problem>> cases[] = {
        {{"Ada", "Ben"}, {}},
        {{QString("👩‍🚀").repeated(64)}, {}},
        {{QString(65, 'a')}, Problem::invalid},
        {{""}, Problem::invalid},
        {{" Ada"}, Problem::invalid},
        {{"A\tda"}, Problem::invalid},
        {{"Ärger", "ÄRGER"}, Problem::duplicate},
        {{"Käse", "Ka\u0308se"}, Problem::duplicate},
    };
    for (const auto& [names, problem] : cases)
        EXPECT_EQ(accountsOf(names).problem(), problem) << qPrintable(names.join("/"));
}

TEST(AccountDirectory, WithoutAUsableActiveAccount_OrWithClashingIds_IsUnavailable)
{
    AccountDirectory newer = accountsOf({"Ada"});
    newer.version = 99;
    AccountDirectory archived = accountsOf({"Ada", "Ben"});
    // The first account is the active one unless another is set, and an archived account can't be
    // active.
    archived.users[0].archived = true;
    AccountDirectory withoutFirst = accountsOf({"Ada", "Ben"});
    withoutFirst.users.removeFirst();
    // With Ben active, the missing first account is the one thing wrong with this list.
    withoutFirst.active = withoutFirst.users.first().id;
    AccountDirectory twice = accountsOf({"Ada", "Ben", "Cleo"});
    twice.users[2].id = twice.users[1].id;

    for (const AccountDirectory& accounts : {newer, archived, withoutFirst, twice, AccountDirectory()})
        EXPECT_EQ(accounts.problem(), Problem::unavailable);
}

TEST_F(AccountFiles, Write_FirstAccounts_AreReadBackAndKeepTheirForm)
{
    EXPECT_EQ(file.read(), std::nullopt);

    ASSERT_TRUE(file.write(ada, std::nullopt));

    EXPECT_EQ(file.read(), ada);
    // The exact text matters, because lists stored earlier must remain readable.
    EXPECT_EQ(readFile(path("accounts-v1.json")).value(),
              R"({"active":"00000000-0000-0000-0000-000000000001","users":[{"archived":false,)"
              R"("id":"00000000-0000-0000-0000-000000000001","name":"Ada"}],"version":1})");
}

TEST_F(AccountFiles, Write_OverWhatTheCallerHasNotSeen_IsRefusedAsStale)
{
    AccountDirectory archived = accountsOf({"Ada", "Ben"});
    archived.users[1].archived = true;
    AccountDirectory restored = archived;
    restored.users[1].archived = false;
    ASSERT_TRUE(file.write(archived, std::nullopt));

    EXPECT_EQ(file.write(ada, std::nullopt), tl::unexpected(AccountFailure(Problem::stale)));
    // restored differs from the file in a single flag, so the whole list is compared and not just
    // ids or names.
    EXPECT_EQ(file.write(ada, restored), tl::unexpected(AccountFailure(Problem::stale)));
    EXPECT_EQ(file.read(), archived);
}

TEST_F(AccountFiles, Write_WhileAnotherWrites_IsRefusedAsBusy)
{
    // The lock is a file in this folder, so the folder must be there first.
    ASSERT_TRUE(makeFolder(path({})));
    // Held by name until the end of the test. Reading doesn't wait for it.
    const auto lock = FileLock::take(path(".accounts-v1.lock"));

    EXPECT_EQ(file.write(ada, std::nullopt), tl::unexpected(AccountFailure(Problem::busy)));
    EXPECT_EQ(file.read(), std::nullopt);
}

TEST_F(AccountFiles, Read_LostOrDamaged_IsUnavailableAndStays)
{
    ASSERT_TRUE(makeFolder(path("Accounts/.cache")));
    // A folder whose name is no account id doesn't count as a trace of accounts.
    EXPECT_EQ(file.read(), std::nullopt);

    // An account's folder without a list means that the list was lost. Taking this for a first
    // start would begin a new list beside existing data.
    ASSERT_TRUE(makeFolder(path("Accounts/0a1b2c3d-0a1b-4c3d-8a1b-0a1b2c3d4e5f")));
    EXPECT_EQ(file.read(), tl::unexpected(AccountFailure(Problem::unavailable)));
    EXPECT_FALSE(file.write(ada, std::nullopt));

    ASSERT_TRUE(writeFile(path("accounts-v1.json"), R"({"version":1,"users":)"));
    EXPECT_EQ(file.read(), tl::unexpected(AccountFailure(Problem::unavailable)));
    EXPECT_FALSE(file.write(ada, std::nullopt));
    // The damaged text must still be there unchanged after the refused write.
    EXPECT_EQ(readFile(path("accounts-v1.json")).value(), R"({"version":1,"users":)");
}

TEST_F(AccountFiles, Read_FileThatCannotBeOpened_SaysWhyAndIsNoFirstStart)
{
    ASSERT_TRUE(makeFolder(path("accounts-v1.json")));
    EXPECT_EQ(file.read(), tl::unexpected(AccountFailure(FileProblem::wrongKind)));
    EXPECT_EQ(file.write(ada, std::nullopt), tl::unexpected(AccountFailure(FileProblem::wrongKind)));
}

TEST_F(AccountFiles, Write_FromSeveralProgramsAtOnce_LosesNoAccount)
{
    constexpr int programs = 4, accountsEach = 25;
    ASSERT_TRUE(file.write(ada, std::nullopt));

    const auto addAccounts = [this](int program) {
        // Counts only successful writes. After a refusal the loop reads again and adds its account
        // to the newer list.
        for (int made = 0; made < accountsEach;) {
            const auto seen = file.read();
            AccountDirectory changed = **seen;
            changed.users.append({QUuid::createUuid(), QString("%1-%2").arg(program).arg(made)});
            made += file.write(changed, *seen).has_value(); // else another was faster
        }
    };
    for (int program = 0; program < programs; ++program)
        if (fork() == 0) {
            addAccounts(program);
            // Leaves without destructors. Otherwise the child would remove the temporary folder
            // that the others still use, and go on to run further tests.
            _exit(0);
        }
    for (int program = 0, status = 0; program < programs; ++program) {
        wait(&status);
        // Zero means a normal end; a child that crashed gives another status.
        EXPECT_EQ(status, 0);
    }

    const auto accounts = file.read();
    EXPECT_EQ((*accounts)->problem(), std::nullopt);
    // Ada and 4 * 25 others make 101. A lost update would leave fewer.
    EXPECT_THAT((*accounts)->users, SizeIs(1 + programs * accountsEach));
}

TEST(Reader, Accounts)
{
    // Passes if nothing crashes: a damaged list may be refused or read, but problem() must cope
    // with whatever was read.
    readDamaged({*records::write(accountsOf({"Ada", "Grace"}))}, [](auto bytes) {
        if (const auto accounts = records::read<AccountDirectory>(bytes))
            accounts->problem();
    });
}
