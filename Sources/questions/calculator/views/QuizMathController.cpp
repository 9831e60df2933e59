/*
 * Derives what the views show of a calculation from the question's data and prompt. follow works
 * out m_solution anew, and the values, problems and marks are then read from it on demand. The
 * setters write into the question and leave m_solution alone.
 */
#include "questions/calculator/views/QuizMathController.h"

#include "platform/Numbers.h"
#include "VelariUI/NumbersType.h"

namespace {

/// Tells a text from others. Views look at it at each key, and long texts would keep their scripts busy.
QString mark(const QString& text) { return QString::number(qHash(text)); }

} // namespace

void QuizMathController::follow()
{
    QuestionPartOf::follow();
    // Has to be done before followed is emitted, because views read the properties again on that
    // signal and would get the last solution.
    m_solution = QuizMathSolution::of(data(), prompt());
    emit followed();
}

void QuizMathController::setMode(int mode)
{
    question()->edit([mode](CreatorQuestion& question) { question.selectMathMode(QuizMathMode(mode)); });
}

void QuizMathController::setOwnCode(const QString& code)
{
    edit([&](QuizNumbersState& numbers) { numbers.code = code; });
}

QString QuizMathController::detected() const
{
    if (!m_solution.detected)
        return {};
    QString result = NumbersType::precise(*m_solution.detected);
    if (data().automatic && !m_solution.fraction.isEmpty())
        result = QStringLiteral("%1 (%2)").arg(m_solution.fraction, result);
    if (!prompt().contains(u'.'))
        return result;
    // Points between thousands are left out, so that they can't be taken for those of decimals.
    return readCalculation(prompt()) + QStringLiteral(" = ") + result.remove(u'.');
}

QString QuizMathController::value() const
{
    return !asksCode() && m_solution.value ? plainNumber(*m_solution.value) : QString();
}

QString QuizMathController::problem() const
{
    // With a code of the author's own, the value isn't looked at. A field that is still empty
    // counts as unfinished, not as wrong, here and below.
    if (asksCode())
        return m_solution.code || data().code.isEmpty()
                   ? QString()
                   : QStringLiteral("Nur 1–12 Ziffern verwenden. Führende Nullen zählen.");
    if (!m_solution.value)
        return data().manual.isEmpty() ? QString() : QStringLiteral("Bitte eine gültige Zahl eingeben.");
    return !opens() || m_solution.code ? QString()
                                       : QStringLiteral("Der Code braucht eine ganze Zahl von 0 bis 999999999999.");
}

// The value is part of it, so the same prompt with another solution gets another mark.
QString QuizMathController::task() const { return mark(prompt() + u'\n' + value()); }

QString QuizMathController::choices() const
{
    if (!question() || !question()->data().readyForMathChoice())
        return {};
    QString key;
    // The sign lets the mark change when only the right answer moves, and the line break keeps
    // "ab", "c" apart from "a", "bc".
    for (const CreatorQuestion::Answer& answer : question()->data().answers)
        key += (answer.correct ? u'+' : u'-') + answer.text + u'\n';
    return mark(key);
}

QList<int> QuizMathModes::all()
{
    QList<int> modes;
    for (const QuizMathMode mode : records::allCases<QuizMathMode>)
        modes.append(int(mode));
    return modes;
}
