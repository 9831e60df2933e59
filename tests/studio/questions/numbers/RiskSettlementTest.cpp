/*
 * Settles bets from a table. The stake is cut to the balance and the multiplier to 2 to 10, and
 * the results stay between 0 and 4,294,967,295.
 */
#include "questions/numbers/RiskSettlement.h"

#include <gmock/gmock.h>

TEST(RiskSettlement, Of_AnyStake_StaysWithinTheCoinsThatThereAre)
{
    constexpr qint64 most = 4294967295;
    // A stake of 80 with 50 coins counts as 50: times 3 it pays 150. A multiplier of 25 counts as
    // 10, so 100 - 10 + 100 gives 190.
    const struct {
        qint64 balance, stake, multiplier;
        bool correct;
        qint64 after, payout;
    } cases[] = {
        {100, 10, 2, true, 110, 20},   {100, 10, 2, false, 90, 0},
        {50, 80, 2, false, 0, 0},      {50, 80, 3, true, 150, 150},
        {-5, 10, 2, true, 0, 0},       {100, 10, 1, true, 110, 20},
        {100, 10, 25, true, 190, 100}, {4000000000, 4000000000, 10, true, most, most},
    };
    for (const auto& given : cases) {
        const auto settled = RiskSettlement::of(given.balance, given.stake, given.multiplier, given.correct);
        EXPECT_EQ(settled.balance, given.after) << given.balance << ' ' << given.stake;
        EXPECT_EQ(settled.payout, given.payout) << given.balance << ' ' << given.stake;
    }
}
