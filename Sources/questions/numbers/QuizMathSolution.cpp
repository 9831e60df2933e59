#include "questions/numbers/QuizMathSolution.h"

#include "SceneCore/brindor_scene.h"

QuizMathSolution QuizMathSolution::of(const QuizNumbersState& numbers, const QString& prompt)
{
    QuizMathSolution solution{.detected = calculate(prompt)};
    const auto taken = numbers.automatic ? solution.detected : std::nullopt;
    solution.value = taken ? taken : QuizEstimate::number(numbers.manual);
    if (!numbers.knowledge)
        solution.code = solutionCode(taken, numbers.manual);
    else if (validCode(numbers.code))
        solution.code = numbers.code;
    return solution;
}

bool QuizMathSolution::accepts(double value, qint64 tolerance, const QString& reply)
{
    const auto answer = QuizEstimate::number(reply);
    return answer && bre_accepts_estimate(quint32(std::clamp<qint64>(tolerance, 0, 255)), value, *answer);
}
