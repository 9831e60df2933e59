#pragma once

#include "questions/classic/views/QuizEstimateController.h"

/// The values that players compare, each with the one before it.
class QuizComparisonRows : public QuestionRowsOf<QuizEstimateController, QuizEstimate>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int from MEMBER m_from NOTIFY countChanged)       ///< leaves out the rows before this one
    Q_PROPERTY(bool full READ full NOTIFY followed)              ///< no further one fits
    Q_PROPERTY(int unit READ unit WRITE setUnit NOTIFY followed) ///< of all
    Q_PROPERTY(int direction READ direction NOTIFY followed)     ///< from the first to the second: up 1, down -1

public:
    explicit QuizComparisonRows(QObject* parent = nullptr);

    bool full() const;
    int unit() const { return question() ? int(question()->data().numbers.estimate.unit) : 0; }
    void setUnit(int unit);
    int direction() const;

    Q_INVOKABLE void complete(); ///< as many as there must be
    Q_INVOKABLE void add();
    Q_INVOKABLE void remove(QuizEstimateController* row) { erase(row); }

protected:
    QList<QUuid> ids(const CreatorQuestion& question) const override
    {
        return QuestionRowsOf::ids(question).mid(m_from);
    }

private:
    int m_from = 0;
};

/// Plays the comparisons one after the other. It begins anew when what is compared has changed.
class QuizComparisonRound : public QuestionPartOf<QuizNumbersState>
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool valid READ valid NOTIFY moved)            ///< there are two values to compare
    Q_PROPERTY(QString reference READ reference NOTIFY moved) ///< with its number
    Q_PROPERTY(QString compared READ compared NOTIFY moved)   ///< its number is hidden until somebody has guessed
    Q_PROPERTY(QString further READ further NOTIFY moved) ///< both, once it has gone on: who hears it knows the first
    Q_PROPERTY(bool judged READ judged NOTIFY moved)
    Q_PROPERTY(bool correct READ correct NOTIFY moved)
    Q_PROPERTY(bool last READ last NOTIFY moved)

public:
    explicit QuizComparisonRound(QObject* parent = nullptr);

    bool valid() const { return m_index + 1 < data().items.size(); }
    QString reference() const { return data().comparedText(m_index, true); }
    QString compared() const { return data().comparedText(m_index + 1, m_guess.has_value()); }
    QString further() const { return m_gone && !m_guess ? reference() + u'\n' + compared() : QString(); }
    bool judged() const;
    bool correct() const { return judged() && m_guess == data().higher(m_index + 1); }
    bool last() const { return m_index + 2 >= data().items.size(); }

    Q_INVOKABLE void guess(bool higher);
    Q_INVOKABLE void next(); ///< or the first one again

signals:
    void moved();

private:
    void follow() override;

    QList<QuizNumbersState::ComparisonItemID> m_items;
    qsizetype m_index = 0; ///< of the reference
    std::optional<bool> m_guess;
    bool m_gone = false; ///< on from the first pair
};
