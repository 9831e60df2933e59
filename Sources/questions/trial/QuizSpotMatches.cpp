/*
 * Turns each tap into a place between 0 and 1 and adds one bit to each set of found places it can
 * extend, so overlapping spots stay undecided until later taps settle them.
 */
#include "questions/trial/QuizSpotMatches.h"

#include "platform/Plane.h"

bool QuizSpotMatches::accept(QPointF tap, QSizeF picture, const QList<QuizSpot>& spots)
{
    if (!(picture.width() > 0) || !(picture.height() > 0) || spots.size() > QuizSpot::limit)
        return false;
    constexpr ClosedRange<double> inside{0, 1};
    const QPointF place(tap.x() / picture.width(), tap.y() / picture.height());
    if (!inside.contains(place.x()) || !inside.contains(place.y()))
        return false;

    std::set<quint64> found;
    for (qsizetype i = 0; i < spots.size(); ++i) {
        if (plane::distance(place, spots[i].center) > spots[i].radius)
            continue;
        const quint64 spot = quint64(1) << i;
        // With spots 0 and 1 overlapping, a first tap gives {01, 10}; a tap on spot 0 alone then
        // leaves just 11.
        for (const quint64 before : m_possibilities)
            if (!(before & spot))
                found.insert(before | spot);
    }
    if (found.empty())
        return false;

    m_possibilities = std::move(found);
    m_hits.clear();
    for (qsizetype i = 0; i < spots.size(); ++i)
        if (*m_possibilities.begin() >> i & 1)
            m_hits.insert(spots[i].id);
    return true;
}
