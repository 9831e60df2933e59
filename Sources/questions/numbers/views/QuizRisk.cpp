/*
 * Leads a turn from stake through commit() and answer() to next(), where the settled balance
 * carries over, or starts again at 100 if it is 0.
 */
#include "questions/numbers/views/QuizRisk.h"

void QuizRiskRound::setStake(double stake)
{
    m_stake = std::clamp<qint64>(qint64(stake), 1, m_balance);
    emit changed();
}

void QuizRiskRound::commit()
{
    m_committed = true;
    emit changed();
}

void QuizRiskRound::answer(bool correct)
{
    m_result = settlement(correct);
    m_balance = m_result->balance;
    emit changed();
}

void QuizRiskRound::next()
{
    if (m_balance == 0)
        m_balance = 100;
    // A balance of 4 lowers the usual stake of 10 to 4.
    m_stake = std::min<qint64>(m_balance, 10);
    m_committed = false;
    m_result.reset();
    emit changed();
}
