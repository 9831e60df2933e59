#pragma once

#include "questions/numbers/RiskSettlement.h"
#include "questions/views/QuestionPart.h"

#include <optional>

/// What a won stake is multiplied by, in a question.
class QuizRiskMultiplier : public QuestionPartOf<RiskMultiplier>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int value READ value WRITE setValue NOTIFY changed)
    Q_PROPERTY(int least READ least CONSTANT)
    Q_PROPERTY(int most READ most CONSTANT)

public:
    explicit QuizRiskMultiplier(QObject* parent = nullptr)
        : QuestionPartOf([](auto& question) { return &question.multiplier; }, parent)
    {
    }

    int value() const { return int(data()); }
    void setValue(int value)
    {
        edit([value](RiskMultiplier& multiplier) { multiplier = value; });
    }
    static int least() { return int(RiskMultiplier::limits.lower); }
    static int most() { return int(RiskMultiplier::limits.upper); }
};

/// The coins of a player who stakes them on answers, turn by turn: set a stake, answer, see what became of it.
class QuizRiskRound : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int multiplier MEMBER m_multiplier NOTIFY changed)
    Q_PROPERTY(double balance READ balance NOTIFY changed)
    Q_PROPERTY(double stake READ stake WRITE setStake NOTIFY changed)
    Q_PROPERTY(double prospect READ prospect NOTIFY changed) ///< what a right answer would pay
    Q_PROPERTY(bool committed READ committed NOTIFY changed) ///< the stake is set
    Q_PROPERTY(bool settled READ settled NOTIFY changed)     ///< an answer was chosen
    Q_PROPERTY(bool correct READ correct NOTIFY changed)
    Q_PROPERTY(double payout READ payout NOTIFY changed)

public:
    using QObject::QObject;

    double balance() const { return double(m_balance); }
    double stake() const { return double(m_stake); }
    void setStake(double stake);
    double prospect() const { return double(settlement(true).payout); }
    bool committed() const { return m_committed; }
    bool settled() const { return m_result.has_value(); }
    bool correct() const { return m_result && m_result->correct; }
    double payout() const { return m_result ? double(m_result->payout) : 0; }

    Q_INVOKABLE void commit();
    Q_INVOKABLE void answer(bool correct);
    Q_INVOKABLE void next(); ///< another turn; who has lost everything begins anew

signals:
    void changed();

private:
    RiskSettlement settlement(bool correct) const
    {
        return RiskSettlement::of(m_balance, m_stake, m_multiplier, correct);
    }

    int m_multiplier = int(RiskMultiplier::limits.lower);
    qint64 m_balance = 100;
    qint64 m_stake = 10;
    bool m_committed = false;
    std::optional<RiskSettlement> m_result;
};
