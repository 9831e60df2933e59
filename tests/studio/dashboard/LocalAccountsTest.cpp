/*
 * Checks how LocalAccounts keeps several people apart on one computer, with projects and
 * preferences of their own. Most tests open the accounts, make a second one named Ben and switch
 * between it and the original. What is read or saved through activeWorkspace() or dashboard()
 * belongs to the account selected at that moment, so the order of select() calls matters. Opening
 * the accounts again on the same folder stands for a restart or for a second studio running beside
 * the first.
 */
#include "dashboard/LocalAccounts.h"
#include "model/DocumentExit.h"
#include "model/ProjectStore.h"
#include "support/SampleProject.h"
#include "support/TestSurroundings.h"

#include <QCoroTask>
#include <QDir>
#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;
using Problem = AccountDirectory::Problem;

namespace {

class Accounts : public Test
{
protected:
    // The objects made here share the folder and the first account's preferences, but each has its
    // own view of the list of accounts.
    std::unique_ptr<LocalAccounts> open()
    {
        return std::make_unique<LocalAccounts>(surroundings, folder.path(), preferences, repository);
    }
    /// Makes an account and gives its id.
    static QUuid made(LocalAccounts& accounts, const QString& name)
    {
        EXPECT_EQ(accounts.create(name), "");
        return accounts.users().last().id;
    }
    // Saves into the account that is active when this is called.
    static void saveProject(LocalAccounts& accounts, const QString& name)
    {
        const auto session = accounts.activeWorkspace().makeSession();
        session->change([&](CreatorProject& project) { project.name = name; });
        QCoro::waitFor(session->save());
        EXPECT_EQ(session->failure(), "");
    }
    // Refreshes first, as projects saved through a session aren't expected to be in the dashboard
    // already.
    static QStringList titles(LocalAccounts& accounts)
    {
        QCoro::waitFor(accounts.dashboard()->refresh());
        QStringList titles;
        for (const DashboardProject& project : accounts.dashboard()->projects())
            titles.append(project.title);
        return titles;
    }

    TestSurroundings surroundings;
    const QTemporaryDir folder;
    const std::shared_ptr<Preferences> preferences = std::make_shared<Preferences>(folder.filePath("preferences.json"));
    const std::shared_ptr<ProjectRepository> repository = std::make_shared<ProjectStore>();
};

} // namespace

TEST_F(Accounts, EachAccount_HasProjectsAndPreferencesOfItsOwn_AlsoAfterARestart)
{
    auto accounts = open();
    const QUuid ben = made(*accounts, "  Ben ");
    // Making Ben didn't select him, so this project and the preference below go to the original
    // account.
    saveProject(*accounts, "Flüsse");
    accounts->activeWorkspace().preferences->set("key", QString("first"));

    ASSERT_EQ(accounts->select(ben), "");
    EXPECT_EQ(accounts->name(), "Ben");
    EXPECT_FALSE(accounts->activeWorkspace().preferences->contains("key"));
    saveProject(*accounts, "Berge");
    accounts->activeWorkspace().preferences->set("key", QString("second"));

    // Destroys the old object before the new one is made. The assignment alone would do it the
    // other way round, since its right side is evaluated first.
    accounts.reset();
    accounts = open();
    EXPECT_EQ(accounts->name(), "Ben");
    EXPECT_EQ(accounts->activeWorkspace().preferences->get<QString>("key"), "second");
    EXPECT_THAT(titles(*accounts), ElementsAre("Berge"));
    ASSERT_EQ(accounts->select(LocalAccount::original), "");
    EXPECT_EQ(accounts->activeWorkspace().preferences->get<QString>("key"), "first");
    EXPECT_THAT(titles(*accounts), ElementsAre("Flüsse"));
}

