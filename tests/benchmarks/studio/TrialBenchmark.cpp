#include "questions/trial/QuestionTrial.h"

#include <benchmark/benchmark.h>

// Grading answers. None of them may take longer than 50 µs.

namespace {

/// German text of so many bytes, another one for each number.
QString longText(int number, qsizetype bytes)
{
    const QString words = QStringLiteral("Die %1 größten Flüsse münden ins Meer. ").arg(number);
    QString text;
    while (text.toUtf8().size() + words.toUtf8().size() <= bytes)
        text += words;
    return text + QString(bytes - text.toUtf8().size(), u'x');
}

void grade(benchmark::State& state, const CreatorQuestion& question, const QMap<int, QString>& inputs)
{
    const QuestionTrial trial(question);
    if (trial.problem() || !trial.check(inputs, {}))
        state.SkipWithError("the answer should be right");
    for (auto _ : state)
        benchmark::DoNotOptimize(trial.check(inputs, {}));
}

/// As many spellings as there may be, each as long as it may be; the last is the right one, and it has typing errors.
void gradeLongestText(benchmark::State& state)
{
    CreatorQuestion question(CreatorQuestionModule::freeText);
    question.setPrompt(QStringLiteral("Wie lautet der Text?"));
    question.rules = {.ignoreAccents = state.range(0) > 0, .typos = state.range(0)};
    question.solution.primary = longText(1000, 4096);
    for (int i = 1; i <= QuizTextSolution::variantLimit; ++i)
        question.solution.alternatives.append({QUuid::createUuid(), longText(1111 * i, 4096)});
    QString answer = question.solution.alternatives.last().text;
    for (int i = 0; i < state.range(0); ++i)
        answer[400 * i + 3] = u'#';
    grade(state, question, {{0, answer}});
}
BENCHMARK(gradeLongestText)->Arg(0)->Arg(10)->Unit(benchmark::kMicrosecond);

void gradeWord(benchmark::State& state)
{
    CreatorQuestion question(CreatorQuestionModule::freeText);
    question.setPrompt(QStringLiteral("Wie heißt die Hauptstadt?"));
    question.solution.primary = QStringLiteral("Berlin");
    grade(state, question, {{0, QStringLiteral("berlin")}});
}
BENCHMARK(gradeWord)->Unit(benchmark::kMicrosecond);

void gradeMostGaps(benchmark::State& state)
{
    CreatorQuestion question(CreatorQuestionModule::cloze);
    question.setPrompt(QStringLiteral("Der Fluss fließt durch ganz Böhmen und Sachsen ").repeated(16));
    QMap<int, QString> inputs;
    for (int word = 0; word < QuizGap::limit; ++word) {
        question.toggleGap(word);
        inputs[word] = question.gaps.last().solution.primary;
    }
    grade(state, question, inputs);
}
BENCHMARK(gradeMostGaps)->Unit(benchmark::kMicrosecond);

} // namespace
