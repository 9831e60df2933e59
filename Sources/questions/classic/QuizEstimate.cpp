/*
 * Reads typed numbers and decides whether a guess lies within a percentage of the target. Texts go
 * through number(), which hands those with a slash to fraction(). accepted() works out the ends of
 * the range in decimal, and near() admits exactly these ends before it asks the scene core about
 * the rest. accepts() joins the steps and relies on valid() to rule out unreadable values first.
 */
#include "questions/classic/QuizEstimate.h"

#include "platform/Numbers.h"
#include "questions/calculator/QuizMathMode.h"
#include "SceneCore/brindor_scene.h"

#include <QLocale>
#include <QRegularExpression>

namespace {

/// Reads "2/3", and "1 1/2" as it is taught.
std::optional<double> fraction(const QString& text)
{
    // The (?!0) stops a numerator after a whole part from starting with 0, so "1 000/3" isn't
    // taken for a mixed number.
    static const QRegularExpression form(QStringLiteral("^([-+]?)(?:([0-9]+)\\s+(?!0))?([0-9]+)\\s*/\\s*([0-9]+)$"));
    const QRegularExpressionMatch parts = form.match(text);
    if (!parts.hasMatch())
        return std::nullopt;
    const double whole = parts.captured(2).toDouble(), above = parts.captured(3).toDouble(),
                 below = parts.captured(4).toDouble();
    // "1 1/2" gives (1 * 2 + 1) / 2 = 1.5. Without a whole part the capture is empty and counts as
    // 0. A zero below the line gives infinity or NaN, which the next test turns away.
    const double value = (whole * below + above) / below;
    if (!std::isfinite(value) || (parts.hasCaptured(2) && above >= below)) // "1 250/3" has a space in its thousands
        return std::nullopt;
    return parts.captured(1) == u'-' ? -value : value;
}

} // namespace

std::optional<double> QuizEstimate::number(const QString& text)
{
    static const QRegularExpression minus(QStringLiteral("^-\\s+")); // as it is printed, "− 5"
    const QString number = asTyped(text).trimmed().replace(minus, QStringLiteral("-"));
    return number.contains(u'/') ? fraction(number) : readNumber(QString(number).replace(u',', u'.'));
}

QString QuizEstimate::displayedBound(double value)
{
    // Grouping would write 1210 as "1.210", but number() also takes a point as the decimal sign,
    // so the text would no longer read back as the same number.
    static const QLocale german = [] {
        QLocale locale(QLocale::German, QLocale::Germany);
        locale.setNumberOptions(QLocale::OmitGroupSeparator);
        return locale;
    }();
    return german.toString(value, 'f', QLocale::FloatingPointShortest);
}

ClosedRange<double> QuizEstimate::accepted(double target, qint64 tolerance)
{
    // As people reckon: a tenth more than 1,1 is 1,21 and not a trace above.
    const auto part = [target, written = displayedBound(target)](qint64 percent) {
        // Calculating from the decimal text avoids the binary error of the plain product, which is
        // used only when the calculation gives no result.
        const auto exactly = calculate(QStringLiteral("%1 * %2 / 100").arg(written).arg(percent));
        return exactly.value_or(target * double(percent) / 100);
    };
    // For a negative target the larger percentage is the lower end: -50 with 10 percent gives -45
    // and -55, so the two must be sorted.
    const auto [least, most] = std::minmax({part(100 - tolerance), part(100 + tolerance)});
    return {least, most};
}

bool QuizEstimate::near(double target, qint64 tolerance, double guess)
{
    // Has to come before the cast to quint32 below, where a negative tolerance would wrap round to
    // a huge one.
    if (!tolerances.contains(tolerance))
        return false;
    const ClosedRange<double> range = accepted(target, tolerance); // its ends are shown, and rounding may lose them
    return guess == range.lower || guess == range.upper || bre_accepts_estimate(quint32(tolerance), target, guess);
}

bool QuizEstimate::valid(bool distance) const
{
    const auto target = number(value);
    if (!target || !tolerances.contains(tolerance))
        return false;
    return !distance || (*target >= 0 && isDistance(unit));
}

bool QuizEstimate::accepts(const QString& guess, bool distance) const
{
    const auto guessed = number(guess);
    // The order matters: valid() ensures that number(value) holds something before it is
    // dereferenced. A negative guess is refused for a distance even if the range would reach it.
    return valid(distance) && guessed && (!distance || *guessed >= 0) && near(*number(value), tolerance, *guessed);
}

const records::Description<QuizEstimate>& QuizEstimate::description()
{
    static const records::Description<QuizEstimate> fields{
        records::field<&QuizEstimate::id>("id"),
        records::field<&QuizEstimate::prompt>("prompt"),
        records::field<&QuizEstimate::value>("value"),
        records::field<&QuizEstimate::unit>("unit"),
        records::field<&QuizEstimate::tolerance>("tolerance"),
        records::field<&QuizEstimate::hint>("hint"),
    };
    return fields;
}