TEST_F(Accounts, PracticeQuestions_AreThoseOfTheAccountsOwnProjects)
{
    const auto accounts = open();
    const QUuid ben = made(*accounts, "Ben");
    const CreatorProject project = sampleProject(2, 3);
    ASSERT_TRUE(repository->save(project, accounts->activeWorkspace().projects).result());

    EXPECT_THAT(accounts->activeWorkspace().practiceQuestions(project.id).result().value(), SizeIs(3));
    ASSERT_EQ(accounts->select(ben), "");
    // The id is the same, but it is looked for among Ben's projects, where it doesn't exist.
    EXPECT_FALSE(accounts->activeWorkspace().practiceQuestions(project.id).result());
}

TEST_F(Accounts, Preferences_OfAnAccountWithAnOpenProject_AreNotOpenedTwice)
{
    const auto accounts = open();
    const QUuid ben = made(*accounts, "Ben");
    ASSERT_EQ(accounts->select(ben), "");
    // Holds the preferences as an open project would. Coming back to Ben must give this very
    // object, not a second one for the same file.
    const auto held = accounts->activeWorkspace().preferences;

    ASSERT_EQ(accounts->select(LocalAccount::original), "");
    ASSERT_EQ(accounts->select(ben), "");

    EXPECT_EQ(accounts->activeWorkspace().preferences, held);
}

TEST_F(Accounts, Preferences_ThatCannotBeWritten_AreToldOf_AndKeepTheStudioUntilTheyAreGivenUp)
{
    const auto accounts = open();
    AccountPreferences& all = *accounts->preferences();
    int changes = 0;
    QObject::connect(&all, &AccountPreferences::problemChanged, [&] { ++changes; });
    // Asks whether the studio may close, then processes events so that a queued problemChanged is
    // counted before the next expectation.
    const auto mayLeave = [] {
        const bool may = QCoro::waitFor(DocumentExit::shared().prepare(nullptr));
        QCoreApplication::processEvents();
        return may;
    };
    preferences->set("plan", QString("first"));
    EXPECT_TRUE(mayLeave());
    EXPECT_EQ(changes, 0);

    const QString file = folder.filePath("preferences.json");
    QFile::remove(file);
    // A folder under the name of the file makes writing fail, whatever rights the user has.
    ASSERT_TRUE(QDir().mkdir(file)); // in its place nothing can be written
    preferences->set("plan", QString("second"));
    EXPECT_FALSE(mayLeave());
    EXPECT_NE(all.problem(), "");
    EXPECT_EQ(changes, 1);
    // Gives up the value that couldn't be written; from then on it no longer stands in the way of
    // leaving.
    all.abandon();
    EXPECT_TRUE(mayLeave());

    // With the name free again, flush() can write, and the problem is withdrawn once the events
    // are processed.
    ASSERT_TRUE(QDir().rmdir(file));
    EXPECT_TRUE(preferences->flush());
    QCoreApplication::processEvents();
    EXPECT_EQ(all.problem(), "");
    EXPECT_TRUE(mayLeave());
}

TEST_F(Accounts, Changes_ThatAreNotAllowed_SayWhyAndChangeNothing)
{
    // Set before opening, because the first account takes its name from the profile. The refusals
    // of "ADA" and "ada" below show that names are compared without regard to case.
    preferences->set("dashboard.profile.name", QString("Ada"));
    const auto accounts = open();
    const QUuid ben = made(*accounts, "Ben");
    ASSERT_EQ(accounts->archive(ben), "");
    // Taken after Ben was made and archived, and the signal is connected later still, so what
    // follows is measured against a settled state.
    const QList<LocalAccount> before = accounts->users();
    int changes = 0;
    QObject::connect(accounts.get(), &LocalAccounts::directoryChanged, [&] { ++changes; });

    EXPECT_EQ(accounts->create(" "), sentence(Problem::invalid));
    EXPECT_EQ(accounts->create("ADA"), sentence(Problem::duplicate));
    EXPECT_EQ(accounts->rename(ben, "ada"), sentence(Problem::duplicate));
    EXPECT_EQ(accounts->rename(QUuid::createUuid(), "Cleo"), sentence(Problem::unavailable));
    // Ben is archived and has to be restored before he can be selected, as happens below.
    EXPECT_EQ(accounts->select(ben), sentence(Problem::unavailable));
    EXPECT_EQ(accounts->archive(LocalAccount::original), sentence(Problem::unavailable));
    EXPECT_EQ(accounts->users(), before);
    EXPECT_EQ(changes, 0);

    EXPECT_EQ(accounts->restore(ben), "");
    EXPECT_EQ(accounts->select(ben), "");
    // One signal for restoring and one for selecting.
    EXPECT_EQ(changes, 2);
}

