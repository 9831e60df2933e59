/*
 * Judges guesses that may be off by a fixed amount. rule() gives the limits for a unit, and read()
 * turns text into a number only if it keeps to them. The value and the guess both pass through
 * read(), so the same limits hold for both.
 */
#include "questions/classic/AbsoluteEstimate.h"

#include "platform/ClosedRange.h"
#include "questions/classic/QuizEstimate.h"

#include <cmath>
#include <limits>

namespace {

using Unit = AbsoluteEstimate::Unit;

struct Rule {
    ClosedRange<double> values;
    bool whole;
    ClosedRange<qint64> tolerances;
    double divisor;
};

const Rule& rule(Unit unit)
{
    static constexpr Rule year{{1800, 2100}, true, {0, 100}, 1};
    // Tolerances are hundredths of a point here: 50 allows 50 / 100 = 0.5 points.
    static constexpr Rule score{{1, 10}, false, {0, 900}, 100};
    // The range is closed, so the smallest positive double as its lower end is what keeps 0 out.
    static constexpr Rule minutes{
        {std::numeric_limits<double>::denorm_min(), std::numeric_limits<double>::max()}, false, {0, 100}, 1};
    switch (unit) {
    case Unit::year: return year;
    case Unit::score: return score;
    case Unit::minutes: break;
    }
    return minutes;
}

std::optional<double> read(const QString& text, const Rule& rule)
{
    const auto number = QuizEstimate::number(text);
    if (!number || !rule.values.contains(*number) || (rule.whole && *number != std::trunc(*number)))
        return std::nullopt;
    return number;
}

} // namespace

bool AbsoluteEstimate::valid() const { return rule(unit).tolerances.contains(tolerance) && read(value, rule(unit)); }

bool AbsoluteEstimate::accepts(const QString& guess) const
{
    const Rule& rules = rule(unit);
    const auto guessed = read(guess, rules);
    // valid() has to come before the dereference, as it ensures that the value can be read. The
    // 1e-10 absorbs binary rounding: 8.3 - 8.2 comes out a trace above 0.1 and would otherwise
    // fail a tolerance of 10.
    return valid() && guessed
           && std::abs(*guessed - *read(value, rules)) <= double(tolerance) / rules.divisor + 1e-10;
}

QString heading(AbsoluteEstimate::Unit unit)
{
    switch (unit) {
    case Unit::year: return QStringLiteral("Erste Veröffentlichung · Jahr");
    case Unit::score: return QStringLiteral("MAL-Bewertung · 1 bis 10");
    case Unit::minutes: break;
    }
    return QStringLiteral("Laufzeit in Minuten");
}
