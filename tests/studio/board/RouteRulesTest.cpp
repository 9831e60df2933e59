/*
 * Checks the small value types behind the rules of a board, then the draft that puts them
 * together. Quiz, stage and shop rules, jokers and floor colours are each tried alone: built or
 * read from text, then asked whether they hold or what they store. The last two tests connect
 * floors in a CreatorFloorSequence and hand it to a CreatorRuleDraft, whose json() gives either
 * the text or an error with a reason.
 */
#include "board/routes/CreatorRuleDraft.h"
#include "model/CreatorFloorColor.h"
#include "model/CreatorJoker.h"

#include <QJsonDocument>
#include <QJsonObject>

#include <gmock/gmock.h>

using namespace testing;

// Shops depend on points, and the setters keep that by moving the other flag too: shops on turns
// points on, points off turns shops off. Reading does not mend a stored pair that breaks the rule;
// it gives the value and leaves the refusal to valid().
TEST(CreatorQuizRules, Set_OneOfTwo_KeepsShopsOnlyWithPoints)
{
    CreatorQuizRules rules{false, false};
    rules.setShops(true);
    EXPECT_EQ(rules, (CreatorQuizRules{true, true}));
    rules.setPoints(false);
    EXPECT_EQ(rules, (CreatorQuizRules{false, false}));
    EXPECT_EQ(records::read<CreatorQuizRules>(R"({"points":false,"shops":true})").value().valid(), false);
}

// The two numbers are added and held against the capacity, which may be reached but not passed: 3
// + 2 fits into 5, not into 4. Without a capacity even 500 + 500 is taken.
TEST(CreatorStageRules, Accepts_UpToTheCapacity)
{
    EXPECT_TRUE(CreatorStageRules().accepts(500, 500));
    EXPECT_TRUE((CreatorStageRules{{}, 60, 5}).accepts(3, 2));
    EXPECT_FALSE((CreatorStageRules{{}, 60, 4}).accepts(3, 2));
    // An absent capacity is left out when written, whereas reading fails without a threshold.
    EXPECT_EQ(records::write(CreatorStageRules()), R"({"thresholdPercentage":60})");
    EXPECT_FALSE(records::read<CreatorStageRules>(R"({"capacity":3})"));
}

TEST(CreatorShopRules, Valid_DependsOnTheOffer)
{
    using enum CreatorShopRules::Offer;
    QStringList all;
    for (const CreatorJoker& joker : CreatorJoker::catalog())
        all << joker.id;
    // The 87, 88 and 89 below are chosen around this size, so with another catalogue the test ends
    // here instead of giving misleading cases.
    ASSERT_EQ(all.size(), 88);
    // A standard offer takes neither ids nor a count. A random one needs a count from 1 to 88, and
    // 9 ids with a count of 80 come to 89, one too many. Include needs at least one id, spelled as
    // in the catalogue and given once. Exclude must leave a joker over, so 87 of 88 holds and 88
    // does not.
    const struct {
        CreatorShopRules::Offer offer;
        QStringList ids;
        std::optional<qint64> count;
        bool valid;
    } cases[] = {
        {standard, {}, {}, true},
        {standard, {"HINT"}, {}, false},
        {standard, {}, 3, false},
        {random, {}, 88, true},
        {random, {}, 89, false},
        {random, all.first(9), 80, false},
        {random, {}, 0, false},
        {random, {}, {}, false},
        {include, {}, {}, false},
        {include, {"HINT"}, {}, true},
        {include, {"HINT", "HINT"}, {}, false},
        {include, {"hint"}, {}, false},
        {exclude, all, {}, false},
        {exclude, all.first(87), {}, true},
    };
    for (const auto& [offer, ids, count, valid] : cases)
        EXPECT_EQ((CreatorShopRules{offer, CreatorShopRules::Price::cheap, ids, count}).valid(), valid)
            << int(offer) << ' ' << ids.size() << ' ' << count.value_or(-1);
}

TEST(CreatorJoker, Catalog_WithoutGermanTitle_ReadsTheID)
{
    // The id has to be in the catalogue, as the entry found is used at once.
    const auto titleOf = [](const QString& id) {
        const auto& jokers = CreatorJoker::catalog();
        return std::find_if(jokers.begin(), jokers.end(), [&](const auto& joker) { return joker.id == id; })->title;
    };
    EXPECT_EQ(CreatorJoker::catalog().front().id, "EXTRA_LIFE");
    EXPECT_EQ(titleOf("EXTRA_LIFE"), "Extra Leben");
    // Without a German title the parts of the id between underscores become words with a capital
    // first letter.
    EXPECT_EQ(titleOf("COIN_MAGNET"), "Coin Magnet");
    EXPECT_EQ(titleOf("CATEGORY_AUTOPLACE"), "Category Autoplace");
}

