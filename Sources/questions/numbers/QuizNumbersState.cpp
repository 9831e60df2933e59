/*
 * Reads, checks and describes the numbers of a question. They are kept as the author typed them
 * and parsed anew on each use, so half-written input can be stored and is reported only when a
 * scale or comparison is asked for. The description at the end ties each field to its stored name.
 */
#include "questions/numbers/QuizNumbersState.h"

namespace {

/// A mode that this studio doesn't know reads as none chosen.
records::Field<QuizNumbersState> storedMathMode()
{
    // Keeps the usual field but replaces how it is read: the mode is fetched as plain text first,
    // so an unknown name turns into an absent mode here rather than in the reader.
    auto field = records::field<&QuizNumbersState::mathMode>("mathMode");
    field.read = [](std::string_view name, const records::Value& object, QuizNumbersState& into,
                    records::Reader& reader) {
        std::optional<std::string> stored;
        if (const records::Value* value = object.find(name))
            reader.readAt(name, *value, stored);
        into.mathMode = stored ? records::named<QuizMathMode>(*stored) : std::nullopt;
    };
    return field;
}

} // namespace

std::optional<ClosedRange<double>> QuizNumbersState::scaleBounds() const
{
    const auto lower = QuizEstimate::number(minimum);
    const auto upper = QuizEstimate::number(maximum);
    // Two finite ends can still lie too far apart: from -1e308 to 1e308 the difference overflows
    // to infinity. Equal ends are refused too, as they leave no room for a scale.
    if (!lower || !upper || *lower >= *upper || !std::isfinite(*upper - *lower))
        return std::nullopt;
    return ClosedRange<double>{*lower, *upper};
}

std::optional<QString> QuizNumbersState::comparisonProblem() const
{
    if (!comparisonCounts.contains(items.size()))
        return QStringLiteral("Eine Folge braucht 2 bis 10 Vergleichswerte.");
    // Empty at first, so the first item can't equal its predecessor.
    std::optional<double> previous;
    for (const QuizEstimate& item : items) {
        const auto value = QuizEstimate::number(item.value);
        if (!value || item.prompt.trimmed().isEmpty())
            return QStringLiteral("Für jeden Eintrag einen Namen und eine Zahl eingeben.");
        // Only neighbours are compared: 3, 5, 3 passes, 3, 3 doesn't. Equal neighbours would have
        // no answer to higher or lower.
        if (value == previous)
            return QStringLiteral("Aufeinanderfolgende Werte müssen verschieden sein.");
        previous = value;
    }
    return std::nullopt;
}

bool QuizNumbersState::higher(qsizetype item) const
{
    // Needs an item from 1 on, as the first has none before it. A text that isn't a number
    // compares as below every number, so comparisonProblem() should have found nothing beforehand.
    return QuizEstimate::number(items[item].value) > QuizEstimate::number(items[item - 1].value);
}

QList<QuizNumbersState::ComparisonItemID> QuizNumbersState::comparisonID() const
{
    QList<ComparisonItemID> ids;
    // The unit comes from the estimate, so changing it there changes the identity of each row.
    for (const QuizEstimate& item : items)
        ids.append({item.id, item.prompt, item.value, estimate.unit});
    return ids;
}

QString QuizNumbersState::comparedText(qsizetype item, bool withNumber) const
{
    const QuizEstimate compared = items.value(item);
    return compared.prompt + u'\n' + (withNumber ? compared.value : QStringLiteral("?")) + u' '
           + records::textOf(estimate.unit);
}

void QuizNumbersState::completeComparisonFields()
{
    // Fills up to two rows; longer lists stay as they are.
    while (items.size() < comparisonCounts.lower)
        items.append(QuizEstimate());
}

const records::Description<QuizNumbersState>& QuizNumbersState::description()
{
    // Built at the first call and shared from then on. A new member is stored only if it is listed
    // here.
    static const records::Description<QuizNumbersState> fields{
        records::field<&QuizNumbersState::estimate>("estimate"),
        records::field<&QuizNumbersState::minimum>("minimum"),
        records::field<&QuizNumbersState::maximum>("maximum"),
        records::field<&QuizNumbersState::slider>("slider"),
        records::field<&QuizNumbersState::sliderStep>("sliderStep"),
        records::field<&QuizNumbersState::items>("items"),
        records::field<&QuizNumbersState::manual>("manual"),
        records::field<&QuizNumbersState::automatic>("automatic"),
        records::field<&QuizNumbersState::tolerance>("tolerance"),
        records::field<&QuizNumbersState::knowledge>("knowledge"),
        records::field<&QuizNumbersState::code>("code"),
        storedMathMode(),
    };
    return fields;
}
