/*
 * Solves arithmetic prompts with QuizMathSolution and compares them with integer fractions
 * calculated here. One test runs through 32 × 32 pairs of fractions with four signs; the others
 * cover the forms of a reply and replies that merely repeat the task.
 */
#include "questions/numbers/QuizMathSolution.h"

#include "VelariUI/NumbersType.h"

#include <gmock/gmock.h>
#include <numeric>

using namespace Qt::StringLiterals;

namespace {

struct Fraction {
    int above, below;

    QString text() const { return u"%1/%2"_s.arg(above).arg(below); }
    // The divisor takes the sign of the denominator, so that the result has a positive one: -2/-4
    // is divided by -2 and gives 1/2. Zero becomes 0/1.
    Fraction reduced() const
    {
        const int common = std::gcd(above, below) * (below < 0 ? -1 : 1);
        return {above / common, below / common};
    }
};

// The result is left unreduced, so 1/2 + 1/2 is 4/4, and the test can try both forms. Division
// multiplies by the reciprocal and needs a numerator other than zero.
Fraction calculated(Fraction a, QChar sign, Fraction b)
{
    switch (sign.unicode()) {
    case u'+': return {a.above * b.below + b.above * a.below, a.below * b.below};
    case u'−': return {a.above * b.below - b.above * a.below, a.below * b.below};
    case u'×': return {a.above * b.above, a.below * b.below};
    default: return {a.above * b.below, a.below * b.above};
    }
}

bool accepts(const QString& prompt, const QString& reply, const QString& manual = {})
{
    // The automatic solution is switched on just when no manual one is given.
    const QuizNumbersState numbers{.manual = manual, .automatic = manual.isEmpty()};
    return QuizMathSolution::of(numbers, prompt).accepts(reply, 0);
}

} // namespace

TEST(QuizMathSolution, CalculationsWithSmallFractions_AreSolvedByTheFractionAndByTheDecimalThatIsShown)
{
    QList<Fraction> fractions;
    for (const int below : {2, 3, 4, 5, 6, 7, 9, 12})
        for (const int above : {1, 2, 5, 7})
            fractions.append({above, below});
    for (const Fraction& a : fractions)
        for (const Fraction& b : fractions)
            for (const QChar sign : u"+−×:"_s) {
                const QString prompt = u"%1 %2 %3 = ?"_s.arg(a.text(), sign, b.text());
                SCOPED_TRACE(prompt.toStdString());
                const Fraction result = calculated(a, sign, b), shortest = result.reduced();
                const QuizMathSolution solution = QuizMathSolution::of({}, prompt);
                const auto accepts = [&](const QString& reply) { return solution.accepts(reply, 0); };
                // A whole result such as 4/4 has no fraction to show, so the text is empty.
                EXPECT_EQ(solution.fraction, shortest.below == 1 ? QString() : shortest.text());
                EXPECT_TRUE(accepts(shortest.text()));
                EXPECT_TRUE(accepts(result.text()));
                EXPECT_FALSE(accepts(Fraction{result.above + 1, result.below}.text()));
                // Left out for zero, because 0 over another denominator is still the right value.
                EXPECT_FALSE(result.above != 0 && accepts(Fraction{result.above, result.below + 1}.text()));
                EXPECT_FALSE(accepts(prompt));

                const QString decimal = NumbersType::precise(*solution.detected);
                EXPECT_TRUE(accepts(decimal)) << decimal.toStdString();
                for (const int next : {-1, 1}) { // its last digit
                    // The shown decimal is moved by one part in 1e14. A result of zero wouldn't
                    // move by a factor, so there 1e-14 is added or taken away instead.
                    const double near = *solution.detected * (1 + next * 1e-14) + next * (result.above == 0) * 1e-14;
                    EXPECT_FALSE(accepts(NumbersType::precise(near)));
                }
                EXPECT_FALSE(accepts(QString::number(*solution.detected + 0.01, 'f', 2)));
            }
}

TEST(QuizMathSolution, Reply_InEachForm_CountsAsItsNumber)
{
    EXPECT_TRUE(accepts("1/2 + 3/4", "1 1/4"));
    EXPECT_TRUE(accepts("Wie viel ist die Hälfte eines Drittels?", "1/6", "1/6"));
    // A rounded decimal counts with the digits shown here, but 0,17 for 1/6 is too coarse. A
    // manual solution in words accepts no number.
    EXPECT_TRUE(accepts("Wie viel ist die Hälfte eines Drittels?", "0,166666666666667", "1/6"));
    EXPECT_FALSE(accepts("Wie viel ist die Hälfte eines Drittels?", "0,17", "1/6"));
    EXPECT_FALSE(accepts("Wie viel?", "1", "ein Drittel"));
}

// 84/7 and 2 / 6 are the task itself with a step left to do. 1/3 can't be reduced and is therefore
// its own solution, but 1/8 isn't one when the manual solution is a decimal.
TEST(QuizMathSolution, ReplyThatRepeatsTheTask_SolvesItOnlyWhereNothingIsLeftToDo)
{
    EXPECT_FALSE(accepts("84 : 7 = ?", "84/7"));
    EXPECT_TRUE(accepts("84 : 7 = ?", "12"));
    EXPECT_FALSE(accepts("2/6 =", "2 / 6"));
    EXPECT_TRUE(accepts("2/6 =", "1/3"));
    EXPECT_TRUE(accepts("1/3 = ?", "1/3"));
    EXPECT_FALSE(accepts("1/8 = ?", "1/8", "0,125"));
}