TEST(CreatorFloorColor, Stored_OfPaletteAndOwnColours_ReadsBackTheSame)
{
    ASSERT_EQ(CreatorFloorColor::palette().size(), 8u);
    for (const CreatorFloorColor& color : CreatorFloorColor::palette())
        EXPECT_EQ(CreatorFloorColor::fromStored(color.stored()), color);
    EXPECT_EQ(CreatorFloorColor().stored(), "Standard");
    EXPECT_EQ(CreatorFloorColor::fromStored("Türkis")->preset(), ThemeColor::lagoon);
    // Hex digits are read in either case but stored as capitals, so that one colour has one stored
    // form.
    EXPECT_EQ(CreatorFloorColor::fromStored("#1a2B3C")->stored(), "#1A2B3C");
    // "#0x123" has six characters after the sign like a proper colour, so counting them is not
    // enough: each must be a hex digit.
    for (const char* text : {"Beige", "#12345", "#1234567", "#12345G", "#0x123", ""})
        EXPECT_FALSE(CreatorFloorColor::fromStored(text)) << text;
}

TEST(CreatorFloorColor, ReadableCustom_TooBrightOrTooDark_IsBroughtToALuminanceThatCanBeRead)
{
    const auto readable = [](QColor color, bool light) {
        return CreatorFloorColor(color).readableCustom(light)->redF();
    };
    // With true the colour is held down, so white falls to 0.29 and black stays at 0. With false
    // it is held up, so black rises to 0.64 and white stays at 1. A preset has no custom colour to
    // adjust and gives none.
    EXPECT_NEAR(readable(Qt::white, true), 0.29, 1e-4);
    EXPECT_NEAR(readable(Qt::white, false), 1, 1e-4);
    EXPECT_NEAR(readable(Qt::black, true), 0, 1e-4);
    EXPECT_NEAR(readable(Qt::black, false), 0.64, 1e-4);
    EXPECT_EQ(CreatorFloorColor(ThemeColor::sky).readableCustom(true), std::nullopt);
}

TEST(CreatorRuleDraft, Json_OfAWorld_IsSortedAndLeavesOutWhatIsAbsent)
{
    CreatorFloorSequence sequence;
    // The routes go in unsorted, as do stages 7 and 3 below; the text has to list them as 1 to 2,
    // 1 to 5, 2 to 3 and as 3, 7.
    for (const CreatorRoute route : {CreatorRoute{2, 3}, {1, 5}, {1, 2}})
        sequence.connectWorld({route.source, CreatorFloorSide::right}, {route.target, CreatorFloorSide::left});
    sequence.toggleShop({1, 5});
    const CreatorRuleDraft draft(
        true, {true, true}, sequence,
        {{7, {70, 71}, {}, {CreatorStageEffect::noJokers}, CreatorFloorColor(ThemeColor::sky).hexSRGB()},
         {3, {30}, {}, {}, CreatorFloorColor().hexSRGB()}});

    const auto json = draft.json();

    ASSERT_TRUE(json);
    // The indentation has to be looked at before the text is made compact, which loses it.
    EXPECT_THAT(json->toStdString(), HasSubstr("\n    \"paths\": ["));
    // Qt sorts the keys of an object when it parses, so the comparison does not depend on their
    // order in the draft's text. The order inside the arrays is kept and does count.
    const QByteArray compact = QJsonDocument::fromJson(json->toUtf8()).toJson(QJsonDocument::Compact);
    EXPECT_EQ(
        compact,
        R"({"paths":[{"route":{"source":1,"target":2}},)"
        R"({"route":{"source":1,"target":5},"shop":{"jokerIDs":[],"offer":"standard","price":"standard"}},)"
        R"({"route":{"source":2,"target":3}}],"quiz":{"points":true,"shops":true},)"
        R"("stages":[{"effects":[],"id":3,"questionIDs":[30],"rules":{"thresholdPercentage":60}},)"
        R"({"colorSRGB":"#9FE4FF","effects":["noJokers"],"id":7,"questionIDs":[70,71],"rules":{"thresholdPercentage":60}}],)"
        R"("start":1,"version":1,"world":true})");
}

TEST(CreatorRuleDraft, Json_OfRulesThatContradict_Fails)
{
    CreatorFloorSequence sequence;
    EXPECT_EQ(CreatorRuleDraft(false, {false, true}, sequence, {}).json().error().reason,
              "Ungültige Quiz- oder Shopregeln");
    sequence.connect({1, CreatorFloorSide::right}, {2, CreatorFloorSide::left});
    // The rule is put straight into the sequence, for the route connected just before. Only the
    // failure is checked here, not its reason.
    sequence.shopRules[{1, 2}] = {CreatorShopRules::Offer::include, CreatorShopRules::Price::standard, {"MAGIC"}};
    EXPECT_FALSE(CreatorRuleDraft(false, {}, sequence, {}).json());
}
