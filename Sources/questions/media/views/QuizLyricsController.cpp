/*
 * Splits a lyrics question into the text before the gap, the solution and the text after it,
 * reading the question anew on each call.
 */
#include "questions/media/views/QuizLyricsController.h"

QString QuizLyricsController::solution() const
{
    if (!question())
        return {};
    const CreatorQuestion& line = question()->data();
    if (line.answerMode == QuizAnswerMode::text)
        return line.solution.primary.trimmed();
    // The first correct choice with its spaces trimmed wins, even if it is empty.
    for (const CreatorQuestion::Answer& answer : line.answers)
        if (answer.correct)
            return answer.text.trimmed();
    return {};
}

QString QuizLyricsController::before() const
{
    const QString text = question() ? question()->data().source.trimmed() : QString();
    return text.isEmpty() ? text : text + u' ';
}

QString QuizLyricsController::after() const
{
    const QString text = question() ? question()->data().suffix.trimmed() : QString();
    // Punctuation stays attached to the gap: ", oh" gets no space, "oh" becomes " oh".
    return text.isEmpty() || text.front().isPunct() ? text : u' ' + text;
}
