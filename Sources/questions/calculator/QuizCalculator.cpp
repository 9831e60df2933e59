#include "questions/calculator/QuizCalculator.h"

#include "platform/Numbers.h"
#include "platform/Text.h"
#include "questions/calculator/QuizMathMode.h"
#include "questions/classic/QuizEstimate.h"

using namespace Qt::StringLiterals;

namespace {

/// The expression with the last result as it really is, if it begins with that.
QString goneOn(const QString& expression, const QuizCalculator::Result& last)
{
    const QString rest = expression.mid(last.shown.size());
    const bool otherNumber = !rest.isEmpty() && (rest[0].isDigit() || rest[0] == u',' || rest[0] == u'.');
    return last.exact.isEmpty() || otherNumber ? expression : u'(' + last.exact + u')' + rest;
}

} // namespace

void QuizCalculator::edit(const QString& text)
{
    const Result kept = text.startsWith(last.shown) ? last : Result();
    *this = {.expression = firstCharacters(text, longest), .last = kept};
}

void QuizCalculator::press(const QString& key)
{
    static const QStringList operators{u"+"_s, u"−"_s, u"×"_s, u"÷"_s};
    if (key == u"C")
        edit({});
    else if (key == u"⌫")
        edit(firstCharacters(expression, characterCount(expression) - 1));
    else if (key == u"=")
        calculateResult();
    else if (history.isEmpty() || operators.contains(key))
        edit(expression + key);
    else
        edit(key); // a new calculation
}

void QuizCalculator::calculateResult()
{
    if (!history.isEmpty())
        return;
    // In a written task a slash is the bar of a fraction, which binds closer. Here it stands for the key that divides.
    const auto keyed = [](QString typed) { return typed.replace(u'/', u'÷'); };
    QString calculation = keyed(goneOn(expression, last));
    auto value = calculate(calculation);
    if (!value) // an exact result may be too long to go on with
        value = calculate(calculation = keyed(expression));
    if (!value) // a number is its own result
        value = QuizEstimate::number(withoutGroups(expression));
    invalid = !value;
    if (!value)
        return;
    history = expression + u" ="_s;
    expression = QuizEstimate::displayedBound(*value);
    last = {expression, calculateExactly(calculation).value_or(QString())};
}
