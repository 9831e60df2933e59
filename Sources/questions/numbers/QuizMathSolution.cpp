/*
 * Works out the solution of a calculation and judges replies to it. of() takes the value from the
 * prompt or from the author, and keeps the task and the exact result as text, so that accepts()
 * can tell a solution from a copy of the task.
 */
#include "questions/numbers/QuizMathSolution.h"

#include "platform/Numbers.h"

#include <QRegularExpression>

namespace {

/// A calculation, however it is spaced and whichever sign divides.
QString compared(QString calculation)
{
    // Drops spaces and a closing "= ?", so "12 : 4 = ?" becomes "12/4".
    static const QRegularExpression spare(QStringLiteral("\\s|=?\\s*\\??\\s*$")), division(QStringLiteral("[:÷]"));
    return calculation.remove(spare).replace(division, QStringLiteral("/"));
}

bool hasFraction(const QString& calculation)
{
    // The guards on both sides keep decimals out: "2/3" matches, "1.5/2" and "2/3.5" don't.
    static const QRegularExpression fraction(QStringLiteral("(?<![0-9.,])[0-9]+\\s*/\\s*[0-9]+(?![0-9.,])"));
    return fraction.match(calculation).hasMatch();
}

} // namespace

QuizMathSolution QuizMathSolution::of(const QuizNumbersState& numbers, const QString& prompt)
{
    QuizMathSolution solution;
    solution.detected = calculate(prompt);
    // Automatic mode falls back to the author's number when the prompt isn't a calculation.
    const auto taken = numbers.automatic ? solution.detected : std::nullopt;
    solution.value = taken ? taken : QuizEstimate::number(numbers.manual);
    if (solution.detected)
        solution.m_task = compared(prompt);
    solution.m_exact = taken ? calculateExactly(prompt).value_or(QString()) : numbers.manual.trimmed();
    // A fraction in the calculation isn't enough: an exact result without a slash leaves this
    // empty.
    if (solution.value && hasFraction(taken ? prompt : numbers.manual) && solution.m_exact.contains(u'/'))
        solution.fraction = solution.m_exact;
    if (!numbers.knowledge)
        solution.code = solutionCode(taken, numbers.manual);
    else if (validCode(numbers.code))
        solution.code = numbers.code;
    return solution;
}

bool QuizMathSolution::accepts(const QString& reply, qint64 tolerance) const
{
    const auto answer = QuizEstimate::number(reply);
    const QString written = compared(reply);
    // A copied task fails unless it is already the exact result, as with the prompt "2/3".
    if (!value || !answer || (written == m_task && written != m_exact))
        return false;
    // A reply equal to the value at 15 digits is judged as the value itself, so 0.333333333333333
    // solves 1/3 even without tolerance.
    const bool shown = answer == readNumber(QString::number(*value, 'g', 15)); // to the author, as the solution
    return QuizEstimate::near(*value, std::max<qint64>(tolerance, 0), shown ? *value : *answer);
}
