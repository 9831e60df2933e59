/*
 * Connects the editor with the rules for estimates: it words problems, shows the accepted range
 * and keeps track of the selected estimate. The selection is held as an id, since places shift
 * when the list changes. Operations that alter the list do so within question()->edit(), and
 * reselect() later turns the id back into a place and a row. QuizEstimates offers the same rules
 * to QML for values that belong to no row.
 */
#include "questions/classic/views/QuizEstimateController.h"

#include "platform/Numbers.h"
#include "questions/classic/EstimateSelection.h"

#include <cmath>

QString QuizEstimateController::problem(bool distance) const
{
    // An empty value is no problem yet, though valid() refuses it.
    if (value().isEmpty())
        return {};
    const auto number = QuizEstimate::number(value());
    if (distance && (!number || *number < 0))
        return QStringLiteral("Bitte eine Entfernung ab 0 eingeben.");
    return number ? QString() : QStringLiteral("Bitte eine gültige Zahl eingeben.");
}

QString QuizEstimateController::accepted() const
{
    // While the value can't be read, 0 stands in for it and the range is shown as 0 to 0.
    const auto range = QuizEstimate::accepted(QuizEstimate::number(data().value).value_or(0), data().tolerance);
    return QStringLiteral("%1 bis %2 %3")
        .arg(QuizEstimate::displayedBound(range.lower), QuizEstimate::displayedBound(range.upper), unitName());
}

QuizEstimateRows::QuizEstimateRows(QObject* parent)
    : QuestionRowsOf([](auto& question) { return &question.estimates; }, parent)
{
    connect(this, &QuestionRows::followed, this, &QuizEstimateRows::reselect);
}

void QuizEstimateRows::reselect()
{
    // Without a question the list is empty, which gives place -1 and a null id.
    const auto& estimates = question() ? question()->data().estimates : QList<QuizEstimate>();
    const int place = int(EstimateSelection::index(m_selected, estimates));
    // Takes over the id that was really found, so a selection whose estimate is gone settles on
    // the first one.
    m_selected = place < 0 ? QUuid() : estimates[place].id;
    // Both members are updated before the signal, so its receivers read the new state. The row is
    // compared as well as the place, because another row object can appear at the same place.
    const bool moved = std::exchange(m_place, place) != place;
    if (std::exchange(m_shown, at(place)) != at(place) || moved)
        emit selectionChanged();
}

void QuizEstimateRows::select(int place)
{
    // A place without a row leaves the selection as it is.
    if (const QuizEstimateController* row = static_cast<QuizEstimateController*>(at(place))) {
        m_selected = row->data().id;
        reselect();
    }
}

void QuizEstimateRows::add()
{
    question()->edit([this](CreatorQuestion& question) {
        question.addEstimate();
        // Set within the edit, so that a reselect() that follows finds the new estimate and not
        // the old selection.
        m_selected = question.estimates.isEmpty() ? QUuid() : question.estimates.last().id;
    });
}

void QuizEstimateRows::removeSelected()
{
    question()->edit([this](CreatorQuestion& question) {
        const QUuid next = EstimateSelection::remove(m_selected, question.estimates);
        // A null id means that nothing was removed, as with the only estimate, and then the
        // selection must stay.
        if (!next.isNull())
            m_selected = next;
    });
}

void QuizEstimateRows::startDistance()
{
    question()->edit([](CreatorQuestion& question) {
        // Replaces the whole list with one default estimate, whatever was in it.
        question.estimates = QList<QuizEstimate>(1);
        question.estimates[0].unit = QuizUnit::kilometers;
    });
}

void QuizEstimateRows::keepOnly(int place)
{
    // value() gives a default estimate for a place outside the list, so exactly one is left in
    // either case.
    question()->edit([place](CreatorQuestion& question) { question.estimates = {question.estimates.value(place)}; });
}

QList<int> QuizEstimates::units(bool distances)
{
    QList<int> units;
    for (const QuizUnit unit : records::allCases<QuizUnit>)
        if (!distances || isDistance(unit))
            units.append(int(unit));
    return units;
}

QString QuizEstimates::turned(const QString& value, const QString& from, double by, bool positiveOnly)
{
    // Steps count from `from`, not from the current value: "12,5" turned by 1 gives 13.5. An
    // unreadable start counts as 0.
    double turned = QuizEstimate::number(from).value_or(0) + by;
    if (positiveOnly)
        turned = std::max(turned, 0.0);
    // If the value already equals the result, its text stays as typed, so "13,50" isn't rewritten.
    // An unreadable value equals no number and is replaced.
    if (!std::isfinite(turned) || QuizEstimate::number(value) == turned)
        return value;
    return numberText(turned, 8, 0, Grouping::none);
}

QString QuizEstimates::absoluteProblem(int unit, const QString& value, int tolerance)
{
    // As in problem(), nothing is reported before something has been written.
    if (value.isEmpty() || AbsoluteEstimate{AbsoluteEstimate::Unit(unit), value, tolerance}.valid())
        return {};
    switch (AbsoluteEstimate::Unit(unit)) {
    case AbsoluteEstimate::Unit::year: return QStringLiteral("Ganze Jahreszahl zwischen 1800 und 2100 eingeben.");
    case AbsoluteEstimate::Unit::score: return QStringLiteral("Bewertung zwischen 1 und 10 eingeben.");
    case AbsoluteEstimate::Unit::minutes: break;
    }
    return QStringLiteral("Positive Laufzeit eingeben.");
}

bool QuizEstimates::absoluteAccepts(int unit, const QString& value, int tolerance, const QString& guess)
{
    return AbsoluteEstimate{AbsoluteEstimate::Unit(unit), value, tolerance}.accepts(guess);
}
