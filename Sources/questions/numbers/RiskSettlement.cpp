/*
 * Settles a stake through the scene library's wallet function, after bringing the numbers into its
 * unsigned 32-bit range.
 */
#include "questions/numbers/RiskSettlement.h"

#include "questions/RiskMultiplier.h"
#include "SceneCore/brindor_scene.h"

#include <limits>

RiskSettlement RiskSettlement::of(qint64 balance, qint64 stake, qint64 multiplier, bool correct)
{
    balance = std::clamp<qint64>(balance, 0, std::numeric_limits<quint32>::max());
    // Needs the balance clamped first, since a negative upper limit would be invalid here.
    stake = std::clamp<qint64>(stake, 0, balance);
    const qint64 after = bre_wallet(quint32(balance), quint32(stake), quint32(RiskMultiplier(multiplier)), correct);
    // With balance 100, stake 30 and 160 afterwards, the payout is 160 - 70 = 90.
    return {correct, after, after - (balance - stake)};
}
