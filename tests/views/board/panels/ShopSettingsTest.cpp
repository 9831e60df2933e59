/*
 * Edits the rules of one joker shop in its panel and checks what reaches the project. The panel
 * works on a draft: choices change the status line at once, while stored() reads the project and
 * so shows them after they were taken. Tests open the panel with an offer, change it by mouse,
 * keys or directly through the controller, and then take or drop the draft. Opening and closing
 * are animated, so both are waited for.
 */
#include "board/views/panels/ShopRulesController.h"
#include "samples/SampleSession.h"
#include "support/ViewTest.h"

using Offer = CreatorShopRules::Offer;

namespace {

/// Opens the rules of a joker shop.
class ShopSettingsTest : public ViewTest
{
protected:
    void open(const QByteArray& offer)
    {
        show("Item { width: 500; height: 660; SampleSession { id: sample; offer: \"" + offer
             + "\" } CreatorShopSettings { objectName: \"panel\"; parent: parent; session: sample.session; "
               "route: sample.route } }");
        panel().setProperty("visible", true);
        // A popup is visible as soon as it starts to open, but "opened" turns true after its
        // transition has ended.
        ASSERT_TRUE(comes([&] { return panel().property("opened").toBool(); }));
    }
    QObject& panel() { return *view.rootObject()->findChild<QObject*>(QStringLiteral("panel")); }
    bool closes()
    {
        return comes([&] { return !panel().property("visible").toBool(); });
    }
    // Looks up the route {1, 2}, which has to be the one the sample gives to the panel; at()
    // throws otherwise.
    const CreatorShopRules& stored()
    {
        return view.rootObject()->findChild<SampleSession*>()->session()->data().sequence.shopRules.at({1, 2});
    }
    /// Chooses an entry of a picker by its place, with the keys.
    void choose(const char* picker, int place)
    {
        item(picker).forceActiveFocus(Qt::TabFocusReason);
        press(Qt::Key_Space);
        // The focus leaves the picker when its list opens. Arrow keys sent earlier would go to the
        // picker itself.
        ASSERT_TRUE(comes([&] { return !item(picker).hasActiveFocus(); }));
        // Six presses are enough for a list of up to seven entries that stops at its top: from
        // place 2, two of them move and four do nothing.
        for (int i = 0; i < 6; ++i) // to the first, from what is chosen
            press(Qt::Key_Up);
        // Places count from 0, so 0 takes the first entry and 4 the fifth.
        for (int i = 0; i < place; ++i)
            press(Qt::Key_Down);
        press(Qt::Key_Return);
        ASSERT_TRUE(comes([&] { return item(picker).hasActiveFocus(); }));
    }
    QString status() { return item("status").property("text").toString(); }
    void search(const QByteArray& text)
    {
        click("search");
        for (const char letter : text)
            QTest::keyClick(&view, letter);
    }
};

TEST_F(ShopSettingsTest, Search_HidesJokersAndKeepsThoseChosen)
{
    open("exclude");
    EXPECT_EQ(status(), "3 ausgeschlossen");
    search("extra");
    click("EXTRA_LIFE");
    EXPECT_EQ(status(), "4 ausgeschlossen");
    search("xyz");
    EXPECT_EQ(status(), "4 ausgeschlossen");
    press(Qt::Key_Return);
    EXPECT_TRUE(closes());
    // The jokers hidden by the search are still taken, and the new one stands at the end.
    EXPECT_EQ(stored().jokerIDs, (QStringList{"FIFTY_FIFTY", "HINT", "SKIP_QUESTION", "EXTRA_LIFE"}));
}

TEST_F(ShopSettingsTest, Jokers_ByKeys_AreAllReachedAndSeen)
{
    open("exclude");
    const auto& catalog = CreatorJoker::catalog();
    QQuickItem& last = item(catalog.back().id.toUtf8());
    click("search");
    // The first Tab leads from the search to the first joker, so as many Tabs as there are jokers
    // end on the last.
    for (std::size_t i = 0; i < catalog.size(); ++i)
        press(Qt::Key_Tab);
    EXPECT_TRUE(last.hasActiveFocus());
    EXPECT_LT(last.mapToScene({0, 0}).y(), item("status").mapToScene({0, 0}).y()) << "the list has scrolled there";
    press(Qt::Key_Space);
    EXPECT_EQ(status(), "4 ausgeschlossen");
}

TEST_F(ShopSettingsTest, AnotherOffer_ForgetsJokersAndSearchAndWaitsForAChoice)
{
    open("exclude");
    search("zeit");
    choose("offer", 2);
    EXPECT_EQ(item("search").property("text"), "");
    // The three jokers of the old offer are gone from the draft, and the new offer needs at least
    // one.
    EXPECT_EQ(status(), "Mindestens einen Joker wählen.");
    EXPECT_THAT(announced, testing::ElementsAre(status()));
    press(Qt::Key_Escape);
    EXPECT_TRUE(closes());
    EXPECT_EQ(stored().offer, Offer::exclude);
    EXPECT_EQ(stored().jokerIDs.size(), 3);
}

TEST_F(ShopSettingsTest, Closed_ByAnythingButTaking_DropsTheDraft)
{
    open("exclude");
    choose("price", 0);
    click("cancel");
    EXPECT_TRUE(closes());
    panel().setProperty("visible", true);
    ASSERT_TRUE(comes([&] { return panel().property("opened").toBool(); }));
    choose("price", 4);
    click("take");
    EXPECT_TRUE(closes());
    EXPECT_EQ(stored().price, CreatorShopRules::Price::veryExpensive);
}

TEST_F(ShopSettingsTest, JokersExcludedFromChance_LeaveAtMostTheOthers)
{
    open("random");
    auto& rules = *view.rootObject()->findChild<ShopRulesController*>();
    EXPECT_EQ(rules.randomCount(), 5);
    // Lists every joker but HINT, which leaves one to draw from, so the count has to fall from 5
    // to 1.
    for (const CreatorJoker& joker : CreatorJoker::catalog())
        if (joker.id != "HINT")
            rules.setListed(joker.id, true);
    // Taken off explicitly, in case the sample already lists it.
    rules.setListed("HINT", false);
    EXPECT_EQ(rules.randomCount(), 1);
    EXPECT_TRUE(rules.valid());
    rules.setListed("HINT", true);
    EXPECT_FALSE(rules.valid());
    EXPECT_FALSE(item("take").isEnabled());
}

} // namespace
