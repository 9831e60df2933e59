/*
 * Drives the account page by keys and clicks and compares what it shows with the LocalAccounts
 * object behind it. The constructor shows the page with a sample studio and takes that object from
 * the root's alias. Tests then change accounts through the page or through the object, and read
 * the result from the other side.
 */
#include "support/ViewTest.h"

#include "dashboard/LocalAccounts.h"

namespace {

class AccountManagerViewTest : public ViewTest
{
protected:
    AccountManagerViewTest()
    {
        show("Item { width: 800; height: 600; property alias accounts: studio.accounts; SampleStudio { id: studio }\n"
             "AccountManagerView { accounts: studio.accounts; visible: true } }");
        accounts = view.rootObject()->property("accounts").value<LocalAccounts*>();
        rest();
    }
    // Sends one key click per char, so only single-byte characters arrive as typed.
    void type(const std::string& text)
    {
        for (const char letter : text)
            QTest::keyClick(&view, letter);
    }
    QStringList names() const
    {
        QStringList names;
        for (const LocalAccount& user : accounts->users())
            names += user.name;
        return names;
    }
    // Gives an empty string while no problem is shown, so "no message" and "empty message" compare
    // alike.
    QString problem() { return shownItem("problem") ? shownItem("problem")->property("text").toString() : QString(); }

    LocalAccounts* accounts;
};

TEST_F(AccountManagerViewTest, Account_MadeByKeys_CanBeChangedTo)
{
    const QString first = accounts->name();
    press(Qt::Key_Return);
    EXPECT_EQ(problem(), "Bitte einen Namen mit 1 bis 64 Zeichen eingeben.");

    type("Ben");
    press(Qt::Key_Return);
    EXPECT_EQ(names(), (QStringList{first, "Ben"}));
    EXPECT_EQ(problem(), "");
    EXPECT_EQ(item("account").property("text"), "");

    click("select Ben");
    EXPECT_EQ(accounts->name(), "Ben");
    EXPECT_FALSE(item("select Ben").isVisible());
}

TEST_F(AccountManagerViewTest, Account_Renamed_KeepsWhatWasTypedUntilItIsAccepted)
{
    accounts->create("Anna");
    accounts->create("Ben");
    click("options Ben");
    press(Qt::Key_Down);
    press(Qt::Key_Return); // "Umbenennen"
    ASSERT_TRUE(comes([&] { return item("account").hasActiveFocus(); }));
    EXPECT_EQ(item("account").property("text"), "Ben");

    // Selecting all makes "anna" replace "Ben" instead of following it.
    press(Qt::Key_A, Qt::ControlModifier);
    // "Anna" exists already, so names that differ only in case count as the same.
    type("anna");
    click("submit");
    EXPECT_EQ(problem(), "Dieser Name ist bereits vergeben.");
    // The refused "anna" is still in the field, so these letters make "annabell".
    type("bell");
    press(Qt::Key_Return);
    EXPECT_EQ(accounts->users().last().name, "annabell");
    EXPECT_FALSE(item("cancel").isVisible()) << "the next name is a new account's";
}

TEST_F(AccountManagerViewTest, Account_Archived_CanOnlyBeRestored)
{
    accounts->create("Ben");
    click("options Ben");
    click("archive Ben");
    ASSERT_TRUE(accounts->users().last().archived);
    EXPECT_FALSE(item("options Ben").isVisible() || item("select Ben").isVisible());
    click("restore Ben");
    EXPECT_FALSE(accounts->users().last().archived);
}

} // namespace
