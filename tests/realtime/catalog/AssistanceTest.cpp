/*
 * Checks how a kind of help is chosen and how a stored task is read. Past results go through
 * suggest, and Guidance::options combines that history with the misses, the help on show and the
 * kinds on offer into one recommendation.
 */
#include "realtime/catalog/Assistance.h"

#include <gmock/gmock.h>

using namespace testing;
using catalog::adaptation::History;
using catalog::adaptation::suggest;
using catalog::assistance::Guidance;
using catalog::assistance::Kind;
using catalog::assistance::Kinds;
using catalog::assistance::Pending;

namespace {

constexpr Kind graphic = Kind::graphic, basics = Kind::basics, solution = Kind::solution;
const Kinds all{graphic, basics, solution};

} // namespace

TEST(Adaptation, Suggest_HelpThatLedToSuccess_WinsWithTwoMoreRightThanWrong)
{
    // Right answers minus wrong ones must reach two. Graphic has 2 - 0 = 2 and basics 3 - 1 = 2,
    // and this tie goes to graphic.
    EXPECT_EQ(
        suggest(
            History{{graphic, true}, {graphic, true}, {basics, true}, {basics, true}, {basics, true}, {basics, false}},
            all),
        graphic);
    EXPECT_EQ(suggest(History{{basics, true}, {solution, true}, {solution, true}}, all), solution);
    EXPECT_EQ(suggest(History{{solution, true}}, all), std::nullopt);
    EXPECT_EQ(suggest(History{{solution, true}, {solution, true}, {solution, false}, {solution, false}}, all),
              std::nullopt);
}

TEST(Guidance, Options_MissesAndHelpOnShow_MoveTheRecommendationOn)
{
    const struct {
        Guidance guidance;
        std::optional<Kind> active;
        Kinds available;
        std::optional<Kind> recommended;
    } cases[] = {
        {{}, {}, all, graphic},
        {{basics, 0}, {}, all, basics},
        {{basics, 1}, {}, all, basics},
        {{basics, 2}, {}, all, graphic},
        {{{}, 4}, {}, all, graphic},
        {{}, graphic, all, basics},
        {{{}, 3}, solution, all, graphic},
        {{graphic, 0}, {}, {basics, solution}, basics},
        {{}, basics, {basics}, {}},
        {{}, {}, {}, {}},
    };
    // The table lists the active help before the available kinds, but options takes them the other
    // way round. With basics preferred, one miss changes nothing and the second moves on to
    // graphic.
    for (const auto& [guidance, active, available, recommended] : cases)
        EXPECT_EQ(guidance.options(available, active, {}).recommended, recommended);
    EXPECT_EQ(Guidance().options(all, {}, {{solution, true}, {solution, true}}).recommended, solution);
}

TEST(Pending, Read_TextOfAnOlderFile_IsATaskToPractise)
{
    // The older form is a bare JSON string. Sum keeps just 2 and 5, because the second fraction is
    // always 1 over twice the denominator, here 1/10.
    const auto pending = records::read<Pending>(R"("2/5 + 1/10")");
    ASSERT_TRUE(pending);
    EXPECT_EQ(pending->task, (catalog::fraction_core::Sum{2, 5}));
    EXPECT_EQ(records::write(*pending, {}, records::Order::declared).value(),
              R"({"task":"2/5 + 1/10","step":"practice","exposure":"none","active":null,"worked_example":false,)"
              R"("guided_first":false,"misses":0})");
}
