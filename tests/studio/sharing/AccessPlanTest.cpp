/*
 * Checks which addresses an access plan takes and how a store keeps the plan of a project in the
 * preferences. A save is given the new plan and the plan it started from, so the tests load a
 * plan, change a copy and hand both over. Tests on the fixture write what is stored directly where
 * they need a state that the store itself would not produce. The last test feeds damaged documents
 * to the reader alone.
 */
#include "sharing/DashboardAccessStore.h"
#include "support/DamagedDocuments.h"

#include <QTemporaryDir>

#include <gmock/gmock.h>

using namespace testing;
using Plan = DashboardAccessPlan;
using Problem = Plan::Problem;

namespace {

class AccessPlan : public Test
{
protected:
    // The order of these members matters: the preferences need the path of the folder and the
    // store needs the preferences, and members are built from top to bottom.
    const QTemporaryDir folder;
    const std::shared_ptr<Preferences> preferences = std::make_shared<Preferences>(folder.filePath("preferences.json"));
    DashboardAccessStore store{preferences};
    const QUuid project{"{0f1e2d3c-4b5a-6978-8796-a5b4c3d2e1f0}"};
};

} // namespace

TEST_F(AccessPlan, Add_TakesOnlyAddresses_AndEachOnce)
{
    // The domain is three labels of 61 letters and a dot, 186 bytes. With 64 for the name, one for
    // the @ and three for "ded" that makes 254, which still passes; "dede" makes 255.
    const QString name(64, 'a'), domain = (QString(61, 'b') + ".").repeated(3);
    // The order counts, as all cases go into one plan: the second is a duplicate because the first
    // was already taken, without its blanks and in small letters. A nullopt stands for an address
    // that is taken.
    const std::pair<QString, std::optional<Problem>> cases[] = {
        {" \tAda.Lovelace+quiz@Schule.DE\n", std::nullopt},
        {"ada.lovelace+quiz@schule.de", Problem::duplicate},
        {name + "@b.de", std::nullopt},
        {name + "a@b.de", Problem::invalidEmail},
        {name + "@" + domain + "ded", std::nullopt}, // 254 bytes
        {name + "@" + domain + "dede", Problem::invalidEmail},
        {"a@" + QString(63, 'b') + ".de", std::nullopt},
        {"a..b@c.de", Problem::invalidEmail},
        {".a@c.de", Problem::invalidEmail},
        {"a.@c.de", Problem::invalidEmail},
        {"a@-c.de", Problem::invalidEmail},
        {"a@c-.de", Problem::invalidEmail},
        {"a@c.d", Problem::invalidEmail},
        {"a@c.d3", Problem::invalidEmail},
        {"ä@c.de", Problem::invalidEmail},
        {"ohne", Problem::invalidEmail},
    };
    Plan plan;
    for (const auto& [address, problem] : cases) {
        const auto added = plan.add(address);
        EXPECT_EQ(added ? std::nullopt : std::optional(added.error()), problem) << qPrintable(address);
    }
    // One for each nullopt above; a refused address leaves nothing behind.
    EXPECT_THAT(plan.recipients, SizeIs(4));
    EXPECT_EQ(plan.recipients[0].email, "ada.lovelace+quiz@schule.de");
    EXPECT_TRUE(plan.isValid());

    // Written past add(), which would have trimmed the newline. isValid() has to find it by
    // itself.
    plan.recipients[1].email = "a@b.de\n";
    EXPECT_FALSE(plan.isValid());
}

TEST_F(AccessPlan, Initials_AreOfTheFirstTwoNames)
{
    // Dot, hyphen and apostrophe part the names, and a third name is dropped. "42" is one name and
    // gives one digit; a question mark stands in where the address begins with a plus sign.
    const std::pair<QString, QString> cases[] = {{"first.last@a.de", "FL"}, {"first-middle.last@a.de", "FM"},
                                                 {"it's@a.de", "IS"},       {"team@a.de", "T"},
                                                 {"42@a.de", "4"},          {"+team@a.de", "?"}};
    for (const auto& [email, initials] : cases)
        EXPECT_EQ(Plan::Recipient{email}.initials(), initials);
}

TEST_F(AccessPlan, Save_IsReadAgain_UnlessAnotherHasSavedSince)
{
    // Loading a project that has nothing stored gives an empty plan and must not create an entry.
    const Plan empty = store.load(project).value();
    EXPECT_FALSE(preferences->contains(store.key(project)));
    // Two editors that begin with the same state. The first save finds that state still stored;
    // the second finds the plan of the first instead, is refused as stale and changes nothing.
    Plan first = empty, second = empty;
    ASSERT_TRUE(first.add("a@b.de", Plan::Role::edit, true));
    ASSERT_TRUE(second.add("c@d.de"));

    EXPECT_TRUE(store.save(first, empty));
    EXPECT_EQ(store.save(second, empty).error(), Problem::stale);
    EXPECT_EQ(store.load(project).value(), first);
    // Compared byte by byte, since stored plans depend on this form: the project in capitals
    // without braces, the role in capitals, the fields in this order.
    EXPECT_EQ(preferences->get<QByteArray>("dashboard.access.0F1E2D3C-4B5A-6978-8796-A5B4C3D2E1F0"),
              R"({"schemaVersion":1,"projectID":"0F1E2D3C-4B5A-6978-8796-A5B4C3D2E1F0","recipients":)"
              R"([{"email":"a@b.de","role":"EDIT","allowDownload":true}]})");
}

TEST_F(AccessPlan, StoredPlan_ThatIsNoneForTheProject_IsNeverWrittenOver)
{
    const QByteArray begin = R"({"schemaVersion":1,"projectID":"0F1E2D3C-4B5A-6978-8796-A5B4C3D2E1F0","recipients":[)";
    // In turn: no bytes at all, broken JSON, the plan of another project, an address with a
    // capital, an unknown role, a missing field.
    const Preferences::Value cases[] = {
        true,
        QByteArray("{"),
        QByteArray(R"({"schemaVersion":1,"projectID":"00000000-0000-0000-0000-000000000001","recipients":[]})"),
        begin + R"({"email":"A@b.de","role":"VIEW","allowDownload":false}]})",
        begin + R"({"email":"a@b.de","role":"OWNER","allowDownload":false}]})",
        begin + R"({"email":"a@b.de","role":"VIEW"}]})",
    };
    for (const auto& stored : cases) {
        preferences->set(store.key(project), stored);
        EXPECT_EQ(store.load(project).error(), Problem::unreadable);
        // An empty plan is also what loading gives where nothing is stored. If the store took an
        // unreadable entry for that, this save would pass as up to date and destroy it.
        const Plan empty{.projectID = project};
        EXPECT_EQ(store.save(empty, empty).error(), Problem::unreadable);
    }
    // Has neither projectID nor recipients and is still reported as newer, not as unreadable: the
    // version decides before the other fields are looked at.
    const QByteArray later = R"({"schemaVersion":99,"guests":[]})";
    preferences->set(store.key(project), later);
    EXPECT_EQ(store.load(project).error(), Problem::newer);
}

TEST(Reader, AccessPlan)
{
    readDamaged({R"({"schemaVersion":1,"projectID":"0F1E2D3C-4B5A-6978-8796-A5B4C3D2E1F0",)"
                 R"("recipients":[{"email":"a@b.de","role":"EDIT","allowDownload":true}]})"},
                [](auto bytes) {
                    // Whatever can still be read goes through the checks as well, so that they
                    // meet odd values too. Their result doesn't matter here.
                    if (const auto plan = records::read<Plan>(bytes))
                        plan->isValid();
                });
}
