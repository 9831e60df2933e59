/*
 * Checks a learner's own task, builds the text that is shown after a try, and brings an answer
 * into the form in which it is compared. The checks themselves lie with LearningAids; here they
 * are put in order: prompt, answer, aids.
 */
#include "learning/LearningMaterial.h"

using namespace Qt::StringLiterals;

const records::Description<LearningMaterial>& LearningMaterial::description()
{
    static const records::Description<LearningMaterial> fields{
        records::field<&LearningMaterial::id>("id"),
        records::field<&LearningMaterial::prompt>("prompt"),
        records::field<&LearningMaterial::answer>("answer"),
        records::field<&LearningMaterial::aids>("aids"),
    };
    return fields;
}

std::optional<QString> LearningMaterial::problem() const
{
    if (!LearningAids::validLine(prompt, LearningAids::longestPrompt))
        return u"Gib eine einzeilige Aufgabe mit bis zu 500 Zeichen ein."_s;
    if (!LearningAids::validAnswer(answer))
        return u"Gib eine kurze, einzeilige Musterantwort ein."_s;
    return aids.problem(prompt);
}

std::optional<QString> LearningMaterial::previewSolution(bool probing) const
{
    if (!aids.hasSolution())
        return std::nullopt;
    // Without an answer there is no result to add: the solution stands alone, and a probe shows
    // nothing.
    if (answer.isEmpty())
        return probing ? std::nullopt : std::optional(aids.solution);
    if (probing) {
        // A probe shows what it expects but keeps the solution back.
        if (aids.probe.isEmpty() || aids.problem(prompt))
            return std::nullopt;
        return u"Versuche es noch einmal.\nErgebnis: "_s + aids.expected;
    }
    // One line break at the end goes, because the result brings its own. Otherwise an empty line
    // would stand between them.
    QString solution = aids.solution;
    if (solution.endsWith(u"\r\n"))
        solution.chop(2);
    else if (solution.endsWith(u'\n'))
        solution.chop(1);
    return solution + u"\nErgebnis: "_s + answer;
}

QString LearningMaterial::normalizedAnswer(const QString& answer)
{
    // Taken for white space, these breaks would vanish, and an answer of two lines would pass.
    if (answer.contains(QChar::LineSeparator) || answer.contains(QChar::ParagraphSeparator))
        return answer;
    // Runs of white space shrink to one space: "  3   cm " becomes "3 cm". If the composed form
    // takes more than longestAnswer bytes, the uncomposed one is given.
    const QString compact = answer.simplified();
    const QString normalized = composed(compact);
    return normalized.toUtf8().size() > LearningAids::longestAnswer ? compact : normalized;
}
