#include "questions/calculator/QuizCalculator.h"

#include "platform/Numbers.h"
#include "platform/Text.h"
#include "questions/calculator/QuizMathMode.h"
#include "questions/classic/QuizEstimate.h"

using namespace Qt::StringLiterals;

void QuizCalculator::edit(const QString& text) { *this = {.expression = firstCharacters(text, longest)}; }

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
    const auto calculated = calculate(expression);
    const QString alone = withoutGroups(QString(expression).replace(u'−', u'-')); // a number is its own result
    const auto value = calculated ? calculated : QuizEstimate::number(alone);
    invalid = !value;
    if (!value)
        return;
    history = expression + u" ="_s;
    expression = QuizEstimate::displayedBound(*value);
}
