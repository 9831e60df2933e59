/*
 * Keeps a selection by id meaningful while the list of estimates changes, falling back to a
 * neighbour or the first one.
 */
#include "questions/classic/EstimateSelection.h"

namespace {

qsizetype find(const QUuid& id, const QList<QuizEstimate>& estimates)
{
    const auto found = std::find_if(estimates.begin(), estimates.end(), [&](const QuizEstimate& e) { return e.id == id; });
    return found == estimates.end() ? -1 : found - estimates.begin();
}

} // namespace

qsizetype EstimateSelection::index(const QUuid& selected, const QList<QuizEstimate>& estimates)
{
    return estimates.isEmpty() ? -1 : std::max<qsizetype>(find(selected, estimates), 0);
}

QUuid EstimateSelection::remove(QUuid id, QList<QuizEstimate>& estimates)
{
    const qsizetype place = find(id, estimates);
    if (place < 0 || estimates.size() < 2)
        return {};
    estimates.removeAt(place);
    // The next estimate has moved into this place. After the last one the selection steps back:
    // removing place 2 of 3 gives min(2, 1) = 1.
    return estimates[std::min(place, estimates.size() - 1)].id;
}
