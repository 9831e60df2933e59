/*
 * Edits the values of a comparison and plays them. The rows write through the question's edit(),
 * while the round reads the same numbers and keeps for itself only its place, the guess and the
 * identities it started with. Position i is compared with i + 1, so four values make three
 * comparisons.
 */
#include "questions/numbers/views/QuizComparison.h"

QuizComparisonRows::QuizComparisonRows(QObject* parent)
    : QuestionRowsOf([](auto& question) { return &question.numbers.items; }, parent)
{
}

bool QuizComparisonRows::full() const
{
    return question() && question()->data().numbers.items.size() >= QuizNumbersState::comparisonCounts.upper;
}

void QuizComparisonRows::setUnit(int unit)
{
    question()->edit([unit](CreatorQuestion& question) { question.numbers.estimate.unit = QuizUnit(unit); });
}

int QuizComparisonRows::direction() const
{
    const auto number = [this](qsizetype item) {
        return question() ? QuizEstimate::number(question()->data().numbers.items.value(item).value) : std::nullopt;
    };
    const auto first = number(0), second = number(1);
    // The difference of two truth values is the sign: 3 then 5 gives 1 - 0 = 1, 5 then 3 gives -1.
    // Equal, missing or unreadable values give 0.
    return first && second ? (*second > *first) - (*second < *first) : 0;
}

void QuizComparisonRows::complete()
{
    question()->edit([](CreatorQuestion& question) { question.numbers.completeComparisonFields(); });
}

void QuizComparisonRows::add()
{
    question()->edit([](CreatorQuestion& question) { question.numbers.items.append(QuizEstimate()); });
}

QuizComparisonRound::QuizComparisonRound(QObject* parent)
    : QuestionPartOf([](auto& question) { return &question.numbers; }, parent)
{
}

void QuizComparisonRound::follow()
{
    QuestionPartOf::follow();
    auto items = data().comparisonID();
    // Edits that leave these identities equal keep the place and the guess.
    if (items == m_items)
        return;
    m_items = std::move(items);
    m_index = 0;
    m_guess.reset();
    m_gone = false;
    emit moved();
}

bool QuizComparisonRound::judged() const
{
    const auto readable = [this](qsizetype item) { return QuizEstimate::number(data().items[item].value).has_value(); };
    // valid() has to stand before the reads, as it ensures that m_index + 1 is within the list.
    return m_guess && valid() && readable(m_index) && readable(m_index + 1);
}

void QuizComparisonRound::guess(bool higher)
{
    m_guess = higher;
    emit moved();
}

void QuizComparisonRound::next()
{
    // With four values last() holds at index 2, and the next reference is 0 again.
    m_index = last() ? 0 : m_index + 1;
    m_guess.reset();
    m_gone = true;
    emit moved();
}
