/*
 * Turns typed calculations into values, and values into codes of digits. calculate,
 * calculateExactly and readCalculation share one pass that takes out what stands between
 * thousands, so a calculation is shown with the same numbers that it is worked out with.
 * solutionCode prefers a detected value to the author's text and sends either through code.
 */
#include "questions/calculator/QuizMathMode.h"

#include "platform/Numbers.h"
#include "questions/classic/QuizEstimate.h"
#include "SceneCore/brindor_scene.h"
#include "SceneCore/quiz_numbers.h"

#include <QRegularExpression>

namespace {

/// A calculation whose numbers have nothing between their thousands, as in fields where numbers are written.
QString withoutGroupsInIt(const QString& calculation)
{
    // Groups set apart by spaces are tried first, then plain runs with points, commas or
    // apostrophes. The lookahead can also give back a group: "12 500 125/250" is read as 12 500
    // followed by the fraction 125/250.
    static const QRegularExpression number(
        QStringLiteral("[0-9]{1,3}(?:\\s[0-9]{3})+(?![0-9]|\\s*/)(?:,[0-9]+)?" // before a slash it may be "1 125/250"
                       "|[0-9]+(?:['’][0-9]+)*[0-9.,]*"),
        QRegularExpression::UseUnicodePropertiesOption);
    QString plain;
    qsizetype end = 0;
    for (auto numbers = number.globalMatch(calculation); numbers.hasNext();) {
        const QRegularExpressionMatch match = numbers.next();
        plain += calculation.mid(end, match.capturedStart() - end) + withoutGroups(match.captured());
        end = match.capturedEnd();
    }
    return plain + calculation.mid(end);
}

/// No calculation is longer, but other prompts are, and all are looked at while one writes.
constexpr qsizetype longest = 512;

} // namespace

QString title(QuizMathMode mode)
{
    switch (mode) {
    case QuizMathMode::inlined: return QStringLiteral("Direkteingabe");
    case QuizMathMode::single: return QStringLiteral("Single Choice");
    case QuizMathMode::text: return QStringLiteral("Freitext");
    case QuizMathMode::lock: return QStringLiteral("Zahlenschloss");
    case QuizMathMode::safe: return QStringLiteral("Tresor");
    case QuizMathMode::calculator: break;
    }
    return QStringLiteral("Taschenrechner");
}

ThemeColor tint(QuizMathMode mode)
{
    switch (mode) {
    case QuizMathMode::inlined: return ThemeColor::lagoon;
    case QuizMathMode::single: return ThemeColor::sky;
    case QuizMathMode::text: return ThemeColor::apricot;
    case QuizMathMode::lock: return ThemeColor::orchid;
    case QuizMathMode::safe: return ThemeColor::rose;
    case QuizMathMode::calculator: break;
    }
    return ThemeColor::sun;
}

std::optional<double> calculate(const QString& text)
{
    if (text.size() > longest)
        return std::nullopt;
    const QByteArray utf8 = withoutGroupsInIt(text).toUtf8();
    const double value = bre_calculation(utf8.constData(), utf8.size());
    // Infinity and NaN both come out as nothing, so callers get finite values only.
    return std::isfinite(value) ? std::optional(value) : std::nullopt;
}

std::optional<QString> calculateExactly(const QString& text)
{
    if (text.size() > longest)
        return std::nullopt;
    const auto value = quiz_numbers::exact_value(withoutGroupsInIt(text).toStdString());
    return value ? std::optional(QString::fromStdString(*value)) : std::nullopt;
}

QString readCalculation(const QString& text)
{
    static const QRegularExpression end(QStringLiteral("[\\s=?]+$"));
    // Goes after the thousands are joined: a point that is still there is shown as a decimal
    // comma.
    return withoutGroupsInIt(text).remove(end).trimmed().replace(u'.', u',');
}

std::optional<QString> code(double value)
{
    // Negated so that NaN fails too. The range has to hold before the conversion to qint64, which
    // is undefined for values that don't fit.
    if (!(value >= 0 && value < 1e12) || value != std::trunc(value))
        return std::nullopt;
    return QString::number(qint64(value));
}

std::optional<QString> solutionCode(std::optional<double> detected, const QString& manual)
{
    // A detected value is final: 2.5 gives no code, even if the author has typed 7.
    if (detected)
        return code(*detected);
    const QByteArray utf8 = manual.toUtf8();
    const double typed = bre_manual_code(utf8.constData(), utf8.size());
    return code(manual.contains(u'/') ? QuizEstimate::number(manual).value_or(typed) : typed);
}

bool validCode(const QString& text)
{
    // Compared with the characters themselves, as QChar::isDigit would also let in digits of other
    // scripts. Twelve digits fit the bound in code, though leading zeros pass only here.
    return !text.isEmpty() && text.size() <= 12
           && std::all_of(text.begin(), text.end(), [](QChar digit) { return digit >= u'0' && digit <= u'9'; });
}
