#pragma once

#include <QtGlobal>

/// What became of coins that were staked on an answer.
struct RiskSettlement {
    bool correct = false;
    qint64 balance = 0; ///< afterwards
    qint64 payout = 0;  ///< what came on top of the coins that weren't staked

    /// Nobody stakes more than the balance, and what is won stops at the largest balance that there is.
    static RiskSettlement of(qint64 balance, qint64 stake, qint64 multiplier, bool correct);
};