TEST_F(Accounts, Change_AfterAnotherStudioChangedTheAccounts_IsStale)
{
    const auto accounts = open();
    // Opened before the change, so both start from the same list and the first doesn't know of Ben
    // when it tries to add Cleo.
    const auto others = open();
    made(*others, "Ben");

    EXPECT_EQ(accounts->create("Cleo"), sentence(Problem::stale));
    EXPECT_THAT(accounts->users(), SizeIs(1));
    // The original account and Ben: the refused change wrote nothing over the other studio's.
    EXPECT_THAT(open()->users(), SizeIs(2));
}

TEST_F(Accounts, Dashboard_IsOneObjectUntilTheAccountChangesOrItIsReset)
{
    const auto accounts = open();
    // A QPointer becomes null when its object is deleted, which the last expectation needs.
    const QPointer<DashboardState> dashboard = accounts->dashboard();
    int changes = 0;
    QObject::connect(accounts.get(), &LocalAccounts::dashboardChanged, [&] { ++changes; });
    const QUuid ben = made(*accounts, "Ben");
    // The original account is active already, so selecting it keeps the dashboard, as making an
    // account did.
    ASSERT_EQ(accounts->select(LocalAccount::original), "");
    EXPECT_EQ(accounts->dashboard(), dashboard);
    EXPECT_EQ(changes, 0);

    ASSERT_EQ(accounts->select(ben), "");
    EXPECT_NE(accounts->dashboard(), dashboard);
    accounts->resetDashboard();
    EXPECT_EQ(changes, 2);

    // The replaced dashboard goes by deferred deletion. No event loop is running that would carry
    // it out, so the event is delivered by hand.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    EXPECT_FALSE(dashboard);
}

TEST_F(Accounts, DamagedAccounts_AreLockedAndKept_AndTheFirstAccountStillWorks)
{
    saveProject(*open(), "Flüsse");
    for (const QByteArray damaged :
         {R"({"version":99,"active":"00000000-0000-0000-0000-000000000001","users":[]})", "{"}) {
        // One text is of a later version, the other is cut off. Both must be left byte for byte as
        // they are, so that nothing in them is lost.
        ASSERT_TRUE(writeFile(folder.filePath("accounts-v1.json"), damaged));

        const auto accounts = open();

        EXPECT_TRUE(accounts->locked());
        EXPECT_EQ(accounts->create("Ben"), sentence(Problem::unavailable));
        EXPECT_EQ(readFile(folder.filePath("accounts-v1.json")).value(), damaged);
        EXPECT_THAT(titles(*accounts), ElementsAre("Flüsse"));
    }
}

TEST_F(Accounts, FirstAccount_IsNamedAfterTheProfileIfThatIsAName_AndIsGreetedByIt)
{
    // Profile name, account name, greeted name and initials. Outer white space goes but the inner
    // double space stays; the greeting takes the first word and the initials the first two of
    // three. A name of 70 letters is cut to 64, and a blank one gives way to a default that isn't
    // used for greeting.
    const std::tuple<QString, QString, QString, QString> cases[] = {
        {"  ada  Lovelace Byron\n", "ada  Lovelace Byron", "ada", "AL"},
        {QString(70, 'a'), QString(64, 'a'), QString(64, 'a'), "A"},
        {" ", "Mein Profil", "", ""},
    };
    for (const auto& [profile, name, greeted, initials] : cases) {
        preferences->set("dashboard.profile.name", profile);
        const auto accounts = open();
        EXPECT_EQ(accounts->name(), name);
        EXPECT_EQ(accounts->greetedName(), greeted);
        EXPECT_EQ(accounts->initials(), initials);
    }
}
