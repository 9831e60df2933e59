/*
 * Finds the first obstacle in the answers of a question and returns its message, or nothing if
 * there is none. answerProblem() sends typed answers to textProblem() and the others to
 * choiceProblem(), which looks at texts and IDs before it counts the marked answers by the rules
 * of the kind. The order of the checks matters, because each one hides those after it.
 */
#include "questions/trial/AnswerProblems.h"

using namespace Qt::StringLiterals;
using Module = CreatorQuestionModule;
using Problem = std::optional<QString>;

namespace {

bool repeatsID(const QList<CreatorQuestion::Answer>& answers)
{
    QSet<QUuid> ids;
    for (const CreatorQuestion::Answer& answer : answers)
        ids.insert(answer.id);
    // A set keeps equal IDs once: three answers with two different IDs give 2 < 3.
    return ids.size() < answers.size();
}

/// Of the texts to choose from: the one that is empty or stands there twice, if that is all.
Problem answerTextProblem(const QList<CreatorQuestion::Answer>& answers)
{
    const auto empty = [](const CreatorQuestion::Answer& answer) { return answer.text.trimmed().isEmpty(); };
    const qsizetype missing = std::count_if(answers.begin(), answers.end(), empty);
    const auto repeat = repeatProblem(answers);
    // The general message is for what one precise message can't cover: too few answers, several
    // empty ones, or an empty one beside a repeat.
    if (answers.size() < 2 || missing > 1 || (missing == 1 && repeat))
        return u"Eindeutige Antworten eintragen."_s;
    if (missing == 0)
        return repeat;
    const auto place = std::find_if(answers.begin(), answers.end(), empty) - answers.begin();
    // Places count from 0 but are shown from 1, so an empty second text has place 1 and is called
    // 2.
    return u"Antwort %1 ist noch leer."_s.arg(place + 1);
}

Problem markingProblem(bool several, qsizetype correct)
{
    if (several)
        return correct >= 1 ? Problem() : u"Markiere mindestens eine richtige Antwort."_s;
    return correct == 1 ? Problem() : u"Markiere genau eine richtige Antwort."_s;
}

Problem basicChoiceProblem(const CreatorQuestion& question, qsizetype correct)
{
    if (question.needsBinaryRepair())
        return u"Stelle die Antworten „Wahr“ und „Falsch“ wieder her."_s;
    if (!CreatorQuestion::choiceLimits.contains(question.answers.size()))
        return u"Gib zwei bis sieben Antworten ein."_s;
    // Among the basic kinds the module decides whether several marks are allowed, not the answer
    // mode.
    return markingProblem(question.module == Module::multipleChoice, correct);
}

Problem overlayProblem(const CreatorQuestion& question, qsizetype correct)
{
    // The mode has to fit the overlay before marks are counted. Then one mark is wanted where the
    // base is to be identified, and two otherwise.
    if (question.answerMode != question.visual.overlayMode())
        return u"Korrigiere die Antwortart der Überlagerung."_s;
    if (question.visual.identifyBase)
        return correct == 1 ? Problem() : u"Markiere das Grundbild."_s;
    return correct == 2 ? Problem() : u"Markiere genau zwei richtige Antworten."_s;
}

} // namespace

Problem textProblem(const CreatorQuestion& question)
{
    const QuizTextSolution& solution = question.solution;
    const auto any = [&](auto test) {
        return std::any_of(solution.alternatives.begin(), solution.alternatives.end(),
                           [&](const auto& spelling) { return test(spelling.text); });
    };
    if (solution.primary.trimmed().isEmpty())
        return u"Trage zuerst die Lösung ein."_s;
    if (!QuizTextRules::typoChoices.contains(question.rules.typos)
        || solution.alternatives.size() > QuizTextSolution::variantLimit)
        return u"Verwende höchstens sechs Schreibweisen und null bis zehn Tippfehler."_s;
    // The limit holds for the solution and for each alternative alike; a single one that is too
    // long is enough.
    if (QuizTextSolution::tooLong(solution.primary) || any(QuizTextSolution::tooLong))
        return u"Kürze die Lösung oder Schreibweise auf höchstens 4096 UTF-8-Bytes."_s;
    if (any([](const QString& text) { return text.trimmed().isEmpty(); }))
        return u"Fülle leere Schreibweisen aus oder entferne sie."_s;
    return std::nullopt;
}

Problem choiceProblem(const CreatorQuestion& question)
{
    const auto& answers = question.answers;
    if (const auto problem = answerTextProblem(answers))
        return problem;
    // A player's choice is a set of these IDs, so two answers sharing one could not be told apart.
    if (repeatsID(answers))
        return u"Ersetze Antworten mit doppelter Kennung."_s;

    const qsizetype correct =
        std::count_if(answers.begin(), answers.end(), [](const auto& answer) { return answer.correct; });
    // Basic kinds and overlays have their own rules for marks and must leave before the general
    // ones below.
    if (question.module.basicChoice())
        return basicChoiceProblem(question, correct);
    if (question.module == QuizVisualKind::overlay)
        return overlayProblem(question, correct);
    // multiple() alone is not enough: the kind must also be a word relation or offer several
    // answers.
    const bool several =
        question.multiple() && (question.module == Module::wordRelation || question.module.offersMultiple());
    // Applies whatever the marks are, even if exactly one answer is marked.
    if (!several && question.answerMode != QuizAnswerMode::single)
        return u"Markiere genau eine richtige Antwort."_s;
    return markingProblem(several, correct);
}

Problem answerProblem(const CreatorQuestion& question)
{
    if (question.answerMode == QuizAnswerMode::text)
        return textProblem(question);
    // Stricter than choiceProblem(), which lets a word relation have several answers even where
    // offersMultiple() does not hold.
    if (question.answerMode == QuizAnswerMode::multiple && !question.module.offersMultiple())
        return u"Wähle Single Choice oder Freitext."_s;
    return choiceProblem(question);
}
